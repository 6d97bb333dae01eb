using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The name and rank of a waiting fighter, over his head.</summary>
public sealed class WaitCombatCharacterLabel : Component
{
    private const float Height = 52, Above = 2, Room = 0.22f, Scale = 0.005f;

    public Label LoginText { get; private set; } = null!;
    public Label RankText { get; private set; } = null!;
    public Picture RankImage { get; private set; } = null!;

    /// <summary>Makes it stand in the world. Destroying its canvas takes it away.</summary>
    /// <param name="feet">Where the fighter stands.</param>
    /// <param name="height">The height of the figure, so that the name stands above its face.</param>
    public static WaitCombatCharacterLabel Attach(Stage stage, Vector3 feet, float height, string login, int rank)
    {
        var canvas = stage.Canvases().GenerateWorldCanvas();
        (canvas.Transform.Position, canvas.Transform.LocalScale) = (feet + new Vector3(0, Math.Max(Above, height + Room), 0), new(Scale));
        var label = canvas.Object.Build("Label", Build);
        label.Init(login, rank);
        return label;
    }

    public void Init(string login, int rank)
    {
        LoginText.Text = login;
        RankText.Text = $"{rank}";
        (RankText.Object.Active, RankImage.Object.Active) = (rank > 0, rank > 0); // 0 for the player's own hero
        RankImage.Sprite = this.Resolve<AtlasUtils>().GetCharacterParam(ECharacterParamType.RANK);
    }

    /// <summary>Turns the name to the camera, and moves one at the window's edge inwards. There is no camera while a large window is open.</summary>
    protected override void OnLateUpdate()
    {
        const float margin = 6;
        var (canvas, half) = (Object.Parent!.Transform, this.Rect().Width / 2);
        if (Camera.Main(Stage) is not { } camera) return;
        canvas.Turn = camera.Transform.Turn;
        if (half == 0) return;
        var (left, right) = (ScreenX(-half), ScreenX(half));
        var inwards = Math.Max(0, margin - left) - Math.Max(0, right - camera.Size.X + margin);
        this.Rect().AnchoredPosition = new(inwards * half * 2 / (right - left), 0);

        float ScreenX(float x) => camera.ToScreen(canvas.ToWorld(new Vector3(x, 0, 0))).X;
    }

    private static WaitCombatCharacterLabel Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("sign");
        on.Rect().Middle(0, Height);
        var row = on.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(16, 0), 7, AlignY.Middle);
        on.Add<SizeFitter>().Width = Fit.Preferred;
        var label = on.Add<WaitCombatCharacterLabel>();
        label.LoginText = on.Write("", skin.Strong.At(28), name: "LoginText");
        label.LoginText.ReadsMarkup = false;
        label.RankImage = on.Show(null, "RankImage");
        label.RankImage.KeepsShape = true;
        label.RankImage.Object.Add<LayoutItem>().PreferredWidth = 30;
        label.RankText = on.Write("", skin.Letters("number").At(26).In(skin.Gold), name: "RankText");
        return label;
    }
}
