/*
 * Covers the life of a clan through its requests: founding, invitations, roles, relations,
 * attacks, the mine, and the end when its last member leaves. Anna founds and leads, Boris is the
 * outsider or newcomer, and the local clans and heroes of the world are the other side. The
 * helpers return the text of a refusal or null, so a test can check either. Time starts at noon on
 * 01.03.2026 and moves only when a test passes it, which the tests with hours rely on.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class ClanTests
{
    private const int LateArrivals = 1, SoupFirst = 2, NightShift = 3, Neleya = 9004;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public ClanTests() => (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));

    private Clans Clans => _village.World.Get<Clans>();
    /// <summary>
    /// Looked up anew at each use, and null once Anna has left, so tests that need the clan
    /// afterwards keep it in a variable first.
    /// </summary>
    private Clan Own => Clans.Of(_anna.Hero.UserId)!;

    /// <summary>
    /// Gives null when the request succeeded and otherwise the reason for the refusal. It asserts
    /// nothing, so a caller that ignores the result won't notice a failed step.
    /// </summary>
    private static string? Try(Visitor who, short request, object? message, short response) =>
        who.Ask<BooleanStringMessage>(request, message, response) is { Success: false } refused ? refused.Message : null;

    private string? Found(string name) => Try(_anna, CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = name }, CREATE_CLAN_RESPONCE);
    private static string? Join(Visitor who, int clan) => Try(who, ENTERCLAN_REQUEST, new SingleIntMessage(clan), CLAN_RESPONCE);
    private static string? Leave(Visitor who, int? member = null) => Try(who, LEAVECLAN_REQUEST, new OptionalIntMessage { Value = member }, CLAN_RESPONCE);
    /// <summary>
    /// Null means only that the invitation went out. A local hero answers some seconds later and
    /// may decline.
    /// </summary>
    private string? Invite(string name) => Try(_anna, ADD_CANDIDATE_REQUEST, new TextMessage(name), ADD_CANDIDATE_RESPONCE);

    private void TakeIn()
    {
        Found("Three Hats");
        Invite("Boris");
        Join(_boris, Own.Id);
    }

    [Fact]
    public void A_clan_is_founded_joined_by_invitation_and_left()
    {
        Assert.Contains("letters", Found("ab"));
        // Signs and line breaks don't count towards the length: only one letter is left of this
        // name.
        Assert.Contains("letters", Found("<<>a\n>"));
        // Names are compared without regard to case, so this one belongs to a local clan.
        Assert.Contains("already", Found("soup first"));
        Assert.Null(Found("Three Hats"));
        // Here the name is free, but Anna already has a clan.
        Assert.Contains("already", Found("Four Hats"));
        Assert.True(_anna.Heard<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE).Last() is { IsLeader: true, ClanId: not null });
        Assert.Contains("invitation", Join(_boris, Own.Id));
        // The second try is refused like the first, but the leader must not be told again, as the
        // next check shows.
        Assert.Contains("invitation", Join(_boris, Own.Id));
        Assert.Single(_anna.Lines(), line => line.Text!.Contains("Boris would like to join"));
        Assert.Null(Invite("boris"));
        Assert.Contains(_boris.Lines(), line => line.Who == "Anna" && line.Text!.Contains("Three Hats"));
        Assert.Null(Join(_boris, Own.Id));
        // A leader can't go while others remain. Further down, when Boris has been sent away, the
        // same request succeeds and the clan ends with her.
        Assert.Contains("Hand the clan over", Leave(_anna));
        Assert.NotNull(Leave(_boris, _anna.Hero.UserId));   // a newcomer can't send members away
        Join(_village.Join("Vera"), Own.Id);
        Assert.Single(_anna.Lines(), line => line.Text!.Contains("Vera would like to join"));
        Assert.DoesNotContain(_boris.Lines(), line => line.Text!.Contains("Vera would like to join")); // nor let players in
        Assert.Null(Leave(_anna, _boris.Hero.UserId));
        Assert.Contains(_boris.Lines(), line => line.Who == "Anna" && line.Text!.Contains("without you"));
        Assert.Null(_boris.Heard<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE).Last().ClanId);
        Assert.Null(Leave(_anna));
        Assert.DoesNotContain(Clans.All, clan => clan.Name.English == "Three Hats");
    }

    [Fact]
    public void Local_clans_take_everybody_from_their_level_on()
    {
        Assert.Contains("level 5", Join(_anna, SoupFirst));
        _anna.Hero.Level = 1;
        Assert.Null(Join(_anna, LateArrivals));
        _anna.Say(CLAN_CHAT_REQUEST, new ClanChatRequestMessage("hello", false));
        Assert.Contains((EChatMessageType.MSG_CLAN, "Anna", "hello"), _anna.Lines());
        // Boris isn't in the clan, so its talk must not reach him.
        Assert.Empty(_boris.Lines());
    }

    [Fact]
    public void Others_see_a_new_level_and_a_new_clan_beside_the_name()
    {
        // Boris sees Anna with her old level first, so the second line has to bring him the new
        // one.
        _anna.Write(EChatMessageType.MSG_COMMON, "Watch this");
        _anna.Hero.Level = 4;
        _anna.Write(EChatMessageType.MSG_COMMON, "Seen?");
        Assert.Equal((4, null), Seen());
        // Nothing is said after the founding: the emblem has to reach Boris by itself.
        Found("Three Hats");
        Assert.Equal((4, Own.Emblem), Seen());

        (int, int?) Seen() => _boris.Heard<GamersUpdateResponseMessage>(GAMERS_UPDATE).Last(news => news.UserId == _anna.Hero.UserId).UserInfo is { } row ? (row.Level, row.ClanIconCode) : default;
    }

    [Fact]
    public void Members_see_at_once_what_others_change()
    {
        TakeIn();
        // Boris asks for the list once. The one checked further down, with his new role in it, has
        // to come unasked.
        _boris.Say(CLAN_MEMBERS_REQUEST, new SingleIntMessage(0));
        _anna.Say(CREATE_CLAN_POST_REQUEST, new CreateClanPostRequestMessage(5, "Hat Keeper") { Rights = [4, 5, 99] });
        var role = Own.Roles.Find(role => role.Name.English == "Hat Keeper")!;
        // Of the three rights asked for only 4 is kept; the others are dropped without a refusal.
        Assert.Equal([4], role.Rights);
        _anna.Say(CREATE_CLAN_POST_REQUEST, new CreateClanPostRequestMessage(60, "Chief Cook"));
        var roles = _anna.Ask<ClanPostsResponseMessage>(CLAN_POSTS_REQUEST, new EmptyMessage(), CLAN_POSTS_RESPONCE).Posts;
        // Roles are sorted by falling prestige. A new clan has 100, 50 and 1, and the two created
        // here, 5 and 60, are put in their places.
        Assert.Equal([100, 60, 50, 5, 1], roles.Select(static one => one.Prestige));
        Assert.Null(Try(_anna, CHANGE_USER_POST_REQUEST, new TwoIntMessage(_boris.Hero.UserId, role.Id), CHANGE_USER_POST_RESPONCE));
        Assert.Equal("Hat Keeper", _boris.Heard<ClanMembersResponseMessage>(CLAN_MEMBERS_RESPONCE).Last().Members[1].Post);
        Assert.Equal([4], _boris.Heard<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE).Last().Rights);
        Assert.Contains("still has this role", Try(_anna, REMOVE_CLAN_POST_REQUEST, new SingleIntMessage(role.Id), REMOVE_CLAN_POST_RESPONCE));
        Assert.NotNull(Try(_boris, CHANGE_POST_RIGHTS_REQUEST, new ClanPostsResponseMessage { Posts = [new() { Id = role.Id, Rights = [1] }] }, CHANGE_POST_RIGHTS_RESPONCE));

        // The first role is the leader's and can't be given like others; it passes on only by the
        // request below, which makes the old leader a plain member.
        Assert.Contains("Make leader", Try(_anna, CHANGE_USER_POST_REQUEST, new TwoIntMessage(_boris.Hero.UserId, Own.Roles[0].Id), CHANGE_USER_POST_RESPONCE));
        Assert.Null(Try(_anna, CHANGE_CLAN_LEADER_REQUEST, new SingleIntMessage(_boris.Hero.UserId), CHANGE_CLAN_LEADER_RESPONSE));
        Assert.True(_boris.Heard<ClanRightsResponseMessage>(CLAN_RIGHTS_RESPONCE).Last().IsLeader);
        Assert.Equal("Member", Own.RoleOf(_anna.Hero.UserId).Name.English);
    }

    [Fact]
    public void A_worse_relation_begins_at_once_and_a_better_one_takes_time()
    {
        Found("Three Hats");
        Assert.Null(Relate(SoupFirst, ClanRelationKind.War));
        Assert.Equal(ClanRelationKind.War, Clans.Between(Own.Id, SoupFirst));
        // From war there is no direct way to an alliance; neutrality has to come between.
        Assert.Contains("Neutrality", Relate(SoupFirst, ClanRelationKind.Alliance));
        Assert.Null(Relate(SoupFirst, ClanRelationKind.Neutrality));
        // The request was accepted, but war goes on for ten minutes. The test passes one second
        // more to be beyond the limit.
        Assert.Equal(ClanRelationKind.War, Clans.Between(Own.Id, SoupFirst));
        _village.Pass(TimeSpan.FromMinutes(10, 1));
        Assert.Equal(ClanRelationKind.Neutrality, Clans.Between(Own.Id, SoupFirst));
        // Neutrality no longer stands in the way, so this refusal comes from another condition,
        // the one that names 740.
        Assert.Contains("740", Relate(SoupFirst, ClanRelationKind.Alliance));

        string? Relate(int clan, ClanRelationKind kind) => Try(_anna, CHANGE_CLAN_RELATION_REQUEST, new TwoIntMessage(clan, (int)kind), CHANGE_CLAN_RELATION_RESPONCE);
    }

    /// <summary>
    /// Today is 01.03.2026, so the second date is too early. Midnight of the right day and text
    /// that is no date get the same refusal.
    /// </summary>
    [Theory]
    [InlineData("02.03.2026 13:00", null)]
    [InlineData("01.03.2026 13:00", "for tomorrow")]
    [InlineData("02.03.2026 0:00", "for tomorrow")]
    [InlineData("soon", "for tomorrow")]
    public void Rivals_are_attacked_at_an_hour_of_the_next_day(string date, string? fault)
    {
        Found("Three Hats");
        Clans.Relate(Own.Id, NightShift, ClanRelationKind.Rivalry);
        var answer = Declare(date);
        if (fault is not null) Assert.Contains(fault, answer);
        else
        {
            Assert.Null(answer);
            // The same attack can't be declared twice.
            Assert.Contains("already", Declare(date));
            Assert.Equal(date, Assert.Single(_anna.Ask<ClanAttackListResponseMessage>(CLAN_ATTACK_LIST_REQUEST, null, CLAN_ATTACK_LIST_RESPONCE).Attacks).Date);
        }

        string? Declare(string when) => Try(_anna, DECLARE_ATTACK_REQUEST, new IntegerStringMessage(NightShift) { Message = when }, DECLARE_ATTACK_RESPONCE);
    }

    [Theory]
    [InlineData(0.0, false, true)]
    [InlineData(0.45, false, true)]
    [InlineData(0.45, true, false)] // the wall makes one attack in ten fail
    public void An_attack_to_which_nobody_came_is_decided_by_a_coin_and_may_bring_the_mine(double fallen, bool hasWall, bool brings)
    {
        const int wall = 4;
        Found("Three Hats");
        // The same roll of 0.45 wins without the wall and loses with it, which shows that the wall
        // shifts the limit.
        if (hasWall) _village.World.Get<Mine>().Standing.Add(wall);
        Clans.Relate(Own.Id, NightShift, ClanRelationKind.Rivalry);
        Clans.Attacks.Add(new(Own.Id, NightShift, _village.World.Now.AddHours(1)));
        var before = Clans.Find(NightShift)!.Rating;
        _village.Pass(TimeSpan.FromHours(1, seconds: 5));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("this hour"));
        // Loaded after the attack has begun and just before the hour in which it is decided. With
        // 400 equal rolls it doesn't matter how many others are made before the coin.
        _village.Dice.Load([.. Enumerable.Repeat(fallen, 400)]);
        _village.Pass(TimeSpan.FromHours(1));
        // The loser pays a tenth of its own rating: NightShift's if the attack succeeds, otherwise
        // 30 of Anna's 300. After a failure the mine stays with NightShift.
        var expected = brings ? (Own.Id, 300 + before / 10, before - before / 10) : (NightShift, 300 - 30, before + 30);
        Assert.Equal(expected, (Clans.MineHolder, Own.Rating, Clans.Find(NightShift)!.Rating));
    }

    [Fact]
    public void Whoever_has_taken_the_mine_needs_no_attack_tomorrow()
    {
        Found("Three Hats");
        Clans.Relate(Own.Id, NightShift, ClanRelationKind.War);
        var (ours, theirs) = (new Clans.Attack(Own.Id, NightShift, _village.World.Now.AddDays(1)), new Clans.Attack(NightShift, Own.Id, _village.World.Now.AddDays(1)));
        Clans.Attacks.AddRange([ours, theirs]);
        _village.World.Part<ClanAttacksPart>().Wars.End(Own, Clans.Find(NightShift)!, attackerWins: true);
        // Only the winner's own attack is dropped, as it holds the mine now. The other clan may
        // still come to take it back.
        Assert.Equal(theirs, Assert.Single(Clans.Attacks));
        Assert.Contains(_anna.Lines(), static line => line.Text!.StartsWith("The announced attack is off", StringComparison.Ordinal));
    }

    [Fact]
    public void The_last_one_takes_home_what_is_left_and_the_mine_finds_other_holders()
    {
        const int splinter = 1112, bow = 101;
        Found("Three Hats");
        // Both are read after the founding and before the leaving: Own would be null later, and
        // the silver must be that from before the payout.
        var (own, silver) = (Own, _anna.Hero.Money.Talls);
        own.Earn(_village.World, silver: 50, crystals: 3);
        TreasuryWindow.Of(_village.World, own).Give(bow);
        Clans.MineHolder = own.Id;
        Clans.Attacks.Add(new(own.Id, NightShift, _village.World.Now.AddHours(1)));
        Assert.Null(Leave(_anna));
        // The treasury goes to the last member: silver as it is, each crystal as a splinter, and
        // the bow as a thing.
        Assert.Equal((silver + 50, 3, 1), (_anna.Hero.Money.Talls, _anna.Hero.Things.Count(splinter), _anna.Hero.Things.Count(bow)));
        Assert.Equal(NightShift, Clans.MineHolder);
        // The attack comes due when its clan no longer exists, and must pass without an error in
        // the log.
        _village.Pass(TimeSpan.FromHours(2));
        Assert.DoesNotContain(_village.Log, line => line.StartsWith("Something in the world failed", StringComparison.Ordinal));
    }

    [Fact]
    public void A_clan_that_was_given_up_during_its_fight_wins_nothing()
    {
        Found("Three Hats");
        var own = Own;
        Leave(_anna);
        // The clan object is still at hand but no longer among the clans, so its victory must not
        // give it the mine.
        _village.World.Part<ClanAttacksPart>().Wars.End(own, Clans.Find(NightShift)!, attackerWins: true);
        Assert.Equal(NightShift, Clans.MineHolder);
    }

    [Fact]
    public void Whoever_is_attacked_hears_of_it()
    {
        Found("Three Hats");
        // War with all three, so whichever local clan sets out in the evening has Anna's among its
        // enemies.
        foreach (var clan in (int[])[LateArrivals, SoupFirst, NightShift]) Clans.Relate(Own.Id, clan, ClanRelationKind.War);
        Own.Rating = 9999;
        _village.Pass(TimeSpan.FromHours(8, seconds: 5)); // at eight in the evening
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("attack your clan this hour"));
    }

    [Fact]
    public void A_local_hero_may_join_and_then_talks_in_the_clan()
    {
        Found("Three Hats");
        Assert.Null(Invite("Neleya"));
        // Local heroes need a few seconds to answer. Neleya declines and stays in NightShift, and
        // Anna reads who is still free.
        _village.Pass(TimeSpan.FromSeconds(8));
        Assert.Contains(_anna.Lines(), line => line.Who == "Neleya");
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("Still without one") && line.Text.Contains("Hazard"));
        // A misspelt name is refused with a similar one as a hint.
        Assert.Contains("Hazard", Invite("Hazzard"));
        Assert.Equal(NightShift, Clans.Of(Neleya)!.Id);

        var hazard = _village.World.Part<CrowdPart>().Find("Hazard")!; // a companion of Anna's isn't taken by another player
        _village.World.Part<TroopsPart>().Ask(hazard, _anna.Hero, "yes", isFaceToFace: true);
        // Fixed rolls keep the answer from depending on chance.
        _village.Dice.Load([.. Enumerable.Repeat(0.5, 100)]);
        Assert.Null(Invite("Hazard"));
        _village.Pass(TimeSpan.FromSeconds(8));
        Assert.Equal(Own, Clans.Of(hazard.Id));
        // Hazard has a clan now, so the hint no longer offers that name.
        Assert.DoesNotContain("Hazard", Invite("Hazzard"));
    }

    /// <summary>Iskra names local heroes without a clan to players who look for members.</summary>
    [Fact]
    public void Whoever_has_no_clan_comes_when_he_is_invited_at_night_in_the_morning()
    {
        _anna.Hero.Level = 2;
        Found("Three Hats");
        // Noon and 11.5 hours make 23:30, when Hazard still answers at once and Fanfare puts it
        // off until 7:14.
        _village.Pass(TimeSpan.FromHours(11.5)); // from noon
        foreach (var name in (string[])["Hazard", "Fanfare"]) Assert.Null(Invite(name));
        _village.Pass(TimeSpan.FromSeconds(8));
        var (hazard, fanfare) = (_village.World.Part<CrowdPart>().Find("Hazard")!.Id, _village.World.Part<CrowdPart>().Find("Fanfare")!.Id);
        Assert.Equal((Own, null), (Clans.Of(hazard), Clans.Of(fanfare)));
        Assert.Contains("7:14", _anna.Lines().Last(static line => line.Who == "Fanfare").Text);
        // Passes the time up to 7:13 the next morning: 31:13 less the present 23:30:08 is 7:42:52.
        // Fanfare isn't in the clan yet, and two minutes later, at 7:15, is.
        _village.Pass(new TimeSpan(24 + 7, 13, 0) - _village.World.LocalNow.TimeOfDay);
        Assert.Null(Clans.Of(fanfare));
        _village.Pass(TimeSpan.FromMinutes(2));
        Assert.Equal(Own, Clans.Of(fanfare));
    }
}
