namespace Ostrel.Client.Combat;

/// <summary>
/// Plays the scripts of a fight. Groups that share no fighter are played side by side; the others wait until their fighters are free.
/// </summary>
public sealed class AnimationProcessor
{
    private readonly List<AnimationGroup> _groups = [], _activeGroups = [];
    private readonly List<int> _lockedCharacters = [];

    /// <summary>Raised when a round was played, with its number, or 0 when nothing is left to play.</summary>
    public event Action<int>? AnimationFinishedEvent;

    public bool Active { get; private set; }
    public int GroupCount => _groups.Count + _activeGroups.Count;

    public void AddGroup(AnimationGroup group) => _groups.Add(group);

    /// <summary>The longest first; equally long ones keep their order.</summary>
    public void SortGroups()
    {
        AnimationGroup[] sorted = [.. _groups.OrderByDescending(group => group.Items.Count)];
        _groups.Clear();
        _groups.AddRange(sorted);
    }

    /// <summary>Runs until nothing is left. Begin it on the view of the place, unless it is <see cref="Active"/>.</summary>
    public IEnumerator<Wait> StartGroupProcessing()
    {
        Active = true;
        while (GroupCount > 0)
        {
            CheckFinished();
            StartFree();
            yield return Wait.Frame;
        }
        Active = false;
        AnimationFinishedEvent.Tell(0);
    }

    /// <summary>The waiting group in which the same monster strikes the same fighter, who evades both blows with one movement.</summary>
    public AnimationGroup? FindGroupForGlue(AnimationGroup sourceGroup, int targetUserId, string animation) =>
        _groups.Find(group => group != sourceGroup && group.ActionType == sourceGroup.ActionType
            && group.Items.Any(item => item is { Source.IsBot: true, Target: not null } && item.Step.TargetUserId == targetUserId && item.AnimationName == animation));

    /// <summary>Forgets everything that was still to be played.</summary>
    public void Clear()
    {
        _groups.Clear();
        _activeGroups.Clear();
        _lockedCharacters.Clear();
        AnimationFinishedEvent.Tell(0);
    }

    private void StartFree()
    {
        for (var i = 0; i < _groups.Count;)
        {
            var group = _groups[i];
            if (group.Characters.Exists(_lockedCharacters.Contains))
            {
                i++;
                continue;
            }
            _groups.RemoveAt(i);
            Start(group);
            group.GluedGroups.ForEach(Start);
        }
    }

    private void Start(AnimationGroup group)
    {
        _lockedCharacters.AddRange(group.Characters);
        _activeGroups.Add(group);
    }

    private void CheckFinished()
    {
        for (var i = 0; i < _activeGroups.Count;)
        {
            var group = _activeGroups[i];
            group.Check();
            if (!group.IsDone) i++;
            else if (i == 0 && _activeGroups.Count > 1 && _activeGroups[1].RoundNum != group.RoundNum) RestBeforeNextRound(group);
            else if (_activeGroups.Remove(group)) group.Characters.ForEach(id => _lockedCharacters.Remove(id));
        }
    }

    /// <summary>Tells that a round is over while the next one plays already, with a short rest between them.</summary>
    private void RestBeforeNextRound(AnimationGroup group)
    {
        var finished = group.RoundNum;
        group.RoundNum = _activeGroups[1].RoundNum;
        group.Items = [new DummyWaitAnimationItem(new(group, 0, 0))];
        AnimationFinishedEvent.Tell(finished);
    }
}
