using Ostrel.Engine.Input;
using Ostrel.Engine.Space;
using Ostrel.Engine.Window;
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

/// <summary>Opens a window. It sees all that a player sees.</summary>
internal sealed class WindowCamera : ICamera
{
    private readonly Stage _stage;
    private readonly GameLoop _loop;

    public WindowCamera(Stage stage, int width, int height)
    {
        (_stage, _loop) = (stage, new(stage, "Gallery", width, height) { FramesPerSecond = 1000, FramesInBackground = 1000 });
        stage.Provide<IScreen>(new SoftScreen(_loop.Surface)); // the gallery's own hand plays the player
        if (width >= 1920) _loop.Window.FullScreen = true; // a window manager takes room for its frame
    }

    public ISurface Surface => _loop.Surface;

    public bool Turn()
    {
        _loop.Turn();
        return _stage.Find<PlaceDrawer>() is not { IsReady: false };
    }

    public void Dispose() => _loop.Dispose();
}

internal static class Develop
{
    public static void Save(this ISurface surface, string path)
    {
        var pixels = surface.Read(out var width, out var height);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
