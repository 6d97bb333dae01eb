/*
 * Lays out amounts of money: Price makes the row and its panel, and gives the panel a function
 * that fills an object with one picture and number through Amount.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Money on slate and on paper.</summary>
public static class Prices
{
    private const float IconSize = 24;

    /// <summary>Amounts side by side.</summary>
    public static PricePanel Price(this SceneObject on, TextStyle? letters = null, AlignX align = AlignX.Right, string name = "PricePanel")
    {
        var row = on.Add(name).Add<Row>();
        (row.Spacing, row.AlignX, row.AlignY) = (14, align, AlignY.Middle);
        var panel = row.Object.Add<PricePanel>();
        panel.DialogPricePrefab = one => one.Amount<DialogPrice>(letters);
        return panel;
    }

    /// <summary>A picture and a number beside it.</summary>
    public static T Amount<T>(this SceneObject on, TextStyle? letters = null) where T : DialogPrice, new()
    {
        // Unlike Price, this adds no child for the row: the layout and the price go onto the given
        // object itself.
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (6, AlignY.Middle, false);
        var price = on.Add<T>();
        price.IconImage = on.Show(null, "Icon");
        // Show turns this off when it gets no sprite, so it has to be set afterwards.
        price.IconImage.KeepsShape = true;
        price.IconImage.Rect().Size = new(IconSize);
        price.Text = on.Write("", letters ?? on.Skin().Strong.At(17), name: "Value");
        return price;
    }
}
