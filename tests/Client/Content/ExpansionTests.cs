/*
 * Checks how ObbAssetBundleReader and CurrentVersionHelper choose between downloaded files and
 * those packed into one expansion file. WriteLocal puts a file under the local root,
 * WriteExpansion builds a whole expansion file with its table of contents, and both work in the
 * temporary folder made for the test. The reader keeps the expansion it has opened, so a newer one
 * counts after a call to Clear.
 */
using System.Buffers.Binary;
using System.Text;
using System.Text.Json;
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Engine.Packages;

namespace Ostrel.Tests.Content;

/// <summary>Content that came with the program, in one file beside what was downloaded since.</summary>
public sealed class ExpansionTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-expansion-").FullName;
    private readonly ClientSettings _settings;
    private readonly FileLocationConsts _locations;
    private readonly ObbAssetBundleReader _reader;

    public ExpansionTests()
    {
        _settings = TestClient.SettingsIn(_folder) with { ExpansionFolder = _folder };
        _locations = new(_settings);
        _reader = new() { Locations = _locations, Settings = _settings, Log = new Log() };
    }

    [Fact]
    public void A_downloaded_file_counts_before_the_one_that_came_with_the_program()
    {
        WriteExpansion(2, ("atlases/items.assetbundle", "old"), ("sounds/a.assetbundle", "sound"));
        WriteLocal("files/atlases/items.assetbundle", "new");
        // Names are brought into one form first: a leading slash is accepted and a missing
        // .assetbundle is added.
        Assert.Equal("new", Text(_reader.ReadAssetBundle("/atlases/items")));
        Assert.Equal("sound", Text(_reader.ReadAssetBundle("sounds/a.assetbundle")));
        Assert.Null(_reader.ReadAssetBundle("sounds/b.assetbundle"));

        WriteExpansion(10, ("sounds/a.assetbundle", "louder"));
        // The reader still holds main.2. After Clear it takes main.10, though as text 10 would
        // sort before 2.
        Assert.Equal("sound", Text(_reader.ReadAssetBundle("sounds/a.assetbundle")));
        _reader.Clear();
        Assert.Equal("louder", Text(_reader.ReadAssetBundle("sounds/a.assetbundle")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\u0004\0\0\0none")]
    [InlineData("\u00ff\u00ff\u00ff\u00ffnone")]
    public void A_damaged_expansion_file_counts_as_none(string content)
    {
        // Latin1 turns each of these characters into one byte, so the first four bytes are a
        // little-endian table length: 4 with "none" as the table, or -1. The empty text lacks even
        // the length.
        File.WriteAllText(Path.Combine(_folder, "main.1.com.harlundo.velk.obb"), content, Encoding.Latin1);
        WriteLocal("files/atlases/items.assetbundle", "new");
        Assert.Equal("new", Text(_reader.ReadAssetBundle("atlases/items.assetbundle")));
        Assert.Null(_reader.ReadAssetBundle("sounds/a.assetbundle"));
        Assert.Null(_reader.ReadSystemFile("version/version.txt"));
    }

    [Fact]
    public void Packages_are_read_out_of_the_middle_of_the_file()
    {
        var package = TestContent.Package(to => to.Add("greeting", AssetType.Text, "Hail!"u8.ToArray()));
        // Latin1 carries the package bytes through a string unchanged. The word "anything" takes 8
        // bytes, so the package starts at offset 8, and "more" follows it: the reader has to keep
        // to both ends.
        WriteExpansion(1, ("first", "anything"), ("texts/some.assetbundle", Encoding.Latin1.GetString(package)), ("last", "more"));
        using var bundle = AssetBundle.Read(_reader.ReadAssetBundle("texts/some.assetbundle")!);
        Assert.Equal("Hail!", bundle.LoadAsset<string>("greeting"));
    }

    [Theory]
    [InlineData("version_19__40", "version_19__41", "version_19__41")]
    [InlineData("version_18__50", "version_19__41", "version_19__41")]
    [InlineData("version_19__41", "version_19__41", "version_19__41")]
    [InlineData("version_19__41", "version_19__40", "version_19__41")]
    [InlineData("version_20__3", "version_19__7", "version_20__3")]
    [InlineData("abc", "version_19__7", "version_19__7")]
    [InlineData("abc", "def", "abc")]
    [InlineData(null, "version_19__7\n", "version_19__7")]
    public void Downloaded_content_goes_when_the_program_came_with_newer(string? local, string installed, string present)
    {
        WriteExpansion(1, ("version/version.txt", installed));
        if (local is not null) WriteLocal("version/version.txt", local + "\n");
        WriteLocal("files/some.assetbundle", "old");
        // The first number decides before the second (18__50 loses to 19__41), an unreadable
        // version loses to a readable one, and if neither can be read the local one stays.
        Assert.Equal(present, new CurrentVersionHelper { Reader = _reader, Locations = _locations, Log = new Log() }.ReadCurrentVersion());
        // Downloaded files go when a local version existed and lost. Without a local version they
        // stay, though the installed version is reported.
        Assert.Equal(local is null || present == local.Trim(), File.Exists(Path.Combine(_locations.LOCAL_FILES_DIRECTORY, "some.assetbundle")));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static string Text(Stream? stream)
    {
        using var reader = new StreamReader(stream!);
        return reader.ReadToEnd();
    }

    private void WriteLocal(string path, string text)
    {
        var file = Path.Combine(_locations.LOCAL_ROOT_DIRECTORY, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private void WriteExpansion(int version, params (string Name, string Content)[] files)
    {
        var payload = new MemoryStream();
        var rows = new List<object>();
        foreach (var (name, content) in files)
        {
            // Offsets count from the start of the payload, not of the file: "old" and "sound" get
            // offsets 0 and 3, lengths 3 and 5. The character count serves as the byte count
            // because Latin1 writes one byte per character.
            rows.Add(new { FileName = name, Offset = (int)payload.Length, Length = content.Length });
            payload.Write(Encoding.Latin1.GetBytes(content));
        }
        var table = TestContent.Package(to =>
        {
            to.Main = "contents";
            to.Add("contents", AssetType.Table, JsonSerializer.SerializeToUtf8Bytes(new { Lines = rows }));
        });
        var length = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(length, table.Length);
        // The reader needs the leading length to find the end of the table, which is where offset
        // 0 of the payload lies.
        File.WriteAllBytes(Path.Combine(_folder, $"main.{version}.com.harlundo.velk.obb"), [.. length, .. table, .. payload.ToArray()]);
    }
}
