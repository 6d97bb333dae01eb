/*
 * Checks the call, the line that appears over the scene when somebody speaks while the chat is
 * closed or on another tab, and where an answer to it goes. TwoInTown supplies the player's
 * Journey, a second player named Anna, and shortcuts to whisper, to tell news and to open the
 * chat. A test lets something be said, waits until it is shown or stored, then opens the chat by
 * button or key and compares the selected tab, the addressee and what Anna has heard. Time is
 * moved by Turn, in frames of a chosen length.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Social;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>What others say is heard with the chat closed, and leads to an answer.</summary>
public sealed class ChatCallTests : IDisposable
{
    private readonly TwoInTown _town = new();

    private Journey Journey => _town.Journey;
    /// <summary>
    /// Asked of the town on each use, because closing the chat or changing the place leaves an
    /// earlier window behind.
    /// </summary>
    private ChatWindow Window => _town.Window;

    public void Dispose() => _town.Dispose();

    [Fact]
    public void A_call_leads_to_the_answer()
    {
        _town.Whisper("Where are you?");
        Journey.Until(() => _town.Shows("Where are you?")).Turn(40).Click("AnswerButton").Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal((EChatTab.PRIVATE, "Anna"), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData?.Login));
        Window.ChatInputField.Text = "Here";
        Journey.Click(Window.SendMessageButton).Until(() => _town.Shows("Here"));
        // Looks at Anna's side too: a line shown in the player's own window doesn't prove that it
        // went to her, or that it went privately.
        Assert.Contains(_town.Anna.Heard<ChatResponseMessage>(ResponseConsts.CHAT_RESPONCE), line => line is { Type: (int)EChatMessageType.MSG_PRIVATE, Text: "Here" });
        Assert.NotNull(Window.Recipient.ContextMenuData);
    }

    /// <summary>His last words may be heard only after he has closed the chat.</summary>
    [Fact]
    public void Nobody_is_called_to_answer_himself()
    {
        Journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage
        {
            Type = (int)EChatMessageType.MSG_PRIVATE, SenderId = _town.Me, Sender = "Me", ReceiverId = _town.Anna.Hero.UserId, Receiver = "Anna", Text = "See you",
        });
        // Waits for the line to be stored before the chat is opened. Otherwise the missing
        // addressee could just mean that nothing had arrived yet.
        Journey.Until(() => Journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content.Count > 0).Turn(10);
        _town.Open();
        Assert.Null(Window.Recipient.ContextMenuData);
    }

    /// <summary>At the beginning of a fight the world has much else to tell first.</summary>
    [Fact]
    public void What_was_heard_late_is_not_left_to_be_said_again()
    {
        Journey.Get<UnheardLines>().Add("Six tufts");
        _town.Open();
        // The unheard line is put into the input with a blank behind it, so the next words make
        // "Six tufts Careful!". When the world then repeats "Six tufts" as said, that part is
        // taken out and "Careful!" stays.
        Journey.Until(() => Window.ChatInputField.Text == "Six tufts ", seconds: 0.1);
        Window.ChatInputField.Text += "Careful!";
        Journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage { Type = (int)EChatMessageType.MSG_COMMON, SenderId = _town.Me, Sender = "Me", Text = "Six tufts" });
        Journey.Until(() => Window.ChatInputField.Text == "Careful!");
    }

    /// <summary>"Good night, everybody" is for everybody, even if he last spoke to Anna alone. In the middle of that talk it is for her.</summary>
    [Theory]
    [InlineData(10, EChatTab.PRIVATE)]
    [InlineData(600, EChatTab.GENERAL)]
    public void A_talk_between_two_is_over_some_time(int seconds, EChatTab goesOn)
    {
        _town.Open();
        Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(_town.Anna.Hero.UserId, "Anna"));
        // The first Escape leaves the line and the second closes the chat. Each frame then counts
        // as one second, so 10 frames keep the talk with Anna, while 600, ten minutes, end it and
        // lead to the general tab.
        Journey.Turn(5).Push(Key.Escape).Push(Key.Escape).Turn(frames: seconds, seconds: 1);
        _town.Open();
        Assert.Equal((goesOn, goesOn == EChatTab.PRIVATE), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData is not null));
    }

    /// <summary>He has the cursor in the line when his fight begins or ends. No key has closed that chat.</summary>
    [Fact]
    public void A_talk_between_two_goes_on_in_the_next_place()
    {
        _town.Open();
        Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(_town.Anna.Hero.UserId, "Anna"));
        // One Escape only, so the chat stays open while 200 seconds pass. The click puts the
        // cursor back into the line before the fight begins.
        Journey.Turn(5).Push(Key.Escape).Turn(frames: 200, seconds: 1).Click(Window.ChatInputField).Turn(2);
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        Assert.Equal((EChatTab.PRIVATE, "Anna"), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData?.Login));
    }

    /// <summary>He presses the chat's key to write to his friends, as always, and may not have looked who has called.</summary>
    [Theory]
    [InlineData(EChatTab.PRIVATE, false, false)]
    [InlineData(EChatTab.PRIVATE, true, false)]
    [InlineData(EChatTab.TROOP, false, true)]
    [InlineData(EChatTab.TROOP, true, true)]
    public void Nobody_answers_a_stranger_unawares(EChatTab opens, bool hasTalkedToAnother, bool hasParty)
    {
        var (world, me) = (Journey.Beside.World, _town.Me);
        var pip = world.Part<CrowdPart>().Find("Pip")!;
        if (hasParty)
        {
            // Posted to the world, so the client learns of the party later. The wait that follows
            // is needed before its tab can be clicked.
            world.Post(() => world.Part<TroopsPart>().Ask(pip, world.HeroOf(me)!, "join_troop", isFaceToFace: true));
            Journey.Until(() => Journey.Get<ITroop>().Members is { Count: > 1 });
            _town.Open();
            // Closing the chat on the party's tab makes that the tab it opens with next, in spite
            // of Anna's whisper. Without a party it opens on the private one.
            Journey.Click(Window.Tabs.Object.Child(nameof(EChatTab.TROOP))!).Turn(2).Click(Window.CloseButton!).Turn(2);
        }
        if (hasTalkedToAnother)
        {
            _town.Open();
            Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(pip.Id, "Pip"));
            // Ten minutes end the talk with Pip, so he must not come back as addressee either.
            Journey.Turn(5).Push(Key.Escape).Push(Key.Escape).Turn(frames: 600, seconds: 1);
        }
        _town.Whisper("I have bought your stone");
        Journey.Until(() => _town.Shows("I have bought your stone"));
        _town.Open();
        Assert.Equal((opens, null), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData));
        Journey.Client.Hand!.Type("Here I am");
        Journey.Turn(2).Push(Key.Enter).Turn(30);
        // There is nothing to wait for when a line must not arrive, so the 30 frames before this
        // give it the time in which it would have.
        Assert.DoesNotContain(_town.Anna.Heard<ChatResponseMessage>(ResponseConsts.CHAT_RESPONCE), static line => line.Text == "Here I am");
        // With a party the words had readers. Without one they were not sent and still stand in
        // the line, to be sent once Anna's name is clicked.
        if (hasParty) return;
        Assert.Equal("Here I am ", Window.ChatInputField.Text);
        var (name, hand) = (Window.Lines.Object.FindInTree("Body")!.Rect(), Journey.Client.Hand!);
        // Places in the world count upwards from the lower edge and the hand counts downwards from
        // the top, so y is turned round. Click takes canvas units: with a unit of 2, a hand 1000
        // high and a point at (200, 800), it gets (100, 100).
        var (at, unit) = (name.ToWorld(new(10, name.Height - 10)), hand.Size.X / Canvas.Width);
        hand.Click(at.X / unit, (hand.Size.Y - at.Y) / unit);
        Journey.Turn(5).Push(Key.Enter).Until(() => _town.Anna.Heard<ChatResponseMessage>(ResponseConsts.CHAT_RESPONCE).Any(static line => line.Text == "Here I am"));
    }

    [Fact]
    public void What_a_companion_says_is_read_with_the_chat_closed()
    {
        var (world, me) = (Journey.Beside.World, _town.Me);
        // Both steps are in one post, in this order: Pip's line goes to the members of the party,
        // which exists only after Ask.
        world.Post(() =>
        {
            var (hero, pip, party) = (world.HeroOf(me)!, world.Part<CrowdPart>().Find("Pip")!, world.Part<TroopsPart>());
            party.Ask(pip, hero, "join_troop", isFaceToFace: true);
            world.Part<ChatPart>().Say(EChatMessageType.MSG_TROOP, pip, "Wait for me", party.Of(me)!.Members);
        });
        Journey.Until(() => _town.Shows("Wait for me")).Turn(40).Click("AnswerButton").Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal(EChatTab.TROOP, Window.Tabs.SelectedTab);
        Assert.Same(Window.ChatInputField, Journey.Stage.Service<PointerSystem>().Keys.Writing); // or his answer would be hot keys
    }

    /// <summary>There is no time to answer, and no click and no key is his. Where he strikes is seen beside it.</summary>
    [Fact]
    public void In_a_fight_a_friends_line_can_be_read_and_goes_by_itself()
    {
        _town.BeginFight();
        Journey.Until(() => Journey.Arrivals == 2 && !Journey.IsLoading).Turn(30);
        _town.Whisper("Hit the same one as me!");
        Journey.Until(() => _town.Shows("Hit the same one as me!")).Turn(40);
        var call = Journey.Stage.Find<ChatCall>()!;
        Assert.False(call.AnswerButton.Object.ActiveInTree);
        // Asks the canvas what a click at this point of the call would hit. It must be something
        // else, so that blows go through the text.
        Assert.NotEqual(call.Object, Journey.Stage.Service<CanvasSystem>().Find(call.Object.Children[0].Rect().ToWorld(new(40, 20)))?.Parent);
        var question = Journey.Stage.Location<CombatLocationView>()!.Interface.ConfirmActionDialog;
        Journey.Stage.ResolveController<ConfirmActionDialogController>()!.OpenAttackDialog(new(4, 2, 2, true, true, false, false), static (_, _, _) => { });
        Journey.Turn(5);
        // The lower edge of the call is not below the upper edge of the question, so neither
        // covers the other.
        Assert.True(call.Object.Children[0].Rect().ToWorld(default).Y >= question.Rect().ToWorld(question.Rect().Size).Y);
        question.Close();
        // Ten frames of one second each, without a key or click, are enough for the line to go.
        Journey.Turn(10, seconds: 1);
        Assert.False(_town.Shows("Hit the same one as me!"));
    }

    [Fact]
    public void Whoever_is_ignored_is_neither_read_nor_heard()
    {
        Journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
        _town.Whisper("Hello?");
        Journey.Turn(30);
        Assert.False(_town.Shows("Hello?"));
        Assert.Empty(Journey.Get<IChat>().GetChatContent(EChatTab.PRIVATE).Content);
        // The same call puts a name on the list and takes it off, so this one leaves the settings
        // as they were found.
        Journey.Get<GameSettings>().AddRemoveIgnoreUser("Anna");
    }

    [Fact]
    public void The_worlds_news_are_seen_with_the_chat_closed_and_make_room_for_who_waits()
    {
        _town.Whisper("Where are you?");
        Journey.Until(() => _town.Shows("Where are you?"));
        _town.Tell("Your fight begins in 20 seconds");
        // After 16 seconds the whisper must still be there: news appear beside a call that waits
        // for an answer and don't replace it.
        Journey.Until(() => _town.Shows("20 seconds")).Turn(16, seconds: 1);
        Assert.True(_town.Shows("Where are you?"));
        Journey.Turn(40).Click("AnswerButton").Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        _town.Tell("The mine is yours");
        Journey.Until(() => _town.Shows("The mine is yours")); // another tab is open
    }

    [Fact]
    public void Whoever_is_read_over_another_page_is_named()
    {
        _town.Open();
        Journey.Stage.ResolveController<ChatWindowController>()!.WriteTo(new(_town.Anna.Hero.UserId, "Anna"));
        Journey.Beside.Tell(ResponseConsts.CHAT_RESPONCE, new ChatResponseMessage { Type = (int)EChatMessageType.MSG_GLOBAL, SenderId = _town.Anna.Hero.UserId, Sender = "Anna", Text = "Soup!" });
        // The private tab is open, so a line for the whole world is shown as a call, with the
        // speaker's name before it.
        Journey.Until(() => _town.Shows("Anna: Soup!"));
    }

    /// <summary>He has come to the button by keys. News that come just then don't turn it into something else.</summary>
    [Fact]
    public void An_answer_is_for_whom_it_was_begun()
    {
        _town.Whisper("Where are you?");
        // Tab puts the keys on the answer button before the news arrive. Return comes after them
        // and must still lead to Anna, not to the news.
        Journey.Until(() => _town.Shows("Where are you?")).Turn(70).Push(Key.Tab);
        _town.Tell("Your fight begins in 20 seconds");
        Journey.Until(() => _town.Shows("20 seconds")).Push(Key.Enter).Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal((EChatTab.PRIVATE, "Anna"), (Window.Tabs.SelectedTab, Window.Recipient.ContextMenuData?.Login));
    }

    [Fact]
    public void What_is_written_about_news_is_for_friends_and_not_for_strangers()
    {
        var (world, me) = (Journey.Beside.World, _town.Me);
        world.Post(() => world.Part<TroopsPart>().Ask(world.Part<CrowdPart>().Find("Pip")!, world.HeroOf(me)!, "join_troop", isFaceToFace: true));
        Journey.Until(() => Journey.Get<ITroop>().Members is { Count: > 1 });
        _town.Tell("The soup is ready");
        _town.Tell("You are in the final!");
        // Waits for the second of the two news, so that both are there when Tab and Return open
        // the chat.
        Journey.Until(() => _town.Shows("in the final")).Turn(70).Push(Key.Tab);
        Journey.Push(Key.Enter).Until(() => Journey.Stage.Find<ChatWindow>() is not null).Turn(30);
        Assert.Equal((EChatTab.TROOP, Window.ChatInputField), (Window.Tabs.SelectedTab, Journey.Client.Pointer.Keys.Writing));
        // Both news are also in the party's tab, in the order in which they came, so companions
        // can be told about them where they are read.
        Assert.Equal(["The soup is ready", "You are in the final!"], Journey.Get<IChat>().GetChatContent(EChatTab.TROOP).Content.TakeLast(2).Select(static line => line.Message.Text));
    }
}
