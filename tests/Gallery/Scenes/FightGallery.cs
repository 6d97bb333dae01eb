/*
 * Builds the fight's interface over the field and is the base for the scenes that show its other
 * states. Fight makes View, adds captions and states, lets ShowPanels fill the panels, and then
 * plays the steps of Act. Subclasses override Act and find View ready there. The fans of moves and
 * spells are handed to the buttons as functions, which take their rows from the tables through
 * Fighters.
 */
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The player's turn to strike, with all that lies over the field. A sentry is chosen.</summary>
public class FightGallery : FightScene
{
    /// <summary>
    /// Set at the start of Fight and null before that, so it can be used in Act but not in a
    /// constructor.
    /// </summary>
    protected CombatInterfaceView View { get; private set; } = null!;
    protected AbstractCharacter Hero => Fighter(Swordsman);
    protected AbstractCharacter Friend => Fighter(Mage);
    protected AbstractCharacter Enemy => Fighter(Sentry);

    public override string Name => "fight";
    public override bool AlsoLarge => true;
    public override bool HasWords => true;
    public override double? FrameSeconds => null;

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        View = CombatInterfaceView.Build(on.AddCanvas(hasGround: false));
        foreach (var fighter in All) View.AddCaption(fighter, ColourOf(fighter, on.Skin));
        Hero.CharacterStates.States = [State(1, EStateType.ActiveDodge), State(18, EStateType.Enchantment)];
        Enemy.CharacterStates.States = [State(17, EStateType.Enchantment, EHighlightingType.Negative)];
        var fighters = new Fighters(on);
        ShowPanels(on, fighters);
        yield return Wait.Seconds(0.1); // the panels find their places
        // An iterator can't yield another one whole, so its steps are passed on one by one. The
        // last wait then comes after whatever Act has done.
        for (var more = Act(on, fighters); more.MoveNext();) yield return more.Current;
        yield return Wait.Seconds(0.5);
    }

    protected virtual IEnumerator<Wait> Act(GalleryStage on, Fighters fighters)
    {
        LightCells(CellTones.Own, Hero);
        LightCells(CellTones.Target, Enemy);
        yield break;
    }

    /// <summary>
    /// Lights the single cell under a fighter. He must have a position on this field's grid, or the
    /// lookup fails.
    /// </summary>
    protected void LightCells(Vector4 tone, AbstractCharacter under) => new GridSelection([CellUtils.Find(Field.Grid.Cells, under.HexGridPosition!)!], tone).Lay();

    /// <summary>
    /// The hero is told apart first, since by team alone he would get the colour of his friends.
    /// </summary>
    private Colour ColourOf(AbstractCharacter fighter, Skin skin) => fighter == Hero ? skin.Gold : skin.Material(fighter.Team == Hero.Team ? "teal" : "crimson").Light;

    /// <summary>
    /// Sets the combat round that Act may then change. The two selector functions work together:
    /// the first makes the spell buttons, the second sorts them into schools.
    /// </summary>
    private void ShowPanels(GalleryStage on, Fighters fighters)
    {
        View.MyCharacter.Character = Hero;
        View.MyCharacter.ExpProgress.Show(640, 1000);
        View.SelectedCharacter.Character = Enemy;
        View.SelectedCharacter.ShowDistance(distance: 1, reach: 1);
        View.PhaseTimer.StartPhase(RoundType.COMBAT_ROUND, 30_000);
        View.TimerBar.TimeUnits.Show(movement: 0, action: 4, most: 4);
        foreach (var button in View.CombatCommandPanel.All) button.ChangeButtonViewByRoundType(RoundType.COMBAT_ROUND);
        // Takes at most 10 moves. One that costs 6 pluck is allowed, and one that costs 7 is
        // refused.
        View.CombatCommandPanel.DodgesButton.BuildSubButtonsList = () => [.. fighters.Views("dodges", EQuickButtonType.DODGE, 10, row => Lacks("expower", row.Int("pluck") > 6))];
        // At most 12 spells, counted before they are split into schools. A cost of 14 mana is
        // allowed and 15 is refused.
        View.CombatCommandPanel.SpellsButton.BuildSubButtonsList = () => [.. fighters.Views("spells", EQuickButtonType.SPELL, 12, row => Lacks("mana", row.Int("mana") > 14))];
        View.CombatCommandPanel.SpellsButton.BuildComplexButtonSelectorViews = views => [.. Schools(on, views)];

        // The word completes the text's key, such as not_enough_mana. Null means that there is no
        // refusal.
        string? Lacks(string what, bool isLacking) => isLacking ? on.Stage.Text($"combat.gui.combatbutton.disablecause.not_enough_{what}") : null;
    }

    private static IEnumerable<SubButtonView> Schools(GalleryStage on, IReadOnlyList<SubButtonView> spells)
    {
        foreach (var (side, name) in new[] { (ESpellSide.SPELL_SCHOOL_WHITE, "white"), (ESpellSide.SPELL_SCHOOL_BLACK, "black"), (ESpellSide.SPELL_SCHOOL_ASTRAL, "astral") })
        {
            var school = new ComplexSubButtonView((int)side, on.Stage.Text($"magic.name.{name}"), on.Get<AtlasUtils>().GetSpellSideSprite(side));
            // The cast holds because Fighters.Views makes SpellSubButtonView for the SPELL type;
            // buttons of another type would throw here. A school without spells is still returned,
            // with an empty list.
            school.SubButtons.AddRange(spells.Where(spell => ((SpellSubButtonView)spell).Side == side));
            yield return school;
        }
    }

    private static StateGroup State(int id, EStateType type, EHighlightingType look = EHighlightingType.Positive) => new() { StateId = id, StateType = (int)type, Highlighting = (int)look };
}
