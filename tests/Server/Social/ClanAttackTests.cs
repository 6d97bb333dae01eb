/*
 * Plays one clan attack from its declaration to the change of ratings, through the requests a
 * client sends. xUnit builds a new instance for each test, so each begins with Anna, Alek and
 * Alida in one clan and an attack declared on Boris's for 13:00 the next day. A test then moves
 * the shared clock, puts heroes at the mine and presses the attack button, in that order, since a
 * press before the hour brings only a notice.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests.Social;

/// <summary>An attack of one clan of players on another, from the first word to the rating.</summary>
public sealed class ClanAttackTests
{
    private readonly Village _village = new();
    private readonly Visitor _anna, _alek, _alida, _boris;

    public ClanAttackTests()
    {
        (_anna, _alek, _alida, _boris) = (_village.Join("Anna"), _village.Join("Alek"), _village.Join("Alida"), _village.Join("Boris"));
        Found(_anna, "Three Hats");
        Found(_boris, "Two Left Boots");
        foreach (var other in new[] { _alek, _alida })
        {
            Do(_anna, ADD_CANDIDATE_REQUEST, new TextMessage(other.Hero.Login), ADD_CANDIDATE_RESPONCE);
            Do(other, ENTERCLAN_REQUEST, new SingleIntMessage(ClanOf(_anna).Id), CLAN_RESPONCE);
        }
        // A worse relation holds at once, without the other clan's consent, so the attack can be
        // declared straight after it.
        Relate(ClanRelationKind.Rivalry);
        Do(_anna, DECLARE_ATTACK_REQUEST, new IntegerStringMessage(ClanOf(_boris).Id) { Message = "02.03.2026 13:00" }, DECLARE_ATTACK_RESPONCE);
    }

    private Clan ClanOf(Visitor who) => _village.World.Get<Clans>().Of(who.Hero.UserId)!;

    /// <summary>
    /// A null message in the answer means success, so a refused step fails here and not later in
    /// the test.
    /// </summary>
    private static void Do(Visitor who, short request, object message, short response) => Assert.Null(who.Ask<BooleanStringMessage>(request, message, response).Message);

    private static void Found(Visitor who, string name) => Do(who, CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = name }, CREATE_CLAN_RESPONCE);

    private void Relate(ClanRelationKind kind) => Do(_anna, CHANGE_CLAN_RELATION_REQUEST, new TwoIntMessage(ClanOf(_boris).Id, (int)kind), CHANGE_CLAN_RELATION_RESPONCE);

    /// <summary>
    /// From noon to 13:00 the next day is 25 hours. Wait adds a minute, so the clock stops at about
    /// 13:01, when the hour has begun.
    /// </summary>
    private void WaitForTheHour() => Wait(25 * 60);

    private void Wait(int minutes)
    {
        // Both ends count, so Wait(1) passes two minutes. Stepping the world until it is idle
        // after each minute lets events come due one by one.
        for (var minute = 0; minute <= minutes; minute++)
        {
            _village.Clock.Pass(TimeSpan.FromMinutes(1));
            while (_village.World.Step()) { }
        }
    }

    /// <summary>
    /// Reads the last message the player was told, whatever it is, and gives an empty string if
    /// it's of another type.
    /// </summary>
    private static string Press(Visitor who)
    {
        who.Say(ATTACK_RESOURCES_REQUEST);
        return (who.Told[^1].Message as BooleanStringMessage)?.Message ?? "";
    }

    [Fact]
    public void Everybody_who_has_come_fights_and_everybody_reads_how_it_ended()
    {
        _alida.Lose();
        WaitForTheHour();
        Visitor[] all = [_anna, _alek, _boris];
        foreach (var one in all)
        {
            Assert.Single(one.Lines(), line => line.Text!.Contains("this hour"));
            _village.World.Part<PlacesPart>().Enter(one.Hero, MinePart.Place);
            one.Say(MAP_LOADED_REQUEST);
        }
        foreach (var one in new[] { _anna, _alek }) // Alek stands beside Anna, not in her place
        {
            Press(one);
            Assert.Contains("begins in a minute", one.Heard<TextMessage>(MESSAGE_RESPONCE).Last().Value);
        }
        // Boris is the last of those online to press, so the fight begins at once. Alida is away
        // and isn't waited for.
        Press(_boris);
        Assert.All(all, one => Assert.True(FightsPart.IsFighting(one.Hero)));

        Duellist[] duellists = [.. all.Select(one => new Duellist(one, _village.Clock, _village.World))];
        foreach (var one in all) one.Say(MAP_LOADED_REQUEST);
        for (var i = 0; i < 2000 && all.Any(one => FightsPart.IsFighting(one.Hero)); i++)
            foreach (var duellist in duellists) duellist.Pass(TimeSpan.FromSeconds(0.25));
        foreach (var duellist in duellists) duellist.Pass(TimeSpan.Zero); // the first to pass hasn't heard the end
        var hasWon = duellists[0].Result!.WinnerTeam == 1;
        // Both clans begin at 300, and a tenth of the loser's rating changes hands: 330 to 270.
        Assert.Equal(hasWon ? (330, 270) : (270, 330), (ClanOf(_anna).Rating, ClanOf(_boris).Rating));

        var alida = _alida.Return();
        foreach (var one in all.Append(alida))
        {
            one.Say(MAP_LOADED_REQUEST);
            // If Anna's side has won, Boris gets true != true, which is false, and must read of a
            // loss; the others get false != true and read of a win.
            Assert.Single(one.Lines(), line => line.Text!.Contains((one == _boris) != hasWon ? "has won against" : "has lost against"));
            Assert.Equal(one.Hero.Money.Warrior > 0, one.Lines().Any(line => line.Text == $"Valour for this fight: {one.Hero.Money.Warrior}"));
        }
        Assert.Contains(all, static one => one.Hero.Money.Warrior > 0);
    }

    [Fact]
    public void Whoever_attacks_first_waits_for_the_others_of_his_clan()
    {
        foreach (var away in new[] { _alida, _boris }) away.Lose();
        WaitForTheHour();
        foreach (var one in new[] { _anna, _alek })
        {
            // On Alek's turn this proves that Anna's press alone began nothing: he is online and
            // still expected, while Boris is away and isn't.
            Assert.False(FightsPart.IsFighting(_anna.Hero));
            _village.World.Part<PlacesPart>().Enter(one.Hero, MinePart.Place);
            one.Say(MAP_LOADED_REQUEST);
            Press(one);
        }
        Assert.True(FightsPart.IsFighting(_anna.Hero) && FightsPart.IsFighting(_alek.Hero));
    }

    [Fact]
    public void Whoever_comes_before_the_hour_reads_when_to_come()
    {
        Wait(23 * 60);
        _village.World.Part<PlacesPart>().Enter(_anna.Hero, MinePart.Place);
        Assert.Equal("Your clan attacks Two Left Boots today at 13:00. Be here then, and press “Attack”.", Press(_anna));
    }

    [Fact]
    public void Whoever_comes_late_fights_beside_his_clan()
    {
        WaitForTheHour();
        _village.World.Part<PlacesPart>().Enter(_anna.Hero, MinePart.Place);
        Press(_anna);
        // Two minutes pass, more than the one announced, so the fight begins without Alek and
        // Boris.
        Wait(1);
        Assert.True(FightsPart.IsFighting(_anna.Hero));
        _village.World.Part<PlacesPart>().Enter(_alek.Hero, MinePart.Place);
        Press(_alek);
        Assert.Contains(_alek.Hero.UserId, FightsPart.SideOf(_anna.Hero).Select(static who => who.Fighter.Id));
        Assert.Equal(FightsPart.SideOf(_anna.Hero).Count(), FightsPart.FoesOf(_anna.Hero).Count());
    }

    /// <summary>The cellars have vaults like the one in which clans fight.</summary>
    [Fact]
    public void Whoever_comes_late_finds_the_battle_of_his_clan_and_comes_once()
    {
        var (fights, sentry) = (_village.World.Part<FightsPart>(), new MonsterKind(_village.World.Tables["monsters"].Find(Ring.Sentry)!));
        WaitForTheHour();
        // Anna is busy in another fight when the clan battle begins, so Alida must be led to
        // Alek's fight and not to that of just any clan member.
        fights.Begin(new(Ring.Cellar, [Side.Of(_anna.Hero), Side.Of(sentry)]));
        Come(_alek);
        Wait(1);
        Come(_alida);
        Assert.Contains(_alida.Hero.UserId, FightsPart.SideOf(_alek.Hero).Select(static who => who.Fighter.Id));
        FightsPart.GiveUp(_alida.Hero.Player!);
        _village.Pass(TimeSpan.FromSeconds(1));
        Come(_alida);
        Assert.False(FightsPart.IsFighting(_alida.Hero));

        void Come(Visitor who)
        {
            _village.World.Part<PlacesPart>().Enter(who.Hero, MinePart.Place);
            who.Say(MAP_LOADED_REQUEST);
            Press(who);
        }
    }

    [Fact]
    public void Peace_calls_an_attack_off()
    {
        // A better relation is only an offer until Boris accepts it, so both steps are needed.
        Relate(ClanRelationKind.Neutrality);
        Do(_boris, ACCEPT_AGREEMENT_REQUEST, new TwoIntMessage(_village.World.Get<Clans>().Offers[0].Id, 1), ACCEPT_AGREEMENT_RESPONCE);
        WaitForTheHour();
        Assert.DoesNotContain(_boris.Lines(), line => line.Text!.Contains("this hour"));
    }
}
