/*
 * Registers what the cards' two market buttons do. Putting up for sale runs in a chain: fetch the
 * price limits, fetch the thing's description, close the card, ask the player, and send the offer
 * on OK.
 */
namespace Ostrel.Client.Things;

/// <summary>What takes more than one step at the Fair: choosing among the offers of a thing, and making one.</summary>
public static class MarketFlows
{
    /// <summary>Lets all cards lead there.</summary>
    public static void AddTo(ActionFlows flows, Stage stage)
    {
        flows.Add(EThingActionButton.SHOW_MARKET_PROPOSAL_LIST, (context, action) => new MarketProposals(stage, context, action).Open());
        flows.Add(EThingActionButton.PUT_ON_MARKET, (context, action) => PutOnMarket(context, stage, action));
    }

    private static void PutOnMarket(HintResolverContext context, Stage stage, ThingHintAction action)
    {
        action.Answers.Ask(new GetMarketPriceRestrictionRequest(action.Id), limits =>
            stage.Resolve<GeneralThingInfoDescriptionManager>().Get(action.ThingId, thing => Ask(thing, limits)), disableTwiceSendValue: action.Id);

        void Ask(IGeneralThingInfoDescription thing, MarketPriceRestrictionMessage limits)
        {
            action.Dialog.Close();
            // Declared before it is assigned because the handler captures it; the handler runs on
            // the player's answer, when Show has returned the dialog.
            PutOnMarketConfirmDialog dialog = null!;
            dialog = stage.Dialogs().ShowPutOnMarketConfirmDialog(result =>
            {
                if (result == EMessageBoxResult.MB_OK) Offer(dialog);
            }, thing, limits);
        }

        // Reads the player's wishes only after OK; a price left empty is sent as 0.
        void Offer(PutOnMarketConfirmDialog wish) => context.Send(action, new(action.Id, action.Button, action.ContextWindow, action.TabId,
            wish.GetQuantity, wish.GetTallPrice ?? 0, wish.GetGoldPrice ?? 0, wish.IsSingleSlot, additionalInt: 0), _ => { });
    }
}
