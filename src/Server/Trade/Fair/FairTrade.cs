namespace Ostrel.Server;

/// <summary>
/// What the heroes of the world do at the Fair by themselves: every ten minutes one of them brings something along, and now and then
/// one buys what a player sells. It goes on without players, for up to a day.
/// </summary>
public sealed class FairTrade : IWorldPart
{
    private const int Fewest = 20, Most = 40, SilverOfLevel = 30, LevelsApart = 3, Reward = 5, LargestHeap = 6;

    private static readonly TimeSpan BetweenGoods = TimeSpan.FromMinutes(10), Remembered = TimeSpan.FromDays(1);

    private readonly World _world;
    private readonly Fair _fair;
    private readonly int[] _locals;
    private readonly FairTalk? _talk;

    /// <summary>What a local hero has asked for, and buys if a player offers it.</summary>
    private (int Customer, int Thing) _wish;

    [Saved("trade at the fair")]
    private sealed class Diary
    {
        public DateTimeOffset NextGoods { get; set; }
        public DateTimeOffset NextCustomer { get; set; }
        public DateOnly Day { get; set; }

        /// <summary>The silver that players have got here today.</summary>
        public Dictionary<int, decimal> Spent { get; init; } = [];
    }

    /// <param name="talk">Null in a world without a chat.</param>
    public FairTrade(World world, Fair fair, FairTalk? talk = null)
    {
        (_world, _fair, _talk) = (world, fair, talk);
        _locals = [.. world.Tables["people"].Rows.Where(static person => person["kind"] == "player").Select(static person => person.Id)];
        world.Post(GoOn);
    }

    /// <summary>Whether the heroes of the world have some to sell now and then.</summary>
    public static bool IsBrought(ThingKind kind) => kind.Price.Silver > 0 && kind.Rarity != Reward;

    private Diary Notes => _world.Get<Diary>();

    private IEnumerable<FairOffer> OffersOfLocals => _fair.Offers.Where(offer => _locals.Contains(offer.Seller));

    private void GoOn()
    {
        var (notes, earliest) = (Notes, _world.Now - Remembered);
        if (notes.NextGoods < earliest) notes.NextGoods = earliest;
        if (notes.NextCustomer < earliest) notes.NextCustomer = earliest;
        for (; notes.NextGoods <= _world.Now; notes.NextGoods += BetweenGoods) BringGoods();
        for (; notes.NextCustomer <= _world.Now; notes.NextCustomer += NextVisit()) BuySomething();
        var next = notes.NextGoods < notes.NextCustomer ? notes.NextGoods : notes.NextCustomer;
        _world.Later(next - _world.Now, GoOn);
    }

    private TimeSpan NextVisit() => TimeSpan.FromMinutes(3 + 7 * _world.Dice.NextDouble());

    private void BringGoods()
    {
        do Bring();
        while (OffersOfLocals.Count() < Fewest);
        foreach (var old in OffersOfLocals.SkipLast(Most).ToArray()) _fair.TakeAway(0, old.Id, old.Piece.Quantity);
    }

    /// <summary>
    /// Brings something to the Fair that one of the players can use, or could soon, at a fifth more or less than in a shop. Mostly it is to
    /// be worn.
    /// </summary>
    private void Bring()
    {
        var (dice, heroes) = (_world.Dice, _world.Heroes);
        var (hero, isWorn) = (heroes.Count == 0 ? null : heroes[dice.Next(heroes.Count)], dice.Next(3) > 0);
        var usable = _world.Kinds.Written.Where(kind => IsBrought(kind) && ThingsHelper.CanThingBeWorn(kind.Subtype) == isWorn
            && kind.Level <= (hero?.Level ?? 1) + LevelsApart && (hero is null || kind.IsFor(hero.Class))).ToArray();
        var level = Math.Min(hero?.Level ?? 1, usable.Max(kind => kind.Level)); // who has outgrown everything takes the best
        var goods = usable.Where(kind => !isWorn || kind.Level >= level - LevelsApart).ToArray();
        var kind = goods[dice.Next(goods.Length)];
        var quantity = kind.Wear == 0 ? 1 + dice.Next(LargestHeap) : 1;
        var together = quantity > 1 && dice.Next(4) == 0 && !ShopWindow.OneIsEnough(kind);
        var price = kind.Value * (80 + dice.Next(41)) / 100 * (together ? quantity : 1);
        var offer = _fair.Bring(PickBuyer(), kind.Id, quantity, Math.Max(1, Math.Round(price, price < 10 ? 1 : 0)), together);
        _talk?.Offer(offer);
    }

    private void BuySomething()
    {
        var customer = PickBuyer();
        var offered = _fair.Offers.Select(offer => (Offer: offer, Seller: _world.HeroOf(offer.Seller))).Where(one => one.Seller is not null).ToArray();
        var wanted = offered.Where(one => Affordable(one.Offer, one.Seller!) > 0).ToArray();
        if (wanted.Length == 0)
        {
            if (Array.Find(offered, one => IsTooDear(one.Offer)) is { Seller: { } greedy } dear) _talk?.SayTooDear(greedy, dear.Offer.Piece.Thing);
            else if (_talk?.Ask((hero, thing) => HasSilverFor(hero, thing.Value)) is { Thing: not 0 } wish) _wish = wish;
            return;
        }
        var asked = Array.FindIndex(wanted, one => one.Offer.Piece.Thing == _wish.Thing);
        var (offer, seller) = wanted[asked >= 0 ? asked : _world.Dice.Next(wanted.Length)];
        if (asked >= 0) (customer, _wish) = (_wish.Customer, default);
        var quantity = Affordable(offer, seller!);
        _fair.TakeAway(customer, offer.Id, quantity);
        _talk?.ThankSeller(customer, seller!, offer.Piece.Thing);
        Notes.Spent[seller!.UserId] = SpentOn(seller) + offer.PriceOf(quantity);
    }

    /// <summary>A local hero who is awake; any of them when all sleep.</summary>
    private int PickBuyer()
    {
        var customers = _talk?.Customers is { Length: > 0 } about ? about : _locals;
        return customers[_world.Dice.Next(customers.Length)];
    }

    /// <summary>
    /// How many of an offer a local hero takes: at most for the price of a shop, less what mending costs. Each seller gets only so much
    /// silver a day, or more than that for a single piece.
    /// </summary>
    private int Affordable(FairOffer offer, Hero seller)
    {
        var (spent, all) = (SpentOn(seller), offer.Piece.Quantity);
        var left = Math.Max(0, SilverOfLevel * seller.Level - spent);
        if (IsTooDear(offer)) return 0;
        if (offer.PriceOf(all) <= left) return all;
        if (offer.Together) return 0;
        return (int)(left / offer.Price) is > 0 and var some ? some : spent == 0 ? 1 : 0;
    }

    /// <summary>Whether local heroes may still pay so much to this seller today.</summary>
    private bool HasSilverFor(Hero seller, decimal price) => SpentOn(seller) is var spent && (spent == 0 || spent + price <= SilverOfLevel * seller.Level);

    private bool IsTooDear(FairOffer offer) => offer.PriceOf(offer.Piece.Quantity) > _world.Kinds[offer.Piece.Thing].ValueOf(offer.Piece) * offer.Piece.Quantity;

    private decimal SpentOn(Hero seller)
    {
        if (Notes.Day != _world.Today) Notes.Spent.Clear();
        Notes.Day = _world.Today;
        return Notes.Spent.GetValueOrDefault(seller.UserId);
    }
}
