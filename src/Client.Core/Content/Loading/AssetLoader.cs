using Ostrel.Engine.Packages;

namespace Ostrel.Client;

public enum EPriority { HIGH, NORMAL, LOW }

/// <summary>
/// Loads packages beside the game: one batch after another, the most urgent first. Callbacks come in the main loop. A new
/// scene drops all batches of the old one.
/// </summary>
public sealed class AssetLoader : Component
{
    /// <summary>While a package is being opened, progress runs ahead into its share for so long.</summary>
    private const double SecondsForShare = 1.5;
    private const int MillisecondsToWait = 250;

    /// <summary>Never set. Waiting for it is a pause on a thread of the background.</summary>
    private static readonly ManualResetEventSlim Never = new();

    private readonly Queue<AssetLoadResults>[] _queues = [new(), new(), new()];
    private AssetLoadResults? _current;

    public AssetLoadResults LoadAssets(IReadOnlyList<AssetData> assets, Action<AssetLoadResults>? onLoaded) =>
        LoadAssets(assets, null, onLoaded, EPriority.NORMAL);

    public AssetLoadResults LoadAssets(IReadOnlyList<AssetData> assets, EPriority priority, Action<AssetLoadResults>? onLoaded) =>
        LoadAssets(assets, null, onLoaded, priority);

    /// <param name="onProgress">Hears of the share that is loaded, from 0 to 1.</param>
    public AssetLoadResults LoadAssets(
        IReadOnlyList<AssetData> assets, Action<float>? onProgress, Action<AssetLoadResults>? onLoaded, EPriority priority)
    {
        var batch = new AssetLoadResults(assets, onProgress, onLoaded);
        _queues[(int)priority].Enqueue(batch);
        if (_current is null) Run(LoadAll());
        return batch;
    }

    /// <summary>Cancels all batches.</summary>
    public void Clear()
    {
        foreach (var queue in _queues)
            while (queue.TryDequeue(out var batch)) batch.Cancel = true;
        _current?.Cancel = true;
    }

    protected override void OnCreated() => Stage.Container().RegisterInstance(this);

    private IEnumerator<Wait> LoadAll()
    {
        while (_queues.FirstOrDefault(queue => queue.Count > 0) is { } queue)
        {
            _current = queue.Dequeue();
            _current.Report(0);
            if (_current.Assets.Count > 0)
                for (var steps = Load(_current); steps.MoveNext();) yield return steps.Current;
            try { _current.Finish(); }
            catch (Exception error) { Stage.Log.Exception(error, "After loading packages"); }
        }
        _current = null;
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
            asset.Take(Open(asset.PackageName, reader, program, batch));
            if (asset is { AssetType: EAssetType.SceneObject, IsEmptyMainAsset: true })
                batch.Failures.Enqueue(new($"Main asset in {asset.AssetName} is null", IsFatal: false));
            batch.CountLoaded();
        }
        catch (OperationCanceledException)
        {
            // The batch was cancelled.
        }
        catch (Exception error)
        {
            if (error is PackageException) batch.NoteDamage();
            // Without its place a scene can't go on; anything else is only not to be seen.
            batch.Failures.Enqueue(new($"Error loading asset '{asset.AssetName}' with error '{error.Message}'",
                IsFatal: asset.AssetType is EAssetType.SceneObject or EAssetType.GlobalMap));
        }
    }

    /// <summary>Opens a package. On the first run it may still be in the making: then this waits for it.</summary>
    private static AssetBundle Open(string package, IAssetBundleReader reader, IProgram program, AssetLoadResults batch)
    {
        while (!batch.Cancel)
        {
            var share = program.ShareMade(package);
            batch.NoteMade(share);
            if (AssetBundle.Open(reader, package) is { } bundle) return bundle;
            if (share is null) break;
            Never.Wait(MillisecondsToWait);
        }
        if (batch.Cancel) throw new OperationCanceledException();
        throw new FileNotFoundException(program.ContentFault is { Length: > 0 } fault ? fault : "There is no such package");
    }

    private void Tell(LoadFailure failure, bool isWanted)
    {
        Stage.Log.Error(failure.Message);
        if (failure.IsFatal && isWanted) FatalErrorSceneScript.LoadFatalErrorScene(Stage, EFatalErrorType.SceneNotLoaded, failure.Message);
    }
}
