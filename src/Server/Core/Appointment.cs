namespace Ostrel.Server;

/// <summary>Something that the world will do later: see <see cref="World.Later"/>.</summary>
public sealed class Appointment
{
    private Action? _action;

    internal Appointment(Action action) => _action = action;

    /// <summary>Whether it is still to come.</summary>
    public bool IsOpen => _action is not null;

    /// <summary>Calls it off. Once it has happened this does nothing.</summary>
    public void Cancel() => _action = null;

    internal void Keep()
    {
        var action = _action;
        _action = null;
        action?.Invoke();
    }
}
