namespace Ostrel.Engine.Window.Drawing;

/// <summary>A texture to draw into, which can itself be drawn later. Its row 0 is the upper one: see <see cref="Pass.Upright"/>.</summary>
public sealed unsafe class FrameBuffer : IDisposable
{
    private readonly GL _gl;
    private readonly uint _id;
    private uint _withoutDepth;

    public FrameBuffer(GL gl, int width, int height, InternalFormat format = GlTexture.OfWindow)
    {
        (_gl, _id, Colour) = (gl, gl.GenFramebuffer(), new(gl, width, height, format));
        Attach(_id, FramebufferAttachment.ColorAttachment0, Colour);
        Clear(Vector4.Zero);
    }

    public GlTexture Colour { get; }
    /// <summary>The depth of what was drawn; null before <see cref="AddDepth"/> is called.</summary>
    public GlTexture? Depth { get; private set; }
    public Vector2 Size => new(Colour.Width, Colour.Height);

    /// <summary>Solid things need it to hide one another. Does nothing when it is there already.</summary>
    public void AddDepth()
    {
        if (Depth is not null) return;
        Attach(_withoutDepth = _gl.GenFramebuffer(), FramebufferAttachment.ColorAttachment0, Colour);
        Attach(_id, FramebufferAttachment.DepthAttachment, Depth = new(_gl, Colour.Width, Colour.Height, InternalFormat.DepthComponent24));
    }

    /// <summary>Lets the solid things of another picture hide what is drawn here. Clearing this one leaves their depth alone.</summary>
    public void BorrowDepth(GlTexture depth) => Attach(_id, FramebufferAttachment.DepthAttachment, depth);

    /// <summary>All drawing goes here from now on, over its whole area.</summary>
    public void Use() => Use(_id);

    /// <summary>The same for flat pictures: software OpenGL is slow wherever there could be a depth, looked at or not.</summary>
    public void UseFlat() => Use(Depth is null ? _id : _withoutDepth);

    /// <summary>Fills it with a colour and puts the depth, if it has any, back to the farthest.</summary>
    public void Clear(Vector4 colour)
    {
        Use();
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ClearBuffer(BufferKind.Color, 0, (float*)&colour);
        if (Depth is null) return;
        var farthest = 1f;
        _gl.DepthMask(true);
        _gl.ClearBuffer(BufferKind.Depth, 0, &farthest);
    }

    /// <summary>Copies the whole picture, stretched to the other's size. Depth needs both to be equally large and to have it.</summary>
    public void CopyTo(FrameBuffer to, bool withDepth = false)
    {
        var what = withDepth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit;
        Copy(to._id, Whole, to.Whole, what, to.Size == Size ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear);
    }

    /// <summary>Copies a part of the depth to a place of the same size.</summary>
    public void CopyDepthTo(FrameBuffer to, Clip from, Clip area) => Copy(to._id, from, area, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);

    /// <summary>Copies it to the window, whose row 0 is the lower one.</summary>
    public void CopyToWindow() => Copy(0, Whole, new(0, Colour.Height, Colour.Width, 0), ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);

    /// <summary>Reads the pixels as RGBA from the top. Waits until all is drawn: for tests and rare moments.</summary>
    public byte[] Read()
    {
        var pixels = new byte[Colour.Width * Colour.Height * 4];
        Use();
        _gl.ReadPixels<byte>(0, 0, (uint)Colour.Width, (uint)Colour.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_id);
        if (Depth is not null) _gl.DeleteFramebuffer(_withoutDepth);
        Colour.Dispose();
        Depth?.Dispose();
    }

    private Clip Whole => new(0, 0, Colour.Width, Colour.Height);

    private void Use(uint id)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, id);
        _gl.Viewport(0, 0, (uint)Colour.Width, (uint)Colour.Height);
    }

    private void Attach(uint id, FramebufferAttachment where, GlTexture texture)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, id);
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, where, TextureTarget.Texture2D, texture.Id, 0);
        var state = _gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (state != GLEnum.FramebufferComplete) throw new InvalidOperationException($"The graphics card can't draw into {texture.Width} x {texture.Height} pixels: {state}");
    }

    private void Copy(uint to, Clip from, Clip area, ClearBufferMask what, BlitFramebufferFilter filter)
    {
        _gl.Disable(EnableCap.ScissorTest); // it would cut the copy
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _id);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        _gl.BlitFramebuffer(from.Left, from.Top, from.Right, from.Bottom, area.Left, area.Top, area.Right, area.Bottom, what, filter);
    }
}
