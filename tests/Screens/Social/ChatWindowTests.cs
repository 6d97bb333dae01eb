/*
 * Shows the chat window on a Player's stage and checks its frame, its tabs, its scrolling lines
 * and the way a message leaves it. The constructor opens the window through Open, and Dispose ends
 * the player. xUnit makes a new instance for each test, so window and settings start afresh.
 * Layout and scrolling settle only as frames pass, which is why tests that look at tabs or offsets
 * turn the player before they read anything.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Social;
using Ostrel.Engine.Ui;
using Ostrel.Tests.Interface;

namespace Ostrel.Tests.Social;

public sealed class ChatWindowTests : IDisposable
{
    private static readonly ChatReader Me = new(7, "Ratibor");

    private readonly Player _player = new();
    /// <summary>
    /// Not readonly, because the first test closes the window and puts a second one here.
    /// </summary>
    private ChatWindow _chat;

    public ChatWindowTests() => _chat = Open();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void It_keeps_its_place_and_size_and_never_leaves_the_screen()
    {
        var least = SystemConsts.MIN_CHAT_SIZE;
        Assert.Equal(new(725, 280), _chat.Frame.Rect().Size);
        // Goes below the least size on purpose: the frame has to stop at MIN_CHAT_SIZE instead of
        // taking the whole change.
        _chat.Frame.ResizeBy(new(-300, 120), new(1, -1));
        Assert.Equal(least, _chat.Frame.Rect().Size);
        _chat.Frame.SaveSize();
        Assert.Null(_player.Get<GameSettings>().ChatPosition); // this counts as no choice of a place
        _chat.Frame.ResizeBy(new(90, 90), Vector2.One);
        _chat.Frame.MoveBy(new(200, 60));
        _chat.Frame.Save();
        // Read before closing, since _chat is about to become another window. The player stays the
        // same, so equal values afterwards must have come through what Save stored.
        var (place, size) = (_chat.Frame.Rect().AnchoredPosition, _chat.Frame.Rect().Size);
        Assert.Equal(least + new Vector2(100), size);

        _chat.Close();
        _chat = Open();
        Assert.Equal((place, size), (_chat.Frame.Rect().AnchoredPosition, _chat.Frame.Rect().Size));

        _chat.Frame.MoveBy(new(5000, 5000));
        // The anchored position is the frame's upper left corner, with Y growing upwards. In a
        // room of 1000 by 600, a frame 500 wide that is pushed far out must stop at (500, 600),
        // which plus its width gives the room's size.
        var (room, corner) = (_chat.Rect().Size, _chat.Frame.Rect().AnchoredPosition);
        Assert.Equal(room, corner + new Vector2(size.X, 0));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(8, true)]
    public void A_tab_explains_itself_only_without_room_for_its_name(int count, bool explains)
    {
        // The narrow frame is what makes the count matter: two names still fit into it, eight
        // don't.
        _chat.Frame.ResizeBy(new(-300, 0), Vector2.One);
        _player.Turn(2);
        _chat.Tabs.SetTabs([.. Enum.GetValues<EChatTab>().Take(count)], EChatTab.GENERAL);
        _player.Turn(2);
        // Name and hint exclude each other: a tab shows its name and has the hint off, or the
        // reverse. Inactive children and those without a ChatTabButton don't count.
        Assert.All(_chat.Tabs.Object.Children.Where(static tab => tab.Get<ChatTabButton>() is not null && tab.Active),
            tab => Assert.Equal((!explains, explains), (tab.Child("Name")!.Active, tab.Get<HintHolder>()!.Enabled)));
    }

    [Fact]
    public void Whoever_reads_further_up_is_not_moved_by_what_is_new()
    {
        var tab = new ChatContentHolder();
        _chat.Lines.SetChatContent(tab, "gui.chat.empty");
        var area = _chat.Lines.Object.GetInTree<ScrollArea>()!;
        // Enough lines to overflow the area. Room.Y is the offset at the very end, so an equal
        // offset means that the view has followed the new lines.
        Say(30);
        Assert.Equal(area.Room.Y, area.Offset.Y, tolerance: 1);
        // The frame after this lets the window notice that the reader has left the end before more
        // lines come.
        area.Offset = new(0, 100);
        _player.Turn();
        Say(3);
        Assert.Equal(100, area.Offset.Y, tolerance: 1);

        // A detour through another holder: the place belongs to the content, so coming back to the
        // first one must restore about 100.
        var elsewhere = new ChatContentHolder();
        _chat.Lines.SetChatContent(elsewhere, "gui.chat.empty");
        _player.Turn(2);
        _chat.Lines.SetChatContent(tab, "gui.chat.empty");
        _player.Turn(2);
        Assert.Equal(100, area.Offset.Y, tolerance: 2);
        // Going to the end also takes up following again, which the next single line proves.
        _chat.Lines.GoToEnd();
        Say(1);
        Assert.Equal(area.Room.Y, area.Offset.Y, tolerance: 1);

        void Say(int lines)
        {
            for (var i = 0; i < lines; i++) tab.AddMessage(new() { Text = $"{i}", Sender = "Alda", SenderId = 9 }, Me);
            _player.Turn(2);
        }
    }

    [Fact]
    public void A_name_is_meant_for_one_message_and_blanks_are_none()
    {
        List<(int?, string, bool)> sent = [];
        _chat.OnSendChatMessage += (to, text, isPrivate) => sent.Add((to, text, isPrivate));
        _chat.SetMessageRecipient(new(9, "Alda"), null);
        // Blanks send nothing and so must not use up the addressee. The next message is trimmed to
        // "hi", goes to 9 and clears him, so "all" goes to nobody in particular.
        Write("   ");
        Assert.NotNull(_chat.Recipient.ContextMenuData);
        Write(" hi ");
        Write("all");
        Assert.False(_chat.SendPrivateMessageButton.Usable);
        Assert.Equal([(9, "hi", false), (null, "all", false)], sent);

        void Write(string text)
        {
            _chat.ChatInputField.Text = text;
            _player.Click(_chat.SendMessageButton);
        }
    }

    private ChatWindow Open()
    {
        var chat = _player.Stage.Dialogs().Show<ChatWindow, ChatWindowParams>(new([EChatTab.GENERAL, EChatTab.PRIVATE], EChatTab.GENERAL), ECanvasType.ModalWindowHigh);
        _player.Pass(0.5); // it appears
        return chat;
    }
}
