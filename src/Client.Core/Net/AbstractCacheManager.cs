namespace Ostrel.Client;

/// <summary>
/// Keeps the server's descriptions of things by key. <see cref="Get"/> hands one over at once, or when it arrives; one that several ask for
/// is requested once.
/// </summary>
public abstract class AbstractCacheManager<K, T> : IDependent, IController where K : notnull
{
    private readonly Dictionary<K, T> _cache = [];
    private readonly Dictionary<K, Action<T>> _callbacksByKeys = [];

    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    /// <summary>Hands over the description of a key, now or when it arrives.</summary>
    public void Get(K key, Action<T> onValueReady)
    {
        if (_cache.TryGetValue(key, out var value)) onValueReady(value);
        else if (_callbacksByKeys.ContainsKey(key)) _callbacksByKeys[key] += onValueReady;
        else
        {
            _callbacksByKeys[key] = onValueReady;
            SendGetDescriptionRequest(key);
        }
    }

    /// <summary>The description if it is known. Sends no request.</summary>
    public T? GetFromCache(K key) => _cache.GetValueOrDefault(key);

    /// <summary>
    /// Drops what is known, because it may have changed, so that the next question asks the server. Callbacks that wait are still called.
    /// </summary>
    public void Forget() => _cache.Clear();

    /// <summary>Forgets everything, also who is waiting.</summary>
    public void Clear()
    {
        _cache.Clear();
        _callbacksByKeys.Clear();
    }

    public virtual void OnInjected()
    {
        foreach (var id in GetResponseIds()) Connection.AddMessageListener(id, OnResponse);
    }

    public virtual void OnDestroy()
    {
        Clear();
        foreach (var id in GetResponseIds()) Connection.RemoveMessageListener(id, OnResponse);
    }

    /// <summary>The responses that bring descriptions.</summary>
    protected abstract short[] GetResponseIds();

    protected abstract void ParseResponse(object msg, out K key, out T value);

    protected abstract void SendGetDescriptionRequest(K key);

    private void OnResponse(object? message)
    {
        if (message is null) return;
        ParseResponse(message, out var key, out var value);
        _cache[key] = value;
        if (_callbacksByKeys.Remove(key, out var callbacks)) callbacks(value);
    }
}

public abstract class AbstractIntKeyCacheManager<T> : AbstractCacheManager<int, T>;
