namespace Ostrel.Server;

/// <summary>What can lie on a fighter for some rounds.</summary>
public enum ELasting
{
    /// <summary>A covered part doesn't stop the bearer's next blow.</summary>
    Piercing,
    /// <summary>The next blow at the bearer misses.</summary>
    Elsewhere,
    /// <summary>The bearer's blows hurt more, in 100.</summary>
    Hitting,
    /// <summary>The same, from a spell: both together are possible.</summary>
    Raging,
    /// <summary>The bearer's next blow hurts more, in 100.</summary>
    NextBlow,
    /// <summary>The bearer's next spell is stronger, in 100.</summary>
    NextSpell,
    /// <summary>The next spell of an enemy does nothing to him.</summary>
    Warded,
    /// <summary>The bearer's next blow or spell is lost.</summary>
    Distracted,
    /// <summary>Blows hurt the bearer less, in 100.</summary>
    ThickSkin,
    /// <summary>The next blow that lands also hurts its owner, in 100.</summary>
    Thorns,
    /// <summary>The bearer's blows can't be dodged.</summary>
    Aiming,
    /// <summary>The bearer neither walks nor dodges.</summary>
    Rooted,
    /// <summary>The bearer's armour is stronger, in 100.</summary>
    StoneCoat,
    /// <summary>The bearer has half his armour.</summary>
    Soured,
    /// <summary>Takes the next harm until it is used up.</summary>
    Umbrella,
    /// <summary>The bearer casts nothing.</summary>
    Silenced,
    /// <summary>The bearer neither strikes nor casts.</summary>
    Dazed,
}

/// <summary>An effect from its first round to its last, and what it came from, for the icons.</summary>
public sealed record Lasting(ELasting What, int First, int Last, int Power, EStateType Kind, int SourceId, int CasterId)
{
    /// <summary>True if the effect harms its bearer.</summary>
    public bool IsHarmful => What is ELasting.Distracted or ELasting.Rooted or ELasting.Soured or ELasting.Silenced or ELasting.Dazed;
}
