/*
 * Turns what a player sends during a fight into acts on his running fight. Answer registers the
 * handlers; its local On finds the fight and the combatant through FightsPart.In, compares the
 * round, and only then calls the handler. Handlers that act check the phase first and then ask
 * fight.Rules, whose yes or no decides whether the change is told. Steps, spells, moves and things
 * go to the rules at once, while Strike only keeps the order on the combatant.
 */
namespace Ostrel.Server;

/// <summary>What players do and ask in a fight.</summary>
public sealed class FightRequests(World world) : IWorldPart
{
    public void Answer(RequestTable requests)
    {
        On<CombatMoveRequestMessage>(COMBAT_MOVE_REQUEST, step => step.Round, Walk);
        On<CastSpellRequestMessage>(CASTSPELL_REQUEST, cast => cast.Round, Cast);
        On<CombatRequestMessage>(COMBAT_REQUEST, order => order.RoundNum, Strike);
        On<UseQuickButtonRequestMessage>(USE_DODGE_REQUEST, use => use.Round, (use, fight, who, player) => Use(use, fight, who, player, EQuickButtonType.DODGE));
        On<UseQuickButtonRequestMessage>(USE_SKILL_REQUEST, use => use.Round, (use, fight, who, player) => Use(use, fight, who, player, EQuickButtonType.SKILL));
        On<UseQuickButtonRequestMessage>(USE_QUICK_SLOT_REQUEST, use => use.Round, UseThing);
        // The hunt carries no round, so it can be changed in any phase.
        On<SingleIntMessage>(HAUNTING_REQUEST, _ => null, Hunt);
        On<SingleIntMessage>(END_TURN_REQUEST, round => round.Value, (_, fight, who, _) => fight.Done(who));
        On<SingleIntMessage>(END_COMBAT_ANIMATION_REQUEST, round => round.Value, (_, fight, who, _) => fight.Seen(who));
        On<SingleIntMessage>(GET_STATE_GROUPS_ON_USER_REQUEST, _ => null, (about, fight, who, player) =>
        {
            player.Send(STATE_GROUPS_ON_USER_RESPONSE, fight.Teller.StatesOf(about.Value));
            fight.Buttons.TellOdds(player, who.Fighter, about.Value);
        });
        On<SingleSignIntMessage>(USER_ENCHANTMENTS_REQUEST, _ => null, (about, fight, _, player) => player.Send(USER_ENCHANTMENT_RESPONCE, fight.Teller.Explain(about.Value)));
        On<GetActionEffectDescriptionRequestMessage>(GET_ACTION_EFFECT_DESCRIPTION_REQUEST, _ => null, (asked, fight, who, player) =>
            player.Send(GET_ACTION_EFFECT_DESCRIPTION_RESPONSE, fight.Buttons.Explain(who, asked)));

        // Requests for another phase come too late and are dropped, and so are those of players who don't fight.
        void On<TRequest>(short id, Func<TRequest, int?> round, Action<TRequest, RunningFight, Combatant, Player> act) where TRequest : class =>
            requests.On<TRequest>(id, (player, message, _) => FightsPart.In(player, (fight, who) =>
            {
                // A null round is replaced by the running number and therefore passes. With
                // fight.Number at 7, an order for round 6 is dropped without an answer, and one
                // for 7 reaches its handler.
                if ((round(message) ?? fight.Number) == fight.Number) act(message, fight, who, player);
            }));
    }

    /// <summary>
    /// A refused step is answered with Status false, so that the client isn't left waiting; an
    /// accepted one is told through TellStep instead.
    /// </summary>
    private static void Walk(CombatMoveRequestMessage step, RunningFight fight, Combatant who, Player player)
    {
        // Must be read before Rules.Walk, which may count the new step. Only the first step
        // changes what the buttons offer, so later ones skip TellChanges.
        var hasWalked = who.Fighter.Walked > 0;
        // Outside the walking phase the rules aren't asked at all, so a late step can't move the
        // fighter.
        if (!fight.IsWalking || !fight.Rules.Walk(who.Fighter, new(step.X, step.Y)))
        {
            player.Send(MOVE_CONFIRM_RESPONCE, new ConfirmMoveResponseMessage { UserId = player.UserId, Status = false });
            return;
        }
        fight.TellStep(who.Fighter);
        if (!hasWalked) fight.Buttons.TellChanges(player, who);
        fight.Spent(who);
    }

    /// <summary>A helpful spell instead of the walk.</summary>
    private static void Cast(CastSpellRequestMessage cast, RunningFight fight, Combatant who, Player player)
    {
        // The first named target who is found in this fight counts. With none named or none found,
        // the caster himself is the target.
        var target = cast.Targets.Select(target => fight.Rules.Find(target.UserId ?? 0)).FirstOrDefault(target => target is not null) ?? who.Fighter;
        var spell = who.Fighter.Spells.FirstOrDefault(spell => spell.Id == cast.SpellId);
        // Rules.Cast stands last, so it is tried only in the right phase, with a spell that the
        // fighter has and a target that suits it. A refusal sends nothing.
        if (!fight.IsBeforeBlows || spell is null || !Fight.Suits(who.Fighter, target, spell.Target) || !fight.Rules.Cast(who.Fighter, spell, target, whileWalking: true)) return;
        fight.ShowNow(target);
        fight.Buttons.TellChanges(player, who);
        fight.Spent(who);
    }

    /// <summary>Blows, covers and harmful spells wait for the end of the phase.</summary>
    private static void Strike(CombatRequestMessage order, RunningFight fight, Combatant who, Player player)
    {
        // The first order stands: while Order is set, a further one is dropped and can't replace
        // it.
        if (!fight.IsActing || who.Order is not null) return;
        Orders.Accept(who.Fighter, order);
        who.Order = order;
        fight.Spent(who);
    }

    /// <summary>
    /// Serves dodges and skills alike; the type chooses the kind of state in which FindMove looks
    /// for the button's id.
    /// </summary>
    private static void Use(UseQuickButtonRequestMessage use, RunningFight fight, Combatant who, Player player, EQuickButtonType type)
    {
        var target = fight.Rules.Find(use.Target ?? 0) ?? who.Fighter;
        var kind = type == EQuickButtonType.DODGE ? EStateType.ActiveDodge : EStateType.ActiveAbility;
        if (!fight.IsActing || FightButtons.FindMove(who.Fighter, kind, use.ButtonId) is not { } move || !fight.Rules.Use(who.Fighter, move, target)) return;
        // Comes after Rules.Use, so a refused dodge isn't counted among the moves done.
        if (type == EQuickButtonType.DODGE) who.MovesDone.Add(move.Id);
        Accept(player, fight, type, move.Id);
        fight.Buttons.TellChanges(player, who);
        fight.ShowNow(target);
    }

    private void UseThing(UseQuickButtonRequestMessage use, RunningFight fight, Combatant who, Player player)
    {
        // A thing that he doesn't have, or whose count is used up, gives null here and is refused
        // below.
        var thing = FightButtons.ThingsOf(who).FirstOrDefault(thing => thing.Row.Id == use.ButtonId && thing.Count > 0).Row;
        if (!fight.Plan.AllowsThings || !(fight.IsBeforeBlows || fight.IsActing) || thing is null) return;
        // The horn goes to HornPart and isn't taken from him here. Other things go through the
        // rules first and are taken only when these agree, so a refused use costs nothing.
        if (thing.Id == HornPart.Horn)
        {
            if (!world.Part<HornPart>().Blow(fight, who, player)) return;
        }
        else if (!fight.Rules.Use(who.Fighter, Lore.Given(thing).First(), LiquidOf(thing), fight.Rules.Find(use.Target ?? 0) ?? who.Fighter)) return;
        else who.Take(thing.Id);
        Accept(player, fight, EQuickButtonType.QUICK_SLOT, thing.Id);
        // The player reads how many more he can use. After the horn he reads who comes instead.
        if (thing.Id != HornPart.Horn && Fight.MostThings - who.Fighter.ThingsUsed is > 0 and var left) fight.Notices.Tell(player, "fight_things_left", ("count", left));
        fight.Buttons.TellChanges(player, who);
        fight.ShowNow();
    }

    private static void Hunt(SingleIntMessage enemy, RunningFight fight, Combatant who, Player player)
    {
        // Hunted becomes the id of a standing fighter of another team, and otherwise 0. Naming an
        // ally, a fallen fighter or an unknown id thus ends an earlier hunt, and the answer then
        // has Success false.
        who.Hunted = fight.Rules.Find(enemy.Value) is { IsDown: false } target && target.Team != who.Fighter.Team ? target.Id : 0;
        player.Send(PLAYER_HAUNTING_RESPONCE, new BooleanStringMessage { Success = who.Hunted != 0 });
        if (fight.Combatants.Find(other => other.Fighter.Id == who.Hunted) is { } hunted) fight.Notices.Tell(player, "fight_hunt", ("name", hunted.Name.In(player.Language)));
    }

    /// <summary>
    /// Confirms a dodge, a skill or a thing under the running phase's number. Use and UseThing call
    /// it only after the act has succeeded.
    /// </summary>
    private static void Accept(Player player, RunningFight fight, EQuickButtonType type, int id) =>
        player.Send(USE_BUTTON_RESPONCE, new UseButtonResponseMessage { RoundNum = fight.Number, QuickButtonType = (int)type, ButtonId = id, RefreshIndicators = true });

    /// <summary>"potion; liquid 4" is a green one.</summary>
    private static int LiquidOf(TableRow thing) => thing["look"].Split("liquid ") is [_, [var digit, ..]] ? digit - '0' : 1;
}
