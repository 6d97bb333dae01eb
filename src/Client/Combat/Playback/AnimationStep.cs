using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>What the server's script says about one step.</summary>
public sealed record AnimationStep(AnimationGroup Group, int UserId, int TargetUserId)
{
    /// <summary>Null for a fighter whom the fight doesn't know.</summary>
    public AbstractCharacter? Source { get; init; }
    public AbstractCharacter? Target { get; init; }

    /// <summary>Two or more whom one action meets together.</summary>
    public IReadOnlyList<AbstractCharacter?>? AdditionalTargets { get; init; }

    public AnimationItemType Type { get; init; }
    public string? Animation { get; init; }

    /// <summary>How much an indicator changes, or what mana a spell gives back or takes.</summary>
    public int Value { get; init; }

    public EAnimationVisualEffect? VisualEffect { get; init; }

    /// <summary>Which spell, dodge, skill or flask.</summary>
    public int SubId { get; init; }
    public bool IgnoreByPlayAnimation { get; init; }
}
