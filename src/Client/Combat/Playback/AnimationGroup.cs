namespace Ostrel.Client.Combat;

/// <summary>
/// One action of a fight and what comes of it. Its items are played one after another; wounds, blocks and evasions are held back
/// until the blow lands.
/// </summary>
public sealed class AnimationGroup(ActionType actionType, int roundNum, FightGround ground)
{
    private const double Longest = 10; // seconds

    private readonly List<AnimationItem> _queue = [];
    private double? _itemStartTime;

    public ActionType ActionType => actionType;
    public int RoundNum { get; set; } = roundNum;
    public FightGround Ground => ground;

    /// <summary>All fighters who take part, each once.</summary>
    public List<int> Characters { get; } = [];

    /// <summary>Null until the first reaction was held back.</summary>
    public List<AnimationItem>? Wounds { get; private set; }
    public List<AnimationItem>? Blocks { get; private set; }

    /// <summary>The reactions that have begun, and may still have something to say.</summary>
    public List<SimpleAnimationItem> Begun { get; } = [];

    /// <summary>Groups that begin together with this one.</summary>
    public List<AnimationGroup> GluedGroups { get; } = [];

    public bool IsDone => _queue.Count == 0;

    /// <summary>What is still to be played. Setting it sorts the script's items.</summary>
    public IReadOnlyList<AnimationItem> Items
    {
        get => _queue;
        set
        {
            _queue.Clear();
            foreach (var item in value) Sort(item);
            LetGo();
        }
    }

    /// <summary>Goes on with the first item. Whatever takes too long or fails is left behind.</summary>
    public void Check()
    {
        if (_queue is not [var item, ..]) return;
        _itemStartTime ??= ground.Now;
        if (!IsOver(item)) return;
        _itemStartTime = ground.Now;
        _queue.Remove(item); // a reaction may stand before it by now
        _queue.AddRange(item.Items);
        LetGo();
    }

    /// <summary>Begins reactions at once. They are played before the movement that caused them goes on, the last one first.</summary>
    public void StartReactions(List<AnimationItem> reactions)
    {
        AnimationItem[] all = [.. reactions];
        reactions.Clear();
        Begun.AddRange(all.OfType<SimpleAnimationItem>());
        foreach (var item in all)
            if (!item.Advance()) _queue.Insert(0, item);
            else _queue.AddRange(item.Items);
    }

    /// <summary>All who lose life by this action, in the order in which they are met.</summary>
    public IEnumerable<AnimationItem> FindVictims() => Flat(_queue.Concat(Wounds ?? []))
        .Where(item => item is { AnimationName: AnimationItem.CHANGE_LIFE_ANIMATION, Target: not null })
        .DistinctBy(item => item.Step.TargetUserId);

    public void Involve(int userId)
    {
        if (!Characters.Contains(userId)) Characters.Add(userId);
    }

    /// <summary>Plays held-back blocks and wounds when the queue is empty, in case the blow that should start them never came.</summary>
    private void LetGo()
    {
        if (_queue.Count > 0) return;
        foreach (var held in (List<AnimationItem>?[])[Blocks, Wounds])
        {
            if (held is null) continue;
            _queue.AddRange(held);
            held.Clear();
        }
    }

    private void Sort(AnimationItem item)
    {
        if (item.Step.Type != AnimationItemType.TARGET_USER_CHANGE_STANCE)
        {
            if (item is { Step.VisualEffect: EAnimationVisualEffect.SPELL, Source: { } caster }) caster.Indicators.CurrentMana += item.Step.Value;
            _queue.Add(item);
        }
        else if (item.AnimationName == AnimationItem.WOUND) (Wounds ??= []).Add(item);
        else if (item.AnimationName is AnimationItem.EVADE or AnimationItem.BLOCK) (Blocks ??= []).Add(item);
    }

    private bool IsOver(AnimationItem item)
    {
        try
        {
            var since = ground.Now - _itemStartTime!.Value;
            if (since <= Longest) return item.Advance();
            ground.Log.Error($"Long animation aborted:{since:0.0} {item.AnimationName} for character {item.Step.UserId}");
        }
        catch (Exception error) { ground.Log.Exception(error, $"Playing {item.AnimationName} for character {item.Step.UserId}"); }
        return true;
    }

    private static IEnumerable<AnimationItem> Flat(IEnumerable<AnimationItem> items) => items.SelectMany(item => Flat(item.Items).Prepend(item));
}
