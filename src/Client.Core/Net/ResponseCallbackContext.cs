namespace Ostrel.Client;

/// <summary>
/// The answers that one screen waits for. The screen destroys its context when it closes, and late answers no longer
/// reach it.
/// </summary>
public sealed class ResponseCallbackContext(INetworkConnection connection)
{
    /// <summary>
    /// Sends a request and hands over its answer, once. A request with the same <paramref name="disableTwiceSendValue"/>, if
    /// that is not negative, is not sent again before it was answered.
    /// </summary>
    /// <param name="unanswered">Told when there will be no answer: it was not sent, the player can't pay, or 15 seconds have passed.</param>
    public void Ask<TResponse>(BaseRequest<TResponse> request, Action<TResponse> answer, int disableTwiceSendValue = -1, Action? unanswered = null)
        where TResponse : class, new() =>
        connection.SendRequest(this, request, request.ResponseId, disableTwiceSendValue, MessageListeners.Typed(answer), unanswered);

    public void Destroy() => connection.UnregisterCallbackContext(this);
}
