/*
 * Checks rules that need no running game: which client versions are too old, how long ago a hero
 * was played, what is wrong with a new account, which networks are attached and which news can be
 * shown. Each test calls one rule with plain values and compares what it returns.
 */
using Ostrel.Client.Entry;
using Ostrel.Engine;

namespace Ostrel.Tests.Entry;

/// <summary>Small rules of the first screen.</summary>
public sealed class EntryRulesTests
{
    /// <summary>
    /// 20314 is version 2.3.14, as 2 * 10000 + 3 * 100 + 14. The oldest version allowed is itself
    /// let in, while 2.3.15 makes 20315 and shuts this client out. A line with two equals signs is
    /// passed over and the next one counts. The line for IOS has no say here.
    /// </summary>
    [Theory]
    [InlineData("ANDROID=2.3.14", true)]
    [InlineData("ANDROID=2.3.15", false)]
    [InlineData("IOS=9.9.9\r\nandroid=0.0.1", true)]
    [InlineData("ANDROID=1=2\nANDROID=9.0.0", false)]
    [InlineData("ANDROID=9.0", true)] // a version that can't be read is accepted
    [InlineData("ANDROID=x.y.z", true)]
    [InlineData("IOS=9.9.9", true)]
    [InlineData("", true)]
    public void The_list_of_oldest_clients_lets_in_whom_it_does_not_name(string file, bool isAccepted) =>
        Assert.Equal(isAccepted, MinimumVersion.ValidateClientVersion(file, 20314));

    /// <summary>
    /// Elapsed time counts, not the date: 23 hours before noon is the day before in UTC, yet still
    /// "today". 7 * 24 + 23 hours are seven whole days and "recently", 14 days are "week", and 15
    /// are "longago". A time in the future is "today".
    /// </summary>
    [Theory]
    [InlineData(-1, "today")]
    [InlineData(23, "today")]
    [InlineData(36, "yesterday")]
    [InlineData(7 * 24 + 23, "recently")]
    [InlineData(14 * 24, "week")]
    [InlineData(15 * 24, "longago")]
    public void Heroes_were_played_as_long_ago_as_people_say(int hours, string text)
    {
        var now = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal("character.lastplayed." + text, LastPlayed.Of(new DateTimeOffset(now.AddHours(-hours)).ToUnixTimeMilliseconds(), now).Text);
        Assert.Equal("character.lastplayed.longago", LastPlayed.Of(0, now).Text);
        // This number of milliseconds is far beyond what a date can hold, and must give an answer
        // instead of an exception.
        Assert.Equal("character.lastplayed.today", LastPlayed.Of(long.MaxValue, now).Text);
    }

    /// <summary>
    /// The checks run in order and the first fault wins, so a blank address hides the empty
    /// password behind it. Blanks around an address are ignored, but in a password they count:
    /// "12345678 " does not repeat "12345678". Eight characters are enough, seven are not.
    /// </summary>
    [Theory]
    [InlineData("marigold@example.com", "12345678", "12345678", null)]
    [InlineData(" a_b.c@my-house.com ", "12345678 ", "12345678 ", null)]
    [InlineData("o'hara+ostrel@mail.example.photography", "12345678", "12345678", null)]
    [InlineData("марта@почта.рф", "12345678", "12345678", null)]
    [InlineData("a..b@example.com", "12345678", "12345678", "wrong_email")]
    [InlineData("a@b@example.com", "12345678", "12345678", "wrong_email")]
    [InlineData("marigold@example", "12345678", "12345678", "wrong_email")]
    [InlineData(" ", "", "", "empty_email")]
    [InlineData("marigold@example.c", "12345678", "12345678", "wrong_email")]
    [InlineData("marigold@example.com", "1234567", "1234567", "small_password")]
    [InlineData("marigold@example.com", "12345678", "", "empty_confirm_password")]
    [InlineData("marigold@example.com", "12345678", "12345678 ", "wrong_confirm_password")]
    public void A_new_account_is_checked_field_by_field(string email, string password, string again, string? fault) => Assert.Equal(fault,
        (Credentials.FaultOfNewEmail(email) ?? Credentials.FaultOfNewPassword(password) ?? Credentials.FaultOfRepeated(again, password))?.Split('.')[^1]);

    [Fact]
    public void Networks_are_told_by_their_own_bits()
    {
        // The second argument is a mask in which each network has its bit. Values without a bit
        // throw, rather than give a mask that could be mistaken for an answer.
        Assert.True(ESocialNetworkExtention.IsNetworkAttached(ESocialNetwork.GOOGLE, 512));
        Assert.False(ESocialNetworkExtention.IsNetworkAttached(ESocialNetwork.GOOGLE, 1024));
        Assert.False(ESocialNetworkExtention.IsNetworkAttached(ESocialNetwork.VKONTAKTE, 4));
        foreach (var network in new[] { ESocialNetwork.UNKNOWN, (ESocialNetwork)6, (ESocialNetwork)(-1) })
            Assert.Throws<ArgumentOutOfRangeException>(() => ESocialNetworkExtention.GetMaskBySocialNetwork(network));
    }

    /// <summary>
    /// "Success" must be spelt exactly so, and an item must be there. Text that is not JSON gives
    /// null like any other bad answer, without an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"Success","item":{"header":"A","text":"B","date":1700000000,"url":""}}""", "A")]
    [InlineData("""{"result":"success","item":{"header":"A"}}""", null)]
    [InlineData("""{"result":"Success"}""", null)]
    [InlineData("<html>", null)]
    [InlineData("null", null)]
    public void Only_good_news_are_news(string json, string? header) => Assert.Equal(header, NewsTarvoResponse.ParseFromJson(json, new Log())?.Header);
}
