using Ostrel.Engine.Input;

namespace Ostrel.Client.Combat;

/// <summary>Buttons of which at most one is open.</summary>
public sealed class StateButtonGroup
{
    public BaseStateButton? CurrentOpenedButton { get; set; }

    /// <summary>While this is false a click or key opens nothing.</summary>
    public Func<bool> Listens { get; set; } = static () => true;

    public void Close() => CurrentOpenedButton?.CloseMenu();
}

/// <summary>A button that stays down while what it has opened is open. Esc closes that.</summary>
public abstract class BaseStateButton : Component, IKeyHandler
{
    public Button Button { get; protected set; } = null!;
    public Picture ButtonImage { get; protected set; } = null!;
    public StateButtonGroup Group { get; set; } = new();

    public bool Activated { get; private set; }
    public bool Disabled { get; private set; }

    public event Action<BaseStateButton>? OnBaseStateButtonClose;

    public virtual void OpenMenu()
    {
        Group.Close();
        Activated = true;
        Group.CurrentOpenedButton = this;
        RefreshImages();
        Stage.Optional<PointerSystem>()?.Keys.Listen(this);
    }

    public virtual void CloseMenu()
    {
        Activated = false;
        // Others may have opened something since.
        if (Group.CurrentOpenedButton == this) Group.CurrentOpenedButton = null;
        RefreshImages();
        OnBaseStateButtonClose?.Invoke(this);
    }

    public virtual void Enable() => Switch(disabled: false);

    public virtual void Disable()
    {
        if (Activated) CloseMenu();
        Switch(disabled: true);
    }

    bool IKeyHandler.OnKey(InputEvent e)
    {
        if (!Activated || e is not KeyPressed { Key: Key.Escape }) return false;
        CloseMenu();
        return true;
    }

    /// <summary>Shows whether it is open.</summary>
    protected abstract void RefreshImages();

    protected override void OnCreated() => Button.Clicked += () =>
    {
        if (Activated) CloseMenu();
        else if (Group.Listens()) OpenMenu();
    };

    private void Switch(bool disabled)
    {
        (Disabled, Button.Usable) = (disabled, !disabled);
        RefreshImages();
    }
}
