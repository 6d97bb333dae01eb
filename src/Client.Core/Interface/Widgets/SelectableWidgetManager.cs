/*
 * Adds a single choice to a list of widgets. Clicks, the first Add, a finished first lot and
 * removals all set SelectedWidget, whose setter moves the mark and raises the event. Clear alone
 * resets the field behind it.
 */
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

public interface ISelectableWidget<in T> : IWidget<T>
{
    /// <summary>A click on it chooses the widget.</summary>
    Button SelectableButton { get; }
    void Select();
    void Deselect();
}

/// <summary>A short list of which one widget is chosen: the first one, until the player chooses another.</summary>
public abstract class SelectableWidgetManager<TWidgetType, T> : WidgetManager<TWidgetType, T> where TWidgetType : Component, ISelectableWidget<T>
{
    private TWidgetType? _selectedWidget;

    /// <summary>Told the id of the newly chosen widget.</summary>
    public event Action<int>? WidgetSelectedEvent;

    public TWidgetType? SelectedWidget
    {
        get => _selectedWidget;
        set
        {
            // Choosing the same widget again raises no event. The field is set before Select and
            // the event, so listeners already read the new choice.
            if (_selectedWidget == value) return;
            _selectedWidget?.Deselect();
            _selectedWidget = value;
            if (value is null) return;
            value.Select();
            WidgetSelectedEvent?.Invoke(value.Id);
        }
    }

    protected override void OnCreated() => Object.Need<KeyGroup>().Entry = () => _selectedWidget.OrNull()?.SelectableButton.Object;

    public override TWidgetType Add(T data)
    {
        var widget = base.Add(data);
        if (Count == 1) SelectedWidget = widget;
        return widget;
    }

    public override void Clear()
    {
        base.Clear();
        // Bypasses the setter, as the base has just destroyed the widgets and Deselect would reach
        // a destroyed one.
        _selectedWidget = null;
    }

    protected override void InitializeWidget(TWidgetType widget) => widget.SelectableButton.Clicked += () => SelectedWidget = widget;

    protected override void ItemsAdded()
    {
        if (Count > 0) SelectedWidget = Widgets[0];
    }

    protected override void DestroyWidget(TWidgetType widget)
    {
        // Done before the base destroys the widget, so that Deselect still meets a living one.
        if (widget == SelectedWidget) SelectedWidget = null;
        base.DestroyWidget(widget);
        if (Count > 0) SelectedWidget = Widgets[0];
    }
}
