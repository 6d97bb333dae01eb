namespace Ostrel.Server;

/// <summary>
/// All things that exist, wherever they are. All changes of things go through it: those of a failed request are undone, and those of a
/// successful one are saved before its answer is sent.
/// </summary>
public sealed class ThingTable
{
    private readonly World _world;
    private readonly Dictionary<int, Piece> _pieces;

    internal ThingTable(World world, IEnumerable<Piece> pieces) => (_world, _pieces) = (world, pieces.ToDictionary(piece => piece.Id));

    /// <summary>What lies somewhere. Shelves need not be made: <c>Shelf("storehouse", hero.UserId)</c> is there at once.</summary>
    public Shelf Shelf(string kind, int owner) => new(_world, kind, owner);

    /// <summary>The oldest first.</summary>
    public IEnumerable<Piece> All => _pieces.Values.OrderBy(piece => piece.Id);

    /// <summary>The same of one shelf.</summary>
    internal IEnumerable<Piece> On(string shelf, int owner) => _pieces.Values.Where(piece => piece.Owner == owner && piece.Shelf == shelf).OrderBy(piece => piece.Id);

    /// <summary>How many of a kind an owner has, wherever they lie.</summary>
    public int CountOf(int owner, int thing) => _pieces.Values.Where(piece => piece.Owner == owner && piece.Thing == thing).Sum(piece => piece.Quantity);

    public Piece? Find(int id) => _pieces.GetValueOrDefault(id);

    /// <summary>Lets something be as it is given here: new, changed, or elsewhere.</summary>
    public Piece Put(Piece piece)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(piece.Quantity);
        var before = Find(piece.Id);
        _pieces[piece.Id] = piece;
        _world.OnFailure(() =>
        {
            if (before is null) _pieces.Remove(piece.Id);
            else _pieces[piece.Id] = before;
        });
        return piece;
    }

    /// <summary>Removes a piece from the world.</summary>
    public void Remove(Piece piece)
    {
        if (!_pieces.Remove(piece.Id, out var before)) throw new Refusal("thing_gone");
        _world.OnFailure(() => _pieces[before.Id] = before);
    }

    internal List<Piece> ToList() => [.. All];
}
