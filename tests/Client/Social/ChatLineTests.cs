/*
 * Checks how a chat message becomes a line of rich text with links, which tab it is read in, and
 * to whom a written line is sent. Read builds the message and the reader, and ChatContent turns
 * them into Text, Body and Links. ChatRoutes works without any line: it maps a message type to a
 * tab, and a tab with its addressee to a type. In the COMBAT tab a line goes to the team while a
 * fight is on, unless its addressee is not on the player's side, as with 8; then, or without a
 * fight, it is common.
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Social;

public sealed class ChatLineTests
{
    private const int Me = 9;

    [Fact]
    public void A_private_line_tells_who_writes_to_whom_and_leads_to_both()
    {
        // The links come in the order of the text, sender before receiver, with ids that follow
        // each other. The expected text is built from the ids found, so it holds whatever number
        // the first one gets.
        var line = Read(EChatMessageType.MSG_PRIVATE, "hi :-)", to: true);
        Assert.Equal([7, Me], line.Links.Select(link => ((PlayerChatLink)link).PlayerId));
        var (bob, ann) = (line.Links[0].Id, line.Links[1].Id);
        Assert.Equal(bob + 1, ann);
        Assert.Equal("<color=#FFFFFF>[12:00:01]</color> " +
            $"<link={bob}><u><color=#88B8FF>Bob</color></u></link><link={ann}><u> » <color=#4EFF00>Ann</color></u></link>: hi <sprite name=\"idiotic_smile\"/>", line.Text);
        Assert.True(line.IsForReader);
    }

    [Fact]
    public void What_players_write_is_no_markup()
    {
        // Every opening bracket a player writes becomes <lt>, while closing ones may stay: "<b>"
        // ends up as "<lt>b>". Smileys have to be replaced after that, or the brackets of their
        // own sprite tags would be escaped too.
        const string forged = "<link=1><size=300%>Bob</size></link>:-8) <b>";
        Assert.EndsWith(": <lt>link=1><lt>size=300%>Bob<lt>/size><lt>/link><sprite name=\"128_10\"/> <lt>b>", Read(EChatMessageType.MSG_COMMON, forged).Body);
        Assert.Contains("<lt>size=300%>", Read(EChatMessageType.MSG_GLOBAL, forged).Body);
    }

    [Fact]
    public void The_story_of_a_fight_has_colours_and_fighters()
    {
        // Tag names are read in any case, class names only in small letters. So SPAN with 'cs' is
        // styled, but 'CS' finds no style, comes out as its own name and still gets the closing
        // tags. A <br> becomes a line break, except at the end, where it is dropped. The data-id
        // gives the link its player.
        var line = Read(EChatMessageType.MSG_SYSTEM, "A <span class='cu' data-id='12'>Rolf</span> casts <SPAN class='cs'>Fire</span><span class='CS'>x</span><br>and<br>");
        var rolf = Assert.IsType<PlayerChatLink>(Assert.Single(line.Links));
        Assert.Equal((12, "Rolf"), (rolf.PlayerId, rolf.Login));
        Assert.Equal($"A <link={rolf.Id}><u><color=#FF8884>Rolf</color></u></link> casts <i><color=#00D8FF>Fire</color></i>CSx</color></i>\nand", line.Text);
    }

    [Fact]
    public void A_notice_leads_to_the_tournaments_when_its_first_address_says_so()
    {
        // Only the first address decides, compared in just this spelling. The second makes no link
        // of its own, as Assert.Single proves.
        var message = new ChatResponseMessage { Type = (int)EChatMessageType.MSG_INFO, Time = "12:00", Text = "Join", Urls = [new() { Url = "TUORNAMENT" }, new() { Url = "else" }] };
        var line = new ChatContent(message, new(Me, "Ann"));
        Assert.Equal($"<b><color=#FF8884>[12:00] <link={Assert.IsType<TournamentChatLink>(Assert.Single(line.Links)).Id}><u>Join</u></link></color></b>", line.Text);
    }

    [Fact]
    public void A_tab_keeps_the_last_150_lines()
    {
        var tab = new ChatContentHolder();
        // One line more than fits, so "1" falls out at the front and the newest stands last.
        for (var i = 1; i <= 151; i++) tab.AddMessage(new() { Text = $"{i}" }, new(Me, "Ann"));
        Assert.Equal(("2", "151", 150), (tab.Content[0].Message.Text, tab.Content[^1].Message.Text, tab.Content.Count));
    }

    /// <summary>
    /// Between them the rows name each type from -1 to 13 once. Types without a tab of their own
    /// are read in GENERAL, and so is -1.
    /// </summary>
    [Theory]
    [InlineData(EChatTab.GENERAL, -1, 0, 1, 5, 7, 8, 10, 13)]
    [InlineData(EChatTab.PRIVATE, 2)]
    [InlineData(EChatTab.COMBAT, 3)]
    [InlineData(EChatTab.CLAN, 4)]
    [InlineData(EChatTab.ALIANCE, 6)]
    [InlineData(EChatTab.TEAM, 9)]
    [InlineData(EChatTab.FIND_GROUP, 11)]
    [InlineData(EChatTab.TROOP, 12)]
    public void Lines_are_read_in_the_tab_of_their_kind(EChatTab tab, params int[] types) =>
        Assert.All(types, type => Assert.Equal(tab, ChatRoutes.GetMessageTab(type)));

    /// <param name="to">The addressee: 7 stands on the player's side in the fight, if there is one.</param>
    [Theory]
    [InlineData(EChatTab.GENERAL, false, null, true, EChatMessageType.MSG_COMMON, EChatTab.GENERAL)]
    [InlineData(EChatTab.GENERAL, true, 7, false, EChatMessageType.MSG_PRIVATE, EChatTab.PRIVATE)]
    [InlineData(EChatTab.CLAN, false, null, false, EChatMessageType.MSG_CLAN, EChatTab.CLAN)]
    [InlineData(EChatTab.ALIANCE, false, null, false, EChatMessageType.MSG_ALLIANCE, EChatTab.ALIANCE)]
    [InlineData(EChatTab.COMBAT, false, null, true, EChatMessageType.MSG_TEAM, EChatTab.TEAM)]
    [InlineData(EChatTab.COMBAT, false, 7, true, EChatMessageType.MSG_TEAM, EChatTab.TEAM)]
    [InlineData(EChatTab.COMBAT, false, 8, true, EChatMessageType.MSG_COMMON, EChatTab.GENERAL)]
    [InlineData(EChatTab.COMBAT, false, null, false, EChatMessageType.MSG_COMMON, EChatTab.GENERAL)]
    [InlineData(EChatTab.TEAM, false, null, false, EChatMessageType.MSG_TEAM, EChatTab.TEAM)]
    [InlineData(EChatTab.PRIVATE, false, 7, false, EChatMessageType.MSG_PRIVATE, EChatTab.PRIVATE)]
    [InlineData(EChatTab.PRIVATE, false, null, false, EChatMessageType.MSG_COMMON, EChatTab.GENERAL)]
    [InlineData(EChatTab.FIND_GROUP, false, null, false, EChatMessageType.MSG_FIND_GROUP, EChatTab.FIND_GROUP)]
    [InlineData(EChatTab.TROOP, false, null, false, EChatMessageType.MSG_TROOP, EChatTab.TROOP)]
    public void What_is_written_goes_to_those_who_are_meant(EChatTab tab, bool isPrivate, int? to, bool isFighting, EChatMessageType type, EChatTab shown) =>
        Assert.Equal(new ChatRoute(type, shown), ChatRoutes.Of(tab, isPrivate, to, isFighting ? static id => id == 7 : null));

    /// <summary>
    /// The reader is Ann with the id 9, and nobody counts as her ally. System messages have no
    /// sender, all others come from Bob with the id 7. Only with "to" is the reader also the
    /// addressee.
    /// </summary>
    private static ChatContent Read(EChatMessageType type, string text, bool to = false) => new(new()
    {
        Type = (int)type, Time = "12:00:01", SenderId = type == EChatMessageType.MSG_SYSTEM ? 0 : 7, Sender = type == EChatMessageType.MSG_SYSTEM ? "" : "Bob", Text = text,
        ReceiverId = to ? Me : null, Receiver = to ? "Ann" : null,
    }, new(Me, "Ann", IsAlly: _ => false));
}
