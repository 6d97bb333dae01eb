using System.Globalization;
using System.Text.Json.Nodes;
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Game;

/// <summary>What the command line and the settings file say. The file may name any of <see cref="ClientSettings"/>.</summary>
public sealed class Options
{
    private readonly JsonObject _file;
    private string? _server;

    private Options(JsonObject file) => _file = file;

    /// <summary>True if the world is to open without a game.</summary>
    public bool OnlyWorld { get; private set; }

    /// <summary>How far the clock of the world is ahead. It then plays on a copy of what is saved.</summary>
    public TimeSpan Later { get; private set; }

    /// <summary>The name of a second player on this machine, who has a folder of his own; null for the owner.</summary>
    public string? PlayerName { get; private set; }

    /// <summary>True if no server is named, so that the game needs a world of its own.</summary>
    public bool PlaysAlone => (_server ?? ServerInFile) is null;

    private string? ServerInFile => (string?)_file[nameof(ClientSettings.GameServer)];

    private static string OwnersFolder => Path.Combine(Folder(Environment.SpecialFolder.LocalApplicationData), "ostrel");

    /// <summary>Null when the arguments make no sense.</summary>
    /// <param name="file">The settings file, if it is not the player's own.</param>
    public static Options? Read(string[] arguments, string? file = null)
    {
        var options = new Options(SettingsFile.Read(file ?? Path.Combine(Folder(Environment.SpecialFolder.ApplicationData), "ostrel", "settings.json")));
        for (var rest = arguments; rest.Length > 0;)
        {
            switch (rest)
            {
                case ["--world", ..] when options is { OnlyWorld: false, _server: null, PlayerName: null }:
                    (options.OnlyWorld, rest) = (true, rest[1..]);
                    break;
                case ["--later", var hours, ..] when options.OnlyWorld && double.TryParse(hours, NumberStyles.Float, CultureInfo.InvariantCulture, out var count) && count is > 0 and < 100_000:
                    (options.Later, rest) = (TimeSpan.FromHours(count), rest[2..]);
                    break;
                case ["--server", var server, ..] when !options.OnlyWorld && Uri.CheckHostName(server) != UriHostNameType.Unknown:
                    (options._server, rest) = (server, rest[2..]);
                    break;
                case ["--as", { Length: > 0 } name, ..] when !options.OnlyWorld && name.All(char.IsLetterOrDigit):
                    (options.PlayerName, rest) = (name, rest[2..]);
                    break;
                default:
                    return null;
            }
        }
        return options;
    }

    public ClientSettings ToSettings(string contentFolder)
    {
        var settings = new ClientSettings { DataFolder = OwnersFolder, ProgramFolder = Path.Combine(contentFolder, "program") };
        if (ServerInFile is { } name) settings = On(name, settings);
        settings = SettingsFile.Add(_file, settings);
        if (_server is not null) settings = On(_server, settings);
        if (PlayerName is not null) settings = settings with { DataFolder = Path.Combine(settings.DataFolder, "players", PlayerName) };
        if (PlaysAlone || OnlyWorld) return settings;
        if (PlayerName is null && new UriBuilder { Host = settings.GameServer }.Uri.IsLoopback) return settings; // a world on this machine has the owner's heroes, not those of a server
        // Language, sound, window and content are the player's wherever he plays. By the keys in this folder a server knows him: no other may see them.
        return settings with { KeysFolder = Path.Combine(settings.DataFolder, "servers", settings.GameServer.ToLowerInvariant()) };
    }

    /// <summary>Gives a second player of this machine the owner's settings at the first start.</summary>
    public void Welcome(ClientSettings settings, Log log)
    {
        if (PlayerName is not null) PlayerPrefsUtils.CopySettings(Path.GetFullPath(Path.Combine(settings.DataFolder, "..", "..")), settings.DataFolder, log);
    }

    /// <summary>Lets all addresses lead to one server. Ports and paths stay.</summary>
    private static ClientSettings On(string server, ClientSettings settings)
    {
        return settings with
        {
            ContentServer = Moved(settings.ContentServer),
            WebSite = Moved(settings.WebSite),
            WebFiles = Moved(settings.WebFiles),
            FeedbackSite = settings.FeedbackSite is { } site ? Moved(site) : null,
            StorePage = Moved(settings.StorePage),
            GameServer = server,
            GameProxy = Moved(settings.GameProxy),
        };

        string Moved(string address) => new UriBuilder(address) { Host = server }.Uri.ToString().TrimEnd('/');
    }

    private static string Folder(Environment.SpecialFolder which) => Environment.GetFolderPath(which, Environment.SpecialFolderOption.DoNotVerify);
}
