namespace Transport.Messages.Requests.Combat.Actions;

/// <summary>TargetType 1 is a character, 2 a cell. Cells are counted from one.</summary>
[ProtoContract]
public sealed class CastSpellTargetMessageItem
{
    public CastSpellTargetMessageItem() { }

    public CastSpellTargetMessageItem(int targetType) => TargetType = targetType;

    [ProtoMember(1, IsRequired = true)] public int TargetType { get; set; }
    [ProtoMember(2, DataFormat = DataFormat.ZigZag)] public int? UserId { get; set; }
    [ProtoMember(3)] public int? X { get; set; }
    [ProtoMember(4)] public int? Y { get; set; }
}

[ProtoContract]
public sealed class CastSpellRequestMessage
{
    public CastSpellRequestMessage() { }

    public CastSpellRequestMessage(int spellId, int round)
    {
        SpellId = spellId;
        Round = round;
    }

    [ProtoMember(1, IsRequired = true)] public int SpellId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Round { get; set; }
    [ProtoMember(3)] public List<CastSpellTargetMessageItem> Targets { get; set; } = [];
}

/// <summary>Cells are counted from one.</summary>
[ProtoContract]
public sealed class CombatMoveRequestMessage
{
    public CombatMoveRequestMessage() { }

    public CombatMoveRequestMessage(int round, int x, int y)
    {
        Round = round;
        X = x;
        Y = y;
    }

    [ProtoMember(1, IsRequired = true)] public int Round { get; set; }
    [ProtoMember(2, IsRequired = true)] public int X { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Y { get; set; }
}

/// <summary>What a fighter does in a round.</summary>
[ProtoContract]
public sealed class CombatRequestMessage
{
    public CombatRequestMessage() { }

    public CombatRequestMessage(int roundNum) => RoundNum = roundNum;

    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2)] public BlocksMessage? Blocks { get; set; }
    [ProtoMember(3)] public List<KickMessage> Kicks { get; set; } = [];
}

/// <summary>Which hand guards which part of the body: 1 is the left one, 2 the right one. An unset part is open.</summary>
[ProtoContract]
public sealed class BlocksMessage
{
    [ProtoMember(1)] public int? Blockbody { get; set; }
    [ProtoMember(2)] public int? Blockhead { get; set; }
    [ProtoMember(3)] public int? Blocklefthand { get; set; }
    [ProtoMember(4)] public int? Blockrighthand { get; set; }
    [ProtoMember(5)] public int? Blocklegs { get; set; }
}

/// <summary>
/// A blow or a spell. ActionType: 1 spell, 3 right hand, 4 left hand. TargetBody: 1 head, 2 body, 3 left hand, 4 right hand,
/// 5 legs.
/// </summary>
[ProtoContract]
public sealed class KickMessage
{
    public KickMessage() { }

    public KickMessage(int actionType, int target)
    {
        ActionType = actionType;
        Target = target;
    }

    [ProtoMember(1, IsRequired = true)] public int ActionType { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int Target { get; set; }
    [ProtoMember(3)] public int? TargetBody { get; set; }
    [ProtoMember(4)] public int? SpellId { get; set; }
}
