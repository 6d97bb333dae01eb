using System.Formats.Tar;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// The local world's web side on a free port, with content that the test makes up. It keeps the paths that were asked for.
/// </summary>
public sealed class ContentHost : IAsyncDisposable
{
    private const string Root = "version_19/android", Packs = "version_19/android_install";

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("ostrel-host-");
    private readonly Dictionary<string, (byte[] Bytes, string Version)> _files = [];
    private LocalWorld _world = null!;

    /// <summary>What clients have asked for, without the content's root.</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Looks at a request before it is answered; true when it has answered itself.</summary>
    public Func<HttpContext, Task<bool>> Before { get; set; } = _ => Task.FromResult(false);

    public Uri Address => _world.Web;

    public static async Task<ContentHost> Start()
    {
        var host = new ContentHost();
        var files = new FilesPart(host._folder.FullName, FilesPart.Pages);
        host._world = await LocalWorld.Start(new World(TimeProvider.System, _ => { }), [new Watched(host, files), new NewsPart()]);
        return host;
    }

    public ClientSettings SettingsFor(string folder) => TestClient.SettingsIn(folder) with
    {
        ContentServer = Address.ToString().TrimEnd('/'), WebSite = Address.ToString().TrimEnd('/'), WebFiles = Address.ToString().TrimEnd('/'),
    };

    /// <summary>Lists a file under the content's root. A name that ends in ".gz" is packed on the way.</summary>
    public ContentHost With(string name, string content, string version = "1")
    {
        _files[name] = (name.EndsWith(".gz", StringComparison.Ordinal) ? Gzip(content) : Encoding.UTF8.GetBytes(content), version);
        return this;
    }

    public ContentHost Without(string name)
    {
        _files.Remove(name);
        return this;
    }

    /// <summary>Writes the lists and files as the content builder does, and one pack if it has a name.</summary>
    public void Publish(string version, string pack = "", params string[] packed)
    {
        foreach (var (name, file) in _files) Write($"{Root}{Versioned(name, file.Version)}", file.Bytes);
        if (pack != "") Write($"{Packs}{Versioned(pack, "1")}", Tar(packed));
        PublishLists(version);
        PublishPackList(pack, packed);
    }

    /// <summary>Only the lists, as a server has them that lies.</summary>
    public void PublishLists(string version)
    {
        Write($"{Root}/md5ver.txt", Encoding.UTF8.GetBytes(version + "\n"));
        Write($"{Root}/md5list.txt.gz", Gzip(string.Concat(_files.Select(file => Row(file.Key, file.Value)))));
    }

    public void PublishPackList(string pack, params string[] packed)
    {
        var file = pack == "" ? [] : File.ReadAllBytes(Path.Combine(_folder.FullName, $"{Packs}{Versioned(pack, "1")}"));
        Write($"{Packs}/md5list.txt.gz", Gzip(pack == "" ? "" : Row(pack, (file, "1"))));
        Write($"{Packs}/packlist.txt.gz", Gzip(string.Concat(packed.Select(name => $"{name}:{pack}\n"))));
    }

    public string PathOf(string path) => Path.Combine(_folder.FullName, path);

    public void Write(string path, byte[] bytes)
    {
        var file = PathOf(path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }

    public async ValueTask DisposeAsync()
    {
        await _world.DisposeAsync();
        _folder.Delete(recursive: true);
    }

    private static string Row(string name, (byte[] Bytes, string Version) file) =>
        $"{name} {Convert.ToHexStringLower(MD5.HashData(file.Bytes))} {file.Bytes.Length} {file.Version}\n";

    public static byte[] Gzip(string text)
    {
        var bytes = new MemoryStream();
        using (var zip = new GZipStream(bytes, CompressionLevel.Fastest)) zip.Write(Encoding.UTF8.GetBytes(text));
        return bytes.ToArray();
    }

    private byte[] Tar(string[] names)
    {
        var bytes = new MemoryStream();
        using (var tar = new TarWriter(bytes))
            foreach (var name in names)
                tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, "./" + name) { DataStream = new MemoryStream(_files[name].Bytes) });
        return bytes.ToArray();
    }

    private static string Versioned(string name, string version) => $"{Path.ChangeExtension(name, null)}____{version}{Path.GetExtension(name)}";

    private sealed class Watched(ContentHost host, FilesPart files) : IWebPart
    {
        public void Map(IEndpointRouteBuilder routes)
        {
            ((IApplicationBuilder)routes).Use(async (context, next) =>
            {
                lock (host.Requests) host.Requests.Add(context.Request.Path.Value!.Replace($"/{Root}", "", StringComparison.Ordinal));
                if (!await host.Before(context)) await next();
            });
            files.Map(routes);
        }
    }
}
