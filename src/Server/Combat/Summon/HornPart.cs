namespace Ostrel.Server;

/// <summary>
/// The summoning horn: calls a member of the hero's clan, or of an allied one, into his fight. From level 12 on the player chooses whom. The
/// horn is a used thing like others, and leaves the bag with them.
/// </summary>
public sealed class HornPart(World world, FightsPart fights) : IWorldPart
{
    /// <summary>From this level on the horn has a button of its own, which clients know by its number.</summary>
    public const int Horn = 20000, ChoosesFrom = 12, Button = -1;
    private const int Disabled = 1, Enabled = 2, Called = 3;
    private static readonly TimeSpan OnTheWay = TimeSpan.FromSeconds(5);

    private int _lastCall;

    /// <summary>A call that waits for a helper, and the id of the one who is called.</summary>
    private sealed record Call(int Id, Hero Caller, RunningFight Fight, int To, Appointment? Coming);

    private readonly List<Call> _calls = [];

    public void Answer(RequestTable requests)
    {
        fights.Ended += (hero, _) => Forget(call => call.Caller == hero);
        var crowd = world.Part<CrowdPart>();
        crowd.BusyAt.Add(local => _calls.Exists(call => call.To == local.Id) ? crowd.PlaceOf(local) : null); // a called helper begins nothing else on his way
        requests.On<EmptyMessage>(MERCENARY_LIST_REQUEST, (player, _, reply) => FightsPart.In(player, (fight, who) =>
            reply(MERCENARY_LIST_RESPONCE, new MercenaryListResponceMessage
            {
                NeedHorn = true, HornCount = HornsOf(who), Users = [.. Helpers(fight, player.Hero).Select(helper => world.Part<CrowdPart>().RowOf(helper, player.Language))],
            })));
        requests.On<SingleIntMessage>(MERCENARY_INVITATION_REQUEST, (player, whom, reply) => FightsPart.In(player, (fight, who) =>
        {
            if (WhyNot(fight, who) is { } why) throw new Refusal(why);
            Summon(fight, who, Helpers(fight, player.Hero).Find(helper => helper.Id == whom.Value) ?? throw new Refusal("name_unknown"));
            reply(MERCENARY_RESPONCE, new BooleanStringMessage { Success = true });
            fight.Buttons.TellChanges(player, who);
        })).RefusedBy(MERCENARY_RESPONCE);
        requests.On<EmptyMessage>(CANCEL_MERCENARY_INVITATION_REQUEST, (player, _, _) => FightsPart.In(player, (fight, who) =>
        {
            if (!_calls.Exists(call => call.Caller == player.Hero)) return;
            Forget(call => call.Caller == player.Hero);
            (who.Fighter.HasUsedThing, who.Fighter.ThingsUsed) = (false, who.Fighter.ThingsUsed - 1);
            who.Used[Horn]--;
            fight.Buttons.TellChanges(player, who);
        }));
        requests.On<SingleIntMessage>(JOIN_MERCENARY_INVITATION_REQUEST, (player, id, _) =>
        {
            var sounded = _calls.Find(call => call.Id == id.Value && call.To == player.UserId) ?? throw new Refusal("fight_begun");
            Come(sounded, new(player.Hero));
        }).RefusedBy(JOIN_MERCENARY_INVITATION_RESPONSE);
    }

    public static bool HasButton(Hero hero) => hero.Level >= ChoosesFrom;

    /// <summary>
    /// Blows the horn below level 12, where it lies among the used things: the first free helper comes. The player reads who, or why there is
    /// none.
    /// </summary>
    public bool Blow(RunningFight fight, Combatant who, Player player)
    {
        if (WhyNot(fight, who) is { } why)
        {
            fight.Notices.Tell(player, why);
            return false;
        }
        var helpers = Helpers(fight, who.Hero!);
        var helper = helpers[world.Dice.Next(helpers.Count)];
        Summon(fight, who, helper);
        fight.Notices.Tell(player, helper.Hero is null ? "fight_horn" : "fight_horn_player", ("name", helper.Hero?.Login ?? helper.Local!.Said("name", player.Language)));
        return true;
    }

    /// <summary>Sends the state of the button with which the player chooses a helper.</summary>
    public void TellState(Player player, RunningFight fight, Combatant who)
    {
        if (HasButton(player.Hero))
            player.Send(INVITATION_STATUS_RESPONCE, new SingleIntMessage(_calls.Exists(call => call.Caller == player.Hero) ? Called : HornsOf(who) > 0 ? Enabled : Disabled));
        fight.Buttons.TellChanges(player, who);
    }

    /// <summary>Why the horn is of no use now, as a key of the answers.</summary>
    public string? WhyNot(RunningFight fight, Combatant who) => HornsOf(who) <= 0 ? "fight_no_horn" : !fight.Plan.AllowsHelp ? "fight_no_help"
        : fight.Buttons.WhyNoThings(who.Fighter) ?? (world.Get<Clans>().Of(who.Fighter.Id) is null ? "fight_no_clan"
        : !FreeCells(fight, who.Fighter.Team).Any() ? "fight_side_full" : Helpers(fight, who.Hero!).Count == 0 ? "fight_nobody_hears" : null);

    private void Summon(RunningFight fight, Combatant who, Person helper)
    {
        (who.Fighter.HasUsedThing, who.Fighter.ThingsUsed) = (true, who.Fighter.ThingsUsed + 1);
        who.Take(Horn);
        var id = ++_lastCall;
        var coming = helper.Hero is null ? world.Later(OnTheWay, () => Come(_calls.Find(call => call.Id == id)!, helper)) : null;
        _calls.Add(new(id, who.Hero!, fight, helper.Id, coming));
        if (helper.Hero is null) world.Part<TalkPart>().Speak(helper, "help_come", new(who.Hero), EChatMessageType.MSG_TEAM, listeners: [new(who.Hero!)]);
        helper.Hero?.Player?.Send(NEW_MERCENARY_INVITATION_RESPONSE, new NewMercenaryInvitationResponseMessage { InvitationId = id, Invitator = who.Hero!.Login });
    }

    private void Come(Call call, Person helper)
    {
        Forget(other => other == call);
        var team = call.Fight.Rules.Find(call.Caller.UserId)!.Team;
        if (call.Fight.IsOver) throw new Refusal("fight_begun");
        fights.Join(call.Fight, helper, team, call.Fight.Rules.Ground.Sides[team - 1]); // or beside them, if all are taken by now
        if (call.Caller.Player is { } player) FightsPart.In(player, (fight, who) => TellState(player, fight, who));
    }

    private void Forget(Predicate<Call> which)
    {
        foreach (var call in _calls.FindAll(which)) call.Coming?.Cancel();
        _calls.RemoveAll(which);
    }

    /// <summary>The heroes who would come: of the caller's clan and its allies, in no other fight, and not fallen in this one. The horn also wakes those who sleep.</summary>
    private List<Person> Helpers(RunningFight fight, Hero hero)
    {
        var (clans, crowd) = (world.Get<Clans>(), world.Part<CrowdPart>());
        if (clans.Of(hero.UserId) is not { } own) return [];
        var friends = clans.All.Where(clan => clan == own || clans.Between(clan.Id, own.Id) == ClanRelationKind.Alliance).SelectMany(clan => clan.Members.Keys);
        return [.. friends.Where(id => fight.Combatants.TrueForAll(who => who.Fighter.Id != id)).Select(crowd.Find).OfType<Person>().Where(person => person.Hero is { } other
            ? other.Player is not null && !FightsPart.IsFighting(other) : !crowd.IsBusy(person) || IsWaitingFor(hero, person))];
    }

    /// <summary>A companion for whom this fight had no place at first.</summary>
    private bool IsWaitingFor(Hero hero, Person local) =>
        world.Part<TroopsPart>().AreTogether(hero.UserId, local.Id) && !fights.IsFighting(local) && !_calls.Exists(call => call.To == local.Id);

    private static IEnumerable<Cell> FreeCells(RunningFight fight, int team) =>
        fight.Rules.Ground.Sides[team - 1].Where(cell => fight.Rules.At(cell) is null);

    private static int HornsOf(Combatant who) => who.Hero!.Things.Count(Horn) - who.Used.GetValueOrDefault(Horn);
}
