/*
 * Shows the skills page for a mage with made-up progress. Fill first sets the class and the
 * trophies in the shared user data, then adds the page, answers its requests for details through
 * Levels, hands it the skills and at last chooses the page. The other two scenes change only that
 * page, so the three can be compared on the same data.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A way of the class, with a skill that takes more points than are left.</summary>
public class HeroSkillsGallery : HeroWindowGallery
{
    private static readonly Table Abilities = Tables.Read()["abilities"];

    public override string Name => "hero-skills";
    public override bool AlsoLarge => true;
    protected override EUserMenuTabs Tab => EUserMenuTabs.Skills;
    protected virtual ESkillTab Page => ESkillTab.LeftClass;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        on.Get<IUserData>().UserInfo = new() { RpgClass = ERPGClass.MAGE };
        on.Get<IUserData>().Cash.Trophy = 2;
        var skills = panel.AddPanelContent(UserMenuSkillPanelContent.Build);
        // Attached before Init and before the page is chosen, so a request raised by either is
        // answered.
        skills.SkillDetailsRequestEvent += skill => skills.SetSkillDetails(Levels(skill));
        // The learned class skills 39, 40, 42 and 91 stand in both class lists and need the same
        // level in each. Those with level 0 are on offer but not learned.
        skills.Init(new()
        {
            FreeClassSkills = 1,
            Masteries = [Has(1, 3), Has(2, 1), Has(3, 2), Has(6, 1), Has(7, 4), Has(8, 1)],
            ClassMasteries = [Has(39, 2), Has(40, 1), Has(42, 1), Has(91, 1)],
            AvailableClassMasteries = [Has(39, 2), Has(40, 1), Has(42, 1), Has(103, 0), Has(43, 0), Has(41, 0), Has(91, 1), Has(139, 0), Has(152, 0)],
        });
        skills.SelectedTab = Page;
    }

    /// <summary>
    /// One number serves as both mastery and skill id.
    /// </summary>
    private static UserMasteryMessage Has(int skill, int level) => new() { MasteryId = skill, SkillId = skill, SkillLevel = level };

    private static DynamicHintListResponseMessage Levels(int skill)
    {
        // Entry 0 belongs to level 1, so the list needs five values. An unknown skill throws here.
        var values = Abilities.Find(skill)!.List("values");
        // Skills 1 and 39 start at the level they were given in Fill, others at 1; the range then
        // ends at level 5. For 39 that is 2 to 5, with a stamina cost of 6 to 9 and a recharge of
        // 4, while other skills have neither.
        var first = skill switch { 1 => 3, 39 => 2, _ => 1 };
        return new()
        {
            Hints = [.. Enumerable.Range(first, 6 - first).Select(level => new DynamicHintResponseMessage
            {
                Request = new((int)EHintType.SKILL, skill), Level = level, ActionEffectMessage = HintsGallery.Effects(int.Parse(values[level - 1])),
                Staminacost = skill == 39 ? 4 + level : null, Recharge = skill == 39 ? 4 : null,
            })],
        };
    }
}

/// <summary>Skills of all classes.</summary>
public sealed class HeroGeneralSkillsGallery : HeroSkillsGallery
{
    public override string Name => "hero-skills-general";
    public override bool AlsoLarge => false;
    protected override ESkillTab Page => ESkillTab.General;
}

/// <summary>Skills for trophies.</summary>
public sealed class HeroEliteSkillsGallery : HeroSkillsGallery
{
    public override string Name => "hero-skills-elite";
    public override bool AlsoLarge => false;
    protected override ESkillTab Page => ESkillTab.Elite;
}
