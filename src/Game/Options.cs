using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Client;

namespace Ostrel.Game;

/// <summary>What the command line and the settings file say. The file may name any of <see cref="ClientSettings"/>.</summary>
public sealed class Options
{
    private readonly string? _server;
    private readonly JsonObject _file;

    private Options(string? server = null, bool onlyWorld = false)
    {
        var file = Path.Combine(Folder(Environment.SpecialFolder.ApplicationData), "ostrel", "settings.json");
        _server = server;
        _file = File.Exists(file) ? Read(file) : [];
        OnlyWorld = onlyWorld;
    }

    /// <summary>The world is to open without a game.</summary>
    public bool OnlyWorld { get; }

    /// <summary>Whether nobody named a server, so that the game needs a world of its own.</summary>
    public bool PlaysAlone => _server is null && !_file.ContainsKey(nameof(ClientSettings.GameServer));

    /// <summary>Null when the arguments make no sense.</summary>
    public static Options? Read(string[] arguments) => arguments switch
    {
        [] => new(),
        ["--world"] => new(onlyWorld: true),
        ["--server", var name] when Uri.CheckHostName(name) != UriHostNameType.Unknown => new(name),
        _ => null,
    };

    public ClientSettings ToSettings(string contentFolder)
    {
        var settings = new ClientSettings
        {
            DataFolder = Path.Combine(Folder(Environment.SpecialFolder.LocalApplicationData), "ostrel"),
            ProgramFolder = Path.Combine(contentFolder, "program"),
        };
        if (_file.Count > 0) settings = Add(_file, settings);
        if (_server is not null) settings = settings with
        {
            ContentServer = OnServer(settings.ContentServer),
            WebSite = OnServer(settings.WebSite),
            WebFiles = OnServer(settings.WebFiles),
            StorePage = OnServer(settings.StorePage),
            GameServer = _server,
            GameProxy = OnServer(settings.GameProxy),
        };
        if (PlaysAlone || OnlyWorld) return settings;
        // By the keys in this folder a server knows the player. No other server may see them.
        return settings with { DataFolder = Path.Combine(settings.DataFolder, "servers", settings.GameServer.ToLowerInvariant()) };
    }

    private static ClientSettings Add(JsonObject file, ClientSettings settings)
    {
        file.TryAdd(nameof(ClientSettings.DataFolder), settings.DataFolder);
        file.TryAdd(nameof(ClientSettings.ProgramFolder), settings.ProgramFolder);
        return file.Deserialize<ClientSettings>()!;
    }

    private string OnServer(string address) => new UriBuilder(address) { Host = _server }.Uri.ToString().TrimEnd('/');

    private static string Folder(Environment.SpecialFolder which) => Environment.GetFolderPath(which, Environment.SpecialFolderOption.DoNotVerify);

    private static JsonObject Read(string file)
    {
        try { return JsonNode.Parse(File.ReadAllText(file)) as JsonObject ?? throw new JsonException("It has to begin with \"{\"."); }
        catch (JsonException fault) { throw new InvalidDataException($"The settings in {file} can't be read: {fault.Message}", fault); }
    }
}
