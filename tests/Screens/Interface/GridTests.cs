/*
 * Checks the scrolling grid that reuses a few cells for a long list: what is in view, how it is
 * moved, and how choosing and filtering follow the data. Most tests use the 500 rows set up by the
 * constructor or call Show for another size, then change the scroll position or the list and let a
 * turn pass before looking. Visible works out from the places of the cells what a player would
 * see, so the grid is judged by its picture and not by its own word.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Things;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Tests.Interface;

public sealed class GridTests : IDisposable
{
    private const float RowHeight = 100;

    private readonly Player _player = new();
    private readonly SceneObject _holder;
    /// <summary>
    /// Replaced by each call of Show, so tests must read the field and not keep an older grid.
    /// </summary>
    private Grid<string> _grid;

    public GridTests()
    {
        _holder = _player.Canvas.Add("List");
        // A cell width of 0 gives a single column, so item i lies at i times RowHeight.
        _grid = Show(500, new(300, 450), new(0, RowHeight));
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(450, 20, 0)]
    [InlineData(500, 20, 0)]
    [InlineData(500, 7, 0)]
    [InlineData(333, 500, 0)]
    [InlineData(100, 500, 0)]
    [InlineData(40, 3, 0)]
    [InlineData(450, 500, 90)]
    public void The_last_item_is_seen_whole_at_any_height_and_the_first_one_after_going_back(float height, int count, float width)
    {
        Show(count, new(300, height), new(width, RowHeight));
        Assert.Equal("0", Visible().First());
        _grid.ScrollPos = 1;
        _player.Turn();
        Assert.Equal($"{count - 1}", Visible().Last());
        // The division rounds up to whole rows. In the last case three columns fit into 300, so
        // 500 items need 502 / 3 = 167 rows, and the end lies at 16700 - 450 = 16250.
        Assert.Equal(Math.Max(0, (count + _grid.Columns - 1) / _grid.Columns * RowHeight - height), _grid.Area.Offset.Y, tolerance: 0.1);
        _grid.ScrollPos = 0;
        _player.Turn();
        Assert.Equal("0", Visible().First());
    }

    [Theory]
    [InlineData(450)]
    [InlineData(70)] // lower than a row
    [InlineData(0)] // not laid out yet
    public void What_is_looked_for_comes_into_view_at_any_height(float height)
    {
        Show(50, new(300, height), new(0, RowHeight));
        // The last item, then the first, then one between, so the list has to move in both
        // directions.
        foreach (var item in (int[])[49, 0, 30])
        {
            _grid.Reveal($"{item}");
            _player.Turn();
            // At height 0 nothing can be in view; there the test only asks that Reveal does not
            // fail.
            if (height > 0) Assert.Contains($"{item}", Visible());
        }
    }

    [Fact]
    public void Long_lists_have_few_cells_and_each_shows_what_belongs_there()
    {
        foreach (var position in (float[])[0, 0.13f, 0.5f, 0.501f, 1, 0.77f, 0])
        {
            _grid.ScrollPos = position;
            _player.Turn();
            // The first row touched by the view and the one after the last. At the very end the
            // offset is 49550, which gives 495 and 500, so items 495 to 499 must be seen.
            var (first, end) = ((int)(_grid.Area.Offset.Y / RowHeight), (int)MathF.Ceiling((_grid.Area.Offset.Y + 450) / RowHeight));
            Assert.Equal(Enumerable.Range(first, end - first).Select(i => $"{i}"), Visible());
            // The number of cells depends on the height of the view, not on the 500 items: five
            // rows at least, with little to spare.
            Assert.InRange(_grid.ItemRenderers.Count, 5, 7);
        }
    }

    [Fact]
    public void It_is_moved_by_a_drag_that_swings_on_by_the_wheel_and_by_the_keys_and_a_drag_is_no_click()
    {
        var clicks = 0;
        _grid.OnItemClick += _ => clicks++;
        var (x, y) = _player.PlaceOf(_grid.Object);
        _player.Hand.Press(x, y);
        for (var i = 0; i < 10; i++)
        {
            // The pointer goes up by 20 in each frame, 200 in all, and pulls the list along; the
            // tolerance below allows for about half a step.
            _player.Hand.Point(x, y -= 20);
            _player.Turn();
        }
        var dragged = _grid.Area.Offset.Y;
        Assert.Equal(200, dragged, tolerance: 11);
        _player.Hand.Release(x, y);
        _player.Pass(0.3);
        Assert.True(_grid.Area.Offset.Y > dragged + 50, "It stops dead.");

        // The swing has to die down first, or it would be counted as movement by the wheel.
        _player.Pass(4);
        var before = _grid.Area.Offset.Y;
        _player.Hand.Turn(x, y, -1);
        _player.Pass(0.5);
        Assert.True(_grid.Area.Offset.Y > before + 30);
        before = _grid.Area.Offset.Y;
        _player.Click(_player.All<ScrollButtonsHandler>().Single().DownScrollButton);
        // A scroll button moves the list by exactly one row.
        Assert.Equal(before + RowHeight, _grid.Area.Offset.Y, tolerance: 0.1);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_list_that_shrinks_comes_back_to_what_is_left()
    {
        _grid.ScrollPos = 1;
        var list = _grid.DataProvider!;
        list.Replace(["a", "b", "c"]);
        _player.Turn();
        // Three rows need 300 of the 450 in view, so the offset must fall back from the far end to
        // 0.
        Assert.Equal((0, "a b c"), (_grid.Area.Offset.Y, string.Join(' ', Visible())));
        _player.Turn();
        // With nothing left to scroll the buttons must be gone; a missing button and a hidden one
        // both count.
        Assert.All([_player.All<ScrollButtonsHandler>().Single().DownScrollButton, _player.All<ScrollButtonsHandler>().Single().UpScrollButton], button => Assert.False(button?.Object.ActiveInTree ?? false));
    }

    [Fact]
    public void Changes_behind_the_players_back_are_seen_when_the_list_is_shown_again()
    {
        _holder.Active = false;
        // The list changes while its holder is inactive, so the grid can catch up only once it is
        // shown again.
        _grid.DataProvider!.Replace(["new"]);
        _player.Turn();
        _holder.Active = true;
        _player.Turn();
        Assert.Equal(["new"], Visible());
    }

    [Fact]
    public void The_chosen_item_stays_chosen_wherever_the_list_goes_and_clicks_can_be_forbidden()
    {
        _grid.Selectable = true;
        _player.Click(CellOf("1"));
        _grid.ScrollPos = 1;
        _player.Turn();
        // Item 1 is far out of view, and the cell that showed it may now serve another item, which
        // must not inherit the mark.
        Assert.DoesNotContain(_grid.ItemRenderers, cell => ((Cell)cell).IsChosen);
        _grid.ScrollPos = 0;
        _player.Turn();
        Assert.Equal("1", Assert.Single(_grid.ItemRenderers, cell => ((Cell)cell).IsChosen).Data);

        // Only item 3 passes, so a click on 2 leaves the choice at 1.
        _grid.ItemClickValidationEvent = click => click.IsValid = click.ItemRenderer.Data == "3";
        _player.Click(CellOf("2"));
        Assert.Equal("1", _grid.SelectedItem);
        _player.Click(CellOf("3"));
        Assert.Equal("3", _grid.SelectedItem);
    }

    [Fact]
    public void A_chosen_item_that_is_removed_is_followed_by_its_neighbour()
    {
        var (list, told) = (new ListWrapper<string>(["A", "B", "C"]), new List<string?>());
        var source = new SelectableScrollListDataSource<string>(list, _grid);
        source.ItemSelectedEvent += told.Add;
        source.Init();
        source.Selected = "B";
        list.RemoveItem("B");
        Assert.Equal("C", source.Selected);
        list.Clear();
        Assert.Null(source.Selected);
        list.AddItem("D");
        // Init tells of "A" and the assignment of "B". The step to "C" after the removal and the
        // fall to null are not told, but "D" is, as the first item of a list that had become
        // empty.
        Assert.Equal(["A", "B", "D"], told);
    }

    [Fact]
    public void A_page_follows_its_filter_and_says_when_nothing_is_left()
    {
        _player.Get<ShopPages>().Open(EThingTabType.WEAPON_TAB);
        _player.Pass(0.3);
        var panel = _player.All<ShopPanelContent>().Single();
        panel.ThingContentFilter.ExtendedFilter = false;
        // Scrolled to the end on purpose, so that the return to 0 after filtering can be seen.
        panel.ContentGrid.ScrollPos = 1;
        _player.Click(panel.ThingContentFilter.SearchInputField).Hand.Type("sword");
        _player.Turn(2);
        // Cells without data are spare ones and have no name to compare.
        string[] names = [.. panel.ContentGrid.ItemRenderers.Where(cell => cell.Data is not null).Select(cell => cell.Data!.ThingInfo!.Name)];
        Assert.Equal(0, panel.ContentGrid.ScrollPos);
        // Without this check an empty result would satisfy the one that follows.
        Assert.True(names.Length > 2);
        Assert.All(names, name => Assert.Contains("sword", name, StringComparison.OrdinalIgnoreCase));
        Assert.Null(_player.Stage.Find("EmptyContentText"));

        _player.Hand.Type("fish");
        _player.Turn(2);
        Assert.DoesNotContain(panel.ContentGrid.ItemRenderers, cell => cell.Data is not null);
        Assert.NotNull(_player.Stage.Find("EmptyContentText"));

        _player.Hand.Push(Engine.Input.Key.Enter); // Return leaves the field
        _player.Turn(2);
        Assert.Null(_player.Stage.Service<PointerSystem>().Keys.Writing);
    }

    [Fact]
    public void A_grid_narrower_than_a_cell_has_one_column()
    {
        Show(5, new(60, 300), new(100, RowHeight));
        Assert.Equal((1, "0"), (_grid.Columns, Visible().First()));
    }

    private Grid<string> Show(int count, Vector2 size, Vector2 cell)
    {
        foreach (var old in _holder.Children) old.Destroy();
        // A turn passes so that the destroyed grid is out of the way before the new one is built.
        _player.Turn();
        _holder.Rect().UpperLeft(100, 50, size.X + 36, size.Y);
        var inside = _holder.Add("Inside");
        inside.Rect().UpperLeft(0, 0, size.X, size.Y);
        _grid = inside.Grid(cell, Vector2.Zero, Cell.Build, withKeys: true);
        _grid.DataProvider = new([.. Enumerable.Range(0, count).Select(i => $"{i}")]);
        _player.Turn(2);
        return _grid;
    }

    /// <summary>What can be seen of the list, at least in part, as one reads.</summary>
    private string[] Visible()
    {
        // The foot of each cell is measured in the view's own space, where Y grows upwards. A cell
        // counts when more than 0.1 of it reaches into the view, so one that merely touches the
        // edge is left out. Rounding Y puts the cells of one row level, so that X then orders them
        // from left to right.
        var view = _grid.Rect();
        return [.. from cell in _grid.ItemRenderers
                   where cell.Data is not null
                   let foot = view.FromWorld(cell.Rect().ToWorld(Vector2.Zero))
                   where foot.Y < view.Height - 0.1 && foot.Y + cell.Rect().Height > 0.1
                   orderby -MathF.Round(foot.Y), foot.X
                   select cell.Data];
    }

    /// <summary>
    /// Fails when the item has no cell at the moment, so it has to be scrolled near first.
    /// </summary>
    private SceneObject CellOf(string item) => _grid.ItemRenderers.Single(cell => cell.Data == item).Object;

    /// <summary>
    /// The smallest cell that will do: a picture that can be clicked and a flag that tests can
    /// read.
    /// </summary>
    private sealed class Cell : ItemRenderer<string>, IGridItemSelection
    {
        public bool IsChosen { get; private set; }

        public static Cell Build(SceneObject on)
        {
            on.Add<Picture>();
            return on.Add<Cell>();
        }

        public void SetSelection(bool selected) => IsChosen = selected;
        /// <summary>
        /// A cell that gets no data hides itself, so spare cells are neither seen nor clicked.
        /// </summary>
        protected override void Show(string? data) => Object.Active = data is not null;
    }
}
