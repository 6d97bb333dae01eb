using System.Globalization;

namespace Ostrel.Server;

/// <summary>Monsters of one kind that keep watch together.</summary>
/// <param name="IsOld">Two levels above its kind, and a quarter stronger.</param>
public sealed record Guard(int Race, int Count, bool IsOld = false)
{
    /// <param name="giveUp">True if they stop before the hero would fall.</param>
    public static IReadOnlyList<MonsterKind> Monsters(Tables tables, IEnumerable<Guard> guards, bool giveUp = false) =>
        [.. guards.SelectMany(guard => Enumerable.Repeat(new MonsterKind(tables["monsters"].Find(guard.Race)!, guard.IsOld) { GivesUp = giveUp }, guard.Count))];
}

/// <summary>A camp as one hero knows it.</summary>
public sealed class Camp
{
    /// <summary>Chosen when the camp is set up, so that scouting and the fight show the same ones.</summary>
    public List<Guard> Guards { get; set; } = [];

    /// <summary>The guards are away until then.</summary>
    public DateTimeOffset RestsUntil { get; set; }

    /// <summary>True if the hero has beaten the camp: he can walk on past it.</summary>
    public bool WasBeaten { get; set; }

    public bool IsEmptyAt(DateTimeOffset time) => time < RestsUntil;
    public int SecondsOfRest(DateTimeOffset time) => IsEmptyAt(time) ? (int)Math.Ceiling((RestsUntil - time).TotalSeconds) : 0;
}

/// <summary>The camps of one hero, by the ids of their places.</summary>
[Saved("camps")]
public sealed class Camps
{
    public const int LevelsOfAge = 2;
    private const double OddsOfAnother = 0.25;
    public static readonly TimeSpan Rest = TimeSpan.FromSeconds(60);

    public Dictionary<int, Camp> All { get; init; } = [];

    /// <summary>The camp at a place. Its first guards come when the hero first hears of it.</summary>
    public static Camp Of(Hero hero, TableRow place)
    {
        var all = hero.Get<Camps>().All;
        if (!all.TryGetValue(place.Id, out var camp)) all[place.Id] = camp = new() { Guards = ChooseGuards(hero, place) };
        return camp;
    }

    /// <summary>Notes a victory: the guards rest for a minute, and others may come then.</summary>
    public static void Beat(Hero hero, TableRow place)
    {
        var camp = Of(hero, place);
        (camp.WasBeaten, camp.RestsUntil, camp.Guards) = (true, hero.World.Now + Rest, ChooseGuards(hero, place));
    }

    /// <summary>"31*2" are two of them. "?61*1" stands there instead in one of four cases, if the hero is a match for it; of the camp's own kind an old one comes.</summary>
    private static List<Guard> ChooseGuards(Hero hero, TableRow place)
    {
        var entries = place.Pairs("monsters").ToLookup(entry => entry.Word[0] == '?', entry => new Guard(int.Parse(entry.Word.TrimStart('?'), CultureInfo.InvariantCulture), entry.Number));
        var usual = entries[false].ToList();
        if (entries[true].FirstOrDefault() is not { } other) return usual;
        other = other with { IsOld = usual.Exists(guard => guard.Race == other.Race) };
        var level = hero.World.Tables["monsters"].Find(other.Race)!.Int("level") + (other.IsOld ? LevelsOfAge : 0);
        return level <= hero.Level && hero.World.Dice.NextDouble() < OddsOfAnother ? [other] : usual;
    }
}
