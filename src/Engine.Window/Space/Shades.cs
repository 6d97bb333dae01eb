using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Shadows that near bodies throw on a still. They are soft, so half the size is enough, and they are worked out only when a body has moved.
/// </summary>
internal sealed class Shades(Tools tools, FrameBuffer still) : IDisposable
{
    private const float Strength = 0.62f;

    private readonly SunMap _sun = new(tools);
    private readonly Tiles _tiles = new(tools.Gl, still.Size);
    private FrameBuffer? _picture;

    /// <summary>The answer throws shadows on the bodies themselves; null when none is near.</summary>
    public SunMap? Lay(FrameBuffer onto, View view, Scenery place)
    {
        if (!_sun.Draw(view)) return null;
        _picture ??= new(tools.Gl, (int)still.Size.X / 2, (int)still.Size.Y / 2);
        if (_sun.IsFresh) Draw(view, place);
        onto.UseFlat();
        Pass.Flat(tools.Gl);
        tools.UseFlat("tiles", "lay", ["picture"], _picture.Colour);
        _tiles.Draw();
        return _sun;
    }

    /// <summary>Another point of view: all shadows are worked out anew.</summary>
    public void Forget() => _sun.Forget();

    public void Dispose()
    {
        _sun.Dispose();
        _tiles.Dispose();
        _picture?.Dispose();
    }

    private void Draw(View view, Scenery place)
    {
        Matrix4x4.Invert(view.Lens.Matrix * Pass.Upright, out var back);
        _picture!.Clear(Vector4.Zero);
        Pass.Flat(tools.Gl, blend: false);
        var program = tools.UseFlat("tiles", "shade", ["depth", "sunny"], still.Depth!, place.Sunny);
        program.Set("ground", new Vector4(place.Data.Light.From, place.Data.Light.To.X, place.Data.Light.To.Y));
        _sun.Bind(program);
        program.Set("back", back);
        program.Set("strength", Strength);
        var sky = view.LightAt(view.Bodies[0].Transform.Position).Sky;
        sky /= MathF.Max(MathF.Max(sky.X, MathF.Max(sky.Y, sky.Z)), 0.001f);
        program.Set("colour", sky * sky * 0.18f);
        _tiles.Clear();
        foreach (var body in _sun.Bodies) _sun.MarkShadow(view, body, _tiles);
        _tiles.Draw();
    }
}
