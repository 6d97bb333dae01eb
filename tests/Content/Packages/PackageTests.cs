/*
 * Writes packages into memory, reads them back and checks names, types, bytes and the errors for
 * broken files. Two and Saved make the sound package that most tests begin with. For the damaged
 * ones, Damages holds functions that either harm those bytes or ignore them and let Zipped build
 * an archive whose list is wrong. Two tests also need real files: one for the contact sheet, one
 * for a package whose file is replaced after it was opened.
 */
using System.IO.Compression;
using System.Text;
using Ostrel.ContentBuilder.Brushes;
using Ostrel.ContentBuilder.Core;
using Ostrel.Engine.Packages;
using Ostrel.Tests.Content.Building;

namespace Ostrel.Tests.Content.Packages;

public class PackageTests
{
    private static byte[] Saved(PackageWriter writer)
    {
        var stream = new MemoryStream();
        writer.Save(stream);
        return stream.ToArray();
    }

    /// <summary>
    /// One asset has bytes, the other has none and a name with a folder and a space. Reversed
    /// changes only the order of adding.
    /// </summary>
    private static PackageWriter Two(bool reversed = false)
    {
        var writer = new PackageWriter { Main = "song" };
        (string, AssetType, byte[])[] assets = [("song", AssetType.Sound, [1, 2, 3]), ("assets/odd name.mp3", AssetType.Sound, [])];
        foreach (var (name, type, bytes) in reversed ? assets.Reverse() : assets)
            writer.Add(name, type, bytes);
        return writer;
    }

    [Fact]
    public void What_was_written_is_read_under_exactly_its_name()
    {
        var package = Package.Read(new MemoryStream(Saved(Two())));

        Assert.Equal("song", package.Main?.Name);
        Assert.Equal([1, 2, 3], package.Bytes("song", AssetType.Sound)!);
        // An asset without bytes gives an empty array; null means that there is none of that name
        // and type.
        Assert.Empty(package.Bytes("assets/odd name.mp3", AssetType.Sound)!);
        Assert.Null(package.Bytes("song", AssetType.Font));
        // Names are told apart by capital letters too.
        Assert.Null(package.Find("Song"));
    }

    [Fact]
    public void Pictures_of_different_scales_can_be_looked_at_on_one_sheet()
    {
        var writer = new PackageWriter();
        foreach (var (name, scale) in new[] { ("fine", 3f), ("rough", 1f) })
        {
            var page = new PicturePage();
            page.Add(name, 8, 8, static (canvas, _) => canvas.Clear());
            page.Arrange();
            page.Save(writer, name, [scale]);
            // The sprite has the same scale as the page it lies on, 3 for one and 1 for the other,
            // so the sheet has to bring both together.
            writer.Add(new Asset(name, AssetType.Sprite, name) { Scales = [scale], Rect = [2, 2, 8, 8] });
        }
        using var folder = new TempFolder();
        Assert.True(ContactSheet.TryWrite(Package.Read(new MemoryStream(Saved(writer))), folder["sheet.png"]));
    }

    /// <summary>
    /// Both packages are written separately, so nothing that differs from one writing to the next,
    /// such as the time, may get into the bytes.
    /// </summary>
    [Fact]
    public void The_order_of_adding_does_not_change_the_bytes() => Assert.Equal(Saved(Two()), Saved(Two(reversed: true)));

    [Fact]
    public void A_kept_package_is_read_again_when_needed_whatever_took_its_place()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-test-");
        var path = Path.Combine(folder.FullName, "package");
        File.WriteAllBytes(path, Saved(Two()));

        // After the next lines the path leads to a plain text. The bytes can then come only from
        // what Keep holds on to, not from opening the path again.
        var package = Package.Keep(path);
        File.Delete(path); // Windows lets nobody move another file over an open one
        File.WriteAllText(path, "another one");
        GC.Collect(); // what was read isn't in use any more

        Assert.Equal([1, 2, 3], package.Bytes("song", AssetType.Sound)!);
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Where the function ignores its argument, the archive itself is sound and only its content is
    /// wrong, so the reader's own checks are reached. "One byte changed" looks for 1, 2, 3 in the
    /// file, which works only while the writer stores that sound unpacked. The giant is 1 &lt;&lt;
    /// 20, or 1,048,576, equal letters that pack to very little.
    /// </summary>
    public static TheoryData<string, Func<byte[], byte[]>> Damages => new()
    {
        { "nothing", _ => [] },
        { "no package", _ => Encoding.UTF8.GetBytes("<html>404</html>") },
        { "cut off", bytes => bytes[..(bytes.Length / 2)] },
        { "one byte changed", bytes => Changed(bytes, bytes.AsSpan().IndexOf((byte[])[1, 2, 3])) },
        { "no list", _ => Zipped(("song", "la")) },
        { "a list that is no list", _ => Zipped(("package.json", "[1]")) },
        { "an empty list", _ => Zipped(("package.json", "null")) },
        { "a list without assets", _ => Zipped(("package.json", "{}")) },
        { "an asset without a file", _ => Zipped(("package.json", """{"assets":[{"name":"a","type":"Sound","file":"a"}]}""")) },
        { "a nameless asset", _ => Zipped(("package.json", """{"assets":[{"type":"Sound","file":"package.json"}]}""")) },
        { "an unknown type", _ => Zipped(("package.json", """{"assets":[{"name":"a","type":"Program","file":"package.json"}]}""")) },
        { "two assets of one name", _ => Zipped(("package.json", """{"assets":[{"name":"a","type":"Sound","file":"package.json"},{"name":"a","type":"Sound","file":"package.json"}]}""")) },
        { "a main asset that is not there", _ => Zipped(("package.json", """{"main":"b","assets":[]}""")) },
        { "a packed giant", _ => Zipped(CompressionLevel.Optimal, ("package.json", """{"assets":[]}"""), ("giant", new string('a', 1 << 20))) },
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_package_gives_one_clear_error(string damage, Func<byte[], byte[]> harm)
    {
        // Throws accepts exactly this type, so an error of the zip or JSON reader that slips
        // through fails the test.
        var error = Assert.Throws<PackageException>(() => Package.Read(new MemoryStream(harm(Saved(Two())))));
        Assert.True(error.Message.Length > 10, damage);
    }

    /// <summary>
    /// Flips the lowest bit in the given array itself, here 1 to 0, and returns the same array.
    /// </summary>
    private static byte[] Changed(byte[] bytes, int at)
    {
        bytes[at] ^= 1;
        return bytes;
    }

    private static byte[] Zipped(params (string Name, string Text)[] files) => Zipped(CompressionLevel.NoCompression, files);

    private static byte[] Zipped(CompressionLevel level, params (string Name, string Text)[] files)
    {
        var stream = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block.
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, text) in files)
            {
                // An archive that is being created allows one open entry at a time, so each is
                // closed before the next begins.
                using var entry = zip.CreateEntry(name, level).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return stream.ToArray();
    }
}
