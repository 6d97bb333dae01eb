namespace Ostrel.Server;

/// <summary>All that the local world can do.</summary>
public static class AllParts
{
    /// <summary>Adds every part, in the order in which a player who arrives hears of them.</summary>
    /// <param name="savedIn">The file that remembers everybody; null for a world that forgets.</param>
    /// <returns>The sign-in pages, for the web side.</returns>
    public static IWebPart AddAll(this World world, string? savedIn = null)
    {
        var tables = Tables.Read();
        world.Add(new SessionPart());
        var signIn = world.AddEntry(tables, savedIn);
        world.Add(new PricesPart(tables));
        world.Add(new PlacesPart(world, tables));
        world.Add(new PeoplePart(tables));
        return signIn;
    }
}
