namespace Ostrel.Server;

/// <summary>What a hand can do in a phase of blows.</summary>
/// <param name="Low">The least that the weapon hits for, and <paramref name="High"/> the most.</param>
/// <param name="Bonus">What the fighter's main trait adds.</param>
/// <param name="Share">The second hand does half.</param>
/// <param name="Reach">In cells. Shields never strike and reach none.</param>
public sealed record Hand(double Low, double High, double Bonus, double Share, int Reach)
{
    public const int UnitsForBothHands = 4, UnitsForOne = 2, UnitsForCover = 2, UnitsForShield = 1;

    /// <summary>In cells: how far any weapon reaches once its owner has walked in this round, and from when on one is a bow.</summary>
    public const int ReachAfterSteps = 2, ReachOfBows = 4;

    /// <summary>How much less a bow hurts an enemy in the next cell.</summary>
    public const int PercentLostUpClose = 20;

    public static readonly Hand Empty = new(1, 2, 0, 1, 1);

    public bool IsTwoHanded { get; init; }

    /// <summary>How many parts of the body it can cover instead of striking.</summary>
    public int Covers { get; init; } = 1;

    /// <summary>The worn thing, for the client.</summary>
    public int Piece { get; init; }

    /// <summary>The movement of a blow.</summary>
    public string Movement { get; init; } = "attack1";

    public int Units => IsTwoHanded ? UnitsForBothHands : UnitsForOne;
}
