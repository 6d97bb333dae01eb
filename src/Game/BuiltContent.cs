using System.Diagnostics;
using System.Globalization;

namespace Ostrel.Game;

/// <summary>
/// Pictures, places, people and sounds, as the content builder makes them. In a clone of the sources each start of the game starts the
/// builder, too, and the game is played while it works. A published game has its content beside it, and no builder.
/// </summary>
public sealed class BuiltContent
{
    private const string Extension = ".assetbundle";
    private const int MillisecondsToWait = 20;

    /// <summary>The packages of the first screen. Before them only plain colours can be drawn.</summary>
    public static readonly string[] FirstScreen = ["skin/letters", "skin/skin", "skin/icons", "skin/sounds", "texts/builtin"];

    /// <summary>The top of the clone that this game was built from; null for a published game.</summary>
    private static readonly string? Clone = Directory.Exists(Path.Combine(AppContext.BaseDirectory, "content")) ? null
        : FindUp(folder => File.Exists(Path.Combine(folder, "Ostrel.slnx")));

    private static readonly string Builder = Path.Combine(AppContext.BaseDirectory, "Ostrel.ContentBuilder" + (OperatingSystem.IsWindows() ? ".exe" : ""));

    private readonly Task _building;
    private volatile bool _isSorted; // packages that are out of date have been deleted: what lies there is new
    private volatile float _done;
    private volatile string _fault = "";

    /// <summary>Lets the builder make what is missing or out of date. It goes on when the game is closed.</summary>
    public BuiltContent() => _building = Clone is not null ? Task.Run(RunBuilder) : Task.CompletedTask;

    public static string Folder { get; } = Clone is not null ? Path.Combine(Clone, "artifacts", "content")
        : Path.Combine(FindUp(folder => Directory.Exists(Path.Combine(folder, "content"))) ?? AppContext.BaseDirectory, "content");

    /// <summary>All is there that the game downloads. Places and people may still be on their way: see <see cref="ShareMade"/>.</summary>
    public bool IsReady => _building.IsCompleted && Fault == "" || _isSorted && File.Exists(Path.Combine(Folder, "ready.txt"));

    /// <summary>How much is made, from 0 to 1. Until the game can begin, only what it needs for that counts.</summary>
    public float Done => _done;

    /// <summary>The same for the first screen alone; null until the builder has looked what there is to do.</summary>
    public float? ShareOfFirstScreen => _isSorted ? (float)FirstScreen.Count(package => ShareMade(package + Extension) is null) / FirstScreen.Length : null;

    /// <summary>What went wrong while it was made; empty as long as all is well.</summary>
    public string Fault => _fault;

    /// <summary>How much is made, from 0 to 1, while this package is still to come; null when it is there, or will never be.</summary>
    public float? ShareMade(string package) => _building.IsCompleted || _isSorted && File.Exists(PathOf(package)) ? null : Done;

    /// <summary>Where a package lies, as soon as it is there.</summary>
    /// <exception cref="InvalidDataException">The package could not be made.</exception>
    public async Task<string> Find(string package)
    {
        while (ShareMade(package + Extension) is not null) await Task.Delay(MillisecondsToWait);
        var path = PathOf(package + Extension);
        return File.Exists(path) || Fault == "" ? path : throw new InvalidDataException(Fault);
    }

    private string PathOf(string package) => Path.Combine(Folder, "program", package);

    /// <summary>The builder writes a line "done total name" for each package, and what went wrong as errors when it ends.</summary>
    private async Task RunBuilder()
    {
        try
        {
            using var builder = Process.Start(new ProcessStartInfo(Builder) { RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true })!;
            var faults = builder.StandardError.ReadToEndAsync();
            while (await builder.StandardOutput.ReadLineAsync() is { } line)
            {
                var words = line.Split(' ');
                _done = float.Parse(words[0], CultureInfo.InvariantCulture) / float.Parse(words[1], CultureInfo.InvariantCulture);
                _isSorted = true;
            }
            await builder.WaitForExitAsync();
            if (builder.ExitCode != 0) _fault = (await faults).Trim() is { Length: > 0 } told ? told : "The content builder was stopped. Start the game again, and it goes on.";
        }
        catch (Exception fault) { _fault = $"The content builder can't work: {fault.Message}"; }
    }

    /// <summary>The game's own folder, or the first one above it, that fits.</summary>
    private static string? FindUp(Predicate<string> fits)
    {
        for (var at = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory); at is not null; at = Path.GetDirectoryName(at))
            if (fits(at)) return at;
        return null;
    }
}
