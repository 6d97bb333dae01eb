namespace Ostrel.Client;

/// <summary>
/// How a feature joins the game: one small class in its folder, without a constructor of its own. It is found by its type, so no list names
/// it.
/// </summary>
public interface IFeature
{
    /// <summary>Declares its scenes and makes the objects that live for the whole run. Called once, in the boot scene.</summary>
    void Boot(Stage stage) { }

    /// <summary>
    /// Registers its services, controllers and scene objects. Called once for each step, in their order, so that a scene's
    /// registration may replace a common one. Other features may not have registered yet: only <see cref="INotes"/> can be resolved.
    /// </summary>
    void Register(Container container, Step step) { }
}

/// <summary>
/// A list into which features write while they register, such as <c>Doors</c>, and which is read when all have. It isn't registered itself:
/// the first <c>Resolve</c> makes it, so it may depend on nothing but the container and the stage.
/// </summary>
public interface INotes;

/// <summary>When something is registered; named after the scenes it is for.</summary>
public enum Step { Common, LaunchScene, StaticLocation, CombatLocation, ChaoticLocation, QuestCombat, GlobalMap, TeamLocation }
