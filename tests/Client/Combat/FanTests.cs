using Ostrel.Client.Combat;
using Ostrel.Server;

namespace Ostrel.Tests.Combat;

public sealed class FanTests
{
    [Fact]
    public void A_fan_fills_its_inner_ring_first()
    {
        var places = new SectorLayout(Half: 50, Radius: 0).Places(7);
        Assert.Equal([119, 61, 147, 119, 90, 61, 33], places.Select(place => (int)MathF.Round(MathF.Atan2(place.Y, place.X) * 180 / MathF.PI)));
        Assert.Equal([110, 110, 220, 220, 220, 220, 220], places.Select(place => (int)MathF.Round(place.Length())));
    }

    /// <summary>The fan stands in the middle, so each new trick moves the others by half a button. A second step would put one where another was.</summary>
    [Fact]
    public void A_new_trick_takes_the_place_of_no_other()
    {
        const float button = 62;
        var tricks = Tables.Read()["dodges"].Rows;
        var places = Enumerable.Range(1, 10).SelectMany(level =>
        {
            int[] fan = [DodgesButtonStateHolder.HantingOnButtonId, .. tricks.Where(row => row.Int("level") <= level).Select(static row => row.Id)];
            return fan.Zip(new SectorLayout(button / 2, button).Places(fan.Length));
        }).ToLookup(static one => one.First, static one => one.Second);
        Assert.All(places.Where(static one => one.Key != DodgesButtonStateHolder.HantingOnButtonId),
            static trick => Assert.All(trick, one => Assert.All(trick, other => Assert.InRange(Vector2.Distance(one, other), 0, button * 0.7f))));
    }
}
