/*
 * Puts heroes into clans, gives them horns, begins a fight on a Ring and checks whom the horn
 * brings and what it costs. Below the level HornPart.ChoosesFrom the horn is blown from a quick
 * slot; from that level on an invitation names the friend. Where only the decision matters, the
 * tests ask HornPart.WhyNot inside the running fight: null means that help can come, otherwise it
 * returns the key of the reason.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>The horn brings help from the hero's clan, or says why there is none.</summary>
public sealed class HornTests
{
    private const int Tonic = 401;

    /// <summary>
    /// xUnit builds the class anew for each test case, so clans and busy locals of one case don't
    /// reach the next.
    /// </summary>
    private readonly Ring _ring = new();

    private World World => _ring.World;

    [Fact]
    public void A_call_for_help_ends_with_its_fight()
    {
        var (hero, friend) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        hero.Hero.Level = HornPart.ChoosesFrom;
        // The invitation costs one of the two horns. The cancellation comes only in the second
        // fight, where it must not give that horn back (the count would be 2) nor touch what the
        // hero has used there.
        hero.Hero.Things.Give(HornPart.Horn, 2);
        foreach (var member in new[] { hero, friend }) World.Get<Clans>().All[0].Members[member.Hero.UserId] = 1;
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MERCENARY_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId));
        // Leaves the first fight while the friend is still invited, so that the invitation is open
        // when the fight is gone.
        hero.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(CANCEL_MERCENARY_INVITATION_REQUEST);
        FightsPart.In(hero.Hero.Player!, (_, who) => Assert.Equal(0, who.Fighter.ThingsUsed));
        Assert.Equal(1, hero.Hero.Things.Count(HornPart.Horn));
    }

    /// <summary>There is room for one notice at a time.</summary>
    [Fact]
    public void Nothing_covers_the_answer_to_the_horn()
    {
        var hero = new Visitor(World);
        World.Get<Clans>().All[0].Members[hero.Hero.UserId] = 1;
        hero.Hero.Level = 2;
        hero.Hero.Things.Give(HornPart.Horn);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(HornPart.Horn, 1));
        // Last() matters here: a notice sent after the answer would take its place on the screen,
        // and would fail the test.
        Assert.Contains("on the way", hero.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Last().Message);
        Assert.Single(World.Part<CrowdPart>().Locals, World.Part<CrowdPart>().IsBusy); // no other player gets him meanwhile
    }

    [Fact]
    public void The_horn_calls_somebody_of_the_clan()
    {
        var hero = new Visitor(World);
        World.Get<Clans>().All[0].Members[hero.Hero.UserId] = 1;
        hero.Hero.Learn(100);
        hero.Hero.Things.Give(HornPart.Horn);
        _ring.Begin([hero], Ring.Sentry);
        _ring.Duel(hero).Fight();
        // Whoever was summoned is shown as a hero and not as a bot, and Single() allows one
        // summons in the whole fight.
        Assert.False(hero.Heard<SummonCreatureResponseMessage>(SUMMON_CREATURE_RESPONCE).Single().Bot);
        Assert.Equal(0, hero.Hero.Things.Count(HornPart.Horn));
        // The helper is busy only as long as the fight lasts; afterwards he must be free for
        // others again.
        Assert.DoesNotContain(World.Part<CrowdPart>().Locals, World.Part<CrowdPart>().IsBusy);
    }

    /// <summary>The companion is in the party, and waits outside.</summary>
    [Fact]
    public void A_companion_who_is_not_in_the_fight_hears_the_horn()
    {
        var hero = new Visitor(World);
        var crowd = World.Part<CrowdPart>();
        // Takes a local who is awake, the one of the lowest level, and makes him a companion
        // before the fight begins without him.
        var friend = crowd.Locals.Where(local => !crowd.IsAsleep(local)).MinBy(static local => local.Level)!;
        Assert.Equal("yes", World.Part<TroopsPart>().Ask(friend, hero.Hero, "yes", isFaceToFace: true).Occasion);
        // The clan holds only the hero and his companion, so a null from WhyNot can't be owed to
        // some other member.
        World.Get<Clans>().All.Add(new Clan { Id = 99, Name = Wording.Of(_ => "Socks"), Emblem = 1, Rating = 300, Leader = hero.Hero.UserId, Members = { [hero.Hero.UserId] = 1, [friend.Id] = 1 } });
        hero.Hero.Things.Give(HornPart.Horn);
        _ring.Begin([hero], Ring.Sentry);
        FightsPart.In(hero.Hero.Player!, (fight, who) => Assert.Null(World.Part<HornPart>().WhyNot(fight, who)));
    }

    /// <summary>The fallen friend would be back with all his life.</summary>
    [Fact]
    public void The_horn_calls_nobody_back_to_where_he_has_fallen()
    {
        var (hero, friend) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        // The friend is the only other member. Once he has left this fight nobody remains to be
        // called, though he is no longer fighting.
        World.Get<Clans>().All.Add(new Clan { Id = 99, Name = Wording.Of(_ => "Socks"), Emblem = 1, Rating = 300, Leader = hero.Hero.UserId, Members = { [hero.Hero.UserId] = 1, [friend.Hero.UserId] = 1 } });
        hero.Hero.Things.Give(HornPart.Horn);
        _ring.Begin([hero, friend], Ring.Sentry);
        friend.Say(RETURN_TO_VUZEROVI_REQUEST, new SingleBoolMessage(true));
        Assert.False(FightsPart.IsFighting(friend.Hero));
        FightsPart.In(hero.Hero.Player!, (fight, who) => Assert.Equal("fight_nobody_hears", World.Part<HornPart>().WhyNot(fight, who)));
    }

    /// <summary>A leader without members, or a hero who has used another thing already, reads why there is no help.</summary>
    [Theory]
    [InlineData(2, false, "Nobody of your clan")]
    [InlineData(2, true, "One thing a round")]
    [InlineData(HornPart.ChoosesFrom, true, "One thing a round")]
    public void A_horn_that_calls_nobody_says_why(int level, bool hasDrunk, string why)
    {
        var (hero, friend) = (new Visitor(World, "Mila"), new Visitor(World, "Yaroslav"));
        hero.Hero.Level = level;
        hero.Hero.Things.Give(HornPart.Horn);
        hero.Hero.Things.Give(Tonic);
        hero.Hero.Condition = hero.Hero.Most with { Life = 10 };
        var clan = new Clan { Id = 99, Name = Wording.Of(_ => "Socks"), Emblem = 1, Rating = 300, Leader = hero.Hero.UserId, Members = { [hero.Hero.UserId] = 1 } };
        // The friend joins only in the cases with a drink. There somebody could come, so the
        // reason must be the tonic; without a drink the hero is alone in his clan.
        if (hasDrunk) clan.Members[friend.Hero.UserId] = 1;
        World.Get<Clans>().All.Add(clan);
        _ring.Begin([hero], Ring.Sentry);
        hero.Say(MAP_LOADED_REQUEST);
        if (hasDrunk) hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(Tonic, 1));
        // The horn's place may hold either of two ids, and Single() demands that just one of them
        // is shown.
        var button = hero.Heard<UpdateButtonsResponseMessage>(QUICK_SLOTS_RESPONSE).Last().Buttons.Single(button => button.Id is HornPart.Horn or HornPart.Button);
        Assert.Contains(why, button.DisableCause);
        // The same reason must come back by the way that fits the level: a notice after the quick
        // slot, or the reply to an invitation.
        if (level < HornPart.ChoosesFrom)
        {
            hero.Say(USE_QUICK_SLOT_REQUEST, new UseQuickButtonRequestMessage(HornPart.Horn, 1));
            Assert.Contains(why, hero.Heard<BooleanStringMessage>(COMBAT_NOTIFICATION_MESSAGE_RESPONSE).Last().Message);
        }
        else Assert.Contains(why, hero.Ask<BooleanStringMessage>(MERCENARY_INVITATION_REQUEST, new SingleIntMessage(friend.Hero.UserId), MERCENARY_RESPONCE).Message);
        // A call that was refused costs no horn.
        Assert.Equal(1, hero.Hero.Things.Count(HornPart.Horn));
    }
}
