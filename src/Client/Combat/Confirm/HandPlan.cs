namespace Ostrel.Client.Combat;

/// <summary>Where a blow lands, or what is covered.</summary>
public enum TargetBody { Head = 1, Body, LeftHand, RightHand, Legs }

/// <summary>As blocks are told to the server.</summary>
public enum Hand { Left = 1, Right }

/// <summary>What the two hands can do in an attack, and what it costs.</summary>
/// <param name="TimeUnits">What is left in this phase.</param>
/// <param name="LeftKicks">Whether the left hand reaches the enemy with a weapon of its own.</param>
/// <param name="LeftShield">A shield covers two parts of the body.</param>
public sealed record HandTerms(int TimeUnits, int KickCost, int BlockCost, bool LeftKicks, bool RightKicks, bool LeftShield, bool RightShield)
{
    /// <summary>No hand reaches the enemy.</summary>
    public bool IsTooFar { get; init; }

    public bool Kicks(Hand hand) => hand == Hand.Left ? LeftKicks : RightKicks;
    public int Blocks(Hand hand) => (hand == Hand.Left ? LeftShield : RightShield) ? 2 : 1;
}

/// <summary>
/// What each hand is to do. A hand either strikes once or covers: one part of the body, or two with a shield. One hand is
/// enough for each part that is covered, and all is paid from the same units.
/// </summary>
public sealed class HandPlan(HandTerms terms)
{
    private readonly Dictionary<Hand, TargetBody> _kicks = [];
    private readonly Dictionary<TargetBody, Hand> _blocks = [];

    public HandTerms Terms => terms;
    public IReadOnlyDictionary<Hand, TargetBody> Kicks => _kicks;
    public IReadOnlyDictionary<TargetBody, Hand> Blocks => _blocks;
    public int UnitsForKicks => _kicks.Count * terms.KickCost;
    public int UnitsForBlocks => _blocks.Count * terms.BlockCost;
    public int UnitsLeft => terms.TimeUnits - UnitsForKicks - UnitsForBlocks;

    public bool CanKick(Hand hand) => UnitsLeft >= terms.KickCost && terms.Kicks(hand) && !IsBusy(hand);

    public bool CanBlock(TargetBody part, Hand hand) =>
        UnitsLeft >= terms.BlockCost && !_blocks.ContainsKey(part) && !_kicks.ContainsKey(hand) && CoveredBy(hand) < terms.Blocks(hand);

    /// <summary>The hand that strikes next: the right one when it can.</summary>
    public Hand? NextToKick() => CanKick(Hand.Right) ? Hand.Right : CanKick(Hand.Left) ? Hand.Left : null;

    /// <summary>The hand that covers next: one with a shield first, so that the other stays free for a blow.</summary>
    public Hand? NextToBlock(TargetBody part)
    {
        var first = terms.RightShield && !terms.LeftShield ? Hand.Right : Hand.Left;
        var second = first == Hand.Left ? Hand.Right : Hand.Left;
        return CanBlock(part, first) ? first : CanBlock(part, second) ? second : null;
    }

    public bool CanStrike => _kicks.Count > 0 || NextToKick() is not null;
    public bool CanCover(TargetBody part) => _blocks.Count > 0 || NextToBlock(part) is not null;

    /// <summary>
    /// With each hand that is free. After that the last blow goes to another part instead, and is taken back by another click on its own.
    /// </summary>
    public void Strike(TargetBody part)
    {
        if (NextToKick() is { } hand) Kick(part, hand);
        else if (_kicks.ContainsValue(part)) foreach (var (by, _) in _kicks.Where(kick => kick.Value == part).ToArray()) Free(by);
        else if (_kicks.Count > 0) Kick(part, _kicks.ContainsKey(Hand.Left) ? Hand.Left : Hand.Right);
    }

    /// <summary>In the same way: another click uncovers it, and without a free hand one goes there from another part.</summary>
    public void Cover(TargetBody part)
    {
        if (_blocks.ContainsKey(part)) Uncover(part);
        else if (NextToBlock(part) is { } hand) Block(part, hand);
        else if (_blocks.Count > 0)
        {
            var (other, by) = _blocks.Last();
            Uncover(other);
            Block(part, by);
        }
    }

    public void Kick(TargetBody part, Hand hand) => _kicks[hand] = part;
    public void Block(TargetBody part, Hand hand) => _blocks[part] = hand;
    public void Uncover(TargetBody part) => _blocks.Remove(part);

    /// <summary>Gives up whatever the hand was to do.</summary>
    public void Free(Hand hand)
    {
        _kicks.Remove(hand);
        foreach (var (part, by) in _blocks.ToArray())
            if (by == hand) _blocks.Remove(part);
    }

    private bool IsBusy(Hand hand) => _kicks.ContainsKey(hand) || CoveredBy(hand) > 0;
    private int CoveredBy(Hand hand) => _blocks.Values.Count(by => by == hand);
}
