/*
 * Fills the card of a recipe and lets the player choose how often to follow it. Build puts the
 * facts and a CraftPicture between the common parts of the card; InitializeDialog then takes one
 * of two ways, for a recipe the player owns or for one seen elsewhere. For an owned one,
 * CraftPicture.Show tells how often the components are enough, and that number limits the quantity
 * and enables the craft button. Changes of quantity go back to the picture, which rewrites its
 * counters.
 */
using System.Globalization;

namespace Ostrel.Client.Things;

/// <summary>The card of a recipe: who can follow it, what it takes, and what comes of it. The player says how often.</summary>
public sealed class PrescriptionHintDialog : ThingHintDialogBase<PrescriptionHintDialogParams>
{
    private const float Width = 360;

    private SceneObject _facts = null!;
    private CraftPicture _craft = null!;
    /// <summary>
    /// Null until ShowOwn sets it, and so for a recipe that the player doesn't own.
    /// </summary>
    private int? _canCraftQuantity;
    /// <summary>
    /// Null when the work is free, which FireActionButtonClick takes as no price to confirm.
    /// </summary>
    private ICash? _craftPrice;

    /// <summary>Told which of the things was clicked.</summary>
    public event Action<int>? OnItemClick;

    public static PrescriptionHintDialog Build(SceneObject on)
    {
        var dialog = on.Add<PrescriptionHintDialog>();
        // ThingCard runs this callback in its constructor, so _facts and _craft are set before
        // LayOut gets the card.
        dialog.LayOut(on, new ThingCard(on, Width, between =>
        {
            dialog._facts = between.Add("Facts");
            dialog._facts.Add<Column>();
            dialog._craft = between.Build("Craft", CraftPicture.Build);
            dialog._craft.Clicked += thing => dialog.OnItemClick?.Invoke(thing);
        }));
        return dialog;
    }

    protected override void InitializeDialog(PrescriptionHintDialogParams dialogParams)
    {
        var recipe = dialogParams.Description;
        (ContextWindow, CurrentQuantity, ThingHintType) = (dialogParams.ContextWindow, dialogParams.CurrentQuantity, dialogParams.ThingHintType);
        (Subtype, Price) = (recipe.ThingSubType, dialogParams.Price?.Convert());
        // An owned recipe goes by its inventory id, another by the id of its kind. Either way
        // CanUse is set here, before the facts below read it.
        if (dialogParams.ContextMessage is ContextInventoryThingHintResponseMessage own) ShowOwn(recipe, own);
        else if (dialogParams.ContextMessage is ContextThingHintResponseMessage other)
        {
            (Id, CanUse) = (recipe.ThingId, other.CanUseMask);
            // Without a stock the counters show just what is needed, and the result is not kept,
            // so _canCraftQuantity stays null.
            _craft.Show(recipe, other.PrescriptionResultThingCanUse ?? 0, owned: null);
            CreateActionPanel(other.ActionMask);
        }
        PrepareHeaderSection(recipe);
        // The hero's skill has two decimals, what is required has none added: 12.5 of 50 reads
        // "12.50/50". CanUse decides whether the line is red.
        ThingCard.Fact(_facts, $"{this.Text($"professions.craft.id_{recipe.Profession}")}, {this.Text("things.level").ToLowerInvariant()}:",
            $"{recipe.CurrentProfValue.ToString("0.00", CultureInfo.InvariantCulture)}/{recipe.ProfessionValue}", ThingsHelper.IsProfessionRequired(CanUse));
        ThingCard.Fact(_facts, this.Text("things.prescriptions.success_probability") + ":", $"{recipe.SuccessPercent}%");
    }

    protected override void PrepareActionButton(EThingActionButton actionButton, Button button)
    {
        // Comparing null with 0 gives false, so the button is off both when nothing can be made
        // and when the number is unknown.
        if (actionButton == EThingActionButton.CRAFT) button.Usable = _canCraftQuantity > 0;
    }

    /// <summary>Work that costs nothing and can be done only once asks nothing more.</summary>
    protected override void FireActionButtonClick(EThingActionButton buttonId)
    {
        // The mode is tested so that a click made while the quantity is being chosen goes on to
        // the base class instead of asking again. A free recipe with components for 1 goes
        // straight through; for 3, or with a price, the player is asked first.
        var hasToAsk = buttonId == EThingActionButton.CRAFT && ThingDialogMode == EThingDialogMode.General && (_craftPrice is not null || GetMaxQuantity(buttonId) > 1);
        if (hasToAsk) SwitchToQuantityPriceMode(buttonId, showMaxValueAsDefault: false);
        else base.FireActionButtonClick(buttonId);
    }

    protected override int GetMaxQuantity(EThingActionButton actionButton) =>
        Math.Max(1, actionButton == EThingActionButton.CRAFT ? _canCraftQuantity ?? 1 : base.GetMaxQuantity(actionButton));

    protected override ICash? GetActionPrice(EThingActionButton actionButton) =>
        actionButton == EThingActionButton.CRAFT ? _craftPrice : base.GetActionPrice(actionButton);

    protected override void OnThingQuantityChange(EThingActionButton actionButton, int quantity)
    {
        base.OnThingQuantityChange(actionButton, quantity);
        // Keeps the amounts in the picture in step with the chosen quantity.
        if (actionButton == EThingActionButton.CRAFT) _craft.ShowCounters(quantity);
    }

    private void ShowOwn(GeneralPrescriptionInfoDescription recipe, ContextInventoryThingHintResponseMessage own)
    {
        (Id, CanUse) = (own.InventoryId, own.CanUseMask);
        ClanTreasuryTakeOffWornPrice = new ClanCash(ClanCrystals: own.ClanTreasuryTakeOffWornPrice ?? 0);
        ClanTreasuryTakeFromClantreasuryPrice = own.ClantreasuryGivePrice is { } price ? new ClanCash(ClanTalls: price.Talls ?? 0) : null;
        // The number and the price are set ahead of the action panel, because the overrides for
        // the craft button read them.
        _canCraftQuantity = _craft.Show(recipe, own.PrescriptionResultThingCanUse ?? 0, own.ComponentsCount);
        _craftPrice = recipe.Price > 0 ? new Cash(Talls: recipe.Price) : null;
        CreateActionPanel(own.ActionMask);
        SetRemoveTime(own.RemoveTime);
        SetPersonalStatus(own.PersonalStatus, own.PersonalStatusRemoveIntervalInSeconds);
    }
}
