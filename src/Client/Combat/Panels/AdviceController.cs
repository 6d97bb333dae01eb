using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>
/// One sentence about what can be done now, and what the thing under the pointer would cost. It looks again all the time, as a player
/// does, so it is never out of step. Whatever it names is possible and does no harm.
/// </summary>
public sealed class AdviceController : FightController
{
    private const double SecondsBetweenLooks = 0.1, SecondsToWonder = 2.5;
    private const int ReachAfterAStep = 2, Elsewhere = 2;
    private const string Texts = "combat.gui.advice.";

    /// <summary>Those who have lifted their arms for a heavy blow. They reach the next cell.</summary>
    private readonly HashSet<AbstractCharacter> _threats = [];

    private int _steps;
    private bool _hadActions;
    private double? _spentAt;

    [Dependency] public GameSettings Settings { get; init; } = null!;

    private TimeUnitsManager Units => Combat.TimeUnitsManager;
    private CombatInterfaceView Panels => View.Interface;

    protected override void OnStarted()
    {
        base.OnStarted();
        Combat.NewRoundEvent += phase =>
        {
            (_steps, _hadActions, _spentAt) = (Units.CalculateWalkDistance(), Units.ActionTimeUnits > 0, null);
            if (phase == RoundType.WALK_ROUND) _threats.Clear(); // the blow has fallen
            if (Stage.Resolve<ModalDialogList>().HidesScene && Combat.MyCharacter is { Dead: false }) Stage.ShowInformationNotification("combat.gui.covered"); // a friend may have begun the fight
        };
        Combat.HeavyBlowEvent += fighter => _threats.Add(fighter);
        Run(KeepLooking());
    }

    private IEnumerator<Wait> KeepLooking()
    {
        while (true)
        {
            Panels.TimerBar.Advise(Panels.IsTaught || Combat.RoundNum == 0 || Combat.MyCharacter is not { Dead: false } hero ? null
                : Stage.ResolveController<CombatController>()?.Question ?? (Look(hero) is { } advice ? Texts + advice : null),
                Combat.GetCharacter(Combat.ButtonManager.Dodges.Hunted)?.Login);
            var (steps, actions) = CostUnderPointer();
            Panels.TimerBar.TimeUnits.Preview(steps, actions);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    private string? Look(PlayerCharacter hero)
    {
        if (Combat.Characters.All(fighter => fighter.IsDown || fighter.Team == hero.Team)) return null; // it is over, though nobody has said so yet
        if (Panels.ConfirmActionDialog is { Object.Active: true } dialog) return !dialog.IsAttackDialog ? null : dialog.AttackDescription.IsOneOrTheOther ? "attack_all" : "attack";
        if (Combat.AnimationProcessor.Active && Combat.IsPhaseOver) return null;
        if (Combat.IsPhaseOver) return Combat.IsPvp ? "wait" : LookForOthers();
        return Combat.RoundType == RoundType.WALK_ROUND ? LookAround(hero) : LookForBlow(hero);
    }

    /// <summary>After the last step the phase ends by itself, and "Done" would already mean the blows.</summary>
    private string? LookAround(PlayerCharacter hero)
    {
        var left = Units.CalculateWalkDistance();
        if (left == 0) return _steps > 0 ? LookForOthers() : "still";
        if (Combat.ButtonManager.Dodges.HantingEnabled) return "hunt"; // whoever steps back would be led into the blows again
        if (left == _steps && UserData.Get<Spellbook>().IsWeaponOf(hero)) return "burn";
        return !Reaches(hero) ? "walk" : hero.StrikeRange > ReachAfterAStep ? "shoot" : "near";
    }

    private string? LookForBlow(PlayerCharacter hero)
    {
        if (Units.HasActed || Units.ActionTimeUnits == 0) return _hadActions ? LookForOthers() : "idle";
        if (_threats.Any(foe => !foe.Dead && foe.Team != hero.Team && foe.HexGridPosition is { } at && HexUtils.range(hero.HexGridPosition!, at) == 1) && WhatHelps() is { } help) return help;
        if (Combat.CanStrike(Combat.SelectedCharacter)) return "blows";
        return Reaches(hero) ? "choose" : (HurtsWith(UserData.Get<Spellbook>()), HurtsWith(Combat.ButtonManager.QuickSlots)) switch
        {
            (true, true) => "far",
            (true, false) => "far_cast",
            (false, true) => "far_throw",
            _ => "pass",
        };
    }

    /// <summary>Against a heavy blow. Only whoever chooses blows himself can cover himself, and the trick has its price.</summary>
    private string? WhatHelps()
    {
        var tricks = Combat.ButtonManager.Dodges;
        return tricks.GetButton(Elsewhere) is { } trick && tricks.Validator.ValidateLater(UserData, trick).IsUsable() ? "heavy" : Settings.ShowAttackDialog ? "heavy_cover" : null;
    }

    /// <summary>He has struck. Monsters never think that long, so it is a friend for whom he waits, or who waits for him: as long as he can do more, his phase isn't over.</summary>
    private string? LookForOthers() => Stage.Time.RealNow - (_spentAt ??= Stage.Time.RealNow) <= SecondsToWonder ? null
        : Panels.CombatCommandPanel.All.Any(static command => command is { Disabled: false, Object.Active: true }) ? "wait_lit" : "wait";

    private bool Reaches(PlayerCharacter hero) => hero.HexGridPosition is not null && Combat.Characters.Any(Combat.CanStrike);

    /// <summary>Among these is something else that reaches an enemy: a spell, or a flask.</summary>
    private bool HurtsWith(IQuickButtonStateHolder holder) =>
        holder.GetButtonsByRoundType(RoundType.COMBAT_ROUND).Any(button => button.Target == ETargetType.TARGET_ENEMY && holder.Validator.ValidateLater(UserData, button).IsUsable());

    private (int Steps, int Actions) CostUnderPointer()
    {
        if (Combat.IsPhaseOver || Stage.Optional<PointerSystem>() is not { } pointer) return default;
        if (Combat.RoundType == RoundType.COMBAT_ROUND)
            return pointer.Over?.IsWithin(Panels.CombatCommandPanel.AttackButton.Object) == true
                ? (0, HeroAttack.HandsFor(Combat, Combat.SelectedCharacter).Count() * TimeUnitsManager.KickCost(Combat.MyCharacter?.RightHandWeapon)) : default;
        if (View.Field?.Grid.Pointed is not { } cell || !Combat.IsCellInActionSelection(cell.Coord)) return default;
        return ((Wave.getPoints(Combat.MyCharacter!.HexGridPosition!, cell.Coord, Combat.Cells).Count - 1) * TimeUnitConsts.MOVEMENT_TIMEUNITS_MOVE_PER_CELL, 0);
    }
}
