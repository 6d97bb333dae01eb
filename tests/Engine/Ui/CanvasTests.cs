/*
 * Checks canvases from layout to drawing: the size of their unit, the anchors and offsets of
 * rects, the order in which canvases are drawn and hit, and the picture kept of a canvas at rest.
 * The tests share a Sheet, which holds a stage and a first canvas and shows the quads of the last
 * turn. Boxes get a different red, so the lowest byte of a quad's tint tells whose it is. World
 * places count pixels from the lower left, while UpperLeft and AddBox measure from the top.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Ui;

public sealed class CanvasTests : IDisposable
{
    private readonly Sheet _on = new();

    public void Dispose() => _on.Dispose();

    /// <summary>
    /// Without FitsHeight the scale is width / 1280, as in 1024 / 1280 = 0.8, with 768 / 0.8 = 960
    /// units of height. With it the scale is height / 800, as in 1080 / 800 = 1.35, with 2376 /
    /// 1.35 = 1760 units of width.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, false, 1, 1280, 720)]
    [InlineData(1920, 1080, false, 1.5, 1280, 720)]
    [InlineData(1920, 1080, true, 1.35, 1422.22, 800)]
    [InlineData(2376, 1080, true, 1.35, 1760, 800)]
    [InlineData(1024, 768, false, 0.8, 1280, 960)]
    public void Its_unit_follows_the_window(int width, int height, bool fitsHeight, double scale, double units, double unitsHigh)
    {
        var canvas = _on.Canvas;
        canvas.FitsHeight = fitsHeight;
        _on.Size = new(width, height);
        _on.Turn();
        Assert.Equal(scale, canvas.Scale, 3);
        Assert.Equal(units, canvas.Rect().Width, 1);
        Assert.Equal(unitsHigh, canvas.Rect().Height, 1);
        Assert.Equal(new Vector2(width, height), canvas.Rect().ToWorld(canvas.Rect().Size), new Near());
        // A canvas made now fits the window at once, before a turn.
        Assert.Equal(new(width, height), Canvas.Create(_on.Stage, "Next", 11).Rect().Size * width / 1280, new Near());
    }

    [Fact]
    public void Offsets_of_zero_fill_the_anchors_area()
    {
        var rect = _on.Add("Half").Rect();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0.5f, 0), new(1, 0.25f), new(0.3f, 0.9f));
        (rect.AnchoredPosition, rect.ExtraSize) = (new(17, 4), new(50, 60));
        (rect.OffsetMin, rect.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        // The anchors span x from 640 to 1280 and y from 0 to 180. Zero offsets give just that,
        // whatever pivot, position and extra size were set before.
        Assert.Equal(new(640, 180), rect.Size);
        Assert.Equal(new(640, 0), rect.ToWorld(Vector2.Zero), new Near());

        // Moves the lower left corner and leaves the opposite one where it was.
        rect.OffsetMin = new(10, 20);
        Assert.Equal(new(650, 20), rect.ToWorld(Vector2.Zero), new Near());
        Assert.Equal(new(1280, 180), rect.ToWorld(rect.Size), new Near());
    }

    [Fact]
    public void A_moved_parent_takes_its_children_along_and_a_new_parent_keeps_their_layout()
    {
        var (one, two) = (_on.Add("One"), _on.Add("Two"));
        one.Rect().UpperLeft(100, 100, 200, 200);
        two.Rect().UpperLeft(500, 100, 400, 200);
        var child = one.Add("Child");
        child.Rect().LowerRight(10, 10, 50, 50);
        // The parent's right edge is at 300 and its lower edge at 720 - 300 = 420. With margins of
        // 10 and a width of 50, the child starts at 300 - 60 = 240 and 430.
        Assert.Equal(new(240, 430), child.Rect().ToWorld(Vector2.Zero), new Near());
        one.Rect().AnchoredPosition += new Vector2(5, 0);
        Assert.Equal(new(245, 430), child.Rect().ToWorld(Vector2.Zero), new Near());
        child.SetParent(two);
        // The margins now count from the right edge of "Two" at 900: 900 - 60 = 840.
        Assert.Equal(new(840, 430), child.Rect().ToWorld(Vector2.Zero), new Near());
        // Here the place is kept and the layout adapted; otherwise the child would jump back to
        // 245.
        child.SetParent(one, keepWorldPlace: true);
        Assert.Equal(new(840, 430), child.Rect().ToWorld(Vector2.Zero), new Near());
    }

    [Fact]
    public void Higher_canvases_are_drawn_later_and_hit_first_and_equals_by_their_age()
    {
        Canvas Add(int order, float red)
        {
            var canvas = Canvas.Create(_on.Stage, $"{red}", order);
            _on.AddBox(0, 0, 10, 10, canvas.Object, red);
            return canvas;
        }
        var (high, low, alsoHigh) = (Add(50, 1), Add(5, 0.2f), Add(50, 0.6f));
        _on.Turn();
        // Reds of 0.2, 1 and 0.6 become 51, 255 and 153: the low order first, then the two equals,
        // older before younger.
        Assert.Equal([51, 255, 153], _on.Shown.Select(quad => (int)(quad.Tint & 255)));
        // Five pixels in from the left and from the top, inside each of the three boxes.
        var corner = new Vector2(5, 715);
        Assert.Same(alsoHigh.Object, _on.Canvases.Find(corner)!.Parent);
        alsoHigh.TakesInput = false;
        Assert.Same(high.Object, _on.Canvases.Find(corner)!.Parent);
        high.Object.Active = false;
        Assert.Same(low.Object, _on.Canvases.Find(corner)!.Parent);
        // The new order counts for the next Find, without a turn between.
        low.Order = 60;
        high.Object.Active = true;
        Assert.Same(low.Object, _on.Canvases.Find(corner)!.Parent);
    }

    [Fact]
    public void A_canvas_lies_on_the_one_that_holds_it_also_when_it_is_older()
    {
        var window = _on.Stage.CreateFlat("Window");
        var portrait = window.Add("Portrait").Add<Canvas>();
        _on.AddBox(0, 0, 10, 10, portrait.Object, 1);
        // Draws the portrait once on its own, so an order has been settled before the window
        // moves.
        _on.Turn();
        var dialogs = Canvas.Create(_on.Stage, "Dialogs", 50);
        _on.AddBox(0, 0, 10, 10, dialogs.Object, 0.2f);
        // The portrait is older than the canvas it now lies in, but it must still be drawn after
        // it.
        window.SetParent(dialogs.Object);
        _on.Turn();
        Assert.Equal([51, 255], _on.Shown.Select(quad => (int)(quad.Tint & 255)));
    }

    /// <summary>A number appears on a button while a dialog stands before it.</summary>
    [Fact]
    public void What_appears_in_a_window_does_not_shine_through_the_next_one()
    {
        var dialogs = Canvas.Create(_on.Stage, "Dialogs", 50);
        var badge = dialogs.Object.Add("Chat").Add("Badge").Add<Canvas>();
        _on.AddBox(0, 0, 10, 10, badge.Object, 1);
        badge.Object.Active = false;
        _on.AddBox(0, 0, 10, 10, dialogs.Object.Add("Question").Add<Canvas>().Object, 0.2f);
        _on.Turn();
        // The badge appears last but stands before "Question" in the tree, and that place decides,
        // so the question still covers it.
        badge.Object.Active = true;
        _on.Turn();
        Assert.Equal([255, 51], _on.Shown.Select(quad => (int)(quad.Tint & 255)));
    }

    [Fact]
    public void A_canvas_at_rest_makes_no_garbage_and_is_kept_as_a_picture_until_it_changes()
    {
        for (var i = 0; i < 400; i++) _on.AddBox(i, i, 100, 20);
        // After enough turns without a change the 400 boxes are drawn from one picture, with far
        // fewer quads.
        _on.Turn(60);
        Assert.Equal(1, _on.PicturesKept);
        var quads = _on.Shown.Count;
        Assert.InRange(quads, 1, 100);

        // Settles the canvas once more, so that the measured turns have nothing left to set up.
        _on.Turn();
        var before = GC.GetAllocatedBytesForCurrentThread();
        _on.Turn(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        var pages = _on.PageCount;
        _on.AddBox(0, 0, 1, 1);
        _on.Turn();
        // One new box ends the picture: its 401 quads are drawn singly again and the page it took
        // is given back.
        Assert.Equal((401, pages - 1), (_on.Shown.Count, _on.PageCount));
    }

    /// <summary>Single precision over a large canvas.</summary>
    private sealed class Near : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.01f;
        /// <summary>
        /// Vectors that count as equal can differ in their bits, so a hash of their values could
        /// contradict Equals.
        /// </summary>
        public int GetHashCode(Vector2 a) => 0;
    }
}
