namespace Ostrel.Server;

/// <summary>Up to four heroes who travel and fight together. The first one leads.</summary>
public sealed class Troop
{
    public const int Most = 4;

    public List<Person> Members { get; } = [];
    public Person Leader => Members[0];
    public bool IsFull => Members.Count >= Most;

    public bool Has(int id) => Members.Exists(member => member.Id == id);
}

/// <summary>The parties as they are saved: the ids of each one's members, the leader's first.</summary>
[Saved("parties")]
public sealed class Parties
{
    public List<int[]> All { get; set; } = [];
}
