/*
 * Copies trees of objects and checks where the references in the copy lead. Holder refers to
 * objects through fields, a tuple, collections, an array and a handler's captured variable; those
 * to objects within the tree must lead to the new ones, the others stay as they were. A second
 * test uses Teller to see when the copy of a sleeping template gets its first hooks.
 */
using Ostrel.Engine;

namespace Ostrel.Tests.Objects;

public sealed class CopyTests : IDisposable
{
    private readonly TestStage _on = new();

    public void Dispose() => _on.Dispose();

    /// <summary>Holds references in every way that components do.</summary>
    private sealed class Holder : Component
    {
        private readonly System.Text.StringBuilder _own = new();

        public SceneObject? Inner, Outer;
        public (SceneObject Thing, int Count) Pair;
        public List<SceneObject> List { get; } = [];
        public Dictionary<string, SceneObject> Named { get; } = [];
        public HashSet<SceneObject> Set { get; } = [];
        public SceneObject[] Row = [];
        public event Action? Pressed;

        public int Written => _own.Length;

        public void Press()
        {
            _own.Append('.');
            Pressed?.Invoke();
        }
    }

    [Fact]
    public void References_within_the_tree_follow_and_all_others_stay()
    {
        var template = _on.Stage.Create("Template");
        var (inner, outer) = (template.Add("Inner"), _on.Stage.Create("Outer"));
        var holder = template.Add<Holder>();
        (holder.Inner, holder.Outer, holder.Pair, holder.Row) = (inner, outer, (inner, 3), [inner, outer]);
        holder.List.Add(inner);
        holder.Named["inner"] = inner;
        holder.Set.Add(inner);
        // The lambda captures inner, so copying the handler means redirecting the captured
        // variable too.
        holder.Pressed += () => inner.Name += "!";
        holder.Press();

        var copy = template.Copy();
        var (copied, own) = (copy.Get<Holder>()!, copy.Children[0]);
        Assert.Equal("Template(Clone)", copy.Name);
        Assert.NotSame(inner, own);
        Assert.Equal([own, own, own, own, own, own], [copied.Inner, copied.Pair.Thing, copied.List[0], copied.Named["inner"], copied.Set.Single(), copied.Row[0]]);
        Assert.Equal([outer, outer], [copied.Outer, copied.Row[1]]);
        Assert.Equal((inner, inner), (holder.Pair.Thing, holder.List.Single()));

        copied.Press();
        // The child was called Inner! when it was copied; pressing the copy adds a mark to its own
        // child alone.
        Assert.Equal(("Inner!", "Inner!!"), (inner.Name, own.Name));
        // A shared builder would give 2 on both sides, and one copied with its content 2 in the
        // copy, so the copy must start with an empty one.
        Assert.Equal((1, 1), (holder.Written, copied.Written));
    }

    [Fact]
    public void The_copy_of_an_inactive_template_wakes_when_it_is_switched_on()
    {
        List<string> story = [];
        var template = _on.Stage.Create("Row");
        template.Active = false;
        Teller.Put(template);
        var copy = template.Copy();
        copy.Get<Teller>()!.Story = story;
        _on.Turn();
        Assert.Empty(story);
        copy.Active = true;
        // Both hooks come inside the switch to active, without a further turn.
        Assert.Equal(["Row(Clone) created", "Row(Clone) enabled"], story);
        Assert.Empty(template.Get<Teller>()!.Story);
    }
}
