namespace Ostrel.Server;

/// <summary>Accounts, their heroes, and all that comes before the world is entered.</summary>
public static class EntryParts
{
    /// <summary>
    /// Adds them to a world. They come before all parts that tell arriving players anything else, because the client needs to
    /// know who it is first.
    /// </summary>
    /// <returns>The sign-in pages, for the web side.</returns>
    public static IWebPart AddEntry(this World world)
    {
        var (saves, tables) = (world.Saves, world.Tables);
        var accounts = new Accounts(saves);
        var tickets = new WebTickets(world);
        world.Add(new AccountsPart(world, accounts, tickets));
        world.Add(new CharactersPart(world, saves, accounts, tables));
        world.Add(new HeroPart(world, accounts));
        return new SignInPages(tickets);
    }
}
