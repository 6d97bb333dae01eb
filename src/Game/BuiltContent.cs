using System.Globalization;

namespace Ostrel.Game;

/// <summary>What ContentBuilder makes. On the first start it is still being made while the window is already open.</summary>
public sealed class BuiltContent
{
    private const string Name = "content", Extension = ".assetbundle", Progress = "progress.txt";
    private const int MillisecondsToWait = 20;
    private static readonly string[] FirstScreen = ["texts/builtin", "skin/sounds"];

    /// <summary>It lies beside the built program, or further up when the program was started by a developer.</summary>
    public string Folder { get; } = FindFolder();

    /// <summary>./play leaves this file there as long as content is made, and writes into it what went wrong.</summary>
    private string Building => Path.Combine(Folder, "building.txt");

    /// <summary>All is there that the game downloads. Places and people may still be on their way: see <see cref="ShareMade"/>.</summary>
    public bool IsReady => IsNew("ready.txt");

    /// <summary>The first screen can be shown.</summary>
    public bool HasFirstScreen => FirstScreen.All(package => IsMade(package + Extension));

    /// <summary>How far the builder is, from 0 to 1, if this package is still to come from it.</summary>
    public float? ShareMade(string package) =>
        File.Exists(Building) && Fault == "" && !IsMade(package) ? Done : null;

    /// <summary>From 0 to 1.</summary>
    public float Done
    {
        get
        {
            try
            {
                return File.ReadAllText(Path.Combine(Folder, Progress)).Split(' ') is [var done, var all, ..]
                    ? float.Parse(done, CultureInfo.InvariantCulture) / float.Parse(all, CultureInfo.InvariantCulture) : 0;
            }
            catch (IOException) { return 0; } // it is just being written
        }
    }

    /// <summary>What went wrong while it was made; empty as long as all is well.</summary>
    public string Fault
    {
        get
        {
            try { return File.Exists(Building) ? File.ReadAllText(Building).Trim() : ""; }
            catch (IOException) { return ""; } // all has just been made
        }
    }

    /// <summary>Where a package lies, as soon as it is there: on the first start it may still be drawn.</summary>
    /// <exception cref="InvalidDataException">It could not be made.</exception>
    public async Task<string> Find(string package)
    {
        while (ShareMade(package + Extension) is not null) await Task.Delay(MillisecondsToWait);
        var path = Path.Combine(Folder, "program", package + Extension);
        return File.Exists(path) || Fault is not { Length: > 0 } fault ? path : throw new InvalidDataException(fault);
    }

    private bool IsMade(string package) => IsNew(Progress) && File.Exists(Path.Combine(Folder, "program", package));

    /// <summary>It was written since the building began, and the builder throws away first what is old.</summary>
    private bool IsNew(string file) => !File.Exists(Building) || File.GetLastWriteTimeUtc(Path.Combine(Folder, file)) > File.GetLastWriteTimeUtc(Building);

    private static string FindFolder()
    {
        for (var at = Path.GetDirectoryName(AppContext.BaseDirectory.TrimEnd('/')); at is not null; at = Path.GetDirectoryName(at))
            if (Directory.Exists(Path.Combine(at, Name, "program"))) return Path.Combine(at, Name);
        throw new DirectoryNotFoundException("The game's pictures are not built yet. ./play builds them.");
    }
}
