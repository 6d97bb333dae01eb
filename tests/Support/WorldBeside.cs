using Ostrel.Client;
using Ostrel.Engine;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// The local world in the same program as a test's client: real bytes, but no network and no threads. It takes a step in each of
/// the client's frames, and its time passes with theirs.
/// </summary>
public sealed class WorldBeside : IFeature
{
    private readonly MemoryDoor _door;

    /// <param name="parts">Makes the parts under test.</param>
    public WorldBeside(params Func<World, IWorldPart>[] parts)
    {
        World = new(Clock, Log.Add);
        foreach (var part in parts) World.Add(part(World));
        _door = new(World);
    }

    public HandClock Clock { get; } = new();
    public World World { get; }

    /// <summary>What lies between client and world: a test can put <see cref="AnotherServer"/> there.</summary>
    public Func<ITransport, ITransport> Line { get; init; } = static line => line;

    /// <summary>What the world was asked for, and by whom.</summary>
    public List<string> Log { get; } = [];

    public void Boot(Stage stage)
    {
        var steps = stage.Create(nameof(WorldBeside));
        steps.Persistent = true;
        steps.Add<Steps>().Beside = this;
    }

    public void Register(Container container, Step step)
    {
        if (step != Step.TeamLocation) return;
        var log = container.Stage.Log;
        container.RegisterInstance<INetworkConnection>(new NetworkConnection(Dial, Dial, log) { Clock = () => container.Stage.Time.RealNow });
        ITransport Dial() => Line(new MemoryTransport(_door.Connect, log));
    }

    /// <summary>Sends a message to all players, without a request.</summary>
    public void Tell(short responseId, object? message = null)
    {
        foreach (var player in World.Players) player.Send(responseId, message);
    }

    private sealed class Steps : Component
    {
        public WorldBeside Beside { get; set; } = null!;

        protected override void OnUpdate()
        {
            Beside.Clock.Pass(TimeSpan.FromSeconds(Stage.Time.RealFrame));
            Beside.World.Step();
        }
    }
}
