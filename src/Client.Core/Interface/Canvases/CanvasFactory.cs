using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Gives every window the canvas of its kind. The first window of a kind makes it, the others share it, and the last one
/// takes it away. On one canvas the newest window lies on top.
/// </summary>
public sealed class CanvasFactory
{
    private readonly Dictionary<ECanvasType, CanvasDescription> _descriptions = new()
    {
        [ECanvasType.Main] = new("Canvas", 10, 99),
        [ECanvasType.HelperArrow] = new("HelperArrowCanvas", 5, 9, takesInput: false),
        [ECanvasType.Helper] = new("HelperCanvas", 0, 0, takesInput: false),
        [ECanvasType.Shop] = new("ShopCanvas", 100, 199),
        [ECanvasType.UserMenuWindow] = new("UserMenuWindowCanvas", 300, 399),
        [ECanvasType.ModalWindowHigh] = new("HighModalWindowCanvas", 400, 450),
        [ECanvasType.ModalWindow] = new("ModalWindowCanvas", 451, 499),
        [ECanvasType.MessageBox] = new("MessageBoxCanvas", 500, 550),
        [ECanvasType.TutorialHigh] = new("TutorialHighCanvas", 555, 575),
        [ECanvasType.Hint] = new("HintCanvas", 600, 699),
        [ECanvasType.AirMessage] = new("AirMessageCanvas", 700, 799, takesInput: false),
        [ECanvasType.ScenePreloader] = new("ScenePreloader", 800, 899),
        [ECanvasType.WebPortal] = new("WebPortalCanvas", 900, 999),
        [ECanvasType.BlockScreen] = new("BlockScreenCanvas", 9000, 9099),
        [ECanvasType.DailyChestsModalDialog] = new("DailyChestsModalDialogCanvas", 10000, 10099),
    };

    private int _worldCanvasCounter;

    [Dependency] public Stage Stage { get; init; } = null!;

    /// <summary>Takes the next order of this kind; give it back with <see cref="ReleaseCanvasSortOrder"/>.</summary>
    public int GetCanvasSortOrder(ECanvasType canvasType) => _descriptions[canvasType].Range.GetCurrentValueAndIncrement();

    public void ReleaseCanvasSortOrder(ECanvasType canvasType) => _descriptions[canvasType].Range.GetCurrentValueAndDecrement();

    /// <summary>For whatever has to be seen over all other windows, but not over those of this kind.</summary>
    public int GetOrderBelow(ECanvasType canvasType) => _descriptions[canvasType].Range.Minimum - 1;

    /// <summary>The name by which the canvas of a kind is found in the scene.</summary>
    public string GetDynamicCanvasName(ECanvasType canvasType) => Describe(canvasType).Name;

    /// <summary>
    /// The canvas of this kind, made if there is none. After putting a window on it, give it back with
    /// <see cref="ReleaseCanvas"/> when the window is destroyed.
    /// </summary>
    public Canvas GenerateCanvas(ECanvasType canvasType) => GenerateCanvas(canvasType, out _);

    /// <summary>The same for a window that can't be placed yet: a new canvas is handed over later, an old one at once.</summary>
    public void GenerateCanvasDelayed(ECanvasType canvasType, float delay, Action<Canvas>? callback)
    {
        var canvas = GenerateCanvas(canvasType, out var isNew);
        if (callback is null) return;
        if (isNew) Stage.Prefabs().Run(CallLater());
        else callback(canvas);

        IEnumerator<Wait> CallLater()
        {
            yield return Math.Abs(delay) <= 0.01f ? Wait.Frame : Wait.Seconds(delay);
            if (canvas.IsAlive()) callback(canvas);
        }
    }

    /// <summary>A canvas that stands in the world. Its owner places, scales and destroys it.</summary>
    public Canvas GenerateWorldCanvas() => Canvas.CreateInWorld(Stage, $"WorldCanvas{_worldCanvasCounter++}");

    /// <summary>Called by a window that is being destroyed: the canvas goes with its last window.</summary>
    public void ReleaseCanvas(SceneObject? goCanvas)
    {
        if (!goCanvas.IsAlive() || goCanvas.IsEnding) return;
        // A menu of the window that leaves does not keep its canvas.
        if (Stage.Resolve<ModalDialogList>().Menu.OrNull() is { } menu && menu.Object.IsWithin(goCanvas)) menu.Close();
        if (!HasWindows(goCanvas)) goCanvas.Destroy();
    }

    private static bool HasWindows(SceneObject canvas) => canvas.Children.Any(static child => !child.IsEnding && !child.IsDestroyed);

    private Canvas GenerateCanvas(ECanvasType canvasType, out bool isNew)
    {
        var description = Describe(canvasType);
        isNew = false;
        if (Stage.Find(description.Name)?.Get<Canvas>() is { } known) return known;
        isNew = true;
        var canvas = Canvas.Create(Stage, description.Name, GetCanvasSortOrder(canvasType));
        canvas.TakesInput = description.TakesInput;
        canvas.Object.Add<StaticCanvasFitter>().AlwaysByHeight = canvasType == ECanvasType.ModalWindowHigh;
        canvas.Object.Add<TakenOrder>().CanvasType = canvasType;
        return canvas;
    }

    private CanvasDescription Describe(ECanvasType canvasType) =>
        canvasType != ECanvasType.Main && _descriptions.TryGetValue(canvasType, out var description)
            ? description
            : throw new InvalidOperationException($"Can't generate canvas for static canvas type: {canvasType}");
}

/// <summary>Gives the order of a canvas back when that is destroyed, by its last window or with its scene.</summary>
internal sealed class TakenOrder : Component
{
    public ECanvasType CanvasType { get; set; }

    protected override void OnDestroyed() => Stage.Canvases().ReleaseCanvasSortOrder(CanvasType);
}

public static class CanvasAccess
{
    public static CanvasFactory Canvases(this Stage stage) => stage.Resolve<CanvasFactory>();
}
