/*
 * Keeps the sheet of qualities up to date while its tab is open. Begin listens first and then
 * sends the request; each reply goes to the page together with the one before it, and a successful
 * hint action asks again. The subscription made in the constructor ends in DestroyPanel.
 */
namespace Ostrel.Client.Things;

public sealed class UserStatsRequest() : BaseRequest(GET_USER_STATS_REQUEST);

/// <summary>Asks for the hero's qualities whenever he has put something on, taken it off or used it.</summary>
public sealed class UserMenuStatsPanelContentResolver : UserMenuPageResolver<UserMenuStatsPanelContent>
{
    private readonly HintResolverContext _hintResolverContext;
    /// <summary>
    /// Outlives the page, so a return to the tab compares with the numbers last seen. Null until
    /// the first reply.
    /// </summary>
    private UserStatsMessage? _oldStatsMessage;

    public UserMenuStatsPanelContentResolver(Stage stage, HintResolverContext hintResolverContext)
        : base(stage, EUserMenuTabs.Stats, UserMenuPanelContentWindow.MainPanelWidth)
    {
        _hintResolverContext = hintResolverContext;
        _hintResolverContext.OnThingHintActionSuccess += OnAction;
    }

    public override void DestroyPanel() => _hintResolverContext.OnThingHintActionSuccess -= OnAction;

    protected override UserMenuStatsPanelContent Build(SceneObject on) => UserMenuStatsPanelContent.Build(on);

    protected override void Begin(UserMenuStatsPanelContent page, MessageListeners listeners)
    {
        listeners.On<UserStatsMessage>(USER_STATS_RESPONSE, message =>
        {
            // Must run before the field is overwritten, or the message would be compared with
            // itself and each change would be 0.
            page.Init(message, _oldStatsMessage);
            _oldStatsMessage = message;
        });
        Connection.SendRequest(new UserStatsRequest());
    }

    private void OnAction(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        // Nothing is lost while another tab is open, since Begin asks anew when this one is
        // chosen.
        if (PanelActive) Connection.SendRequest(new UserStatsRequest());
    }
}
