/*
 * Shows one piece of loot as an icon with its probability below and a hint that explains it. Build
 * creates the cell and the label; Initialize needs both, and fills them from the loot data. The
 * manager at the end makes such widgets for a row, once its WidgetPrefab is set.
 */
using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>A thing that monsters may leave behind. Below it stands how often; its hint tells which profession finds it.</summary>
public sealed class LootWidget : DialogDescriptionItemWidget, IWidget<LootData>
{
    private const float Size = 60, Line = 16;

    private Label _probability = null!;

    public static LootWidget Build(SceneObject on)
    {
        on.Add<LayoutItem>().PreferredWidth = Size;
        var widget = on.Add<LootWidget>();
        var cell = on.Add("Thing");
        cell.Rect().Upper(0, Size, Size);
        widget.InteractiveIcon = Cells.FillCell(cell);
        widget._probability = on.Write("", on.Skin().Small, AlignX.Middle, "Probability");
        widget._probability.Rect().AlongBottom(Line);
        return widget;
    }

    public void Initialize(LootData loot)
    {
        Initialize(new DialogDescriptionItemMessage(loot.ThingId, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, 0, loot.Image) { Frame = loot.Rarity });
        var texts = this.Resolve<ResourceStrings>();
        _probability.Text = texts.GetLootProbability(loot.Probability);
        string?[] lines = [this.Text($"items.item{loot.ThingId}.name"), ProfessionPanel.Requirement(texts, loot), ProfessionPanel.Probability(texts, loot)];
        // Lines that are null drop out here, so a missing requirement or probability leaves no
        // empty line in the hint.
        InteractiveIcon.Object.Explain(string.Join('\n', lines.OfType<string>()));
        OnHintDialogCreated += hint => ProfessionPanel.AddTo(hint, loot);
    }
}

public sealed class LootWidgetManager : WidgetManager<LootWidget, LootData>;
