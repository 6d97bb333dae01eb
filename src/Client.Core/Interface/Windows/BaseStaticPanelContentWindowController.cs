namespace Ostrel.Client.Interface;

/// <summary>
/// Opens a window of pages and switches between them. Every page is told which one is wanted, and knows by itself whether it is
/// meant. The window appears when its first page stands.
/// </summary>
public abstract class BaseStaticPanelContentWindowController<T> : Controller, IPanelContentWindowController
{
    private List<IPanelContentResolver<T>> _userMenuPanelControllers = [];
    private bool _firstTimeTabSelected = true;

    public event Action? OpenEvent, DestroyEvent;

    public bool IsWindowOpened { get; private set; }
    public BasePanelContentWindow? Window { get; private set; }
    protected StandardContentWindowPanel? MainPanel { get; private set; }

    /// <summary>What the window was opened with.</summary>
    protected T? InitialSelector { get; private set; }

    /// <summary>Whether the first page is built while the window opens. Not where tabs choose it.</summary>
    protected virtual bool NeedRebuildContentPanelsAfterOpen => true;
    protected abstract ECanvasType CanvasType { get; }

    /// <summary>The name of the place, or of the player whom the window is about. It stands before the name of the tab. Null for none.</summary>
    protected virtual string? Place => null;

    /// <summary>The pages, new for each opening.</summary>
    protected abstract List<IPanelContentResolver<T>> BuildPanelContentResolverList();
    protected abstract BasePanelContentWindow BuildWindow();
    protected virtual StandardContentWindowPanel BuildMainPanel() => Stage.Prefabs().Make<StandardContentWindowPanel>();
    protected virtual void PrepareMainPanel(StandardContentWindowPanel mainPanel) { }
    protected virtual void InternalOpen() { }

    /// <summary>Called when the window is asked for once more while it is open.</summary>
    protected virtual void RefreshWindow(T initialSelectorValue) { }

    public void Open(T initialSelectorValue)
    {
        if (IsWindowOpened) RefreshWindow(initialSelectorValue);
        else Build(initialSelectorValue);
        OpenEvent.Tell();
    }

    public virtual void CloseWindow()
    {
        if (MainPanel is { } panel)
        {
            foreach (var page in _userMenuPanelControllers) page.DeactivatePanel(this, panel, default, panelWillBeDestroyed: true);
            foreach (var page in _userMenuPanelControllers) page.DestroyPanel();
            panel.Object.Destroy();
        }
        _userMenuPanelControllers = [];
        Window?.Close();
        (MainPanel, Window, IsWindowOpened, _firstTimeTabSelected) = (null, null, false, true);
    }

    protected sealed override void OnDestroyed() => Leave();

    private void Leave()
    {
        CloseWindow();
        DestroyEvent.Tell();
    }

    public virtual void AddPanel(StandardContentWindowPanel newPanel, int panelIdentificator) => Window?.AddPanel(newPanel, panelIdentificator);
    public virtual void RemovePanel(int panelIdentificator) => Window?.RemovePanel(panelIdentificator);
    public StandardContentWindowPanel? GetPanel(int panelIdentificator) => Window?.GetPanel(panelIdentificator);

    protected virtual void RebuildContentPanels(T selector)
    {
        if (MainPanel is not { } panel) return;
        foreach (var page in _userMenuPanelControllers) page.DeactivatePanel(this, panel, selector, panelWillBeDestroyed: false);
        foreach (var page in _userMenuPanelControllers) page.ActivatePanel(this, panel, selector);
        if (!_firstTimeTabSelected) return;
        _firstTimeTabSelected = false;
        Stage.Prefabs().Run(ShowForTheFirstTime(Window!));
    }

    private void Build(T initialSelectorValue)
    {
        (IsWindowOpened, InitialSelector) = (true, initialSelectorValue);
        InternalOpen();
        _userMenuPanelControllers = BuildPanelContentResolverList();
        Window = BuildWindow();
        if (Place is { } place) Window.Title.NameBefore(place);
        Window.InitializeDialogWithoutShow(null);
        Window.CloseButtonClicked += Leave;
        MainPanel = BuildMainPanel();
        Window.AddPanel(MainPanel, BasePanelContentResolver.MainPanelId);
        PrepareMainPanel(MainPanel);
        if (NeedRebuildContentPanelsAfterOpen) RebuildContentPanels(initialSelectorValue);
    }

    /// <summary>Shows the window and its pages, over several frames. The window may have been closed or opened anew meanwhile.</summary>
    private IEnumerator<Wait> ShowForTheFirstTime(BasePanelContentWindow window)
    {
        yield return Wait.EndOfFrame;
        if (Window != window) yield break;
        foreach (var page in _userMenuPanelControllers.ToArray()) page.OnShowMainWindow();
        window.Show(CanvasType);
        yield return Wait.Frame;
        if (Window != window) yield break;
        foreach (var page in _userMenuPanelControllers.ToArray()) page.InitializeAfterFirstActivatePanel();
    }
}

/// <summary>Pages are chosen by tabs, whose ids are the numbers of an enumeration.</summary>
public abstract class BaseTabSelectorPanelContentWindowController<T> : BaseStaticPanelContentWindowController<T> where T : struct, Enum
{
    protected override bool NeedRebuildContentPanelsAfterOpen => false;

    /// <summary>Which of the tabs is chosen at first, counted from 0: the one that was asked for.</summary>
    protected virtual int SelectedControlTab => Math.Max(0, BuildControlTabs().FindIndex(tab => tab.Id == IdOf(InitialSelector)));

    protected abstract List<TabView> BuildControlTabs();

    protected override void PrepareMainPanel(StandardContentWindowPanel mainPanel)
    {
        mainPanel.OnTabSelected += tab => RebuildContentPanels((T)Enum.ToObject(typeof(T), tab.Id));
        mainPanel.SetTabs(BuildControlTabs(), maxVisibleTabsCount: 0, SelectedControlTab);
    }

    protected override void RefreshWindow(T initialSelectorValue) => MainPanel?.SetSelectedTabByTabId(IdOf(initialSelectorValue));

    private static int IdOf(T tab) => Convert.ToInt32(tab, System.Globalization.CultureInfo.InvariantCulture);
}
