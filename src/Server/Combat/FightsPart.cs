namespace Ostrel.Server;

/// <summary>All fights of the world. Whoever wants one calls <see cref="Begin"/>; players act in it by their requests.</summary>
public sealed class FightsPart(World world) : IWorldPart
{
    private readonly Lore _lore = new(world.Tables);

    /// <summary>The fight that a hero is in.</summary>
    private sealed class Present
    {
        public RunningFight? Fight { get; set; }
        public Combatant? Who { get; set; }
    }

    public static bool IsFighting(Hero hero) => hero.Now<Present>().Fight is not null;

    /// <summary>Begins a fight and leads all players into it. Refuses when one of them has another.</summary>
    public void Begin(FightPlan plan)
    {
        var heroes = plan.Sides.SelectMany(side => side.Heroes).ToArray();
        if (heroes.Any(IsFighting)) throw new Refusal("fight_first");
        var place = world.Tables["places"].Find(plan.Ground) ?? throw new ArgumentException($"There is no ground {plan.Ground}");
        var fight = new Fight(new(place), world.Dice);
        var combatants = new Gathering(_lore, fight).Gather(plan);
        var running = new RunningFight(world, _lore, plan, fight, combatants, Leave);
        foreach (var who in combatants.Where(who => who.Hero is not null))
        {
            var present = who.Hero!.Now<Present>();
            (present.Fight, present.Who) = (running, who);
            who.Hero.Rest = Rest.Fighting;
            PlacesPart.LeadBack(who.Hero, player => Show(player, running, who));
            if (who.Hero.Player is { } player) Show(player, running, who);
        }
    }

    public void Answer(RequestTable requests)
    {
        requests.On<CombatMoveRequestMessage>(COMBAT_MOVE_REQUEST, (player, step, _) => In(player, step.Round, (fight, who) =>
        {
            var hasWalked = who.Fighter.Walked > 0;
            if (!fight.IsWalking || !fight.Rules.Walk(who.Fighter, new(step.X, step.Y)))
            {
                player.Send(MOVE_CONFIRM_RESPONCE, new ConfirmMoveResponseMessage { UserId = player.UserId, Status = false });
                return;
            }
            fight.TellStep(who.Fighter);
            if (!hasWalked) FightButtons.TellReach(player, who.Fighter);
            fight.Spent(who);
        }));
        requests.On<SingleIntMessage>(END_TURN_REQUEST, (player, round, _) => In(player, round.Value, (fight, who) => fight.Done(who)));
        requests.On<SingleIntMessage>(END_COMBAT_ANIMATION_REQUEST, (player, round, _) => In(player, round.Value, (fight, who) => fight.Seen(who)));
        requests.On<CombatRequestMessage>(COMBAT_REQUEST, (player, order, _) => In(player, order.RoundNum, (fight, who) =>
        {
            if (!fight.IsActing || who.Order is not null) return;
            Orders.Accept(who.Fighter, order);
            who.Order = order;
            fight.Spent(who);
        }));
        requests.On<CastSpellRequestMessage>(CASTSPELL_REQUEST, (player, cast, _) => In(player, cast.Round, (fight, who) =>
        {
            var target = cast.Targets.Select(target => fight.Rules.Find(target.UserId ?? 0)).FirstOrDefault(target => target is not null) ?? who.Fighter;
            var spell = who.Fighter.Spells.FirstOrDefault(spell => spell.Id == cast.SpellId);
            if (!fight.IsWalking || spell is null || !Fight.Suits(who.Fighter, target, spell.Target) || !fight.Rules.Cast(who.Fighter, spell, target, whileWalking: true)) return;
            fight.ShowNow(target);
            fight.Spent(who);
        }));
        requests.On<UseQuickButtonRequestMessage>(USE_DODGE_REQUEST, (player, use, _) => Use(player, use, EQuickButtonType.DODGE, EStateType.ActiveDodge));
        requests.On<UseQuickButtonRequestMessage>(USE_SKILL_REQUEST, (player, use, _) => Use(player, use, EQuickButtonType.SKILL, EStateType.ActiveAbility));
        requests.On<UseQuickButtonRequestMessage>(USE_QUICK_SLOT_REQUEST, UseThing);
        requests.On<SingleIntMessage>(HAUNTING_REQUEST, (player, enemy, reply) => In(player, null, (fight, who) =>
        {
            who.Hunted = fight.Rules.Find(enemy.Value) is { IsDown: false } target && target.Team != who.Fighter.Team ? target.Id : 0;
            reply(PLAYER_HAUNTING_RESPONCE, new BooleanStringMessage { Success = who.Hunted != 0 });
        }));
        requests.On<SingleIntMessage>(GET_STATE_GROUPS_ON_USER_REQUEST, (player, about, reply) => In(player, null, (fight, _) =>
            reply(STATE_GROUPS_ON_USER_RESPONSE, fight.Teller.StatesOf(about.Value))));
        requests.On<SingleSignIntMessage>(USER_ENCHANTMENTS_REQUEST, (player, about, reply) => In(player, null, (fight, _) =>
            reply(USER_ENCHANTMENT_RESPONCE, fight.Teller.Explain(about.Value))));
        requests.On<GetActionEffectDescriptionRequestMessage>(GET_ACTION_EFFECT_DESCRIPTION_REQUEST, (player, asked, reply) => In(player, null, (fight, who) =>
            reply(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, fight.Buttons.Explain(who, asked))));
    }

    public void Arrived(Player player) => MissedEnd.Tell(player);

    public void Left(Player player) => In(player, null, (fight, who) => fight.Lost(who));

    /// <summary>Does something for a player in a fight. What was meant for another phase comes too late.</summary>
    private static void In(Player player, int? round, Action<RunningFight, Combatant> action)
    {
        if (player.Hero.Now<Present>() is { Fight: { } fight, Who: { } who } && (round is null || round == fight.Number)) action(fight, who);
    }

    private static void Use(Player player, UseQuickButtonRequestMessage use, EQuickButtonType type, EStateType kind) => In(player, use.Round, (fight, who) =>
    {
        var target = fight.Rules.Find(use.Target ?? 0) ?? who.Fighter;
        if (!fight.IsActing || FightButtons.FindMove(who.Fighter, kind, use.ButtonId) is not { } move || !fight.Rules.Use(who.Fighter, move, target)) return;
        player.Send(USE_BUTTON_RESPONCE, new UseButtonResponseMessage { RoundNum = fight.Number, QuickButtonType = (int)type, ButtonId = move.Id, RefreshIndicators = true });
        fight.Buttons.TellMoves(player, who);
        fight.ShowNow(target);
    });

    private static void UseThing(Player player, UseQuickButtonRequestMessage use, Reply reply) => In(player, use.Round, (fight, who) =>
    {
        var thing = FightButtons.ThingsOf(who).FirstOrDefault(thing => thing.Row.Id == use.ButtonId && thing.Count > 0).Row;
        var target = fight.Rules.Find(use.Target ?? 0) ?? who.Fighter;
        if (!fight.Plan.AllowsThings || !(fight.IsWalking || fight.IsActing) || thing is null) return;
        if (!fight.Rules.Use(who.Fighter, Lore.Given(thing).First(), LiquidOf(thing), target)) return;
        who.Used[thing.Id] = who.Used.GetValueOrDefault(thing.Id) + 1;
        player.Send(USE_BUTTON_RESPONCE, new UseButtonResponseMessage
        {
            RoundNum = fight.Number, QuickButtonType = (int)EQuickButtonType.QUICK_SLOT, ButtonId = thing.Id, RefreshIndicators = true,
        });
        fight.Buttons.TellThings(player, who);
        fight.ShowNow(target);
    });

    /// <summary>"potion; liquid 4" is a green one.</summary>
    private static int LiquidOf(TableRow thing) => thing["look"].Split("liquid ") is [_, [var digit, ..]] ? digit - '0' : 1;

    private void Show(Player player, RunningFight fight, Combatant who) => world.Part<PlacesPart>().Show(player, fight.Plan.Ground,
        FightMap.Write(world.Tables["places"].Find(fight.Plan.Ground)!, fight.Rules, fight.Combatants), () => fight.Loaded(player, who));

    private void Leave(RunningFight fight, Combatant who)
    {
        var hero = who.Hero!;
        hero.Forget<Present>();
        PlacesPart.LeadBack(hero, null);
        new Spoils(world, fight).Carry(who);
    }
}
