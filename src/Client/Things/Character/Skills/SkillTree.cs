namespace Ostrel.Client.Things;

public enum ESkillTopology { ClassSkills, EliteSkills }

/// <summary>Skills that lead to one another, from the top down. A way is lit when the skill at its end has been learned.</summary>
public sealed class SkillTree : Component
{
    private const float Across = 100, Down = 88, NodeWidth = 196, NodeHeight = 73, IconMiddle = 27;

    /// <summary>Columns and rows of the nodes, counted from the middle of the top, and the node from which the way leads there.</summary>
    private static readonly (int X, int Y, int From)[]
        ClassSkills = [(0, 0, 0), (0, 1, 0), (-1, 2, 1), (-1, 3, 2), (1, 2, 1), (1, 3, 4), (-1, 4, 3), (1, 4, 5)],
        EliteSkills = [(0, 0, 0), (-1, 1, 0), (1, 1, 0), (0, 2, 0), (-1, 3, 3), (1, 3, 3)];

    public List<SkillIconWithDescription> Nodes { get; } = [];

    private (int X, int Y, int From)[] _places = [];

    /// <summary>The one before node 1 is the first.</summary>
    public List<Picture> Links { get; } = [];

    /// <summary>How much can still be learned.</summary>
    public Label FreeSkillsCaption { get; private set; } = null!;

    /// <summary>The node that has to be learned before another one.</summary>
    public int Before(int node) => _places[node].From;

    public static SkillTree BuildClass(SceneObject on) => Build(on, ClassSkills);
    public static SkillTree BuildElite(SceneObject on) => Build(on, EliteSkills);

    private static SkillTree Build(SceneObject on, (int X, int Y, int From)[] places)
    {
        var tree = on.Add<SkillTree>();
        tree._places = places;
        tree.FreeSkillsCaption = on.Write("", on.Skin().Strong.In(on.Skin().Gold), name: "FreeSkillsCaption");
        tree.FreeSkillsCaption.Rect().UpperLeft(16, 10, 170, 26);
        foreach (var place in places.Skip(1)) tree.Links.Add(AddLink(on, places[place.From], place));
        foreach (var (i, place) in places.Index())
        {
            var node = on.Build($"Node{i}", SkillIconWithDescription.BuildNode);
            node.Rect().At(new(0.5f, 1), new(place.X * Across, -14 - place.Y * Down), NodeWidth, NodeHeight);
            tree.Nodes.Add(node);
        }
        return tree;
    }

    private static Picture AddLink(SceneObject on, (int X, int Y, int) from, (int X, int Y, int) to)
    {
        var link = on.Show(on.Stage.Resolve<AtlasUtils>().GetSkillTreeGap(from.X == to.X ? ESkillTreeGapType.Vertical
            : to.X < from.X ? ESkillTreeGapType.BottomLeftTopRight : ESkillTreeGapType.TopLeftBottomRight), "Link");
        link.KeepsShape = false;
        var width = from.X == to.X ? Down : Across;
        link.Rect().At(new(0.5f, 1), new((from.X + to.X) * Across / 2, -14 - IconMiddle - from.Y * Down), width, (to.Y - from.Y) * Down);
        return link;
    }
}
