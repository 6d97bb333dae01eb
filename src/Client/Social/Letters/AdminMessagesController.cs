/*
 * Receives two kinds of messages from the server and shows them in boxes. Admin messages from the
 * chat are shown at once, or queued while the player is in a fight. Notices are always queued.
 * Each completed scene load calls OnSceneLoadComplete, which empties the first queue if there is
 * no fight and then starts on the notices.
 */
namespace Ostrel.Client.Social;

/// <summary>
/// Shows what the people who run the game have to say, and notices of the world, one after another. Neither disturbs a fight:
/// they wait for the next place.
/// </summary>
public sealed class AdminMessagesController : IDependent
{
    private readonly Queue<ChatResponseMessage> _delayedMessages = [];
    private readonly Queue<TwoStringMessage> _notices = [];

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;
    [Dependency] public IUserData UserData { get; init; } = null!;
    [Dependency] public ISceneLoader SceneLoader { get; init; } = null!;

    public void OnInjected()
    {
        var listeners = new MessageListeners(Connection);
        listeners.On<ChatResponseMessage>(CHAT_RESPONCE, message =>
        {
            // Chat lines of other types arrive under the same code and are left alone here.
            if (message.Type != (int)EChatMessageType.MSG_ADMIN) return;
            if (UserData.InCombat) _delayedMessages.Enqueue(message);
            else ShowMessage(message);
        });
        listeners.On<TwoStringMessage>(DIALOG_NOTIFICATION_RESPONSE, _notices.Enqueue);
        SceneLoader.OnComplete += OnSceneLoadComplete;
    }

    /// <summary>Forgets what waits, when another account signs in.</summary>
    public void Clear()
    {
        // Boxes that are already open stay open. When an open notice is closed, it finds the queue
        // empty and the chain ends.
        _delayedMessages.Clear();
        _notices.Clear();
    }

    private void OnSceneLoadComplete()
    {
        while (!UserData.InCombat && _delayedMessages.TryDequeue(out var message)) ShowMessage(message);
        // Opens one notice at most; the others follow as each box is closed.
        ShowNotice();
    }

    private void ShowMessage(ChatResponseMessage message)
    {
        const string caption = "admin.message.caption";
        if (message.Text == "OK") return;
        if (message.Urls.Count == 0) Stage.Dialogs().ByOthers.ShowMessageBox(caption, null, null, message.Text);
        else Stage.Dialogs().ByOthers.ShowConfirmMessageBox(caption, null, message.Text);
    }

    private void ShowNotice()
    {
        if (!_notices.TryDequeue(out var notice)) return;
        // A line break may come escaped or plain, and either becomes a newline. The comparison is
        // ordinal, so only this exact lower-case spelling is found.
        var text = (notice.Value2 ?? "").Replace("&lt;br&gt;", "\n", StringComparison.Ordinal).Replace("<br>", "\n", StringComparison.Ordinal);
        // The answer handler calls ShowNotice again, so the next notice waits until this one is
        // answered.
        Stage.Dialogs().ByOthers.ShowMessageBox(notice.Value1 ?? "", null, _ => ShowNotice(), text);
    }
}
