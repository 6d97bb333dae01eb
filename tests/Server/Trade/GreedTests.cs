/*
 * Sends requests with absurd numbers, or in an order that spends the same thing twice, and checks
 * that the hero's money and things come out right. The tests share the village in which Anna joins
 * with 30 silver; each prepares her just far enough for the request to get past the other
 * conditions. A refusal is recognised by its message or by a purse that hasn't changed.
 */
using Ostrel.Server;
using Ostrel.Tests.Quests;
using Ostrel.Tests.Social;
using Ostrel.Tests.Things;

namespace Ostrel.Tests.Trade;

/// <summary>No request makes money or things out of nothing, whatever the client sends.</summary>
public sealed class GreedTests
{
    private const int Veda = 501, Mittens = 504, Lantern = 425;

    private readonly Village _village = new();
    private readonly Visitor _anna;

    public GreedTests() => _anna = _village.Join("Anna");

    private ThingContextActionResponseMessage Do(int id, EThingActionButton button, int quantity) =>
        _anna.Ask<ThingContextActionResponseMessage>(CONTEXT_ACTION_REQUEST, HeroThings.Action(id, button, quantity), THING_CONTEXT_ACTION_RESPONSE);

    [Theory]
    [InlineData(500_000_000)] // so many that the price would be below nothing
    [InlineData(-1)]
    public void A_complaint_has_a_price_at_any_length(int hours)
    {
        _village.World.Part<PlacesPart>().Enter(_anna.Hero, 79);
        _anna.Say(CREATE_ASSASSINATION_REQUEST, new CreateAssassinationRequestMessage("Grom", false, hours) { Injury = [1] });
        // The 30 silver are untouched and no complaint of hers hangs there, so the order was
        // refused as a whole.
        Assert.Equal((30m, 0), (_anna.Hero.Money.Talls, _village.World.Get<Complaints>().Hanging.Count(complaint => complaint.By == _anna.Hero.UserId)));
    }

    [Fact]
    public void A_billion_mittens_need_their_fur()
    {
        var recipe = _anna.Hero.Things.Give(Mittens);
        // With the skill in place, it is the missing fur that stops the work.
        _anna.Hero.Professions.Levels[_village.World.Kinds[Mittens].Recipe!.Profession] = 3;
        // 1 << 30 is 1,073,741,824. If a recipe needed 4 of something, the product would wrap
        // round to 0 in 32 bits and seem to need nothing.
        Assert.StartsWith("Still missing", Do(recipe.Id, EThingActionButton.CRAFT, 1 << 30).ErrorMessage, StringComparison.Ordinal);
    }

    [Fact]
    public void What_was_given_for_a_quest_is_neither_sold_nor_given_twice()
    {
        _anna.Hero.Learn(600);
        // These quests must be done before Veda hands over the lantern.
        _anna.Hero.Get<QuestLog>().Done.AddRange([1001, 1000, 1002]);
        _anna.TalkThrough(Veda);
        var lantern = _anna.Hero.Things.Pieces.Single(piece => piece.Thing == Lantern);
        Assert.StartsWith("Somebody is waiting", Do(lantern.Id, EThingActionButton.SELL, 1).ErrorMessage, StringComparison.Ordinal);
        _anna.Hero.Things.Move(lantern.Id, StorehouseWindow.Of(_anna.Hero));
        _anna.Greet(Veda);
        // The lantern in the storehouse isn't counted here, so 0 means that greeting Veda again
        // brought no second one.
        Assert.Equal(0, _anna.Hero.Things.Count(Lantern));
    }

    [Fact]
    public void Gold_that_was_promised_for_pluck_and_spent_elsewhere_keeps_nobody_in_a_fight()
    {
        _anna.Hero.Level = 15;
        // Leaves her with exactly 1 gold, whatever she had before.
        _anna.Hero.Earn(new(Gold: 1 - _anna.Hero.Money.Gold));
        var sentry = new MonsterKind(_village.World.Tables["monsters"].Find(31)!);
        _village.World.Part<FightsPart>().Begin(new(9002, [Side.Of(_anna.Hero), Side.Of(sentry)]));
        _anna.Say(MAP_LOADED_REQUEST);
        _anna.Say(BUY_EXPOWER_INCOMBAT_REQUEST);
        // Exchanges that same gold for silver before the fight can take it.
        _anna.Say(PAY_BY_PAYMENT_DIALOG_REQUEST, new PayByPaymentDialogRequestMessage(4, (int)EPaymentDialogType.DIALOG_TYPE_TALLS, 1));
        new Duellist(_anna, _village.Clock, _village.World).Fight();
        Assert.Single(_anna.Heard<CombatResultResponseMessage>(NEW_COMBAT_RESULT_RESPONCE));
        // The fight ends with 0 gold, not -1.
        Assert.Equal(0, _anna.Hero.Money.Gold);
    }
}
