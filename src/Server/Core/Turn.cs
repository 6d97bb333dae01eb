namespace Ostrel.Server;

/// <summary>
/// What happens at one moment of the world. Whatever is said waits until its end, and what fails takes back all that it had said
/// and changed.
/// </summary>
internal sealed class Turn
{
    private readonly List<Action> _undo = [];
    private readonly List<(Player To, byte[]? Frame)> _said = [], _heldBack = [];
    private int _depth;

    public void OnFailure(Action undo)
    {
        if (_depth > 0) _undo.Add(undo);
    }

    /// <summary>Before the first turn and between two of them, nothing has to wait.</summary>
    public void Send(Player to, byte[]? frame)
    {
        if (_depth > 0) _said.Add((to, frame));
        else to.Deliver(frame);
    }

    /// <summary>How much has been said so far.</summary>
    public int Said => _said.Count;

    /// <summary>Whether something was said since then to another player than this one.</summary>
    public bool HasToldOthers(Player player, int since) => _said.Skip(since).Any(said => said.To != player);

    /// <summary>Does something whole or not at all. Gives what went wrong.</summary>
    public Exception? Attempt(Action action)
    {
        var (undo, said) = (_undo.Count, _said.Count);
        _depth++;
        try
        {
            action();
            return null;
        }
        catch (Exception error)
        {
            for (var i = _undo.Count - 1; i >= undo; i--) _undo[i]();
            _undo.RemoveRange(undo, _undo.Count - undo);
            _said.RemoveRange(said, _said.Count - said);
            return error;
        }
        finally
        {
            if (--_depth == 0) _undo.Clear();
        }
    }

    public void End()
    {
        foreach (var (to, frame) in _said) to.Deliver(frame);
        _said.Clear();
    }

    /// <summary>What was said has to wait: it might still be lost. Gives those who would have heard it.</summary>
    public IEnumerable<Player> HoldBack()
    {
        _heldBack.AddRange(_said);
        _said.Clear();
        return _heldBack.Select(said => said.To).Distinct();
    }

    public void LetGo()
    {
        foreach (var (to, frame) in _heldBack) to.Deliver(frame);
        _heldBack.Clear();
    }
}
