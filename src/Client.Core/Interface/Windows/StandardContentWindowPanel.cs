using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Tabs, and the room for the page that belongs to the chosen one.</summary>
public sealed class StandardContentWindowPanel : Component
{
    /// <summary>Null in windows with a single page.</summary>
    public TabPanel? TabPanel { get; set; }
    public SceneObject PanelContentParent { get; set; } = null!;

    /// <summary>The number of this panel in its window.</summary>
    public int PanelId { get; internal set; }

    public IReadOnlyList<TabView> Tabs => TabPanel?.Items ?? [];
    public TabView? SelectedTab => TabPanel?.SelectedItem;

    public event Action<TabView>? OnTabSelected
    {
        add { if (TabPanel is not null) TabPanel.OnTabSelected += value; }
        remove { if (TabPanel is not null) TabPanel.OnTabSelected -= value; }
    }

    /// <summary>Shows a page in place of the present one.</summary>
    public void AddPanelContent(SceneObject page)
    {
        ClearContent();
        page.SetParent(PanelContentParent);
        page.Rect().Fill();
    }

    /// <summary>Builds a page in place of the present one.</summary>
    public T AddPanelContent<T>(Func<SceneObject, T> build) where T : Component
    {
        ClearContent();
        return PanelContentParent.Build(typeof(T).Name, on =>
        {
            on.Rect().Fill();
            return build(on);
        });
    }

    public void ClearContent() => PanelContentParent.Empty();

    /// <summary>Gives tabs their room, or takes it. Set by the layout.</summary>
    internal Action<bool>? MakeRoomForTabs { get; set; }

    public void SetTabs(IReadOnlyList<TabView> items, int maxVisibleTabsCount, int selectedItemIndex)
    {
        MakeRoomForTabs?.Invoke(items.Count > 0);
        TabPanel?.SetTabs(items, maxVisibleTabsCount, selectedItemIndex);
    }

    public void SetSelectedTabByTabId(int tabId) => TabPanel?.SetSelectedTabByTabId(tabId);
    public SceneObject? GetTab(int tabId) => TabPanel?.GetTab(tabId);

    /// <summary>Shows the title of a window without tabs.</summary>
    public void SetWithoutTabsPanelHeader(string captionKey)
    {
        if (TabPanel?.TabHeaderText is not { } header) return;
        header.Text = this.Text(captionKey);
        header.Object.Active = true;
    }
}
