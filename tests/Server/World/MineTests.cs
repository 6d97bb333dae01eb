/*
 * Follows the mine through its owners' day: building, sharing out splinters, losing and taking it,
 * and the help its buildings give. The constructor puts the hero into the first clan with its
 * first role and stands him at the mine, which another clan holds at that point. Tests that need
 * the mine call Hold, which sets the holder without a war; those about winning or losing it end a
 * war through ClanAttacksPart, since that brings the messages. Build and Look send the player's
 * requests, so answers reflect his clan and role.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class MineTests : IDisposable
{
    private const int Tent = 1, Well = 2, CrystalMill = 5;

    private readonly Country _country = new();
    private readonly Clan _clan;

    public MineTests()
    {
        _clan = _country.World.Get<Clans>().All[0];
        // Membership is a map from user id to role id. Tests that count members include the hero
        // through this entry.
        _country.Change(() => _clan.Members[_country.Hero.UserId] = _clan.Roles[0].Id);
        _country.GoTo(MinePart.Place);
    }

    public void Dispose() => _country.Dispose();

    private void Hold() => _country.Change(() => _country.World.Get<Clans>().MineHolder = _clan.Id);

    private (bool, string?) Build(int building) => _country.Ask(BUILD_REQUEST, new SingleIntMessage(building), BUILD_RESPONCE);

    /// <summary>
    /// Asks for the list anew at each call, so it shows the state after whatever time has passed.
    /// Single throws if the building is missing or listed twice.
    /// </summary>
    private Building Look(int building) =>
        _country.Visitor.Ask<ResourceBuildingsResponseMessage>(CASTLE_BUILDINGS_REQUEST, null, CASTLE_BUILDINGS_RESPONCE).Buildings.Single(one => one.Id == building);

    [Fact]
    public void A_building_is_paid_takes_its_time_and_opens_the_next()
    {
        // The refusals come in a fixed order that the test walks through: who holds the mine, then
        // the clan's crystals, then the building that has to stand first, then the busy builders.
        Assert.Equal((false, "The Night Shift hold the mine, and the shares are theirs"), Build(Tent));
        Hold();
        Assert.Equal((false, "Crystals: 0 of 20"), Build(Tent));
        _country.Change(() => _clan.Earn(_country.World, silver: 1000, crystals: 200));
        // Read after the gift, so that the difference below is the tent's price alone: 60 silver
        // and 20 crystals.
        var (silver, crystals) = (_clan.Silver, _clan.Crystals);
        Assert.Equal((false, "Needs: Diggers' Tent"), Build(CrystalMill));
        Assert.Equal((true, null), Build(Tent));
        Assert.Equal((silver - 60, crystals - 20), (_clan.Silver, _clan.Crystals));
        Assert.Equal((false, "The builders are busy"), Build(Well));

        _country.Game.Pass(TimeSpan.FromHours(1.5));
        // Halfway through the three hours the tent is still at 6. When they are over it reads 5,
        // and the mill, refused before for want of the tent, changes to 4.
        Assert.Equal(6, Look(Tent).BuildingStatus);
        _country.Game.Pass(TimeSpan.FromHours(1.5));
        Assert.Equal((5, 4), (Look(Tent).BuildingStatus, Look(CrystalMill).BuildingStatus));
    }

    [Fact]
    public void Every_morning_the_holders_share_what_the_mine_yields()
    {
        Hold();
        var crystals = _clan.Crystals;
        _country.WaitForMorning();
        // Integer division: with 4 members each share is 30 / 4 = 7, and the 2 left over stay with
        // the clan.
        var share = 30 / _clan.Members.Count;
        _country.Visitor.Say(MAP_LOADED_REQUEST);
        Assert.Single(_country.Visitor.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.EndsWith($"Your share waits there: {share}", StringComparison.Ordinal));
        // Asks twice, because the request both fetches the share and returns the list. The second
        // time the list is unchanged and the hero gets nothing more.
        for (var i = 0; i < 2; i++)
        {
            var shares = _country.Visitor.Ask<ResourceDistributionResponseMessage>(GET_RESOURCES_REQUEST, null, DISTR_INFO_RESPONCE).Distr;
            Assert.Equal((_clan.Members.Count, share), (shares.Count, shares.Single(one => one.Login == _country.Hero.Login).Count));
            Assert.Equal(share, _country.Hero.Things.Count(MinePart.Splinter)); // once
        }
        // All 30 go to the clan in the morning, and a share leaves its store when its owner
        // fetches it. With a share of 7 the clan is up by 23 here.
        Assert.Equal(crystals + 30 - share, _clan.Crystals);
    }

    [Fact]
    public void A_share_that_was_dealt_out_can_be_fetched_after_the_mine_is_lost()
    {
        Hold();
        _country.WaitForMorning();
        // The holder changes after the morning's dealing and before the hero fetches, so what he
        // gets can come from nothing but the share already set aside.
        _country.Change(() => _country.World.Get<Clans>().MineHolder = _country.World.Get<Clans>().All[1].Id);
        _country.Visitor.Say(GET_RESOURCES_REQUEST);
        Assert.Equal(30 / _clan.Members.Count, _country.Hero.Things.Count(MinePart.Splinter));
        // With his share gone, the same request is now judged by who holds the mine and is
        // refused.
        Assert.Contains("the shares are theirs", _country.Ask(GET_RESOURCES_REQUEST, null, STANDARD_RESPONCE).Words);
    }

    [Fact]
    public void A_building_says_whether_his_role_lets_him_build_and_what_the_clan_has()
    {
        Hold();
        _country.Change(() => _clan.Earn(_country.World, silver: 1000, crystals: 200));
        Assert.Equal(4, Look(Tent).BuildingStatus);
        // The description shows whole silver, so the fraction is cut off here as well.
        Assert.EndsWith($"has {_clan.Crystals} crystals and {(int)_clan.Silver} silver.", Look(Tent).Description);
        // Takes the first role that lacks the right to build; the clan must have one, or First
        // throws.
        _country.Change(() => _clan.Members[_country.Hero.UserId] = _clan.Roles.First(role => !role.Rights.Contains((int)ClanRight.Build)).Id);
        Assert.Equal((1, "Not for your role"), (Look(Tent).BuildingStatus, Look(Tent).StatusText));
    }

    /// <summary>A player who was away reads it when he comes back, wherever he is.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Everybody_hears_that_his_clan_has_lost_the_mine(bool isAway)
    {
        Hold();
        if (isAway) _country.Visitor.Lose();
        else _country.Visitor.Say(MAP_LOADED_REQUEST);
        // The other clan is the attacker and wins, so the hero's clan loses the mine that Hold
        // gave it.
        _country.Change(() => _country.World.Part<ClanAttacksPart>().Wars.End(_country.World.Get<Clans>().All[1], _clan, attackerWins: true));
        var player = isAway ? _country.Visitor.Return() : _country.Visitor;
        // Loads the map twice to show that the line is told once and not at each arrival.
        for (var i = 0; i < 2; i++) player.Say(MAP_LOADED_REQUEST);
        Assert.Single(player.Heard<ChatResponseMessage>(CHAT_RESPONCE), line => line.Text!.EndsWith("They left you the shovels.", StringComparison.Ordinal));
    }

    /// <summary>Players who come within a minute fight themselves; otherwise local heroes stand in.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_clans_of_players_meet_at_the_mine(bool answers)
    {
        var other = new Visitor(_country.World, "Dobrawa");
        var theirs = _country.World.Get<Clans>().All[1];
        // An attack needs all of this: a player in the other clan, standing at the mine, that clan
        // holding it, and war between the two.
        _country.Change(() =>
        {
            theirs.Members[other.Hero.UserId] = theirs.Roles[0].Id;
            _country.World.Part<PlacesPart>().Enter(other.Hero, MinePart.Place);
            _country.World.Get<Clans>().MineHolder = theirs.Id;
            _country.World.Get<Clans>().Relate(_clan.Id, theirs.Id, ClanRelationKind.War);
        });
        _country.Visitor.Say(ATTACK_RESOURCES_REQUEST);
        Assert.Contains("at your level", _country.Visitor.Heard<TextMessage>(MESSAGE_RESPONCE).Single().Value);
        // The first request brought a warning about levels. Of these two, one announces the fight,
        // and the other must not start it early.
        for (var click = 0; click < 2; click++) _country.Visitor.Say(ATTACK_RESOURCES_REQUEST);
        Assert.Contains("begins in a minute", _country.Visitor.Heard<TextMessage>(MESSAGE_RESPONCE).Last().Value);
        Assert.False(FightsPart.IsFighting(_country.Hero));
        if (answers) other.Say(ATTACK_RESOURCES_REQUEST);
        else _country.Game.Pass(TimeSpan.FromSeconds(61));
        // The attacker fights either way. The other player is in the fight if he answered; after
        // 61 silent seconds it begins without him.
        Assert.Equal((true, answers), (FightsPart.IsFighting(_country.Hero), FightsPart.IsFighting(other.Hero)));
    }

    [Fact]
    public void Whoever_has_taken_the_mine_is_told_so_there_once()
    {
        var clans = _country.World.Get<Clans>();
        _country.Change(() => _country.World.Part<ClanAttacksPart>().Wars.End(_clan, clans.Find(clans.MineHolder)!, attackerWins: true));
        // Entering is repeated too, as the message belongs to the place: the second arrival must
        // stay silent.
        for (var i = 0; i < 2; i++)
        {
            _country.Change(() => _country.World.Part<PlacesPart>().Enter(_country.Hero, MinePart.Place));
            _country.Visitor.Say(MAP_LOADED_REQUEST);
        }
        Assert.StartsWith("The mine is yours", _country.Visitor.Heard<TextMessage>(MESSAGE_RESPONCE).Single().Value);
    }

    [Fact]
    public void The_castle_helps_once_a_day()
    {
        Hold();
        // Puts the buildings up directly, without price, order or building time.
        _country.Change(() => _country.World.Get<Mine>().Standing.UnionWith([Well, CrystalMill]));
        Assert.Equal((false, "The mill needs 10 teal splinters, you have 0"), Help(CrystalMill));
        Assert.Equal((true, null), Help(Well));
        Assert.Equal(50, _country.Hero.Recovery);
        Assert.False(Help(Well).Item1);
        _country.WaitForMorning();
        // The morning ends the well's help and allows it anew, so both the bonus and the daily
        // limit are checked across it.
        Assert.Equal(0, _country.Hero.Recovery);
        Assert.True(Help(Well).Item1);

        (bool, string?) Help(int building) => _country.Ask(USE_CASTLE_BONUS_REQUEST, new SingleIntMessage(building), CASTLE_BONUS_RESPONCE);
    }
}
