/*
 * Runs the server's world in a console until the process is told to stop. Run first makes sure
 * that no other copy uses the data folder, opens the world through Open, then blocks on one event
 * that both signal handlers from EndOn set, and finally shuts the world down.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Connections;
using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Game;

/// <summary>
/// The world without a game, with the same heroes as in the game without a server. Games join with "--server localhost", since a client looks
/// for its ports by default.
/// </summary>
public static class WorldAlone
{
    public static void Run(Options options, Log log)
    {
        // Subscribed before anything else, so that the refusal below reaches the console too.
        log.Written += entry => { if (entry.Kind == LogKind.Info) Console.WriteLine(entry.Message); };
        var settings = options.ToSettings(BuiltContent.Folder);
        using var only = WholeGame.Enter(settings.DataFolder, "world");
        if (only is null)
        {
            log.Info("Ostrel is open already, with a world of its own. Close it first.");
            return;
        }
        _ = new BuiltContent();
        only.Knocked += () => log.Info("The heroes of this machine are here. Start the game with \"--server localhost\" to play them.");

        using var end = new ManualResetEventSlim();
        using var interrupted = EndOn(PosixSignal.SIGINT, end);
        using var terminated = EndOn(PosixSignal.SIGTERM, end);
        var world = Open(log, settings, options.Later);
        log.Info($"The world is open at port {world.Port} and {world.Web}. Ctrl+C closes it.");
        end.Wait();
        // Waits two seconds at most, so that a slow shutdown can't hold up the return.
        world.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));
    }

    private static LocalWorld Open(Log log, ClientSettings settings, TimeSpan later)
    {
        var webPort = new Uri(settings.ContentServer).Port;
        // GetResult throws the exception itself, where Wait would wrap it in an AggregateException
        // that the filter below doesn't match.
        try { return OwnWorld.Open(log, settings.DataFolder, settings.FeedbackKey, settings.GamePort, webPort, later).GetAwaiter().GetResult(); }
        catch (Exception taken) when (taken is SocketException or IOException { InnerException: AddressInUseException })
        {
            throw LastWords.PortIsTaken(settings.GamePort, webPort, taken);
        }
    }

    private static PosixSignalRegistration EndOn(PosixSignal signal, ManualResetEventSlim end) => PosixSignalRegistration.Create(signal, context =>
    {
        // Without this the runtime would end the process after the handler, before Run could
        // dispose of the world.
        context.Cancel = true;
        end.Set();
    });
}
