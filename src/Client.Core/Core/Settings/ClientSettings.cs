namespace Ostrel.Client;

/// <summary>What is decided before the client starts: hosts, folders, version. By default everything is on this machine.</summary>
public sealed record ClientSettings
{
    /// <summary>Where the client may write: preferences, downloaded content, logs.</summary>
    public required string DataFolder { get; init; }

    /// <summary>
    /// The folder for what belongs to one server alone: the keys by which it knows the player, and notes about heroes there. Null puts them
    /// into <see cref="DataFolder"/>.
    /// </summary>
    public string? KeysFolder { get; init; }

    /// <summary>Packages that came with the program; nothing in it is changed.</summary>
    public required string ProgramFolder { get; init; }

    /// <summary>A folder with the expansion file, if there is one.</summary>
    public string? ExpansionFolder { get; init; }

    /// <summary>Up to four numbers with points between them.</summary>
    public string Version { get; init; } = "1.0.0";

    /// <summary>Shows the console and the frame rate, and takes content from the developers' folder.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>Shows the console, or only its frame rate, without the rest of <see cref="IsDevelopment"/>.</summary>
    public bool ForceConsoleEnabled { get; init; }
    public bool ForceFPSCounterEnabled { get; init; }

    // Paths are put behind these, and begin with "/".
    public string ContentServer { get; init => field = value.TrimEnd('/'); } = "http://127.0.0.1:8080";
    public string WebSite { get; init => field = value.TrimEnd('/'); } = "http://127.0.0.1:8080";
    public string WebFiles { get; init => field = value.TrimEnd('/'); } = "http://127.0.0.1:8080";
    public string StorePage { get; init; } = "http://127.0.0.1:8080/store/apps/details?id=com.harlundo.velk";

    /// <summary>Takes letters to the support. Null leaves that to <see cref="WebSite"/>.</summary>
    public string? FeedbackSite { get; init => field = value?.TrimEnd('/'); }

    /// <summary>By which numbers the social networks know the game.</summary>
    public string VKontakteClient { get; init; } = "";
    public string FacebookClient { get; init; } = "";

    /// <summary>The first screen begins with e-mail and password instead of one button to play.</summary>
    public bool SignsInByMail { get; init; }

    public string GameServer { get; init; } = "127.0.0.1";
    public int GamePort { get; init; } = SystemConsts.DIRECT_CONNECTION_SERVER_PORT;

    /// <summary>Seven letters that the game server expects first.</summary>
    public string GameSignature { get; init; } = "OSTREL1";

    /// <summary>Carries the game where its own port is barred.</summary>
    public string GameProxy { get; init; } = "ws://127.0.0.1:8080/ws_proxy/endpoint_v_1_1";

    /// <summary>What only the game and the address for letters to the support know. Letters are signed with it.</summary>
    public string FeedbackKey { get; init; } = "";
}
