using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Screens;

/// <summary>A window that nobody looks at: for tests of what happens, not of how it looks.</summary>
public sealed class BlindSurface : ISurface
{
    private int _pages;

    public Vector2 Size { get; } = new(1280, 720);
    public int AddPage(int width, int height) => ++_pages;
    public void RemovePage(int page) { }
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip) { }
    public void DrawInto(int? page) { }
    public int TakeStill(float blur) => ++_pages;

    public byte[] Read(out int width, out int height)
    {
        (width, height) = (0, 0);
        return [];
    }
}
