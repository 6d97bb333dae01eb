using Ostrel.Client.World;

namespace Ostrel.Client.Things;

/// <summary>The hero's own window: what he wears and carries, what he is and can do. Its pages are chosen at the left side.</summary>
public sealed class UserMenuPanelContentWindow : BasePanelContentWindow
{
    /// <summary>Of the main panel where the bag stands beside it.</summary>
    public const float MainPanelWidth = 578;

    private const float RailWidth = 76;

    [ThreadStatic] private static UserMenuPanelContentWindow? _instance; // several games may run side by side, each on its thread

    /// <summary>The one that is open, if any.</summary>
    public static UserMenuPanelContentWindow? Instance => _instance;

    public static UserMenuPanelContentWindow Build(SceneObject on)
    {
        var window = on.Add<UserMenuPanelContentWindow>();
        UserCurrencyPanel.BesideTitle(on.PanelWindow(window));
        window.CloseButton!.OnKey(EHotkeyActions.Inventory);
        window.PanelParent.Add<Row>().Spacing = 20;
        return window;
    }

    /// <summary>The panel with the tabs of the window. The page lies to their right.</summary>
    public static StandardContentWindowPanel BuildMainPanel(SceneObject on)
    {
        var panel = on.Add<StandardContentWindowPanel>();
        var tabs = on.Add("TabPanel").Add<Column>();
        tabs.Spacing = on.Skin().Gap;
        (tabs.Rect().AnchorMin, tabs.Rect().AnchorMax) = (Vector2.Zero, new(0, 1));
        (tabs.Rect().OffsetMin, tabs.Rect().OffsetMax) = (Vector2.Zero, new(RailWidth, -10));
        panel.TabPanel = tabs.Object.Add<TabPanel>();
        panel.TabPanel.TabPrefab = TabButton.BuildUpright;
        panel.PanelContentParent = on.Add("PanelContent");
        panel.PanelContentParent.Rect().Fill(new Edges(RailWidth + on.Skin().Space, 10, 0, 0));
        panel.TakeWholeWidth();
        return panel;
    }

    /// <summary>The tabs, in their order.</summary>
    public static List<TabView> Tabs(AtlasUtils atlases)
    {
        const int firstHint = 30;
        (EUserMenuTabs Tab, string Name)[] tabs = [(EUserMenuTabs.Inventory, "inventory"), (EUserMenuTabs.Stats, "params"),
            (EUserMenuTabs.Skills, "skills"), (EUserMenuTabs.SpellBook, "spellbook"), (EUserMenuTabs.Professions, "professions")];
        return [.. tabs.Select((one, i) =>
            new TabView((int)one.Tab, $"messages.usermenu.tabs.{one.Name}", atlases.GetCharacterMenuLeftPanelTabs(one.Tab)) { HintId = firstHint + i })];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _instance = this;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_instance == this) _instance = null;
    }
}

/// <summary>How panels share the width of the window.</summary>
public static class PanelWidths
{
    /// <summary>Leaves room for the bag beside it.</summary>
    public static void TakeWidth(this StandardContentWindowPanel panel, float width)
    {
        var item = panel.Object.Need<LayoutItem>();
        (item.MinimumWidth, item.PreferredWidth, item.ShareOfWidth) = (width, width, 0);
    }

    public static void TakeWholeWidth(this StandardContentWindowPanel panel)
    {
        var item = panel.Object.Need<LayoutItem>();
        (item.MinimumWidth, item.PreferredWidth, item.ShareOfWidth) = (0, 0, 1);
    }
}
