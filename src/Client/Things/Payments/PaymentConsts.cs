namespace Ostrel.Client.Things;

/// <summary>The service that takes the payment.</summary>
public enum EPaymentSystem { DefaultStore, Interkassa, Steam }

/// <summary>Where the player pays from.</summary>
public enum EPaymentClientType { CLIENT = 1, SITE, SOCIAL_SITE, PLAY_MARKET, APPLE_STORE, CLIENT_STANDALONE_TARVO3D }

public static class PaymentConsts
{
    public const EPaymentClientType CurrentPaymentClientType = EPaymentClientType.PLAY_MARKET;

    /// <summary>The packs of gold in a phone's store; the number of the pack follows.</summary>
    public const string SKU_GOLD_TEMPLATE_ITEM = "sku_gold_button_", APPLE_APP_STORE_TEMPLATE_ITEM = "sku_button_";
}
