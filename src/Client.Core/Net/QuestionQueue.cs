namespace Ostrel.Client;

/// <summary>
/// Asks for small things that a screen can do without, such as what a skill does. They are sent one after the other: the connection
/// waits for few answers at a time, and what the player clicks on meanwhile comes first.
/// </summary>
public sealed class QuestionQueue(INetworkConnection connection) : IDisposable
{
    private readonly ResponseCallbackContext _answers = new(connection);
    private readonly Queue<Action> _waiting = [];
    private bool _isAsking;

    public void Ask<TResponse>(BaseRequest<TResponse> request, Action<TResponse> answer) where TResponse : class, new()
    {
        _waiting.Enqueue(() => _answers.Ask(request, response =>
        {
            answer(response);
            Next();
        }, unanswered: Next));
        if (!_isAsking) Next();
    }

    public void Dispose()
    {
        _waiting.Clear();
        _answers.Destroy();
    }

    private void Next()
    {
        _isAsking = _waiting.TryDequeue(out var next);
        next?.Invoke();
    }
}
