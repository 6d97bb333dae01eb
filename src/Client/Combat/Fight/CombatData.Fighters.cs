using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

// The fighters, and the chosen one.
public sealed partial class CombatData
{
    private readonly List<AbstractCharacter> _characters = [];
    private int _heroesSoFar;

    public event Action<AbstractCharacter>? CharacterAddedEvent, CharacterRemovedEvent;

    /// <summary>The first indicators of a fighter have come.</summary>
    public event Action<AbstractCharacter>? CharacterKnownEvent;

    /// <summary>Raised when a monster has announced a heavy blow.</summary>
    public event Action<AbstractCharacter>? HeavyBlowEvent;

    /// <summary>What the map says of those who fight: the figures of monsters.</summary>
    public IReadOnlyList<MapElement> Elements { get; set; } = [];

    /// <summary>In the order in which they have come.</summary>
    public IReadOnlyList<AbstractCharacter> Characters => _characters;

    /// <summary>True when more than one hero has fought here, also if some have left.</summary>
    public bool IsPvp => _heroesSoFar > 1;

    public void AnnounceHeavyBlow(AbstractCharacter fighter) => HeavyBlowEvent?.Invoke(fighter);

    public AbstractCharacter? GetCharacter(int userId) => _characters.Find(fighter => fighter.UserId == userId);

    public bool IsAlly(AbstractCharacter fighter) => fighter.Team == MyCharacter?.Team;
    public bool IsAlly(int userId) => GetCharacter(userId) is { } fighter && IsAlly(fighter);

    /// <summary>Adds a fighter, who takes his cell at once. His model comes when it is ready.</summary>
    public void AddCharacter(AbstractCharacter fighter, OffsetCoord cell)
    {
        if (!fighter.IsBot) _heroesSoFar++;
        _characters.Add(fighter);
        Occupy(fighter, cell);
        SpreadAura(fighter);
        CharacterAddedEvent.Tell(fighter);
        WearEngine.AddCharacter(fighter, fighter.IsBot ? EPriority.NORMAL : EPriority.HIGH);
    }

    public void RemoveCharacter(int userId)
    {
        if (GetCharacter(userId) is not { } fighter) return;
        _characters.Remove(fighter);
        Leave(fighter);
        EndAura(fighter);
        if (SelectedCharacter == fighter) SelectedCharacter = null;
        CharacterRemovedEvent.Tell(fighter);
        WearEngine.RemoveCharacter(fighter);
        fighter.Destroy();
        RefreshActionSelection();
    }

    /// <summary>Lets a fighter walk to a cell, around others who stand in the way.</summary>
    /// <param name="isPaid">True if the walk takes the hero's steps.</param>
    public void CharacterMoved(int userId, OffsetCoord target, bool isPaid)
    {
        if (GetCharacter(userId) is not { HexGridPosition: { } from } fighter || !IsOnField(from) || !IsOnField(target))
        {
            Log.Error($"Character {userId} can't move to {target.clientX};{target.clientY}");
            return;
        }
        var path = Wave.getPoints(from, target, Cells);
        Occupy(fighter, target);
        if (fighter == MyCharacter)
        {
            if (isPaid) TimeUnitsManager.Move(HexUtils.range(from, target));
            SelectNearestEnemy(); // only if none is chosen yet
        }
        if (path.Count > 1) fighter.MoveTo(path);
        else fighter.ValidateGameObjectPosition(duringInitialization: false);
    }

    /// <summary>Moves a fighter to a cell without an animation.</summary>
    public void CharacterTeleported(int userId, OffsetCoord target)
    {
        if (GetCharacter(userId) is not { } fighter || !IsOnField(target)) return;
        Occupy(fighter, target);
        fighter.ValidateGameObjectPosition(duringInitialization: false);
    }

    /// <param name="isWhole">True when fighters who are missing in the list have left the fight.</param>
    public void UpdateIndicators(IReadOnlyList<CharacterIndicatorsMessage> indicators, bool isWhole)
    {
        foreach (var message in indicators)
        {
            if (message.Decayed == true) RemoveCharacter(message.UserId);
            else if (GetCharacter(message.UserId) is { } fighter) Update(fighter, message);
        }
        if (!isWhole) return;
        foreach (var gone in _characters.Where(fighter => indicators.All(message => message.UserId != fighter.UserId)).ToArray()) RemoveCharacter(gone.UserId);
    }

    /// <summary>Chooses another enemy if the chosen one has fallen, as by a flask in the middle of a phase.</summary>
    public void LeaveFallen()
    {
        SelectNearestEnemy();
        RefreshActionSelection();
    }

    private void Update(AbstractCharacter fighter, CharacterIndicatorsMessage message)
    {
        var (isNew, wasDead) = (!fighter.Indicators.Initialized, fighter.Dead);
        fighter.Indicators.Assign(message);
        if (isNew) CharacterKnownEvent.Tell(fighter);
        if (fighter.Dead == wasDead) return;
        RefreshActionSelection();
        if (fighter == SelectedCharacter) SelectNearestEnemy();
    }
}
