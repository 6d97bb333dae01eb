namespace Transport.Messages.Responses.User.Enchantments;

/// <summary>What is behind one icon of the panel of enchantments.</summary>
[ProtoContract]
public sealed class EnchantmentHintByGroupResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool SingleEnchantmentType { get; set; }
    [ProtoMember(4)] public List<EnchantmentHintItem> Items { get; set; } = [];
    [ProtoMember(5, IsRequired = true)] public int Frame { get; set; }
}

/// <summary>Times are the seconds that are left, for each time that it was cast.</summary>
[ProtoContract]
public sealed class EnchantmentHintItem
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public List<EnchantmentHintAction> Actions { get; set; } = [];
    [ProtoMember(3)] public List<long> Times { get; set; } = [];
}

[ProtoContract]
public sealed class EnchantmentHintAction
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public int? Value { get; set; }
    [ProtoMember(3, IsRequired = true)] public bool Percent { get; set; }
}

/// <summary>Something new in the panel (Add), or gone from it.</summary>
[ProtoContract]
public sealed class EnchantmentData
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Add { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Frame { get; set; }
}

[ProtoContract]
public sealed class RefreshEnchantmentsPanelResponseMessage
{
    [ProtoMember(1)] public List<EnchantmentData> Enchantments { get; set; } = [];
}
