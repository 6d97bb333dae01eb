namespace Ostrel.Server;

/// <summary>Adds the parts for quests: who has which, who talks of them, and the faces that remind of them.</summary>
public static class QuestParts
{
    public static void AddQuests(this World world)
    {
        var quests = new QuestsPart(world);
        world.Add(quests);
        var carts = new Carts(world, quests);
        world.Part<PlacesPart>().Carts = carts.PriceOf;
        world.Part<BagPart>().Made += (hero, thing, _) => quests.Made(hero, thing);
        var talks = new TalksPart(world, quests);
        world.Add(talks);
        world.Add(new FacesPart(world, quests, talks, carts, new Trails(world, carts)));
        world.Add(new FirstSteps());
    }
}
