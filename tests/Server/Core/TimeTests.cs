/*
 * Checks the world's appointments, the start of its day, a shifted clock and the recovery of
 * heroes. Time passes when a test moves it by hand, so no test waits for real seconds.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class TimeTests
{
    [Fact]
    public void An_appointment_is_kept_once_unless_it_is_called_off()
    {
        using var game = new Together();
        var seen = new List<string>();
        game.World.Later(TimeSpan.FromSeconds(2), () => seen.Add("second"));
        var late = game.World.Later(TimeSpan.FromSeconds(1), () => seen.Add("never"));
        game.World.Later(TimeSpan.FromSeconds(1), () => seen.Add("first"));
        late.Cancel();
        game.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal(["first", "second"], seen);
    }

    [Fact]
    public void A_day_begins_at_six_in_the_morning()
    {
        using var game = new Together();
        var today = game.World.Today;
        // Noon plus 17.9 hours is 05:54, still the same day; another 0.2 hours makes it 06:06,
        // past the turn.
        game.Pass(TimeSpan.FromHours(17.9)); // from noon
        Assert.Equal(today, game.World.Today);
        game.Pass(TimeSpan.FromHours(0.2));
        Assert.Equal(today.AddDays(1), game.World.Today);
    }

    [Fact]
    public void A_clock_can_be_ahead_and_hasten()
    {
        var real = new HandClock();
        var (start, clock) = (real.GetUtcNow(), new ShiftedClock(real, TimeSpan.FromDays(2), speed: 60));
        var stamp = clock.GetTimestamp();
        real.Pass(TimeSpan.FromMinutes(1));
        // One real minute at speed 60 is one hour. The two days ahead show in the date but not in
        // the elapsed time.
        Assert.Equal(start + TimeSpan.FromDays(2) + TimeSpan.FromHours(1), clock.GetUtcNow());
        Assert.Equal(TimeSpan.FromHours(1), clock.GetElapsedTime(stamp));
    }

    [Theory]
    [InlineData(Rest.InTown, 20, 1.0)]
    [InlineData(Rest.OnTheWay, 20, 1.0 / 3)]
    [InlineData(Rest.Fighting, 600, 0.0)]
    public void A_hero_recovers_by_himself(Rest rest, int seconds, double share)
    {
        using var game = new Together();
        game.World.AddEntry();
        var hero = new Visitor(game.World).Hero;
        hero.Rest = rest;
        // Starts the hero without life, so his life at the end is what he has recovered: all of it
        // after 20 seconds in town, a third on the way.
        hero.Condition = default;
        game.Pass(TimeSpan.FromSeconds(seconds));
        Assert.Equal(hero.Most.Life * share, hero.Condition.Life, 0.01);
    }
}
