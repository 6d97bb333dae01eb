namespace Ostrel.Engine.Ui;

/// <summary>Where a small picture lies on a page of the surface, in pixels.</summary>
internal readonly record struct Spot(int Page, Vector2 PageSize, int X, int Y, int Width, int Height);

/// <summary>
/// The pages that skin, icons and letters share, so that a canvas is drawn without changing textures. Pictures are put in
/// when they are first needed. When too many pages are full, all start anew with what is still in use.
/// </summary>
internal sealed class Atlas(ISurface surface)
{
    public const int Side = 2048;
    private const int Rim = 1, FewestPages = 2;
    private const int Often = 60, Soon = 600; // frames

    private readonly List<Shelves> _pages = [];
    private readonly Dictionary<(SpritePart Part, int Halvings), Spot> _sprites = [];
    private readonly Dictionary<Texture, int> _whole = [];
    private readonly HashSet<Texture> _shown = []; // those that are pages themselves
    private byte[] _rimmed = [];
    private int _mostPages = FewestPages, _frames;

    /// <summary>Raised when everything lies elsewhere.</summary>
    public int Age { get; private set; }

    /// <summary>
    /// Between two frames: gives back what was destroyed, and starts anew if the pages are full. True when canvases may show
    /// what is no longer there.
    /// </summary>
    public bool TidyUp()
    {
        var missing = _shown.RemoveWhere(static texture => texture.IsDestroyed || texture.Page == null) > 0;
        foreach (var (texture, page) in _whole)
            if (texture.IsDestroyed)
            {
                surface.RemovePage(page);
                missing = _whole.Remove(texture);
            }
        if (++_frames % Often == 0) Forget();
        if (_pages.Count <= _mostPages) return missing;

        // Full again so soon: what is in use needs more room.
        _mostPages = _frames < Soon ? _pages.Count : FewestPages;
        _frames = 0;
        foreach (var page in _pages) surface.RemovePage(page.Page);
        _pages.Clear();
        _sprites.Clear();
        Age++;
        return true;
    }

    /// <summary>Destroyed textures are not held any longer. Their room comes back when the pages are renewed.</summary>
    private void Forget()
    {
        foreach (var key in _sprites.Keys)
            if (key.Part.Texture.IsDestroyed) _sprites.Remove(key);
    }

    /// <summary>Something wholly white on the page that was used last, for plain colours.</summary>
    public Spot White(int page)
    {
        if (_pages.Count == 0) AddPage();
        foreach (var own in _pages)
            if (own.Page == page) return own.White;
        return _pages[^1].White;
    }

    /// <summary>
    /// Where a part of a texture lies; nothing wide when there is nothing to show any more. What is shown much smaller than it
    /// is flickers: it is kept halved, as often as is asked for.
    /// </summary>
    public Spot Find(in SpritePart part, int halvings = 0)
    {
        if (part.Texture.IsDestroyed) return default;
        if (part.Texture.Page is { } page)
        {
            _shown.Add(part.Texture);
            return new(page, new(part.Texture.Width, part.Texture.Height), part.X, part.Y, part.Width, part.Height);
        }
        if (_sprites.TryGetValue((part, halvings), out var spot)) return spot;
        var isLarge = Math.Max(part.Width, part.Height) >> halvings > Side / 2;
        return _sprites[(part, halvings)] = isLarge ? OnOwnPage(part) : Copy(part, halvings);
    }

    /// <summary>The page of a texture that is too large to share one.</summary>
    private int PageOf(Texture texture)
    {
        if (_whole.TryGetValue(texture, out var page)) return page;
        page = surface.AddPage(texture.Width, texture.Height);
        surface.Write(page, 0, 0, texture.Width, texture.Height, texture.Pixels);
        return _whole[texture] = page;
    }

    /// <summary>Puts a picture on a page. Its rim is clear, or repeats its outermost pixels.</summary>
    public Spot Add(int width, int height, ReadOnlySpan<byte> pixels, bool repeatsEdge)
    {
        var (w, h) = (width + 2 * Rim, height + 2 * Rim);
        var (page, x, y) = Reserve(w, h);
        surface.Write(page, x, y, w, h, WithRim(width, height, pixels, repeatsEdge));
        return new(page, new(Side), x + Rim, y + Rim, width, height);
    }

    private Spot OnOwnPage(in SpritePart part) =>
        new(PageOf(part.Texture), new(part.Texture.Width, part.Texture.Height), part.X, part.Y, part.Width, part.Height);

    private Spot Copy(in SpritePart part, int halvings)
    {
        var picture = Pixels.CutFrom(part);
        if (picture.Width == 0) return default;
        for (; halvings > 0; halvings--) picture = picture.Halve();
        return Add(picture.Width, picture.Height, picture.Rgba, repeatsEdge: true);
    }

    private (int Page, int X, int Y) Reserve(int width, int height)
    {
        foreach (var page in _pages)
            if (page.TryTake(width, height, out var x, out var y)) return (page.Page, x, y);
        var added = AddPage();
        if (!added.TryTake(width, height, out var left, out var top)) throw new ArgumentException($"A picture of {width} x {height} fits no page.");
        return (added.Page, left, top);
    }

    private Shelves AddPage()
    {
        var page = new Shelves(surface.AddPage(Side, Side));
        _pages.Add(page);
        Span<byte> white = stackalloc byte[4 * 4 * 4];
        white.Fill(255);
        page.TryTake(4, 4, out var x, out var y);
        surface.Write(page.Page, x, y, 4, 4, white);
        page.White = new(page.Page, new(Side), x + 1, y + 1, 2, 2);
        return page;
    }

    private ReadOnlySpan<byte> WithRim(int width, int height, ReadOnlySpan<byte> pixels, bool repeatsEdge)
    {
        var (w, h) = (width + 2 * Rim, height + 2 * Rim);
        if (_rimmed.Length < w * h * 4) _rimmed = new byte[w * h * 4];
        var to = _rimmed.AsSpan(0, w * h * 4);
        to.Clear();
        for (var y = 0; y < height; y++) pixels.Slice(y * width * 4, width * 4).CopyTo(to[(((y + Rim) * w + Rim) * 4)..]);
        if (!repeatsEdge) return to;
        for (var y = Rim; y <= height; y++)
        {
            var row = to.Slice(y * w * 4, w * 4);
            row.Slice(Rim * 4, 4).CopyTo(row);
            row.Slice(width * 4, 4).CopyTo(row[((width + Rim) * 4)..]);
        }
        to.Slice(w * 4, w * 4).CopyTo(to);
        to.Slice(height * w * 4, w * 4).CopyTo(to[((height + Rim) * w * 4)..]);
        return to;
    }

    /// <summary>A page filled in shelves: each as high as the first picture on it.</summary>
    private sealed class Shelves(int page)
    {
        private readonly List<(int Top, int Height, int Used)> _shelves = [];
        private int _bottom;

        public int Page { get; } = page;
        public Spot White { get; set; }

        public bool TryTake(int width, int height, out int x, out int y)
        {
            var best = -1;
            for (var i = 0; i < _shelves.Count; i++)
            {
                var shelf = _shelves[i];
                if (shelf.Height < height || Side - shelf.Used < width || shelf.Height > height + height / 4 + 4) continue;
                if (best < 0 || shelf.Height < _shelves[best].Height) best = i;
            }
            if (best < 0 && _bottom + height <= Side && width <= Side)
            {
                best = _shelves.Count;
                _shelves.Add((_bottom, height, 0));
                _bottom += height;
            }
            (x, y) = (0, 0);
            if (best < 0) return false;
            (x, y) = (_shelves[best].Used, _shelves[best].Top);
            _shelves[best] = _shelves[best] with { Used = x + width };
            return true;
        }
    }
}
