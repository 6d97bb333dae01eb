using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>A golden rim around one thing of a still. It is made only when the pointer comes to another thing.</summary>
internal sealed class Rim : IDisposable
{
    private readonly Tools _tools;
    private readonly FrameBuffer _silhouette, _rim;
    private string? _name;
    private Clip _part;

    /// <param name="depth">Of the still, so that things in front cover the silhouette.</param>
    public Rim(Tools tools, Vector2 size, GlTexture depth)
    {
        _tools = tools;
        _silhouette = new(tools.Gl, depth.Width, depth.Height, InternalFormat.R8);
        _silhouette.BorrowDepth(depth);
        _rim = new(tools.Gl, (int)size.X, (int)size.Y);
    }

    public void Forget() => _name = null;

    public void Lay(FrameBuffer onto, Scenery place, in Lens lens, string name)
    {
        if (name != _name) Draw(place, lens, _name = name);
        onto.UseFlat();
        Pass.Flat(_tools.Gl);
        _tools.UseFlat("lay", ["picture"], _rim.Colour);
        _tools.FillPart(_part);
        onto.Use(); // the next drawer expects it in use
    }

    private void Draw(Scenery place, in Lens lens, string name)
    {
        const int width = 8; // of the rim's faint light
        var area = place.AreaOf(lens, name);
        _part = BodyLayer.Pixels(new ScreenArea(area.Min - new Vector2(width), area.Max + new Vector2(width)).Within(_rim.Size), _rim.Size.Y, 1);
        _silhouette.Clear(Vector4.UnitW);
        place.DrawWhite(lens, name);
        _rim.Use();
        Pass.Flat(_tools.Gl, blend: false);
        _tools.UseFlat("rim", ["silhouette"], _silhouette.Colour).Set("texel", Vector2.One / _rim.Size);
        _tools.Fill();
    }

    public void Dispose()
    {
        _silhouette.Dispose();
        _rim.Dispose();
    }
}
