/*
 * Lets the player choose the kind and level of a new artefact. Build makes a tile for each kind
 * and joins them in one toggle group; OnStarted offers the levels before a kind is chosen. A
 * toggled tile then sets the kind, fills the showcase and reports whether the step is ready.
 */
namespace Ostrel.Client.Things;

/// <summary>The first step to a new artefact: what it is to be, and of which level. A row holds armour, jewellery, or arms for one hand or two.</summary>
public sealed class SelectThingSubtypePanel : BaseArtWizardPanel
{
    private const int Columns = 6;

    /// <summary>
    /// The order is that of the tiles, six to a row, so adding a kind in the middle shifts all that
    /// follow.
    /// </summary>
    private static readonly EThingSubType[] Kinds =
    [
        EThingSubType.HELMET, EThingSubType.ARMOR, EThingSubType.GLOVE, EThingSubType.OVERSLEEVE, EThingSubType.KNEECAPS, EThingSubType.BOOT,
        EThingSubType.BELT, EThingSubType.NECKLACE, EThingSubType.RING, EThingSubType.EARING, EThingSubType.RELIQUIAE, EThingSubType.SHIELD,
        EThingSubType.SWORD_ONE_HAND_CUT, EThingSubType.AXE_ONE_HAND, EThingSubType.HAMMER_ONE_HAND,
        EThingSubType.KNUCKLEDUSTER, EThingSubType.THROW_DAGGER, EThingSubType.WAND,
        EThingSubType.SWORD_TWO_HAND, EThingSubType.AXE_TWO_HAND, EThingSubType.HAMMER_TWO_HAND,
        EThingSubType.SPEAR_TWO_HAND_SPLIT, EThingSubType.BOW, EThingSubType.STAFF,
    ];

    /// <summary>
    /// Null while no tile is on; reading SelectedThingSubtype then throws.
    /// </summary>
    private EThingSubType? _selectedThingSubtype;
    private ArtShowcase _showcase = null!;

    public DropDown LevelDropdown => _showcase.LevelDropdown;
    public IReadOnlyList<ArtThingItem> Items { get; private set; } = [];

    /// <summary>Only while the panel is ready.</summary>
    public EThingSubType SelectedThingSubtype => _selectedThingSubtype!.Value;
    public int SelectedLevel => LevelOf(LevelDropdown) ?? 0;

    public static SelectThingSubtypePanel Build(SceneObject on)
    {
        const float showcase = 296, gap = 8;
        var panel = on.Add<SelectThingSubtypePanel>();
        var kinds = on.Add("Kinds");
        kinds.Rect().Fill(new Edges(0, 0, showcase + 18, 0));
        var tiles = kinds.Add<Tiles>();
        (tiles.Columns, tiles.Tile, tiles.Spacing) = (Columns, new(115, 109), new(gap));
        var group = kinds.Add<ToggleGroup>();
        panel.Items = [.. Kinds.Select(kind => kinds.Build($"{kind}", one => ArtThingItem.Build(one, kind)))];
        foreach (var item in panel.Items)
        {
            item.Toggle.Group = group;
            item.Toggle.Changed += isOn => panel.OnToggleChanged(item, isOn);
        }
        panel._showcase = on.Build("Showcase", ArtShowcase.Build);
        panel._showcase.Rect().Fill();
        (panel._showcase.Rect().AnchorMin, panel._showcase.Rect().OffsetMin) = (new(1, 0), new(-showcase, 0));
        return panel;
    }

    protected override void OnStarted()
    {
        _showcase.ShowNothing("dialogs.artworkshop.create.help");
        UpdateLevels(LevelDropdown, ArtefactConsts.MIN_ART_LEVEL, GetMaxArtLevel());
    }

    private void OnToggleChanged(ArtThingItem item, bool isOn)
    {
        // A tile going off clears the choice, whichever tile it was. Changing kinds therefore
        // relies on the old tile reporting off before the new one reports on.
        _selectedThingSubtype = isOn ? item.ThingSubtype : null;
        if (isOn)
        {
            // The range depends on the hero and not on the kind, so a chosen level survives a
            // change of kind: at hero level 12 the list is 6 to 12, and a chosen 8 stays.
            UpdateLevels(LevelDropdown, ArtefactConsts.MIN_ART_LEVEL, GetMaxArtLevel());
            // Below hero level 6 the range is empty, so the note says why and the step can't
            // become ready.
            var note = LevelOf(LevelDropdown) is null ? "dialogs.artworkshop.create.too_young" : "dialogs.artworkshop.level.help";
            _showcase.Show(item.ButtonImage.Sprite, item.LabelText.Text, note);
        }
        FirePanelReadyEvent(isOn && LevelOf(LevelDropdown) is not null);
    }
}
