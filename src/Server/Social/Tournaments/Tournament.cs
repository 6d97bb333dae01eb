namespace Ostrel.Server;

/// <summary>A tournament from the first name on its list to the last blow: four teams, two rounds.</summary>
public sealed class Tournament(TableRow row)
{
    public const int TeamCount = 4;

    public TableRow Row => row;

    /// <summary>The type, of which there is one tournament each. Clients know it by the same number.</summary>
    public ETournamentType Type => (ETournamentType)row.Id;

    /// <summary>Every team is of one clan.</summary>
    public bool IsOfClans => Type == ETournamentType.SWISS_SYSTEM_CLAN_TEAM;
    public bool IsByLot => Type == ETournamentType.SWISS_SYSTEM_TEAM_RANDOMIZE;
    public int TeamSize => row.Int("team");

    /// <summary>In the order in which they signed up. Friends often do so one after the other: the first and the second meet in the final at the earliest.</summary>
    public List<Team> Teams { get; } = [];

    /// <summary>When the first fights begin; null until the first team is signed up.</summary>
    public DateTimeOffset? Starts { get; set; }
    public bool HasBegun { get; set; }

    public bool Lists(int hero) => Teams.Exists(team => team.Has(hero));

    public sealed class Team
    {
        /// <summary>The id of the hero who has signed it up; 0 for a team that is drawn.</summary>
        public int Founder { get; init; }

        public bool Has(int hero) => Members.Concat(Reserve).Any(member => member.Id == hero);

        public List<Person> Members { get; } = [];

        /// <summary>When it fights for the cup; null until both who do are known.</summary>
        public DateTimeOffset? Final { get; set; }

        /// <summary>Members who replace those missing when a fight begins.</summary>
        public List<Person> Reserve { get; } = [];

        /// <summary>Players who have been asked and haven't agreed, each with the list on which he would stand.</summary>
        public Dictionary<int, List<Person>> Asked { get; } = [];

        /// <summary>Players who were asked and have said no. They are asked again when they open the list of tournaments.</summary>
        public HashSet<int> Declined { get; } = [];

        /// <summary>The players of the team who are connected and not in another fight.</summary>
        public IEnumerable<Hero> Ready => Members.Select(member => member.Hero).OfType<Hero>().Where(IsReady);
        public bool HasPlayers => Members.Exists(member => member.Hero is not null);

        /// <summary>Fills the places of a team of this size, and those of members who are missing. They may come back in the next fight.</summary>
        public void CallReserve(int size)
        {
            while (Members.Count < size && Next() is { } next)
            {
                Reserve.Remove(next);
                Members.Add(next);
            }
            for (var i = 0; i < Members.Count; i++)
                if (!CanFight(Members[i]) && Next() is { } next) (Reserve[Reserve.IndexOf(next)], Members[i]) = (Members[i], next);
        }

        private Person? Next() => Reserve.Find(CanFight);
        private static bool CanFight(Person person) => person.Hero is not { } hero || IsReady(hero);
        private static bool IsReady(Hero hero) => hero.Player is not null && !FightsPart.IsFighting(hero);
    }
}
