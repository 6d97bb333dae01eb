namespace Ostrel.Client;

/// <summary>
/// How a feature joins the game: one small class in its folder, without a constructor of its own. Nobody lists it anywhere.
/// </summary>
public interface IFeature
{
    /// <summary>Declares its scenes and makes the objects that live for the whole run. Called once, in the boot scene.</summary>
    void Boot(Stage stage) { }

    /// <summary>
    /// Registers its services, controllers and scene objects. Called once for each step, in their order, so that a scene's
    /// registration may replace a common one. Nothing can be resolved yet.
    /// </summary>
    void Register(Container container, Step step) { }
}

/// <summary>When something is registered; named after the scenes it is for.</summary>
public enum Step { Common, LaunchScene, StaticLocation, CombatLocation, ChaoticLocation, QuestCombat, GlobalMap, TeamLocation }
