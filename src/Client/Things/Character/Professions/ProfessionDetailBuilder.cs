/*
 * Turns the server's data on one profession into what the detail sheet shows: rows for the levels,
 * buttons and, if need be, a reason why the hero can't go on. Build looks the profession up in the
 * shared model and picks one of three ways: exclusive professions, those raised by lessons alone,
 * and those with a description only. It keeps no result, so it has to be called again after the
 * model has changed.
 */
namespace Ostrel.Client.Things;

/// <summary>Collects what the page of a profession shows: its levels, and the buttons to learn, raise or drop it.</summary>
public sealed class ProfessionDetailBuilder(Stage stage, UserMenuProfessionsModel professions)
{
    /// <summary>Groups of professions of which a hero can have only one.</summary>
    private static readonly EAbility[][] Exclusive =
    [
        [EAbility.Demonology, EAbility.Inquisition, EAbility.Hunter], [EAbility.Alchemy, EAbility.Tanning, EAbility.Blacksmith],
        [EAbility.Killer, EAbility.Bodyguard], [EAbility.Mason, EAbility.Carpenter, EAbility.Digger],
    ];

    private ResourceStrings Texts => stage.Resolve<ResourceStrings>();

    /// <summary>Null when there is nothing to tell.</summary>
    public ProfessionDetailViewDTO? Build(EAbility ability)
    {
        if (professions.GetProfessionInfo(ability) is not { } item) return null;
        // Being in a group decides first, and the group found is handed on so that the rivals need
        // no second search.
        if (Array.Find(Exclusive, group => group.Contains(ability)) is { } rivals) return BuildExclusive(ability, item, rivals);
        // Adventurer and the cults get a sheet without levels or buttons. What falls through to
        // null makes the page hide the sheet.
        return ability switch
        {
            EAbility.Scout or EAbility.Robber or EAbility.MasterOfSurvival => BuildPaid(ability, item),
            EAbility.Adventurer or (>= EAbility.CultOfCreation and <= EAbility.CultOfWater) => new(ability, [], []),
            _ => null,
        };
    }

    /// <summary>For professions that need practice before the lesson for the next level.</summary>
    private ProfessionDetailViewDTO BuildExclusive(EAbility ability, UserProfessionListResponseMessageItem item, EAbility[] rivals)
    {
        var (levels, name) = (LevelsOf(ability, item, StringUtils.GetRomanNumber), Texts.GetProfessionName(ability));
        // Array.Find gives the enum's zero value when no rival has a level above 0, so "not 0"
        // means that one was found. This test comes before the others because a learned rival
        // blocks the profession whatever its own level is.
        if (Array.Find(rivals, other => other != ability && professions.GetProfessionInfo(other)?.CurrentLevel > 0) is not 0 and var rival)
            return new(ability, levels, [EProfessionDetailViewButton.LearnDisable],
                Texts.GetString("messages.usermenu.professions.disable_button_descriptions.learn_disabled_by_present_exclusive_profession", name, Texts.GetProfessionName(rival)));
        if (item.CurrentLevel <= 0) return new(ability, levels, [EProfessionDetailViewButton.Learn]);
        if (item.CurrentLevel >= item.MaxLevel) return new(ability, levels, [EProfessionDetailViewButton.Dissmiss]);
        var range = UserMenuProfessionsModel.GetCurrentIndicatorForItem(item);
        // A missing CurrentValue compares as false, so the hero then gets the disabled button.
        // With a span from 100 to 250, a value of 249 is too small and 250 is enough.
        if (range is not null && item.CurrentValue >= range.Value3)
            return new(ability, levels, [EProfessionDetailViewButton.Upgrade, EProfessionDetailViewButton.Dissmiss]);
        // The number in the reason is the length of the level's whole span, not what is still
        // missing: 100 to 250 gives 150. The list shows the same number as the end of its bar.
        return new(ability, levels, [EProfessionDetailViewButton.UpgradeDisable, EProfessionDetailViewButton.Dissmiss],
            Texts.GetString("messages.usermenu.professions.disable_button_descriptions.upgrade_disabled_by_small_profession_value", name, range is null ? 0 : range.Value3 - range.Value2));
    }

    /// <summary>For professions that are raised by lessons alone.</summary>
    private ProfessionDetailViewDTO BuildPaid(EAbility ability, UserProfessionListResponseMessageItem item)
    {
        Func<int, string> number = ability == EAbility.MasterOfSurvival ? StringUtils.GetRomanNumber : static level => $"{level}";
        // At the highest level no button is left, as these professions offer no way to give them
        // up here.
        return new(ability, LevelsOf(ability, item, number), item.CurrentLevel <= 0 ? [EProfessionDetailViewButton.Learn]
            : item.CurrentLevel < item.MaxLevel ? [EProfessionDetailViewButton.Upgrade] : []);
    }

    private ProfessionDetailViewDTOItem[] LevelsOf(EAbility ability, UserProfessionListResponseMessageItem item, Func<int, string> number)
    {
        // Levels below the present one are left out, and an unlearned profession starts at 1. With
        // level 2 of 4 the rows are 2, 3 and 4, of which 3 and 4 are disabled.
        var first = Math.Max(1, item.CurrentLevel);
        // The clamp keeps the count from going below zero, which Enumerable.Range would answer
        // with an exception: level 5 of 3 gives 3 - 5 + 1 = -1, and so no rows. It also caps the
        // rows at Limits.Levels.
        return [.. Enumerable.Range(first, Math.Clamp(item.MaxLevel - first + 1, 0, Limits.Levels)).Select(level => new ProfessionDetailViewDTOItem(level,
            $"{Texts.GetProfessionName(ability)} {number(level)}", Texts.GetString($"professions.id{(int)ability}.level{level}"), item.CurrentLevel < level))];
    }
}
