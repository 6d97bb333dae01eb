using Ostrel.Client.Combat;

namespace Ostrel.Tests.Combat;

public sealed class HandPlanTests
{
    [Fact]
    public void A_hand_strikes_or_covers_and_all_is_paid_from_the_same_strength()
    {
        var plan = new HandPlan(new(TimeUnits: 4, KickCost: 2, BlockCost: 2, LeftKicks: true, RightKicks: true, LeftShield: false, RightShield: false));
        plan.Kick(TargetBody.Head, Hand.Left);
        plan.Block(TargetBody.Body, Hand.Right);
        Assert.Equal((0, null, null), (plan.UnitsLeft, plan.NextToKick(), plan.NextToBlock(TargetBody.Legs)));
        plan.Free(Hand.Left);
        Assert.Equal((Hand.Left, Hand.Left), (plan.NextToKick(), plan.NextToBlock(TargetBody.Legs)));
    }

    [Fact]
    public void A_shield_covers_two_parts_and_stays_a_shield_while_it_covers_one()
    {
        var plan = new HandPlan(new(TimeUnits: 4, KickCost: 2, BlockCost: 1, LeftKicks: true, RightKicks: false, LeftShield: true, RightShield: false));
        plan.Block(TargetBody.Head, Hand.Left);
        plan.Block(TargetBody.Legs, Hand.Left);
        Assert.Equal(Hand.Right, plan.NextToBlock(TargetBody.Body));
        Assert.Null(plan.NextToBlock(TargetBody.Head));
        plan.Uncover(TargetBody.Head);
        Assert.Null(plan.NextToKick());
        plan.Uncover(TargetBody.Legs);
        Assert.Equal(Hand.Left, plan.NextToKick());
    }
}
