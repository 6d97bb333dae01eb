namespace Transport.Messages.Requests.Payments;

/// <summary>Something bought in the phone's store. Both fields hold the store's receipt.</summary>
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

[ProtoContract]
public sealed class MobileConsumePurchasesRequestMessage
{
    [ProtoMember(1)] public List<MobilePurchaseRequestMessage> Items { get; set; } = [];
}

/// <summary>PaymentDialogType is an <see cref="EPaymentDialogType"/>; PaymentClientType is always 4.</summary>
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
