namespace Ostrel.Client.Things;

/// <summary>What a shop sells, in tabs, with a filter. The Fair, the storehouse and the treasury of a clan show theirs in the same way.</summary>
public class ShopPanelContentResolver : BaseThingTabPanelResolver<IThingTradeItem, object?>
{
    /// <summary>What the filter shows at first. New weapons come at every third level.</summary>
    private const int LevelsBelow = 3, LevelsAbove = 2;

    private QuestionQueue? _comparisons;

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

    /// <summary>What its keeper speaks about.</summary>
    protected virtual string House => "shop";

    /// <summary>Whether the hero could wear what he finds here instead of what he has.</summary>
    protected virtual bool ComparesThings => true;

    public override void DestroyPanel()
    {
        HintResolverContext.OnThingHintActionSuccess -= OnHintResolverActionSuccess;
        _comparisons?.Dispose();
    }

    protected override void Listen(MessageListeners listeners) => listeners.On<ShopTabContentResponseMessage>(GetResponse, OnReceiveTabContent);
    protected virtual ShopPanelContent BuildPage(StandardContentWindowPanel panel) => panel.AddPanelContent(ShopPanelContent.Build);

    protected override BaseGridContentPanel<IThingTradeItem> InitializeGridContentPanel(StandardContentWindowPanel panel)
    {
        var (page, user) = (BuildPage(panel), Stage.Resolve<IUserData>());
        if (user.UserInfo is { } hero) page.InitializeFilter(Math.Max(0, hero.Level - LevelsBelow), hero.Level + LevelsAbove, hero.RpgClass);
        page.Keeper.ShowKeeperOf(user.CurrentLocationId, House);
        return page;
    }

    protected override void SetTabContent(ListWrapper<IThingTradeItem> content, int tabId, bool contentFiltered)
    {
        if (contentFiltered && PanelContent is ShopPanelContent page) page.ThingContentFilter.ShowBestOf(content.All);
        base.SetTabContent(content, tabId, contentFiltered);
        if (House == "shop") _comparisons?.Then(() => Advise((EThingTabType)tabId, content.All));
    }

    private void Compare(IReadOnlyList<IThingTradeItem> rows)
    {
        _comparisons ??= new(Connection);
        foreach (var row in rows.OfType<ShopTradeItemDto>().Where(static row => row.ThingInfo?.AddedParams is not null))
            _comparisons.Ask(new ContextThingHintRequest(row.Id, ContextWindow), card =>
            {
                row.Comparison = card.ParamDeltas;
                row.IsInBag = card.ParamDeltas is null && ThingsHelper.CanThingBeWorn(row.ThingInfo!.ThingSubType);
                row.Refresh();
            });
    }

    /// <summary>
    /// Whoever finds nothing better here is told by the keeper where there is something. And nobody should spend his silver a minute before
    /// there is something better still.
    /// </summary>
    private void Advise(EThingTabType counter, IReadOnlyList<IThingTradeItem> rows)
    {
        if (PanelContent is not ShopPanelContent page || CurrentTab != (int)counter) return;
        var (user, better) = (Stage.Resolve<IUserData>(), rows.Where(static row => ThingComparison.Verdict(row.Comparison) == EComparison.Better).ToArray());
        var (place, next) = (user.CurrentLocationId, user.UserInfo?.Level + 1);
        page.Keeper.ShowKeeperOf(place, House);
        if (Array.Find(better, row => row.CanUse == (int)ERequiredUseThingConditions.LEVEL_REQUIRED && row.Level == next) is { } soon)
        {
            page.Keeper.Promise(next!.Value, isShown: page.ThingContentFilter.IsItemValid(soon));
            return;
        }
        if (better.Any(static row => row.CanUse == 0)) return;
        var elsewhere = counter switch
        {
            _ when rows.All(static row => ThingsHelper.IsLevelRequired(row.CanUse)) && rows.Any(static row => !ThingsHelper.IsClassRequired(row.CanUse)) => "trade.elsewhere.simpler",
            EThingTabType.WEAPON_TAB => "trade.elsewhere.weapons",
            >= EThingTabType.ARMOR_TAB and <= EThingTabType.LEGS_ARMOR_TAB => "trade.elsewhere.armour",
            EThingTabType.BELT_TAB => "trade.elsewhere.belts",
            EThingTabType.AMULETS_TAB => "trade.elsewhere.jewellery",
            EThingTabType.RELIQUIAE_TAB => "trade.elsewhere.relics",
            _ => null,
        };
        if (elsewhere is not null) page.Keeper.Advise(place, elsewhere);
    }

    protected override void GridItemClicked(IThingTradeItem item) => HintResolverContext.ShowThingHint(item.Id, item.Price);

    /// <summary>A shop has no end of what it sells.</summary>
    protected override bool RefreshTabContentItem(IThingTradeItem item, IThingTradeItem newItem) => false;

    /// <summary>For houses where somebody counts.</summary>
    protected static bool CopyQuantity(IThingTradeItem item, IThingTradeItem newItem)
    {
        if (item.Quantity == newItem.Quantity) return false;
        item.Quantity = newItem.Quantity;
        return true;
    }

    private void OnReceiveTabContent(ShopTabContentResponseMessage message)
    {
        if (!ValidateContentResponse(message.TabId ?? 0, message.WindowId)) return;
        var rows = ShopTradeItemDto.ListOf(message.Items);
        if (ComparesThings) Compare(rows);
        if (PanelContent?.TabContent is { Count: > 0 } shown) shown.Replace(rows); // it has changed under the player's eyes, and stays where it is scrolled to
        else SetTabContent(new FilteredListWrapper<IThingTradeItem>(rows), CurrentTab, message.NeedFilterPanel);
    }

    private void OnHintResolverActionSuccess(EThingActionButton button, ThingContextActionResponseMessage response)
    {
        if (PanelActive && response.TabId == CurrentTab) ChangeTab(() => response.ChangesInTab.ForEach(Change));
        if (PanelActive && ComparesThings && PanelContent?.TabContent is { } rows) Compare([.. rows.All]);
        if (NotificationAfter(button) is not { } text) return;
        Stage.Resolve<AudioManager>().PlayUISound("CoinsSound");
        Stage.ShowSuccessNotification(text);
    }

    /// <summary>A change says neither what a thing is nor what it costs, so no new row can be made of it.</summary>
    private void Change(ChangesInTabMessage change)
    {
        if (PanelContent?.TabContent is { } rows && rows.All.Any(row => row.Id == change.Id))
            ChangeTabContentCountableItem(ShopTradeItemDto.CreateUpdateMock(change));
    }
}
