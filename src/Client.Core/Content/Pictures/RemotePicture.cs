/*
 * Decodes the bytes of a web answer into a Texture of premultiplied RGBA pixels, and throws
 * InvalidDataException when they can't be used.
 */
using Ostrel.Engine.Ui;
using SkiaSharp;

namespace Ostrel.Client;

/// <summary>A PNG or JPEG that came from the web.</summary>
internal static class RemotePicture
{
    public static Texture Read(byte[] file)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(file)) ?? throw new InvalidDataException("This is no picture");
        var info = codec.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Premul);
        // The size is known before decoding, so this comes ahead of the bitmap that takes memory
        // for it.
        if (info.Width > Limits.PictureSide || info.Height > Limits.PictureSide) throw new InvalidDataException($"The picture is too large: {info.Width} x {info.Height}");
        using var bitmap = new SKBitmap(info);
        // A file that was cut short still counts, with the part that could be decoded.
        if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) throw new InvalidDataException("The picture is damaged");
        return new(info.Width, info.Height, bitmap.GetPixelSpan().ToArray());
    }
}
