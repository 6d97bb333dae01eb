namespace Ostrel.Client.Things;

/// <summary>A page of the player's own things.</summary>
public sealed class InventoryPanelContent : BaseGridContentPanel<InventoryThingTabContentDto>, IResizeHandler
{
    private const float Cell = 64;

    /// <summary>The key of what an empty page says. The bag says nothing.</summary>
    public string? EmptyText { get; set; }

    public static InventoryPanelContent Build(SceneObject on) => Build(on, InventoryThingItemRenderer.Build);

    /// <summary>Beside the figure: things are put on by a double click, or by carrying them there.</summary>
    public static InventoryPanelContent Build(SceneObject on, HintResolverContext hints) => Build(on, cell =>
    {
        cell.Add<DoubleClick>().Clicked = hints.PutOnOrOff;
        cell.Add<Carry>().Goal = over => over.GetAbove<UserMenuCharacterSlotsPanelContent>() is not { } figure ? null
            : figure.IsReserve(over) ? () => hints.Do(EThingActionButton.DRESS_ADDITIONAL_SLOT, EThingActionButton.DRESS)
            : () => hints.Do(EThingActionButton.DRESS);
        return InventoryThingItemRenderer.Build(cell);
    });

    private static InventoryPanelContent Build(SceneObject on, Func<SceneObject, InventoryThingItemRenderer> buildCell)
    {
        var panel = on.Add<InventoryPanelContent>();
        panel.ContentGrid = on.Grid(new(Cell), new(4, 6), buildCell);
        return panel;
    }

    /// <summary>However high the window is, no row of cells is cut.</summary>
    void IResizeHandler.OnResized()
    {
        var (height, list) = (this.Rect().Height + ContentGrid.Spacing.Y, ContentGrid.Object.Parent!.Rect());
        if (height > ContentGrid.RowPitch) list.OffsetMin = new(list.OffsetMin.X, height % ContentGrid.RowPitch);
    }

    protected override string? GetEmptyContentString(bool contentFiltered) => EmptyText;
}

/// <summary>The window in which the player chooses a thing, to sell it or to put it away.</summary>
public sealed class ThingGridDialogPanelContentWindow : BasePanelContentWindow
{
    public static ThingGridDialogPanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<ThingGridDialogPanelContentWindow>();
        DialogGround.AddTo(on);
        on.PanelWindow(window, new(620, 568));
        window.CoversWorld = false; // another window lies below
        return window;
    }
}
