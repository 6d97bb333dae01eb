using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Keeps the player from everything while something has to be waited for. Each call that creates it needs one that closes it; it goes with the last of these.
/// </summary>
public sealed class BlockScreen : Component, IKeyHandler
{
    private const float IndicatorSize = 76;

    private SceneObject? _canvasGameObject, _indicator;
    private int _users;

    public static void CreateBlockScreen(Stage stage, bool needIndicator)
    {
        var screen = Shown(stage) ?? stage.Prefabs().Make<BlockScreen>();
        screen._users++;
        if (needIndicator) screen._indicator ??= screen.Object.LoadingIndicator(IndicatorSize).Object;
    }

    public static void Close(Stage stage)
    {
        if (Shown(stage) is not { } screen || --screen._users > 0) return;
        stage.Optional<PointerSystem>()?.Keys.GiveBack(screen);
        screen.Object.Active = false; // it would be drawn once more, behind the next dialog
        screen.Object.Destroy();
    }

    internal static BlockScreen Build(SceneObject on)
    {
        on.Add<Picture>().Colour = Colour.Clear;
        return on.Add<BlockScreen>();
    }

    protected override void OnCreated()
    {
        _canvasGameObject = Stage.Canvases().GenerateCanvas(ECanvasType.BlockScreen).Object;
        Object.SetParent(_canvasGameObject);
        this.Rect().Fill();
        Stage.Optional<PointerSystem>()?.Keys.TakeOver(this, Object);
    }

    /// <summary>These would close or confirm the dialog below.</summary>
    bool IKeyHandler.OnKey(InputEvent e) => e is KeyPressed { Key: Key.Escape or Key.Enter or Key.PadEnter };

    protected override void OnDestroyed() => Stage.Canvases().ReleaseCanvas(_canvasGameObject);

    private static BlockScreen? Shown(Stage stage) =>
        stage.Find(stage.Canvases().GetDynamicCanvasName(ECanvasType.BlockScreen))?.Children.Select(static child => child.Get<BlockScreen>())
            .FirstOrDefault(static screen => screen is { Object.IsEnding: false });
}
