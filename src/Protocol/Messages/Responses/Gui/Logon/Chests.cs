namespace Transport.Messages.Responses.Gui.Logon.Chests;

/// <summary>Chests for those who come every day: ids of things, and how many. PreviewItems begins with the first day.</summary>
[ProtoContract]
public sealed class GetDailyRewardResponseMessage
{
    [ProtoMember(1)] public List<TwoIntMessage> PreviewItems { get; set; } = [];
    [ProtoMember(2)] public List<TwoIntMessage> CurrentChestItems { get; set; } = [];
}

/// <summary>Isn't sent any more: the day comes as a plain number.</summary>
[ProtoContract]
public sealed class LogonContinuosDayResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Day { get; set; }
    [ProtoMember(2)] public List<int> VisibleThingIds { get; set; } = [];
}
