/*
 * Shows the card of a spell or move from a message that has already arrived. Build makes the
 * frame, an empty card and its cross; InitializeDialog then keeps the message and price, has
 * QuickButtonCard write the contents and asks the base class for the action buttons. A chosen
 * action leaves through OnSpellHintDialogButtonClick, so whoever opened the dialog carries it out.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <param name="Price">Of a lesson; null where nothing is taught.</param>
public sealed record ContextQuickButtonHintDialogParams(
    ContextQuickButtonHintResponseMessage Message, EThingContextWindow ContextWindow, UserCashMessage? Price, int? TabId);

/// <summary>The card of a spell or a move: what it does and takes, and what can be done with it here.</summary>
public sealed class ContextQuickButtonHintDialog : ActionHintBase<ContextQuickButtonHintDialogParams>
{
    private ContextQuickButtonHintResponseMessage _message = null!;
    /// <summary>
    /// Null when the parameters bring no price; no price row is written then.
    /// </summary>
    private ICash? _price;
    private SceneObject _card = null!;

    /// <summary>Told the action, and the mask of what the hero lacks.</summary>
    public event Action<int, EThingActionButton, int>? OnSpellHintDialogButtonClick;

    internal static ContextQuickButtonHintDialog Build(SceneObject on)
    {
        const float width = 310;
        var dialog = on.Add<ContextQuickButtonHintDialog>();
        on.Rect().Fill();
        dialog._card = on.Card(width);
        dialog._card.Rect().Middle(width, 0);
        dialog.CloseByClickBeside(dialog._card);
        dialog.CloseButton = dialog._card.CardCross();
        return dialog;
    }

    protected override void InitializeDialog(ContextQuickButtonHintDialogParams dialogParams)
    {
        (_message, _price) = (dialogParams.Message, dialogParams.Price?.Convert());
        // These calls append to the same card, so their order is the order of its parts:
        // description, price, buttons.
        new QuickButtonCard(_card, _message).Fill();
        // Both are needed: a price without LEARN_MAGIC in the mask writes no row.
        if (_price is not null && new ActionMaskParser(_message.ActionsMask).Test(EThingActionButton.LEARN_MAGIC)) AddPrice(_price);
        ActionButtonsParent = _card.Add("ActionButtons");
        ActionButtonsParent.Add<Column>().Spacing = this.Skin().Gap;
        CreateActionPanel(_message.ActionsMask);
    }

    protected override void PrepareActionButton(EThingActionButton actionButton, Button button)
    {
        // Only this button changes its words: place 0 reads "show_spell", another value
        // "hide_spell".
        if (actionButton == EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE)
            this.Resolve<ResourceStrings>().LocalizeButton(button, _message.CombatPanelButtonPlace == 0 ? "things.actions.show_spell" : "things.actions.hide_spell");
    }

    /// <summary>
    /// The mask goes along unchanged, so a listener can tell what the hero lacks without the
    /// message.
    /// </summary>
    protected override void FireActionButtonClick(EThingActionButton buttonId) => OnSpellHintDialogButtonClick?.Invoke(_message.Id, buttonId, _message.CanUseMask);

    private void AddPrice(ICash price)
    {
        const float height = 36;
        var row = _card.Add("Price").Add<Row>();
        row.AlignY = AlignY.Middle;
        row.Object.Add<LayoutItem>().PreferredHeight = height;
        row.Object.Write(this.Text("messages.shop.cost_learn_magic") + ":", this.Skin().Letters("card-body"));
        var panel = row.Object.Price(this.Skin().Letters("card-value").At(16));
        panel.Object.Add<LayoutItem>().ShareOfWidth = 1;
        panel.UpdatePrice(price);
    }
}
