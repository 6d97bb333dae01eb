/*
 * Looks for whatever is drawn over the helper arrow, its target or Iskra's words, and yields a
 * sentence for each such graphic. OverWhatLeads gathers the visible graphics of the canvases
 * outside the world into one list in drawing order, with Opacity judging a canvas and Drawn
 * walking down its tree. Over then takes what comes after a thing in that list and overlaps it. An
 * empty result means that nothing is covered, and the scene is read only while the result is being
 * enumerated.
 */
using Ostrel.Client;
using Ostrel.Client.Quests;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens.Quests;

/// <summary>What a player sees lying over the things that lead him: the arrow, what it points at, and Iskra's words.</summary>
internal static class Cover
{
    private const float Touch = 3, Seen = 0.05f, Shade = 0.25f; // what has faded so far lets the rest be seen

    /// <summary>Shades that only darken the corners of the window, or softly what lies around a fan of tricks.</summary>
    private static readonly string[] _shades = ["edges", "Shade"];

    /// <summary>Each says what lies over what. Nothing is what one wants to hear.</summary>
    public static IEnumerable<string> OverWhatLeads(this Stage stage)
    {
        var (arrow, iskra) = (stage.Find<HelperArrow>(), stage.Find<HelperSmall>());
        var drawn = stage.Service<CanvasSystem>().Canvases.Where(static canvas => !canvas.InWorld && Opacity(canvas.Object) > Shade)
            .SelectMany(static canvas => Drawn(canvas.Object, canvas)).Where(static graphic => graphic is not Spotlight && !_shades.Contains(graphic.Object.Name)).ToList();
        if (arrow is { ArrowImage.Object.ActiveInTree: true })
        {
            foreach (var fault in Over(arrow.ArrowImage.Object, "the arrow", except: null)) yield return fault;
            // Only a target on a canvas is checked. The arrow itself is left out, since it may
            // well lie on what it points at.
            if (stage.Resolve<HelperArrows>().Target is { Transform: CanvasTransform } target)
                foreach (var fault in Over(target, $"{target.Name}, at which the arrow points", except: arrow.Object)) yield return fault;
        }
        if (iskra is not null)
            foreach (var fault in Over(iskra.Text.Object, "Iskra's words", except: iskra.Object)) yield return fault;

        IEnumerable<string> Over(SceneObject thing, string name, SceneObject? except)
        {
            var area = AreaOf(thing.Rect());
            // What comes after the last graphic of the thing is drawn later, so above it. If the
            // thing has no visible graphic, the index is -1 and the search starts at 0, with the
            // whole list.
            return drawn.Skip(drawn.FindLastIndex(graphic => IsBelow(graphic.Object, thing)) + 1)
                .Where(graphic => (except is null || !IsBelow(graphic.Object, except)) && Meets(AreaOf(graphic.Rect()), area))
                .Select(graphic => $"{PathOf(graphic.Object)} lies over {name}");
        }
    }

    /// <summary>In the order in which it is drawn.</summary>
    private static IEnumerable<Graphic> Drawn(SceneObject at, Canvas canvas)
    {
        // Stops at a hidden object, at a faded group, and at a canvas nested in this one. Without
        // the last check, the graphics of a nested canvas could be listed twice, here and under
        // their own canvas.
        if (!at.Active || at.Get<Canvas>() is { } other && other != canvas || at.Get<Group>() is { Enabled: true, Opacity: <= Shade }) yield break;
        foreach (var graphic in at.Components.OfType<Graphic>())
            if (graphic.Enabled && graphic.Colour.Opacity > Seen && graphic is not Label { ShownText: "" }) yield return graphic;
        // Children come after the graphics of their parent and in their own order. Over relies on
        // this to tell above from below.
        foreach (var child in at.Children)
            foreach (var graphic in Drawn(child, canvas)) yield return graphic;
    }

    /// <summary>
    /// Multiplies the groups from here up to the root. Two groups at 0.5 make 0.25, which is not
    /// more than Shade, so such a canvas is skipped. One inactive parent is enough for 0.
    /// </summary>
    private static float Opacity(SceneObject at)
    {
        var opacity = 1f;
        for (var above = at; above is not null; above = above.Parent)
        {
            if (!above.Active) return 0;
            opacity *= above.Get<Group>() is { Enabled: true } group ? group.Opacity : 1;
        }
        return opacity;
    }

    private static Area AreaOf(CanvasTransform rect)
    {
        // A turned rectangle can have its extremes at any corner, so all four are taken and the
        // upright box around them is used. A square of 100 turned by 45 degrees counts as about
        // 141 by 141.
        Vector2[] corners = [rect.ToWorld(Vector2.Zero), rect.ToWorld(rect.Size), rect.ToWorld(new(rect.Width, 0)), rect.ToWorld(new(0, rect.Height))];
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>
    /// The areas must overlap by more than Touch in both directions. If one ends at 100, another
    /// that starts at 97 does not meet it, but one that starts at 96 does.
    /// </summary>
    private static bool Meets(Area one, Area other) =>
        one.X + Touch < other.Right && other.X + Touch < one.Right && one.Y + Touch < other.Top && other.Y + Touch < one.Top;

    /// <summary>
    /// An object counts as below itself, so a thing's own graphic is found as well as those of its
    /// children.
    /// </summary>
    private static bool IsBelow(SceneObject at, SceneObject above)
    {
        for (var each = at; each is not null; each = each.Parent!)
            if (each == above) return true;
        return false;
    }

    private static string PathOf(SceneObject at) => at.Parent is { } parent ? $"{PathOf(parent)}/{at.Name}" : at.Name;
}
