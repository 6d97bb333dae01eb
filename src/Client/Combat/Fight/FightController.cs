namespace Ostrel.Client.Combat;

/// <summary>A controller of the fighting scene. Its messages and events end with the scene.</summary>
public abstract class FightController : Controller
{
    [Dependency] public IUserData UserData { get; init; } = null!;

    /// <summary>What is known of the fight.</summary>
    protected CombatData Combat { get; private set; } = null!;

    /// <summary>The ground and the panels.</summary>
    protected CombatLocationView View { get; private set; } = null!;

    protected override void OnStarted() => (Combat, View) = (UserData.Get<CombatData>(), Stage.Find<CombatLocationView>()!);
}
