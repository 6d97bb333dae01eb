namespace Ostrel.Engine.Window.Drawing;

/// <summary>Somewhere to draw besides the window: a texture, with depth if wanted, which can itself be drawn later.</summary>
public sealed class FrameBuffer : IDisposable
{
    private readonly GL _gl;
    private readonly uint _id;
    private readonly bool _ownsColour;

    public FrameBuffer(GL gl, int width, int height, bool hasDepth = false, InternalFormat format = InternalFormat.Rgba8)
        : this(gl, new GlTexture(gl, width, height, format), hasDepth) => _ownsColour = true;

    /// <summary>Draws into a texture that somebody else keeps.</summary>
    public FrameBuffer(GL gl, GlTexture colour, bool hasDepth = false)
    {
        (_gl, _id, Colour) = (gl, gl.GenFramebuffer(), colour);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _id);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, colour.Id, 0);
        if (hasDepth)
        {
            Depth = new GlTexture(gl, colour.Width, colour.Height, InternalFormat.DepthComponent24);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Depth.Id, 0);
        }
        var state = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (state != GLEnum.FramebufferComplete) throw new InvalidOperationException($"The graphics card can't draw into a texture of {colour.Width} x {colour.Height}: {state}");
    }

    public GlTexture Colour { get; }
    public GlTexture? Depth { get; }

    /// <summary>All drawing goes here from now on, over its whole area.</summary>
    public void Use()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _id);
        _gl.Viewport(0, 0, (uint)Colour.Width, (uint)Colour.Height);
    }

    /// <summary>Copies the whole picture; null is the window. Depth goes only from one of these to another of the same size.</summary>
    public static void Copy(GL gl, FrameBuffer? from, FrameBuffer? to, Vector2 window, bool withDepth = false)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from?._id ?? 0);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to?._id ?? 0);
        var (source, target) = (from?.Size ?? window, to?.Size ?? window);
        gl.Disable(EnableCap.ScissorTest); // it would cut the copy
        var what = withDepth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit;
        gl.BlitFramebuffer(0, 0, (int)source.X, (int)source.Y, 0, 0, (int)target.X, (int)target.Y, what,
            withDepth || source == target ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    public Vector2 Size => new(Colour.Width, Colour.Height);

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_id);
        Depth?.Dispose();
        if (_ownsColour) Colour.Dispose();
    }
}
