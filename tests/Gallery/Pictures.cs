/*
 * Draws scenes with no person looking on and saves each picture as a PNG. Scenes with a world go
 * through Helpers, which either shares them among several programs or calls back into Take here;
 * all others are drawn in parallel within this program. Every picture gets a log, a stage and a
 * camera of its own. What goes wrong in the log or in the waiting is collected as text and
 * returned, and the picture is saved all the same.
 */
using System.Diagnostics;
using Ostrel.ContentBuilder.Core;
using SkiaSharp;

namespace Ostrel.Tests.Gallery;

/// <summary>Leaves a scene's pictures in artifacts/screens: NAME.png, NAME-ru.png and, where it matters, NAME-1080.png.</summary>
public static class Pictures
{
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(3); // a place may have to be baked first

    /// <summary>Takes them of several scenes, and returns what was logged as wrong.</summary>
    public static string[] Take(IReadOnlyCollection<GalleryScene> scenes)
    {
        // Started before the call to Helpers, which blocks until its pictures are done, so that
        // both kinds are taken at the same time.
        var soft = Task.Run(() => scenes.Where(scene => !scene.HasWorld).AsParallel().SelectMany(Take).ToArray());
        return [.. Helpers.Take([.. scenes.Where(scene => scene.HasWorld)]), .. soft.GetAwaiter().GetResult()];
    }

    public static List<string> Take(GalleryScene scene)
    {
        List<string> faults = [];
        Take(scene, "", russian: false, 1280, 720, faults);
        if (scene.HasWords) Take(scene, "-ru", russian: true, 1280, 720, faults);
        if (scene.AlsoLarge) Take(scene, "-1080", russian: false, 1920, 1080, faults);
        return faults;
    }

    private static void Take(GalleryScene scene, string suffix, bool russian, int width, int height, List<string> faults)
    {
        // The fault names its picture, as in "arena-ru: is never ready."
        var pixels = Draw(scene, russian, width, height, fault => faults.Add($"{scene.Name}{suffix}: {fault}"));
        Save(pixels, width, height, Path.Combine(Directory.CreateDirectory(Repository.PathOf("artifacts/screens")).FullName, scene.Name + suffix + ".png"));
    }

    /// <summary>The picture itself: RGBA, row by row from the top.</summary>
    private static byte[] Draw(GalleryScene scene, bool russian, int width, int height, Action<string> tellFault)
    {
        var log = new Log();
        // Listens before the stage exists, so that errors while the client starts and the scene is
        // built count as well.
        log.Written += entry =>
        {
            if (entry.Kind is LogKind.Error or LogKind.Exception) tellFault($"{entry.Message}\n{entry.Stack}");
        };
        var stage = new Stage(log);
        using ICamera camera = scene.HasWorld ? new WindowCamera(stage, width, height) { FrameSeconds = scene.FrameSeconds } : new SoftCamera(stage, width, height);
        // Declared after the camera and so disposed before it: the stage closes while its surface
        // is still there.
        using var on = new GalleryStage(stage, camera.Surface, russian, scene.MakeWorld());
        scene.Build(on);
        on.Play(scene);
        var watch = Stopwatch.StartNew();
        // Wants three calm turns in a row: the camera is content and the steps have ended. One
        // restless turn sets the count back to zero, so calm, calm, restless means three more.
        for (var calm = 0; calm < 3 && watch.Elapsed < Longest;) calm = camera.Turn() && !on.IsPlaying ? calm + 1 : 0;
        // HasWorld chose the camera above, so a scene that has a world camera without saying so
        // was drawn by the wrong one.
        if (!scene.HasWorld && stage.Find<Engine.Space.Camera>() is not null) tellFault("shows the world, so it has to say so.");
        if (watch.Elapsed >= Longest) tellFault("is never ready.");
        return camera.Surface.Read(out _, out _);
    }

    private static void Save(byte[] pixels, int width, int height, string path)
    {
        using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using var file = File.Create(path);
        using var raw = image.PeekPixels();
        raw.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 2)); // quickly rather than small
    }
}
