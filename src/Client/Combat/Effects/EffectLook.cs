namespace Ostrel.Client.Combat;

public enum EffectSpot
{
    Bottom,
    /// <summary>At the feet, and turned like the fighter.</summary>
    TurnedBottom,
    Top,
    Hips,
    BothHands,
    /// <summary>Where the fighter stands now. It doesn't go with him.</summary>
    Ground,
}

/// <summary>An effect and where it belongs.</summary>
public readonly record struct PlacedEffect(string Name, EffectSpot Spot = EffectSpot.Bottom);

/// <summary>All that can be seen of a spell, a dodge or a flask. What is null is not there.</summary>
public sealed record EffectLook
{
    /// <summary>The actor's movement; null for the one that the server names.</summary>
    public string? Animation { get; init; }

    public PlacedEffect? OnTarget { get; init; }

    /// <summary>An effect on the actor, at the moment that his movement sets. Null: a glimmer in the hands that fits the movement.</summary>
    public PlacedEffect? OnActor { get; init; }

    /// <summary>Appears in the hand and flies from there.</summary>
    public string? InHand { get; init; }

    /// <summary>Where it arrives; for what is drawn out of a foe, the thing that flies back.</summary>
    public string? Impact { get; init; }

    public IEnumerable<string> Needed => new[] { InHand, Impact, OnTarget?.Name, OnActor?.Name }.OfType<string>().Distinct();
}
