/*
 * Loads the offers for one thing, shows them and carries out the purchases. Open loads and then
 * shows the dialog; a row's OnBuy leads through Choose, which asks how many, to Buy. Success
 * changes the list in place, while a refusal loads it anew.
 */
namespace Ostrel.Client.Things;

/// <summary>All offers of one kind of thing. The player buys from them until the list is closed or empty.</summary>
internal sealed class MarketProposals(Stage stage, HintResolverContext context, ThingHintAction action)
{
    /// <summary>
    /// The dialog shows this very object, so it is refilled and never exchanged.
    /// </summary>
    private readonly ListWrapper<MarketProposalListItemDTO> _offers = new();
    private MarketProposalListDialog? _dialog;

    public void Open() => Load(thing =>
    {
        action.Dialog.Close();
        _dialog = stage.Dialogs().ShowMarketProposalListDialog(new(thing, _offers));
    });

    private void Load(Action<IGeneralThingInfoDescription> whenLoaded) =>
        action.Answers.Ask(new MarketProposalListRequest(action.Id), answer => stage.Resolve<GeneralThingInfoDescriptionManager>().Get(action.Id, thing =>
        {
            var offers = MarketProposalListDialogParams.Of(thing, answer.Items).Proposals.Content;
            // Each load makes new items, so each gets this handler once.
            foreach (var offer in offers) offer.OnBuy += () => Choose(offer);
            // Must come before whenLoaded, whose callers use _offers.
            _offers.Replace(offers);
            whenLoaded(thing);
        }), disableTwiceSendValue: action.Id);

    private void Choose(MarketProposalListItemDTO offer) => stage.Dialogs().ShowBuyProposalBox(offer, (result, quantity) =>
    {
        if (result == EMessageBoxResult.MB_OK) Buy(offer, quantity);
    });

    /// <summary>When it is refused, the offers have changed meanwhile.</summary>
    private void Buy(MarketProposalListItemDTO offer, int quantity) => context.Send(action with { Id = offer.MarketContentId },
        new(offer.MarketContentId, EThingActionButton.BUY, action.ContextWindow, action.TabId, quantity), _ =>
        {
            // Buying 3 of 10 leaves 7; buying all removes the row.
            if (quantity < offer.Quantity) offer.Quantity -= quantity;
            else _offers.RemoveItem(offer);
            CloseWhenEmpty();
        }, onRefusal: () => Load(_ => CloseWhenEmpty()));

    private void CloseWhenEmpty()
    {
        if (_offers.Count == 0 && _dialog.IsAlive()) _dialog.Close();
    }
}
