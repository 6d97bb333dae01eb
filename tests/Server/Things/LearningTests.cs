/*
 * Follows a hero as he grows: gaining levels and choosing skills, learning class skills for
 * points, taking up professions, and hiding a spell. The helpers send the client's requests and
 * hand back the answers, while Learn, Earn and Level set the stage directly on the hero. Levels
 * count as soon as they are gained, but their choices queue up: LevelUp shows the first one
 * waiting, and Take settles it and brings up the next. Money is read before and after paid steps,
 * because refusals must cost nothing.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Things;

/// <summary>Levels, skills, spells and professions.</summary>
public sealed class LearningTests : IDisposable
{
    private const int GoodLunch = 3, Alchemist = 8, Tanner = 9, FirstOfVanguard = 25, NextOfVanguard = 26;

    private readonly HeroThings _hero = new();

    public void Dispose() => _hero.Dispose();

    /// <summary>
    /// Only looks: however often it is asked, the same level waits until Take has settled it.
    /// </summary>
    private UserLevelUpGetDialogResponseMessage LevelUp() =>
        _hero.Visitor.Ask<UserLevelUpGetDialogResponseMessage>(USER_LEVEL_UP_GET_DIALOG, null, USER_LEVEL_UP_GET_DIALOG_RESPONSE);

    /// <summary>
    /// Null means that the level was taken, and a text says why not. Skill 0 stands for no choice,
    /// which is accepted where the level offers none.
    /// </summary>
    private string? Take(int skill = 0) => _hero.Visitor.Ask<BooleanStringMessage>(
        USER_LEVEL_UP_DEFAULT_LEVELUP, new SingleIntMessage(skill), USER_LEVEL_UP_DEFAULT_LEVELUP_RESPONSE).Message;

    private UserAvailableMasteryResponseMessage Skills() => _hero.Visitor.Ask<UserAvailableMasteryResponseMessage>(USER_MASTERY_REQUEST, null, USER_MASTERY_RESPONCE);

    [Fact]
    public void Levels_count_at_once_and_their_choices_wait_one_after_the_other()
    {
        var life = _hero.Hero.Most.Life;
        _hero.Hero.Learn(600); // three levels at once
        _hero.Visitor.Say(KEEP_ALIVE_REQUEST);
        // Level and life have risen for all three levels, 27 points of life in all, before a
        // single window was confirmed.
        Assert.Equal((3, life + 3 * (6 + 3)), (_hero.Hero.Level, _hero.Hero.Most.Life));
        Assert.Single(_hero.Visitor.Told, said => said.Id == LEVELUP_MESSAGE);

        Assert.Equal((1, 1, 0), (LevelUp().Level, LevelUp().DStrength, LevelUp().SelectableMasteries.Count));
        Assert.Null(Take());
        // Level 2 has skills to choose from, so taking it without one is refused and it goes on
        // waiting.
        Assert.Equal("gui.levelup.optionalskill.notselected", Take());
        _hero.Visitor.Lose(); // it can be found again
        _hero.Visitor = _hero.Visitor.Return();
        Assert.Single(_hero.Visitor.Told, said => said.Id == LEVELUP_MESSAGE);
        Assert.Contains(LevelUp().SelectableMasteries, skill => (skill.SkillId, skill.SkillLevel) == (GoodLunch, 1));
        // Settles level 2, after which level 3 is the one that waits.
        Assert.Null(Take(GoodLunch));
        Assert.Equal(3, LevelUp().Level);
        Assert.Equal(2, LevelUp().ForceMasteries.Single().SkillLevel); // from the hero's race
        Assert.Null(Take());
        Assert.Equal(1, _hero.Hero.Skills[GoodLunch]);
        Assert.Contains(Skills().Masteries, skill => skill.SkillId == GoodLunch);
    }

    [Fact]
    public void Whoever_has_chosen_no_skill_yet_pays_nothing_for_starting_afresh()
    {
        _hero.Hero.Earn(new(Silver: 100));
        _hero.Hero.Learn(100);
        Take();
        var money = _hero.Hero.Money.Talls;
        // The refusal comes as a message box and not as the usual response, so another message has
        // to be awaited than below.
        var refusal = _hero.Visitor.Ask<ShowMessageBoxMessage>(REPARTITION_REQUEST, new RepartitionRequestMessage(gold: false), SHOW_MESSAGE_BOX_RESPONSE);
        Assert.Equal(("You have chosen no skill yet. The first choice comes at level 2.", money), (refusal.Message, _hero.Hero.Money.Talls));

        _hero.Hero.Learn(200);
        Take(GoodLunch);
        Assert.True(_hero.Visitor.Ask<BooleanStringMessage>(REPARTITION_REQUEST, new RepartitionRequestMessage(gold: false), REPARTITION_RESPONCE).Success);
        // Starting afresh costs 50 here, and level 2 waits again with its choice. Level 1 had
        // nothing to choose and doesn't come back.
        Assert.Equal((money - 50, 2), (_hero.Hero.Money.Talls, LevelUp().Level));
    }

    /// <summary>A skill adds parts of a point, which have to be the same in all windows.</summary>
    [Fact]
    public void A_hero_has_as_much_life_in_town_as_in_a_fight()
    {
        for (var level = 1; level <= 10; level++)
        {
            _hero.Hero.Level = level;
            // Takes the good lunch where it is offered, else the first skill on offer, else none.
            // Each level is settled in its own round, so the choices don't pile up.
            Take(LevelUp().SelectableMasteries.Exists(skill => skill.SkillId == GoodLunch) ? GoodLunch : LevelUp().SelectableMasteries.FirstOrDefault()?.SkillId ?? 0);
            _hero.Visitor.Say(KEEP_ALIVE_REQUEST);
            // Last picks the newest indicators, those told after the skill was taken. Earlier ones
            // would still show the old life.
            var (fighter, shown) = (new Muster(new Lore(_hero.World.Tables)).Hero(_hero.Hero.Sheet, 1, 1), _hero.Visitor.Heard<UpdateUserIndicatorsResponseMessage>(UPDATE_USER_INDICATORS_RESPONSE).Last().Indicators!);
            Assert.Equal((level, fighter.MostLife, fighter.MostMana), (level, shown.MaxLife, shown.MaxMana));
        }
    }

    [Fact]
    public void A_class_teaches_in_its_order_and_for_points()
    {
        string? Learn(int skill) => _hero.Visitor.Ask<BooleanStringMessage>(UPDATE_SKILLS_REQUEST, new SingleIntMessage(skill), STANDARD_RESPONCE).Message;

        Assert.Equal("Your class keeps its secrets until level 8", Learn(FirstOfVanguard));
        _hero.Hero.Level = 9; // 4 points
        Assert.StartsWith("Another skill comes first", Learn(NextOfVanguard), StringComparison.Ordinal);
        Assert.Null(Learn(FirstOfVanguard));
        // One point and then two leave 1 of 4. A third level would take 3 and is refused, but the
        // next skill still fits into the last point.
        Assert.Null(Learn(FirstOfVanguard)); // the second level takes two
        Assert.Equal((1, 2), (Skills().FreeClassSkills, Skills().ClassMasteries.Single().SkillLevel));
        Assert.Equal("Not enough skill points. You need 3.", Learn(FirstOfVanguard));
        Assert.Null(Learn(NextOfVanguard));
        _hero.Hero.Earn(new(Silver: 200));
        BooleanStringMessage StartAfresh() => _hero.Visitor.Ask<BooleanStringMessage>(CLASSABILITY_REPARTITION_REQUEST, null, STANDARD_RESPONCE);
        Assert.True(StartAfresh().Success);
        Assert.Equal((4, 0), (Skills().FreeClassSkills, Skills().ClassMasteries.Count));
        // Read after the first fresh start, which was paid for. The second has nothing to give
        // back and must leave the money alone.
        var money = _hero.Hero.Money.Talls;
        Assert.Equal(("You have learned no class skill yet: there is nothing to take back.", money), (StartAfresh().Message, _hero.Hero.Money.Talls));
    }

    [Fact]
    public void Professions_are_learned_practised_raised_and_given_up()
    {
        // Serves learning and giving up alike, as both are answered with the same message;
        // NewLevel is 0 after giving up.
        UserStudyProfessionResponseMessage Study(short request, int profession) =>
            _hero.Visitor.Ask<UserStudyProfessionResponseMessage>(request, new SingleIntMessage(profession), STUDY_PROFESSION_RESPONSE);

        // With the 30 he has already, this pays for two levels and the giving up. The two refusals
        // in between must take nothing, or the 100 at the end would not come out.
        _hero.Hero.Earn(new(Silver: 170));
        Assert.Equal(1, Study(STUDY_ABILITY_REQUEST, Alchemist).NewLevel);
        Assert.Equal("Only one of these fits into a life. Yours is: Alchemist.", Study(STUDY_ABILITY_REQUEST, Tanner).Message);
        Assert.Equal("This level needs more practice. Missing points: 2.", Study(STUDY_ABILITY_REQUEST, Alchemist).Message);
        _hero.Hero.Professions.Practise(Alchemist, 2);
        Assert.Equal(2, Study(STUDY_ABILITY_REQUEST, Alchemist).NewLevel);
        Assert.Equal(0, Study(CANCEL_ABILITY_REQUEST, Alchemist).NewLevel);
        Assert.Equal(100, _hero.Hero.Money.Talls); // 30 + 170 - 20 - 60 - 20
        // Giving up the first profession has made room for the one that was refused before.
        Assert.Equal(1, Study(STUDY_ABILITY_REQUEST, Tanner).NewLevel);
    }

    [Fact]
    public void Paid_lessons_help_on_the_way_and_at_rest()
    {
        const int pathfinder = 4, oldHand = 6;
        _hero.Hero.Earn(new(Silver: 500));
        // The same lesson twice raises it to its second level, which costs 80 instead of 40. All
        // three together take 160 of the 530.
        foreach (var profession in (int[])[pathfinder, pathfinder, oldHand]) _hero.Visitor.Say(STUDY_ABILITY_REQUEST, new SingleIntMessage(profession));
        Assert.Equal((35, 15), (Effects.On(_hero.Hero, "pace"), _hero.Hero.Recovery));
        Assert.Equal(530 - 40 - 80 - 40, _hero.Hero.Money.Talls);
        _hero.Visitor.Say(CANCEL_ABILITY_REQUEST, new SingleIntMessage(oldHand));
        // The bonus goes with the lesson: 15 before, nothing after giving it up.
        Assert.Equal(0, _hero.Hero.Recovery);
    }

    [Fact]
    public void A_spell_is_hidden_and_shown_again()
    {
        using var mage = new HeroThings(ERPGClass.MAGE, ERaces.RACE_HUMAN);
        var spell = mage.Hero.Spells.Single();
        Assert.Equal([spell], mage.Visitor.Heard<SpellbookResponseMessage>(SPELLBOOK_RESPONCE).Last().Spells.Select(known => known.Id));
        // Asks again at each call, so it shows the place after the latest click.
        ContextQuickButtonHintResponseMessage Card() => mage.Visitor.Ask<ContextQuickButtonHintResponseMessage>(
            CONTEXT_QUICK_BUTTON_HINT_REQUEST, new ContextHintRequestMessage(2, spell, (int)EThingContextWindow.WINDOW_INVENTORY), CONTEXT_QUICK_BUTTON_HINT_RESPONSE);
        Assert.Equal((1, (int)EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE), (Card().CombatPanelButtonPlace, Card().ActionsMask));
        // One button does both: the first click takes the spell off the panel (place 0), and the
        // second puts it back at 1.
        mage.Do(spell, EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE);
        Assert.Equal(0, Card().CombatPanelButtonPlace);
        mage.Do(spell, EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE);
        Assert.Equal(1, Card().CombatPanelButtonPlace);
    }
}
