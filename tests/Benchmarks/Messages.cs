/*
 * Measures writing and reading of three large messages through the serializer alone, through
 * PBSerializator and, for writing, as a whole frame. Run hands Compare a factory for each message;
 * Compare makes one instance to write and one byte array to read, then leaves the timing to the
 * table. The factories build fixed contents, so sizes are the same from run to run.
 */
using System.Buffers;
using ProtoBuf.Meta;

namespace Ostrel.Benchmarks;

/// <summary>The largest messages, beside the serializer called directly; and what receiving costs beyond the message itself.</summary>
public sealed class Messages : IBenchmark
{
    public void Run(Table table)
    {
        Compare(table, "A location (60,000 letters)", Location);
        Compare(table, "A tab of 200 things", Things);
        Compare(table, "An animation script (40 blows)", Script);
    }

    private static void Compare<T>(Table table, string what, Func<T> make) where T : class, new()
    {
        var message = make();
        var body = new ArrayBufferWriter<byte>();
        var direct = RuntimeTypeModel.Default;
        PBSerializator.Write(message, body);
        // This has to be a copy: the ways of writing below rewind and overwrite the same buffer,
        // while the ways of reading still need these bytes.
        var bytes = body.WrittenMemory.ToArray();
        Console.WriteLine($"  {what}, {bytes.Length:N0} bytes");
        // Rewinding before a write keeps the buffer's memory but drops its contents, so the
        // messages do not pile up and the buffer need not grow again.
        table.Compare("write",
            ("serializer alone", () => { body.ResetWrittenCount(); direct.Serialize(body, message); }),
            ("PBSerializator", () => { body.ResetWrittenCount(); PBSerializator.Write(message, body); }),
            ("whole frame", () => Frame.Encode(1, 0, message)));
        // Making the message by hand shows what its objects and strings cost without any parsing,
        // a floor to hold the two readers against.
        table.Compare("read",
            ("serializer alone", () => direct.Deserialize<T>(new ReadOnlyMemory<byte>(bytes))),
            ("PBSerializator", () => PBSerializator.Read(typeof(T), bytes)),
            ("the message itself, made by hand", () => make()));
    }

    /// <summary>Every text of a received message is new, so these are too.</summary>
    private static string New(string text) => new(text.AsSpan());

    private static LocationResponseMessage Location() => new() { LocationXml = new string('x', 60_000) };

    /// <summary>
    /// The inventory ids run on without a gap or a repeat: thing 3 gets 6 and 7, and the last
    /// thing, 199, gets 398 and 399.
    /// </summary>
    private static ThingTabInventoryResponseMessage Things() => new()
    {
        WindowId = 2,
        Things = Make(200, i => new ThingItemMessage
        {
            ThingId = i, Image = New("sword_of_the_north"), Name = New("Sword of the north"), Level = 7,
            Inventories = Make(2, j => new InventoryItemMessage { InventoryId = i * 2 + j, Quantity = 1, CanUse = 0 }),
        }),
    };

    /// <summary>
    /// Forty groups hold two steps each, and each of those holds two more: 80 outer and 160 nested
    /// items.
    /// </summary>
    private static AnimationResponseMessage Script() => new()
    {
        Groups = Make(40, i => new AnimationGroupMessage
        {
            ActionType = 2,
            Items = Make(2, _ => new AnimationItemMessage
            {
                SourceUserId = i, TargetUserId = -i, Animation = New("attack_right_hand"), Value = 12,
                Items = Make(2, _ => new AnimationItemMessage { SourceUserId = i, TargetUserId = -i, VisualEffect = 1 }),
            }),
        }),
    };

    private static List<T> Make<T>(int count, Func<int, T> make)
    {
        var list = new List<T>(count);
        for (var i = 0; i < count; i++) list.Add(make(i));
        return list;
    }
}
