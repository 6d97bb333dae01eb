using HarfBuzzSharp;
using SkiaSharp;

namespace Ostrel.Engine.Ui;

/// <summary>The letters of one font file. All lengths are shares of the letters' size.</summary>
public sealed class Typeface : IDisposable
{
    /// <summary>Figures stand as high as capitals, also in faces that would rather let them dangle.</summary>
    private static readonly Feature HighFigures = new(new Tag('l', 'n', 'u', 'm'), 1);
    private static readonly Feature[] Usual = [HighFigures], EvenFigures = [HighFigures, new(new Tag('t', 'n', 'u', 'm'), 1)];

    private readonly SKTypeface _outlines;
    private readonly Blob _file;
    private readonly HarfBuzzSharp.Face _face;
    private readonly Font _font;
    private readonly HarfBuzzSharp.Buffer _buffer = new();
    private readonly float _unit;

    public Typeface(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        _outlines = SKTypeface.FromData(data) ?? throw new InvalidDataException("This is no font file.");
        _file = CopyOf(file);
        _face = new(_file, 0);
        _font = new Font(_face);
        _font.SetFunctionsOpenType();
        _unit = 1f / _face.UnitsPerEm;
        using var font = new SKFont(_outlines, 1000);
        CapHeight = font.Metrics.CapHeight / 1000;
    }

    /// <summary>HarfBuzz gets memory of its own: what it is given from a stream is not kept from the garbage collector.</summary>
    private static unsafe Blob CopyOf(byte[] file)
    {
        fixed (byte* start = file) return new((nint)start, file.Length, MemoryMode.Duplicate);
    }

    /// <summary>How high a capital letter is.</summary>
    public float CapHeight { get; }

    public bool Has(int character) => _font.TryGetNominalGlyph((uint)character, out _);

    /// <summary>Chooses and places the letters for a part of a text, kerned and joined with what stands around it.</summary>
    internal void Shape(ReadOnlySpan<char> text, int start, int length, bool evenFigures, List<ShapedLetter> into)
    {
        _buffer.ClearContents();
        _buffer.AddUtf16(text, start, length);
        _buffer.Direction = Direction.LeftToRight;
        _buffer.GuessSegmentProperties();
        _font.Shape(_buffer, evenFigures ? EvenFigures : Usual);
        var infos = _buffer.GetGlyphInfoSpan();
        var places = _buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
            into.Add(new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, places[i].XAdvance * _unit, new Vector2(places[i].XOffset, places[i].YOffset) * _unit));
    }

    /// <summary>Draws one letter at its final size, moved right by quarters of a pixel, in white.</summary>
    /// <param name="onLight">For dark letters on light ground, which would look bolder than light ones on dark ground.</param>
    internal LetterPicture Draw(ushort glyph, float pixels, int quarters, bool slanted, bool onLight)
    {
        using var font = new SKFont(_outlines, pixels) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, SkewX = slanted ? -0.2f : 0 };
        font.MeasureText([glyph], out var size);
        if (size.IsEmpty) return default;
        var box = new SKRectI((int)MathF.Floor(size.Left) - 1, (int)MathF.Floor(size.Top) - 1, (int)MathF.Ceiling(size.Right) + 2, (int)MathF.Ceiling(size.Bottom) + 1);

        using var surface = SKSurface.Create(new SKImageInfo(box.Width, box.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        using var letter = builder.Build()!;
        using var ink = new SKPaint { Color = onLight ? SKColors.Black : SKColors.White, IsAntialias = true };
        surface.Canvas.DrawText(letter, quarters / 4f - box.Left, -box.Top, ink);
        if (onLight) surface.Canvas.DrawColor(SKColors.White, SKBlendMode.SrcIn);
        surface.Canvas.Flush();
        return new(box.Left, box.Top, box.Width, box.Height, surface.PeekPixels().GetPixelSpan().ToArray());
    }

    public void Dispose()
    {
        _buffer.Dispose();
        _font.Dispose();
        _face.Dispose();
        _file.Dispose();
        _outlines.Dispose();
    }
}

/// <summary>A letter's number in the font, the character it stands for, how far it moves on, and from where it is drawn.</summary>
internal readonly record struct ShapedLetter(ushort Glyph, int Character, float Advance, Vector2 Offset);

/// <summary>Pixels of a letter, seen from the start of its foot line.</summary>
internal readonly record struct LetterPicture(int Left, int Top, int Width, int Height, byte[]? Pixels);
