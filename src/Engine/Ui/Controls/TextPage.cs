/*
 * Keeps the field's text in a label behind a mask, shifts it so that the caret can be seen, and
 * paints selection and caret beneath the letters. Show takes over the text and the editor's
 * places, PlaceLetters then sizes and scrolls the label, and Paint uses the stored places. The
 * line methods and TellScreen read the label's layout, so they answer for the text of the last
 * Show.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>The inside of a <see cref="TextField"/>: letters, caret and selection, moved so that the caret stays in view.</summary>
public sealed class TextPage : Graphic, IResizeHandler
{
    private const double BlinkTime = 0.53;

    private bool _wraps;
    [NotCopied] private Vector2 _scrolled;
    [NotCopied] private int _from, _to, _caret, _composed;
    [NotCopied] private double _shownSince;
    [NotCopied] private bool _caretOn;

    /// <summary>Give them their style here, or let them follow the field's state with <see cref="Control.Wear"/>.</summary>
    public Label Letters { get; private set; } = null!;
    public Label Hint { get; private set; } = null!;

    public Colour SelectionColour { get; set; } = new(0.3f, 0.5f, 0.8f, 0.6f);
    public Colour CaretColour { get; set; } = Colour.White;
    public float CaretWidth { get; set; } = 2;

    internal bool ShowsCaret { get; private set; }

    private Vector2 View => this.Rect().Size;

    internal static TextPage AddTo(SceneObject field)
    {
        var on = field.Add("Page");
        on.Rect().Fill(new Edges(13, 4));
        on.Add<Mask>();
        var page = on.Add<TextPage>();
        page.TakesInput = false;
        page.Hint = on.Add("Hint").Add<Label>();
        page.Hint.Rect().Fill();
        page.Letters = on.Add("Letters").Add<Label>();
        (page.Letters.ReadsMarkup, page.Letters.ShrinksToFit) = (false, false);
        return page;
    }

    internal void SetWraps(bool wraps)
    {
        _wraps = Letters.Wraps = Hint.Wraps = wraps;
        Letters.AlignY = Hint.AlignY = wraps ? AlignY.Top : AlignY.Middle;
    }

    /// <param name="composed">Unfinished text of an input method; it stands at the caret, underlined.</param>
    internal void Show(string text, TextEditor editor, string composed, string hint, bool editing)
    {
        // The caret must lie within the text, or Insert throws. What follows it shifts by the
        // composed length, so the visible caret stands at _caret + _composed: "abcd" with caret 2
        // and "xy" gives "abxycd" and 4.
        Letters.Text = text.Insert(editor.Caret, composed);
        Hint.Text = Letters.Text.Length == 0 ? hint : "";
        (_from, _to, _caret, _composed) = (editor.From, editor.To, editor.Caret, composed.Length);
        (ShowsCaret, _caretOn, _shownSince) = (editing, editing, Stage.Time.RealNow);
        PlaceLetters();
        Redraw();
    }

    internal void Blink()
    {
        // Counted from the last Show, so typing makes the caret visible at once. After 0.6 s it is
        // off; after 1.2 s the remainder is 0.14 and it is on.
        var on = (Stage.Time.RealNow - _shownSince) % (2 * BlinkTime) < BlinkTime;
        if (on == _caretOn) return;
        _caretOn = on;
        Redraw();
    }

    /// <summary>Lets an input method show its list where the caret is.</summary>
    internal void TellScreen(IScreen screen)
    {
        var caret = Letters.PlaceOf(_caret + _composed);
        var foot = Letters.Rect().ToWorld(new Vector2(caret.X, caret.Y));
        var height = caret.Height * Letters.Rect().Scale.Y;
        screen.EditText(new(foot.X, screen.Size.Y - foot.Y - height), height);
    }

    void IResizeHandler.OnResized() => PlaceLetters();

    private void PlaceLetters()
    {
        var own = _wraps ? new(View.X, Letters.HeightAt(View.X)) : Letters.OwnSize + new Vector2(CaretWidth, 0);
        // At least as large as the view, so that the greatest scroll in ScrollTo doesn't fall
        // below zero.
        var size = Vector2.Max(View, own);
        Letters.Rect().UpperLeft(0, 0, size.X, size.Y);
        var caret = Letters.PlaceOf(_caret + _composed);
        var top = size.Y - caret.Top;
        // Without editing, a single line returns to its beginning, while wrapped text stays where
        // it was scrolled.
        _scrolled = ShowsCaret
            ? new(Follow(_scrolled.X, caret.X, caret.X + CaretWidth, View.X), Follow(_scrolled.Y, top, top + caret.Height, View.Y))
            : _wraps ? _scrolled : Vector2.Zero;
        ScrollTo(_scrolled);
    }

    private void ScrollTo(Vector2 to)
    {
        _scrolled = Vector2.Clamp(to, Vector2.Zero, Letters.Rect().Size - View);
        Letters.Rect().AnchoredPosition = new(-_scrolled.X, _scrolled.Y);
    }

    /// <summary>Whether some of the text is out of view.</summary>
    internal bool IsLonger => Letters.Rect().Height > View.Y;

    internal void ScrollBy(float down) => ScrollTo(_scrolled + new Vector2(0, down));

    /// <summary>
    /// Moves no further than needed: with a view of 100 and a caret from 150 to 152, the scroll may
    /// be 52 to 150, so 0 becomes 52 and 60 stays. Math.Min keeps the bounds in order for a caret
    /// larger than the view, where Math.Clamp would throw.
    /// </summary>
    private static float Follow(float scrolled, float from, float to, float view) => Math.Clamp(scrolled, Math.Min(to - view, from), from);

    // Lines as they are shown

    internal int LineStart(int at) => GapAt(0, Letters.PlaceOf(at));
    internal int LineEnd(int at) => GapAt(float.MaxValue, Letters.PlaceOf(at));

    /// <summary>The place above or below; from the first or last line the beginning or end of the text.</summary>
    internal int NextLine(int at, int up)
    {
        var line = Letters.PlaceOf(at);
        var next = line with { Y = line.Y + up * line.Height };
        // Y grows upwards, so a positive step leads to earlier lines. If the first line reaches
        // from 80 to 100, one step up has its middle at 110, above the text, and gives 0.
        if (next.Y + next.Height / 2 > Letters.PlaceOf(0).Top) return 0;
        if (next.Y + next.Height / 2 < Letters.PlaceOf(Letters.Text.Length).Y) return Letters.Text.Length;
        return GapAt(line.X, next);
    }

    private int GapAt(float x, Area line) => Letters.GapAt(Letters.Rect().ToWorld(new Vector2(Math.Min(x, Letters.Rect().Width), line.Y + line.Height / 2)));

    protected internal override void Paint(Painter painter)
    {
        if (!ShowsCaret) return;
        // The label's lower left corner within the view: letters 300 high in a view of 100, not
        // scrolled, start at -200, so the upper edges meet.
        var corner = new Vector2(-_scrolled.X, View.Y + _scrolled.Y - Letters.Rect().Height);
        foreach (var line in Letters.LinesOf(_from, _to)) painter.Fill(Moved(line), SelectionColour);
        foreach (var line in Letters.LinesOf(_caret, _caret + _composed)) painter.Fill(Moved(line) with { Height = 1.5f }, Letters.Style.Colour);
        if (_caretOn) painter.Fill(Moved(Letters.PlaceOf(_caret + _composed)) with { Width = CaretWidth }, CaretColour);

        Area Moved(Area area) => area with { X = area.X + corner.X, Y = area.Y + corner.Y };
    }
}
