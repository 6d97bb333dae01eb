/*
 * Turns game ids into text keys for GetString, so an id without a text yields its key:
 * GetSkillName(7) gives "abilities.ability7.name".
 */
namespace Ostrel.Client;

public sealed partial class ResourceStrings
{
    public string GetSkillName(int skillId) => GetString($"abilities.ability{skillId}.name");
    public string GetMasteryLevelName(int level) => GetString($"masteries.levels.{level}");
    public string GetRaceName(int race) => GetString($"races.race{race}.name");
    /// <summary>
    /// The key holds the enum's number, so renumbering EAbility would pick other texts, while
    /// renaming a member changes nothing.
    /// </summary>
    public string GetProfessionName(EAbility ability) => GetString($"professions.id{(int)ability}.name");
    public string GetProfessionLevel(int abilityLevel) => GetString($"professions.level.{abilityLevel}");

    /// <summary>From 1 to 5.</summary>
    public string GetLootProbability(int probability) => GetString($"gui.scoutingdialog.probability.{probability}");
    public string GetGlobalEnchantmentGroupName(int id) => GetString($"enchantment.group.{id}");
    public string GetGlobalEnchantmentActionName(int id) => GetString($"enchantment.action.{id}");
}
