/*
 * Opens, switches and closes windows with tabs and checks what their pages go through. The
 * constructor registers the prefab "Pages", which Window makes by that name, and Window supplies a
 * tab and a Page for each value of EPage. The pages write "on", "shown", "off" and "gone" into
 * _seen, so a test can compare the order of events. Other tests leave the controller out and set
 * tabs on a StandardContentWindowPanel directly.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// Starts at 1 so that default, which is 0, names no page. Open(default) therefore asks for
    /// none in particular and gets the first.
    /// </summary>
    private enum EPage { First = 1, Second, Third }

    private readonly Player _player = new();
    private readonly List<string> _seen = [];
    private readonly Window _window;

    public WindowTests()
    {
        _player.Stage.Prefabs().Add(on =>
        {
            var window = on.Add<BasePanelContentWindow>();
            on.PanelWindow(window, new(600, 400));
            return window;
        }, "Pages");
        _window = new(_seen) { Stage = _player.Stage };
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_window_appears_with_its_first_page_and_the_scene_rests_until_it_closes()
    {
        _window.Open(default);
        Assert.Equal(["First on"], _seen);
        // The page is turned on within Open, but the window has no canvas until frames have run,
        // and only then is the page told that it is shown.
        Assert.Null(_window.Window!.Canvas);
        _player.Turn(3);
        Assert.Equal(["First on", "First shown"], _seen);
        Assert.Equal(("ModalWindowCanvas", false, "First"), (_window.Window.Canvas!.Object.Name, _player.Canvas.Active, _window.Window.Title.Text));

        _player.Hand.Push(Key.Escape);
        _player.Turn(2);
        // The page is turned off before it is destroyed. The slice skips the two entries from the
        // opening.
        Assert.Equal((true, false, "First off, First gone"), (_player.Canvas.Active, _window.IsWindowOpened, string.Join(", ", _seen[2..])));
        Assert.Empty(_player.All<BasePanelContentWindow>());
    }

    [Fact]
    public void Tabs_switch_pages_and_the_chosen_one_is_left_alone()
    {
        _window.Open(default);
        _player.Turn(3);
        _seen.Clear();
        var panel = _window.GetPanel(1)!;
        _player.Click(panel.GetTab((int)EPage.Second)!).Click(panel.GetTab((int)EPage.Second)!);
        Assert.Equal(["First off", "Second on"], _seen);
        // Opening without a page while the window is open must leave the chosen page alone, so
        // _seen stays at two entries.
        _window.Open(default);
        Assert.Equal(2, _seen.Count);
    }

    [Fact]
    public void It_opens_with_the_page_that_was_asked_for_and_turns_to_it_when_it_is_open()
    {
        _window.Open(EPage.Third);
        _player.Turn(3);
        Assert.Equal(["Third on", "Third shown"], _seen);
        // A page that is named does switch an open window, unlike default.
        _window.Open(EPage.Second);
        Assert.Equal(["Third off", "Second on"], _seen[2..]);
    }

    [Fact]
    public void Without_tabs_the_page_has_the_whole_window_and_a_tab_without_a_picture_shows_its_name()
    {
        var panel = _player.Stage.Prefabs().Make<StandardContentWindowPanel>(parent: _player.Canvas);
        _player.Turn();
        Assert.Equal(_player.Canvas.Rect().Height, panel.PanelContentParent.Rect().Height);
        panel.SetTabs([new(1, "Friends", null)], 0, 0);
        _player.Turn();
        // The tabs must take at least 40 units of height from the page, yet leave it some.
        Assert.InRange(panel.PanelContentParent.Rect().Height, 1, _player.Canvas.Rect().Height - 40);
        Assert.Equal("Friends", panel.GetTab(1)!.GetInTree<Label>()!.Text);
    }

    /// <summary>The last thing of a kind was taken, and with it goes its tab.</summary>
    [Fact]
    public void New_tabs_stand_in_place_of_the_old_ones()
    {
        var panel = _player.Stage.Prefabs().Make<StandardContentWindowPanel>(parent: _player.Canvas);
        TabView[] tabs = [new(1, "Gear", null), new(2, "Potions", null), new(3, "Fur", null)];
        panel.SetTabs(tabs, 0, 2);
        panel.SetTabs(tabs[..2], 0, 0);
        _player.Turn();
        // A tab kept from the first call would appear here as an additional child. The click that
        // follows shows that the new tabs answer too.
        Assert.Equal(["Gear", "Potions"], panel.TabPanel!.Object.Children.Select(tab => tab.GetInTree<Label>()?.Text));
        _player.Click(panel.GetTab(2)!);
        Assert.Equal(2, panel.SelectedTab?.Id);
    }

    [Fact]
    public void Opened_closed_and_opened_again_in_one_frame_it_is_shown_once()
    {
        // No frame runs between these three calls, so they have to settle together into one window
        // whose page is shown once.
        _window.Open(default);
        _window.CloseWindow();
        _window.Open(default);
        _player.Turn(4);
        Assert.Single(_player.All<BasePanelContentWindow>());
        Assert.Equal(1, _seen.Count(what => what == "First shown"));
        _window.CloseWindow();
        _player.Turn(2);
        // A single close must be enough to bring the scene back. Were the first opening still
        // counted, the scene would stay hidden.
        Assert.True(_player.Canvas.Active);
        Assert.Null(_player.Stage.Find("ModalWindowCanvas"));
    }

    [Fact]
    public void A_window_over_another_leaves_the_scene_hidden_until_both_are_gone()
    {
        _window.Open(default);
        _player.Turn(3);
        // A second controller on the same stage. Closing it may only uncover the first window, not
        // the scene, which returns with the last window.
        var second = new Window(_seen) { Stage = _player.Stage };
        second.Open(default);
        _player.Turn(3);
        second.CloseWindow();
        _player.Turn(2);
        Assert.True(_window.Window!.Object.ActiveInTree);
        Assert.False(_player.Canvas.Active);
        _window.CloseWindow();
        _player.Turn(2);
        Assert.True(_player.Canvas.Active);
    }

    [Theory]
    [InlineData(5, 0, 5, 0)]
    [InlineData(7, 5, 7, 0)]
    [InlineData(8, 5, 3, 5)]
    [InlineData(8, 2, 2, 6)]
    public void Tabs_that_do_not_fit_are_reached_by_keys(int tabs, int places, int buttons, int last)
    {
        var panel = _player.Stage.Prefabs().Make<StandardContentWindowPanel>(parent: _player.Canvas);
        panel.SetTabs([.. Enumerable.Range(1, tabs).Select(id => new TabView(id, $"{id}", null))], places, 0);
        Assert.Equal(buttons, _player.All<TabButton>().Length);
        // 100 lies far past the end and is cut to the number of tabs less the number of buttons: 8
        // tabs with 3 buttons stop at 5, so the buttons show indexes 5, 6 and 7. Where all the
        // tabs have buttons, as with 7 tabs in 5 places, it stays at 0.
        panel.TabPanel!.Scroll = 100;
        Assert.Equal(last, panel.TabPanel.Scroll);
        Assert.Equal(tabs - 1, _player.All<TabButton>().Max(button => button.Index));
    }

    private sealed class Window(List<string> seen) : BaseTabSelectorPanelContentWindowController<EPage>
    {
        protected override ECanvasType CanvasType => ECanvasType.ModalWindow;
        protected override BasePanelContentWindow BuildWindow() => Stage.Prefabs().Make<BasePanelContentWindow>("Pages");
        /// <summary>
        /// The number of the page serves as the id of its tab, which is why tests can look a tab up
        /// with GetTab((int)EPage.Second).
        /// </summary>
        protected override List<TabView> BuildControlTabs() => [.. Enum.GetValues<EPage>().Select(page => new TabView((int)page, $"{page}", null))];
        protected override List<IPanelContentResolver<EPage>> BuildPanelContentResolverList() => [.. Enum.GetValues<EPage>().Select(page => new Page(page, seen))];
    }

    private sealed class Page(EPage page, List<string> seen) : BasePanelContentResolver<EPage>
    {
        public override void InitializeAfterFirstActivatePanel()
        {
            // Keeps a page that is not on from reporting itself: opened at Third, the window may
            // only record "Third shown".
            if (PanelActive) seen.Add($"{page} shown");
        }

        public override void DestroyPanel()
        {
            // Only First writes its end, so the list stays short and does not depend on what
            // happens to the pages that were not opened.
            if (page == EPage.First) seen.Add($"{page} gone");
        }

        protected override bool InternalActivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EPage selected)
        {
            // A page answers false and leaves the panel untouched when another one is wanted, so
            // only the chosen page adds content.
            if (selected != page) return false;
            mainPanel.AddPanelContent(on => on.Add<BaseContentPanel>());
            seen.Add($"{page} on");
            return true;
        }

        protected override bool InternalDeactivatePanel(IPanelContentWindowController parent, StandardContentWindowPanel mainPanel, EPage next, bool willBeDestroyed)
        {
            // Choosing the page that is already on changes nothing, so a second click on its tab
            // records nothing. When the window is being destroyed the page must go off even if it
            // is the next one, or "off" would be missing before "gone".
            if (next == page && !willBeDestroyed) return false;
            mainPanel.ClearContent();
            seen.Add($"{page} off");
            return true;
        }
    }
}
