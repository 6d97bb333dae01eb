using Ostrel.Tests.Gallery;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Tests.Screens;

/// <summary>Every scene of the gallery in both languages. Look at artifacts/screens afterwards.</summary>
public sealed class SceneTests
{
    /// <summary>Two scenes of one name would write the same picture, sometimes both at once.</summary>
    [Fact]
    public void No_name_belongs_to_two_scenes() => Assert.Distinct(AllScenes.Find([]).Select(static scene => scene.Name));

    [Fact]
    public void Every_scene_is_shown_without_a_fault()
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        var faults = Pictures.Take(AllScenes.Find([]));
        Assert.True(faults.Length == 0, string.Join("\n\n", faults));
    }
}
