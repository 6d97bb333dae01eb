/*
 * Keeps complaints from the moment they are made until they are read out. HandIn and BeginDay make
 * them, Hang puts them into the saved list, and Expect sets a timer for those with a ReadAt.
 * ReadOut is reached by that timer or by a fight that Choose begins and the player wins. It
 * removes the complaint first, so whichever comes second finds nothing to do. Complaints without a
 * ReadAt wait for a player until the next BeginDay clears them away.
 */
namespace Ostrel.Server;

/// <summary>
/// The window where heroes complain about each other. When a complaint is read out, it hurts its victim for hours. A player who wants to read
/// one out has to beat the victim first.
/// </summary>
public sealed class ComplaintsPart : IWorldPart
{
    private const int LeastLevel = 5, DrillYard = 131, HoursOfAnswer = 2, Parts = 4;
    private static readonly int[] HoursOfLocals = [4, 6, 8];
    private static readonly TimeSpan ReadWithin = TimeSpan.FromMinutes(10), ToRead = TimeSpan.FromSeconds(1.5);

    private readonly World _world;

    public ComplaintsPart(World world)
    {
        _world = world;
        world.Part<MorningPart>().Came += BeginDay;
        // Timers are not saved with the complaints, so those still hanging get theirs anew here.
        foreach (var complaint in All.Hanging) Expect(complaint);
    }

    /// <summary>A complaint that a player has looked at: choosing it again begins the fight.</summary>
    private sealed class Looked
    {
        /// <summary>
        /// The id of the complaint last explained; 0 before the first look and again once a fight
        /// begins.
        /// </summary>
        public int At { get; set; }
        public DateTimeOffset When { get; set; }
    }

    private Complaints All => _world.Get<Complaints>();
    private CrowdPart Crowd => _world.Part<CrowdPart>();
    private EffectsPart Effects => _world.Part<EffectsPart>();

    public void Answer(RequestTable requests)
    {
        // A complaint whose victim can't be found is left out of the answer but stays in the list.
        requests.On<EmptyMessage>(ASSASSINATIONS_LIST_REQUEST, (player, _, reply) => reply(ASSASSINATIONS_LIST_RESPONCE, new AssassinationListResponseMessage
        {
            Assassinations = [.. from complaint in All.Hanging
                                 let about = Crowd.Find(complaint.About)
                                 where about is not null
                                 select new Assassination { Id = complaint.Id, Cost = complaint.Price, Victim = Crowd.RowOf(about, player.Language) }],
        }));
        requests.On<CreateAssassinationRequestMessage>(CREATE_ASSASSINATION_REQUEST, (player, order, reply) =>
            reply(STANDARD_RESPONCE, new BooleanStringMessage(true) { Message = HandIn(player, order) })).At("complaints").RefusedBy(STANDARD_RESPONCE);
        requests.On<SingleIntMessage>(CHECK_ASSASSINATION_REQUEST, (player, id, reply) =>
        {
            // Null means that no words are due: the complaint or its victim is gone, or the fight
            // has begun.
            if (Choose(player, id.Value) is { } words) reply(TARVO3D_CHECK_ASSASSINATION_RESPONSE, new BooleanStringMessage(true) { Message = words });
        }).At("complaints").NotInFights().RefusedBy(TARVO3D_CHECK_ASSASSINATION_RESPONSE);
    }

    /// <summary>Names the price first, and takes it with the order itself. Gives what is answered.</summary>
    private string HandIn(Player player, CreateAssassinationRequestMessage order)
    {
        var about = Crowd.Need(order.Victim);
        // Unknown parts are dropped and repeated ones count once, so that nobody pays twice for
        // one injury: 2, 2 and 7 leave only 2.
        var parts = order.Injury.Where(part => part is > 0 and <= Parts).Distinct().ToList();
        if (order.Duration is <= 0 or > Complaint.MostHours || parts.Count == 0) throw new Refusal("world_stumbled");
        var (price, name) = (Complaint.PriceOf(order.Duration, parts.Count), about.Name.In(player.Language));
        if (about.Id == player.UserId) throw new Refusal("complaint_yourself");
        if (about.Level < LeastLevel) throw new Refusal("complaint_beginner");
        // Another player's complaint that still hangs about the same hero is no obstacle; an
        // injury already felt is, whoever caused it.
        if (All.Hanging.Exists(other => other.About == about.Id && other.By == player.UserId)
            || Effects.Of(about).Any(effect => effect.Group == EffectsPart.Injury)) throw new Refusal("complaint_still_felt", ("hero", name));
        if (player.Hero.Money.Talls < price) throw new Refusal("complaint_few_silver", ("count", price));
        // A question about the price ends here, after the same checks as an order, with nothing
        // paid or hung. Three hours on two parts cost 5 * 3 * 2 = 30 silver.
        if (order.Cost) return _world.Words(player.Language, "complaint_price", ("count", price), ("hero", name));
        player.Hero.Pay(new(Silver: price));
        // The time to read it out falls by chance within ten minutes: a throw of 0.25 gives two
        // and a half.
        Hang(new(_world.Saves.NewId(), player.UserId, about.Id, order.Duration, parts, _world.Now + ReadWithin * _world.Dice.NextDouble()));
        return "";
    }

    /// <summary>
    /// The first choice of a complaint explains it, the second one begins the fight. A double click counts as the first, since there was no
    /// time to read.
    /// </summary>
    private string? Choose(Player player, int id)
    {
        if (All.Hanging.Find(one => one.Id == id) is not { } complaint || Crowd.Find(complaint.About) is not { } about) return null;
        if (complaint.By == player.UserId) throw new Refusal("complaint_your_own");
        if (complaint.About == player.UserId) throw new Refusal("complaint_yourself");
        // Who has not lost yet gets the default date, which is never today. A loss from an earlier
        // day doesn't count either.
        if (complaint.Lost.GetValueOrDefault(player.UserId) == _world.Today) throw new Refusal("complaint_lost_today");
        // Only local heroes can be fought over a complaint; one about a player is left to its
        // timer.
        if (about.Local is null) throw new Refusal("complaint_of_player");
        var looked = player.Hero.Now<Looked>();
        // Each choice that comes too soon starts the wait again. After choices at 0, 1 and 2
        // seconds, the fight can begin from 3.5 seconds on. Choosing another complaint in between
        // also starts over.
        if (looked.At != id || _world.Now - looked.When < ToRead)
        {
            (looked.At, looked.When) = (id, _world.Now);
            return _world.Words(player.Language, "complaint_read_it", ("hero", about.Name.In(player.Language)));
        }
        if (_world.Part<FightsPart>().IsFighting(about)) throw new Refusal("complaint_busy", ("hero", about.Name.In(player.Language)));
        // Forgets the look, so that after this fight the complaint is explained again before
        // another.
        looked.At = 0;
        _world.Part<FightsPart>().Begin(new(DrillYard, [Side.Of(player.Hero), new Side { Locals = [about.Local] }])
        {
            After = (hero, end) =>
            {
                Spoils.RewardForHeroes(hero, end);
                // An undone fight is no loss, and the player may try again today.
                if (!end.HasWon && !end.IsUndone) complaint.Lost[hero.UserId] = _world.Today;
                // ReadOut runs only after a victory. If the timer was faster during the fight, it
                // gives false and the silver is not earned.
                if (end.HasWon && ReadOut(complaint)) end.Earnings += new Price(Silver: complaint.Price);
            },
        });
        _world.Part<TalkPart>().Reply(about, player.Hero, "join_fight");
        return null;
    }

    private void Hang(Complaint complaint)
    {
        All.Hanging.Add(complaint);
        Expect(complaint);
    }

    private void Expect(Complaint complaint)
    {
        // A time that has passed, as after a pause of the world, becomes a wait of zero. The timer
        // is not cancelled when a player wins; ReadOut then finds the complaint gone.
        if (complaint.ReadAt is { } at) _world.Later(at > _world.Now ? at - _world.Now : TimeSpan.Zero, () => ReadOut(complaint));
    }

    /// <summary>
    /// Reads a complaint out: lays the injuries on its victim. If a player wrote it about a local hero, that one answers in the morning.
    /// False if it was read out before.
    /// </summary>
    private bool ReadOut(Complaint complaint)
    {
        // Also false when the victim can't be found, and by then the complaint is already off the
        // list.
        if (!All.Hanging.Remove(complaint) || Crowd.Find(complaint.About) is not { } about) return false;
        foreach (var part in complaint.Parts) Effects.Lay(about, EffectsPart.Injury, TimeSpan.FromHours(complaint.Hours), part: part);
        if (about.Hero is { } hero) _world.Part<ChatPart>().Tell(hero, _world.Words("complaint_felt"), lasts: TimeSpan.FromHours(complaint.Hours));
        if (_world.HeroOf(complaint.By) is { } by)
            _world.Part<ChatPart>().Tell(by, _world.Words("complaint_read", ("hero", about.Name), ("count", complaint.Hours)), lasts: TimeSpan.FromHours(complaint.Hours));
        // Only a player's complaint gets an answer. The answer comes from a local hero, so it
        // calls forth no further one.
        if (!Person.IsLocal(complaint.By) && Person.IsLocal(complaint.About)) All.Answers.Add(new(complaint.About, complaint.By));
        return true;
    }

    private void BeginDay()
    {
        // Answers carry the present time as ReadAt, so their timers are due at once and no player
        // has to fight for them.
        foreach (var (by, about) in All.Answers) Hang(new(_world.Saves.NewId(), by, about, HoursOfAnswer, [PartByChance()], _world.Now));
        All.Answers.Clear();
        // Must come before the new ones are hung below, which also have no ReadAt and would be
        // swept away with yesterday's.
        All.Hanging.RemoveAll(complaint => Person.IsLocal(complaint.By) && complaint.ReadAt is null);
        var heroes = Crowd.Locals.Where(local => local.Level >= LeastLevel).Select(local => local.Id).ToArray();
        _world.Dice.Shuffle(heroes);
        // The shuffled heroes are taken in pairs, 0 with 1, 2 with 3 and 4 with 5, so none
        // complains about himself or appears twice. This needs at least six local heroes of the
        // least level. With one part each, the complaints are worth 20, 30 and 40 silver.
        foreach (var (i, hours) in HoursOfLocals.Index()) Hang(new(_world.Saves.NewId(), heroes[i * 2], heroes[i * 2 + 1], hours, [PartByChance()], null));
    }

    /// <summary>
    /// Next gives 0 to 3, so the part is 1 to 4, the same range that HandIn accepts.
    /// </summary>
    private int PartByChance() => 1 + _world.Dice.Next(Parts);
}
