/*
 * Scenes that set the fight's interface in one state and hold it there for a picture.
 * FightGallery.Fight builds View, gives the fighters their captions and states, fills the panels
 * for a combat round and then runs Act, so an Act here changes a view that is already complete.
 * Some scenes open a fan of buttons, others fill the confirm dialog, and the attack scenes share
 * one Act and differ by Victim, Terms and Choices. The waits between steps give menus and dialogs
 * time to appear before they are clicked or pointed at.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The phase of walking, without blows. A friend is chosen.</summary>
public sealed class FightWalkGallery : FightGallery
{
    public override string Name => "fight-walk";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        // ShowPanels has already set a combat round. The timer, the time units and the buttons are
        // set again here, and must agree with one another to show a walking phase.
        View.PhaseTimer.StartPhase(RoundType.WALK_ROUND, 20_000);
        View.TimerBar.TimeUnits.Show(movement: 2, action: 4, most: 4);
        foreach (var button in View.CombatCommandPanel.All) button.ChangeButtonViewByRoundType(RoundType.WALK_ROUND);
        // Comes after the loop, which changes the buttons by round type and could otherwise touch
        // this one again.
        View.CombatCommandPanel.AttackButton.Disable();
        View.CombatCommandPanel.MasteriesButton.Object.Active = false; // the hero has learnt no spells yet
        // ShowPanels has chosen Enemy, so both the side and the character have to change for a
        // friend.
        View.SelectedCharacter.Ally = true;
        View.SelectedCharacter.Character = Friend;
        // The radius of 2 goes with the movement of 2 on the timer bar. Occupied cells and the
        // hero's own are left out, and his is then lit in its own tone.
        new GridSelection([.. CellUtils.getRoundRange(Field.Grid.Cells, Hero.HexGridPosition!, 2, includeOccupied: false, includeCenter: false)], CellTones.Walk).Lay();
        LightCells(CellTones.Own, Hero);
        yield return Wait.Seconds(0.4);
    }
}

/// <summary>A fan of moves. One still rests, some cost more pluck than there is.</summary>
public sealed class FightMovesGallery : FightGallery
{
    public override string Name => "fight-moves";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        // The fan is filled by the BuildSubButtonsList that ShowPanels has set, and that function
        // also decides which moves are refused.
        View.CombatCommandPanel.DodgesButton.OpenMenu();
        yield return Wait.Seconds(0.6);
        // The point is fixed on the screen, so a change in the fan's layout leaves the hand
        // pointing elsewhere. Without a hand the scene merely waits.
        on.Hand?.Point(667, 492);
        yield return Wait.Seconds(0.8);
    }
}

/// <summary>The spell book opens by schools, and one of them by spells.</summary>
public sealed class FightSpellsGallery : FightGallery
{
    public override string Name => "fight-spells";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        View.CombatCommandPanel.SpellsButton.OpenMenu();
        yield return Wait.Seconds(0.6);
        // The button is found by its object name, so the first menu must be open by now. A missing
        // object or component ends the scene with an exception.
        on.Stage.Find("2")!.Get<SubMenuButton>()!.ActionButton.Click();
        yield return Wait.Seconds(0.6);
    }
}

/// <summary>A spell before it is cast: what it costs and what will be left of the sentry.</summary>
public sealed class FightConfirmGallery : FightGallery
{
    public override string Name => "fight-confirm";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        Confirm(on, fighters, View, spell: 17);
        // The loss is given as negative numbers, and its range of 13 to 17 has to match the text
        // that Confirm puts in place of $effect. Healing uses positive numbers in the same call.
        View.ConfirmActionDialog.Outcome.Show(Enemy, isFriend: false, -13, -17);
        yield break;
    }

    /// <summary>
    /// Opens the dialog for a spell in two scenes, and leaves it to the caller to add an outcome or
    /// a refusal. The name, the description and the picture follow the spell's number, but the
    /// effect and the four parameters are fixed, so another number doesn't change them.
    /// </summary>
    internal static void Confirm(GalleryStage on, Fighters fighters, CombatInterfaceView view, int spell)
    {
        view.Visible = false;
        var dialog = view.ConfirmActionDialog;
        dialog.OpenDialog(fighters.Say("spells", spell, "name"), on.Get<AtlasUtils>().GetQuickButtonSprite(EQuickButtonType.SPELL, spell, 0));
        dialog.SetActionDescription(fighters.Say("spells", spell, "about").Replace("$effect", "13–17", StringComparison.Ordinal));
        dialog.SetConfirmDialogParam(EActionParamIconType.MANA_COST, "12");
        dialog.SetConfirmDialogParam(EActionParamIconType.PROBABILITY, "90%");
        dialog.SetConfirmDialogParam(EActionParamIconType.DURATION, "2");
        dialog.SetConfirmDialogParam(EActionParamIconType.BLACK_MAGIC_PROTECTION, "8");
    }
}

/// <summary>A spell that heals a friend.</summary>
public sealed class FightHealGallery : FightGallery
{
    public override string Name => "fight-heal";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        const int broth = 14;
        // Kept in a variable, so that the panel and the outcome below speak of the same fighter.
        var friend = Fighter(Axeman);
        View.SelectedCharacter.Ally = true;
        View.SelectedCharacter.Character = friend;
        View.Visible = false;
        var dialog = View.ConfirmActionDialog;
        // The steps are those of FightConfirmGallery.Confirm, but with cost and probability alone,
        // where Confirm would also set a duration and a protection.
        dialog.OpenDialog(fighters.Say("spells", broth, "name"), on.Get<AtlasUtils>().GetQuickButtonSprite(EQuickButtonType.SPELL, broth, 0));
        dialog.SetActionDescription(fighters.Say("spells", broth, "about").Replace("$effect", "6–9", StringComparison.Ordinal));
        dialog.SetConfirmDialogParam(EActionParamIconType.MANA_COST, "9");
        dialog.SetConfirmDialogParam(EActionParamIconType.PROBABILITY, "100%");
        // Positive numbers for a gain, the same 6 to 9 that stand in the description above.
        dialog.Outcome.Show(friend, isFriend: true, 6, 9);
        yield break;
    }
}

/// <summary>The same for a spell that can't be cast, and why.</summary>
public sealed class FightRefusedGallery : FightGallery
{
    public override string Name => "fight-refused";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        FightConfirmGallery.Confirm(on, fighters, View, spell: 16);
        // Has to follow Confirm, which gives the same parameter the value 12 without the mark of
        // lacking. The 20 is also above 14, the most that ShowPanels lets a spell cost before it
        // is refused.
        View.ConfirmActionDialog.SetConfirmDialogParam(EActionParamIconType.MANA_COST, "20", isLacking: true);
        View.ConfirmActionDialog.ShowRefusal(on.Say("One thing a round. Keep the rest for the next one.", "Одна вещь за раунд. Остальное приберегите на следующий."));
        yield break;
    }
}

/// <summary>Where to strike and what to cover, chosen on the fighters.</summary>
public class FightAttackGallery : FightGallery
{
    public override string Name => "fight-attack";

    protected virtual AbstractCharacter Victim => Enemy;
    /// <summary>
    /// With 2 for a blow and 1 for a block, the default Choices come to 3 of the 4 time units.
    /// </summary>
    protected virtual HandTerms Terms => new(TimeUnits: 4, KickCost: 2, BlockCost: 1, LeftKicks: false, RightKicks: true, LeftShield: true, RightShield: false);
    /// <summary>
    /// Pairs of a map's object name and the name of a body part under it. Act clicks them in this
    /// order, and an empty list leaves the dialog as it opens.
    /// </summary>
    protected virtual (string Map, string Part)[] Choices => [("Kicks", "Head"), ("Blocks", "Body")];

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        View.Visible = false;
        View.SelectedCharacter.Character = Victim;
        var attack = View.ConfirmActionDialog.OpenAttackDialog();
        attack.SetTimeUnits(Terms);
        attack.ShowFighters(Hero, Victim);
        attack.ShowWeapons(on.Drawing("shield"), on.Drawing("sword"));
        // The spots must already exist at the first check, because Spot fails on a missing one;
        // what is waited for is that they become active. Both heads are awaited even when Choices
        // is empty or names another part.
        yield return Wait.Until(() => Spot("Kicks", "Head").Active && Spot("Blocks", "Head").Active);
        foreach (var (map, part) in Choices) Spot(map, part).Get<BodySpot>()!.Button.Click();

        SceneObject Spot(string map, string part) => on.Stage.Find(map)!.FindInTree(part)!;
    }
}

/// <summary>What a newcomer sees first: nothing is chosen yet. The enemy is a wolf.</summary>
public sealed class FightAttackFirstGallery : FightAttackGallery
{
    public override string Name => "fight-attack-first";
    public override bool AlsoLarge => false;
    protected override AbstractCharacter Victim => Fighter(Wolf);
    protected override (string Map, string Part)[] Choices => [];
}

/// <summary>A weapon for both hands: one blow, and nothing is left for a block.</summary>
public sealed class FightAttackTwoHandedGallery : FightAttackGallery
{
    public override string Name => "fight-attack-both-hands";
    public override bool AlsoLarge => false;
    /// <summary>
    /// The blow takes all 4 time units kept from the base terms, so the block at 2 can't be paid
    /// for as well.
    /// </summary>
    protected override HandTerms Terms => base.Terms with { KickCost = 4, BlockCost = 2, LeftShield = false };
    protected override (string Map, string Part)[] Choices => [("Kicks", "Legs")];
}

/// <summary>An enemy who has his face on his belly, and no head above it.</summary>
public sealed class FightAttackStoneGallery : FightAttackGallery
{
    public override string Name => "fight-attack-stone";
    public override bool AlsoLarge => false;
    protected override AbstractCharacter Victim => Fighter(Stone);
    protected override (string Map, string Part)[] Choices => [];
}

/// <summary>What lies on the hero, after a click on his icons.</summary>
public sealed class FightStatesGallery : FightGallery
{
    public override string Name => "fight-states";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        // The hint doesn't depend on this click: it is made below by hand, and is there even when
        // the stage has no hand.
        on.Hand?.Click(193, 155);
        yield return Wait.Seconds(0.1);
        var hint = on.Stage.Prefabs().Make<EnchantmentsHintPanel>(parent: View.Object);
        hint.SetCharacterData(Hero.UserId, Hero.Login);
        hint.SetItems(
        [
            Item(18, EStateType.Enchantment, 2, 50), Item(1, EStateType.ActiveDodge, 1, 40),
            Item(52, EStateType.Enchantment, 1001, 0, EHighlightingType.Negative),
        ]);
    }

    /// <summary>
    /// The message holds plain numbers, hence the casts from the enums. The state gets a single
    /// source, and the power belongs to that source, not to the state itself. The look is positive
    /// unless the caller says otherwise.
    /// </summary>
    private static UserEnchantmentsResponseItem Item(int id, EStateType type, int duration, int power, EHighlightingType look = EHighlightingType.Positive) => new()
    {
        StateId = id, StateType = (int)type, Highlighting = (int)look, Duration = duration, Sources = [new() { SourceUserId = 1, Power = power }],
    };
}
