/*
 * Registers the character services as singletons, in the common step only, and hooks up their
 * start tables and clean-ups; Boot adds the shadow prefab that ShadowMover builds under its
 * template name.
 */
namespace Ostrel.Client.World;

/// <summary>Heroes and monsters as they stand in the world.</summary>
public sealed class CharactersFeature : IFeature
{
    public void Boot(Stage stage) => stage.Prefabs().Add(ShadowMover.Build, ShadowMover.Template);

    public void Register(Container container, Step step)
    {
        if (step != Step.Common) return;
        container
            .RegisterSingleton<CharacterWearEngine>()
            .RegisterSingleton<CharacterPackages>()
            .RegisterSingleton<CharacterModels>()
            .RegisterSingleton<CharacterDefaultMaterialsManager>()
            .RegisterSingleton<ThingRecolorDatabase>()
            .RegisterSingleton<PeopleDatabase>()
            .RegisterSingleton<CombatSoundManager>();
        container.Resolve<StartTables>().Add<ThingRecolorDatabase>().Add<PeopleDatabase>();
        var cleanUps = container.Resolve<CleanUps>();
        foreach (var list in (CleanUpList[])[cleanUps.AfterScene, cleanUps.ApplicationState])
        {
            // The engine's Clear also empties CharacterPackages and CharacterModels, so neither
            // has an entry here; models that already stand stay with their characters.
            list.Add<CharacterWearEngine>(engine => engine.Clear());
            list.Add<CombatSoundManager>(sounds => sounds.Clear());
        }
    }
}
