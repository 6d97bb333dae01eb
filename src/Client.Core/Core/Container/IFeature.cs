using System.Reflection;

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

public static class Features
{
    /// <summary>All features of these assemblies, ordered by name, so that every run registers alike.</summary>
    public static IReadOnlyList<IFeature> In(params IEnumerable<Assembly> assemblies) =>
    [
        .. from assembly in assemblies.Distinct()
           from type in assembly.GetTypes()
           where type.IsClass && !type.IsAbstract && typeof(IFeature).IsAssignableFrom(type)
           orderby type.FullName
           select (IFeature)Activator.CreateInstance(type)!,
    ];
}
