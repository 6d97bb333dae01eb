using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// What all controls share: they can be switched off, know whether the pointer is on them, can be selected, and dress
/// their parts by their state. They have no look of their own: <see cref="Wear"/> gives them one.
/// </summary>
public abstract class Control : Component, IPressHandler, IReleaseHandler, IHoverHandler, ISelectHandler, IPointerShaper
{
    // One entry for each part that is dressed.
    private readonly List<Graphic> _parts = [];
    private readonly List<Look> _looks = [];
    private readonly List<float> _lowered = [];
    private bool _usable = true;
    private ControlState? _posed;
    [NotCopied] private bool _hovered, _pressed;

    /// <summary>The control's own switch; groups above it may forbid its use, too.</summary>
    public bool Usable
    {
        get => _usable;
        set
        {
            if (_usable == value) return;
            _usable = value;
            Dress();
        }
    }

    public bool IsUsable => _usable && Group.Allows(Object);

    /// <summary>Whether the Tab key stops here.</summary>
    public bool TakesTab { get; set; } = true;

    public bool IsSelected => Keys?.Selected == Object;

    /// <summary>Holds one look, whatever the pointer does: for pictures of every state.</summary>
    public ControlState? Posed { get => _posed; set { _posed = value; Dress(); } }

    public ControlState State => _posed ?? (Touch is ControlState.Normal or ControlState.Hover && IsChosen ? ControlState.Selected : Touch);

    /// <summary>The state without regard to what is chosen.</summary>
    private ControlState Touch => _posed ??
        (!IsUsable ? ControlState.Disabled :
        _pressed && _hovered ? ControlState.Pressed :
        _pressed || _hovered ? ControlState.Hover : ControlState.Normal);

    /// <summary>On, open or being edited: whatever "selected" means for this control.</summary>
    protected virtual bool IsChosen => false;

    /// <summary>A hand over whatever does something when it is clicked.</summary>
    public virtual PointerShape Shape => IsUsable ? PointerShape.Hand : PointerShape.Arrow;

    protected Keyboard? Keys => Stage.Optional<PointerSystem>()?.Keys;

    /// <summary>Lets a picture or label follow this control's state.</summary>
    public void Wear(Graphic part, Look look)
    {
        var known = _parts.IndexOf(part);
        if (known >= 0) _looks[known] = look;
        else
        {
            _parts.Add(part);
            _looks.Add(look);
            _lowered.Add(0);
        }
        Dress();
    }

    /// <summary>Where the keyboard's frame lies, for a look that reaches over the control's rectangle.</summary>
    public Edges FrameMargin { get; set; }

    /// <summary>Whether it shows by itself that the keyboard is here, and needs no frame around it.</summary>
    internal virtual bool ShowsFocus => false;

    /// <summary>Gives the keyboard to this control.</summary>
    public void Select() => Keys?.Select(Object);

    /// <summary>Brings all parts into step with the state.</summary>
    protected internal virtual void Dress()
    {
        var (state, touch) = (State, Touch);
        for (var i = 0; i < _parts.Count; i++)
        {
            if (!_parts[i].IsAlive()) continue;
            // What has no look of its own for "selected", such as a tick, shows the pointer instead.
            var face = _looks[i][_looks[i].Selected is null ? touch : state];
            face.PutOn(_parts[i]);
            if (_lowered[i] == face.Lower) continue;
            _parts[i].Rect().AnchoredPosition += new Vector2(0, _lowered[i] - face.Lower);
            _lowered[i] = face.Lower;
        }
    }

    /// <summary>A group above them has changed what they may do.</summary>
    internal static void DressBelow(SceneObject at)
    {
        var controls = new List<Control>();
        at.GetAllInTree(controls);
        foreach (var control in controls)
            if (control.Running) control.Dress();
    }

    protected internal override void OnEnabled() => Dress();

    protected internal override void OnDisabled()
    {
        _hovered = _pressed = false;
        Keys?.Forget(Object);
    }

    public virtual void OnPress(PointerEvent e) => Follow(ref _pressed, e.Button == PointerButton.Left);
    public virtual void OnRelease(PointerEvent e) => Follow(ref _pressed, false);
    public virtual void OnEnter(PointerEvent e) => Follow(ref _hovered, true);
    public virtual void OnLeave(PointerEvent e) => Follow(ref _hovered, false);
    public virtual void OnSelect() => Dress();
    public virtual void OnDeselect() => Dress();

    private void Follow(ref bool field, bool now)
    {
        field = now;
        Dress();
    }
}
