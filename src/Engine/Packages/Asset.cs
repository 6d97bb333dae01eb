using System.Globalization;
using System.Text.Json.Serialization;

namespace Ostrel.Engine.Packages;

/// <summary>One entry of a package. Several assets may share a file: sprites are rectangles of one picture.</summary>
public sealed record Asset(string Name, AssetType Type, string File)
{
    /// <summary>Of a picture that is kept at several sizes: its pixels for each canvas unit. The file of each is named "File@2".</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public float[]? Scales { get; init; }

    /// <summary>Of a sprite: x, y, width and height in canvas units, counted from the upper left of its picture.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int[]? Rect { get; init; }

    /// <summary>Of a frame: the margins that never stretch, from the left clockwise.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int[]? Cuts { get; init; }

    /// <summary>Of a sprite: how much of it, from the left clockwise, is shadow and glow around what it shows.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int[]? Outside { get; init; }

    /// <summary>The file that holds the picture at this scale.</summary>
    public string FileAt(float scale) => string.Create(CultureInfo.InvariantCulture, $"{File}@{scale}");

    internal IEnumerable<string> Files => Scales == null ? [File] : Scales.Select(FileAt);
}

/// <summary>The list of contents that every package carries as package.json.</summary>
/// <param name="Main">The name of the asset that stands for the whole package, if there is one.</param>
public sealed record PackageList(string? Main, IReadOnlyList<Asset> Assets);

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, WriteIndented = false)]
[JsonSerializable(typeof(PackageList))]
internal sealed partial class PackageJson : JsonSerializerContext;
