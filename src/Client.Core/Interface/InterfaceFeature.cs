/*
 * Registers the shared interface services and the builders of common windows. Boot hands the
 * builders to the stage's prefabs, from which Make creates windows later. Register adds the
 * services in the common step only.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>The windows that every feature uses.</summary>
public sealed class InterfaceFeature : IFeature
{
    public void Boot(Stage stage)
    {
        // Without a pointer system there is no focus frame to set.
        if (stage.Optional<PointerSystem>() is { } pointer) pointer.Keys.Frame = stage.Service<Skin>()["focus"];
        var prefabs = stage.Prefabs();
        prefabs.Add(AirMessageScript.Build);
        prefabs.Add(BlockScreen.Build);
        BoxLayouts.Register(prefabs);
        HintLayouts.Register(prefabs);
        prefabs.Add(ContextMenu.Build);
        prefabs.Add(PanelLayouts.MainPanel);
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container
            .RegisterSingleton<CanvasFactory>()
            .RegisterSingleton<DialogFactory>()
            .RegisterSingleton<ModalDialogList>()
            .RegisterSingleton<DynamicHintHelper>();
        HintLayouts.Explain(container.Resolve<HintManager>(), container.Stage);
        // Empties the list of dialogs after a scene, so that it doesn't carry over into the next.
        container.Resolve<CleanUps>().AfterScene.Add<ModalDialogList>(dialogs => dialogs.Clear());
    }
}
