using Ostrel.Engine.Window.Drawing;

namespace Ostrel.Engine.Window.Space;

/// <summary>
/// Lets a finished picture tremble. The camera rests meanwhile: moving it would cost a new picture of the place in each frame.
/// </summary>
internal sealed class Tremor(Tools tools) : IDisposable
{
    private FrameBuffer? _copy;

    /// <param name="strength">Thousandths of the height.</param>
    public void Draw(FrameBuffer picture, float strength, float time)
    {
        if (_copy?.Size != picture.Size)
        {
            _copy?.Dispose();
            _copy = new(tools.Gl, picture.Colour.Width, picture.Colour.Height);
        }
        // The picture grows by what it moves, so that its edges stay out of sight.
        var room = (int)MathF.Ceiling(strength * picture.Size.Y / 1000);
        int right = (int)(room * MathF.Sin(time * 71)), down = (int)(room * MathF.Sin(time * 53 + 1));
        // Drawn, because a copy would wait until the graphics card has finished all else.
        _copy.Use();
        Pass.Flat(tools.Gl, blend: false);
        tools.UseFlat("lay", ["picture"], picture.Colour);
        tools.Fill();
        picture.UseFlat();
        tools.Gl.Viewport(-room - right, -room - down, (uint)(picture.Colour.Width + 2 * room), (uint)(picture.Colour.Height + 2 * room));
        tools.UseFlat("lay", ["picture"], _copy.Colour);
        tools.Fill();
        picture.Use();
    }

    public void Dispose() => _copy?.Dispose();
}
