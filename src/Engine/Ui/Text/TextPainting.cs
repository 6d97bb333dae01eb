namespace Ostrel.Engine.Ui;

/// <summary>Paints a text that has been fitted into its box.</summary>
internal static class TextPainting
{
    private const float ShadowDepth = 1, ShadowOpacity = 0.55f;

    public static void Paint(Painter painter, TextLayout text, Colour colour, bool hasShadow, Func<string, Sprite?> sprites)
    {
        // All shadows first: none may lie on a neighbour's letter.
        if (hasShadow) PaintLetters(painter, text, colour, isShadow: true);
        PaintLetters(painter, text, colour, isShadow: false);
        PaintSigns(painter, text, colour, sprites);
    }

    private static void PaintLetters(Painter painter, TextLayout text, Colour plain, bool isShadow)
    {
        foreach (var line in text.Lines)
        {
            var foot = FootOf(text, line, painter.Whole.Height) - (isShadow ? ShadowDepth : 0);
            for (var i = line.First; i < line.End; i++)
            {
                var letter = text.Letters[i];
                if (letter.Face == null) continue;
                var marks = text.Text.MarksOf(letter.Part);
                var at = new Vector2(line.Left + (letter.X + letter.Shape.Offset.X * letter.Size) * text.Shrunk, foot + letter.Shape.Offset.Y * letter.Size * text.Shrunk);
                painter.Letter(letter.Face, letter.Shape.Glyph, at, letter.Size * text.Shrunk, marks.Slanted, ColourOf(marks, plain, isShadow));
            }
            if (line.Ellipsis is { } x)
                painter.Letter(text.Face, text.Ellipsis.Glyph, new(line.Left + x * text.Shrunk, foot), text.Size * text.Shrunk, false, ColourOf(Marks.None, plain, isShadow));
        }
    }

    private static void PaintSigns(Painter painter, TextLayout text, Colour plain, Func<string, Sprite?> sprites)
    {
        foreach (var line in text.Lines)
            for (var i = line.First; i < line.End; i++)
            {
                var letter = text.Letters[i];
                var marks = text.Text.MarksOf(letter.Part);
                var foot = FootOf(text, line, painter.Whole.Height);
                var at = new Area(line.Left + letter.X * text.Shrunk, foot, letter.Advance * text.Shrunk, letter.Size * text.Shrunk);
                if (marks.Underlined) painter.Fill(new(at.X, foot - at.Height * 0.16f, at.Width, Math.Max(1, at.Height / 15)), ColourOf(marks, plain, isShadow: false));
                if (marks.Sprite is not { } name || sprites(name) is not { } sprite) continue;
                var height = at.Height * TextLayout.SpriteHeight;
                painter.Sprite(sprite, new(at.X, foot + (at.Height * text.Face.CapHeight - height) / 2, at.Width, height), Colour.White.Fade(plain.Opacity));
            }
    }

    /// <summary>Capitals stand in the middle of the line; descenders hang below, as the eye expects.</summary>
    internal static float FootOf(TextLayout text, in TextLine line, float height) =>
        height - line.Top - (line.Height + line.Size * text.Face.CapHeight) * text.Shrunk / 2;

    private static Colour ColourOf(Marks marks, Colour plain, bool isShadow)
    {
        var colour = marks.Colour is { } own ? own.Fade(plain.Opacity) : plain;
        return isShadow ? Colour.Black.Fade(colour.Opacity * ShadowOpacity) : colour;
    }
}
