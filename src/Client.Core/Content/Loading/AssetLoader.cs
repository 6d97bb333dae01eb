using Ostrel.Engine.Packages;

namespace Ostrel.Client;

public enum EPriority { HIGH, NORMAL, LOW }

/// <summary>
/// Loads packages beside the game: one batch after another, the most urgent first. On the first start packages may still be made: a batch
/// that lacks one lets others go before it. Callbacks come in the main loop. A new scene drops all batches of the old one.
/// </summary>
public sealed class AssetLoader : Component
{
    /// <summary>While a package is being opened, progress runs ahead into its share for so long.</summary>
    private const double SecondsForShare = 1.5;
    private const float SecondsToLookAgain = 0.1f;

    private readonly List<AssetLoadResults>[] _queues = [[], [], []];
    private AssetLoadResults? _current;
    private bool _isAtWork;

    /// <summary>How much of the program's content is made, in 100, while every batch that is left waits for that. Otherwise null.</summary>
    public int? PercentMade { get; private set; }

    public AssetLoadResults LoadAssets(IReadOnlyList<AssetData> assets, Action<AssetLoadResults>? onLoaded) =>
        LoadAssets(assets, null, onLoaded, EPriority.NORMAL);

    public AssetLoadResults LoadAssets(IReadOnlyList<AssetData> assets, EPriority priority, Action<AssetLoadResults>? onLoaded) =>
        LoadAssets(assets, null, onLoaded, priority);

    /// <param name="onProgress">Hears of the share that is loaded, from 0 to 1.</param>
    public AssetLoadResults LoadAssets(
        IReadOnlyList<AssetData> assets, Action<float>? onProgress, Action<AssetLoadResults>? onLoaded, EPriority priority)
    {
        var batch = new AssetLoadResults(assets, onProgress, onLoaded);
        _queues[(int)priority].Add(batch);
        if (!_isAtWork) Run(LoadAll());
        return batch;
    }

    /// <summary>Cancels all batches.</summary>
    public void Clear()
    {
        foreach (var queue in _queues)
        {
            foreach (var batch in queue) batch.Cancel = true;
            queue.Clear();
        }
        _current?.Cancel = true;
    }

    protected override void OnCreated() => Stage.Container().RegisterInstance(this);

    private IEnumerator<Wait> LoadAll()
    {
        _isAtWork = true;
        while (_queues.Any(queue => queue.Count > 0))
        {
            _current = TakeNext();
            if (_current is null)
            {
                yield return Wait.RealSeconds(SecondsToLookAgain);
                continue;
            }
            _current.Report(0);
            if (_current.Assets.Count > 0)
                for (var steps = Load(_current); steps.MoveNext();) yield return steps.Current;
            try { _current.Finish(); }
            catch (Exception error) { Stage.Log.Exception(error, "After loading packages"); }
        }
        (_current, _isAtWork, PercentMade) = (null, false, null);
    }

    /// <summary>The most urgent batch whose packages are all made; null when there is none.</summary>
    private AssetLoadResults? TakeNext()
    {
        float? made = null;
        var next = _queues.SelectMany(queue => queue).FirstOrDefault(batch => (made = ShareMade(batch)) is null);
        PercentMade = (int?)(made * 100);
        if (next is not null) Array.Find(_queues, queue => queue.Remove(next));
        return next;
    }

    /// <summary>How much of the program's content is made, if a package of this batch is still to come.</summary>
    private float? ShareMade(AssetLoadResults batch)
    {
        var (reader, program) = (this.Resolve<IAssetBundleReader>(), this.Resolve<IProgram>());
        foreach (var asset in batch.Assets)
        {
            if (program.ShareMade(asset.PackageName) is not { } share) continue;
            using var package = reader.ReadAssetBundle(asset.PackageName); // it may have been downloaded
            if (package is null) return share;
        }
        return null;
    }

    private IEnumerator<Wait> Load(AssetLoadResults batch)
    {
        var (reader, program) = (this.Resolve<IAssetBundleReader>(), this.Resolve<IProgram>());
        var work = this.Resolve<Background>().Run(() =>
        {
            foreach (var asset in batch.Assets)
                if (!batch.Cancel) Load(asset, reader, program, batch);
        });
        var (loaded, since) = (0, Stage.Time.Now);
        bool finished;
        do
        {
            yield return Wait.Frame;
            finished = work.IsCompleted;
            if (loaded != batch.Loaded) (loaded, since) = (batch.Loaded, Stage.Time.Now);
            batch.Report(finished ? loaded : loaded + (float)Math.Min((Stage.Time.Now - since) / SecondsForShare, 1));
        }
        while (!finished);
        while (batch.Failures.TryDequeue(out var failure)) Tell(failure, isWanted: !batch.Cancel);
    }

    private static void Load(AssetData asset, IAssetBundleReader reader, IProgram program, AssetLoadResults batch)
    {
        try
        {
            asset.Take(Open(asset.PackageName, reader, program));
            if (asset is { AssetType: EAssetType.SceneObject, IsEmptyMainAsset: true })
                batch.Failures.Enqueue(new($"Main asset in {asset.AssetName} is null", IsFatal: false));
            batch.CountLoaded();
        }
        catch (Exception error)
        {
            if (error is PackageException) batch.NoteDamage();
            // Without its place a scene can't go on; anything else is only not to be seen.
            batch.Failures.Enqueue(new($"Error loading asset '{asset.AssetName}' with error '{error.Message}'",
                IsFatal: asset.AssetType is EAssetType.SceneObject or EAssetType.GlobalMap));
        }
    }

    private static AssetBundle Open(string package, IAssetBundleReader reader, IProgram program) => AssetBundle.Open(reader, package)
        ?? throw new FileNotFoundException(program.ContentFault is { Length: > 0 } fault ? fault : "There is no such package");

    private void Tell(LoadFailure failure, bool isWanted)
    {
        Stage.Log.Error(failure.Message);
        if (failure.IsFatal && isWanted) FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.SceneNotLoaded, failure.Message);
    }
}
