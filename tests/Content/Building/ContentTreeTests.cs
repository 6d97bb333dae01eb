/*
 * Publishes small text files as packages and checks the tree that is served from them: a version
 * file, a packed list and the packed files. Write puts a package into the files folder, and
 * Publish builds the web folder from it and reads back the version and the rows. A test that
 * publishes twice keeps both folders unless it deletes one, so it shows what changes from one time
 * to the next.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Ostrel.ContentBuilder.Web;

namespace Ostrel.Tests.Content.Building;

public sealed class ContentTreeTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private void Write(string name, string text)
    {
        var path = _folder[$"files/{name}.assetbundle"];
        // A name such as atlases/items has a folder of its own, which WriteAllText wouldn't
        // create.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private (string Version, string[] Rows) Publish(params string[] names)
    {
        new ContentTree(_folder["files"], _folder["web"]).Publish(names);
        var version = File.ReadAllText(_folder["web/version_19/android/md5ver.txt"]);
        var rows = Unpacked("android/md5list.txt.gz").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // The last row repeats the version and is no package, so it is checked here and cut off
        // for the tests.
        Assert.Equal($"# {version}", rows[^1]);
        return (version, rows[..^1]);
    }

    private string Unpacked(string file)
    {
        using var reader = new StreamReader(new GZipStream(File.OpenRead(_folder[$"web/version_19/{file}"]), CompressionMode.Decompress));
        return reader.ReadToEnd();
    }

    [Fact]
    public void Every_row_leads_to_a_file_with_the_size_and_sum_that_it_states()
    {
        Write("atlases/items", "sword");
        var (version, rows) = Publish("atlases/items");

        Assert.Matches(@"^version_19__\d+$", version);
        // A row holds path, sum, size and a fourth value that goes into the file name after four
        // underscores.
        var row = Assert.Single(rows).Split(' ');
        Assert.Equal("/atlases/items.gz", row[0]);
        var served = File.ReadAllBytes(_folder[$"web/version_19/android/atlases/items____{row[3]}.gz"]);
        // Sum and size are those of the packed bytes as served, not of the five letters inside.
        Assert.Equal(row[1], Convert.ToHexStringLower(MD5.HashData(served)));
        Assert.Equal(row[2], $"{served.Length}");
        Assert.Equal("sword", Unpacked($"android/atlases/items____{row[3]}.gz"));
        // Other tools refuse a file of no bytes, so even an empty list is a real one.
        Assert.NotEqual(0, new FileInfo(_folder["web/version_19/android_install/packlist.txt.gz"]).Length);
        Assert.Equal("", Unpacked("android_install/packlist.txt.gz"));
    }

    [Fact]
    public void One_changed_package_changes_one_row_and_the_version()
    {
        Write("a", "1");
        Write("b", "1");
        var before = Publish("a", "b");
        // The version file is made to look old, and the next version must differ all the same.
        File.SetLastWriteTimeUtc(_folder["web/version_19/android/md5ver.txt"], new DateTime(2020, 1, 1));
        Write("b", "2");
        var after = Publish("a", "b");

        Assert.NotEqual(before.Version, after.Version);
        Assert.Equal(before.Rows[0], after.Rows[0]);
        Assert.NotEqual(before.Rows[1], after.Rows[1]);
        // One file for a and one for b: a third would be the old b left lying about.
        Assert.Equal(2, Directory.GetFiles(_folder["web/version_19/android"], "*____*").Length);
    }

    [Fact]
    public void The_same_content_has_the_same_version_after_everything_was_deleted()
    {
        Write("a", "1");
        var before = Publish("a");
        // Nothing remembered in the web folder can help now, so version and rows must come out the
        // same from the packages themselves.
        Directory.Delete(_folder["web"], recursive: true);
        var after = Publish("a");

        Assert.Equal(before.Version, after.Version);
        Assert.Equal(before.Rows, after.Rows);
    }
}
