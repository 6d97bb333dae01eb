using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

// The ground, and what its colours tell.
public sealed partial class CombatData
{
    private readonly Dictionary<int, GridSelection> _auras = [];
    private GridSelection? _actionSelection;

    /// <summary>True when the player is done or his time is over.</summary>
    public bool IsPhaseOver { get; private set; } = true;

    /// <summary>Raised when a fighter has moved or fallen, or the hero can do more or less than before.</summary>
    public event Action? ReachChangedEvent;

    /// <summary>By column and row; null where a fighter can't stand.</summary>
    public Cell?[,] Cells { get; set; } = new Cell?[0, 0];

    /// <summary>Where the hero can walk.</summary>
    public Vector4 WalkSelectionColor { get; set; } = CellTones.Walk;

    /// <summary>True while the player is asked for something else on the ground.</summary>
    public bool IsActionSelectionHidden
    {
        get;
        set
        {
            field = value;
            RefreshActionSelection();
        }
    }

    /// <summary>A click there means a step, or a blow.</summary>
    public bool IsCellInActionSelection(OffsetCoord coord) => CellUtils.Find(Cells, coord) is { } cell && _actionSelection?.Cells.Contains(cell) == true;

    /// <summary>Shows where the hero can walk, or whom he can strike. Nothing changes while that is shown already.</summary>
    public void MakeActionSelection()
    {
        if (_actionSelection is not null || IsPhaseOver || IsActionSelectionHidden || MyCharacter is not { Dead: false, HexGridPosition: { } own }) return;
        _actionSelection = RoundType switch
        {
            RoundType.WALK_ROUND when TimeUnitsManager.CalculateWalkDistance() is > 0 and var steps =>
                new([.. CellUtils.getRoundRange(Cells, own, steps, includeOccupied: false, includeCenter: false)], WalkSelectionColor),
            RoundType.COMBAT_ROUND => new([.. CellsInReach()], CellTones.Target),
            _ => null,
        };
        _actionSelection?.Lay();
    }

    public void ClearActionSelection()
    {
        _actionSelection?.Lift();
        _actionSelection = null;
    }

    /// <summary>Ends the player's phase, because he is done or his time is over: no cell is lit until the next one.</summary>
    public void EndPhase()
    {
        IsPhaseOver = true;
        ClearActionSelection();
    }

    /// <summary>Whatever could be reached has changed.</summary>
    public void RefreshActionSelection()
    {
        ClearActionSelection();
        MakeActionSelection();
        ReachChangedEvent.Tell();
    }

    private bool IsOnField(OffsetCoord coord) => coord.clientX >= 0 && coord.clientY >= 0 && coord.clientX < Cells.GetLength(0) && coord.clientY < Cells.GetLength(1);

    /// <summary>An enemy whom the hero's weapon reaches.</summary>
    public bool CanStrike(AbstractCharacter? other) => other is { IsDown: false, HexGridPosition: { } cell } && MyCharacter is { HexGridPosition: { } own } hero
        && other.Team != hero.Team && HexUtils.range(own, cell) <= hero.StrikeRange;

    private IEnumerable<Cell> CellsInReach() => Characters.Where(CanStrike).Select(other => CellUtils.Find(Cells, other.HexGridPosition!)).OfType<Cell>();

    private void Occupy(AbstractCharacter fighter, OffsetCoord coord)
    {
        Leave(fighter);
        fighter.HexGridPosition = coord;
        if (CellUtils.Find(Cells, coord) is { } cell) cell.occupiedBy = fighter;
        else Log.Error($"Can't place character in unpassable cell {coord.clientX},{coord.clientY}");
        ShowFallen(coord);
        RefreshActionSelection();
    }

    /// <summary>Frees the cell of a fighter, unless another one has taken it already.</summary>
    private void Leave(AbstractCharacter fighter)
    {
        if (fighter.HexGridPosition is not { } coord || CellUtils.Find(Cells, coord) is not { } cell || cell.occupiedBy != fighter) return;
        cell.occupiedBy = null;
        ShowFallen(coord);
    }

    /// <summary>Hides a fallen fighter while another one stands on his cell, so that clicks there mean the standing one.</summary>
    private void ShowFallen(OffsetCoord coord)
    {
        var standing = CellUtils.Find(Cells, coord)?.occupiedBy;
        foreach (var fighter in Characters.Where(other => coord.Equals(other.HexGridPosition)))
            fighter.GameObject?.Active = standing is null || standing == fighter || !fighter.IsDown;
    }

    /// <summary>Some monsters change the ground around themselves.</summary>
    private void SpreadAura(AbstractCharacter fighter)
    {
        if (fighter is not BotCharacter { FitmentAura: { } aura, HexGridPosition: { } own }) return;
        var cells = CellUtils.getSimpleRoundRange(Cells, own, aura.Range);
        _auras[fighter.UserId] = new([.. cells], aura.Good ? CellTones.GoodAura : CellTones.BadAura);
        _auras[fighter.UserId].Lay();
    }

    private void EndAura(AbstractCharacter fighter)
    {
        if (_auras.Remove(fighter.UserId, out var aura)) aura.Lift();
    }
}
