/*
 * Checks in which order components get their hooks, across frames, scene changes, errors and
 * destruction. Tellers write their hooks into the shared _story and can act inside them, for
 * instance by throwing or by making another object; Turn runs the frames, and the lines are then
 * compared. Put already causes lines, since an active object is created and enabled there, so a
 * test that wants later hooks alone clears the list first.
 */
using Ostrel.Engine;

namespace Ostrel.Tests.Objects;

public sealed class LifeTests : IDisposable
{
    private readonly TestStage _on = new();
    private readonly List<string> _story = [];

    private Stage Stage => _on.Stage;

    public void Dispose() => _on.Dispose();

    [Fact]
    public void What_is_made_in_a_frame_starts_before_that_frame_is_drawn()
    {
        Teller.Put(Stage.Create("Door"), _story, ("updated", door =>
        {
            // The hook comes again in the second turn, and without this check it would make a
            // second Guest.
            if (Stage.Find("Guest") == null) Teller.Put(Stage.Create("Guest"), _story);
        }));
        _on.Turn();
        // Guest is made after updating has begun: it is started in the same frame but first
        // updated in the next.
        Assert.Equal(
            ["Door created", "Door enabled", "Door started", "Door updated", "Guest created", "Guest enabled", "Door updated late", "Guest started"], _story);
        _story.Clear();
        _on.Turn();
        Assert.Equal(["Door updated", "Guest updated", "Door updated late", "Guest updated late"], _story);
    }

    [Fact]
    public void A_scene_change_ends_the_old_objects_under_their_parents_then_makes_and_tells_and_starts_the_new_ones()
    {
        Stage.AddScene("harbour", stage =>
        {
            _story.Add("building");
            Teller.Put(stage.Create("Ship"), _story);
        });
        Stage.SceneLoaded += name => _story.Add($"{name} loaded");
        var town = Stage.Create("Town");
        Teller.Put(town, _story);
        Teller.Put(town.Add("House"), _story);
        var music = Stage.Create("Music");
        music.Persistent = true;
        Teller.Put(music, _story);
        _on.Turn();
        _story.Clear();

        Stage.LoadScene("harbour");
        // LoadScene notes the wish; the change itself comes within the next turn, after the late
        // updates.
        Assert.Empty(_story);
        _on.Turn();
        _on.Turn();
        Assert.Equal(
        [
            "Town updated", "House updated", "Music updated", "Town updated late", "House updated late", "Music updated late",
            "Town disabled", "Town destroyed under the root", "House disabled", "House destroyed under Town",
            "building", "Ship created", "Ship enabled", "harbour loaded",
            "Ship started", "Music updated", "Ship updated", "Music updated late", "Ship updated late",
        ], _story);
        Assert.False(town.IsAlive());
    }

    [Fact]
    public void What_dying_objects_make_does_not_reach_the_new_scene()
    {
        Stage.AddScene("empty", _ => { });
        // Ghost is made while the old scene is being ended, and has to go with it.
        Teller.Put(Stage.Create("Old"), _story, ("destroyed under the root", _ => Stage.Create("Ghost")));
        Stage.LoadScene("empty");
        _on.Turn();
        Assert.Empty(Stage.Roots);
    }

    [Theory]
    [InlineData("created")]
    [InlineData("enabled")]
    [InlineData("started")]
    [InlineData("updated")]
    [InlineData("updated late")]
    [InlineData("disabled")]
    [InlineData("destroyed under the root")]
    public void A_hook_that_throws_ends_alone(string hook)
    {
        var broken = Stage.Create("Broken");
        Teller.Put(broken, _story, (hook, _ => throw new InvalidOperationException("ouch")));
        Teller.Put(Stage.Create("Sound"), _story);
        _on.Turn();
        broken.Destroy();
        _on.Turn();
        Assert.All(_on.TakeErrors(), error => Assert.Contains("ouch", error));
        // Tell writes the line before it acts, so this holds even when the destroyed hook is the
        // one that throws.
        Assert.Contains("Broken destroyed under the root", _story);
        Assert.Equal(2, _story.Count(line => line == "Sound updated late"));
    }

    [Fact]
    public void What_is_destroyed_while_the_queue_empties_goes_with_it()
    {
        var (parent, other) = (Stage.Create("Canvas"), Stage.Create("Other"));
        var child = parent.Add("Dialog");
        // The child still hangs on its parent in this hook, and both further calls come while the
        // queue is being emptied; one turn must serve them all.
        Teller.Put(child, _story, ("destroyed under Canvas", _ => { Assert.Single(parent.Children); parent.Destroy(); other.Destroy(); }));
        child.Destroy();
        Assert.Same(parent, Stage.Find("Canvas"));
        _on.Turn();
        Assert.Null(Stage.Find("Canvas"));
        Assert.False(other.IsAlive());
        Assert.Empty(Stage.Roots);
    }

    [Fact]
    public void A_delayed_end_comes_in_game_time_also_for_what_is_hidden()
    {
        var toast = Stage.Create("Toast");
        toast.Destroy(after: 1.9f);
        toast.Active = false;
        // Eighteen steps make 1.8 seconds, short of 1.9, and two more make 2.0, which leaves a
        // margin for rounding on both sides.
        _on.Turn(18, 0.1);
        Assert.True(toast.IsAlive());
        _on.Turn(2, 0.1);
        Assert.False(toast.IsAlive());
    }

    [Fact]
    public void A_component_that_switches_itself_off_in_a_hook_is_not_updated()
    {
        // Shy goes off before it is enabled and is told neither enabled nor disabled; Tired goes
        // off afterwards and is told both.
        Teller.Put(Stage.Create("Shy"), _story, ("created", shy => shy.Object.Active = false));
        Teller.Put(Stage.Create("Tired"), _story, ("enabled", tired => tired.Enabled = false));
        _on.Turn();
        Assert.Equal(["Shy created", "Tired created", "Tired enabled", "Tired disabled"], _story);
    }

    [Fact]
    public void A_component_can_go_alone()
    {
        var holder = Stage.Create("Holder");
        var (goes, stays) = (Teller.Put(holder, _story), Teller.Put(holder, _story));
        goes.Destroy();
        _on.Turn();
        Assert.Equal([stays], holder.Components);
        Assert.False(goes.IsAlive());
    }
}
