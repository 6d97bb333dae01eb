namespace Ostrel.Client.World;

/// <summary>
/// The order of things at the right edge of a place: from the top the faces of quests, the chest of the day and the party, from the bottom
/// the way out and Iskra. Each has a place of its own, which nothing else uses, so nothing ever has to step aside.
/// </summary>
public static class RightEdge
{
    public const float Faces = 64, Chest = 96, WayOut = 88;

    private const float Gap = 8;

    public static float ChestTop(Skin skin) => skin.Space + Faces + Gap;
    public static float PartyTop(Skin skin) => ChestTop(skin) + Chest + Gap;
    public static float IskraBottom(Skin skin) => skin.Space + WayOut + Gap;

    /// <summary>The way out of a room, or the large map of a land.</summary>
    public static void PutAtWayOut(this SceneObject thing, float width) => thing.Rect().LowerRight(thing.Skin().Space, thing.Skin().Space, width, WayOut);
}
