using Ostrel.Client;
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

    /// <summary>The next words would be for everybody.</summary>
    [Fact]
    public void A_talk_between_two_goes_on_in_the_next_place()
    {
        Open();
        _journey.Get<ChatWindowController>().SetMessageRecipient(new(7, "Anna"));
        _journey.Click("blacksmith").Until(() => _journey.Arrivals == 2 && !_journey.IsLoading).Turn(30);
        Assert.Equal("Anna", Window.Recipient.ContextMenuData?.Login);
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
        Assert.Null(_journey.Get<IChat>().OpenTab);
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
