/*
 * Draws a thing into a grid cell and skips what the last drawing already did. Show empties the
 * cell when there is no data; otherwise it sets picture and frame, then calls Refreshed, which
 * sets the count and the refusal from Data. The selectable variant shares the generic Build and
 * only adds the mark of a chosen cell.
 */
namespace Ostrel.Client.Things;

/// <summary>A cell with a thing in it: its rarity around it, how many there are, red glass over what the hero can't use.</summary>
public class InventoryThingItemRenderer : ItemRenderer<InventoryThingTabContentDto>
{
    /// <summary>
    /// Compared by reference, not with Equals: two objects with the same InventoryId are equal, yet
    /// the newer one may carry other values and must be drawn.
    /// </summary>
    private InventoryThingTabContentDto? _shown;

    protected InteractiveIcon Icon { get; private set; } = null!;

    public static InventoryThingItemRenderer Build(SceneObject on) => Build<InventoryThingItemRenderer>(on);

    protected static T Build<T>(SceneObject on) where T : InventoryThingItemRenderer, new()
    {
        var cell = on.Add<T>();
        cell.Icon = Cells.FillCell(on);
        return cell;
    }

    protected override void Show(InventoryThingTabContentDto? data)
    {
        if (data is not null && ReferenceEquals(data, _shown)) return;
        // A picture that is already there isn't loaded again. After an empty cell _shown is null,
        // so the next thing loads its picture even if it is the same as before.
        var known = data is not null && data.Image == _shown?.Image;
        _shown = data;
        Icon.Button.Usable = data is not null;
        if (data is null)
        {
            Icon.Clear();
            return;
        }
        if (!known) Icon.LoadThingImage(data.Image, isGift: data.ImageLoaderSelector == EImageLoaderSelector.Gift);
        Icon.SetFrameColor(data.Rarity);
        Refreshed();
    }

    protected override void Refreshed()
    {
        Icon.SetCounter(Data!.Quantity);
        Icon.SetRefused(Data.CanUse != 0);
    }
}

/// <summary>The same where one thing is chosen.</summary>
public sealed class SelectableThingItemRenderer : InventoryThingItemRenderer, IGridItemSelection
{
    public static new SelectableThingItemRenderer Build(SceneObject on) => Build<SelectableThingItemRenderer>(on);

    public void SetSelection(bool selected)
    {
        if (selected) Icon.SetSelection();
        else Icon.ClearSelection();
    }
}
