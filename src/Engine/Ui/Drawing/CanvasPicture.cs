namespace Ostrel.Engine.Ui;

/// <summary>
/// What one canvas shows. Its quads are kept until it changes. When it has rested for a while, it is drawn once into a page
/// of its own, and from then on only the parts of that page are laid down in which there is something.
/// </summary>
internal sealed class CanvasPicture(ISurface surface)
{
    private const int Short = 20, Long = 600, WorthKeeping = 150, Tile = 64; // frames, quads, pixels

    private readonly Quads _laid = new();
    private int? _page;
    private Vector2 _pageSize;
    private int _quietFrames, _restsAfter = Short;

    public Quads Quads { get; } = new();

    /// <summary>Of a canvas in the world: from there to the cube of -1 to 1. All zero when no camera sees it.</summary>
    public Matrix4x4 Camera { get; private set; }

    /// <summary>Whether it is seen in another way than before.</summary>
    public bool SeenThrough(in Matrix4x4 camera)
    {
        if (camera == Camera) return false;
        Camera = camera;
        return true;
    }

    public void Changed()
    {
        // A picture that was hardly used, as of a clock, was not worth the trouble.
        if (_page != null) _restsAfter = _quietFrames < _restsAfter * 4 ? Math.Min(_restsAfter * 2, Long) : Short;
        _quietFrames = 0;
        Forget();
    }

    public void Draw(Vector2 window)
    {
        if (++_quietFrames == _restsAfter && Quads.Count >= WorthKeeping) Keep(window);
        if (_page != null) _laid.Draw(surface);
        else Quads.Draw(surface);
    }

    public void Forget()
    {
        if (_page is { } page) surface.RemovePage(page);
        _page = null;
    }

    private void Keep(Vector2 window)
    {
        _pageSize = window;
        var page = surface.AddPage((int)window.X, (int)window.Y);
        surface.DrawInto(page);
        Quads.Draw(surface);
        surface.DrawInto(null);
        _page = page;
        LayTiles(page);
    }

    private void LayTiles(int page)
    {
        _laid.Clear();
        var (columns, rows) = ((int)(_pageSize.X + Tile - 1) / Tile, (int)(_pageSize.Y + Tile - 1) / Tile);
        var used = new bool[columns * rows];
        var corners = Quads.Corners;
        for (var i = 0; i < corners.Length; i += 4)
        {
            var (min, max) = (corners[i].Place, corners[i].Place);
            for (var corner = 1; corner < 4; corner++) (min, max) = (Vector2.Min(min, corners[i + corner].Place), Vector2.Max(max, corners[i + corner].Place));
            var (left, right) = (Math.Max(0, (int)min.X / Tile), Math.Min(columns - 1, (int)max.X / Tile));
            for (var row = Math.Max(0, (int)min.Y / Tile); row <= Math.Min(rows - 1, (int)max.Y / Tile); row++)
                if (left <= right) used.AsSpan(row * columns + left, right - left + 1).Fill(true);
        }
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var start = column;
                while (column < columns && used[row * columns + column]) column++;
                if (column > start) Lay(page, start * Tile, row * Tile, column * Tile, (row + 1) * Tile);
            }
    }

    private void Lay(int page, int left, int top, int right, int bottom)
    {
        var (from, to) = (new Vector2(left, top), Vector2.Min(new(right, bottom), _pageSize));
        var corners = _laid.Add(page, Clip.None);
        corners[0] = new(from, from / _pageSize, uint.MaxValue);
        corners[1] = new(new(to.X, from.Y), new Vector2(to.X, from.Y) / _pageSize, uint.MaxValue);
        corners[2] = new(to, to / _pageSize, uint.MaxValue);
        corners[3] = new(new(from.X, to.Y), new Vector2(from.X, to.Y) / _pageSize, uint.MaxValue);
    }
}
