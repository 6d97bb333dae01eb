/*
 * Checks that a helper called into an arena fight returns to the place she came from, whether her
 * side wins or she gives up. Boris joins the arena's notice and waits until the fight begins; only
 * then can Anna be brought in from the halt.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class HelperPlaceTests
{
    private readonly Village _village = new();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_helps_in_an_arena_is_back_where_he_was(bool hasWon)
    {
        const int halt = 32, arena = 19;
        var (anna, boris) = (_village.Join("Anna"), _village.Join("Boris"));
        foreach (var one in new[] { anna, boris }) one.Hero.Learn(7800);
        var places = _village.World.Part<PlacesPart>();
        places.Enter(anna.Hero, halt);
        anna.Say(MAP_LOADED_REQUEST);
        places.Enter(boris.Hero, arena);
        boris.Say(MAP_LOADED_REQUEST);
        var notice = boris.Heard<FightAnnounce>(UPDATE_FIGHT_ANONCE).Last();
        boris.Say(FIGHT_JOIN_REQUEST, new SingleIntMessage(notice.Id));
        boris.Say(MAP_LOADED_REQUEST);
        _village.Pass(TimeSpan.FromSeconds(60));
        Assert.True(FightsPart.IsFighting(boris.Hero));
        boris.Say(MAP_LOADED_REQUEST);
        _village.World.Part<FightsPart>().JoinCompanion(anna.Hero, boris.Hero); // as the horn does
        anna.Say(MAP_LOADED_REQUEST);
        _village.Pass(TimeSpan.FromSeconds(2));
        if (hasWon) boris.Hero.Player!.FellFoes();
        else FightsPart.GiveUp(anna.Hero.Player!);
        // Rounds need time to play out: up to 200 steps of 2 seconds, 400 in all, so a fight that
        // never ends fails the check below instead of hanging the test.
        for (var i = 0; i < 200 && FightsPart.IsFighting(anna.Hero); i++) _village.Pass(TimeSpan.FromSeconds(2));
        Assert.False(FightsPart.IsFighting(anna.Hero));
        Assert.Equal(halt, places.PlaceOf(anna.Hero).Id);
    }
}
