namespace Ostrel.Server;

/// <summary>
/// Something that exists: a sword, or forty mushrooms on one heap. It lies on one shelf at a time, so nothing can be owned twice.
/// To change it, put a changed copy in its place: <c>world.Things.Put(sword with { Wear = 12 })</c>.
/// </summary>
public sealed record Piece
{
    /// <summary>The piece's own number, for ever.</summary>
    public required int Id { get; init; }

    /// <summary>What it is: a row of the table of things.</summary>
    public required int Thing { get; init; }
    public int Quantity { get; init; } = 1;

    /// <summary>How much use is left in what wears out.</summary>
    public int Wear { get; init; }

    /// <summary>What kind of shelf it lies on, such as "bag", and whose that is.</summary>
    public required string Shelf { get; init; }
    public required int Owner { get; init; }

    /// <summary>The place on the shelf where that matters: on a hero's body.</summary>
    public int Slot { get; init; }
}
