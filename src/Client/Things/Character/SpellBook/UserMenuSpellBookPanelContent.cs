/*
 * Draws the spell book as a row of section buttons above a grid of cells, and keeps no lists of
 * its own. When a section is chosen, or CurrentButton is set from outside, OnSelectedButton is
 * raised and its listener answers by setting the content; the cells then draw their items through
 * Show. Sections travel as plain ints between the buttons and the enum.
 */
namespace Ostrel.Client.Things;

/// <summary>What the hero can cast and do in a fight, a school on each page.</summary>
public sealed class UserMenuSpellBookPanelContent : BaseGridContentPanel<UserMenuSpellBookPanelContentDto>
{
    private const float CellWidth = 340, CellHeight = 98;

    private SectionButtons _sections = null!;

    /// <summary>Another page was opened. A listener sets its list as the content.</summary>
    public event Action<EUserMenuSpellBookSelectionButton>? OnSelectedButton;

    /// <summary>Opens a page, and asks for its list also when it is the present one.</summary>
    public EUserMenuSpellBookSelectionButton CurrentButton
    {
        get => (EUserMenuSpellBookSelectionButton)_sections.Current;
        set
        {
            // An unchanged value raises the event by hand, so that the section already current at
            // opening still gets its list. The other branch raises nothing itself and relies on
            // Chosen, which AddSections ties to the same event.
            if (CurrentButton == value) OnSelectedButton?.Invoke(value);
            else _sections.Current = (int)value;
        }
    }

    public static UserMenuSpellBookPanelContent Build(SceneObject on)
    {
        var panel = on.Add<UserMenuSpellBookPanelContent>();
        panel._sections = on.Build("Sections", SectionButtons.Build);
        panel._sections.Rect().AlongTop(SectionButtons.Height);
        // Needs _sections, so it must come after the buttons are built.
        panel.AddSections();
        var sheet = on.Surface("card", "Book");
        sheet.Rect().Fill(new Edges(0, SectionButtons.Height + on.Skin().Space, 0, 0));
        var spells = sheet.Add("Spells");
        spells.Rect().Fill(new Edges(18, 18, 10, 16));
        panel.ContentGrid = spells.Grid(new(CellWidth, CellHeight), new(4, 4), UserMenuSpellBookItemRenderer.Build);
        panel.EmptyContentLetters = on.Skin().Letters("card-name");
        return panel;
    }

    protected override string? GetEmptyContentString(bool contentFiltered) => "messages.usermenu.spellbook.emptypanelcontent";

    private void AddSections()
    {
        var atlases = this.Resolve<AtlasUtils>();
        AddSchool(ESpellSide.SPELL_SCHOOL_WHITE, "magic.name.full_name.white");
        AddSchool(ESpellSide.SPELL_SCHOOL_BLACK, "magic.name.full_name.black");
        AddSchool(ESpellSide.SPELL_SCHOOL_ASTRAL, "magic.name.full_name.astral");
        var moves = StringUtils.UpperFirstLetter(this.Text("combat.gui.combatbutton.dodges"));
        _sections.Add((int)EUserMenuSpellBookSelectionButton.DODGES, moves, atlases.GetUserMenuDodgesSprite());
        // Each button gives back the int it was added with, so the cast restores the section. The
        // event is read at the moment of the choice, so listeners that join after Build are
        // reached too.
        _sections.Chosen += section => OnSelectedButton?.Invoke((EUserMenuSpellBookSelectionButton)section);

        // The side's number doubles as the section's number, so ESpellSide must agree with
        // EUserMenuSpellBookSelectionButton: white 1, black 2, astral 3. Otherwise a button would
        // ask for the wrong list.
        void AddSchool(ESpellSide side, string name) => _sections.Add((int)side, this.Text(name), atlases.GetUserMenuSpellSideSprite(side));
    }
}

/// <summary>A spell with its name and what it does. One that is kept off the panel of a fight is crossed out.</summary>
public sealed class UserMenuSpellBookItemRenderer : ItemRenderer<UserMenuSpellBookPanelContentDto>
{
    private InteractiveIcon _icon = null!;
    private Label _nameText = null!, _does = null!;
    private SceneObject _hiddenImage = null!;

    public static UserMenuSpellBookItemRenderer Build(SceneObject on)
    {
        const float icon = 76, sign = 30, half = 46;
        var cell = on.Add<UserMenuSpellBookItemRenderer>();
        var plate = on.Add<Picture>();
        on.Add<Button>().Wear(plate, new(new(on.Skin()["row-paper"], Colour.Clear)) { Hover = new(on.Skin()["row-paper"], Colour.White) });
        on.Add<ButtonClickSound>();
        cell._icon = on.Cell();
        // Lets input through, so that a click on the icon reaches the button of the whole cell.
        cell._icon.Background.TakesInput = false;
        cell._icon.Rect().At(new(0, 0.5f), new(8, 0), icon, icon);
        cell._nameText = on.WriteLong("", on.Skin().Letters("card-name").At(21), name: "Name");
        cell._nameText.AlignY = AlignY.Bottom;
        cell._nameText.Rect().Fill(new Edges(icon + 22, 4, 8, half));
        cell._does = on.WriteLong("", on.Skin().Letters("card-body").In(on.Skin().Ink.Fade(0.8f)), name: "Does");
        cell._does.Rect().Fill(new Edges(icon + 22, half + 4, 8, 4));
        cell._hiddenImage = on.Show(on.Skin().Icon("no entry"), "HiddenImage").Object;
        // Worked out from the icon: 76 - 30 + 12 = 58 from the left and 20 - 38 = -18 from the
        // middle, so the sign keeps its place on the icon if that changes size.
        cell._hiddenImage.Rect().At(new(0, 0.5f), new(icon - sign + 12, 20 - icon / 2), sign, sign);
        return cell;
    }

    protected override void Show(UserMenuSpellBookPanelContentDto? data)
    {
        // Null switches the cell off and leaves the old texts in it; the next item overwrites
        // them.
        Object.Active = data is not null;
        if (data is null) return;
        _hiddenImage.Active = data.Hidden;
        if (data.ContentType == EUserMenuSpellBookSelectionButton.DODGES) _icon.DisplayDodge(data.SubId);
        else _icon.DisplaySpell(data.Id, data.Rarity, data.CanUse);
        _nameText.Text = data.Name;
        // Moves are looked up by SubId and spells by Id: a move with SubId 3 reads
        // dodges.dodge3.short, a spell with Id 12 reads spells.spell12.short.
        _does.Text = this.Text(data.ContentType == EUserMenuSpellBookSelectionButton.DODGES ? $"dodges.dodge{data.SubId}.short" : $"spells.spell{data.Id}.short");
        // Starts from the style the label already has, so the size of 21 stays and only the colour
        // follows the rarity.
        _nameText.Style = _nameText.Style.In(this.Skin().RarityName(data.Rarity));
    }
}
