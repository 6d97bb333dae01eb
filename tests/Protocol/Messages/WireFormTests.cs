/*
 * Holds PBSerializator to the protobuf bytes of its messages. Three tables feed the theories:
 * forms that are written and read, forms that are only read, and bodies that must be refused. One
 * further test takes each class that has a key and compares its filled message with a line of
 * full-messages.txt. The rest cover nesting depth, unknown keys and reading into an existing
 * message. Wire turns bodies into hex and messages into JSON, so a comparison is one of texts.
 */
namespace Ostrel.Tests;

/// <summary>
/// The wire form is what the server expects, so it is held by bytes. A round trip alone would not notice a mistake that
/// writing and reading share.
/// </summary>
public class WireFormTests
{
    /// <summary>
    /// A negative number is widened to 64 bits, which takes ten bytes: nine with seven bits each
    /// and a last one with the remaining bit. ulong.MaxValue has the same bits.
    /// </summary>
    private const string MinusOne = "FF FF FF FF FF FF FF FF FF 01";

    /// <summary>
    /// A field starts with its number * 8 + its wire type: 08 is field 1 as a varint, 12 field 2
    /// with a length, 15 field 2 in four bytes, 19 field 3 in eight. Varints carry seven bits a
    /// byte, lowest first: 150 is 96 01, or 22 + 1 * 128. Zigzag writes n as 2n and a negative n as
    /// -2n - 1, so 5 becomes 0A and -5 becomes 09.
    /// </summary>
    public static TheoryData<object, string> BothWays => new()
    {
        { new EmptyMessage(), "" },
        // A plain number is written even when it is zero, an optional one only when it is set.
        { new SingleIntMessage(0), "08 00" },
        { new SingleIntMessage(150), "08 96 01" },
        { new SingleIntMessage(-1), "08 " + MinusOne },
        { new SingleSignIntMessage(-1), "08 01" },
        { new SingleSignIntMessage(1), "08 02" },
        { new SingleLongMessage(-1), "08 " + MinusOne },
        { new SingleULongMessage(ulong.MaxValue), "08 " + MinusOne },
        { new OptionalIntMessage(), "" },
        { new OptionalIntMessage { Value = 0 }, "08 00" },
        { new TwoIntMessage(), "08 00 10 00" },
        { new BooleanStringIntegerMessage { Value = 0 }, "08 00 18 00" },
        { new UserRowInfoMessage { UserId = 5, Level = 1 }, "08 05 18 01" },
        { new UserRowInfoMessage { UserId = 5, Level = 1, Vip = false }, "08 05 18 01 40 00" },
        { new Tarvo3DMonsterInfoResponseMessage(), "08 00 10 00 18 00 20 00 28 00 30 00 38 00 40 00" },
        { new NewRoundResponseMessage(), "08 00 10 00 18 00 20 00 28 00 30 00" },
        { new DailyTaskMessage { TaskId = 5, MaxCounter = 3 }, "08 05 10 00 18 03" },
        { new UserPanelResponceMessage { Level = 7 }, "18 07" },
        { new AvailableCharactersResponseMessageItem { LastEnterTime = 1_700_000_000_000, Banned = false },
            "08 00 20 00 30 80 D0 95 FF BC 31 38 00" },
        // An absent text is not written, an empty one is.
        { new TextMessage(), "" },
        { new TextMessage(""), "0A 00" },
        { new BooleanStringMessage(false), "08 00" },
        { new LoginRequestMessage("", null, 0), "0A 00 18 00" },
        { new QuestDialogResponseMessage { NpcPhrase = "" }, "08 00 10 00 1A 00" },
        { new LocationResponseMessage { Delayed = true }, "10 01" },
        // Fractions.
        { new UserCashMessage { Gold = 1.5f }, "15 00 00 C0 3F" },
        { new UserCashMessage { Gold = 0 }, "15 00 00 00 00" },
        { new ClanCashMessage(), "0D 00 00 00 00 10 00" },
        { new InsufficientCashResponseMessage { Currency = 2, InsufficientCash = 12.5f }, "08 02 15 00 00 48 41" },
        { new DialogDescriptionItemMessage(0, 0, 2.5, null), "08 00 10 00 19 00 00 00 00 00 00 04 40" },
        { new SystemPriceResponseMessage { Key = 3, Gold = 10 }, "08 03 1D 00 00 20 41" },
        // Lists are one field for each element.
        { new ListIntMessage { Value = [1, 2] }, "08 01 08 02" },
        { new KeyListIntMessage(7), "08 07" },
        { new TournamentTeamRegistrationRequestMessage(1) { Main = ["a", ""] }, "08 01 12 01 61 12 00" },
        { new EnchantmentHintItem { Id = 3, Times = [60, 120] }, "08 03 18 3C 18 78" },
        { new GlobalPositionResponseMessage { Completed = [long.MinValue] }, "08 00 10 00 18 80 80 80 80 80 80 80 80 80 01" },
        // Nested messages, empty ones included.
        { new CombatRequestMessage(2) { Blocks = new() }, "08 02 12 00" },
        { new ThingContextActionRequestMessage { WindowId = -1, Cash = new() { Talls = 0, Gold = 0 } },
            "08 00 10 00 18 01 20 00 32 0A 0D 00 00 00 00 15 00 00 00 00" },
        { new AnimationItemMessage { SourceUserId = -1, TargetUserId = -1, Items = [new()], AdditionalTargets = [5, 9] },
            "08 00 10 01 18 01 28 00 42 08 08 00 10 00 18 00 28 00 50 05 50 09" },
        // Some ids of fighters and windows are written in zigzag, others are not.
        { new KickMessage(2, -5), "08 02 10 09" },
        { new KickMessage(2, 5), "08 02 10 0A" },
        { new CastSpellTargetMessageItem(1) { UserId = 7 }, "08 01 10 0E" },
        { new TeleportResponseMessage { UserId = -1 }, "08 01 10 00 18 00" },
        { new ConfirmMoveResponseMessage { UserId = -1 }, $"08 {MinusOne} 10 00" },
        { new UserEnchantmentsResponseMessage { UserId = -1 }, "08 " + MinusOne },
        { new QuestForward { ForwardId = -1 }, $"10 {MinusOne} 18 00" },
        { new GeneralThingInfoParamsMessage { Strength = -3, MinDamage = 5 }, "08 05 68 05" },
        { new ThingTypeTabsResponseMessage { WindowId = 2, TabIds = [1, 5] }, "08 04 10 01 10 05" },
        { new ShopMagicContentResponseMessage { WindowId = -1 }, "08 00 10 01" },
        // Numbers that a class leaves out, and numbers above 15.
        { new RaceInfo { Race = 4, Count = 2 }, "08 04 18 02" },
        { new ContextQuickButtonHintResponseMessage { HintType = 2, Id = 7, CombatPanelButtonPlace = 0 },
            "08 02 10 07 18 00 20 00 28 00 90 01 00" },
    };

    /// <summary>
    /// The reader takes more than the writer gives: packed lists (0A 02 01 02), also mixed with
    /// single elements, fields in another order, unknown fields, and numbers in four or eight
    /// bytes. A number that comes twice keeps its last value, but a nested message that comes twice
    /// is merged: 10 01 and 28 02 end up in one Blocks. 13 and 14 open and close a group, the older
    /// form of nesting.
    /// </summary>
    public static TheoryData<object, string> ReadOnly => new()
    {
        { new ListIntMessage { Value = [1, 2] }, "0A 02 01 02" },
        { new ListIntMessage { Value = [1, 2] }, "08 01 10 05 08 02" },
        { new ListIntMessage { Value = [1, 2, 3] }, "0A 02 01 02 08 03" },
        { new EnchantmentHintItem { Id = 3, Times = [60, 120] }, "08 03 1A 02 3C 78" },
        { new EmptyMessage(), "08 05 12 02 01 02 1D 00 00 00 00 21 00 00 00 00 00 00 00 00" },
        { new TwoIntMessage(1, 2), "10 02 08 01" },
        { new TwoIntMessage(3, 0), "08 01 08 03" },
        { new TwoIntMessage(5, 6), "0D 05 00 00 00 11 06 00 00 00 00 00 00 00" },
        { new UserCashMessage { Gold = 1.5f }, "11 00 00 00 00 00 00 F8 3F" },
        { new SingleBoolMessage(true), "0D 01 00 00 00" },
        { new CombatRequestMessage { Blocks = new() { Blockhead = 1, Blocklegs = 2 } }, "12 02 10 01 12 02 28 02" },
        { new CombatRequestMessage { Blocks = new() { Blockhead = 1 } }, "13 10 01 14" },
        { new RaceInfo { Race = 4, Count = 2 }, "08 04 10 09 18 02" },
    };

    /// <summary>
    /// Values that are missing or never end, wire types that don't suit the field, lengths beyond
    /// the body (FF FF FF FF 07 is 2,147,483,647), a group left open, and truth values other than 0
    /// and 1. The last row hides such a value inside a nested message.
    /// </summary>
    public static TheoryData<Type, string> Malformed => new()
    {
        { typeof(SingleIntMessage), "08" },
        { typeof(SingleIntMessage), "08 FF FF" },
        { typeof(SingleIntMessage), "0A 01 05" },
        { typeof(TextMessage), "0A 05 61" },
        { typeof(TextMessage), "0A FF FF FF FF 07" },
        { typeof(TextMessage), "08 05" },
        { typeof(CombatRequestMessage), "12 7F 10 01" },
        { typeof(CombatRequestMessage), "13 10 01" },
        { typeof(SingleBoolMessage), "08 02" },
        { typeof(SingleBoolMessage), "0D 02 00 00 00" },
        { typeof(UserRowInfoMessage), "08 05 40 02" },
        { typeof(PlayerListResponseMessage), "08 01 12 06 08 05 18 01 40 03" },
    };

    [Theory, MemberData(nameof(BothWays))]
    public void A_message_has_its_bytes_both_ways(object message, string bytes)
    {
        Assert.Equal(bytes, Wire.Write(message));
        // In the JSON an absent value is null, so a zero that got lost on the way would show.
        Assert.Equal(Wire.Show(message), Wire.Show(Wire.Read(message.GetType(), bytes)));
    }

    [Theory, MemberData(nameof(ReadOnly))]
    public void Other_spellings_of_a_message_are_understood(object message, string bytes) =>
        Assert.Equal(Wire.Show(message), Wire.Show(Wire.Read(message.GetType(), bytes)));

    [Theory, MemberData(nameof(Malformed))]
    public void A_malformed_body_is_refused(Type type, string bytes) =>
        Assert.ThrowsAny<Exception>(() => Wire.Read(type, bytes));

    [Fact]
    public void Every_field_of_every_class_has_its_number_and_form()
    {
        var lines = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "full-messages.txt"));
        // The line number of a class is its place in the order of keys. A new class must therefore
        // get a key above the others, or the lines after it no longer match.
        Type[] types = [.. typeof(EmptyMessage).Assembly.GetTypes().Where(type => PBSerializator.GetKeyImpl(type) >= 0).OrderBy(PBSerializator.GetKeyImpl)];
        for (var key = 0; key < types.Length; key++)
        {
            var type = types[key];
            // Past the end of the file this gives null, so a new class fails with the message
            // below, which contains the line to add, and not with an index error.
            var (full, held) = (FullMessage.Of(type), lines.ElementAtOrDefault(key));
            var written = $"{type.Name} {Wire.Write(full).Replace(" ", "")}";
            Assert.True(held == written, $"""
                Line {key + 1} of full-messages.txt holds
                {held ?? "nothing yet"}
                but {type.Name} is written as
                {written}
                What the server knows never changes. For a new class, or a new field of a class, put this line there.
                """);
            Assert.Equal(Wire.Show(full), Wire.Show(Wire.Read(type, Wire.Write(full))));
            // The full message sets what it can; the bare one tests the other end, where optional
            // values and lists are absent.
            var bare = Activator.CreateInstance(type)!;
            Assert.Equal(Wire.Show(bare), Wire.Show(Wire.Read(type, Wire.Write(bare))));
        }
        // The loop only looks at lines that have a class; this finds lines left over at the end.
        Assert.Equal(types.Length, lines.Length);
    }

    /// <summary>
    /// 0x0B opens a group in field 1, a number in this class, and 0x43 one in field 8, the nested
    /// items. A reader that recursed into each without a limit would overflow the stack, which in
    /// .NET ends the whole test run and can't be caught.
    /// </summary>
    [Theory]
    [InlineData(0x0B)]
    [InlineData(0x43)]
    public void Endless_nesting_is_refused(byte startOfGroup) => Assert.ThrowsAny<Exception>(() =>
        PBSerializator.Read(typeof(AnimationItemMessage), Enumerable.Repeat(startOfGroup, 500_000).ToArray()));

    [Fact]
    public void Nesting_is_limited_when_writing_and_in_messages_that_hold_their_length()
    {
        var item = new AnimationItemMessage();
        for (var depth = 0; depth < 100_000; depth++) item = new() { Items = [item] };
        Assert.ThrowsAny<Exception>(() => Wire.Write(item));

        List<byte> body = [];
        // Builds the body from the inside out: each round puts key 42, field 8 with a length, and
        // the length of what is there in front. It grows from nothing to 42 00, then 42 02 42 00.
        // The lengths are all true, so the depth is the only ground for refusing it.
        for (var depth = 0; depth < 2_000; depth++)
        {
            List<byte> length = [];
            for (var rest = body.Count; ; rest >>= 7)
            {
                // Seven bits a turn, with the top bit set while more follow: 128 becomes 80 01.
                length.Add((byte)(rest > 127 ? rest & 127 | 128 : rest));
                if (rest <= 127) break;
            }
            body = [0x42, .. length, .. body];
        }
        Assert.ThrowsAny<Exception>(() => PBSerializator.Read(typeof(AnimationItemMessage), body.ToArray()));
    }

    [Fact]
    public void A_key_that_no_class_has_does_nothing()
    {
        var writer = new System.Buffers.ArrayBufferWriter<byte>();
        // Types without a key give -1, so one above the maximum is the first key that is free at
        // the end.
        var beyond = typeof(PBSerializator).Assembly.GetTypes().Max(PBSerializator.GetKeyImpl) + 1;
        PBSerializator.Serialize(beyond, new EmptyMessage(), writer);
        PBSerializator.Serialize(-1, new SingleIntMessage(1), writer);
        Assert.Equal(0, writer.WrittenCount);
        Assert.Null(PBSerializator.Deserialize(beyond, null, default));
        Assert.Equal(-1, PBSerializator.GetKeyImpl(typeof(string)));
        // A known key with a message of another class must fail aloud, unlike an unknown key,
        // which writes nothing.
        Assert.Throws<InvalidCastException>(() => PBSerializator.Serialize(20, new TextMessage("x"), writer));
    }

    [Fact]
    public void A_given_message_is_filled()
    {
        var list = new ListIntMessage { Value = [1] };
        Assert.Same(list, PBSerializator.Deserialize(PBSerializator.GetKeyImpl(typeof(ListIntMessage)), list, Wire.Bytes("08 02")));
        // Reading appends to the list that is there and doesn't replace it.
        Assert.Equal([1, 2], list.Value);
    }
}
