using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// All that the client knows of the fight in which the player stands: the cells, who fights, whose turn it is. The server's messages
/// change it; everything else shows it, or asks it before the player asks the server. The next fight begins with a new one.
/// </summary>
public sealed partial class CombatData : IDependent, IAfterCombat
{
    private AbstractCharacter? _selectedCharacter, _proposed;
    private PlayerCharacter? _myCharacter;

    [Dependency] public CharacterWearEngine WearEngine { get; init; } = null!;
    [Dependency] public CombatSoundManager SoundManager { get; init; } = null!;
    [Dependency] public AudioManager Audio { get; init; } = null!;
    [Dependency] public ResourceStrings Texts { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>Raised with the chosen fighter or null, when that changes and when the hero has joined.</summary>
    public event Action<AbstractCharacter?>? CharacterSelectionEvent;

    public event Action<RoundType>? NewRoundEvent;

    /// <summary>The phase, which counts as a round here: each has a number of its own.</summary>
    public int RoundNum { get; private set; }
    public RoundType RoundType { get; private set; }

    /// <summary>How long the phase lasts, in milliseconds.</summary>
    public int Time { get; private set; }

    public ButtonManager ButtonManager { get; private set; } = null!;
    public TimeUnitsManager TimeUnitsManager { get; } = new();
    public AnimationProcessor AnimationProcessor { get; } = new();

    /// <summary>The player's hero; null for an onlooker.</summary>
    public PlayerCharacter? MyCharacter
    {
        get => _myCharacter;
        set
        {
            _myCharacter = value;
            CharacterSelectionEvent.Tell(_selectedCharacter);
        }
    }

    /// <summary>The chosen fighter, whom blows and spells meet; null for none.</summary>
    public AbstractCharacter? SelectedCharacter
    {
        get => _selectedCharacter;
        set
        {
            _proposed = null;
            if (_selectedCharacter == value) return;
            if (_selectedCharacter != _myCharacter) _selectedCharacter?.CharacterStates.Clear();
            _selectedCharacter = value;
            CharacterSelectionEvent.Tell(value);
        }
    }

    public void OnInjected()
    {
        ButtonManager = new(Texts);
        TimeUnitsManager.TimeUnitsChangedEvent += (_, _, _) => RefreshActionSelection();
    }

    public void StartNewRound(NewRoundResponseMessage message)
    {
        (RoundNum, Time, RoundType) = (message.RoundNum, message.Time, (RoundType)message.RoundType);
        Audio.PlayNonUISound(SoundManager.GetData(RoundNum == 1 ? "combat_start" : "combat_phase"));
        IsPhaseOver = false;
        ClearActionSelection();
        // When the next walk begins, what is left of the last blows isn't played any more.
        if (RoundType == RoundType.WALK_ROUND) AnimationProcessor.Clear();
        if (SelectedCharacter is null) SelectNearestEnemy();
        ButtonManager.StartNewRound(RoundNum, RoundType);
        TimeUnitsManager.StartNewRound(message.MovementTimeUnits, message.ActionTimeUnits, message.MaxTimeUnits);
        if (RoundType == RoundType.COMBAT_ROUND) ProposeSomebodyInReach();
        NewRoundEvent.Tell(RoundType);
    }

    /// <summary>Chooses the nearest enemy, unless a fighter who still stands is chosen. Of equally near ones the first counts.</summary>
    public void SelectNearestEnemy()
    {
        if (SelectedCharacter is { IsDown: false }) return;
        SelectedCharacter = MyCharacter is not { HexGridPosition: { } own } hero ? null : Characters
            .Where(other => other is { IsDown: false, IsFitment: false, HexGridPosition: not null } && other.Team != hero.Team)
            .MinBy(other => HexUtils.range(own, other.HexGridPosition!));
        _proposed = SelectedCharacter;
    }

    /// <summary>Chooses an enemy in reach when blows begin, unless the player has chosen a fighter himself.</summary>
    private void ProposeSomebodyInReach()
    {
        if (_proposed is null || CanStrike(_proposed) || !Characters.Any(CanStrike)) return;
        SelectedCharacter = null;
        SelectNearestEnemy();
    }

    bool IAfterCombat.ClearAfterCombat()
    {
        SoundManager.Clear();
        return false;
    }
}

public static class CombatAccess
{
    /// <summary>The present fight, or null. Asking never begins one.</summary>
    public static CombatData? Combat(this IUserData user) => user.InCombat ? user.Get<CombatData>() : null;
}
