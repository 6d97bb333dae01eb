using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The chat over the town, as large as at first. Another tab has a new message to the player.</summary>
public class ChatGallery : JourneyGallery
{
    protected virtual EChatTab Tab => EChatTab.GENERAL;
    public override string Name => "chat";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        var chat = Open(on, Tab);
        yield return Wait.Seconds(0.5);
        for (var more = Talk(on, chat); more.MoveNext();) yield return more.Current;
        yield return Wait.Seconds(0.5);
    }

    protected virtual IEnumerator<Wait> Talk(GalleryStage on, ChatWindow chat)
    {
        chat.Tabs.ShowNews(EChatTab.PRIVATE);
        yield break;
    }

    /// <summary>The place of a part of the chat for the hand.</summary>
    /// <param name="share">Of its size, from its upper left corner.</param>
    protected static Vector2 At(GalleryStage on, SceneObject part, Vector2 share)
    {
        var (size, unit) = (on.Stage.Service<ISurface>().Size, on.Stage.Service<ISurface>().Size.X / Canvas.Width);
        var at = part.Rect().ToWorld(part.Rect().Size * new Vector2(share.X, 1 - share.Y));
        return new Vector2(at.X, size.Y - at.Y) / unit;
    }

    /// <summary>What the chat's controller does.</summary>
    internal static ChatWindow Open(GalleryStage on, EChatTab tab)
    {
        var chat = on.Stage.Dialogs().Show<ChatWindow, ChatWindowParams>(ChatSamples.Tabs(tab), ECanvasType.ModalWindowHigh);
        var menu = new UserContextMenuResolver(on.Stage);
        menu.SendMessageEvent += player => chat.SetMessageRecipient(player, menu);
        menu.AddFriendEvent += _ => { };
        menu.SendGiftEvent += _ => { };
        menu.IgnoreEvent += _ => { };
        chat.Tabs.OnTabSelected += Fill;
        chat.Lines.OnContentLinkClick += link =>
        {
            if (link is PlayerChatLink player) chat.SetMessageRecipient(new(player.PlayerId, player.Login), menu);
        };
        Fill(tab);
        return chat;

        void Fill(EChatTab chosen)
        {
            chat.Lines.SetChatContent(on.Said(chosen), chosen == EChatTab.PRIVATE ? "gui.chat.empty.private" : "gui.chat.empty");
            chat.Users.Initialize(new(on.Crowd()), menu, ChatTabButton.KeyOfPlayers(chosen));
        }
    }
}

/// <summary>An answer is being written to one player alone.</summary>
public sealed class WhisperGallery : ChatGallery
{
    protected override EChatTab Tab => EChatTab.PRIVATE;
    public override string Name => "chat-private";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Talk(GalleryStage on, ChatWindow chat)
    {
        var name = At(on, chat.Lines.Object.FindInTree("Body")!, new(0.02f, 0.4f));
        on.Hand?.Click(name.X, name.Y);
        yield return Wait.Seconds(0.3);
        on.Hand?.Type(on.Say("And the doorbell?", "А звонок?"));
    }
}

/// <summary>The story of a fight in a chat that was made larger, without the list of players.</summary>
public sealed class FightStoryGallery : ChatGallery
{
    protected override EChatTab Tab => EChatTab.COMBAT;
    public override string Name => "chat-fight";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Talk(GalleryStage on, ChatWindow chat)
    {
        chat.Frame.ResizeBy(new(0, -90), new(0, -1));
        yield break;
    }
}

/// <summary>The player reads further up while others go on talking: the chat does not move, and says what is new.</summary>
public sealed class ReadingGallery : ChatGallery
{
    public override string Name => "chat-reading";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Talk(GalleryStage on, ChatWindow chat)
    {
        var said = on.Said(EChatTab.GENERAL);
        foreach (var line in on.Said(EChatTab.GENERAL).Content) said.Add(line);
        chat.Lines.SetChatContent(said, "gui.chat.empty");
        yield return Wait.Seconds(0.6);
        var lines = At(on, chat.Lines.Object, new(0.5f));
        on.Hand?.Turn(lines.X, lines.Y, 1);
        yield return Wait.Seconds(0.7);
        for (var i = 0; i < 3; i++) said.AddMessage(ChatSamples.Line(EChatMessageType.MSG_COMMON, "19:06:00", 9002, on.Say("Grom", "Гром"), on.Say("SOUP", "СУП")), new(PeopleSamples.Me, on.Hero()));
    }
}

/// <summary>What can be done with the second player of the list: the first is the hero himself.</summary>
public sealed class PlayerMenuGallery : ChatGallery
{
    public override string Name => "chat-player";
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> Talk(GalleryStage on, ChatWindow chat)
    {
        on.Pointer.Click(chat.UsersButton.Object);
        yield return Wait.Seconds(0.3);
        var row = At(on, chat.Users.Object.GetInTree<UserRowWidget>()!.Object, new(0.5f, 1.5f));
        on.Hand?.Click(row.X, row.Y);
    }
}
