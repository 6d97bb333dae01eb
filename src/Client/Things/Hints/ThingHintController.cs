/*
 * Opens a card in two steps: first the general description, from the cache or the server, then the
 * context, which tells what the player may do in this window. The three public Show methods differ
 * in their request and in how they build a Context; all go through Ask, which drops outdated
 * answers, and then the private Show, which picks the dialog by the class of the description.
 * Clicks on a card's buttons come back through Act to the caller's onAction. OnInjected also
 * listens for messages that make stored descriptions stale.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// Opens the cards of things and recipes. What is true of a kind of thing is asked for once; what the player can do with it here,
/// each time. It also shows the results of the hero's craft.
/// </summary>
public sealed class ThingHintController : IThingHintController, IDependent
{
    /// <summary>The id of the thing that the player has clicked on last. Answers about others come too late.</summary>
    private int _asked;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public GeneralThingInfoDescriptionManager Descriptions { get; init; } = null!;

    /// <summary>Raised when a card has opened, wherever it was asked for.</summary>
    public event Action<IDialog>? OnCreateHintDialog;

    /// <summary>
    /// Runs when the dependencies are in place, since it needs Connection at once.
    /// </summary>
    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<CraftResultDialogResponseMessage>(CRAFT_RESULTS_DIALOG_RESPONSE, result =>
        {
            Descriptions.Forget(); // recipes tell how good the hero is in his craft
            Stage.Dialogs().Show<CraftResultDialog, CraftResultDialogResponseMessage>(result);
        });
        // The skill in a recipe's description changes with study, so the next card has to ask
        // anew.
        listeners.On<UserStudyProfessionResponseMessage>(STUDY_PROFESSION_RESPONSE, _ => Descriptions.Forget());
        listeners.On<NpcFacesResponseMessage>(NPC_FACES_LIST_RESPONSE, _ => Descriptions.Forget()); // they tell who gives such a thing as a reward
    }

    /// <summary>
    /// Uses the same cache as the cards, and leaves _asked alone, so it can't make a card that is
    /// on its way be dropped.
    /// </summary>
    public void AskName(int thingId, Action<string> tell) => Descriptions.Get(thingId, known => tell(known.Name));

    /// <summary>
    /// For a thing that is not tied to a piece of the player's: the kind's id is both what is asked
    /// about and the guard, and the caller gives the price.
    /// </summary>
    public void ShowThingHint(int thingId, EThingContextWindow window, int? tabId, UserCashMessage? price,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas) =>
        Ask(thingId, new ContextThingHintRequest(thingId, window), guard: thingId,
            context => new(context, window, price, null, EThingHintType.Default), tabId, onAction, onOpened, canvas);

    /// <summary>
    /// The piece's own inventory id goes into the request and the guard, so two pieces of one kind
    /// are told apart. The price comes with the answer.
    /// </summary>
    public void ShowInventoryThingHint(int thingId, int inventoryId, EThingContextWindow window, int? tabId, int? currentQuantity,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas) =>
        Ask(thingId, new ContextInventoryThingHintRequest(inventoryId, window), guard: inventoryId,
            context => new(context, window, context.SellPrice, currentQuantity, EThingHintType.Default), tabId, onAction, onOpened, canvas);

    /// <summary>
    /// Like an inventory card, but the ClanTreasury type makes the dialog choose other words, such
    /// as those for a bound thing.
    /// </summary>
    public void ShowClanTreasuryThingHint(int thingId, int inventoryId, EThingContextWindow window, int? tabId, int? currentQuantity,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas) =>
        Ask(thingId, new ContextClanTreasuryThingHintRequest(inventoryId), guard: inventoryId,
            context => new(context, window, context.SellPrice, currentQuantity, EThingHintType.ClanTreasury), tabId, onAction, onOpened, canvas);

    /// <summary>What a card needs beside the description.</summary>
    private sealed record Context(object Message, EThingContextWindow Window, UserCashMessage? Price, int? Quantity, EThingHintType Type);

    /// <summary>
    /// The guard is the id of the kind or of the piece, as the caller chose. It marks the latest
    /// click and is compared when the context arrives.
    /// </summary>
    private void Ask<TContext>(int thingId, BaseRequest<TContext> request, int guard, Func<TContext, Context> contextOf,
        int? tabId, Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas) where TContext : class, new()
    {
        // Set before anything is asked. If the player clicks on 5 and then on 9, the answer for 5
        // finds 9 here and opens nothing.
        _asked = guard;
        Descriptions.Get(thingId, thing =>
        {
            // Made for this one card and handed on with its actions, so that what follows a click
            // can ask through it too.
            var answers = new ResponseCallbackContext(Connection);
            answers.Ask(request, context =>
            {
                if (guard == _asked) Show(thing, contextOf(context), tabId, answers, onAction, onOpened, canvas);
            }, disableTwiceSendValue: guard);
        });
    }

    private void Show(IGeneralThingInfoDescription description, Context context, int? tabId, ResponseCallbackContext answers,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas)
    {
        // The class of the description decides, not the caller: a recipe in the bag arrives by the
        // same method as a sword.
        if (description is GeneralThingInfoDescription thing)
        {
            var card = Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(new(thing, context.Message, context.Window, context.Price, context.Quantity, context.Type), canvas);
            card.OnThingHintDialogButtonClick += (id, button, _, canUse, quantity) => Act(card, id, button, canUse, quantity);
            // The callbacks end with the card, so a late answer doesn't reach one that is gone.
            card.OnDialogDestroy += answers.Destroy;
            // The caller that asked hears of the card before the general listeners do.
            onOpened?.Invoke(card);
            OnCreateHintDialog?.Invoke(card);
        }
        else if (description is GeneralPrescriptionInfoDescription recipe)
        {
            var card = Stage.Dialogs().Show<PrescriptionHintDialog, PrescriptionHintDialogParams>(new(recipe, context.Message, context.Window, context.Price, context.Quantity, context.Type), canvas);
            card.OnThingHintDialogButtonClick += (id, button, _, canUse, quantity) => Act(card, id, button, canUse, quantity);
            // Opens the card of a component or the result above this one, without actions or
            // callbacks. It goes through Ask as well and so becomes the latest click.
            card.OnItemClick += id => ShowThingHint(id, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null, null, ECanvasType.ModalWindow);
        }

        // Passes both ids: the one from the dialog, which may be that of a piece in the bag, and
        // that of the kind. Without an onAction the click has no effect here.
        void Act(IDialog card, int id, EThingActionButton button, int canUse, int? quantity) =>
            onAction?.Invoke(new(id, description.ThingId, button, context.Window, tabId, canUse, quantity, answers, card));
    }
}
