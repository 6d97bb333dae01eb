namespace Ostrel.Engine.Ui;

public enum AlignX { Left, Middle, Right }
public enum AlignY { Top, Middle, Bottom }

/// <summary>How letters look: typeface ("text", "text-medium", "text-semibold", "text-bold", "title"), size in canvas units, colour.</summary>
public sealed record TextStyle(string Face, float Size, Colour Colour)
{
    /// <summary>From one line's foot to the next, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.42f;

    /// <summary>A soft dark edge below the letters; not for paper.</summary>
    public bool Shadow { get; init; } = true;

    public TextStyle In(Colour colour) => this with { Colour = colour };
    public TextStyle At(float size) => this with { Size = size };
}

/// <summary>
/// Shows text. Markup: b, i, u, size=n%, align="…", br, color=#RRGGBB or a name, link=id, sprite name="…"; what is not
/// closed ends with the text, what is not known is shown as it stands. <see cref="Markup.Escape"/> makes a player's own
/// words safe.
/// </summary>
public sealed class Label : Graphic, IMeasured
{
    private static readonly TextStyle Plain = new("text", 15, Colour.White);
    private string _text = "";
    private TextStyle _style = Plain;

    public Label() => TakesInput = false;

    public string Text { get => _text; set { if (_text != value) { _text = value ?? ""; Changed(); } } }
    public TextStyle Style { get => _style; set { if (_style != value) { _style = value; Changed(); } } }
    public AlignX AlignX { get; set; }
    public AlignY AlignY { get; set; } = AlignY.Middle;

    /// <summary>Whether long lines are broken. If not, they first shrink to 80 % and then end in an ellipsis.</summary>
    public bool Wraps { get; set; }

    /// <summary>Off: the text is shown exactly as it stands, with every "&lt;".</summary>
    public bool ReadsMarkup { get; set; } = true;

    /// <summary>The size of the whole text without any line broken.</summary>
    public Vector2 OwnSize => Vector2.Zero;

    /// <summary>The height that the text takes when its lines are broken at this width.</summary>
    public float HeightAt(float width) => 0;

    /// <summary>
    /// Where a letter stands, by its number in the shown text, from the rectangle's lower left corner. One past the last is
    /// the end of the text: the place of a caret there has no width.
    /// </summary>
    public Area PlaceOf(int letter) => default;

    /// <summary>Between which letters a point of the world lies: 0 before the first. For carets and selections.</summary>
    public int GapAt(Vector2 world) => 0;

    /// <summary>The letter under a point of the world, or -1.</summary>
    public int LetterAt(Vector2 world) => -1;

    /// <summary>The id of the link under a point of the world.</summary>
    public string? LinkAt(Vector2 world) => null;

    /// <summary>The text without its markup, as letters are counted.</summary>
    public string ShownText => Text;

    Extent IMeasured.Measure(Axis axis) => default;

    private void Changed()
    {
        Redraw();
        Object?.AskForLayout();
    }

    protected internal override void Paint(Painter painter) { }
}
