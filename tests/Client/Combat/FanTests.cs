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

    /// <summary>
    /// So the keys that chose another one still do. The fan stands in the middle, and the others move by half a button: a second step would put
    /// one where another was.
    /// </summary>
    [Fact]
    public void A_new_trick_comes_last_and_takes_the_place_of_no_other()
    {
        const float button = 62;
        var tricks = Tables.Read()["dodges"].Rows;
        for (var level = 1; level < 10; level++)
        {
            var (before, now) = (FanAt(level), FanAt(level + 1));
            Assert.Equal(before.Select(static one => one.Trick), now.Take(before.Length).Select(static one => one.Trick));
            Assert.All(before.Zip(now), static one => Assert.InRange(Vector2.Distance(one.First.Place, one.Second.Place), 0, button * 0.7f));
        }

        (int Trick, Vector2 Place)[] FanAt(int level)
        {
            int[] fan = [DodgesButtonStateHolder.HantingOnButtonId, .. tricks.Where(row => row.Int("level") <= level).Select(static row => row.Id)];
            return [.. fan.Zip(new SectorLayout(button / 2, button).Places(fan.Length))];
        }
    }
}
