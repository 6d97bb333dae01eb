/*
 * Paints a fitted text in layers: the shadow, eight moved copies for the rim, the letters, then
 * underlines and sprites. Paint makes an Ink for each layer, which PaintLetters and PaintSigns ask
 * for the colour that a letter's marks call for. TextLayout.Fit must have run before, as it gives
 * the lines their places. Those count down from the top while painting counts up from the bottom,
 * and FootOf turns one into the other.
 */
namespace Ostrel.Engine.Ui;

/// <summary>Paints a text that has been fitted into its box.</summary>
internal static class TextPainting
{
    private const float ShadowDepth = 1, ShadowOpacity = 0.55f;

    /// <summary>
    /// The slanting steps of 0.7 each way are about 1 long like the straight ones, so the rim is
    /// equally thick all round.
    /// </summary>
    private static readonly Vector2[] Around = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1), new(-0.7f, -0.7f), new(0.7f, 0.7f), new(-0.7f, 0.7f), new(0.7f, -0.7f)];

    /// <summary>What lies below letters, the letters, or both: a colour of its own counts for all of them.</summary>
    private readonly record struct Ink(Colour Plain, Colour? Only = null, Colour? Upper = null, bool OnLight = false)
    {
        /// <summary>
        /// Only wins over a colour from a tag, which keeps shadow and rim the same under coloured
        /// words.
        /// </summary>
        public Colour Of(Marks marks) => Only ?? (marks.Colour is { } own ? own.Fade(Plain.Opacity) : Plain);
    }

    public static void Paint(Painter painter, TextLayout text, TextStyle style, Colour tint, Func<string, Sprite?> sprites)
    {
        var plain = style.Colour.Times(tint);
        // All shadows first: none may lie on a neighbour's letter.
        if (style.Shadow) PaintLetters(painter, text, new(plain, Colour.Black.Fade(plain.Opacity * ShadowOpacity)), new(0, -ShadowDepth));
        if (style.Rim is { } rim)
            foreach (var way in Around) PaintLetters(painter, text, new(plain, rim.Times(tint)), way);
        // Only this layer gets Upper, so shadow and rim have no fade from top to foot.
        PaintLetters(painter, text, new(plain, Upper: style.Upper?.Times(tint), OnLight: !style.Shadow && IsDark(plain)), default);
        PaintSigns(painter, text, new(plain), sprites);
    }

    private static void PaintLetters(Painter painter, TextLayout text, Ink ink, Vector2 moved)
    {
        foreach (var line in text.Lines)
        {
            var start = new Vector2(line.Left, FootOf(text, line, painter.Whole.Height)) + moved;
            for (var i = line.First; i < line.End; i++)
            {
                var letter = text.Letters[i];
                // Sprites have no face and are left to PaintSigns.
                if (letter.Face == null) continue;
                var marks = text.Text.MarksOf(letter.Part);
                // The line's start is already in its final place; what is measured within the line
                // still has to be shrunk.
                var at = start + (new Vector2(letter.X, 0) + letter.Shape.Offset * letter.Size) * text.Shrunk;
                painter.Letter(letter.Face, letter.Shape.Glyph, at, letter.Size * text.Shrunk, marks.Slanted, ink.OnLight, ink.Of(marks), ink.Upper);
            }
            // The ellipsis has the face and size of the style, whatever marks the last letter has.
            if (line.Ellipsis is { } x)
                painter.Letter(text.Face, text.Ellipsis.Glyph, start + new Vector2(x * text.Shrunk, 0), text.Size * text.Shrunk, false, ink.OnLight, ink.Of(Marks.None), ink.Upper);
        }
    }

    private static void PaintSigns(Painter painter, TextLayout text, Ink ink, Func<string, Sprite?> sprites)
    {
        foreach (var line in text.Lines)
            for (var i = line.First; i < line.End; i++)
            {
                var letter = text.Letters[i];
                var marks = text.Text.MarksOf(letter.Part);
                var foot = FootOf(text, line, painter.Whole.Height);
                var at = new Area(line.Left + letter.X * text.Shrunk, foot, letter.Advance * text.Shrunk, letter.Size * text.Shrunk);
                // Each letter draws its own piece, as wide as its advance, so neighbours join into
                // one line. It is 2 thick at size 30 and never thinner than 1.
                if (marks.Underlined) painter.Fill(new(at.X, foot - at.Height * 0.16f, at.Width, Math.Max(1, at.Height / 15)), ink.Of(marks));
                if (marks.Sprite is not { } name || sprites(name) is not { } sprite) continue;
                var height = at.Height * TextLayout.SpriteHeight;
                // Centred on the capitals: at size 20 with capitals of 0.7, a sprite 26 high
                // starts 6 below the foot and ends 20 above it, around the middle at 7.
                painter.Sprite(sprite, new(at.X, foot + (at.Height * text.Face.CapHeight - height) / 2, at.Width, height), Colour.White.Fade(ink.Plain.Opacity));
            }
    }

    /// <summary>Pure red is not: thin red letters are hard to read.</summary>
    private static bool IsDark(Colour colour) => 0.3f * colour.Red + 0.6f * colour.Green + 0.1f * colour.Blue < 0.25f;

    /// <summary>Capitals stand in the middle of the line; descenders hang below, as the eye expects.</summary>
    internal static float FootOf(TextLayout text, in TextLine line, float height) =>
        height - line.Top - (line.Height + line.Size * text.Face.CapHeight) * text.Shrunk / 2;
}
