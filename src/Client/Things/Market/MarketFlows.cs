namespace Ostrel.Client.Things;

/// <summary>What takes more than one step at the Fair: choosing among the offers of a thing, and making one.</summary>
public static class MarketFlows
{
    /// <summary>Lets the cards of a window lead there.</summary>
    public static HintResolverContext LeadToMarket(this HintResolverContext context, Stage stage)
    {
        context.Flows[EThingActionButton.SHOW_MARKET_PROPOSAL_LIST] = action => new MarketProposals(stage, context, action).Open();
        context.Flows[EThingActionButton.PUT_ON_MARKET] = action => PutOnMarket(context, stage, action);
        return context;
    }

    private static void PutOnMarket(HintResolverContext context, Stage stage, ThingHintAction action)
    {
        action.Answers.Ask(new GetMarketPriceRestrictionRequest(action.Id), limits =>
            stage.Resolve<GeneralThingInfoDescriptionManager>().Get(action.ThingId, thing => Ask(thing, limits)), disableTwiceSendValue: action.Id);

        void Ask(IGeneralThingInfoDescription thing, MarketPriceRestrictionMessage limits)
        {
            action.Dialog.Close();
            PutOnMarketConfirmDialog dialog = null!;
            dialog = stage.Dialogs().ShowPutOnMarketConfirmDialog(result =>
            {
                if (result == EMessageBoxResult.MB_OK) Offer(dialog);
            }, thing, limits);
        }

        void Offer(PutOnMarketConfirmDialog wish) => context.Send(action, new(action.Id, action.Button, action.ContextWindow, action.TabId,
            wish.GetQuantity, wish.GetTallPrice ?? 0, wish.GetGoldPrice ?? 0, wish.IsSingleSlot, additionalInt: 0), _ => { });
    }
}
