namespace Ostrel.Engine.Ui;

/// <summary>
/// Collects what a canvas shows, as quads for the surface. Lengths are canvas units, places count from the graphic's lower
/// left corner. What stands upright is snapped to whole pixels.
/// </summary>
public sealed class Painter
{
    private readonly Atlas _atlas;
    private readonly LetterPages _letters;
    private Quads _quads = new();
    private PixelView _view;
    private Clip _clip = Clip.None;

    internal Painter(Atlas atlas) => (_atlas, _letters) = (atlas, new(atlas));

    /// <summary>Opacity of all groups above the graphic that is being painted.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>Pixels to a unit.</summary>
    public float Scale => _view.Scale;

    /// <summary>The rectangle of the graphic that is being painted.</summary>
    public Area Whole { get; private set; }

    internal void Begin(Quads quads) => _quads = quads;

    internal void Begin(in PixelView view, Area whole, float opacity, Clip clip) => (_view, Whole, Opacity, _clip) = (view, whole, opacity, clip);

    /// <summary>A plain colour.</summary>
    public void Fill(Area area, Colour colour)
    {
        var white = _atlas.White(_quads.LastPage);
        var middle = new Vector2(white.X + white.Width / 2f, white.Y + white.Height / 2f) / white.PageSize;
        Quad(_view.Flat(area), new(middle.X, middle.Y, middle.X, middle.Y), white.Page, colour.Tint(Opacity));
    }

    /// <summary>A sprite stretched over an area, its cuts keeping their shape.</summary>
    public void Sprite(Sprite sprite, Area area, Colour colour, bool hollow = false)
    {
        var (spot, scale) = Find(sprite, area);
        var tint = colour.Tint(Opacity);
        if (spot.Width == 0 || tint == 0) return;
        var inner = _view.Flat(area);

        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Stops(inner.Left, inner.Right, sprite.Outside.Left, sprite.Outside.Right, sprite.Cuts.Left, sprite.Cuts.Right, x);
        Stops(inner.Top, inner.Bottom, sprite.Outside.Top, sprite.Outside.Bottom, sprite.Cuts.Top, sprite.Cuts.Bottom, y);
        PaintStops(spot.X, spot.Width, sprite.Outside.Left + sprite.Cuts.Left, sprite.Outside.Right + sprite.Cuts.Right, scale, spot.PageSize.X, u);
        PaintStops(spot.Y, spot.Height, sprite.Outside.Top + sprite.Cuts.Top, sprite.Outside.Bottom + sprite.Cuts.Bottom, scale, spot.PageSize.Y, v);

        if (sprite.Cuts == default)
        {
            Quad(new(x[0], y[0], x[3], y[3]), new(u[0], v[0], u[3], v[3]), spot.Page, tint);
            return;
        }
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (!hollow || row != 1 || column != 1)
                    Quad(new(x[column], y[row], x[column + 1], y[row + 1]), new(u[column], v[row], u[column + 1], v[row + 1]), spot.Page, tint);
    }

    /// <summary>A sprite again and again from the upper left, so many times its own size.</summary>
    public void Tiles(Sprite sprite, Area area, Colour colour, float scale = 1)
    {
        var size = sprite.Size * scale;
        if (size is not { X: >= 1, Y: >= 1 }) return;
        var whole = Narrow(area);
        for (var top = area.Top; top > area.Y; top -= size.Y)
            for (var x = area.X; x < area.Right; x += size.X)
            {
                var tile = new Area(x, top - size.Y, size.X, size.Y);
                var before = Narrow(tile); // sprites reach a little over their edges
                Sprite(sprite, tile, colour);
                Widen(before);
            }
        Widen(whole);
    }

    /// <summary>Paints only within a part of the graphic from now on, until <see cref="Widen"/> is given what this returned.</summary>
    public Clip Narrow(Area area)
    {
        var before = _clip;
        _clip = _clip.Meet(_view.ClipOf(area));
        return before;
    }

    public void Widen(Clip before) => _clip = before;

    /// <summary>What a clockwise turn of this share has passed, starting at the top; the rest is left out.</summary>
    internal void Ring(Sprite sprite, Area area, Colour colour, float share)
    {
        var (spot, _) = Find(sprite, area);
        if (spot.Width == 0) return;
        var box = _view.Flat(area.Grow(sprite.Outside));
        Span<float> stops = stackalloc float[10];
        var count = RingFill.Stops(share, stops);
        for (var i = 1; i < count; i++)
        {
            var (from, to, centre) = (RingFill.Point(stops[i - 1]), RingFill.Point(stops[i]), new Vector2(0.5f));
            Triangle(box, spot, colour.Tint(Opacity), centre, from, to);
        }
    }

    /// <summary>A letter whose foot line starts at a point. On an upright canvas it is drawn at its final size in pixels.</summary>
    internal void Letter(Typeface face, ushort glyph, Vector2 at, float size, bool slanted, bool onLight, Colour colour, Colour? upper = null)
    {
        var (flat, pixels) = (_view.Flat(at), size * Scale);
        var isSharp = _view.IsSharp;
        // What grows, turns or comes nearer is stretched a little: it would need new letters in each frame.
        var drawn = isSharp ? (int)MathF.Round(pixels * 4) : Math.Max(4, (int)MathF.Round(pixels)) * 4;
        var stretch = isSharp ? 1 : pixels * 4 / drawn;
        var quarters = isSharp ? (int)MathF.Floor((flat.X - MathF.Floor(flat.X)) * 4) : 0;
        var (spot, corner) = _letters.Find(face, glyph, drawn, quarters, slanted, onLight);
        if (spot.Width == 0) return;
        if (isSharp) flat = new(MathF.Floor(flat.X), _view.Round(flat.Y));
        var from = flat + corner * stretch;
        var to = from + new Vector2(spot.Width, spot.Height) * stretch;
        var (u, v) = (new Vector2(spot.X, spot.Y) / spot.PageSize, new Vector2(spot.X + spot.Width, spot.Y + spot.Height) / spot.PageSize);
        var (high, low) = (colour, colour);
        if (upper is { } top)
        {
            var height = pixels * face.CapHeight;
            (high, low) = (colour.Mix(top, Math.Clamp(-corner.Y * stretch / height, 0, 1)), colour.Mix(top, Math.Clamp(-(corner.Y + spot.Height) * stretch / height, 0, 1)));
        }
        Quad(new(from.X, from.Y, to.X, to.Y), new(u.X, u.Y, v.X, v.Y), spot.Page, high.Tint(Opacity), low.Tint(Opacity));
    }

    private void Triangle(Box box, Spot spot, uint tint, Vector2 a, Vector2 b, Vector2 c)
    {
        var corners = _quads.Add(spot.Page, _clip);
        (corners[0], corners[1], corners[2]) = (Corner(a), Corner(b), Corner(c));
        corners[3] = corners[2];

        Vertex2D Corner(Vector2 share) => new(
            _view.Map(new(box.Left + (box.Right - box.Left) * share.X, box.Top + (box.Bottom - box.Top) * share.Y)),
            new Vector2(spot.X + spot.Width * share.X, spot.Y + spot.Height * share.Y) / spot.PageSize, tint);
    }

    private void Quad(Box at, Box paint, int page, uint tint) => Quad(at, paint, page, tint, tint);

    private void Quad(Box at, Box paint, int page, uint upper, uint lower)
    {
        if ((upper | lower) == 0 || at.Right <= at.Left || at.Bottom <= at.Top) return;
        if (_view.IsStraight && !Cut(ref at, ref paint)) return;
        var corners = _quads.Add(page, _view.IsStraight ? Clip.None : _clip);
        corners[0] = new(_view.Map(new(at.Left, at.Top)), new(paint.Left, paint.Top), upper);
        corners[1] = new(_view.Map(new(at.Right, at.Top)), new(paint.Right, paint.Top), upper);
        corners[2] = new(_view.Map(new(at.Right, at.Bottom)), new(paint.Right, paint.Bottom), lower);
        corners[3] = new(_view.Map(new(at.Left, at.Bottom)), new(paint.Left, paint.Bottom), lower);
    }

    /// <summary>Cuts a quad to the clip here, so that masks don't part what is drawn together.</summary>
    private bool Cut(ref Box at, ref Box paint)
    {
        if (at.Left >= _clip.Left && at.Right <= _clip.Right && at.Top >= _clip.Top && at.Bottom <= _clip.Bottom) return true;
        var cut = new Box(Math.Max(at.Left, _clip.Left), Math.Max(at.Top, _clip.Top), Math.Min(at.Right, _clip.Right), Math.Min(at.Bottom, _clip.Bottom));
        if (cut.Right <= cut.Left || cut.Bottom <= cut.Top) return false;
        var (across, down) = ((paint.Right - paint.Left) / (at.Right - at.Left), (paint.Bottom - paint.Top) / (at.Bottom - at.Top));
        paint = new(paint.Left + (cut.Left - at.Left) * across, paint.Top + (cut.Top - at.Top) * down,
            paint.Right - (at.Right - cut.Right) * across, paint.Bottom - (at.Bottom - cut.Bottom) * down);
        at = cut;
        return true;
    }

    /// <summary>The picture that fits best, and its pixels to a unit.</summary>
    private (Spot Spot, float Scale) Find(Sprite sprite, Area area)
    {
        // Without cuts it is stretched as a whole: what counts is how large it is shown.
        var shown = sprite.Cuts == default && sprite.Size.X > 0 ? Scale * area.Width / sprite.Size.X : Scale;
        var part = sprite.At(shown);
        var halvings = 0;
        for (var tooFine = part.Scale / shown; tooFine > 1.9f && halvings < 5; tooFine /= 2) halvings++;
        var spot = _atlas.Find(part, halvings);
        return (spot, part.Scale * spot.Width / part.Width);
    }

    private void Stops(float from, float to, float outsideFrom, float outsideTo, float cutFrom, float cutTo, Span<float> stops)
    {
        var (a, b) = (_view.Round(cutFrom * Scale), _view.Round(cutTo * Scale));
        if (a + b > to - from) (a, b) = ((to - from) * a / (a + b), (to - from) * b / (a + b));
        (stops[0], stops[1], stops[2], stops[3]) = (from - _view.Round(outsideFrom * Scale), from + a, to - b, to + _view.Round(outsideTo * Scale));
    }

    private static void PaintStops(int start, int length, float before, float after, float scale, float page, Span<float> stops) =>
        (stops[0], stops[1], stops[2], stops[3]) = (start / page, (start + before * scale) / page, (start + length - after * scale) / page, (start + length) / page);
}
