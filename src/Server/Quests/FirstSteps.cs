namespace Ostrel.Server;

/// <summary>Whoever doesn't want to be led says so once, for good. He gets what the first fight would have taught him.</summary>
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
