namespace Transport.Messages.Responses.Payments;

/// <summary>Comes in place of the answer when the player can't pay. Currency is an <see cref="ECurrencyType"/>.</summary>
[ProtoContract]
public sealed class InsufficientCashResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Currency { get; set; }
    [ProtoMember(2, IsRequired = true)] public float InsufficientCash { get; set; }
}

/// <summary>DialogType is an <see cref="EPaymentDialogType"/>. The dialog has room for four buttons.</summary>
[ProtoContract]
public sealed class PaymentDialogMessage
{
    [ProtoMember(1, IsRequired = true)] public int DialogType { get; set; }
    [ProtoMember(2)] public List<PaymentDialogButtonMessage> Buttons { get; set; } = [];
}

/// <summary>
/// An offer. Gold is bought with real money and has its price as a text; all else is paid in gold or art crystals. Amount
/// counts days when premium is sold.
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

/// <summary>Offers of some payment dialogs; what is known of the others still holds.</summary>
[ProtoContract]
public sealed class PaymentDialogsResponseMessage
{
    [ProtoMember(1)] public List<PaymentDialogMessage> Items { get; set; } = [];
}

/// <summary>A payment has come through, or has not. PaymentDialogType is an <see cref="EPaymentDialogType"/>.</summary>
[ProtoContract]
public sealed class QuickPaymentNotificationResponseMessage
{
    [ProtoMember(1)] public BooleanStringMessage? Result { get; set; }
    [ProtoMember(2, IsRequired = true)] public int PaymentDialogType { get; set; }
    [ProtoMember(3, IsRequired = true)] public float Amount { get; set; }
    [ProtoMember(4)] public bool? Sandbox { get; set; }
}
