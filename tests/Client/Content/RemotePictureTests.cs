/*
 * Checks pictures that come over HTTP from a local ContentHost and are shown by SingleImageLoader
 * or handed out by RemoteImageLoader. InitializeAsync starts the host, writes three images of 6 by
 * 4 pixels and then starts a client whose settings point to it. Some tests hold back or replace
 * answers through the host's Before hook, which returns true when it has answered by itself. They
 * turn the client until a result shows, and some turn it further to catch late answers.
 */
using Microsoft.AspNetCore.Http;
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using SkiaSharp;

namespace Ostrel.Tests.Content;

public sealed class RemotePictureTests : IAsyncLifetime
{
    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("ostrel-pictures-");
    private ContentHost _host = null!;
    private TestClient _client = null!;

    public async ValueTask InitializeAsync()
    {
        _host = await ContentHost.Start();
        using var bitmap = new SKBitmap(6, 4);
        _host.Write("site/images/avatars/face.jpg", bitmap.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        _host.Write("site/images/avatars/other.jpg", bitmap.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        _host.Write("site/images/things100x100/sword.png", bitmap.Encode(SKEncodedImageFormat.Png, 90).ToArray());
        _client = new TestClient(_host.SettingsFor(_home.FullName));
        _client.Start();
        foreach (var table in (IDatabaseInitializator[])[_client.Get<AtlasesDatabase>(), _client.Get<RaceDatabase>()])
        {
            // Nothing was loaded for this asset, so both databases end up empty, each with an
            // error, and no atlas row can supply a picture in place of the web.
            table.InitializeDatabase(new AssetData("", EAssetType.Asset));
            _client.ExpectError(table.GetAssetName());
        }
    }

    public async ValueTask DisposeAsync()
    {
        _client.Dispose();
        await _host.DisposeAsync();
        _home.Delete(recursive: true);
    }

    private string Address(string path) => _host.Address + path;

    private Picture NewPicture()
    {
        var picture = Canvas.Create(_client.Stage, "Canvas", 0).Object.Add("Face").Add<Picture>();
        picture.Rect().Size = new(50, 50);
        // Starts switched off, so that Active turning true tells that a loader has put a picture
        // in.
        picture.Object.Active = false;
        return picture;
    }

    [Fact]
    public void A_face_that_no_atlas_has_comes_from_the_web()
    {
        var (face, sword) = (NewPicture(), NewPicture());
        // The name ends in .swf, yet the host has face.jpg, so the loader swaps the ending;
        // "other" below has none and gets one.
        new SingleImageLoader(face).LoadAvatarImage((int)ERaces.RACE_ELF, "face.swf", null, roundAvatar: false);
        new SingleImageLoader(sword).LoadThingImage("sword", null);
        _client.Until(() => face.Object.Active && sword.Object.Active);
        // The sprite takes the size of the file, while the rectangle keeps the 50 by 50 set
        // before.
        Assert.Equal((new Vector2(6, 4), new Vector2(50, 50)), (face.Sprite!.Size, face.Rect().Size));

        new SingleImageLoader(face).LoadAvatarImage((int)ERaces.RACE_ELF, "other", null, roundAvatar: false);
        Assert.False(face.Enabled); // the old face doesn't stay while the new one loads
        _client.Until(() => face.Enabled);

        var picture = face.Sprite.Parts[0].Texture;
        _client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
        // LoadScene itself leaves the texture alive; it is freed in the turn that follows.
        Assert.True(picture.IsAlive());
        _client.Turn();
        Assert.False(picture.IsAlive());
    }

    [Fact]
    public void The_last_request_counts_and_none_after_the_end()
    {
        var (first, second) = (NewPicture(), NewPicture());
        var loader = new SingleImageLoader(first);
        loader.RemoteLoad(Address("site/images/avatars/face.jpg"), () => Assert.Fail("An older request"));
        loader.RemoteLoad(Address("site/images/things100x100/sword.png"), null);
        // The using block disposes the loader right after it asked, so its answer must not reach
        // the second picture.
        using (var ended = new SingleImageLoader(second)) ended.RemoteLoad(Address("site/images/avatars/face.jpg"), null);
        _client.Until(() => first.Object.Active).Turn(20);
        Assert.EndsWith("sword.png", first.Sprite!.Name);
        Assert.False(second.Object.Active);
    }

    [Fact]
    public void One_address_is_loaded_once_and_after_a_failure_again()
    {
        var (answers, errors) = (new List<object>(), new List<string>());
        var loader = _client.Get<RemoteImageLoader>();
        var address = Address("site/images/avatars/late.jpg");
        for (var i = 0; i < 2; i++) loader.Load(address, answers.Add, errors.Add);
        _client.Until(() => errors.Count == 2);
        Assert.Contains("404", errors[0]);
        _client.ExpectError("late.jpg");

        _host.Write("site/images/avatars/late.jpg", File.ReadAllBytes(_host.PathOf("site/images/avatars/face.jpg")));
        for (var i = 0; i < 2; i++) loader.Load(address, answers.Add);
        _client.Until(() => answers.Count == 2);
        loader.Load(address, answers.Add);
        // The third answer comes within Load, without a turn, because the loaded picture is kept.
        Assert.Equal(3, answers.Count);
        Assert.Same(answers[0], answers[2]);
        // Five calls make two requests, one that failed and one that succeeded: callers at the
        // same time share a request, and a failure isn't kept.
        Assert.Equal(2, _host.Requests.Count(path => path.EndsWith("late.jpg", StringComparison.Ordinal)));
    }

    [Fact]
    public void Six_pictures_come_at_once_and_a_new_scene_wants_none()
    {
        var gate = new TaskCompletionSource();
        // Requests wait at the gate, so their count shows how many the loader sends at a time.
        _host.Before = async _ => { await gate.Task; return false; };
        var loader = _client.Get<RemoteImageLoader>();
        for (var i = 0; i < 8; i++) loader.Load(Address($"site/images/avatars/{i}.jpg"), _ => Assert.Fail("Nobody wants it"), _ => Assert.Fail("Nobody wants it"));
        _client.Until(() => Asked() == 6).Turn(20);
        Assert.Equal(6, Asked());
        _client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
        gate.SetResult();
        _client.Turn(20);
        // The two of eight that were still waiting are dropped with the scene and not sent when
        // places become free.
        Assert.Equal(6, Asked());

        int Asked()
        {
            // The host adds to Requests from its own threads, hence the lock.
            lock (_host.Requests) return _host.Requests.Count(path => path.StartsWith("/site/", StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData("../../../../secret")]
    [InlineData("a/../b?c=d#e")]
    public void A_name_from_another_player_stays_in_its_folder(string name)
    {
        PathString asked = default;
        _host.Before = context => { asked = context.Request.Path; context.Response.StatusCode = 404; return Task.FromResult(true); };
        // Put raw into an address, the ../ steps would be folded away and lead out of the folder,
        // and ? would start a query, so the name has to be escaped first.
        new SingleImageLoader(NewPicture()).LoadGiftImage(name, null);
        // The log is waited for as well, since the client learns of the 404 after the host has
        // seen the path.
        _client.Until(() => asked.HasValue && _client.Log.Any(line => line.Contains("404", StringComparison.Ordinal)));
        Assert.StartsWith("/site/images/presents50x50/", asked.Value);
        _client.ExpectError("presents50x50");
    }
}
