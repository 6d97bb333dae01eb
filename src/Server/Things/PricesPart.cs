namespace Ostrel.Server;

/// <summary>Tells what something costs before the player decides. Most prices stand in a table; others depend on who asks, and for what.</summary>
public sealed class PricesPart(World world) : IWorldPart
{
    private readonly Dictionary<int, Func<Player, IReadOnlyList<int>, Price>> _prices = [];

    /// <summary>Works a price out when it is asked for, from the player and the things that it is about.</summary>
    public void Add(int key, Func<Player, IReadOnlyList<int>, Price> price) => _prices[key] = price;

    /// <summary>A price of the table. What belongs to no key costs nothing.</summary>
    public Price PriceOf(int key) => world.Tables["prices"].Find(key) is { } row
        ? new(Silver: row.Int("silver"), Gold: row.Int("gold"), Crystals: row.Int("crystals")) : default;

    public Price PriceOf(Player player, int key, IReadOnlyList<int> ids) => _prices.TryGetValue(key, out var find) ? find(player, ids) : PriceOf(key);

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(SYSTEM_PRICE_REQUEST, (player, asked, reply) => Tell(asked.Value, PriceOf(player, asked.Value, []), reply));
        requests.On<KeyListIntMessage>(SYSTEM_PRICE_WITH_LIST_REQUEST, (player, asked, reply) => Tell(asked.Key, PriceOf(player, asked.Key, asked.Value), reply));
    }

    private static void Tell(int key, Price price, Reply reply) => reply(SYSTEM_PRICE_RESPONSE, new SystemPriceResponseMessage
    {
        Key = key, Talls = (float)price.Silver, Gold = (float)price.Gold, Warrior = (float)price.Valour,
        Relict = price.Seals, Trophy = price.Trophies, Crystal = price.Crystals,
    });
}
