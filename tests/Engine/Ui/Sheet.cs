/*
 * Lets tests draw without a window. The constructor joins a TestStage, a CanvasSystem that draws
 * on this object, and one Canvas. Turn runs frames in which the ISurface methods are called; they
 * check their arguments with asserts and note the quads in Shown.
 */
using Ostrel.Engine;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Ui;

/// <summary>A canvas on a surface that only writes down what is drawn. Errors that a test doesn't take fail it.</summary>
internal sealed class Sheet : ISurface, IDisposable
{
    /// <summary>A quad as it reached the window: pixels from the upper left.</summary>
    public readonly record struct Quad(float Left, float Top, float Right, float Bottom, uint Tint, int Page);

    /// <summary>
    /// One for each thread, shared by the sheets made on it, so that threads don't share one and a
    /// new sheet needn't load it again.
    /// </summary>
    private static readonly ThreadLocal<Typefaces> Faces = new(() => new(ContentBuilder.Letters.TypefaceFiles.All));
    private readonly TestStage _on = new();
    private readonly Dictionary<int, Vector2> _pages = [];
    private int _lastPage;
    private int? _target;

    public Sheet(int width = 1280, int height = 720)
    {
        Size = new(width, height);
        Canvases = new(Stage, this);
        Stage.Parts.Add(Canvases);
        Stage.Provide(Faces.Value!);
        Canvas = Canvas.Create(Stage, "Canvas", 10);
    }

    public Stage Stage => _on.Stage;
    public CanvasSystem Canvases { get; }
    public Canvas Canvas { get; }
    public Vector2 Size { get; set; }

    /// <summary>What the last frame showed, from back to front.</summary>
    public List<Quad> Shown { get; } = [];
    public int PageCount => _pages.Count;
    public int PicturesKept { get; private set; }

    public SceneObject Add(string name, SceneObject? on = null) => (on ?? Canvas.Object).Add(name);

    /// <summary>A plain rectangle. Its red tells it from others in <see cref="Shown"/>.</summary>
    public Picture AddBox(float left, float top, float width, float height, SceneObject? on = null, float red = 1)
    {
        var box = Add("Box", on).Add<Picture>();
        box.Rect().UpperLeft(left, top, width, height);
        box.Colour = new(red, 0, 0);
        return box;
    }

    public void Turn(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            // Cleared before every frame, so after several frames only the last is left.
            Shown.Clear();
            _on.Turn();
        }
    }

    public string[] TakeErrors() => _on.TakeErrors();

    public void Dispose() => _on.Dispose();

    public int AddPage(int width, int height)
    {
        // Numbers begin at 1 and are not used again, so a page that was removed can't be mistaken
        // for a newer one.
        _pages[++_lastPage] = new(width, height);
        return _lastPage;
    }

    public void RemovePage(int page) => Assert.True(_pages.Remove(page));

    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        // Four bytes for each pixel.
        Assert.Equal(width * height * 4, pixels.Length);
        Assert.True(x >= 0 && y >= 0 && x + width <= _pages[page].X && y + height <= _pages[page].Y, "It is written outside of its page.");
    }

    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip)
    {
        Assert.Contains(page, _pages);
        // What is drawn into a page is checked but not noted; Shown holds only what goes to the
        // window.
        if (_target != null) return;
        // Four corners make a quad, and the first and third lie opposite each other. The tint is
        // that of the first; the clip is not noted.
        for (var i = 0; i < quads.Length; i += 4)
            Shown.Add(new(quads[i].Place.X, quads[i].Place.Y, quads[i + 2].Place.X, quads[i + 2].Place.Y, quads[i].Tint, page));
    }

    public void DrawInto(int? page)
    {
        _target = page;
        // Null leads back to the window and isn't counted.
        if (page != null) PicturesKept++;
    }

    /// <summary>
    /// An empty page of the window's size. The caller has to give it back through RemovePage.
    /// </summary>
    public int TakeStill(float blur) => AddPage((int)Size.X, (int)Size.Y);
    public byte[] Read(out int width, out int height) => throw new NotSupportedException();
}
