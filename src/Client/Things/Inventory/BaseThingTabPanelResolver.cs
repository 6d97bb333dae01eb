namespace Ostrel.Client.Things;

/// <summary>
/// Shows things in tabs: in the bag, in shops, in the storehouse. The server says which tabs a window has and what is in each.
/// A page of its own says with which requests it is filled, and what a click does.
/// </summary>
/// <typeparam name="T">What lies in a tab.</typeparam>
/// <typeparam name="TK">What the pages of the window are chosen by.</typeparam>
public abstract class BaseThingTabPanelResolver<T, TK>(Stage stage) : BasePanelContentResolver<TK> where T : class, ITabContentItem
{
    private readonly Dictionary<int, (ListWrapper<T> Content, bool IsFiltered)> _tabContentCache = [];
    private MessageListeners? _listeners;
    private bool _serverSendEmptyTabList;

    protected Stage Stage => stage;
    protected INetworkConnection Connection => stage.Resolve<INetworkConnection>();

    /// <summary>The panel with the tabs; null while the page is not shown, like its content.</summary>
    protected StandardContentWindowPanel? CurrentPanel { get; private set; }
    protected BaseGridContentPanel<T>? PanelContent { get; private set; }

    /// <summary>0 before the first one is chosen.</summary>
    protected int CurrentTab { get; private set; }

    protected abstract EThingContextWindow ContextWindow { get; }

    /// <summary>How many tabs have room.</summary>
    protected abstract int MaxTabCount { get; }

    /// <summary>The grid gets a panel of its own under this number, beside the main one. Null to use that.</summary>
    protected virtual int? AdditionalPanelIdentificator => null;

    /// <summary>Whether each tab is asked for only once while the window is open.</summary>
    protected virtual bool NeedCacheTabContent => true;

    protected virtual bool IsCanPanelActivate(TK selector) => true;
    protected virtual bool IsCanPanelDeactivate(TK? selector) => true;

    /// <summary>Builds the page with the grid into the panel.</summary>
    protected abstract BaseGridContentPanel<T> InitializeGridContentPanel(StandardContentWindowPanel panel);

    /// <summary>Begins to listen to what fills the tabs.</summary>
    protected abstract void Listen(MessageListeners listeners);

    protected abstract void GridItemClicked(T item);

    /// <summary>The key of its name, or a name.</summary>
    protected virtual string GetTabCaption(int tabId) => $"gui.tabs.thingtabs.tab{tabId}";

    /// <summary>Copies what has changed, and tells whether anything has.</summary>
    protected virtual bool RefreshTabContentItem(T item, T newItem)
    {
        if (item.Quantity == newItem.Quantity && item.CanUse == newItem.CanUse) return false;
        (item.Quantity, item.CanUse) = (newItem.Quantity, newItem.CanUse);
        return true;
    }

    protected override bool InternalActivatePanel(IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, TK activateSelector)
    {
        if (!IsCanPanelActivate(activateSelector)) return false;
        _listeners = new(Connection);
        _listeners.On<ThingTypeTabsResponseMessage>(THING_TYPE_TABS_RESPONSE, OnThingTypeTabsResponse);
        Listen(_listeners);
        CurrentPanel = mainPanel;
        if (AdditionalPanelIdentificator is { } id)
        {
            CurrentPanel = stage.Prefabs().Make<StandardContentWindowPanel>();
            CurrentPanel.TakeWholeWidth();
            parentController.AddPanel(CurrentPanel, id);
        }
        PanelContent = InitializeGridContentPanel(CurrentPanel);
        PanelContent.OnItemClick += OnItemClick;
        PanelContent.ShowLoadingIndicator();
        CurrentPanel.OnTabSelected += OnTabSelected;
        Connection.SendRequest(new GetThingsTabsRequest(ContextWindow));
        return true;
    }

    protected override bool InternalDeactivatePanel(
        IPanelContentWindowController parentController, StandardContentWindowPanel mainPanel, TK? nextSelector, bool panelWillBeDestroyed)
    {
        if (!panelWillBeDestroyed && !IsCanPanelDeactivate(nextSelector)) return false;
        _listeners?.Dispose();
        if (CurrentPanel is not null) CurrentPanel.OnTabSelected -= OnTabSelected;
        if (AdditionalPanelIdentificator is { } id) parentController.RemovePanel(id);
        else mainPanel.ClearContent();
        (CurrentPanel, PanelContent) = (null, null);
        return true;
    }

    /// <summary>Whether an answer belongs to what is shown now.</summary>
    protected bool ValidateContentResponse(int tab, int windowId) => tab == CurrentTab && CheckResponseByContextWindow(windowId);

    protected bool CheckResponseByContextWindow(int windowId) => windowId ==
        (ContextWindow == EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION ? stage.Resolve<IUserData>().CurrentLocationId : (int)ContextWindow);

    /// <summary>Fills the tab. The list stays the same object while the window is open: whatever changes in it is seen again.</summary>
    protected virtual void SetTabContent(ListWrapper<T> content, int tabId, bool contentFiltered)
    {
        if (NeedCacheTabContent) _tabContentCache.TryAdd(tabId, (content, contentFiltered));
        if (PanelContent is null) return;
        PanelContent.ContentFiltered = contentFiltered;
        PanelContent.TabContent = content;
    }

    /// <summary>Many changes at once are drawn once.</summary>
    protected void ChangeTab(Action change)
    {
        var list = PanelContent?.TabContent;
        list?.BeginUpdate();
        try { change(); }
        finally { list?.EndUpdate(); }
    }

    /// <summary>Takes away the last one of which it is true.</summary>
    protected void RemoveItem(Predicate<T> isMeant)
    {
        if (PanelContent?.TabContent is { } list && list.All.LastOrDefault(one => isMeant(one)) is { } item) list.RemoveItem(item);
    }

    /// <summary>Shows one change: more or fewer of a thing, none at all, or a thing that was not there before.</summary>
    protected void ChangeTabContentCountableItem(T item)
    {
        if (PanelContent?.TabContent is not { } list) return;
        if (list.All.LastOrDefault(item.Equals) is { } shown)
        {
            if (item.Quantity == 0) list.RemoveItem(shown);
            else if (RefreshTabContentItem(shown, item)) shown.Refresh();
        }
        else if (item.Quantity > 0) list.AddItem(item, PlaceOf(item, list.All));
    }

    private static int PlaceOf(T item, IReadOnlyList<T> among)
    {
        var place = 0;
        while (place < among.Count && (among[place] as IComparable<T>)?.CompareTo(item) is not < 0) place++;
        return place;
    }

    private void OnItemClick(IItemRenderer<T> cell) => GridItemClicked(cell.Data!);

    private void OnThingTypeTabsResponse(ThingTypeTabsResponseMessage message)
    {
        if (!CheckResponseByContextWindow(message.WindowId)) return;
        _serverSendEmptyTabList = message.TabIds.Count == 0;
        int[] ids = _serverSendEmptyTabList ? [(int)EThingTabType.ALL] : [.. message.TabIds];
        if (CurrentPanel is not { } panel || panel.Tabs.Select(static tab => tab.Id).SequenceEqual(ids)) return;
        var atlases = stage.Resolve<AtlasUtils>();
        panel.SetTabs([.. ids.Select(id => new TabView(id, GetTabCaption(id), atlases.GetThingTabImage((EThingTabType)id)))], MaxTabCount, Math.Max(0, Array.IndexOf(ids, CurrentTab)));
    }

    private void OnTabSelected(TabView tab)
    {
        if (_serverSendEmptyTabList)
        {
            SetTabContent(new(), tab.Id, contentFiltered: false);
            return;
        }
        CurrentTab = tab.Id;
        if (NeedCacheTabContent && _tabContentCache.TryGetValue(tab.Id, out var known))
        {
            SetTabContent(known.Content, tab.Id, known.IsFiltered);
            return;
        }
        if (PanelContent is { TabContent: not null } page)
        {
            page.DisableShowEmptyContentString = true;
            page.TabContent = new();
            page.ShowLoadingIndicator();
        }
        Connection.SendRequest(new GetTabContentRequest(tab.Id, ContextWindow));
    }
}
