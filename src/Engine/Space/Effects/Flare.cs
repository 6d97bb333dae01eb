namespace Ostrel.Engine.Space;

/// <summary>The light of an effect on the figures around it, for one frame. Colours are linear.</summary>
public readonly record struct Flare(Vector3 At, Vector3 Colour)
{
    /// <summary>So many are drawn; the strongest win.</summary>
    public const int Most = 2;

    private float Strength => Colour.LengthSquared();

    internal static bool Reaches(ReadOnlySpan<Flare> flares, Vector3 at)
    {
        const float reach = 4; // metres, beyond which it can't be seen
        foreach (var flare in flares)
            if (flare.Colour != Vector3.Zero && Vector3.DistanceSquared(flare.At, at) < reach * reach) return true;
        return false;
    }

    internal static void Add(Span<Flare> to, Flare flare)
    {
        for (var i = 0; i < to.Length; i++)
            if (flare.Strength > to[i].Strength) (to[i], flare) = (flare, to[i]);
    }
}
