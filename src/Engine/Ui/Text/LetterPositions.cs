/*
 * Turns character numbers of the shown text into areas and points back into characters, working
 * only from lines and letters that the layout has already placed. Label fits its layout to the
 * rectangle's size first and passes that same size, since heights are flipped with it: lines count
 * down from the top, points and areas up from the bottom. Letter offsets and line heights are
 * multiplied by the shrink factor here, while a line's left and top are taken as they are. At
 * least one line must exist.
 */
namespace Ostrel.Engine.Ui;

/// <summary>Where the letters of a fitted text stand, and which of them lies under a point (units from the lower left corner).</summary>
internal readonly struct LetterPositions(TextLayout text, Vector2 size)
{
    /// <summary>
    /// A number that no letter covers, such as the text's length, falls through to the end of the
    /// last line, with width 0.
    /// </summary>
    public Area PlaceOf(int character)
    {
        var lines = text.Lines;
        for (var l = 0; l < lines.Length; l++)
        {
            var line = lines[l];
            for (var i = line.First; i < line.End; i++)
                if (Covers(i, character)) return AreaOf(line, i, character);
            // The caret at a line's end stands behind its last letter, unless a broken line goes on below.
            if (l == lines.Length - 1 || text.Text.Text[text.Letters[line.End].Shape.Character] == '\n' && text.Letters[line.End].Shape.Character == character) return EndOf(line);
        }
        return default;
    }

    /// <summary>What the letters from one to another take up, line by line.</summary>
    public List<Area> LinesOf(int from, int to)
    {
        var found = new List<Area>();
        foreach (var line in text.Lines)
        {
            var (left, right) = (float.MaxValue, 0f);
            // Without a letter in the range, left stays above right and the line adds no area. The
            // last match sets right, so letters must run from left to right.
            for (var i = line.First; i < line.End; i++)
            {
                var letter = text.Letters[i];
                if (letter.Shape.Character < from || letter.Shape.Character >= to) continue;
                left = Math.Min(left, line.Left + letter.X * text.Shrunk);
                right = line.Left + (letter.X + letter.Advance) * text.Shrunk;
            }
            if (right > left) found.Add(new(left, BottomOf(line), right - left, line.Height * text.Shrunk));
        }
        return found;
    }

    /// <summary>
    /// Points above or below the text count for the first or last line. A letter 8 wide at 10 gives
    /// its own number up to 14, and from there the search goes on to the next.
    /// </summary>
    public int GapAt(Vector2 point)
    {
        var line = text.Lines[Math.Clamp(LineAt(point.Y), 0, text.Lines.Length - 1)];
        for (var i = line.First; i < line.End; i++)
        {
            var letter = text.Letters[i];
            if (point.X < line.Left + (letter.X + letter.Advance / 2) * text.Shrunk) return letter.Shape.Character;
        }
        // At a feed the gap lies before it. On a broken line it lies before the last letter,
        // because the number after that belongs to the line below.
        return line.End < text.Letters.Length ? EndsInFeed(line) ? text.Letters[line.End].Shape.Character : text.Letters[line.End - 1].Shape.Character : text.Text.Text.Length;
    }

    public int LetterAt(Vector2 point)
    {
        var l = LineAt(point.Y);
        if (l < 0 || l >= text.Lines.Length) return -1;
        var line = text.Lines[l];
        for (var i = line.First; i < line.End; i++)
        {
            var letter = text.Letters[i];
            var left = line.Left + letter.X * text.Shrunk;
            if (point.X >= left && point.X < left + letter.Advance * text.Shrunk) return letter.Shape.Character;
        }
        return -1;
    }

    public string? LinkAt(Vector2 point)
    {
        if (LetterAt(point) is not (>= 0 and var character)) return null;
        foreach (var letter in text.Letters)
            if (letter.Shape.Character == character) return text.Text.MarksOf(letter.Part).Link;
        return null;
    }

    public string? ParagraphAt(Vector2 point)
    {
        var l = LineAt(point.Y);
        if (l < 0 || l >= text.Lines.Length) return null;
        var (shown, line) = (text.Text.Text, text.Lines[l]);
        var at = line.First < text.Letters.Length ? text.Letters[line.First].Shape.Character : shown.Length;
        // LastIndexOf would fail at -1, hence the case for 0. In "ab\ncd" with at = 3 the search
        // from 2 finds the feed there, so the start is 3.
        var start = at == 0 ? 0 : shown.LastIndexOf('\n', at - 1) + 1;
        var end = shown.IndexOf('\n', at);
        return shown[start..(end < 0 ? shown.Length : end)];
    }

    private bool EndsInFeed(in TextLine line) => text.Text.Text[text.Letters[line.End].Shape.Character] == '\n';

    /// <summary>Some letters stand for several characters.</summary>
    private bool Covers(int i, int character) =>
        character >= text.Letters[i].Shape.Character && character < NextCharacter(i);

    /// <summary>
    /// Skips letters that share this one's character, so the count of characters is not 0 for them.
    /// </summary>
    private int NextCharacter(int i)
    {
        for (var next = i + 1; next < text.Letters.Length; next++)
            if (text.Letters[next].Shape.Character > text.Letters[i].Shape.Character) return text.Letters[next].Shape.Character;
        return text.Text.Text.Length;
    }

    private Area AreaOf(in TextLine line, int i, int character)
    {
        var letter = text.Letters[i];
        // A letter for three characters, 12 wide, gives each 4, and the third starts 8 in.
        var parts = NextCharacter(i) - letter.Shape.Character;
        var width = letter.Advance * text.Shrunk / parts;
        return new(line.Left + letter.X * text.Shrunk + width * (character - letter.Shape.Character), BottomOf(line), width, line.Height * text.Shrunk);
    }

    private Area EndOf(in TextLine line)
    {
        var end = line.End > line.First ? text.Letters[line.End - 1].X + text.Letters[line.End - 1].Advance : 0;
        return new(line.Left + end * text.Shrunk, BottomOf(line), 0, line.Height * text.Shrunk);
    }

    private float BottomOf(in TextLine line) => size.Y - line.Top - line.Height * text.Shrunk;

    /// <summary>-1 above the first line, their number below the last.</summary>
    private int LineAt(float y)
    {
        var fromTop = size.Y - y;
        if (fromTop < text.Lines[0].Top) return -1;
        // A gap between two lines counts for the lower one.
        for (var l = 0; l < text.Lines.Length; l++)
            if (fromTop < text.Lines[l].Top + text.Lines[l].Height * text.Shrunk) return l;
        return text.Lines.Length;
    }
}
