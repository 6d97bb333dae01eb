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
    private readonly List<byte[]> _unanswered = []; // requests whose answer is still out
    private MessageListeners? _listeners;
    private ResponseCallbackContext? _questions;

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
    /// Sends what a click or key asks for, and tells the player when none of the given responses has come after 15 seconds. Until one of them
    /// has come, or a refusal, the same request with the same fields isn't sent again. Nothing else has to wait.
    /// </summary>
    protected void SendAndWait(BaseRequest request, params short[] answers)
    {
        var bytes = Frame.Encode(request.Id, 0, request.GenerateMessage());
        if (!Connection.IsConnected() || _unanswered.Exists(sent => sent.AsSpan().SequenceEqual(bytes))) return;
        Run(AwaitOne(bytes, [.. answers, SHOW_MESSAGE_BOX_RESPONSE, INSUFFICIENT_CASH_RESPONSE]));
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

    private IEnumerator<Wait> AwaitOne(byte[] request, short[] answers)
    {
        const double patience = 15;
        var until = Stage.Time.RealNow + patience;
        MessageHandler hear = _ => _unanswered.Remove(request);
        _unanswered.Add(request);
        foreach (var id in answers) Connection.AddAfterMessageListener(id, hear);
        try
        {
            while (_unanswered.Contains(request) && Stage.Time.RealNow < until) yield return Wait.Frame;
        }
        finally
        {
            foreach (var id in answers) Connection.RemoveAfterMessageListener(id, hear);
        }
        if (!_unanswered.Remove(request)) yield break;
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
