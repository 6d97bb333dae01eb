using System.Diagnostics;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// Takes the pictures that need a window. A program can show one at a time, and without a graphics card each takes a second
/// or more: so several programs share them, each on a screen of its own.
/// </summary>
internal static class Helpers
{
    /// <summary>Makes this program a helper that takes pictures of exactly the scenes that follow.</summary>
    public const string Command = "help-with";

    private const int FewestScenes = 4;

    public static IEnumerable<string> Take(IReadOnlyList<GalleryScene> scenes)
    {
        var count = Math.Min(Environment.ProcessorCount / 2, scenes.Count / FewestScenes);
        if (count < 2) return scenes.SelectMany(Pictures.Take);
        Process[] helpers = [.. Enumerable.Range(0, count).Select(i => Start(scenes.Where((_, at) => at % count == i).Select(scene => scene.Name)))];
        return [.. helpers.Select(FaultsOf).ToArray().SelectMany(faults => faults.GetAwaiter().GetResult())];
    }

    public static string[] Help(IEnumerable<GalleryScene> scenes) => [.. scenes.SelectMany(Pictures.Take)];

    public static Process Start(IEnumerable<string> scenes)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Ostrel.Tests.Gallery" + (OperatingSystem.IsWindows() ? ".exe" : "")), [Command, .. scenes])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        start.Environment.Remove("DISPLAY"); // windows that cover one another are not drawn
        return Process.Start(start)!;
    }

    private static async Task<string[]> FaultsOf(Process helper)
    {
        helper.BeginOutputReadLine();
        var said = await helper.StandardError.ReadToEndAsync();
        await helper.WaitForExitAsync();
        return helper.ExitCode == 0 ? [] : [said];
    }
}
