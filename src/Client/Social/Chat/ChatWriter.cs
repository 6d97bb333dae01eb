using Ostrel.Client.Combat;

namespace Ostrel.Client.Social;

/// <summary>Sends what the player writes to those whom he means, and keeps it until it has been heard.</summary>
internal sealed class ChatWriter(ChatWindowController window, IUserData user, IChat chat, Drafts drafts, Action<BaseRequest> send)
{
    /// <summary>Who reads what is written in a tab.</summary>
    public EChatMessageType ReadersOf(EChatTab tab) => RouteOf(tab).Type;

    public void Say(int? recipientId, string text, bool isPrivate)
    {
        if (window.ActiveTab == 0) return;
        if (!isPrivate && ReadersOf(window.ActiveTab) is var readers && readers != chat.Readers)
        {
            chat.Readers = readers; // those to whom he wrote have gone, with their fight for instance: he has to want the others
            GiveBack();
            window.Stage.ShowInformationNotification("gui.chat.errors.other_readers");
            return;
        }
        var route = RouteOf(window.ActiveTab, isPrivate, recipientId);
        window.ActiveTab = route.Tab;
        send(route.IsForClans
            ? new ClanChatRequest(recipientId, route.Type == EChatMessageType.MSG_ALLIANCE, text)
            : new ChatRequest(recipientId, route.Type, text));
    }

    /// <summary>What was refused stands in the field again, unless the player already writes something else.</summary>
    public void GiveBack()
    {
        if (window.Line is { Text: "" } line) line.Text = drafts[ChatWindow.Draft];
    }

    /// <summary>The player hears himself: nothing of it has to be kept.</summary>
    public void Forget(string? heard)
    {
        if (drafts[ChatWindow.Draft] != heard && window.Line is not { Text: "" }) return;
        drafts[ChatWindow.Draft] = "";
        if (window.Line is { } line) line.Text = "";
    }

    private ChatRoute RouteOf(EChatTab tab, bool isPrivate = false, int? recipientId = null) =>
        ChatRoutes.Of(tab, isPrivate, speaksToTeam: user.Combat() is { } fight && (recipientId is not { } to || fight.IsAlly(to)));
}
