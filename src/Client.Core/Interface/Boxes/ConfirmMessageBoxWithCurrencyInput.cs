using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Asks for an amount of money. It stays open until it has got a number.</summary>
public sealed class ConfirmMessageBoxWithCurrencyInput : BaseConfirmMessageBox<ConfirmMessageBoxWithCurrencyInputParams>
{
    private Action<EMessageBoxResult, float> _handler = null!;

    public TextField InputField { get; set; } = null!;
    public Picture CurrencyIconImage { get; set; } = null!;

    /// <summary>A number with "." as its decimal point. What is no real number, such as 1e99, is not read, and neither is nothing.</summary>
    public static float? ReadAmount(string text, bool mayBeNothing = false) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && float.IsFinite(amount) && (amount > 0 || mayBeNothing && amount == 0) ? amount : null;

    protected override void InitializeDialog(ConfirmMessageBoxWithCurrencyInputParams dialogParams)
    {
        base.InitializeDialog(dialogParams);
        (AutoClose, _handler) = (false, dialogParams.ValueHandler);
        CurrencyIconImage.Sprite = this.Resolve<AtlasUtils>().GetCurrency(dialogParams.CurrencyType);
        PressedHandler += OnPressed;
    }

    protected override void OnAnimationComplite() => InputField.Select();

    private void OnPressed(EMessageBoxResult result)
    {
        var amount = result == EMessageBoxResult.MB_OK ? ReadAmount(InputField.Text) : -1;
        if (amount is not { } value)
        {
            InputField.IsWrong = true;
            Stage.ShowErrorNotification("messages.errors.dialogs.invalid_value");
            return;
        }
        _handler(result, value);
        Close();
    }
}
