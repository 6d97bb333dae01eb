namespace Transport.Messages.Responses.Gui.Dailytasks;

/// <summary>The window opens by itself only when the player has asked (RequestByButton).</summary>
[ProtoContract]
public sealed class DailyTaskListResponseMessage
{
    public DailyTaskListResponseMessage() { }

    public DailyTaskListResponseMessage(bool canRefuse, bool requestByButton)
    {
        CanRefuse = canRefuse;
        RequestByButton = requestByButton;
    }

    [ProtoMember(1, IsRequired = true)] public bool CanRefuse { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool RequestByButton { get; set; }
    [ProtoMember(3)] public List<DailyTaskMessage> DailyTasks { get; set; } = [];
}

/// <summary>Only the tasks that have moved on.</summary>
[ProtoContract]
public sealed class DailyTasksProgressResponseMessage
{
    [ProtoMember(1)] public List<DailyTaskMessage> ProgressTasks { get; set; } = [];
}

/// <summary>The reward is a thing, or money: an <see cref="ECurrencyType"/> and an amount.</summary>
[ProtoContract]
public sealed class DailyTaskMessage
{
    [ProtoMember(1, IsRequired = true)] public int TaskId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Counter { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxCounter { get; set; }
    [ProtoMember(4)] public bool? NewTask { get; set; }
    [ProtoMember(5)] public ThingRewardMessage? ThingReward { get; set; }
    [ProtoMember(6)] public TwoIntMessage? CurrencyReward { get; set; }
}

[ProtoContract]
public sealed class ThingRewardMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2)] public string? Image { get; set; }
    [ProtoMember(3)] public int? Quantity { get; set; }
}
