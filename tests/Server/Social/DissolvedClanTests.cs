/*
 * Plays a fight for the mine in which the attacking clan ceases to exist before the fight is over.
 * Anna's clan attacks Boris's, Anna gives up and leaves her clan while her companions still hold
 * Boris in the fight. Boris has to give up last, since that is what leaves the field to the side
 * whose clan is gone.
 */
using Ostrel.Client;
using Ostrel.Server;

namespace Ostrel.Tests.Social;

public sealed class DissolvedClanTests
{
    private readonly Village _village = new();
    private static void Do(Visitor who, short request, object message, short response) => Assert.Null(who.Ask<BooleanStringMessage>(request, message, response).Message);

    [Fact]
    public void Dissolved_clan_cannot_win_the_mine()
    {
        var (anna, boris) = (_village.Join("Anna"), _village.Join("Boris"));
        Do(anna, CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = "Three Hats" }, CREATE_CLAN_RESPONCE);
        Do(boris, CREATE_CLAN_REQUEST, new IntegerStringMessage(7) { Message = "Two Boots" }, CREATE_CLAN_RESPONCE);
        var clans = _village.World.Get<Clans>();
        Clan a = clans.Of(anna.Hero.UserId)!, b = clans.Of(boris.Hero.UserId)!;
        // Boris's clan is made the holder by hand, which gives Anna's clan somebody to take the
        // mine from.
        clans.MineHolder = b.Id;
        Do(anna, CHANGE_CLAN_RELATION_REQUEST, new TwoIntMessage(b.Id, (int)ClanRelationKind.War), CHANGE_CLAN_RELATION_RESPONCE);
        // a local companion for Anna
        var crowd = _village.World.Part<CrowdPart>();
        var troops = _village.World.Part<TroopsPart>();
        var log = new List<string>();
        // Companions are needed to keep the fight going once Anna is out. The loop runs over a
        // copy, stops at two, and keeps each answer for the failure message below.
        foreach (var local in crowd.Locals.ToArray())
        {
            var (occasion, _) = troops.Ask(local, anna.Hero, "join_troop");
            log.Add($"{local.Name.In("en")}: {occasion}");
            if (troops.LedBy(anna.Hero).Count() >= 2) break;
        }
        Assert.True(troops.LedBy(anna.Hero).Any(), string.Join("; ", log));
        foreach (var one in new[] { anna, boris })
        {
            _village.World.Part<PlacesPart>().Enter(one.Hero, MinePart.Place);
            one.Say(MAP_LOADED_REQUEST);
        }
        anna.Say(ATTACK_RESOURCES_REQUEST);
        anna.Say(ATTACK_RESOURCES_REQUEST);
        boris.Say(ATTACK_RESOURCES_REQUEST);
        // A second press goes out only when the first has not brought Boris into the fight.
        if (!FightsPart.IsFighting(boris.Hero)) boris.Say(ATTACK_RESOURCES_REQUEST);
        Assert.True(FightsPart.IsFighting(anna.Hero) && FightsPart.IsFighting(boris.Hero), string.Join("; ", anna.Told.TakeLast(6).Select(t => t.Id + " " + (t.Message as BooleanStringMessage)?.Message + (t.Message as TextMessage)?.Value)));
        foreach (var one in new[] { anna, boris }) one.Say(MAP_LOADED_REQUEST);
        // Anna falls first; her companions fight on
        FightsPart.GiveUp(anna.Hero.Player!);
        Assert.False(FightsPart.IsFighting(anna.Hero));
        Assert.True(FightsPart.IsFighting(boris.Hero), "boris should fight on");
        var left = anna.Ask<BooleanStringMessage>(LEAVECLAN_REQUEST, new OptionalIntMessage(), CLAN_RESPONCE);
        Assert.Null(left.Message);
        Assert.DoesNotContain(a, clans.All);
        FightsPart.GiveUp(boris.Hero.Player!);
        Assert.False(FightsPart.IsFighting(boris.Hero));
        // The holder's number has to match a clan that still exists; which clan that is stays open
        // here.
        Assert.Contains(clans.All, clan => clan.Id == clans.MineHolder);
    }
}
