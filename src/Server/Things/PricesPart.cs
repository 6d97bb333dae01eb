namespace Ostrel.Server;

/// <summary>Tells what something costs before the player decides. Most prices stand in a table; others depend on who asks, and for what.</summary>
public sealed class PricesPart : IWorldPart
{
    private readonly Dictionary<int, Func<Player, IReadOnlyList<int>, SystemPriceResponseMessage>> _prices = [];

    public PricesPart(Tables tables)
    {
        foreach (var row in tables["prices"].Rows)
            _prices[row.Id] = (_, _) => new() { Talls = row.Int("silver"), Gold = row.Int("gold"), Crystal = row.Int("crystals") };
    }

    /// <summary>Works a price out when it is asked for, from the player and the things that it is about.</summary>
    public void Add(int key, Func<Player, IReadOnlyList<int>, SystemPriceResponseMessage> price) => _prices[key] = price;

    /// <summary>What belongs to no key costs nothing.</summary>
    public SystemPriceResponseMessage PriceOf(Player player, int key, IReadOnlyList<int> ids)
    {
        var price = _prices.TryGetValue(key, out var find) ? find(player, ids) : new();
        price.Key = key;
        return price;
    }

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(SYSTEM_PRICE_REQUEST, (player, asked, reply) => reply(SYSTEM_PRICE_RESPONSE, PriceOf(player, asked.Value, [])));
        requests.On<KeyListIntMessage>(SYSTEM_PRICE_WITH_LIST_REQUEST, (player, asked, reply) =>
            reply(SYSTEM_PRICE_RESPONSE, PriceOf(player, asked.Key, asked.Value)));
    }
}
