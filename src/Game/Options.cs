using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Client;

namespace Ostrel.Game;

/// <summary>What the command line and the settings file say. The file may name any of <see cref="ClientSettings"/>.</summary>
public sealed class Options
{
    private readonly string? _server;
    private readonly JsonObject _file;

    private Options(string file, string? server = null, bool onlyWorld = false, TimeSpan later = default)
    {
        Later = later;
        _file = File.Exists(file) ? Read(file) : [];
        _server = server;
        OnlyWorld = onlyWorld;
    }

    /// <summary>The world is to open without a game.</summary>
    public bool OnlyWorld { get; }

    /// <summary>How far the clock of the world is ahead. It then plays on a copy of what is saved.</summary>
    public TimeSpan Later { get; }

    /// <summary>Whether nobody named a server, so that the game needs a world of its own.</summary>
    public bool PlaysAlone => (_server ?? ServerInFile) is null;

    private string? ServerInFile => (string?)_file[nameof(ClientSettings.GameServer)];

    /// <summary>Null when the arguments make no sense.</summary>
    /// <param name="file">The settings file, if it is not the player's own.</param>
    public static Options? Read(string[] arguments, string? file = null)
    {
        file ??= Path.Combine(Folder(Environment.SpecialFolder.ApplicationData), "ostrel", "settings.json");
        return arguments switch
        {
            [] => new(file),
            ["--world"] => new(file, onlyWorld: true),
            ["--world", "--later", var hours] when double.TryParse(hours, NumberStyles.Float, CultureInfo.InvariantCulture, out var count) && count is > 0 and < 100_000 =>
                new(file, onlyWorld: true, later: TimeSpan.FromHours(count)),
            ["--server", var name] when Uri.CheckHostName(name) != UriHostNameType.Unknown => new(file, name),
            _ => null,
        };
    }

    public ClientSettings ToSettings(string contentFolder)
    {
        var settings = new ClientSettings
        {
            DataFolder = Path.Combine(Folder(Environment.SpecialFolder.LocalApplicationData), "ostrel"),
            ProgramFolder = Path.Combine(contentFolder, "program"),
        };
        if (ServerInFile is { } name) settings = On(name, settings);
        settings = Add(_file, settings);
        if (_server is not null) settings = On(_server, settings);
        if (PlaysAlone || OnlyWorld) return settings;
        // By the keys in this folder a server knows the player. No other server may see them.
        return settings with { DataFolder = Path.Combine(settings.DataFolder, "servers", settings.GameServer.ToLowerInvariant()) };
    }

    /// <summary>Lets all addresses lead to one server. Ports and paths stay.</summary>
    private static ClientSettings On(string server, ClientSettings settings)
    {
        return settings with
        {
            ContentServer = Moved(settings.ContentServer),
            WebSite = Moved(settings.WebSite),
            WebFiles = Moved(settings.WebFiles),
            StorePage = Moved(settings.StorePage),
            GameServer = server,
            GameProxy = Moved(settings.GameProxy),
        };

        string Moved(string address) => new UriBuilder(address) { Host = server }.Uri.ToString().TrimEnd('/');
    }

    private static ClientSettings Add(JsonObject file, ClientSettings settings)
    {
        var all = JsonSerializer.SerializeToNode(settings)!.AsObject();
        foreach (var (name, value) in file) all[name] = value?.DeepClone();
        return all.Deserialize<ClientSettings>()!;
    }

    private static string Folder(Environment.SpecialFolder which) => Environment.GetFolderPath(which, Environment.SpecialFolderOption.DoNotVerify);

    private static JsonObject Read(string file)
    {
        try { return JsonNode.Parse(File.ReadAllText(file)) as JsonObject ?? throw new JsonException("It has to begin with \"{\"."); }
        catch (JsonException fault) { throw new InvalidDataException($"The settings in {file} can't be read: {fault.Message}", fault); }
    }
}
