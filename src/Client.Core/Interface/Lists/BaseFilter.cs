namespace Ostrel.Client.Interface;

/// <summary>The part of a page that decides which items are shown.</summary>
public abstract class BaseFilter<T> : Component, IItemFilter<T>
{
    /// <summary>What passes may be something else now.</summary>
    public event Action? OnFilterChange;

    /// <summary>The page's content is a part of the whole already.</summary>
    public virtual bool ExtendedFilter { get; set; }

    public abstract bool IsItemValid(T item);

    protected void FireOnFilterChangeEvent() => OnFilterChange?.Invoke();
}
