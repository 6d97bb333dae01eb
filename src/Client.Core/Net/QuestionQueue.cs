namespace Ostrel.Client;

/// <summary>
/// Asks for many small things at once, such as a word about each row of a page. They are sent one after the other: the connection
/// waits for few answers at a time, and what the player clicks on meanwhile comes first.
/// </summary>
public sealed class QuestionQueue(INetworkConnection connection) : IDisposable
{
    private readonly ResponseCallbackContext _answers = new(connection);
    private readonly Queue<Action> _waiting = [];
    private bool _isAsking;

    /// <param name="isNeeded">Asked when its turn has come. False drops the question, because what it was about is gone.</param>
    public void Ask<TResponse>(BaseRequest<TResponse> request, Action<TResponse> answer, Func<bool>? isNeeded = null) where TResponse : class, new() => Add(() =>
    {
        if (isNeeded?.Invoke() == false) Next();
        else _answers.Ask(request, response =>
        {
            answer(response);
            Next();
        }, unanswered: Next);
    });

    /// <summary>Does something when all that was asked before has been answered, or never will be.</summary>
    public void Then(Action action) => Add(() =>
    {
        action();
        Next();
    });

    public void Dispose()
    {
        _waiting.Clear();
        _answers.Destroy();
    }

    private void Add(Action action)
    {
        _waiting.Enqueue(action);
        if (!_isAsking) Next();
    }

    private void Next()
    {
        _isAsking = _waiting.TryDequeue(out var next);
        next?.Invoke();
    }
}
