namespace Ostrel.Server;

/// <summary>Artefacts, of each of which there is one: kinds that players have made.</summary>
[Saved("artefacts")]
public sealed class Artefacts
{
    public Dictionary<int, ThingKind> Kinds { get; init; } = [];
}

/// <summary>Knows every kind of thing: those of the table, and artefacts.</summary>
public sealed class Kinds(World world)
{
    private Dictionary<int, ThingKind>? _written;

    /// <summary>Those of the table, in its order.</summary>
    public IReadOnlyCollection<ThingKind> Written => (_written ??= world.Tables["things"].Rows.ToDictionary(row => row.Id, ThingKind.Read)).Values;

    /// <summary>Fails when there is no such thing.</summary>
    public ThingKind this[int thing] => Find(thing) ?? throw new ArgumentException($"There is no thing {thing}");

    public ThingKind? Find(int thing) =>
        Written.Count > 0 && _written!.TryGetValue(thing, out var kind) ? kind : world.Get<Artefacts>().Kinds.GetValueOrDefault(thing);

    /// <summary>A kind as the table would write it, artefacts too: for whoever works with rows.</summary>
    public TableRow RowOf(int thing) => world.Tables["things"].Find(thing) ?? Write(this[thing]);

    private static TableRow Write(ThingKind kind)
    {
        (string Column, object Cell)[] cells =
        [
            ("id", kind.Id), ("key", kind.Key), ("name_en", kind.Names["en"]), ("name_ru", kind.Names["ru"]), ("about_en", kind.Abouts["en"]), ("about_ru", kind.Abouts["ru"]),
            ("subtype", (int)kind.Subtype), ("tab", (int)kind.Tab), ("rarity", kind.Rarity), ("level", kind.Level), ("classes", string.Join('|', kind.Classes)),
            ("hit_min", kind.HitMin), ("hit_max", kind.HitMax), ("reach", kind.Reach), ("armour", kind.Armour),
            ("gives", string.Join('|', kind.Gives.Select(gift => $"{gift.Key}+{gift.Value}"))), ("wear", kind.Wear), ("silver", kind.Price.Silver), ("gold", kind.Price.Gold), ("skin", kind.Skin),
        ];
        return new([.. cells.Select(cell => cell.Column)], [.. cells.Select(cell => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{cell.Cell}"))]);
    }
}
