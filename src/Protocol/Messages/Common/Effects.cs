namespace Transport.Messages.Common.Descriptions.Effects;

/// <summary>The description of what an action does: an optional duration, the effect items and lines of text.</summary>
[ProtoContract]
public sealed class ActionEffectDescriptionMessage
{
    [ProtoMember(1)] public int? Duration { get; set; }
    [ProtoMember(2)] public List<ActionEffectDescriptionMessageItem> ActionEffectItems { get; set; } = [];
    [ProtoMember(3)] public List<string> TextItems { get; set; } = [];
}

/// <summary>One effect of an action: its effect type and the least and greatest effect.</summary>
[ProtoContract]
public sealed class ActionEffectDescriptionMessageItem
{
    [ProtoMember(1, IsRequired = true)] public int EffectType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MinEffect { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxEffect { get; set; }
}
