namespace Transport.Messages.Responses.Gui.Dailytasks;

/// <summary>
/// TARVO3D_DAILY_TASK_LIST_RESPONSE: The player's current daily tasks. CanRefuse tells whether the tasks may be refused;
/// RequestByButton tells whether the player asked for the list, and only then does the daily tasks window open on its
/// arrival; DailyTasks holds the tasks.
/// </summary>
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

/// <summary>
/// TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE: The daily tasks whose progress has changed. A task in it with a positive TaskId
/// and Counter equal to MaxCounter is announced as completed; the others are shown as progress.
/// </summary>
[ProtoContract]
public sealed class DailyTasksProgressResponseMessage
{
    [ProtoMember(1)] public List<DailyTaskMessage> ProgressTasks { get; set; } = [];
}

/// <summary>
/// TARVO3D_REFUSE_DAILY_TASK_RESPONSE: One daily task: its TaskId (the task's name and description texts are looked up by
/// it), its progress Counter out of MaxCounter (the task is complete when the two are equal), NewTask marking a task as
/// new, and its reward, either a thing (ThingReward) or an amount of a currency (CurrencyReward, a TwoIntMessage whose
/// Value1 is the currency as an ECurrencyType value: 1 talls, 2 gold, 6 art crystals, and whose Value2 is the amount).
/// </summary>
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

/// <summary>
/// A thing given as the reward of a daily task: the thing's ThingId, the name of its picture (Image) and, when set, the
/// Quantity given. It is.
/// </summary>
[ProtoContract]
public sealed class ThingRewardMessage
{
    [ProtoMember(1, IsRequired = true)] public int ThingId { get; set; }
    [ProtoMember(2)] public string? Image { get; set; }
    [ProtoMember(3)] public int? Quantity { get; set; }
}
