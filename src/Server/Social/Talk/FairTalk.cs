namespace Ostrel.Server;

/// <summary>What local heroes say about their trade: what they have brought to the Fair, what they would buy, and what they think of prices.</summary>
public sealed class FairTalk(World world)
{
    private TalkPart Talk => world.Part<TalkPart>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    /// <summary>Whoever has brought something cries it at the Fair, and where he stands.</summary>
    public void Offer(FairOffer offer)
    {
        if (Crowd.Find(offer.Seller) is not { Hero: null } seller || Crowd.IsBusy(seller) || Crowd.IsAsleep(seller)) return;
        Talk.Speak(seller, "sell", new(Thing: offer.Piece.Thing), listeners: [.. Crowd.In(Crowd.PlaceOf(seller)).UnionBy(Crowd.In(PlacesPart.Fair), person => person.Id)]);
    }

    /// <summary>One of them asks for something that a player carries with him. Gives what; 0 when nobody could hear it.</summary>
    /// <param name="isWanted">Whether they would buy it today.</param>
    public int Ask(int customer, Func<Hero, ThingKind, bool> isWanted)
    {
        if (world.Players.FirstOrDefault(TalkPart.IsListening)?.Hero is not { } hero) return 0;
        var thing = hero.Things.Pieces.Select(piece => world.Kinds[piece.Thing]).FirstOrDefault(kind => kind.Value > 0 && !hero.HasPromised(kind) && isWanted(hero, kind))?.Id ?? 0;
        return thing != 0 && Say(customer, "buy", hero, thing) ? thing : 0;
    }

    /// <summary>What he thinks of a player's price, if the player can hear it.</summary>
    public void Judge(int customer, Hero seller, int thing, bool buys) => Say(customer, buys ? "trade_yes" : "trade_no", seller, thing);

    private bool Say(int customer, string occasion, Hero hero, int thing) =>
        hero.Player is { } player && TalkPart.IsListening(player) && Crowd.Find(customer) is { Hero: null } local
        && Talk.Speak(local, occasion, new(hero, thing), listeners: [.. Crowd.In(Crowd.PlaceOf(Crowd.Of(hero)))]);
}
