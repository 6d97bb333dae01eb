/*
 * Hooks fights into the client in two parts. Boot gives the stage the builder of the fight scene
 * and the prefab builders of its dialogs and hint panel. Register fills the container step by
 * step: spell and effect services come with the common step, the fight's data and controllers with
 * the combat step. The controllers are bound to the same scene key under which Boot adds the
 * scene.
 */
namespace Ostrel.Client.Combat;

/// <summary>Fights, and what can be seen in them.</summary>
public sealed class CombatFeature : IFeature
{
    public void Boot(Stage stage)
    {
        stage.AddScene(ETarvoScene.CombatLocation, CombatLocationScene.Build);
        var prefabs = stage.Prefabs();
        prefabs.Add(CombatResultLayout.Build);
        prefabs.Add(RateDialog.Build);
        prefabs.Add(SummonPlayerDialog.Build);
        prefabs.Add(EnchantmentsHintPanel.Build);
    }

    public void Register(Container container, Step step)
    {
        // Steps other than these two register nothing here.
        switch (step)
        {
            case Step.Common:
                container.RegisterType<Spellbook>().RegisterSingleton<SpellbookUpdates>().RegisterSingleton<QuickButtonViews>();
                container.RegisterSingleton<EffectTemplates>().RegisterSingleton<EffectPlacements>();
                container.Resolve<StartList>().Add<SpellbookUpdates>();
                // EffectTemplates is a singleton of the common step and so isn't tied to one
                // fight. Its contents are dropped through two clean-up lists instead, this one and
                // the one for the application state.
                container.Resolve<CleanUps>().AfterScene.Add<EffectTemplates>(effects => effects.Clear());
                container.Resolve<CleanUps>().ApplicationState.Add<EffectTemplates>(effects => effects.Clear());
                break;
            case Step.CombatLocation:
                // The orders below run from 1 to 11 without gaps, so a controller put between two
                // others means renumbering those behind it.
                container.RegisterType<CombatData>();
                // The first one begins the fight's data anew and clears them at the end, so all that use them come later.
                container.RegisterController<CombatController>(ETarvoScene.CombatLocation, order: 1)
                    .RegisterController<CombatLocationLoadController>(ETarvoScene.CombatLocation, order: 2)
                    .RegisterController<FighterPanelsController>(ETarvoScene.CombatLocation, order: 3)
                    .RegisterController<FightersController>(ETarvoScene.CombatLocation, order: 4)
                    .RegisterController<PlaybackController>(ETarvoScene.CombatLocation, order: 5)
                    .RegisterController<CombatEndController>(ETarvoScene.CombatLocation, order: 6)
                    .RegisterController<ConfirmActionDialogController>(ETarvoScene.CombatLocation, order: 7)
                    .RegisterController<CombatButtonsController>(ETarvoScene.CombatLocation, order: 8)
                    .RegisterController<EnchantmentPanelsController>(ETarvoScene.CombatLocation, order: 9)
                    .RegisterController<SummonPlayerDialogController>(ETarvoScene.CombatLocation, order: 10)
                    .RegisterController<CostPreviewController>(ETarvoScene.CombatLocation, order: 11);
                break;
        }
    }
}
