namespace Ostrel.Engine;

/// <summary>
/// A method that waits now and then. Its "finally" blocks run whichever way it ends: by itself, by an error, stopped,
/// or with its owner.
/// </summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> _steps;
    private readonly Stage _stage;
    private bool _inStep;

    internal Routine(Stage stage, Component owner, IEnumerator<Wait> steps) => (_stage, Owner, _steps) = (stage, owner, steps);

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }
    internal Wait? Waits { get; private set; }

    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        if (!_inStep) End();
    }

    internal void Step()
    {
        _inStep = true;
        try
        {
            if (_steps.MoveNext()) (Waits = _steps.Current ?? Wait.Frame).Begin(_stage.Time);
            else IsRunning = false;
        }
        catch (Exception error)
        {
            IsRunning = false;
            _stage.Log.Exception(error, $"A routine of {Owner.GetType().Name} on \"{Owner.Object}\" ended");
        }
        _inStep = false;
        if (!IsRunning) End();
    }

    private void End()
    {
        try { _steps.Dispose(); }
        catch (Exception error) { _stage.Log.Exception(error, $"Ending a routine of {Owner.GetType().Name}"); }
        Owner.Routines?.Remove(this);
    }
}
