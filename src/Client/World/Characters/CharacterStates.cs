namespace Ostrel.Client.World;

/// <summary>What lies on a character: blessings, poisons, dodges. The server tells it for the one that is looked at.</summary>
public sealed class CharacterStates
{
    private List<StateGroup> _states = [];

    public event Action<CharacterStates>? CharacterStatesChangedEvent;

    /// <summary>True if the server has told the effects, and they were not forgotten since.</summary>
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

    /// <summary>Empties the list without an event: its views show another character by now.</summary>
    public void Clear()
    {
        _states.Clear();
        Actual = false;
    }
}
