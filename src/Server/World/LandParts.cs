namespace Ostrel.Server;

/// <summary>The country outside the towns, and what heroes do to each other with its help.</summary>
public static class LandParts
{
    public static void AddLand(this World world)
    {
        world.Add(new EffectsPart(world));
        world.Add(new TravelPart(world));
        world.Add(new ScoutingPart(world));
        world.Add(new RoadThingsPart(world));
        world.Add(new MonstersPart(world.Tables));
        world.Add(new MorningPart(world));
        world.Add(new MinePart(world));
        world.Add(new AltarsPart(world));
        world.Add(new ComplaintsPart(world));
    }
}
