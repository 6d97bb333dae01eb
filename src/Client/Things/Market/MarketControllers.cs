/*
 * Holds the three pages of the Fair: buying, the hero's own offers, and choosing a thing to sell.
 * Each controller only creates its resolver; the resolvers set the window, the response and the
 * texts, and leave the rest to their base classes. Buying and own offers share one response
 * number, while selling builds on the hero's own things.
 */
namespace Ostrel.Client.Things;

/// <summary>What all players sell at the Fair. A click on a thing leads to its offers.</summary>
public sealed class MarketBuyThingController : TradeController
{
    protected override IPanelContentResolver<object?> BuildPage() => new MarketPanelContentResolver(Stage);
}

/// <summary>What the hero sells there himself.</summary>
public sealed class MarketOwnOffersController : TradeController
{
    protected override IPanelContentResolver<object?> BuildPage() => new MarketOwnOffersPanelContentResolver(Stage);
}

/// <summary>Chooses a thing of the hero's own and puts it up for sale.</summary>
public sealed class MarketSellThingController : OwnThingsController
{
    /// <summary>
    /// The resolver below names the same window; change both together.
    /// </summary>
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_ON_MARKET;
    protected override string Purpose => "things.actions.putonmarket";
    protected override IPanelContentResolver<object?> BuildPage(HintResolverContext context) =>
        new SellOnMarketSelectThingsDialogPanelContentResolver(Stage, context);
}

public class MarketPanelContentResolver(Stage stage) : ShopPanelContentResolver(stage)
{
    protected override short GetResponse => MARKET_CONTENT_RESPONCE;
    protected override string House => "market";

    /// <summary>Others buy there, too.</summary>
    protected override bool NeedCacheTabContent => false;

    /// <summary>
    /// When an item comes in anew, only its quantity is carried over to the one already listed.
    /// </summary>
    protected override bool RefreshTabContentItem(IThingTradeItem item, IThingTradeItem newItem) => CopyQuantity(item, newItem);
}

public sealed class MarketOwnOffersPanelContentResolver(Stage stage) : ShopPanelContentResolver(stage)
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_TARVO3D_MARKET_SELLER_OFFERS;
    protected override short GetResponse => MARKET_CONTENT_RESPONCE;
    protected override string House => "offers";
    /// <summary>
    /// Not cached, as on the buying page: offers can be sold while the hero looks at another tab.
    /// </summary>
    protected override bool NeedCacheTabContent => false;
    protected override string? ActionSuccessNotification => null;

    protected override ShopPanelContent BuildPage(StandardContentWindowPanel panel) => panel.AddPanelContent(MarketOwnOffersPanelContent.Build);

    /// <summary>
    /// Opens the card by the offer's Id along with the ThingId. ThingInfo must be there, as it is
    /// read without a check.
    /// </summary>
    protected override void GridItemClicked(IThingTradeItem item) => HintResolverContext.ShowInventoryHint(item.ThingInfo!.ThingId, item.Id, null);
}

public sealed class SellOnMarketSelectThingsDialogPanelContentResolver(Stage stage, HintResolverContext context) : OwnThingsContentResolver(stage, context)
{
    protected override EThingContextWindow ContextWindow => EThingContextWindow.WINDOW_PUT_ON_MARKET;
    protected override string ActionSuccessNotification => "messages.confirmsprice.market.put_on_market.action_success";
    /// <summary>
    /// The base gives a text key here, not a finished caption, so it is translated before the
    /// suffix is joined to it.
    /// </summary>
    protected override string GetTabCaption(int tabId) => $"{Stage.Text(base.GetTabCaption(tabId))} {Stage.Text("gui.market.tab_caption_suffix")}";
}
