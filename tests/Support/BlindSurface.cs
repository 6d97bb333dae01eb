/*
 * Takes all drawing calls and ignores them, handing out only page numbers; reading pixels back
 * throws.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Tests;

/// <summary>A window that draws nothing: for what happens, not for how it looks.</summary>
public sealed class BlindSurface : ISurface
{
    /// <summary>
    /// Pages and stills share this count, so their numbers start at 1 and don't collide; RemovePage
    /// frees none.
    /// </summary>
    private int _pages;

    public Vector2 Size { get; set; } = new(1280, 720);
    public int AddPage(int width, int height) => ++_pages;
    public void RemovePage(int page) { }
    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    public void Draw(ReadOnlySpan<Vertex2D> quads, int page, Clip clip) { }
    public void DrawInto(int? page) { }
    public int TakeStill(float blur) => ++_pages;
    public byte[] Read(out int width, out int height) => throw new NotSupportedException("There is nothing to see.");
}
