namespace Ostrel.Client.Things;

/// <summary>A page of the player's own things. An empty one says nothing.</summary>
public sealed class InventoryPanelContent : BaseGridContentPanel<InventoryThingTabContentDto>, IResizeHandler
{
    private const float Cell = 64;

    public static InventoryPanelContent Build(SceneObject on) => Build(on, InventoryThingItemRenderer.Build);

    /// <param name="doubleClicked">The thing whose card the first click opens was clicked a second time at once, or carried to the figure.</param>
    public static InventoryPanelContent Build(SceneObject on, Action doubleClicked) => Build(on, cell =>
    {
        cell.Add<DoubleClick>().Clicked = doubleClicked;
        cell.Add<Carry>().IsGoal = static over => over.GetAbove<UserMenuCharacterSlotsPanelContent>() is not null;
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

    protected override string? GetEmptyContentString(bool contentFiltered) => null;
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
