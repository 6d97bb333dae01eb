using Ostrel.Engine.Space;
using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Shadows that near bodies throw on a still. They are soft, so half the size is enough, and they are worked out only when
/// somebody has moved.
/// </summary>
internal sealed class Shades(Tools tools, FrameBuffer still) : IDisposable
{
    private const float Strength = 0.62f;

    private readonly SunMap _sun = new(tools);
    private FrameBuffer? _picture;

    /// <summary>The answer throws shadows on the bodies themselves; null when none is near.</summary>
    public SunMap? Lay(FrameBuffer onto, View view)
    {
        if (!_sun.Draw(view)) return null;
        _picture ??= new(tools.Gl, (int)still.Size.X / 2, (int)still.Size.Y / 2);
        var room = _sun.Room(view);
        if (room.IsEmpty) return _sun;
        if (_sun.IsFresh) Draw(view);
        onto.Use();
        Pass.Flat(tools.Gl);
        tools.UseFlat("lay", ["picture"], _picture.Colour);
        tools.FillPart(BodyLayer.Pixels(room, onto.Size.Y, 1));
        return _sun;
    }

    public void Dispose()
    {
        _sun.Dispose();
        _picture?.Dispose();
    }

    private void Draw(View view)
    {
        Matrix4x4.Invert(view.Lens.Matrix * Pass.Upright, out var back);
        _picture!.Use();
        Pass.Flat(tools.Gl, blend: false);
        var program = tools.UseFlat("shade", ["depth"], still.Depth!);
        _sun.Bind(program);
        program.Set("back", back);
        program.Set("strength", Strength);
        var part = BodyLayer.Pixels(_sun.Room(view), still.Size.Y, 1);
        // One pixel more on each side: the picture is read softly.
        tools.FillPart(new(part.Left / 2 - 1, part.Top / 2 - 1, part.Right / 2 + 1, part.Bottom / 2 + 1));
    }
}
