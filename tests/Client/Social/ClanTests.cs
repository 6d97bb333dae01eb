/*
 * Checks the plain rules behind the clan screens: titles by rating, rights by office, and stepping
 * through the signs of the emblem. One test holds the client's titles against the server's own
 * table, so the two must be changed together.
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Social;

public sealed class ClanTests
{
    /// <summary>
    /// A title begins one point above its bound: 350 still has the first, 351 the second. Zero and
    /// less have none.
    /// </summary>
    [Theory]
    [InlineData(-20, null)]
    [InlineData(0, null)]
    [InlineData(350, "clan.title.1")]
    [InlineData(351, "clan.title.2")]
    [InlineData(2100, "clan.title.10")]
    [InlineData(2101, "clan.title.11")]
    public void A_clan_has_the_title_of_its_rating(int rating, string? title) => Assert.Equal(title, ClanTitles.KeyOf(rating));

    /// <summary>Members read of a new title before they see it in the hall.</summary>
    [Fact]
    public void The_world_tells_the_titles_that_the_hall_shows() =>
        Assert.All(Server.Tables.Read()["titles"].Rows, static title => Assert.Equal($"clan.title.{title.Id}", ClanTitles.KeyOf(title.Int("above") + 1)));

    /// <summary>
    /// The second title runs from 351 to 650, so 500 is about 150 of 300 points, or half. Behind
    /// the last title there is no next, and the way counts as done.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(350, 351, 1)]
    [InlineData(500, 651, 0.5f)]
    [InlineData(2100, 2101, 1)]
    [InlineData(2101, null, 1)]
    public void The_way_to_the_next_title_can_be_seen(int rating, int? next, float done)
    {
        Assert.Equal(next, ClanTitles.NextAfter(rating));
        Assert.Equal(done, ClanTitles.WayDone(rating), 0.01f);
    }

    [Fact]
    public void Whoever_lacks_a_right_learns_who_has_it()
    {
        ClanMember leader = new() { UserId = 1, Login = "Alda", Post = "Herald" }, herald = new() { UserId = 2, Login = "Pip", Post = "Herald" }, recruit = new() { UserId = 3, Login = "Crumb" };
        // The leader has all ten rights whatever the office says, and is named first and only once
        // though also a Herald. Rights that no office gives, such as 4, are the leader's alone. A
        // member without a post has an empty set, not null.
        var offices = new ClanOffices(new() { Leader = new() { UserId = 1, Login = "Alda" } }, [new() { Name = "Herald", Rights = [3, 7] }], [leader, herald, recruit]);
        Assert.Equal("Alda, Pip", offices.WhoMay(3));
        Assert.Equal("Alda", offices.WhoMay(4));
        Assert.Equal("Alda", offices.WhoMay(0));
        Assert.Equal(10, offices.RightsOf(leader)!.Count);
        Assert.Empty(offices.RightsOf(recruit)!);
    }

    /// <summary>
    /// The last number is the highest index and not a count, so 50 itself is valid and the step
    /// after it leads to 0.
    /// </summary>
    [Theory]
    [InlineData(50, 1, 0)]
    [InlineData(0, -1, 50)]
    [InlineData(7, 1, 8)]
    public void Behind_the_last_sign_comes_the_first(int from, int step, int to) => Assert.Equal(to, ClanImageEditor.ModifyIndex(from, step, 50));
}
