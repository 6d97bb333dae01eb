namespace Ostrel.Engine.Space;

/// <summary>
/// Lets cloak and long hair of a figure swing as it moves through the world: two soft springs in a row, of which the lower
/// one answers later. That is the wave. They come to rest where the clip holds them.
/// </summary>
public sealed class Swaying : Component
{
    private const float LeastPixels = 60, Rad = MathF.PI / 180;

    private Spring _root, _tip;
    private Vector3 _last;
    private bool _rests = true;

    /// <summary>The first one shows how far the clip lifts them all.</summary>
    public HangingBone[] Data { get; set; } = [];

    protected internal override void OnLateUpdate()
    {
        var seconds = MathF.Min(Stage.Time.Frame, 0.1f);
        if (Data.Length == 0 || Object.Get<Bones>() is not { } bones || bones[Data[0].Name] is not { } first) return;
        var (heading, place) = (Quaternion.Inverse(Transform.Turn), bones.All[0].Transform.Position);
        var down = Vector3.Transform(-Vector3.UnitY, heading * first.Transform.Turn);
        var clip = MathF.Atan2(-down.Z, -down.Y) / Rad;
        // The cloak of a lying figure is under it and doesn't swing.
        if (seconds <= 0 || MathF.Abs(clip) > 75 || Object.Get<FigureDrawer>() is { PixelsTall: < LeastPixels })
        {
            _rests = true;
            return;
        }
        if (_rests) (_rests, _last, _root, _tip) = (false, place, new() { Angle = new(clip, 0) }, new() { Angle = new(clip, 0) });
        var speed = Vector3.Transform((place - _last) / seconds, heading) / Transform.Scale.Y;
        _last = place;
        Step(clip, speed, seconds);
        Vector2 root = _root.Angle - new Vector2(clip, 0), tip = _tip.Angle - new Vector2(clip, 0);
        foreach (var bone in Data)
        {
            if (bones[bone.Name] is not { } hanging) continue;
            var angle = (root * bone.Root + tip * bone.Tip) * Rad;
            hanging.Transform.LocalTurn *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, angle.X) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle.Y);
        }
    }

    private void Step(float clip, Vector3 speed, float seconds)
    {
        var time = (float)(Stage.Time.Now % 3600);
        var breeze = new Vector2(1.6f * MathF.Sin(time * 1.3f) + 0.9f * MathF.Sin(time * 2.9f), 1.5f * MathF.Sin(time * 0.9f));
        var aim = new Vector2(MathF.Max(clip, Math.Clamp(speed.Z * 9, -14, 46)) - Math.Clamp(speed.Y * 16, -18, 18), Math.Clamp(-speed.X * 9, -24, 24)) + breeze;
        // Small equal steps keep the springs calm when frames are slow.
        for (var i = 0; i < 4; i++)
        {
            _root.Step(aim, 90, 11, seconds / 4);
            _tip.Step(_root.Angle + (_root.Angle - aim) * 0.5f, 60, 6, seconds / 4);
        }
        _root.Angle.X = MathF.Max(_root.Angle.X, 0); // never into the back
        _tip.Angle.X = MathF.Max(_tip.Angle.X, -4);
    }

    private struct Spring
    {
        public Vector2 Angle, Speed;

        public void Step(Vector2 aim, float stiff, float damp, float seconds)
        {
            Speed += ((aim - Angle) * stiff - Speed * damp) * seconds;
            Angle += Speed * seconds;
        }
    }
}
