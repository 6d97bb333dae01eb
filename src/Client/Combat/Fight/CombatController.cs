using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// Leads through a fight: from the rising curtain through its phases. In each the hero walks, or acts, until the player is done or
/// the time is over.
/// </summary>
public sealed class CombatController : IController, IDependent
{
    private const double LongestLoading = 8;

    private MessageListeners _listeners = null!;
    private CombatData _combat = null!;
    private CombatLocationView _view = null!;
    private bool _isSeen;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public Preloader Preloader { get; init; } = null!;

    /// <summary>Asked before the hero is sent to a cell.</summary>
    public event Action<CellToMoveValidationData>? CellToMoveValidationEvent;

    public void OnInjected()
    {
        // Another fight may have ended with the scene before, and was forgotten only a moment ago.
        UserData.PrepareToNewCombat();
        (_combat, _view) = (UserData.Get<CombatData>(), Stage.Location<CombatLocationView>()!);
        _listeners = new(Connection);
        _listeners.On<NewRoundResponseMessage>(NEW_ROUND_RESPONCE, OnNewRoundResponse);
        _listeners.On<RefreshTimeUnitsResponseMessage>(USER_REFRESH_TIMEUNITS_RESPONSE,
            units => _combat.TimeUnitsManager.RefreshTimeUnits(units.MovementTimeUnits, units.ActionTimeUnits, units.MaxTimeUnits));
        _listeners.On<ConfirmMoveResponseMessage>(MOVE_CONFIRM_RESPONCE, OnConfirmMoveResponse);
        _listeners.On<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE, notice => Stage.ShowInformationNotification(notice.Message));
        _listeners.After<EmptyMessage>(COMBAT_INITIALIZED_RESPONSE, _ => RaiseCurtain());
        _view.HexClickEvent += OnHexClick;
        _view.Interface.PhaseTimer.EndPhaseButtonPressedEvent += OnEndPhaseButtonPressed;
    }

    public void OnDestroy()
    {
        _listeners.Dispose();
        UserData.CleanupCombat();
    }

    /// <summary>There is a ground to fight on.</summary>
    public void SceneLoaded(FightField field, LocationMap map)
    {
        (_combat.Cells, _combat.Elements) = (field.Grid.Cells, map.MapElements);
        if (map.SelectionColor is { } colour) _combat.WalkSelectionColor = new(colour.Red, colour.Green, colour.Blue, 0);
    }

    private void OnNewRoundResponse(NewRoundResponseMessage message)
    {
        RaiseCurtain();
        _combat.StartNewRound(message);
        _view.Interface.PhaseTimer.IsSpectator = _combat.MyCharacter is null;
        _view.Interface.PhaseTimer.StartPhase(_combat.RoundType, _combat.Time);
    }

    private void OnConfirmMoveResponse(ConfirmMoveResponseMessage move)
    {
        if (move is { Status: true, X: { } x, Y: { } y }) _combat.CharacterMoved(move.UserId, OffsetCoord.createByServerCoords(x, y), isPaid: move.Haunting != true);
        else _combat.RefreshActionSelection(); // he stays, and may want to go elsewhere
    }

    private void OnHexClick(HexClickInfo click)
    {
        if (_combat.RoundType == RoundType.WALK_ROUND && _combat.IsCellInActionSelection(click.Coord)) click.Handled = Walk(click.Coord);
        else if (CellUtils.Find(_combat.Cells, click.Coord)?.occupiedBy is { } fighter)
        {
            click.Handled = _combat.SelectedCharacter != fighter;
            _combat.SelectedCharacter = fighter;
        }
    }

    private bool Walk(OffsetCoord to)
    {
        var question = new CellToMoveValidationData(to);
        CellToMoveValidationEvent?.Invoke(question);
        if (!question.Valid) return false;
        _combat.ClearActionSelection(); // one step at a time
        Connection.SendRequest(new CombatMoveRequest(_combat.RoundNum, to));
        return true;
    }

    /// <summary>Whoever only looks on leaves.</summary>
    private void OnEndPhaseButtonPressed()
    {
        if (_combat.RoundNum == 0) return;
        Connection.SendRequest(_combat.MyCharacter is null ? new ChangeMapRequest(0) : new EndRoundRequest(_combat.RoundNum));
    }

    private void RaiseCurtain()
    {
        if (_isSeen) return;
        _isSeen = true;
        FightField.TurnToFoes(_combat.Characters);
        _view.Field?.Face(_combat.Characters);
        _view.ExecuteCoroutine(WaitForFighters());
    }

    /// <summary>Whoever has not come by then comes later.</summary>
    private IEnumerator<Wait> WaitForFighters()
    {
        var limit = Stage.Time.RealNow + LongestLoading;
        while (Stage.Time.RealNow < limit && !IsReady()) yield return Wait.Frame;
        Preloader.Close();
    }

    private bool IsReady() => _combat.Characters.All(fighter => fighter.Initialized) && (Stage.Optional<ISpace>() is null || Stage.Find<PlaceDrawer>() is not { IsReady: false });
}
