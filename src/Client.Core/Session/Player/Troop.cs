namespace Ostrel.Client;

/// <summary>The heroes with whom the player travels; the first one leads.</summary>
public interface ITroop
{
    /// <summary>All members, the player included; null before the server has sent the list.</summary>
    List<TroopMember>? Members { get; set; }

    /// <summary>Told of how many there were before.</summary>
    event Action<int>? MembersChangedEvent;

    event Action<TroopMember>? OnTroopMemberUpdate;

    /// <summary>Replaces what is known of a member.</summary>
    void Update(TroopMember member);

    /// <summary>When the server last sent a member's values, in seconds of real time: since then they regenerate.</summary>
    double ToldAt(int id);

    void Clear();
}

public sealed class Troop : ITroop
{
    private readonly Dictionary<int, double> _toldAt = [];
    private List<TroopMember>? _members;

    [Dependency] public Stage Stage { get; init; } = null!;

    public event Action<int>? MembersChangedEvent;
    public event Action<TroopMember>? OnTroopMemberUpdate;

    public List<TroopMember>? Members
    {
        get => _members;
        set
        {
            var before = _members?.Count ?? 0;
            _members = value;
            foreach (var member in value ?? []) _toldAt[member.Id] = Stage.Time.RealNow;
            MembersChangedEvent.Tell(before);
        }
    }

    public void Update(TroopMember member)
    {
        if (_members?.Find(known => known.Id == member.Id) is not { } known) return;
        (known.MaxLife, known.MaxMana, known.MaxStamina, known.RegenerationTime) = (member.MaxLife, member.MaxMana, member.MaxStamina, member.RegenerationTime);
        (known.CurrentLife, known.CurrentMana, known.CurrentStamina) = (member.CurrentLife, member.CurrentMana, member.CurrentStamina);
        _toldAt[known.Id] = Stage.Time.RealNow;
        OnTroopMemberUpdate.Tell(known);
    }

    public double ToldAt(int id) => _toldAt.GetValueOrDefault(id);

    public void Clear() => _members?.Clear();
}
