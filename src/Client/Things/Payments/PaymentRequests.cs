namespace Ostrel.Client.Things;

/// <summary>Asks for everything that is sold for money.</summary>
public sealed class PaymentDialogsRequest() : BaseRequest(PAYMENT_DIALOGS_REQUEST, new SingleIntMessage((int)PaymentConsts.CurrentPaymentClientType));

/// <summary>Buys silver, crystals or premium.</summary>
public sealed class PayByPaymentDialogRequest(EPaymentDialogType type, int buttonId)
    : BaseRequest(PAY_BY_PAYMENT_DIALOG_REQUEST, new PayByPaymentDialogRequestMessage((int)PaymentConsts.CurrentPaymentClientType, (int)type, buttonId));

/// <summary>Asks what gold costs on the pages of a payment service.</summary>
public sealed class Tarvo3DGetIntegratorsGoldPricesRequest(ulong steamId)
    : BaseRequest(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_REQUEST, new SingleULongMessage(steamId));

/// <summary>Asks for the page on which a pack of gold can be paid.</summary>
public sealed class BuyGoldByInterkassaTarvo3DRequest(int buttonId)
    : BaseRequest<BooleanStringMessage>(BUY_GOLD_BY_INTERKASSA_TARVO3D_REQUEST, BUY_GOLD_BY_INTERKASSA_RESPONSE, new TwoIntMessage((int)PaymentConsts.CurrentPaymentClientType, buttonId));
