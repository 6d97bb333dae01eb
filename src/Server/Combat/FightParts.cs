namespace Ostrel.Server;

/// <summary>Everything about fights.</summary>
public static class FightParts
{
    public static void AddFights(this World world)
    {
        world.Add(new FightsPart(world));
        world.Add(new FirstFight(world));
    }
}
