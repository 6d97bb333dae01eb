namespace Ostrel.Client.Things;

/// <summary>What can be bought in the payments dialog: its tabs in their order, and which money is what.</summary>
public static class PaymentKinds
{
    public static readonly IReadOnlyList<(EPaymentDialogType Type, string Key)> Tabs =
    [
        (EPaymentDialogType.DIALOG_TYPE_GOLD, "gold"), (EPaymentDialogType.DIALOG_TYPE_CRYSTALS, "crystal"),
        (EPaymentDialogType.DIALOG_TYPE_TALLS, "tall"), (EPaymentDialogType.DIALOG_TYPE_PREMIUM, "premium"),
    ];

    /// <summary>What is bought; null for days of premium.</summary>
    public static ECurrencyType? Bought(this EPaymentDialogType type) => type switch
    {
        EPaymentDialogType.DIALOG_TYPE_TALLS => ECurrencyType.Talls,
        EPaymentDialogType.DIALOG_TYPE_GOLD => ECurrencyType.Gold,
        EPaymentDialogType.DIALOG_TYPE_CRYSTALS => ECurrencyType.Artcrystal,
        _ => null,
    };

    /// <summary>What it is paid with; null for real money.</summary>
    public static ECurrencyType? PaidWith(this EPaymentDialogType type) => type switch
    {
        EPaymentDialogType.DIALOG_TYPE_GOLD => null,
        EPaymentDialogType.DIALOG_TYPE_PREMIUM => ECurrencyType.Artcrystal,
        _ => ECurrencyType.Gold,
    };

    /// <summary>Where a currency is sold; null when it can only be won.</summary>
    public static EPaymentDialogType? SoldIn(this ECurrencyType currency) => currency switch
    {
        ECurrencyType.Talls => EPaymentDialogType.DIALOG_TYPE_TALLS,
        ECurrencyType.Gold => EPaymentDialogType.DIALOG_TYPE_GOLD,
        ECurrencyType.Artcrystal => EPaymentDialogType.DIALOG_TYPE_CRYSTALS,
        _ => null,
    };
}
