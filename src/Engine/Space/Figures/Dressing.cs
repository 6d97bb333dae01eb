namespace Ostrel.Engine.Space;

/// <summary>Puts clothes on a figure.</summary>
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
}
