using System.Runtime.ExceptionServices;

namespace Ostrel.Engine;

/// <summary>
/// Raises an event that several features listen to. One that fails keeps nothing from the others: its error is thrown when all have
/// been told. A component has <c>Tell</c> of its own, which only writes the error down.
/// </summary>
public static class Listeners
{
    public static void Tell(this Action? listeners) => listeners.Tell(static listener => listener());

    public static void Tell<T>(this Action<T>? listeners, T value) => listeners.Tell(listener => listener(value));

    public static void Tell<TListener>(this TListener? listeners, Action<TListener> call) where TListener : Delegate
    {
        ExceptionDispatchInfo? first = null;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { call(listener); }
            catch (Exception error) { first ??= ExceptionDispatchInfo.Capture(error); }
        first?.Throw();
    }
}
