using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>What a role in a clan allows, by the numbers that travel.</summary>
public enum ClanRight { ChangeRoles = 1, Appoint, DeclareAttack, Invite, Expel = 6, Diplomacy, Treasury, Build, TakeOffWorn, Tournaments }

/// <summary>A role in a clan.</summary>
public sealed record ClanRole(int Id, Wording Name, int Prestige, IReadOnlyList<int> Rights);

/// <summary>Heroes who hold together, with a treasury of their own. Its things lie on the shelf "treasury" of its number.</summary>
public sealed class Clan
{
    public required int Id { get; init; }
    public required Wording Name { get; init; }

    /// <summary>The number of its emblem, as it travels.</summary>
    public required int Emblem { get; set; }
    public required int Rating { get; set; }
    public required int Leader { get; set; }

    /// <summary>Heroes who were invited, with the day on which the invitation ends.</summary>
    public Dictionary<int, DateTimeOffset> Invited { get; init; } = [];

    /// <summary>The level from which on a hero may join without an invitation; 0 for none.</summary>
    public int OpenFrom { get; set; }

    /// <summary>The posts, the leader's first. New members get the last one.</summary>
    public List<ClanRole> Roles { get; init; } = [];

    /// <summary>Heroes, players' and local ones, each with the number of his role, in the order in which they came.</summary>
    public Dictionary<int, int> Members { get; init; } = [];

    [JsonInclude] public decimal Silver { get; private set; }

    /// <summary>The part of the silver that local members have given. It is spent first, and can't be taken out.</summary>
    [JsonInclude] public decimal SilverOfLocals { get; private set; }

    /// <summary>Teal splinters are worth one each.</summary>
    [JsonInclude] public int Crystals { get; private set; }

    /// <summary>True if no member is a player's hero: then the world decides for the clan.</summary>
    [JsonIgnore] public bool IsLocal => Members.Keys.All(Person.IsLocal);

    public bool Has(int hero) => Members.ContainsKey(hero);

    public ClanRole RoleOf(int hero) => Roles.Find(role => role.Id == Members[hero]) ?? Roles[^1];

    /// <summary>True if a member has this right. The leader has all.</summary>
    public bool May(int hero, ClanRight right) => hero == Leader || Has(hero) && RoleOf(hero).Rights.Contains((int)right);

    public void Earn(World world, decimal silver = 0, int crystals = 0, bool fromLocals = false) =>
        Change(world, Silver + silver, Crystals + crystals, SilverOfLocals + (fromLocals ? silver : 0));

    /// <summary>Takes all of it from the treasury, or refuses the request.</summary>
    public void Pay(World world, decimal silver = 0, int crystals = 0)
    {
        if (silver > Silver || crystals > Crystals) throw new Refusal("clan_treasury_small", ("count", silver > Silver ? Silver : Crystals));
        Change(world, Silver - silver, Crystals - crystals, Math.Max(0, SilverOfLocals - silver));
    }

    private void Change(World world, decimal silver, int crystals, decimal silverOfLocals)
    {
        var before = (Silver, Crystals, SilverOfLocals);
        (Silver, Crystals, SilverOfLocals) = (silver, crystals, silverOfLocals);
        world.OnFailure(() => (Silver, Crystals, SilverOfLocals) = before);
        TreasuryPart.TellPurse(world, this);
    }
}
