namespace Ostrel.Server;

/// <summary>Everything about getting in: who plays, with whom, and what is remembered of both.</summary>
public static class EntryParts
{
    /// <summary>
    /// Adds them to a world. They come before all parts that tell arriving players anything else, because the client needs to
    /// know who it is first.
    /// </summary>
    /// <param name="savedIn">The file that remembers everybody; null for a world that forgets.</param>
    /// <returns>The sign-in pages, for the web side.</returns>
    public static IWebPart AddEntry(this World world, Tables tables, string? savedIn = null)
    {
        var saves = new Saves(world, savedIn);
        var accounts = new Accounts(saves);
        var tickets = new WebTickets(world);
        world.Add(saves);
        world.Add(new AccountsPart(world, accounts, tickets));
        world.Add(new CharactersPart(saves, accounts, tables));
        world.Add(new HeroPart(accounts, new Traits(tables)));
        return new SignInPages(tickets);
    }
}
