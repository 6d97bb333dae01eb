/*
 * Plays a random but repeatable run of trade and keeps its own books beside the server's. Each
 * step picks a player and an action, sends the request as a client would and, where it succeeds,
 * enters in _things and _silver what the deal should have changed; Check then compares these books
 * with what the heroes own. After each fiftieth step Open loads a new World from the same file and
 * the players return to it while the books carry on, so anything lost or doubled by a restart
 * shows. Sales to locals answer no request of the players, so the Sold handler attached in Open
 * books them.
 */
using Ostrel.Server;
using Transport.Messages.Requests.Payments;
using Transport.Messages.Requests.Things.Actions;
using Transport.Messages.Responses.Things.Actions;

namespace Ostrel.Tests.Trade;

/// <summary>
/// Two players trade for days, with the town and with each other, and the program dies again and again. Whatever they do, everything
/// exists once, and every coin has a source.
/// </summary>
public sealed class EveningTests : IDisposable
{
    private const int Town = 2, Storehouse = 17, Fair = 18, Steps = 700, SilverOfLevel = 30;

    private readonly HandClock _clock = new();
    /// <summary>
    /// The fixed seed makes a failing run repeat the same choices.
    /// </summary>
    private readonly Random _chance = new(11);
    private readonly string _file = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
    /// <summary>
    /// Expected quantity by kind of thing, both players together. A kind that is used up stays here
    /// with 0.
    /// </summary>
    private readonly Dictionary<int, int> _things = [];
    private readonly Dictionary<(int Seller, DateOnly Day), List<(int Count, decimal Price)>> _paidByLocals = [];
    private World _world;
    private Visitor[] _players;
    private decimal _silver;

    public EveningTests()
    {
        _world = Open();
        _players = [new(_world, "Ratibor", ERPGClass.JUGGERNAUT, ERaces.RACE_ORK), new(_world, "Dobrawa", ERPGClass.BARBARIAN, ERaces.RACE_ORK)];
        foreach (var player in _players)
        {
            player.Hero.Level = 10;
            player.Hero.Earn(new(Silver: 1000));
        }
        // The books open with what the heroes already have, so this must come after Earn and
        // before the first step.
        _silver = Silver;
        foreach (var piece in Owned) Book(piece.Thing, piece.Quantity);
    }

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    private Fair Stalls => _world.Part<FairPart>().Fair;
    private decimal Silver => _players.Sum(player => player.Hero.Money.Talls);
    /// <summary>
    /// Goes by owner, not by place: things in the storehouse or on offer still count, which is why
    /// Offer, TakeBack, Store and Fetch book nothing.
    /// </summary>
    private IEnumerable<Piece> Owned => _world.Things.All.Where(piece => _players.Any(player => player.Hero.UserId == piece.Owner));

    [Fact]
    public void Everything_exists_once_and_every_coin_has_a_source()
    {
        for (var i = 0; i < Steps; i++)
        {
            var player = _players[_chance.Next(_players.Length)];
            // Repeated names are weights: of 14 entries Offer has three, so it comes up about
            // three times as often as Mend.
            Action<Visitor>[] all = [BuyInTheShop, Sell, Sell, Offer, Offer, Offer, BuyAtTheFair, BuyAtTheFair, TakeBack, Store, Fetch, ChangeGold, Mend, WaitAWhile];
            all[_chance.Next(all.Length)](player);
            Check();
            // Goes on to the restart at i = 49, 99 and so on up to 699, which makes 14 restarts in
            // 700 steps.
            if (i % 50 != 49) continue;
            _world = Open(); // the old one is dead: it gets no more requests
            _players = [.. _players.Select(one => one.Return(_world))];
            Check();
        }
        // Check passes over an empty dictionary without complaint, so a run in which no local
        // bought anything would prove nothing about their limit.
        Assert.NotEmpty(_paidByLocals);
    }

    private World Open()
    {
        var world = new World(_clock, _ => { }, _file, new LoadedDice());
        world.AddAll();
        // Each World has a Fair of its own, so the handler must be attached again at each opening.
        // It reads the day from the local variable, as _world is not yet set to this world here.
        world.Part<FairPart>().Fair.Sold += (buyer, seller, thing, count, price) =>
        {
            // A purchase by a player is booked in BuyAtTheFair; booking it here too would count it
            // twice.
            if (!Person.IsLocal(buyer)) return;
            Book(thing, -count);
            _silver += price;
            if (!_paidByLocals.TryGetValue((seller.UserId, world.Today), out var paid)) _paidByLocals[(seller.UserId, world.Today)] = paid = [];
            paid.Add((count, price));
        };
        return world;
    }

    private void Check()
    {
        Assert.Equal(_silver, Silver);
        // Kinds with 0 are dropped because an owner without pieces forms no group, and both sides
        // are sorted by kind so that order can't matter.
        Assert.Equal(_things.Where(static one => one.Value != 0).OrderBy(static one => one.Key), Owned.GroupBy(static piece => piece.Thing)
            .Select(static kind => KeyValuePair.Create(kind.Key, kind.Sum(static piece => piece.Quantity))).OrderBy(static one => one.Key));
        // In one day the locals pay a seller at most 30 silver per level, 300 at level 10. The one
        // exception is a day with a single sale of a single piece, which may cost more.
        Assert.All(_paidByLocals, day => Assert.True(day.Value.Sum(static sale => sale.Price) <= SilverOfLevel * _world.HeroOf(day.Key.Seller)!.Level || day.Value is [(1, _)]));
    }

    private void Book(int thing, int count) => _things[thing] = _things.GetValueOrDefault(thing) + count;

    private bool Do(Visitor who, int place, int id, EThingActionButton button, int quantity, EThingContextWindow window = EThingContextWindow.DEFAULT_WINDOW_BY_LOCATION,
        float price = 0, bool together = false)
    {
        _world.Part<PlacesPart>().Enter(who.Hero, place);
        // Only answers that come after this point count; otherwise an earlier success would pass
        // for this one.
        var before = who.Told.Count;
        who.Say(CONTEXT_ACTION_REQUEST, new ThingContextActionRequestMessage
        {
            Id = id, ButtonId = (int)button, WindowId = (int)window, Quantity = quantity, Cash = new() { Talls = price }, SingleLot = together,
        });
        return who.Told.Skip(before).Any(static said => said.Message is ThingContextActionResponseMessage { Success: true });
    }

    private T? AnyOf<T>(IEnumerable<T> all) where T : class => all.ToArray() is { Length: > 0 } some ? some[_chance.Next(some.Length)] : null;

    private void BuyInTheShop(Visitor who)
    {
        // Asks for -1 to 8 pieces, so senseless counts reach the server too.
        var (kind, count) = (AnyOf(_world.Kinds.Written.Where(static kind => kind.SoldAt.Contains(Town)))!, _chance.Next(-1, 9));
        if (!Do(who, Town, kind.Id, EThingActionButton.BUY, count)) return;
        Book(kind.Id, count);
        _silver -= kind.Price.Silver * count;
    }

    private void Sell(Visitor who)
    {
        if (AnyOf(Owned) is not { } piece) return; // perhaps the other's, or stored
        // From 0 to one more than there is: for a heap of 3, from 0 to 4.
        var count = _chance.Next(0, piece.Quantity + 2);
        if (!Do(who, Town, piece.Id, EThingActionButton.SELL, count, EThingContextWindow.WINDOW_INVENTORY)) return;
        Book(piece.Thing, -count);
        _silver += _world.Kinds[piece.Thing].SellPrice.Silver * count;
    }

    /// <summary>At a fair price, mostly: otherwise there are no buyers.</summary>
    private void Offer(Visitor who)
    {
        if (AnyOf(who.Hero.Things.Pieces) is not { } piece) return;
        var (count, together) = (_chance.Next(0, piece.Quantity + 2), _chance.Next(3) == 0);
        // Asks 20 to 110 percent of the value, for the whole lot if sold together. With a value of
        // 3, a roll of 5 and 4 pieces together that is 3 * 5 / 10 * 4 = 6.
        var price = Math.Round(_world.Kinds[piece.Thing].Value * _chance.Next(2, 12) / 10 * (together ? count : 1), 2);
        Do(who, Fair, piece.Id, EThingActionButton.PUT_ON_MARKET, count, EThingContextWindow.WINDOW_PUT_ON_MARKET, (float)price, together);
    }

    /// <summary>Two clicks may buy twice, and are paid twice.</summary>
    private void BuyAtTheFair(Visitor who)
    {
        if (AnyOf(Stalls.Offers) is not { } offer) return;
        var count = offer.Together ? offer.Piece.Quantity : _chance.Next(0, offer.Piece.Quantity + 2);
        for (var clicks = 0; clicks < 2; clicks++)
        {
            // A deal between the two players leaves their common total as it was, so only goods
            // from a local are booked.
            if (!Do(who, Fair, offer.Id, EThingActionButton.BUY, count) || !Person.IsLocal(offer.Seller)) continue;
            Book(offer.Piece.Thing, count);
            _silver -= offer.PriceOf(count);
        }
    }

    private void TakeBack(Visitor who)
    {
        if (AnyOf(Stalls.Offers.Where(static offer => !Person.IsLocal(offer.Seller))) is { } offer)
            Do(who, Fair, offer.Id, EThingActionButton.REMOVE_FROM_SALE, _chance.Next(0, offer.Piece.Quantity + 2), EThingContextWindow.WINDOW_TARVO3D_MARKET_SELLER_OFFERS);
    }

    private void Store(Visitor who)
    {
        if (AnyOf(Owned) is { } piece) Do(who, Storehouse, piece.Id, EThingActionButton.PUT_TO_BOX, _chance.Next(0, piece.Quantity + 2), EThingContextWindow.WINDOW_PUT_THINGS_IN_BOX);
    }

    private void Fetch(Visitor who)
    {
        if (AnyOf(Owned.Where(static piece => piece.Shelf == "storehouse")) is { } piece) Do(who, Storehouse, piece.Id, EThingActionButton.GET_FROM_BOX, _chance.Next(0, piece.Quantity + 2));
    }

    private void ChangeGold(Visitor who)
    {
        who.Say(BUY_GOLD_BY_INTERKASSA_TARVO3D_REQUEST, new TwoIntMessage(4, _chance.Next(0, 6)));
        // Gold is read after the purchase above and before the exchange, so the difference is what
        // the exchange took: 100 silver for each gold, and nothing if it was refused.
        var (before, lot) = (who.Hero.Money.Gold, _chance.Next(0, 4));
        who.Say(PAY_BY_PAYMENT_DIALOG_REQUEST, new PayByPaymentDialogRequestMessage(4, (int)EPaymentDialogType.DIALOG_TYPE_TALLS, lot));
        _silver += 100 * (before - who.Hero.Money.Gold);
    }

    private void Mend(Visitor who)
    {
        who.Hero.Body.WearOut(2);
        if (AnyOf(who.Hero.Body.All) is not { } piece) return;
        // The price must be taken while the piece is still worn.
        var price = _world.Kinds[piece.Thing].MendingOf(piece).Silver;
        if (Do(who, Town, piece.Id, EThingActionButton.REPAIR_INVENTORY, 1, EThingContextWindow.WINDOW_INVENTORY)) _silver -= price;
    }

    private void WaitAWhile(Visitor who)
    {
        for (var i = _chance.Next(1, 9); i > 0; i--)
        {
            _clock.Pass(TimeSpan.FromMinutes(20));
            // Works off what has fallen due before the clock moves on by another 20 minutes.
            while (_world.Step()) { }
        }
    }
}
