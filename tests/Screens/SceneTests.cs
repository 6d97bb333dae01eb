using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Tests.Screens;

/// <summary>Every scene of the gallery in both languages. Look at artifacts/screens afterwards.</summary>
public sealed class SceneTests
{
    [Fact]
    public void Every_scene_is_shown_without_a_fault()
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        var faults = Pictures.Take(AllScenes.Find([]));
        Assert.True(faults.Length == 0, string.Join("\n\n", faults));
    }
}
