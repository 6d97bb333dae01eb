namespace Transport.Messages.Requests.Combat.Actions;

/// <summary>
/// One target of a spell. The client sends TargetType 1 with UserId set (zigzag) for a character, and TargetType 2 with X
/// and Y set, in the one-based cell coordinates of the wire, for a cell; a spell aimed at a character and a cell has one
/// element of each, the character first.
/// </summary>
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

/// <summary>CASTSPELL_REQUEST: Casts a spell in a round at its targets, in the order they were added.</summary>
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

/// <summary>
/// COMBAT_MOVE_REQUEST: Moves the player's fighter in a round to the cell X, Y, in the one-based cell coordinates of the
/// wire.
/// </summary>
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

/// <summary>
/// COMBAT_REQUEST: The player's turn in a round: the round's number, the blocks and the kicks, one element per attack or
/// spell.
/// </summary>
[ProtoContract]
public sealed class CombatRequestMessage
{
    public CombatRequestMessage() { }

    public CombatRequestMessage(int roundNum) => RoundNum = roundNum;

    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2)] public BlocksMessage? Blocks { get; set; }
    [ProtoMember(3)] public List<KickMessage> Kicks { get; set; } = [];
}

/// <summary>
/// The blocks of a round: for each body part that is blocked (body, head, left hand, right hand, legs) the number of the
/// hand that blocks it, 1 for the left and 2 for the right; a part that is not blocked stays unset.
/// </summary>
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
/// One attack or spell of a round: the action's type, a value of the ActionType enumeration (1 SPELL, 2 RIGHTHANDKICK, 3
/// LEFTHANDKICK, 4 WITHOUTHANDLE, 5 RIPOSTE, 6 THINGEFFECT), the target (zigzag), and optionally the body part aimed at,
/// a value of TargetBody (1 Head, 2 Body, 3 LeftHand, 4 RightHand, 5 Legs), and the spell. The client sends an attack
/// with TargetBody set and a spell with ActionType 1 and SpellId set.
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
