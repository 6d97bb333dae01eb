namespace Ostrel.Client.Things;

/// <summary>
/// The card of a thing, beside what was clicked. It does nothing itself: it tells which button was pressed, and for how many. Whatever
/// gives things away asks for their number first.
/// </summary>
public abstract class ThingHintDialogBase<TParams> : ActionHintBase<TParams> where TParams : ThingHintDialogParamsBase
{
    private const EThingActionButton AsksHowMany = EThingActionButton.SELL | EThingActionButton.CLAN_TREASURY_SELL |
        EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN | EThingActionButton.CLAN_TREASURY_GIVE | EThingActionButton.TAKE_OFF_WORN;

    private const EThingActionButton MovesThings = EThingActionButton.GET_FROM_BOX | EThingActionButton.PUT_TO_BOX |
        EThingActionButton.CLAN_TREASURY_PUT | EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS;

    private const EThingActionButton HasQuantity = AsksHowMany | MovesThings | EThingActionButton.BUY | EThingActionButton.CRAFT;

    private Action<int>? _quantityChanged;

    /// <summary>Told what the hint is about, the action, the kind of thing, the mask of what the hero lacks, and how many.</summary>
    public event Action<int, EThingActionButton, EThingSubType, int, int?>? OnThingHintDialogButtonClick;

    public ThingCard Card { get; protected set; } = null!;
    public EThingContextWindow ContextWindow { get; set; }

    /// <summary>Of the piece that the player has, or else of the kind of thing.</summary>
    protected int Id { get; set; }
    protected EThingSubType Subtype { get; set; }
    protected int CanUse { get; set; }
    protected ICash? Price { get; set; }
    protected int? CurrentQuantity { get; set; }
    protected ICash? ClanTreasuryTakeOffWornPrice { get; set; }
    protected ICash? ClanTreasuryTakeFromClantreasuryPrice { get; set; }
    protected EThingHintType ThingHintType { get; set; }
    protected EThingDialogMode ThingDialogMode { get; private set; }

    /// <summary>Lays the card out over a ground that leaves the window below as it is. A click beside the card closes it.</summary>
    protected void LayOut(SceneObject on, ThingCard card)
    {
        on.Rect().Fill();
        card.Object.Rect().Middle(card.Object.Rect().Width, 0);
        CloseByClickBeside(card.Object);
        (Card, CloseButton, ActionButtonsParent) = (card, card.Close, card.ActionButtons);
    }

    protected void PrepareHeaderSection(IGeneralThingInfoDescription thing)
    {
        Card.Icon.DisplayThing(thing.Image, thing.Rarity, canUse: 0);
        Card.Name.Text = thing.Name;
        Card.Name.Style = Card.Name.Style.In(this.Skin().RarityName(thing.Rarity));
        Card.TypeLabel.Text = this.Text("things.subtype_label") + ":";
        Card.Type.Text = this.Text($"thingsubtypes.thingsubtype{(int)thing.ThingSubType}.name");
        Card.RarityLabel.Text = this.Text("things.rarity_label") + ":";
        Card.Rarity.Text = this.Text($"rarities.rarity{thing.Rarity}.name");
        Card.Rarity.Style = Card.Rarity.Style.In(this.Skin().RarityName(thing.Rarity));
    }

    protected void SetRemoveTime(long? seconds)
    {
        if (seconds is { } left) Card.AddNote(this.Text("things.expiringtimespan") + TimeSpanOf(left), "expires");
    }

    protected void SetPersonalStatus(int? status, long? seconds)
    {
        if (status == 1) Card.AddNote(this.Text("things.personal.status"), "expires");
        else if (status == 2) Card.AddNote(this.Text("things.personal.status.removed", TimeSpanOf(seconds ?? 0)), "expires");
    }

    protected override void SetActionButtons(ActionMaskParser mask)
    {
        base.SetActionButtons(mask);
        if (ThingDialogMode == EThingDialogMode.General) PairKeys();
        if (mask.Test(EThingActionButton.BUY) && GetActionPrice(EThingActionButton.BUY) is not null) ShowQuantityPanel(EThingActionButton.BUY, false);
        if (mask.Test(EThingActionButton.GET_FROM_BOX)) ShowQuantityPanel(EThingActionButton.GET_FROM_BOX, true);
        if (mask.Test(EThingActionButton.PUT_TO_BOX)) ShowQuantityPanel(EThingActionButton.PUT_TO_BOX, true);
        if (mask.Test(EThingActionButton.CLAN_TREASURY_PUT)) ShowQuantityPanel(EThingActionButton.CLAN_TREASURY_PUT, false);
        if (mask.Test(EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS)) ShowQuantityPanel(EThingActionButton.CLAN_TREASURY_PUT_CRYSTALLS, false);
    }

    protected override void FireActionButtonClick(EThingActionButton buttonId)
    {
        if (ThingDialogMode == EThingDialogMode.General && (AsksHowMany & buttonId) != 0)
        {
            SwitchToQuantityPriceMode(buttonId, buttonId is EThingActionButton.SELL or EThingActionButton.CLAN_TREASURY_SELL);
            return;
        }
        int? quantity = (HasQuantity & buttonId) == 0 ? null : Card.Quantity.Object.ActiveInTree ? Card.Quantity.GetValue() ?? 0 : 1;
        if (quantity == 0) Stage.ShowErrorNotification("messages.errors.things.invalid_quantity");
        else OnThingHintDialogButtonClick?.Invoke(Id, buttonId, Subtype, CanUse, quantity);
    }

    /// <summary>Asks for the number of things before the action is done. There is no way back but to close the card.</summary>
    protected void SwitchToQuantityPriceMode(EThingActionButton actionButton, bool showMaxValueAsDefault)
    {
        ThingDialogMode = EThingDialogMode.WithQuantityPricePanel;
        var prefix = actionButton switch
        {
            EThingActionButton.SELL or EThingActionButton.CLAN_TREASURY_SELL => "things.sell_prefix",
            EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN or EThingActionButton.TAKE_OFF_WORN => "things.takeoff_worn_prefix",
            EThingActionButton.CLAN_TREASURY_GIVE => "things.give_prefix",
            _ => null,
        };
        if (prefix is not null) Card.Name.Text = $"{this.Text(prefix)}: {Card.Name.Text}";
        Card.Description.Object.Active = false; // it has been read, and the card needs the room
        ShowQuantityPanel(actionButton, showMaxValueAsDefault);
        var keys = Stage.Optional<PointerSystem>()?.Keys;
        var isByKeys = keys?.Focused is not null;
        ActionButtonsParent.Empty();
        ButtonLetters = this.Skin().Letters("big-button");
        CreateCancelButton();
        CreateActionPanel((int)actionButton);
        PairKeys();
        if (isByKeys && FirstByKeys is { } first) keys!.Focus(IsDangerous(first) ? Choices.Last() : first); // one Return too many sells nothing
    }

    protected override TextField? FirstField => Card.Quantity.ValueInputField;

    protected virtual int GetMaxQuantity(EThingActionButton actionButton) =>
        ((AsksHowMany | MovesThings) & actionButton) != 0 ? CurrentQuantity ?? 1 : -1;

    /// <summary>Of one thing.</summary>
    protected virtual ICash? GetActionPrice(EThingActionButton actionButton) => actionButton switch
    {
        EThingActionButton.CLAN_TREASURY_TAKE_OFF_WORN or EThingActionButton.TAKE_OFF_WORN => ClanTreasuryTakeOffWornPrice,
        EThingActionButton.CLAN_TREASURY_SELL => new ClanCash(ClanTalls: Price?.Talls ?? 0),
        EThingActionButton.CLAN_TREASURY_GIVE => ClanTreasuryTakeFromClantreasuryPrice,
        _ => Price,
    };

    protected virtual void OnThingQuantityChange(EThingActionButton actionButton, int quantity)
    {
        if (GetActionPrice(actionButton)?.Times(quantity) is not { } price) return;
        Card.Price.UpdatePrice(price);
        if (actionButton is EThingActionButton.BUY or EThingActionButton.CRAFT) Card.Purse.ShowPurseAfter(price, onPaper: true);
    }

    private void ShowQuantityPanel(EThingActionButton actionButton, bool showMaxValueAsDefault)
    {
        var most = GetMaxQuantity(actionButton);
        var initial = showMaxValueAsDefault ? most : 1;
        Card.Quantity.OnValueChanged -= _quantityChanged;
        _quantityChanged = value => OnThingQuantityChange(actionButton, value);
        Card.Quantity.OnValueChanged += _quantityChanged;
        Card.Quantity.Object.Active = most > 1;
        if (most > 1) Card.Quantity.Initialize("messages.shop.quantity", 1, most, initial);
        (Card.CostPanel.Active, Card.Purse.Object.Active) = ((MovesThings & actionButton) == 0 && GetActionPrice(actionButton) is not null, false);
        Card.QuantityAndCost.Active = Card.Quantity.Object.Active || Card.CostPanel.Active;
        if (!Card.CostPanel.Active) return;
        Card.CostLabel.Text = this.Text(actionButton switch
        {
            EThingActionButton.BUY => "messages.shop.cost_buy",
            EThingActionButton.SELL => "messages.shop.cost_sell",
            EThingActionButton.CRAFT => "messages.shop.cost_craft",
            _ => "messages.shop.cost",
        }) + ":";
        OnThingQuantityChange(actionButton, initial);
    }

    /// <summary>Two buttons side by side, the main one at the right; the first of an odd number has a line of its own.</summary>
    private void PairKeys()
    {
        var buttons = ActionButtonsParent.Children.Where(static button => button.Active).ToArray();
        foreach (var pair in buttons.Skip(buttons.Length % 2).Chunk(2))
        {
            var line = ActionButtonsParent.Add("Line").Add<Row>();
            line.Spacing = this.Skin().Gap;
            foreach (var button in pair.OrderBy(static button => HasRole(button, Role.Primary)))
            {
                button.SetParent(line.Object);
                (button.Need<LayoutItem>().PreferredWidth, button.Need<LayoutItem>().ShareOfWidth) = (0, 1);
            }
        }
    }

    private string TimeSpanOf(long seconds) => this.Resolve<ResourceStrings>().GetTimeSpanMessage(seconds * 1000);
}
