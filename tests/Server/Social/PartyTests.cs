/*
 * Plays parties of visitors and local heroes by sending client requests and reading back member
 * lists, chat lines and scouting reports. A party comes about by an invitation that is accepted,
 * or by a local hero who says yes to TroopsPart.Ask; whoever invited or asked leads it. Many
 * answers come only after village time has passed, so the steps request, Pass and check can't be
 * reordered. An attack on the camp at Post One takes two requests, first the one that scouts, then
 * the one that begins the combat.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>Parties: travelling and fighting together.</summary>
public sealed class PartyTests
{
    private const int Pip = 9003, Alda = 9001, Burdock = 9005;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public PartyTests() => (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));

    /// <summary>
    /// Reads the last member list the visitor was told, so it shows what his client shows and not
    /// what the world holds. A last message that is null or of another kind counts as no party;
    /// Last throws when no list was ever sent.
    /// </summary>
    private static string?[] Party(Visitor who) =>
        who.Told.Last(told => told.Id == TARVO3D_TROOP_MEMBERS_RESPONSE).Message is TroopMembersResponceMessage list ? [.. list.TroopMember.Select(member => member.Login)] : [];

    /// <summary>
    /// Anna invites, so she leads and stands first in the list. Tests about who may invite, dismiss
    /// or ask along depend on it.
    /// </summary>
    private void FormParty()
    {
        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        _boris.Say(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(_anna.Hero.UserId));
    }

    [Fact]
    public void Two_who_invite_each_other_are_a_party()
    {
        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        // Boris's own invitation takes the place of an acceptance, and Anna's repeated click must
        // do no harm: both are answered with 0.
        foreach (var (who, other) in new[] { (_boris, _anna), (_anna, _boris) }) // Anna clicks once more
            Assert.Equal(0, who.Ask<SingleIntMessage>(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(other.Hero.UserId), TARVO3D_TROOP_INVITATION_RESPONSE).Value);
        Assert.Equal(["Anna", "Boris"], Party(_boris));
    }

    [Fact]
    public void Companions_see_at_once_that_one_of_them_has_grown()
    {
        FormParty();
        _village.Pass(TimeSpan.FromSeconds(1));
        // The level is changed on the hero himself without any request, and Anna's newest party
        // list must still show 3.
        _boris.Hero.Level = 3;
        _village.Pass(TimeSpan.FromSeconds(1));
        _anna.Say(MAP_LOADED_REQUEST);
        var party = _anna.Heard<PlayerListResponseMessage>(TARVO3D_PLAYER_LIST_RESPONSE).Last(list => list.Type == (int)EUserListType.PLAYER_LIST_TROOP);
        Assert.Equal(3, party.UserInfo.Single(member => member.Login == "Boris").Level);
    }

    /// <summary>Local heroes stand in their places also at hours at which they are asleep for letters.</summary>
    [Fact]
    public void Nobody_to_whom_one_speaks_face_to_face_is_asleep()
    {
        // Half a day later Burdock sleeps, which the check below makes sure of before the two
        // kinds of asking are compared.
        _village.Clock.Pass(TimeSpan.FromHours(12));
        _village.Pass(TimeSpan.FromSeconds(2));
        var (crowd, party) = (_village.World.Part<CrowdPart>(), _village.World.Part<TroopsPart>());
        var burdock = crowd.Find(Burdock)!;
        Assert.True(crowd.IsAsleep(burdock));
        Assert.Equal("asleep", party.Ask(burdock, _anna.Hero, "yes").Occasion);
        Assert.Equal("yes", party.Ask(burdock, _anna.Hero, "yes", isFaceToFace: true).Occasion);
        // Burdock and these two make four with Anna, the number at which Alda, asked next, has to
        // refuse. ToArray fixes the choice before the asking changes anything.
        foreach (var other in crowd.Locals.Where(local => local != burdock && local.Level < 6).Take(2).ToArray()) Assert.Equal("yes", party.Ask(other, _anna.Hero, "yes", isFaceToFace: true).Occasion);
        Assert.Matches("four of you|party is full", _village.World.Part<TalkPart>().AskAlong(crowd.Find(Alda)!, _anna.Hero).In("en"));
    }

    [Fact]
    public void Whoever_fights_beside_the_hero_has_no_other_plans()
    {
        const int ground = 9002, sentry = 31;
        var world = _village.World;
        // Pip is put on Anna's side directly, without joining her party, so that only the shared
        // fight ties him to her.
        world.Part<FightsPart>().Begin(new(ground,
            [new Side { Heroes = [_anna.Hero], Locals = [world.Part<CrowdPart>().Find(Pip)!.Local!] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(sentry)!))]));
        _anna.Say(MAP_LOADED_REQUEST);
        _anna.Write(EChatMessageType.MSG_TEAM, "go go!");
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.StartsWith("Yes", Assert.Single(_anna.Lines(), line => line.Who == "Pip").Text, StringComparison.Ordinal);
    }

    [Fact]
    public void A_party_is_formed_heard_and_left()
    {
        FormParty();
        Assert.Equal(["Anna", "Boris"], Party(_boris));
        _anna.Write(EChatMessageType.MSG_TROOP, "onwards");
        Assert.Contains((EChatMessageType.MSG_TROOP, "Anna", "onwards"), _boris.Lines());

        _anna.Hero.Condition = _anna.Hero.Condition with { Life = 7 };
        // An unrelated request is enough for Boris to be told the new state of his companion.
        _boris.Say(SERVER_DATETIME_REQUEST);
        Assert.Equal(("Anna", 7), Last(_boris.Heard<TroopMembersResponceMessage>(TARVO3D_TROOP_UPDATE_RESPONSE).Last()));
        _boris.Say(TARVO3D_EXIT_TROOP_REQUEST);
        Assert.Empty(Party(_boris));
        // With two members, the exit of one ends the party, so Anna's list is empty too and not
        // reduced to herself.
        Assert.Empty(Party(_anna));
        Assert.Contains(_anna.Lines(), static line => line.Text == "Boris has left the party");
        Assert.DoesNotContain(_boris.Lines(), static line => line.Text!.Contains("has left"));

        static (string?, int) Last(TroopMembersResponceMessage list) => (list.TroopMember[0].Login, list.TroopMember[0].CurrentLife);
    }

    [Fact]
    public void Nobody_joins_a_party_that_has_not_asked_him()
    {
        Assert.False(_boris.Ask<SingleBoolMessage>(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(_anna.Hero.UserId), TARVO3D_TROOP_ACCEPT_INVITATION_RESPONSE).Value);
        FormParty();
        // Boris is in the party without leading it and gets 5; Vera, who invites somebody already
        // in a party, gets 2. An invitation that goes through gets 0, as in the first test.
        Assert.Equal(5, _boris.Ask<SingleIntMessage>(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(Pip), TARVO3D_TROOP_INVITATION_RESPONSE).Value);
        Assert.Equal(2, _village.Join("Vera").Ask<SingleIntMessage>(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_anna.Hero.UserId), TARVO3D_TROOP_INVITATION_RESPONSE).Value);
    }

    [Fact]
    public void Whoever_hears_nothing_is_told_after_a_minute_and_a_late_yes_is_a_yes()
    {
        for (var i = 0; i < 2; i++) _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        Assert.Equal(2, _boris.Heard<IntegerStringMessage>(TARVO3D_TROOP_INVITE_USER_RESPONSE).Count()); // Boris may have declined the first, and Anna reads "sent"
        _village.Pass(TimeSpan.FromSeconds(61));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("Boris hasn't answered"));
        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        _village.Pass(TimeSpan.FromSeconds(61));
        _boris.Say(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(_anna.Hero.UserId));
        Assert.Equal(["Anna", "Boris"], Party(_anna));
        _village.Pass(TimeSpan.FromSeconds(61));
        // Two lines in all: one for the first minute, though two invitations went out before it,
        // one for the second, and none after the acceptance.
        Assert.Equal(2, _anna.Lines().Count(line => line.Text!.Contains("hasn't answered")));
    }

    [Fact]
    public void A_party_outlives_a_lost_line_but_not_a_long_absence()
    {
        FormParty();
        _boris.Lose();
        _village.Pass(TimeSpan.FromSeconds(60));
        var boris = _boris.Return();
        Assert.Equal(["Anna", "Boris"], Party(boris));
        boris.Lose();
        // One minute away was forgiven, eleven are not; Anna, who stayed, has to find her list
        // empty.
        _village.Pass(TimeSpan.FromMinutes(11));
        Assert.Empty(Party(_anna));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(11, false)]
    public void A_party_outlives_a_world_that_is_closed_and_nobody_leaves_it_without_a_word(int minutes, bool isThere)
    {
        var save = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
        var before = new Village(save);
        var anna = before.Join("Anna");
        before.World.Part<TroopsPart>().Ask(before.World.Part<CrowdPart>().Find(Pip)!, anna.Hero, "yes", isFaceToFace: true);
        anna.Say(KEEP_ALIVE_REQUEST);
        // The second village opens the same save file and so takes over the party of the first.
        // Its minutes pass before Anna returns: after 5 Pip is still with her, after 11 the party
        // is gone and he has left her one line.
        var after = new Village(save);
        after.Pass(TimeSpan.FromMinutes(minutes));
        anna = anna.Return(after.World);
        anna.Say(MAP_LOADED_REQUEST);
        Assert.Equal(isThere, after.World.Part<TroopsPart>().Of(anna.Hero.UserId) is not null);
        Assert.Equal(isThere ? 0 : 1, anna.Lines().Count(line => line.Who == "Pip"));
        Directory.Delete(Path.GetDirectoryName(save)!, recursive: true);
    }

    [Theory]
    [InlineData("Anna", "Boris"), InlineData("Boris", "Anna")] // Anna leads the party
    public void Whoever_arrives_while_his_companion_fights_comes_into_that_fight(string first, string second)
    {
        // Pip has to say yes before the fight, for he goes in with whoever attacks first, also
        // when that is Boris, who doesn't lead.
        _village.World.Part<TroopsPart>().Ask(_village.World.Part<CrowdPart>().Find(Pip)!, _anna.Hero, "yes", isFaceToFace: true);
        FormParty();
        Visitor[] both = first == "Anna" ? [_anna, _boris] : [_boris, _anna];
        // The first one through the loop begins the fight; the second walks up to a camp already
        // under attack and meets the same requests with another outcome.
        foreach (var one in both)
        {
            one.Hero.Learn(300);
            _village.WalkToPostOne(one);
            one.Say(GLOBALMAP_ACTION_REQUEST);
            one.Say(GLOBALMAP_COMBAT_REQUEST);
            one.Say(MAP_LOADED_REQUEST);
        }
        Assert.Contains(both[1].Lines(), line => line.Text!.StartsWith($"{first} fights on this map: Post One", StringComparison.Ordinal));
        Assert.Equal([first, "Pip", second], FightsPart.SideOf(_boris.Hero).Select(who => who.Name.In("en")));
        var scouted = both[1].Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE).Single();
        // IsAway is true for both because they are already in the fight when the second one
        // scouts.
        Assert.Equal([(first, true), ("Pip", true)], scouted.Teammates.Select(friend => (friend.Login, friend.IsAway)));
        Assert.Equal(2, scouted.Monsters.Sum(group => group.Count)); // those of Anna and Pip
        Assert.InRange(both[1].Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().MovementTimeUnits, 1, Fighter.UnitsPerPhase); // not a phase without steps
    }

    [Fact]
    public void Nobody_comes_into_a_fight_whom_scouting_has_not_named()
    {
        FormParty();
        foreach (var one in new[] { _boris, _anna })
        {
            _village.WalkToPostOne(one);
            // Boris scouts before Anna arrives, so his report doesn't name her. His first attack
            // is therefore held back and answered with a new report, and only the second begins
            // the fight.
            if (one == _boris) one.Say(GLOBALMAP_ACTION_REQUEST);
        }
        _boris.Say(GLOBALMAP_COMBAT_REQUEST);
        Assert.False(FightsPart.IsFighting(_anna.Hero) || FightsPart.IsFighting(_boris.Hero));
        // Each report is read as (teammates, monsters): Boris alone meets 1 monster, with Anna
        // beside him 2.
        Assert.Equal([(0, 1), (1, 2)], _boris.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE).Select(scouted => (scouted.Teammates.Count, scouted.Monsters.Sum(group => group.Count))));
        _boris.Say(GLOBALMAP_COMBAT_REQUEST);
        Assert.True(FightsPart.IsFighting(_anna.Hero) && FightsPart.IsFighting(_boris.Hero));
        foreach (var one in new[] { _boris, _anna }) one.Say(MAP_LOADED_REQUEST);
        Assert.StartsWith("Boris attacks", Assert.Single(_anna.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE)).Message);
        Assert.DoesNotContain(_boris.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE), static notice => notice.Message!.Contains("attacks", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_scouts_a_camp_sees_his_companion_come_and_go()
    {
        FormParty();
        foreach (var one in new[] { _boris, _anna })
        {
            _village.WalkToPostOne(one);
            one.Say(GLOBALMAP_ACTION_REQUEST);
        }
        _anna.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(0));
        // Three reports reach Boris though he scouted once: alone (0, 1), with Anna there (1, 2),
        // and (0, 1) again once she starts to walk.
        Assert.Equal([(0, 1), (1, 2), (0, 1)], _boris.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE).Select(scouted => (scouted.Teammates.Count, scouted.Monsters.Sum(group => group.Count))));
        Assert.Single(_anna.Heard<ScoutingResponseMessage>(SCOUTING_RESPONSE));
        Assert.Contains(_boris.Lines(), static line => line.Text!.Contains("If Anna attacks", StringComparison.Ordinal));
        Assert.DoesNotContain(_anna.Lines(), static line => line.Text!.Contains("If Boris attacks", StringComparison.Ordinal)); // Anna sees Boris beside her
    }

    [Fact]
    public void Whoever_goes_into_a_fight_before_his_question_is_answered_reads_the_answer_there()
    {
        _village.World.Part<TroopsPart>().Ask(_village.World.Part<CrowdPart>().Find(Pip)!, _anna.Hero, "yes", isFaceToFace: true);
        _village.WalkToPostOne(_anna);
        _anna.Say(GLOBALMAP_ACTION_REQUEST);
        // The question is asked in the common channel and the fight begins before any time has
        // passed, so the answer must find Anna there; it is looked for in the private channel.
        _anna.Write(EChatMessageType.MSG_COMMON, "where is the mill?");
        _anna.Say(GLOBALMAP_COMBAT_REQUEST);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Contains(_anna.Lines(), static line => line is { Channel: EChatMessageType.MSG_PRIVATE, Who: "Pip" });
    }

    [Fact]
    public void A_companion_goes_home_when_his_leader_says_so()
    {
        const int pip = 9003;
        var (troops, local) = (_village.World.Part<TroopsPart>(), _village.World.Part<CrowdPart>().Find(pip)!);
        FormParty();
        Assert.Equal("yes", troops.Ask(local, _anna.Hero, "yes", isFaceToFace: true).Occasion);
        foreach (var (speaker, isGone) in new[] { (_boris, false), (_anna, true) })
        {
            speaker.Write(EChatMessageType.MSG_PRIVATE, "Pip, you may go home", pip);
            _village.Pass(TimeSpan.FromSeconds(10));
            Assert.Equal(isGone, troops.Of(pip) is null);
            // For Boris isGone is false, so Pip's reply must contain "lead"; for Anna it is true
            // and the reply must not. Boris goes first because Pip has to be there still when he
            // is refused.
            Assert.Contains(speaker.Lines(), line => line.Who == "Pip" && line.Text!.Contains("lead", StringComparison.Ordinal) != isGone);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whoever_stands_beside_a_friend_knows_that_his_attack_takes_him_along_and_stays_out_once_he_walks_on(bool walksOn)
    {
        const int stairs = 0;
        FormParty();
        foreach (var one in new[] { _anna, _boris }) _village.WalkToPostOne(one);
        // Standing at the camp together isn't enough for the notice; it comes when Boris scouts.
        Assert.DoesNotContain(_anna.Lines(), static line => line.Text!.Contains("If Boris attacks"));
        for (var i = 0; i < 2; i++) _boris.Say(GLOBALMAP_ACTION_REQUEST);
        // Boris scouts twice, yet Anna may read the notice only once.
        Assert.Single(_anna.Lines(), static line => line.Text!.StartsWith("There are enemies here, level 1. If Boris attacks", StringComparison.Ordinal));
        if (walksOn) _anna.Say(BEGIN_MOVE_REQUEST, new SingleIntMessage(stairs));
        for (var i = 0; i < 2; i++) _boris.Say(GLOBALMAP_COMBAT_REQUEST); // the first one shows Boris that Anna has gone
        // walksOn true gives (false, true): Anna stays out and Boris fights alone; false gives
        // (true, true).
        Assert.Equal((!walksOn, true), (FightsPart.IsFighting(_anna.Hero), FightsPart.IsFighting(_boris.Hero)));
    }

    [Fact]
    public void Whoever_comes_to_help_when_the_fight_is_won_reads_so()
    {
        FormParty();
        _village.WalkToPostOne(_anna);
        for (var i = 0; i < 2; i++) _anna.Say(i == 0 ? GLOBALMAP_ACTION_REQUEST : GLOBALMAP_COMBAT_REQUEST);
        _village.WalkToPostOne(_boris);
        // Boris scouts while Anna's fight still runs; his attack comes only after it is won, which
        // is the case under test.
        _boris.Say(GLOBALMAP_ACTION_REQUEST);
        _anna.Say(MAP_LOADED_REQUEST);
        _anna.Hero.Player!.FellFoes();
        // At most 60 steps of 2 seconds, 120 in all, so a fight that doesn't end can't hang the
        // test.
        for (var i = 0; i < 60 && FightsPart.IsFighting(_anna.Hero); i++) _village.Pass(TimeSpan.FromSeconds(2));
        _boris.Say(GLOBALMAP_COMBAT_REQUEST);
        Assert.StartsWith("Your friend has won here already", _boris.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Last().Message);
    }

    [Fact]
    public void Companions_of_two_languages_read_each_his_own_names()
    {
        // Only Boris changes his language, Anna keeps hers, so the same local hero has to reach
        // each by another name: Willow and Ива.
        _boris.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage("ru"));
        _village.World.Part<TroopsPart>().Ask(_village.World.Part<CrowdPart>().Find(9008)!, _anna.Hero, "yes", isFaceToFace: true);
        Assert.Equal(["Anna", "Willow"], Party(_anna));
        FormParty();
        Assert.Equal(["Anna", "Willow", "Boris"], Party(_anna));
        Assert.Equal(["Anna", "Ива", "Boris"], Party(_boris));
        _village.WalkToPostOne(_boris);
        _village.WalkToPostOne(_anna);
        _anna.Say(GLOBALMAP_ACTION_REQUEST);
        _anna.Say(GLOBALMAP_COMBAT_REQUEST);
        foreach (var one in new[] { _boris, _anna }) one.Say(MAP_LOADED_REQUEST);
        Assert.Contains("Willow", _anna.Heard<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE).Single().Players.Select(who => who.Login));
        Assert.Contains("Ива", _boris.Heard<PlayersDescResponseMessage>(PLAYERS_DESC_RESPONCE).Single().Players.Select(who => who.Login));
    }

    /// <summary>The world tells it in the party's chat, where it is written, too.</summary>
    [Theory]
    [InlineData("en", '“', '”')]
    [InlineData("ru", '«', '»')]
    public void Whoever_leads_a_local_hero_reads_how_to_part(string language, char opens, char closes)
    {
        _anna.Say(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(language));
        _village.World.Part<TroopsPart>().Ask(_village.World.Part<CrowdPart>().Find(Pip)!, _anna.Hero, "yes", isFaceToFace: true);
        _village.Pass(TimeSpan.FromSeconds(1));
        var advice = _anna.Lines().Last(static line => line is { Channel: EChatMessageType.MSG_TROOP, Who: null }).Text!;
        // Anna repeats the quoted words exactly. Cutting at both marks gives the text before, the
        // words between and the text after, so index 1 is what she has to say; this ties the
        // advice to what Pip understands.
        _anna.Write(EChatMessageType.MSG_TROOP, advice.Split(opens, closes)[1]);
        _village.Pass(TimeSpan.FromSeconds(10));
        Assert.Null(_village.World.Part<TroopsPart>().Of(Pip));
    }

    [Fact]
    public void Whoever_is_asked_by_a_companion_says_that_the_leader_has_to_ask()
    {
        FormParty();
        var pip = _village.World.Part<CrowdPart>().Find(Pip)!;
        // The same refusal is checked twice, first in the talk and then in a private message,
        // since both ways of asking must go by who leads.
        Assert.Contains("leads your party", _village.World.Part<TalkPart>().AskAlong(pip, _boris.Hero).In("en"));
        // Ten loaded throws take chance out of Pip's answer.
        _village.Dice.Load([.. Enumerable.Repeat(0.5, 10)]);
        _boris.Write(EChatMessageType.MSG_PRIVATE, "Join my party!", Pip);
        _village.Pass(TimeSpan.FromSeconds(8));
        Assert.Contains(_boris.Lines(), line => line.Who == "Pip" && line.Text!.Contains("leads your party"));
        Assert.Equal(["Anna", "Boris"], Party(_boris));
    }

    [Fact]
    public void A_local_hero_comes_along_or_says_why_not()
    {
        _village.Dice.Load(0.5, 0.5, 0.5, 0.5);
        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(Pip));
        // Pip answers the invitation only after a while, so the party can't be read straight after
        // the request.
        _village.Pass(TimeSpan.FromSeconds(8));
        Assert.Equal(["Anna", "Pip"], Party(_anna));
        _village.World.Part<PlacesPart>().Enter(_anna.Hero, 13);
        _anna.Say(MAP_LOADED_REQUEST);
        // Pip has to have followed Anna to place 13 by the time her map is loaded.
        Assert.Equal(13, _village.World.Part<CrowdPart>().PlaceOf(_village.World.Part<CrowdPart>().Find(Pip)!));

        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(9020)); // level 25
        _village.Pass(TimeSpan.FromSeconds(8));
        Assert.Contains(_anna.Lines(), line => line.Who == "Velline" && line.Text!.Contains("20"));
    }
}
