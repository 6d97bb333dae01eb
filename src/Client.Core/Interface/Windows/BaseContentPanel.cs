using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A page of a window.</summary>
public class BaseContentPanel : Component
{
    private const float IndicatorSize = 56;

    private SceneObject? _loadingIndicator;

    /// <param name="parent">The part of the page that is waited for; all of it without one.</param>
    public void ShowLoadingIndicator(SceneObject? parent = null)
    {
        HideLoadingIndicator();
        _loadingIndicator = (parent ?? Object).LoadingIndicator(IndicatorSize).Object;
    }

    public void HideLoadingIndicator()
    {
        _loadingIndicator.OrNull()?.Destroy();
        _loadingIndicator = null;
    }
}

/// <summary>A page that shows a list, maybe with a filter, and says so when there is nothing to show.</summary>
public abstract class BaseGridContentPanel<T> : BaseContentPanel where T : class
{
    private ListWrapper<T>? _tabContent;
    private Label? _emptyContentText;
    private bool _contentFiltered;

    /// <summary>Set by the layout.</summary>
    public Grid<T> ContentGrid { get; set; } = null!;

    /// <summary>Set by the layout, if the page has one.</summary>
    public BaseFilter<T>? ContentFilter { get; set; }

    /// <summary>How the text about an empty list is written. Set by the layout of a list that does not stand on slate.</summary>
    public TextStyle? EmptyContentLetters { get; set; }

    /// <summary>True if the next empty list is shown without a text, because the content after it is on its way.</summary>
    public bool DisableShowEmptyContentString { get; set; }

    public event Action<IItemRenderer<T>>? OnItemClick
    {
        add => ContentGrid.OnItemClick += value;
        remove => ContentGrid.OnItemClick -= value;
    }

    /// <summary>The list that is shown. One that can be filtered gets the page's filter.</summary>
    public ListWrapper<T>? TabContent
    {
        get => _tabContent;
        set
        {
            if (_tabContent is not null) _tabContent.OnChange -= CheckEmpty;
            _tabContent = value;
            if (value is FilteredListWrapper<T> filtered && ContentFilter is not null) filtered.Filter = ContentFilter;
            if (value is not null) value.OnChange += CheckEmpty;
            ContentGrid.DataProvider = value;
            CheckEmpty();
        }
    }

    /// <summary>True if the list is only a part of what there is: it may have another text when it is empty, and another filter.</summary>
    public bool ContentFiltered
    {
        get => _contentFiltered;
        set
        {
            if (_contentFiltered == value) return;
            _contentFiltered = value;
            if (ContentFilter is not null) ContentFilter.ExtendedFilter = value;
            if (_tabContent is FilteredListWrapper<T>) ContentGrid.DataProvider = _tabContent;
        }
    }

    /// <summary>Shows that a list is being waited for.</summary>
    public void ShowLoadingIndicator() => ContentGrid.ShowLoadingIndicator();

    /// <summary>The key of what is said about an empty list; null for nothing.</summary>
    protected abstract string? GetEmptyContentString(bool contentFiltered);

    protected override void OnCreated()
    {
        if (ContentFilter is not null) ContentFilter.OnFilterChange += OnFilterChange;
    }

    protected override void OnDestroyed()
    {
        if (_tabContent is not null) _tabContent.OnChange -= CheckEmpty;
    }

    private void OnFilterChange()
    {
        if (_tabContent is not FilteredListWrapper<T> filtered) return;
        filtered.ApplyFilter();
        ContentGrid.DataProvider = filtered;
        CheckEmpty();
    }

    private void CheckEmpty()
    {
        var text = DisableShowEmptyContentString || _tabContent is { Content.Count: > 0 } ? null
            : GetEmptyContentString(ContentFiltered || _tabContent is { All.Count: > 0 });
        DisableShowEmptyContentString = false;
        if (text is not null) EmptyContentText.Text = this.Text(text);
        if (_emptyContentText is not null) _emptyContentText.Object.Active = text is not null;
        ContentGrid.Area.Content!.Object.Active = text is null; // no words over empty cells
    }

    private Label EmptyContentText
    {
        get
        {
            if (_emptyContentText is not null) return _emptyContentText;
            _emptyContentText = ContentGrid.Object.WriteNothing(icon: "owl");
            (_emptyContentText.Object.Name, _emptyContentText.Style) = (nameof(EmptyContentText), EmptyContentLetters ?? this.Skin().Heading);
            return _emptyContentText;
        }
    }
}
