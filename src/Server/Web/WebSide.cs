/*
 * Runs the web server from Start to DisposeAsync. Start builds a bare Kestrel application, maps
 * the WebSocket door and then the given parts, and returns only once it listens, so Address can be
 * read from any finished WebSide. The token source in _end is shared with the door and cancelled
 * first on the way down.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;

namespace Ostrel.Server;

/// <summary>The world's web server, for this machine only: the lines that come over the web, and all web parts.</summary>
internal sealed class WebSide : IAsyncDisposable
{
    private readonly WebApplication _application;
    private readonly CancellationTokenSource _end;

    private WebSide(WebApplication application, CancellationTokenSource end) => (_application, _end) = (application, end);

    /// <summary>The address, with the port that was free.</summary>
    public Uri Address => new(_application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First());

    public static async Task<WebSide> Start(World world, int port, IEnumerable<IWebPart> parts)
    {
        // The empty builder brings no server and no routing, so both are added by hand below.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            // Holds for requests to all parts, not only for letters.
            kestrel.Limits.MaxRequestBodySize = Limits.LetterBytes;
            // With port 0 the system picks a free one, which Address then tells.
            kestrel.Listen(IPAddress.Loopback, port);
        });
        var application = builder.Build();
        application.UseWebSockets();
        application.UseRouting();
        var end = new CancellationTokenSource();
        new WebSocketDoor(world, end.Token).Map(application);
        foreach (var part in parts) part.Map(application);
        await application.StartAsync();
        return new(application, end);
    }

    public async ValueTask DisposeAsync()
    {
        // Has to precede StopAsync, which otherwise waits for connections still open. After one
        // second the stop no longer waits politely.
        await _end.CancelAsync();
        using var soon = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await _application.StopAsync(soon.Token);
        await _application.DisposeAsync();
        _end.Dispose();
    }
}
