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

    public bool IsReady => !File.Exists(Building);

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
