/*
 * Lays out the cells of all slots around the figure and opens or closes the spare rows. The figure
 * and the two side columns lie in _body, while the weapon and relic sets hang beside it on the
 * same parent. Raising the lower edge of _body therefore makes room for a spare row without moving
 * the sets. Both properties go through Open, which changes the state, shows the cells and lets
 * MakeRoom run as an animation.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// Where the places on the body lie: clothes and jewellery at both sides of the figure, weapons and relics below it. The second set
/// of these opens above the first, and the figure makes room for it.
/// </summary>
internal sealed class SlotsLayout
{
    /// <summary>What belongs into an empty place, drawn in it.</summary>
    public const string Outline = "Outline";

    private const float Cell = 54, Gap = 8, BesideFigure = 14, Opener = 26, SecondsToOpen = 0.2f;

    /// <summary>
    /// The order is the order on the screen: columns from top to bottom, sets from left to right.
    /// Within a set the slots of one row must stand together and fill it, because AddSet starts
    /// again at the left after each full row.
    /// </summary>
    private static readonly SlotType[]
        LeftColumn = [SlotType.HELMETSLOT, SlotType.ARMORSLOT, SlotType.BELTSLOT, SlotType.EARINGSLOT1, SlotType.EARINGSLOT2, SlotType.RINGSLOT1, SlotType.RINGSLOT2],
        RightColumn = [SlotType.NECKLACESLOT, SlotType.OVERSLEEVESLOT, SlotType.GLOVESLOT, SlotType.KNEECAPSSLOT, SlotType.BOOTSLOT, SlotType.RINGSLOT3, SlotType.RINGSLOT4],
        Weapons = [SlotType.ADDITIONALRIGHTHANDSLOT, SlotType.ADDITIONALLEFTHANDSLOT, SlotType.RIGHTHANDSLOT, SlotType.LEFTHANDSLOT],
        Relics = [SlotType.RELICSLOT1, SlotType.RELICSLOT2, SlotType.RELICSLOT3, SlotType.RELICSLOT4,
            SlotType.ADDITIONALRELICSLOT1, SlotType.ADDITIONALRELICSLOT2, SlotType.ADDITIONALRELICSLOT3, SlotType.ADDITIONALRELICSLOT4];

    private readonly SceneObject _body;
    private readonly Button _weaponsButton, _relicsButton;
    private bool _weaponsAreOpen, _relicsAreOpen;

    public SlotsLayout(SceneObject on)
    {
        on.Need<KeyGroup>();
        _body = on.Add("Body");
        Figure = _body.Show(on.Stage.Resolve<AtlasUtils>().GetInventoryBackgroundImageSprite(), "CharacterImageBackground").Object;
        Figure.Get<Picture>()!.KeepsShape = false;
        // Leaves 68 free at each side, 54 for the column of cells and 14 as a gap.
        Figure.Rect().Fill(new Edges(Cell + BesideFigure, 0));
        AddColumn("LeftColumnGroup", LeftColumn, side: 0);
        AddColumn("RightColumnGroup", RightColumn, side: 1);
        _weaponsButton = AddSet(on, "WeaponGroup", Weapons, columns: 2, side: 0, "messages.usermenu.slots.spare_weapons");
        _relicsButton = AddSet(on, "RelicGroup", Relics, columns: 4, side: 1, "messages.usermenu.slots.spare_relics");
        _weaponsButton.Clicked += () => WeaponsAreOpen = !WeaponsAreOpen;
        _relicsButton.Clicked += () => RelicsAreOpen = !RelicsAreOpen;
        MakeRoom(0);
        // Needs both buttons and all the cells, so it follows the AddSet calls.
        ShowSpare();
    }

    /// <summary>Each place with its cell.</summary>
    public Dictionary<SlotType, InteractiveIcon> Icons { get; } = [];

    /// <summary>The niche in which the hero stands.</summary>
    public SceneObject Figure { get; }

    public bool WeaponsAreOpen { get => _weaponsAreOpen; set => Open(ref _weaponsAreOpen, value); }
    public bool RelicsAreOpen { get => _relicsAreOpen; set => Open(ref _relicsAreOpen, value); }

    /// <summary>The key of what belongs into a place.</summary>
    public static string NameOf(SlotType slot) => ESlots.GetThingSubtypesBySlot(slot) switch
    {
        [EThingSubType.RELIQUIAE, ..] => "messages.usermenu.slots.relic",
        [var only] => $"thingsubtypes.thingsubtype{(int)only}.name",
        _ => "messages.usermenu.slots.hand",
    };

    /// <summary>
    /// The side is a share of the width of _body: 0 puts the group inside the left edge, 1 inside
    /// the right one. It stretches with the height of _body.
    /// </summary>
    private void AddColumn(string name, SlotType[] slots, float side)
    {
        var group = _body.Add(name);
        (group.Rect().AnchorMin, group.Rect().AnchorMax, group.Rect().Pivot) = (new(side, 0), new(side, 1), new(side, 0.5f));
        (group.Rect().OffsetMin, group.Rect().OffsetMax) = (new(side == 0 ? 0 : -Cell, 0), new(side == 0 ? Cell : 0, 0));
        foreach (var (i, slot) in slots.Index())
        {
            // Spread from top to bottom, however high the figure is.
            var at = 1 - i / (slots.Length - 1f);
            // With seven slots the first is at 1, the fourth at 0.5 and the last at 0. There must
            // be at least two, or the share would be zero divided by zero.
            AddCell(group, slot).At(new(0.5f, at), Vector2.Zero, Cell, Cell);
        }
    }

    private Button AddSet(SceneObject on, string name, SlotType[] slots, int columns, float side, string hint)
    {
        const float beside = Opener + 6;
        // One gap fewer than columns: two columns are 116 wide and four are 240. The group adds 32
        // for the opener and its distance.
        var width = columns * (Cell + Gap) - Gap;
        var group = on.Add(name);
        group.Rect().At(new(side, 0), Vector2.Zero, width + beside, 2 * Cell + Gap);
        // The opener sits on the inner side of its set: right of the cells in the left set, left
        // of them in the right set, whose cells therefore begin at 32.
        var (left, column) = (side == 0 ? 0 : beside, 0);
        foreach (var slot in slots)
        {
            // The row depends on the kind of slot, not on a count: spare ones lie at 62, the
            // others at 0.
            AddCell(group, slot).LowerLeft(left + column * (Cell + Gap), ESlots.IsAdditionalSlot(slot) ? Cell + Gap : 0, Cell, Cell);
            column = (column + 1) % columns;
        }
        var button = group.SmallButton("chevron-up", "BtnAdditionalSlots");
        button.Rect().LowerLeft(side == 0 ? width + 6 : 0, (Cell - Opener) / 2, Opener, Opener);
        button.Object.Explain(hint);
        return button;
    }

    private CanvasTransform AddCell(SceneObject group, SlotType slot)
    {
        // Also enters the cell into Icons, from which ShowSpare and the panel take their cells.
        var icon = Icons[slot] = group.Cell($"{slot}");
        var outline = icon.Object.Show(group.Stage.Resolve<AtlasUtils>().GetSlotIconSprite(slot), Outline);
        outline.Rect().Fill(9);
        return icon.Rect();
    }

    private void Open(ref bool state, bool value)
    {
        if (state == value) return;
        // Read before the state changes. If the other set is already open, the room is 62 before
        // and after, and nothing has to move.
        var before = Spare;
        state = value;
        ShowSpare();
        if (before != Spare) _body.Count(before, Spare, SecondsToOpen, MakeRoom);
    }

    private float Spare => _weaponsAreOpen || _relicsAreOpen ? Cell + Gap : 0;

    /// <summary>
    /// The lower edge lies at 68 with both sets closed and at 130 with one or both open.
    /// </summary>
    private void MakeRoom(float spare) => _body.Rect().Fill(new Edges(0, 0, 0, Cell + BesideFigure + spare));

    private void ShowSpare()
    {
        // Relies on the order of SlotType: the spare relics begin at ADDITIONALRELICSLOT1, and the
        // spare hands must have lower values.
        foreach (var (slot, icon) in Icons)
            if (ESlots.IsAdditionalSlot(slot)) icon.Object.Active = slot >= SlotType.ADDITIONALRELICSLOT1 ? _relicsAreOpen : _weaponsAreOpen;
        foreach (var (button, open) in ((Button, bool)[])[(_weaponsButton, _weaponsAreOpen), (_relicsButton, _relicsAreOpen)])
            button.Object.Child("Mark")!.Get<Picture>()!.Sprite = button.Skin()[open ? "chevron-down" : "chevron-up"];
    }
}
