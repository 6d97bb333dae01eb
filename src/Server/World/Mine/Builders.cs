/*
 * Keeps the mine's building site: one work at a time, paid from the clan's treasury, finished by a
 * timer. ListFor and Begin both ask RefusalOf, so the list shows the same obstacles that stop a
 * start. Begin stores the work in the saved Mine and calls Expect, which later moves it to
 * Standing and raises Finished. The constructor calls Expect as well, since a saved work has no
 * timer after a restart. Help reads Standing to serve visitors.
 */
namespace Ostrel.Server;

/// <summary>What the clan that holds the mine builds there, one thing at a time, and how the buildings help.</summary>
public sealed class Builders
{
    /// <summary>
    /// The first four go out as BuildingStatus. IsBuilt marks the work in progress and Stands the
    /// finished building.
    /// </summary>
    private const int CanBuild = 4, Stands = 5, IsBuilt = 6, Waits = 1, SplintersForCrystal = 10;

    private readonly World _world;

    public Builders(World world)
    {
        _world = world;
        Expect();
    }

    [Saved("help of the castle")]
    private sealed class LastHelp
    {
        /// <summary>
        /// One day per hero, not per building, so help from one building uses up the day for the
        /// others. A new record holds the earliest date, which lets the first visit pass.
        /// </summary>
        public DateOnly Day { get; set; }
    }

    /// <summary>Told the building that stands now.</summary>
    public event Action<TableRow>? Finished;

    private Mine Mine => _world.Get<Mine>();
    private IReadOnlyList<TableRow> Plans => _world.Tables["buildings"].Rows;
    /// <summary>
    /// Goes through the table's rows, so a saved id without a row is passed over.
    /// </summary>
    private IEnumerable<TableRow> Standing => Plans.Where(plan => Mine.Standing.Contains(plan.Id));

    /// <summary>How far the castle has come.</summary>
    public int Steps => Standing.Select(plan => plan.Int("step")).DefaultIfEmpty().Max();

    /// <param name="mayBuild">Whether the reader's post allows him to build.</param>
    public IEnumerable<Building> ListFor(Clan clan, bool mayBuild, string language) => Plans.Select(plan =>
    {
        // The work is set for the building in progress alone, which leaves the times of all others
        // null. A missing right is named last, after whatever hinders the clan itself.
        var (work, need, refusal) = (Mine.Present?.Building == plan.Id ? Mine.Present : null, NeedOf(plan), RefusalOf(clan, plan, language) ?? (mayBuild ? null : new Refusal("building_no_right")));
        // The order decides: a standing or growing building usually has a refusal too, such as
        // "building_busy", and must be recognised before that is looked at.
        var status = Mine.Standing.Contains(plan.Id) ? Stands : work is not null ? IsBuilt : refusal is null ? CanBuild : Waits;
        return new Building
        {
            Id = plan.Id, BuildingType = plan.Id, Name = plan.Said("name", language), Description = DescriptionOf(plan, clan, language), Clip = plan["look"],
            Level = plan.Int("step"), DialogOrder = plan.Int("slot"), BuildingStatus = status, HasBonus = plan["help"] != "",
            StatusText = status switch
            {
                Stands => _world.Words(language, "building_stands"),
                IsBuilt => Progress(language),
                _ => refusal?.Say(_world, language) ?? _world.Words(language, "building_can_be_built"),
            },
            BaseTime = plan.Int("hours"), AddTime = TeaOf(plan), Crystal = plan.Int("crystals"), Cost = plan.Int("silver"),
            Carpenter = plan.Int("carpenters"), Bricklayer = plan.Int("masons"), Digger = plan.Int("diggers"), ProfessionIncrease = plan.Int("trade"),
            NeedBuildingName = need?.Said("name", language),
            StartTime = work?.Since.ToUnixTimeSeconds(), EndTime = work?.Until.ToUnixTimeSeconds(), CurrentTime = work is null ? null : _world.Now.ToUnixTimeSeconds(),
        };
    });

    /// <summary>The treasury pays, and the workers come at once.</summary>
    public void Begin(Clan clan, int building, string language)
    {
        if (_world.Tables["buildings"].Find(building) is not { } plan || Mine.Standing.Contains(building)) return;
        // Refusals come before the payment, so a refused start costs nothing.
        if (RefusalOf(clan, plan, language) is { } refusal) throw refusal;
        clan.Pay(_world, plan.Int("silver"), plan.Int("crystals"));
        // With 8 hours in the table and step 3 the work ends after 11 hours.
        Mine.Present = new(building, _world.Now, _world.Now + TimeSpan.FromHours(plan.Int("hours") + TeaOf(plan)));
        Expect();
    }

    /// <summary>How long the present work still takes.</summary>
    public string Progress(string language) =>
        _world.Words(language, "building_begun", ("hours", Math.Ceiling(((Mine.Present?.Until ?? _world.Now) - _world.Now).TotalHours)));

    /// <summary>Gives a hero what a building offers its visitors, once a day.</summary>
    public void Help(Hero hero, int building)
    {
        // An unknown, unfinished or helpless building is passed over without a refusal.
        if (Standing.FirstOrDefault(plan => plan.Id == building && plan["help"] != "") is not { } plan) return;
        var (last, today) = (hero.Get<LastHelp>(), _world.Today);
        if (last.Day == today) throw new Refusal("building_helped_today");
        // Help starting with "crystal" is an exchange of splinters. Other text is laid on the hero
        // as the effect's changes, for as long as the table of effects says.
        if (plan["help"].StartsWith("crystal", StringComparison.Ordinal))
        {
            // A hero with 7 splinters is refused and told 7. The day isn't marked yet, so he can
            // return with enough.
            if (hero.Things.Count(MinePart.Splinter) is < SplintersForCrystal and var few) throw new Refusal("building_few_splinters", ("count", few));
            hero.Things.TakeKind(MinePart.Splinter, SplintersForCrystal);
            hero.Earn(new(Crystals: 1));
        }
        else _world.Part<EffectsPart>().Lay(hero, EffectsPart.HelpOfCastle, gives: plan["help"]);
        last.Day = today;
    }

    private Refusal? RefusalOf(Clan clan, TableRow plan, string language)
    {
        // The first obstacle found is the one told: the needed building, then other work, then
        // crystals, then silver.
        if (NeedOf(plan) is { } need && !Mine.Standing.Contains(need.Id)) return new("building_needs", ("building", need.Said("name", language)));
        if (Mine.Present is not null) return new("building_busy");
        if (clan.Crystals < plan.Int("crystals")) return new("building_few_crystals", ("count", clan.Crystals), ("needed", plan.Int("crystals")));
        return clan.Silver < plan.Int("silver") ? new("building_few_silver", ("count", Price.Say(clan.Silver)), ("needed", plan.Int("silver"))) : null;
    }

    /// <summary>Beside a price belongs what there is to pay it.</summary>
    private string DescriptionOf(TableRow plan, Clan clan, string language) => plan.Said("about", language)
        + (Mine.Standing.Contains(plan.Id) ? "" : "\n" + _world.Words(language, "building_treasury", ("crystals", clan.Crystals), ("silver", Price.Say(clan.Silver))));

    /// <summary>
    /// Null when no row has the id under "needs", and then nothing has to stand first.
    /// </summary>
    private TableRow? NeedOf(TableRow plan) => _world.Tables["buildings"].Find(plan.Int("needs"));

    /// <summary>The higher the step, the more hours go into tea. They are unpaid.</summary>
    private static int TeaOf(TableRow plan) => plan.Int("step");

    /// <summary>Finishes the present work at its time, also when that passed while the world was closed.</summary>
    private void Expect()
    {
        if (Mine.Present is not { } work) return;
        // An overdue work gets a delay of zero, as a negative one would come out otherwise.
        _world.Later(work.Until > _world.Now ? work.Until - _world.Now : TimeSpan.Zero, () =>
        {
            // The timer acts only if its own work is still the present one.
            if (Mine.Present != work) return;
            // The state changes before Finished is raised, so that listeners reading Steps already
            // count the new building.
            Mine.Standing.Add(work.Building);
            Mine.Present = null;
            Finished?.Invoke(_world.Tables["buildings"].Find(work.Building)!);
        });
    }
}
