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

/// <summary>Keys belong to whoever asked for them: what opens by itself takes none before the player has come to it.</summary>
public sealed class KeysTests : IDisposable
{
    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private ConfirmMessageBox? Box => _journey.Stage.Find<ConfirmMessageBox>();

    private void Invite() => _journey.Hero.Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage { Value = 7, Message = "Anna" });

    [Fact]
    public void Whoever_writes_is_disturbed_by_nothing_that_opens()
    {
        _journey.Click("undergroundGate_l").Until(() => _journey.Arrivals == 2);
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        var line = _journey.Stage.Find<ChatWindow>()!.ChatInputField;
        _journey.Click(line);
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
            _journey.Client.Hand!.Type("To");
            _journey.Turn(40).Push(Key.LeftShift).Push(Key.T).Client.Hand!.Type("T");
            _journey.Turn(2);
        }
        Assert.Equal(string.Concat(arrivals.Select(_ => "ToT")), line.Text);
        Assert.NotNull(ScoutingDialog.CurrentInstance);
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Push(Key.Enter).Push(Key.Escape).Turn(30);
        Assert.Equal("", line.Text);
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null); // it takes the whole screen, so it has waited
        foreach (var answer in (string[])[nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST), nameof(JOIN_MERCENARY_INVITATION_REQUEST), nameof(TOURNAMENT_CONFIRM_REQUEST), nameof(GLOBALMAP_COMBAT_REQUEST)])
            Assert.Equal(0, _journey.Asked(answer));
    }

    [Fact]
    public void A_window_that_opened_by_itself_hears_keys_once_the_player_has_come_to_it()
    {
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        Invite();
        _journey.Until(() => Box is not null).Turn(30).Push(Key.Escape).Turn(30);
        Assert.Equal((null, true), (_journey.Stage.Find<InventoryPanelContent>(), Box is not null)); // the bag was meant
        Assert.True(_journey.Stage.Says("Tab")); // so much for whoever wonders
        _journey.Push(Key.Escape).Push(Key.Enter).Push(Key.Enter).Turn(70);
        Assert.True(_journey.Stage.Says("Tab")); // a second Esc was meant for the bag, too
        _journey.Push(Key.Enter).Turn(30);
        Assert.Equal(Box!.MbOkButton.Object, _journey.Client.Pointer.Keys.Focused); // nobody was meant: it only shows itself, and what the next one presses
        Assert.False(_journey.Stage.Says("Tab"));
        _journey.Push(Key.Escape).Turn(30);
        Assert.Null(Box);

        Invite();
        _journey.Until(() => Box is not null).Turn(70).Push(Key.Escape).Turn(130);
        Assert.NotNull(Box); // nobody reads so fast: something else was meant
        _journey.Push(Key.Escape).Turn(30);
        Assert.Null(Box); // or the next Return would be its answer

        Invite();
        _journey.Until(() => Box is not null).Turn(10).Push(Key.Tab).Push(Key.Tab).Push(Key.Enter).Turn(70);
        Assert.Equal((true, 0), (Box is not null, _journey.Asked(nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST)))); // he was on his way to something else
        _journey.Push(Key.Escape).Turn(2);

        Invite();
        _journey.Until(() => Box is not null).Turn(70).Push(Key.Tab).Push(Key.Enter).Until(() => _journey.Asked(nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST)) == 1);
    }

    [Fact]
    public void Whoever_is_in_the_middle_of_a_word_reads_how_to_come_to_a_window_even_of_his_own()
    {
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        _journey.Client.Hand!.Type("To");
        _journey.Turn(2).Stage.Dialogs().ShowConfirmMessageBox("Really?", static _ => { }, null);
        Assert.True(_journey.Turn(30).Stage.Says("Tab"));
    }

    /// <summary>He has asked for the window himself, and then said something to a friend.</summary>
    [Fact]
    public void Whoever_has_written_beside_his_window_is_led_back_to_it()
    {
        var answer = EMessageBoxResult.MB_CANCEL;
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        _journey.Push(Key.Escape).Stage.Dialogs().ShowConfirmMessageBox("Really?", result => answer = result, null);
        _journey.Turn(90).Client.Hand!.Write("one moment\n");
        _journey.Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(10);
        Assert.True(_journey.Stage.Says("Tab"));
        _journey.Push(Key.Tab).Turn(10);
        Assert.Equal(Box!.MbOkButton.Object, _journey.Client.Pointer.Keys.Focused);
        _journey.Push(Key.Enter).Turn(10);
        Assert.Equal(EMessageBoxResult.MB_OK, answer);
    }

    /// <summary>The bag has hidden the chat. It comes out for whoever writes, and goes back to where it was.</summary>
    [Fact]
    public void Nobody_writes_blind_over_his_bag()
    {
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30).Push(Key.Escape).Turn(30);
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(200);
        _journey.Client.Hand!.Write("look at my new hat");
        _journey.Turn(10);
        var (line, frame) = (_journey.Stage.Find<ChatWindow>()!.ChatInputField, _journey.Stage.Find<ChatWindowFrame>()!.Rect());
        Assert.Equal(frame.Size.Y, frame.AnchoredPosition.Y); // at the lower edge
        Assert.Equal(("look at my new hat", true), (line.Text, _journey.Stage.Service<CanvasSystem>().IsSeen(line.Object)));
        _journey.Push(Key.Enter).Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(10).Push(Key.Escape).Turn(30);
        Assert.Equal((false, true), (line.Object.ActiveInTree, _journey.Stage.Find<InventoryPanelContent>() is not null));
        _journey.Push(Key.Escape).Turn(30);
        Assert.Equal((true, null), (line.Object.ActiveInTree, _journey.Stage.Find<InventoryPanelContent>()));
        Assert.NotEqual(frame.Size.Y, frame.AnchoredPosition.Y);
    }

    /// <summary>The bag hides the line, and he has pressed Return once too often.</summary>
    [Fact]
    public void Return_behind_a_sentence_presses_nothing_that_has_no_frame()
    {
        var answer = EMessageBoxResult.MB_CANCEL;
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30).Push(Key.Escape).Turn(30);
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        _journey.Stage.Dialogs().ShowConfirmMessageBox("Really?", result => answer = result, null);
        _journey.Turn(90).Client.Hand!.Write("look at my new hat\n");
        _journey.Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(10).Push(Key.Enter).Turn(10);
        Assert.Equal((EMessageBoxResult.MB_CANCEL, Box?.MbOkButton.Object), (answer, _journey.Client.Pointer.Keys.Focused));
        _journey.Push(Key.Enter).Turn(10);
        Assert.Equal(EMessageBoxResult.MB_OK, answer);
    }

    /// <summary>His words have opened it over what he is told, and nothing else there hears Esc.</summary>
    [Fact]
    public void Esc_takes_the_chat_from_a_greeting()
    {
        using var newcomer = new Journey(isLed: true);
        newcomer.Until(() => newcomer.Stage.Find<HelperBig>() is not null).Turn(60).Client.Hand!.Write("hello there\n");
        newcomer.Until(() => newcomer.Asked(nameof(CHAT_REQUEST)) == 1).Turn(30).Push(Key.Escape).Turn(30);
        Assert.Equal((null, true), (newcomer.Stage.Find<ChatWindow>(), newcomer.Stage.Find<HelperBig>() is not null));
    }

    /// <summary>He can't see his bag any more, but for the first moment.</summary>
    [Fact]
    public void Esc_closes_what_is_seen()
    {
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        Invite();
        _journey.Until(() => Box is not null).Turn(150).Push(Key.Escape).Turn(30);
        Assert.Equal((null, true), (Box, _journey.Stage.Find<InventoryPanelContent>() is not null));
        _journey.Push(Key.Escape).Turn(30);
        Assert.Null(_journey.Stage.Find<InventoryPanelContent>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_answers_an_invitation_goes_on_writing(bool isByKeys)
    {
        _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Invite();
        Invite();
        _journey.Until(() => Box is not null).Turn(70);
        if (isByKeys) _journey.Push(Key.Tab).Push(Key.Escape);
        else _journey.Click(Box!.MbCancelButton);
        _journey.Turn(5);
        Assert.Null(Box); // whoever asks twice has one question
        _journey.Client.Hand!.Type("Yay");
        _journey.Turn(2);
        Assert.Equal("Yay", _journey.Stage.Find<ChatWindow>()!.ChatInputField.Text);
    }

    /// <summary>He has spoken just now, and closed the chat. T is a hot key, and in the window that it opens a space would press what the keyboard stands on.</summary>
    [Fact]
    public void Words_that_are_typed_where_there_is_no_field_are_said()
    {
        _journey.Get<IChat>().SpokeAt = _journey.Stage.Time.Watched;
        foreach (var letter in "tell me")
        {
            _journey.Client.Hand!.Write($"{letter}");
            _journey.Turn(7);
        }
        Invite();
        _journey.Until(() => Box is not null).Push(Key.Enter).Until(() => _journey.Asked(nameof(CHAT_REQUEST)) == 1).Turn(10);
        Assert.Equal("tell me", _journey.LastSaid);
        Assert.Equal((false, 0), (_journey.Get<OpenNow>().IsSceneCovered, _journey.Asked(nameof(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST))));
    }

    [Fact]
    public void Whoever_writes_over_his_bag_goes_back_to_it()
    {
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null).Turn(30);
        _journey.Stage.ResolveController<ChatWindowController>()!.OpenToWrite(EChatTab.GENERAL);
        _journey.Turn(30);
        _journey.Push(Key.Escape).Turn(5);
        Assert.Equal((null, true), (_journey.Stage.Find<ChatWindow>(), _journey.Stage.Find<InventoryPanelContent>() is not null));
    }

    [Fact]
    public void Nobody_is_led_to_a_call_that_he_cannot_see()
    {
        _journey.Get<GlobalMessageController>().SendGlobalMessage();
        _journey.Until(() => _journey.Stage.Find<GlobalMessageDialog>() is not null).Turn(30);
        _journey.Beside.World.Post(() => _journey.Beside.World.Part<ChatPart>().Whisper(_journey.Beside.World.Part<CrowdPart>().Find(9003)!, _journey.Hero.Hero, Wording.Of(static _ => "Hello?")));
        _journey.Until(() => _journey.Stage.Find<ChatCall>() is not null).Turn(70).Push(Key.Tab);
        Assert.True(_journey.Client.Pointer.Keys.Focused?.IsWithin(_journey.Stage.Find<GlobalMessageDialog>()!.Object));
    }

    [Fact]
    public void Arrows_lead_past_a_grey_line_of_a_menu()
    {
        var menu = ContextMenu.ShowContextMenu(_journey.Stage.Location()!.LeftBottomMenuScript!.InventoryMenuButton.Object, new Menu(), "Anna", EContextMenuSide.Top);
        _journey.Get<HintManager>().GetHintProvider(EHintType.TOPPANEL)!.ShowHint(EHintType.TOPPANEL, 1, 0, new(300, 300), null); // where the mouse rests
        for (var i = 0; i < 3; i++) _journey.Turn(60).Push(Key.Down);
        Assert.Equal(menu.Object.Children.Last(), _journey.Client.Pointer.Keys.Focused);
    }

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
        BlockScreen.CreateBlockScreen(_journey.Stage, needIndicator: true);
        _journey.Get<DailyTasksWindowController>().OpenByButton();
        _journey.Until(() => _journey.Stage.Find<DailyTasksWindow>() is not null).Turn(30);
        BlockScreen.Close(_journey.Stage);
        _journey.Turn(30).Push(Key.Escape).Until(() => _journey.Stage.Find<DailyTasksWindow>() is null).Turn(2);
        Assert.Null(_journey.Stage.Find<BlockScreen>());
        _journey.Push(Key.B).Until(() => _journey.Stage.Find<InventoryPanelContent>() is not null);
    }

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
