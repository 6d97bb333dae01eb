namespace Ostrel.Client;

/// <summary>
/// The callbacks that wait for an answer. Each holds one of six ids, which the server repeats in its answer; they are
/// handed out in turn, so that a late answer does not soon meet another request's callback. One that is never answered ends by
/// itself, and makes room for others.
/// </summary>
internal sealed class WaitingCallbacks(Log log)
{
    private const double SecondsOfPatience = 15;
    private const int MaxCallbackId = 6;
    private const int MaxBusyCallbacksCount = 5;

    private readonly Waiting?[] _waiting = new Waiting?[MaxCallbackId + 1];
    private int _currentCallbackId;

    private sealed record Waiting(
        ResponseCallbackContext Context, short ResponseId, int DisableTwiceSendValue, MessageHandler Handler, Action? Unanswered, double Until);

    /// <summary>Keeps a callback and gives its id, or 0 when too many wait already.</summary>
    /// <param name="unanswered">Told when the answer will not come any more, unless the context has gone before.</param>
    /// <param name="now">Seconds, as <see cref="EndOld"/> counts them.</param>
    public byte Add(ResponseCallbackContext context, short responseId, int disableTwiceSendValue, MessageHandler handler, Action? unanswered, double now)
    {
        if (_waiting.Count(waiting => waiting is not null) >= MaxBusyCallbacksCount) return 0;
        do _currentCallbackId = _currentCallbackId % MaxCallbackId + 1;
        while (_waiting[_currentCallbackId] is not null);
        _waiting[_currentCallbackId] = new(context, responseId, disableTwiceSendValue, handler, unanswered, now + SecondsOfPatience);
        return (byte)_currentCallbackId;
    }

    public bool Contains(short responseId, int disableTwiceSendValue) => _waiting.Any(waiting =>
        waiting is not null && waiting.ResponseId == responseId && waiting.DisableTwiceSendValue == disableTwiceSendValue);

    /// <summary>Hands an answer to the callback that waits for it, if there is one.</summary>
    public void Answer(short responseId, byte callbackId, object? message)
    {
        if (callbackId is 0 or > MaxCallbackId || _waiting[callbackId] is not { } waiting) return;
        if (responseId is INSUFFICIENT_CASH_RESPONSE or SHOW_MESSAGE_BOX_RESPONSE)
        {
            // Both refuse the request: the awaited answer will never come.
            _waiting[callbackId] = null;
            waiting.Unanswered?.Invoke();
            return;
        }
        if (responseId != waiting.ResponseId) return;
        try
        {
            waiting.Handler(message);
        }
        finally
        {
            if (_waiting[callbackId] == waiting) _waiting[callbackId] = null;
        }
    }

    /// <summary>Gives up those that have waited too long.</summary>
    /// <param name="missed">Called for each that has no action of its own for that.</param>
    public void EndOld(double now, Action? missed)
    {
        for (var id = 1; id <= MaxCallbackId; id++)
        {
            if (_waiting[id] is not { } waiting || waiting.Until > now) continue;
            _waiting[id] = null;
            log.Warning($"Response {waiting.ResponseId} did not come within {SecondsOfPatience} seconds");
            (waiting.Unanswered ?? missed)?.Invoke();
        }
    }

    public void Remove(ResponseCallbackContext context)
    {
        for (var id = 1; id <= MaxCallbackId; id++)
            if (_waiting[id]?.Context == context) _waiting[id] = null;
    }

    public void Clear() => Array.Clear(_waiting);
}
