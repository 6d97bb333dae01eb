/*
 * Uses the chat window as a player in the town or in a fight does, with Anna as second player and
 * a world that can be told what to send. TwoInTown holds the journey, the current window and the
 * helpers to open the chat, whisper and tell news. The tests go through keys, clicks or the
 * controller, let frames pass, and then compare the window with the stored lines of IChat. Many of
 * them change the place, which replaces the window; Arrivals counts these changes from 1 for the
 * start, so a test waits for 2, then 3 and so on.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>The chat as it is used in the town, with a second player beside.</summary>
public sealed class ChatTests : IDisposable
{
    private readonly TwoInTown _town = new();

    private Journey Journey => _town.Journey;
    /// <summary>
    /// Read anew on each use, since a new place brings a new window. It is null while no chat is
    /// open.
    /// </summary>
    private ChatWindow Window => _town.Window;

    public void Dispose() => _town.Dispose();

    [Fact]
    public void It_needs_no_mouse()
    {
        _town.Open();
        Journey.Client.Hand!.Type("Hello");
        // Waits for the request to be counted before the Escapes, the first of which leaves the
        // line and the second the chat.
        Journey.Turn(2).Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Push(Key.Escape).Push(Key.Escape).Turn(30);
        Assert.Null(Journey.Stage.Find<ChatWindow>());
    }

    /// <summary>Return opens it and leads into its line, Tab leads on to what lies around it, and Esc leaves first the line and then the chat.</summary>
    [Fact]
    public void It_locks_nobody_in()
    {
        Journey.Push(Key.Enter).Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.True(Window.ChatInputField.IsSelected);
        var menu = Journey.Stage.Location()!.LeftBottomMenuScript!;
        // Stops as soon as the inventory button has the keys. The limit of 40 ends the loop if Tab
        // should only go round inside the chat, and the next line then fails.
        for (var i = 0; i < 40 && !menu.InventoryMenuButton.IsSelected; i++) Journey.Push(Key.Tab);
        Assert.True(menu.InventoryMenuButton.IsSelected);
        // With the chat open but its line left, Return leads back into the line and doesn't close
        // anything.
        Journey.Click(Window.ChatInputField).Push(Key.Escape).Push(Key.Enter).Turn(2);
        Assert.True(Window.ChatInputField.IsSelected);
        Journey.Push(Key.Escape).Push(Key.Escape).Turn(2);
        Assert.Null(Journey.Stage.Find<ChatWindow>());
    }

    [Fact]
    public void An_answer_of_the_last_moment_goes_along_to_the_next_place()
    {
        var general = Journey.Get<IChat>().GetChatContent(EChatTab.GENERAL);
        // The line without a question mark gets the player as recipient, and the question goes to
        // everybody. Both are in the general tab at first, which the wait below makes sure of.
        foreach (var text in (string[])["Ask the owl.", "Who has seen my hat?"])
            _town.Anna.Say(BaseRequest.CHAT_REQUEST, new ChatRequestMessage(text, (int)EChatMessageType.MSG_COMMON) { RecipientId = text.EndsWith('?') ? null : _town.Me });
        Journey.Until(() => general.Content.Count(static line => line.Message.Sender == "Anna") == 2);
        Journey.Click("undergroundGate_l").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading);
        // Of the two only the one addressed to the player has come along.
        Assert.Equal("Ask the owl.", Assert.Single(general.Content).Message.Text);
        // The same line is 40 seconds older at the next change of place, and by then it stays
        // behind.
        var (world, me) = (Journey.Turn(seconds: 40).Beside.World, _town.Me);
        world.Post(() => world.Part<PlacesPart>().Enter(world.HeroOf(me)!, PlacesPart.Windford));
        Journey.Until(() => Journey.Arrivals == 3);
        Assert.DoesNotContain(general.Content, static line => line.Message.Sender == "Anna");
    }

    [Fact]
    public void Whoever_writes_to_his_party_goes_on_writing_to_it_from_place_to_place()
    {
        const EChatTab tab = EChatTab.TROOP;
        // The hero is kept as an object of the world, because the fight's end is brought about
        // there and not by the client.
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        Invite("Pip");
        Journey.Until(() => Journey.Get<ITroop>().Members is { Count: > 1 });
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child($"{tab}")!).Turn(2);
        // The steps build on each other: each goes on from the place and party the one before has
        // left, and the awaited number of arrivals grows from 2 to 4. They can't be reordered or
        // left out singly.
        foreach (var (what, happens) in new (string, Action)[]
        {
            ("somebody joins the party", () => Invite("Grom")),
            ("the chat was closed, and the world had news", () =>
            {
                Journey.Push(Key.Escape).Push(Key.Escape).Turn(2);
                _town.Tell("The mine is yours");
                Journey.Until(() => _town.Shows("The mine is yours"));
                _town.Open();
            }),
            ("another place", () => Journey.Click("blacksmith").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30)),
            ("a fight begins", () =>
            {
                _town.BeginFight();
                Journey.Until(() => Journey.Arrivals == 3 && !Journey.IsLoading).Turn(30);
            }),
            ("it is over", () =>
            {
                // Fells the foes in the world. The fight still has to be ended from the client, by
                // its phase button.
                hero.Player!.FellFoes();
                Journey.Click(Window.ChatInputField);
                Journey.Client.Hand!.Type("Well fou");
                Journey.Turn(2);
                Journey.Until(() =>
                {
                    // Clicks inside the condition, so the phase is ended as often as the button
                    // becomes usable before the result appears.
                    if (Journey.Stage.Find<CombatInterfaceView>()?.EndPhaseButton.EndButton is { IsUsable: true } end) end.Click();
                    return Journey.Stage.Find<CombatResultDialog>() is not null;
                });
                Journey.Until(() => Journey.Stage.Find<CombatResultDialog>()!.CloseButton is { IsUsable: true }).Turn(400);
                // The word is finished while the result lies over the fight. "Well fou" and "ght"
                // must arrive in the next place as one text, so the line has kept the keys all
                // along.
                Journey.Client.Hand!.Type("ght");
                Journey.Turn(2).Stage.Find<CombatResultDialog>()!.CloseButton!.Click();
                Journey.Until(() => Journey.Arrivals == 4 && !Journey.IsLoading).Turn(30);
                Assert.Equal("Well fought", Window.ChatInputField.Text);
            }),
        })
        {
            happens();
            // The step's own name is the text that is sent, so each round looks for a line that no
            // earlier round has written.
            Window.ChatInputField.Text = what;
            Journey.Click(Window.SendMessageButton).Turn(10);
            // The name stands on both sides only so that a failure tells which step it was. The
            // line has to be in the party's tab and not in the general one.
            Assert.Equal((what, tab, true, false), (what, Window.Tabs.SelectedTab, Lines(tab).Contains(what), Lines(EChatTab.GENERAL).Contains(what)));
        }

        void Invite(string name) => world.Post(() => world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find(name)!, hero, "join_troop", isFaceToFace: true));
        IEnumerable<string?> Lines(EChatTab of) => Journey.Get<IChat>().GetChatContent(of).Content.Select(line => line.Message.Text);
    }

    /// <summary>Letters come as text only when the line has told the system that it wants some: a frame after Return.</summary>
    [Fact]
    public void Whoever_writes_right_behind_his_Return_loses_no_letter()
    {
        _town.Open();
        // Leaves the line but not the chat, so that the Return within the next text is what leads
        // into it.
        Journey.Push(Key.Escape).Turn(2);
        // The line break is the Return, and "hi" follows in the same frame, before the line has
        // the keys. Exactly "hi" must stand there afterwards, without the break.
        Write("\nhi");
        Journey.Turn(5);
        Assert.Equal(("hi", Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
    }

    [Fact]
    public void No_button_names_its_key_while_that_writes_a_letter()
    {
        _town.Open();
        // Escape and Return end inside the line, where the key's name must be invisible; the next
        // Escape leaves it, and the name is back.
        Journey.Push(Key.Escape).Push(Key.Enter).Turn(2);
        Assert.Equal(0, Opacity());
        Journey.Push(Key.Escape).Turn(2);
        Assert.Equal(1, Opacity());

        float Opacity() => Journey.Stage.Location()!.LeftBottomMenuScript!.InventoryMenuButton.Object.GetInTree<HiddenWhileWriting>()!.Object.Need<Group>().Opacity;
    }

    /// <summary>Space ends the phase, and Return confirms a blow.</summary>
    [Fact]
    public void In_a_fight_the_keys_are_the_fights_but_for_one_sentence()
    {
        _town.BeginFight();
        // Return must not open the chat here, as it does in the town, because it belongs to the
        // fight. C opens it instead.
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90).Push(Key.Enter).Turn(10);
        Assert.Null(Window);
        Journey.Push(Key.C);
        Write("let us go\n");
        // The sentence ended with a Return, which sent it and gave the keys back. Space therefore
        // ends the phase and doesn't write a blank.
        Journey.Push(Key.Space).Until(() => Journey.Asked(nameof(BaseRequest.END_TURN_REQUEST)) == 1);
        Assert.Equal(("let us go", null, "C: write"), (Journey.LastSaid, Journey.Client.Pointer.Keys.Writing, Window!.ChatInputField.Hint));
    }

    [Fact]
    public void Lines_stand_still_below_a_mouse_that_moves()
    {
        _town.Open();
        // Thirty lines are meant to be more than the window shows, so that there is something to
        // scroll.
        for (var i = 0; i < 30; i++) _town.Tell($"News {i}");
        Journey.Until(() => _town.Shows("News 29")).Turn(10);
        var (area, hand) = (Window.Lines.Object.GetInTree<ScrollArea>()!, Journey.Client.Hand!);
        var middle = Window.Lines.Rect().ToWorld(Window.Lines.Rect().Size / 2);
        var before = area.Offset.Y;
        // Point takes the hand's own units, so only y is turned round here, without the division
        // that clicks need.
        hand.Point(middle.X, hand.Size.Y - middle.Y);
        Journey.Turn(2);
        _town.Tell("Late news");
        Journey.Until(() => _town.Shows("Late news")).Turn(10);
        // The mouse has just moved over the lines, so a new one must not shift them under it.
        Assert.Equal(before, area.Offset.Y);
        Journey.Turn(100);
        // After 100 frames without a movement the list has gone on to its end, where the offset
        // equals the room there is to scroll.
        Assert.Equal(area.Room.Y, area.Offset.Y);
        // Proves that the late line has made the list longer. Otherwise the offset could have been
        // at the end the whole time.
        Assert.True(area.Offset.Y > before);
    }

    /// <summary>The chat lies behind a window that is closed with the mouse, which may then be over the lines.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_said_behind_a_window_is_seen_when_it_closes(bool isMouseThere)
    {
        _town.Open();
        for (var i = 0; i < 30; i++) _town.Tell($"News {i}");
        Journey.Until(() => _town.Shows("News 29")).Turn(10);
        var (area, hand) = (Window.Lines.Object.GetInTree<ScrollArea>()!, Journey.Client.Hand!);
        var middle = Window.Lines.Rect().ToWorld(Window.Lines.Rect().Size / 2);
        // The Escape is needed first: inside the line, B would be a letter and not the key that
        // opens a window.
        Journey.Push(Key.Escape).Push(Key.B).Until(() => Journey.Get<ModalDialogList>().HidesScene).Turn(30);
        if (isMouseThere) hand.Point(middle.X, hand.Size.Y - middle.Y);
        _town.Tell("Late news");
        Write("look at this\n");
        Journey.Turn(30).Push(Key.Escape).Turn(30).Push(Key.Escape).Until(() => !Journey.Get<ModalDialogList>().HidesScene).Turn(5);
        Assert.True(_town.Shows("Late news"));
        // The end of the list is expected in both cases. A mouse that merely lies over the lines
        // when the window closes must not hold them back.
        Assert.Equal(area.Room.Y, area.Offset.Y);
    }

    [Fact]
    public void A_right_click_on_a_name_opens_the_menu_of_the_player()
    {
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.PRIVATE))!);
        _town.Whisper("Hello!");
        Journey.Until(() => _town.Shows("Hello!")).Turn(5);
        var (name, hand) = (Window.Lines.Object.FindInTree("Body")!.Rect(), Journey.Client.Hand!);
        // Turns a point near the upper left corner of the text into the hand's canvas units. World
        // places count upwards, so y is taken from the hand's height before the division by unit.
        var (at, unit) = (name.ToWorld(new(10, name.Height - 10)), hand.Size.X / Canvas.Width);
        hand.RightClick(at.X / unit, (hand.Size.Y - at.Y) / unit);
        Journey.Turn(30);
        Assert.True(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));

        Journey.Push(Key.Escape).Click(Window.Tabs.Object.Child(nameof(EChatTab.GENERAL))!).Turn(30);
        // The first menu has to be gone, or its entry would still be found below and the list of
        // users would prove nothing.
        Assert.False(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));
        Journey.Click(Window.UsersButton).Turn(5);
        var row = Window.Users.Object.GetInTree<UserRowWidget>()!.Rect(); // in the list beside the lines, too
        at = row.ToWorld(row.Size / 2);
        hand.RightClick(at.X / unit, (hand.Size.Y - at.Y) / unit);
        Journey.Turn(30);
        Assert.True(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));
    }

    [Theory]
    [InlineData(true)] // a friend has begun a fight, for example
    [InlineData(false)]
    public void The_open_chat_and_what_was_being_written_come_along_to_the_next_place(bool isWriting)
    {
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.FIND_GROUP))!).Turn(2);
        // Choosing a tab puts the cursor into the line, so the case in which nobody writes has to
        // take the keys away by hand.
        Assert.Equal(Window.ChatInputField, Journey.Client.Pointer.Keys.Writing);
        Window.ChatInputField.Text = "Who wants to";
        if (!isWriting) Journey.Client.Pointer.Keys.Select(null);
        Journey.Get<INetworkConnection>().SendRequest(new ChangeMapRequest(13));
        Journey.Until(() => Journey.Arrivals == 2).Turn(60);
        Assert.Equal((EChatTab.FIND_GROUP, "Who wants to"), (Window.Tabs.SelectedTab, Window.ChatInputField.Text));
        // The keys are restored just as they were: in the line if he was writing, and nowhere if
        // not, though the draft is there in both cases.
        Assert.Equal(isWriting ? Window.ChatInputField : null, Journey.Client.Pointer.Keys.Writing);
        Journey.Turn(30).Click(Window.CloseButton!).Turn(2);
        Assert.False(Journey.Get<IChat>().IsOpen);
    }

    [Fact]
    public void The_button_of_the_closed_chat_pulses_for_a_whisper_and_opens_where_it_stands()
    {
        _town.Whisper("Wait for me at the arch");
        Journey.Until(() => _town.Shows("Anna whispers to you")).Turn(2);
        Assert.True(IsCalled());
        Journey.Click("blacksmith").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        // The call is still unanswered, so the button in the new place has to pulse as well.
        Assert.True(IsCalled());
        _town.Open();
        // Opening the chat answers the call: it shows the private tab and the pulsing ends. Anna
        // is not made the addressee, since the player hasn't chosen her.
        Assert.Equal((EChatTab.PRIVATE, false, null), (Window.Tabs.SelectedTab, IsCalled(), Window.Recipient.ContextMenuData));

        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.GENERAL))!).Turn(2);
        // Inactive objects are included because the mark is off until there is news in the tab; it
        // would not be found otherwise.
        var mark = Window.Tabs.Object.Child(nameof(EChatTab.PRIVATE))!.GetInTree<MessageRings>(alsoInactive: true)!.Object;
        _town.Whisper("Here I am");
        Journey.Until(() => mark.Active);
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.PRIVATE))!).Turn(2);
        Assert.False(mark.Active);

        bool IsCalled() => Journey.Stage.Location()!.LeftBottomMenuScript!.ChatMenuButton.Object.GetInTree<MessageRings>(alsoInactive: true)!.Object.Active;
    }

    [Fact]
    public void The_worlds_news_are_read_with_the_chat_closed_or_in_another_tab()
    {
        _town.Tell("Your fight begins in 20 seconds");
        Journey.Until(() => _town.Shows("20 seconds"));
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.FIND_GROUP))!).Turn(2);
        _town.Tell("The mine is yours");
        // The news are in a tab that isn't selected, so they must be shown outside it even with
        // the chat open.
        Journey.Until(() => _town.Shows("The mine is yours"));
    }

    /// <summary>
    /// A draft comes back with its addressee. Without a draft there is none, and a line in the private tab is for all, as the text beside it
    /// says.
    /// </summary>
    [Theory]
    [InlineData("Don't tell Pip", "Anna", "Only to")]
    [InlineData("", null, "To all here")]
    public void A_draft_keeps_its_addressee(string draft, string? addressee, string readers)
    {
        _town.Open();
        Journey.Click(Window.CloseButton!).Turn(2);
        var chat = Journey.Stage.ResolveController<ChatWindowController>()!;
        // Called while the chat is closed: it opens the window on the private tab with Anna as
        // addressee, as the next line checks.
        chat.WriteTo(new(_town.Anna.Hero.UserId, "Anna"));
        Assert.Equal(("Only to", EChatTab.PRIVATE), (Window.Readers.Text, Window.Tabs.SelectedTab));
        Window.ChatInputField.Text = draft;
        Journey.Click("blacksmith").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        // With "Don't tell Pip" in the line, Anna and "Only to" come along to the blacksmith. With
        // an empty line she is dropped, and the text beside it says "To all here".
        Assert.Equal((draft, addressee, readers), (Window.ChatInputField.Text, Window.Recipient.ContextMenuData?.Login, Window.Readers.Text));
        Window.ChatInputField.Text = "Ready?";
        Journey.Click(Window.SendMessageButton).Until(() => _town.Shows("Ready?"));
        // Sending selects the tab in which the line appears. Without an addressee that is the
        // general one, although the private tab was open before.
        Assert.Equal(addressee is null ? EChatTab.GENERAL : EChatTab.PRIVATE, Window.Tabs.SelectedTab);
    }

    [Fact]
    public void An_addressee_without_words_doesnt_come_back_with_the_next_draft()
    {
        _town.Open();
        Journey.Stage.ResolveController<ChatWindowController>()!.SetMessageRecipient(new(_town.Anna.Hero.UserId, "Anna"));
        // Closed with an addressee but no words, so there is no draft and Anna is forgotten here.
        // The second reopening has a draft and must bring back that alone.
        Reopen();
        Window.ChatInputField.Text = "Who wants soup?";
        Reopen();
        Assert.Equal(("Who wants soup?", null), (Window.ChatInputField.Text, Window.Recipient.ContextMenuData));

        void Reopen()
        {
            Journey.Click(Window.CloseButton!).Turn(2);
            _town.Open();
        }
    }

    [Fact]
    public void Whoever_is_ignored_is_neither_read_nor_heard()
    {
        Journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
        _town.Whisper("Hello?");
        Journey.Turn(30);
        // Looks for the name and not for the words, because the notice "Anna whispers to you" must
        // not appear either.
        Assert.False(_town.Shows("Anna"));
        Assert.Empty(Journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content);
        // Takes Anna off the list again, by the same call that has put her on it.
        Journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
    }

    /// <summary>The player's own last words may arrive after the chat was closed.</summary>
    [Fact]
    public void Nobody_is_called_by_himself_and_a_line_of_an_unknown_kind_is_logged()
    {
        Journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage
        {
            Type = (int)EChatMessageType.MSG_PRIVATE, SenderId = _town.Me, Sender = "Me", ReceiverId = _town.Anna.Hero.UserId, Receiver = "Anna", Text = "See you",
        });
        Journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage { Type = 13, Text = "?" });
        // A line of type 13 is not lost: it lands in the general tab, and the error is logged
        // beside it. ExpectError names that error as one that belongs to the test.
        Journey.Until(() => Journey.Get<IChat>().GetChatContent(EChatTab.GENERAL).Content.Any(static line => line.Message.Type == 13)).ExpectError("Unknown chat content 13");
        // Zero means that no tab is calling, neither for the player's own whisper nor for the
        // unknown line.
        Assert.Equal((EChatTab)0, Journey.Get<IChat>().Calling);
    }

    [Fact]
    public void In_a_fight_it_lies_below_the_clock_until_the_player_moves_it()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90).Push(Key.C).Turn(30);
        var (chat, clock) = (Window.Frame.Rect(), Journey.Stage.Find<TimerBar>()!.Rect());
        // The chat's upper edge is at most as high as the clock's lower edge, as both are measured
        // upwards.
        Assert.True(chat.ToWorld(chat.Size).Y <= clock.ToWorld(default).Y);
        Window.Frame.MoveBy(new(300, -100));
        // Without Save the move would count for this window only. The reopened one has to stand at
        // the saved place and not below the clock again.
        Window.Frame.Save();
        var place = chat.AnchoredPosition;
        Journey.Click(Window.CloseButton!).Turn(5).Push(Key.C).Turn(30);
        Assert.Equal(place, Window.Frame.Rect().AnchoredPosition);
    }

    [Fact]
    public void Over_the_goal_of_the_arrow_it_is_a_shade_that_lets_clicks_through()
    {
        _town.Open();
        // A point inside the frame, measured from its lower left corner. It is where the arrow
        // will lead, and where the canvas is asked what a click would hit.
        var goal = Window.Frame.Rect().ToWorld(new Vector2(100, 100));
        Assert.True(IsHit());
        Journey.Get<HelperFactory>().Goal = goal;
        // The window needs some frames to follow the change of goal, here and after the goal is
        // taken away.
        Journey.Turn(3);
        Assert.False(IsHit());
        Journey.Get<HelperFactory>().Goal = null;
        Journey.Turn(3);
        Assert.True(IsHit());

        // Finding nothing at the point counts as not hit, as does anything outside the chat's
        // window.
        bool IsHit() => Journey.Stage.Service<CanvasSystem>().Find(goal)?.IsWithin(Window.Object) == true;
    }

    [Fact]
    public void Nobody_is_offered_what_he_can_do_with_others_alone()
    {
        var menu = Journey.Stage.ResolveController<UserContextMenuController>()!.UserContextMenuResolver;
        // For the player's own id only the entry with information is left. Assert.Single fails
        // both on an empty menu and on a second entry.
        Assert.Equal((int)EUserContextMenuAction.UserInfo, Assert.Single(menu.GetItems(new UserContextMenuData(_town.Me, "I"))).MenuItemId);
    }

    [Fact]
    public void Tabs_come_and_go_with_the_clan_and_others_go_on_pulsing()
    {
        _town.Open();
        // Another tab than the private one has to be open, or the whisper would be read at once
        // and leave no news to keep.
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.GENERAL))!).Turn(2);
        _town.Whisper("Are you there?");
        Journey.Until(() => _town.Shows("Anna whispers to you")).Turn(2);
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 });
        Journey.Until(() => Journey.Stage.Find("CLAN") is not null).Turn(2);
        // The tab for the clan has been added in the meantime, and that must not wipe out the mark
        // of the private one.
        Assert.True(Window.Tabs.Object.Child(nameof(EChatTab.PRIVATE))!.Get<ChatTabButton>()!.HasNews);
        // A message without a ClanId means that he has no clan, and the tab goes away again.
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage());
        Journey.Until(() => Journey.Stage.Find("CLAN") is null);
    }

    /// <summary>All of it within one frame.</summary>
    private void Write(string words) => Journey.Client.Hand!.Write(words);
}
