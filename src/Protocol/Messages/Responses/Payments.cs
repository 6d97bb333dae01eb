namespace Transport.Messages.Responses.Payments;

/// <summary>
/// INSUFFICIENT_CASH_RESPONSE: The player lacks money for an action. Currency names the currency (1 to 6) and
/// InsufficientCash the amount, which the notice shows; for talls, gold and art crystals the notice asks for
/// confirmation, for the other currencies it only informs.
/// </summary>
[ProtoContract]
public sealed class InsufficientCashResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Currency { get; set; }
    [ProtoMember(2, IsRequired = true)] public float InsufficientCash { get; set; }
}

/// <summary>
/// The offers of one payment dialog: its DialogType and its buttons in the order in which the dialog shows them (the
/// dialog has places for four).
/// </summary>
[ProtoContract]
public sealed class PaymentDialogMessage
{
    [ProtoMember(1, IsRequired = true)] public int DialogType { get; set; }
    [ProtoMember(2)] public List<PaymentDialogButtonMessage> Buttons { get; set; } = [];
}

/// <summary>
/// One offer. ButtonId identifies it (its picture is chosen by dialog type and this id); Amount is the amount of the
/// dialog's currency bought, or for premium the number of days; Bonus, when set, the extra amount given; Price the price
/// in a game currency for every dialog but gold (gold for talls and crystals, art crystals for premium); StrPrice the
/// price text of a gold pack, which is bought with real money (where an outside store reports its own prices, the client
/// puts the store's price text in its place); Popular and Action mark the offer as popular and as a promotion;
/// PriceInUSDCentsForAnalytics is carried but not used by the client.
/// </summary>
[ProtoContract]
public sealed class PaymentDialogButtonMessage
{
    [ProtoMember(1, IsRequired = true)] public int ButtonId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Amount { get; set; }
    [ProtoMember(3)] public int? Bonus { get; set; }
    [ProtoMember(4)] public int? Price { get; set; }
    [ProtoMember(5)] public bool? Popular { get; set; }
    [ProtoMember(6)] public bool? Action { get; set; }
    [ProtoMember(7)] public string? StrPrice { get; set; }
    [ProtoMember(8)] public int? PriceInUSDCentsForAnalytics { get; set; }
}

/// <summary>
/// PAYMENT_DIALOGS_RESPONSE: The offers of the payment dialogs, one entry per dialog type; the client keeps the latest
/// entry of each type.
/// </summary>
[ProtoContract]
public sealed class PaymentDialogsResponseMessage
{
    [ProtoMember(1)] public List<PaymentDialogMessage> Items { get; set; } = [];
}

/// <summary>
/// PAYMENT_NOTIFICATION_RESPONSE: The outcome of a payment. Result carries success and, on failure, the error text that
/// the client shows; PaymentDialogType tells what was bought (premium, value 5, switches the player's premium state on);
/// Amount is the amount credited, shown in the currency of that dialog type; Sandbox, when true, marks a test purchase,
/// and the success notice then ends with a different text.
/// </summary>
[ProtoContract]
public sealed class QuickPaymentNotificationResponseMessage
{
    [ProtoMember(1)] public BooleanStringMessage? Result { get; set; }
    [ProtoMember(2, IsRequired = true)] public int PaymentDialogType { get; set; }
    [ProtoMember(3, IsRequired = true)] public float Amount { get; set; }
    [ProtoMember(4)] public bool? Sandbox { get; set; }
}
