/*
 * Runs the real builder in a temporary folder with small recipes that note in _made whenever they
 * are made, which tells a rebuilt package from a kept one. Builds within one test share the same
 * out folder, so a later build meets what the earlier one left there. The action given to a recipe
 * runs in the middle of the build and can look at the files of that moment or throw. Build returns
 * the faults, while the names handed to the publishing callback land in _published.
 */
using System.Collections.Concurrent;
using Ostrel.ContentBuilder.Core;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content.Building;

public sealed class BuilderTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly List<string> _made = [];
    /// <summary>
    /// Build doesn't clear this, so after a build that publishes nothing it still holds the names
    /// of the one before.
    /// </summary>
    private IReadOnlyCollection<string> _published = [];

    public void Dispose() => _folder.Dispose();

    private sealed class Recipe(string name, string input, Action made) : IRecipe
    {
        public string Name => name;
        public string[] Inputs => [input];
        public bool Later { get; init; }

        public void Make(PackageWriter to, Quality quality)
        {
            // Runs before anything is added, so a recipe that throws here has put nothing into its
            // package.
            made();
            to.Add("text", AssetType.Text, File.ReadAllBytes(input));
        }
    }

    private Recipe Of(string name, string text = "a", Action? trouble = null, bool later = false)
    {
        var input = _folder[name + ".txt"];
        // An existing input is left alone. A second Of with the same name therefore counts as
        // unchanged, and a text the test wrote in between stays.
        if (!File.Exists(input))
            File.WriteAllText(input, text);
        return new Recipe(name, input, () =>
        {
            // Recipes can run on several threads, and a List doesn't bear that. The name is noted
            // before the trouble starts, so a failed recipe is listed too.
            lock (_made)
                _made.Add(name);
            trouble?.Invoke();
        }) { Later = later };
    }

    private IReadOnlyList<string> Build(params IRecipe[] recipes)
    {
        _made.Clear();
        return new Builder(new Options { Out = _folder["out"] }, recipes, names => _published = names).Run();
    }

    private string Package(string name) => _folder[$"out/files/{name}.assetbundle"];

    private string ShippedPackage(string name) => _folder[$"out/program/{name}.assetbundle"];

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        IRecipe first = Of("first"), second = Of("second");
        Build(first, second);
        // Sorted, because the order of making isn't promised.
        Assert.Equal(["first", "second"], _made.Order());

        Build(first, second);
        Assert.Empty(_made);

        File.WriteAllText(_folder["second.txt"], "b");
        Build(first, second);
        Assert.Equal(["second"], _made);

        // The input is the same as before, but a missing package alone must be reason enough to
        // make it.
        File.Delete(Package("first"));
        Build(first, second);
        Assert.Equal(["first"], _made);
    }

    [Fact]
    public void The_game_can_begin_before_distant_places_are_made()
    {
        var ready = _folder["out/ready.txt"];
        var couldBegin = false;
        // The distant recipe holds up its own making until ready.txt appears. If the builder
        // waited for it before writing that file, the wait would end after 20 seconds with false.
        Build(Of("far", trouble: () => couldBegin = SpinWait.SpinUntil(() => File.Exists(ready), TimeSpan.FromSeconds(20)) && _published.Contains("near"), later: true), Of("near"));
        Assert.True(couldBegin);
        Assert.True(File.Exists(ShippedPackage("far")));

        void Break() => throw new BrokenContent("content/bad.tsv:7", "no such picture");
        // The file of the previous build has to go first, or it would pass for a new one.
        File.Delete(ready);
        Build(Of("near"), Of("wrong", trouble: Break, later: true));
        Assert.True(File.Exists(ready));

        File.Delete(ready);
        // Without later the same fault keeps ready.txt from being written.
        Build(Of("near"), Of("needed", trouble: Break));
        Assert.False(File.Exists(ready));
    }

    [Fact]
    public void Nobody_is_shown_a_place_that_is_being_made_anew()
    {
        // Starts as true, so the test also fails if the recipe isn't made at all.
        var isShown = true;
        Build(Of("far", later: true));
        File.WriteAllText(_folder["far.txt"], "b");
        Build(Of("far", trouble: () => isShown = File.Exists(ShippedPackage("far")), later: true));
        Assert.False(isShown);
    }

    [Fact]
    public void A_mistake_names_its_place_and_the_other_packages_are_made()
    {
        var faults = Build(Of("good"), Of("bad", trouble: () => throw new BrokenContent("content/bad.tsv:7", "no such picture")));

        Assert.Equal(["content/bad.tsv:7: no such picture"], faults);
        Assert.True(File.Exists(Package("good")));
        Assert.Empty(_published);

        // The input of bad hasn't changed, but its failure must not be remembered as done; good is
        // kept.
        Build(Of("good"), Of("bad"));
        Assert.Equal(["bad"], _made);
        Assert.Equal(["good", "bad"], _published);
    }

    [Fact]
    public void A_package_without_a_recipe_is_removed()
    {
        Build(Of("kept"), Of("dropped"));
        Build(Of("kept"));

        Assert.False(File.Exists(Package("dropped")));
        Assert.True(File.Exists(Package("kept")));
    }

    [Fact]
    public async Task A_second_builder_waits_for_the_first_and_tells_how_far_that_is()
    {
        var told = new BlockingCollection<string>();
        Task<IDisposable> second;
        using (await OneAtATime.Enter(_folder["out"], _ => Assert.Fail("Nobody else is there")))
        {
            // The finished build leaves "2 2 " as its progress, and that is what the waiting
            // second one reports.
            Build(Of("one"));
            second = OneAtATime.Enter(_folder["out"], told.Add);
            Assert.Equal("2 2 ", told.Take(TestContext.Current.CancellationToken));
            // The second can enter only when the using block ends, so awaiting it inside would
            // hang.
            Assert.False(second.IsCompleted);
        }
        (await second).Dispose();
    }

    [Fact]
    public void Another_program_can_read_how_far_the_build_is()
    {
        var seen = "";
        Build(Of("one", trouble: () => seen = File.ReadAllText(_folder["out/progress.txt"])));

        // Read while the only recipe is being made: nothing is done yet, and that one recipe makes
        // a total of 2.
        Assert.Equal("0 2 \n", seen);
        Assert.Equal("2 2 \n", File.ReadAllText(_folder["out/progress.txt"]));
    }
}
