namespace Ostrel.Client.World;

/// <summary>What lies on a character: blessings, poisons, dodges. The server tells it for the one that is looked at.</summary>
public sealed class CharacterStates
{
    private List<StateGroup> _states = [];

    public event Action<CharacterStates>? CharacterStatesChangedEvent;

    /// <summary>The server has told them, and they were not forgotten since.</summary>
    public bool Actual { get; private set; }

    public List<StateGroup> States
    {
        get => _states;
        set
        {
            (_states, Actual) = (value, true);
            CharacterStatesChangedEvent.Tell(this);
        }
    }

    /// <summary>Nobody is told: whoever looked at the character looks at another one by now.</summary>
    public void Clear()
    {
        _states.Clear();
        Actual = false;
    }
}
