namespace Ostrel.Client.Things;

/// <summary>What a shop sells, in tabs, with a filter. The Fair, the storehouse and the treasury of a clan show theirs in the same way.</summary>
public class ShopPanelContentResolver : BaseThingTabPanelResolver<IThingTradeItem, object?>
{
    /// <summary>How far above the hero's own level the filter reaches at first.</summary>
    private const int LevelsAbove = 2;

    public ShopPanelContentResolver(Stage stage) : base(stage)
    {
        HintResolverContext = new(stage, ContextWindow) { ResolveCurrentTabCallback = () => PanelActive ? CurrentTab : null };
        HintResolverContext.OnThingHintActionSuccess += OnHintResolverActionSuccess;
    }

    protected HintResolverContext HintResolverContext { get; }
    protected override EThingContextWindow ContextWindow => EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION;
    protected override int MaxTabCount => 11;

    /// <summary>What brings the contents of a tab.</summary>
    protected virtual short GetResponse => SHOP_STORE_CONTENT_RESPONSE;

    /// <summary>The key of what is said when something was done; null for nothing.</summary>
    protected virtual string? ActionSuccessNotification => "messages.shop.buysuccess";

    /// <summary>The same where it depends on what was done.</summary>
    protected virtual string? NotificationAfter(EThingActionButton action) => ActionSuccessNotification;

    /// <summary>What is done here. The keeper's greeting depends on it.</summary>
    protected virtual string House => "shop";

    public override void DestroyPanel() => HintResolverContext.OnThingHintActionSuccess -= OnHintResolverActionSuccess;

    protected override void Listen(MessageListeners listeners) => listeners.On<ShopTabContentResponseMessage>(GetResponse, OnReceiveTabContent);
    protected virtual ShopPanelContent BuildPage(StandardContentWindowPanel panel) => panel.AddPanelContent(ShopPanelContent.Build);

    protected override BaseGridContentPanel<IThingTradeItem> InitializeGridContentPanel(StandardContentWindowPanel panel)
    {
        var (page, user) = (BuildPage(panel), Stage.Resolve<IUserData>());
        if (user.UserInfo is { } hero) page.InitializeFilter(0, hero.Level + LevelsAbove, hero.RpgClass);
        page.Keeper.ShowKeeperOf(user.CurrentLocationId, House);
        return page;
    }

    protected override void GridItemClicked(IThingTradeItem item) => HintResolverContext.ShowThingHint(item.Id, item.Price);

    /// <summary>False, because a shop doesn't run out of what it sells.</summary>
    protected override bool RefreshTabContentItem(IThingTradeItem item, IThingTradeItem newItem) => false;

    /// <summary>Takes over a changed quantity, for houses with a limited stock.</summary>
    protected static bool CopyQuantity(IThingTradeItem item, IThingTradeItem newItem)
    {
        if (item.Quantity == newItem.Quantity) return false;
        item.Quantity = newItem.Quantity;
        return true;
    }

    private void OnReceiveTabContent(ShopTabContentResponseMessage message)
    {
        if (!ValidateContentResponse(message.TabId ?? 0, message.WindowId)) return;
        List<IThingTradeItem> rows = [.. message.Items.Select(static item => new ShopTradeItemDto(item))];
        if (PanelContent?.TabContent is { Count: > 0 } shown) shown.Replace(rows); // it has changed under the player's eyes, and stays where it is scrolled to
        else SetTabContent(new FilteredListWrapper<IThingTradeItem>(rows), CurrentTab, message.NeedFilterPanel);
    }

    private void OnHintResolverActionSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        if (PanelActive && response.TabId == CurrentTab) ChangeTab(() => response.ChangesInTab.ForEach(Change));
        if (NotificationAfter(button) is not { } text) return;
        Stage.Resolve<AudioManager>().PlayUISound("CoinsSound");
        Stage.ShowSuccessNotification(text);
    }

    /// <summary>Changes, removes or adds a row. A change doesn't say what a new thing is, so its description is looked up first.</summary>
    private void Change(ChangesInTabMessage change)
    {
        var row = ShopTradeItemDto.CreateUpdateMock(change);
        if (row.Quantity == 0 || PanelContent?.TabContent?.All.Any(row.Equals) == true) ChangeTabContentCountableItem(row);
        else if (CurrentTab is var tab) Stage.Resolve<GeneralThingInfoDescriptionManager>().Get(change.ThingId, thing =>
        {
            row.ThingInfo = thing;
            if (PanelActive && tab == CurrentTab) ChangeTabContentCountableItem(row);
        });
    }
}
