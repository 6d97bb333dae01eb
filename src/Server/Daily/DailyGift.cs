/*
 * Reads the reward columns of a row in the daily table, for a chest or a task alike, and credits a
 * hero with the money and things they name.
 */
namespace Ostrel.Server;

/// <summary>What a task or a chest of the day brings.</summary>
public sealed class DailyGift(TableRow row)
{
    /// <summary>
    /// An empty cell means no money at all; it is asked for first because Int would turn it into 0.
    /// </summary>
    public ECurrencyType? Currency => row["currency"] == "" ? null : (ECurrencyType)row.Int("currency");
    public int Amount => row.Int("amount");

    public IReadOnlyList<(int Thing, int Count)> Things { get; } = [.. row.Amounts("things")];

    public void GiveTo(Hero hero)
    {
        if (Currency is { } currency) hero.Earn(MoneyOf(currency, Amount));
        foreach (var (thing, count) in Things) hero.Things.Give(thing, count);
    }

    /// <summary>
    /// Each currency fills one field of a price; one not listed here throws, so a new currency in
    /// the table needs its line.
    /// </summary>
    private static Price MoneyOf(ECurrencyType currency, int amount) => currency switch
    {
        ECurrencyType.Talls => new(Silver: amount),
        ECurrencyType.Gold => new(Gold: amount),
        ECurrencyType.Warrior => new(Valour: amount),
        ECurrencyType.Relict => new(Seals: amount),
        ECurrencyType.Trophy => new(Trophies: amount),
        ECurrencyType.Artcrystal => new(Crystals: amount),
        _ => throw new ArgumentOutOfRangeException(nameof(currency), currency, "Nobody gives this away"),
    };
}
