namespace Transport.Messages.Responses.Chat;

/// <summary>
/// CHAT_RESPONCE: One chat message: its text, the sender's user id and name (Sender), its kind (Type, a value of the
/// enumeration EChatMessageType: 0 MSG_COMMON, 1 MSG_ADMIN, 2 MSG_PRIVATE, 3 MSG_SYSTEM, 4 MSG_CLAN, 5 MSG_INFO, 6
/// MSG_ALLIANCE, 7 MSG_GLOBAL, 8 MSG_TEST, 9 MSG_TEAM, 10 MSG_OFFLINE, 11 MSG_FIND_GROUP, 12 MSG_TROOP; it decides how
/// and in which chat tab the client shows the message), its time as a ready-made text, for a message to one player the
/// receiver's user id and name, and the link entries of the text (Urls).
/// </summary>
[ProtoContract]
public sealed class ChatResponseMessage
{
    [ProtoMember(1)] public string? Text { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SenderId { get; set; }
    [ProtoMember(3)] public string? Sender { get; set; }
    [ProtoMember(4, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(5)] public string? Time { get; set; }
    [ProtoMember(6)] public int? ReceiverId { get; set; }
    [ProtoMember(7)] public string? Receiver { get; set; }
    [ProtoMember(8)] public List<URLSubstituteMessage> Urls { get; set; } = [];
}

/// <summary>
/// One link entry of a chat message: a span of the text given by its start index and length, and its target (Url). The
/// client looks at the Url of the first entry only, where the value "TUORNAMENT" makes the message a link to the
/// tournaments, and at whether the list is empty.
/// </summary>
[ProtoContract]
public sealed class URLSubstituteMessage
{
    [ProtoMember(1, IsRequired = true)] public int StartIndex { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Length { get; set; }
    [ProtoMember(3)] public string? Url { get; set; }
}

/// <summary>
/// GAMERS_UPDATE: A change in the players present at the character's location: Type 1 adds the player described by
/// UserInfo; any other value removes the player whose id is UserId.
/// </summary>
[ProtoContract]
public sealed class GamersUpdateResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(3)] public UserRowInfoMessage? UserInfo { get; set; }
}

/// <summary>
/// TARVO3D_PLAYER_LIST_RESPONSE: The whole content of one of the chat's user lists: the kind of list (Type, a value of
/// the enumeration EUserListType: 1 PLAYER_LIST_CLAN, 2 PLAYER_LIST_FRIENDS, 3 PLAYER_LIST_ALIANCE, 4 PLAYER_LIST_TROOP,
/// 5 PLAYER_LIST_TEAM) and its rows, which replace the client's list of that kind.
/// </summary>
[ProtoContract]
public sealed class PlayerListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(2)] public List<UserRowInfoMessage> UserInfo { get; set; } = [];
}
