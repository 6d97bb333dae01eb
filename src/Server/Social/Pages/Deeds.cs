namespace Ostrel.Server;

/// <summary>What a hero's page tells of him, as far as it is written down nowhere else: <c>hero.Get&lt;Deeds&gt;().Wins++</c>.</summary>
[Saved("deeds")]
public sealed class Deeds
{
    /// <summary>Over other heroes.</summary>
    public int Wins { get; set; }

    /// <summary>All fights that the hero has won.</summary>
    public int Victories { get; set; }

    /// <summary>Heaps in which the hero was the last one standing.</summary>
    public int Heaps { get; set; }

    /// <summary>Tournaments won, and all the valour that they have brought.</summary>
    public int Tournaments { get; set; }
    public decimal TournamentValour { get; set; }

    /// <summary>Mornings on which the hero's clan held the mine.</summary>
    public int Mornings { get; set; }
}
