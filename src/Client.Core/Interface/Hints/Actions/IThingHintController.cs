using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>An action was chosen in the hint of a thing or spell.</summary>
/// <param name="Id">What the hint is about: a thing in the bag, an offer of a shop, a spell.</param>
/// <param name="ThingId">The kind of thing; 0 for a spell.</param>
/// <param name="CanUse">The mask of what the hero lacks; 0 when he lacks nothing.</param>
/// <param name="Answers">Belongs to the hint and ends with it.</param>
public sealed record ThingHintAction(
    int Id, int ThingId, EThingActionButton Button, EThingContextWindow ContextWindow, int? TabId, int CanUse, int? Quantity,
    ResponseCallbackContext Answers, IDialog Dialog);

/// <summary>Opens the hints of things. Each asks the server first.</summary>
public interface IThingHintController
{
    void ShowInventoryThingHint(int thingId, int inventoryId, EThingContextWindow window, int? tabId, int? currentQuantity,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas);

    void ShowClanTreasuryThingHint(int thingId, int inventoryId, EThingContextWindow window, int? tabId, int? currentQuantity,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas);

    void ShowThingHint(int thingId, EThingContextWindow window, int? tabId, UserCashMessage? price,
        Action<ThingHintAction>? onAction, Action<IDialog>? onOpened, ECanvasType canvas);

    /// <summary>Tells the name of a kind of thing as soon as it is known.</summary>
    void AskName(int thingId, Action<string> tell);
}

public static class ThingNames
{
    /// <summary>Writes the name of a thing as soon as it is known.</summary>
    public static void ShowNameOf(this Label label, int thing) => label.Resolve<IThingHintController>().AskName(thing, name =>
    {
        if (label.IsAlive()) label.Text = name;
    });
}

/// <summary>A thing's hint without actions. The feature that has the things adds it to the <see cref="HintManager"/>.</summary>
public sealed class SimpleThingHintProvider(Stage stage) : IHintProvider
{
    public SceneObject? ShowHint(EHintType hintType, int id, int subId, Vector2 position, SceneObject? source)
    {
        stage.Resolve<IThingHintController>().ShowThingHint(id, EThingContextWindow.WINDOW_WITHOUT_ACTION, null, null, null, null, ECanvasType.ModalWindow);
        return null;
    }
}
