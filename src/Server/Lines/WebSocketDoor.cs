/*
 * Turns a web request into a line to the world. Serve waits in Receive, which makes one frame of
 * each message, while Send runs beside it and empties the Outbox into binary messages. When
 * reading ends, the Outbox is closed, the player leaves the world, and Serve waits for Send. When
 * the server ends, closing the Outbox lets Send finish the queue and say goodbye first.
 */
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Ostrel.Server;

/// <summary>Takes lines over the web: one frame in each message, without signature and preamble.</summary>
internal sealed class WebSocketDoor(World world, CancellationToken end) : IWebPart
{
    public const string Path = "/ws_proxy/endpoint_v_1_1";

    public void Map(IEndpointRouteBuilder routes) => routes.MapGet(Path, Serve);

    private async Task Serve(HttpContext context)
    {
        // Only browsers name an origin, and no web page has business here.
        if (!context.WebSockets.IsWebSocketRequest || context.Request.Headers.Origin.Count > 0 || world.Trouble.RefuseLines)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        // Abort is for a client that leaves too much unread: it breaks the socket off without
        // sending the rest.
        var line = new Outbox(socket.Abort);
        using var closing = end.Register(line.Close);
        var player = world.Connect(line);
        var sending = Send(line, socket, context.RequestAborted);
        try
        {
            await Receive(socket, player, context.RequestAborted);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // The line has ended, one way or the other.
        }
        line.Close();
        world.Lose(player);
        // The socket is disposed when this method returns, so Send must have finished with it.
        await sending;
    }

    private async Task Receive(WebSocket socket, Player player, CancellationToken aborted)
    {
        // Room for one header and the largest body taken; the same buffer serves every message.
        var buffer = new byte[Frame.HeaderSize + ReadStateObject.BufferSize];
        while (true)
        {
            var size = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                // A message may come in several parts, each put behind the last until it is
                // complete or the buffer is full.
                part = await socket.ReceiveAsync(buffer.AsMemory(size), aborted);
                size += part.Count;
            }
            while (!part.EndOfMessage && size < buffer.Length);
            // A message that fills the buffer without ending, or is shorter than a header, ends
            // the line just as a close does.
            if (part.MessageType == WebSocketMessageType.Close || !part.EndOfMessage || size < Frame.HeaderSize) return;
            world.Receive(player, Frame.Decode(buffer.AsMemory(0, size)));
            await player.WaitForRoom(end);
        }
    }

    private static async Task Send(Outbox line, WebSocket socket, CancellationToken aborted)
    {
        try
        {
            await line.Empty(frame => socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, aborted), aborted);
            // Sends only this side's close and doesn't wait for an answer, because Receive may
            // still be reading from the socket.
            await socket.CloseOutputAsync(WebSocketCloseStatus.EndpointUnavailable, null, aborted);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The other side has gone.
        }
    }
}
