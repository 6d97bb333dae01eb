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

public static class CashMessages
{
    /// <summary>An amount as the server sends it. What is left out is nothing.</summary>
    public static ICash Convert(this UserCashMessage cash) =>
        new Cash(cash.Talls ?? 0, cash.Gold ?? 0, cash.ArtCrystals ?? 0, cash.Warrior ?? 0, cash.Relicts ?? 0, cash.Trophy ?? 0);
}
