namespace Ostrel.Engine.Space;

/// <summary>The bones with which a face lives; empty names for what it lacks.</summary>
/// <param name="BrowLift">How far raised brows go, in metres, along the way that foreheads lean.</param>
public sealed record FaceBones(string Lids, string Jaw, string LeftBrow, string RightBrow, Vector3 BrowLift);

/// <summary>
/// A bone that swings: cloak, long hair. It follows two springs in a row, each by a share for lifting (x) and for going aside (y).
/// </summary>
public readonly record struct HangingBone(string Name, Vector2 Root, Vector2 Tip);

public static class LivingFormat
{
    public static void Put(this ByteWriter to, FaceBones face)
    {
        to.Put(face.Lids); to.Put(face.Jaw); to.Put(face.LeftBrow); to.Put(face.RightBrow); to.Put(face.BrowLift);
    }

    public static FaceBones TakeFace(this ByteReader from) => new(from.TakeText(), from.TakeText(), from.TakeText(), from.TakeText(), from.Take<Vector3>());

    public static void Put(this ByteWriter to, HangingBone bone)
    {
        to.Put(bone.Name); to.Put(bone.Root); to.Put(bone.Tip);
    }

    public static HangingBone TakeHanging(this ByteReader from) => new(from.TakeText(), from.Take<Vector2>(), from.Take<Vector2>());
}
