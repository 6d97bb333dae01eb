using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window;

/// <summary>
/// Draws flat pictures with OpenGL. Everything goes into a picture of the window, which is shown when the frame ends; a
/// frame that is the same as the last one costs the graphics card nothing.
/// </summary>
public sealed class GlSurface : ISurface, IDisposable
{
    private readonly GameWindow _window;
    private readonly GL _gl;
    private readonly FlatBatch _flat;
    private readonly Dictionary<int, FrameBuffer> _pages = [];
    private readonly Vector2? _size;
    private FrameBuffer _picture, _target;
    private Blur? _blur;
    private int _lastPage, _parts;
    private bool _changed = true;

    /// <param name="size">Holds whatever size the window has: for pictures that are read and not watched.</param>
    public GlSurface(GameWindow window, Vector2? size = null)
    {
        (_window, _gl, _flat, _size) = (window, window.Gl, new(window.Gl), size);
        _picture = _target = NewPicture();
    }

    public Vector2 Size => _picture.Size;

    /// <summary>True if nothing was drawn into the last frame.</summary>
    public bool IsBlank { get; private set; } = true;

    /// <summary>True while the window can't be seen: what is drawn into it now would be lost.</summary>
    public bool IsHidden => _window.IsHidden;

    public int AddPage(int width, int height) => Add(new FrameBuffer(_gl, width, height));

    public void RemovePage(int page)
    {
        if (_flat.Uses(page)) Flush();
        if (_pages.Remove(page, out var removed)) removed.Dispose();
    }

    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (_flat.Uses(page)) Flush(); // what was collected was meant with the old pixels
        _pages[page].Colour.Write(x, y, width, height, pixels);
        _changed = true;
    }

    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip)
    {
        if (!_pages.ContainsKey(page)) throw new ArgumentException($"There is no page {page}.", nameof(page));
        if (quads.Length > 0 && !clip.IsEmpty) _flat.Add(quads, page, clip);
    }

    public void DrawInto(int? page)
    {
        Flush();
        _target = page is { } number ? _pages[number] : _picture;
        if (page is null) return;
        _target.Clear(Vector4.Zero);
        _changed = true;
    }

    /// <summary>
    /// Makes way for code that uses OpenGL itself, in the window or the page of <see cref="DrawInto"/>: what was collected lies below, what
    /// follows above. The returned buffer is in use, and the switches may be left in any state.
    /// </summary>
    public FrameBuffer Interrupt()
    {
        Flush();
        Start();
        _target.Use();
        return _target;
    }

    public int TakeStill(float blur)
    {
        Flush();
        if (blur > 0) return Add((_blur ??= new(_gl)).Soften(_picture, blur));
        var copy = new FrameBuffer(_gl, _picture.Colour.Width, _picture.Colour.Height);
        _picture.CopyTo(copy);
        return Add(copy);
    }

    public byte[] Read(out int width, out int height)
    {
        Flush();
        (width, height) = (_picture.Colour.Width, _picture.Colour.Height);
        return _picture.Read();
    }

    /// <summary>Begins a frame in the window's present size. Until something is drawn, the last frame can still be read.</summary>
    public void Begin()
    {
        _target = _picture;
        _parts = 0;
        if (WantedSize == _picture.Size) return;
        _picture.Dispose();
        _picture = _target = NewPicture();
        _changed = true;
    }

    /// <summary>
    /// Shows what was drawn since <see cref="Begin"/>. False when the window shows just that already. Where nothing was drawn, as between two
    /// scenes, the last picture stays.
    /// </summary>
    public bool End()
    {
        if (_target != _picture) DrawInto(null);
        var inOnePart = _parts == 0;
        IsBlank = inOnePart && _flat.IsEmpty;
        _changed |= _window.TakeStale() || !inOnePart;
        var shows = !IsHidden && (_changed || !_flat.IsAsBefore());
        if (shows)
        {
            if (!IsBlank)
            {
                Start();
                _flat.Draw(_picture, _pages);
            }
            if (_size is null) Show();
        }
        _flat.Clear();
        _changed = !inOnePart || IsHidden; // the last part alone tells nothing about the next frame
        return shows;
    }

    public void Dispose()
    {
        foreach (var page in _pages.Values) page.Dispose();
        _picture.Dispose();
        _blur?.Dispose();
        _flat.Dispose();
    }

    private void Show()
    {
        _picture.CopyToWindow();
        _window.Swap();
    }

    private int Add(FrameBuffer page)
    {
        _pages[++_lastPage] = page; // a number is never used twice, so an old frame can't be mistaken for a new one
        return _lastPage;
    }

    private Vector2 WantedSize => Vector2.Max(_size ?? _window.Size, Vector2.One);

    private FrameBuffer NewPicture()
    {
        var picture = new FrameBuffer(_gl, (int)WantedSize.X, (int)WantedSize.Y);
        picture.Clear(Vector4.UnitW);
        return picture;
    }

    private void Flush()
    {
        if (_flat.IsEmpty) return;
        Start();
        _flat.Draw(_target, _pages);
        _flat.Clear();
    }

    /// <summary>The window's picture begins empty, with the first thing that is drawn into it.</summary>
    private void Start()
    {
        if (_target == _picture && _parts++ == 0) _picture.Clear(Vector4.UnitW);
    }
}
