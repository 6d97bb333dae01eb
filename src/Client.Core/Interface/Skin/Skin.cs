using System.Globalization;
using System.Text.Json;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// What the interface looks like: frames, letters, colours and distances, as the skin's package holds them. Layouts take
/// everything from here, so that one change reaches every window.
/// </summary>
public sealed class Skin
{
    private readonly SpriteSheet _sprites, _icons;
    private readonly Dictionary<string, Colour> _colours;
    private readonly Dictionary<string, float> _lengths;
    private readonly Dictionary<string, TextStyle> _letters;
    private readonly Dictionary<string, Ramp> _materials;

    /// <param name="icons">All drawings that small pictures are made from.</param>
    public Skin(Package package, Package icons)
    {
        (_sprites, _icons) = (new(package), new(icons));
        _colours = Read(package, "colours", row => Colour.Parse(row("colour")));
        _lengths = Read(package, "lengths", row => Number(row("value")));
        _materials = Read(package, "materials", row => new Ramp(Colour.Parse(row("light")), Colour.Parse(row("middle")), Colour.Parse(row("dark"))));
        _letters = Read(package, "letters", row => new TextStyle(row("face"), Number(row("size")), _colours[row("colour")]) { Shadow = row("shadow") == "yes" });
        Looks = new(this);
    }

    /// <summary>How controls are dressed.</summary>
    public Looks Looks { get; }

    /// <summary>A frame, button or mark by its name in the skin.</summary>
    public Sprite this[string name] => _sprites.Find(name) ?? throw new KeyNotFoundException($"The skin has no piece \"{name}\".");

    /// <summary>A piece by its name; null if the skin has none.</summary>
    public Sprite? Find(string name) => _sprites.Find(name);

    /// <summary>A still of a place, if one comes with the program.</summary>
    public Sprite? View(string place) => _sprites.Find("view-" + place);

    /// <summary>A drawing for a button, a title or a row: "bag", "flaming heart"...</summary>
    public Sprite Icon(string name) => _icons.Find(name) ?? throw new KeyNotFoundException($"Nobody has drawn \"{name}\".");

    public Colour Tone(string name) => _colours[name];
    public Ramp Material(string name) => _materials[name];
    public TextStyle Letters(string name) => _letters[name];

    // Distances, in canvas units
    public float Gap => _lengths["gap"];
    public float Space => _lengths["space"];
    public float Wide => _lengths["wide"];
    public float Margin => _lengths["margin"];
    public float ButtonHeight => _lengths["button-height"];
    public float BigButtonHeight => _lengths["big-button-height"];
    public float FieldHeight => _lengths["field-height"];
    public float RowHeight => _lengths["row-height"];
    public float TabHeight => _lengths["tab-height"];
    public float Cell => _lengths["cell"];

    // Letters
    public TextStyle Display => _letters["display"];
    public TextStyle Title => _letters["title"];
    public TextStyle Heading => _letters["heading"];
    public TextStyle Strong => _letters["strong"];
    public TextStyle Body => _letters["body"];
    public TextStyle Small => _letters["small"];
    public TextStyle Paper => _letters["paper"];

    // Colours of letters
    public Colour Ivory => _colours["ivory"];
    public Colour Soft => _colours["soft"];
    public Colour Muted => _colours["muted"];
    public Colour Gold => _colours["gold"];
    public Colour Ink => _colours["ink"];
    public Colour Good => _colours["good"];
    public Colour Bad => _colours["bad"];

    /// <summary>The enamel around a thing, from 1, common, to 9, quest. For light ground only.</summary>
    public Colour Rarity(int rarity) => _colours.GetValueOrDefault($"rarity-{rarity}", _colours["rarity-1"]);

    /// <summary>The name of a thing on paper: what is common needs no colour.</summary>
    public Colour RarityName(int rarity) => rarity <= 1 ? Ink : Rarity(rarity);

    private static Dictionary<string, T> Read<T>(Package package, string table, Func<Func<string, string>, T> make)
    {
        using var json = JsonDocument.Parse(package.Bytes(table, AssetType.Table) ?? throw new PackageException($"The skin has no table \"{table}\"."));
        return json.RootElement.GetProperty("Lines").EnumerateArray()
            .ToDictionary(row => row.GetProperty("name").GetString()!, row => make(field => row.GetProperty(field).GetString()!), StringComparer.Ordinal);
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>A material in full light, at rest and in shadow.</summary>
public readonly record struct Ramp(Colour Light, Colour Middle, Colour Dark);

public static class SkinAccess
{
    public static Skin Skin(this SceneObject on) => on.Stage.Service<Skin>();
    public static Skin Skin(this Component on) => on.Stage.Service<Skin>();
}
