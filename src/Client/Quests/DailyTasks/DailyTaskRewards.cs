/*
 * Turns a task's reward into the sprite and number that the scroll and the progress card show.
 * Both methods look at the currency first and at the thing only without one, so picture and number
 * belong together.
 */
namespace Ostrel.Client.Quests;

/// <summary>What a task of the day brings, as a picture and a number.</summary>
internal static class DailyTaskRewards
{
    public static Sprite? RewardPicture(this AtlasUtils atlases, DailyTaskMessage task)
    {
        if (task.CurrencyReward is { } money)
            return atlases.GetDailyQuestProgressAvatar(PictureOf((ECurrencyType)money.Value1)) ?? atlases.GetCurrency((ECurrencyType)money.Value1);
        var name = task.ThingReward?.Image;
        return atlases.GetDailyQuestProgressAvatar(name) ?? atlases.GetThingSprite(name);
    }

    /// <summary>
    /// A thing without a quantity, or with 0, counts as 1; a currency amount is shown unchanged.
    /// </summary>
    public static string RewardAmount(this DailyTaskMessage task) =>
        task.CurrencyReward is { } currency ? $"{currency.Value2}" : $"{Math.Max(task.ThingReward?.Quantity ?? 1, 1)}";

    private static string? PictureOf(ECurrencyType currency) => currency switch
    {
        ECurrencyType.Artcrystal => "crystall_avatar",
        ECurrencyType.Gold => "gold_avatar",
        ECurrencyType.Talls => "talls_avatar",
        _ => null,
    };
}
