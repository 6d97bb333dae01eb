/*
 * Compares two ways to the same numbers: the deltas on the card of a thing not yet worn, and the
 * hero's sheet and fighter measured before and after he puts it on. At each level one wearable
 * kind after the other goes through Dress, Measure, Card, PutOn and Measure. The local functions
 * share the hero and the muster, so that order matters.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Things;

/// <summary>The numbers and arrows on a card are what its hero has when he puts the thing on, whatever he wears.</summary>
public sealed class ArrowTests
{
    [Theory]
    [InlineData(ERPGClass.RANGER), InlineData(ERPGClass.BARBARIAN), InlineData(ERPGClass.SHIELD_MASTER), InlineData(ERPGClass.JUGGERNAUT), InlineData(ERPGClass.PRIEST), InlineData(ERPGClass.MAGE)]
    public void Whatever_a_card_promises_the_hero_has(ERPGClass trade)
    {
        using var things = new HeroThings(trade, trade is ERPGClass.RANGER or ERPGClass.MAGE ? ERaces.RACE_HUMAN : ERaces.RACE_TROLL);
        var (hero, world, muster) = (things.Hero, things.World, new Muster(new Lore(things.World.Tables)));
        foreach (var (level, isWoman) in ((int, bool)[])[(1, false), (1, true), (4, true), (5, false), (7, true), (10, false)])
        {
            hero.Level = level;
            var outfit = LocalSheets.OutfitOf(world.Tables, trade, isWoman, level).ToArray();
            foreach (var kind in world.Kinds.Written.Where(kind => ThingsHelper.CanThingBeWorn(kind.Subtype) && kind.Level <= level && kind.IsFor(trade)).ToArray())
            {
                // The round before left its piece on the body, so the outfit is put on afresh for
                // each kind.
                Dress(outfit);
                var (piece, before) = (hero.Things.Give(kind.Id), Measure());
                // Has to be asked before PutOn, because the card compares with what is worn at
                // that moment.
                var card = things.Card(piece).ParamDeltas!;
                hero.Body.PutOn(piece.Id);
                var after = Measure();
                Assert.Equal((kind.Key, after.Armour - before.Armour, after.Energy - before.Energy, after.Traits - before.Traits),
                    (kind.Key, card.Armor ?? 0, card.AddStamina ?? 0, Sum(card)));
                // A trait also changes blows a little, and so does the empty hand beside a first weapon.
                if (kind.HitMax > 0 && Math.Abs(after.Harm - before.Harm) > 1) Assert.Equal((kind.Key, Math.Sign(after.Harm - before.Harm)), (kind.Key, Math.Sign(card.DeltaDamage ?? 0)));
            }
        }

        void Dress(ThingKind[] outfit)
        {
            // The copy lets TakeOff change the body while the loop runs.
            foreach (var worn in hero.Body.All.ToArray()) hero.Body.TakeOff(worn.Id);
            foreach (var kind in outfit.Where(kind => kind.Level <= hero.Level)) hero.Body.PutOn(hero.Things.Give(kind.Id).Id);
        }

        (double Harm, int Armour, int Energy, int Traits) Measure()
        {
            var (sheet, fighter) = (hero.Sheet, muster.Hero(hero.Sheet, 1, 1));
            // A hand counts its average blow plus its bonus, times its share: 10 to 16 without a
            // bonus and with a share of 0.5 gives 6.5.
            return (fighter.Hands.Where(hand => hand.Reach > 0).Sum(hand => ((hand.Low + hand.High) / 2 + hand.Bonus) * hand.Share), sheet.Armour, sheet.Trait("stamina"), Traits.Names.Sum(sheet.Trait));
        }
    }

    /// <summary>
    /// Sum skips nulls, so a trait that the card leaves out counts as 0.
    /// </summary>
    private static int Sum(GeneralThingInfoParamsMessage card) => new[] { card.Strength, card.Dexterity, card.Constitution, card.Intelligence, card.Wisdom, card.Luck, card.Reaction }.Sum() ?? 0;
}
