namespace Ostrel.Client;

/// <summary>An amount of a clan's own money: what lies in its treasury, or what an action with one of its things costs or brings.</summary>
public interface IClanCash : ICash
{
    int ClanCrystals { get; }
    float ClanTalls { get; }
}

/// <param name="Crystalls">Crystals from the player's own bag.</param>
public sealed record ClanCash(int ClanCrystals = 0, float ClanTalls = 0, int Crystalls = 0) : IClanCash
{
    public float Talls => 0;
    public float Gold => 0;
    public float Warrior => 0;
    public int Relicts => 0;
    public int Trophy => 0;
    public int ArtCrystals => 0;
}
