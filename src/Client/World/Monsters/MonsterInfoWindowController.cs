/*
 * Keeps one monster's data and shows it in a window with three tabs. ShowMonsterInfoDialog asks
 * the server and passes the answer to Show, which can also be called directly with a message. Show
 * stores the message and opens the General tab. Each Page handles a single tab: it builds fresh
 * content from the stored message when activated and clears the panel when left.
 */
namespace Ostrel.Client.World;

/// <summary>Opens the window about a kind of monster, and shows its pages.</summary>
public sealed class MonsterInfoWindowController : BaseTabSelectorPanelContentWindowController<EMonsterInfoTabs>
{
    private static readonly Vector2 Size = new(800, 560);

    /// <summary>
    /// Starts as an empty message, so Place has something to read before the first Show.
    /// </summary>
    private Tarvo3DMonsterInfoResponseMessage _monsterInfo = new();

    protected override ECanvasType CanvasType => ECanvasType.ModalWindowHigh;
    protected override string? Place => Stage.Resolve<ResourceStrings>().GetRaceName(_monsterInfo.Id);

    /// <summary>Asks the server about a kind, and opens the window with what it says.</summary>
    public void ShowMonsterInfoDialog(int raceId) => Ask(new Tarvo3DMonsterInfoRequest(raceId), Show, disableTwiceSendValue: raceId);

    /// <summary>Shows what the server tells of it.</summary>
    public void Show(Tarvo3DMonsterInfoResponseMessage monster)
    {
        CloseWindow(); // it may be open about another one
        // Has to be set before Open, because Place and the pages read this field.
        _monsterInfo = monster;
        Open(EMonsterInfoTabs.General);
    }

    public static BasePanelContentWindow BuildWindow(SceneObject on)
    {
        var window = on.Add<BasePanelContentWindow>();
        on.PanelWindow(window, Size);
        return window;
    }

    /// <summary>
    /// The name must match the one under which MonstersFeature registers the static BuildWindow.
    /// </summary>
    protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>("MonsterInfoWindowPrefab");

    protected override List<TabView> BuildControlTabs() =>
        [Tab(EMonsterInfoTabs.General, "general"), Tab(EMonsterInfoTabs.Loot, "loot"), Tab(EMonsterInfoTabs.Description, "description")];

    protected override List<IPanelContentResolver<EMonsterInfoTabs>> BuildPanelContentResolverList() =>
    [
        new Page(EMonsterInfoTabs.General, panel => panel.AddPanelContent(GeneralMonsterInfoPanelContent.Build).Init(_monsterInfo)),
        new Page(EMonsterInfoTabs.Loot, panel => panel.AddPanelContent(LootPanelContent.Build).Init(_monsterInfo.Id)),
        new Page(EMonsterInfoTabs.Description, panel => panel.AddPanelContent(MonsterInfoDescriptionPanelContent.Build).Init(_monsterInfo.Id)),
    ];

    /// <summary>
    /// The tab's id is the number of the enum value, and the name completes the caption key, as in
    /// messages.monsterinfo.tabs.loot.
    /// </summary>
    private TabView Tab(EMonsterInfoTabs tab, string name) => new((int)tab, $"messages.monsterinfo.tabs.{name}", Stage.Resolve<AtlasUtils>().GetMonsterInfoPanelTabs(tab));

    private sealed class Page(EMonsterInfoTabs own, Action<StandardContentWindowPanel> show) : BasePanelContentResolver<EMonsterInfoTabs>
    {
        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EMonsterInfoTabs tab)
        {
            // False tells the caller that this page does not handle the tab.
            if (tab != own) return false;
            show(mainPanel);
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EMonsterInfoTabs next, bool willBeDestroyed)
        {
            // Content stays if its own tab is selected again. Going from General to Loot clears
            // it, and so does the destruction of the window, whichever tab is next.
            if (next == own && !willBeDestroyed) return false;
            mainPanel.ClearContent();
            return true;
        }
    }
}

/// <summary>
/// Names the answer's code and type along with the request, which lets Ask hand a typed message to
/// Show.
/// </summary>
public sealed class Tarvo3DMonsterInfoRequest(int race)
    : BaseRequest<Tarvo3DMonsterInfoResponseMessage>(TARVO3D_MONSTER_INFO_REQUEST, TARVO3D_MONSTER_INFO_RESPONSE, new SingleIntMessage(race));
