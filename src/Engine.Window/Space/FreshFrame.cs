using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// One frame of a moving camera. What moves is never seen sharply: without a graphics card it is drawn smaller than it is shown. A card
/// draws it larger, for calm edges, as long as that doesn't make it slow.
/// </summary>
internal sealed class FreshFrame : IDisposable
{
    private readonly Tools _tools;
    private readonly FrameBuffer _picture, _corners;
    private readonly Glow _glow;
    private int _frames;

    /// <param name="fineness">See <see cref="MovingSize"/>.</param>
    public FreshFrame(Tools tools, Vector2 size, float fineness)
    {
        (_tools, Fineness) = (tools, fineness);
        _picture = new(tools.Gl, (int)(size.X * fineness), (int)(size.Y * fineness));
        _picture.AddDepth();
        _glow = new(tools, _picture.Size);
        _corners = new(tools.Gl, (int)size.X / 8, (int)size.Y / 8);
        _corners.Use();
        Pass.Flat(tools.Gl, blend: false);
        tools.Use("whole", "corners");
        tools.Fill();
    }

    public float Fineness { get; }

    public void Draw(FrameBuffer onto, Scenery place, View view)
    {
        _picture.Clear(new(Air.OnScreen(place.Data.Mood.Fog), 1));
        foreach (var _ in place.Draw(view.Lens, sharper: -0.7f)) _tools.Gl.Flush(); // other cores begin to paint what is ready
        _picture.Use();
        _tools.Gl.Flush();
        Paintings.Draw(_tools, view.Lens, view.StillPaintings);
        Spots.Draw(_tools, view);
        _tools.Bodies.Draw(view, view.Bodies);
        Air.Draw(_tools, place.Data, view.Lens, view.Time);
        Paintings.Draw(_tools, view.Lens, view.Paintings);
        // Every second frame is enough for a soft light.
        if (_frames++ % 2 == 0) _glow.Gather(_picture.Colour, place.Data.Mood.Glow, isBrief: true);
        // The same as finish.glsl does, in three steps that only copy and blend: software OpenGL is five times as quick with these.
        _picture.UseFlat();
        Pass.Flat(_tools.Gl);
        _tools.Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcColor);
        Lay(_glow.Light);
        _tools.Gl.BlendFunc(BlendingFactor.Zero, BlendingFactor.OneMinusSrcColor);
        Lay(_corners.Colour);
        onto.UseFlat();
        Pass.Flat(_tools.Gl, blend: false);
        Lay(_picture.Colour);
    }

    private void Lay(GlTexture picture)
    {
        _tools.UseFlat("lay", ["picture"], picture);
        _tools.Fill();
    }

    public void Dispose()
    {
        _picture.Dispose();
        _corners.Dispose();
        _glow.Dispose();
    }
}
