/*
 * Lets the player type a price in one currency and checks it against limits that grow with the
 * quantity. Initialize stores the limits for one piece, and Limits multiplies them by Quantity
 * each time it is read. Typing goes through OnChanged, which marks errors and tells the owner; the
 * two buttons go through ApplyValue, which writes the nearest allowed price. GetValue reads the
 * text anew each time, so its answer may change with Quantity while the text stays.
 */
using System.Globalization;

namespace Ostrel.Client.Things;

/// <summary>A price within limits, each of which has a button that takes it.</summary>
public sealed class PutOnMarketCurrencyInputField : Component
{
    /// <summary>
    /// Unlimited stands for one piece and is multiplied like any other limit: 5 pieces may cost up
    /// to 4995.
    /// </summary>
    private const float Unlimited = 999, Close = 0.00001f, Whole = 0.01f;

    private float _minValue, _maxValue;
    /// <summary>
    /// False until Initialize has run; until then GetValue gives 0 and not null.
    /// </summary>
    private bool _isAsked;
    private int _quantity = 1;
    private Label _limits = null!;

    public Button MinButton { get; private set; } = null!;
    public Button MaxButton { get; private set; } = null!;
    public TextField InputField { get; private set; } = null!;
    public Picture CurrencyImage { get; private set; } = null!;

    /// <summary>Raised when the player has written something else.</summary>
    public Action? Changed { get; set; }

    /// <summary>How many pieces the price is for.</summary>
    public int Quantity
    {
        get => _quantity;
        set
        {
            _quantity = value;
            // Only the limits are written anew; the text is left as the player typed it.
            ShowLimits();
        }
    }

    /// <summary>
    /// Rounded after multiplying, so that the limits are whole cents like the values compared with
    /// them: 0.333 for 3 pieces gives 1, not 0.999.
    /// </summary>
    private (float Min, float Max) Limits => (Round(_minValue * Quantity), Round(_maxValue * Quantity));

    public static PutOnMarketCurrencyInputField Build(SceneObject on)
    {
        const float key = 64, icon = 22;
        const string texts = "messages.confirmsprice.market.put_on_market.elements.";
        var price = on.Add<PutOnMarketCurrencyInputField>();
        var row = on.Add<Row>();
        row.Spacing = on.Skin().Gap;
        on.Add<LayoutItem>().PreferredHeight = on.Skin().FieldHeight;
        price.MinButton = Limit("minprice", "MinButton");
        price.InputField = on.Field(name: "InputField");
        price.InputField.Object.Add<LayoutItem>().ShareOfWidth = 1;
        price.InputField.Page.Rect().Fill(new Edges(icon + 20, 0, 12, 0));
        price.CurrencyImage = price.InputField.Object.Show(null, "CurrencyImage");
        price.CurrencyImage.KeepsShape = true;
        price.CurrencyImage.Rect().At(new(0, 0.5f), new(11, 0), icon, icon);
        price._limits = price.InputField.Object.Write("", on.Skin().Body.At(14).In(on.Skin().Muted.Fade(0.8f)), AlignX.Right, "Limits");
        price._limits.Rect().Fill(new Edges(120, 0, 13, 0));
        price._limits.TakesInput = false;
        price.MaxButton = Limit("maxprice", "MaxButton");
        // Limits is read at the click, so the button takes the limit for the current quantity.
        price.MinButton.Clicked += () => price.ApplyValue(price.Limits.Min);
        price.MaxButton.Clicked += () => price.ApplyValue(price.Limits.Max);
        price.InputField.Changed += _ => price.OnChanged();
        return price;

        Button Limit(string text, string name)
        {
            var button = on.Button(on.Stage.Text(texts + text), name: name);
            button.Object.FixWidth(key);
            return button;
        }
    }

    /// <summary>Without a greatest price nothing can be asked in this currency; one of 0 means that there is no limit.</summary>
    public void Initialize(ECurrencyType currencyType, float minValue, float? maxValue, float initializeValue)
    {
        CurrencyImage.Sprite = this.Resolve<AtlasUtils>().GetCurrency(currencyType);
        (_isAsked, _minValue, _maxValue) = (true, minValue, maxValue is { } most ? most > 0 ? most : Unlimited : 0);
        // Needs the limits set just above, as it fits the value into them.
        ApplyValue(initializeValue);
        ShowLimits();
    }

    /// <summary>Null for what is no number, or no price that is allowed. A field that was never asked for counts as nothing.</summary>
    public float? GetValue() => !_isAsked ? 0 : ConfirmMessageBoxWithCurrencyInput.ReadAmount(InputField.Text, mayBeNothing: true) is { } value && IsValueValid(value, out var price) ? price : null;

    public void ApplyValue(float value)
    {
        // The result is ignored on purpose of the out value: whether or not the value was allowed,
        // the text gets the nearest one that is.
        IsValueValid(value, out value);
        // 12 is written as "12" and 12.5 as "12.50", with a point in every language.
        InputField.Text = value.ToString(Math.Abs(value - MathF.Round(value)) < Whole ? "0" : "0.00", CultureInfo.InvariantCulture);
    }

    /// <param name="newValue">The nearest one that is allowed.</param>
    public bool IsValueValid(float value, out float newValue)
    {
        var (least, most) = Limits;
        // Rounding comes first, so further decimals are no error: with limits 1 and 5, 3.456 is
        // valid as 3.46, while 7 is refused and gives 5.
        value = Round(value);
        newValue = value < least - Close ? least : value > most + Close ? most : value;
        return newValue == value;
    }

    private void ShowLimits() => _limits.Text = this.Text("messages.confirmsprice.market.put_on_market.elements.limits",
        ResourceStrings.FloatToString(Limits.Min), ResourceStrings.FloatToString(Limits.Max));

    private void OnChanged()
    {
        // The mark is set before the owner is told, so it is up to date when Changed runs.
        InputField.ShowsError = GetValue() is null;
        Changed?.Invoke();
    }

    /// <summary>
    /// Goes through decimal so that the cents are rounded in tens and not in binary. A half goes to
    /// the even cent: 0.125 becomes 0.12.
    /// </summary>
    private static float Round(float value) => (float)Math.Round((decimal)value, 2);
}
