using System.Globalization;
using System.Text.RegularExpressions;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Asks for an amount of money. It stays open until it has got a number.</summary>
public sealed partial class ConfirmMessageBoxWithCurrencyInput : BaseConfirmMessageBox<ConfirmMessageBoxWithCurrencyInputParams>
{
    private Action<EMessageBoxResult, float> _handler = null!;

    public TextField InputField { get; set; } = null!;
    public Picture CurrencyIconImage { get; set; } = null!;

    /// <summary>
    /// A number with a decimal point or comma. Null for nothing, for what is no real number, such as 1e99, and for 1,500, which may also be
    /// a thousand and a half.
    /// </summary>
    public static float? ReadAmount(string text, bool mayBeNothing = false) =>
        float.TryParse(DecimalComma().Replace(text, "."), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && float.IsFinite(amount) && (amount > 0 || mayBeNothing && amount == 0) ? amount : null;

    protected override void InitializeDialog(ConfirmMessageBoxWithCurrencyInputParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        (AutoClose, _handler) = (false, dialogParams.ValueHandler);
        CurrencyIconImage.Sprite = this.Resolve<AtlasUtils>().GetCurrency(dialogParams.CurrencyType);
        PressedHandler += OnPressed;
    }

    protected override TextField FirstField => InputField;

    [GeneratedRegex(@",(?=\d{1,2}\s*$)")]
    private static partial Regex DecimalComma();

    private void OnPressed(EMessageBoxResult result)
    {
        var amount = result == EMessageBoxResult.MB_OK ? ReadAmount(InputField.Text) : -1;
        if (amount is not { } value)
        {
            InputField.ShowsError = true;
            Stage.ShowErrorNotification("messages.errors.dialogs.invalid_value");
            return;
        }
        _handler(result, value);
        Close();
    }
}
