/*
 * Finds pictures for things, equipment slots, currencies and the payment dialogs. Things
 * themselves are looked up in the atlas table; from a number, IconNames first gives the sprite
 * name. The rest comes from ready-made atlases through Static, with a name picked in a switch or
 * built from a number. Nothing here falls back to the "unknown" picture: a missing name, row or
 * sprite gives null without a warning, and the caller has to cope with it.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client;

// Things, money and shops.
public sealed partial class AtlasUtils
{
    /// <summary>
    /// The last step for both overloads. The one with a number passes on whatever IconNames has for
    /// "thing57", and a null name ends here as a null sprite.
    /// </summary>
    public Sprite? GetThingSprite(string? name) => GetDynamicSprite(EAtlasType.THINGS, name);

    /// <summary>The picture of a thing by the number of its kind; null if there is none.</summary>
    public Sprite? GetThingSprite(int thing) => GetThingSprite(IconNames.GetData($"thing{thing}"));
    /// <summary>
    /// The enum's number is part of the sprite name, so tab type 4 asks for "thingtab_4". The loot
    /// tab of GetMonsterInfoPanelTabs relies on this too.
    /// </summary>
    public Sprite? GetThingTabImage(EThingTabType tabType) => Static(TABS_BUTTONS_ATLAS, $"thingtab_{(int)tabType}");
    /// <summary>
    /// Lies in the same atlas as the outlines that GetSlotIconSprite returns, so the two share one
    /// opened atlas.
    /// </summary>
    public Sprite? GetCraftBackImage() => Static(INVENTORY_EMPTY_SLOTS_ATLAS, "recipe_hint_background");
    public Sprite? GetInventoryBackgroundImageSprite() => Static(INVENTORY_BACKGROUND_ATLAS, "inventory_background");
    /// <summary>
    /// A different picture from the "goldIcon" that GetCurrency gives for Gold, though both lie in
    /// the currency atlas.
    /// </summary>
    public Sprite? GetGoldOrbSprite40x40() => Static(GUI_CURRENCY_ICON_ATLAS, "ore_gold");
    /// <summary>
    /// The number is not checked: one that has no sprite, negative ones included, just gives null.
    /// </summary>
    public Sprite? GetArtInfoImage(int i) => Static(PREMIUM_ATLAS, $"art_info_icon{i}");
    /// <summary>
    /// The prefix is "premiam_acc_pic" here but "premium_acc_widget" in GetPaymentDialogTopImage.
    /// Each is looked up as written, so they can't be merged into one constant.
    /// </summary>
    public Sprite? GetPremiumImage(int i) => Static(PREMIUM_ATLAS, $"premiam_acc_pic{i}");
    /// <summary>
    /// The name is passed on unchanged, so the caller must know the sprite names of the payment
    /// atlas. Null or empty gives null.
    /// </summary>
    public Sprite? GetPaymentDialogSprite(string? name) => Static(PAYMENT_SERVICE_ATLAS, name);

    /// <summary>
    /// ClanCrystal and Crystalls share one icon. GetToPanelCurrency has other names for the same
    /// currencies and no arm for Crystalls, so that one has a picture here but gives null there. A
    /// new currency needs an arm in both to appear in both places.
    /// </summary>
    public Sprite? GetCurrency(ECurrencyType currencyType) => Static(GUI_CURRENCY_ICON_ATLAS, currencyType switch
    {
        ECurrencyType.Talls => "tallIcon",
        ECurrencyType.Gold => "goldIcon",
        ECurrencyType.Warrior => "ratnikIcon",
        ECurrencyType.Relict => "relictIcon",
        ECurrencyType.Trophy => "changeIcon",
        ECurrencyType.Artcrystal => "crystalIcon",
        ECurrencyType.ClanCrystal or ECurrencyType.Crystalls => "elementsCrysIcon",
        ECurrencyType.ClanTalls => "treasuryTallIcon",
        _ => null,
    });

    /// <summary>For the panel at the top, where money can be added.</summary>
    public Sprite? GetToPanelCurrency(ECurrencyType currencyType) => Static(GUI_CURRENCY_ICON_ATLAS, currencyType switch
    {
        ECurrencyType.Talls => "add_tall",
        ECurrencyType.Gold => "add_gold",
        ECurrencyType.Warrior => "money_ratnik",
        ECurrencyType.Relict => "money_relict",
        ECurrencyType.Trophy => "money_chng",
        ECurrencyType.Artcrystal => "add_crys",
        ECurrencyType.ClanCrystal => "add_treasury_crys",
        ECurrencyType.ClanTalls => "add_treasury_tall",
        _ => null,
    });

    /// <summary>
    /// The premium tab's picture lies in the payment atlas with the others, although the premium
    /// dialog's top images come from an atlas of their own.
    /// </summary>
    public Sprite? GetPaymentDialogTabImage(EPaymentDialogType paymentDialogType) => Static(PAYMENT_SERVICE_ATLAS, paymentDialogType switch
    {
        EPaymentDialogType.DIALOG_TYPE_TALLS => "tabTall",
        EPaymentDialogType.DIALOG_TYPE_GOLD => "tabGold",
        EPaymentDialogType.DIALOG_TYPE_CRYSTALS => "tabCrys",
        EPaymentDialogType.DIALOG_TYPE_PREMIUM => "premium_tab",
        _ => null,
    });

    /// <summary>
    /// The switch picks the atlas as well as the name, so it stands around Static and only the
    /// chosen atlas is opened. Button 2 gives "goldPic2" from the payment atlas for gold, and
    /// "premium_acc_widget2" from the premium atlas for premium. A button number without a sprite
    /// gives null, as does a dialog type without an arm.
    /// </summary>
    public Sprite? GetPaymentDialogTopImage(EPaymentDialogType paymentDialogType, int buttonId) => paymentDialogType switch
    {
        EPaymentDialogType.DIALOG_TYPE_PREMIUM => Static(PREMIUM_ATLAS, $"premium_acc_widget{buttonId}"),
        EPaymentDialogType.DIALOG_TYPE_TALLS => Static(PAYMENT_SERVICE_ATLAS, $"tallPic{buttonId}"),
        EPaymentDialogType.DIALOG_TYPE_GOLD => Static(PAYMENT_SERVICE_ATLAS, $"goldPic{buttonId}"),
        EPaymentDialogType.DIALOG_TYPE_CRYSTALS => Static(PAYMENT_SERVICE_ATLAS, $"crysPic{buttonId}"),
        _ => null,
    };

    /// <summary>The outline of what belongs into an empty slot.</summary>
    public Sprite? GetSlotIconSprite(SlotType slotType) => Static(INVENTORY_EMPTY_SLOTS_ATLAS, slotType switch
    {
        SlotType.HELMETSLOT => "slot2",
        SlotType.NECKLACESLOT => "slot12",
        SlotType.ARMORSLOT => "slot4",
        SlotType.GLOVESLOT => "slot9",
        SlotType.OVERSLEEVESLOT => "slot11",
        SlotType.BELTSLOT => "slot6",
        >= SlotType.RINGSLOT1 and <= SlotType.RINGSLOT4 => "slot3",
        SlotType.LEFTHANDSLOT or SlotType.RIGHTHANDSLOT or SlotType.ADDITIONALLEFTHANDSLOT or SlotType.ADDITIONALRIGHTHANDSLOT => "slot1",
        SlotType.KNEECAPSSLOT => "slot7",
        SlotType.BOOTSLOT => "slot5",
        >= SlotType.RELICSLOT1 and <= SlotType.RELICSLOT4 or >= SlotType.ADDITIONALRELICSLOT1 and <= SlotType.ADDITIONALRELICSLOT4 => "slot10",
        SlotType.EARINGSLOT1 or SlotType.EARINGSLOT2 => "slot8",
        _ => null,
    });

    /// <summary>What the art workshop can make.</summary>
    public Sprite? GetArtThingIcon(EThingSubType subType) => Static(ART_WORKSHOP_ATLAS, subType switch
    {
        EThingSubType.HELMET => "image_helm102",
        EThingSubType.NECKLACE => "image_kolie74",
        EThingSubType.ARMOR => "image_armor106",
        EThingSubType.GLOVE => "image_glovse82",
        EThingSubType.OVERSLEEVE => "image_naruchi82",
        EThingSubType.BELT => "image_belt68",
        EThingSubType.RING => "image_ring91",
        EThingSubType.SPEAR_TWO_HAND_SPLIT => "image_spear24",
        EThingSubType.AXE_TWO_HAND => "image_axe29",
        EThingSubType.KNEECAPS => "image_nakoleniki77",
        EThingSubType.BOOT => "image_bots81",
        EThingSubType.SWORD_ONE_HAND_CUT => "image_sword42",
        EThingSubType.BOW => "image_bow61",
        EThingSubType.SHIELD => "image_shield23",
        EThingSubType.STAFF => "image_staff15",
        EThingSubType.HAMMER_ONE_HAND => "image_hammer17",
        EThingSubType.HAMMER_TWO_HAND => "image_hammer18",
        EThingSubType.AXE_ONE_HAND => "image_axe28",
        EThingSubType.SWORD_TWO_HAND => "image_sword43",
        EThingSubType.WAND => "image_wand7",
        EThingSubType.KNUCKLEDUSTER => "image_castet18",
        EThingSubType.THROW_DAGGER => "image_dagger7",
        EThingSubType.RELIQUIAE => "art_charm",
        EThingSubType.EARING => "image_ear9",
        _ => null,
    });
}
