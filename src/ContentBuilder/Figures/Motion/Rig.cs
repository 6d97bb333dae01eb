namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// The part of a pose that men and wolves share: where each bone of one skeleton went and how it turned,
/// bones that follow their parents, and two-bone reaching.
/// </summary>
public abstract class Rig(Skeleton rest)
{
    protected readonly Skeleton _rest = rest;
    protected readonly Matrix4x4[] _turn = [.. Enumerable.Repeat(Matrix4x4.Identity, Skeleton.Count)];
    protected readonly Vector3[] _place = [.. rest.Rest];

    public Skeleton Rest => _rest;

    /// <summary>Where a bone went in the last solved stance.</summary>
    public Vector3 PlaceOf(Bone bone) => _place[(int)bone];

    /// <summary>What a bone hangs on. Four-legged figures wear their tail where men have hair.</summary>
    public virtual Bone ParentOf(Bone bone) => Skeleton.Parent(bone);

    /// <summary>How each bone is turned against its parent.</summary>
    public Quaternion[] Turns()
    {
        var whole = Array.ConvertAll(_turn, Quaternion.CreateFromRotationMatrix);
        return [.. Enum.GetValues<Bone>()
            .Select(bone => bone == Bone.Hips ? whole[0]
            : Quaternion.Normalize(Quaternion.Inverse(whole[(int)ParentOf(bone)]) * whole[(int)bone]))];
    }

    /// <summary>Bends two bones so that the third lands on the target, with the joint toward the hint.</summary>
    protected void Reach(Bone upper, Bone lower, Bone end, Vector3 target, Vector3 hint, Vector3 restWay, Vector3 restHinge)
    {
        var root = _place[(int)upper];
        float a = (_rest[lower] - _rest[upper]).Length(), b = (_rest[end] - _rest[lower]).Length();
        var way = target - root;
        float distance = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.01f, (a + b) * 0.997f);
        way = Vector3.Normalize(way);
        float along = (a * a - b * b + distance * distance) / (2 * distance);
        var aside = Vector3.Normalize(hint - way * Vector3.Dot(hint, way));
        var joint = root + way * along + aside * MathF.Sqrt(MathF.Max(a * a - along * along, 1e-6f));
        var tip = root + way * distance;
        Vector3 first = Vector3.Normalize(joint - root), second = Vector3.Normalize(tip - joint);
        var hinge = Vector3.Normalize(Vector3.Cross(first, second));
        var restLower = Vector3.Normalize(_rest[end] - _rest[lower]);
        _turn[(int)upper] = Basis(restWay, Square(restHinge, restWay), first, hinge);
        _turn[(int)lower] = Basis(restLower, Square(restHinge, restLower), second, hinge);
        _place[(int)lower] = joint;
        _place[(int)end] = tip;
    }

    protected void Follow(Bone bone, Matrix4x4 turn) => Follow(bone, Skeleton.Parent(bone), turn);

    protected void Follow(Bone bone, Bone leader, Matrix4x4 turn)
    {
        int parent = (int)leader;
        _turn[(int)bone] = turn * _turn[parent];
        _place[(int)bone] = _place[parent] + Vector3.TransformNormal(_rest.Rest[(int)bone] - _rest.Rest[parent], _turn[parent]);
    }

    protected static Matrix4x4 Turn(Vector3 degrees)
    {
        var r = degrees * (MathF.PI / 180);
        return Matrix4x4.CreateRotationZ(r.Z) * Matrix4x4.CreateRotationX(r.X) * Matrix4x4.CreateRotationY(r.Y);
    }

    protected static Vector3 Square(Vector3 v, Vector3 to) => Vector3.Normalize(v - to * Vector3.Dot(v, to));

    /// <summary>The turn that brings one pair of square directions onto another.</summary>
    protected static Matrix4x4 Basis(Vector3 fromA, Vector3 fromB, Vector3 toA, Vector3 toB) =>
        Matrix4x4.Transpose(Axes(fromA, fromB)) * Axes(toA, toB);

    private static Matrix4x4 Axes(Vector3 a, Vector3 b)
    {
        var c = Vector3.Cross(a, b);
        return new Matrix4x4(a.X, a.Y, a.Z, 0, b.X, b.Y, b.Z, 0, c.X, c.Y, c.Z, 0, 0, 0, 0, 1);
    }
}
