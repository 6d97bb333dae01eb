/*
 * Keeps two rows of stones, one for movement and one for action, each behind an icon. Build makes
 * the rows, Show sets how many stones there are and which are lit, and Preview fades some of the
 * lit ones. Preview counts them by the sprites that Show has set, so Show has to come first.
 */
namespace Ostrel.Client.Combat;

/// <summary>How far the hero can still go and how much he can still do, as stones that go out when they are spent.</summary>
public sealed class TimeUnitsPanel : Component
{
    private const float Stone = 14;

    private static readonly Colour Going = Colour.White.Fade(0.4f);

    private SceneObject _steps = null!, _actions = null!;

    public static TimeUnitsPanel Build(SceneObject on)
    {
        var row = on.Add("TimeUnits").Add<Row>();
        (row.Spacing, row.AlignY) = (18, AlignY.Middle);
        var panel = row.Object.Add<TimeUnitsPanel>();
        panel._steps = AddStones(row.Object, "footprint", "combat.gui.timeunits.movement");
        panel._actions = AddStones(row.Object, "strong arm", "combat.gui.timeunits.action");
        return panel;
    }

    public void Show(int movement, int action, int most)
    {
        Light(_steps, "stone-teal", movement, most);
        Light(_actions, "stone-amber", action, most);
    }

    /// <summary>What the thing under the pointer would cost fades in advance.</summary>
    public void Preview(int movement, int action)
    {
        Fade(_steps, movement);
        Fade(_actions, action);
    }

    /// <summary>
    /// Fades the last of the lit stones: with 5 lit and a cost of 2, the first three turn white and
    /// the other two fade. A cost of 0 makes all lit ones white again; one above their number fades
    /// them all.
    /// </summary>
    private static void Fade(SceneObject stones, int cost)
    {
        var ash = stones.Skin()["stone-ash"];
        Picture[] lit = [.. stones.Children.Skip(1).Where(stone => stone.Active).Select(stone => stone.Get<Picture>()!).Where(stone => stone.Sprite != ash)];
        foreach (var (i, stone) in lit.Index()) stone.Colour = i < lit.Length - cost ? Colour.White : Going;
    }

    private static SceneObject AddStones(SceneObject on, string icon, string hint)
    {
        var stones = on.Add(icon);
        var row = stones.Add<Row>();
        (row.Spacing, row.AlignY) = (4, AlignY.Middle);
        stones.Show(on.Skin().Icon(icon), "Icon").Object.Add<LayoutItem>().PreferredWidth = 18;
        stones.Explain(hint);
        return stones;
    }

    private static void Light(SceneObject stones, string lit, int left, int most)
    {
        var skin = stones.Skin();
        most = Math.Min(most, Limits.TimeUnits);
        while (stones.Children.Count <= most) stones.Show(null, "Stone").Object.Add<LayoutItem>().PreferredWidth = Stone;
        // Child 0 is the icon, so stone i is child i. Stones beyond a smaller maximum are switched
        // off and kept for later, and the white colour undoes a preview.
        for (var i = 1; i < stones.Children.Count; i++)
        {
            stones.Children[i].Active = i <= most;
            var stone = stones.Children[i].Get<Picture>()!;
            (stone.Sprite, stone.Colour) = (skin[i <= left ? lit : "stone-ash"], Colour.White);
        }
    }
}
