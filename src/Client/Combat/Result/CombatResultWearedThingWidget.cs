/*
 * Shows a worn piece as a row with its icon, its name and a red bar for its durability. Build
 * makes the parts once and Initialize fills them from a message, so a row has to come from Build
 * before it is filled. The id from GetWidgetId is the inventory id, by which a click on the icon
 * opens the hint.
 */
namespace Ostrel.Client.Combat;

public sealed class CombatResultWearedThingWidgetManager : WidgetManager<CombatResultWearedThingWidget, DialogDescriptionItemMessage>;

/// <summary>Something that the hero wears and that won't last much longer.</summary>
public sealed class CombatResultWearedThingWidget : DialogDescriptionItemWidget
{
    private const float Height = 44, Icon = 42, BarWidth = 190;

    private Label _name = null!;

    public ProgressBar DurabilityIndicator { get; private set; } = null!;

    public static CombatResultWearedThingWidget Build(SceneObject on)
    {
        on.Add<LayoutItem>().PreferredHeight = Height;
        var widget = on.Add<CombatResultWearedThingWidget>();
        widget.InteractiveIcon = on.Cell();
        widget.InteractiveIcon.Rect().At(new(0, 0.5f), Vector2.Zero, Icon, Icon);
        widget._name = on.Write("", on.Skin().Strong, name: "Name");
        // The name gets what is left between the icon and the bar: it starts at 42 + 12 = 54 and
        // ends 190 + 12 = 202 before the right edge.
        widget._name.Rect().Fill(new Edges(Icon + 12, 0, BarWidth + 12, 0));
        widget.DurabilityIndicator = on.Bar(Liquid.Red, name: "DurabilityIndicator");
        widget.DurabilityIndicator.ShowsNeed = true;
        widget.DurabilityIndicator.Rect().At(new(1, 0.5f), Vector2.Zero, BarWidth, 20);
        return widget;
    }

    /// <summary>
    /// Pieces without an inventory id share the id 0.
    /// </summary>
    public override int GetWidgetId(DialogDescriptionItemMessage message) => message.InventoryId ?? 0;

    public override void Initialize(DialogDescriptionItemMessage message)
    {
        base.Initialize(message);
        // Stands after the base call, so that the counter is 0 whatever the base has set.
        InteractiveIcon.SetCounter(0);
        _name.Text = message.Thingsubtype is { } kind ? this.Text($"thingsubtypes.thingsubtype{kind}.name") : "";
        // The value is taken as a percentage: 12.4 fills 12.4 of 100 and reads "12 %".
        DurabilityIndicator.Show((float)message.Value, 100, $"{message.Value:0} %");
    }

    /// <summary>Shows the card of this very piece, with its wear.</summary>
    protected override void InteractiveIconClickHandle(EDialogDescriptionItemType itemType, int widgetId, int interactiveIconId) =>
        new HintResolverContext(Stage, EThingContextWindow.WINDOW_WITHOUT_ACTION).ShowInventoryHint(interactiveIconId, widgetId, null);
}
