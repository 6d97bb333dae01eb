namespace Transport.Messages.Common.Descriptions.Effects;

/// <summary>What an action does, for hints and for the question whether the player really wants it.</summary>
[ProtoContract]
public sealed class ActionEffectDescriptionMessage
{
    [ProtoMember(1)] public int? Duration { get; set; }
    [ProtoMember(2)] public List<ActionEffectDescriptionMessageItem> ActionEffectItems { get; set; } = [];
    [ProtoMember(3)] public List<string> TextItems { get; set; } = [];
}

[ProtoContract]
public sealed class ActionEffectDescriptionMessageItem
{
    [ProtoMember(1, IsRequired = true)] public int EffectType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int MinEffect { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxEffect { get; set; }
}
