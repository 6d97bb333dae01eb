namespace Transport.Messages.Responses.User.Enchantments;

/// <summary>
/// USER_ENCHANTMENTS_HINT_BY_GROUP_RESPONSE: The hint of one group of enchantments on a user: the user id, the group id,
/// whether the group holds a single kind of enchantment, the enchantments and the highlight frame of the group's icon.
/// </summary>
[ProtoContract]
public sealed class EnchantmentHintByGroupResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool SingleEnchantmentType { get; set; }
    [ProtoMember(4)] public List<EnchantmentHintItem> Items { get; set; } = [];
    [ProtoMember(5, IsRequired = true)] public int Frame { get; set; }
}

/// <summary>
/// One enchantment of the group (the message type of this namespace, distinct from the interface class of the same simple
/// name): its id, its effects, and its remaining durations in seconds, one per instance of the enchantment.
/// </summary>
[ProtoContract]
public sealed class EnchantmentHintItem
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public List<EnchantmentHintAction> Actions { get; set; } = [];
    [ProtoMember(3)] public List<long> Times { get; set; } = [];
}

/// <summary>
/// One effect of an enchantment: the effect id, its value where it has one, and whether the value is a percentage.
/// </summary>
[ProtoContract]
public sealed class EnchantmentHintAction
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public int? Value { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool Percent { get; set; }
}

/// <summary>
/// One change: Add true adds an enchantment with this Id and Frame; Add false removes the first enchantment with this Id
/// (Frame is then not used).
/// </summary>
[ProtoContract]
public sealed class EnchantmentData
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Add { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Frame { get; set; }
}

/// <summary>REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE: Changes to the enchantments panel, applied in list order.</summary>
[ProtoContract]
public sealed class RefreshEnchantmentsPanelResponseMessage
{
    [ProtoMember(1)] public List<EnchantmentData> Enchantments { get; set; } = [];
}
