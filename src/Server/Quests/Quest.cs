namespace Ostrel.Server;

/// <summary>A quest: a row of the table of quests.</summary>
public sealed class Quest
{
    private readonly TableRow _row;

    internal Quest(TableRow row, World world)
    {
        _row = row;
        IsFight = row["task"] == "beat" && world.Tables["places"].Find(Place)?["kind"] == "ground";
        Things = [.. row.Amounts("things")];
        HandsOver = [.. row.Amounts("hands_over")];
        if (Task == "beat") Proof = new MonsterKind(world.Tables["monsters"].Find(Target)!).Loot.Select(static find => find.Thing).FirstOrDefault(thing => world.Kinds[thing].IsErrand);
    }

    public int Id => _row.Id;
    public int Level => _row.Int("level");

    /// <summary>The quest that comes first; 0 for none.</summary>
    public int After => _row.Int("after");

    /// <summary>The person who offers the quest, and the one who gives the reward.</summary>
    public int Giver => _row.Int("giver");
    public int Taker => _row.Int("taker");

    /// <summary>"talk", "beat", "bring", "craft" or "clan".</summary>
    public string Task => _row["task"];

    /// <summary>The monster to beat, or the thing to bring or make.</summary>
    public int Target => _row.Int("target");
    public int Count => _row.Int("count");
    public int Place => _row.Int("place");

    /// <summary>
    /// A thing that only the quest's opponent carries, such as his key. A hero who has it has beaten him, and hands it in. 0 for none.
    /// </summary>
    public int Proof { get; }

    /// <summary>True for a single fight that the giver himself opens.</summary>
    public bool IsFight { get; }

    /// <summary>What the hero gets when he takes it.</summary>
    public IReadOnlyList<(int Thing, int Count)> HandsOver { get; }

    public int Experience => _row.Int("experience");
    public Price Money => new(Silver: _row.Int("silver"), Gold: _row.Int("gold"));
    public IReadOnlyList<(int Thing, int Count)> Things { get; }

    /// <summary>What a cart to the person who waits costs; 0 when none goes there.</summary>
    public int Travel => _row.Int("travel");

    /// <summary>The person who waits for the hero.</summary>
    public int Waiting(bool isTaken) => isTaken ? Taker : Giver;

    public string Name(string language) => _row.Said("name", language);
    public string Goal(string language) => _row.Said("goal", language);
}
