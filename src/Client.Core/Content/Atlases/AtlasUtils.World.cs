/*
 * Finds pictures for NPCs, quests, the map, buildings, clans, chat and dialogs. What happens to a
 * missing picture depends on the helper: Static gives null in silence, while StaticWithDefault
 * logs a warning and shows the "unknown" picture. GetBigNPCFaces goes through the atlas table
 * instead. Where the helper stands around a switch, a null name also reaches the fallback; where
 * it stands inside the arms, an unlisted value stays null.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

// People, quests, places, clans, talk and dialogs.
public sealed partial class AtlasUtils
{
    /// <summary>
    /// A null or empty name counts as missing too: it is logged and gives the "unknown" picture.
    /// </summary>
    public Sprite? GetNpcAvatar(string? name) => StaticWithDefault(NPC_ICONS_ATLAS, name);
    /// <summary>
    /// The big face is found under the name with "_qs" added: "smith" becomes "smith_qs". Unlike
    /// the small avatar it has no fallback, so a face without a row in the table is null.
    /// </summary>
    public Sprite? GetBigNPCFaces(string name) => GetDynamicSprite(EAtlasType.BIG_NPC_FACES_ATLAS, name + "_qs");
    public Sprite? GetQuestNpcFaceBackground() => Static(NPC_ICONS_ATLAS, "questAvaBorder");

    /// <summary>
    /// A status without an arm means no icon, so the null stays outside StaticWithDefault. Passed
    /// in as a name, it would be logged and shown as "unknown".
    /// </summary>
    public Sprite? GetQuestStatusIcon(EQuestStatus status) => status switch
    {
        EQuestStatus.QUEST_NOT_FOUND => StaticWithDefault(NPC_ICONS_ATLAS, "questNew"),
        EQuestStatus.QUEST_ACTIVE => StaticWithDefault(NPC_ICONS_ATLAS, "questInprogress"),
        _ => null,
    };

    /// <summary>
    /// Two of the names are the same as in GetQuestStatusIcon, but they are looked up in the atlas
    /// of very small icons. Any other value gets "questInfo", so this switch never yields a null
    /// name.
    /// </summary>
    public Sprite? GetQuestForwardIcon(EForwardIcon status) => StaticWithDefault(GUI_VERY_SMALL_ICON_ATLAS, status switch
    {
        EForwardIcon.NEW_QUEST => "questNew",
        EForwardIcon.ACTIVE_QUEST => "questInprogress",
        _ => "questInfo",
    });

    public Sprite? GetDailyQuestProgressAvatar(string? name) => Static(DAILY_TASK_AVATARS, name);
    public Sprite? GetTutorialSpriteBySpriteName(string? name) => Static(TUTORIAL_ATLAS, name);

    /// <summary>
    /// The enum's number makes the name: icon 3 asks for "selectionAtlas_3".
    /// </summary>
    public Sprite? GetVertexIcon(EGlobalMapVertexIcon icon) => Static(GLOBAL_MAP_ATLAS, $"selectionAtlas_{(int)icon}");
    public Sprite? GetBuildingItem(string? icon) => Static(BUILDINGS_ATLAS, icon);
    public Sprite? GetBuildingTab(int level) => Static(TABS_BUTTONS_ATLAS, $"construction{level}");

    /// <summary>What a clan's emblem lies on.</summary>
    public Sprite? GetClanIconFonImage(int index) => Static(USER_ROW_ICONS_ATLAS, $"iconcode_back_{index}");
    /// <summary>
    /// Takes its own index, independent of the one for the back image. The prefix is looked up
    /// exactly as spelled here.
    /// </summary>
    public Sprite? GetClanIconFrontImage(int index) => Static(USER_ROW_ICONS_ATLAS, $"iconcode_foront_{index}");
    /// <summary>
    /// Asks the same atlas as the clan images and the small class icons, with a name that the
    /// caller supplies whole.
    /// </summary>
    public Sprite? GetUserRowIcon(string? icon) => Static(USER_ROW_ICONS_ATLAS, icon);

    /// <summary>
    /// A tab without an arm is not left blank: its null name is logged and the "unknown" picture is
    /// shown.
    /// </summary>
    public Sprite? GetChatTabSprite(EChatTab tab) => StaticWithDefault(TABS_BUTTONS_ATLAS, tab switch
    {
        EChatTab.GENERAL => "chatTab_main",
        EChatTab.CLAN => "chatTab_clan",
        EChatTab.ALIANCE => "chatTab_aliance",
        EChatTab.COMBAT => "chatTab_log",
        EChatTab.TEAM => "chatTab_team",
        EChatTab.PRIVATE => "chatTab_private",
        EChatTab.FIND_GROUP => "team_search",
        EChatTab.TROOP => "team_chat",
        _ => null,
    });

    /// <summary>
    /// The atlas name is written out here, not kept with the other constants. It becomes part of
    /// the path of the package to open.
    /// </summary>
    public Sprite? GetSmiley(string name) => Static("smileys", name);
    public Sprite? GetTabSkin(bool selection) => Static(TABS_BUTTONS_ATLAS, selection ? "activeTab" : "inactiveTab");
    public Sprite? GetTabScrollIcon(bool isLeft) => Static(TABS_BUTTONS_ATLAS, isLeft ? "left_arrow" : "right_arrow");
    public Sprite? GetRateDialogSprite(string? name) => Static(RATE_APP_ATLAS, name);
    /// <summary>
    /// Gives null for a missing sprite, whereas GetBottomPanelSprite shows "unknown" for the same
    /// name in the same atlas.
    /// </summary>
    public Sprite? GetBottomPanelSpriteByName(string? name) => Static(BOTTOM_PANEL_ATLAS, name);

    /// <summary>
    /// An atlas value without an arm is treated like a missing sprite: the warning names the enum
    /// value in place of an atlas, and the "unknown" picture is returned.
    /// </summary>
    public Sprite? GetBottomPanelSprite(EBottomPanelAtlas atlas, string? name) => atlas switch
    {
        EBottomPanelAtlas.Npc => StaticWithDefault(NPC_ICONS_ATLAS, name),
        EBottomPanelAtlas.BottomPanel => StaticWithDefault(BOTTOM_PANEL_ATLAS, name),
        _ => GetUnknownSprite($"{atlas}", name),
    };

    public Sprite? GetMessageBoxIcon(EMessageBoxIcon iconType) => Static(MESSAGE_BOX_ICONS_ATLAS, iconType switch
    {
        EMessageBoxIcon.DEFAULT => "defaultImage",
        EMessageBoxIcon.PAYMENT => "goldBuyImage",
        _ => null,
    });

    /// <summary>
    /// A type without an arm throws before an atlas is asked, unlike GetMessageBoxIcon, which gives
    /// null. A listed type whose sprite is missing still gives null, so callers have to allow for
    /// both.
    /// </summary>
    public Sprite? GetDialogHeader(EDialogHeaderType type) => Static(GUI_DIALOG_HEADERS_ATLAS, type switch
    {
        EDialogHeaderType.WinHeader => "winHeader",
        EDialogHeaderType.LooseHeader => "looseHeader",
        EDialogHeaderType.SummonHeader => "SummonHeader",
        EDialogHeaderType.GoldHeader => "goldHeader",
        EDialogHeaderType.LevelUpHeader => "lvlUpHeader",
        EDialogHeaderType.Scouting => "fightHeader",
        EDialogHeaderType.QuestAwardHeader => "questCompleteHeader",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    });
}
