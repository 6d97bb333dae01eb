namespace Ostrel.Engine.Ui;

/// <summary>Finds the small pictures that texts name. Provide it as a service of the stage.</summary>
public interface ITextSprites { Sprite? Find(string name); }

/// <summary>
/// Shows text with <see cref="Markup"/>. <see cref="Markup.Escape"/> makes a player's own words safe. A text that is too
/// long shrinks to 80 % and then ends in an ellipsis.
/// </summary>
public sealed class Label : Graphic, IMeasured
{
    private static readonly TextStyle Plain = new("text", 15, Colour.White);

    [NotCopied] private readonly TextLayout _layout = new();
    [NotCopied] private readonly Func<string, Sprite?> _findSprite;
    [NotCopied] private bool _isSet;
    private string _text = "";
    private TextStyle _style = Plain;
    private AlignX _alignX;
    private AlignY _alignY = AlignY.Middle;
    private bool _wraps, _balances, _keepsSize, _shrinks = true, _readsMarkup = true;

    public Label() => (TakesInput, _findSprite) = (false, FindSprite);

    public string Text { get => _text; set { if (_text != value) { _text = value ?? ""; Reset(); } } }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            var onlyColour = _style with { Colour = value.Colour, Shadow = value.Shadow, Rim = value.Rim, Upper = value.Upper } == value;
            _style = value;
            if (onlyColour) Redraw();
            else Reset();
        }
    }

    public AlignX AlignX { get => _alignX; set { _alignX = value; Redraw(); } }
    public AlignY AlignY { get => _alignY; set { _alignY = value; Redraw(); } }

    /// <summary>Whether long lines are broken.</summary>
    public bool Wraps { get => _wraps; set { if (_wraps != value) { _wraps = value; Reset(); } } }

    /// <summary>Whether broken lines are chosen so that no single word is left for the last one. Not for texts that are being written.</summary>
    public bool Balances { get => _balances; set { if (_balances != value) { _balances = value; Redraw(); } } }

    /// <summary>Whether a text that is too long gets smaller letters. Off: it runs over the edge.</summary>
    public bool ShrinksToFit { get => _shrinks; set { if (_shrinks != value) { _shrinks = value; Redraw(); } } }

    /// <summary>For lists, where all names have one size: what is too long ends in an ellipsis at once.</summary>
    public bool KeepsSize { get => _keepsSize; set { if (_keepsSize != value) { _keepsSize = value; Redraw(); } } }

    /// <summary>Off: the text is shown exactly as it stands, with every "&lt;".</summary>
    public bool ReadsMarkup { get => _readsMarkup; set { if (_readsMarkup != value) { _readsMarkup = value; Reset(); } } }

    /// <summary>The text without its markup, as letters are counted. A sprite is one letter.</summary>
    public string ShownText => Layout.Text.Text;

    /// <summary>The size of the whole text without any line broken.</summary>
    public Vector2 OwnSize => Layout.OwnSize;

    /// <summary>The height that the text takes when its lines are broken at this width.</summary>
    public float HeightAt(float width) => Layout.HeightAt(width);

    /// <summary>
    /// Where a letter stands, by its number in the shown text, from the rectangle's lower left corner. One past the last is
    /// the end of the text: the place of a caret there has no width.
    /// </summary>
    public Area PlaceOf(int letter) => new LetterPositions(Fitted, this.Rect().Size).PlaceOf(letter);

    /// <summary>The areas that the letters from one to another (not included) take up, one for each line: for selections.</summary>
    public IReadOnlyList<Area> LinesOf(int from, int to) => from < to ? new LetterPositions(Fitted, this.Rect().Size).LinesOf(from, to) : [];

    /// <summary>Between which letters a point of the world lies: 0 before the first. For carets and selections.</summary>
    public int GapAt(Vector2 world) => new LetterPositions(Fitted, this.Rect().Size).GapAt(this.Rect().FromWorld(world));

    /// <summary>The letter under a point of the world, or -1.</summary>
    public int LetterAt(Vector2 world) => new LetterPositions(Fitted, this.Rect().Size).LetterAt(this.Rect().FromWorld(world));

    /// <summary>The id of the link under a point of the world.</summary>
    public string? LinkAt(Vector2 world) => new LetterPositions(Fitted, this.Rect().Size).LinkAt(this.Rect().FromWorld(world));

    /// <summary>The whole line under a point of the world, from one line feed of the shown text to the next, however often it was broken.</summary>
    public string? ParagraphAt(Vector2 world) => new LetterPositions(Fitted, this.Rect().Size).ParagraphAt(this.Rect().FromWorld(world));

    Extent IMeasured.Measure(Axis axis) => axis == Axis.Horizontal
        ? new(0, MathF.Ceiling(OwnSize.X))
        : Extent.Fixed(Wraps ? HeightAt(this.Rect().Width) : OwnSize.Y);

    protected internal override void Paint(Painter painter) =>
        TextPainting.Paint(painter, Fitted, _style, Colour, _findSprite);

    private TextLayout Fitted
    {
        get
        {
            Layout.Fit(this.Rect().Size, _wraps, _balances, _shrinks, _keepsSize, _alignX, _alignY);
            return Layout;
        }
    }

    private TextLayout Layout
    {
        get
        {
            if (_isSet) return _layout;
            _isSet = true;
            if (_readsMarkup) Markup.Read(_text, _layout.Text);
            else _layout.Text.SetPlain(_text);
            _layout.Set(_style, Stage.Service<Typefaces>(), _findSprite);
            return _layout;
        }
    }

    private Sprite? FindSprite(string name) => Stage.Optional<ITextSprites>()?.Find(name);

    private void Reset()
    {
        _isSet = false;
        Redraw();
        Object.AskForLayout();
    }
}
