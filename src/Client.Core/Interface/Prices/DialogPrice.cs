/*
 * Shows one amount as a picture and a number. An Initialize method chooses the picture and, for a
 * currency, an optional hint; after that UpdateValue is enough when only the number changes.
 * UpdateValue and LoadSprite are virtual, so the wallet's variant can put in its own shortening
 * and pictures while the base class keeps the order of the setup. IconImage and Text must be
 * assigned before any of these calls.
 */
using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>An amount with the picture of what it is an amount of.</summary>
public class DialogPrice : Component
{
    public Picture IconImage { get; set; } = null!;
    public Label Text { get; set; } = null!;

    protected AtlasUtils Atlases => this.Resolve<AtlasUtils>();

    public virtual void Initialize(ECurrencyType currency, float value, bool addHint)
    {
        ShowCurrency(currency, addHint);
        UpdateValue(value);
    }

    public virtual void Initialize(ECurrencyType currency, int value, bool addHint)
    {
        ShowCurrency(currency, addHint);
        UpdateValue(value);
    }

    public virtual void UpdateValue(float value) => Text.Text = ResourceStrings.FloatToString(value);
    public virtual void UpdateValue(int value) => Text.Text = value.ToString(CultureInfo.InvariantCulture);

    public void InitializeAsExperience(int value)
    {
        const int experienceHint = 24;
        IconImage.Sprite = Atlases.GetCharacterParam(ECharacterParamType.EXPERIENCE);
        // Written here and not through UpdateValue, which knows no plus sign; a later UpdateValue
        // would drop it.
        Text.Text = $"+{value}";
        HintManager.InitHint(Object, EHintType.PARAMS, experienceHint);
    }

    /// <param name="colour">Says that the hero has not enough of it.</param>
    public void InitializeAsManaCost(int value, Colour? colour = null) => FillData(value, colour, Atlases.GetManaIcon25x25());
    public void InitializeAsStaminaCost(int value, Colour? colour = null) => FillData(value, colour, Atlases.GetStaminaCostIcon25x25());
    public void InitializeAsExpowerCost(int value, Colour? colour = null) => FillData(value, colour, Atlases.GetExpowerCostIcon25x25());

    protected virtual Sprite? LoadSprite(ECurrencyType currency) => Atlases.GetCurrency(currency);

    private void ShowCurrency(ECurrencyType currency, bool addHint)
    {
        IconImage.Sprite = LoadSprite(currency);
        if (addHint) HintManager.InitHint(Object, EHintType.CURRENCY, (int)currency);
    }

    private void FillData(int value, Colour? colour, Sprite? sprite)
    {
        IconImage.Sprite = sprite;
        UpdateValue(value);
        // Without a colour the style stays as it is, so a tint from an earlier call is not taken
        // back.
        if (colour is { } other) Text.Style = Text.Style.In(other);
    }
}

/// <summary>The same in the wallet above the windows, where large amounts of silver are cut short.</summary>
public sealed class TopPanelDialogPrice : DialogPrice
{
    private const int LargestInFull = 999_999, LargestInThousands = 9_999_999, LeastWithoutCents = 10_000;

    private ECurrencyType _currencyType;

    public override void Initialize(ECurrencyType currency, float value, bool addHint)
    {
        // Must be set before the base call, which comes back to UpdateValue in this class, where
        // the field chooses the format.
        _currencyType = currency;
        base.Initialize(currency, value, addHint);
    }

    public override void Initialize(ECurrencyType currency, int value, bool addHint)
    {
        _currencyType = currency;
        base.Initialize(currency, value, addHint);
    }

    public override void UpdateValue(float value)
    {
        // From 10,000 silver the cents are cut off, not rounded: 12,345.67 becomes 12345 and goes
        // on to the overload for whole numbers, which may shorten it further.
        if (_currencyType == ECurrencyType.Talls && value >= LeastWithoutCents) UpdateValue((int)value);
        else base.UpdateValue(value);
    }

    /// <summary>
    /// Integer division drops the rest: 999,999 stands in full, 1,234,567 becomes 1234K and
    /// 12,345,678 becomes 12M.
    /// </summary>
    public override void UpdateValue(int value) => Text.Text = _currencyType != ECurrencyType.Talls || value <= LargestInFull ? $"{value}" :
        value <= LargestInThousands ? $"{value / 1_000}K" : $"{value / 1_000_000}M";

    protected override Sprite? LoadSprite(ECurrencyType currency) => Atlases.GetToPanelCurrency(currency);
}
