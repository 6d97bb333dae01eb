namespace Ostrel.Client;

/// <summary>Keeps what the program says about itself, from its first moment to its last.</summary>
public sealed class DebugMonitoring : Component
{
    private DebugFileLogger _fileLogger = null!;

    /// <summary>All logs in one file, for a letter to the support.</summary>
    public LogPack PackLogs() => _fileLogger.PackLogs();

    protected override void OnCreated()
    {
        Stage.Container().RegisterInstance(this);
        var (log, clock, version) = (Stage.Log, Stage.Time, this.Resolve<BuildVersionHolder>());
        _fileLogger = new(this.Resolve<FileLocationConsts>().LOCAL_LOGS_DIRECTORY, log, () => clock.Utc.ToLocalTime());
        _fileLogger.Log(new(LogKind.Info, GetSystemInfo(version), ""));
        log.Written += _fileLogger.Log;
        log.Info($"Ostrel client (version {this.Resolve<ClientSettings>().Version} ({version.GetVersion()})) started.");
    }

    protected override void OnDestroyed()
    {
        Stage.Log.Written -= _fileLogger.Log;
        _fileLogger.Dispose();
    }

    private string GetSystemInfo(BuildVersionHolder version) => $"""

        ------- GENERAL INFO: -------
        Client version: {version.GetVersionForPlay()}
        System memory size: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB
        {this.Resolve<IProgram>().Describe()}
        -----------------------------
        """;
}
