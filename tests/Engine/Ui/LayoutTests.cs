/*
 * Checks how rows, columns, tiles and size fitters place and size their children. A test builds a
 * small tree on a Sheet, runs a frame with Turn, which lays out what has changed, and compares
 * what Places reads back. xUnit makes a new object of this class for each case, so every case has
 * a sheet of its own, disposed when it ends.
 */
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Ui;

public sealed class LayoutTests : IDisposable
{
    private readonly Sheet _on = new();

    public void Dispose() => _on.Dispose();

    /// <summary>
    /// A group takes the size set here as the preferred one where no LayoutItem says otherwise. The
    /// item is added only when there is something to say, so children without one are tried as
    /// well.
    /// </summary>
    private SceneObject Child(SceneObject on, float width, float height, Action<LayoutItem>? says = null)
    {
        var child = on.Add("Child");
        child.Rect().Size = new(width, height);
        if (says != null) says(child.Add<LayoutItem>());
        return child;
    }

    private T Group<T>(float width, float height) where T : LayoutGroup, new()
    {
        var on = _on.Add("Group");
        on.Rect().UpperLeft(0, 0, width, height);
        return on.Add<T>();
    }

    /// <summary>Left, top, width and height of all children, as whole numbers.</summary>
    private static string Places(SceneObject on) => string.Join("  ", on.Children.Select(child =>
    {
        var (rect, parent) = (child.Rect(), on.Rect());
        // Heights count upwards, so (0, Height) is the upper left corner. It goes through the
        // world into the parent's measure, so the child's anchors don't matter, and is then turned
        // to count from the top.
        var corner = parent.FromWorld(rect.ToWorld(new(0, rect.Height)));
        return $"{MathF.Round(corner.X)},{MathF.Round(parent.Height - corner.Y)} {MathF.Round(rect.Width)}x{MathF.Round(rect.Height)}";
    }));

    [Fact]
    public void A_row_gives_each_child_what_it_prefers_and_the_rest_to_those_that_ask()
    {
        var row = Group<Row>(400, 60);
        (row.Padding, row.Spacing) = (new(10, 5, 10, 7), 10);
        Child(row.Object, 50, 20);
        Child(row.Object, 40, 20, item => item.ShareOfWidth = 1);
        Child(row.Object, 60, 20, item => (item.ShareOfWidth, item.MaximumWidth) = (1, 80));
        // Left out of the row, it keeps the place given here and takes neither width nor a gap
        // from the others.
        Child(row.Object, 500, 500, item => item.LeftOut = true).Rect().UpperLeft(1, 2, 3, 4);
        Child(row.Object, 30, 20).Active = false;
        _on.Turn();
        // Of 400, 20 go to padding and 20 to two gaps; the preferred 50, 40 and 60 leave 210, so
        // 105 for each share. The second child grows to 145. The third would reach 165 but stops
        // at 80, and what it leaves is not handed on. StartsWith ends the comparison before the
        // inactive child.
        Assert.StartsWith("10,5 50x48  70,5 145x48  225,5 80x48  1,2 3x4", Places(row.Object));
    }

    /// <summary>
    /// Together the two prefer 300 and need at least 150. At 225 the 75 above the minimum are split
    /// 50 to 100, like the distances from minimum to preferred, which gives 75 and 150. At 90 both
    /// stay at their minimum and reach over the edge of the row.
    /// </summary>
    [Theory]
    [InlineData(300, "0,0 100x40  100,0 200x40")]
    [InlineData(225, "0,0 75x40  75,0 150x40")]
    [InlineData(90, "0,0 50x40  50,0 100x40")]
    public void Children_shrink_towards_their_minimum_and_no_further(float width, string places)
    {
        var row = Group<Row>(width, 40);
        Child(row.Object, 0, 0, item => (item.MinimumWidth, item.PreferredWidth) = (50, 100));
        Child(row.Object, 0, 0, item => (item.MinimumWidth, item.PreferredWidth) = (100, 200));
        _on.Turn();
        Assert.Equal(places, Places(row.Object));
    }

    [Fact]
    public void Children_that_keep_their_size_are_aligned()
    {
        var column = Group<Column>(200, 100);
        (column.AlignX, column.AlignY, column.KeepsSizes, column.Spacing) = (AlignX.Right, AlignY.Middle, true, 10);
        Child(column.Object, 50, 20);
        Child(column.Object, 80, 30);
        _on.Turn();
        // Heights of 20 and 30 with a gap of 10 make 60, so 20 stay free above and below. At the
        // right edge the lefts are 200 - 50 and 200 - 80.
        Assert.Equal("150,20 50x20  120,50 80x30", Places(column.Object));
        (column.KeepsSizes, column.StretchesAcross, column.AlignX) = (false, false, AlignX.Middle);
        _on.Turn();
        // The widths stay because StretchesAcross is off, now centred: (200 - 50) / 2 = 75.
        Assert.Equal("75,20 50x20  60,50 80x30", Places(column.Object));
    }

    private sealed class ReverseColumn : Column
    {
        protected override void Gather()
        {
            base.Gather();
            // Only after the base has filled Items; their order there is the order of placing.
            Items.Reverse();
        }
    }

    [Fact]
    public void A_group_may_place_its_children_in_another_order()
    {
        var column = Group<ReverseColumn>(100, 100);
        for (var i = 1; i <= 3; i++) Child(column.Object, 0, i * 10);
        _on.Turn();
        // Places goes by the order of the children, not by position: the third lies at the top,
        // the first below 30 + 20.
        Assert.Equal("0,50 100x10  0,30 100x20  0,0 100x30", Places(column.Object));
    }

    [Theory]
    [InlineData(0, 320, "0,0  110,0  0,110  110,110  0,220")]
    [InlineData(0, 90, "0,0  0,110  0,220  0,330  0,440")]
    [InlineData(4, 320, "0,0  110,0  220,0  330,0  0,110")]
    public void Tiles_fill_the_width_or_the_columns_that_are_asked_for(int columns, float width, string corners)
    {
        // A row of n tiles needs 110n - 10. The right padding of 1 leaves 319 of 320, one too few
        // for three, so there are two. At 90 not even one fits, yet one column remains. Four
        // columns that are asked for stay four, though they need 430.
        var tiles = Group<Tiles>(width, 500);
        (tiles.Tile, tiles.Spacing, tiles.Columns, tiles.Padding) = (new(100), new(10), columns, columns == 0 ? new(0, 0, 1, 0) : default);
        for (var i = 0; i < 5; i++) Child(tiles.Object, 0, 0);
        _on.Turn();
        Assert.Equal(corners, Places(tiles.Object).Replace(" 100x100", "", StringComparison.Ordinal));
    }

    [Fact]
    public void A_dialog_grows_with_the_text_in_it_in_one_frame_and_hears_of_it_once()
    {
        var dialog = _on.Add("Dialog");
        dialog.Rect().Middle(300, 0);
        dialog.Add<SizeFitter>().Height = Fit.Preferred;
        dialog.Add<Column>().Padding = new(20);
        var text = dialog.Add("Text").Add<Label>();
        (text.Wraps, text.Text) = (true, "Короткий текст");
        var listener = dialog.Add<SizeListener>();
        _on.Turn();
        // One line of 21 with a padding of 20 above and below.
        Assert.Equal([new(300, 61)], listener.Sizes);
        text.Text = "Между горами и морем лежит Виндфорд, город купцов и кузнецов, которых не пугает даже зима";
        _on.Turn();
        // Nothing has changed before this frame, so it must not bring a third call.
        _on.Turn();
        // Four lines now: 4 * 21 + 40 = 124.
        Assert.Equal([new(300, 61), new(300, 124)], listener.Sizes);
        Assert.Equal(new(300, 124), dialog.Rect().Size);
        Assert.Equal(260, text.Rect().Width);
    }

    private sealed class SizeListener : Component, IResizeHandler
    {
        public List<Vector2> Sizes { get; } = [];
        public void OnResized() => Sizes.Add(this.Rect().Size);
    }

    [Fact]
    public void A_fitter_can_be_capped_and_turns_two_anchors_into_one()
    {
        var list = _on.Add("List");
        list.Rect().Fill();
        var fitter = list.Add<SizeFitter>();
        (fitter.Height, fitter.MaximumHeight) = (Fit.Preferred, 400);
        list.Add<Column>();
        var child = Child(list, 100, 650);
        _on.Turn();
        // The child asks for 650 and the cap holds it at 400. The upper anchor has come down to 0,
        // while the width still follows the canvas.
        Assert.Equal((400, 0, 1280), (list.Rect().Height, list.Rect().AnchorMax.Y, list.Rect().Width));
        child.Rect().Height = 300;
        _on.Turn();
        Assert.Equal(300, list.Rect().Height);
    }

    [Fact]
    public void What_is_filled_before_it_is_shown_is_laid_out_where_it_comes_to_lie()
    {
        var dialog = _on.Stage.CreateFlat("Dialog");
        var row = dialog.Add<Row>();
        Child(dialog, 10, 10, item => item.ShareOfWidth = 1);
        dialog.Rect().Fill();
        // The order matters: Fill was called without a parent, so the size can only come from the
        // canvas joined here.
        dialog.SetParent(_on.Canvas.Object);
        _on.Turn();
        Assert.Equal("0,0 1280x720", Places(row.Object));
    }

    private sealed class Restless : Component, IResizeHandler
    {
        /// <summary>
        /// Each change of the width calls for another OnResized, so this never settles by itself.
        /// </summary>
        public void OnResized() => this.Rect().Width++;
    }

    [Fact]
    public void A_layout_that_never_rests_is_reported_and_ends()
    {
        _on.Add("Restless").Add<Restless>();
        _on.Turn();
        // Turn has to come back and leave a single error that names the object.
        Assert.Contains("Restless", Assert.Single(_on.TakeErrors()));
    }
}
