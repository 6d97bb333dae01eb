/*
 * Creates the social parts, adds them to the world and links some of them. The crowd comes first,
 * since the first clans are founded with its local heroes and other parts look it up. PlacesPart
 * must be in the world before AddSocial is called, because its Settled event is subscribed to
 * here.
 */
namespace Ostrel.Server;

/// <summary>All that people do with each other.</summary>
public static class SocialParts
{
    public static void AddSocial(this World world)
    {
        var crowd = new CrowdPart(world);
        FirstClans.Found(world, crowd.Locals);
        world.Add(crowd);
        var chat = new ChatPart(world);
        world.Add(chat);
        var talk = new TalkPart(world);
        world.Add(talk);
        world.Add(new HeroPagePart(world));
        world.Add(new FriendsPart(world));
        world.Add(new GiftsPart(world));
        world.Add(new LettersPart(world));
        var troops = new TroopsPart(world);
        world.Add(troops);
        world.Add(new ClansPart(world));
        world.Add(new ClanRolesPart(world));
        world.Add(new ClanRelationsPart(world));
        world.Add(new ClanAttacksPart(world));
        world.Add(new TournamentsPart(world));
        // Fighters whom the crowd doesn't find are dropped from the team's list.
        chat.Open(EChatMessageType.MSG_TEAM, EUserListType.PLAYER_LIST_TEAM, hero => FightsPart.SideOf(hero).Select(who => crowd.Find(who.Fighter.Id)).OfType<Person>());
        var places = world.Part<PlacesPart>();
        places.Settled += player =>
        {
            if (FightsPart.IsFighting(player.Hero)) places.ShowOthers(player); // the others in the place hear what the hero says in the fight
            troops.Settled(player);
            chat.Settled(player);
            talk.Settled(player);
        };
    }
}
