/*
 * Turns the server's wallet and treasury messages into amounts and multiplies prices.
 */
namespace Ostrel.Client;

/// <summary>A plain amount.</summary>
public sealed record Cash(float Talls = 0, float Gold = 0, int ArtCrystals = 0, float Warrior = 0, int Relicts = 0, int Trophy = 0) : ICash
{
    public int Crystalls { get; init; }
}

public static class Amounts
{
    /// <summary>An amount as the server sends it. What is left out is nothing.</summary>
    public static ICash Convert(this UserCashMessage cash) =>
        new Cash(cash.Talls ?? 0, cash.Gold ?? 0, cash.ArtCrystals ?? 0, cash.Warrior ?? 0, cash.Relicts ?? 0, cash.Trophy ?? 0);

    public static ClanCash Convert(this ClanCashMessage cash) => new(cash.ClanCrystals, cash.ClanTalls);

    /// <summary>
    /// The clan case must come first: read as plain ICash, a ClanCash shows 0 talls and gold, and
    /// its clan amounts would be lost. A price of 5 clan crystals and 2 clan talls times 3 gives 15
    /// and 6.
    /// </summary>
    public static ICash Times(this ICash price, int quantity) => price is IClanCash clan
        ? new ClanCash(clan.ClanCrystals * quantity, clan.ClanTalls * quantity, clan.Crystalls * quantity)
        : new Cash(price.Talls * quantity, price.Gold * quantity, price.ArtCrystals * quantity,
            price.Warrior * quantity, price.Relicts * quantity, price.Trophy * quantity);
}
