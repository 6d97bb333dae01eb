using System.Collections.Concurrent;

namespace Ostrel.Server;

/// <summary>What a sign-in page gives the client for the game's own line. Each is good once, and for ten minutes. Any thread may ask.</summary>
public sealed class WebTickets(World world)
{
    private static readonly TimeSpan Life = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<string, (ESocialNetwork Network, DateTimeOffset Until)> _tickets = new(StringComparer.OrdinalIgnoreCase);

    public string Issue(ESocialNetwork network)
    {
        foreach (var (old, ticket) in _tickets)
            if (ticket.Until < world.Now) _tickets.TryRemove(old, out _);
        var id = Guid.NewGuid().ToString();
        _tickets[id] = (network, world.Now + Life);
        return id;
    }

    /// <summary>The network of a ticket, which is used up by that; null for an unknown or old one.</summary>
    public ESocialNetwork? Redeem(string? id) =>
        id is not null && _tickets.TryRemove(id, out var ticket) && ticket.Until >= world.Now ? ticket.Network : null;
}
