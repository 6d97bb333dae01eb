/*
 * Checks small helpers that need no running client: clipping of lines, ranges, the loading bar,
 * colours and version numbers. The tests share nothing and can be read one by one. Their data rows
 * are worked examples of the edge cases, which a change to a helper has to keep.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;

namespace Ostrel.Tests.Core;

public sealed class UtilityTests
{
    /// <summary>
    /// Degrees run from 0 at the positive x towards positive y, up to 360: (-1, -1) gives 225. A
    /// line without length gives 90. Both ends lie inside the rectangle, so the first comes back
    /// unclipped.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 45)]
    [InlineData(-1, 1, 135)]
    [InlineData(-1, -1, 225)]
    [InlineData(1, -1, 315)]
    [InlineData(0, 1, 90)]
    [InlineData(0, -1, 270)]
    [InlineData(-1, 0, 180)]
    [InlineData(1, 0, 0)]
    [InlineData(0, 0, 90)]
    public void A_line_has_the_angle_of_its_first_end(float x, float y, float angle)
    {
        var clipped = CohenSutherland.CohenSutherlandLineClip(new(-5), new(5), new(x, y), Vector2.Zero)!.Value;
        Assert.Equal(new Vector2(x, y), clipped.IntersectionPoint);
        Assert.Equal(angle, clipped.Angle, 0.01f);
    }

    [Fact]
    public void A_line_ends_at_the_edge_of_any_rectangle()
    {
        // The fixed seed gives the same lines in each run, so a failure can be repeated.
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var min = new Vector2(random.NextSingle() * 1000, random.NextSingle() * 1000);
            var max = min + new Vector2(random.NextSingle() * 700, random.NextSingle() * 700);
            // The second end is the middle of the rectangle, so some part of the line is always
            // inside and the result can't be null.
            var end = CohenSutherland.CohenSutherlandLineClip(min, max, new(random.Next(-5000, 5000), random.Next(-5000, 5000)), (min + max) / 2);
            var point = end!.Value.IntersectionPoint;
            Assert.True(point.X >= min.X && point.X <= max.X && point.Y >= min.Y && point.Y <= max.Y);
        }
        // Both ends lie left of x = 0, so nothing of the line is inside.
        Assert.Null(CohenSutherland.CohenSutherlandLineClip(new(0), new(10), new(-5, 2), new(-1, 9)));
    }

    [Fact]
    public void A_range_stops_at_its_ends()
    {
        var range = new IntRange(0, 3);
        // The value is returned before the step, and at the end the step does nothing, hence 3
        // twice. The next line goes on from there.
        Assert.Equal([0, 1, 2, 3, 3], Enumerable.Range(0, 5).Select(_ => range.GetCurrentValueAndIncrement()));
        Assert.Equal([3, 2, 1, 0, 0], Enumerable.Range(0, 5).Select(_ => range.GetCurrentValueAndDecrement()));
        Assert.Equal("Maximum of range need be bigger then minimum. Minimum: 5, maximum: 3", Assert.Throws<ArgumentException>(() => new IntRange(5, 3)).Message);
    }

    /// <summary>
    /// The lower end is outside: 0 finds nothing, 350 still belongs to "low", and 350.5 is "high".
    /// Beyond the last range the result is null.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(350, "low")]
    [InlineData(350.5, "high")]
    [InlineData(700, null)]
    public void Ranges_include_their_upper_end(double key, string? result)
    {
        var ranges = new RangeComparator<string>();
        ranges.Add(0, 350, "low");
        ranges.Add(350, 650, "high");
        Assert.Equal(result, ranges.GetResult(key));
    }

    /// <summary>
    /// Only the ends are shown as they are, so the bar is full at 1 and not before; 0.5 already
    /// shows 0.585.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.0001, 0.09)]
    [InlineData(0.09, 0.189)]
    [InlineData(0.5, 0.585)]
    [InlineData(1, 1)]
    public void The_loading_bar_is_a_step_ahead(float progress, float shown) => Assert.Equal(shown, LoadingScreen.CalculateFillAmmount(progress));

    /// <summary>
    /// The last two digits, 33, are the opacity and are left out.
    /// </summary>
    [Fact]
    public void A_colour_is_written_as_markup_reads_it() => Assert.Equal("#FF0800", Color32Convertor.Convert(Engine.Ui.Colour.Parse("FF080033")));

    /// <summary>
    /// The number is first * 10000 + second * 100 + third: 3.14.2 gives 31402, and a fourth part
    /// doesn't count. Empty parts are skipped, so "2..5" is read as 2.5. The shown text is filled
    /// up with zeros to three parts, or four in development.
    /// </summary>
    [Theory]
    [InlineData("3.14.2", false, 31402, "3.14.2")]
    [InlineData("3.14.2.7", true, 31402, "3.14.2.7")]
    [InlineData("2..5", false, 20500, "2.5.0")]
    [InlineData("7", true, 70000, "7.0.0.0")]
    public void A_version_is_one_number_for_the_server(string text, bool isDevelopment, int number, string shown)
    {
        var version = new BuildVersionHolder(TestClient.SettingsIn("") with { Version = text, IsDevelopment = isDevelopment });
        Assert.Equal((number, shown), (version.GetVersion(), version.GetVersionForPlay()));
    }
}
