namespace Ostrel.Client.World;

/// <summary>A level waits: the button floats above the menu until the player looks at it. Where the menu makes room, it does, too.</summary>
public sealed class LevelupButton : Component
{
    private const float Width = 248, Height = 52, Menu = 56;

    public Button Button { get; private set; } = null!;

    public static LevelupButton Build(LeftBottomMenuScript menu) => menu.Object.Build("LevelupButton", on =>
    {
        var (skin, made) = (on.Skin(), on.Add<LevelupButton>());
        on.Rect().LowerLeft(0, Menu + skin.Gap, Width, Height);
        made.Button = on.Button(on.Stage.Text("gui.levelup.caption"), Role.Primary, skin.Icon("level"));
        made.Button.Rect().Fill();
        return made;
    });

    protected override void OnStarted() => Run(DrawAttention());

    private IEnumerator<Wait> DrawAttention()
    {
        while (true)
        {
            Button.Object.ScaleTo(1.05f, 0.35f);
            yield return Wait.Seconds(0.4);
            Button.Object.ScaleTo(1, 0.5f);
            yield return Wait.Seconds(2.6);
        }
    }
}
