namespace Ostrel.Engine.Ui;

/// <summary>What markup has done to a part of a text.</summary>
internal readonly record struct Marks(bool Bold, bool Slanted, bool Underlined, float Size, AlignX? Align, Colour? Colour, string? Link, string? Sprite)
{
    public static readonly Marks None = new(false, false, false, 1, null, null, null, null);
}

/// <summary>A text without its tags, and how each part of it looks.</summary>
internal sealed class MarkedText
{
    /// <summary>Stands in the text where a sprite is shown.</summary>
    public const char SpriteLetter = '\uFFFC';

    private readonly List<(int Start, Marks Marks)> _parts = [];

    public string Text { get; set; } = "";

    public int PartCount => _parts.Count;

    public void Clear()
    {
        _parts.Clear();
        _parts.Add((0, Marks.None));
    }

    public void SetPlain(string text)
    {
        Clear();
        Text = text;
    }

    public void Begin(int at, Marks marks)
    {
        if (_parts[^1].Start == at) _parts[^1] = (at, marks);
        else _parts.Add((at, marks));
    }

    public Marks MarksOf(int part) => _parts[part].Marks;

    public (int Start, int End) RangeOf(int part) => (_parts[part].Start, part + 1 < _parts.Count ? _parts[part + 1].Start : Text.Length);
}
