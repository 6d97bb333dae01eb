namespace Ostrel.Client.Things;

/// <summary>
/// Asks the world how the things of a page compare with what the hero wears, so that rows and cells say the same as cards. It asks
/// for one after the other: whatever the player clicks on meanwhile is not kept waiting.
/// </summary>
internal sealed class Comparisons(Stage stage) : IDisposable
{
    private readonly ResponseCallbackContext _answers = new(stage.Resolve<INetworkConnection>());
    private readonly Queue<Action> _waiting = [];
    private bool _isAsking;

    public void Ask<TCard>(BaseRequest<TCard> request, Action<TCard> answer) where TCard : class, new() => Add(() => _answers.Ask(request, card =>
    {
        answer(card);
        Next();
    }, unanswered: Next));

    /// <summary>Does something when all that was asked before has been answered.</summary>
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
