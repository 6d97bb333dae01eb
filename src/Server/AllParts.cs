namespace Ostrel.Server;

/// <summary>All that the local world can do.</summary>
public static class AllParts
{
    /// <summary>Adds every part, in the order in which a player who arrives hears of them.</summary>
    /// <returns>The sign-in pages, for the web side.</returns>
    public static IWebPart AddAll(this World world)
    {
        world.Add(new SessionPart());
        return world.AddRules();
    }

    /// <summary>The same without the start of a session, for players who have one already.</summary>
    public static IWebPart AddRules(this World world)
    {
        var signIn = world.AddEntry();
        world.Add(new PricesPart(world));
        world.Add(new ThingWindowsPart(world));
        world.Add(new BagPart(world));
        world.Add(new SkillsPart(world));
        world.Add(new LevelsPart(world));
        world.Add(new ProfessionsPart(world));
        world.Add(new SpellsPart(world));
        world.Add(new PlacesPart(world));
        world.Add(new PeoplePart(world.Tables));
        world.AddSocial();
        world.AddFights();
        world.AddQuests();
        world.AddTrade();
        world.AddLand();
        return signIn;
    }
}
