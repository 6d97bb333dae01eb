namespace Ostrel.Client.Things;

/// <summary>The hero's professions, as the server has told of them last.</summary>
public sealed class UserMenuProfessionsModel(Stage stage)
{
    /// <summary>Professions that grow by parts of a point; the others grow by whole points.</summary>
    private static readonly EAbility[] GrowByParts =
        [EAbility.Demonology, EAbility.Inquisition, EAbility.Hunter, EAbility.Alchemy, EAbility.Tanning, EAbility.Blacksmith];

    private readonly SortedDictionary<int, UserProfessionListResponseMessageItem> _professions = [];

    public void Initialize(UserProfessionListResponseMessage professions)
    {
        _professions.Clear();
        foreach (var item in professions.Items) _professions[item.ProfessionId] = item;
    }

    /// <summary>A group, as its list shows it.</summary>
    public IReadOnlyList<ProfessionDescriptionData> GetList(EUserMenuProfessionSelectionButton group) =>
        [.. _professions.Values.Where(item => item.SelectorButton == (int)group).Select(Describe)];

    public UserProfessionListResponseMessageItem? GetProfessionInfo(EAbility ability) => _professions.GetValueOrDefault((int)ability);

    /// <summary>The span of points that belongs to the present level: its number, its beginning and that of the next one.</summary>
    public static ThreeIntMessage? GetCurrentIndicatorForItem(UserProfessionListResponseMessageItem item) =>
        item.LevelRanges.Find(range => range.Value1 == item.CurrentLevel);

    /// <summary>A lesson or its end. Null for a profession that the server has not listed.</summary>
    public ProfessionDescriptionData? UpdateProfessionLevel(EAbility ability, int newLevel)
    {
        if (GetProfessionInfo(ability) is not { } item) return null;
        item.CurrentLevel = newLevel;
        if (newLevel <= 0) item.CurrentValue = 0;
        return Describe(item);
    }

    private ProfessionDescriptionData Describe(UserProfessionListResponseMessageItem item)
    {
        var (ability, value, isPresent) = ((EAbility)item.ProfessionId, item.CurrentValue ?? 0, item.CurrentLevel > 0);
        var (current, most) = GetCurrentIndicatorForItem(item) is { } range
            ? (value - range.Value2, range.Value3 - range.Value2)
            : (ability == EAbility.Adventurer ? value : item.CurrentLevel, item.MaxLevel);
        return new(item.ProfessionId, stage.Resolve<AtlasUtils>().GetProfessionIcon(item.ProfessionId), Math.Max(0, item.CurrentLevel),
            stage.Resolve<ResourceStrings>().GetProfessionName(ability), isPresent, current, most, !GrowByParts.Contains(ability));
    }
}
