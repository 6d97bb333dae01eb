namespace Transport.Messages.Requests.Combat.Buttons;

/// <summary>Asks what a button would do to a fighter. ButtonType is an <see cref="EQuickButtonType"/>.</summary>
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

/// <summary>A skill, a dodge or a thing; the request's id says which. Cells are counted from one.</summary>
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
