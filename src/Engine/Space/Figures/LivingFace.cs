namespace Ostrel.Engine.Space;

/// <summary>
/// Adds to the clip that a figure plays what no clip should hold: a blink every few seconds, restless brows, a moving mouth. It never opens
/// eyes that the clip has closed, and rests while the face is too small on the screen to be seen.
/// </summary>
public sealed class LivingFace : Component
{
    private const float LeastPixels = 60, LidAngle = 62, JawAngle = 11, Rad = MathF.PI / 180;

    private float _seed;

    public FaceBones? Data { get; set; }

    public bool IsTalking { get; set; }

    // Neighbours must not blink together, and the same person always blinks alike.
    protected internal override void OnStarted() => _seed = Object.Name.Sum(letter => letter) % 97;

    protected internal override void OnLateUpdate()
    {
        if (Data is not { } face || Object.Get<Bones>() is not { Data: { } rest } bones || Object.Get<FigureDrawer>() is { PixelsTall: < LeastPixels }) return;
        var time = (float)(Stage.Time.Now % 3600);
        var words = IsTalking ? Words(time) : 0;
        Close(bones[face.Lids], Blink(time) * LidAngle);
        Close(bones[face.Jaw], words * JawAngle);
        var lift = face.BrowLift * (0.18f * MathF.Sin(time * 0.7f + _seed) * MathF.Sin(time * 0.31f + _seed * 2) + 0.3f * words);
        Lift(bones, rest, face.LeftBrow, lift);
        Lift(bones, rest, face.RightBrow, lift);
    }

    private float Blink(float time)
    {
        float pause = 3 + _seed * 0.618f % 1 * 3, since = (time + _seed * 1.7f) % pause;
        return MathF.Max(0, 1 - MathF.Abs(since - 0.09f) / 0.09f);
    }

    private static float Words(float time) =>
        MathF.Max(0, MathF.Sin(time * 13) * 0.45f + MathF.Sin(time * 7.3f) * 0.35f) * (0.5f + 0.5f * MathF.Sin(time * 1.9f));

    /// <summary>Lids and jaws close by turning about the axis between the ears. What is closed further already stays so.</summary>
    private static void Close(SceneObject? bone, float degrees)
    {
        if (bone?.Transform is not { } transform) return;
        if (2 * MathF.Atan2(transform.LocalTurn.X, transform.LocalTurn.W) < degrees * Rad) transform.LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * Rad);
    }

    private static void Lift(Bones bones, SkeletonData rest, string name, Vector3 by)
    {
        var index = Array.IndexOf(rest.Names, name);
        if (index > 0) bones.All[index].Transform.LocalPosition = rest.Rest[index] - rest.Rest[rest.Parents[index]] + by;
    }
}
