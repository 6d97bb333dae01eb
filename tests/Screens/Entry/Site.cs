/*
 * Runs a real web server for client tests and backs it with a temporary folder of just enough
 * files to start a game. The constructor fills the folder first and only then starts the world,
 * which serves the files beside sign-in, news and feedback. Tests then change the files or the
 * refusal switch while the server runs. Disposing takes both away.
 */
using System.IO.Compression;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Entry;

/// <summary>The web side of the local world, on a free port. It has no content to offer: the game finds that already built.</summary>
public sealed class Site : IAsyncDisposable
{
    public const string FeedbackKey = "between us";

    /// <summary>
    /// Must be set before the constructor body runs, because each write there resolves its path
    /// against this folder.
    /// </summary>
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("ostrel-site-");
    private readonly LocalWorld _world;

    public Site(IWebPart signIn)
    {
        MinimumVersion = "ANDROID=1.0.0";
        Write("version_19/android/md5ver.txt", "version_19__1"u8);
        using var empty = new MemoryStream();
        // Closing the compressor flushes it, so this has to come before ToArray; leaveOpen keeps
        // the memory stream from being closed along with it.
        using (new GZipStream(empty, CompressionLevel.Fastest, leaveOpen: true)) { }
        foreach (var list in new[] { "android/md5list", "android_install/md5list", "android_install/packlist" }) Write($"version_19/{list}.txt.gz", empty.ToArray());
        // A constructor cannot await, so it blocks here until the world is up and its address is
        // known.
        _world = LocalWorld.Start(new World(TimeProvider.System, _ => { }), [new Gate(this), signIn, new NewsPart(), new FeedbackPart(Letters, FeedbackKey), new FilesPart(_folder.FullName, FilesPart.Pages)]).GetAwaiter().GetResult();
        Address = _world.Web.ToString().TrimEnd('/');
    }

    public string Address { get; }

    /// <summary>When true, requests get no answer.</summary>
    public bool Refuses { get; set; }

    /// <summary>A folder for each letter to the support.</summary>
    public string Letters => Path.Combine(_folder.FullName, "letters");

    /// <summary>What the servers say about old clients.</summary>
    public string MinimumVersion { set => Write("configs/min_client_versions.txt", System.Text.Encoding.UTF8.GetBytes(value)); }

    public void Damage(string path) => Write(path, "nonsense"u8);
    public void Forget(string path) => File.Delete(Path.Combine(_folder.FullName, path));

    public async ValueTask DisposeAsync()
    {
        // The server stops first, so that nothing is still serving from the folder when it is
        // deleted.
        await _world.DisposeAsync();
        _folder.Delete(recursive: true);
    }

    /// <summary>
    /// Creates missing parent folders and replaces an existing file, which is how a forgotten file
    /// can be brought back later.
    /// </summary>
    private void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var file = Path.Combine(_folder.FullName, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    private sealed class Gate(Site site) : IWebPart
    {
        public void Map(IEndpointRouteBuilder routes) => ((IApplicationBuilder)routes).Use((context, next) =>
        {
            // The switch is read anew for each request, so a test can turn it over without a
            // restart; refused requests end here with a bare 503.
            if (!site.Refuses) return next();
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return Task.CompletedTask;
        });
    }
}
