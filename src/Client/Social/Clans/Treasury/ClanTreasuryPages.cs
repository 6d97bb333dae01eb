/*
 * Supplies the pages of the clan's vault: its contents in tabs, and two pages from which the
 * player puts in things or crystals. ClanTreasuryListThingsContentResolver has its panel built by
 * ClanTreasuryPanelContent, whose grid makes a ClanTreasuryCell for each place, and the cell draws
 * the item and its count. The other two resolvers adapt OwnThingsContentResolver through its
 * context and texts alone.
 */
using Ostrel.Client.Things;

namespace Ostrel.Client.Social;

/// <summary>The things in the vault, in tabs. Others may change them meanwhile, so a tab is asked for each time.</summary>
public sealed class ClanTreasuryListThingsContentResolver(Stage stage) : ShopPanelContentResolver(stage)
{
    protected override short GetResponse => CLAN_TREASURY_RESPONSE;
    protected override bool NeedCacheTabContent => false;

    protected override BaseGridContentPanel<IThingTradeItem> InitializeGridContentPanel(StandardContentWindowPanel panel) =>
        panel.AddPanelContent(ClanTreasuryPanelContent.Build);

    protected override bool RefreshTabContentItem(IThingTradeItem item, IThingTradeItem newItem) => CopyQuantity(item, newItem);

    protected override void GridItemClicked(IThingTradeItem item) =>
        HintResolverContext.ShowClanTreasuryThingHint(item.ThingInfo!.ThingId, item.Id, item.Quantity, CurrentTab);

    /// <summary>
    /// Null for other actions, for which this page has no message.
    /// </summary>
    protected override string? NotificationAfter(EThingActionButton action) => action switch
    {
        EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN => "messages.clantreasury.success.take_off_worn",
        EThingActionButton.CLAN_TREASURY_SELL => "messages.clantreasury.success.sell",
        EThingActionButton.CLAN_TREASURY_GIVE => "messages.clantreasury.success.give",
        _ => null,
    };
}

public sealed class ClanTreasuryPanelContent : BaseGridContentPanel<IThingTradeItem>
{
    private const float Cell = 64;

    public static ClanTreasuryPanelContent Build(SceneObject on)
    {
        var panel = on.Add<ClanTreasuryPanelContent>();
        panel.ContentGrid = on.Grid(new(Cell), new(4, 6), ClanTreasuryCell.Build);
        return panel;
    }

    /// <summary>
    /// The same text is given whether the vault is empty or a filter left nothing over, as
    /// contentFiltered is not looked at.
    /// </summary>
    protected override string? GetEmptyContentString(bool contentFiltered) => "clans.treasury.empty";
}

public sealed class ClanTreasuryCell : ItemRenderer<IThingTradeItem>
{
    private InteractiveIcon _icon = null!;

    public static ClanTreasuryCell Build(SceneObject on)
    {
        var cell = on.Add<ClanTreasuryCell>();
        cell._icon = Cells.FillCell(on);
        return cell;
    }

    protected override void Show(IThingTradeItem? data)
    {
        _icon.Button.Usable = data is not null;
        // An empty cell and an item without ThingInfo both end here: the icon is cleared, and
        // neither the picture nor the count is set.
        if (data?.ThingInfo is not { } thing)
        {
            _icon.Clear();
            return;
        }
        _icon.DisplayThing(thing.Image, thing.Rarity, data.CanUse);
        // The count is set through the override below, so that filling a cell and refreshing it
        // write the number in the same way.
        Refreshed();
    }

    /// <summary>
    /// Reads Data and not a parameter, so it may run only while the cell has an item. Show calls it
    /// after its own check for null.
    /// </summary>
    protected override void Refreshed() => _icon.SetCounter(Data!.Quantity);
}

public sealed class ClanTreasuryPutThingContentResolver(Stage stage, HintResolverContext context) : OwnThingsContentResolver(stage, context)
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_THINGS_IN_CLAN_TREASURY;
    protected override string ActionSuccessNotification => "messages.storage.put_in_clantreasury_success";
}

/// <summary>
/// Shares its success message with the page for things, but has its own text for a player with
/// nothing to choose from.
/// </summary>
public sealed class ClanTreasuryPutCrystallsContentResolver(Stage stage, HintResolverContext context) : OwnThingsContentResolver(stage, context)
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_CRISTALLS_IN_CLAN_TREASURY;
    protected override string EmptyText => "clans.treasury.nosplinters";
    protected override string ActionSuccessNotification => "messages.storage.put_in_clantreasury_success";
}
