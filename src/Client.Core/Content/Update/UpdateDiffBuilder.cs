using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;

namespace Ostrel.Client;

/// <summary>The server's three lists as they are sent: gzip.</summary>
internal sealed record ServerLists(byte[] Files, byte[] Packs, byte[] FilesInPacks);

/// <summary>
/// Compares what the server lists with what is here, and keeps a journal of what has been loaded, so that an update that was
/// broken off goes on where it stopped.
/// </summary>
internal sealed partial class UpdateDiffBuilder(FileLocationConsts locations, IAssetBundleReader reader, Log log) : IDisposable
{
    private const string MainList = "md5list.ndb", VersionMark = "# ";

    private readonly List<string> _dropped = [];
    private string _updateFilePath = "";
    private StreamWriter? _journal;

    /// <summary>Nothing that is listed has been lost, and no update was broken off: that would leave files of two versions.</summary>
    public bool IsWhole() => BuildLocalFileVersions(out var journalNumber).Keys.All(IsHere) && journalNumber == 1;

    /// <summary>No content has come yet, so none can be lost.</summary>
    public bool IsEmpty => BuildLocalFileVersions(out _).Count == 0;

    /// <summary>What has to be loaded, in this order. Nothing is deleted before all of it is here.</summary>
    public Queue<UpdateEntry> Compare(ServerLists lists)
    {
        var local = BuildLocalFileVersions(out var journalNumber);
        _updateFilePath = Path.Combine(locations.LOCAL_SYSTEM_DIRECTORY, $"md5list{journalNumber}.ndb");
        _journal = new StreamWriter(_updateFilePath);
        var changed = new List<UpdateFileInfo>();
        foreach (var file in Parse(Unpack(lists.Files)))
        {
            if (local.Remove(file.FileName, out var version) && version == file.Version && IsHere(file.FileName)) _journal.WriteLine(file.OriginalRow);
            else changed.Add(file);
        }
        _journal.Flush();
        _dropped.AddRange(local.Keys.Select(name => FileSaver.PathOf(name, locations)));
        return new(Plan(changed, lists));
    }

    /// <summary>Notes that a file has been saved.</summary>
    public void Note(UpdateFileInfo file)
    {
        _journal!.WriteLine(file.OriginalRow);
        _journal.Flush();
    }

    /// <summary>All is here: what the server no longer lists goes, and the journal becomes the list.</summary>
    public void FinalizeUpdate()
    {
        Dispose();
        foreach (var dropped in _dropped.Where(File.Exists)) File.Delete(dropped);
        var list = Path.Combine(locations.LOCAL_SYSTEM_DIRECTORY, MainList);
        SafeFile.Write(list, File.ReadAllBytes(_updateFilePath));
        // The newest journal says the same as the list, so it goes last.
        foreach (var old in Directory.GetFiles(locations.LOCAL_SYSTEM_DIRECTORY).Where(path => path != list).OrderBy(NumberOf)) File.Delete(old);
    }

    public void Dispose() => _journal?.Dispose();

    private Dictionary<string, string> BuildLocalFileVersions(out int nextJournal)
    {
        Directory.CreateDirectory(locations.LOCAL_SYSTEM_DIRECTORY);
        // Where the disk takes "UI" for "ui", both names are one file.
        var ignoresCase = Directory.Exists(Path.Combine(locations.LOCAL_ROOT_DIRECTORY, Path.GetFileName(locations.LOCAL_SYSTEM_DIRECTORY).ToUpperInvariant()));
        var versions = new Dictionary<string, string>(ignoresCase ? StringComparer.OrdinalIgnoreCase : StringComparer.Ordinal);
        Merge(reader.ReadSystemFile($"system/{MainList}"));
        var journals = Directory.GetFiles(locations.LOCAL_SYSTEM_DIRECTORY, "*.ndb").Where(path => NumberOf(path) > 0).OrderBy(NumberOf).ToArray();
        foreach (var journal in journals) Merge(File.OpenRead(journal));
        nextJournal = journals.Length == 0 ? 1 : NumberOf(journals[^1]) + 1;
        return versions;

        void Merge(Stream? list)
        {
            if (list is null) return;
            using var lines = new StreamReader(list);
            foreach (var file in Parse(lines)) versions[file.FileName] = file.Version;
        }
    }

    /// <summary>Downloaded, or come with the program.</summary>
    private bool IsHere(string fileName)
    {
        var path = FileSaver.PathOf(fileName, locations);
        if (File.Exists(path)) return true;
        using var packed = reader.ReadSystemAsset(Path.GetRelativePath(locations.LOCAL_FILES_DIRECTORY, path).Replace('\\', '/'));
        return packed is not null;
    }

    /// <summary>A pack stands where the first file of it stood.</summary>
    private IEnumerable<UpdateEntry> Plan(List<UpdateFileInfo> changed, ServerLists lists)
    {
        var packs = new Dictionary<string, PackFileInfo>();
        foreach (var pack in Parse(Unpack(lists.Packs))) packs[pack.FileName] = new(pack);
        var packOf = PacksByFile(Unpack(lists.FilesInPacks));
        var order = new List<object>();
        foreach (var file in changed)
        {
            if (packOf.TryGetValue(file.FileName, out var name) && packs.TryGetValue(name, out var pack))
            {
                if (pack.AddFile(file)) order.Add(pack);
            }
            else order.Add(file);
        }
        return order.SelectMany(item => item is PackFileInfo pack ? pack.ToEntries(locations) : [PackFileInfo.Single((UpdateFileInfo)item, locations)]);
    }

    private static Dictionary<string, string> PacksByFile(StreamReader rows)
    {
        var packs = new Dictionary<string, string>();
        while (rows.ReadLine() is { } row)
            if (row.Split(':') is [var file, var pack, ..]) packs[file.Trim()] = pack.Trim();
        return packs;
    }

    private IEnumerable<UpdateFileInfo> Parse(StreamReader rows)
    {
        while (rows.ReadLine() is { } row)
            if (!row.StartsWith(VersionMark, StringComparison.Ordinal) && UpdateFileInfo.Parse(row, locations, log) is { } file) yield return file;
    }

    private static StreamReader Unpack(byte[] gzip) => new(new GZipStream(new MemoryStream(gzip), CompressionMode.Decompress));

    /// <summary>
    /// What is wrong with a list; null for nothing. A compressed file ends with its length, and a list may end with its version:
    /// "# version_19__57".
    /// </summary>
    /// <param name="version">Which it has to be, if it says so.</param>
    public static string? FaultOf(byte[] gzip, string version, bool mayBeEmpty)
    {
        const int lengthAtEnd = 4;
        using var unzipped = new MemoryStream();
        try { Gzip.Unpack(gzip, unzipped, Limits.AnswerBytes); }
        catch (InvalidDataException error) { return error.Message; }
        if (gzip.Length > 0 && (gzip.Length < lengthAtEnd || BitConverter.ToUInt32(gzip, gzip.Length - lengthAtEnd) != (uint)unzipped.Length)) return "The list is cut short";
        var last = Encoding.UTF8.GetString(unzipped.ToArray()).TrimEnd().Split('\n')[^1];
        return last == "" ? mayBeEmpty ? null : "The list is empty"
            : last.StartsWith(VersionMark, StringComparison.Ordinal) && last[VersionMark.Length..] != version ? $"The list is that of {last[VersionMark.Length..]}" : null;
    }

    private static int NumberOf(string path) =>
        SYSTEM_FILE_REGEX().Match(path) is { Success: true } match ? int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex(@"md5list(\d{1,8})\.ndb$")]
    private static partial Regex SYSTEM_FILE_REGEX();
}
