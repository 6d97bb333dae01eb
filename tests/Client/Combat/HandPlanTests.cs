/*
 * Checks how a plan shares two hands and one stock of time units between strikes and covers. The
 * first two tests place hands directly with Kick and Block and ask which hand would come next; the
 * last goes through Strike and Cover, which choose or move a hand themselves. A null hand means
 * that nothing more can be done there.
 */
using Ostrel.Client.Combat;

namespace Ostrel.Tests.Combat;

public sealed class HandPlanTests
{
    [Fact]
    public void A_hand_strikes_or_covers_and_all_is_paid_from_the_same_strength()
    {
        // The strike and the cover cost 2 + 2 of the 4 units, so nothing is left. Freeing the left
        // hand gives its 2 back, and as the right one still covers, the left is next for either
        // use.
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
        // Covering the head and the legs takes only the left hand, because it holds a shield, so
        // the body falls to the right. Only the left can strike here, and it stays barred until
        // the second of its two parts is uncovered.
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

    /// <summary>Each click is the first letter of a part: capital letters are the enemy's. Then all that is struck and covered.</summary>
    [Theory]
    [InlineData("H", 4, "H", "")] // a great hammer
    [InlineData("HB", 4, "B", "")]
    [InlineData("HH", 4, "", "")]
    [InlineData("HB", 2, "HB", "")] // two small ones
    [InlineData("HBL", 2, "HL", "")]
    [InlineData("HHB", 2, "HB", "")]
    [InlineData("HBb", 2, "HB", "")] // no hand is left
    [InlineData("HbL", 2, "L", "b")]
    [InlineData("Hbl", 2, "H", "l")]
    [InlineData("bhl", 2, "", "bl")]
    [InlineData("bhb", 2, "", "h")]
    public void A_click_on_another_part_goes_there_though_both_hands_are_busy(string clicks, int cost, string struck, string covered)
    {
        // A cost of 4 stands for one heavy weapon: only the right hand strikes and one blow takes
        // all units. At 2 both hands strike. So HB moves the single blow to the body at cost 4 but
        // gives two blows at cost 2, and a third click, as in HBL, moves the later blow.
        var plan = new HandPlan(new(TimeUnits: 4, KickCost: cost, BlockCost: 2, LeftKicks: cost == 2, RightKicks: true, LeftShield: false, RightShield: false));
        foreach (var click in clicks)
            if (char.IsUpper(click)) plan.Strike(PartOf(click));
            else plan.Cover(PartOf(click));
        // Strikes are compared by their values and covers by their keys, both sorted, so neither
        // the order of clicks nor of the dictionaries matters.
        Assert.Equal(struck.Select(PartOf).Order(), plan.Kicks.Values.Order());
        Assert.Equal(covered.Select(PartOf).Order(), plan.Blocks.Keys.Order());

        static TargetBody PartOf(char letter) => char.ToLowerInvariant(letter) switch { 'h' => TargetBody.Head, 'b' => TargetBody.Body, _ => TargetBody.Legs };
    }
}
