namespace Ostrel.Server;

/// <summary>A tournament from the first name on its list to the last blow: four teams, two rounds.</summary>
public sealed class Tournament(TableRow row)
{
    public const int TeamCount = 4;

    public TableRow Row => row;
    public int TeamSize => row.Int("team");

    /// <summary>In the order in which they signed up; the first two meet, and the last two.</summary>
    public List<Team> Teams { get; } = [];

    /// <summary>When the first fights begin; null as long as nobody has signed up.</summary>
    public DateTimeOffset? Starts { get; set; }
    public bool HasBegun { get; set; }

    public bool Lists(int hero) => Teams.Exists(team => team.Members.Exists(member => member.Id == hero));

    public sealed class Team
    {
        public List<Person> Members { get; } = [];

        /// <summary>Players who have been asked to join it, and have not answered.</summary>
        public HashSet<int> Asked { get; } = [];

        /// <summary>Those who can fight now. A player who has no line or another fight misses it.</summary>
        public IEnumerable<Hero> Ready => Members.Select(member => member.Hero).OfType<Hero>().Where(hero => hero.Player is not null && !FightsPart.IsFighting(hero));
        public bool HasPlayers => Members.Exists(member => member.Hero is not null);
    }
}
