/*
 * Turns a MarkedText into measured letters, breaks them into lines and fits these into a box. Text
 * is filled first, then Set chooses the letters through AddLetters and AddSprite and measures the
 * unbroken size; after that Fit can run for one box after another. HeightAt, Fit and its helpers
 * all call Break with the width they want to try, and it returns at once when the lines already
 * have that width. Letters and the widths and heights of lines stay unshrunk, while Left and Top
 * are final places in the box.
 */
using System.Runtime.InteropServices;

namespace Ostrel.Engine.Ui;

/// <summary>One letter in its place: units from the start of its line before that is shrunk.</summary>
internal record struct Letter(ShapedLetter Shape, Typeface? Face, int Part, float Size, float Advance, float X);

/// <summary>A line of letters, from the box's upper left corner. A line that is cut short ends in an ellipsis at <paramref name="Ellipsis"/>.</summary>
internal record struct TextLine(int First, int End, float Width, float Size, float Top, float Height, float Left, float? Ellipsis);

/// <summary>A text as letters and lines. Letters are chosen once; lines are broken anew for another width.</summary>
internal sealed class TextLayout
{
    public const float Smallest = 0.8f, SpriteHeight = 1.3f;

    private readonly List<Letter> _letters = [];
    private readonly List<TextLine> _lines = [];
    /// <summary>
    /// Shared by all calls to Shape, which only appends, so it is cleared before each one.
    /// </summary>
    private readonly List<ShapedLetter> _shaped = [];
    private TextStyle _style = null!;
    private Typeface _face = null!;
    /// <summary>
    /// The width at which the lines were last broken. NaN equals nothing, not even itself, and so
    /// forces the next Break to do its work.
    /// </summary>
    private float _brokenAt = float.NaN;
    /// <summary>
    /// True when the last Break had to cut within a word for want of a better place.
    /// </summary>
    private bool _splitsWords;

    public MarkedText Text { get; } = new();
    /// <summary>
    /// A view into the list, to be taken anew once Set has run.
    /// </summary>
    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>How much smaller everything is drawn than it was measured.</summary>
    public float Shrunk { get; private set; } = 1;

    /// <summary>The size without a broken line.</summary>
    public Vector2 OwnSize { get; private set; }

    public ShapedLetter Ellipsis { get; private set; }
    public Typeface Face => _face;
    public float Size => _style.Size;

    /// <summary>Takes over what is in <see cref="Text"/>.</summary>
    public void Set(TextStyle style, Typefaces faces, Func<string, Sprite?> sprites)
    {
        (_style, _face, _brokenAt) = (style, faces[style.Face], float.NaN);
        _letters.Clear();
        for (var part = 0; part < Text.PartCount; part++)
        {
            var (start, end) = Text.RangeOf(part);
            // A tag that closes at the very end of the text leaves such an empty part.
            if (start == end) continue;
            var marks = Text.MarksOf(part);
            if (marks.Sprite is { } name) AddSprite(start, part, marks.Size, sprites(name));
            else AddLetters(start, end, part, marks, faces);
        }
        // Without a limit only '\n' ends a line, which is what OwnSize measures.
        Break(float.MaxValue);
        var widest = 0f;
        foreach (var line in Lines) widest = Math.Max(widest, line.Width);
        OwnSize = new(widest, HeightOfLines());
        _shaped.Clear();
        _face.Shape("…", 0, 1, false, _shaped);
        Ellipsis = _shaped[0];
    }

    /// <summary>
    /// Measures at full size, whatever Shrunk is. Lines broken anew have no places yet, so Fit has
    /// to run before the text is painted again.
    /// </summary>
    public float HeightAt(float width)
    {
        Break(width);
        return HeightOfLines();
    }

    /// <summary>Breaks, shrinks and cuts the text as it has to be for a box, and puts its lines in their places.</summary>
    public void Fit(Vector2 box, bool wraps, bool balances, bool shrinks, bool keepsSize, AlignX alignX, AlignY alignY)
    {
        const float full = 0.33f, fullInMiddle = 0.75f;
        Shrunk = 1;
        Break(wraps ? box.X : float.MaxValue);
        // With wrapping the height decides, without it the width: 200 units in a box of 170 shrink
        // to 0.85, in a box of 100 only to 0.8, and CutShort does the rest. With keepsSize an
        // unwrapped text is cut at full size.
        if (shrinks && wraps) ShrinkToHeight(box);
        else if (shrinks && OwnSize.X > box.X) Shrunk = keepsSize ? 1 : Math.Clamp(box.X / OwnSize.X, Smallest, 1);
        // Comes after shrinking, because it starts from the width that ShrinkToHeight settled on.
        if (balances && wraps) FillLastLine(alignX == AlignX.Middle ? fullInMiddle : full);

        var spare = box.Y - HeightOfLines() * Shrunk;
        // Relies on the order of the enum: Top, Middle and Bottom are 0, 1 and 2 and put none,
        // half or all of the spare height above. AlignX works the same way below.
        var top = spare * (int)alignY / 2f;
        foreach (ref var line in CollectionsMarshal.AsSpan(_lines))
        {
            line.Ellipsis = null;
            if (shrinks && !wraps && line.Width * Shrunk > box.X + 0.5f) CutShort(ref line, box.X);
            // A line follows the align tag at its first letter. The empty line after a final '\n'
            // has no letter and takes alignX.
            var align = line.First < _letters.Count && Text.MarksOf(_letters[line.First].Part).Align is { } own ? own : alignX;
            line.Left = (box.X - line.Width * Shrunk) * (int)align / 2f;
            line.Top = top;
            top += line.Height * Shrunk;
        }
    }

    private void AddLetters(int start, int end, int part, Marks marks, Typefaces faces)
    {
        var size = _style.Size * marks.Size;
        var wanted = marks.Bold ? faces.BoldOf(_style.Face) : _face;
        // Each round takes one run of letters that share a face, as the wanted one may lack some
        // characters. White space stays in the run it follows.
        for (var from = start; from < end;)
        {
            var face = faces.With(wanted, Text.Text[from]);
            var to = from + 1;
            while (to < end && (char.IsWhiteSpace(Text.Text[to]) || faces.With(wanted, Text.Text[to]) == face)) to++;
            _shaped.Clear();
            face.Shape(Text.Text, from, to - from, _style.EvenFigures, _shaped);
            // A newline gets no face and no width but stays in the list, where Break looks for it.
            // Advances come as shares of the size and are turned into units here.
            foreach (var letter in _shaped)
                _letters.Add(Text.Text[letter.Character] == '\n' ? new(letter, null, part, size, 0, 0) : new(letter, face, part, size, letter.Advance * size, 0));
            from = to;
        }
    }

    private void AddSprite(int at, int part, float scale, Sprite? sprite)
    {
        var size = _style.Size * scale;
        // At size 20 a sprite of 64 by 32 is 26 high and 52 wide. One that is not found takes no
        // room.
        var width = sprite == null ? 0 : size * SpriteHeight * sprite.Size.X / sprite.Size.Y;
        _letters.Add(new(new(0, at, 0, default), null, part, size, width, 0));
    }

    private void Break(float width)
    {
        if (width == _brokenAt) return;
        (_brokenAt, _splitsWords) = (width, false);
        _lines.Clear();
        var (first, x, mayBreak) = (0, 0f, -1);
        for (var i = 0; i < _letters.Count; i++)
        {
            var character = Text.Text[_letters[i].Shape.Character];
            if (character == '\n')
            {
                Set(i, x);
                AddLine(first, i);
                (first, x, mayBreak) = (i + 1, 0, -1);
                continue;
            }
            // A space may hang over the edge, and the first letter of a line is taken however wide
            // it is, so each line gets on by at least one letter.
            if (character != ' ' && x + _letters[i].Advance > width + 0.01f && i > first)
            {
                // Goes back to the last breaking place and sets the letters after it again from 0.
                // With letters 10 wide and a width of 45, "aa bbb" overflows at the second b and
                // breaks before the first.
                var end = mayBreak > first ? mayBreak : i;
                _splitsWords |= end != mayBreak;
                AddLine(first, end);
                (first, x, mayBreak, i) = (end, 0, -1, end - 1);
                continue;
            }
            Set(i, x);
            x += _letters[i].Advance;
            // The next line may start after a space, a zero-width space or a dash, but not between
            // a space and the dash that follows it.
            if (character is ' ' && !IsDash(i + 1) || character is '\u200B' || character is '-' or '–' or '—' && i > first && !IsMinus(i)) mayBreak = i + 1;
        }
        AddLine(first, _letters.Count);

        // A dash between two words never begins a line.
        bool IsDash(int i) => i < _letters.Count && Text.Text[_letters[i].Shape.Character] is '–' or '—';

        // A hyphen after a space is taken for a minus and stays with its number.
        bool IsMinus(int i) => Text.Text[_letters[i].Shape.Character] == '-' && Text.Text[_letters[i - 1].Shape.Character] == ' ';

        // Letter is a struct, so it is changed in place through the span; the list's indexer would
        // give a copy.
        void Set(int i, float at) => CollectionsMarshal.AsSpan(_letters)[i].X = at;
    }

    private void AddLine(int first, int end)
    {
        var (width, size) = (0f, 0f);
        for (var i = first; i < end; i++)
        {
            size = Math.Max(size, _letters[i].Size);
            // Spaces at the end do not count, or centred and right-aligned lines would look
            // shifted.
            if (Text.Text[_letters[i].Shape.Character] != ' ') width = _letters[i].X + _letters[i].Advance;
        }
        // An empty line is as high as one in the style's own size.
        if (size == 0) size = _style.Size;
        _lines.Add(new(first, end, width, size, 0, MathF.Round(size * _style.LineHeight), 0, null));
    }

    /// <summary>Breaks lines a little earlier, so that the last one is no single word. There are as many lines as before.</summary>
    /// <param name="goal">How long it should be, compared with the longest.</param>
    private void FillLastLine(float goal)
    {
        const float step = 0.03f, narrowest = 0.55f;
        var (width, count, best, fullest) = (_brokenAt, _lines.Count, _brokenAt, LastLine());
        for (var share = 1 - step; count > 1 && fullest < goal && share > narrowest; share -= step)
        {
            // Tries 97%, 94% and so on of the width until the goal is reached, and gives up once a
            // line is added or a word is cut.
            Break(width * share);
            if (_lines.Count > count || _splitsWords) break;
            if (LastLine() > fullest) (best, fullest) = (width * share, LastLine());
        }
        // The last try may have been a worse one; this returns to the best width, or to the first
        // if none was better.
        Break(best);

        float LastLine()
        {
            // Starts at 1 so that a text without any width does not divide by zero.
            var longest = 1f;
            foreach (var line in Lines) longest = Math.Max(longest, line.Width);
            return Lines[^1].Width / longest;
        }
    }

    private void ShrinkToHeight(Vector2 box)
    {
        foreach (var share in (ReadOnlySpan<float>)[1, 0.93f, 0.86f, Smallest])
        {
            Shrunk = share;
            // Letters are measured unshrunk, so a box of 100 holds 125 units at 0.8.
            Break(box.X / share);
            if (HeightOfLines() * share <= box.Y + 1) return;
        }
        // Not even the smallest share fits, so the text keeps its full size and is taller than the
        // box.
        Shrunk = 1;
        Break(box.X);
    }

    private void CutShort(ref TextLine line, float width)
    {
        // Room for letters in unshrunk units: a box of 100 at 0.8 gives 125, less the ellipsis.
        // One letter stays even if it does not fit, and spaces before the ellipsis go.
        var room = width / Shrunk - Ellipsis.Advance * _style.Size;
        while (line.End > line.First + 1 && (_letters[line.End - 1].X + _letters[line.End - 1].Advance > room || Text.Text[_letters[line.End - 1].Shape.Character] == ' ')) line.End--;
        line.Ellipsis = line.End > line.First ? _letters[line.End - 1].X + _letters[line.End - 1].Advance : 0;
        line.Width = line.Ellipsis.Value + Ellipsis.Advance * _style.Size;
        _brokenAt = float.NaN; // the next box may have room for all of it
    }

    private float HeightOfLines()
    {
        var height = 0f;
        foreach (var line in Lines) height += line.Height;
        return height;
    }
}
