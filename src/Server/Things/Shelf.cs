namespace Ostrel.Server;

/// <summary>
/// A place where things lie: a bag, a body, the storehouse, a treasury, an offer at the Fair. What wears out lies there piece by
/// piece, all else in heaps. Asking for what isn't there is refused, and the whole request with it.
/// </summary>
public sealed class Shelf(World world, string kind, int owner)
{
    private IEnumerable<Piece> Mine => world.Things.On(kind, owner);

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Piece> Pieces => [.. Mine];

    /// <summary>How many there are of a kind of thing.</summary>
    public int Count(int thing) => Mine.Where(piece => piece.Thing == thing).Sum(piece => piece.Quantity);

    /// <summary>What has this number, if it lies here.</summary>
    public Piece? Find(int id) => world.Things.Find(id) is { } piece && piece.Owner == owner && piece.Shelf == kind ? piece : null;

    /// <summary>Puts new things on the shelf: bought, found or made. Returns the last piece.</summary>
    public Piece Give(int thing, int quantity = 1)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(quantity);
        var wear = WearOf(thing);
        if (wear == 0) return Lay(new() { Id = world.Saves.NewId(), Thing = thing, Quantity = quantity, Shelf = kind, Owner = owner });
        return Enumerable.Range(0, quantity).Select(_ => world.Things.Put(
            new() { Id = world.Saves.NewId(), Thing = thing, Wear = wear, Shelf = kind, Owner = owner })).ToArray()[^1];
    }

    /// <summary>Removes things from the world: used up, sold to a shop or thrown away.</summary>
    public void Take(int id, int quantity = 1)
    {
        var piece = Need(id, quantity);
        if (quantity == piece.Quantity) world.Things.Remove(piece);
        else world.Things.Put(piece with { Quantity = piece.Quantity - quantity });
    }

    /// <summary>Takes so many of a kind, from as many heaps as it needs.</summary>
    public void TakeKind(int thing, int quantity)
    {
        if (Count(thing) is var there && there < quantity) throw new Refusal("thing_fewer", ("count", there));
        foreach (var piece in Mine.Where(piece => piece.Thing == thing).ToArray())
        {
            var some = Math.Min(quantity, piece.Quantity);
            if (some > 0) Take(piece.Id, some);
            quantity -= some;
        }
    }

    /// <summary>The same thing lies elsewhere from now on. Gives what lies there.</summary>
    public Piece Move(int id, Shelf to, int quantity = 1, int slot = 0)
    {
        var piece = Need(id, quantity);
        if (quantity == piece.Quantity) return to.Lay(piece, slot);
        world.Things.Put(piece with { Quantity = piece.Quantity - quantity });
        return to.Lay(piece with { Id = world.Saves.NewId(), Quantity = quantity }, slot);
    }

    private Piece Need(int id, int quantity)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(quantity);
        var piece = Find(id) ?? throw new Refusal("thing_gone");
        return piece.Quantity >= quantity ? piece : throw new Refusal("thing_fewer", ("count", piece.Quantity));
    }

    /// <summary>Puts something here, onto the heap of its like if there is one.</summary>
    private Piece Lay(Piece piece, int slot = 0)
    {
        var moved = piece with { Shelf = kind, Owner = owner, Slot = slot };
        var heap = WearOf(piece.Thing) == 0 ? Mine.FirstOrDefault(like => like.Id != piece.Id && like with { Id = moved.Id, Quantity = moved.Quantity } == moved) : null;
        if (heap is null) return world.Things.Put(moved);
        if (world.Things.Find(piece.Id) is { } old) world.Things.Remove(old);
        return world.Things.Put(heap with { Quantity = heap.Quantity + piece.Quantity });
    }

    private int WearOf(int thing) => world.Kinds[thing].Wear;
}
