namespace Transport.Messages.Common.Single;

/// <summary>LEAVECLAN_REQUEST, INVENTORY_WEAR_REQUEST: One integer that may be left unset.</summary>
[ProtoContract]
public sealed class OptionalIntMessage
{
    [ProtoMember(1)] public int? Value { get; set; }
}

/// <summary>
/// RETURN_TO_VUZEROVI_REQUEST, REPAIR_ALL_THINGS_REQUEST, SPELL_ICON_DISABLE_BY_MANA, CLIENT_VERSION_CHECK_RESPONSE,
/// TARVO3D_TROOP_ACCEPT_INVITATION_RESPONSE, TARVO3D_CHECK_PRESENT_LOGINS_RESPONSE: One flag.
/// </summary>
[ProtoContract]
public sealed class SingleBoolMessage
{
    public SingleBoolMessage() { }

    public SingleBoolMessage(bool value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public bool Value { get; set; }
}

/// <summary>One integer, the most common request body.</summary>
[ProtoContract]
public sealed class SingleIntMessage
{
    public SingleIntMessage() { }

    public SingleIntMessage(int value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
}

/// <summary>
/// SOCIAL_AUTH_LONG_POLLING_REQUEST, SERVER_DATETIME_RESPONSE, GET_CLIENT_ID_RESPONSE: One 64-bit integer.
/// </summary>
[ProtoContract]
public sealed class SingleLongMessage
{
    public SingleLongMessage() { }

    public SingleLongMessage(long value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public long Value { get; set; }
}

/// <summary>USER_ENCHANTMENTS_REQUEST: One integer in zigzag form.</summary>
[ProtoContract]
public sealed class SingleSignIntMessage
{
    public SingleSignIntMessage() { }

    public SingleSignIntMessage(int value) => Value = value;

    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int Value { get; set; }
}

/// <summary>
/// TARVO3D_GET_INTEGRATORS_GOLD_PRICES_REQUEST, BUY_GOLD_BY_STEAM_FINALIZE_REQUEST: One unsigned 64-bit integer.
/// </summary>
[ProtoContract]
public sealed class SingleULongMessage
{
    public SingleULongMessage() { }

    public SingleULongMessage(ulong value) => Value = value;

    [ProtoMember(1, IsRequired = true)] public ulong Value { get; set; }
}
