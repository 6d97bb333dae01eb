using System.Text.Json.Serialization;

namespace Ostrel.Engine.Packages;

/// <summary>One entry of a package. Several assets may share a file: sprites are rectangles of one picture.</summary>
/// <param name="Rect">Of a sprite: x, y, width and height in pixels, y counted from the lower edge of the picture.</param>
/// <param name="Scale">Pixels for one canvas unit.</param>
public sealed record Asset(
    string Name,
    AssetType Type,
    string File,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] int[]? Rect = null,
    [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] float Scale = 0);

/// <summary>The list of contents that every package carries as package.json.</summary>
/// <param name="Main">The name of the asset that stands for the whole package, if there is one.</param>
public sealed record PackageList(string? Main, IReadOnlyList<Asset> Assets);

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, UseStringEnumConverter = true, WriteIndented = true, NewLine = "\n")]
[JsonSerializable(typeof(PackageList))]
internal sealed partial class PackageJson : JsonSerializerContext;
