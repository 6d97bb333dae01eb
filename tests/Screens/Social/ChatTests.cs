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
    private ChatWindow Window => _town.Window;

    public void Dispose() => _town.Dispose();

    [Fact]
    public void It_needs_no_mouse()
    {
        _town.Open();
        Journey.Client.Hand!.Type("Hello");
        Journey.Turn(2).Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Push(Key.Escape).Push(Key.C).Turn(30);
        Assert.Null(Journey.Stage.Find<ChatWindow>());
    }

    /// <summary>Return opens it and leads into its line, Tab leads on to what lies around it, and Esc leaves first the line and then the chat.</summary>
    [Fact]
    public void It_locks_nobody_in()
    {
        Journey.Push(Key.Enter).Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.True(Window.ChatInputField.IsSelected);
        var menu = Journey.Stage.Location()!.LeftBottomMenuScript!;
        for (var i = 0; i < 40 && !menu.InventoryMenuButton.IsSelected; i++) Journey.Push(Key.Tab);
        Assert.True(menu.InventoryMenuButton.IsSelected);
        Journey.Click(Window.ChatInputField).Push(Key.Escape).Push(Key.Enter).Turn(2);
        Assert.True(Window.ChatInputField.IsSelected);
        Journey.Push(Key.Escape).Push(Key.Escape).Turn(2);
        Assert.Null(Journey.Stage.Find<ChatWindow>());
    }

    [Fact]
    public void An_answer_of_the_last_moment_goes_along_to_the_next_place()
    {
        var general = Journey.Get<IChat>().GetChatContent(EChatTab.GENERAL);
        foreach (var text in (string[])["Ask the owl.", "Who has seen my hat?"])
            _town.Anna.Say(BaseRequest.CHAT_REQUEST, new ChatRequestMessage(text, (int)EChatMessageType.MSG_COMMON) { RecipientId = text.EndsWith('?') ? null : _town.Me });
        Journey.Until(() => general.Content.Count(static line => line.Message.Sender == "Anna") == 2);
        Journey.Click("undergroundGate_l").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading);
        Assert.Equal("Ask the owl.", Assert.Single(general.Content).Message.Text);
        var (world, me) = (Journey.Turn(seconds: 40).Beside.World, _town.Me);
        world.Post(() => world.Part<PlacesPart>().Enter(world.HeroOf(me)!, PlacesPart.Windford));
        Journey.Until(() => Journey.Arrivals == 3);
        Assert.DoesNotContain(general.Content, static line => line.Message.Sender == "Anna");
    }

    /// <summary>Whoever writes goes on writing to the same people, whatever happens around him, until he chooses others.</summary>
    [Theory]
    [InlineData(EChatTab.PRIVATE)]
    [InlineData(EChatTab.CLAN)]
    [InlineData(EChatTab.TROOP)]
    public void Nobody_else_reads_what_is_written(EChatTab tab)
    {
        const int lateArrivals = 1;
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        var clan = world.Get<Clans>().Find(lateArrivals)!;
        clan.Members[_town.Me] = clan.Roles[^1].Id;
        Invite("Pip");
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = lateArrivals });
        Journey.Until(() => Journey.Get<IUserData>().UserInfo is { InClan: true } && Journey.Get<ITroop>().Members is { Count: > 1 });
        _town.Open();
        if (tab == EChatTab.PRIVATE) Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(_town.Anna.Hero.UserId, "Anna"));
        else Journey.Click(Window.Tabs.Object.Child($"{tab}")!).Turn(2);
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
                hero.Player!.FellFoes();
                Journey.Click(Window.ChatInputField);
                Journey.Client.Hand!.Type("Well fou");
                Journey.Turn(2);
                Journey.Until(() =>
                {
                    if (Journey.Stage.Find<CombatInterfaceView>()?.EndPhaseButton.EndButton is { IsUsable: true } end) end.Click();
                    return Journey.Stage.Find<CombatResultDialog>() is not null;
                });
                Journey.Until(() => Journey.Stage.Find<CombatResultDialog>()!.CloseButton is { IsUsable: true }).Turn(400);
                Journey.Client.Hand!.Type("ght");
                Journey.Turn(2).Stage.Find<CombatResultDialog>()!.CloseButton!.Click();
                Journey.Until(() => Journey.Arrivals == 4 && !Journey.IsLoading).Turn(30);
                Assert.Equal("Well fought", Window.ChatInputField.Text);
            }),
        })
        {
            happens();
            Window.ChatInputField.Text = what;
            Journey.Click(Window.SendMessageButton).Turn(10);
            Assert.Equal((what, tab, true, false), (what, Window.Tabs.SelectedTab, Lines(tab).Contains(what), Lines(EChatTab.GENERAL).Contains(what)));
        }

        void Invite(string name) => world.Post(() => world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find(name)!, hero, "join_troop", isFaceToFace: true));
        IEnumerable<string?> Lines(EChatTab of) => Journey.Get<IChat>().GetChatContent(of).Content.Select(line => line.Message.Text);
    }

    [Theory]
    [InlineData("We go ")]
    [InlineData("")] // he has only clicked into the line
    public void Whoever_writes_on_while_a_fight_begins_presses_none_of_its_keys(string before)
    {
        _town.Open();
        Journey.Client.Hand!.Type(before);
        Journey.Turn(2);
        _town.BeginFight();
        Journey.Until(() => Journey.IsLoading);
        foreach (var key in (Key[])[Key.N, Key.O]) Journey.Push(key);
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(20);
        Assert.Equal((before + "no", Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
    }

    /// <summary>He has looked at a tab in the moment in which his fight ended, and shouts. Nobody is addressed among his private messages.</summary>
    [Theory]
    [InlineData(EChatTab.FIND_GROUP, EChatTab.FIND_GROUP)]
    [InlineData(EChatTab.PRIVATE, EChatTab.GENERAL)]
    public void A_tab_that_a_window_has_just_covered_is_still_meant(EChatTab clicked, EChatTab speaksIn)
    {
        _town.Open();
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        Journey.Beside.World.HeroOf(_town.Me)!.Player!.FellFoes();
        Journey.Until(() =>
        {
            if (Journey.Stage.Find<CombatInterfaceView>()?.EndPhaseButton.EndButton is { IsUsable: true } end) end.Click();
            return !Journey.Stage.ResolveController<ChatWindowController>()!.IsLineSeen;
        }).Turn(5);
        var (place, hand) = (Window.Tabs.Places.Find(tab => tab.Tab == clicked).Place, Journey.Client.Hand!);
        var unit = hand.Size.X / Canvas.Width;
        hand.Click((place.X + place.Width / 2) / unit, (hand.Size.Y - place.Y - place.Height / 2) / unit);
        Journey.Turn(5);
        Write("We have won\n");
        Journey.Until(() => Journey.Get<IChat>().GetChatContent(speaksIn).Content.Any(static line => line.Message.Text == "We have won"));
        Assert.NotNull(Journey.Stage.Find<CombatResultDialog>());
        Journey.Turn(60).Client.Hand!.Type("Who is next");
        Journey.Turn(2).Push(Key.Enter).Turn(4).Push(Key.Escape).Until(() => Journey.Stage.Find<CombatResultDialog>() is null); // his line is empty: only the window can be meant
    }

    /// <summary>He arrives as he clicks.</summary>
    [Fact]
    public void Whoever_bars_the_way_takes_no_click_on_a_tab()
    {
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        _town.Open();
        hero.Player!.Send(ResponseConsts.SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(31, 1)] });
        Journey.Until(() => Journey.Stage.Find<ScoutingDialog>() is not null);
        var (place, hand) = (Window.Tabs.Places.Find(static tab => tab.Tab == EChatTab.FIND_GROUP).Place, Journey.Client.Hand!);
        var unit = hand.Size.X / Canvas.Width;
        hand.Click((place.X + place.Width / 2) / unit, (hand.Size.Y - place.Y - place.Height / 2) / unit);
        Journey.Turn(5);
        Assert.Equal(EChatTab.FIND_GROUP, Window.Tabs.SelectedTab);
    }

    /// <summary>He has spoken, and wants to strike. Whatever he says next is heard all the same.</summary>
    [Fact]
    public void A_moment_after_a_sentence_in_a_fight_keys_are_commands_again()
    {
        _town.Open();
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        Journey.Click(Window.ChatInputField);
        var said = 0;
        foreach (var sentence in (string[])["hello", "and go"])
        {
            Write($"{sentence}\n");
            Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) > said).Turn(10);
            Assert.Equal(sentence, Journey.LastSaid);
            said++;
            Journey.Turn(120);
            Assert.Null(Journey.Client.Pointer.Keys.Writing);
        }
    }

    [Fact]
    public void A_space_right_behind_a_sentence_ends_the_phase()
    {
        _town.Open();
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90).Click(Window.ChatInputField);
        Write("let us go\n");
        Journey.Turn(10).Push(Key.Space).Until(() => Journey.Asked(nameof(BaseRequest.END_TURN_REQUEST)) == 1);
        Assert.Equal("", Window.ChatInputField.Text);
    }

    /// <summary>Letters come as text only when the line has told the system that it wants some: a frame after Return.</summary>
    [Fact]
    public void Whoever_writes_right_behind_his_Return_loses_no_letter()
    {
        _town.Open();
        Journey.Push(Key.Escape).Turn(2);
        foreach (var key in (Key[])[Key.Enter, Key.H, Key.I]) Journey.Client.Hand!.Push(key);
        Journey.Turn(5);
        Assert.Equal(("hi", Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
    }

    /// <summary>He clicks on something, or leaves the line for a hot key, and types on. B, T, and in a fight A are hot keys.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_talks_writes_on_wherever_he_has_clicked(bool isOpen)
    {
        _town.Open();
        Write("hello");
        Journey.Push(Key.Enter).Push(Key.Escape);
        if (!isOpen) Journey.Push(Key.Escape).Turn(30);
        foreach (var letter in "but a")
        {
            Write($"{letter}");
            Journey.Turn(5);
        }
        Write(" bat");
        Journey.Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 2).Turn(30);
        Assert.Equal("but a bat", Journey.LastSaid);
        Assert.False(Journey.Get<OpenNow>().IsSceneCovered);
        Journey.Push(Key.Escape).Push(Key.B).Until(() => Journey.Get<OpenNow>().IsSceneCovered); // one letter is a hot key still
    }

    /// <summary>He has spoken to his friends just now. Most of these keys come too early, or too late.</summary>
    [Fact]
    public void Whoever_fights_by_keys_says_nothing_by_that()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90);
        for (var i = 0; i < 5; i++)
        {
            Journey.Get<IChat>().SpokeAt = Journey.Stage.Time.Watched;
            foreach (var key in (Key[])[Key.Space, Key.A, Key.Space, Key.Q, Key.W, Key.Space, Key.A]) Journey.Push(key).Turn(i * 5);
            Journey.Turn(60);
            Assert.Null(Window);
        }
        Assert.NotEqual(0, Journey.Asked(nameof(BaseRequest.END_TURN_REQUEST)));
    }

    /// <summary>He has closed the chat, and what he says opens it. On a travel map Shift alone opens a menu.</summary>
    [Fact]
    public void Whoever_talks_with_the_chat_closed_says_whole_sentences()
    {
        _town.Open();
        Write("hello\n");
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        foreach (var sentence in (string[])["By the way I am here", "can you see me", "Come", "a bit"])
        {
            if (Window is { } open) Journey.Click(open.CloseButton!).Turn(30);
            foreach (var letter in sentence)
            {
                Write($"{letter}");
                Journey.Turn(3);
            }
            var before = Journey.Asked(nameof(BaseRequest.CHAT_REQUEST));
            Journey.Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) > before).Turn(30);
            Assert.Equal((sentence, null), (Journey.LastSaid, Journey.Get<OpenNow>().Menu));
        }
        Journey.Click(Window.CloseButton!).Turn(30).Push(Key.C).Until(() => Window is not null); // alone it opens the chat still
    }

    /// <summary>He hasn't spoken yet, and types slowly. Nobody holds Shift to strike.</summary>
    [Fact]
    public void A_sentence_begins_with_its_capital_letter()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90);
        foreach (var letter in "At last\n")
        {
            Write($"{letter}");
            Journey.Turn(12);
        }
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Turn(10);
        Assert.Equal("At last", Journey.LastSaid);
    }

    [Theory]
    [InlineData(PlacesPart.Windford)]
    [InlineData(1000)] // a travel map
    public void Its_key_leads_to_friends_over_a_window_and_Esc_back(int place)
    {
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, place));
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        Journey.Push(Key.B).Until(() => Journey.Get<OpenNow>().IsSceneCovered).Turn(30).Push(Key.C).Until(() => Journey.Stage.ResolveController<ChatWindowController>()!.IsLineSeen).Turn(30);
        Write("very cheap\n");
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Turn(10);
        Assert.Equal("very cheap", Journey.LastSaid);
        Journey.Push(Key.Escape).Turn(30);
        Assert.Equal((false, true), (Journey.Stage.ResolveController<ChatWindowController>()!.IsLineSeen, Journey.Get<OpenNow>().IsSceneCovered));
    }

    /// <summary>The cursor was in its line when that came, and he sees none.</summary>
    [Fact]
    public void Its_key_leads_to_friends_over_whoever_bars_the_way()
    {
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        var chat = Journey.Stage.ResolveController<ChatWindowController>()!;
        _town.Open();
        Write("hello\n");
        Journey.Turn(120);
        hero.Player!.Send(ResponseConsts.SCOUTING_RESPONSE, new ScoutingResponseMessage { Monsters = [new(31, 1)] });
        Journey.Until(() => Journey.Stage.Find<ScoutingDialog>() is not null).Turn(300);
        Assert.False(chat.IsLineSeen);
        Journey.Push(Key.C).Until(() => chat.IsLineSeen).Turn(30);
        Write("come\n");
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 2).Turn(10);
        Assert.Equal("come", Journey.LastSaid);
        Journey.Push(Key.Escape).Turn(30);
        Assert.False(chat.IsLineSeen);
        Journey.Turn(200).Push(Key.Escape).Until(() => Journey.Stage.Find<ScoutingDialog>() is null);
    }

    /// <summary>His menu has opened, but he looks at his keyboard.</summary>
    [Fact]
    public void Among_private_messages_words_are_for_whose_name_was_clicked()
    {
        var anna = _town.Anna.Hero.UserId;
        _town.Open();
        Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(9003, "Velline"));
        Journey.Turn(5);
        ContextMenu.ShowContextMenu(Window.Users.Object, Journey.Stage.ResolveController<UserContextMenuController>()!.UserContextMenuResolver, new UserContextMenuData(anna, "Anna"), EContextMenuSide.Left);
        Journey.Client.Pointer.Keys.Select(null);
        Write("hi");
        Journey.Turn(5);
        Assert.Equal(("hi", "Anna", null), (Window.ChatInputField.Text, Window.Recipient.ContextMenuData?.Login, Journey.Get<OpenNow>().Menu));
    }

    [Fact]
    public void No_button_names_its_key_while_that_writes_a_letter()
    {
        _town.Open();
        Journey.Push(Key.Escape).Push(Key.Enter).Turn(2);
        Assert.Equal(0, Opacity());
        Journey.Push(Key.Escape).Turn(2);
        Assert.Equal(1, Opacity());

        float Opacity() => Journey.Stage.Location()!.LeftBottomMenuScript!.InventoryMenuButton.Object.GetInTree<HiddenWhileWriting>()!.Object.Need<Group>().Opacity;
    }

    /// <summary>As everywhere else. But the Return of a blow may come a moment too late.</summary>
    [Fact]
    public void In_a_fight_Return_leads_into_the_chat_unless_it_was_meant_for_a_blow()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90);
        var question = Journey.Stage.Find<CombatInterfaceView>()!.ConfirmActionDialog;
        question.Object.Active = true;
        Journey.Turn(2);
        question.Close(); // the phase is over
        Journey.Push(Key.Enter).Turn(5);
        Assert.Null(Window);
        Journey.Turn(170).Push(Key.Enter).Until(() => Window is not null).Turn(30).Push(Key.Escape).Turn(90);
        Assert.Null(Journey.Client.Pointer.Keys.Writing);
        Journey.Push(Key.Enter).Turn(2);
        Assert.Equal(Window!.ChatInputField, Journey.Client.Pointer.Keys.Writing);
    }

    /// <summary>What he says then is for those who fight beside him.</summary>
    [Fact]
    public void In_a_fight_a_whisper_doesnt_take_over_the_chat()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(90);
        _town.Whisper("I'll wait here.");
        Journey.Until(() => _town.Shows("I'll wait here.")).Push(Key.C).Until(() => Window is not null).Turn(30);
        Assert.Null(Window!.Recipient.ContextMenuData);
    }

    /// <summary>On a travel map M and T are keys. Whenever he wants to write, the letters are for the chat, and nothing else opens.</summary>
    [Theory]
    [InlineData("before")]
    [InlineData("while it loads")]
    [InlineData("as soon as it can be seen")]
    public void Whoever_opens_the_chat_as_another_place_comes_writes_there(string opens)
    {
        const int cellars = 1000;
        if (opens == "before") Journey.Push(Key.C).Turn(5);
        var (world, hero, written) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!, "");
        world.Post(() => world.Part<PlacesPart>().Enter(hero, cellars));
        Journey.Until(() => Journey.IsLoading);
        if (opens == "as soon as it can be seen") Journey.Until(() => !Journey.IsLoading);
        else if (opens != "before") Journey.Turn(3);
        if (opens != "before") Journey.Client.Hand!.Push(Key.C); // and the first letter in the same frame
        for (var (frame, seen) = (0, 0); seen < 12; frame++)
        {
            if (!Journey.IsLoading) seen++;
            if (Journey.IsLoading && frame % 20 > 0) Journey.Turn();
            else Write(written.Length % 2 == 0 ? Key.M : Key.T);
        }
        Journey.Until(() => Journey.Arrivals == 2).Turn(20);
        Assert.Equal((written, Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
        Assert.False(Journey.Get<OpenNow>().IsSceneCovered);

        void Write(Key key)
        {
            var letter = $"{key}".ToLowerInvariant();
            Journey.Client.Hand!.Push(key);
            Journey.Client.Hand.Type(letter);
            Journey.Turn();
            written += letter;
        }
    }

    /// <summary>He has pressed Return for the open chat just before the place went, or while it comes. One of his letters is the chat's own key.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_begun_on_the_way_is_said_whole(bool beginsBefore)
    {
        _town.Open();
        Journey.Push(Key.Escape).Turn(700);
        if (beginsBefore) Journey.Push(Key.Enter);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.IsLoading);
        if (!beginsBefore) Journey.Push(Key.Enter);
        Write("to the ");
        Journey.Turn(seconds: 4); // a slow frame
        Write("cheese hall");
        Journey.Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1 && !Journey.IsLoading).Turn(30);
        Assert.Equal("to the cheese hall", Journey.LastSaid);
        Assert.False(Journey.Get<OpenNow>().IsSceneCovered);
    }

    /// <summary>The place is called already, but he still sees the old one.</summary>
    [Fact]
    public void A_tab_chosen_at_the_last_moment_says_who_reads_him_in_the_next_place()
    {
        _town.Open();
        Journey.Push(Key.Escape).Turn(60);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        var tab = Window.Tabs.Object.Child($"{EChatTab.FIND_GROUP}")!.Rect();
        var at = tab.ToWorld(tab.Size / 2);
        Journey.Until(() => Journey.IsLoading);
        Journey.Client.Hand!.Click(at.X, Journey.Client.Hand.Size.Y - at.Y);
        Write("who comes along\n");
        var heard = Journey.Get<IChat>().GetChatContent(EChatTab.FIND_GROUP).Content;
        Journey.Until(() => heard.Count > 0);
        Assert.Equal("who comes along", heard[0].Message.Text);
    }

    /// <summary>It stands open, so that he sees no change when he presses its key on the way, and writes at once or only there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_key_of_an_open_chat_is_no_letter_on_the_way(bool writesAtOnce)
    {
        _town.Open();
        Journey.Push(Key.Escape).Turn(700);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.IsLoading).Turn(3).Push(Key.C).Turn(3);
        if (!writesAtOnce) Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        Write("I am here");
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(60);
        Assert.Equal(("I am here", Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
    }

    /// <summary>He talks, so that letters right behind each other are words, wherever the cursor is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_key_of_the_chat_is_no_letter_of_the_sentence_right_behind_it(bool isOpen)
    {
        _town.Open();
        Write("hello\n");
        Journey.Push(Key.Escape).Turn(60);
        if (!isOpen) Journey.Click(Window.CloseButton!).Turn(30);
        Write("cThat was me");
        Journey.Turn(30);
        Assert.Equal(("That was me", Window.ChatInputField), (Window.ChatInputField.Text, Journey.Client.Pointer.Keys.Writing));
    }

    /// <summary>The frame in which his field goes takes seconds. B and E are keys, too.</summary>
    [Fact]
    public void A_place_that_comes_slowly_in_the_middle_of_a_line_takes_no_letter_of_it()
    {
        _town.Open();
        Write("come ");
        Journey.Turn(2);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 13));
        while (!Journey.IsLoading) Journey.Turn(seconds: 2);
        Write("every");
        Journey.Turn(seconds: 3);
        Write("body");
        Journey.Turn(seconds: 3).Push(Key.Enter).Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1 && !Journey.IsLoading).Turn(30);
        Assert.Equal("come everybody", Journey.LastSaid);
        Assert.False(Journey.Get<OpenNow>().IsSceneCovered);
    }

    /// <summary>The only key that he presses on the way is the chat's own, or Return. Before that he may have written behind a window, without a cursor.</summary>
    [Theory]
    [InlineData("ba", "c", "k\n", false)]
    [InlineData("back", "\n", "", true)]
    public void One_key_on_the_way_still_belongs_to_the_line(string before, string onTheWay, string after, bool isBehindWindow)
    {
        _town.Open();
        Write("hello\n");
        if (isBehindWindow) Journey.Push(Key.Escape).Push(Key.B).Until(() => Journey.Get<OpenNow>().IsSceneCovered).Turn(90);
        Write(before);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.IsLoading);
        Write(onTheWay);
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(10);
        Write(after);
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 2 && Journey.LastSaid == "back");
    }

    /// <summary>He writes and presses Return within the very frame in which one place takes the turn of the other, and goes on after a pause.</summary>
    [Fact]
    public void Nothing_is_lost_between_two_places_however_slow_the_next_one_comes()
    {
        _town.Open();
        Journey.Push(Key.Escape).Push(Key.Enter);
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, 1000));
        Journey.Until(() => Journey.IsLoading);
        Write("on my way");
        Journey.Client.Hand!.Push(Key.Enter);
        Write("wait ");
        Journey.Turn(20, seconds: 0.2);
        Write("for me");
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1 && !Journey.IsLoading).Turn(30);
        Assert.Equal(("on my way", "wait for me"), (Journey.LastSaid, Window.ChatInputField.Text));
    }

    /// <summary>A slow machine may need a second for the first chat, or for a place. Return has sent what he wrote meanwhile.</summary>
    [Theory]
    [InlineData("a friend's call")]
    [InlineData("a friend's call, by Tab")]
    [InlineData("another place")]
    public void Whoever_is_quicker_than_the_chat_has_said_it(string opens)
    {
        if (opens == "another place")
        {
            _town.Open();
            Write("on ");
            Journey.Turn(2);
            var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
            world.Post(() => world.Part<PlacesPart>().Enter(hero, 13));
            Journey.Until(() => Journey.IsLoading);
        }
        else
        {
            _town.Whisper("Where are you?");
            Journey.Until(() => _town.Shows("Where are you?")).Turn(90);
            var answer = Journey.Stage.Find<ChatCall>()!.AnswerButton;
            if (opens == "a friend's call") answer.Click();
            else Journey.Client.Hand!.Push(Key.Tab);
            Write("on ");
        }
        Write("my way");
        Journey.Client.Hand!.Push(Key.Enter);
        Write("to you");
        Journey.Until(() => Said().Contains("on my way") && !Journey.IsLoading).Turn(30);
        Assert.Equal("to you", Window.ChatInputField.Text);

        IEnumerable<string?> Said() => Journey.Get<IChat>().GetChatContent(Window?.Tabs.SelectedTab ?? EChatTab.GENERAL).Content.Select(line => line.Message.Text);
    }

    /// <summary>The day's tasks hide the call for as long as they are open. Then Tab still leads there, and its sign says what comes next.</summary>
    [Fact]
    public void A_call_that_was_hidden_for_a_while_still_waits_for_the_player()
    {
        _town.Whisper("Where are you?");
        Journey.Until(() => _town.Shows("Where are you?")).Turn(90);
        Journey.Push(Key.T).Until(() => !_town.Shows("Where are you?")).Turn(90);
        Journey.Push(Key.Escape).Until(() => _town.Shows("Where are you?")).Turn(90);
        Assert.Equal("Tab, Enter", Sign());
        Journey.Push(Key.Tab).Turn(5);
        Assert.Equal("Enter", Sign());

        string? Sign() => Journey.Stage.Find<ChatCall>()!.AnswerButton.Object.Child("KeyThatLeads") is { } sign && sign.Get<Group>()?.Opacity > 0 ? sign.GetInTree<Label>()!.Text : null;
    }

    /// <summary>The side in a fight is gone after it: whoever reads then has to be wanted.</summary>
    [Fact]
    public void Words_for_who_has_gone_are_not_for_everybody()
    {
        (Journey.Get<GameSettings>().ChatSize, Journey.Get<GameSettings>().ChatPosition) = (SystemConsts.MIN_CHAT_SIZE, new(400, 764)); // its line lies where notices come
        _town.Open();
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 });
        Journey.Until(() => Journey.Stage.Find("CLAN") is not null).Turn(2).Click("CLAN").Turn(2);
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage());
        Journey.Until(() => Journey.Stage.Find("CLAN") is null);
        Journey.Click(Window.ChatInputField);
        Write("Just us\n");
        Journey.Turn(10);
        Assert.Equal((0, "Just us "), (Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)), Window.ChatInputField.Text));
        var (notice, line) = (Journey.Stage.Find<AirMessageScript>()!.Rect(), Window.ChatInputField.Rect());
        Assert.False(notice.Contains(line.ToWorld(line.Size / 2))); // it tells him to look there
        Write("and others\n");
        Journey.Until(() => Journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Turn(10);
        Assert.Equal("Just us and others", Journey.LastSaid);
    }

    [Fact]
    public void Lines_stand_still_below_a_mouse_that_moves()
    {
        _town.Open();
        for (var i = 0; i < 30; i++) _town.Tell($"News {i}");
        Journey.Until(() => _town.Shows("News 29")).Turn(10);
        var (area, hand) = (Window.Lines.Object.GetInTree<ScrollArea>()!, Journey.Client.Hand!);
        var middle = Window.Lines.Rect().ToWorld(Window.Lines.Rect().Size / 2);
        var before = area.Offset.Y;
        hand.Point(middle.X, hand.Size.Y - middle.Y);
        Journey.Turn(2);
        _town.Tell("Late news");
        Journey.Until(() => _town.Shows("Late news")).Turn(10);
        Assert.Equal(before, area.Offset.Y);
        Journey.Turn(100);
        Assert.Equal(area.Room.Y, area.Offset.Y);
        Assert.True(area.Offset.Y > before);
    }

    /// <summary>He closes it with the mouse, which may then be over the lines.</summary>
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
        Journey.Push(Key.Escape).Push(Key.B).Until(() => Journey.Get<OpenNow>().IsSceneCovered).Turn(30);
        if (isMouseThere) hand.Point(middle.X, hand.Size.Y - middle.Y);
        _town.Tell("Late news");
        Write("look at this\n");
        Journey.Turn(30).Push(Key.Escape).Turn(30).Push(Key.Escape).Until(() => !Journey.Get<OpenNow>().IsSceneCovered).Turn(5);
        Assert.True(_town.Shows("Late news"));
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
        var (at, unit) = (name.ToWorld(new(10, name.Height - 10)), hand.Size.X / Canvas.Width);
        hand.RightClick(at.X / unit, (hand.Size.Y - at.Y) / unit);
        Journey.Turn(30);
        Assert.True(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));

        Journey.Push(Key.Escape).Click(Window.Tabs.Object.Child(nameof(EChatTab.GENERAL))!).Turn(30);
        Assert.False(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));
        var row = Window.Users.Object.GetInTree<UserRowWidget>()!.Rect(); // in the list beside the lines, too
        at = row.ToWorld(row.Size / 2);
        hand.RightClick(at.X / unit, (hand.Size.Y - at.Y) / unit);
        Journey.Turn(30);
        Assert.True(_town.Shows(Journey.Stage.Text("gui.contextmenu.usercontextmenu.addfriend")));
    }

    [Fact]
    public void The_chats_button_calls_for_a_friends_words_until_they_have_been_seen()
    {
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.GENERAL))!).Turn(2);
        _town.Whisper("Wait for me at the arch");
        Journey.Until(() => Journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content.Count > 0).Turn(2);
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 }); // another tab comes beside it
        Journey.Until(() => Journey.Stage.Find("CLAN") is not null).Turn(2);
        Assert.True(Window.Tabs.Object.Child(nameof(EChatTab.PRIVATE))!.FindInTree("Badge") is { ActiveInTree: true });
        Journey.Click(Window.CloseButton!).Turn(2);
        Assert.True(IsCalled());
        Journey.Click("blacksmith").Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        Assert.True(IsCalled());
        _town.Open();
        Assert.Equal((EChatTab.PRIVATE, false), (Window.Tabs.SelectedTab, IsCalled()));
        Journey.Click(Window.CloseButton!).Turn(2);
        Assert.False(IsCalled());

        bool IsCalled() => Journey.Stage.Location()!.LeftBottomMenuScript!.Object.GetInTree<MessageRings>(alsoInactive: true)!.Object.Active;
    }

    [Theory]
    [InlineData(true)] // a friend has begun a fight, for example
    [InlineData(false)]
    public void The_open_chat_and_what_was_being_written_come_along_to_the_next_place(bool isWriting)
    {
        _town.Open();
        Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.FIND_GROUP))!).Turn(2);
        Assert.Equal(Window.ChatInputField, Journey.Client.Pointer.Keys.Writing);
        Window.ChatInputField.Text = "Who wants to";
        if (!isWriting) Journey.Client.Pointer.Keys.Select(null);
        Journey.Get<INetworkConnection>().SendRequest(new ChangeMapRequest(13));
        Journey.Until(() => Journey.Arrivals == 2).Turn(60);
        Assert.Equal((EChatTab.FIND_GROUP, "Who wants to"), (Window.Tabs.SelectedTab, Window.ChatInputField.Text));
        Assert.Equal(isWriting ? Window.ChatInputField : null, Journey.Client.Pointer.Keys.Writing);
        Journey.Turn(30).Click(Window.CloseButton!).Turn(2);
        Assert.False(Journey.Get<IChat>().IsOpen);
    }

    [Fact]
    public void It_steps_aside_for_what_a_newcomer_is_led_to()
    {
        _town.Open();
        var frame = Window.Frame;
        var house = frame.Rect().ToWorld(new Vector2(100, 100));
        frame.StandClearOf(house);
        Assert.False(frame.Rect().Contains(house));
        var place = frame.Rect().AnchoredPosition;
        var room = frame.Object.Parent!.Rect();
        frame.StandClearOf(room.ToWorld(room.Size / 2)); // it would lie over the middle on both sides
        Assert.Equal(place, frame.Rect().AnchoredPosition);
    }

    [Fact]
    public void Whoever_leads_sends_a_companion_home_from_his_menu()
    {
        var (world, hero) = (Journey.Beside.World, Journey.Beside.World.HeroOf(_town.Me)!);
        var pip = world.Part<CrowdPart>().Find("Pip")!;
        world.Post(() => world.Part<TroopsPart>().Ask(pip, hero, "yes", isFaceToFace: true));
        Journey.Until(() => Journey.Get<ITroop>().Members is { Count: 2 });
        var (menu, companion) = (Journey.Stage.ResolveController<UserContextMenuController>()!.UserContextMenuResolver, new UserContextMenuData(pip.Id, "Pip"));
        menu.DoContextMenuActionCallback(companion, menu.GetItems(companion).Single(static item => item.MenuItemId == (int)EUserContextMenuAction.LetGo));
        Journey.Until(() => Journey.Get<ITroop>().Members is not { Count: 2 });
        Assert.Contains(menu.GetItems(companion), static item => item is { MenuItemId: (int)EUserContextMenuAction.InviteToTroop, WhyNot: null });
    }

    [Fact]
    public void The_menu_says_to_whom_friendship_was_offered()
    {
        var (menu, anna) = (Journey.Stage.ResolveController<UserContextMenuController>()!.UserContextMenuResolver, new UserContextMenuData(_town.Anna.Hero.UserId, "Anna"));
        Assert.Null(Friend().WhyNot);
        menu.DoContextMenuActionCallback(anna, Friend());
        Assert.Equal("Asked", Friend().Name);

        var own = menu.GetItems(new UserContextMenuData(_town.Me, "I"));
        Assert.Equal((int)EUserContextMenuAction.UserInfo, Assert.Single(own).MenuItemId); // nobody befriends or ignores himself

        ContextMenuItemDto Friend() => menu.GetItems(anna).Single(static item => item.MenuItemId == (int)EUserContextMenuAction.AddFriend);
    }

    [Fact]
    public void A_refused_line_comes_back()
    {
        Journey.Beside.World.Trouble.Refuse(BaseRequest.CHAT_REQUEST, ResponseConsts.SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "Chat", Message = "Nobody hears you" });
        _town.Open();
        Window.ChatInputField.Text = "Is anybody there?";
        Journey.Click(Window.SendMessageButton);
        Journey.Until(() => _town.Shows("Nobody hears you")).Until(() => Window.ChatInputField.Text == "Is anybody there? ");
    }

    [Fact]
    public void Tabs_come_and_go_with_the_clan()
    {
        _town.Open();
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 });
        Journey.Until(() => Journey.Stage.Find("CLAN") is not null);
        Journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage());
        Journey.Until(() => Journey.Stage.Find("CLAN") is null);
    }

    /// <summary>All of it within one frame.</summary>
    private void Write(string words) => Journey.Client.Hand!.Write(words);
}
