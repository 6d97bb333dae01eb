/*
 * Plays a client in a gallery stage against a world whose fights come from ScriptedFight, which
 * also keeps the requests that it was asked. The constructor loads the stage, enters as the hero
 * and begins the fight, so a test starts in round 1 with the preloader gone. Clicks go through the
 * hand at points of the window, not straight to the buttons, and wait for the phase timer to
 * listen. Time passes only when Turn is called, so whatever takes time is waited for with Until,
 * which turns frame by frame.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Tests.Screens.Combat;

/// <summary>A whole fight as a player has it, against a server that follows a script.</summary>
public sealed class FightTests : IDisposable
{
    private readonly TestLog _log = new();
    private readonly ScriptedFight _fight = new();
    private readonly WorldBeside _beside;
    private readonly GalleryStage _on;

    public FightTests()
    {
        _beside = new(_ => new SessionPart(), _ => new OpenDoor(), _ => _fight);
        _on = new(new Stage(_log.Log), new BlindSurface(), russian: false, _beside);
        var ready = _on.IsReady;
        Until(() => ready.IsOver);
        Fighters.EnterAsHero(_on);
        // Entering is a row of steps, and some of them give something to wait for. The next step
        // is taken only when that is over; a step that gives null goes on at once.
        for (var steps = _on.Enter(); steps.MoveNext();)
            if (steps.Current is { } wait) Until(() => wait.IsOver);
        // Single needs the hero to be in the world already, so this can't come before the steps of
        // entering.
        _fight.Begin(_beside.World.Players.Single());
        Until(() => Combat is { RoundNum: 1 } && !_on.Get<Preloader>().IsShown);
    }

    /// <summary>
    /// Null outside a fight. Hero, Wolf and Panels rest on there being one, so they are of use only
    /// between the first round and the way out.
    /// </summary>
    private CombatData? Combat => _on.Get<IUserData>().Combat();
    private AbstractCharacter Hero => Combat!.GetCharacter(ScriptedFight.HeroId)!;
    private AbstractCharacter Wolf => Combat!.GetCharacter(ScriptedFight.WolfId)!;
    private CombatInterfaceView Panels => _on.Stage.Find<CombatInterfaceView>()!;

    [Fact]
    public void A_newcomer_wins_a_fight_by_mouse_and_finds_himself_in_the_next_place()
    {
        Assert.Equal(Wolf, Combat!.SelectedCharacter);
        ClickCell(6, 6);
        Until(() => Hero.HexGridPosition!.serverX == 6);
        // The walk has used up the steps, so the next click on a cell must not ask for another
        // one. That is what the single move request further down proves.
        Assert.Equal(0, Combat.TimeUnitsManager.MovementTimeUnits);
        ClickCell(7, 6); // there are no steps left
        Click(Panels.EndPhaseButton.EndButton).Until(() => Combat.RoundNum == 2);
        Assert.Single(_fight.Asked, request => request.Id == COMBAT_MOVE_REQUEST);

        Click(Panels.CombatCommandPanel.AttackButton.Button);
        Assert.DoesNotContain(_fight.Asked, request => request.Id == COMBAT_REQUEST); // two cells away
        EndPhase();
        Until(() => Combat.RoundNum == 3);
        ClickCell(7, 6);
        Until(() => Hero.HexGridPosition!.serverX == 7);
        // Up to four rounds of blows are allowed: blows runs from 0 to 3, and a fifth round fails
        // with the last 20 lines of the server's log.
        for (var blows = 0; !Wolf.HasFallen; blows++)
        {
            Assert.True(blows < 4, string.Join('\n', _beside.Log.TakeLast(20)));
            // This condition acts as well as looks: while it isn't a round for blows, each check
            // pushes the end button. It is also met when the number of the round changes within
            // the two frames of that click.
            Until(() => Combat.RoundType == RoundType.COMBAT_ROUND || EndPhase());
            Click(Panels.CombatCommandPanel.AttackButton.Button);
            // The number is kept before the phase is ended, or a quick answer would go unnoticed
            // and the wait below would never see a change.
            var round = Combat.RoundNum;
            EndPhase();
            Until(() => Combat.RoundNum != round || Wolf.HasFallen);
        }
        Assert.False(Wolf.Dead); // the wolf falls at once, and the server says so later
        Until(() => _on.Stage.Find<CombatResultDialog>() is not null);
        Assert.True(_on.Stage.Find<CombatResultDialog>()!.Winner);
        _on.Stage.Find<CombatResultDialog>()!.CloseButton!.Click();
        Until(() => _on.Stage.SceneName == "StaticLocationScene" && !_on.Get<Preloader>().IsShown);
        Assert.Null(Combat);
    }

    [Fact]
    public void A_move_and_a_spell_are_shown_before_they_are_done_and_cost_what_they_say()
    {
        EndPhase();
        Until(() => Combat!.RoundNum == 2);
        Choose(Panels.CombatCommandPanel.DodgesButton, 2);
        Until(() => Hero.Indicators.CurrentExpower == 4);
        var move = _fight.Last<UseQuickButtonRequestMessage>();
        // The trick goes to the hero himself, so the request names him as target and no cell.
        Assert.Equal((2, 2, ScriptedFight.HeroId, null), (move.ButtonId, move.Round, move.Target, move.X));
        Assert.False(Combat!.ButtonManager.Dodges.GetButton(2)!.CanActivate);

        Choose(Panels.CombatCommandPanel.SpellsButton, 17);
        Until(() => _fight.Asked.Any(request => request.Id == COMBAT_REQUEST));
        var spell = Assert.Single(_fight.Last<CombatRequestMessage>().Kicks);
        Assert.Equal((1, ScriptedFight.WolfId, 17, null), (spell.ActionType, spell.Target, spell.SpellId, spell.TargetBody));
        // The spell has cost all the time for actions, which leaves none for an attack in this
        // round.
        Assert.Equal((0, true), (Combat.TimeUnitsManager.ActionTimeUnits, Panels.CombatCommandPanel.AttackButton.Disabled));
    }

    /// <summary>
    /// The stage goes first, so that errors logged while it is taken down are still counted by the
    /// log.
    /// </summary>
    public void Dispose()
    {
        _on.Dispose();
        _log.ExpectNoMoreErrors();
    }

    /// <summary>Opens a fan, takes something from it, and means it.</summary>
    private void Choose(BaseCommandButton fan, int id)
    {
        // The fan needs these 40 frames to open. Its buttons are found by name, which is the id of
        // the trick or spell.
        Click(fan.Button).Turn(40);
        Click(_on.Stage.Find($"{id}")!.Get<SubMenuButton>()!.ActionButton);
        Turn(10);
        Assert.True(Panels.ConfirmActionDialog.ConfirmButton.IsUsable);
        Click(Panels.ConfirmActionDialog.ConfirmButton);
    }

    /// <summary>
    /// True if the number of the round has changed within the two frames after the click. False may
    /// only mean that the answer is still on its way, so callers wait for the round themselves.
    /// </summary>
    private bool EndPhase()
    {
        var round = Combat!.RoundNum;
        Click(Panels.EndPhaseButton.EndButton);
        return Combat.RoundNum != round;
    }

    private FightTests ClickCell(int x, int y)
    {
        Until(() => Panels.PhaseTimer.Listens);
        var middle = CellUtils.Find(Combat!.Cells, OffsetCoord.createByServerCoords(x, y))!.Middle;
        // The camera counts the height from the bottom of the window and the hand from the top,
        // hence the subtraction: in a window 720 high, 100 becomes 620.
        var at = Engine.Space.Camera.Main(_on.Stage)!.ToScreen(middle);
        _on.Hand!.Click(at.X, _on.Hand.Size.Y - at.Y);
        return Turn(2);
    }

    private FightTests Click(Button button)
    {
        Until(() => Panels.PhaseTimer.Listens);
        var at = button.Rect().ToWorld(button.Rect().Size / 2);
        _on.Hand!.Click(at.X, _on.Hand.Size.Y - at.Y);
        return Turn(2);
    }

    private FightTests Turn(int frames = 1)
    {
        for (; frames > 0; frames--) _on.Turn();
        return this;
    }

    private void Until(Func<bool> isSo) => Patience.Until(isSo, () => Turn(), () => $"{_log}\n{string.Join('\n', _beside.Log.TakeLast(20))}");
}
