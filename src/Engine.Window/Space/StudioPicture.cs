using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Bodies without a place around them, as character creation and portraits show them: drawn at twice the size, with real
/// shadows, on clear ground.
/// </summary>
internal sealed class StudioPicture(Tools tools) : IDisposable
{
    private const int Fineness = 2;

    private readonly SunMap _sun = new(tools);
    private FrameBuffer? _large;

    public void Draw(View view, FrameBuffer onto)
    {
        if (_large is null || _large.Size != onto.Size * Fineness)
        {
            _large?.Dispose();
            _large = new(tools.Gl, (int)onto.Size.X * Fineness, (int)onto.Size.Y * Fineness);
            _large.AddDepth();
        }
        var sun = _sun.Draw(view) ? _sun : null;
        _large.Clear(Vector4.Zero);
        tools.Bodies.Draw(view, view.Bodies, sun);
        Paintings.Draw(tools, view.Lens, view.StillPaintings);
        Paintings.Draw(tools, view.Lens, view.Paintings);
        onto.Use();
        Pass.Flat(tools.Gl);
        tools.UseFlat("studio", ["picture"], _large.Colour);
        tools.Fill();
    }

    public void Dispose()
    {
        _sun.Dispose();
        _large?.Dispose();
    }
}
