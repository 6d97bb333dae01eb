/*
 * Tests RecyclingList, which keeps row objects just for what is in view, and the DropDown that
 * shows its texts in such a list. The tests look at the screen from outside: TextOf finds the row
 * at a place and reads its label, so expected texts follow from the row height of 30. _filled
 * counts the calls of Fill for the list made in the constructor. A Turn is needed where clicks,
 * keys or a change of Count are to take effect.
 */
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Controls;

public class ListTests
{
    private readonly Player _player = new();
    private readonly RecyclingList _list;
    private int _filled;

    /// <summary>200 high with rows of 30: seven or eight of them are in view.</summary>
    public ListTests()
    {
        _list = MakeList(_player.Box(0, 0, 300, 200));
        _list.Fill = (row, item) => { _filled++; row.GetInTree<Label>()!.Text = $"{item}"; };
        _player.Turn();
    }

    /// <summary>
    /// The row made here is the pattern that the list repeats. Its Toggle is also how TextOf
    /// recognises a row.
    /// </summary>
    private static RecyclingList MakeList(SceneObject on)
    {
        on.Add<Mask>();
        var row = on.Add("Row");
        row.Rect().AlongTop(30);
        row.Add<Picture>();
        row.Add<Toggle>();
        row.Add("Text").Add<Label>();
        var list = on.Add<RecyclingList>();
        list.Row = row;
        return list;
    }

    private string TextAt(float y) => TextOf(10, y);

    private string TextOf(float x, float y)
    {
        // Find takes canvas units from the lower left corner, so 199 is the top line of the list
        // and 1 the bottom one.
        var row = _player.Stage.Service<CanvasSystem>().Find(new(x, y));
        // Gives an empty text both where nothing lies and where something other than a row does.
        return row?.Get<Toggle>() is null ? "" : row.GetInTree<Label>()!.Text;
    }

    [Fact]
    public void Of_ten_thousand_rows_only_those_in_view_exist()
    {
        _list.Count = 10_000;
        // The place y = 1 is 199 below the top, and 199 / 30 gives row 6.
        Assert.Equal(("0", "6"), (TextAt(199), TextAt(1)));
        for (var i = 0; i < 300; i++)
        {
            _player.Wheel(100, 100, i < 200 ? -3 : 2).Turn();
            // 200 / 30 is 6.7: seven rows when one begins exactly at the top, eight when the first
            // is cut off.
            Assert.InRange(_list.Shown.Count, 7, 8);
        }
        Assert.InRange(_list.Area.Content!.Object.Children.Count, 7, 10);
        _list.Area.Position = new(0, 0);
        Assert.Equal("9999", TextAt(1));
        _list.JumpTo(5000);
        Assert.Equal(("5000", "5006"), (TextAt(199), TextAt(1)));
    }

    [Fact]
    public void A_refill_begins_at_the_top_and_a_refresh_stays_where_it_is()
    {
        _list.Count = 100;
        _list.JumpTo(50);
        _filled = 0;
        _list.Refresh();
        // Equal counts mean that Refresh has filled each shown row once and made no detour over
        // others.
        Assert.Equal(("50", _list.Shown.Count), (TextAt(199), _filled));
        _list.Refill();
        Assert.Equal("0", TextAt(199));

        _list.JumpTo(90);
        // From row 90 down to three rows: the list has to come back to the top. They are 90 high,
        // so y = 50, which is 150 from the top, is empty.
        _list.Count = 3;
        _player.Turn();
        Assert.Equal(3, _list.Shown.Count);
        Assert.Equal(("0", ""), (TextAt(199), TextAt(50)));
        _list.Count = 0;
        _player.Turn();
        Assert.Empty(_list.Shown);
    }

    [Fact]
    public void A_list_that_was_filled_while_hidden_shows_its_rows_in_the_first_frame()
    {
        var page = _player.Box(400, 0, 300, 200);
        page.Active = false;
        var list = MakeList(page);
        list.Fill = (row, item) => row.GetInTree<Label>()!.Text = $"hidden {item}";
        list.Count = 20;
        list.Refill();
        _player.Turn();
        // One frame after showing must be enough, as the rows were asked for while the page was
        // inactive.
        page.Active = true;
        _player.Turn();
        Assert.Empty(_player.Errors);
        Assert.Equal("hidden 0", TextOf(450, 199));
    }

    // Drop-downs

    private DropDown MakeDropDown(float y)
    {
        var made = _player.Box<DropDown>(400, y, 200, 40);
        made.Caption = made.Object.Add("Caption").Add<Label>();
        var frame = made.Object.Add("List");
        // The frame is a pattern as well and stays hidden; opening shows the list without the test
        // activating it.
        frame.Active = false;
        frame.Rect().Fill();
        frame.Add<Picture>();
        var rows = frame.Add("Rows");
        rows.Rect().Fill(5);
        MakeList(rows);
        made.List = frame;
        made.Texts = [.. Enumerable.Range(0, 20).Select(i => $"Text {i}")];
        return made;
    }

    private int Roots => _player.Stage.Roots.Count;

    [Fact]
    public void A_drop_down_lies_above_everything_and_leaves_nothing_behind()
    {
        var below = 0;
        _player.Box<Button>(400, 0, 400, 300).Clicked += () => below++;
        var choice = MakeDropDown(300);
        // A cover on a very high canvas, just where the list will open. The row can be found and
        // clicked only if the list lies above this too.
        Canvas.Create(_player.Stage, "Dialog", 10_099).Object.Add("Cover").Add<Picture>().Rect().LowerLeft(400, 0, 400, 290);
        var (before, told) = (Roots, new List<int>());
        choice.Changed += told.Add;

        _player.Click(450, 320).Turn();
        Assert.True(choice.IsOpen);
        // Below the lower edge at 300 come a margin of 5, row 0 and half of row 1: 45 in all.
        Assert.Equal("Text 1", TextOf(450, 300 - 5 - 45));
        _player.Click(450, 300 - 5 - 45).Turn();
        Assert.Equal(("Text 1", before), (choice.Caption!.Text, Roots));
        Assert.Equal([1], told);

        _player.Click(450, 320).Turn();
        _player.Click(700, 310).Turn();
        Assert.Equal((false, before, 0), (choice.IsOpen, Roots, below));

        // Destroyed while open, the drop-down must take its list along.
        _player.Click(450, 320).Turn();
        choice.Object.Destroy();
        _player.Turn();
        Assert.Equal(before, Roots);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Near_the_foot_of_the_window_the_list_opens_upwards()
    {
        MakeDropDown(20);
        _player.Click(450, 30).Turn();
        // Upwards from the top edge at 60: a margin of 5 and half a row. The lowest is Text 7, so
        // eight rows are in view.
        Assert.Equal("Text 7", TextOf(450, 60 + 5 + 15));
    }

    [Fact]
    public void A_drop_down_answers_to_keys()
    {
        var choice = MakeDropDown(300);
        _player.Key(Key.Tab).Key(Key.Enter).Turn();
        Assert.True(choice.IsOpen);
        for (var i = 0; i < 12; i++) _player.Key(Key.Down);
        _player.Key(Key.Up).Turn();
        // Twelve steps down scroll until row 12 is the lowest of eight, and one up chooses row 11
        // without scrolling. It is the second from below, its middle 45 above the end of the rows.
        Assert.Equal("Text 11", TextOf(450, 300 - 5 - 8 * 30 + 45));
        _player.Key(Key.Escape).Turn();
        Assert.Equal((false, 11), (choice.IsOpen, choice.Chosen));
    }
}
