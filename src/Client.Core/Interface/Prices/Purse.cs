using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>What a price does to the hero's purse.</summary>
public static class Purse
{
    private const float NothingLess = 0.001f, LeastWithoutCents = 10_000;

    private static readonly ECurrencyType[] Order =
    [
        ECurrencyType.Talls, ECurrencyType.Gold, ECurrencyType.Artcrystal, ECurrencyType.Warrior, ECurrencyType.Trophy, ECurrencyType.Relict,
        ECurrencyType.ClanTalls, ECurrencyType.ClanCrystal, ECurrencyType.Crystalls,
    ];

    /// <summary>Brings amounts into the order in which currencies stand everywhere.</summary>
    /// <param name="amounts">What stands for each of them in the row.</param>
    public static void Sort(IEnumerable<(ECurrencyType Type, SceneObject Amount)> amounts)
    {
        var index = 0;
        foreach (var (_, amount) in amounts.OrderBy(static one => Array.IndexOf(Order, one.Type)).ToArray()) amount.Index = index++;
    }

    /// <summary>Without what is not in it.</summary>
    public static (ECurrencyType Type, float Amount)[] Amounts(this ICash cash) =>
    [
        .. new (ECurrencyType Type, float Amount)[]
        {
            (ECurrencyType.Talls, cash.Talls), (ECurrencyType.Gold, cash.Gold), (ECurrencyType.Artcrystal, cash.ArtCrystals),
            (ECurrencyType.Warrior, cash.Warrior), (ECurrencyType.Trophy, cash.Trophy), (ECurrencyType.Relict, cash.Relicts),
        }.Where(static one => Math.Abs(one.Amount) >= NothingLess),
    ];

    /// <summary>What would be left of each currency of the price, to the hundredth; what is below 0 is missing.</summary>
    public static float[] After(this ICash purse, ICash price)
    {
        var has = purse.Amounts().ToDictionary(static one => one.Type, static one => one.Amount);
        return [.. price.Amounts().Select(one => MathF.Round(has.GetValueOrDefault(one.Type) - one.Amount, 2)).DefaultIfEmpty()];
    }

    /// <summary>Says in two words what is left, or how much is missing when it is below 0.</summary>
    public static string Tell(Stage stage, float left) => stage.Text(left < 0 ? "gui.price.short" : "gui.price.left",
        ResourceStrings.FloatToString(Math.Abs(Math.Abs(left) < LeastWithoutCents ? left : MathF.Floor(left))));

    /// <summary>Paints red what the purse lacks for a price on paper.</summary>
    /// <param name="amounts">Those of the price, in its order.</param>
    public static void ShowMissing(this IEnumerable<DialogPrice> amounts, ICash purse, ICash price)
    {
        foreach (var (amount, left) in amounts.Zip(purse.After(price)))
            amount.Text.Style = amount.Text.Style.In(left < 0 ? amount.Skin().Tone("refused") : amount.Skin().Ink);
    }

    /// <summary>
    /// Says below a price what it leaves in the purse, and again when the purse changes. Silent about what costs nothing or several
    /// currencies, and about a clan's money.
    /// </summary>
    /// <param name="onlyWhatIsMissing">Says nothing while there is enough.</param>
    public static void ShowPurseAfter(this Label label, ICash price, bool onlyWhatIsMissing = false, bool onPaper = false)
    {
        label.Object.Active = price.Amounts().Length == 1;
        PurseWatch.Follow(label.Object, purse =>
        {
            var (left, skin) = (purse.After(price)[0], label.Skin());
            var isShort = left < 0;
            (label.Text, label.Style) = (isShort || !onlyWhatIsMissing ? Tell(label.Stage, left) : "", label.Style.In((isShort, onPaper) switch
            {
                (true, true) => skin.Tone("refused"), (true, false) => skin.Bad, (false, true) => skin.Ink.Fade(0.7f), _ => skin.Muted,
            }));
        });
    }
}
