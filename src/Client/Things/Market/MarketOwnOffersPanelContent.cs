namespace Ostrel.Client.Things;

/// <summary>What the hero offers to others himself, for the price that he has set.</summary>
public sealed class MarketOwnOffersPanelContent : ShopPanelContent
{
    public static new MarketOwnOffersPanelContent Build(SceneObject on) =>
        Build<MarketOwnOffersPanelContent>(on, new(0, RowHeight), OwnOfferItemRenderer.Build);

    protected override string NothingThere => "messages.shop.emptypanelcontent.offers";

    private sealed class OwnOfferItemRenderer : ShopThingItemRenderer
    {
        protected override bool IsPaid => false;

        public static new OwnOfferItemRenderer Build(SceneObject on) => Build<OwnOfferItemRenderer>(on);
    }
}
