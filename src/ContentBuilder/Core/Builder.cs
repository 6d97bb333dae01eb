using System.Collections.Concurrent;
using System.Diagnostics;

namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Runs the recipes whose package is missing or out of date, side by side: what is needed first, and of that the longest. As soon
/// as the game can begin, what it downloads is handed to <paramref name="publish"/>; the rest is made while it is played.
/// </summary>
public sealed class Builder(Options options, IReadOnlyList<IRecipe> recipes, Action<IReadOnlyCollection<string>> publish)
{
    private readonly Fingerprints _fingerprints = new();
    private readonly Ledger _ledger = new(options.Out);

    /// <summary>This file is there when all is that the game can't begin without.</summary>
    private string Ready => Path.Combine(options.Out, "ready.txt");

    /// <summary>Hears how far the build is, a line for each package.</summary>
    public Action<string>? Tell { get; init; }

    /// <summary>Where the package of a recipe lies.</summary>
    public string PathOf(IRecipe recipe) => PathOf(Course.IsDownloaded(recipe), recipe.Name);

    /// <summary>Makes what has to be made, and returns what went wrong, if anything did.</summary>
    public IReadOnlyList<string> Run()
    {
        foreach (var recipe in recipes) Adopt(recipe);
        RemoveForgotten();
        IRecipe[] wanted = [.. recipes.Where(options.Wants).Where(IsOld).OrderBy(Course.Of).ThenByDescending(Weight)];
        if (options.Only.Length == 0) RemoveOld(wanted);
        var faults = new ConcurrentQueue<string>();
        var (awaited, isWhole) = (wanted.Count(Course.IsAwaited), true);
        var progress = new Progress(options.Out, awaited + 1, wanted.Length + 1, Tell);
        progress.Start();
        if (awaited == 0) Publish();
        // Taken one by one, so that the order holds: a long recipe begun last would be waited for alone. One processor is left to the game.
        var workers = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount - 1, 1) };
        Parallel.ForEach(Partitioner.Create(wanted, EnumerablePartitionerOptions.NoBuffering), workers, recipe =>
        {
            try
            {
                Make(recipe);
            }
            catch (Exception e)
            {
                faults.Enqueue(e is BrokenContent ? e.Message : $"{recipe.Name}: {e}");
                if (Course.IsAwaited(recipe)) isWhole = false;
            }
            progress.Done(recipe.Name);
            if (Course.IsAwaited(recipe) && Interlocked.Decrement(ref awaited) == 0) Publish();
        });
        return [.. faults.SelectMany(fault => fault.Split('\n')).Distinct()];

        void Publish()
        {
            if (isWhole && recipes.Where(Course.IsAwaited).All(recipe => File.Exists(PathOf(recipe))))
            {
                publish([.. recipes.Where(Course.IsDownloaded).Select(recipe => recipe.Name)]);
                SafeWrite.Lines(Ready, ["The game can begin."]);
            }
            progress.Begin();
        }
    }

    private bool IsOld(IRecipe recipe) =>
        _ledger.Find(recipe.Name)?.Fingerprint != _fingerprints.Of(recipe, options.Quality) || !File.Exists(PathOf(recipe));

    /// <summary>A package that now lies elsewhere need not be made anew.</summary>
    private void Adopt(IRecipe recipe)
    {
        var before = PathOf(!Course.IsDownloaded(recipe), recipe.Name);
        if (File.Exists(before) && !File.Exists(PathOf(recipe)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(PathOf(recipe))!);
            File.Move(before, PathOf(recipe));
        }
    }

    /// <summary>A game waits for what is missing, and shows what is there. Both hold from the first line of <see cref="Progress"/> on.</summary>
    private void RemoveOld(IRecipe[] wanted)
    {
        string[] ready = wanted.Any(Course.IsAwaited) ? [Ready] : [];
        foreach (var path in wanted.Where(recipe => !Course.IsDownloaded(recipe)).Select(PathOf).Concat(ready).Where(File.Exists)) File.Delete(path);
    }

    private int Weight(IRecipe recipe) => _ledger.Find(recipe.Name)?.Milliseconds ?? int.MaxValue;

    private void Make(IRecipe recipe)
    {
        var watch = Stopwatch.StartNew();
        var writer = new PackageWriter();
        recipe.Make(writer, options.Quality);
        var bytes = new MemoryStream();
        writer.Save(bytes);
        SafeWrite.Bytes(PathOf(recipe), bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        _ledger.Note(recipe.Name, new Ledger.Entry(_fingerprints.Of(recipe, options.Quality), (int)watch.ElapsedMilliseconds));
    }

    private void RemoveForgotten()
    {
        foreach (var name in _ledger.Keep(recipes.Select(recipe => recipe.Name)))
            foreach (var path in new[] { PathOf(isDownloaded: false, name), PathOf(isDownloaded: true, name) }.Where(File.Exists))
                File.Delete(path);
    }

    private string PathOf(bool isDownloaded, string name) =>
        Path.Combine(options.Out, isDownloaded ? "files" : "program", name + ".assetbundle");
}
