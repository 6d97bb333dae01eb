/*
 * Reports on a user's professions: the outcome of crafting, the list of professions with their
 * levels, and the result of studying one. Each message only carries values; counts, levels and
 * ranges are sent as they were set, with no check among them.
 */
namespace Transport.Messages.Responses.User.Professions;

/// <summary>How often it was tried, how often it worked, and what came of it.</summary>
[ProtoContract]
public sealed class CraftResultDialogResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TryCount { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SuccessCreatedCount { get; set; }
    [ProtoMember(3)] public List<DialogDescriptionItemMessage> DialogItems { get; set; } = [];
}

/// <summary>
/// With no professions the body is empty, as the list is its only member.
/// </summary>
[ProtoContract]
public sealed class UserProfessionListResponseMessage
{
    [ProtoMember(1)] public List<UserProfessionListResponseMessageItem> Items { get; set; } = [];
}

/// <summary>Each level is its number, and the lowest and the highest value that belong to it.</summary>
[ProtoContract]
public sealed class UserProfessionListResponseMessageItem
{
    [ProtoMember(1, IsRequired = true)] public int SelectorButton { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ProfessionId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ProfessionGroup { get; set; }
    [ProtoMember(4, IsRequired = true)] public int CurrentLevel { get; set; }
    [ProtoMember(5, IsRequired = true)] public int MaxLevel { get; set; }
    /// <summary>
    /// Null is left out of the body, but 0.0 is written, so no value and a value of zero stay
    /// distinct.
    /// </summary>
    [ProtoMember(6)] public double? CurrentValue { get; set; }
    [ProtoMember(7)] public List<ThreeIntMessage> LevelRanges { get; set; } = [];
}

[ProtoContract]
public sealed class UserStudyProfessionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int AbilityId { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    /// <summary>
    /// Optional, unlike Success: when null, the reader gets null and not level 0.
    /// </summary>
    [ProtoMember(4)] public int? NewLevel { get; set; }
}
