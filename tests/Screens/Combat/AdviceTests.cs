/*
 * Plays fights on the game's screen and checks the advice that the player reads there. A Journey
 * provides the screen and the hero; the fight is begun in the world beside it, and a test waits
 * until the client has the fight and has finished loading before it acts. From then on tests press
 * buttons and keys, let a Visitor speak for another player, or change the client's own fight data.
 * Frames must pass before the text is read, since the screen follows these changes in its turns.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Combat;

public sealed class AdviceTests
{
    /// <summary>
    /// Vault is the place passed to the fight, Sentry the row in the "monsters" table from which
    /// the opponent is made.
    /// </summary>
    private const int Vault = 9002, Sentry = 31;

    /// <summary>The sentry stands four cells away, and comes two nearer. A step harms archers and mages, and nobody is told to strike whom he can't reach.</summary>
    [Theory]
    [InlineData(ERPGClass.RANGER, ERaces.RACE_ELF, "shoot", "blows")]
    [InlineData(ERPGClass.BARBARIAN, ERaces.RACE_ORK, "walk", "pass")]
    [InlineData(ERPGClass.SHIELD_MASTER, ERaces.RACE_HUMAN, "walk", "pass")]
    [InlineData(ERPGClass.JUGGERNAUT, ERaces.RACE_ORK, "walk", "blows")]
    [InlineData(ERPGClass.PRIEST, ERaces.RACE_HUMAN, "walk", "pass")]
    [InlineData(ERPGClass.MAGE, ERaces.RACE_HUMAN, "burn", "blows")]
    public void What_is_advised_is_possible_and_does_no_harm(ERPGClass trade, ERaces race, string walking, string striking)
    {
        using var journey = new Journey(trade: trade, race: race);
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        hero.Level = 1;
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!))]));
        // Begin works in the world, and the client learns of it some frames later. Without this
        // wait Combat() could be null or the screen not yet built.
        journey.Until(() => journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !journey.IsLoading);
        Hears(walking);
        // Ends the walking phase, after which the advice for striking is due.
        journey.Stage.Find<CombatInterfaceView>()!.EndPhaseButton.EndButton.Click();
        journey.Until(() => journey.Get<IUserData>().Combat()!.RoundType == RoundType.COMBAT_ROUND);
        Hears(striking);
        var combat = journey.Get<IUserData>().Combat()!;
        var (foe, own) = (combat.Characters.Single(fighter => fighter.IsBot), combat.MyCharacter!.HexGridPosition!);
        // From here on the client's fight data is changed by hand. The same announced blow gives a
        // different advice as distance, setting and means change.
        combat.AnnounceHeavyBlow(foe);
        Hears(striking); // he doesn't reach the hero
        // Puts the foe on the cell beside the hero, so that the announced blow can now reach him.
        foe.HexGridPosition = new(own.clientX + 1, own.clientY);
        Hears("blows"); // he can't pay for the trick that helps
        // With the attack dialog switched on, the same blow gives "heavy_cover"; with
        // CurrentExpower raised to Fighter.MostPluck it gives "heavy".
        journey.Get<GameSettings>().ShowAttackDialog = true;
        Hears("heavy_cover");
        combat.MyCharacter.Indicators.CurrentExpower = Fighter.MostPluck;
        Hears("heavy");

        void Hears(string advice)
        {
            // Twenty frames let the screen catch up; read at once, the label could still show the
            // advice from before the change.
            journey.Turn(20);
            // Both sides go through the text table, as "walk" becomes the key
            // combat.gui.advice.walk, so new wording doesn't break the test.
            Assert.Equal(journey.Stage.Text($"combat.gui.advice.{advice}"), journey.Stage.Find("Advice")!.GetInTree<Label>()!.Text);
        }
    }

    [Fact]
    public void Whoever_has_a_window_open_reads_over_it_that_it_is_his_turn()
    {
        using var journey = new Journey(trade: ERPGClass.RANGER, race: ERaces.RACE_ELF);
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!))]));
        journey.Until(() => journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !journey.IsLoading).Turn(20);
        journey.Stage.Find<CombatInterfaceView>()!.EndPhaseButton.EndButton.Click();
        // The first wait makes sure that the window really covers the scene. Otherwise the text
        // might be found before it opens, and the test would prove nothing.
        journey.Push(Key.B).Until(() => journey.Get<ModalDialogList>().HidesScene).Until(() => journey.Stage.Says("it is your turn"));
    }

    [Fact]
    public void Whoever_is_done_reads_that_his_friend_still_thinks()
    {
        using var journey = new Journey(trade: ERPGClass.RANGER, race: ERaces.RACE_ELF);
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        // The friend plays without a screen of his own: the test sends his requests and reads what
        // he heard.
        var friend = new Visitor(world, "Anna");
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero, friend.Hero), Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!))]));
        friend.Say(MAP_LOADED_REQUEST);
        journey.Until(() => journey.Get<IUserData>().Combat() is { RoundNum: > 0 } && !journey.IsLoading);
        journey.Stage.Find<CombatInterfaceView>()!.EndPhaseButton.EndButton.Click();
        journey.Until(() => journey.Stage.Says("The others are still thinking"));
        // The request carries the number of the round it ends, taken from the last round announced
        // to the friend. The hero has ended his already, so the blows can begin.
        friend.Say(END_TURN_REQUEST, new SingleIntMessage(friend.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum));
        journey.Until(() => journey.Get<IUserData>().Combat()!.RoundType == RoundType.COMBAT_ROUND).Turn(20);
        journey.Push(Key.A).Until(() => journey.Stage.Says("Use what is still lit, or press “Done”"));
        var commands = journey.Stage.Find<CombatInterfaceView>()!.CombatCommandPanel;
        // After Key.A, attack and spells are disabled while dodges are still open, which is what
        // the advice means by what is still lit.
        Assert.Equal((true, true, false), (commands.AttackButton.Disabled, commands.SpellsButton.Disabled, commands.DodgesButton.Disabled));
        // Marks the foe as dead in the client's data alone; the world isn't told.
        journey.Get<IUserData>().Combat()!.Characters.Single(fighter => fighter.IsBot).Indicators.IsDead = true;
        journey.Until(() => !journey.Stage.Says("The others are still thinking")); // nobody is left to think about
    }

    /// <summary>The next blow may be for somebody else: whoever presses "Done" then would go where he doesn't want to.</summary>
    [Fact]
    public void Whoever_hunts_reads_whom()
    {
        using var journey = new Journey(trade: ERPGClass.BARBARIAN, race: ERaces.RACE_ORK);
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        var (hanna, robert) = (new Visitor(world, "Hanna"), new Visitor(world, "Robert"));
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of(hero), Side.Of(hanna.Hero, robert.Hero)]));
        // The hunt is set up in the walking phase, so the wait asks for that phase too and not
        // just for a first round.
        journey.Until(() => journey.Get<IUserData>().Combat() is { RoundNum: > 0, RoundType: RoundType.WALK_ROUND } && !journey.IsLoading);
        var combat = journey.Get<IUserData>().Combat()!;
        // Robert has to be selected before the dialog opens, as the hunt is meant for him. Enter
        // then confirms it, and HantingEnabled shows that it holds.
        combat.SelectedCharacter = combat.Characters.Single(fighter => fighter.Login == "Robert");
        journey.Stage.ResolveController<ConfirmActionDialogController>()!.OpenDialog(combat.ButtonManager.Dodges, DodgesButtonStateHolder.HantingOnButtonId);
        journey.Turn(20).Push(Key.Enter).Until(() => combat.ButtonManager.Dodges.HantingEnabled);
        // The selection moves on to Hanna, yet the text must go on naming Robert: it follows the
        // hunted one and not the selected one.
        combat.SelectedCharacter = combat.Characters.Single(fighter => fighter.Login == "Hanna");
        journey.Until(() => journey.Stage.Says("you hunt on: Robert"));
    }
}
