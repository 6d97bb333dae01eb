using Ostrel.Client.Combat;

namespace Ostrel.Client.Social;

/// <summary>Sends what the player writes to those whom he means, and keeps it until it has been heard.</summary>
internal sealed class ChatWriter(ChatWindowController window, IUserData user, IChat chat, UnheardLines unheard, Action<BaseRequest> send)
{
    private const double SecondsToHear = 2;

    private string _givenBack = "";

    /// <summary>Who reads what is written in a tab.</summary>
    public EChatMessageType ReadersOf(EChatTab tab) => RouteOf(tab).Type;

    public void Say(int? recipientId, string text, bool isPrivate)
    {
        if (window.ActiveTab == 0) return;
        if (!isPrivate && ReadersOf(window.ActiveTab) is var readers && !chat.IsStillReadBy(readers))
        {
            chat.Readers = readers; // those to whom he wrote have gone, with their fight for instance: he has to want the others
            window.GiveBack(text);
            window.Stage.ShowInformationNotification("gui.chat.errors.other_readers");
            return;
        }
        var route = RouteOf(window.ActiveTab, isPrivate, recipientId);
        window.ActiveTab = route.Tab;
        unheard.Add(text);
        chat.SpokeAt = window.Stage.Time.Watched;
        send(route.IsForClans
            ? new ClanChatRequest(recipientId, route.Type == EChatMessageType.MSG_ALLIANCE, text)
            : new ChatRequest(recipientId, route.Type, text));
    }

    /// <summary>What the world doesn't say within a moment stands in the field again, unless the player already writes something else.</summary>
    public IEnumerator<Wait> GiveBack()
    {
        var time = window.Stage.Time;
        var from = time.Watched;
        yield return Wait.Until(() => time.Watched > Math.Max(from, chat.SpokeAt) + SecondsToHear);
        if (window.Line is not { Text: "" } || unheard.TakeAll() is not { Length: > 0 } text) yield break;
        window.GiveBack(_givenBack = text);
    }

    /// <summary>The world has said it after all, behind much else at the beginning of a fight: nobody should say it twice.</summary>
    public void Hear(string text)
    {
        if (text != "" && text == _givenBack && window.Line?.Text is { } now && now.StartsWith(text, StringComparison.Ordinal)) window.Line.GoOnWith(now[text.Length..].TrimStart());
        _givenBack = "";
    }

    private ChatRoute RouteOf(EChatTab tab, bool isPrivate = false, int? recipientId = null) =>
        ChatRoutes.Of(tab, isPrivate, speaksToTeam: user.Combat() is { } fight && (recipientId is not { } to || fight.IsAlly(to)));
}
