namespace Ostrel.Client.World;

/// <summary>On the card of a thing that a monster may leave behind: who can take it, and how often it is there.</summary>
public sealed class ProfessionPanel : Component
{
    public Label ProfessionText { get; private set; } = null!;
    public Label ProbabilityText { get; private set; } = null!;

    public static ProfessionPanel Build(SceneObject on)
    {
        var letters = on.Skin().Letters("card-value");
        on.Add<Column>();
        var panel = on.Add<ProfessionPanel>();
        panel.ProfessionText = on.WriteLong("", letters, name: "ProfessionText");
        panel.ProbabilityText = on.WriteLong("", letters, name: "ProbabilityText");
        return panel;
    }

    /// <summary>Adds one to a card that has just opened.</summary>
    public static void AddTo(IDialog hint, LootData loot)
    {
        if (hint.SceneObject.FindInTree("Description")?.Parent is not { } card) return;
        var (panel, texts) = (card.Build(nameof(ProfessionPanel), Build), card.Stage.Resolve<ResourceStrings>());
        (panel.ProfessionText.Text, panel.ProbabilityText.Text) = (Requirement(texts, loot) ?? "", Probability(texts, loot));
        panel.ProfessionText.Object.Active = loot.Ability != 0;
    }

    /// <summary>The profession and level that a thing needs; null if it needs none.</summary>
    public static string? Requirement(ResourceStrings texts, LootData loot) => loot.Ability == 0 ? null :
        $"{texts.GetString("gui.scoutingdialog.requirements")} {texts.GetProfessionName((EAbility)loot.Ability)} {texts.GetProfessionLevel(loot.AbilityLevel)}";

    public static string Probability(ResourceStrings texts, LootData loot) =>
        $"{texts.GetString("gui.scoutingdialog.probability")} {texts.GetLootProbability(loot.Probability)}";
}
