namespace Transport.Messages.Common.List;

/// <summary>SYSTEM_PRICE_WITH_LIST_REQUEST: A key and a list of integers.</summary>
[ProtoContract]
public sealed class KeyListIntMessage
{
    public KeyListIntMessage() { }

    public KeyListIntMessage(int key) => Key = key;

    [ProtoMember(1, IsRequired = true)] public int Key { get; set; }
    [ProtoMember(2)] public List<int> Value { get; set; } = [];
}

/// <summary>COMBAT_USERS_WITH_CHANGING_STATES_RESPONSE: A list of integers.</summary>
[ProtoContract]
public sealed class ListIntMessage
{
    [ProtoMember(1)] public List<int> Value { get; set; } = [];
}

/// <summary>An integer and a text.</summary>
[ProtoContract]
public sealed class IntStringMessage
{
    [ProtoMember(1, IsRequired = true)] public int IntValue { get; set; }
    [ProtoMember(2)] public string? StringValue { get; set; }
}

/// <summary>TARVO3D_GET_SOME_CLAN_ON_LOCATION_LIST_RESPONSE: A list of IntStringMessage.</summary>
[ProtoContract]
public sealed class ListIntStringMessage
{
    [ProtoMember(1)] public List<IntStringMessage> Value { get; set; } = [];
}

/// <summary>TARVO3D_STEAM_GET_NON_PUBLISHED_ACHIEVEMENTS_RESPONSE: A list of texts.</summary>
[ProtoContract]
public sealed class ListStringMessage
{
    [ProtoMember(1)] public List<string> Value { get; set; } = [];
}

/// <summary>ARTEFACT_INFO_REQUEST, TOURNAMENT_CONFIRM_REQUEST, MOVE_MODE_RESPONCE: Three integers.</summary>
[ProtoContract]
public sealed class ThreeIntMessage
{
    public ThreeIntMessage() { }

    public ThreeIntMessage(int value1, int value2, int value3)
    {
        Value1 = value1;
        Value2 = value2;
        Value3 = value3;
    }

    [ProtoMember(1, IsRequired = true)] public int Value1 { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Value2 { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Value3 { get; set; }
}

/// <summary>A list of ThreeIntMessage.</summary>
[ProtoContract]
public sealed class ThreeIntMessageList
{
    [ProtoMember(1)] public List<ThreeIntMessage> Item { get; set; } = [];
}

/// <summary>Two integers.</summary>
[ProtoContract]
public sealed class TwoIntMessage
{
    public TwoIntMessage() { }

    public TwoIntMessage(int value1, int value2)
    {
        Value1 = value1;
        Value2 = value2;
    }

    [ProtoMember(1, IsRequired = true)] public int Value1 { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Value2 { get; set; }
}

/// <summary>
/// REPAIR_SOME_INVENTORY_WITH_DRESS_ON_REQUEST, SELECT_LOGON_CHEST_RESPONSE, TARVO3D_COMBAT_REFRESH_STATE_VISUAL_EFFECTS,
/// TARVO3D_COMBAT_PARTICIPANT_RESPONSE: A list of TwoIntMessage.
/// </summary>
[ProtoContract]
public sealed class TwoIntMessageList
{
    [ProtoMember(1)] public List<TwoIntMessage> Item { get; set; } = [];
}

/// <summary>OFFLINE_MESSAGE_REQUEST, DIALOG_NOTIFICATION_RESPONSE: Two texts.</summary>
[ProtoContract]
public sealed class TwoStringMessage
{
    public TwoStringMessage() { }

    public TwoStringMessage(string? value1, string? value2)
    {
        Value1 = value1;
        Value2 = value2;
    }

    [ProtoMember(1)] public string? Value1 { get; set; }
    [ProtoMember(2)] public string? Value2 { get; set; }
}
