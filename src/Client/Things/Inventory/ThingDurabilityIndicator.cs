/*
 * Shows the wear of a thing as a row of a caption and a bar with numbers. Build makes the parts
 * with an empty caption, and SetThingDurability fills them or hides the whole row.
 */
namespace Ostrel.Client.Things;

/// <summary>How much a thing can still take: green, amber, and red when it needs the smith.</summary>
public sealed class ThingDurabilityIndicator : Component
{
    private const float Height = 22;

    public Label DurabilityLabelText { get; private set; } = null!;
    public ProgressBar DurabilityIndicator { get; private set; } = null!;
    public Label DurabilityValueText => DurabilityIndicator.Words!;

    public static ThingDurabilityIndicator Build(SceneObject on)
    {
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY, row.StretchesAcross) = (10, AlignY.Middle, false);
        var indicator = on.Add<ThingDurabilityIndicator>();
        indicator.DurabilityLabelText = on.Write("", on.Skin().Letters("card-body"), name: "DurabilityLabelText");
        indicator.DurabilityIndicator = on.Bar(Liquid.Green, name: "DurabilityIndicator");
        indicator.DurabilityIndicator.ShowsNeed = true;
        // The bar takes the width that the caption leaves, at a fixed height.
        var size = indicator.DurabilityIndicator.Object.Add<LayoutItem>();
        (size.PreferredHeight, size.ShareOfWidth) = (Height, 1);
        return indicator;
    }

    /// <summary>Hidden unless both are known.</summary>
    public void SetThingDurability(int? currentWear, int? maxDurability)
    {
        Object.Active = currentWear is not null && maxDurability is not null;
        // With one value missing the old text stays in the hidden row; the next call with both
        // values shows the row and overwrites it.
        if (currentWear is not { } left || maxDurability is not { } whole) return;
        DurabilityLabelText.Text = this.Text("things.durability") + ":";
        // Only the bar is capped: 60 of 50 fills it as 50 of 50, while the words still say "60 /
        // 50".
        DurabilityIndicator.Show(Math.Min(left, whole), whole, $"{left} / {whole}");
    }
}
