using Ostrel.Tests.Gallery;

namespace Ostrel.Tests.Screens;

/// <summary>Every scene of the gallery in both languages. Look at artifacts/screens afterwards.</summary>
public sealed class SceneTests
{
    [Fact]
    public void Every_scene_is_shown_without_a_fault()
    {
        string[] faults = [.. AllScenes.Find([]).AsParallel().SelectMany(Pictures.Take)];
        Assert.True(faults.Length == 0, string.Join("\n\n", faults));
    }
}
