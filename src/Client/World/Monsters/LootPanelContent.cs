/*
 * Lists what a kind of monster can drop as tiles, or says that there is nothing. Init looks the
 * race up in LootDatabase and builds a LootRow for each entry, appending to the tiles, so it is
 * meant to run once on a new panel. LootRow shows name, chance and required profession, and adds a
 * ProfessionPanel to the hint card of its icon.
 */
namespace Ostrel.Client.World;

/// <summary>All that a kind of monster may leave behind.</summary>
public sealed class LootPanelContent : BaseContentPanel
{
    private const float Width = 246, Height = 104;

    private SceneObject _rows = null!;

    public static LootPanelContent Build(SceneObject on)
    {
        var panel = on.Add<LootPanelContent>();
        panel._rows = on.Add("Rows");
        panel._rows.Rect().Fill();
        var tiles = panel._rows.Add<Tiles>();
        (tiles.Tile, tiles.Spacing) = (new(Width, Height), new(on.Skin().Gap));
        return panel;
    }

    public void Init(int race)
    {
        // A race without an entry counts as one with an empty list, and both end in the note
        // below.
        var loot = this.Resolve<LootDatabase>().GetData(race) ?? [];
        foreach (var one in loot) _rows.Build("Loot", LootRow.Build).Initialize(one);
        if (loot.Count > 0) return;
        var nothing = Object.Write(this.Text("monsterinfo.loot.none"), this.Skin().Heading, AlignX.Middle);
        nothing.Rect().Fill();
    }
}

/// <summary>A thing with its chance, and the profession that it takes.</summary>
public sealed class LootRow : DialogDescriptionItemWidget, IWidget<LootData>
{
    /// <summary>
    /// Texts start at 102: the icon's offset of 8, its size of 84 and a gap of 10.
    /// </summary>
    private const float Icon = 84, Left = 102;

    private Label _name = null!, _probability = null!, _requirement = null!;

    public static LootRow Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("row");
        var row = on.Add<LootRow>();
        var cell = on.Add("Thing");
        cell.Rect().At(new(0, 0.5f), new(8, 0), Icon, Icon);
        row.InteractiveIcon = Cells.FillCell(cell);
        row._name = on.WriteLong("", skin.Strong.At(15), name: "Name");
        row._name.AlignY = AlignY.Bottom;
        row._name.Rect().AlongTop(38, top: 8, left: Left, right: 6);
        row._probability = on.Write("", skin.Body.At(14).In(skin.Soft), name: "ProbabilityText");
        row._probability.Rect().AlongTop(20, top: 50, left: Left, right: 6);
        row._requirement = on.Write("", skin.Small.In(skin.Muted), name: "ProfessionText");
        row._requirement.Rect().AlongTop(20, top: 72, left: Left, right: 6);
        return row;
    }

    public void Initialize(LootData loot)
    {
        var texts = this.Resolve<ResourceStrings>();
        // Passing a message instead of LootData selects the inherited overload, so this is no
        // recursion. The rarity travels as the frame.
        Initialize(new DialogDescriptionItemMessage(loot.ThingId, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, 0, loot.Image) { Frame = loot.Rarity });
        _name.ShowNameOf(loot.ThingId);
        _probability.Text = ProfessionPanel.Probability(texts, loot);
        // Ability 0 means that no profession is needed. The label is then hidden, so the text set
        // on the next line is not seen.
        _requirement.Object.Active = loot.Ability != 0;
        _requirement.Text = $"{texts.GetProfessionName((EAbility)loot.Ability)} {texts.GetProfessionLevel(loot.AbilityLevel)}";
        // The lambda keeps this row's loot, so the card that opens later tells of the same thing.
        OnHintDialogCreated += hint => ProfessionPanel.AddTo(hint, loot);
    }
}
