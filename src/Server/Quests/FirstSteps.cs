namespace Ostrel.Server;

/// <summary>Notes that a player skips the first steps, for good. His hero gets the experience of the first fight.</summary>
public sealed class FirstSteps : IWorldPart
{
    [Saved("first steps")]
    private sealed class Memory
    {
        public bool AreSkipped { get; set; }
    }

    public static bool AreSkippedBy(Hero hero) => hero.Get<Memory>().AreSkipped;

    public void Answer(RequestTable requests) => requests.On<EmptyMessage>(TARVO3D_USER_DISABLE_TUTORIAL_REQUEST, (player, _, _) =>
    {
        player.Hero.Get<Memory>().AreSkipped = true;
        FirstFight.Skip(player.Hero);
    });
}
