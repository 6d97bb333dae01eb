namespace Ostrel.Server;

/// <summary>How two clans get on, by the numbers that travel.</summary>
public enum ClanRelationKind { Alliance = 1, Neutrality = 3, Rivalry = 4, War = 5, OneClan = 7 }

/// <summary>All clans of the world: <c>world.Get&lt;Clans&gt;().Of(hero.UserId)</c>.</summary>
[Saved("clans")]
public sealed class Clans
{
    public List<Clan> All { get; init; } = [];

    /// <summary>Between a clan with a lower number and one with a higher. All others are neutral.</summary>
    public List<Relation> Relations { get; init; } = [];

    public sealed record Relation(int One, int Other, ClanRelationKind Kind);

    /// <summary>The clan of a hero, a player's or a local one; null when he has none.</summary>
    public Clan? Of(int hero) => All.Find(clan => clan.Has(hero));

    public Clan? Find(int id) => All.Find(clan => clan.Id == id);

    public ClanRelationKind Between(int one, int other) =>
        one == other ? ClanRelationKind.OneClan : Relations.Find(relation => IsOf(relation, one, other))?.Kind ?? ClanRelationKind.Neutrality;

    public void Relate(int one, int other, ClanRelationKind kind)
    {
        Relations.RemoveAll(relation => IsOf(relation, one, other));
        Relations.Add(new(Math.Min(one, other), Math.Max(one, other), kind));
    }

    private static bool IsOf(Relation relation, int one, int other) => (relation.One, relation.Other) == (Math.Min(one, other), Math.Max(one, other));
}
