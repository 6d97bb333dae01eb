using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public enum ECharacterParamRowType { Simple, ColoredParamWithSign, ColoredParamWithoutSign }

/// <summary>
/// A quality of a hero, thing or monster on paper: its picture, its name, its value, and the hint about it. A row can be filled
/// again and again.
/// </summary>
public class CharacterParamRow : Component
{
    public const float Height = 25;

    private const string Unknown = "unknown";

    public Picture ParamImage { get; private set; } = null!;

    public Label ParamLabel { get; private set; } = null!;
    public Label ParamValue { get; private set; } = null!;

    protected Picture Stripe { get; private set; } = null!;

    public static CharacterParamRow Build(SceneObject on) => Build<CharacterParamRow>(on);

    protected static T Build<T>(SceneObject on) where T : CharacterParamRow, new()
    {
        const float icon = 19;
        var skin = on.Skin();
        var row = on.Add<T>();
        row.Stripe = on.Add<Picture>();
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY) = (new(7, 0), 6, AlignY.Middle);
        on.Add<LayoutItem>().PreferredHeight = Height;
        row.ParamImage = on.Show(null, "ParamImage");
        row.ParamImage.KeepsShape = true;
        row.ParamImage.Object.FixWidth(icon);
        row.ParamLabel = on.Write("", skin.Letters("card-body"), name: "ParamLabel");
        row.ParamLabel.Object.Add<LayoutItem>().ShareOfWidth = 1;
        row.ParamValue = on.Write("", skin.Letters("card-value"), AlignX.Right, "ParamValue");
        row.ParamValue.ShrinksToFit = false;
        return row;
    }

    /// <param name="index">The row's number in the list, from 1: odd rows lie on a stripe. Below 0 there is no stripe.</param>
    /// <param name="label">The key of another name than the usual one.</param>
    /// <param name="additionalValue">The upper end of a range.</param>
    public virtual void Initialize(
        ECharacterParamRowType rowType, ECharacterParamType paramType, int value, int index, string? label = null, int? additionalValue = null)
    {
        var sign = rowType == ECharacterParamRowType.ColoredParamWithSign && value > 0 && additionalValue is null ? "+" : "";
        Initialize(paramType, sign + value.ToString(CultureInfo.InvariantCulture), index, label, additionalValue);
        if (rowType != ECharacterParamRowType.Simple) Paint(ParamValue, value < 0 ? "loss" : "gain");
    }

    public virtual void Initialize(ECharacterParamType paramType, string value, int index, string? label = null, int? additionalValue = null)
    {
        ParamImage.Sprite = this.Resolve<AtlasUtils>().GetCharacterParam(paramType);
        ParamLabel.Text = this.Text(label ?? GetParamKey(paramType));
        Paint(ParamLabel, "ink");
        (Stripe.Sprite, Stripe.Colour) = (this.Skin()["row-paper"], index > 0 && index % 2 == 1 ? Colour.White : Colour.Clear);
        ParamValue.Text = additionalValue is { } most ? $"{value}-{most}" : value;
        Paint(ParamValue, "ink");
        HintManager.InitHint(Object, EHintType.PARAMS, (int)paramType);
    }

    /// <summary>Shows in red that the hero has too little of it.</summary>
    public void IndicateAsRequired()
    {
        Paint(ParamLabel, "refused");
        Paint(ParamValue, "refused");
    }

    /// <summary>The key of its name.</summary>
    public static string GetParamKey(ECharacterParamType paramType) =>
        paramType != ECharacterParamType.EXPERIENCE && Enum.IsDefined(paramType) ? Cards.NameKeyOf(paramType) : Unknown;

    protected void Paint(Label label, string tone) => label.Style = label.Style.In(this.Skin().Tone(tone));
}
