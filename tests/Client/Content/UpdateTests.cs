/*
 * Runs the updater against a local web host and compares what it asked for with what lies on the
 * disk afterwards. InitializeAsync publishes three small files; many tests then change them on the
 * host, publish again and update once more. Update stands for one whole run of the game and
 * BreakOffAt for one that is closed in mid-download. Both go through Start, which clears the
 * recorded requests, so Downloads tells about the latest run alone. The home folder lasts for the
 * whole test, so a run finds what the one before it left.
 */
using Microsoft.AspNetCore.Http;
using Ostrel.Client;

namespace Ostrel.Tests.Content;

/// <summary>The real updater against the real web side, on a few small files.</summary>
public sealed class UpdateTests : IAsyncLifetime
{
    private const string Packs = "_install/";

    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("ostrel-update-");
    private ContentHost _host = null!;

    /// <summary>
    /// On the disk a .gz is unpacked and named .assetbundle, while readme.txt keeps its name. In
    /// requests the version stands before the ending, as in /ui/a____1.gz.
    /// </summary>
    public async ValueTask InitializeAsync() =>
        (_host = await ContentHost.Start()).With("/ui/a.gz", "alpha").With("/ui/b.gz", "beta").With("/readme.txt", "plain").Publish("version_19__1");

    public async ValueTask DisposeAsync()
    {
        await _host.DisposeAsync();
        _home.Delete(recursive: true);
    }

    [Fact]
    public void An_empty_folder_is_filled_and_the_next_start_loads_nothing()
    {
        Update();
        Assert.Equal(["readme.txt: plain", "ui/a.assetbundle: alpha", "ui/b.assetbundle: beta"], OnDisk());

        Update();
        // With the version unchanged and the files complete, the version file is the one request;
        // not even the list is loaded.
        Assert.Equal(["/md5ver.txt"], _host.Requests);
    }

    [Fact]
    public void A_bar_shows_how_far_the_update_is()
    {
        using var client = Start(out var updater);
        var shown = new TaskCompletionSource();
        _host.Before = async context =>
        {
            // readme is held back, so the bar can be looked at after some files are done and
            // before the end.
            if (context.Request.Path.Value!.Contains("/readme____", StringComparison.Ordinal)) await shown.Task;
            return false;
        };
        Assert.False(updater.State.IsUpdating);
        updater.DownloadUpdates();
        Assert.Equal("Checking for updates…", updater.State.LoadingText);

        client.Until(() => updater.State.Percent > 0);
        Assert.InRange(updater.State.Percent, 1, 99);
        // The files are a few bytes long, which shows as 0 MB.
        Assert.Equal("0 of 0 MB", updater.State.Amount);
        shown.SetResult();
        client.Until(() => updater.State.Caption == "Ready");
        Assert.Equal(100, updater.State.Percent);
        // The bar outlasts "Ready" for a while; after 70 turns it has to be gone.
        client.Turn(70);
        Assert.False(updater.State.IsUpdating);
    }

    [Fact]
    public void One_changed_file_is_one_download()
    {
        Update();
        _host.With("/ui/b.gz", "gamma", version: "2").Publish("version_19__2");
        Update();
        Assert.Equal(["/ui/b____2.gz"], Downloads());
        Assert.Contains("ui/b.assetbundle: gamma", OnDisk());
    }

    [Fact]
    public void What_the_server_dropped_leaves_the_disk()
    {
        Update();
        _host.Without("/ui/a.gz").Without("/readme.txt").Publish("version_19__2");
        Update();
        Assert.Equal(["ui/b.assetbundle: beta"], OnDisk());
        Assert.Empty(Downloads());
        // The list is all that remains in the system folder, so an update must clear away whatever
        // else it put there.
        Assert.Equal(["md5list.ndb"], Directory.GetFiles(Path.Combine(_home.FullName, "data/system")).Select(Path.GetFileName));
    }

    /// <summary>Windows and macOS take "UI" for "ui". Links do the same elsewhere.</summary>
    [Fact]
    public void A_file_that_the_server_renamed_only_in_case_stays()
    {
        Update();
        // Where the system tells case apart, links with relative targets make SYSTEM and UI lead
        // to the same folders as system and ui. Elsewhere the other name already exists and no
        // link is made.
        foreach (var (folder, name, other) in new[] { ("data", "system", "SYSTEM"), ("data/files", "ui", "UI") })
            if (Path.Combine(_home.FullName, folder, other) is var link && !Directory.Exists(link)) Directory.CreateSymbolicLink(link, name);
        // The old list has /ui/a.gz and the new one /UI/a.gz, which are one file here. Deleting
        // the dropped name would take away the file that the new name needs.
        _host.Without("/ui/a.gz").With("/UI/a.gz", "alpha").Publish("version_19__2");
        Update();
        Assert.Contains("ui/a.assetbundle: alpha", OnDisk());
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("empty")]
    [InlineData("that of version_19__1")]
    public void A_bad_list_deletes_nothing_and_is_asked_for_again(string fault)
    {
        Update();
        _host.Without("/ui/a.gz").With("/ui/b.gz", "gamma", version: "2").Publish("version_19__2");
        var (path, tries) = ("version_19/android/md5list.txt.gz", 0);
        var whole = File.ReadAllBytes(_host.PathOf(path));
        _host.Before = async context =>
        {
            // The order of the conditions matters: tries grows for the list's path alone. The
            // first two requests get the faulty answer, the third goes to the host.
            if (!context.Request.Path.Value!.EndsWith("android/md5list.txt.gz", StringComparison.Ordinal) || ++tries > 2) return false;
            // Cutting 12 bytes takes the 8-byte trailer of gzip and 4 bytes before it. The last
            // case unpacks well but ends with the old version and names readme alone; believing it
            // would delete both ui files.
            await context.Response.Body.WriteAsync(fault switch
            {
                "cut short" => whole[..^12],
                "empty" => ContentHost.Gzip(""),
                _ => ContentHost.Gzip("/readme.txt 0 5 1\n# version_19__1\n"),
            });
            // Checked while a bad answer is being given, so a deletion caused by the bad answer
            // before it would show here.
            Assert.Equal(3, OnDisk().Length);
            return true;
        };
        Update();
        Assert.Equal(3, tries);
        Assert.Equal(["readme.txt: plain", "ui/b.assetbundle: gamma"], OnDisk());
    }

    [Fact]
    public void Nothing_is_deleted_before_all_the_rest_is_here()
    {
        Update();
        _host.Without("/ui/a.gz").With("/ui/b.gz", "gamma", version: "2").Publish("version_19__2");
        BreakOffAt("/ui/b____2.gz");
        // The server has dropped a, but it stays on the disk as long as the new b is missing.
        Assert.Equal(3, OnDisk().Length);
        Update();
        Assert.Equal(["readme.txt: plain", "ui/b.assetbundle: gamma"], OnDisk());
    }

    [Fact]
    public void Killed_half_way_it_loads_only_the_rest()
    {
        BreakOffAt("/ui/b____1.gz");
        Update();
        // a had arrived before the break and isn't asked for again; b, which hung, and readme are.
        Assert.Equal(["/ui/b____1.gz", "/readme____1.txt"], Downloads());
        Assert.Equal(3, OnDisk().Length);
    }

    [Fact]
    public void Half_of_an_update_that_the_server_took_back_does_not_stay()
    {
        Update();
        _host.With("/ui/a.gz", "new", version: "2").With("/ui/b.gz", "new", version: "2").Publish("version_19__2");
        BreakOffAt("/ui/b____2.gz");
        Assert.Contains("ui/a.assetbundle: new", OnDisk());

        // The server goes back to the version that the client last finished. Comparing versions
        // alone would find nothing to do and leave the new a in place, so the broken-off update
        // must have left a trace.
        _host.With("/ui/a.gz", "alpha").With("/ui/b.gz", "beta").Publish("version_19__1");
        Update();
        Assert.Equal(["readme.txt: plain", "ui/a.assetbundle: alpha", "ui/b.assetbundle: beta"], OnDisk());
        Update();
        Assert.Equal(["/md5ver.txt"], _host.Requests);
    }

    [Fact]
    public void What_got_lost_on_the_disk_comes_again()
    {
        Update();
        File.Delete(Path.Combine(_home.FullName, "data/files/ui/a.assetbundle"));
        Update();
        // The version hasn't changed, so the loss has to be found by looking at the disk, and just
        // the lost file is loaded.
        Assert.Equal(["/ui/a____1.gz"], Downloads());
        Assert.Equal(3, OnDisk().Length);
    }

    [Fact]
    public void What_arrives_damaged_is_loaded_again()
    {
        var tries = 0;
        _host.Before = async context =>
        {
            // The first answer for b is nonsense, the second is left to the host.
            if (!context.Request.Path.Value!.EndsWith("/ui/b____1.gz", StringComparison.Ordinal) || ++tries > 1) return false;
            await context.Response.WriteAsync("nonsense");
            return true;
        };
        Update();
        Assert.Equal(2, tries);
        Assert.Contains("ui/b.assetbundle: beta", OnDisk());
    }

    /// <summary>
    /// With requests at 0 the host answers with status 500 and the number of attempts isn't
    /// checked. Otherwise it sends nonsense, and the updater has to ask five times before it gives
    /// up.
    /// </summary>
    [Theory]
    [InlineData("/ui/b____1.gz", 5, "/ui/b____1.gz: Invalid md5 hash")]
    [InlineData("/md5list.txt.gz", 5, "/md5list.txt.gz: ")]
    [InlineData("/md5ver.txt", 0, "/md5ver.txt: ")]
    public void What_can_t_be_loaded_is_named_in_the_fatal_error_scene(string path, int requests, string cause)
    {
        using var client = Start(out var updater);
        _host.Before = async context =>
        {
            // Paths under _install/ are left to the host, even if they end the same way.
            if (!context.Request.Path.Value!.EndsWith(path, StringComparison.Ordinal) || context.Request.Path.Value.Contains(Packs, StringComparison.Ordinal)) return false;
            if (requests == 0) context.Response.StatusCode = StatusCodes.Status500InternalServerError;
            else await context.Response.WriteAsync("nonsense");
            return true;
        };
        updater.DownloadUpdates();
        client.Until(() => client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.FatalError));

        var error = client.Get<TransportBetweenScenesHolder>().GetSingleValue<FatalErrorTypeWrapper>(ETransportKey.FatalError)!;
        Assert.Equal(EFatalErrorType.UpdateFilesError, error.Key);
        Assert.StartsWith("Error download file http://", error.DetailMessage);
        Assert.Contains(cause, error.DetailMessage);
        client.ExpectError("Error loading file");
        if (requests > 0) Assert.Equal(requests, _host.Requests.Count(asked => asked == path));
    }

    [Fact]
    public void A_server_that_sends_without_end_is_not_heard_out()
    {
        using var client = Start(out _);
        // Sends 1 MiB at a time until the client hangs up, so the request ends when the client
        // enforces a limit of its own.
        _host.Before = async context =>
        {
            while (!context.RequestAborted.IsCancellationRequested) await context.Response.Body.WriteAsync(new byte[1 << 20], context.RequestAborted);
            return true;
        };
        var news = client.Get<TarvoWebRequestFactory>().Get(_host.Address + "news");
        client.Until(() => news.IsOver);
        Assert.Contains("too long", news.Error);
    }

    [Fact]
    public void A_small_list_that_unpacks_to_a_huge_one_is_refused()
    {
        // Unpacked, this is one byte over the limit, though the gzip itself is small, so the
        // unpacked size has to be what counts.
        _host.Write("version_19/android/md5list.txt.gz", ContentHost.Gzip(new('0', Limits.AnswerBytes + 1)));
        using var client = Start(out var updater);
        updater.DownloadUpdates();
        client.Until(() => client.Get<SceneWorkFlow>().IsCurrentScene(ETarvoScene.FatalError));
        Assert.Contains("too large", client.ExpectError("Error loading file"));
    }

    [Fact]
    public void A_name_that_leads_out_of_the_content_folder_is_ignored()
    {
        // Several ways out: climbing, a doubled slash, climbing after a folder name, a drive
        // letter and a backslash.
        string[] names = ["/../../out.txt", "//tmp/out.txt", "/a/../../../out.txt", "/C:/out.txt", "/..\\out.txt"];
        foreach (var name in names) _host.With(name, "evil");
        _host.PublishLists("version_19__2");
        Update();
        Assert.Equal(3, OnDisk().Length);
        // Such names aren't even requested, and they don't keep the three good files from
        // arriving.
        Assert.DoesNotContain(_host.Requests, path => path.Contains("out", StringComparison.Ordinal));
        Assert.Equal(["data"], Directory.GetFileSystemEntries(_home.FullName).Select(Path.GetFileName));
    }

    [Fact]
    public void A_pack_stands_for_its_files_and_what_it_lacks_comes_alone()
    {
        var (one, other) = (new string('1', 9000), new string('2', 9000));
        _host.With("/many/1.txt", one).With("/many/2.txt", other).With("/many/late.gz", "late").Publish("version_19__1", "/many.tar", "/many/1.txt", "/many/2.txt");
        // The list promises late.gz as well, which wasn't among the files named for the tar.
        _host.PublishPackList("/many.tar", "/many/1.txt", "/many/2.txt", "/many/late.gz");
        Update();
        // 1.txt and 2.txt come out of the pack without requests of their own; late is asked for
        // alone after the pack.
        Assert.Equal(["/ui/a____1.gz", "/ui/b____1.gz", "/readme____1.txt", Packs + "many____1.tar", "/many/late____1.gz"], Downloads());
        // In ordinal order many/ stands before readme and ui, so these are the first three
        // entries.
        Assert.Equal([$"many/1.txt: {one}", $"many/2.txt: {other}", "many/late.assetbundle: late"], OnDisk()[..3]);
    }

    private TestClient Start(out GameUpdaterComponent updater)
    {
        var client = new TestClient(_host.SettingsFor(_home.FullName));
        client.Start();
        // The updater is handed out idle, so a test can set Before or subscribe to events ahead of
        // DownloadUpdates.
        updater = client.Stage.Create("Updater").Add<GameUpdaterComponent>();
        _host.Requests.Clear();
        return client;
    }

    private void Update()
    {
        using var client = Start(out var updater);
        var finished = false;
        // Subscribed before the download starts, so the end can't be missed.
        updater.OnUpdateSuccessFinished += () => finished = true;
        updater.DownloadUpdates();
        client.Until(() => finished);
    }

    /// <summary>The game is closed while it waits for this file.</summary>
    private void BreakOffAt(string path)
    {
        using (var client = Start(out var updater))
        {
            _host.Before = async context =>
            {
                // The request hangs until the client goes away and aborts it. The host has to note
                // a path before it calls this hook, or the wait for Downloads below would not end.
                if (context.Request.Path.Value!.EndsWith(path, StringComparison.Ordinal)) await Task.Delay(Timeout.Infinite, context.RequestAborted);
                return false;
            };
            updater.DownloadUpdates();
            client.Until(() => Downloads().Contains(path));
        }
        // Reset once the client is gone, so that the next run gets this file.
        _host.Before = _ => Task.FromResult(false);
    }

    private string[] Downloads()
    {
        // Four underscores mark file names with a version, which leaves out md5ver.txt and the
        // lists. The copy is made under the lock because the host adds requests from other
        // threads.
        lock (_host.Requests) return [.. _host.Requests.Where(path => path.Contains("____", StringComparison.Ordinal))];
    }

    private string[] OnDisk()
    {
        var files = Path.Combine(_home.FullName, "data/files");
        // Sorted and with / on Windows too, so that tests can compare whole arrays and take
        // slices.
        return [.. Directory.EnumerateFiles(files, "*", SearchOption.AllDirectories).Select(path => $"{Path.GetRelativePath(files, path).Replace('\\', '/')}: {File.ReadAllText(path)}").Order(StringComparer.Ordinal)];
    }
}
