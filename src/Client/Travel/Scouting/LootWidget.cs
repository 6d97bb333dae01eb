using Ostrel.Client.World;

namespace Ostrel.Client.Travel;

/// <summary>A thing that monsters may leave behind. Below it stands how often; a mark says that it takes a profession.</summary>
public sealed class LootWidget : DialogDescriptionItemWidget, IWidget<LootData>
{
    private const float Size = 60, Line = 16;

    private Label _probability = null!;
    private Picture _profession = null!;

    public static LootWidget Build(SceneObject on)
    {
        on.Add<LayoutItem>().PreferredWidth = Size;
        var widget = on.Add<LootWidget>();
        var cell = on.Add("Thing");
        cell.Rect().Upper(0, Size, Size);
        widget.InteractiveIcon = Cells.FillCell(cell);
        widget._profession = on.Show(null, "Profession");
        widget._profession.Rect().UpperLeft(-3, -5, 24, 24);
        widget._probability = on.Write("", on.Skin().Small, AlignX.Middle, "Probability");
        widget._probability.Rect().AlongBottom(Line);
        return widget;
    }

    public void Initialize(LootData loot)
    {
        Initialize(new DialogDescriptionItemMessage(loot.ThingId, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, 0, loot.Image) { Frame = loot.Rarity });
        _profession.Object.Active = loot.Ability != 0;
        if (loot.Ability != 0) _profession.Sprite = this.Resolve<AtlasUtils>().GetProfessionIcon(loot.Ability);
        var texts = this.Resolve<ResourceStrings>();
        _probability.Text = texts.GetLootProbability(loot.Probability);
        string?[] lines = [this.Text($"items.item{loot.ThingId}.name"), ProfessionPanel.Requirement(texts, loot), ProfessionPanel.Probability(texts, loot)];
        InteractiveIcon.Object.Explain(string.Join('\n', lines.OfType<string>()));
        OnHintDialogCreated += hint => ProfessionPanel.AddTo(hint, loot);
    }
}

public sealed class LootWidgetManager : WidgetManager<LootWidget, LootData>;
