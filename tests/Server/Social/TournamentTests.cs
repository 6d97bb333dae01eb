/*
 * Plays tournaments from sign-up to fight, with players who send messages and a village whose
 * clock moves only when a test lets time pass. The constructor gives every test its own village
 * with Anna and Boris in it. A sign-up is accepted when the answer carries no message, and refused
 * when it carries one. The first accepted sign-up starts a countdown of a minute, so tests pass 62
 * seconds before they look for a fight. Players must also say MAP_LOADED_REQUEST after a change of
 * scene, because some lines reach them only then.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class TournamentTests
{
    /// <summary>
    /// These ids differ in who may sign up: SoupCup takes teams of a clan, WhoeverTurnsUp takes
    /// single heroes, and BringAFriend takes a team listed by name.
    /// </summary>
    private const int SoupCup = 1, WhoeverTurnsUp = 2, BringAFriend = 3;

    private readonly Village _village = new();
    private readonly Visitor _anna, _boris;

    public TournamentTests()
    {
        (_anna, _boris) = (_village.Join("Anna"), _village.Join("Boris"));
        foreach (var visitor in new[] { _anna, _boris })
        {
            visitor.Hero.Level = 5;
            // Gold is needed because signing up can cost some: one sign-up for BringAFriend takes
            // a purse from 5 to 4.
            visitor.Hero.Earn(new(Gold: 5));
        }
    }

    /// <summary>
    /// Returns the reason for a refusal, or null if the team is on the list. The names go into Main
    /// as they are, so a test can also send a misspelt or incomplete team.
    /// </summary>
    private static string? SignUp(Visitor who, int tournament, params IEnumerable<string> team) =>
        who.Ask<BooleanStringMessage>(TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST, new TournamentTeamRegistrationRequestMessage(tournament) { Main = [.. team] }, TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE).Message;

    private static string? SignUp(Visitor who) =>
        who.Ask<BooleanStringMessage>(TARVO3D_TOURNAMENT_REGISTRATION_REQUEST, new SingleIntMessage(WhoeverTurnsUp), TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE).Message;

    /// <summary>
    /// Asks for the list anew at each call, so the dates are those of this moment. Single throws if
    /// the id is missing or listed twice.
    /// </summary>
    private static TournamentInfoMessage Look(Visitor who, int tournament) =>
        who.Ask<TournamentListResponseMessage>(TARVO3D_TOURNAMENT_LIST_REQUEST, null, TARVO3D_TOURNAMENT_LIST_RESPONSE).Tournaments.Single(one => one.Id == tournament);

    private bool IsFighting(Visitor who) => FightsPart.IsFighting(who.Hero);

    /// <summary>Waits until this player's fight is over, without a blow.</summary>
    private void FightOn(Visitor who)
    {
        // Stops in the second in which the fight ends, and after 5400 seconds at the latest. The
        // assertion below tells a finished fight from one that ran into this limit.
        for (var i = 0; i < 90 * 60 && IsFighting(who); i++) _village.Pass(TimeSpan.FromSeconds(1));
        Assert.False(IsFighting(who));
    }

    [Fact]
    public void Whoever_signs_up_alone_fights_a_minute_later_and_a_new_list_opens_at_the_end()
    {
        Assert.Null(SignUp(_anna));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("You are in") && line.Text.Contains("60 seconds"));
        Assert.Contains(_boris.Lines(), line => line.Text!.Contains("Anna is in for"));
        Assert.Contains("on the list already", SignUp(_anna));
        // 15 of the 60 seconds are left now, so the warning at 20 has been read but nobody fights
        // yet.
        _village.Pass(TimeSpan.FromSeconds(45));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("20 seconds"));
        Assert.False(IsFighting(_anna));
        // 45 + 17 = 62, just past the minute. The blank in " 5 seconds" below keeps "15 seconds"
        // or "25 seconds" from matching.
        _village.Pass(TimeSpan.FromSeconds(17));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains(" 5 seconds"));
        Assert.True(IsFighting(_anna));
        _anna.Say(MAP_LOADED_REQUEST);
        Assert.Contains("begun", SignUp(_boris));
        var experience = _anna.Hero.Experience;
        FightOn(_anna);
        Assert.Empty(Outcomes()); // it would be lost on the way back
        _anna.Say(MAP_LOADED_REQUEST);
        // Anna strikes no blow, so her side may win or lose. The test accepts both and makes the
        // later checks depend on which it was.
        var isInFinal = Assert.Single(Outcomes())!.Contains("in the final");
        Assert.Equal(isInFinal, _anna.Hero.Experience > experience); // a victory is worth something also without the cup
        // Long enough for the final to begin. If Anna is out, she isn't fighting and FightOn
        // returns at once.
        _village.Pass(TimeSpan.FromSeconds(62));
        FightOn(_anna);
        Assert.Null(SignUp(_boris));
        _anna.Say(MAP_LOADED_REQUEST);
        // One box with valour is expected for reaching the final, whether or not it was won, and
        // none otherwise.
        Assert.Equal(isInFinal ? 1 : 0, _anna.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Count(box => box.Message!.Contains("Valour: +")));

        // Reads Anna's lines afresh at each call, which is why it can be empty before she is back
        // on the map and hold one line afterwards.
        IEnumerable<string?> Outcomes() => _anna.Lines().Select(line => line.Text).Where(text => text!.Contains("in the final") || text.Contains("out of the tournament"));
    }

    [Fact]
    public void A_friend_is_asked_and_whoever_is_away_misses_it()
    {
        Assert.Contains("no hero of that name", SignUp(_anna, BringAFriend, "Anna", "Borris"));
        // Boris alone is refused, while Anna with Boris is accepted below: whoever signs up must
        // be in the team.
        Assert.NotNull(SignUp(_anna, BringAFriend, "Boris"));
        Assert.Null(SignUp(_anna, BringAFriend, "Anna", "Boris"));
        var call = Assert.Single(_boris.Heard<TournamentConfirmResponseMessage>(TOURNAMENT_CONFIRM_RESPONSE));
        // The three numbers are the tournament, whoever signed the team up, and the answer: 1 for
        // yes, 0 for no.
        _boris.Say(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(call.TournamentId, call.RegistratorId, 1));
        // He has agreed already, so this shows that a yes isn't enough: he must still be there
        // when the fight begins.
        _boris.Lose();
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.True(IsFighting(_anna));
        Assert.False(IsFighting(_boris));
    }

    [Fact]
    public void A_companion_who_is_asked_comes_and_is_named_before_the_fight()
    {
        // Both are asked along, but only Willow is put in the team. The exact text below would not
        // match if the other were named too.
        foreach (var companion in new[] { 9003, 9008 })
            _village.World.Part<TroopsPart>().Ask(_village.World.Part<CrowdPart>().Find(companion)!, _anna.Hero, "yes", isFaceToFace: true);
        Assert.Null(SignUp(_anna, BringAFriend, "Anna", "Willow"));
        _village.Pass(TimeSpan.FromSeconds(45));
        Assert.Contains(_anna.Lines(), line => line.Text == "Your fight begins in 20 seconds. Beside you: Willow.");
    }

    [Fact]
    public void A_world_that_ends_before_a_tournament_does_gives_its_gold_back()
    {
        // A folder of its own for each run keeps saves apart and lets the last line delete
        // everything at once.
        var save = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString(), "world.json");
        var before = new Village(save);
        var anna = before.Join("Anna");
        anna.Hero.Level = 5;
        anna.Hero.Earn(new(Gold: 5));
        Assert.Null(SignUp(anna, BringAFriend, "Anna"));
        Assert.Equal(4, anna.Hero.Money.Gold);
        // Reads the same save while the sign-up is still waiting, as no time has passed in the
        // first village since.
        var after = new Village(save);
        after.Pass(TimeSpan.FromSeconds(1));
        // The hero is looked up by id because anna.Hero belongs to the first world. The 4 left in
        // the purse and the 1 given back make 5.
        Assert.Equal(5, after.World.HeroOf(anna.Hero.UserId)!.Money.Gold);
        Directory.Delete(Path.GetDirectoryName(save)!, recursive: true);
    }

    [Fact]
    public void Nobody_stands_against_his_own_clan()
    {
        var world = _village.World;
        var locals = world.Part<CrowdPart>().Locals.Take(12).Select(local => local.Id).ToArray();
        // With the other clans gone, Anna's new clan is the only one, and the twelve locals can
        // belong to no other.
        world.Get<Clans>().All.Clear();
        world.Get<Clans>().All.Add(new() { Id = 99, Name = Wording.Of(_ => "Socks"), Emblem = 1, Rating = 300, Leader = _anna.Hero.UserId, Members = locals.Append(_anna.Hero.UserId).ToDictionary(id => id, _ => 1) });
        Assert.Null(SignUp(_anna));
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.Empty(FightsPart.FoesOf(_anna.Hero).Select(foe => foe.Fighter.Id).Intersect(locals));
        // Without this, the check above would also pass if Anna had no foes at all.
        Assert.NotEmpty(FightsPart.FoesOf(_anna.Hero));
    }

    [Fact]
    public void Friends_who_sign_up_one_after_the_other_are_drawn_to_one_team()
    {
        // The troop must exist before the sign-ups, since each of them signs up alone and names
        // nobody.
        _anna.Say(TARVO3D_TROOP_INVITATION_REQUEST, new SingleIntMessage(_boris.Hero.UserId));
        _boris.Say(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, new SingleIntMessage(_anna.Hero.UserId));
        foreach (var one in new[] { _anna, _boris }) Assert.Null(SignUp(one));
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.Contains(FightsPart.SideOf(_anna.Hero), who => who.Hero == _boris.Hero);
    }

    /// <summary>Each plays for the cup of his own clan; but they don't meet in the first round.</summary>
    [Fact]
    public void Friends_of_different_clans_meet_in_the_final_at_the_earliest()
    {
        // Zip pairs Anna with the first clan and Boris with the second, so the two are never clan
        // mates here.
        foreach (var (one, clan) in new[] { _anna, _boris }.Zip(_village.World.Get<Clans>().All))
        {
            clan.Members[one.Hero.UserId] = clan.Roles[0].Id;
            // Takes the first local member of level 3 or more, and throws if the clan has none.
            var friend = clan.Members.Keys.Where(Person.IsLocal).Select(_village.World.Part<CrowdPart>().Find).First(member => member!.Level >= 3)!;
            Assert.Null(SignUp(one, SoupCup, one.Hero.Login, friend.Name.In("en")));
        }
        _village.Pass(TimeSpan.FromSeconds(62));
        // Both must be fighting, or the next check would prove nothing.
        Assert.True(IsFighting(_anna) && IsFighting(_boris));
        Assert.DoesNotContain(FightsPart.FoesOf(_anna.Hero), who => who.Hero == _boris.Hero);
    }

    [Fact]
    public void Whoever_has_asked_hears_a_refusal()
    {
        Assert.Null(SignUp(_anna, BringAFriend, "Anna", "Boris"));
        _boris.Say(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(BringAFriend, _anna.Hero.UserId, 0));
        Assert.Contains(_anna.Lines(), line => line.Text!.Contains("Boris said no"));
    }

    [Fact]
    public void Whoever_has_said_no_by_a_slip_is_asked_again_when_he_looks_at_the_tournaments()
    {
        Assert.Null(SignUp(_anna, BringAFriend, "Anna", "Boris"));
        // Says no twice, and the Single below shows that Anna is told only once.
        for (var i = 0; i < 2; i++) _boris.Say(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(BringAFriend, _anna.Hero.UserId, 0));
        Assert.Single(_anna.Lines(), line => line.Text!.Contains("Boris said no"));
        Assert.Contains(_boris.Lines(), line => line.Text!.StartsWith("You said no to", StringComparison.Ordinal));
        _boris.Ask<TournamentListResponseMessage>(TARVO3D_TOURNAMENT_LIST_REQUEST, new EmptyMessage(), TARVO3D_TOURNAMENT_LIST_RESPONSE);
        // One question came with the sign-up and one with the look at the list. The yes that
        // follows replaces his earlier no.
        Assert.Equal(2, _boris.Heard<TournamentConfirmResponseMessage>(TOURNAMENT_CONFIRM_RESPONSE).Count());
        _boris.Say(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(BringAFriend, _anna.Hero.UserId, 1));
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.True(IsFighting(_anna) && IsFighting(_boris));
    }

    [Fact]
    public void The_reserve_of_a_clan_comes_for_whoever_is_missing()
    {
        const int lateArrivals = 1;
        var vera = _village.Join("Vera");
        vera.Hero.Level = 5;
        foreach (var member in new[] { _anna, _boris, vera }) member.Say(ENTERCLAN_REQUEST, new SingleIntMessage(lateArrivals));
        Assert.NotNull(SignUpWith("Boris")); // Boris can't be his own reserve
        Assert.Null(SignUpWith("Vera"));
        // The reserve is asked like the main team and has to agree as well, or she could not step
        // in for Boris.
        foreach (var member in new[] { _boris, vera }) member.Say(TOURNAMENT_CONFIRM_REQUEST, new ThreeIntMessage(SoupCup, _anna.Hero.UserId, 1));
        _boris.Lose();
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.True(IsFighting(_anna) && IsFighting(vera));

        string? SignUpWith(string reserve) => _anna.Ask<BooleanStringMessage>(TARVO3D_TEAM_TOURNAMENT_REGISTRATION_REQUEST,
            new TournamentTeamRegistrationRequestMessage(SoupCup) { Main = ["Anna", "Boris"], Reserve = [reserve] }, TARVO3D_TOURNAMENT_REGISTRATION_RESPONSE).Message;
    }

    [Fact]
    public void Victors_read_beside_their_victory_what_comes_next()
    {
        Assert.Null(SignUp(_anna));
        Assert.Contains("in the final", Win(after: 62));
        // Startdate counts milliseconds since 1970, so it is turned into a time before the world's
        // clock is taken from it.
        var untilFinal = DateTimeOffset.FromUnixTimeMilliseconds(Look(_anna, WhoeverTurnsUp).Startdate) - _village.World.Now;
        Assert.InRange(untilFinal, TimeSpan.FromSeconds(50), TimeSpan.FromSeconds(60));
        _village.Pass(TimeSpan.FromSeconds(30)); // Anna still looks at her victory
        _anna.Say(MAP_LOADED_REQUEST); // back from it
        // Win let about 3 seconds pass after the fight and 30 more followed, so some 27 of the 60
        // remain, and the line tells 25.
        Assert.Contains(_anna.Lines(), static line => line.Text!.Contains("in the final") && line.Text.Contains(" 25 seconds"));
        Assert.Contains("You have won “Whoever Turns Up”", Win(after: 32));

        // Plays one round to its end and returns the newest notification. The fight must have
        // begun and its map be loaded before the foes are felled, and the notification needs a few
        // seconds to come.
        string Win(int after)
        {
            _village.Pass(TimeSpan.FromSeconds(after));
            _anna.Say(MAP_LOADED_REQUEST);
            _village.Pass(TimeSpan.FromSeconds(3));
            _anna.Hero.Player!.FellFoes();
            FightOn(_anna);
            _village.Pass(TimeSpan.FromSeconds(3));
            return _anna.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Last().Message!;
        }
    }

    [Fact]
    public void Whoever_stands_in_for_a_clan_is_of_it_and_its_list_never_closes_before_it_opens()
    {
        const int lateArrivals = 1;
        foreach (var member in new[] { _anna, _boris }) member.Say(ENTERCLAN_REQUEST, new SingleIntMessage(lateArrivals));
        // Both dates stay 0 until a team has signed up, because no countdown is running.
        Assert.Equal((0, 0), (Cup().Regedate, Cup().Startdate)); // more teams can still sign up
        Assert.Null(SignUp(_anna, SoupCup, "Anna", "Boris"));
        _village.Pass(TimeSpan.FromSeconds(62));
        // Kept in a variable so that the three dates compared below come from one answer.
        var cup = Cup();
        Assert.True(cup.Regbdate < cup.Regedate && cup.Regedate <= cup.Startdate);
        var clan = _village.World.Get<Clans>().Find(lateArrivals)!;
        Assert.All(FightsPart.SideOf(_anna.Hero), who => Assert.True(clan.Has(who.Fighter.Id)));

        TournamentInfoMessage Cup() => Look(_anna, SoupCup);
    }

    [Fact]
    public void Only_whom_the_clan_has_chosen_signs_it_up()
    {
        Assert.NotNull(SignUp(_anna, SoupCup, "Anna", "Pip"));
        _anna.Say(ENTERCLAN_REQUEST, new SingleIntMessage(1));
        // Anna has a clan now but Boris isn't in it, so he spoils the team. Pip is of the clan,
        // and with him the same request is accepted.
        Assert.NotNull(SignUp(_anna, SoupCup, "Anna", "Boris"));
        Assert.Null(SignUp(_anna, SoupCup, "Anna", "Pip"));
        Assert.Contains("on the list already", SignUp(_anna, SoupCup, "Alda", "Innocent")); // a second team of hers
        _village.Pass(TimeSpan.FromSeconds(62));
        Assert.Contains("begun", SignUp(_anna, SoupCup, "Alda", "Innocent"));
        Assert.True(_anna.Ask<TournamentListResponseMessage>(TARVO3D_TOURNAMENT_LIST_REQUEST, null, TARVO3D_TOURNAMENT_LIST_RESPONSE).CanRegisterForClan);
    }
}
