namespace Ostrel.Server;

/// <summary>Lines that a player reads over the picture while he fights on. There is room for one at a time, so the newest covers the one before.</summary>
public sealed class FightNotices(World world, FightPlan plan, Fight fight, List<Combatant> combatants)
{
    /// <summary>In these rounds all players read that the fight is coming to its end.</summary>
    private static readonly int[] Late = [Fight.LongestInRounds - 10, Fight.LongestInRounds - 3];

    private IEnumerable<(Combatant Who, Player Player)> Readers => combatants.Where(who => !who.HasLeft && who.Watcher is not null).Select(who => (who, who.Watcher!));

    /// <summary>Shows a text of the world to a player, in his language.</summary>
    public void Tell(Player player, string key, params IEnumerable<(string Name, object Value)> words) => Show(player, world.Words(player.Language, key, words));

    /// <summary>The same with ready words. Also for a player who has fallen, but still sees the ground.</summary>
    public static void Show(Player player, string line) => player.Send(COMBAT_NOTIFICATION_MESSAGE_RESPONSE, new BooleanStringMessage { Success = true, Message = line });

    /// <summary>Tells at the beginning why a hero fights, unless he has begun it himself.</summary>
    public void TellWhy()
    {
        foreach (var (who, player) in Readers)
        {
            if (plan.Opening is { } opening) Tell(player, opening);
            else if (plan.Attacker is { } friend && friend != who.Hero) Tell(player, "fight_friend_attacks", ("hero", friend.Login));
            else if (IsQuickerThanBefore(who))
            {
                player.Hero.Get<Quickness>().IsKnown = true;
                Tell(player, "fight_quicker", ("level", who.Fighter.Level), ("seconds", (int)PhaseClock.Usual.TotalSeconds));
            }
            else if (!plan.IsPatient) Explain(who, player); // the lessons of a patient fight ask for a step
        }
    }

    /// <summary>True in the first fight after the levels of beginners: phases are shorter from now on.</summary>
    private bool IsQuickerThanBefore(Combatant who) => who.Fighter.Level == PhaseClock.LastOfBeginners + 1 && plan.Phase is null
        && combatants.Exists(static other => other.Fighter.Monster is not null) && !who.Hero!.Get<Quickness>().IsKnown;

    /// <summary>Tells at the beginning of a round what the hero can't do in it, and when the fight is about to end without a winner.</summary>
    public void TellWhatHinders()
    {
        foreach (var (who, player) in Readers)
        {
            if (Late.Contains(fight.Round)) Tell(player, "fight_long", ("rounds", Fight.LongestInRounds - fight.Round));
            if (who.Fighter.Has(ELasting.Dazed, fight.Round)) Tell(player, "fight_dazed");
            if (fight.EnemiesOf(who.Fighter).Any(enemy => Fight.IsNextHeavy(enemy) && enemy.Cell.DistanceTo(who.Fighter.Cell) == 1)) TellOnce(player, "fight_heavy");
            if (fight.HolderOf(who.Fighter) is { } holder) Tell(player, "fight_held", ("name", combatants.Find(other => other.Fighter == holder)!.Name.In(player.Language)));
        }
    }

    /// <summary>
    /// Tells a player one rule that matters in this fight: that local heroes have another level here than outside, or what a step would
    /// spoil.
    /// </summary>
    private void Explain(Combatant who, Player player)
    {
        if (combatants.Exists(static other => other.Row is { } row && Person.IsLocal(row.Id) && row.Int("level") != other.Fighter.Level) && TellOnce(player, "fight_levels")) return;
        if (who.Sheet?.Worn.Any(static thing => thing.Kind.Subtype is EThingSubType.STAFF or EThingSubType.WAND) == true) TellOnce(player, "fight_cast_first");
        else if (who.Fighter.Hands.Any(static hand => hand.Reach > Hand.ReachAfterSteps)) TellOnce(player, "fight_shoot_first");
    }

    /// <summary>Tells a rule once in an evening. False when the player has read it already.</summary>
    private bool TellOnce(Player player, string key)
    {
        var isNew = player.Hero.Now<Explained>().Keys.Add(key);
        if (isNew) Tell(player, key);
        return isNew;
    }

    [Saved("quicker fights")]
    private sealed class Quickness
    {
        public bool IsKnown { get; set; }
    }

    private sealed class Explained
    {
        public HashSet<string> Keys { get; } = [];
    }
}
