/*
 * Hooks the hero's things into the client. Boot offers the windows and cards as prefabs, and
 * Register adds the services in two steps: the shared ones in Step.Common, the way to the
 * inventory in Step.StaticLocation. Other steps pass without effect.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>The hero's things, and the cards that tell about them.</summary>
public sealed class ThingsFeature : IFeature
{
    /// <summary>The main panel of the hero's window.</summary>
    public const string UserMenuPanel = "UserMenuPanel";

    public void Boot(Stage stage)
    {
        var prefabs = stage.Prefabs();
        prefabs.Add(ThingHintDialog.Build);
        prefabs.Add(PrescriptionHintDialog.Build);
        prefabs.Add(ThingGridDialogPanelContentWindow.Build);
        prefabs.Add(UserMenuPanelContentWindow.Build);
        // The same window class is added a second time under its own key, so whoever wants the
        // main panel must ask with UserMenuPanel.
        prefabs.Add(UserMenuPanelContentWindow.BuildMainPanel, UserMenuPanel);
    }

    public void Register(Container container, Step step)
    {
        switch (step)
        {
            case Step.Common:
                // One description manager serves everybody, WornThings among them, so the clean-up
                // below empties it for all.
                container.RegisterSingleton<GeneralThingInfoDescriptionManager>().RegisterSingleton<IThingHintController, ThingHintController>();
                container.RegisterType<UserMenuController>();
                container.Resolve<StartList>().Add<IThingHintController>(); // the hero may work before any card was opened
                container.Resolve<HintManager>().Add(EHintType.THING, new SimpleThingHintProvider(container.Stage));
                container.Resolve<CleanUps>().ApplicationState.Add<GeneralThingInfoDescriptionManager>(things => things.Clear());
                break;
            case Step.StaticLocation:
                // The menu button opens the controller registered in Step.Common, straight at the
                // inventory tab.
                container.Resolve<Doors>().Lead<UserMenuController>(EMenuButton.Inventory, menu => menu.Open(EUserMenuTabs.Inventory));
                break;
        }
    }
}
