namespace Ostrel.Server;

/// <summary>
/// A fight as it is played: the rules, the players who see it, and the world's clock. Each phase has its own number, and ends when all are
/// done or when its time is over.
/// </summary>
public sealed class RunningFight
{
    /// <summary>How long the fight waits for a slow machine, and how long it waits without any player.</summary>
    private static readonly TimeSpan LongestLoading = TimeSpan.FromSeconds(20), WithoutAnybody = TimeSpan.FromMinutes(10);

    /// <summary>The pause between the last order of a phase and its result, and after a phase without orders.</summary>
    private static readonly TimeSpan LastSpent = TimeSpan.FromSeconds(0.5);

    /// <summary>How long pictures take: a step, a group of a script at most, and what is shown between the phases' ends.</summary>
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(0.5), ForAGroup = TimeSpan.FromSeconds(12), ForAPicture = TimeSpan.FromSeconds(2.5);

    /// <summary>An answer that comes sooner belongs to another script.</summary>
    private static readonly TimeSpan TooShortForAPicture = TimeSpan.FromSeconds(0.5);

    /// <summary>
    /// After so many phases without an order a player counts as away, and the others don't wait for him. For the pictures they still do, until
    /// he has missed as many of these.
    /// </summary>
    private const int PhasesToMiss = 3;

    private readonly World _world;
    private readonly PhaseClock _clock;
    private readonly Mind _mind;
    private readonly FightStory _story;
    private readonly Action<RunningFight, Combatant> _leave;
    private readonly List<Combatant> _fellBeforeFriends = [];
    private Appointment? _giveUp;
    private bool _isLate;
    private DateTimeOffset _shownAt;

    private enum EPhase { Loading, Walking, Between, Acting, Showing, Over }

    /// <param name="leave">Called for each hero whose fight is over, to give him his result.</param>
    public RunningFight(World world, Lore lore, FightPlan plan, Fight fight, List<Combatant> combatants, Action<RunningFight, Combatant> leave)
    {
        (_world, Plan, Rules, Combatants, _leave) = (world, plan, fight, combatants, leave);
        _clock = new PhaseClock(world);
        _mind = new Mind(fight, world.Dice);
        _story = new FightStory(world, combatants);
        Teller = new FightTeller(fight, combatants);
        Notices = new FightNotices(world, plan, fight, combatants);
        Buttons = new FightButtons(this, lore);
        _clock.Set(LongestLoading, BeginWithoutTheSlow);
    }

    public FightPlan Plan { get; }
    public Fight Rules { get; }
    public List<Combatant> Combatants { get; }
    public FightTeller Teller { get; }
    public FightNotices Notices { get; }
    public FightButtons Buttons { get; }

    /// <summary>The number of the phase, as clients name it.</summary>
    public int Number { get; private set; }
    public bool IsOver => Phase == EPhase.Over;
    /// <summary>True if the fight counts for nothing, because it was without players for too long.</summary>
    public bool IsUndone { get; private set; }
    public bool IsWalking => Phase == EPhase.Walking;
    public bool IsActing => Phase == EPhase.Acting;

    /// <summary>True until blows begin. Players may still cast or drink between the phases: their clients know nothing of that moment.</summary>
    public bool IsBeforeBlows => IsWalking || Phase == EPhase.Between && !Rules.IsDecided;
    private EPhase Phase { get; set; }

    private IEnumerable<Combatant> Players => Combatants.Where(who => who.Hero is not null && !who.HasLeft);

    /// <summary>True if a beginner is the only player among monsters: he gets more time to read, since no others wait.</summary>
    private bool IsBeginnerAlone => Players.ToArray() is [{ Fighter: { Level: <= PhaseClock.LastOfBeginners } beginner }]
        && Combatants.All(who => who.Fighter.Monster is not null || who.Fighter.Team == beginner.Team);

    private bool HasConnectedPlayer => Players.Any(who => who.Hero!.Player is not null);

    /// <summary>The ground stands before a player's eyes.</summary>
    public void Loaded(Player player, Combatant who)
    {
        (who.IsReady, who.LastActivePhase, who.Unseen) = (true, Number, 0);
        Teller.ShowAll(player);
        Buttons.ShowAll(player, who);
        player.Send(COMBAT_INITIALIZED_RESPONSE);
        _giveUp?.Cancel();
        _clock.GoOn();
        if (Phase == EPhase.Loading && (_isLate || Players.All(other => other.IsReady))) NextRound();
        else if (IsWalking || IsActing) player.Send(NEW_ROUND_RESPONCE, PhaseFor(who, _clock.Left));
        else if (Phase != EPhase.Loading) Proceed();
    }

    /// <summary>A player's connection is lost. The others go on without him; without any player the clock stands still.</summary>
    public void Lost(Combatant who)
    {
        who.IsReady = false;
        if (HasConnectedPlayer) Proceed();
        else
        {
            _clock.Stop();
            _giveUp?.Cancel();
            _giveUp = _world.Later(WithoutAnybody, Undo);
        }
    }

    /// <summary>Ends the fight for a hero who has fled. It counts as lost.</summary>
    public void GiveUp(Combatant who)
    {
        who.IsReady = false;
        who.Fighter.Life = 0;
        Rules.Fallen.Add(who.Fighter);
        Dismiss(who);
        EndHunts();
        Teller.TellIndicators();
        if (!Players.Any()) End();
        else Proceed();
    }

    /// <summary>Marks a player as done with this phase.</summary>
    public void Done(Combatant who)
    {
        (who.IsDone, who.LastActivePhase) = (true, Number);
        Proceed();
    }

    /// <summary>Ends the hero's phase if his last action has used up his time.</summary>
    public void Spent(Combatant who)
    {
        who.LastActivePhase = Number;
        if (Plan.IsPatient || (IsWalking ? who.Fighter.WalkingUnits < Fighter.UnitsPerStep : who.Order is not null || who.Fighter.ActingUnits <= 0)) Done(who);
    }

    /// <summary>Notes that a client has played the script. An answer that comes too early belongs to an earlier one.</summary>
    public void Seen(Combatant who)
    {
        if (Phase != EPhase.Showing || _world.Now - _shownAt < TooShortForAPicture) return;
        who.Unseen = 0;
        Proceed();
    }

    /// <summary>Shows at once what a fighter has done in the middle of a phase: a move, a drink, a spell on the way.</summary>
    public void ShowNow(params Fighter[] changed)
    {
        if (!Rules.Script.IsEmpty) Show(isEndOfPhase: false);
        EndHunts();
        Teller.TellStates(changed);
        foreach (var who in Combatants.Where(who => changed.Contains(who.Fighter)))
            if (who.Watcher is { } player) Buttons.TellChanges(player, who); // the change may have silenced him
        if (!Rules.IsDecided) return;
        Phase = EPhase.Between;
        _clock.Set(ForAPicture, AfterScript);
    }

    /// <summary>Begins without players whose ground still loads, as soon as at least one sees it.</summary>
    private void BeginWithoutTheSlow()
    {
        _isLate = true;
        if (Players.Any(who => who.IsReady)) NextRound();
        else _clock.Set(WithoutAnybody, Undo);
    }

    private void Proceed()
    {
        Combatant[] present = [.. Players.Where(who => who.Hero!.Player is not null && !who.Fighter.IsDown)];
        var isAllDone = present.All(who => who.IsDone || IsAway(who)) && (present.Length == 0 || present.Any(static who => who.IsDone));
        if (Phase == EPhase.Showing && Players.All(who => who.Unseen == 0 || who.Hero!.Player is null || IsAway(who) && who.Unseen > PhasesToMiss)) AfterScript();
        else if (IsWalking && isAllDone) _clock.Set(LastSpent, EndWalk);
        else if (IsActing && isAllDone) _clock.Set(LastSpent, EndBlows);

        bool IsAway(Combatant who) => Number - who.LastActivePhase > PhasesToMiss;
    }

    private void NextRound()
    {
        var turned = Players.Where(who => who.Fighter.IsAway != who.Watcher is null).Select(who => who.Fighter).ToArray();
        foreach (var fighter in turned) fighter.IsAway = !fighter.IsAway;
        Fighter[] changed = [.. Rules.BeginRound().Union(turned)]; // the odds that players read now hold for the whole round
        if (Rules.Round == 1) Notices.TellWhy();
        Teller.TellIndicators();
        Teller.TellStates(changed);
        Teller.TellDazed(Rules.Fighters.Where(fighter => changed.Contains(fighter) || fighter.Has(ELasting.Dazed, Rules.Round)));
        if (Rules.Round > 1) Notices.TellWhatHinders();
        Begin(EPhase.Walking, EndWalk);
        ShowNow();
    }

    private void EndWalk()
    {
        Phase = EPhase.Between;
        var longest = 0;
        foreach (var who in Combatants.Where(who => !who.Fighter.IsDown && !who.HasLeft))
        {
            var steps = who.Fighter.Walked;
            if (who.Hero is null ? _mind.Walk(who.Fighter) : Hunt(who)) TellStep(who.Fighter, who.Hero is not null);
            longest = Math.Max(longest, who.Fighter.Walked - steps);
        }
        _clock.Set(Step * longest, () => Begin(EPhase.Acting, EndBlows));
        ShowNow();
    }

    /// <summary>Ends the hunts after fallen enemies, and tells the hunters' clients.</summary>
    private void EndHunts()
    {
        foreach (var who in Players.Where(who => who.Hunted != 0 && Rules.Find(who.Hunted) is not { IsDown: false }))
        {
            who.Hunted = 0;
            who.Hero!.Player?.Send(PLAYER_HAUNTING_RESPONCE, new BooleanStringMessage());
        }
    }

    /// <summary>Walks the steps that are left towards the enemy whom he hunts. Tells whether he has moved.</summary>
    private bool Hunt(Combatant who) => Rules.Find(who.Hunted) is { IsDown: false } enemy
        && who.Fighter.Cell.DistanceTo(enemy.Cell) > who.Fighter.Right.Reach && _mind.Approach(who.Fighter, enemy, Math.Clamp(who.Fighter.Right.Reach, 1, 2));

    public void TellStep(Fighter fighter, bool isHunting = false) => Teller.Tell(MOVE_CONFIRM_RESPONCE, new ConfirmMoveResponseMessage
    {
        UserId = fighter.Id, Status = true, X = fighter.Cell.X, Y = fighter.Cell.Y, Haunting = isHunting ? true : null,
    });

    private void EndBlows()
    {
        // Heroes act first, then the monsters.
        foreach (var who in Combatants.OrderBy(who => who.Fighter.Monster is not null))
        {
            if (who.Hero is null) _mind.Act(who.Fighter);
            else if (who.Order is { } order) Orders.Carry(Rules, who.Fighter, order);
        }
        foreach (var who in Combatants) who.Order = null;
        (Phase, _shownAt) = (EPhase.Showing, _world.Now);
        var script = Show(isEndOfPhase: true);
        foreach (var who in Combatants) who.Unseen += script.Groups.Count > 0 ? 1 : 0;
        Teller.TellStates(Rules.Standing);
        _clock.Set(script.Groups.Count == 0 ? LastSpent : ForAGroup * script.Groups.Count, AfterScript);
    }

    private AnimationResponseMessage Show(bool isEndOfPhase)
    {
        var script = Rules.Script.Take(isEndOfPhase);
        Teller.Tell(ANIMATION_RESPONCE, script);
        _story.Add(script);
        return script;
    }

    private void AfterScript()
    {
        _story.Tell(Rules.Round);
        if (Rules.IsOver)
        {
            Teller.TellIndicators();
            End();
            return;
        }
        var fallen = Players.Where(who => who.Fighter.IsDown).ToArray();
        if (fallen.Length > 0) Teller.TellIndicators();
        _fellBeforeFriends.AddRange(fallen.Where(who => Rules.Standing.Any(friend => friend.Team == who.Fighter.Team)));
        foreach (var who in fallen) Dismiss(who);
        if (Players.Any()) NextRound();
        else End();
    }

    private void Begin(EPhase phase, Action end)
    {
        Phase = phase;
        Number++;
        foreach (var who in Combatants) who.IsDone = false;
        _clock.Set(Plan.IsPatient ? null : Plan.Phase ?? (IsBeginnerAlone ? PhaseClock.ForABeginner : PhaseClock.Usual), end);
        if (!HasConnectedPlayer) _clock.Stop();
        foreach (var who in Players)
            if (who.Watcher is { } player) Buttons.TellChanges(player, who);
        foreach (var who in Players) who.Watcher?.Send(NEW_ROUND_RESPONCE, PhaseFor(who, _clock.Left));
    }

    private NewRoundResponseMessage PhaseFor(Combatant who, TimeSpan? left) => new()
    {
        RoundNum = Number, Time = left is { } time ? (int)time.TotalMilliseconds : -1, RoundType = IsWalking ? 1 : 2,
        MovementTimeUnits = IsWalking ? who.Fighter.WalkingUnits : 0, ActionTimeUnits = who.Fighter.ActingUnits, MaxTimeUnits = Fighter.UnitsPerPhase,
    };

    private void End()
    {
        Phase = EPhase.Over;
        _clock.Set(null, () => { });
        if (!IsUndone) _mind.FightOn();
        TellHowItEnded(hasWon: true);
        foreach (var who in Combatants.Where(who => !who.HasLeft).ToArray()) Dismiss(who);
        Plan.Decided(IsUndone ? null : Rules.Winner ?? 0);
        TellHowItEnded(hasWon: false); // comes last: his clan has just read that it has lost, and this says why
    }

    /// <summary>Those who fell before their friends did.</summary>
    private void TellHowItEnded(bool hasWon)
    {
        if (IsUndone) return;
        var news = !hasWon ? "fight_friends_lost" : Rules.Fighters.Any(static fighter => fighter.Monster is not null) ? "fight_friends_beat" : "fight_friends_won";
        foreach (var who in _fellBeforeFriends.Where(who => Rules.Winner == who.Fighter.Team == hasWon))
            _world.Part<ChatPart>().Tell(who.Hero!, _world.Words(news));
    }

    private void Undo()
    {
        IsUndone = true;
        End();
    }

    private void Dismiss(Combatant who)
    {
        who.HasLeft = true;
        _leave(this, who);
    }
}
