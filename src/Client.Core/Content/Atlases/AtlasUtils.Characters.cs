/*
 * Turns races, classes, character parameters and window tabs into sprites. A method builds a
 * sprite name from a number or picks one in a switch, then hands it to Static, which gives null
 * for an empty or absent name. The two avatar methods go through GetDynamicSprite instead and
 * depend on a row in the atlas table. GetCharacterParam uses StaticWithDefault, so a missing
 * picture is logged and replaced by the "unknown" one. Names made from an enum cast to int tie
 * that enum's numbering to the content: renumbering a member asks for another picture.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

// Races, classes, parameters, skills and the windows about characters.
public sealed partial class AtlasUtils
{
    /// <summary>
    /// The table is searched by atlas kind and name together, so the same name can stand for
    /// another picture in GetDefaultSquareAvatar. A null or empty name, or one without a row, gives
    /// null and no warning.
    /// </summary>
    public Sprite? GetRaceRoundAvatar(string? spriteName) => GetDynamicSprite(EAtlasType.RACE_ROUND_AVATARS_ATLAS, spriteName);
    public Sprite? GetDefaultSquareAvatar(string? avatar) => GetDynamicSprite(EAtlasType.RACE_DEFAULT_AVATARS_ATLAS, avatar);

    /// <summary>
    /// Race number 2 with MALE gives "race_2_h"; any other gender value gives "race_2_w".
    /// </summary>
    public Sprite? GetRaceIcon(EGender gender, ERaces race) => Static(RACE_AND_CLASS_ICON_ATLAS, $"race_{(int)race}_{(gender == EGender.MALE ? "h" : "w")}");
    /// <summary>
    /// The disabled look is a sprite of its own, not a tint: class 3 gives "class_3" when enabled
    /// and "class_3_d" when not. If the "_d" sprite is absent the result is null, with no fall back
    /// to the enabled one.
    /// </summary>
    public Sprite? GetBigClassIcon(ERPGClass rpgClass, bool enabled) => Static(RACE_AND_CLASS_ICON_ATLAS, $"class_{(int)rpgClass}{(enabled ? "" : "_d")}");
    /// <summary>
    /// Comes from the atlas of user rows, not from the one that holds the big class icons, so
    /// asking for both opens two atlases.
    /// </summary>
    public Sprite? GetSmallClassIcon(ERPGClass rpgClass) => Static(USER_ROW_ICONS_ATLAS, $"ClassIcon{(int)rpgClass}");
    public Sprite? GetClassAtlasSprite(string? spriteName) => Static(CLASS_ATLAS, spriteName);

    /// <summary>The two ways in which a class can go on.</summary>
    public IReadOnlyList<Sprite?> GetSubclassIcons(ERPGClass rpgClass) =>
        [Static(CLASS_ATLAS, $"classskills_{(int)rpgClass}_1"), Static(CLASS_ATLAS, $"classskills_{(int)rpgClass}_2")];

    /// <summary>
    /// Skill 15 gives "ability_15". Professions share this atlas and are kept apart by their
    /// prefix, "prof15", so equal numbers don't collide.
    /// </summary>
    public Sprite? GetSquareSkillIcon(int skillId) => Static(SQUARE_ABILITY_ICON_ATLAS, $"ability_{skillId}");
    public Sprite? GetProfessionIcon(int professionId) => Static(SQUARE_ABILITY_ICON_ATLAS, $"prof{professionId}");
    public Sprite? GetKarmaIcon() => Static(SQUARE_ABILITY_ICON_ATLAS, "ability_new1");
    public Sprite? GetClanRatingIcon() => Static(SQUARE_ABILITY_ICON_ATLAS, "ability_new2");
    public Sprite? GetGenericSkillsIcon() => Static(CLASS_ATLAS, "classskills_0");
    public Sprite? GetUserMenuDodgesSprite() => Static(CLASS_ATLAS, "dodge");
    /// <summary>
    /// Uses the same names as GetSpellSideSprite but looks in the class atlas. A side without a
    /// name gives null here, while the other method logs it and shows the "unknown" picture.
    /// </summary>
    public Sprite? GetUserMenuSpellSideSprite(ESpellSide side) => Static(CLASS_ATLAS, GetSpellSideSpriteName(side));

    /// <summary>
    /// A gap type that isn't listed throws instead of giving null. The switch runs before Static is
    /// called, so the exception comes before any atlas is opened. A new member of ESkillTreeGapType
    /// needs its arm here first.
    /// </summary>
    public Sprite? GetSkillTreeGap(ESkillTreeGapType type) => Static(CLASS_ATLAS, type switch
    {
        ESkillTreeGapType.Vertical => "classskills_11",
        ESkillTreeGapType.BottomLeftTopRight => "classskills_10",
        ESkillTreeGapType.TopLeftBottomRight => "classskills_12",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    });

    public Sprite? GetTournamentEliteImage() => Static(CLASS_ATLAS, "tournament_platina");
    /// <summary>
    /// Both comparisons are strict, so levels 14, 15 and 16 are silver. 17 and above is gold; 13
    /// and below, zero and negative numbers included, is bronze.
    /// </summary>
    public Sprite? GetTournamentImage(int level) =>
        Static(CLASS_ATLAS, level > 16 ? "tournament_gold" : level < 14 ? "tournament_bronze" : "tournament_silver");

    public Sprite? GetIncreaseArrow() => Static(GUI_SMALL_ICON_ATLAS, "paramsUp");
    public Sprite? GetDecreaseArrow() => Static(GUI_SMALL_ICON_ATLAS, "paramsDown");
    public Sprite? GetManaIcon25x25() => Static(GUI_SMALL_ICON_ATLAS, "ManaChange25x25");
    public Sprite? GetStaminaCostIcon25x25() => Static(GUI_SMALL_ICON_ATLAS, "StaminaChange25x25");
    /// <summary>
    /// The sprite's name ends in 29x29, unlike its two neighbours. It is the text looked up in the
    /// atlas, so changing it to match the method's name would ask for another sprite.
    /// </summary>
    public Sprite? GetExpowerCostIcon25x25() => Static(GUI_SMALL_ICON_ATLAS, "ExpowerChange29x29");

    /// <summary>Never null as long as the content is whole.</summary>
    public Sprite? GetCharacterParam(ECharacterParamType paramType) => StaticWithDefault(GUI_SMALL_ICON_ATLAS, paramType switch
    {
        ECharacterParamType.STRENGTH => "strengthIcon",
        ECharacterParamType.DEXTERITY => "dexterityIcon",
        ECharacterParamType.CONSTITUTION => "constitutionIcon",
        ECharacterParamType.INTELLIGENCE => "intelligenceIcon",
        ECharacterParamType.WISDOM => "wisdomIcon",
        ECharacterParamType.LUCK => "luckIcon",
        ECharacterParamType.REACTION => "reactionIcon",
        ECharacterParamType.LEVEL => "levelIcon",
        ECharacterParamType.STAMINA => "staminaIcon",
        ECharacterParamType.ASTRAL_MAGIC_PROTECTION or ECharacterParamType.SCHOOL_MAGIC_ASTRAL => "astralMagicIconBig",
        ECharacterParamType.WHITE_MAGIC_PROTECTION or ECharacterParamType.SCHOOL_MAGIC_WHITE => "whiteMagicIconBig",
        ECharacterParamType.BLACK_MAGIC_PROTECTION or ECharacterParamType.SCHOOL_MAGIC_BLACK => "blackMagicIconBig",
        ECharacterParamType.ARMOR => "bodyArmorIcon",
        ECharacterParamType.RANGE => "rangeIcon",
        ECharacterParamType.DAMAGE => "damageValueIcon",
        ECharacterParamType.EXPERIENCE => "experienceIcon",
        ECharacterParamType.RANK => "combatRating",
        ECharacterParamType.CAST_PROBABILITY => "chanceIcon",
        ECharacterParamType.EFFECT_DURATION => "durationIcon",
        ECharacterParamType.MANA_COST => "ManaChange25x25",
        ECharacterParamType.RECHARGE => "rechargeIcon",
        ECharacterParamType.MOVE_RANGE => "moveRange",
        _ => null,
    });

    /// <summary>
    /// A tab without an arm gives a null name, for which the sprite manager returns null before it
    /// opens the atlas. No warning is logged.
    /// </summary>
    public Sprite? GetCharacterMenuLeftPanelTabs(EUserMenuTabs tab) => Static(TABS_BUTTONS_ATLAS, tab switch
    {
        EUserMenuTabs.Inventory => "inventoryTabPic",
        EUserMenuTabs.Stats => "paramsTabPic",
        EUserMenuTabs.Skills => "skillsTabPic",
        EUserMenuTabs.SpellBook => "tabSpellBook",
        EUserMenuTabs.Professions => "professions",
        _ => null,
    });

    /// <summary>What can be done with another player: "Info", "Message", "TeamInvite", "AddFriend", "SendGift"...</summary>
    public Sprite? GetUserContextMenuSprite(string action) => Static(CONTEXT_MENU_ATLAS, $"UserContextMenu{action}Sprite");

    public Sprite? GetUserInfoPanelTabs(EUserInfoTabs tab) => Static(TABS_BUTTONS_ATLAS, tab switch
    {
        EUserInfoTabs.General => "player_info",
        EUserInfoTabs.Rewards => "player_rewards",
        EUserInfoTabs.Gifts => "player_presents",
        EUserInfoTabs.Friends => "friends_list",
        _ => null,
    });

    /// <summary>
    /// The switch stands outside Static because the loot tab borrows its picture from
    /// GetThingTabImage, which makes the name from the number of COMPONENTS_TAB. The general tab
    /// has the same picture as the one in GetUserInfoPanelTabs.
    /// </summary>
    public Sprite? GetMonsterInfoPanelTabs(EMonsterInfoTabs tab) => tab switch
    {
        EMonsterInfoTabs.General => Static(TABS_BUTTONS_ATLAS, "player_info"),
        EMonsterInfoTabs.Loot => GetThingTabImage(EThingTabType.COMPONENTS_TAB),
        EMonsterInfoTabs.Description => Static(TABS_BUTTONS_ATLAS, "monster_info"),
        _ => null,
    };
}
