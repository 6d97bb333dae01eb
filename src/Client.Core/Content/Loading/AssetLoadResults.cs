using System.Collections.Concurrent;

namespace Ostrel.Client;

/// <summary>
/// Packages that are loaded together. A routine can wait for it: the wait ends when all have loaded, or when the batch is cancelled.
/// </summary>
public sealed class AssetLoadResults(IReadOnlyList<AssetData> assets, Action<float>? onProgress, Action<AssetLoadResults>? onLoaded) : Wait
{
    private volatile bool _cancel, _damaged;
    private volatile int _loaded;
    private bool _finished;

    public IReadOnlyList<AssetData> Assets => assets;

    /// <summary>The batch isn't needed any more, because its scene has ended: no callback is called.</summary>
    public bool Cancel { get => _cancel; internal set => _cancel = value; }

    /// <summary>A package turned out to be damaged. It was thrown away, and the next update brings it back.</summary>
    public bool IsDamaged => _damaged;

    internal void NoteDamage() => _damaged = true;

    public override bool IsOver => Cancel || _finished;

    /// <summary>What went wrong beside the game, for the main loop to tell.</summary>
    internal ConcurrentQueue<LoadFailure> Failures { get; } = [];

    /// <summary>Packages that are done. Those that failed don't count.</summary>
    internal int Loaded => _loaded;

    /// <summary>No package had a main asset.</summary>
    public bool IsEmpty() => assets.All(asset => asset.IsEmptyMainAsset);

    internal void CountLoaded() => _loaded++;

    internal void Report(float packages)
    {
        if (!Cancel) onProgress?.Invoke(assets.Count == 0 ? 0 : packages / assets.Count);
    }

    internal void Finish()
    {
        _finished = true;
        if (!Cancel) onLoaded?.Invoke(this);
    }
}

internal sealed record LoadFailure(string Message, bool IsFatal);
