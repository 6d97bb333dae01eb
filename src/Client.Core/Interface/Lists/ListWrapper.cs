namespace Ostrel.Client;

/// <summary>
/// A list that tells when it has changed. Views read the whole of it again on each event, so many changes at once belong
/// between <see cref="BeginUpdate"/> and <see cref="EndUpdate"/>.
/// </summary>
public class ListWrapper<T>(List<T> list)
{
    private bool _updatingContent, _contentChanged;
    private int _countBefore;

    public ListWrapper() : this([]) { }

    public event Action? OnChange;

    /// <summary>The list itself. After changing it directly call <see cref="Refresh"/>.</summary>
    public virtual List<T> Content => list;

    /// <summary>All items, also those that a filter hides.</summary>
    public IReadOnlyList<T> All => list;
    public int Count => list.Count;

    public virtual void AddItem(T item)
    {
        list.Add(item);
        ContentChanged();
    }

    public virtual void AddItem(T item, int index)
    {
        list.Insert(index, item);
        ContentChanged();
    }

    public virtual void RemoveItem(T item)
    {
        if (list.Remove(item)) ContentChanged();
    }

    public virtual void RemoveItemAt(int index)
    {
        list.RemoveAt(index);
        ContentChanged();
    }

    public virtual void Clear()
    {
        if (list.Count == 0) return;
        list.Clear();
        ContentChanged();
    }

    /// <summary>Replaces everything, with one event unless the list was empty and stays so.</summary>
    public void Replace(IEnumerable<T> items)
    {
        T[] all = [.. items]; // they may come from this very list
        BeginUpdate();
        Clear();
        foreach (var item in all) AddItem(item);
        EndUpdate();
    }

    /// <summary>Holds back the event until <see cref="EndUpdate"/>, which raises one if anything has changed.</summary>
    public void BeginUpdate()
    {
        if (!_updatingContent) _countBefore = list.Count;
        _updatingContent = true;
    }

    public void EndUpdate()
    {
        _updatingContent = false;
        // Some fill the list itself.
        if (!_contentChanged && list.Count == _countBefore) return;
        _contentChanged = false;
        Refresh();
    }

    /// <summary>Raises the event at once, whether or not anything has changed.</summary>
    public void Refresh() => OnChange.Tell();

    protected void ContentChanged()
    {
        if (_updatingContent) _contentChanged = true;
        else Refresh();
    }
}
