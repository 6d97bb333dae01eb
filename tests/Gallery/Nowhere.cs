namespace Ostrel.Tests.Gallery;

/// <summary>A surface that draws nothing: for what can be measured or tried without seeing it.</summary>
public sealed class Nowhere(int width = 1280, int height = 720) : ISurface
{
    private int _pages;

    public Vector2 Size { get; set; } = new(width, height);
    public int AddPage(int width, int height) => ++_pages;
    public void RemovePage(int page) { }
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip) { }
    public void DrawInto(int? page) { }
    public int TakeStill(float blur) => ++_pages;
    public byte[] Read(out int width, out int height) => throw new NotSupportedException();
}
