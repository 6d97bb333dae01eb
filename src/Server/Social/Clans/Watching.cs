namespace Ostrel.Server;

/// <summary>What a player has open about clans, so that it can follow whatever others do. It goes with the place.</summary>
public sealed class Watching
{
    private int _place;

    /// <summary>The hall with all clans.</summary>
    public bool Hall { get; set; }

    /// <summary>The members of his own clan.</summary>
    public bool Members { get; set; }

    /// <summary>The roles in it.</summary>
    public bool Roles { get; set; }

    public static Watching Of(World world, Player player)
    {
        var (watching, place) = (player.Hero.Now<Watching>(), world.Part<PlacesPart>().PlaceOf(player.Hero).Id);
        if (watching._place != place) (watching._place, watching.Hall, watching.Members, watching.Roles) = (place, false, false, false);
        return watching;
    }
}
