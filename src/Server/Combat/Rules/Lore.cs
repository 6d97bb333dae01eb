using System.Globalization;

namespace Ostrel.Server;

/// <summary>What can be cast. Harmful spells take the blows of a round, all others the walk or the blows.</summary>
public sealed record Spell(int Id, string Does, int Level, int Mana, int Chance, int Power, string Grows, int Turns, bool IsHarmful, ETarget Target,
    string Animation, ESpellSide Side);

/// <summary>What takes no time in a fight, but pluck or energy: a move, or a skill that is used.</summary>
public sealed record Move(int Id, EStateType Kind, string Does, int Level, int Pluck, int Energy, int Recharge, int Power, int Turns, ETarget Target, string Animation);

/// <summary>The kind of target of an action, by the client's numbers.</summary>
public enum ETarget { Anybody = 1, Enemy, Friend, Self }

/// <summary>A skill by its five levels. Most work by themselves, some have a button.</summary>
public sealed record Skill(int Id, string Does, int[] Values, Move? Button);

/// <summary>The tables, as far as fights need them, read once.</summary>
public sealed class Lore
{
    public Lore(Tables tables)
    {
        Tables = tables;
        Spells = tables["spells"].Rows.Select(row => new Spell(row.Id, row["does"], row.Int("level"), row.Int("mana"), row.Int("chance"),
            row.Int("power"), row["grows"], row.Int("turns"), row.Int("phase") == 2, (ETarget)row.Int("target"),
            row["animation"] is "cast" ? "cast_2" : row["animation"], (ESpellSide)row.Int("side"))).ToDictionary(spell => spell.Id); // to clients a plain "cast" is one that fails
        Moves = tables["dodges"].Rows.Select(row => new Move(row.Id, EStateType.ActiveDodge, row["does"], row.Int("level"), row.Int("pluck"),
            row.Int("stamina"), row.Int("recharge"), row.Int("power"), row.Int("turns"), (ETarget)row.Int("target"), row["animation"])).ToDictionary(move => move.Id);
        Skills = tables["abilities"].Rows.Select(row => new Skill(row.Id, row["does"],
            [.. row.List("values").Select(value => int.Parse(value, CultureInfo.InvariantCulture))], row["phase"] == "" ? null : ButtonOf(row))).ToDictionary(skill => skill.Id);
    }

    public Tables Tables { get; }
    public IReadOnlyDictionary<int, Spell> Spells { get; }
    public IReadOnlyDictionary<int, Move> Moves { get; }
    public IReadOnlyDictionary<int, Skill> Skills { get; }

    /// <summary>"luck+2|stamina+1" as words with their numbers.</summary>
    public static IEnumerable<(string Word, int Number)> Given(TableRow row, string column = "gives") =>
        row.List(column).Select(entry => entry.TrimEnd('%').Split('+', '-') is [var word, var number]
            ? (word, int.Parse(number, CultureInfo.InvariantCulture) * (entry.Contains('-') ? -1 : 1)) : (entry, 1));

    /// <summary>An active skill as a move. Its power is the skill's value at the hero's level.</summary>
    private static Move ButtonOf(TableRow row) => new(row.Id, EStateType.ActiveAbility, row["does"], 0, 0, row.Int("stamina"), row.Int("recharge"), 0, 1,
        (ETarget)row.Int("target"), row["animation"]);
}
