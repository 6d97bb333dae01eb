/*
 * Follows keys through a running game to see whether the chat line, a window, an invitation or a
 * menu takes them. Tests bring things up by keys, by clicks or by messages through Hero.Send, let
 * frames pass with Turn or Until, and push keys. They then check the text, the focus, which
 * windows are open and how many requests Asked counts. xUnit makes a new instance for each test
 * and each theory case, so no Journey is shared, and Dispose ends it.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Interface;

/// <summary>Which window hears a key, and when.</summary>
public sealed class KeysTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    /// <summary>
    /// Searched anew at each use, so it turns null as soon as the box has gone.
    /// </summary>
    private ConfirmMessageBox? Box => _journey.Stage.Find<ConfirmMessageBox>();

    /// <summary>
    /// Sends the same number and name each time, so two calls count as invitations by one player.
    /// </summary>
    private void Invite() => _journey.Hero.Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = "Anna" });

    [Fact]
    public void Whoever_writes_is_disturbed_by_nothing_that_opens()
    {
        _journey.Click("undergroundGate_l").Until(() => _journey.Arrivals == 2);
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        var line = _journey.Stage.Find<ChatWindow>()!.ChatInputField;
        _journey.Click(line);
        // Six messages, each of which brings something to the screen or tries to. The daily task
        // is reported as complete, 3 of 3.
        Action[] arrivals =
        [
            Invite,
            () => _journey.Hero.Send(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = 1, Invitator = "Anna" }),
            () => _journey.Hero.Send(TOURNAMENT_CONFIRM_RESPONSE, new TournamentConfirmResponseMessage { TournamentId = 1, RegistratorLogin = "Anna" }),
            () => _journey.Hero.Send(SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(31, 1)] }),
            () => _journey.Hero.Send(SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "News", Message = "News" }),
            () => _journey.Hero.Send(TARVO3D_DAILY_TASKS_PROGRESS_RESPONSE, new DailyTasksProgressResponseMessage { ProgressTasks = [new() { TaskId = 3, Counter = 3, MaxCounter = 3 }] }),
        ];
        foreach (var arrive in arrivals)
        {
            arrive();
            // Writes at the very moment of the arrival, and again 40 frames later when whatever
            // came has had time to open.
            _journey.Client.Hand!.Type("To");
            // Push gives the bare key and Type the character. Shift and T must neither trigger
            // anything nor add text, so a round adds "ToT" and six rounds make 18 letters.
            _journey.Turn(40).Push(Key.LeftShift).Push(Key.T).Client.Hand!.Type("T");
            _journey.Turn(2);
        }
        Assert.Equal(string.Concat(arrivals.Select(_ => "ToT")), line.Text);
        // Shows that something did open meanwhile; otherwise an undisturbed line would prove
        // nothing.
        Assert.NotNull(ScoutingDialog.CurrentInstance);
        // The first Return sends the line, which the wait sees as one chat request. The second
        // Return and Escape come when it has been sent, and leave the cursor free again.
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Push(Key.Enter).Push(Key.Escape).Turn(30);
        Assert.Equal("", line.Text);
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null); // it takes the whole screen, so it has waited
        // None of the keys above, Return and Escape included, may have answered an invitation or
        // begun the fight.
        foreach (var answer in (string[])[nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST), nameof(JOIN_MERCENARY_INVITATION_REQUEST), nameof(TOURNAMENT_CONFIRM_REQUEST), nameof(GLOBALMAP_COMBAT_REQUEST)])
            Assert.Equal(0, _journey.Asked(answer));
    }

    /// <summary>Before a click into it, or Tab, Return and Esc act as if it weren't there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_invitation_is_answered_only_by_a_key_that_is_meant_for_it(bool isByTab)
    {
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        Invite();
        // Even 200 frames after the box has come, Return and Escape go past it: Escape closes the
        // bag, and the box stays.
        _journey.Until(() => Box is not null).Turn(200).Push(Key.Enter).Turn(30).Push(Key.Escape).Turn(30);
        Assert.Equal((null, true), (_journey.Stage.Find<InventoryPanelContent>(), Box is not null));
        // Return now puts the cursor into a line to write in and accepts nothing.
        _journey.Push(Key.Enter).Turn(30);
        Assert.Equal((true, 0), (_journey.Client.Pointer.Keys.Writing is not null, _journey.Asked(nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST))));
        _journey.Push(Key.Escape);
        // Two ways to turn to the box: Tab until its OK button has the focus, or a click on its
        // caption, which is no button. After either, Return means OK.
        if (isByTab)
            while (_journey.Client.Pointer.Keys.Focused != Box!.MbOkButton.Object) _journey.Push(Key.Tab);
        else _journey.Click(Box!.CaptionText);
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST)) == 1);
    }

    /// <summary>The chat comes out over the bag that has hidden it, and goes back with the cursor.</summary>
    [Fact]
    public void The_line_lies_over_windows_while_it_has_the_cursor()
    {
        // Escape gives up the cursor but leaves the chat window there, so that the bag has
        // something to hide.
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30).Push(Key.Escape).Turn(2);
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30).Push(Key.C).Turn(2).Client.Hand!.Write("look at my new hat");
        _journey.Turn(2);
        var line = _journey.Stage.Find<ChatWindow>()!.ChatInputField;
        // The text alone would not do, since a covered line could take letters too; IsSeen checks
        // that it is visible.
        Assert.Equal(("look at my new hat", true), (line.Text, _journey.Stage.Service<CanvasSystem>().IsSeen(line.Object)));
        // The first Escape belongs to the chat: the line goes out of sight and the bag stays open.
        // The next one closes the bag, and the line is active again.
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Push(Key.Escape).Turn(2);
        Assert.Equal((false, true), (line.Object.ActiveInTree, _journey.Stage.Find<InventoryPanelContent>() is not null));
        _journey.Push(Key.Escape).Turn(30);
        Assert.Equal((true, null), (line.Object.ActiveInTree, _journey.Stage.Find<InventoryPanelContent>()));
    }

    [Fact]
    public void Whoever_answers_an_invitation_goes_on_writing()
    {
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Invite();
        Invite();
        _journey.Until(() => Box is not null).Turn(70);
        // The click goes to the box and not to the line, and the line is not clicked again before
        // typing. "Yay" arrives only if the cursor is back there.
        _journey.Click(Box!.MbCancelButton).Turn(5);
        Assert.Null(Box); // a second invitation by the same player replaces the first
        _journey.Client.Hand!.Type("Yay");
        _journey.Turn(2);
        Assert.Equal("Yay", _journey.Stage.Find<ChatWindow>()!.ChatInputField.Text);
    }

    [Fact]
    public void Arrows_lead_past_a_grey_line_of_a_menu()
    {
        var menu = ContextMenu.ShowContextMenu(_journey.Stage.Location()!.LeftBottomMenuScript!.InventoryMenuButton.Object, new Menu(), "Anna", EContextMenuSide.Top);
        _journey.Get<HintManager>().GetHintProvider(EHintType.TOPPANEL)!.ShowHint(EHintType.TOPPANEL, 1, 0, new(300, 300), null); // where the mouse rests
        // The middle item is grey. Wherever the single presses lead, the focus has to end on the
        // last item and not be held up at the grey one.
        for (var i = 0; i < 3; i++) _journey.Turn(60).Push(Key.Down);
        Assert.Equal(menu.Object.Children.Last(), _journey.Client.Pointer.Keys.Focused);
    }

    /// <summary>
    /// Gives its items at once. WhyNot is what makes the second one grey, and the callback can be
    /// empty because the test moves the focus without choosing.
    /// </summary>
    private sealed class Menu : ISyncContextMenuResolver
    {
        private sealed record Who : IContextMenuData;

        public string GetMenuCaption(IContextMenuData contextData) => "";
        public IContextMenuData Convert(object obj) => new Who();
        public IReadOnlyList<ContextMenuItemDto> GetItems(IContextMenuData contextData) => [new(1, "Write"), new(2, "Invite", WhyNot: "You travel together already."), new(3, "Give")];
        public void DoContextMenuActionCallback(IContextMenuData contextMenuData, ContextMenuItemDto menuItemDto) { }
    }

    [Fact]
    public void What_opens_while_the_game_waits_for_the_world_keeps_nobody_waiting_for_ever()
    {
        // The window opens while the block screen is up and outlives it. Closing that window must
        // leave no block screen behind.
        BlockScreen.CreateBlockScreen(_journey.Stage, needIndicator: true);
        _journey.Get<DailyTasksWindowController>().OpenByButton();
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(30);
        BlockScreen.Close(_journey.Stage);
        _journey.Turn(30).Push(Key.Escape).Until(() => _journey.Stage.Find<DailyTasksWindow>() is null).Turn(2);
        Assert.Null(_journey.Stage.Find<BlockScreen>());
        // A key that still opens the bag shows that nothing is left that swallows input.
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null);
    }

    /// <summary>
    /// Unlike an invitation, a box opened this way hears Return and Escape without a click or Tab
    /// first, and the hint shown after it must not take them.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape, EMessageBoxResult.MB_CANCEL)]
    [InlineData(Key.Enter, EMessageBoxResult.MB_OK)]
    public void A_hint_makes_no_window_deaf(Key key, EMessageBoxResult expected)
    {
        EMessageBoxResult? answer = null;
        _journey.Stage.Dialogs().ShowConfirmMessageBox("Really?", result => answer = result, null);
        _journey.Turn(30).Get<HintManager>().GetHintProvider(EHintType.TOPPANEL)!.ShowHint(EHintType.TOPPANEL, 1, 0, new(300, 300), null);
        _journey.Turn(2).Push(key);
        Assert.Equal(expected, answer);
    }
}
