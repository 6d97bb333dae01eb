/*
 * Plays the altar through a client and the world beside it: the first request is refused and
 * leaves the dialog open, the second succeeds and closes it.
 */
using Ostrel.Client.Social;
using Ostrel.Engine.Input;
using Ostrel.Server;
using Ostrel.Tests.Screens;

namespace Ostrel.Tests.Social;

/// <summary>A window with one request and its answer, from the click on its button on.</summary>
public sealed class AltarTests
{
    private const int CastleBackSoon = 33;

    [Fact]
    public void An_altar_stays_open_until_it_has_cleansed_somebody()
    {
        using var journey = new Journey();
        var (world, hero) = (journey.Beside.World, journey.Hero.Hero);
        world.Post(() => world.Part<PlacesPart>().Enter(hero, CastleBackSoon));
        // The second arrival is the castle; the first was the start of the journey.
        journey.Until(() => journey.Arrivals == 2).Click(EObjectType.AltarOfLifeCleaning).Turn(30);
        journey.Client.Hand!.Type("Grom");
        journey.Push(Key.Enter).Until(() => journey.Stage.Says("Grom has neither curse nor injury"));
        Assert.Equal("Grom", journey.Stage.Find<AltarDialog>()?.Login);

        // Grom now has a curse to lose. The name is not typed again: the dialog has kept it, so
        // Return alone repeats the request.
        world.Post(() =>
        {
            hero.Earn(new(Valour: 1));
            world.Part<EffectsPart>().LayCurse(world.Part<CrowdPart>().Need("Grom"));
        });
        journey.Turn(5).Push(Key.Enter).Until(() => journey.Stage.Find<AltarDialog>() is null);
        Assert.True(journey.Stage.Says("Grom is free of curses and injuries, and new curses don't work for a while"));
    }
}
