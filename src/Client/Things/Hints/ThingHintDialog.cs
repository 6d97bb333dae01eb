/*
 * Fills the card of a plain thing: level and classes, wear with a repair button, and numbers
 * compared with what the hero wears. Build makes the parts; InitializeDialog lets ShowOwn or
 * ShowOther read the context message, which sets Id and CanUse, creates the buttons and returns
 * the differences, and then writes the head, facts and numbers. That order is needed because the
 * facts turn red according to CanUse. After a repair, RepairSuccess updates the open card in
 * place.
 */
namespace Ostrel.Client.Things;

/// <summary>The card of a thing: what it is, who can use it, what it does, and how that compares with what the hero wears.</summary>
public sealed class ThingHintDialog : ThingHintDialogBase<ThingHintDialogParams>
{
    private const float Width = 360, WideWidth = 540;

    private SceneObject _facts = null!;
    private ThingNumbers _numbers = null!;
    private ThingDurabilityIndicator _thingDurabilityIndicator = null!;
    private Button _repairButton = null!;
    /// <summary>
    /// The full durability, kept by SetWear when it offers a repair, so that RepairSuccess can show
    /// the thing as whole.
    /// </summary>
    private int? _durability;

    public static ThingHintDialog Build(SceneObject on)
    {
        var dialog = on.Add<ThingHintDialog>();
        // The callback runs inside the ThingCard constructor, so the facts, numbers and wear exist
        // before LayOut is called.
        dialog.LayOut(on, new ThingCard(on, Width, between =>
        {
            dialog._facts = between.Add("Facts");
            dialog._facts.Add<Column>();
            dialog._numbers = new(between);
            dialog.AddWear(between.Add("Wear"));
        }));
        return dialog;
    }

    /// <summary>Shows the thing as new after a repair, which may have given it another id.</summary>
    public void RepairSuccess(int? newInventoryId)
    {
        // Later clicks on this card must name the new piece; null means that the id has not
        // changed.
        Id = newInventoryId ?? Id;
        _repairButton.Object.Active = false;
        // The same value as wear and as maximum means no wear at all.
        _thingDurabilityIndicator.SetThingDurability(_durability, _durability);
    }

    protected override void InitializeDialog(ThingHintDialogParams dialogParams)
    {
        var thing = dialogParams.Description;
        (ContextWindow, CurrentQuantity, ThingHintType) = (dialogParams.ContextWindow, dialogParams.CurrentQuantity, dialogParams.ThingHintType);
        (Subtype, Price) = (thing.ThingSubType, dialogParams.Price?.Convert());
        // More than a choice of value: the called method also sets Id, CanUse, prices and notes.
        // Another kind of message gives null, so there is nothing to compare with.
        var deltas = dialogParams.ContextMessage switch
        {
            ContextInventoryThingHintResponseMessage own => ShowOwn(thing, own),
            ContextThingHintResponseMessage other => ShowOther(thing, other),
            _ => null,
        };
        PrepareHeaderSection(thing);
        PrepareGeneralSection(thing);
        (Card.Description.Text, Card.Description.Object.Active) = (thing.Description, thing.Description != "");
        _numbers.Show(thing.AddedParams, deltas);
        // Known only after Show has laid out the numbers; a card with columns grows from 360 to
        // 540.
        if (_numbers.HasColumns) Card.Object.Rect().Width = WideWidth;
    }

    protected override int GetMaxQuantity(EThingActionButton actionButton)
    {
        const int unlimited = 999;
        // A positive limit from the base class stands, so 5 stays 5; 0 or less becomes 999.
        return base.GetMaxQuantity(actionButton) is > 0 and var most ? most : unlimited;
    }

    /// <summary>Clothes are put on, weapons are taken in hand.</summary>
    protected override void PrepareActionButton(EThingActionButton actionButton, Button button)
    {
        // Other buttons, and this one for anything but a weapon, keep the caption they have.
        if (actionButton == EThingActionButton.DRESS && ThingsHelper.IsWeapon(Subtype)) button.Caption().Text = this.Text("things.actions.wield");
    }

    private GeneralThingInfoParamsMessage? ShowOwn(GeneralThingInfoDescription thing, ContextInventoryThingHintResponseMessage own)
    {
        var isInBag = ContextWindow == EThingContextWindow.WINDOW_INVENTORY;
        (Id, CanUse) = (own.InventoryId, own.CanUseMask);
        var restoring = own.ClanTreasuryTakeOffWornPrice ?? 0;
        // The same number is a price in Crystalls when the card was opened from the bag and in
        // ClanCrystals elsewhere. A missing one counts as 0.
        ClanTreasuryTakeOffWornPrice = isInBag ? new ClanCash(Crystalls: restoring) : new ClanCash(ClanCrystals: restoring);
        // Null means that no price was sent. A price without Talls is still a price, of 0.
        ClanTreasuryTakeFromClantreasuryPrice = own.ClantreasuryGivePrice is { } price ? new ClanCash(ClanTalls: price.Talls ?? 0) : null;
        CreateActionPanel(own.ActionMask);
        SetRemoveTime(own.RemoveTime);
        SetPersonalStatus(own.PersonalStatus, own.PersonalStatusRemoveIntervalInSeconds);
        // Only the wording depends on the treasury; whether the note appears depends on the piece.
        var bound = ThingHintType == EThingHintType.ClanTreasury ? "things.mysticbinding.clantreasury" : "things.mysticbinding";
        if (own.Bound == true) Card.AddNote(this.Text(bound), "mystical-link");
        if (own.ClanThing == true) Card.AddNote(this.Text("things.clanthing"), "clan-thing");
        SetWear(own.Wear, thing.MaxDurability, needRepairButton: isInBag);
        // Tested apart from the wear, by the mask, so the note follows what the server says about
        // use.
        if (ThingsHelper.IsRequired(CanUse, ERequiredUseThingConditions.BROKEN)) Card.AddNote(this.Text("things.broken"), "refused");
        return own.ParamDeltas;
    }

    private GeneralThingInfoParamsMessage? ShowOther(GeneralThingInfoDescription thing, ContextThingHintResponseMessage other)
    {
        (Id, CanUse) = (thing.ThingId, other.CanUseMask);
        // There is no piece here, so the time comes from the description of the kind.
        SetRemoveTime(thing.RemoveTime);
        // Offers of other players are worn in different degrees.
        if (!CreateActionPanel(other.ActionMask).Test(EThingActionButton.SHOW_MARKET_PROPOSAL_LIST))
            SetWear(thing.MaxDurability, thing.MaxDurability, needRepairButton: false);
        return other.ParamDeltas;
    }

    private void PrepareGeneralSection(GeneralThingInfoDescription thing)
    {
        // Without a level there is no line. The last argument makes it red when CanUse says that
        // the hero's level is the obstacle.
        if (thing.Level is { } level) ThingCard.Fact(_facts, this.Text("things.level") + ":", $"{level}", ThingsHelper.IsLevelRequired(CanUse));
        if (thing.PreferableClassMask is { } mask)
        {
            // The mask becomes a list of classes, each translated by its number and joined with
            // commas.
            var classes = ERPGClassExtension.DecodeClassMask(mask).Select(one => this.Text($"character.params.class.{(int)one}"));
            ThingCard.Fact(_facts, this.Text("character.params.class_label") + ":", string.Join(", ", classes), ThingsHelper.IsClassRequired(CanUse));
        }
        // With neither level nor classes the empty block is hidden, so it takes no room in the
        // column.
        _facts.Active = _facts.Children.Count > 0;
    }

    private void AddWear(SceneObject on)
    {
        const float key = 34;
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (8, AlignY.Middle, false);
        _thingDurabilityIndicator = on.Build("Durability", ThingDurabilityIndicator.Build);
        _thingDurabilityIndicator.Object.Add<LayoutItem>().ShareOfWidth = 1;
        _repairButton = on.PictureButton(this.Skin().Icon("anvil"), 4, "RepairButton");
        _repairButton.Object.Fix(key);
        _repairButton.Object.Explain("messages.confirmsprice.repair.single_thing.caption");
        // Takes the same way as the buttons at the bottom, so the caller gets the repair through
        // the same event.
        _repairButton.Clicked += () => FireActionButtonClick(EThingActionButton.REPAIR_INVENTORY);
        // Both stay hidden until SetWear finds something to show, since a card may never call it.
        on.Active = _repairButton.Object.Active = false;
    }

    private void SetWear(int? wear, int? maxDurability, bool needRepairButton)
    {
        _thingDurabilityIndicator.SetThingDurability(wear, maxDurability);
        // The row follows the indicator, which SetThingDurability has just updated, so the two
        // calls can't be swapped.
        _thingDurabilityIndicator.Object.Parent!.Active = _thingDurabilityIndicator.Object.Active;
        // A repair is offered for a piece in the bag with 40 of 50 left, but not with 50 of 50,
        // nor when either number is missing.
        if (!needRepairButton || wear is null || maxDurability is null || wear >= maxDurability) return;
        _durability = maxDurability;
        _repairButton.Object.Active = true;
    }
}
