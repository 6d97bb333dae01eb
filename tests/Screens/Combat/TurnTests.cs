/*
 * Checks the words that tell a player whose move it is, in fights of one hero or of two against a
 * sentry. The hero plays through the client, while his friend is a Visitor who has no client and
 * speaks to the world by messages alone. So the friend has to say himself that his map is loaded
 * and that his turn is over, or the fight would stand still.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Combat;

/// <summary>Tests of what shows whose turn it is.</summary>
public sealed class TurnTests : IDisposable
{
    private const int Vault = 9002, Sentry = 31;

    private readonly Journey _journey = new(trade: ERPGClass.RANGER, race: ERaces.RACE_ELF);

    private readonly Hero _hero;

    public TurnTests() => _hero = _journey.Hero.Hero;

    public void Dispose() => _journey.Dispose();

    [Fact]
    public void A_player_who_is_done_reads_that_a_friend_still_thinks()
    {
        var friend = new Visitor(_journey.Beside.World, "Anna");
        Begin(friend.Hero);
        friend.Say(MAP_LOADED_REQUEST);
        _journey.Until(() => _journey.Stage.Says("It is your move")).Turn(40).Click(_journey.Stage.Find<EndPhaseButton>()!);
        Assert.True(_journey.Stage.Says("The others are still thinking"));
        // The end of a turn names its round, which is taken from the last new round that the
        // friend has heard of.
        friend.Say(END_TURN_REQUEST, new SingleIntMessage(friend.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum));
        _journey.Until(() => _journey.Stage.Says("It is your move"));
    }

    [Fact]
    public void A_fallen_hero_isnt_told_that_it_is_his_move()
    {
        var friend = new Visitor(_journey.Beside.World, "Anna");
        Begin(friend.Hero);
        friend.Say(MAP_LOADED_REQUEST);
        _journey.Until(() => _journey.Stage.Says("It is your move"));
        // The hero falls in the world during the walk, so the blows that follow begin without him,
        // and his client must show the words for waiting.
        FightsPart.In(_hero.Player!, static (fight, who) =>
        {
            who.Fighter.Life = 0;
            fight.Rules.Fallen.Add(who.Fighter);
            fight.Teller.TellIndicators();
        });
        friend.Say(END_TURN_REQUEST, new SingleIntMessage(friend.Heard<NewRoundResponseMessage>(NEW_ROUND_RESPONCE).Last().RoundNum));
        _journey.Until(() => _journey.Get<IUserData>().Combat()!.RoundType == RoundType.COMBAT_ROUND).Turn(2);
        Assert.Equal((false, true), (_journey.Stage.Says("It is your move"), _journey.Stage.Says("The others are still thinking")));
    }

    [Fact]
    public void A_window_over_the_fight_doesnt_hide_that_it_is_the_players_turn()
    {
        Begin();
        _journey.Until(() => _journey.Stage.Says("It is your move")).Turn(40).Click(_journey.Stage.Find<EndPhaseButton>()!);
        _journey.Push(Key.B).Until(() => _journey.Get<ModalDialogList>().HidesScene).Until(() => _journey.Stage.Says("it is your turn"));
    }

    private void Begin(params Hero[] friends)
    {
        var world = _journey.Beside.World;
        world.Part<FightsPart>().Begin(new(Vault, [Side.Of([_hero, .. friends]), Side.Of(new MonsterKind(world.Tables["monsters"].Find(Sentry)!))]));
        // With a friend the first round can't be waited for, as it doesn't begin before he has
        // loaded his map. Being in combat is enough then; alone, the round must have begun.
        _journey.Until(() => _journey.Get<IUserData>().Combat() is { RoundNum: > 0 } || friends.Length > 0 && _journey.Get<IUserData>().InCombat);
    }
}
