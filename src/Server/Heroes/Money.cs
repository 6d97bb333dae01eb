/*
 * Holds amounts in six currencies, as a plain value for reckoning (Price) and as the hero's saved
 * wallet (Money). Hero.Pay and Hero.Earn read the wallet through All, reckon with the operators
 * and put the whole result back. The two types name the currencies differently, and Amounts and
 * All tie the names together.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>Amounts in the currencies of the world, in the words that players read.</summary>
public readonly record struct Price(decimal Silver = 0, decimal Gold = 0, decimal Valour = 0, int Seals = 0, int Trophies = 0, int Crystals = 0)
{
    public static Price operator *(Price price, int count) => new(
        price.Silver * count, price.Gold * count, price.Valour * count, price.Seals * count, price.Trophies * count, price.Crystals * count);

    public static Price operator +(Price one, Price other) => new(one.Silver + other.Silver, one.Gold + other.Gold, one.Valour + other.Valour,
        one.Seals + other.Seals, one.Trophies + other.Trophies, one.Crystals + other.Crystals);

    /// <summary>
    /// May go below zero, and Pay relies on it: 10 silver less 12 gives -2, which it reports as 2
    /// missing.
    /// </summary>
    public static Price operator -(Price one, Price other) => one + other * -1;

    /// <summary>An amount in a sentence, as purses show it: "25" or "25.50".</summary>
    public static string Say(decimal amount) => amount.ToString(decimal.Truncate(amount) == amount ? "0" : "0.00", CultureInfo.InvariantCulture);

    /// <summary>
    /// The order matters: if several currencies fall short, Pay names the first one here.
    /// </summary>
    internal IEnumerable<(ECurrencyType Currency, decimal Amount)> Amounts =>
    [
        (ECurrencyType.Talls, Silver), (ECurrencyType.Gold, Gold), (ECurrencyType.Warrior, Valour),
        (ECurrencyType.Relict, Seals), (ECurrencyType.Trophy, Trophies), (ECurrencyType.Artcrystal, Crystals),
    ];
}

/// <summary>A wallet. It is filled and emptied with <see cref="Hero.Earn"/> and <see cref="Hero.Pay"/> only.</summary>
public sealed class Money
{
    [JsonInclude] public decimal Talls { get; private set; }
    [JsonInclude] public decimal Gold { get; private set; }
    [JsonInclude] public int ArtCrystals { get; private set; }
    [JsonInclude] public decimal Warrior { get; private set; }
    [JsonInclude] public int Trophy { get; private set; }
    [JsonInclude] public int Relicts { get; private set; }

    [JsonIgnore]
    internal Price All
    {
        // Goes by position: Relicts are Seals and come before Trophy. Both are int, so swapping
        // them would still compile.
        get => new(Talls, Gold, Warrior, Relicts, Trophy, ArtCrystals);
        set => (Talls, Gold, Warrior, Relicts, Trophy, ArtCrystals) = (value.Silver, value.Gold, value.Valour, value.Seals, value.Trophies, value.Crystals);
    }
}
