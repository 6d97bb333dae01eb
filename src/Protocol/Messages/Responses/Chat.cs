namespace Transport.Messages.Responses.Chat;

/// <summary>
/// A line of the chat. Type: 0 common, 1 admin, 2 private, 3 system, 4 clan, 5 info, 6 alliance, 7 global, 8 test, 9 team, 10
/// offline, 11 looking for a group, 12 troop.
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

/// <summary>A part of a chat line that leads somewhere. "TUORNAMENT" is the tournaments.</summary>
[ProtoContract]
public sealed class URLSubstituteMessage
{
    [ProtoMember(1, IsRequired = true)] public int StartIndex { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Length { get; set; }
    [ProtoMember(3)] public string? Url { get; set; }
}

/// <summary>A player comes to this place (Type 1) or leaves it.</summary>
[ProtoContract]
public sealed class GamersUpdateResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(3)] public UserRowInfoMessage? UserInfo { get; set; }
}

/// <summary>A list of players beside the chat, in place of what was in it. Type is the one that was asked for.</summary>
[ProtoContract]
public sealed class PlayerListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Type { get; set; }
    [ProtoMember(2)] public List<UserRowInfoMessage> UserInfo { get; set; } = [];
}
