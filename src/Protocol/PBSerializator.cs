using System.Buffers;
using ProtoBuf.Meta;

namespace Ostrel.Protocol;

/// <summary>
/// Writes and reads message bodies. Every message class has a key, by which this class finds its writer and reader; the
/// key never leaves the program. All operations may run on several threads at once.
/// </summary>
public static class PBSerializator
{
    /// <summary>The depth up to which messages are written and read. Real ones have a handful of levels.</summary>
    private const int MaxDepth = 512;

    private static readonly Dictionary<Type, int> KnownTypes =
        MessageTypes.All.Select((type, key) => (type, key)).ToDictionary(pair => pair.type, pair => pair.key);

    private static readonly Lazy<Code> Made = new(MakeCode);

    private sealed record Code(TypeModel Model, FlagCheck[] Flags, bool[] MayBeEmpty);

    /// <summary>
    /// Makes the code for all message classes, which takes a third of a second. The first message waits for it, so a
    /// program calls this early, on a thread of its own.
    /// </summary>
    public static void Prepare() => _ = Made.Value;

    /// <summary>The key of a message class, or -1 for any other class.</summary>
    public static int GetKeyImpl(Type type) => KnownTypes.GetValueOrDefault(type, -1);

    /// <summary>Appends a message of the key's class. A key that no class has writes nothing.</summary>
    public static void Serialize(int key, object value, IBufferWriter<byte> writer)
    {
        if (!IsKnown(key)) return;
        CheckDepth(OfClass(key, value));
        Made.Value.Model.Serialize(writer, value);
    }

    /// <summary>
    /// Reads a body into the given message, or into a new one. Throws when the body is malformed; gives null for a key that
    /// no class has.
    /// </summary>
    public static object? Deserialize(int key, object? value, ReadOnlyMemory<byte> body)
    {
        if (!IsKnown(key)) return null;
        if (value is not null) OfClass(key, value);
        Made.Value.Flags[key].Check(body.Span);
        return Made.Value.Model.Deserialize(MessageTypes.All[key], body, value);
    }

    /// <summary>Appends the body of any message.</summary>
    public static void Write(object message, IBufferWriter<byte> writer)
    {
        var key = GetKeyImpl(message.GetType());
        if (key < 0) throw new InvalidOperationException("Unexpected sub-type: " + message.GetType().FullName);
        Serialize(key, message, writer);
    }

    /// <summary>Reads a body into a new message of the given class. Throws when the body is malformed.</summary>
    public static object Read(Type type, ReadOnlyMemory<byte> body) =>
        Deserialize(GetKeyImpl(type), null, body) ?? throw new InvalidOperationException("No message class: " + type.FullName);

    /// <summary>
    /// Whether a message of this class can have no body at all, such as an empty list. The others always write something.
    /// </summary>
    public static bool MayBeEmpty(Type type) => GetKeyImpl(type) is var key and >= 0 && Made.Value.MayBeEmpty[key];

    private static bool IsKnown(int key) => (uint)key < (uint)MessageTypes.All.Length;

    private static object OfClass(int key, object value) => value.GetType() == MessageTypes.All[key]
        ? value
        : throw new InvalidCastException($"A {value.GetType().Name} is no {MessageTypes.All[key].Name}");

    /// <summary>
    /// The serializer limits the depth of what it reads, but not of what it writes. One class alone can hold itself.
    /// </summary>
    private static void CheckDepth(object message, int depth = 0)
    {
        if (depth > MaxDepth) throw new ProtoException("The message is nested too deeply");
        var inner = message switch
        {
            AnimationResponseMessage script => script.Groups,
            AnimationGroupMessage group => group.Items,
            AnimationItemMessage item => item.Items,
            _ => (IEnumerable<object>?)null,
        };
        foreach (var one in inner ?? []) CheckDepth(one, depth + 1);
    }

    private static Code MakeCode()
    {
        var model = RuntimeTypeModel.Create();
        foreach (var type in MessageTypes.All) model.Add(type);
        var compiled = model.Compile();
        compiled.MaxDepth = MaxDepth;
        return new(compiled, FlagCheck.Make(model, MessageTypes.All),
            [.. MessageTypes.All.Select(type => !model[type].GetFields().Any(field => field.IsRequired))]);
    }
}
