namespace Ostrel.Client.World;

/// <summary>What stands above one another in the lower right corner of a place, the lowest first.</summary>
public enum EInCorner
{
    /// <summary>The way out of a room, or the large map of a land. Its room stays free where there is neither.</summary>
    WayOut,
    Chest,
}

/// <summary>Whoever builds something into the lower right corner takes a line of the list above, so that nothing there lies under something else.</summary>
public static class LowerRightCorner
{
    private const float Gap = 8;

    public static float HeightOf(EInCorner what) => what == EInCorner.WayOut ? 88 : 116;

    /// <summary>How high everything is up to this, from the lower edge that panels keep.</summary>
    public static float TopOf(EInCorner what) => Enum.GetValues<EInCorner>().Where(other => other <= what).Sum(static other => HeightOf(other) + Gap) - Gap;

    public static void PutInCorner(this SceneObject thing, EInCorner what, float width)
    {
        var space = thing.Skin().Space;
        thing.Rect().LowerRight(space, space + TopOf(what) - HeightOf(what), width, HeightOf(what));
    }
}
