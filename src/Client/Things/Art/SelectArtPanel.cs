/*
 * Lets the player pick one of the hero's artefacts and, for an upgrade, the level to reach. Init
 * fills the grid and clears the earlier choice; a click then works out the levels on offer, shows
 * the artefact and reports whether the step is ready.
 */
namespace Ostrel.Client.Things;

/// <summary>The first step with an artefact that the hero has already: which one, and up to which level.</summary>
public sealed class SelectArtPanel : BaseArtWizardPanel
{
    private ArtShowcase _showcase = null!;
    private int _operation;
    private InventoryThingTabContentDto? _selectedThing;

    public Grid<InventoryThingTabContentDto> ContentGrid { get; private set; } = null!;
    public DropDown LevelDropdown => _showcase.LevelDropdown;

    /// <summary>Only while the panel is ready.</summary>
    public InventoryThingTabContentDto SelectedThing => _selectedThing!;
    public string? SelectedName => _selectedThing?.Name;
    public int SelectedLevel => LevelOf(LevelDropdown) ?? 0;

    public static SelectArtPanel Build(SceneObject on)
    {
        const float showcase = 340, cell = 86, gap = 8, columns = 7;
        var panel = on.Add<SelectArtPanel>();
        var list = on.Add("InventoryPanelContent");
        // Seven cells of 86 with gaps of 8, less the last gap: 650.
        list.Rect().AlongLeft(columns * (cell + gap) - gap);
        panel.ContentGrid = list.Grid(new(cell), new(gap), SelectableThingItemRenderer.Build);
        panel.ContentGrid.Selectable = true;
        panel.ContentGrid.OnItemClick += cell => panel.OnThingClick(cell.Data!);
        panel._showcase = on.Build("Showcase", ArtShowcase.Build);
        // Fills the parent first; then the left edge is tied to the parent's right side, 340
        // inwards, which leaves a strip of full height.
        panel._showcase.Rect().Fill();
        (panel._showcase.Rect().AnchorMin, panel._showcase.Rect().OffsetMin) = (new(1, 0), new(-showcase, 0));
        return panel;
    }

    public void Init(IReadOnlyList<InventoryThingTabContentDto> inventory, int operation)
    {
        (_operation, _selectedThing) = (operation, null);
        ContentGrid.DataProvider = new([.. inventory]);
        // With no levels left, SelectedLevel is 0 until an artefact is clicked.
        LevelDropdown.Texts = [];
        LevelDropdown.Usable = false;
        _showcase.ShowNothing(inventory.Count == 0 ? "dialogs.artworkshop.no_artefacts" : "dialogs.artworkshop.select.help");
        FirePanelReadyEvent(false);
    }

    private void OnThingClick(InventoryThingTabContentDto thing)
    {
        _selectedThing = thing;
        var (level, isRaised) = (thing.Level ?? ArtefactConsts.MIN_ART_LEVEL, _operation == ArtefactConsts.OPERATION_UPDATE_ART);
        // An upgrade from 10 with a limit of 15 offers 11 to 15. At the limit the range 11 to 10
        // is empty, so the step isn't ready. Reforging offers just the present level.
        UpdateLevels(LevelDropdown, isRaised ? level + 1 : level, isRaised ? GetMaxArtLevel() : level);
        var canBeMade = LevelOf(LevelDropdown) is not null;
        _showcase.Show(this.Resolve<AtlasUtils>().GetThingSprite(thing.Image), Markup.Escape(thing.Name ?? ""),
            !canBeMade ? "dialogs.artworkshop.level.highest" : isRaised ? "dialogs.artworkshop.level.help" : "dialogs.artworkshop.reshoe.help");
        FirePanelReadyEvent(canBeMade);
    }
}
