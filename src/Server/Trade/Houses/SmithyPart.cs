/*
 * Brings pieces back to the full Wear of their kind, for pay. Shabby picks the pieces, PriceOf
 * adds up the cost, and Mend charges it and restores them. The two quoted prices come from the
 * same methods as the mending, so quote and charge agree as long as the pieces stay as they are.
 */
namespace Ostrel.Server;

/// <summary>Mends what heroes have. What broke in a fight is also put on again.</summary>
public sealed class SmithyPart(World world) : IWorldPart
{
    private const int All = 22, Worn = 23;

    public void Answer(RequestTable requests)
    {
        var prices = world.Part<PricesPart>();
        prices.Add(All, (player, _) => PriceOf(Shabby(player.Hero, onlyWorn: false)));
        prices.Add(Worn, (player, _) => PriceOf(Shabby(player.Hero, onlyWorn: true)));
        requests.Do<SingleBoolMessage>(REPAIR_ALL_THINGS_REQUEST, REPAIR_ALL_THINGS_RESPONSE, (player, onlyWorn) => Mend(player.Hero, Shabby(player.Hero, onlyWorn.Value))).NotInFights();
        requests.Do<TwoIntMessageList>(REPAIR_SOME_INVENTORY_WITH_DRESS_ON_REQUEST, REPAIR_ALL_THINGS_RESPONSE, (player, things) =>
        {
            var hero = player.Hero;
            Mend(hero, [.. Shabby(hero, onlyWorn: false).Where(piece => things.Item.Exists(thing => thing.Value1 == piece.Id))]);
            // Comes after Mend, so nothing is put on if that throws. It runs over the whole
            // request, so chosen pieces that needed no mending are put on too.
            foreach (var thing in things.Item)
                if (hero.Things.Find(thing.Value1) is not null) hero.Body.PutOn(thing.Value1, ESlots.IsAdditionalSlot((SlotType)thing.Value2));
        }).NotInFights();
    }

    /// <summary>
    /// A piece at 7 of 10 counts, one at 10 of 10 doesn't. The array is filled before Mend starts
    /// to put pieces back.
    /// </summary>
    private Piece[] Shabby(Hero hero, bool onlyWorn) =>
        [.. hero.Body.All.Concat(onlyWorn ? [] : hero.Things.Pieces).Where(piece => piece.Wear < world.Kinds[piece.Thing].Wear)];

    private Price PriceOf(IEnumerable<Piece> pieces) => pieces.Aggregate(default(Price), (sum, piece) => sum + world.Part<BagPart>().PriceOfMending(piece));

    private void Mend(Hero hero, Piece[] pieces)
    {
        if (pieces.Length == 0) throw new Refusal("mend_nothing");
        hero.Pay(PriceOf(pieces));
        foreach (var piece in pieces) world.Things.Put(piece with { Wear = world.Kinds[piece.Thing].Wear });
    }
}
