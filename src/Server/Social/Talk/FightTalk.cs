namespace Ostrel.Server;

/// <summary>What local heroes say around fights with other heroes: on the bench, in the middle of it, and to ask for help.</summary>
public sealed class FightTalk(World world)
{
    private static readonly TimeSpan BetweenWords = TimeSpan.FromSeconds(40);

    private TalkPart Talk => world.Part<TalkPart>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    /// <summary>Lets a local hero who has joined a player's bench say something.</summary>
    public void Come(Notice notice, Person local)
    {
        var host = notice.Host?.Hero;
        Talk.Speak(local, host is not null && notice.Kind == ENotice.Help ? "help_come" : "arena_before", new(host ?? notice.Players.First()));
    }

    /// <summary>Lets the local hero who has hung up a notice say that he wants help at a camp.</summary>
    public void Call(Notice notice)
    {
        if (notice is { Kind: ENotice.Help, Host: { Hero: null } host })
            Talk.Speak(host, "help_call", new(Place: notice.Camp!.Id), listeners: Crowd.In(notice.Arena.Id));
    }

    /// <summary>Where heroes fight each other, now and then one of those who stand has breath to spare.</summary>
    public void Follow(RunningFight fight)
    {
        if (fight.Combatants.Exists(who => who.Row is not null && who.Sheet is null)) return; // monsters don't listen
        world.Later(BetweenWords, () =>
        {
            if (fight.IsOver) return;
            Combatant[] standing = [.. fight.Combatants.Where(who => who.Hero is null && !who.Fighter.IsDown)];
            Person[] players = [.. fight.Combatants.Where(who => who.Watcher is not null).Select(who => Crowd.Of(who.Hero!))];
            if (standing.Length > 0 && players.Length > 0)
                Talk.Speak(Crowd.Find(standing[world.Dice.Next(standing.Length)].Fighter.Id)!, "arena_during", new(players[0].Hero), listeners: players);
            Follow(fight);
        });
    }
}
