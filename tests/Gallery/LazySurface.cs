using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery;

/// <summary>
/// Draws only the frames that are needed as pictures: the last one, and those that lie blurred behind dialogs. Of all others it remembers
/// what they would have shown, until the next one begins. Pages are drawn at once: they may be drawn only once.
/// </summary>
internal sealed class LazySurface(ISurface surface, Action begin, ISpace? space = null) : ISurface, ISpace, IDisposable
{
    private readonly List<Action> _waiting = [];
    private readonly List<int> _pages = [], _gone = [];
    private bool _isNew, _isOnPage;

    public Vector2 Size => surface.Size;

    /// <summary>Begins a frame. Until something is drawn, the last one can still be looked at.</summary>
    public void Begin() => _isNew = true;

    public int AddPage(int width, int height) => Keep(surface.AddPage(width, height));
    public void RemovePage(int page) => _gone.Add(page);
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) => surface.Write(page, x, y, width, height, pixels);

    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip)
    {
        if (_isOnPage)
        {
            surface.Draw(quads, page, clip);
            return;
        }
        var kept = quads.ToArray();
        Add(() => surface.Draw(kept, page, clip));
    }

    /// <summary>Loads a place onto the graphics card even if the frame isn't needed: the scene waits for it.</summary>
    public bool Draw(View view)
    {
        if (_isOnPage) return space!.Draw(view);
        var isReady = view.Place is not { IsReady: false } || space!.Draw(view);
        Add(() => space!.Draw(view));
        return isReady;
    }

    public void DrawInto(int? page)
    {
        surface.DrawInto(page);
        _isOnPage = page is not null;
    }

    public int TakeStill(float blur)
    {
        Show();
        return Keep(surface.TakeStill(blur));
    }

    public byte[] Read(out int width, out int height)
    {
        Show();
        return surface.Read(out width, out height);
    }

    private void Add(Action drawing)
    {
        if (_isNew)
        {
            _waiting.Clear();
            RemoveGone();
        }
        _isNew = false;
        _waiting.Add(drawing);
    }

    private int Keep(int page)
    {
        _pages.Add(page);
        return page;
    }

    private void RemoveGone()
    {
        foreach (var page in _gone)
            if (_pages.Remove(page)) surface.RemovePage(page);
        _gone.Clear();
    }

    public void Dispose()
    {
        _gone.AddRange(_pages);
        RemoveGone();
    }

    private void Show()
    {
        if (_waiting.Count == 0) return;
        begin();
        foreach (var draw in _waiting) draw();
        _waiting.Clear();
    }
}
