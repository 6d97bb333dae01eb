using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// Shows one of several texts and lets the player choose another from a list. The list is a copy of a template; while it
/// is open it lies above everything else, and the next click beside it closes it.
/// </summary>
public sealed class DropDown : Control, IClickHandler, IKeyHandler
{
    /// <summary>Above all that a game shows by itself.</summary>
    private const int ListOrder = 20_000;

    private IReadOnlyList<string> _texts = [];
    private int _chosen;
    [NotCopied] private Canvas? _open;
    [NotCopied] private RecyclingList? _rows;

    /// <summary>Where the chosen text stands.</summary>
    public Label? Caption { get; set; }

    /// <summary>The frame of the open list, hidden. It holds a <see cref="RecyclingList"/> whose rows are toggles with a label.</summary>
    public SceneObject? List { get; set; }

    /// <summary>Rows that can be seen at once; the others are scrolled to.</summary>
    public int MostRows { get; set; } = 8;

    /// <summary>Raised whenever another text is chosen, also from code.</summary>
    public Action<int>? Changed { get; set; }

    public IReadOnlyList<string> Texts
    {
        get => _texts;
        set
        {
            Close();
            _texts = value;
            _chosen = Math.Clamp(_chosen, 0, Math.Max(0, value.Count - 1));
            ShowCaption();
        }
    }

    public int Chosen
    {
        get => _chosen;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, _texts.Count - 1));
            if (_chosen == value) return;
            _chosen = value;
            ShowCaption();
            Tell(Changed, value);
        }
    }

    public bool IsOpen => _open.IsAlive();

    protected override bool IsChosen => IsOpen;

    public void Open()
    {
        if (IsOpen || !IsUsable || _texts.Count == 0 || List is null) return;
        _open = Canvas.Create(Stage, "DropDown", ListOrder);
        _open.FitsHeight = Canvas.Of(Object)?.FitsHeight ?? false;
        var around = _open.Object.Add("Around");
        around.Rect().Fill();
        around.Add<Picture>().Colour = Colour.Clear;
        around.Add<Button>().Clicked = () => Choose(_chosen);
        var frame = List.Copy(_open.Object);
        frame.Active = true;
        _rows = frame.GetInTree<RecyclingList>(alsoInactive: true) ?? throw new InvalidOperationException($"The list of \"{Object}\" has no rows.");
        _rows.Fill = FillRow;
        _rows.Count = _texts.Count;
        PlaceList(frame.Rect(), _rows, _open.Rect());
        Keys?.Listen(this);
        Dress();
    }

    public void Close()
    {
        if (!_open.IsAlive()) return;
        _open.Object.Active = false;
        _open.Object.Destroy();
        (_open, _rows) = (null, null);
        Keys?.StopListening(this);
        if (Running) Dress();
    }

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left) Open();
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (e is not KeyPressed { Key: var key } || !IsUsable) return false;
        switch (key)
        {
            case Key.Up or Key.Down:
                Chosen += key == Key.Up ? -1 : 1;
                _rows?.Refresh();
                _rows?.Reveal(Chosen);
                return true;
            case Key.Escape or Key.Enter or Key.PadEnter when IsOpen:
                Close();
                return true;
            case Key.Tab:
                Close();
                return false;
            default:
                return IsOpen;
        }
    }

    protected internal override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    private void FillRow(SceneObject row, int item)
    {
        row.GetInTree<Label>()!.Text = _texts[item];
        var toggle = row.GetInTree<Toggle>()!;
        toggle.Changed = null;
        toggle.IsOn = item == _chosen;
        toggle.Changed = _ => Choose(item);
    }

    private void Choose(int item)
    {
        Close();
        Select();
        Chosen = item;
    }

    /// <summary>Below the control and at least as wide as it; above it where there is more room.</summary>
    private void PlaceList(CanvasTransform frame, RecyclingList rows, CanvasTransform canvas)
    {
        var own = this.Rect();
        var (lower, upper) = (canvas.FromWorld(own.ToWorld(Vector2.Zero)), canvas.FromWorld(own.ToWorld(own.Size)));
        var border = frame.Height - rows.Rect().Height;
        var wanted = rows.HeightOf(Math.Min(MostRows, _texts.Count)) + border;
        var above = canvas.Height - upper.Y;
        var goesUp = wanted > lower.Y && above > lower.Y;
        var height = Math.Min(wanted, goesUp ? above : lower.Y);
        frame.LowerLeft(lower.X, goesUp ? upper.Y : lower.Y - height, upper.X - lower.X, height);
        frame.Width = Math.Min(frame.Width + Missing(rows), canvas.Width - lower.X);
        rows.Reveal(_chosen);
    }

    /// <summary>What the widest text needs beyond the width of a row.</summary>
    private float Missing(RecyclingList rows)
    {
        var label = rows.Row!.GetInTree<Label>(alsoInactive: true)!;
        var missing = 0f;
        foreach (var text in _texts)
        {
            label.Text = text;
            missing = Math.Max(missing, MathF.Ceiling(label.OwnSize.X - label.Rect().Width));
        }
        return missing;
    }

    private void ShowCaption()
    {
        if (Caption.IsAlive()) Caption.Text = _texts.Count > 0 ? _texts[_chosen] : "";
    }
}
