namespace Transport.Messages.Responses.System;

/// <summary>
/// SHOW_MESSAGE_BOX_RESPONSE: A message box to show, with its Caption and Message texts; MessageBoxType is carried but
/// the client shows every such box in the same way.
/// </summary>
[ProtoContract]
public sealed class ShowMessageBoxMessage
{
    [ProtoMember(1, IsRequired = true)] public int MessageBoxType { get; set; }
    [ProtoMember(2)] public string? Caption { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
}

/// <summary>
/// SYSTEM_PRICE_RESPONSE: Key is a price key (the client does not read it), and the price consists of the amounts set in
/// talls, gold and warrior currency (floats) and in relicts, trophies and art crystals (Crystal; integers). A currency
/// without a value counts as 0 in the price shown.
/// </summary>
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
