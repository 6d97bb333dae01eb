namespace Ostrel.Engine.Space;

/// <summary>Puts clothes and weapons on a figure.</summary>
public static class Dressing
{
    /// <summary>
    /// The body and all that it wears, ready for <see cref="FigureDrawer.Dress(IEnumerable{FigurePart})"/>. Fine parts take
    /// a tenth of a second or so: that may happen on any thread, while the old clothes are still shown.
    /// </summary>
    /// <param name="fine">For close looks.</param>
    public static FigurePart[] Dressed(this FigureData body, IEnumerable<FigureData> clothes, bool fine)
    {
        var skeleton = body.Skeleton ?? throw new ArgumentException($"\"{body.Name}\" is no body: it has no skeleton.", nameof(body));
        return FigureMerge.Merge(skeleton, [.. clothes.Prepend(body).SelectMany(thing => thing.For(body.Name, fine))], body.Size);
    }

    /// <summary>Lays a thing into the hand that it is made for, as an object of its own below that bone.</summary>
    public static SceneObject Hold(this Bones bones, FigureData thing, FigureData body, bool fine)
    {
        var hand = bones[thing.Skeleton?.Names[0] ?? ""] ?? throw new ArgumentException($"\"{body.Name}\" has no hand for \"{thing.Name}\".", nameof(thing));
        var held = hand.Add(thing.Name);
        held.Place.LocalScale = new(FigureData.HeldSize(body.Size));
        foreach (var part in thing.For(body.Name, fine))
        {
            var drawer = held.Add<MeshDrawer>();
            (drawer.Mesh, drawer.Material) = (part.Mesh, new(part.Material));
        }
        return held;
    }
}
