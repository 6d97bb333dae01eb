using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Light that bright spots bleed into their surroundings, and how far the corners sink back: worked out small, to be laid
/// over the picture.
/// </summary>
internal sealed class Glow : IDisposable
{
    private const int Coarse = 4, Coarser = 16;

    private readonly Tools _tools;
    private readonly Vector2 _size;
    private readonly FrameBuffer _bright, _across, _near, _farAcross, _far, _light;

    public Glow(Tools tools, Vector2 size)
    {
        (_tools, _size) = (tools, size);
        (_bright, _across, _near, _light) = (Small(Coarse), Small(Coarse), Small(Coarse), Small(Coarse));
        (_farAcross, _far) = (Small(Coarser), Small(Coarser));
    }

    public GlTexture Light => _light.Colour;

    /// <param name="isBrief">For a picture that is soon followed by the next: it is looked at in fewer spots.</param>
    public void Gather(GlTexture picture, float strength, bool isBrief = false)
    {
        Pass.Flat(_tools.Gl, blend: false);
        _bright.Use();
        var program = _tools.UseFlat("bright", ["still"], picture);
        program.Set("block", new Vector2(Coarse) / _size);
        program.Set("looks", isBrief ? 2 : 4);
        _tools.Fill();
        Soften(_bright, _across, _near);
        Soften(_near, _farAcross, _far);
        _light.Use();
        _tools.UseFlat("glow", ["near", "far"], _near.Colour, _far.Colour).Set("strength", strength);
        _tools.Fill();
    }

    public void Dispose()
    {
        foreach (var picture in (ReadOnlySpan<FrameBuffer>)[_bright, _across, _near, _farAcross, _far, _light]) picture.Dispose();
    }

    private void Soften(FrameBuffer from, FrameBuffer across, FrameBuffer to)
    {
        across.Use();
        _tools.UseFlat("soften", ["still"], from.Colour).Set("way", Vector2.UnitX / to.Size);
        _tools.Fill();
        to.Use();
        _tools.UseFlat("soften", ["still"], across.Colour).Set("way", Vector2.UnitY / to.Size);
        _tools.Fill();
    }

    private FrameBuffer Small(int by) => new(_tools.Gl, Math.Max((int)_size.X / by, 1), Math.Max((int)_size.Y / by, 1));
}
