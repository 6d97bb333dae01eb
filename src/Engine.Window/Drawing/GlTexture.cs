namespace Ostrel.Engine.Window.Drawing;

/// <summary>A picture on the graphics card. Row 0 is the upper one.</summary>
public sealed unsafe class GlTexture : IDisposable
{
    /// <summary>
    /// Colours in the order in which windows keep them, so that a whole picture is shown by copying bytes: software OpenGL
    /// takes forty times as long for any other order. From such a texture into such a one it also draws flat pictures several
    /// times as fast. But a shader that multiplies them by a colour must declare it before their place: it would else read the latter.
    /// </summary>
    public const InternalFormat OfWindow = InternalFormat.Rgba;

    private readonly GL _gl;

    /// <param name="shrinks">Leaves room for <see cref="MakeSmallerCopies"/>. Software OpenGL would else move the whole picture for them.</param>
    public GlTexture(GL gl, int width, int height, InternalFormat format = InternalFormat.Rgba8, bool repeats = false, bool shrinks = false)
    {
        (_gl, Id, Width, Height) = (gl, gl.GenTexture(), width, height);
        Use();
        var isDepth = format == InternalFormat.DepthComponent24;
        var (order, type) = isDepth ? (PixelFormat.DepthComponent, PixelType.UnsignedInt)
            : format == OfWindow ? (PixelFormat.Bgra, PixelType.UnsignedInt8888Rev) : (PixelFormat.Rgba, PixelType.UnsignedByte);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, shrinks ? BitOperations.Log2((uint)Math.Max(width, height)) : 0);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, order, type, null);
        var edge = (int)(repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, edge);
        Filter(isDepth ? GLEnum.Nearest : GLEnum.Linear, isDepth ? GLEnum.Nearest : GLEnum.Linear);
    }

    public uint Id { get; }
    public int Width { get; }
    public int Height { get; }

    public void Use(int unit = 0)
    {
        _gl.ActiveTexture(TextureUnit.Texture0 + unit);
        _gl.BindTexture(TextureTarget.Texture2D, Id);
    }

    /// <summary>Four bytes a pixel, row by row.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (x < 0 || y < 0 || x + width > Width || y + height > Height || pixels.Length < width * height * 4)
            throw new ArgumentException($"{width} x {height} at {x}, {y} ({pixels.Length} bytes) don't fit into {Width} x {Height}.");
        Use();
        _gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
    }

    /// <summary>Adds smaller copies, so that the picture stays calm in the distance. After writing, for one that shrinks.</summary>
    public void MakeSmallerCopies()
    {
        Use();
        _gl.GenerateMipmap(TextureTarget.Texture2D);
        Filter(GLEnum.LinearMipmapLinear, GLEnum.Linear);
    }

    /// <summary>For a depth: shaders no longer read it, but ask what share of the spots around lies behind a depth of theirs.</summary>
    public void Compare()
    {
        Use();
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        Filter(GLEnum.Linear, GLEnum.Linear);
    }

    public void Dispose() => _gl.DeleteTexture(Id);

    private void Filter(GLEnum smaller, GLEnum larger)
    {
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)smaller);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)larger);
    }
}
