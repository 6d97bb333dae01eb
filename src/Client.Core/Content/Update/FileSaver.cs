/*
 * Writes downloaded bytes to the content folder and notes each file in the update journal. Save
 * sends a plain file straight to SaveSingleFile, while SavePack first picks the wanted files from
 * a tar and checks their MD5. UpdateDiffBuilder.Compare has to run before Save, since it opens the
 * journal.
 */
using System.Formats.Tar;

namespace Ostrel.Client;

/// <summary>Puts what was loaded into the content folder: packages unpacked, packs taken apart.</summary>
internal sealed class FileSaver(FileLocationConsts locations, UpdateDiffBuilder journal)
{
    private const string Zipped = ".gz", Unzipped = ".assetbundle";

    /// <summary>Where a listed file lies on the disk.</summary>
    public static string PathOf(string fileName, FileLocationConsts locations)
    {
        var path = locations.GetSystemAssetBundlePath(fileName)!;
        // "ui/a.gz" lies on the disk as "ui/a.assetbundle", because it is stored unpacked.
        return IsZipped(path) ? Path.ChangeExtension(path, Unzipped) : path;
    }

    /// <summary>Saves a file, or the wanted files of a pack. Returns those that the pack did not hold.</summary>
    public IEnumerable<UpdateFileInfo> Save(UpdateEntry entry, byte[] bytes)
    {
        if (entry.Wanted is not null) return SavePack(entry, bytes);
        SaveSingleFile(entry.File, bytes);
        return [];
    }

    private IEnumerable<UpdateFileInfo> SavePack(UpdateEntry entry, byte[] bytes)
    {
        // A copy, so that names can be struck off here while entry.Wanted still serves the lookup.
        var missing = new OrderedDictionary<string, UpdateFileInfo>(entry.Wanted!);
        using var pack = new TarReader(new MemoryStream(bytes));
        while (pack.GetNextEntry() is { } packed)
        {
            // Only "./" is cut, so ".//ui/a" becomes "/ui/a" and keeps the slash.
            var name = packed.Name.StartsWith(".//", StringComparison.Ordinal) ? packed.Name[2..] : packed.Name;
            // Folders in the tar have no data stream.
            if (packed.DataStream is not { } data || !entry.Wanted!.TryGetValue(name, out var file)) continue;
            var content = new byte[data.Length];
            data.ReadExactly(content);
            // A bad file ends the whole pack, but those saved before it remain in the journal.
            if (!HttpLoader.IsSignedBy(file.Md5Sign, content, out var error))
                throw new InvalidDataException($"Not valid MD5 for file {file.FileName} from pack {entry.File.FileName}: {error}");
            SaveSingleFile(file, content);
            missing.Remove(name);
        }
        return missing.Values;
    }

    private void SaveSingleFile(UpdateFileInfo file, byte[] content)
    {
        SafeFile.Write(PathOf(file.FileName, locations), to =>
        {
            if (!IsZipped(file.FileName)) to.Write(content);
            else Gzip.Unpack(content, to, Limits.PackageBytes);
        });
        // Noted only after the write: if the update breaks off in between, the file is loaded
        // again instead of being listed without being there.
        journal.Note(file);
    }

    private static bool IsZipped(string name) => Path.GetExtension(name).Equals(Zipped, StringComparison.OrdinalIgnoreCase);
}
