using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>
/// A hero, in the world or not. Here stands what everybody needs; each part of the world keeps its own notes with
/// <see cref="Get{T}"/>, and all of it is saved by itself.
/// </summary>
public sealed class Character : IJsonOnSerializing
{
    private readonly Dictionary<Type, object> _notes = [];

    public required int UserId { get; init; }
    public required int AccountId { get; init; }
    public required string Login { get; init; }
    public required ERaces Race { get; init; }
    public required EGender Gender { get; init; }
    public required ERPGClass Class { get; init; }

    /// <summary>The name of a picture.</summary>
    public required string Avatar { get; set; }
    public int Level { get; set; }

    /// <summary>All that was ever gained.</summary>
    public long Experience { get; set; }

    public Money Money { get; init; } = new();
    public Vitals Vitals { get; init; } = new();
    public DateTimeOffset LastEntered { get; set; }

    /// <summary>The notes as they were saved, by the names of their classes.</summary>
    [JsonInclude]
    private JsonObject Notes { get; init; } = [];

    /// <summary>
    /// What a part of the world remembers of this hero for ever: <c>player.Character.Get&lt;Bag&gt;().Things</c>. It is a plain
    /// class of the part's own with public properties, made at the first call. Its name is the name in the file.
    /// </summary>
    public T Get<T>() where T : class, new()
    {
        if (!_notes.TryGetValue(typeof(T), out var notes)) _notes[typeof(T)] = notes = Notes[typeof(T).Name].Deserialize<T>() ?? new T();
        return (T)notes;
    }

    void IJsonOnSerializing.OnSerializing()
    {
        foreach (var (type, notes) in _notes) Notes[type.Name] = JsonSerializer.SerializeToNode(notes, type);
    }
}

/// <summary>A wallet.</summary>
public sealed class Money
{
    public float Talls { get; set; } = 100;
    public float Gold { get; set; } = 5;
    public int ArtCrystals { get; set; }
    public float Warrior { get; set; }
    public int Trophy { get; set; }
    public int Relicts { get; set; }
}
