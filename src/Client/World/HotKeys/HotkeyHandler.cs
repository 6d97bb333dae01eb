namespace Ostrel.Client.World;

/// <summary>Lets a key click the button that it stands on: <c>button.OnKey(EHotkeyActions.Inventory)</c>.</summary>
public sealed class HotkeyHandler : Component, IHotkeyOwner
{
    public EHotkeyActions Action { get; set; }
    public Button HandleButton { get; set; } = null!;

    /// <summary>What the key does instead of a click, also where the button is covered.</summary>
    public Action? Instead { get; set; }

    private HotkeyDispatcher Dispatcher => this.Resolve<HotkeyDispatcher>();

    public string? KeyName => Dispatcher.GetKeyCodeByAction(Action) is { } key ? Stage.LabelOf(key) : null;

    /// <summary>Clicks the button, if the player could do so: what a window covers does not answer. Tells whether it did.</summary>
    public bool MakeAction()
    {
        if (Instead is not null && HandleButton.IsUsable)
        {
            Instead();
            return true;
        }
        if (!Object.ActiveInTree || !HandleButton.IsUsable) return false;
        var middle = HandleButton.Rect().ToWorld(HandleButton.Rect().Size / 2);
        for (var under = Stage.Service<CanvasSystem>().Find(middle); under != HandleButton.Object; under = under.Parent)
            if (under is null) return false;
        HandleButton.Click();
        return true;
    }

    protected override void OnStarted() => Dispatcher.RegisterHandler(Action, this);
    protected override void OnDestroyed() => Dispatcher.ClearHandler(Action, this);
}

public static class HotkeyAccess
{
    public static Button OnKey(this Button button, EHotkeyActions action)
    {
        var handler = button.Object.Add<HotkeyHandler>();
        (handler.Action, handler.HandleButton) = (action, button);
        return button;
    }

    /// <summary>What is printed on a key of the player's keyboard, or what people call it.</summary>
    public static string LabelOf(this Stage stage, Engine.Input.Key key)
    {
        var name = $"hotkey.key.{key}";
        if (stage.Resolve<ResourceStrings>().IsKeyPresent(name)) return stage.Text(name);
        return stage.Optional<Engine.Input.IScreen>()?.LabelOf(key) is { Length: > 0 } label ? label : $"{key}";
    }
}
