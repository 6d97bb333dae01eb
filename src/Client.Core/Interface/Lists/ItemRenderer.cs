using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A cell of a list, as its owner sees it.</summary>
public interface IItemRenderer<out T>
{
    T? Data { get; }
}

/// <summary>An item that may change while a cell shows it.</summary>
public interface IChangingItem
{
    event Action? OnRefresh;
}

/// <summary>A cell that can show that it is the chosen one.</summary>
public interface IGridItemSelection
{
    void SetSelection(bool selected);
}

/// <summary>
/// Shows one item of a <see cref="Grid{T}"/>. It is given another item whenever the list is scrolled, and none while it has
/// nothing to show.
/// </summary>
public abstract class ItemRenderer<T> : Component, IItemRenderer<T>, IClickHandler where T : class
{
    private T? _data;

    /// <summary>The place in the list that it was last filled from.</summary>
    internal int Index { get; set; } = -1;

    /// <summary>Set by the list that holds the cell.</summary>
    public Action<ItemRenderer<T>>? OnItemClickDelegate { get; set; }

    /// <summary>Whether a click on the cell does something. Set by the list.</summary>
    internal Func<bool>? AnswersClicks { get; set; }

    /// <summary>Whether that is a menu, which many look for with the right button. Set by the list.</summary>
    internal Func<bool>? HasMenu { get; set; }

    public T? Data
    {
        get => _data;
        set
        {
            Forget();
            _data = value;
            if (value is IChangingItem item) item.OnRefresh += Refreshed;
            Show(value);
        }
    }

    /// <summary>Draws the item; without one the cell is empty.</summary>
    protected abstract void Show(T? data);

    /// <summary>The item that the cell shows has changed.</summary>
    protected virtual void Refreshed() { }

    protected override void OnDestroyed() => Forget();

    /// <summary>Any click that no control inside the cell has taken.</summary>
    protected void FireItemClick() => OnItemClickDelegate?.Invoke(this);

    private void Forget()
    {
        if (_data is IChangingItem item) item.OnRefresh -= Refreshed;
    }

    bool IClickHandler.WantsClick => _data is not null && AnswersClicks?.Invoke() != false;

    void IClickHandler.OnClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left || e.Button == PointerButton.Right && HasMenu?.Invoke() == true) FireItemClick();
    }
}

/// <summary>Asks a listener whether a click counts: it does when <see cref="IsValid"/> was set.</summary>
public sealed class ItemClickValidationData<T>(IItemRenderer<T> itemRenderer)
{
    public IItemRenderer<T> ItemRenderer => itemRenderer;
    public bool IsValid { get; set; }
}
