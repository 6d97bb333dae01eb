using System.Collections.Concurrent;
using System.Diagnostics;

namespace Ostrel.ContentBuilder.Core;

/// <summary>
/// Runs the recipes whose package is missing or out of date, side by side, the longest first. Once all content is there it
/// is handed to <paramref name="publish"/>, with the names of what the game downloads.
/// </summary>
public sealed class Builder(Options options, IReadOnlyList<IRecipe> recipes, Action<IReadOnlyCollection<string>> publish)
{
    private readonly Fingerprints _fingerprints = new();
    private readonly Ledger _ledger = new(options.Out);

    /// <summary>Hears how far the build is, a line for each package.</summary>
    public Action<string>? Tell { get; init; }

    /// <summary>Where the package of a recipe lies.</summary>
    public string PathOf(IRecipe recipe) => PathOf(recipe.Shelf, recipe.Name);

    /// <summary>Makes what has to be made, and returns what went wrong, if anything did.</summary>
    public IReadOnlyList<string> Run()
    {
        foreach (var recipe in recipes) Adopt(recipe);
        IRecipe[] wanted = [.. recipes.Where(options.Wants).Where(IsOld).OrderBy(recipe => recipe.Shelf).ThenByDescending(Weight)];
        var faults = new ConcurrentQueue<string>();
        var progress = new Progress(options.Out, wanted.Length + 1, Tell);
        progress.Start();
        MakeAll(wanted.Where(recipe => !recipe.Later));
        RemoveForgotten();
        if (faults.IsEmpty && recipes.Where(recipe => !recipe.Later).All(recipe => File.Exists(PathOf(recipe))))
        {
            publish([.. recipes.Where(recipe => recipe.Shelf == Shelf.Download && File.Exists(PathOf(recipe))).Select(recipe => recipe.Name)]);
            SafeWrite.Lines(Path.Combine(options.Out, "ready.txt"), ["The game can begin."]);
        }
        MakeAll(wanted.Where(recipe => recipe.Later));
        progress.Done("");
        return [.. faults.SelectMany(fault => fault.Split('\n')).Distinct()];

        void MakeAll(IEnumerable<IRecipe> some)
        {
            // Taken one by one, so that the order holds: a long recipe begun last would be waited for alone.
            var workers = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
            Parallel.ForEach(Partitioner.Create(some, EnumerablePartitionerOptions.NoBuffering), workers, recipe =>
            {
                try
                {
                    Make(recipe);
                }
                catch (Exception e)
                {
                    faults.Enqueue(e is BrokenContent ? e.Message : $"{recipe.Name}: {e}");
                }
                progress.Done(recipe.Name);
            });
        }
    }

    private bool IsOld(IRecipe recipe) =>
        _ledger.Find(recipe.Name)?.Fingerprint != _fingerprints.Of(recipe, options.Quality) || !File.Exists(PathOf(recipe));

    /// <summary>A package that now goes to another shelf need not be made anew.</summary>
    private void Adopt(IRecipe recipe)
    {
        var before = PathOf(recipe.Shelf == Shelf.Download ? Shelf.Program : Shelf.Download, recipe.Name);
        if (File.Exists(before) && !File.Exists(PathOf(recipe)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(PathOf(recipe))!);
            File.Move(before, PathOf(recipe));
        }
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
            foreach (var path in new[] { PathOf(Shelf.Program, name), PathOf(Shelf.Download, name) }.Where(File.Exists))
                File.Delete(path);
    }

    private string PathOf(Shelf shelf, string name) =>
        Path.Combine(options.Out, shelf == Shelf.Download ? "files" : "program", name + ".assetbundle");
}
