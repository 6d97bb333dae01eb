/*
 * Shows the hero's lasting effects as a grid of icons. Build sets up the grid with
 * EnchantmentsPanelItem as its renderer, and OnStarted gives it the user's GlobalEnchantments;
 * each item then draws its effect with a StateIcon. Clicks are not handled here:
 * GlobalEnchantmentsController finds the panel and listens to its Grid.
 */
namespace Ostrel.Client.World;

/// <summary>What works on the hero for a while, below his panel.</summary>
public sealed class EnchantmentsPanel : Component
{
    private const float Icon = 38, Gap = 6, Top = 138;
    private const int Columns = 7, Rows = 3;

    /// <summary>The icons; a click on one asks what it means.</summary>
    public Grid<GlobalEnchantmentData> Grid { get; private set; } = null!;

    /// <summary>The grid is found at "Canvas/LeftEnchantmentsPanel/EnchantmentsGrid".</summary>
    public static void Build(SceneObject canvas)
    {
        var holder = canvas.Add("LeftEnchantmentsPanel");
        // Seven icons with six gaps between them make 7 * 44 - 6 = 302 in width. The height keeps
        // the gap below the last row: 3 * 44 = 132.
        holder.Rect().UpperLeft(canvas.Skin().Space, Top, Columns * (Icon + Gap) - Gap, Rows * (Icon + Gap));
        var panel = holder.Add("EnchantmentsGrid").Add<EnchantmentsPanel>();
        panel.Grid = panel.Object.HudGrid<GlobalEnchantmentData>(Icon, Gap);
        panel.Grid.ItemRendererPrefab = EnchantmentsPanelItem.Build;
    }

    protected override void OnStarted() => Grid.DataProvider = this.Resolve<IUserData>().GlobalEnchantments;
}

public sealed class EnchantmentsPanelItem : ItemRenderer<GlobalEnchantmentData>
{
    private StateIcon _icon = null!;

    public static EnchantmentsPanelItem Build(SceneObject on)
    {
        var item = on.Add<EnchantmentsPanelItem>();
        item._icon = StateIcon.Build(on);
        return item;
    }

    protected override void Show(GlobalEnchantmentData? data)
    {
        // Set in both directions, so that an item hidden for want of data appears again when it is
        // given some.
        Object.Active = data is not null;
        if (data is null) return;
        _icon.Show(EStateType.GlobalEnchantment, data.Id, data.Frame);
        // Effects from id 100 on have no description, so AboutOf returns null and the hint falls
        // back on a general text.
        Object.Explain(this.Resolve<ResourceStrings>().GetGlobalEnchantmentGroupName(data.Id),
            this.Text(GlobalEnchantmentHintPanel.AboutOf(data.Id) ?? "things.card_by_click"));
    }
}

internal static class HudGrids
{
    /// <summary>Small squares over the world. Between them the pointer reaches what lies behind.</summary>
    public static Grid<T> HudGrid<T>(this SceneObject on, float size, float gap) where T : class
    {
        // The grid stretches over its parent, so the visible area is decided there, as by the
        // holder in EnchantmentsPanel.Build.
        on.Rect().Fill();
        var area = on.Add<ScrollArea>();
        area.Content = on.Add("Content").Rect().AlongTop(0);
        var grid = on.Add<Grid<T>>();
        (grid.ItemSize, grid.Spacing) = (new(size), new(gap));
        return grid;
    }
}
