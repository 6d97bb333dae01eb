using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Keeps its canvas high enough: in a wide window the canvas is as high as usual and grows to the sides, instead of being cut
/// at the top and bottom. It follows the window when that is resized.
/// </summary>
public sealed class StaticCanvasFitter : Component, IResizeHandler
{
    private const double WideRatio = 1.9;

    private bool _alwaysByHeight;

    public bool AlwaysByHeight { get => _alwaysByHeight; set { _alwaysByHeight = value; Fit(); } }

    public static bool IsWide(Vector2 window) => window.X / window.Y >= WideRatio;

    protected override void OnCreated() => Fit();
    void IResizeHandler.OnResized() => Fit();

    private void Fit()
    {
        if (Object.Get<Canvas>() is not { } canvas || Stage.Optional<CanvasSystem>() is not { } system) return;
        var byHeight = AlwaysByHeight || IsWide(system.WindowSize);
        if (canvas.FitsHeight != byHeight) canvas.FitsHeight = byHeight;
    }
}
