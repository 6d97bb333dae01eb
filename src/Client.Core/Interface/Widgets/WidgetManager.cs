using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Something with a number: a widget, a button, a tab.</summary>
public interface IButtonView
{
    int Id { get; }
}

public interface IWidget : IButtonView;

/// <summary>Shows one item of a short list.</summary>
public interface IWidget<in T> : IWidget
{
    void Initialize(T data);
}

/// <summary>
/// Shows a short list: one widget for each item, in their order. A long list belongs into a <see cref="Grid{T}"/>. Layouts set
/// how a widget is built; the object usually carries a <see cref="Column"/> or <see cref="Row"/>.
/// </summary>
public abstract class WidgetManager<TWidgetType, T> : Component where TWidgetType : Component, IWidget<T>
{
    private readonly List<TWidgetType> _widgets = [];
    private Routine? _addItemsCoroutine;

    public Func<SceneObject, TWidgetType> WidgetPrefab { get; set; } = null!;

    /// <summary>Goes back to its top when the list is cleared.</summary>
    public ScrollArea? ParentScrollRect { get; set; }

    public IReadOnlyList<TWidgetType> Widgets => _widgets;
    public int Count => _widgets.Count;

    /// <summary>Where the next widget belongs.</summary>
    protected virtual SceneObject GetParent() => Object;

    /// <summary>Called when a widget has just been filled.</summary>
    protected virtual void InitializeWidget(TWidgetType widget) { }

    /// <summary>The first items of a list are there.</summary>
    protected virtual void ItemsAdded() { }

    public virtual TWidgetType Add(T data)
    {
        var widget = GetParent().Build(typeof(TWidgetType).Name, WidgetPrefab);
        widget.Initialize(data);
        InitializeWidget(widget);
        _widgets.Add(widget);
        return widget;
    }

    /// <summary>Adds a whole list: at once, or some in each frame so that a window opens without a stop.</summary>
    /// <param name="delay">Seconds from one lot to the next, in place of a frame.</param>
    public void AddItems(IReadOnlyList<T> dataCollection, int addedPerFrame = 0, float delay = 0)
    {
        _addItemsCoroutine?.Stop();
        var lot = addedPerFrame <= 0 ? dataCollection.Count : Math.Min(addedPerFrame, dataCollection.Count);
        for (var i = 0; i < lot; i++) Add(dataCollection[i]);
        ItemsAdded();
        if (lot < dataCollection.Count) _addItemsCoroutine = Run(AddRest(dataCollection, lot, delay));
    }

    public TWidgetType? FindById(int id) => _widgets.Find(widget => widget.Id == id);

    /// <summary>False when there is none.</summary>
    public bool RemoveWidgetById(int id)
    {
        if (FindById(id) is not { } widget) return false;
        DestroyWidget(widget);
        return true;
    }

    public virtual void Clear()
    {
        _addItemsCoroutine?.Stop();
        foreach (var widget in _widgets) Remove(widget);
        _widgets.Clear();
        if (ParentScrollRect is not null) ParentScrollRect.Position = new(0, 1);
    }

    protected virtual void DestroyWidget(TWidgetType widget)
    {
        Remove(widget);
        _widgets.Remove(widget);
    }

    private static void Remove(TWidgetType widget)
    {
        widget.Object.Active = false; // its place is free at once
        widget.Object.Destroy();
    }

    private IEnumerator<Wait> AddRest(IReadOnlyList<T> items, int lot, float delay)
    {
        for (var next = lot; next < items.Count;)
        {
            yield return delay == 0 ? Wait.Frame : Wait.Seconds(delay);
            for (var i = 0; i < lot && next < items.Count; i++) Add(items[next++]);
        }
    }
}
