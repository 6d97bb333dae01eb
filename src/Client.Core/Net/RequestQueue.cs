namespace Ostrel.Client;

/// <summary>Requests on their way out, in order. Any thread may add; one sender takes.</summary>
internal sealed class RequestQueue
{
    private readonly Lock _lock = new();
    private readonly SemaphoreSlim _added = new(0);
    private List<BaseRequest> _requests = [];
    private bool _closed;

    public void Add(BaseRequest request)
    {
        lock (_lock)
        {
            if (_closed) return;
            _requests.Add(request);
        }
        _added.Release();
    }

    /// <summary>Takes nothing more and drops what waits, except the farewell: signing out and quitting still go out.</summary>
    public void Close()
    {
        lock (_lock)
        {
            _closed = true;
            _requests = [.. _requests.Where((request, at) => request.Id is LOGOUT_FROM_ACCOUNT or QUIT_REQUEST
                && _requests.FindLastIndex(other => other.Id == request.Id) == at)];
        }
        _added.Release();
    }

    /// <summary>The next request, or null when the queue was closed and is empty.</summary>
    public async ValueTask<BaseRequest?> Take()
    {
        while (true)
        {
            lock (_lock)
            {
                if (_requests.Count > 0)
                {
                    var request = _requests[0];
                    _requests.RemoveAt(0);
                    return request;
                }
                if (_closed) return null;
            }
            await _added.WaitAsync();
        }
    }
}
