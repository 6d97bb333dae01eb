using Ostrel.Client.Interface;

namespace Ostrel.Client.Things;

/// <summary>The houses of the town where things and spells are bought, sold, kept and made.</summary>
public sealed class TradeFeature : IFeature
{
    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(TradePanelContentWindow.Build);
        prefabs.Add(CreateArtDialog.Build);
        prefabs.Add(ArtInfoDialog.Build);
        prefabs.Add(MarketProposalListDialog.Build);
        prefabs.Add(PutOnMarketConfirmDialog.Build);
        prefabs.Add(PriceQuantityConfirmMessageBox.Build);
        prefabs.Add(CraftResultDialog.Build);
    }
}
