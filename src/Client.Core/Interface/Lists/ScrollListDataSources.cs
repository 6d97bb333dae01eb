namespace Ostrel.Client.Interface;

/// <summary>Shows a list that begins anew, from its top, with every change.</summary>
public class LoopScrollListDataSource<T>(ListWrapper<T> list, Grid<T> grid) where T : class
{
    public ListWrapper<T> List => list;
    protected Grid<T> Grid => grid;

    /// <summary>Begins to follow the list.</summary>
    public virtual void Init()
    {
        grid.DataProvider = list;
        list.OnChange += OnListChanged;
    }

    /// <summary>Call it before another source takes the grid, and when its owner goes.</summary>
    public virtual void Destroy() => list.OnChange -= OnListChanged;

    protected virtual void OnListChanged()
    {
        if (grid.IsAlive()) grid.ScrollPos = 0;
    }
}

/// <summary>The same with one item chosen: the first one, until the player chooses another.</summary>
public sealed class SelectableScrollListDataSource<T>(ListWrapper<T> list, Grid<T> grid) : LoopScrollListDataSource<T>(list, grid) where T : class
{
    private int _selectedIdx;

    public event Action<T?>? ItemSelectedEvent;

    public T? Selected
    {
        get => Grid.SelectedItem;
        set
        {
            Choose(value);
            ItemSelectedEvent?.Invoke(value);
        }
    }

    public override void Init()
    {
        base.Init();
        Grid.OnItemClick += OnClick;
        ChooseFirst();
    }

    public override void Destroy()
    {
        Grid.OnItemClick -= OnClick;
        base.Destroy();
    }

    /// <summary>When the chosen item is gone, its neighbour is chosen, without an event.</summary>
    protected override void OnListChanged()
    {
        base.OnListChanged();
        if (!Grid.IsAlive()) return;
        var items = List.Content;
        if (Selected is { } selected && !items.Contains(selected)) Choose(items.Count == 0 ? null : items[Math.Min(items.Count - 1, _selectedIdx)]);
        ChooseFirst();
    }

    private void OnClick(IItemRenderer<T> cell) => Selected = cell.Data;

    private void ChooseFirst()
    {
        if (Selected is null && List.Content.Count > 0) Selected = List.Content[0];
    }

    private void Choose(T? item)
    {
        Grid.SelectedItem = item;
        _selectedIdx = item is null ? 0 : Math.Max(0, List.Content.IndexOf(item));
    }
}
