namespace Ostrel.Server;

/// <summary>A fighter as others see him: name, face and player.</summary>
public sealed class Combatant
{
    public required Fighter Fighter { get; init; }

    /// <summary>Null for monsters and for heroes of the world.</summary>
    public Hero? Hero { get; init; }

    /// <summary>The row of a monster or a hero of the world.</summary>
    public TableRow? Row { get; init; }
    public HeroSheet? Sheet { get; init; }

    public int Race => Fighter.Monster?.Id ?? (int)Sheet!.Race;
    public int Gender => Hero is not null ? (int)Hero.Gender : Row!.Has("gender") ? Row.Int("gender") : (int)EGender.MALE;
    public string Avatar => Hero?.Avatar ?? Row!.Key;

    /// <summary>The player who sees the fight at this moment; null without a line, and while the ground still loads.</summary>
    public Player? Watcher => IsReady ? Hero?.Player : null;

    /// <summary>True when the player has loaded the ground.</summary>
    public bool IsReady { get; set; }

    /// <summary>True for heroes who were called while the fight ran. They don't change the others' rewards.</summary>
    public bool HasCome { get; init; }

    /// <summary>Percent that lasting effects add to the reward. They are fixed when the fight begins, even if the effects end meanwhile.</summary>
    public (int Experience, int Silver) Bonus { get; init; }

    /// <summary>True when the hero has had his result and is elsewhere.</summary>
    public bool HasLeft { get; set; }

    /// <summary>The hero's order for this phase of blows; null before it comes.</summary>
    public CombatRequestMessage? Order { get; set; }

    /// <summary>True when the player is done with this phase.</summary>
    public bool IsDone { get; set; }

    /// <summary>The last phase in which the hero has done anything.</summary>
    public int LastActivePhase { get; set; }

    /// <summary>
    /// Rounds whose pictures the player's client hasn't played, one after another up to now. 0 when it has played the last ones, or has just
    /// loaded the ground: the script isn't repeated.
    /// </summary>
    public int Unseen { get; set; } = 1;

    /// <summary>The monster that he goes for by itself: he walks towards it with the steps that are left.</summary>
    public int Hunted { get; set; }

    /// <summary>The ids of the moves that the hero has done, one entry for each time.</summary>
    public List<int> MovesDone { get; } = [];

    /// <summary>Used things, by kind. They leave the bag when the fight has ended.</summary>
    public Dictionary<int, int> Used { get; } = [];

    /// <summary>Gold that was paid for pluck, until the fight has ended.</summary>
    public decimal GoldSpent { get; set; }

    public void Take(int thing) => Used[thing] = Used.GetValueOrDefault(thing) + 1;

    public Wording Name => Hero?.Login ?? Row!.Said("name");
}
