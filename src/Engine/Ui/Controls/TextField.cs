using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Where the player writes: one line, or a page when <see cref="Multiline"/>. It is edited while it is selected. What it
/// shows stands on its <see cref="Page"/>, which it makes itself.
/// </summary>
public sealed class TextField : Control, IDragHandler, IKeyHandler
{
    [NotCopied] private readonly TextEditor _editor = new();
    private string _text = "", _hint = "";
    [NotCopied] private string _composed = "";
    private TextPage? _page;
    private bool _password, _multiline, _wrong;

    /// <summary>True if the field has been selected, and not clicked since.</summary>
    private bool _isNew;

    /// <summary>Raised with the new text on every edit, also from code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Return was pressed in a single line. Without a handler the key means what it means to the dialog.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Raised when the player has left the field.</summary>
    public Action<string>? Ended { get; set; }

    public string Text
    {
        get => _text;
        set
        {
            value = Clean(value ?? "");
            if (value == _text) return;
            _editor.Set(value);
            if (!IsEditing) _editor.MoveTo(value.Length); // writing goes on behind it
            Show();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get => _hint; set { _hint = value; Show(); } }

    /// <summary>Shows stars, and never copies what it holds.</summary>
    public bool Password { get => _password; set { _password = _editor.HidesWords = value; Show(); } }

    public bool Multiline
    {
        get => _multiline;
        set
        {
            _multiline = value;
            Page.SetWraps(value);
            if (value) Object.Need<TextWheel>();
            Show();
        }
    }

    /// <summary>True if the text can be selected and copied, but not changed.</summary>
    public bool ReadOnly { get; set; }

    public int Limit { get; set; } = int.MaxValue;

    /// <summary>Which characters the player may enter, for a number; all when it is null.</summary>
    public Func<char, bool>? Accepts { get; set; }

    /// <summary>Marks what has been entered as a mistake.</summary>
    public bool ShowsError { get => _wrong; set { _wrong = value; Dress(); } }

    /// <summary>Shown while <see cref="ShowsError"/>: a red rim.</summary>
    public SceneObject? WrongMark { get; set; }

    public TextPage Page => _page ??= TextPage.AddTo(Object);

    protected override bool IsChosen => IsSelected;
    internal override bool ShowsFocus => true;
    public override PointerShape Shape => IsUsable ? PointerShape.Text : PointerShape.Arrow;

    private bool IsEditing => IsSelected && IsUsable;

    protected internal override void OnCreated()
    {
        _editor.HidesWords = _password;
        _editor.Set(_text);
        Show();
    }

    protected internal override void Dress()
    {
        base.Dress();
        if (WrongMark.IsAlive()) WrongMark.Active = _wrong;
        if (_page.IsAlive() && _page.ShowsCaret != IsEditing) Show(); // it was selected before it could be used
    }

    public void SelectAll()
    {
        _editor.SelectAll();
        Show();
    }

    /// <summary>Puts the cursor behind what has been written.</summary>
    public void GoOn()
    {
        Select();
        _editor.MoveTo(_editor.Text.Length);
        Show();
    }

    // Selected or not

    public override void OnSelect()
    {
        base.OnSelect();
        _isNew = true;
        // By keys one mostly comes to a single line to write another one. A page is written on.
        if (Keys?.Focused == Object && _multiline) _editor.MoveTo(_editor.Text.Length);
        else if (Keys?.Focused == Object) _editor.SelectAll();
        Show();
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        Leave();
        Tell(Ended, _text);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        if (Page.ShowsCaret) Leave();
    }

    protected internal override void OnUpdate()
    {
        if (IsEditing) Page.Blink();
    }

    private void Leave()
    {
        _composed = "";
        _editor.MoveTo(_editor.Caret);
        Stage.Optional<IScreen>()?.EndText();
        Show();
    }

    // The mouse

    bool IDragHandler.DragsAtOnce => true;
    void IDragHandler.OnDragStart(PointerEvent e) { }
    void IDragHandler.OnDragEnd(PointerEvent e) { }
    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && e.Clicks == 1 && IsEditing && Accepts is null) PutCaret(e.At, select: true);
    }

    public override void OnPress(PointerEvent e)
    {
        base.OnPress(e);
        if (e.Button != PointerButton.Left || !IsEditing) return;
        PutCaret(e.At, e.Modifiers.HasFlag(Modifiers.Shift));
        if (Accepts is not null && _isNew) _editor.SelectAll(); // for another number
        _isNew = false;
        if (e.Clicks == 2 && !_password) _editor.SelectWord(_editor.Caret);
        else if (e.Clicks >= 2) _editor.SelectAll();
        Show();
    }

    private void PutCaret(Vector2 pointer, bool select)
    {
        _editor.MoveTo(Page.Letters.GapAt(pointer), select);
        Show();
    }

    // The keyboard

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (!IsEditing) return false;
        var taken = e switch
        {
            TextTyped typed => Type(typed.Text),
            TextComposed composed => Compose(composed.Text),
            KeyPressed when _composed.Length > 0 => true,
            KeyPressed pressed => TextKeys.Press(this, _editor, pressed) || TextKeys.IsTyping(pressed.Key, pressed.Modifiers) && Hear(pressed),
            KeyReleased released => TextKeys.IsTyping(released.Key, Keys!.Modifiers),
            _ => false,
        };
        if (taken) Show();
        return taken;
    }

    /// <summary>
    /// Takes a key that prints. Its letter comes as text, except in the frame in which the field was selected: then it is entered here.
    /// </summary>
    private bool Hear(KeyPressed pressed)
    {
        if (Stage.Optional<IScreen>() is { GivesText: false } && !char.IsControl(pressed.Written)) Enter($"{pressed.Written}", typed: true);
        return true;
    }

    private bool Type(string text)
    {
        _composed = "";
        Enter(text, typed: true);
        return true;
    }

    private bool Compose(string text)
    {
        if (!ReadOnly) _composed = text;
        return true;
    }

    internal void Enter(string text, bool typed)
    {
        if (ReadOnly) return;
        text = Clean(text);
        if (Accepts != null) text = string.Concat(text.Where(Accepts));
        _editor.Insert(text, Limit, typed);
    }

    internal string Clipboard { get => Stage.Service<IScreen>().Clipboard; set => Stage.Service<IScreen>().Clipboard = value; }

    internal bool Submit()
    {
        if (Submitted is null) return false;
        Tell(Submitted, _text);
        return true;
    }

    /// <summary>Line feeds only where there are lines, and no other signs that can't be seen.</summary>
    private string Clean(string text) =>
        string.Concat(text.ReplaceLineEndings(_multiline ? "\n" : " ").Where(letter => letter == '\n' || !char.IsControl(letter)));

    /// <summary>Brings the page into step with the editor, and tells of a change.</summary>
    private void Show()
    {
        var shown = _password ? new string('•', _editor.Text.Length) : _editor.Text;
        Page.Show(shown, _editor, _composed, _hint, IsEditing);
        if (IsEditing && !ReadOnly && Stage.Optional<IScreen>() is { } screen) Page.TellScreen(screen);
        if (_text == _editor.Text) return;
        _text = _editor.Text;
        Tell(Changed, _text);
    }
}

/// <summary>Moves a page of text by the wheel. A single line leaves the wheel to what it stands on.</summary>
internal sealed class TextWheel : Component, IWheelHandler
{
    private TextPage Page => Object.Get<TextField>()!.Page;

    bool IWheelHandler.WantsWheel => Page.IsLonger;
    void IWheelHandler.OnWheel(PointerEvent e) => Page.ScrollBy(-60 * e.Wheel.Y);
}
