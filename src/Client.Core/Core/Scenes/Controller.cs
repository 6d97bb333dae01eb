using Ostrel.Client.Interface;

namespace Ostrel.Client;

/// <summary>
/// What a feature does in one scene. Whatever it begins through the methods below ends with it, so there is nothing to clean up:
/// <code>
/// protected override void OnStarted()
/// {
///     On&lt;ClanListResponseMessage&gt;(CLAN_LIST_RESPONCE, list => Show(list.Clans));
///     Send(new ClanListRequest());
/// }
/// </code>
/// </summary>
public abstract class Controller : IController, IDependent
{
    private readonly Stack<Action> _ends = [];
    private readonly List<Routine> _routines = [];
    private MessageListeners? _listeners;
    private ResponseCallbackContext? _questions;
    private Routine? _waiting;

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    /// <summary>All dependencies are there: begin to listen.</summary>
    protected virtual void OnStarted() { }

    /// <summary>The scene ends. Only for what nothing below can end.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Listens to a message of the server.</summary>
    protected void On<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new() =>
        (_listeners ??= new(Connection)).On(responseId, handler);

    /// <summary>The same, after all who listen with <see cref="On"/>.</summary>
    protected void After<TMessage>(short responseId, Action<TMessage> handler) where TMessage : class, new() =>
        (_listeners ??= new(Connection)).After(responseId, handler);

    protected void Send(BaseRequest request) => Connection.SendRequest(request);

    /// <inheritdoc cref="ResponseCallbackContext.Ask"/>
    protected void Ask<TResponse>(BaseRequest<TResponse> request, Action<TResponse> answer, int disableTwiceSendValue = -1, Action? unanswered = null)
        where TResponse : class, new() =>
        (_questions ??= new(Connection)).Ask(request, answer, disableTwiceSendValue, unanswered);

    /// <summary>
    /// For what the player has clicked: he sees at once that it is on its way, and another click asks nothing. It ends with the first of
    /// these responses, with a word of the world why not, or with a word of ours after 15 seconds. What listens to the response is still
    /// within the wait: it uses <see cref="Send"/>.
    /// </summary>
    protected void SendAndWait(BaseRequest request, params short[] answers)
    {
        if (_waiting is { IsRunning: true } || !Connection.IsConnected()) return;
        _waiting = Run(AwaitOne([.. answers, SHOW_MESSAGE_BOX_RESPONSE, INSUFFICIENT_CASH_RESPONSE]));
        Send(request);
    }

    protected Routine Run(IEnumerator<Wait> steps)
    {
        _routines.RemoveAll(routine => !routine.IsRunning);
        var routine = Stage.Prefabs().Run(steps);
        _routines.Add(routine);
        return routine;
    }

    /// <summary>
    /// For whatever outlives the scene, such as an event of a service:
    /// <code>Troop.Changed += Show; AtEnd(() => Troop.Changed -= Show);</code>
    /// </summary>
    protected void AtEnd(Action end) => _ends.Push(end);

    public void OnInjected()
    {
        try { OnStarted(); }
        catch
        {
            End();
            throw;
        }
    }

    public void OnDestroy()
    {
        try { OnDestroyed(); }
        finally { End(); }
    }

    private IEnumerator<Wait> AwaitOne(short[] answers)
    {
        const double patience = 15;
        var (answered, until) = (false, Stage.Time.RealNow + patience);
        MessageHandler hear = _ => answered = true;
        foreach (var id in answers) Connection.AddAfterMessageListener(id, hear);
        BlockScreen.CreateBlockScreen(Stage, needIndicator: true);
        try
        {
            while (!answered && Stage.Time.RealNow < until) yield return Wait.Frame;
        }
        finally
        {
            foreach (var id in answers) Connection.RemoveAfterMessageListener(id, hear);
            BlockScreen.Close(Stage);
        }
        if (answered) yield break;
        Stage.Log.Warning($"None of the responses {string.Join(", ", answers)} came within {patience} seconds");
        Stage.ShowErrorNotification("messages.errors.silence");
    }

    private void End()
    {
        _listeners?.Dispose();
        _questions?.Destroy();
        foreach (var routine in _routines) routine.Stop();
        while (_ends.TryPop(out var end))
        {
            try { end(); }
            catch (Exception error) { Stage.Log.Exception(error, $"Ending {GetType().Name}"); }
        }
    }
}
