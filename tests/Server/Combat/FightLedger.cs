/*
 * Recomputes a fight from the messages and notes a fault wherever the figures the server reports
 * differ. Hear is the way in and must get the messages in the order they were told: moves, uses
 * and animations change the running sums, and the next indicators are compared with those sums and
 * then replace them. The sums are kept in the message objects themselves, so Fighters and
 * Indicators change between two reports. Faults are collected instead of thrown, so a test has to
 * look at the list at the end.
 */
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// Keeps the books of a fight from messages alone: each fighter's life and mana, and of the own hero also pluck, energy, time units and uses.
/// Whatever doesn't come out even is a fault.
/// </summary>
public sealed class FightLedger(int hero)
{
    private const int Walking = 1, Spell = 1, RightHand = 2, LeftHand = 3, MostThings = 3, UnitsOfStep = 2, UnitsOfSpell = 4, SpellAtWork = 8, LastPhase = 60;

    private readonly Dictionary<(EQuickButtonType Kind, int Id), UpdateButtonMessage> _buttons = [];
    private readonly List<(int Round, EQuickButtonType Kind, int Id)> _uses = [];
    private NewRoundResponseMessage? _phase;
    /// <summary>
    /// What the hero may still spend in the current phase, and the price of one blow, which stays 0
    /// until his wear message comes.
    /// </summary>
    private int _steps, _units, _unitsOfBlow;

    public Dictionary<int, PlayerDescMessage> Fighters { get; } = [];
    public Dictionary<int, CharacterIndicatorsMessage> Indicators { get; private set; } = [];
    public List<string> Faults { get; } = [];

    public int UsesOf(int thing) => _uses.Count(use => use.Kind == EQuickButtonType.QUICK_SLOT && use.Id == thing);

    /// <summary>A round is a phase of walking and one of blows.</summary>
    private int Round => ((_phase?.RoundNum ?? 0) + 1) / 2;

    private int TeamsLeft => Indicators.Values.Where(one => one.Dead != true).Select(one => Fighters[one.UserId].Team).Distinct().Count();

    public void Hear(short id, object? message)
    {
        switch (message)
        {
            case PlayersDescResponseMessage all:
                foreach (var fighter in all.Players) Fighters[fighter.UserId] = fighter;
                break;
            case SummonCreatureResponseMessage come: Fighters[come.UserId] = new() { UserId = come.UserId, Team = come.Team, X = come.X, Y = come.Y }; break;
            case WearResponseMessage wear when wear.UserId == hero:
                _unitsOfBlow = wear.Slots.Exists(slot => ThingsHelper.GetHandType((EThingSubType)(slot.Subtype ?? 0)) == EHandType.TWO_HAND_WEAPON) ? 4 : 2;
                break;
            case UpdateButtonsResponseMessage list when KindOf(id) is { } kind:
                // The first sight of a button counts; later lists don't change its costs or
                // recharge.
                foreach (var button in list.Buttons) _buttons.TryAdd((kind, button.Id), button);
                break;
            case NewRoundResponseMessage phase:
                // What the walk left over must be what the striking phase announces, so this check
                // has to come before the sums are reset. A spell paid with 4 acting units while
                // walking lowers the figure here.
                if (phase.RoundType != Walking) Check(hero, "units", _units, phase.ActionTimeUnits);
                (_phase, _steps, _units) = (phase, phase.MovementTimeUnits, phase.ActionTimeUnits);
                break;
            case ConfirmMoveResponseMessage { Status: true } step: Move(step); break;
            case UseButtonResponseMessage use: Use((EQuickButtonType)use.QuickButtonType, use.ButtonId); break;
            case AnimationResponseMessage script:
                foreach (var group in script.Groups) Read(group);
                break;
            case IndicatorsResponseMessage now: Compare(now); break;
        }
    }

    private static EQuickButtonType? KindOf(short list) => list switch
    {
        DODGES_LIST_RESPONSE => EQuickButtonType.DODGE, ACTIVE_ABILITY_LIST_RESPONSE => EQuickButtonType.SKILL, QUICK_SLOTS_RESPONSE => EQuickButtonType.QUICK_SLOT, _ => null,
    };

    private void Move(ConfirmMoveResponseMessage step)
    {
        var fighter = Fighters[step.UserId];
        var (from, to) = (new Cell(fighter.X, fighter.Y), new Cell(step.X!.Value, step.Y!.Value));
        // The hero pays 2 units a cell, so 2 cells cost 4. The distance must be taken before the
        // position is overwritten below.
        if (step.UserId == hero) Pay(ref _steps, UnitsOfStep * from.DistanceTo(to), "a walk");
        (fighter.X, fighter.Y) = (to.X, to.Y);
    }

    /// <summary>One move or skill and one thing in a round, three things in a fight, and none before it has rested.</summary>
    private void Use(EQuickButtonType kind, int id)
    {
        var isThing = kind == EQuickButtonType.QUICK_SLOT;
        // Moves and skills share one place in the round and things have another: the last
        // comparison asks whether both uses are things or both are not.
        if (_uses.Exists(use => use.Round == Round && use.Kind == EQuickButtonType.QUICK_SLOT == isThing)) Faults.Add($"Round {Round} had room for {kind} {id}");
        if (isThing && _uses.Count(use => use.Kind == kind) == MostThings) Faults.Add($"{id} was one thing too many");
        // Used in round 2 with a recharge of 3, a button is ready again in round 5.
        if (_uses.Exists(use => (use.Kind, use.Id) == (kind, id) && Round < use.Round + _buttons[(kind, id)].Recharge)) Faults.Add($"{kind} {id} has not rested");
        _uses.Add((Round, kind, id));
        // The lookup throws for a button that was in no list.
        Indicators[hero].CurrentExpower -= _buttons[(kind, id)].ExpowerCost ?? 0;
        Indicators[hero].CurrentStamina -= _buttons[(kind, id)].StaminaCost ?? 0;
    }

    private void Read(AnimationGroupMessage group)
    {
        if (group.Items[0].SourceUserId == hero)
        {
            if (group.ActionType is RightHand or LeftHand) Pay(ref _units, _unitsOfBlow, "a blow");
            // A spell takes its 4 units from the steps if enough are left, otherwise from the
            // acting units; drinking and throwing a flask come with the same action type but cost
            // none.
            if (group.ActionType == Spell && group.Items[0].Animation is not ("drink" or "throw_flask")) Pay(ref (_steps >= UnitsOfSpell ? ref _steps : ref _units), UnitsOfSpell, "a spell");
        }
        Count(group.Items);
    }

    private void Pay(ref int left, int units, string what)
    {
        // The debt is kept: with 2 left and 4 to pay the sum goes to -2, and a later payment in
        // the phase is a fault too.
        left -= units;
        if (left < 0) Faults.Add($"There were {-left} units too few for {what}");
    }

    private void Count(List<AnimationItemMessage> items)
    {
        foreach (var item in items)
        {
            var target = Indicators.GetValueOrDefault(item.TargetUserId);
            // Values carry their own sign and are simply added, so damage has to come as a
            // negative number. The target may be unknown as long as the item changes nothing of
            // it.
            if (item.Animation == "change_life") target!.CurrentLife += item.Value;
            if (item.Animation == "change_mana") target!.CurrentMana += item.Value;
            if (item.VisualEffect == SpellAtWork) Indicators[item.SourceUserId].CurrentMana += item.Value;
            if (item.Animation == "change_expower") target!.CurrentExpower += item.Value;
            Count(item.Items);
        }
    }

    private void Compare(IndicatorsResponseMessage now)
    {
        var before = Indicators;
        // The new figures must be in place before TeamsLeft is asked, since it counts the living
        // from them.
        Indicators = now.Indicators.ToDictionary(one => one.UserId);
        foreach (var (id, one) in Indicators)
        {
            if (before.GetValueOrDefault(id) is not { } counted) continue;
            Check(id, "life", counted.CurrentLife, one.CurrentLife);
            Check(id, "mana", counted.CurrentMana, one.CurrentMana);
            if (id != hero) continue;
            var isNewRound = _phase is { RoundNum: < LastPhase } && TeamsLeft > 1;
            // A point of pluck comes with the report while the fight goes on, up to the maximum: 4
            // of 5 becomes 5, and 5 stays 5. With one team left or in phase 60 none is expected.
            Check(id, "pluck", isNewRound ? Math.Min(one.MaxExpower, counted.CurrentExpower + 1) : counted.CurrentExpower, one.CurrentExpower);
            Check(id, "energy", counted.CurrentStamina, one.CurrentStamina);
        }
    }

    private void Check(int who, string what, int should, int has)
    {
        if (should != has) Faults.Add($"{who} should have {should} {what}, not {has}");
    }
}
