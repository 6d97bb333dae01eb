namespace Transport.Messages.Responses.User.Professions;

/// <summary>
/// CRAFT_RESULTS_DIALOG_RESPONSE: The result of crafting: the number of tries, the number of things created, and the
/// lines of the result dialog.
/// </summary>
[ProtoContract]
public sealed class CraftResultDialogResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int TryCount { get; set; }
    [ProtoMember(2, IsRequired = true)] public int SuccessCreatedCount { get; set; }
    [ProtoMember(3)] public List<DialogDescriptionItemMessage> DialogItems { get; set; } = [];
}

/// <summary>USER_PROFESSION_LIST_RESPONSE: The player's professions.</summary>
[ProtoContract]
public sealed class UserProfessionListResponseMessage
{
    [ProtoMember(1)] public List<UserProfessionListResponseMessageItem> Items { get; set; } = [];
}

/// <summary>
/// One profession: the selector button that shows it, the profession id, its group, the current and maximal level, the
/// current profession value where there is one, and one ThreeIntMessage per level: the level in Value1, the lowest
/// profession value of that level in Value2 and the highest in Value3.
/// </summary>
[ProtoContract]
public sealed class UserProfessionListResponseMessageItem
{
    [ProtoMember(1, IsRequired = true)] public int SelectorButton { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ProfessionId { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ProfessionGroup { get; set; }
    [ProtoMember(4, IsRequired = true)] public int CurrentLevel { get; set; }
    [ProtoMember(5, IsRequired = true)] public int MaxLevel { get; set; }
    [ProtoMember(6)] public double? CurrentValue { get; set; }
    [ProtoMember(7)] public List<ThreeIntMessage> LevelRanges { get; set; } = [];
}

/// <summary>
/// STUDY_PROFESSION_RESPONSE: The result of studying a profession: the ability (profession) id, success, the server's
/// text and, where it is set, the new level.
/// </summary>
[ProtoContract]
public sealed class UserStudyProfessionResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int AbilityId { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Success { get; set; }
    [ProtoMember(3)] public string? Message { get; set; }
    [ProtoMember(4)] public int? NewLevel { get; set; }
}
