namespace Ostrel.Client;

public interface IItemFilter<in T>
{
    bool IsItemValid(T item);
}

/// <summary>A list of which views see only what a filter lets through. The whole list stays underneath.</summary>
public sealed class FilteredListWrapper<T>(List<T> list) : ListWrapper<T>(list)
{
    private readonly List<T> _all = list;
    private IItemFilter<T>? _filter;
    private List<T>? _filteredContent;
    private bool _isFiltered;

    public FilteredListWrapper() : this([]) { }

    /// <summary>What views show: the list itself while nothing is filtered.</summary>
    public override List<T> Content
    {
        get
        {
            if (_filteredContent is null) ApplyFilter();
            return _filteredContent!;
        }
    }

    /// <summary>Setting it filters at once, but raises no event.</summary>
    public IItemFilter<T>? Filter
    {
        get => _filter;
        set
        {
            _filter = value;
            IsFiltered = value is not null;
        }
    }

    /// <summary>Can be switched on only while there is a filter.</summary>
    public bool IsFiltered
    {
        get => _isFiltered;
        set
        {
            _isFiltered = value && _filter is not null;
            ApplyFilter();
        }
    }

    /// <summary>Works out anew what passes. Raises no event.</summary>
    public void ApplyFilter() => _filteredContent = _isFiltered ? _all.FindAll(_filter!.IsItemValid) : _all;

    public override void AddItem(T item) => AddItem(item, _all.Count);

    public override void AddItem(T item, int index)
    {
        _all.Insert(index, item);
        Changed(item);
    }

    public override void RemoveItem(T item)
    {
        if (_all.Remove(item)) Changed(item);
    }

    public override void RemoveItemAt(int index)
    {
        var item = _all[index];
        _all.RemoveAt(index);
        Changed(item);
    }

    public override void Clear()
    {
        _filteredContent = null;
        base.Clear();
    }

    private void Changed(T item)
    {
        if (_isFiltered && !_filter!.IsItemValid(item)) return;
        _filteredContent = null;
        ContentChanged();
    }
}
