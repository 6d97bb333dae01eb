namespace Ostrel.Server;

/// <summary>The world at work: a thread that steps it, and its doors, which open for this machine only.</summary>
public sealed class LocalWorld : IAsyncDisposable
{
    private readonly CancellationTokenSource _end = new();
    private readonly Thread _thread;
    private readonly TcpDoor _tcp;
    private readonly WebSide _web;

    private LocalWorld(World world, TcpDoor tcp, WebSide web)
    {
        (_tcp, _web) = (tcp, web);
        _thread = new(() => world.Run(_end.Token)) { Name = "World", IsBackground = true };
        _thread.Start();
    }

    /// <summary>The port of the direct line.</summary>
    public int Port => _tcp.Port;

    /// <summary>The address of the web parts.</summary>
    public Uri Web => _web.Address;

    /// <summary>The address of the lines that come over the web.</summary>
    public Uri Proxy => new UriBuilder(Web) { Scheme = "ws", Path = WebSocketDoor.Path }.Uri;

    /// <summary>Opens the doors. Port 0 is any free one.</summary>
    public static async Task<LocalWorld> Start(World world, IEnumerable<IWebPart> webParts, int port = 0, int webPort = 0) =>
        new(world, new TcpDoor(world, port), await WebSide.Start(world, webPort, webParts));

    /// <summary>Closes the doors, and returns when the world has finished its last step.</summary>
    public async ValueTask DisposeAsync()
    {
        await _tcp.DisposeAsync();
        await _web.DisposeAsync();
        await _end.CancelAsync();
        _thread.Join();
        _end.Dispose();
    }
}
