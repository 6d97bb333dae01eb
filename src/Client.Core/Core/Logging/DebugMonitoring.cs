/*
 * Starts the log file when the component is created and closes it when the component is destroyed.
 * In between, entries raised by the stage's log flow through its Written event into the file
 * logger's queue, which a background task writes out. Packing goes through that same queue, so it
 * needs OnCreated to have run.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Ostrel.Engine.Input;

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
        // Goes straight to the file logger, ahead of the subscription below, so the system details
        // are the first entry in the file.
        _fileLogger.Log(new(LogKind.Info, GetSystemInfo(version), ""));
        log.Written += _fileLogger.Log;
        log.Info($"Ostrel client (version {this.Resolve<ClientSettings>().Version} ({version.GetVersion()})) started.");
    }

    protected override void OnDestroyed()
    {
        // Unsubscribing first keeps new entries out while Dispose closes the queue and waits up to
        // two seconds for the rest.
        Stage.Log.Written -= _fileLogger.Log;
        _fileLogger.Dispose();
    }

    /// <summary>What the support asks first, without the names of the machine and its user.</summary>
    private string GetSystemInfo(BuildVersionHolder version)
    {
        var screen = Stage.Optional<IScreen>();
        // Without a screen its values stay blank. The shift by 20 turns bytes into MB: 8589934592
        // becomes 8192.
        return string.Create(CultureInfo.InvariantCulture, $"""

            ------- GENERAL INFO: -------
            Client version: {version.GetVersionForPlay()}
            Player version: {RuntimeInformation.FrameworkDescription}
            Platform: {RuntimeInformation.RuntimeIdentifier}
            Operating system: {RuntimeInformation.OSDescription}
            ------- DEVICE INFO: -------
            Processor type: {RuntimeInformation.ProcessArchitecture}
            Processor count: {Environment.ProcessorCount}
            System memory size: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB
            ------- GRAPHIC INFO: -------
            Graphic device name: {this.Resolve<IProgram>().DescribeGraphics()}
            Current game resolution: {screen?.Size.X} x {screen?.Size.Y} @ {screen?.Density}dpi
            Fullscreen: {screen?.FullScreen}
            -----------------------------
            """);
    }
}
