using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>
/// A row of tabs with pictures. One is chosen; its name stands in the title. When there are many more than fit, two buttons move the
/// row by one.
/// </summary>
public sealed class TabPanel : Component
{
    private const int ButtonsForScrolling = 2;

    private readonly List<TabButton> _tabButtons = [];
    private Button? _leftButton, _rightButton;
    private int _selectedItemIndex = -1, _scroll;

    /// <summary>Told of each newly chosen tab, the first one included.</summary>
    public event Action<TabView>? OnTabSelected;

    public IReadOnlyList<TabView> Items { get; private set; } = [];

    /// <summary>How a tab is built. Set by the layout.</summary>
    public Func<SceneObject, TabButton> TabPrefab { get; set; } = TabButton.Build;

    /// <summary>Where the name of the chosen tab stands.</summary>
    public Label? TabHeaderText { get; private set; }

    public TabView? SelectedItem => _selectedItemIndex < 0 ? null : Items[_selectedItemIndex];

    /// <summary>-1 while none is chosen.</summary>
    public int SelectedItemIndex
    {
        get => _selectedItemIndex;
        set
        {
            if (value == _selectedItemIndex || value < 0 || value >= Items.Count) return;
            _selectedItemIndex = value;
            ShowTabs();
            FireTabSelected();
        }
    }

    /// <summary>The first tab that is shown.</summary>
    public int Scroll
    {
        get => _scroll;
        set
        {
            _scroll = Math.Clamp(value, 0, Items.Count - _tabButtons.Count);
            ShowTabs();
        }
    }

    protected override void OnCreated() => Object.Need<KeyGroup>().Entry = () => _tabButtons.Find(tab => tab.Index == _selectedItemIndex)?.Object;

    /// <summary>Builds the tabs, in place of those that were there before.</summary>
    /// <param name="maxVisibleTabsCount">How many places there are; 0 for as many as there are tabs. One or two more move closer together.</param>
    public void SetTabs(IReadOnlyList<TabView> items, int maxVisibleTabsCount, int selectedItemIndex)
    {
        RemoveTabs();
        Items = items;
        _selectedItemIndex = selectedItemIndex >= 0 && selectedItemIndex < items.Count ? selectedItemIndex : -1;
        if (items.Count == 0) return;
        var places = maxVisibleTabsCount == 0 ? items.Count : maxVisibleTabsCount;
        var scrolls = places + ButtonsForScrolling < items.Count; // the buttons alone would take as much room
        if (scrolls) _leftButton = AddScrollButton("chevron-left", -1);
        for (var left = !scrolls ? items.Count : places > ButtonsForScrolling ? places - ButtonsForScrolling : places; left > 0; left--) AddTab();
        if (scrolls) _rightButton = AddScrollButton("chevron-right", 1);
        if (items.Count == 1) _tabButtons[0].StandAlone();
        ShowTabs();
        FireTabSelected();
    }

    public void SetSelectedTabByTabId(int tabId) => SelectedItemIndex = IndexOf(tabId);

    /// <summary>The button of a tab, if it is in the row now.</summary>
    public SceneObject? GetTab(int tabId) => IndexOf(tabId) is >= 0 and var index ? _tabButtons.Find(tab => tab.Index == index)?.Object : null;

    public void SetTabNameText(Label label)
    {
        TabHeaderText = label;
        label.ReadsMarkup = false;
        ShowName();
    }

    private int IndexOf(int tabId) => Items.ToList().FindIndex(item => item.Id == tabId);

    private void RemoveTabs()
    {
        foreach (var old in _tabButtons.Select(static tab => tab.Object).Append(_leftButton?.Object).Append(_rightButton?.Object).OfType<SceneObject>())
        {
            old.Active = false; // its place is free at once
            old.Destroy();
        }
        _tabButtons.Clear();
        (_leftButton, _rightButton, _scroll) = (null, null, 0);
    }

    private void AddTab()
    {
        var tab = Object.Build("TabButton", TabPrefab);
        tab.Button.Clicked += () => SelectedItemIndex = tab.Index;
        _tabButtons.Add(tab);
    }

    private Button AddScrollButton(string mark, int step)
    {
        const float size = 32;
        var button = Object.SmallButton(mark, "TabScrollButton");
        var item = button.Object.Add<LayoutItem>();
        item.PreferredWidth = item.PreferredHeight = size;
        button.Clicked += () => Scroll += step;
        return button;
    }

    private void ShowTabs()
    {
        if (_leftButton is not null) _leftButton.Usable = _scroll > 0;
        if (_rightButton is not null) _rightButton.Usable = _scroll < Items.Count - _tabButtons.Count;
        for (var i = 0; i < _tabButtons.Count; i++)
        {
            var index = i + _scroll;
            _tabButtons[i].UpdateView(index, Items[index], selected: index == _selectedItemIndex);
        }
    }

    private void FireTabSelected()
    {
        if (SelectedItem is not { } tab) return;
        ShowName();
        OnTabSelected.Tell(tab);
    }

    private void ShowName()
    {
        if (!TabHeaderText.IsAlive() || SelectedItem is not { } tab) return;
        TabHeaderText.Text = this.Text(tab.Name);
        TabHeaderText.Object.Active = tab.NeedShowName;
    }
}
