/*
 * Joins the settings to the game: Boot hands the builders of both dialogs to the prefabs, and
 * Register sets up the services and leads the menu's Setup button to SetupDialogController.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Input;

namespace Ostrel.Client.Settings;

/// <summary>The settings, and letters to the support.</summary>
public sealed class SettingsFeature : IFeature
{
    public void Boot(Stage stage)
    {
        // WindowKeeper asks for IScreen in every update, so it is added only where that service
        // exists.
        if (stage.Optional<IScreen>() is not null) stage.AddPersistent<WindowKeeper>();
        stage.Prefabs().Add(SetupDialogLayout.Build);
        stage.Prefabs().Add(FeedbackFormDialog.Build);
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container.RegisterSingleton<SetupDialogController>().RegisterSingleton<Feedback>();
        container.Resolve<StartList>().Add<SetupDialogController>();
        container.Resolve<Doors>().Lead<SetupDialogController>(EMenuButton.Setup, settings => settings.ShowSetupDialog());
    }
}
