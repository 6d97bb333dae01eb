using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>Draws the world with OpenGL: for each camera its place, and what stands in it.</summary>
public sealed class SpacePainter(GlSurface surface, GL gl) : ISpace, IDisposable
{
    private readonly Tools _tools = new(gl);

    public bool Draw(View view)
    {
        if (view.Place is not { Data: { } data } place) return false;
        var target = surface.Interrupt();
        target.AddDepth();
        var scenery = (Scenery)(place.Kept ??= new Scenery(_tools, data));
        var backdrop = (Backdrop)(view.Kept ??= new Backdrop(_tools));
        return backdrop.Draw(view, scenery, target);
    }

    public void Dispose() => _tools.Dispose();
}
