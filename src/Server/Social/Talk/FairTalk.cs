namespace Ostrel.Server;

/// <summary>What local heroes say about their trade: what they have brought to the Fair, what they would buy, and what they think of prices.</summary>
public sealed class FairTalk(World world)
{
    private TalkPart Talk => world.Part<TalkPart>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    /// <summary>The local heroes who can come to the Fair now: they neither sleep nor fight.</summary>
    public int[] Customers => [.. Crowd.Locals.Where(local => !Crowd.IsAsleep(local) && !Crowd.IsBusy(local)).Select(local => local.Id)];

    /// <summary>A local hero advertises what he has brought to the Fair.</summary>
    public void Offer(FairOffer offer)
    {
        if (Crowd.Find(offer.Seller) is { Hero: null } seller) Talk.Speak(seller, "sell", new(Thing: offer.Piece.Thing));
    }

    /// <summary>
    /// Lets a local hero ask a player beside him for a thing in the player's bag. Returns both, or nothing if no player could hear it.
    /// </summary>
    /// <param name="isWanted">Whether they would buy it today.</param>
    public (int Customer, int Thing) Ask(Func<Hero, ThingKind, bool> isWanted)
    {
        if (world.Players.FirstOrDefault(TalkPart.IsListening)?.Hero is not { } hero || LocalBeside(hero) is not { } customer) return default;
        var thing = hero.Things.Pieces.Select(piece => world.Kinds[piece.Thing]).FirstOrDefault(kind => kind.Value > 0 && !hero.HasPromised(kind) && isWanted(hero, kind))?.Id ?? 0;
        return thing != 0 && Talk.Speak(customer, "buy", new(hero, thing)) ? (customer.Id, thing) : default;
    }

    /// <summary>Lets a local hero beside the seller say that the price is too high.</summary>
    public void SayTooDear(Hero seller, int thing)
    {
        if (LocalBeside(seller) is { } customer) Talk.Speak(customer, "trade_no", new(seller, thing));
    }

    /// <summary>The buyer thanks the seller, if he is near.</summary>
    public void ThankSeller(int customer, Hero seller, int thing)
    {
        if (CanHear(seller) && Crowd.Find(customer) is { Hero: null } local && Talk.IsBeside(local, seller)) Talk.Speak(local, "trade_yes", new(seller, thing));
    }

    private Person? LocalBeside(Hero hero)
    {
        Person[] locals = CanHear(hero) ? [.. Crowd.Locals.Where(local => Talk.IsBeside(local, hero) && !Crowd.IsBusy(local))] : [];
        return locals.Length == 0 ? null : locals[world.Dice.Next(locals.Length)];
    }

    private static bool CanHear(Hero hero) => hero.Player is { } player && TalkPart.IsListening(player);
}
