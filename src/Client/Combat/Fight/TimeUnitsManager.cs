using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What things cost in a phase.</summary>
public static class TimeUnitConsts
{
    public const int MOVEMENT_TIMEUNITS_MOVE_PER_CELL = 2, MOVEMENT_TIMEUNITS_CAST_SPELL = 4,
        ACTION_TIMEUNITS_ONE_HAND_KICK = 2, ACTION_TIMEUNITS_TWO_HAND_KICK = 4, ACTION_TIMEUNITS_CAST_SPELL = 4,
        ACTION_TIMEUNITS_SHIELD_BLOCK = 1, ACTION_TIMEUNITS_ONE_HAND_BLOCK = 2;
}

/// <summary>
/// How far the hero can still go in this phase, and how much he can still do. The server reckons for itself; this only keeps the
/// player from asking for what can't be.
/// </summary>
public sealed class TimeUnitsManager
{
    private readonly HashSet<Hand> _busy = [];
    private bool _spellCastedOnPhase, _hasPaid;

    /// <summary>Units for walking, units for acting, and how many there can be.</summary>
    public event Action<int, int, int>? TimeUnitsChangedEvent;

    public int MovementTimeUnits { get; private set; }
    public int ActionTimeUnits { get; private set; }
    public int MaxTimeUnits { get; private set; }

    /// <summary>True when the hero has used up his steps, or made the one attack of a phase. Tricks and things may still be possible.</summary>
    public bool IsDone(RoundType roundType) => _hasPaid && (roundType == RoundType.COMBAT_ROUND || CalculateWalkDistance() == 0);

    /// <summary>Cells that are still within reach.</summary>
    public int CalculateWalkDistance() => MovementTimeUnits / TimeUnitConsts.MOVEMENT_TIMEUNITS_MOVE_PER_CELL;

    public void StartNewRound(int movement, int action, int max)
    {
        _busy.Clear();
        (_spellCastedOnPhase, _hasPaid) = (false, false);
        RefreshTimeUnits(movement, action, max);
    }

    /// <summary>Takes the numbers that the server has sent.</summary>
    public void RefreshTimeUnits(int movement, int action, int max)
    {
        (MovementTimeUnits, ActionTimeUnits, MaxTimeUnits) = (movement, action, max);
        TimeUnitsChangedEvent.Tell(listener => listener(movement, action, max));
    }

    /// <param name="distance">In cells.</param>
    public void Move(int distance)
    {
        if (distance >= 0 && distance <= CalculateWalkDistance()) Pay(distance * TimeUnitConsts.MOVEMENT_TIMEUNITS_MOVE_PER_CELL, 0);
    }

    /// <summary>An empty hand strikes, too.</summary>
    public static EHandType GetHandType(Weapon? weapon) => weapon is null ? EHandType.ONE_HAND_WEAPON : ThingsHelper.GetHandType(weapon.ThingSubType);

    /// <summary>True if the weapon covers two parts of the body.</summary>
    public static bool IsShiledMaster(Weapon? weapon) => weapon?.ThingSubType is EThingSubType.SHIELD or EThingSubType.THROW_DAGGER;

    public static int KickCost(Weapon? right) =>
        GetHandType(right) == EHandType.TWO_HAND_WEAPON ? TimeUnitConsts.ACTION_TIMEUNITS_TWO_HAND_KICK : TimeUnitConsts.ACTION_TIMEUNITS_ONE_HAND_KICK;

    public bool CanLeftHandKick(Weapon? right) => !_busy.Contains(Hand.Left) && GetHandType(right) == EHandType.ONE_HAND_WEAPON
        && ActionTimeUnits >= TimeUnitConsts.ACTION_TIMEUNITS_ONE_HAND_KICK;

    /// <summary>A weapon for two hands wants both.</summary>
    public bool CanRightHandKick(Weapon? right) => !_busy.Contains(Hand.Right) && ActionTimeUnits >= KickCost(right) && GetHandType(right) switch
    {
        EHandType.TWO_HAND_WEAPON => !_busy.Contains(Hand.Left),
        EHandType.ONE_HAND_WEAPON => true,
        _ => false,
    };

    public void LeftHandKick(Weapon? right) => Kick(Hand.Left, CanLeftHandKick(right), TimeUnitConsts.ACTION_TIMEUNITS_ONE_HAND_KICK);
    public void RightHandKick(Weapon? right) => Kick(Hand.Right, CanRightHandKick(right), KickCost(right));

    /// <summary>Both hands strike or cover as they were told: there is one attack in a phase.</summary>
    public void UseHands() => Pay(0, ActionTimeUnits);

    /// <param name="withSteps">True if the spell may be paid with steps while the hero walks.</param>
    public EQuickButtonValidationResult CanCastSpell(bool withSteps, RoundType roundType)
    {
        if (_spellCastedOnPhase) return EQuickButtonValidationResult.AlreadyCastSpell;
        var (movement, action) = CostOfSpell(withSteps, roundType);
        return movement <= MovementTimeUnits && action <= ActionTimeUnits ? EQuickButtonValidationResult.Success : EQuickButtonValidationResult.NotEnoughActionPoints;
    }

    public void CastSpell(bool withSteps, RoundType roundType)
    {
        if (CanCastSpell(withSteps, roundType) != EQuickButtonValidationResult.Success) throw new NotEnoughActionPointsException();
        _spellCastedOnPhase = true;
        var (movement, action) = CostOfSpell(withSteps, roundType);
        Pay(movement, action);
    }

    /// <summary>In the walking phase a spell costs movement units; if too few are left, action units.</summary>
    public (int Movement, int Action) CostOfSpell(bool withSteps, RoundType roundType) =>
        withSteps && roundType == RoundType.WALK_ROUND && MovementTimeUnits >= TimeUnitConsts.MOVEMENT_TIMEUNITS_CAST_SPELL
            ? (TimeUnitConsts.MOVEMENT_TIMEUNITS_CAST_SPELL, 0) : (0, TimeUnitConsts.ACTION_TIMEUNITS_CAST_SPELL);

    private void Kick(Hand hand, bool isPossible, int cost)
    {
        if (!isPossible) throw new NotEnoughActionPointsException();
        _busy.Add(hand);
        Pay(0, cost);
    }

    private void Pay(int movement, int action)
    {
        _hasPaid = true;
        RefreshTimeUnits(MovementTimeUnits - movement, ActionTimeUnits - action, MaxTimeUnits);
    }
}

/// <summary>Thrown when a blow or a spell is paid without enough units. Callers check first.</summary>
public sealed class NotEnoughActionPointsException(string? message = null) : Exception(message);
