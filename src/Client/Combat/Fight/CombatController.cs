using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// Leads through a fight: from the rising curtain through its phases. In each the hero walks, or acts, until the player is done or
/// the time is over.
/// </summary>
public sealed class CombatController : FightController
{
    private const double LongestLoading = 8, LongestSilence = 20, SecondsToRead = 0.7, SecondsToNotice = 1.5, SecondsToArrive = 0.8, SecondsToStop = 0.5;

    private bool _isSeen;
    private (int Round, double When) _asked;
    private double _phaseBegan, _curtainRose = -SecondsToArrive;
    private int _endedByHim;
    private bool _endedByItself;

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
        View.Interface.PhaseTimer.MayEnd = MayEnd;
    }

    protected override void OnDestroyed() => UserData.CleanupCombat();

    /// <summary>There is a ground to fight on.</summary>
    public void SceneLoaded(FightField field, LocationMap map)
    {
        (Combat.Cells, Combat.Elements) = (field.Grid.Cells, map.MapElements);
        if (map.SelectionColor is { } colour) Combat.WalkSelectionColor = new(colour.Red, colour.Green, colour.Blue, 0);
        View.ExecuteCoroutine(WaitForServer());
    }

    private void OnNewRoundResponse(NewRoundResponseMessage message)
    {
        RaiseCurtain();
        _endedByItself = _endedByHim != Combat.RoundNum;
        Combat.StartNewRound(message);
        _phaseBegan = Stage.Time.Watched;
        View.Interface.PhaseTimer.IsSpectator = Combat.MyCharacter is null;
        View.Interface.PhaseTimer.StartPhase(Combat.RoundType, Combat.Time, Connection.SecondsWaited);
        if (Combat.RoundType == RoundType.COMBAT_ROUND) View.Field?.Follow([.. Combat.Characters.Where(fighter => !fighter.Dead)]);
    }

    private void OnConfirmMoveResponse(ConfirmMoveResponseMessage move)
    {
        if (move is { Status: true, X: { } x, Y: { } y }) Combat.CharacterMoved(move.UserId, OffsetCoord.createByServerCoords(x, y), isPaid: move.Haunting != true);
        else Combat.RefreshActionSelection(); // he stays, and may want to go elsewhere
    }

    private void OnHexClick(HexClickInfo click)
    {
        if (Combat.RoundType == RoundType.WALK_ROUND && Combat.IsCellInActionSelection(click.Coord))
        {
            var (commands, at) = (View.Interface.CombatCommandPanel, Stage.Service<PointerSystem>().LastPressedAt);
            click.Handled = commands.IsMissedAt(at) || View.Interface.ConfirmActionDialog.IsMissedAt(at) || Walk(click.Coord);
            commands.CloseMenu();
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
        // Somebody may have been called here in the middle of something else: that click was meant for what stood there before.
        if (!question.Valid || HasJustArrived) return false;
        Combat.ClearActionSelection(); // one step at a time
        Send(new CombatMoveRequest(Combat.RoundNum, to));
        return true;
    }

    /// <summary>
    /// "Done" may have been meant for the phase before, which ends by itself after the last step or with its time. So nobody gives a blow, a
    /// spell or a throw away without having been asked.
    /// </summary>
    private bool MayEnd()
    {
        if (_endedByItself && Stage.Time.Watched - _phaseBegan < SecondsToStop) return false; // he was about to end the one before
        if (Combat.RoundType != RoundType.COMBAT_ROUND || Combat.TimeUnitsManager.HasActed || GivenAway is not { } notice) return true;
        if (_asked.Round == Combat.RoundNum) return Stage.Time.Watched - _asked.When > SecondsToRead; // a double click is no answer
        _asked = (Combat.RoundNum, Stage.Time.Watched);
        Stage.ShowInformationNotification(notice);
        return false;
    }

    /// <summary>He has been asked in this phase, and hasn't answered yet.</summary>
    public string? Question => _asked.Round == Combat.RoundNum && !Combat.IsPhaseOver && !Combat.TimeUnitsManager.HasActed ? GivenAway : null;

    /// <summary>The notice about what he would give away; null for nothing.</summary>
    private string? GivenAway => Combat.Characters.Any(enemy => HeroAttack.HandsFor(Combat, enemy).Any()) ? "combat.gui.endphase.sure"
        : View.Interface.IsTaught ? null
        : CouldCast() ? "combat.gui.endphase.sure_cast"
        : _endedByItself && !HasNoticed ? "combat.gui.endphase.sure_blows"
        : null;

    /// <summary>He could cast, and would want to: with a staff always, with other weapons as long as he may not have noticed the new phase.</summary>
    private bool CouldCast()
    {
        if (Combat.MyCharacter is not { } hero || Combat.TimeUnitsManager.CanCastSpell(withSteps: false, RoundType.COMBAT_ROUND) != EQuickButtonValidationResult.Success) return false;
        var spells = UserData.Get<Spellbook>();
        return HasNoticed ? spells.IsWeaponOf(hero) : spells.CanHurt(hero);
    }

    /// <summary>That this phase has begun.</summary>
    private bool HasNoticed => Stage.Time.Watched - _phaseBegan > SecondsToNotice;

    /// <summary>Whoever only looks on leaves.</summary>
    private void OnEndPhaseButtonPressed()
    {
        if (Combat.RoundNum == 0) return;
        _endedByHim = Combat.RoundNum;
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

    /// <summary>An empty ground says more than a curtain that never rises.</summary>
    private IEnumerator<Wait> WaitForServer()
    {
        yield return Wait.RealSeconds(LongestSilence);
        RaiseCurtain();
    }

    /// <summary>Whoever has not come by then comes later.</summary>
    private IEnumerator<Wait> WaitForFighters()
    {
        var limit = Stage.Time.RealNow + LongestLoading;
        while (Stage.Time.RealNow < limit && !IsReady()) yield return Wait.Frame;
        Preloader.Close();
        _curtainRose = Stage.Time.Watched;
        LetPointerCommand(false);
        yield return Wait.Until(() => !HasJustArrived);
        LetPointerCommand(true);
    }

    private bool HasJustArrived => Stage.Time.Watched - _curtainRose < SecondsToArrive;

    /// <summary>Keys always do.</summary>
    private void LetPointerCommand(bool may)
    {
        foreach (var command in View.Interface.CombatCommandPanel.All) command.Button.Enabled = may;
    }

    private bool IsReady() => Combat.Characters.All(fighter => fighter.Initialized) && (Stage.Optional<ISpace>() is null || Stage.Find<PlaceDrawer>() is not { IsReady: false });
}
