/*
 * Times four kinds of frame on a real window and surface, from an empty one to a picture over the
 * whole ground. Show puts each drawing between Begin and End, and Quad supplies the four corners.
 * The screen, window and surface depend on one another in that order, and the using declarations
 * release them in reverse.
 */
using System.Numerics;
using Ostrel.Engine.Ui;
using Ostrel.Engine.Window;
using Ostrel.Tests.Play.Screen;

namespace Ostrel.Benchmarks;

/// <summary>What it costs to bring a frame to the screen, beside an empty one. Without a graphics card the processor does all of it.</summary>
public sealed class WindowFrames : IBenchmark
{
    private const int Side = 64;

    public void Run(Table table)
    {
        using var screen = VirtualScreen.OpenIfNeeded();
        using var window = new GameWindow("Benchmark");
        using var surface = new GlSurface(window);
        var page = surface.AddPage(Side, Side);
        surface.Write(page, 0, 0, Side, Side, [.. Enumerable.Repeat((byte)200, Side * Side * 4)]);

        // Shared by the two moving cases and raised before each of their frames, so their corners
        // or tint differ from the frame before.
        var count = 0;
        table.Compare("A frame of 1280 x 720",
            ("empty", () => Show(surface, () => surface.Interrupt())),
            ("as it was before", () => Show(surface, () => Draw(200, 0))),
            ("200 small pictures move", () => Show(surface, () => Draw(200, ++count))),
            ("the whole ground is new", () => Show(surface, () => surface.Draw(Quad(default, surface.Size, ++count), page, Clip.None))));

        void Draw(int pictures, int step)
        {
            // Twenty pictures to a row: number 25 stands in column 5 of row 1, at 300 + step % 7
            // across and 66 down. The shift stays within 0 to 6.
            for (var i = 0; i < pictures; i++) surface.Draw(Quad(new(i % 20 * 60 + step % 7, i / 20 * 66), new(Side), 0), page, Clip.None);
        }
    }

    private static void Show(GlSurface surface, Action draw)
    {
        surface.Begin();
        draw();
        surface.End();
    }

    private static Vertex2D[] Quad(Vector2 at, Vector2 size, int shade)
    {
        // Only the lowest byte changes, and it wraps: shade 255 gives 0xFFFFFFFF, shade 256 gives
        // 0xFFFFFF00 again.
        var tint = 0xFFFFFF00 + (uint)(shade & 255);
        return [new(at, new(0, 0), tint), new(at + size with { Y = 0 }, new(1, 0), tint), new(at + size, new(1, 1), tint), new(at + size with { X = 0 }, new(0, 1), tint)];
    }
}
