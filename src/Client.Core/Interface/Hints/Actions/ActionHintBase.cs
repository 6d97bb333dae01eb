using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>The actions that the server offers, a bit for each.</summary>
public readonly record struct ActionMaskParser(int Mask)
{
    public bool Empty => Mask == 0;
    public bool Test(EThingActionButton value) => (Mask & (int)value) > 0;
}

/// <summary>A card whose buttons can also be pressed by code, as for a double click.</summary>
public interface IActionCard
{
    /// <summary>Does what a click on the first of these buttons does that the card has.</summary>
    void Choose(params ReadOnlySpan<EThingActionButton> actions);
}

/// <summary>A card about a thing or a spell that ends in buttons for what can be done with it. A click beside it closes it.</summary>
public abstract class ActionHintBase<TParams> : BaseModalDialogWithCloseButton<TParams>, IActionCard
{
    private const string Cancel = "Cancel";

    private static readonly (EThingActionButton Action, Role Role, string Text)[] Actions =
    [
        (EThingActionButton.DRESS, Role.Secondary, "dress"), (EThingActionButton.DRESS_ADDITIONAL_SLOT, Role.Secondary, "dressadditionalslot"),
        (EThingActionButton.TAKE_OFF, Role.Secondary, "takeoff"), (EThingActionButton.USE, Role.Secondary, "use"),
        (EThingActionButton.BUY, Role.Primary, "buy"), (EThingActionButton.REMOVE_FROM_SALE, Role.Danger, "removefromsale"),
        (EThingActionButton.CRAFT, Role.Primary, "craft"), (EThingActionButton.RETURN_IN_TREASURY, Role.Secondary, "returnintreasury"),
        (EThingActionButton.LEARN_MAGIC, Role.Primary, "learnmagic"), (EThingActionButton.SELL, Role.Danger, "sell"),
        (EThingActionButton.SHOW_MARKET_PROPOSAL_LIST, Role.Primary, "showproposallist"), (EThingActionButton.PUT_ON_MARKET, Role.Secondary, "putonmarket"),
        (EThingActionButton.GET_FROM_BOX, Role.Secondary, "getthingfrombox"), (EThingActionButton.PUT_TO_BOX, Role.Primary, "put_to_box"),
        (EThingActionButton.CHANGE_BUTTON_COMBAT_PANEL_PLACE, Role.Primary, ""), (EThingActionButton.TAKE_OFF_WORN, Role.Primary, "takeoffworn"),
        (EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN, Role.Primary, "clantreasurytakeoffworn"),
        (EThingActionButton.CLAN_TREASURY_GIVE, Role.Secondary, "clantreasurygive"), (EThingActionButton.CLAN_TREASURY_SELL, Role.Danger, "clantreasurysell"),
        (EThingActionButton.CLAN_TREASURY_PUT, Role.Danger, "clantreasuryput"),
        (EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS, Role.Danger, "clantreasuryput_crystalls"),
    ];

    /// <summary>Where the buttons stand, one below the other.</summary>
    public SceneObject ActionButtonsParent { get; set; } = null!;

    public void Choose(params ReadOnlySpan<EThingActionButton> actions)
    {
        foreach (var action in actions)
        {
            if (ActionButtonsParent.FindInTree($"{action}") is null) continue;
            FireActionButtonClick(action);
            return;
        }
    }

    protected override bool IsAutoCloseDialog() => true;

    /// <summary>Of the buttons that are made from now on; null for the usual ones.</summary>
    protected TextStyle? ButtonLetters { get; set; }

    /// <summary>What can't be taken back comes after all else, and "Cancel" last, wherever they stand.</summary>
    protected override IEnumerable<SceneObject> Choices
    {
        get
        {
            var buttons = new List<Button>();
            ActionButtonsParent.GetAllInTree(buttons);
            return buttons.Where(static button => button.Object.ActiveInTree).Select(static button => button.Object).OrderBy(static button => button.Name == Cancel ? 2 : IsDangerous(button) ? 1 : 0);
        }
    }

    /// <summary>What the card is for stands first. What can't be taken back is only shown, and wants another Return.</summary>
    protected override bool ConfirmByKey()
    {
        if (FirstByKeys is not { } first || IsDangerous(first)) return false;
        first.Get<Button>()!.Click();
        return true;
    }

    /// <summary>What this button does can't be taken back.</summary>
    protected static bool IsDangerous(SceneObject button) => HasRole(button, Role.Danger);

    protected static bool HasRole(SceneObject button, Role role) => Array.Exists(Actions, action => action.Role == role && $"{action.Action}" == button.Name);

    /// <summary>Lays the card beside what was clicked, over a ground that leaves the window below as it is.</summary>
    protected void CloseByClickBeside(SceneObject card)
    {
        var place = card.Add<BesideClick>();
        DialogGround.AddTo(Object, isEmpty: true).Clicked += () =>
        {
            place.PassOn();
            Close();
        };
    }

    protected ActionMaskParser CreateActionPanel(int actionMask)
    {
        var mask = new ActionMaskParser(actionMask);
        if (!mask.Empty) SetActionButtons(mask);
        return mask;
    }

    protected virtual void SetActionButtons(ActionMaskParser mask)
    {
        foreach (var (action, role, text) in Actions)
        {
            if (!mask.Test(action)) continue;
            var button = AddButton(text == "" ? "" : $"things.actions.{text}", role, $"{action}");
            button.Clicked += () => FireActionButtonClick(action);
            PrepareActionButton(action, button);
        }
    }

    /// <summary>A button that only closes the card.</summary>
    protected void CreateCancelButton() => AddButton("dialog.button.cancel", Role.Secondary, Cancel).Clicked += Close;

    /// <summary>Changes a button that has just been made.</summary>
    protected virtual void PrepareActionButton(EThingActionButton actionButton, Button button) { }

    protected abstract void FireActionButtonClick(EThingActionButton buttonId);

    private Button AddButton(string text, Role role, string name)
    {
        var button = ActionButtonsParent.Button(text == "" ? "" : this.Text(text), role, letters: ButtonLetters, name: name);
        button.Object.Add<LayoutItem>().PreferredHeight = this.Skin().ButtonHeight;
        return button;
    }
}
