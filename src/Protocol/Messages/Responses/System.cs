namespace Transport.Messages.Responses.System;

[ProtoContract]
public sealed class ShowMessageBoxMessage
{
    [ProtoMember(1, IsRequired = true)] public int MessageBoxType { get; set; }
    [ProtoMember(2)] public string? Caption { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
}

/// <summary>What something costs. A currency that is not set is not asked for. Crystal are art crystals.</summary>
[ProtoContract]
public sealed class SystemPriceResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Key { get; set; }
    [ProtoMember(2)] public float? Talls { get; set; }
    [ProtoMember(3)] public float? Gold { get; set; }
    [ProtoMember(4)] public float? Warrior { get; set; }
    [ProtoMember(5)] public int? Relict { get; set; }
    [ProtoMember(6)] public int? Trophy { get; set; }
    [ProtoMember(7)] public int? Crystal { get; set; }
}
