using Ostrel.ContentBuilder.Core;

namespace Ostrel.Tests.Gallery;

/// <summary>Leaves a scene's pictures in artifacts/screens: NAME.png, NAME-ru.png and, where it matters, NAME-1080.png.</summary>
public static class Pictures
{
    private const double Frame = 1 / 60.0;

    /// <summary>Returns what the scene logged as wrong.</summary>
    public static IReadOnlyList<string> Take(GalleryScene scene)
    {
        List<string> faults = [];
        Take(scene, "", russian: false, 1280, 720, faults);
        if (scene.HasWords) Take(scene, "-ru", russian: true, 1280, 720, faults);
        if (scene.AlsoLarge) Take(scene, "-1080", russian: false, 1920, 1080, faults);
        return faults;
    }

    private static void Take(GalleryScene scene, string suffix, bool russian, int width, int height, List<string> faults)
    {
        using var surface = new SoftSurface(width, height);
        var log = new Log();
        using var on = new GalleryStage(new Stage(log), surface, russian);
        log.Written += entry =>
        {
            if (entry.Kind is LogKind.Error or LogKind.Exception) faults.Add($"{scene.Name}{suffix}: {entry.Message}\n{entry.Stack}");
        };
        scene.Build(on);
        on.Play(scene);
        for (var frame = 0; frame < 2 || on.IsPlaying; frame++)
        {
            surface.Begin();
            on.Stage.Turn(Frame);
        }
        var folder = Directory.CreateDirectory(Repository.PathOf("artifacts/screens"));
        File.WriteAllBytes(Path.Combine(folder.FullName, scene.Name + suffix + ".png"), surface.ReadPng());
    }
}
