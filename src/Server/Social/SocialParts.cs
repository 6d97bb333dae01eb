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
        world.Part<PlacesPart>().Settled += player =>
        {
            chat.Settled(player);
            talk.Settled(player);
        };
    }
}
