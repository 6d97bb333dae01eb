/*
 * Holds what a quest pays out as protobuf data. Experience is written even when it is 0, while an
 * unset id, name or cash is left out.
 */
namespace Transport.Messages.Responses.Quest.Reward;

[ProtoContract]
public sealed class QuestRewardResponseMessage
{
    [ProtoMember(1)] public int? QuestId { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Experience { get; set; }
    [ProtoMember(4)] public UserCashMessage? Cash { get; set; }
    [ProtoMember(5)] public List<DialogDescriptionItemMessage> Items { get; set; } = [];
}
