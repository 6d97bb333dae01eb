using System.Globalization;
using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>A number of things of one kind.</summary>
public sealed record Amount(int Thing, int Count);

/// <summary>A kind of thing: all that is true of each piece of it. <c>world.Kinds[162]</c></summary>
public sealed record ThingKind
{
    private const int SilverOfGold = 100, ShopsPayAPart = 4, WearOfAThing = 125, ErrandRarity = 9;

    public required int Id { get; init; }

    /// <summary>The name of its picture.</summary>
    public required string Key { get; init; }

    /// <summary>By language.</summary>
    public required Dictionary<string, string> Names { get; init; }
    public required Dictionary<string, string> Abouts { get; init; }
    public EThingSubType Subtype { get; init; }

    /// <summary>Where it lies in the bag.</summary>
    public EThingTabType Tab { get; init; }
    public int Rarity { get; init; }
    public int Level { get; init; }

    /// <summary>The classes that can wear it; empty for all.</summary>
    public int[] Classes { get; init; } = [];
    public bool IsFor(ERPGClass trade) => Classes.Length == 0 || Classes.Contains((int)trade);
    public int HitMin { get; init; }
    public int HitMax { get; init; }
    public int Reach { get; init; }
    public int Armour { get; init; }

    /// <summary>With what an artefact adds to single parts of the body.</summary>
    [JsonIgnore] public int AllArmour => Armour + Gives.Where(gift => gift.Key.StartsWith("armour_", StringComparison.Ordinal)).Sum(gift => gift.Value);

    /// <summary>All that it does for its wearer in one number: enough to tell which of two is the weaker one.</summary>
    [JsonIgnore] public double Merit => (HitMin + HitMax) / 2.0 + Armour + Gives.Values.Sum();

    /// <summary>What it does, by the table of words.</summary>
    public Dictionary<string, int> Gives { get; init; } = [];

    /// <summary>How much use is in a new one; 0 for what never wears out.</summary>
    public int Wear { get; init; }

    /// <summary>In a shop, of one.</summary>
    public Price Price { get; init; }

    /// <summary>What one is worth in silver.</summary>
    [JsonIgnore] public decimal Value => Price.Silver > 0 ? Price.Silver : Price.Gold * SilverOfGold;

    /// <summary>What any shop gives for one.</summary>
    [JsonIgnore] public Price SellPrice => new(Silver: Value / ShopsPayAPart);

    /// <summary>What it costs to mend a piece: a new one is worth so many points of use.</summary>
    public Price MendingOf(Piece piece) => new(Silver: Math.Round(Price.Silver * (Wear - piece.Wear) / WearOfAThing, 2));

    /// <summary>What a piece is worth in silver, less what mending it costs.</summary>
    public decimal ValueOf(Piece piece) => Value - MendingOf(piece).Silver;

    /// <summary>The places whose shops have it.</summary>
    public int[] SoldAt { get; init; } = [];

    /// <summary>What it looks like on a figure.</summary>
    public string Skin { get; init; } = "";

    /// <summary>Only of recipes.</summary>
    public Recipe? Recipe { get; init; }

    /// <summary>True for a thing that is part of an errand, and can't be sold.</summary>
    [JsonIgnore] public bool IsErrand => Rarity == ErrandRarity;

    public string Name(string language) => Names[language];

    internal static ThingKind Read(TableRow row) => new()
    {
        Id = row.Id, Key = row.Key, Names = Said(row, "name"), Abouts = Said(row, "about"),
        Subtype = (EThingSubType)row.Int("subtype"), Tab = (EThingTabType)row.Int("tab"), Rarity = row.Int("rarity"), Level = row.Int("level"),
        Classes = row.Numbers("classes"), HitMin = row.Int("hit_min"), HitMax = row.Int("hit_max"), Reach = row.Int("reach"), Armour = row.Int("armour"),
        Gives = row.Pairs("gives").ToDictionary(pair => pair.Word, pair => pair.Number), Wear = row.Int("wear"),
        Price = new(Silver: row.Int("silver"), Gold: row.Decimal("gold")), SoldAt = row.Numbers("sold_at"), Skin = row["skin"],
        Recipe = row["makes"] == "" ? null : Recipe.Read(row),
    };

    private static Dictionary<string, string> Said(TableRow row, string column) => new() { ["en"] = row.Said(column, "en"), ["ru"] = row.Said(column, "ru") };
}

/// <param name="Makes">What comes of it.</param>
/// <param name="Needs">What it takes, each time.</param>
/// <param name="Profession">The profession that can use it, from <paramref name="Level"/> on.</param>
/// <param name="Chance">Of 100.</param>
public sealed record Recipe(Amount Makes, Amount[] Needs, int Profession, int Level, int Chance)
{
    internal static Recipe Read(TableRow row)
    {
        var trade = row.Pairs("trade").First();
        return new(Amounts(row, "makes")[0], Amounts(row, "needs"), int.Parse(trade.Word, CultureInfo.InvariantCulture), trade.Number, row.Int("chance"));
    }

    private static Amount[] Amounts(TableRow row, string column) => [.. row.Amounts(column).Select(amount => new Amount(amount.Id, amount.Count))];
}
