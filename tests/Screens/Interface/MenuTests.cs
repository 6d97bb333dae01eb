/*
 * Checks where a context menu opens, how an item is chosen and what ends the menu. The constructor
 * lays out a row as the anchor, and Late is the resolver, which holds its items back until a test
 * calls Answer. A test thus decides whether the answer comes before a frame, after it or too late.
 * Then it turns frames and reads the geometry, the open menus or the actions noted in Late.Done.
 * xUnit makes a new instance for each case, so the state starts afresh.
 */
using Ostrel.Client.Interface;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Interface;

public sealed class MenuTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Late _late = new();
    private readonly SceneObject _row;

    public MenuTests()
    {
        _row = _player.Canvas.Surface("row");
        _row.Rect().UpperLeft(600, 500, 200, 40);
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The rows lie near the top, in the middle, near the bottom, where 670 and a height of 40 make
    /// 710 of 720, and near the left edge.
    /// </summary>
    [Theory]
    [InlineData(600, 20)]
    [InlineData(600, 300)]
    [InlineData(600, 670)]
    [InlineData(30, 300)]
    public void A_menu_fits_into_the_window_wherever_its_row_is_and_points_at_it(float left, float top)
    {
        _row.Rect().UpperLeft(left, top, 200, 40);
        var menu = ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Left);
        _player.Turn();
        _late.Answer("Write", "Trade", "Ignore", "Remove", "Greet", "Wave");
        _player.Turn();
        var (lower, upper) = (menu.Rect().ToWorld(Vector2.Zero), menu.Rect().ToWorld(menu.Rect().Size));
        Assert.InRange(lower.Y, 0, 720);
        // Six items must give at least 200 of height, so a menu squeezed to fit fails as well.
        Assert.InRange(upper.Y, lower.Y + 200, 720);
        var arrow = _player.Stage.Find("ContextMenuArrow")!.Rect();
        // The row is 40 high, so (0, 20) is the middle of its left edge. The middle of the arrow's
        // right edge has to touch it, with less than 1 of difference.
        Assert.Equal(_row.Rect().ToWorld(new(0, 20)), arrow.ToWorld(new(arrow.Width, arrow.Height / 2)), (one, other) => Vector2.Distance(one, other) < 1);
        // The menu has to begin at least 200 left of the row if there is room: for 600 the limit
        // is 400. For 30 it would be -170, so Max makes it 0 and the menu must start at the
        // window's edge.
        Assert.InRange(lower.X, 0, Math.Max(0, left - 200));
        // The menu reaches at least to the arrow's left edge, so no gap opens between them.
        Assert.True(upper.X >= arrow.ToWorld(Vector2.Zero).X);
    }

    /// <summary>It opens where a word was clicked. A second click there must not choose what has just appeared.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(300)]
    [InlineData(700)]
    public void A_menu_never_opens_below_the_pointer(float height)
    {
        var pointer = new Vector2(600, height);
        var menu = ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Top, pointer);
        _player.Turn();
        _late.Answer("Write", "Trade", "Ignore", "Remove", "Greet", "Wave");
        _player.Turn(2);
        // Measured after the items have come, since they change the size of the menu.
        Assert.False(menu.Rect().Contains(pointer));
        Assert.InRange(menu.Rect().ToWorld(menu.Rect().Size).Y, 200, 720);
    }

    [Fact]
    public void An_item_is_done_once_and_the_menu_goes_with_its_arrow()
    {
        ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Left);
        _late.Answer("Write", "Trade");
        _player.Turn();
        // Clicks go to the label's parent, which is the item. It is fetched before the first
        // click, because the menu is gone afterwards.
        var trade = _player.All<Label>().Single(label => label.Text == "Trade").Object.Parent!;
        _player.Click(trade).Click(trade);
        Assert.Equal(["Pip: Trade"], _late.Done);
        Assert.Empty(Open);
        Assert.Null(_player.Stage.Find("ContextMenuArrow"));
    }

    [Fact]
    public void Whoever_opens_it_by_keys_chooses_by_keys_and_is_back_where_he_was()
    {
        // The button lets the row hold the focus, which the menu must give back at the end.
        _row.Add<Button>();
        _player.Keys.Focus(_row);
        ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Left);
        _late.Answer("Write", "Trade", "Ignore");
        _player.Turn();
        // One Down leads to the second item, so the first counts as current from the start.
        _player.Hand.Push(Key.Down);
        _player.Hand.Push(Key.Enter);
        _player.Turn(2);
        Assert.Equal(["Pip: Trade"], _late.Done);
        Assert.Equal(_row, _player.Keys.Focused);
    }

    [Fact]
    public void Names_are_shown_as_they_are_written_and_a_turned_wheel_ends_the_menu()
    {
        var menu = ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Left);
        _late.Answer("<b>Pip</b>");
        _player.Turn();
        Assert.Equal("<b>Pip</b>", menu.Object.Child("MenuItem")!.GetInTree<Label>()!.ShownText);
        // The wheel is turned at (300, 300), away from the row, which begins at (600, 500).
        _player.Hand.Turn(300, 300, -1);
        _player.Turn(2);
        Assert.Empty(Open);
    }

    [Fact]
    public void There_is_one_menu_at_a_time_and_what_comes_too_late_is_not_shown()
    {
        ContextMenu.ShowContextMenu(_row, _late, "Pip", EContextMenuSide.Left);
        var second = new Late();
        var menu = ContextMenu.ShowContextMenu(_row, second, "Alda", EContextMenuSide.Top);
        _player.Turn(2);
        // The first resolver answers when its menu has already been replaced. Its item must not
        // turn up in the second menu, whose own answer comes just after.
        _late.Answer("Late");
        second.Answer("Write");
        _player.Turn();
        Assert.Equal(menu, Assert.Single(Open));
        Assert.DoesNotContain(_player.All<Label>(), label => label.Text == "Late");
        _player.Hand.Push(Key.Escape);
        _player.Turn(2);
        Assert.Empty(Open);
        ContextMenu.ShowContextMenu(_row, second, "Alda", EContextMenuSide.Top);
        // A click in the corner, off the menu, ends it just as Escape did above.
        _player.Turn().Hand.Click(5, 5);
        _player.Turn(2);
        Assert.Empty(Open);
    }

    [Fact]
    public void A_menu_goes_with_the_window_that_it_belongs_to()
    {
        var box = _player.Get<DialogFactory>().ShowErrorMessageBox("?");
        _player.Pass(0.3);
        // The anchor is a button inside the message box, so closing the box has to take the menu
        // along.
        ContextMenu.ShowContextMenu(box.MbOkButton.Object, _late, "?", EContextMenuSide.Left);
        box.Close();
        _player.Turn(2);
        Assert.Empty(Open);
        Assert.Null(_player.Stage.Find("MessageBoxCanvas"));
    }

    /// <summary>
    /// Searches the whole tree at each use, and so counts menus and not just the newest one.
    /// </summary>
    private ContextMenu[] Open => _player.All<ContextMenu>();

    /// <summary>A menu whose answer comes when the test says so.</summary>
    private sealed class Late : IAsyncContextMenuResolver
    {
        private sealed record Who(string Name) : IContextMenuData;

        public event Action<IReadOnlyList<ContextMenuItemDto>>? OnItemsReady;
        public List<string> Done { get; } = [];

        /// <summary>
        /// Each item's id is its position, so "Write" and "Trade" get 0 and 1. With nobody
        /// listening the call does nothing.
        /// </summary>
        public void Answer(params string[] items) => OnItemsReady?.Invoke([.. items.Select((item, id) => new ContextMenuItemDto(id, item))]);
        public IContextMenuData Convert(object obj) => new Who((string)obj);
        public string? GetMenuCaption(IContextMenuData contextData) => null;
        /// <summary>
        /// Left empty on purpose of the delay: the items come through OnItemsReady when Answer is
        /// called.
        /// </summary>
        public void BeginGetItems(IContextMenuData contextData) { }
        /// <summary>
        /// Notes the caller's name and the item, as in "Pip: Trade", so a test sees both who and
        /// what, and how often.
        /// </summary>
        public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto) => Done.Add($"{((Who)contextMenuData).Name}: {menuItemDto.Name}");
    }
}
