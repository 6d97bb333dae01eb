namespace Ostrel.Client.Things;

/// <summary>Things in the treasury of a clan have prices of their own.</summary>
public enum EThingHintType { Default, ClanTreasury }

/// <summary>At first all can be seen and done; then the player says how many.</summary>
public enum EThingDialogMode { General, WithQuantityPricePanel }

/// <param name="ContextMessage">
/// What can be done here: a <see cref="ContextInventoryThingHintResponseMessage"/> for what the player has, a
/// <see cref="ContextThingHintResponseMessage"/> for all else.
/// </param>
/// <param name="Price">Of one.</param>
/// <param name="CurrentQuantity">How many the player has of it.</param>
public abstract record ThingHintDialogParamsBase(
    object ContextMessage, EThingContextWindow ContextWindow, UserCashMessage? Price, int? CurrentQuantity, EThingHintType ThingHintType);

public sealed record ThingHintDialogParams(GeneralThingInfoDescription Description, object ContextMessage, EThingContextWindow ContextWindow,
    UserCashMessage? Price = null, int? CurrentQuantity = null, EThingHintType ThingHintType = EThingHintType.Default)
    : ThingHintDialogParamsBase(ContextMessage, ContextWindow, Price, CurrentQuantity, ThingHintType);

public sealed record PrescriptionHintDialogParams(GeneralPrescriptionInfoDescription Description, object ContextMessage, EThingContextWindow ContextWindow,
    UserCashMessage? Price = null, int? CurrentQuantity = null, EThingHintType ThingHintType = EThingHintType.Default)
    : ThingHintDialogParamsBase(ContextMessage, ContextWindow, Price, CurrentQuantity, ThingHintType);
