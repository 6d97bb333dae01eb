using System.Diagnostics;
using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window;
using Ostrel.Engine.Window.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>Turns a stage and takes its picture.</summary>
internal interface ICamera : IDisposable
{
    ISurface Surface { get; }

    /// <summary>One frame. False while something is still on its way to the screen.</summary>
    bool Turn();
}

/// <summary>Draws canvases in memory: quick, anywhere, several at a time. It sees no world.</summary>
internal sealed class SoftCamera : ICamera
{
    private readonly Stage _stage;
    private readonly SoftSurface _picture;
    private readonly LazySurface _surface;

    public SoftCamera(Stage stage, int width, int height)
    {
        (_stage, _picture) = (stage, new(width, height));
        _surface = new(_picture, _picture.Begin);
    }

    public ISurface Surface => _surface;

    public bool Turn()
    {
        _surface.Begin();
        _stage.Turn(1 / 60.0);
        Task.Delay(1).Wait(); // those who read beside it get the processor
        return true;
    }

    public void Dispose() => _picture.Dispose();
}

/// <summary>Draws with OpenGL, and sees all that a player sees.</summary>
internal sealed class WindowCamera : ICamera
{
    private const double ShortestFrame = 0.1; // seconds

    // These serve all pictures of a thread, one after another. To make them anew would take longer than most pictures.
    [ThreadStatic] private static GameWindow? _window;
    [ThreadStatic] private static Dictionary<Vector2, (GlSurface, SpacePainter)>? _easels;

    private readonly Stage _stage;
    private readonly LazySurface _surface;
    private readonly Stopwatch _watch = Stopwatch.StartNew();

    public WindowCamera(Stage stage, int width, int height)
    {
        var (picture, space) = EaselFor(new(width, height));
        (_stage, _surface) = (stage, new(picture, picture.Begin, space));
        stage.Provide<ISpace>(_surface);
        stage.Provide<IScreen>(new SoftScreen(_surface)); // the gallery's own hand plays the player
        SpaceSystem.Of(stage);
    }

    public ISurface Surface => _surface;

    /// <summary>See <see cref="GalleryScene.FrameSeconds"/>.</summary>
    public double? FrameSeconds { get; init; }

    public bool Turn()
    {
        // A longer wait is one long frame, not sixty short ones.
        var seconds = FrameSeconds ?? Math.Max(_watch.Elapsed.TotalSeconds, ShortestFrame);
        _watch.Restart();
        _surface.Begin();
        _stage.Turn(seconds);
        Task.Delay(1).Wait(); // those who read beside it get the processor
        return _stage.Find<PlaceDrawer>() is not { IsReady: false };
    }

    public void Dispose() => _surface.Dispose();

    private static (GlSurface, SpacePainter) EaselFor(Vector2 size)
    {
        _window ??= new("Gallery");
        _easels ??= [];
        if (!_easels.TryGetValue(size, out var easel))
        {
            var surface = new GlSurface(_window, size);
            _easels[size] = easel = (surface, new(surface, _window.Gl, isPatient: true));
        }
        easel.Item1.Begin();
        easel.Item1.Interrupt(); // nothing is left of the last picture
        return easel;
    }
}
