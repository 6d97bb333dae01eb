using Ostrel.Engine.Ui;

namespace Ostrel.Client;

/// <summary>
/// Loads pictures from the web, a few at a time, each address once a scene. Callbacks come in the main loop. A new scene drops the pictures
/// and the callbacks that wait.
/// </summary>
public sealed class RemoteImageLoader : Component
{
    private const int MAX_WWW = 6;

    private readonly Dictionary<string, Sprite> _cache = [];
    private readonly Dictionary<string, Request> _loadingAssets = [];
    private readonly Queue<Request> _loadingQueue = new();
    private readonly List<Routine> _workers = [];
    private readonly List<Texture> _old = [];

    private sealed record Request(string Address)
    {
        public Action<Sprite>? Loaded { get; set; }
        public Action<string>? Failed { get; set; }
    }

    /// <summary>Calls back with the picture, at once if it is known, or with an error.</summary>
    public void Load(string uri, Action<Sprite> loadedCallback, Action<string>? onLoadFail = null)
    {
        if (_cache.TryGetValue(uri, out var known))
        {
            loadedCallback(known);
            return;
        }
        if (!_loadingAssets.TryGetValue(uri, out var request))
        {
            _loadingAssets[uri] = request = new(uri);
            _loadingQueue.Enqueue(request);
        }
        request.Loaded += loadedCallback;
        request.Failed += onLoadFail;
        _workers.RemoveAll(worker => !worker.IsRunning);
        if (_workers.Count < MAX_WWW && _loadingQueue.Count > 0) _workers.Add(Run(HandleQueue()));
    }

    public void Clear()
    {
        StopRoutines();
        _old.AddRange(_cache.Values.Select(sprite => sprite.Parts[0].Texture));
        _cache.Clear();
        _loadingAssets.Clear();
        _loadingQueue.Clear();
        _workers.Clear();
    }

    /// <summary>Frees the pictures of a scene that has ended.</summary>
    public void DestroyOld()
    {
        foreach (var picture in _old) picture.Destroy();
        _old.Clear();
    }

    protected override void OnCreated() => Stage.Container().RegisterInstance(this);

    private IEnumerator<Wait> HandleQueue()
    {
        while (_loadingQueue.TryDequeue(out var request))
        {
            var answer = this.Resolve<TarvoWebRequestFactory>().Get(request.Address, RemotePicture.Read);
            yield return answer;
            _loadingAssets.Remove(request.Address);
            if (answer.Error is null) Finish(request, answer.Value);
            else Fail(request, answer.Error);
        }
    }

    private void Finish(Request request, Texture picture)
    {
        var sprite = new Sprite(request.Address, new SpritePart(picture, 0, 0, picture.Width, picture.Height, 1));
        _cache[request.Address] = sprite;
        Tell(request.Loaded, sprite);
    }

    private void Fail(Request request, string cause)
    {
        var error = $"Error loading asset '{request.Address}' with error '{cause}'";
        Stage.Log.Error(error);
        Tell(request.Failed, error);
    }
}
