/*
 * Pushes keys at the client and watches which button or window answers. The inventory door is led
 * to a counter, _bags, so a key that reaches it shows as a number and no window gets in the way.
 * The tests of the dialog go through Open, read the mapping on screen through Row and Rows, and
 * compare it with what is saved, through Stored; the two differ until OK is pressed.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using static Ostrel.Client.World.EHotkeyActions;

namespace Ostrel.Tests.Screens;

/// <summary>Keys that stand for buttons, and the dialog in which the player changes them.</summary>
public sealed class HotKeyTests : IDisposable
{
    private readonly Journey _journey = new();
    private int _bags;

    /// <summary>
    /// Has to be in place before the first key is pushed, or the bag would open instead of being
    /// counted.
    /// </summary>
    public HotKeyTests() => _journey.Get<Doors>().Lead<IUserData>(EMenuButton.Inventory, _ => _bags++);

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void A_key_clicks_its_button_in_the_same_frame_unless_that_is_covered_or_off()
    {
        // Pushed through Hand because Journey.Push turns two frames, and only one is allowed here.
        _journey.Client.Hand!.Push(Key.B);
        _journey.Turn();
        Assert.Equal(1, _bags);

        _journey.Stage.Dialogs().ShowErrorMessageBox("troop.error.accept");
        _journey.Turn(30).Push(Key.B);
        // The message box covers the button, so its key does nothing.
        Assert.Equal(1, _bags);

        _journey.Push(Key.Escape).Turn(30);
        // With the box gone, only the disabled buttons can hold back C and B now.
        _journey.Stage.Location()!.LeftBottomMenuScript!.DisableChatAndInventory();
        _journey.Push(Key.C).Push(Key.B).Turn(10);
        Assert.Equal((1, null), (_bags, _journey.Stage.Find<ChatWindow>()));
    }

    [Fact]
    public void The_key_of_the_large_map_closes_it_again()
    {
        _journey.Click("undergroundGate_l").Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(10);
        // The second round shows that closing by key leaves the map ready to be opened again.
        for (var times = 0; times < 2; times++)
        {
            _journey.Push(Key.M).Until(() => _journey.Stage.Find<GlobalMapDialog>() is not null).Turn(40);
            _journey.Push(Key.M).Until(() => _journey.Stage.Find<GlobalMapDialog>() is null);
        }
    }

    [Fact]
    public void A_key_that_is_taken_changes_places_and_counts_from_OK_on()
    {
        Open();
        // C belonged to the chat and B to the inventory, so the two trade keys and neither action
        // is left without one.
        _journey.Click(Row(Inventory)).Push(Key.C);
        Assert.Equal((Key.B, Key.C), (Row(Chat).Entry.KeyCode, Row(Inventory).Entry.KeyCode));
        Assert.Null(Stored(Chat));
        _journey.Click("OkButton").Turn(30).Push(Key.C).Turn(10);
        Assert.Equal(1, _bags);
        // Only the two changed actions are written. The map keeps its default and has nothing
        // stored.
        Assert.Equal(("B", "C", null), (Stored(Chat), Stored(Inventory), Stored(Map)));

        Open();
        // Leaving by Cross drops the reset, so C still opens the bag and the stored keys stay as
        // they were.
        _journey.Click("ResetToDefaultButton").Click("Cross").Turn(30).Push(Key.C).Turn(10);
        Assert.Equal(2, _bags);
        Assert.Equal("B", Stored(Chat));
    }

    [Fact]
    public void Only_a_row_that_was_chosen_waits_for_a_key_and_Esc_ends_that()
    {
        Open();
        // With no row waiting, these keys may move the focus but must not change an entry.
        foreach (var key in (Key[])[Key.X, Key.Down, Key.Tab]) _journey.Push(key);
        Assert.Equal(HotkeyMapping.Hotkeys, Rows.Select(static row => row.Entry));
        // Enter makes the focused row wait, and Escape ends only the waiting: Rows below still
        // needs the dialog to be open.
        _journey.Push(Key.Enter).Push(Key.Escape).Turn(30);
        Assert.DoesNotContain(Rows, static row => row.Selected);
        // Keys that otherwise move or confirm are taken as plain keys while a row waits, even
        // Enter itself.
        foreach (var key in (Key[])[Key.Down, Key.Space, Key.Enter])
        {
            _journey.Push(Key.Enter).Push(key); // on the same row
            Assert.Single(Rows, row => row.Entry.KeyCode == key);
        }
        // No row waits any more, so this Escape closes the dialog, and the keys tried above are
        // dropped: the chat is still on C.
        _journey.Push(Key.Escape).Turn(30);
        Assert.Null(_journey.Stage.Find<HotkeysDialog>());
        Assert.Equal(Key.C, _journey.Get<HotkeyDispatcher>().GetKeyCodeByAction(Chat));
    }

    [Fact]
    public void Return_means_the_dialog_until_a_row_was_chosen()
    {
        Open();
        _journey.Push(Key.Enter).Turn(30);
        Assert.Null(_journey.Stage.Find<HotkeysDialog>());
    }

    /// <summary>As a player does it: through the settings.</summary>
    private void Open() => _journey.Click(_journey.Stage.Location()!.LeftBottomMenuScript!.SetupMenuButton).Until(() => _journey.Stage.Find("HotkeysButton") is not null).Turn(30).Click("HotkeysButton").Turn(30);

    private HotkeyWidget Row(EHotkeyActions action) => Rows.Single(row => row.Entry.ActionType == action);

    /// <summary>
    /// Read afresh on each use, and only while the dialog is open; otherwise there is nothing to
    /// search.
    /// </summary>
    private List<HotkeyWidget> Rows
    {
        get
        {
            var rows = new List<HotkeyWidget>();
            _journey.Stage.Find<HotkeysDialog>()!.Object.GetAllInTree(rows);
            return rows;
        }
    }

    /// <summary>
    /// An empty entry counts as not stored, so null means that the default applies.
    /// </summary>
    private string? Stored(EHotkeyActions action) => _journey.Get<PlayerPrefsUtils>().GetKeyMapping($"{action}") is { Length: > 0 } key ? key : null;
}
