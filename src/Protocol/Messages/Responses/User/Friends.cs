/*
 * Carries a user's list of friends, one entry each; ids and levels are marked required, so they
 * are written even when zero.
 */
namespace Transport.Messages.Responses.User.Friends;

/// <summary>A friend. PromptId is set while the friendship is only offered.</summary>
[ProtoContract]
public sealed class FriendMessage
{
    [ProtoMember(1)] public int? PromptId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(3)] public string? Login { get; set; }
    [ProtoMember(4)] public string? Avatar { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Level { get; set; }
}

[ProtoContract]
public sealed class FriendListResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Userid { get; set; }
    /// <summary>
    /// Starts empty, so a body without friends reads back as an empty list, not null.
    /// </summary>
    [ProtoMember(2)] public List<FriendMessage> Friends { get; set; } = [];
}
