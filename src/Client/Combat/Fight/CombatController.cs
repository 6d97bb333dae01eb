using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// Leads through a fight: from the rising curtain through its phases. In each the hero walks, or acts, until the player is done or
/// the time is over.
/// </summary>
public sealed class CombatController : FightController
{
    private const double LongestLoading = 8, LongestSilence = 20;

    private bool _isSeen;

    [Dependency] public Preloader Preloader { get; init; } = null!;

    /// <summary>Asked before the hero is sent to a cell.</summary>
    public event Action<CellToMoveValidationData>? CellToMoveValidationEvent;

    protected override void OnStarted()
    {
        // Another fight may have ended with the scene before, and was forgotten only a moment ago.
        UserData.PrepareToNewCombat();
        base.OnStarted();
        On<NewRoundResponseMessage>(NEW_ROUND_RESPONCE, OnNewRoundResponse);
        On<RefreshTimeUnitsResponseMessage>(USER_REFRESH_TIMEUNITS_RESPONSE,
            units => Combat.TimeUnitsManager.RefreshTimeUnits(units.MovementTimeUnits, units.ActionTimeUnits, units.MaxTimeUnits));
        On<ConfirmMoveResponseMessage>(MOVE_CONFIRM_RESPONCE, OnConfirmMoveResponse);
        On<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE, notice => Stage.ShowInformationNotification(notice.Message));
        After<EmptyMessage>(COMBAT_INITIALIZED_RESPONSE, _ => RaiseCurtain());
        View.HexClickEvent += OnHexClick;
        View.Interface.PhaseTimer.EndPhaseButtonPressedEvent += OnEndPhaseButtonPressed;
    }

    protected override void OnDestroyed() => UserData.CleanupCombat();

    /// <summary>Takes the ground when its scene is loaded.</summary>
    public void SceneLoaded(FightField field, LocationMap map)
    {
        (Combat.Cells, Combat.Elements) = (field.Grid.Cells, map.MapElements);
        if (map.SelectionColor is { } colour) Combat.WalkSelectionColor = new(colour.Red, colour.Green, colour.Blue, 0);
        View.ExecuteCoroutine(WaitForServer());
    }

    private void OnNewRoundResponse(NewRoundResponseMessage message)
    {
        RaiseCurtain();
        Combat.StartNewRound(message);
        View.Interface.PhaseTimer.IsSpectator = Combat.MyCharacter is null;
        View.Interface.PhaseTimer.StartPhase(Combat.RoundType, Combat.Time, Connection.SecondsWaited);
        if (Combat.MyCharacter is { IsDown: true }) View.Interface.TimerBar.ShowTurn(false); // only the others can act
        if (Combat.RoundType == RoundType.COMBAT_ROUND) View.Field?.Follow([.. Combat.Characters.Where(fighter => !fighter.Dead)]);
        if (Combat.MyCharacter is { Dead: false } && Stage.Resolve<ModalDialogList>().HidesScene) Stage.ShowInformationNotification("combat.gui.covered"); // a friend may have begun the fight
    }

    private void OnConfirmMoveResponse(ConfirmMoveResponseMessage move)
    {
        if (move is { Status: true, X: { } x, Y: { } y }) Combat.CharacterMoved(move.UserId, OffsetCoord.createByServerCoords(x, y), isPaid: move.Haunting != true);
        else Combat.RefreshActionSelection(); // the step was refused: the player may choose another cell
    }

    private void OnHexClick(HexClickInfo click)
    {
        View.Interface.CombatCommandPanel.CloseMenu();
        if (Combat.RoundType == RoundType.WALK_ROUND && Combat.IsCellInActionSelection(click.Coord))
        {
            click.Handled = Walk(click.Coord);
        }
        else if (CellUtils.Find(Combat.Cells, click.Coord)?.occupiedBy is { } fighter)
        {
            click.Handled = Combat.SelectedCharacter != fighter;
            Combat.SelectedCharacter = fighter;
        }
    }

    private bool Walk(OffsetCoord to)
    {
        var question = new CellToMoveValidationData(to);
        CellToMoveValidationEvent?.Invoke(question);
        if (!question.Valid || !View.Interface.PhaseTimer.Listens) return false;
        Combat.ClearActionSelection(); // one step at a time
        Send(new CombatMoveRequest(Combat.RoundNum, to));
        return true;
    }

    /// <summary>Ends the phase. For an onlooker the same button leaves the fight.</summary>
    private void OnEndPhaseButtonPressed()
    {
        if (Combat.RoundNum == 0) return;
        Send(Combat.MyCharacter is null ? new ChangeMapRequest(0) : new EndRoundRequest(Combat.RoundNum));
    }

    private void RaiseCurtain()
    {
        if (_isSeen) return;
        _isSeen = true;
        FightField.TurnToFoes(Combat.Characters);
        View.Field?.Face(Combat.Characters);
        View.ExecuteCoroutine(WaitForFighters());
    }

    /// <summary>Lifts the loading screen also when the server stays silent.</summary>
    private IEnumerator<Wait> WaitForServer()
    {
        yield return Wait.RealSeconds(LongestSilence);
        RaiseCurtain();
    }

    /// <summary>Lifts the loading screen when all fighters can be seen, or after eight seconds: the rest appears later.</summary>
    private IEnumerator<Wait> WaitForFighters()
    {
        var limit = Stage.Time.RealNow + LongestLoading;
        while (Stage.Time.RealNow < limit && !IsReady()) yield return Wait.Frame;
        Preloader.Close();
    }

    private bool IsReady() => Combat.Characters.All(fighter => fighter.Initialized) && (Stage.Optional<ISpace>() is null || Stage.Find<PlaceDrawer>() is not { IsReady: false });
}
