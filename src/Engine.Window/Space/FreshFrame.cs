using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>One frame of a moving camera: drawn at its plain size, with its edges smoothed afterwards.</summary>
internal sealed class FreshFrame : IDisposable
{
    private readonly Tools _tools;
    private readonly FrameBuffer _picture;
    private readonly Glow _glow;
    private int _frames;

    public FreshFrame(Tools tools, Vector2 size)
    {
        _tools = tools;
        _picture = new(tools.Gl, (int)size.X, (int)size.Y);
        _picture.AddDepth();
        _glow = new(tools, size);
    }

    public void Draw(FrameBuffer onto, Scenery place, View view)
    {
        _picture.Clear(new(Air.OnScreen(place.Data.Mood.Fog), 1));
        foreach (var _ in place.Draw(view.Lens, sharper: -0.7f)) { }
        _picture.Use();
        Spots.Draw(_tools, view);
        _tools.Bodies.Draw(view, view.Bodies);
        // Every second frame is enough for a soft light.
        if (_frames++ % 2 == 0) _glow.Gather(_picture.Colour, place.Data.Mood.Glow);
        var whole = new Clip(0, 0, onto.Colour.Width, onto.Colour.Height);
        _picture.CopyDepthTo(onto, whole, whole);
        onto.Use();
        Pass.Flat(_tools.Gl, blend: false);
        var program = _tools.UseFlat("moving", ["still", "glow"], _picture.Colour, _glow.Light);
        program.Set("texel", Vector2.One / _picture.Size);
        _tools.Fill();
    }

    public void Dispose()
    {
        _picture.Dispose();
        _glow.Dispose();
    }
}
