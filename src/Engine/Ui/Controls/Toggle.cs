using Ostrel.Engine.Input;

namespace Ostrel.Engine.Ui;

/// <summary>
/// On or off: a check box, a switch, a tab, or one of several choices when it has a <see cref="Group"/>.
/// What shows the one or the other stands on objects that are switched with it.
/// </summary>
public sealed class Toggle : Control, IClickHandler, ISubmitHandler
{
    private bool _on;
    private ToggleGroup? _group;

    /// <summary>Shown while it is on: a tick, a stone, the knob on the right.</summary>
    public SceneObject? OnMark { get; set; }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark { get; set; }

    /// <summary>Raised whenever it is switched, also from code.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Of all toggles in a group one is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Leave(this);
            _group = value;
            if (_on) _group?.TurnedOn(this);
        }
    }

    public bool IsOn
    {
        get => _on;
        set
        {
            if (_on == value || !value && _group.IsAlive() && _group.MustStay(this)) return;
            _on = value;
            // The old choice goes off first, so that a listener to both hears of the new one last.
            if (value) _group.OrNull()?.TurnedOn(this);
            Dress();
            Tell(Changed, value);
        }
    }

    protected override bool IsChosen => _on;

    /// <summary>A copy joins the group of its template switched off: one choice stays one.</summary>
    protected internal override void OnCreated() => _on &= !_group.IsAlive() || _group.Chosen == this;

    protected internal override void Dress()
    {
        base.Dress();
        if (OnMark.IsAlive()) OnMark.Active = _on;
        if (OffMark.IsAlive()) OffMark.Active = !_on;
    }

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsUsable) IsOn = !IsOn;
    }

    /// <summary>A choice that has been made leaves the key to others: Return then goes on.</summary>
    bool ISubmitHandler.OnSubmit()
    {
        if (_on && _group.IsAlive() && _group.MustStay(this)) return false;
        Stage.Service<PointerSystem>().Click(Object);
        return true;
    }
}

/// <summary>Lets exactly one of its toggles be on, once one of them is. It shows nothing and may stand on any object.</summary>
public sealed class ToggleGroup : Component
{
    public Toggle? Chosen { get; private set; }

    /// <summary>Whether the one that is on can be switched off, so that none is.</summary>
    public bool MayBeEmpty { get; set; }

    internal bool MustStay(Toggle toggle) => Chosen == toggle && !MayBeEmpty;

    internal void TurnedOn(Toggle toggle)
    {
        var before = Chosen.OrNull();
        Chosen = toggle;
        if (before != toggle && before?.Group == this) before.IsOn = false;
    }

    internal void Leave(Toggle toggle)
    {
        if (Chosen == toggle) Chosen = null;
    }
}
