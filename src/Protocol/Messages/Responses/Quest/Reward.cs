namespace Transport.Messages.Responses.Quest.Reward;

/// <summary>
/// QUEST_REWARD_RESPONSE: The reward of a finished quest, shown in the reward dialog: the quest's name (Name), the
/// Experience gained, the money (Cash) and the things given (Items, one described item each). QuestId is optional here,
/// unlike in the other quest messages.
/// </summary>
[ProtoContract]
public sealed class QuestRewardResponseMessage
{
    [ProtoMember(1)] public int? QuestId { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Experience { get; set; }
    [ProtoMember(4)] public UserCashMessage? Cash { get; set; }
    [ProtoMember(5)] public List<DialogDescriptionItemMessage> Items { get; set; } = [];
}
