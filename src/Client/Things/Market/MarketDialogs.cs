/*
 * Opens the dialogs of the Fair, turning an offer or a thing into the parameters that each dialog
 * takes. For buying, an offer of 5 sold only together starts at 5, any other at 1; an offer
 * without a price is shown with an empty Cash.
 */
namespace Ostrel.Client.Things;

public static class MarketDialogs
{
    public static MarketProposalListDialog ShowMarketProposalListDialog(this DialogFactory dialogs, MarketProposalListDialogParams proposals) =>
        dialogs.Show<MarketProposalListDialog, MarketProposalListDialogParams>(proposals);

    /// <summary>How many of an offer the player takes. What is sold only all together is bought whole.</summary>
    public static PriceQuantityConfirmMessageBox ShowBuyProposalBox(
        this DialogFactory dialogs, MarketProposalListItemDTO proposal, Action<EMessageBoxResult, int> handler) =>
        dialogs.Show<PriceQuantityConfirmMessageBox, PriceQuantityConfirmMessageBoxParams>(new(
            "messages.confirmsprice.market.confirm_buy.caption", handler, proposal.Price?.Convert() ?? new Cash(), !proposal.SingleSlot, proposal.ThingDescription,
            proposal.SingleSlot ? proposal.Quantity : 1, proposal.Quantity, proposal.Quantity, "messages.confirmsprice.market.confirm_buy.message", []),
            ECanvasType.MessageBox);

    /// <summary>
    /// The handler learns only which button was pressed. Quantity and prices stay in the returned
    /// dialog, so the caller has to keep it and read them from there, as MarketFlows does.
    /// </summary>
    public static PutOnMarketConfirmDialog ShowPutOnMarketConfirmDialog(
        this DialogFactory dialogs, Action<EMessageBoxResult>? handler, IGeneralThingInfoDescription thing, MarketPriceRestrictionMessage restriction) =>
        dialogs.Show<PutOnMarketConfirmDialog, PutOnMarketConfirmDialogParams>(new(
            "messages.confirmsprice.market.put_on_market.caption", handler, "messages.confirmsprice.market.put_on_market.message", [], thing, restriction));
}
