/*
 * Checks how AssetLoader works through its queue: order, progress, missing or damaged packages and
 * what clearing does to waiting batches. Write puts a package with one main text into the client's
 * folder, a test asks for it by name, and Until turns the client until the batch is over or its
 * callback has run. The last test loads database tables the same way and then initializes them
 * from the loaded data.
 */
using Ostrel.Client;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content;

public sealed class PackageTests : IDisposable
{
    private readonly TestClient _client = new();

    public PackageTests() => _client.Start();

    private AssetLoader Loader => _client.Get<AssetLoader>();

    [Fact]
    public void Urgent_packages_come_first_and_callbacks_may_ask_for_more()
    {
        Write("a");
        var order = new List<string>();
        Ask("first", EPriority.NORMAL, () => Ask("asked by the first", EPriority.NORMAL));
        Ask("low", EPriority.LOW);
        Ask("second", EPriority.NORMAL);
        Ask("urgent", EPriority.HIGH);
        _client.Until(() => order.Count == 5);
        // "first" goes ahead of "urgent" because nothing else waited when it was asked. After that
        // priority decides, and equal priority goes by the time of asking, so "second" precedes
        // the one asked inside a callback.
        Assert.Equal(["first", "urgent", "second", "asked by the first", "low"], order);

        void Ask(string name, EPriority priority, Action? then = null) => Loader.LoadAssets([new AssetData("a.assetbundle", EAssetType.Asset)], priority, batch =>
        {
            Assert.Equal("main of a", batch.Assets[0].GetMainAsset<string>());
            order.Add(name);
            then?.Invoke();
        });
    }

    [Fact]
    public void What_is_still_being_made_lets_others_go_first_and_tells_how_far_it_is()
    {
        Write("a");
        // Making answers with the share that is finished, or null for a package that isn't being
        // made; 0.25 shows up as PercentMade 25.
        _client.Program.Making = package => package == "wolf.assetbundle" ? 0.25f : null;
        var wolf = Loader.LoadAssets([new("wolf.assetbundle", EAssetType.Character)], EPriority.HIGH, null);
        var place = Loader.LoadAssets([new("a.assetbundle", EAssetType.Asset)], null);
        // The wolf was asked first and with HIGH, yet the place is over before it: a package in
        // the making doesn't hold up the queue.
        _client.Until(() => place.IsOver && Loader.PercentMade == 25);
        Assert.False(wolf.IsOver);

        // The file is written before Making answers null, so the waiting batch finds it when it
        // tries again.
        Write("wolf");
        _client.Program.Making = _ => null;
        _client.Until(() => wolf.IsOver);
        Assert.Equal("main of wolf", wolf.Assets[0].GetMainAsset<string>());
        Assert.Null(Loader.PercentMade);
    }

    [Fact]
    public void An_empty_batch_is_ready_at_once()
    {
        var isEmpty = false;
        // IsOver is read without a turn of the client, so both the end and the callback have to
        // come within LoadAssets.
        Assert.True(Loader.LoadAssets([], batch => isEmpty = batch.IsEmpty()).IsOver);
        Assert.True(isEmpty);
    }

    [Fact]
    public void Progress_grows_to_one_and_stays_below_it_when_something_is_missing()
    {
        Write("a");
        var progress = new List<float>();
        var batch = Loader.LoadAssets([new("a.assetbundle", EAssetType.Asset), new("b.assetbundle", EAssetType.Character)], progress.Add, null, EPriority.NORMAL);
        _client.Until(() => batch.IsOver);
        // One of two packages arrived, 1 / 2 = 0.5. The missing one ends the batch without adding
        // to the progress.
        Assert.Equal((0, 0.5f), (progress[0], progress[^1]));
        Assert.True(batch.Assets[1].IsEmptyMainAsset);
        _client.ExpectError("Error loading asset 'b.assetbundle'");
    }

    [Fact]
    public void A_scene_whose_place_is_missing_ends_in_the_fatal_error_scene()
    {
        Loader.LoadAssets([new("locations/nowhere.assetbundle", EAssetType.SceneObject)], null);
        // For a SceneObject a missing package is fatal, whereas a missing Character leaves an
        // empty entry and the game goes on.
        _client.Until(() => _client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.FatalError));
        var told = _client.Get<TransportBetweenScenesHolder>().GetSingleValue<FatalErrorTypeWrapper>(ETransportKey.FatalError)!;
        Assert.Equal(EFatalErrorType.SceneNotLoaded, told.Key);
        Assert.Contains("locations/nowhere", told.DetailMessage);
        _client.ExpectError("locations/nowhere");
    }

    [Fact]
    public void A_new_scene_ends_every_wait_and_calls_nobody()
    {
        Write("a");
        // ToArray makes the lazy Select ask for all three before Clear runs.
        var batches = Enumerable.Range(0, 3).Select(_ => Loader.LoadAssets([new("a.assetbundle", EAssetType.Asset)], _ => Assert.Fail("Nobody wants it"))).ToArray();
        Loader.Clear();
        Assert.All(batches, batch => Assert.True(batch.IsOver));
        // Five turns give a late callback the chance to show itself.
        _client.Turn(5);
    }

    [Fact]
    public void A_damaged_package_leaves_its_entry_empty_and_the_disk()
    {
        File.WriteAllText(Write("a"), "no package at all");
        var batch = Loader.LoadAssets([new("a.assetbundle", EAssetType.Asset, "table")], null);
        _client.Until(() => batch.IsOver);
        Assert.Null(batch.Assets[0].LoadAsset<DatabaseAsset>("table"));
        _client.ExpectError("damaged");
        Assert.False(File.Exists(PathOf("a")));
    }

    [Fact]
    public void Tables_keep_their_rows_and_a_missing_one_is_empty()
    {
        TestContent.WritePackage(PathOf("database/database"), to =>
        {
            to.Add("race", AssetType.Table, """{"Lines":[{"race":8,"model":"orc"},{"race":8,"model":"other"}]}"""u8.ToArray());
            to.Add("loot", AssetType.Table, """{"Lines":[{"thingId":1,"race":8},{"thingId":2,"race":9},{"thingId":3,"race":8}]}"""u8.ToArray());
        });
        var (races, loot, icons) = (_client.Get<RaceDatabase>(), _client.Get<LootDatabase>(), _client.Get<IconNamesDatabase>());
        // Asking before InitializeDatabase gives null and a logged error, not an exception.
        Assert.Null(races.GetData(8));
        _client.ExpectError("Database race is still not initialized");

        var database = new AssetData("database/database.assetbundle", EAssetType.Asset, races.GetAssetName(), loot.GetAssetName(), icons.GetAssetName());
        var batch = Loader.LoadAssets([database], null);
        _client.Until(() => batch.IsOver);
        // races comes twice, so a second call must not upset its rows. The package holds no icons
        // table, which leaves that database empty.
        foreach (var table in (IDatabaseInitializator[])[races, races, loot, icons]) table.InitializeDatabase(database);
        // Two rows share race 8: RaceDatabase answers with the first, while LootDatabase gathers
        // them in row order, things 1 and 3.
        Assert.Equal("orc", races.GetData(8)!.Model);
        Assert.Equal([1, 3], loot.GetData(8)!.Select(row => row.ThingId));
        Assert.Null(icons.GetData("spell1"));
        _client.ExpectError("icons");
    }

    public void Dispose() => _client.Dispose();

    private string PathOf(string name) => Path.Combine(_client.Settings.DataFolder, $"files/{name}.assetbundle");

    private string Write(string name)
    {
        TestContent.WritePackage(PathOf(name), to =>
        {
            to.Main = "main";
            to.Add("main", AssetType.Text, System.Text.Encoding.UTF8.GetBytes($"main of {name}"));
        });
        return PathOf(name);
    }
}
