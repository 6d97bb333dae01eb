/*
 * Checks the two stocks a fighter spends in a round: movement units for steps, and action units
 * for strikes and spells. StartNewRound fills both and makes the hands free again, and the tests
 * then spend from them and read what is left.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;

namespace Ostrel.Tests.Combat;

public sealed class TimeUnitsTests
{
    private static readonly Weapon Sword = new(1, 1, EThingSubType.SWORD_ONE_HAND_CUT), Hammer = new(2, 2, EThingSubType.HAMMER_TWO_HAND);

    private readonly TimeUnitsManager _units = new();

    /// <summary>
    /// Three units reach one cell, as half a step is not given. Two cells would cost 4, so with 3
    /// units nothing is taken, and a negative way leaves the stock alone too.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 1, 1)]
    [InlineData(3, 2, 1, 3)]
    [InlineData(4, 2, 2, 0)]
    [InlineData(4, -1, 2, 4)]
    public void A_step_takes_two_units_and_none_is_taken_for_a_way_that_is_too_long(int units, int cells, int reach, int left)
    {
        _units.StartNewRound(units, 4, 4);
        Assert.Equal(reach, _units.CalculateWalkDistance());
        _units.Move(cells);
        Assert.Equal(left, _units.MovementTimeUnits);
    }

    [Fact]
    public void Each_hand_strikes_once_and_a_weapon_for_both_takes_everything()
    {
        _units.StartNewRound(0, 4, 4);
        // One sword blow takes 2 of the 4 units and bars only its own hand. The left may follow
        // once; striking with it again throws instead of being ignored.
        _units.RightHandKick(Sword);
        Assert.Equal((false, true, 2), (_units.CanRightHandKick(Sword), _units.CanLeftHandKick(Sword), _units.ActionTimeUnits));
        _units.LeftHandKick(Sword);
        Assert.Throws<NotEnoughActionPointsException>(() => _units.LeftHandKick(Sword));

        _units.StartNewRound(0, 4, 4);
        Assert.False(_units.CanLeftHandKick(Hammer));
        _units.RightHandKick(Hammer);
        Assert.Equal((0, false), (_units.ActionTimeUnits, _units.CanRightHandKick(Hammer)));
    }

    /// <param name="withSteps">The spell can be cast instead of walking.</param>
    [Theory]
    [InlineData(true, RoundType.WALK_ROUND, 4, 0, 4)]
    [InlineData(true, RoundType.WALK_ROUND, 3, 3, 0)]
    [InlineData(true, RoundType.COMBAT_ROUND, 4, 4, 0)]
    [InlineData(false, RoundType.WALK_ROUND, 4, 4, 0)]
    public void A_spell_takes_a_whole_phase_and_there_is_only_one(bool withSteps, RoundType round, int steps, int stepsLeft, int strengthLeft)
    {
        // A spell that can replace walking is paid with 4 steps and leaves the strength whole.
        // With only 3 steps, or in a combat round, it takes all strength and leaves the steps.
        _units.StartNewRound(steps, 4, 4);
        _units.CastSpell(withSteps, round);
        Assert.Equal((stepsLeft, strengthLeft), (_units.MovementTimeUnits, _units.ActionTimeUnits));
        // Both stocks are refilled first, so the refusal can only come from the remembered spell
        // and not from a lack of units.
        _units.RefreshTimeUnits(4, 4, 4);
        Assert.Equal(EQuickButtonValidationResult.AlreadyCastSpell, _units.CanCastSpell(withSteps, round));
    }
}
