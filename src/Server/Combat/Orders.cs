namespace Ostrel.Server;

/// <summary>What a player has chosen for a phase of blows: hands that strike or cover, or a spell.</summary>
public static class Orders
{
    private const int SpellKick = 1, RightKick = 3, LeftHand = 1, RightHand = 2;

    /// <summary>Pays for what can be done, covers the chosen parts at once, and leaves out all else.</summary>
    public static void Accept(Fighter fighter, CombatRequestMessage order)
    {
        var busy = new HashSet<Hand>();
        order.Kicks.RemoveAll(kick => kick.ActionType != SpellKick && !(HandOf(fighter, kick) is { Reach: > 0 } hand && Pay(fighter, hand.Units) && busy.Add(hand)));
        var covers = Covers(order.Blocks).Where(cover => HandOf(fighter, cover.Hand) is not { } hand || !busy.Contains(hand)).GroupBy(cover => cover.Hand)
            .SelectMany(hand => hand.Take(HandOf(fighter, hand.Key)?.Covers ?? 1)).ToArray();
        if (covers.Length == 0) return;
        fighter.Covered.Clear();
        var cost = fighter.Hands.Any(hand => hand.Covers > 1) ? Hand.UnitsForShield : Hand.UnitsForCover;
        foreach (var cover in covers) if (Pay(fighter, cost)) fighter.Covered.Add(cover.Part);
        if (fighter.AlsoCovered is not { } also) return;
        // It is one more than he has chosen himself.
        fighter.Covered.Add(Enumerable.Range(also, Fight.PartCount).Select(part => (part - 1) % Fight.PartCount + 1).First(part => !fighter.Covered.Contains(part)));
    }

    /// <summary>Strikes and casts.</summary>
    public static void Carry(Fight fight, Fighter fighter, CombatRequestMessage order)
    {
        foreach (var kick in order.Kicks)
        {
            var spell = kick.ActionType == SpellKick ? fighter.Spells.FirstOrDefault(spell => spell.Id == kick.SpellId) : null;
            if (fighter.IsDown || fight.Find(kick.Target) is not { } target || !Fight.Suits(fighter, target, spell?.Target ?? ETarget.Enemy)) continue;
            if (spell is not null)
            {
                if (!fight.Cast(fighter, spell, target) && !fight.CanCast(fighter)) fight.Script.Say(fighter, "fizzle"); // silenced since the order was given
            }
            else if (kick.ActionType != SpellKick) fight.Strike(fighter, HandOf(fighter, kick)!, target, Math.Clamp(kick.TargetBody ?? Fight.Head, 1, 5));
        }
    }

    private static Hand? HandOf(Fighter fighter, KickMessage kick) => HandOf(fighter, kick.ActionType == RightKick ? RightHand : LeftHand);

    /// <summary>A weapon for both hands leaves the left one free to cover.</summary>
    private static Hand? HandOf(Fighter fighter, int hand) => hand == RightHand ? fighter.Right : fighter.Left;

    private static bool Pay(Fighter fighter, int units)
    {
        if (fighter.ActingUnits < units) return false;
        fighter.ActingUnits -= units;
        return true;
    }

    private static IEnumerable<(int Part, int Hand)> Covers(BlocksMessage? blocks)
    {
        if (blocks is null) yield break;
        int?[] hands = [blocks.Blockhead, blocks.Blockbody, blocks.Blocklefthand, blocks.Blockrighthand, blocks.Blocklegs];
        for (var i = 0; i < hands.Length; i++) if (hands[i] is (LeftHand or RightHand) and { } hand) yield return (i + 1, hand);
    }
}
