namespace Ostrel.Client.Interface;

/// <summary>
/// Opens hints for one window, and does what is chosen in them: asks where it matters, tells the server, and says how it went.
/// What takes more steps than that belongs to a feature, which adds it to <see cref="ActionFlows"/>.
/// </summary>
public sealed class HintResolverContext(Stage stage, EThingContextWindow contextWindow)
{
    private IDialog? _card;

    /// <summary>What is done as soon as the card is there: the first of these that it offers.</summary>
    private EThingActionButton[] _wanted = [];

    /// <summary>After each action that worked.</summary>
    public event Action<EThingActionButton, ThingContextActionResponseMessage>? OnThingHintActionSuccess;

    /// <summary>Raised when a thing was repaired, and may have another id since. Its hint stays open.</summary>
    public event Action<ThingHintAction, int?>? RepairSuccess;

    /// <summary>Gives the open tab when a caller names none.</summary>
    public Func<int?>? ResolveCurrentTabCallback { get; set; }

    private IThingHintController Hints => stage.Resolve<IThingHintController>();

    public void ShowInventoryHint(int thingId, int inventoryId, int? currentQuantity, int? tabId = null)
    {
        (_card, _wanted) = (null, []);
        Hints.ShowInventoryThingHint(thingId, inventoryId, contextWindow, TabOr(tabId), currentQuantity, OnThingHintDialogAction, card =>
        {
            _card = card;
            Do(_wanted);
        }, ECanvasType.ModalWindow);
    }

    /// <summary>For the second click of a double click: puts the thing on whose card the first one opens, or takes it off.</summary>
    public void PutOnOrOff() => Do(EThingActionButton.DRESS, EThingActionButton.TAKE_OFF);

    /// <summary>Does the first of these that is possible with the thing that was clicked last. Where none is, its card says why.</summary>
    public void Do(params EThingActionButton[] actions)
    {
        _wanted = actions;
        if (_card is IActionCard card && _card.SceneObject.IsAlive()) card.Choose(actions);
    }

    public void ShowClanTreasuryThingHint(int thingId, int inventoryId, int? currentQuantity, int? tabId = null) =>
        Hints.ShowClanTreasuryThingHint(thingId, inventoryId, contextWindow, TabOr(tabId), currentQuantity, OnThingHintDialogAction, null, ECanvasType.ModalWindow);

    public void ShowThingHint(int thingId, UserCashMessage? price, int? tabId = null) =>
        Hints.ShowThingHint(thingId, contextWindow, TabOr(tabId), price, OnThingHintDialogAction, null, ECanvasType.ModalWindow);

    /// <summary>The card of a spell or a move.</summary>
    public void ShowQuickButtonHint(EHintType hintType, int id, int? subId, UserCashMessage? price, int? tabId) =>
        stage.ShowQuickButtonHint(hintType, id, subId, contextWindow, price, tabId, OnThingHintDialogAction);

    public void OnThingHintDialogAction(ThingHintAction action)
    {
        if (stage.Resolve<ActionFlows>().Find(action.Button) is { } flow) flow(this, action);
        else if (action.Button == EThingActionButton.BUY)
            ConfirmIfUnusable(action, "messages.shop.buy_confirm", "messages.shop.buy_canuse_item_confirm_msg");
        else if (action.Button == EThingActionButton.LEARN_MAGIC) ConfirmIfUnusable(action, "messages.shop.learn_confirm", "messages.shop.learn_canuse_spell_confirm_msg");
        else if (action.Button == EThingActionButton.REPAIR_INVENTORY) Repair(action);
        else if (action.Button == EThingActionButton.CLAN_TREASURY_GIVE) Give(action);
        else Send(action);
    }

    /// <summary>Tells the server, and closes the hint when it has worked. The same thing is not asked for twice at once.</summary>
    public void Send(ThingHintAction action) =>
        Send(action, new(action.Id, action.Button, action.ContextWindow, action.TabId, action.Quantity), _ => action.Dialog.Close());

    /// <summary>The same with a request that the caller has made.</summary>
    public void Send(ThingHintAction action, ContextActionRequest request, Action<ThingContextActionResponseMessage> onSuccess, Action? onRefusal = null) =>
        action.Answers.Ask(request, answer =>
        {
            if (answer.WindowId != (int)contextWindow) return;
            if (!answer.Success)
            {
                stage.ShowErrorNotification(answer.ErrorMessage);
                onRefusal?.Invoke();
                return;
            }
            OnThingHintActionSuccess.Tell(listener => listener(action.Button, answer));
            onSuccess(answer);
        }, disableTwiceSendValue: action.Id);

    private int? TabOr(int? tabId) => tabId ?? ResolveCurrentTabCallback?.Invoke();

    private void ConfirmIfUnusable(ThingHintAction action, string caption, string message)
    {
        if (action.CanUse == 0) Send(action);
        else stage.Dialogs().ShowConfirmMessageBox(caption, result => { if (result == EMessageBoxResult.MB_OK) Send(action); }, message);
    }

    private void Repair(ThingHintAction action) => stage.Dialogs().ShowPriceConfirmMessageBox(
        "messages.confirmsprice.repair.single_thing.caption", null, result =>
        {
            if (result != EMessageBoxResult.MB_OK) return;
            Send(action, new(action.Id, action.Button, action.ContextWindow, action.TabId, action.Quantity), answer =>
                RepairSuccess?.Invoke(action, answer.ChangesInTab.FindLast(change => change.Id != action.Id)?.Id));
        }, EPriceKey.RepairSomeThings, [action.Id], "messages.confirmsprice.repair.single_thing.message");

    private void Give(ThingHintAction action) => action.Answers.Ask(new Tarvo3dGetSameClanOnLocationListRequest(), answer =>
    {
        if (answer.Value.Count == 0)
        {
            stage.ShowErrorNotification("messages.errors.clantreasury.clan_members_not_present_in_clantreasury");
            return;
        }
        stage.Dialogs().ShowConfirmMessageBoxWithDropDown("things.give_prefix", (result, user) =>
        {
            if (result != EMessageBoxResult.MB_OK || user == -1) return;
            Send(action, new(action.Id, action.Button, action.ContextWindow, action.TabId, action.Quantity, 0, 0, singleLot: false, additionalInt: user),
                _ => action.Dialog.Close());
        }, [.. answer.Value.Select(one => new IntStringWrapper(one.IntValue, one.StringValue ?? ""))], "things.actions.clantreasurygive.recipient_promt");
    }, disableTwiceSendValue: 1);
}

public static class QuickButtonHints
{
    /// <summary>Asks the server about a spell or a move, and opens its card.</summary>
    public static void ShowQuickButtonHint(this Stage stage, EHintType hintType, int id, int? subId, EThingContextWindow contextWindow,
        UserCashMessage? price, int? tabId, Action<ThingHintAction>? onAction)
    {
        var answers = new ResponseCallbackContext(stage.Resolve<INetworkConnection>());
        answers.Ask(new ContextQuickButtonHintRequest(hintType, id, subId, contextWindow), answer =>
        {
            stage.Find<ContextQuickButtonHintDialog>()?.Close(); // the player has clicked on the next one meanwhile
            var dialog = stage.Dialogs().Show<ContextQuickButtonHintDialog, ContextQuickButtonHintDialogParams>(new(answer, contextWindow, price, tabId));
            dialog.OnDialogDestroy += answers.Destroy;
            dialog.OnSpellHintDialogButtonClick += (about, button, canUse) =>
                onAction?.Invoke(new(about, 0, button, contextWindow, tabId, canUse, Quantity: 1, answers, dialog));
        }, disableTwiceSendValue: id);
    }
}
