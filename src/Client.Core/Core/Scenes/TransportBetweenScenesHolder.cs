namespace Ostrel.Client;

public enum ETransportKey
{
    /// <summary>A <see cref="FatalErrorTypeWrapper"/> for the fatal-error scene.</summary>
    FatalError = 0,
    /// <summary>A bool that the launch scene leaves for the creation of a character.</summary>
    IsFirstCharacterOnAccount = 1,
}

/// <summary>Small values that one scene leaves for the next.</summary>
public sealed class TransportBetweenScenesHolder
{
    private readonly Dictionary<ETransportKey, object> _transportObjects = [];

    public void AddTransportObject(ETransportKey key, object value) => _transportObjects[key] = value;

    public T? GetSingleValue<T>(ETransportKey key) => _transportObjects.TryGetValue(key, out var value) ? (T)value : default;

    /// <summary>The value, which stays; when there is none, everything else is forgotten, too.</summary>
    public T? GetSingleValueAndClear<T>(ETransportKey key)
    {
        if (!_transportObjects.ContainsKey(key)) _transportObjects.Clear();
        return GetSingleValue<T>(key);
    }
}
