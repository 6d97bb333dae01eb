/*
 * Brings the trading houses into the client. Boot adds their windows and the workshop's scene.
 * Register then works in two steps: Step.Common adds what is shared, and Step.StaticLocation
 * registers the controllers and ties each kind of town object to the one that serves it. A new
 * house needs both a registered controller and a door.
 */
using Ostrel.Client.World;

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
        // The scene's key is used again in Register to give the workshop its controller, so the
        // two must stay the same.
        stage.AddScene(ETarvoScene.ArtWorkshop, StaticLocationScene.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step == Step.Common)
        {
            // The repair dialog resolves this table to find the smith's face.
            container.RegisterSingleton<KeepersDatabase>();
            container.Resolve<StartTables>().Add<KeepersDatabase>();
            MarketFlows.AddTo(container.Resolve<ActionFlows>(), container.Stage);
        }
        // Everything below is for the town only; Step.Common and other steps leave here.
        if (step != Step.StaticLocation) return;
        container.RegisterController<ArtWorkshopController>(ETarvoScene.ArtWorkshop);
        // These are the controllers that the doors below name as type arguments; one removed here
        // must lose its door too.
        container
            .RegisterType<ShopController>().RegisterType<MagicShopController>()
            .RegisterType<MarketBuyThingController>().RegisterType<MarketSellThingController>().RegisterType<MarketOwnOffersController>()
            .RegisterType<StorageGetThingController>().RegisterType<StoragePutThingController>()
            .RegisterType<BlacksmithController>().RegisterType<RepartitionController>();
        var doors = container.Resolve<Doors>();
        // Each door pairs an object type with a controller and the call to make on it, mostly
        // Open, which shows the house's window.
        doors.Lead<ShopController>(EObjectType.Shop, static shop => shop.Open());
        doors.Lead<MagicShopController>(EObjectType.MagicBuy, static shop => shop.Open());
        doors.Lead<MarketBuyThingController>(EObjectType.MarketBuy, static fair => fair.Open());
        doors.Lead<MarketSellThingController>(EObjectType.MarketSell, static fair => fair.Open());
        doors.Lead<MarketOwnOffersController>(EObjectType.MarketOwnOffers, static fair => fair.Open());
        doors.Lead<StorageGetThingController>(EObjectType.PersonalStorageGet, static storehouse => storehouse.Open());
        doors.Lead<StoragePutThingController>(EObjectType.PersonalStoragePut, static storehouse => storehouse.Open());
        // One smith serves two doors: the first repairs everything, the second only what is worn.
        // Both ask for consent to the price before a request is sent.
        doors.Lead<BlacksmithController>(EObjectType.RepairAllThings, static smith => smith.RepairAllThings());
        doors.Lead<BlacksmithController>(EObjectType.RepairWornThings, static smith => smith.RepairWornThings());
        // No window of a house opens here, only the confirmation box.
        doors.Lead<RepartitionController>(EObjectType.TallsRepartition, static tower => tower.OpenTallsRepartitionDialog());
    }
}
