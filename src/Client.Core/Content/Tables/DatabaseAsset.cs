using System.Text.Json;

namespace Ostrel.Client;

/// <summary>A stored table: an object with "Lines", a list of rows with named fields.</summary>
public sealed class DatabaseAsset(byte[] json)
{
    private static readonly JsonSerializerOptions AnyCase = new() { PropertyNameCaseInsensitive = true };

    private sealed record Table<T>(T[]? Lines);

    public IReadOnlyList<T> Lines<T>() => JsonSerializer.Deserialize<Table<T>>(json, AnyCase)?.Lines ?? [];
}
