using System.Text;

namespace Ostrel.Client;

public sealed partial class ResourceStrings
{
    private const long MillisecondsInMinute = 60_000, MinutesInHour = 60, MinutesInDay = 24 * MinutesInHour;

    public string GetSkillName(int skillId) => GetString($"abilities.ability{skillId}.name");
    public string GetMasteryLevelName(int level) => GetString($"masteries.levels.{level}");
    public string GetRaceName(int race) => GetString($"races.race{race}.name");
    public string GetProfessionName(EAbility ability) => GetString($"professions.id{(int)ability}.name");
    public string GetProfessionLevel(int abilityLevel) => GetString($"professions.level.{abilityLevel}");

    /// <summary>From 1 to 5.</summary>
    public string GetLootProbability(int probability) => GetString($"gui.scoutingdialog.probability.{probability}");
    public string GetGlobalEnchantmentGroupName(int id) => GetString($"enchantment.group.{id}");
    public string GetGlobalEnchantmentActionName(int id) => GetString($"enchantment.action.{id}");

    /// <summary>Days, hours and minutes in words, at least one minute. Begins with a blank.</summary>
    public string GetTimeSpanMessage(long milliseconds)
    {
        var minutes = Math.Max(1, milliseconds / MillisecondsInMinute);
        var message = new StringBuilder();
        Add(minutes / MinutesInDay, "declination.day");
        Add(minutes % MinutesInDay / MinutesInHour, "declination.hour");
        Add(minutes % MinutesInHour, "declination.minutes");
        return message.ToString();

        void Add(long number, string noun)
        {
            if (number > 0) message.Append($" {number} {Declination(number, noun)}");
        }
    }
}
