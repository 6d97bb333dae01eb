namespace Ostrel.Engine.Window.Drawing;

/// <summary>
/// The switches of OpenGL that a pass relies on. Each pass sets them all when it begins, so none depends on what the one
/// before left behind.
/// </summary>
public static class Pass
{
    /// <summary>
    /// The last factor of every projection into space. OpenGL begins with the lower row; textures, pages and the
    /// surface begin with the upper one, so that nothing has to be turned over between them.
    /// </summary>
    public static readonly Matrix4x4 Upright = Matrix4x4.CreateScale(1, -1, 1);

    /// <summary>Solid things that hide one another. Blend: what is drawn is multiplied by its opacity.</summary>
    public static void Space(GL gl, bool blend = false, bool writesDepth = true, bool bothSides = false)
    {
        Set(gl, EnableCap.ScissorTest, false);
        Set(gl, EnableCap.DepthTest, true);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(writesDepth);
        Set(gl, EnableCap.CullFace, !bothSides);
        gl.FrontFace(FrontFaceDirection.CW); // counter-clockwise meshes, seen through Upright
        Blend(gl, blend);
    }

    /// <summary>Pictures laid one over another.</summary>
    public static void Flat(GL gl, bool blend = true)
    {
        Set(gl, EnableCap.ScissorTest, false);
        Set(gl, EnableCap.DepthTest, false);
        gl.DepthMask(false);
        Set(gl, EnableCap.CullFace, false);
        Blend(gl, blend);
    }

    /// <summary>Only this part is touched, until the next pass begins.</summary>
    public static void Within(GL gl, Clip part)
    {
        Set(gl, EnableCap.ScissorTest, true);
        gl.Scissor(part.Left, part.Top, (uint)Math.Max(part.Right - part.Left, 0), (uint)Math.Max(part.Bottom - part.Top, 0));
    }

    private static void Blend(GL gl, bool on)
    {
        Set(gl, EnableCap.Blend, on);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private static void Set(GL gl, EnableCap what, bool on)
    {
        if (on) gl.Enable(what); else gl.Disable(what);
    }
}
