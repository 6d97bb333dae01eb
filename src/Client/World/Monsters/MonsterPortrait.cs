using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>A monster in a window, as near as its size allows. It can be turned with the pointer.</summary>
public sealed class MonsterPortrait : Component
{
    private const float Heading = 28, Man = 1.9f, Air = 1.12f, Length = 1.02f, Neck = 0.18f;

    private Portrait _portrait = null!;
    private SceneObject? _model;

    /// <summary>True when the model stands there, or when there is none for this monster.</summary>
    public bool IsReady { get; private set; }

    public static MonsterPortrait Build(SceneObject on)
    {
        on.SurfaceOf("well");
        var window = on.Add<MonsterPortrait>();
        var room = on.Add("Room");
        room.Rect().Fill(2);
        room.Add<Mask>();
        var light = room.Show(on.Skin()["glow"], "Light");
        (light.KeepsShape, light.Colour) = (false, on.Skin().Tone("sunlight").Fade(0.35f));
        light.Rect().At(new(0.5f, 0.3f), Vector2.Zero, 520, 460);
        var image = room.Add("MonsterImage");
        image.Rect().Fill();
        window._portrait = image.Add<Portrait>();
        window._portrait.Light = FigureStage.Light;
        on.Add<Turntable>().Turned = degrees => window._model.OrNull()?.Transform.LocalDegrees += new Vector3(0, degrees, 0);
        image.Active = false; // its picture lies above what was there before it, so the window has to be in its place
        return window;
    }

    public void Show(int race)
    {
        if (this.Resolve<RaceDatabase>().GetData(race) is { } row)
            this.Resolve<AssetLoader>().LoadAssets([new AssetData($"bots/{row.Model}.assetbundle", EAssetType.Character)], EPriority.NORMAL, Stand);
        else IsReady = true;
    }

    private void Stand(AssetLoadResults results)
    {
        if (Object.IsDestroyed) return;
        IsReady = true;
        if (results.Assets.FirstOrDefault()?.GetMainAsset<FigureData>() is not { } figure) return;
        _portrait.Object.Active = true;
        _model = FigureBuilder.Build(Stage, figure, _portrait.Stand, fine: true);
        _model.Transform.LocalDegrees = new(0, Heading, 0);
        var (low, high) = _model.Get<CapsuleCollider>()?.Bounds ?? (default, new(0, Man, 0));
        // A wolf is longer than high: he stands in his middle, his head reaches out before it, and the window takes in all of him.
        var middle = (low + high) / 2 * new Vector3(1, 0, 1);
        if (high.Z - low.Z > high.Y) middle.Z += Neck * (high.Z - low.Z);
        _model.Transform.LocalPosition = -Vector3.Transform(middle, _model.Transform.LocalTurn);
        var height = MathF.Max(high.Y * Air, (high.Z - low.Z) * Length);
        _portrait.Span = (high.Y / 2 - height * 0.56f, high.Y / 2 + height * 0.56f);
    }
}
