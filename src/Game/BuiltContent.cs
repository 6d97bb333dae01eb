using System.Globalization;

namespace Ostrel.Game;

/// <summary>What ContentBuilder makes. On the first start it is still being made while the window is already open.</summary>
public sealed class BuiltContent
{
    private const string Name = "content";

    /// <summary>It lies beside the built program, or further up when the program was started by a developer.</summary>
    public string Folder { get; } = Find();

    /// <summary>./play leaves this file there as long as it builds, and writes into it what went wrong.</summary>
    private string Building => Path.Combine(Folder, "building.txt");

    /// <summary>All is there that the first minutes need. Distant places may still be on their way: see <see cref="ShareMade"/>.</summary>
    public bool IsReady => !File.Exists(Building) || File.GetLastWriteTimeUtc(Path.Combine(Folder, "ready.txt")) > File.GetLastWriteTimeUtc(Building);

    /// <summary>How far the builder is, from 0 to 1, if this package is still to come from it.</summary>
    public float? ShareMade(string package) =>
        File.Exists(Building) && Fault == "" && !File.Exists(Path.Combine(Folder, "program", package)) ? Done : null;

    /// <summary>From 0 to 1.</summary>
    public float Done
    {
        get
        {
            try
            {
                return File.ReadAllText(Path.Combine(Folder, "progress.txt")).Split(' ') is [var done, var all, ..]
                    ? float.Parse(done, CultureInfo.InvariantCulture) / float.Parse(all, CultureInfo.InvariantCulture) : 0;
            }
            catch (IOException) { return 0; } // it is just being written
        }
    }

    /// <summary>What went wrong while it was made; empty as long as all is well.</summary>
    public string Fault => File.Exists(Building) ? File.ReadAllText(Building).Trim() : "";

    public string PathOf(string package) => Path.Combine(Folder, "program", package + ".assetbundle");

    private static string Find()
    {
        for (var at = Path.GetDirectoryName(AppContext.BaseDirectory.TrimEnd('/')); at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, Name, "program"))) return Path.Combine(at, Name);
        throw new DirectoryNotFoundException("The game's pictures are not built yet. ./play builds them.");
    }
}
