/*
 * Ties one tab of a hero's window to the listeners and awaited answers that it needs while open.
 * Activation calls show, which fills the panel and can use Listeners and Answers; deactivation
 * ends both and clears the panel.
 */
namespace Ostrel.Client.Social;

/// <summary>A page of a hero's window, with what it listens to and waits for as long as it is open.</summary>
internal sealed class UserInfoPage(INetworkConnection connection, EUserInfoTabs own, Action<StandardContentWindowPanel, UserInfoPage> show) : BasePanelContentResolver<EUserInfoTabs>
{
    public MessageListeners Listeners { get; } = new(connection);
    public ResponseCallbackContext Answers { get; } = new(connection);

    protected override bool InternalActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, EUserInfoTabs activateSelector)
    {
        // False tells the caller that this page doesn't serve the chosen tab.
        if (activateSelector != own) return false;
        show(mainPanel, this);
        return true;
    }

    protected override bool InternalDeactivatePanel(
        IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, EUserInfoTabs nextSelector, bool panelWillBeDestroyed)
    {
        // Choosing the open tab again keeps the page, unless the panel itself is going.
        if (nextSelector == own && !panelWillBeDestroyed) return false;
        Listeners.Dispose();
        Answers.Destroy();
        mainPanel.ClearContent();
        return true;
    }
}
