namespace Ostrel.Server;

/// <summary>How two clans get on, by the numbers that travel.</summary>
public enum ClanRelationKind { Alliance = 1, Neutrality = 3, Rivalry = 4, War = 5, OneClan = 7 }

/// <summary>All clans of the world: <c>world.Get&lt;Clans&gt;().Of(hero.UserId)</c>.</summary>
[Saved("clans")]
public sealed class Clans
{
    private const int NightShift = 3;

    public List<Clan> All { get; init; } = [];

    /// <summary>Between a clan with a lower number and one with a higher. All others are neutral.</summary>
    public List<Relation> Relations { get; init; } = [];

    /// <summary>Better relations that a clan has offered, without an answer so far.</summary>
    public List<Offer> Offers { get; init; } = [];

    /// <summary>Attacks that were announced, and are still to come.</summary>
    public List<Attack> Attacks { get; init; } = [];

    /// <summary>How attacks have ended, the oldest first.</summary>
    public List<Battle> Battles { get; init; } = [];

    /// <summary>The id of the clan that holds the mine, and since when. It is the Night Shift when no other clan does.</summary>
    public int MineHolder { get; set; } = NightShift;
    public DateTimeOffset MineSince { get; set; }

    /// <param name="At">The hour in which it may be fought out.</param>
    public sealed record Attack(int Attacker, int Defender, DateTimeOffset At);

    public sealed record Battle(int Attacker, int Defender, int Winner, DateTimeOffset At)
    {
        public int Loser => Winner == Attacker ? Defender : Attacker;
        public bool IsBetween(int one, int other) => (Attacker, Defender) == (one, other) || (Attacker, Defender) == (other, one);
    }

    public sealed record Offer(int Id, int From, int To, ClanRelationKind Kind);

    public sealed record Relation(int One, int Other, ClanRelationKind Kind);

    /// <summary>The clan of a hero, a player's or a local one; null when he has none.</summary>
    public Clan? Of(int hero) => All.Find(clan => clan.Has(hero));

    public bool AreTogether(int one, int other) => Of(one)?.Has(other) == true;

    public Clan? Find(int id) => All.Find(clan => clan.Id == id);

    /// <summary>The clan that a request speaks for. Refuses it when the hero has none, or no right to it.</summary>
    public Clan Need(int hero, ClanRight? right = null)
    {
        var clan = Of(hero) ?? throw new Refusal("clan_no_right");
        if (right is { } needed && !clan.May(hero, needed)) throw new Refusal("clan_no_right");
        return clan;
    }

    public ClanRelationKind Between(int one, int other) =>
        one == other ? ClanRelationKind.OneClan : Relations.Find(relation => IsBetween(relation, one, other))?.Kind ?? ClanRelationKind.Neutrality;

    public void Relate(int one, int other, ClanRelationKind kind)
    {
        Relations.RemoveAll(relation => IsBetween(relation, one, other));
        Relations.Add(new(Math.Min(one, other), Math.Max(one, other), kind));
    }

    /// <summary>Removes a clan without members, with all that others have agreed with it.</summary>
    public void Forget(Clan clan)
    {
        All.Remove(clan);
        Relations.RemoveAll(relation => relation.One == clan.Id || relation.Other == clan.Id);
        Offers.RemoveAll(offer => offer.From == clan.Id || offer.To == clan.Id);
        Attacks.RemoveAll(attack => attack.Attacker == clan.Id || attack.Defender == clan.Id);
        if (MineHolder == clan.Id) MineHolder = NightShift;
    }

    private static bool IsBetween(Relation relation, int one, int other) => (relation.One, relation.Other) == (Math.Min(one, other), Math.Max(one, other));
}
