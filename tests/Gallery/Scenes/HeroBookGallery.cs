/*
 * Fills two pages of the hero's window, the spell book and the professions, with rows from the
 * server's tables. HeroWindowGallery calls Fill, which adds the page, attaches handlers that
 * answer its events with data, and only then chooses a section, so that the choice finds the
 * handlers in place. Derived scenes change the section, the list or the chosen profession and
 * leave this order alone.
 */
using Ostrel.Client.Things;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Spells of one school. One is kept off the panel, and one is too hard yet.</summary>
public class HeroSpellsGallery : HeroWindowGallery
{
    public override string Name => "hero-spells";
    protected override EUserMenuTabs Tab => EUserMenuTabs.SpellBook;
    protected virtual EUserMenuSpellBookSelectionButton Section => EUserMenuSpellBookSelectionButton.SPELL_SCHOOL_ASTRAL;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        var book = panel.AddPanelContent(UserMenuSpellBookPanelContent.Build);
        // The handler builds the list for the section it is told, so changing the section by hand
        // in the open window fills the page anew.
        book.OnSelectedButton += section => book.TabContent = new([.. List(on, section).Order()]);
        book.CurrentButton = Section;
    }

    /// <summary>
    /// The index counts within the chosen school, after the filter: the second spell is Hidden and
    /// the third gets a 1 where the others get 0. Order() sorts the list later, so these two
    /// needn't stand second and third on the page.
    /// </summary>
    protected virtual IEnumerable<UserMenuSpellBookPanelContentDto> List(GalleryStage on, EUserMenuSpellBookSelectionButton section) =>
        Tables.Read()["spells"].Rows.Where(spell => spell.Int("side") == (int)section)
            .Select((spell, i) => new UserMenuSpellBookPanelContentDto(section, spell.Id, 1, i == 2 ? 1 : 0, 0, ThingSamples.Say(on, spell, "name")) { Hidden = i == 1 });
}

/// <summary>Moves.</summary>
public sealed class HeroMovesGallery : HeroSpellsGallery
{
    public override string Name => "hero-moves";
    protected override EUserMenuSpellBookSelectionButton Section => EUserMenuSpellBookSelectionButton.DODGES;

    /// <summary>
    /// The table of dodges is taken whole; the section is not a filter here and is only passed on.
    /// The id of the move goes in twice, also in the place where spells have 0.
    /// </summary>
    protected override IEnumerable<UserMenuSpellBookPanelContentDto> List(GalleryStage on, EUserMenuSpellBookSelectionButton section) =>
        Tables.Read()["dodges"].Rows.Select(dodge => new UserMenuSpellBookPanelContentDto(section, dodge.Id, 1, 0, dodge.Id, ThingSamples.Say(on, dodge, "name")));
}

/// <summary>Nothing learned yet.</summary>
public sealed class HeroNoSpellsGallery : HeroSpellsGallery
{
    public override string Name => "hero-spells-none";
    /// <summary>
    /// An empty list and not null: the page still gets content, with nothing in it.
    /// </summary>
    protected override IEnumerable<UserMenuSpellBookPanelContentDto> List(GalleryStage on, EUserMenuSpellBookSelectionButton section) => [];
}

/// <summary>A smith on his way to the next level. Other crafts are closed to him.</summary>
public class HeroProfessionsGallery : HeroWindowGallery
{
    /// <summary>
    /// Read once for the type and shared by the list, the details and the derived scene.
    /// </summary>
    private static readonly Table Professions = Tables.Read()["professions"];

    public override string Name => "hero-professions";
    protected override EUserMenuTabs Tab => EUserMenuTabs.Professions;

    protected override void Fill(GalleryStage on, UserMenuPanelContentWindow window, StandardContentWindowPanel panel)
    {
        var page = panel.AddPanelContent(UserMenuProfessionsPanelContent.Build);
        // Lists the professions of the chosen group. The row with id 10 is marked as the hero's
        // own, and the same id decides in Detail which buttons are offered, so the two must be
        // changed together. The values 47.25 and 90 are given to all rows alike.
        page.OnSelectedGroupSelectorButton += group => page.UpdateView([.. Professions.Rows.Where(row => row.Int("group") == (int)group).Select(row =>
            new ProfessionDescriptionData(row.Id, on.Get<AtlasUtils>().GetProfessionIcon(row.Id), 2, ThingSamples.Say(on, row, "name"), row.Id == 10, 47.25, 90, false))]);
        // The id must be in the table, since Detail reads the row without a test for null.
        page.OnProfessionSelected += id => page.ShowProfessionDetail(Detail(on, Professions.Find(id)!));
        page.CurrentButton = EUserMenuProfessionSelectionButton.CRAFT;
        // Comes after the group, so that the list holding this profession has been asked for
        // before it is selected.
        page.SelectedProfession = Chosen;
    }

    /// <summary>
    /// Must be an id from the table and from the group chosen in Fill. With 10 the details show the
    /// hero's own craft, with another id a closed one.
    /// </summary>
    protected virtual int Chosen => 10;

    private static ProfessionDetailViewDTO Detail(GalleryStage on, TableRow profession)
    {
        var (isOwn, name) = (profession.Id == 10, ThingSamples.Say(on, profession, "name"));
        // For the own craft the range starts at 2 and has two entries, levels 2 and 3, of which
        // only 3 gets the flag. For another craft it is levels 1 to 3, all with the flag.
        ProfessionDetailViewDTOItem[] levels = [.. Enumerable.Range(isOwn ? 2 : 1, isOwn ? 2 : 3)
            .Select(level => new ProfessionDetailViewDTOItem(level, $"{name} {StringUtils.GetRomanNumber(level)}", on.Stage.Text($"professions.id{profession.Id}.level{level}"), !isOwn || level > 2))];
        const string reasons = "messages.usermenu.professions.disable_button_descriptions";
        // Both outcomes have a disabled first button and a text with the reason. The own craft
        // names the value 90 still needed, the same number as in the list; another craft names the
        // profession with id 10 that stands in its way.
        return isOwn
            ? new((EAbility)profession.Id, levels, [EProfessionDetailViewButton.UpgradeDisable, EProfessionDetailViewButton.Dissmiss], on.Stage.Text($"{reasons}.upgrade_disabled_by_small_profession_value", name, 90))
            : new((EAbility)profession.Id, levels, [EProfessionDetailViewButton.LearnDisable],
                on.Stage.Text($"{reasons}.learn_disabled_by_present_exclusive_profession", name, ThingSamples.Say(on, Professions.Find(10)!, "name")));
    }
}

/// <summary>A craft that does not go together with the hero's own.</summary>
public sealed class HeroOtherProfessionGallery : HeroProfessionsGallery
{
    public override string Name => "hero-professions-closed";
    protected override int Chosen => 8;
}
