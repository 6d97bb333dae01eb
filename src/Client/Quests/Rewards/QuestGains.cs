namespace Ostrel.Client.Quests;

/// <summary>What a quest gives. There is a row for each thing, or a single one without; the amounts stand in all of them.</summary>
public sealed record QuestGain(int Quest, int Experience, int Silver, int Gold, int Thing, string Image, int Rarity, int Count);

/// <summary>By the number of the quest.</summary>
public sealed class QuestGainsDatabase() : GenericDatabaseParser<int, IReadOnlyList<QuestGain>>("quest_gains")
{
    protected override void Fill(DatabaseAsset table)
    {
        foreach (var quest in table.Lines<QuestGain>().GroupBy(row => row.Quest)) Database.Add(quest.Key, [.. quest]);
    }
}

/// <summary>The same on a strip of paper, so that one knows at a glance whether it is worth the way.</summary>
public sealed class QuestGainsPanel : Component
{
    private const float Height = 58, Cell = 46, Gap = 18, Edge = 6, NameWidth = 176;

    private DialogPrice _experience = null!;
    private PricePanel _cash = null!;
    private SceneObject _things = null!;

    public static QuestGainsPanel Build(SceneObject on)
    {
        var (skin, panel) = (on.Skin(), on.Add<QuestGainsPanel>());
        on.Add<Picture>().Sprite = skin["row-paper"];
        on.Add<LayoutItem>().MinimumHeight = Height;
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(14, Edge, 8, Edge), Gap, AlignY.Middle, false);
        on.Write($"{on.Stage.Text("quests.reward_dialog.award")}:", skin.Paper.At(17), name: "Caption");
        var letters = skin.Letters("card-value").At(18);
        panel._experience = on.Build("Experience", one => one.Amount<DialogPrice>(letters));
        panel._cash = on.Price(letters, AlignX.Left, "Cash");
        panel._cash.Object.Add<LayoutItem>().ShareOfWidth = 1;
        panel._things = on.Add("Things");
        panel._things.Add<Column>().Spacing = Edge;
        return panel;
    }

    /// <summary>Hides itself when nobody knows what this quest gives.</summary>
    public void Show(int questId)
    {
        _things.Empty();
        var gains = this.Resolve<QuestGainsDatabase>().GetData(questId);
        Object.Active = gains is not null;
        if (gains is null) return;
        _experience.InitializeAsExperience(gains[0].Experience);
        _cash.UpdatePrice(new Cash(Talls: gains[0].Silver, Gold: gains[0].Gold));
        foreach (var thing in gains.Where(static gain => gain.Image != ""))
        {
            var line = _things.Add("Prize");
            var row = line.Add<Row>();
            (row.Spacing, row.AlignY, row.StretchesAcross) = (8, AlignY.Middle, false);
            var cell = line.Cell();
            var size = cell.Object.Add<LayoutItem>();
            size.PreferredWidth = size.PreferredHeight = Cell;
            cell.DisplayThing(thing.Image, thing.Rarity, canUse: 0);
            cell.SetCounter(thing.Count > 1 ? thing.Count : null);
            cell.OpensCardOf(thing.Thing);
            var name = line.WriteLong("", this.Skin().Paper.At(15), name: "Name");
            name.Object.Add<LayoutItem>().PreferredWidth = NameWidth;
            name.ShowNameOf(thing.Thing);
        }
    }
}
