namespace Ostrel.Engine.Window.Drawing;

/// <summary>Softens a picture: made small first, so that a wide blur costs no more than a narrow one.</summary>
internal sealed class Blur : IDisposable
{
    private readonly GL _gl;
    private readonly ShaderProgram _program;
    private readonly Mesh<Vector2> _everything;

    public Blur(GL gl) => (_gl, _program, _everything) = (gl, new(gl, "blur"), Shapes.Everything(gl));

    /// <summary>The result is smaller than the picture, and belongs to the caller.</summary>
    public FrameBuffer Soften(FrameBuffer picture, float width)
    {
        const float widest = 2.5f; // what the shader's thirteen samples cover well
        var small = Halve(picture);
        for (width /= 2; width > widest; width /= 2)
        {
            var smaller = Halve(small);
            small.Dispose();
            small = smaller;
        }
        using var between = new FrameBuffer(_gl, small.Colour.Width, small.Colour.Height);
        Pass.Flat(_gl, blend: false);
        _program.Use();
        _program.Set("width", Math.Max(width, 0.3f));
        Smear(small, between, Vector2.UnitX, liveliness: 1);
        Smear(between, small, Vector2.UnitY, liveliness: 1.35f); // what lies side by side was mixed to grey
        return small;
    }

    public void Dispose()
    {
        _program.Dispose();
        _everything.Dispose();
    }

    private FrameBuffer Halve(FrameBuffer picture)
    {
        var half = new FrameBuffer(_gl, Math.Max(picture.Colour.Width / 2, 1), Math.Max(picture.Colour.Height / 2, 1));
        picture.CopyTo(half);
        return half;
    }

    private void Smear(FrameBuffer from, FrameBuffer to, Vector2 along, float liveliness)
    {
        to.Use();
        from.Colour.Use();
        _program.Set("direction", along / from.Size);
        _program.Set("liveliness", liveliness);
        _everything.Draw();
    }
}
