/*
 * Sells things from a shelf in the table of things and stores each as a gift with the one who
 * receives it. Give checks the request, takes the gold, puts the gift at the head of the
 * receiver's list and lets him know; a local hero replies through talk instead. GiftsOf hides
 * where a list is kept, since players' heroes carry their own and local heroes share one saved
 * dictionary.
 */
using System.Globalization;

namespace Ostrel.Server;

/// <summary>What a hero was given, the newest first.</summary>
[Saved("gifts")]
public sealed class Gifts
{
    public List<Gift> All { get; init; } = [];

    public sealed record Gift(int Id, int Thing, int From, string Words, DateTimeOffset At);
}

/// <summary>The shelf of gifts, and what becomes of them. They are kept to be looked at, not used.</summary>
public sealed class GiftsPart(World world) : IWorldPart
{
    private const int GiftThing = 41;

    private CrowdPart Crowd => world.Part<CrowdPart>();
    /// <summary>
    /// Read from the table at each use. Give looks here too, so a thing outside the shelf can't be
    /// given even if its id exists.
    /// </summary>
    private IEnumerable<TableRow> Shelf => world.Tables["things"].Rows.Where(static thing => thing.Int("subtype") == GiftThing);

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(GIFT_CONTENT_REQUEST, (player, _, reply) => reply(SHOP_GIFT_CONTENT_RESPONSE, new ShopTabContentResponseMessage
        {
            Items = [.. Shelf.Select(thing => new ShopItemMessage
            {
                ThingInfo = new() { ThingId = thing.Id, Name = thing.Said("name", player.Language), Image = thing.Key }, Price = new() { Gold = (float)thing.Decimal("gold") },
            })],
        }));
        requests.Do<SendGiftRequestMessage>(SEND_GIFT_REQUEST, SEND_GIFT_RESPONSE, (player, gift) => Give(player.Hero, Crowd.Need(gift.UserId), gift.ThingId, gift.Text ?? ""));
        requests.On<SingleIntMessage>(GIFT_LIST_REQUEST, (player, who, reply) => reply(GIFT_LIST_RESPONCE, new GiftListResponseMessage
        {
            UserId = who.Value, Gifts = [.. GiftsOf(Crowd.Need(who.Value)).All.Select(gift => Describe(gift, player.Language))],
        }));
    }

    /// <summary>Local heroes keep theirs in the world's own notes.</summary>
    [Saved("gifts of local heroes")]
    private sealed class LocalGifts
    {
        public Dictionary<int, Gifts> Of { get; init; } = [];
    }

    private void Give(Hero giver, Person to, int thing, string words)
    {
        var gift = Shelf.FirstOrDefault(row => row.Id == thing) ?? throw new Refusal("shop_not_here");
        if (to.Id == giver.UserId) throw new Refusal("gift_yourself");
        if (words.Length > TextLimits.GiftNote) throw new Refusal("text_too_long", ("count", TextLimits.GiftNote));
        // The checks stand before Pay, so that a gift they refuse costs nothing, and Pay stands
        // before the insert, so that nothing is given if it throws.
        giver.Pay(new(Gold: gift.Decimal("gold")));
        GiftsOf(to).All.Insert(0, new(world.Saves.NewId(), thing, giver.UserId, words, world.Now));
        if (to.Hero is null) world.Part<TalkPart>().Reply(to, giver, "gift", thing);
        else
        {
            // TrimEnd drops the space that is left after the full stop when the giver wrote no
            // words.
            world.Part<ChatPart>().Whisper(Crowd.Of(giver), to.Hero, Wording.Of(language => $"{Came("gift_came").In(language)}. {words}".TrimEnd()));
            world.Part<ChatPart>().Tell(to.Hero, Came("gift_news")); // the whisper alone is missed in fights and other tabs
        }

        Wording Came(string key) => world.Words(key, ("hero", giver.Login), ("thing", gift.Said("name")));
    }

    private Gifts GiftsOf(Person who)
    {
        if (who.Hero is { } hero) return hero.Get<Gifts>();
        var all = world.Get<LocalGifts>().Of;
        // The first look at a local hero's gifts, even just to list them, stores an empty list, so
        // that Give inserts into the one that is kept.
        return all.TryGetValue(who.Id, out var gifts) ? gifts : all[who.Id] = new();
    }

    /// <summary>
    /// If the thing isn't in the table there is no image, and if the giver isn't found there is no
    /// login; the gift is listed all the same.
    /// </summary>
    private GiftDescription Describe(Gifts.Gift gift, string language) => new()
    {
        Id = gift.Id, ThingId = gift.Thing, Image = world.Tables["things"].Find(gift.Thing)?.Key, UserId = gift.From, Login = Crowd.Find(gift.From)?.Name.In(language),
        Description = gift.Words, Date = gift.At.ToString("dd.MM.yy", CultureInfo.InvariantCulture),
    };
}
