namespace Ostrel.Client.World;

/// <summary>Leads from the menu's buttons to their features (see <see cref="EMenuButton"/>), and shows on the chat's button what the chat does.</summary>
public sealed class LeftBottomMenuController : Controller
{
    private LeftBottomMenuScript? _menu;

    [Dependency] public Doors Doors { get; init; } = null!;

    protected override void OnStarted()
    {
        _menu = Stage.Location()?.LeftBottomMenuScript;
        if (_menu is null) return;
        _menu.ChatButtonClickedEvent += () => Enter(EMenuButton.Chat);
        _menu.InventoryButtonClickedEvent += () => Enter(EMenuButton.Inventory);
        _menu.SetupButtonClickedEvent += () => Enter(EMenuButton.Setup);
        _menu.DailyQuestsButtonClickedEvent += () => Enter(EMenuButton.DailyQuests);
    }

    /// <summary>A message waits in the closed chat: its button pulses until the chat opens.</summary>
    public void CallToChat() => _menu.OrNull()?.SetAnimatorActive(true);

    public void OnChatWindowOpened()
    {
        _menu.OrNull()?.SetChatOpened(true);
        _menu.OrNull()?.SetAnimatorActive(false);
    }

    public void OnChatWindowDestroyed() => _menu.OrNull()?.SetChatOpened(false);

    /// <summary>Features are looked for at the click: other controllers of the scene may come later than this one.</summary>
    private void Enter(EMenuButton key) => Doors.Open(key)();
}
