/*
 * Checks what reaches the window: where quads lie, how they are tinted and what the pointer finds.
 * Tests build pictures, masks and groups on a Sheet, run a frame and compare Shown, which holds
 * only the quads of the last frame, from back to front. Quads count pixels from the top, but
 * Canvases.Find takes a point counted from the bottom, hence the 720 - y.
 */
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Ui;

public sealed class PaintTests : IDisposable
{
    private readonly Sheet _on = new();

    public void Dispose() => _on.Dispose();

    private string Shown => string.Join("  ", _on.Shown.Select(quad => $"{quad.Left},{quad.Top}-{quad.Right},{quad.Bottom}"));

    private SceneObject AddMask(float left, float top, float width, float height, SceneObject? on = null)
    {
        var mask = _on.Add("Mask", on);
        mask.Rect().UpperLeft(left, top, width, height);
        mask.Add<Mask>();
        return mask;
    }

    [Fact]
    public void Nested_masks_show_and_let_touch_only_what_lies_in_all_of_them()
    {
        var outer = AddMask(100, 100, 100, 100);
        var inner = AddMask(50, 50, 100, 100, outer);
        var box = _on.AddBox(-500, -500, 1000, 1000, inner);
        _on.Turn();
        // The outer mask covers 100 to 200 and the inner one, placed within it, 150 to 250; they
        // share 150 to 200. The sheet pays no heed to the clip it is given, so the quad itself
        // must arrive already cut.
        Assert.Equal("150,150-200,200", Shown);
        Assert.Same(box.Object, _on.Canvases.Find(new(160, 720 - 160)));
        // This point lies in the inner mask but not in the outer one; the next lies in the outer
        // but not in the inner.
        Assert.Null(_on.Canvases.Find(new(210, 720 - 160)));
        Assert.Null(_on.Canvases.Find(new(140, 720 - 140)));

        inner.Get<Mask>()!.Enabled = false;
        _on.Turn();
        Assert.Equal("100,100-200,200", Shown);
        Assert.Same(box.Object, _on.Canvases.Find(new(140, 720 - 140)));
    }

    [Fact]
    public void Things_of_one_size_look_alike_also_between_two_pixels()
    {
        // Were each edge rounded by itself, sizes would differ: 0.5 and 5.5 become 0 and 6, but
        // 1.5 and 6.5 become 2 and 6, since MathF.Round takes a half to the even number.
        for (var i = 0; i < 3; i++) _on.AddBox(0.5f + i, 10.5f + i, 5, 5);
        _on.Turn();
        Assert.All(_on.Shown, quad => Assert.Equal((5, 5), (quad.Right - quad.Left, quad.Bottom - quad.Top)));
    }

    [Fact]
    public void A_picture_fits_into_its_rectangle_or_covers_it_but_is_never_squeezed()
    {
        var picture = _on.AddBox(100, 100, 200, 100);
        picture.Sprite = new Sprite("square", new SpritePart(new Texture(60, 60, new byte[60 * 60 * 4]), 0, 0, 60, 60, 1));
        picture.KeepsShape = true;
        _on.Turn();
        // The square becomes as high as the rectangle, 100 by 100, and leaves 50 free on either
        // side.
        Assert.Equal("150,100-250,200", Shown);
        (picture.KeepsShape, picture.FillsInShape) = (false, true);
        _on.Turn();
        // Covering takes the whole rectangle. Which part of the texture is cut off doesn't show
        // here, as a Quad notes only its place on the window.
        Assert.Equal("100,100-300,200", Shown);
    }

    [Fact]
    public void Groups_fade_together_disable_and_let_through()
    {
        var back = _on.AddBox(0, 0, 50, 50, red: 0.2f);
        var outer = _on.Add("Outer").Add<Group>();
        var inner = _on.Add("Inner", outer.Object).Add<Group>();
        outer.Rect().UpperLeft(0, 0, 50, 50);
        inner.Rect().Fill();
        var box = _on.AddBox(0, 0, 50, 50, inner.Object);
        (outer.Opacity, inner.Opacity) = (0.5f, 0.5f);
        _on.Turn();
        // Opacities multiply: 0.5 * 0.5 * 255 = 63.75, rounded to 0x40. The full red is multiplied
        // along with the alpha, so both bytes are the same. Index 0 is the box behind.
        Assert.Equal(0x40000040u, _on.Shown[1].Tint);
        Assert.Same(box.Object, _on.Canvases.Find(new(10, 710)));
        outer.TakesInput = false;
        // There is no Turn in between: what takes input changes at once, without a new frame.
        Assert.Same(back.Object, _on.Canvases.Find(new(10, 710)));
        outer.Usable = false;
        Assert.False(Group.Allows(box.Object));
        Assert.True(Group.Allows(back.Object));
        outer.Opacity = 0;
        _on.Turn();
        // At opacity 0 the group sends no quads at all; only the box behind is left.
        Assert.Single(_on.Shown);
    }

    [Fact]
    public void A_group_fades_also_what_lies_below_it_on_a_canvas_of_its_own()
    {
        var group = _on.Add("Group").Add<Group>();
        group.Rect().UpperLeft(0, 0, 50, 50);
        var own = _on.Add("Own", group.Object).Add<Canvas>();
        own.Rect().Fill();
        _on.AddBox(0, 0, 50, 50, own.Object);
        // The first frame draws at full opacity, so the change below has to reach a nested canvas
        // that was already drawn. Then 0.5 * 255 = 127.5 becomes 0x80.
        _on.Turn();
        group.Opacity = 0.5f;
        _on.Turn();
        Assert.Equal(0x80000080u, _on.Shown.Single().Tint);
    }

    [Fact]
    public void A_frame_keeps_its_corners_and_reaches_over_its_rectangle()
    {
        var sprite = new Sprite("frame", new SpritePart(new Texture(60, 60, new byte[60 * 60 * 4]), 0, 0, 60, 60, 1)) { Cuts = new(10), Outside = new(5) };
        var picture = _on.AddBox(100, 100, 200, 100);
        picture.Sprite = sprite;
        _on.Turn();
        Assert.Equal(9, _on.Shown.Count);
        // The frame reaches 5 beyond the rectangle and its cuts lie 10 inside, so a corner runs
        // from 95 to 110. The fifth of the nine pieces is the middle, which Hollow leaves out.
        Assert.Equal("95,95-110,110", Shown.Split("  ")[0]);
        Assert.Equal("110,110-290,190", Shown.Split("  ")[4]);
        picture.Hollow = true;
        _on.Turn();
        Assert.Equal(8, _on.Shown.Count);
        (picture.Hollow, picture.Rect().Width) = (false, 12);
        _on.Turn();
        // Two cuts of 10 don't fit into a width of 12, so each gets 6 and the corner ends at 106.
        // The height has room and still ends at 110.
        Assert.Equal("95,95-106,110", Shown.Split("  ")[0]);
    }

    [Theory]
    [InlineData(FillWay.LeftToRight, "0,0-25,100")]
    [InlineData(FillWay.RightToLeft, "75,0-100,100")]
    [InlineData(FillWay.BottomToTop, "0,75-100,100")]
    [InlineData(FillWay.TopToBottom, "0,0-100,25")]
    [InlineData(FillWay.None, "0,0-100,100")]
    public void A_quarter_is_filled_from_its_side(FillWay way, string shown)
    {
        var bar = _on.AddBox(0, 0, 100, 100);
        (bar.FillWay, bar.Filled) = (way, 0.25f);
        _on.Turn();
        // Quads count from the top, so a quarter from the bottom begins at 75. With None the value
        // of Filled has no effect.
        Assert.Equal(shown, Shown);
    }

    [Fact]
    public void Neighbours_meet_at_whole_pixels_at_any_size_of_the_window()
    {
        _on.Size = new(1366, 768);
        for (var i = 0; i < 20; i++) _on.AddBox(i * 7, 10, 7, 1);
        _on.Turn();
        for (var i = 0; i < 20; i++)
        {
            Assert.Equal(MathF.Round(_on.Shown[i].Left), _on.Shown[i].Left);
            Assert.Equal(1, _on.Shown[i].Bottom - _on.Shown[i].Top);
            // Edges are whole numbers and can be compared exactly. Equal ones mean neither a gap
            // nor an overlap.
            if (i > 0) Assert.Equal(_on.Shown[i - 1].Right, _on.Shown[i].Left);
        }
    }

    [Fact]
    public void What_changes_place_or_parent_is_drawn_anew()
    {
        var other = Canvas.Create(_on.Stage, "Other", 20);
        var box = _on.AddBox(0, 0, 10, 10);
        // The second frame finds nothing changed, so the move that follows must be noticed after a
        // rest.
        _on.Turn(2);
        box.Rect().AnchoredPosition = new(30, 0);
        _on.Turn();
        Assert.Equal("30,0-40,10", Shown);
        box.Object.SetParent(other.Object);
        _on.Turn();
        // The box keeps its place under the new parent, and must be shown neither twice nor not at
        // all.
        Assert.Equal("30,0-40,10", Shown);
        box.Object.Destroy();
        _on.Turn(2);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void A_still_that_is_given_back_leaves_its_place_empty()
    {
        _on.Stage.Provide<ISurface>(_on);
        // A tuple is read from left to right, so the pages are counted before the still adds its
        // own.
        var (pages, still) = (_on.PageCount, Still.Take(_on.Stage, blur: 4));
        _on.AddBox(0, 0, 100, 100).Sprite = still.Sprite;
        _on.Turn();
        Assert.Single(_on.Shown);
        still.Dispose();
        _on.Turn();
        // The picture still holds the sprite, but its page is gone, and Sheet.Draw fails for a
        // page it doesn't know.
        Assert.Empty(_on.Shown);
        Assert.Equal(pages, _on.PageCount);
    }

    [Fact]
    public void A_canvas_in_the_world_is_read_by_who_looks_its_way_and_follows_the_camera()
    {
        var camera = _on.Stage.Create("Camera").Add<Camera>();
        (camera.IsOrthographic, camera.HalfHeight) = (true, 3.6f);
        var sign = Canvas.CreateInWorld(_on.Stage, "Sign");
        (sign.Transform.Position, sign.Transform.LocalScale) = (new(0, 0, 10), new(0.01f));
        sign.Rect().Size = new(200, 100);
        _on.AddBox(0, 0, 50, 50, sign.Object);
        _on.AddBox(0, 0, 10, 10);
        _on.Turn();
        // The camera sees 7.2 units on 720 pixels, so 100 pixels a unit, and at a scale of 0.01
        // one unit of the sign is one pixel. Its 200 by 100 lie around 640,360, which puts the
        // upper left corner at 540,310. It comes first, behind the flat canvas.
        Assert.Equal("540,310-590,360  0,0-10,10", Shown);
        camera.Transform.Position = new(0, 1, 0);
        _on.Turn();
        // One unit up for the camera is 100 pixels down for the sign; the flat canvas stays.
        Assert.Equal("540,410-590,460  0,0-10,10", Shown);
        camera.Enabled = false;
        _on.Turn();
        Assert.Equal("0,0-10,10", Shown);
        Assert.Null(_on.Canvases.Find(new(560, 400)));
    }
}
