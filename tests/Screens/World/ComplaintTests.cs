/*
 * Gives the hero 100 silver in place 79, types a complaint with the keyboard, agrees to the price
 * of 30 silver, and waits until the world itself lists a complaint under his user id.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

public sealed class ComplaintTests
{
    private const int ComplaintsWindow = 79;

    [Fact]
    public void A_complaint_hangs_there_when_its_price_is_confirmed()
    {
        using var journey = new Journey();
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        world.Post(() =>
        {
            hero.Earn(new(Silver: 100));
            world.Part<PlacesPart>().Enter(hero, ComplaintsWindow);
        });
        journey.Until(() => journey.Arrivals == 2).Click(journey.All<BottomPanelButton>().First(static button => button.ObjectType == EObjectType.Custom)).Turn(30);
        journey.Client.Hand!.Type("Grom");
        // Enter first asks for the price; the next one accepts it.
        journey.Click("Injury1").Push(Key.Enter).Until(() => journey.Stage.Says("Price: 30 silver"));
        journey.Turn(30).Push(Key.Enter).Until(() => world.Get<Complaints>().Hanging.Exists(complaint => complaint.By == hero.UserId));
    }
}
