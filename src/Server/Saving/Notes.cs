using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Ostrel.Server;

/// <summary>
/// What the parts of the world remember, each in a class of its own that carries <see cref="SavedAttribute"/>. Each is read when it is
/// first asked for. What can't be read any more is set aside in the same file, and its part begins anew.
/// </summary>
[JsonConverter(typeof(Converter))]
public sealed class Notes
{
    private readonly Dictionary<string, object> _notes = [];
    private readonly JsonObject _saved;

    public Notes() : this([]) { }

    private Notes(JsonObject saved) => _saved = saved;

    /// <summary>Hears of notes that could not be read.</summary>
    public Action<string>? Log { get; set; }

    public T Get<T>() where T : class, new()
    {
        var name = SavedAttribute.NameOf(typeof(T));
        if (!_notes.TryGetValue(name, out var notes)) _notes[name] = notes = Read<T>(name) ?? new T();
        return (T)notes;
    }

    private T? Read<T>(string name) where T : class
    {
        if (_saved[name] is not { } saved) return null;
        try { return saved.Deserialize<T>(); }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            Log?.Invoke($"The notes \"{name}\" can't be read and were set aside: {error.Message}");
            _saved[$"{name}.unread"] = saved.DeepClone();
            return null;
        }
    }

    private sealed class Converter : JsonConverter<Notes>
    {
        public override Notes Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            new(JsonSerializer.Deserialize<JsonObject>(ref reader) ?? []);

        public override void Write(Utf8JsonWriter writer, Notes value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var (name, saved) in value._saved)
            {
                if (value._notes.ContainsKey(name)) continue;
                writer.WritePropertyName(name);
                if (saved is null) writer.WriteNullValue();
                else saved.WriteTo(writer);
            }
            foreach (var (name, notes) in value._notes)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, notes, notes.GetType());
            }
            writer.WriteEndObject();
        }
    }
}
