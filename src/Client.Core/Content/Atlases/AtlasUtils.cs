using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Every small picture of the interface by what it is for, so that no view knows an atlas or a file. Where nothing else is
/// said, a missing picture is null; it is never an error.
/// </summary>
public sealed partial class AtlasUtils
{
    private const string
        GUI_SMALL_ICON_ATLAS = "gui_small_icon_atlas-1",
        GUI_VERY_SMALL_ICON_ATLAS = "gui_very_small_icon_atlas-1",
        GUI_CURRENCY_ICON_ATLAS = "gui_currency_icons_atlas-1",
        GUI_DIALOG_HEADERS_ATLAS = "gui_dialog_headers_atlas",
        INVENTORY_BACKGROUND_ATLAS = "gui_inventory_background_atlas-1",
        INVENTORY_EMPTY_SLOTS_ATLAS = "gui_inventory_empty_slots_atlas-1",
        USER_ROW_ICONS_ATLAS = "gui_user_row_icons_atlas-1",
        NPC_ICONS_ATLAS = "small_npc_faces_atlas",
        RACE_AND_CLASS_ICON_ATLAS = "races_and_classes_atlass",
        SQUARE_ABILITY_ICON_ATLAS = "square_ability_icons_atlas",
        BOTTOM_PANEL_ATLAS = "gui_bottom_panel_atlas-1",
        CONTEXT_MENU_ATLAS = "context_menu",
        CLASS_ATLAS = "class_skills_atlas",
        MESSAGE_BOX_ICONS_ATLAS = "gui_dialog_left_image_atlas-1",
        PAYMENT_SERVICE_ATLAS = "gui_gold_service_atlas",
        PREMIUM_ATLAS = "gui_premium_account_atlas",
        TABS_BUTTONS_ATLAS = "gui_tabs_and_buttons_atlas-1",
        CREATE_FIGHT_ATLAS = "gui_fight_create_atlas-1",
        GLOBAL_MAP_ATLAS = "selectionatlas",
        TUTORIAL_ATLAS = "helpatlas",
        RATE_APP_ATLAS = "gui_dialog_rate_application_atlas-1",
        DAILY_TASK_AVATARS = "daily_quest_avatar",
        SYSTEM_IMAGES_ATLAS = "system_images_atlas-1",
        ART_WORKSHOP_ATLAS = "gui_art_things_icons_atlas-1",
        BUILDINGS_ATLAS = "gui_construction_icons_atlas-1";

    private const string Unknown = "unknown";

    [Dependency] public SpriteManager Manager { get; init; } = null!;
    [Dependency] public AtlasesDatabase Atlases { get; init; } = null!;
    [Dependency] public IconNamesDatabase IconNames { get; init; } = null!;
    [Dependency] public Log Log { get; init; } = null!;

    /// <summary>A picture that the atlas table describes.</summary>
    public Sprite? GetDynamicSprite(EAtlasType atlasType, string? name) =>
        string.IsNullOrEmpty(name) || Atlases.GetData((atlasType, name)) is not { } row ? null : Manager.GetSpriteByName(row);

    /// <summary>The same, or the picture for "unknown".</summary>
    public Sprite? GetDynamicSpriteWithDefault(EAtlasType atlasType, string? name) =>
        GetDynamicSprite(atlasType, name) ?? GetUnknownSprite($"{atlasType}", name);

    /// <summary>What is shown for a picture that should be there. The log names the one that is missing.</summary>
    public Sprite? GetUnknownSprite(string? atlasName, string? nonFoundName) =>
        Manager.GetSpriteByName(SYSTEM_IMAGES_ATLAS, GetUnknownSpriteName(atlasName, nonFoundName));

    /// <summary>Closes the atlases of the last scene.</summary>
    public void ClearUnusedAtlases() => Manager.Clear();

    private string GetUnknownSpriteName(string? atlasName, string? nonFoundName)
    {
        Log.Warning($"Sprite with name \"{nonFoundName}\" not found in atlas {atlasName ?? "[Dynamic atlas]"}");
        return Unknown;
    }

    private Sprite? Static(string atlas, string? name) => Manager.GetSpriteByName(atlas, name);

    private Sprite? StaticWithDefault(string atlas, string? name) => Static(atlas, name) ?? GetUnknownSprite(atlas, name);
}
