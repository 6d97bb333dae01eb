/*
 * Checks what players read and see when a clan acts: lists pushed to those in the hall, news in
 * the clan channel, and news kept for those who were away. The constructor puts Anna and Boris in
 * the hall before either founds a clan, so the lists they get afterwards come without a request.
 * Tests then act through requests, or change the world directly where a rule or a long wait would
 * stand in the way.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>What one clan does, the other sees: two players with a clan each.</summary>
public sealed class ClanNewsTests
{
    private const int HallOfBanners = 83;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public ClanNewsTests()
    {
        (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));
        foreach (var visitor in new[] { _anna, _boris })
        {
            // The order matters: both stand in the hall with the list open before the first clan
            // is founded, so each founding has to reach them.
            _village.World.Part<PlacesPart>().Enter(visitor.Hero, HallOfBanners);
            visitor.Say(MAP_LOADED_REQUEST);
            visitor.Say(CLAN_LIST_REQUEST);
        }
        Found(_anna, "Three Hats");
        Found(_boris, "Two Left Boots");
    }

    private Clans Clans => _village.World.Get<Clans>();
    private Clan ClanOf(Visitor who) => Clans.Of(who.Hero.UserId)!;

    private static void Found(Visitor who, string name) => Do(who, CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = name }, CREATE_CLAN_RESPONCE);
    private static void Do(Visitor who, short request, object message, short response) => Assert.Null(who.Ask<BooleanStringMessage>(request, message, response).Message);

    /// <summary>
    /// Looks only at the newest list the player got, and gives null if the clan isn't in it.
    /// </summary>
    private static ClanMessage? Seen(Visitor who, string clan) =>
        who.Heard<ClanListResponseMessage>(CLAN_LIST_RESPONCE).Last().Clans.Find(row => row.Name == clan);

    /// <summary>The news of his clan that a player has read.</summary>
    private static string[] NewsOf(Visitor who) => [.. who.Lines().Where(line => line is { Channel: EChatMessageType.MSG_CLAN, Who: null }).Select(line => line.Text!)];

    private void Relate(ClanRelationKind kind) =>
        Do(_anna, CHANGE_CLAN_RELATION_REQUEST, new TwoIntMessage(ClanOf(_boris).Id, (int)kind), CHANGE_CLAN_RELATION_RESPONCE);

    [Fact]
    public void Whoever_stands_in_the_hall_sees_new_clans_and_emblems()
    {
        Assert.Equal(7, Seen(_boris, "Three Hats")?.IconCode);
        Do(_anna, CHANGE_CLAN_ICON_REQUEST, new SingleIntMessage(9), CHANGE_CLAN_ICON_RESPONSE);
        Assert.Equal(9, Seen(_boris, "Three Hats")?.IconCode);
        _village.World.Part<PlacesPart>().Enter(_boris.Hero, PlacesPart.Windford);
        var lists = _boris.Heard<ClanListResponseMessage>(CLAN_LIST_RESPONCE).Count();
        Do(_anna, CHANGE_CLAN_ICON_REQUEST, new SingleIntMessage(11), CHANGE_CLAN_ICON_RESPONSE);
        // The count stays the same because Boris has left the hall, so the new emblem 11 isn't
        // sent to him.
        Assert.Equal(lists, _boris.Heard<ClanListResponseMessage>(CLAN_LIST_RESPONCE).Count());
    }

    [Fact]
    public void Both_clans_are_told_of_a_rivalry_an_offer_and_an_attack()
    {
        Relate(ClanRelationKind.Rivalry);
        Do(_anna, DECLARE_ATTACK_REQUEST, new IntegerStringMessage(ClanOf(_boris).Id) { Message = "02.03.2026 13:00" }, DECLARE_ATTACK_RESPONCE);
        Relate(ClanRelationKind.Neutrality);
        // Collection checks number and order too: Boris reads three lines, but Anna gets none
        // about the offer she made herself.
        Assert.Collection(NewsOf(_boris), line => Assert.Contains("Three Hats are rivals", line), line => Assert.Contains("attack your clan: 02.03 13:00", line), line => Assert.Contains("neutrality", line));
        Assert.Collection(NewsOf(_anna), line => Assert.Contains("Attacks are announced a day ahead", line), line => Assert.Contains("02.03 13:00", line));
        Do(_boris, ACCEPT_AGREEMENT_REQUEST, new TwoIntMessage(Clans.Offers[0].Id, 1), ACCEPT_AGREEMENT_RESPONCE);
        Assert.Contains("are neutral now", NewsOf(_anna)[^1]);
    }

    [Fact]
    public void Local_members_have_a_word_for_a_war()
    {
        const int lateArrivals = 1, soupFirst = 2;
        var vera = _village.Join("Vera");
        vera.Hero.Level = 1;
        Do(vera, ENTERCLAN_REQUEST, new SingleIntMessage(lateArrivals), CLAN_RESPONCE);
        _village.Pass(TimeSpan.FromSeconds(10));
        // Ten seconds let the talk about Vera's arrival run out, so that only lines spoken after
        // the declaration of war are looked at.
        var before = vera.Lines().Count();
        _village.World.Part<ClanRelationsPart>().Relate(Clans.Find(lateArrivals)!, Clans.Find(soupFirst)!, ClanRelationKind.War);
        _village.Pass(TimeSpan.FromSeconds(10));
        // A name in Who tells a member's own words from the clan news, where it is null.
        Assert.Contains(vera.Lines().Skip(before), line => line.Channel == EChatMessageType.MSG_CLAN && !string.IsNullOrEmpty(line.Who));
    }

    [Fact]
    public void Whoever_was_away_reads_it_once_and_nothing_that_is_over()
    {
        _boris.Lose();
        Relate(ClanRelationKind.Rivalry);
        // Added directly, since a request would be refused for an hour of the same day.
        Clans.Attacks.Add(new(ClanOf(_anna).Id, ClanOf(_boris).Id, _village.World.Now.AddHours(1)));
        // With rolls of 0 the attacker wins a fight to which nobody came, so Boris's clan is sure
        // to lose.
        _village.Dice.Load([.. Enumerable.Repeat(0.0, 400)]);
        _village.Pass(TimeSpan.FromHours(2, seconds: 5));
        Assert.Contains(NewsOf(_anna), line => line.Contains("this hour"));
        var boris = _boris.Return();
        boris.Say(MAP_LOADED_REQUEST);
        // The attack began and ended while he was away, so he reads the result but no longer the
        // call to come this hour.
        Assert.Collection(NewsOf(boris), line => Assert.Contains("rivals", line), line => Assert.Contains("has lost", line));
        boris.Lose();
        boris = boris.Return();
        boris.Say(MAP_LOADED_REQUEST);
        // Return gives a new visitor with lines of its own; none there means that the news was
        // used up by the first reading.
        Assert.Empty(NewsOf(boris));
    }

    [Fact]
    public void A_clan_that_was_left_to_a_local_hero_finds_a_leader_again()
    {
        const int hazard = 9012;
        _anna.Hero.Level = 1;
        var clan = ClanOf(_anna);
        // The local hero is entered directly with the lowest role, as an invitation might be
        // declined.
        clan.Members[hazard] = clan.Roles[^1].Id;
        Do(_anna, CHANGE_CLAN_LEADER_REQUEST, new SingleIntMessage(hazard), CHANGE_CLAN_LEADER_RESPONSE);
        Do(_anna, LEAVECLAN_REQUEST, new OptionalIntMessage(), CLAN_RESPONCE);
        // No invitation is needed here, though a clan led by a player asks for one; entering also
        // makes her leader again.
        Do(_anna, ENTERCLAN_REQUEST, new SingleIntMessage(clan.Id), CLAN_RESPONCE);
        Assert.Equal(_anna.Hero.UserId, clan.Leader);
    }

    [Fact]
    public void Whoever_has_won_a_title_or_lost_it_reads_so()
    {
        (ClanOf(_anna).Rating, ClanOf(_boris).Rating) = (340, 360);
        // A tenth of the loser's 360 moves, so 340 and 360 become 376 and 324, and the two clans
        // change titles. The second victory moves 32 more, to 408 and 292, and gives Anna no
        // further title.
        _village.World.Part<ClanAttacksPart>().Wars.End(ClanOf(_anna), ClanOf(_boris), attackerWins: true);
        Assert.Contains("Your clan has a new title: Camp", NewsOf(_anna));
        Assert.Contains("Your clan has a new title: Campfire", NewsOf(_boris));
        _village.World.Part<ClanAttacksPart>().Wars.End(ClanOf(_anna), ClanOf(_boris), attackerWins: true);
        Assert.Single(NewsOf(_anna), static line => line.Contains("title"));
    }

    [Fact]
    public void Sending_away_is_for_others()
    {
        var refused = _anna.Ask<BooleanStringMessage>(LEAVECLAN_REQUEST, new OptionalIntMessage { Value = _anna.Hero.UserId }, CLAN_RESPONCE);
        Assert.Contains("yourself", refused.Message);
        Assert.NotNull(ClanOf(_anna));
    }
}
