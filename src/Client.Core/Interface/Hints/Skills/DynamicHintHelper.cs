using System.Text.RegularExpressions;

namespace Ostrel.Client.Interface;

/// <summary>
/// Fills descriptions of skills, spells and moves with the numbers that the server sends, because they depend on the hero.
/// "$effect", "$effect2%" and "$textvalue3" name the first, second and third of them; "%" is written behind the number.
/// </summary>
public sealed partial class DynamicHintHelper
{
    private const int WithPermanentEffect = 2, WithVariableEffect = 3, LastFinite = 2147483546;

    [Dependency] public ResourceStrings Texts { get; init; } = null!;

    public string PrepareActionDescription(string template, ActionEffectDescriptionMessage? effects) =>
        Placeholders().Replace(template, found => Replace(found.Value, effects));

    /// <summary>Null when it is over at once.</summary>
    public static string? DurationToString(int? duration) => duration is not > 0 ? null : duration > LastFinite ? "∞" : $"{duration}";

    /// <summary>Null when it is ready again in the next round: the present one counts.</summary>
    public static string? RechargeToString(int? recharge) => recharge is not > 1 ? null : recharge > LastFinite ? "∞" : $"{recharge - 1}";

    public string? DurationToLongString(int? duration) => InRounds(DurationToString(duration), duration);
    public string? RechargeToLongString(int? recharge) => InRounds(RechargeToString(recharge), recharge - 1);

    public static string? GetTextValue(EActionParamIconType type, int value) => type switch
    {
        EActionParamIconType.DURATION => DurationToString(value),
        EActionParamIconType.RECHARGE => RechargeToString(value),
        _ => $"{value}",
    };

    [GeneratedRegex(@"\$effect\d?%?|\$textvalue\d?")]
    private static partial Regex Placeholders();

    private string Replace(string token, ActionEffectDescriptionMessage? effects)
    {
        var unit = token.EndsWith('%') ? "%" : "";
        // "$effect" is the first one; there is no "$effect1", and none after the fourth.
        var index = token.TrimEnd('%')[^1] switch { >= '2' and <= '4' and var digit => digit - '1', >= '0' and <= '9' => int.MaxValue, _ => 0 };
        if (token.StartsWith("$t", StringComparison.Ordinal)) return effects?.TextItems.ElementAtOrDefault(index) is { } key ? Texts.GetString(key) : "";
        return effects?.ActionEffectItems.ElementAtOrDefault(index) is { } effect ? Describe(effect, unit) : "";
    }

    private static string Describe(ActionEffectDescriptionMessageItem effect, string unit) => effect.EffectType switch
    {
        WithVariableEffect when effect.MinEffect != effect.MaxEffect => $"{effect.MinEffect}{unit} – {effect.MaxEffect}{unit}",
        WithPermanentEffect or WithVariableEffect => $"{effect.MinEffect}{unit}",
        _ => "",
    };

    private string? InRounds(string? text, int? rounds) => text switch
    {
        null => null,
        "∞" => Texts.GetString("combat.gui.combatstates.endCombatDuration"),
        _ => $"{text} {Texts.Declination(rounds ?? 0, "declination.turn")}",
    };
}
