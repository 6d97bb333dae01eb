using Ostrel.Engine.Packages;

namespace Ostrel.Engine.Ui;

/// <summary>The typefaces by the names that text styles use. Labels take them from the stage.</summary>
public sealed class Typefaces
{
    private const string Plain = "text", Bold = "text-bold";

    private readonly Dictionary<string, Typeface> _faces;

    public Typefaces(IReadOnlyDictionary<string, byte[]> files) => _faces = files.ToDictionary(file => file.Key, file => new Typeface(file.Value), StringComparer.Ordinal);

    public Typefaces(Package package) : this(package.Assets.Where(asset => asset.Type == AssetType.Font).ToDictionary(asset => asset.Name, package.Bytes)) { }

    /// <summary>The typeface of this name; the one for plain texts when there is none.</summary>
    public Typeface this[string name] => _faces.GetValueOrDefault(name) ?? _faces[Plain];

    /// <summary>The one for words that are set off within a text of this typeface.</summary>
    internal Typeface BoldOf(string name) => name.StartsWith(Plain, StringComparison.Ordinal) ? this[Bold] : this[name];

    /// <summary>The typeface itself, or the plain one when that alone has the character.</summary>
    internal Typeface With(Typeface face, int character) => face.Has(character) || !_faces[Plain].Has(character) ? face : _faces[Plain];
}
