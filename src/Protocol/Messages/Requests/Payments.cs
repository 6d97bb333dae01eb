namespace Transport.Messages.Requests.Payments;

/// <summary>
/// PLAY_MARKET_PURCHASE_REQUEST: A purchase made in the phone's store; the client puts the store's receipt text into both
/// Json and Sign.
/// </summary>
[ProtoContract]
public sealed class MobilePurchaseRequestMessage
{
    public MobilePurchaseRequestMessage() { }

    public MobilePurchaseRequestMessage(string? json, string? sign)
    {
        Json = json;
        Sign = sign;
    }

    [ProtoMember(1)] public string? Json { get; set; }
    [ProtoMember(2)] public string? Sign { get; set; }
}

/// <summary>A list of MobilePurchaseRequestMessage. No request of the client carries it.</summary>
[ProtoContract]
public sealed class MobileConsumePurchasesRequestMessage
{
    [ProtoMember(1)] public List<MobilePurchaseRequestMessage> Items { get; set; } = [];
}

/// <summary>
/// PAY_BY_PAYMENT_DIALOG_REQUEST: Pays through a payment dialog: the payment client type, which the client always sends
/// as 4, the dialog's type and the chosen button.
/// </summary>
[ProtoContract]
public sealed class PayByPaymentDialogRequestMessage
{
    public PayByPaymentDialogRequestMessage() { }

    public PayByPaymentDialogRequestMessage(int paymentClientType, int paymentDialogType, int buttonId)
    {
        PaymentClientType = paymentClientType;
        PaymentDialogType = paymentDialogType;
        ButtonId = buttonId;
    }

    [ProtoMember(1, IsRequired = true)] public int PaymentClientType { get; set; }
    [ProtoMember(2, IsRequired = true)] public int PaymentDialogType { get; set; }
    [ProtoMember(3, IsRequired = true)] public int ButtonId { get; set; }
}
