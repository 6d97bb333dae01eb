namespace Transport.Messages.Requests.Combat.Buttons;

/// <summary>
/// GET_ACTION_EFFECT_DESCRIPTION_REQUEST: Asks what a button would do: the button's type and id and the target (zigzag).
/// </summary>
[ProtoContract]
public sealed class GetActionEffectDescriptionRequestMessage
{
    public GetActionEffectDescriptionRequestMessage() { }

    public GetActionEffectDescriptionRequestMessage(int buttonType, int buttonId, int targetId)
    {
        ButtonType = buttonType;
        ButtonId = buttonId;
        TargetId = targetId;
    }

    [ProtoMember(1, IsRequired = true)] public int ButtonType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(3, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int TargetId { get; set; }
}

/// <summary>
/// USE_SKILL_REQUEST, USE_DODGE_REQUEST, USE_QUICK_SLOT_REQUEST: Uses a combat button (a skill, a dodge or a quick slot)
/// in a round. The client always sets Target (zigzag) and sets X and Y, in the one-based cell coordinates of the wire,
/// only when a cell was chosen.
/// </summary>
[ProtoContract]
public sealed class UseQuickButtonRequestMessage
{
    public UseQuickButtonRequestMessage() { }

    public UseQuickButtonRequestMessage(int buttonId, int round)
    {
        ButtonId = buttonId;
        Round = round;
    }

    [ProtoMember(1, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Round { get; set; }
    [ProtoMember(3, DataFormat = DataFormat.ZigZag)] public int? Target { get; set; }
    [ProtoMember(4)] public int? X { get; set; }
    [ProtoMember(5)] public int? Y { get; set; }
}
