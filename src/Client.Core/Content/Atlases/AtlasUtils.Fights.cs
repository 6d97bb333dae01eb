/*
 * Finds pictures for quick buttons, spells, action costs and lasting effects. Quick buttons and
 * spell sides end in GetQuickButtonSprite(string), which looks in the atlas table and falls back
 * to the "unknown" picture with a warning. Icons of action parameters come from ready-made atlases
 * through Static and are null when missing. Lasting effects take one step more: their kind and
 * number form a key, IconNames turns the key into a sprite name, and only then is the atlas table
 * asked.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

// Quick buttons, spells and lasting effects.
public sealed partial class AtlasUtils
{
    /// <summary>
    /// An id with this value makes a QUICK_SLOT button show "item20000_d" instead of the thing's
    /// own picture. With id 5 and picture 57 the name is "item57"; with id -2 the 57 is ignored.
    /// The other button types don't test for it.
    /// </summary>
    private const int NoHorn = -2;

    /// <summary>
    /// Not the same sprite as the "item20000_d" that an empty horn slot gets from the overload with
    /// a type.
    /// </summary>
    public Sprite? GetDisableSummonHornIconSprite() => GetQuickButtonSprite("item20000disable");

    /// <summary>Never null as long as the content is whole.</summary>
    public Sprite? GetQuickButtonSprite(string? name) => GetDynamicSpriteWithDefault(EAtlasType.COMBAT_ICONS_ATLAS, name);

    /// <param name="combatIconAtlasId">Of a thing: the number of its picture.</param>
    public Sprite? GetQuickButtonSprite(EQuickButtonType type, int id, int combatIconAtlasId) => GetQuickButtonSprite(type switch
    {
        EQuickButtonType.DODGE => $"dodge{id}",
        EQuickButtonType.SPELL => $"spell{id}",
        EQuickButtonType.SKILL => $"ability{id}",
        EQuickButtonType.QUICK_SLOT => id == NoHorn ? "item20000_d" : $"item{combatIconAtlasId}",
        _ => null,
    });

    public Sprite? GetSpellSideSprite(ESpellSide side) => GetQuickButtonSprite(GetSpellSideSpriteName(side));
    /// <summary>
    /// The name has the same form as that of a spell's quick button, "spell7", but is looked up
    /// under another atlas kind. A spell without a row gives null and no warning.
    /// </summary>
    public Sprite? GetSpellEffectSprite(int spellId) => GetDynamicSprite(EAtlasType.COMBAT_VISUALIZATION_ATLAS, $"spell{spellId}");
    public Sprite? GetFightCreateAtlasSprite(string? name) => Static(CREATE_FIGHT_ATLAS, name);
    public Sprite? GetMovementTimeUnitsIcon() => Static(GUI_VERY_SMALL_ICON_ATLAS, "movementTimeUnitsIcon");

    /// <summary>
    /// STEPS has the same sprite as GetMovementTimeUnitsIcon. A type without an arm gives null.
    /// </summary>
    public Sprite? GetActionParamIcon(EActionParamIconType type) => Static(GUI_VERY_SMALL_ICON_ATLAS, type switch
    {
        EActionParamIconType.ASTRAL_MAGIC_PROTECTION => "astralMagicIcon",
        EActionParamIconType.WHITE_MAGIC_PROTECTION => "whiteMagicIcon",
        EActionParamIconType.BLACK_MAGIC_PROTECTION => "blackMagicIcon",
        EActionParamIconType.STAMINA_COST => "staminaIcon",
        EActionParamIconType.EXPOWER_COST => "expowerIcon",
        EActionParamIconType.DURATION => "durationIcon",
        EActionParamIconType.MANA_COST => "manaIcon",
        EActionParamIconType.PROBABILITY => "chanceIcon",
        EActionParamIconType.RECHARGE => "rechargeIcon",
        EActionParamIconType.STEPS => "movementTimeUnitsIcon",
        EActionParamIconType.ACTION_POINTS => "actionTimeUnitsIcon",
        _ => null,
    });

    /// <summary>The icon of a lasting effect.</summary>
    public Sprite? GetStateSprite(EStateType stateType, int stateId)
    {
        // Serves twice: as the kind for the table lookup and, as text, for the atlas name in the
        // log.
        const EAtlasType atlas = EAtlasType.ENCHANTMENT_ICONS_ATLAS;
        // This is a key for IconNames, not yet a sprite name. An Aura with number 12 gives
        // "skill12", and so do ActiveAbility and AbilityEffect with that number: the three share
        // their icons.
        var key = stateType switch
        {
            EStateType.Enchantment => $"spell{stateId}",
            EStateType.ActiveAbility or EStateType.AbilityEffect or EStateType.Aura => $"skill{stateId}",
            EStateType.ActiveDodge or EStateType.DodgeEffect => $"dodge{stateId}",
            EStateType.UseThingEffect => $"usething{stateId}",
            EStateType.GlobalEnchantment => $"ench{stateId}",
            _ => null,
        };
        // With no key, or no name for it, GetUnknownSpriteName logs a warning and returns
        // "unknown", so the name is not null from here on.
        var name = (key is null ? null : IconNames.GetData(key)) ?? GetUnknownSpriteName($"{atlas}", key);
        // A name without a picture is logged, then "unknown" is tried in this same atlas, not in
        // the system images that GetUnknownSprite uses. The result is null if that is absent too.
        // When the name was already "unknown", the failure is logged a second time.
        return GetDynamicSprite(atlas, name) ?? GetDynamicSprite(atlas, GetUnknownSpriteName($"{atlas}", name));
    }

    /// <summary>The frame around it: good, bad or neither.</summary>
    public Sprite? GetStateHighlightingSprite(EHighlightingType highlightingType) => GetDynamicSprite(EAtlasType.ENCHANTMENT_ICONS_ATLAS, highlightingType switch
    {
        EHighlightingType.Positive => "positiveFrame",
        EHighlightingType.Negative => "negativeFrame",
        _ => "neutralFrame",
    });

    /// <summary>
    /// Shared by the character window and the quick buttons, which look these names up in different
    /// atlases. A new name must exist in both.
    /// </summary>
    private static string? GetSpellSideSpriteName(ESpellSide side) => side switch
    {
        ESpellSide.SPELL_SCHOOL_WHITE => "WhiteMagic",
        ESpellSide.SPELL_SCHOOL_BLACK => "BlackMagic",
        ESpellSide.SPELL_SCHOOL_ASTRAL => "AstralMagic",
        _ => null,
    };
}
