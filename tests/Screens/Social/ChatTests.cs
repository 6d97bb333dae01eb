using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>The chat as it is used in the town, with a second player beside.</summary>
public sealed class ChatTests : IDisposable
{
    private readonly Journey _journey = new();
    private readonly Visitor _anna;

    public ChatTests()
    {
        _anna = new(_journey.Beside.World, "Anna");
        _anna.Say(BaseRequest.MAP_LOADED_REQUEST);
    }

    public void Dispose() => _journey.Dispose();

    private ChatWindow Window => _journey.Stage.Find<ChatWindow>()!;
    private int Me => _journey.Get<IUserData>().UserInfo!.UserId;

    private void Whisper(string text) =>
        _anna.Say(BaseRequest.CHAT_REQUEST, new ChatRequestMessage(text, (int)EChatMessageType.MSG_PRIVATE) { RecipientId = Me });

    private void Tell(string news)
    {
        var (world, me) = (_journey.Beside.World, Me);
        world.Post(() => world.Part<ChatPart>().Tell(world.HeroOf(me)!, news));
    }

    private bool Shows(string text) => _journey.Stage.Says(text);

    private void Open() => _journey.Push(Key.C).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);

    [Fact]
    public void It_needs_no_mouse()
    {
        Open();
        _journey.Client.Hand!.Type("Hello");
        _journey.Turn(2).Push(Key.Enter).Until(() => _journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1).Push(Key.Escape).Push(Key.C).Turn(30);
        Assert.Null(_journey.Stage.Find<ChatWindow>());
    }

    /// <summary>Return opens it and leads into its line, Tab leads on to what lies around it, and Esc leaves first the line and then the chat.</summary>
    [Fact]
    public void It_locks_nobody_in()
    {
        _journey.Push(Key.Enter).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.True(Window.ChatInputField.IsSelected);
        var menu = _journey.Stage.Location()!.LeftBottomMenuScript!;
        for (var i = 0; i < 40 && !menu.InventoryMenuButton.IsSelected; i++) _journey.Push(Key.Tab);
        Assert.True(menu.InventoryMenuButton.IsSelected);
        _journey.Click(Window.ChatInputField).Push(Key.Escape).Push(Key.Enter).Turn(2);
        Assert.True(Window.ChatInputField.IsSelected);
        _journey.Push(Key.Escape).Push(Key.Escape).Turn(2);
        Assert.Null(_journey.Stage.Find<ChatWindow>());
    }

    /// <summary>Whoever writes goes on writing to the same people, whatever happens around him, until he chooses others.</summary>
    [Theory]
    [InlineData(EChatTab.PRIVATE)]
    [InlineData(EChatTab.CLAN)]
    [InlineData(EChatTab.TROOP)]
    public void Nobody_else_reads_what_is_written(EChatTab tab)
    {
        const int lateArrivals = 1, vault = 9002, sentry = 31;
        var (world, hero) = (_journey.Beside.World, _journey.Beside.World.HeroOf(Me)!);
        var clan = world.Get<Clans>().Find(lateArrivals)!;
        clan.Members[Me] = clan.Roles[^1].Id;
        Invite("Pip");
        _journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = lateArrivals });
        _journey.Until(() => _journey.Get<IUserData>().UserInfo is { InClan: true } && _journey.Get<ITroop>().Members is { Count: > 1 });
        Open();
        if (tab == EChatTab.PRIVATE) _journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(_anna.Hero.UserId, "Anna"));
        else _journey.Click(Window.Tabs.Object.Child($"{tab}")!).Turn(2);
        foreach (var (what, happens) in new (string, Action)[]
        {
            ("somebody joins the party", () => Invite("Grom")),
            ("the chat was closed, and the world had news", () =>
            {
                _journey.Push(Key.Escape).Push(Key.Escape).Turn(2);
                Tell("The mine is yours");
                _journey.Until(() => Shows("The mine is yours"));
                Open();
            }),
            ("another place", () => _journey.Click("blacksmith").Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(30)),
            ("a fight begins", () =>
            {
                world.Post(() => world.Part<FightsPart>().Begin(new(vault, [new() { Heroes = [hero] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(sentry)!))])));
                _journey.Until(() => _journey.Arrivals == 3 && !_journey.IsLoading).Turn(30);
            }),
            ("it is over", () =>
            {
                FightsPart.In(hero.Player!, (fight, _) =>
                {
                    foreach (var monster in fight.Rules.Fighters.Where(fighter => fighter.Monster is not null))
                    {
                        monster.Life = 0;
                        fight.Rules.Fallen.Add(monster);
                    }
                });
                _journey.Click(Window.ChatInputField);
                _journey.Client.Hand!.Type("Well fou");
                _journey.Turn(2);
                _journey.Until(() =>
                {
                    if (_journey.Stage.Find<CombatInterfaceView>()?.EndPhaseButton.EndButton is { IsUsable: true } end) end.Click();
                    return _journey.Stage.Find<CombatResultDialog>() is not null;
                });
                _journey.Until(() => _journey.Stage.Find<CombatResultDialog>()!.CloseButton is { IsUsable: true }).Turn(400);
                _journey.Client.Hand!.Type("ght");
                _journey.Turn(2).Stage.Find<CombatResultDialog>()!.CloseButton!.Click();
                _journey.Until(() => _journey.Arrivals == 4 && !_journey.IsLoading).Turn(30);
                Assert.Equal("Well fought", Window.ChatInputField.Text);
            }),
        })
        {
            happens();
            Window.ChatInputField.Text = what;
            _journey.Click(Window.SendMessageButton).Turn(10);
            Assert.Equal((what, tab, true, false), (what, Window.Tabs.SelectedTab, Lines(tab).Contains(what), Lines(EChatTab.GENERAL).Contains(what)));
        }

        void Invite(string name) => world.Post(() => world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find(name)!, hero, "join_troop", isFaceToFace: true));
        IEnumerable<string?> Lines(EChatTab of) => _journey.Get<IChat>().GetChatContent(of).Content.Select(line => line.Message.Text);
    }

    /// <summary>The side in a fight is gone after it: whoever reads then has to be wanted.</summary>
    [Fact]
    public void Words_for_who_has_gone_are_not_for_everybody()
    {
        Open();
        _journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 });
        _journey.Until(() => _journey.Stage.Find("CLAN") is not null).Turn(2).Click("CLAN").Turn(2);
        _journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage());
        _journey.Until(() => _journey.Stage.Find("CLAN") is null);
        Window.ChatInputField.Text = "Just us";
        _journey.Click(Window.SendMessageButton).Turn(10);
        Assert.Equal((0, "Just us"), (_journey.Asked(nameof(BaseRequest.CHAT_REQUEST)), Window.ChatInputField.Text));
        _journey.Click(Window.SendMessageButton).Until(() => _journey.Asked(nameof(BaseRequest.CHAT_REQUEST)) == 1);
    }

    [Fact]
    public void Lines_stand_still_below_a_mouse_that_moves()
    {
        Open();
        for (var i = 0; i < 30; i++) Tell($"News {i}");
        _journey.Until(() => Shows("News 29")).Turn(10);
        var (area, hand) = (Window.Lines.Object.GetInTree<ScrollArea>()!, _journey.Client.Hand!);
        var middle = Window.Lines.Rect().ToWorld(Window.Lines.Rect().Size / 2);
        var before = area.Offset.Y;
        hand.Point(middle.X, hand.Size.Y - middle.Y);
        _journey.Turn(2);
        Tell("Late news");
        _journey.Until(() => Shows("Late news")).Turn(10);
        Assert.Equal(before, area.Offset.Y);
        _journey.Turn(100);
        Assert.Equal(area.Room.Y, area.Offset.Y);
        Assert.True(area.Offset.Y > before);
    }

    [Fact]
    public void A_call_leads_to_the_answer()
    {
        Whisper("Where are you?");
        _journey.Until(() => Shows("Where are you?")).Turn(40).Click("AnswerButton").Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal((EChatTab.PRIVATE, "Anna"), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData?.Login));
        Window.ChatInputField.Text = "Here";
        _journey.Click(Window.SendMessageButton).Until(() => Shows("Here"));
        Assert.Contains(_anna.Heard<ChatResponseMessage>(ResponseConsts.CHAT_RESPONCE), line => line is { Type: (int)EChatMessageType.MSG_PRIVATE, Text: "Here" });
        Assert.NotNull(Window.Recipient.ContextMenuData);
    }

    /// <summary>His last words may be heard only after he has closed the chat.</summary>
    [Fact]
    public void Nobody_is_called_to_answer_himself()
    {
        _journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage
        {
            Type = (int)EChatMessageType.MSG_PRIVATE, SenderId = Me, Sender = "Me", ReceiverId = _anna.Hero.UserId, Receiver = "Anna", Text = "See you",
        });
        _journey.Until(() => _journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content.Count > 0).Turn(10);
        Open();
        Assert.Null(Window.Recipient.ContextMenuData);
    }

    [Fact]
    public void What_a_companion_says_is_read_with_the_chat_closed()
    {
        var (world, me) = (_journey.Beside.World, Me);
        world.Post(() =>
        {
            var (hero, pip, party) = (world.HeroOf(me)!, world.Part<CrowdPart>().Find("Pip")!, world.Part<TroopsPart>());
            party.Ask(pip, hero, "join_troop", isFaceToFace: true);
            world.Part<ChatPart>().Say(EChatMessageType.MSG_TROOP, pip, "Wait for me", party.Of(me)!.Members);
        });
        _journey.Until(() => Shows("Wait for me")).Turn(40).Click("AnswerButton").Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal(EChatTab.TROOP, Window.Tabs.SelectedTab);
        Assert.Same(Window.ChatInputField, _journey.Stage.Service<PointerSystem>().Keys.Writing); // or his answer would be hot keys
    }

    [Theory]
    [InlineData(true)] // a friend has begun a fight, for example
    [InlineData(false)]
    public void The_open_chat_and_what_was_being_written_come_along_to_the_next_place(bool isWriting)
    {
        Open();
        _journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.FIND_GROUP))!).Turn(2);
        Assert.Equal(Window.ChatInputField, _journey.Client.Pointer.Keys.Writing);
        Window.ChatInputField.Text = "Who wants to";
        if (!isWriting) _journey.Client.Pointer.Keys.Select(null);
        _journey.Get<INetworkConnection>().SendRequest(new ChangeMapRequest(13));
        _journey.Until(() => _journey.Arrivals == 2).Turn(60);
        Assert.Equal((EChatTab.FIND_GROUP, "Who wants to"), (Window.Tabs.SelectedTab, Window.ChatInputField.Text));
        Assert.Equal(isWriting ? Window.ChatInputField : null, _journey.Client.Pointer.Keys.Writing);
        _journey.Turn(30).Click(Window.CloseButton!).Turn(2);
        Assert.False(_journey.Get<IChat>().IsOpen);
    }

    [Fact]
    public void It_steps_aside_for_what_a_newcomer_is_led_to()
    {
        Open();
        var frame = Window.Frame;
        var house = frame.Rect().ToWorld(new Vector2(100, 100));
        frame.StandClearOf(house);
        Assert.False(frame.Rect().Contains(house));
        var place = frame.Rect().AnchoredPosition;
        var room = frame.Object.Parent!.Rect();
        frame.StandClearOf(room.ToWorld(room.Size / 2)); // it would lie over the middle on both sides
        Assert.Equal(place, frame.Rect().AnchoredPosition);
    }

    /// <summary>There is no time to answer, and no click and no key is his.</summary>
    [Fact]
    public void In_a_fight_a_friends_line_can_be_read_and_goes_by_itself()
    {
        var (world, hero) = (_journey.Beside.World, _journey.Beside.World.HeroOf(Me)!);
        world.Post(() => world.Part<FightsPart>().Begin(new(9002, [new() { Heroes = [hero] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(31)!))])));
        _journey.Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(30);
        Whisper("Hit the same one as me!");
        _journey.Until(() => Shows("Hit the same one as me!")).Turn(40);
        var call = _journey.Stage.Find<ChatCall>()!;
        Assert.False(call.AnswerButton.Object.ActiveInTree);
        Assert.NotEqual(call.Object, _journey.Stage.Service<CanvasSystem>().Find(call.Object.Children[0].Rect().ToWorld(new(40, 20)))?.Parent);
        _journey.Turn(10, seconds: 1);
        Assert.False(Shows("Hit the same one as me!"));
    }

    [Fact]
    public void The_menu_says_to_whom_friendship_was_offered()
    {
        var (menu, anna) = (_journey.Stage.ResolveController<UserContextMenuController>()!.UserContextMenuResolver, new UserContextMenuData(_anna.Hero.UserId, "Anna"));
        Assert.Null(Friend().WhyNot);
        menu.DoContextMenuActionCallback(anna, Friend());
        Assert.Equal("Asked", Friend().Name);

        var own = menu.GetItems(new UserContextMenuData(Me, "I"));
        Assert.Equal((int)EUserContextMenuAction.UserInfo, Assert.Single(own).MenuItemId); // nobody befriends or ignores himself

        ContextMenuItemDto Friend() => menu.GetItems(anna).Single(static item => item.MenuItemId == (int)EUserContextMenuAction.AddFriend);
    }

    [Fact]
    public void Whoever_is_ignored_is_neither_read_nor_heard()
    {
        _journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
        Whisper("Hello?");
        _journey.Turn(30);
        Assert.False(Shows("Hello?"));
        Assert.Empty(_journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content);
        _journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
    }

    [Fact]
    public void The_worlds_news_are_seen_with_the_chat_closed_and_make_room_for_who_waits()
    {
        Whisper("Where are you?");
        _journey.Until(() => Shows("Where are you?"));
        Tell("Your fight begins in 20 seconds");
        _journey.Until(() => Shows("20 seconds")).Turn(16, seconds: 1);
        Assert.True(Shows("Where are you?"));
        _journey.Turn(40).Click("AnswerButton").Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Tell("The mine is yours");
        _journey.Until(() => Shows("The mine is yours")); // another tab is open
    }

    [Fact]
    public void What_is_written_about_news_is_for_friends_and_not_for_strangers()
    {
        var (world, me) = (_journey.Beside.World, Me);
        world.Post(() => world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find("Pip")!, world.HeroOf(me)!, "join_troop", isFaceToFace: true));
        _journey.Until(() => _journey.Get<ITroop>().Members is { Count: > 1 });
        Tell("You are in the final!");
        _journey.Until(() => Shows("in the final")).Turn(70).Push(Key.Tab);
        _journey.Push(Key.Enter).Until(() => _journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal((EChatTab.TROOP, Window.ChatInputField), (Window.Tabs.SelectedTab, _journey.Client.Pointer.Keys.Writing));
    }

    [Fact]
    public void A_refused_line_comes_back()
    {
        _journey.Beside.World.Trouble.Refuse(BaseRequest.CHAT_REQUEST, ResponseConsts.SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Caption = "Chat", Message = "Nobody hears you" });
        Open();
        Window.ChatInputField.Text = "Is anybody there?";
        _journey.Click(Window.SendMessageButton);
        _journey.Until(() => Shows("Nobody hears you"));
        Assert.Equal("Is anybody there?", Window.ChatInputField.Text);
    }

    [Fact]
    public void Tabs_come_and_go_with_the_clan()
    {
        Open();
        _journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage { ClanId = 1 });
        _journey.Until(() => _journey.Stage.Find("CLAN") is not null);
        _journey.Beside.Tell(ResponseConsts.CLAN_RIGHTS_RESPONCE, new ClanRightsResponseMessage());
        _journey.Until(() => _journey.Stage.Find("CLAN") is null);
    }
}
