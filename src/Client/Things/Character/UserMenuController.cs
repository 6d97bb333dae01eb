/*
 * Puts the hero's window together and gives its simpler pages a common life. The controller
 * creates the resolvers in one go and passes one hint context to those that deal in hints.
 * UserMenuPageResolver answers only for its own tab: on activation it sets the panel's width,
 * builds the page and calls Begin with new listeners, and on deactivation it disposes of them and
 * clears the panel. A derived class supplies Build and Begin.
 */
namespace Ostrel.Client.Things;

/// <summary>Opens the hero's own window. Each page is made when its tab is chosen.</summary>
public sealed class UserMenuController : BaseTabSelectorPanelContentWindowController<EUserMenuTabs>
{
    private HintResolverContext? _hintResolverContext;

    protected override ECanvasType CanvasType => ECanvasType.UserMenuWindow;

    public override void CloseWindow()
    {
        // The resolvers hold their own reference to the context, so they can still unsubscribe
        // from it whatever happens to this field.
        base.CloseWindow();
        _hintResolverContext = null;
    }

    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<UserMenuPanelContentWindow>();
    protected override StandardContentWindowPanel BuildMainPanel() => Stage.Prefabs().Make<StandardContentWindowPanel>(ThingsFeature.UserMenuPanel);
    protected override List<TabView> BuildControlTabs() => UserMenuPanelContentWindow.Tabs(Stage.Resolve<AtlasUtils>());

    protected override List<IPanelContentResolver<EUserMenuTabs>> BuildPanelContentResolverList()
    {
        // One context for all of them, so that an action on one page reaches the others: putting
        // something on, for instance, makes the stats page ask for new numbers.
        _hintResolverContext = new(Stage, EThingContextWindow.WINDOW_INVENTORY);
        // Does nothing if the action's dialog is of another kind or null.
        _hintResolverContext.RepairSuccess += (action, newId) => (action.Dialog as ThingHintDialog)?.RepairSuccess(newId);
        return
        [
            new PanelCharacterSlotsContentResolver(Stage, _hintResolverContext), new PanelInventoryGridContentResolver(Stage, _hintResolverContext),
            new UserMenuStatsPanelContentResolver(Stage, _hintResolverContext), new UserMenuSkillPanelContentResolver(Stage),
            new UserMenuSpellBookPanelContentResolver(Stage, _hintResolverContext), new UserMenuProfessionsPanelContentResolver(Stage),
        ];
    }
}

/// <summary>A page that has the main panel of the hero's window for itself.</summary>
/// <param name="width">Where the bag stands beside it; null for the whole window.</param>
public abstract class UserMenuPageResolver<TPage>(Stage stage, EUserMenuTabs own, float? width = null) : BasePanelContentResolver<EUserMenuTabs> where TPage : BaseContentPanel
{
    private MessageListeners? _listeners;

    protected Stage Stage => stage;
    protected INetworkConnection Connection => stage.Resolve<INetworkConnection>();

    /// <summary>Null while another page is shown.</summary>
    protected TPage? PanelContent { get; private set; }

    protected abstract TPage Build(SceneObject on);

    /// <summary>The page stands: begins to listen, and asks for what it shows.</summary>
    protected abstract void Begin(TPage page, MessageListeners listeners);

    protected override bool InternalActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, EUserMenuTabs activateSelector)
    {
        // False leaves the tab to another resolver, and nothing has been touched by then.
        if (activateSelector != own) return false;
        // Set on each activation, wide or narrow, because the main panel is shared and would
        // otherwise keep the width of the page before. The stats page passes 578, the spell book
        // nothing.
        if (width is { } narrow) mainPanel.TakeWidth(narrow);
        else mainPanel.TakeWholeWidth();
        PanelContent = mainPanel.AddPanelContent(Build);
        // PanelContent is assigned before this call, since handlers that Begin sets going read it.
        // The listeners are new each time, as the old ones were disposed of with the last page.
        Begin(PanelContent, _listeners = new(Connection));
        return true;
    }

    protected override bool InternalDeactivatePanel(
        IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, EUserMenuTabs nextSelector, bool panelWillBeDestroyed)
    {
        // Choosing the open tab again keeps its page, unless the panel itself is about to go.
        if (nextSelector == own && !panelWillBeDestroyed) return false;
        // Listeners go first, so that no reply reaches a page that has been cleared.
        _listeners?.Dispose();
        mainPanel.ClearContent();
        PanelContent = null;
        return true;
    }
}
