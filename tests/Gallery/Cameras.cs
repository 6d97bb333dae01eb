using System.Diagnostics;
using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window;
using Ostrel.Engine.Window.Space;
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>Turns a stage and takes its picture.</summary>
internal interface ICamera : IDisposable
{
    ISurface Surface { get; }

    /// <summary>One frame. False while something is still on its way to the screen.</summary>
    bool Turn();
}

/// <summary>Draws canvases in memory: quick, anywhere, several at a time. It sees no world.</summary>
internal sealed class SoftCamera(Stage stage, int width, int height) : ICamera
{
    private readonly SoftSurface _surface = new(width, height);

    public ISurface Surface => _surface;

    public bool Turn()
    {
        _surface.Begin();
        stage.Turn(1 / 60.0);
        return true;
    }

    public void Dispose() => _surface.Dispose();
}

/// <summary>Draws with OpenGL, and sees all that a player sees.</summary>
internal sealed class WindowCamera : ICamera
{
    private const double ShortestFrame = 0.1; // seconds

    /// <summary>Serves all pictures of its thread, one after another, whatever their size.</summary>
    [ThreadStatic] private static GameWindow? _window;

    private readonly Stage _stage;
    private readonly GlSurface _surface;
    private readonly SpacePainter _space;
    private readonly Stopwatch _watch = Stopwatch.StartNew();

    public WindowCamera(Stage stage, int width, int height)
    {
        _window ??= new("Gallery");
        (_stage, _surface) = (stage, new(_window, new(width, height)));
        _space = new(_surface, _window.Gl);
        stage.Provide<ISpace>(_space);
        stage.Provide<IScreen>(new SoftScreen(_surface)); // the gallery's own hand plays the player
        SpaceSystem.Of(stage);
    }

    public ISurface Surface => _surface;

    public bool Turn()
    {
        // Whoever waits a second is not drawn sixty times.
        var seconds = Math.Max(_watch.Elapsed.TotalSeconds, ShortestFrame);
        _watch.Restart();
        _surface.Begin();
        _stage.Turn(seconds);
        if (!_surface.End()) Task.Delay(5).Wait(); // nothing has changed: those who read beside it get the processor
        return _stage.Find<PlaceDrawer>() is not { IsReady: false };
    }

    public void Dispose()
    {
        _space.Dispose();
        _surface.Dispose();
    }
}

internal static class Develop
{
    public static void Save(this ISurface surface, string path)
    {
        var pixels = surface.Read(out var width, out var height);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var file = File.Create(path);
        using var raw = image.PeekPixels();
        raw.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 2)); // quickly rather than small
    }
}
