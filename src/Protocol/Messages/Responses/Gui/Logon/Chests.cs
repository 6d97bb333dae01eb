namespace Transport.Messages.Responses.Gui.Logon.Chests;

/// <summary>
/// TARVO3D_GET_DAILY_REWARD_RESPONSE: The contents of the daily bonus chests. Every element is a TwoIntMessage whose
/// Value1 is the id of a chest thing (its model is looked up by this id) and whose Value2 is its count. PreviewItems
/// holds the preview of each day's chest in the order of the days of the login streak, so that the entry at position day
/// − 1 belongs to the current day; CurrentChestItems holds the things in the chest opened today.
/// </summary>
[ProtoContract]
public sealed class GetDailyRewardResponseMessage
{
    [ProtoMember(1)] public List<TwoIntMessage> PreviewItems { get; set; } = [];
    [ProtoMember(2)] public List<TwoIntMessage> CurrentChestItems { get; set; } = [];
}

/// <summary>
/// A day of the login streak (Day) with the ids of the things to show (VisibleThingIds). No response id carries this
/// type: response 373 LOGON_CONTINUOS_DAY_RESPONSE is decoded as a SingleIntMessage whose value is the day. The type
/// keeps its place and its Write and Read in the serializer all the same.
/// </summary>
[ProtoContract]
public sealed class LogonContinuosDayResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Day { get; set; }
    [ProtoMember(2)] public List<int> VisibleThingIds { get; set; } = [];
}
