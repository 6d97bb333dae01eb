/*
 * Looks through serialized protobuf bodies for flags that hold more than 1, without building the
 * messages. Make turns the model's classes into a graph of checks, linked by field number, and
 * marks those from which a flag can be reached. Check then walks a body along that graph, with
 * Fields reading one field at a time, and throws a ProtoException at the first bad flag.
 */
using ProtoBuf.Meta;

namespace Ostrel.Protocol;

/// <summary>
/// Refuses a body in which a flag is neither 0 nor 1: the serializer would take any other number for true. Says nothing
/// about a body that is malformed in another way, since the serializer refuses that itself.
/// </summary>
internal sealed class FlagCheck
{
    /// <summary>
    /// Walk calls itself for each nested message or group; the limit keeps a deeply nested body
    /// from exhausting the stack.
    /// </summary>
    private const int MaxDepth = 512;

    private readonly HashSet<int> _flags = [];
    private readonly Dictionary<int, FlagCheck> _inner = [];
    /// <summary>
    /// Set when this class or one it leads to has a flag; other bodies are skipped unread.
    /// </summary>
    private bool _needed;

    /// <summary>The checks of the given classes, in their order.</summary>
    public static FlagCheck[] Make(RuntimeTypeModel model, IReadOnlyList<Type> types)
    {
        // All checks exist before any is filled, so that classes can refer to themselves or to
        // each other.
        var checks = types.ToDictionary(type => type, _ => new FlagCheck());
        foreach (var (type, check) in checks)
            foreach (var field in model[type].GetFields())
            {
                if (field.MemberType == typeof(bool) || field.MemberType == typeof(bool?)) check._flags.Add(field.FieldNumber);
                if (checks.TryGetValue(field.ItemType ?? field.MemberType, out var inner)) check._inner[field.FieldNumber] = inner;
            }
        // Has to wait until all links are in place. Each search starts with an empty set of its
        // own.
        foreach (var check in checks.Values) check._needed = check.Reaches(check => check._flags.Count > 0, []);
        return [.. types.Select(type => checks[type])];
    }

    public void Check(ReadOnlySpan<byte> body)
    {
        if (_needed) Walk(this, new Fields(body), 0);
    }

    /// <summary>
    /// Add returns false for a check already visited, which ends the search in a cycle.
    /// </summary>
    private bool Reaches(Predicate<FlagCheck> found, HashSet<FlagCheck> seen) =>
        seen.Add(this) && (found(this) || _inner.Values.Any(inner => inner.Reaches(found, seen)));

    /// <summary>Goes through the fields of one message. <paramref name="check"/> is null for an unknown message.</summary>
    private static Fields Walk(FlagCheck? check, Fields fields, int depth)
    {
        while (depth < MaxDepth && fields.Next() && fields.Wire != WireType.EndGroup)
        {
            var inner = check?._inner.GetValueOrDefault(fields.Number);
            // A group has no length in front, so even an unknown one is walked to its end; the
            // returned copy carries on behind it.
            if (fields.Wire == WireType.StartGroup) fields = Walk(inner, fields, depth + 1);
            else if (fields.Wire == WireType.String && inner is { _needed: true }) Walk(inner, new Fields(fields.Bytes), depth + 1);
            else if (fields.Value > 1 && check is not null && check._flags.Contains(fields.Number))
                throw new ProtoException($"Field {fields.Number} is a flag and holds {fields.Value}");
        }
        return fields;
    }

    /// <summary>Steps through the fields of a body, and ends early where it is malformed.</summary>
    private ref struct Fields(ReadOnlySpan<byte> body)
    {
        private ReadOnlySpan<byte> _rest = body;

        public int Number { get; private set; }
        public WireType Wire { get; private set; }
        public ulong Value { get; private set; }
        public ReadOnlySpan<byte> Bytes { get; private set; }

        public bool Next()
        {
            // Fields with bytes and groups hold no number, and must not keep that of the field
            // before.
            Value = 0;
            if (!Varint(out var header)) return false;
            // The low three bits are the wire type: header 8 is field 1 as a varint, 18 is field 2
            // with bytes.
            Number = (int)(header >> 3);
            Wire = (WireType)(header & 7);
            return Wire switch
            {
                WireType.Varint => Varint(out var value) && Keep(value),
                WireType.Fixed32 => Take(4) && Keep(BitConverter.ToUInt32(Bytes)),
                WireType.Fixed64 => Take(8) && Keep(BitConverter.ToUInt64(Bytes)),
                WireType.String => Varint(out var length) && Take(length),
                WireType.StartGroup or WireType.EndGroup => true,
                _ => false,
            };
        }

        private bool Keep(ulong value)
        {
            Value = value;
            return true;
        }

        private bool Take(ulong length)
        {
            // Compared as ulong before the casts, since a length beyond int would wrap.
            if (length > (ulong)_rest.Length) return false;
            Bytes = _rest[..(int)length];
            _rest = _rest[(int)length..];
            return true;
        }

        private bool Varint(out ulong value)
        {
            value = 0;
            // Seven bits a byte, lowest first, and ten bytes at most for 64 bits: AC 02 gives 44 +
            // (2 << 7) = 300. _rest moves only on success.
            for (var i = 0; i < _rest.Length && i < 10; i++)
            {
                value |= (ulong)(_rest[i] & 0x7F) << (7 * i);
                if (_rest[i] >= 0x80) continue;
                _rest = _rest[(i + 1)..];
                return true;
            }
            return false;
        }
    }
}
