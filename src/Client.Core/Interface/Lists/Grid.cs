using System.Reflection;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// Shows a list of any length in cells of one size, side by side and below one another. Only as many cells exist as can be
/// seen. It follows its list: views never have to be told. It stands on the view of a scroll area.
/// </summary>
public sealed class Grid<T> : Component, IResizeHandler where T : class
{
    private static readonly PropertyInfo? Id = typeof(T).GetProperty(nameof(Id));

    private readonly List<ItemRenderer<T>> _itemRenderers = [];
    private ListWrapper<T>? _dataProvider;
    private SceneObject? _loadingIndicator;
    private T? _selectedItem;
    private ScrollArea? _area;
    private Func<SceneObject, ItemRenderer<T>>? _itemRendererPrefab;

    public ScrollArea Area => _area ??= Object.Get<ScrollArea>()!;

    /// <summary>How a cell is built. Set it last.</summary>
    public Func<SceneObject, ItemRenderer<T>>? ItemRendererPrefab
    {
        get => _itemRendererPrefab;
        set
        {
            _itemRendererPrefab = value;
            Refresh();
        }
    }

    /// <summary>A width of 0 makes a list: its rows are as wide as the grid.</summary>
    public Vector2 ItemSize { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>Whether a click chooses the item.</summary>
    public bool Selectable { get; set; }

    /// <summary>
    /// By what an item is known when its list comes again as new objects, so that the chosen one stays chosen. Unless told otherwise,
    /// by its property "Id".
    /// </summary>
    public Func<T, object?> IdOf { get; set; } = static item => Id?.GetValue(item);

    /// <summary>With one, a click opens a menu and does nothing else.</summary>
    public IContextMenuResolver? ContextMenuResolver { get; set; }
    public EContextMenuSide ContextMenuSide { get; set; }

    /// <summary>Told of each new cell, to prepare it.</summary>
    public event Action<ItemRenderer<T>>? OnCreateItemRenderer;

    public event Action<IItemRenderer<T>>? OnItemClick;

    /// <summary>Asked before a click on a cell counts. Without it every click does.</summary>
    public Action<ItemClickValidationData<T>>? ItemClickValidationEvent { get; set; }

    /// <summary>The list that is shown. A new one is shown from its beginning.</summary>
    public ListWrapper<T>? DataProvider
    {
        get => _dataProvider;
        set
        {
            if (_dataProvider is not null) _dataProvider.OnChange -= Refresh;
            _dataProvider = value;
            if (value is null) return;
            value.OnChange += Refresh;
            HideLoadingIndicator();
            Refresh();
            Area.Stop();
            Area.Position = new(0, 1);
        }
    }

    /// <summary>Stays chosen while the list is scrolled or changes, until another one is.</summary>
    public T? SelectedItem
    {
        get => _selectedItem;
        set
        {
            _selectedItem = value;
            foreach (var cell in _itemRenderers) ShowSelection(cell);
        }
    }

    /// <summary>From 0, the top, to 1.</summary>
    public float ScrollPos { get => 1 - Area.Position.Y; set => Area.Position = new(0, 1 - Math.Clamp(value, 0, 1)); }

    public int Columns => ItemSize.X <= 0 ? 1 : Math.Max(1, (int)((this.Rect().Width + Spacing.X + 0.01f) / (ItemSize.X + Spacing.X)));

    /// <summary>What the columns leave of the width. Half of it stands on each side.</summary>
    private int LeftOver => (int)Math.Max(0, this.Rect().Width + Spacing.X - Columns * (ItemSize.X + Spacing.X));

    /// <summary>From the top of one row to that of the next.</summary>
    public float RowPitch => Math.Max(1, ItemSize.Y + Spacing.Y);

    /// <summary>The cells that exist now, in no order.</summary>
    public IReadOnlyList<ItemRenderer<T>> ItemRenderers => _itemRenderers;

    private List<T> Items => _dataProvider?.Content ?? [];

    /// <summary>Shows that a list is being waited for, unless there is one already. The next list removes it.</summary>
    public void ShowLoadingIndicator()
    {
        const float size = 56;
        if (Items.Count == 0) _loadingIndicator ??= Object.LoadingIndicator(size).Object;
    }

    /// <summary>Scrolls no further than needed to have an item in view.</summary>
    public void Reveal(T item)
    {
        if (Items.IndexOf(item) is not (>= 0 and var index)) return;
        var (top, room) = (index / Columns * RowPitch, this.Rect().Height - ItemSize.Y); // none until it is laid out
        Area.Stop();
        Area.Offset = new(0, Math.Clamp(Area.Offset.Y, Math.Max(0, top - Math.Max(0, room)), top));
    }

    protected override void OnCreated()
    {
        Area.Moved += Arrange;
        Object.Need<KeyGroup>();
    }

    protected override void OnDestroyed() => DataProvider = null;

    /// <summary>The list may have changed while it was hidden.</summary>
    protected override void OnEnabled() => Refresh();

    void IResizeHandler.OnResized() => Refresh();

    /// <summary>Fills all cells anew. The place in the list stays, as far as there is still something there.</summary>
    private void Refresh()
    {
        FollowSelection();
        if (_itemRendererPrefab is null || !Object.ActiveInTree) return;
        var rows = (Items.Count + Columns - 1) / Columns;
        Area.Content!.Height = Math.Max(0, rows * RowPitch - Spacing.Y);
        MakeCells(((int)MathF.Ceiling(Math.Max(0, this.Rect().Height) / RowPitch) + 1) * Columns);
        foreach (var cell in _itemRenderers) cell.Index = -1;
        Arrange();
    }

    private void FollowSelection()
    {
        if (_selectedItem is not { } chosen || Items.Exists(item => ReferenceEquals(item, chosen))) return;
        var id = IdOf(chosen);
        _selectedItem = Items.Find(item => id is null ? chosen.Equals(item) : id.Equals(IdOf(item))) ?? chosen;
    }

    private void MakeCells(int count)
    {
        for (; _itemRenderers.Count > count; _itemRenderers.RemoveAt(_itemRenderers.Count - 1)) _itemRenderers[^1].Object.Destroy();
        while (_itemRenderers.Count < count)
        {
            var cell = Area.Content!.Object.Build("Cell", _itemRendererPrefab!);
            (cell.OnItemClickDelegate, cell.AnswersClicks, cell.HasMenu) = (OnClick, AnswersClicks, () => ContextMenuResolver is not null);
            _itemRenderers.Add(cell);
            OnCreateItemRenderer?.Invoke(cell);
        }
    }

    /// <summary>Puts cells where the view is. One that leaves it at one end comes back at the other, with another item.</summary>
    private void Arrange()
    {
        if (_itemRenderers.Count == 0) return;
        var (columns, items) = (Columns, Items);
        var first = Math.Max(0, (int)(Area.Offset.Y / RowPitch)) * columns;
        for (var index = first; index < first + _itemRenderers.Count; index++)
        {
            var cell = _itemRenderers[index % _itemRenderers.Count];
            if (cell.Index == index) continue;
            cell.Index = index;
            PutAt(cell.Rect(), index % columns, index / columns);
            cell.Data = index < items.Count ? items[index] : null;
            ShowSelection(cell);
        }
    }

    private void PutAt(CanvasTransform cell, int column, int row)
    {
        if (ItemSize.X <= 0) cell.AlongTop(ItemSize.Y, row * RowPitch);
        else cell.UpperLeft(LeftOver / 2 + column * (ItemSize.X + Spacing.X), row * RowPitch, ItemSize.X, ItemSize.Y);
    }

    private void ShowSelection(ItemRenderer<T> cell) =>
        (cell as IGridItemSelection)?.SetSelection(cell.Data is not null && ReferenceEquals(cell.Data, _selectedItem));

    private bool AnswersClicks() => Selectable || ContextMenuResolver is not null || OnItemClick is not null;

    private void OnClick(ItemRenderer<T> cell)
    {
        if (!IsClickValid(cell) || cell.Data is not { } item) return;
        if (ContextMenuResolver is { } resolver)
        {
            ContextMenu.ShowContextMenu(cell.Object, resolver, item, ContextMenuSide);
            return;
        }
        if (Selectable && cell is IGridItemSelection) SelectedItem = item;
        OnItemClick?.Invoke(cell);
    }

    private bool IsClickValid(ItemRenderer<T> cell)
    {
        if (ItemClickValidationEvent is not { } validate) return true;
        var click = new ItemClickValidationData<T>(cell);
        validate(click);
        return click.IsValid;
    }

    private void HideLoadingIndicator()
    {
        _loadingIndicator.OrNull()?.Destroy();
        _loadingIndicator = null;
    }
}
