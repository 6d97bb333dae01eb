namespace Ostrel.Client;

/// <summary>A plain amount.</summary>
public sealed record Cash(float Talls = 0, float Gold = 0, int ArtCrystals = 0, float Warrior = 0, int Relicts = 0, int Trophy = 0) : ICash
{
    public int Crystalls { get; init; }
}

/// <summary>An amount of a clan's own money.</summary>
public interface IClanCash : ICash
{
    int ClanCrystals { get; }
    float ClanTalls { get; }
}
