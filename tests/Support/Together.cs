using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// A client's connection and the world it talks to: the same bytes as on a real line, but no network, no threads and no
/// waiting. <see cref="Run"/> steps both in turn until neither has anything to do.
/// </summary>
public sealed class Together : IDisposable
{
    private readonly MemoryDoor _door;

    /// <param name="parts">Makes the parts under test.</param>
    public Together(params Func<World, IWorldPart>[] parts) : this(null, parts) { }

    /// <param name="savedIn">The file that remembers everything.</param>
    /// <param name="parts">Makes the parts under test.</param>
    public Together(string? savedIn, params Func<World, IWorldPart>[] parts)
    {
        World = new(Clock, WorldLog.Add, savedIn, Dice);
        World.Add(new SessionPart());
        foreach (var part in parts) World.Add(part(World));
        _door = new(World);
        Log.Written += entry => ClientLog.Add($"{entry.Kind}: {entry.Message}");
        Connection = new(Dial, Dial, Log);
    }

    public HandClock Clock { get; } = new();
    public LoadedDice Dice { get; } = new();
    public World World { get; }
    public NetworkConnection Connection { get; }
    public Log Log { get; } = new();
    public List<string> WorldLog { get; } = [];
    public List<string> ClientLog { get; } = [];

    /// <summary>Another line to the same world.</summary>
    public ITransport Dial() => new MemoryTransport(_door.Connect, Log);

    public void Connect()
    {
        Connection.Connect();
        Run();
    }

    public void Run()
    {
        while (World.Step() || !Connection.IsIdle) Connection.Tick();
    }

    /// <summary>Lets time pass in the world.</summary>
    public void Pass(TimeSpan time)
    {
        Clock.Pass(time);
        Run();
    }

    public void Dispose() => Connection.Dispose();
}
