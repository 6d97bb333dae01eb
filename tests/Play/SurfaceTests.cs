/*
 * Draws flat quads on the running game's surface and compares the pixels read back. Paint hands a
 * drawing to the Painter, a frame part that the constructor puts on the stage, waits until it has
 * been shown and returns a lookup into the pixels. Surface work goes through Screen.Do, which
 * supplies the loop. The frame test also calls Begin and End itself, to see what End returns.
 */
namespace Ostrel.Tests.Play;

/// <summary>What the graphics card makes of flat pictures, pixel by pixel.</summary>
public sealed class SurfaceTests : PlayTest
{
    /// <summary>
    /// The lowest byte is red, so 0xFF0000FF is opaque red. HalfWhite has its colour already
    /// multiplied by its alpha, hence 0x80 four times.
    /// </summary>
    private const uint White = 0xFFFFFFFF, HalfWhite = 0x80808080, Red = 0xFF0000FF, Green = 0xFF00FF00, Black = 0xFF000000;

    private readonly Painter _painter = new();
    private readonly int _white;

    public SurfaceTests(GameScreen screen) : base(screen)
    {
        _white = Screen.Do(loop =>
        {
            // A page of one white pixel leaves the colour of a quad to its tint alone.
            var page = loop.Surface.AddPage(1, 1);
            loop.Surface.Write(page, 0, 0, 1, 1, [255, 255, 255, 255]);
            _painter.On = loop.Surface;
            Screen.Stage.Parts.Add(_painter);
            return page;
        });
    }

    public override void Dispose()
    {
        Screen.Do(loop =>
        {
            // The painter still holds the last drawing, which uses the white page, so it leaves
            // the stage before the page goes.
            Screen.Stage.Parts.Remove(_painter);
            loop.Surface.RemovePage(_white);
        });
        base.Dispose();
    }

    [Fact]
    public void Pictures_lie_over_one_another_and_end_at_their_clip()
    {
        var pixel = Paint(surface =>
        {
            surface.Draw(Quad(10, 10, 20, 20, Red), _white, Clip.None);
            surface.Draw(Quad(10, 10, 100, 100, HalfWhite), _white, new(20, 20, 40, 50));
        });
        // The clip gives left, top, right and bottom edges, the last two outside: 39, 49 is
        // painted, 40 and 50 are not. At 25, 25 half white lies over red: red is 128 + 127 = 255,
        // green and blue stay 128.
        Assert.Equal([Black, Red, 0xFF8080FF, 0xFF808080, Black, Black], [pixel(9, 9), pixel(10, 10), pixel(25, 25), pixel(39, 49), pixel(40, 49), pixel(39, 50)]);
    }

    [Fact]
    public void What_is_drawn_into_a_page_lies_as_it_was_drawn()
    {
        var page = Screen.Do(loop => loop.Surface.AddPage(20, 10));
        var pixel = Paint(surface =>
        {
            surface.DrawInto(page);
            surface.Draw(Quad(0, 0, 20, 3, Green), _white, Clip.None);
            surface.DrawInto(null);
            surface.Draw(Quad(100, 100, 20, 10, White), page, Clip.None);
        });
        // Were the page upside down, the green strip would lie in rows 107 to 109 instead of 100
        // to 102.
        Assert.Equal([Green, Green, Black], [pixel(100, 100), pixel(119, 102), pixel(100, 103)]);
    }

    [Fact]
    public void A_still_keeps_what_was_shown_sharp_or_soft()
    {
        Paint(surface => surface.Draw(Quad(0, 0, 640, 720, White), _white, Clip.None));
        var (sharp, soft) = Screen.Do(loop => (loop.Surface.TakeStill(0), loop.Surface.TakeStill(16)));
        var pixel = Paint(surface => surface.Draw(Quad(0, 0, 1280, 720, White), sharp, Clip.None));
        Assert.Equal([White, White, Black], [pixel(2, 2), pixel(639, 719), pixel(640, 719)]);
        pixel = Paint(surface => surface.Draw(Quad(0, 0, 1280, 720, White), soft, Clip.None));
        Assert.Equal([White, Black], [pixel(560, 300), pixel(720, 300)]);
        // At the edge black and white mix evenly, near 127. A Gaussian blur has about 84 percent
        // white one deviation inside, some 214 of 255.
        Assert.InRange(pixel(640, 300) & 255, 110u, 145u);
        Assert.InRange(pixel(624, 300) & 255, 190u, 235u); // one width of the blur aside
    }

    [Fact]
    public void Where_nothing_is_drawn_the_last_picture_stays()
    {
        Paint(surface => surface.Draw(Quad(0, 0, 50, 50, Red), _white, Clip.None));
        Assert.Equal(Red, Paint(_ => { })(49, 49));
    }

    [Fact]
    public void A_frame_like_the_last_one_is_not_drawn_again()
    {
        void Same(ISurface surface) => surface.Draw(Quad(0, 0, 50, 50, Red), _white, Clip.None);
        Paint(Same);
        Assert.False(Screen.Do(loop => Frame(loop.Surface, Same)));
        Assert.True(Screen.Do(loop => Frame(loop.Surface, surface => surface.Draw(Quad(0, 0, 51, 50, Red), _white, Clip.None))));
        // Writing to a page counts as a change even when the bytes are the ones it already held.
        Assert.True(Screen.Do(loop => { loop.Surface.Write(_white, 0, 0, 1, 1, [255, 255, 255, 255]); return Frame(loop.Surface, Same); }));
    }

    private static bool Frame(GlSurface surface, Action<ISurface> paint)
    {
        surface.Begin();
        paint(surface);
        return surface.End();
    }

    /// <summary>Lets the game show this, and returns what colour it has where: 0xAABBGGRR.</summary>
    private Func<int, int, uint> Paint(Action<ISurface> paint)
    {
        Screen.Do(_ => _painter.Paint = paint);
        Screen.Wait(2);
        return Screen.Do(loop =>
        {
            // Pixel 3, 2 of a picture 1280 wide starts at byte (2 * 1280 + 3) * 4 = 10252.
            var pixels = loop.Surface.Read(out var width, out _);
            return (Func<int, int, uint>)((x, y) => BitConverter.ToUInt32(pixels, (y * width + x) * 4));
        });
    }

    private static Vertex2D[] Quad(float x, float y, float width, float height, uint tint) =>
        [new(new(x, y), new(0, 0), tint), new(new(x + width, y), new(1, 0), tint), new(new(x + width, y + height), new(1, 1), tint), new(new(x, y + height), new(0, 1), tint)];

    private sealed class Painter : IFramePart
    {
        public Action<ISurface> Paint { get; set; } = _ => { };
        /// <summary>
        /// Null until the constructor of the tests sets it; the first Paint ignores its argument.
        /// </summary>
        public ISurface On { get; set; } = null!;
        public void Draw() => Paint(On);
    }
}
