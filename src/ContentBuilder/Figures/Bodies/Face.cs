/*
 * Builds a head from skin to teeth and ties each part to the bones that move it. Make() is the
 * entry: a sheet of skin is wrapped around the skull and painted by Complexion(), while paired
 * features are built once on the side of positive X, gathered in one shape and mirrored. What lies
 * on the middle, or must not be mirrored, is added after that. Places come from the Skull, so
 * features follow the surface of the head, and OnEye() does the same for what lies around the
 * eyeball.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Builds the head mesh: skin, eyes with lids, brows, mouth, ears, teeth. All in head heights.</summary>
public sealed partial class Face(Skull skull)
{
    private const int Sides = 76, Rows = 54;
    private readonly HeadLook _look = skull.Look;
    /// <summary>
    /// Read from skull.Look, since a field initializer cannot refer to _look. Kept as a colour
    /// because Complexion() needs it several times for each point.
    /// </summary>
    private readonly Vector3 _blush = Paint.Hex(skull.Look.Blush);

    /// <summary>Middle of the left eyeball: the lids turn around it.</summary>
    public Vector3 EyeCentre => skull.Face(_look.EyeGap, 0.455f) - new Vector3(0.004f, 0, _look.EyeSize * 0.56f);
    /// <summary>
    /// The height is the one Brow() uses, 0.605 plus a quarter of the eye size, so both must change
    /// together.
    /// </summary>
    public Vector3 BrowMiddle => skull.Face(_look.EyeGap + 0.01f, 0.605f + _look.EyeSize * 0.25f);

    /// <summary>
    /// Bones are set part by part before joining, as Skin() works on the whole shape it is called
    /// on. Teeth(), MouthLine() and Marks() bring their own bones and get only shading here;
    /// another Skin() over the teeth would tie tusks and fangs to one bone.
    /// </summary>
    public Shape Make()
    {
        var shape = SkinMesh().Skin(JawBones).Shaded(80);
        var half = new Shape(skull.Detail);
        // Lid and lashes are joined first and bound to Bone.Lids together, so the lashes go down
        // with the closing lid while the ball and the open lids stay with the head.
        half.Add(Eyeball().Skin(Bone.Head).Shaded(70)).Add(EyeLids().Skin(Bone.Head).Shaded(70)).Add(ClosingLid().Add(LashLine()).Skin(Bone.Lids).Shaded(70));
        half.Add(Ear().Skin(Bone.Head).Shaded(70)).Add(Brow().Skin(Bone.LeftBrow).Shaded(60)).Add(Teeth().Shaded(60));
        // These come after the mirroring: Highlights() and MouthLine() cover both sides
        // themselves, and a scar belongs to one side only.
        shape.Add(half.WithMirror()).Add(Highlights().Skin(Bone.Head).Shaded()).Add(MouthLine().Shaded()).Add(Marks().Shaded(80));
        if (_look.NoseBulb > 0) shape.Add(HangingNose().Skin(Bone.Head).Shaded(70));
        return shape;
    }

    // Chin and lower lip hang on the jaw, so that a mouth can open.
    private BoneBlend JawBones(Vector3 p) =>
        ((BoneBlend)Bone.Head).Mix(Bone.Jaw, Smooth(0.190f, 0.172f, skull.Nominal(p.Y)) * Smooth(0.02f, 0.20f, p.Z));

    /// <summary>
    /// The sheet begins in one plain skin tone. Complexion() depends on where a point lies in
    /// space, not on its (u, v), so it runs as a second pass over the points.
    /// </summary>
    private Shape SkinMesh()
    {
        var shape = new Shape(skull.Detail);
        var rows = Enumerable.Range(0, Rows + 1).Select(row => row / (float)Rows).ToArray();
        // Sheets of (angle, place); angles crowd toward the face, where the detail is.
        return shape.Sheet(Sides, Rows, (u, v) => skull.At(v, Crowd(u)), (_, _) => Paint.Of(_look.Skin, Surface.Skin))
            .Repaint((p, paint) => Complexion(p, paint));
    }

    /// <summary>
    /// Turns 0..1 into an angle once around the head, with the seam at -pi/2, the back, and the
    /// face at pi/2. The cosine pulls columns forward: turns 0.25 and 0.75 give 0.52 and 2.62, so
    /// half of the columns share 2.10 radians instead of 3.14. The factor must stay below 1, or
    /// angles would run backward and fold the sheet.
    /// </summary>
    public static float Crowd(float turn)
    {
        float angle = -MathF.PI / 2 + turn * MathF.Tau;
        return angle + 0.52f * MathF.Cos(angle);
    }

    /// <summary>
    /// Lays soft spots of colour over each other, each one a product of a height, a distance from
    /// the middle and a strength. Order matters, since a later tint covers part of the earlier
    /// ones. Taking x without its sign paints both halves alike, and front keeps the colours off
    /// the back of the head.
    /// </summary>
    private Paint Complexion(Vector3 p, Paint paint)
    {
        float x = MathF.Abs(p.X), front = Smooth(0.1f, 0.25f, p.Z);
        // Heights below are meant for a head of nominal proportions, so the real height is
        // converted once here. The vector is a copy, and the mesh does not move.
        p.Y = skull.Nominal(p.Y);
        paint = paint.Toward(_blush, front * 0.34f * Bump(p.Y, 0.33f, 0.075f) * Bump(x, 0.21f, 0.085f));
        paint = paint.Toward(_blush, front * 0.30f * Bump(p.Y, 0.335f, 0.04f) * Bump(x, 0, 0.07f));
        paint = paint.Toward(_blush * 0.6f, front * 0.34f * Bump(p.Y, 0.47f, 0.07f) * Bump(x, _look.EyeGap, 0.10f));
        paint = paint.Toward(Vector3.One, front * 0.13f * Bump(p.Y, 0.70f, 0.10f) * Bump(x, 0, 0.20f));
        paint = paint.Toward(Vector3.One, front * 0.16f * Bump(p.Y, 0.43f, 0.09f) * Bump(x, 0, 0.022f));
        paint = LipPaint(p, paint, x, front);
        paint = paint.Darker(1 - front * _look.Hollow * 7f * Bump(p.Y, 0.215f, 0.07f) * Bump(x, 0.22f, 0.07f));
        paint = paint.Toward(_blush * 0.7f, front * 0.30f * _look.Age * Bump(p.Y, 0.385f, 0.028f) * Bump(x, _look.EyeGap, 0.07f));
        // The stripe falls outward along y = 0.36 - 0.25x, so at x = 0.2 its middle lies at 0.31.
        // It is full within 0.020 of that line and gone at 0.032, and it spares the middle of the
        // face up to x = 0.07.
        if (_look.WarPaint is not null) paint = paint.Toward(Paint.Hex(_look.WarPaint),
            front * 0.85f * Smooth(0.032f, 0.020f, MathF.Abs(p.Y - 0.36f + 0.25f * x)) * Smooth(0.07f, 0.11f, x));
        // Darkens the skin from which a beard grows, so that no bare skin shines between the
        // locks. Stubble has no locks and consists of this tint alone.
        if (_look.Beard is not (BeardStyle.None or BeardStyle.Moustache)) paint = paint.Toward(Paint.Hex(_look.Hair) * 0.7f,
            (_look.Beard == BeardStyle.Stubble ? 0.17f : 0.30f) * Shadowed(p, x));
        return paint;
    }

    // Where a beard would grow: jaw and upper lip, free around the mouth.
    private static float Shadowed(Vector3 p, float x) =>
        Smooth(0.31f, 0.20f, p.Y - 0.35f * MathF.Max(0, x - 0.19f)) * Smooth(-0.1f, 0.08f, p.Z) * (1 - Bump(p.Y, 0.187f, 0.035f) * Bump(x, 0, 0.11f));

    /// <summary>
    /// Expects p.Y to be nominal already, as Complexion() passes it. The colour is full up to 70%
    /// of the mouth width and fades out at the corners; even with LipFull at 0 a strength of 0.35
    /// remains.
    /// </summary>
    private Paint LipPaint(Vector3 p, Paint paint, float x, float front)
    {
        float across = 1 - Smooth(_look.MouthWidth * 0.70f, _look.MouthWidth * 1.0f, x);
        float tall = Smooth(0.128f, 0.148f, p.Y) * Smooth(0.236f, 0.214f, p.Y);
        return paint.Toward(Paint.Hex(_look.Lips), front * across * tall * (0.35f + 0.6f * _look.LipFull));
    }

    /// <summary>
    /// The fourth power keeps the middle flat and bends only the ends. With a smile of 0.01 the
    /// middle sinks to 0.183 and the corners rise to 0.198; a negative smile turns this round.
    /// </summary>
    private Shape MouthLine()
    {
        float w = _look.MouthWidth, s = _look.Smile;
        // The corners rise with the smile; many points keep the line on top of the lips.
        var path = Enumerable.Range(0, 15).Select(i => i / 7f - 1).Select(t => skull.Face(t * w, 0.186f + s * (1.5f * t * t * t * t - 0.3f), 0.0045f)).ToArray();
        // Its lower edge goes with the jaw: the line opens into a mouth.
        return new Shape(skull.Detail).Tube(path, 24, 6, Vector3.UnitZ, t => 0.0022f + 0.0062f * MathF.Sin(t * MathF.PI), _ => 0.007f,
            (_, _) => Paint.Of(_look.Lips, Surface.Skin).Darker(0.36f)).Skin(p =>
        {
            // The same curve as in the path, taken through skull.Face() so that it can be compared
            // with real heights. Points below it follow the jaw by 0.9 in the middle, 0.675
            // halfway out and 0 at the corners, which therefore stay closed. A change to the curve
            // above must be repeated here.
            float t = p.X / w, line = skull.Face(p.X, 0.186f + s * (1.5f * t * t * t * t - 0.3f)).Y;
            return ((BoneBlend)Bone.Head).Mix(Bone.Jaw, p.Y < line - 0.0005f ? 0.9f * (1 - t * t) : 0);
        });
    }

    // Directions on the eyeball: across from inner (-1) to outer corner (1), and up.
    private Vector3 OnEye(float across, float up, float radius)
    {
        // Angles are in radians and radius counts in eye sizes. The 0.16 turns the whole opening
        // outward, so it reaches from -0.96 to 1.28, and the tilt raises the outer corner as much
        // as it lowers the inner one.
        float azimuth = across * 1.12f + 0.16f, height = up + _look.EyeTilt * across * 1.6f;
        var way = new Vector3(MathF.Sin(azimuth) * MathF.Cos(height), MathF.Sin(height), MathF.Cos(azimuth) * MathF.Cos(height));
        return EyeCentre + way * radius * _look.EyeSize;
    }

    /// <summary>
    /// The 0.08 moves the highest point toward the outer corner and leaves the inner one lower:
    /// fully open, the edge is at 0.54 there, 0.08 at the outer corner and about -0.13 at the
    /// inner. Callers clamp across to -1..1, because the power falls away steeply beyond.
    /// </summary>
    private float UpperEdge(float across) => 0.56f * _look.EyeOpen * (1 - MathF.Pow(MathF.Abs(across - 0.08f), 2.4f)) - 0.02f;
    /// <summary>
    /// The lower lid follows EyeOpen by less than half: its middle goes from -0.52 when fully open
    /// to about -0.30 at 0.
    /// </summary>
    private float LowerEdge(float across) => -0.50f * (0.55f + 0.45f * _look.EyeOpen) * (1 - MathF.Pow(MathF.Abs(across), 2.6f)) - 0.02f;

    private Shape EyeLids()
    {
        var shape = new Shape(skull.Detail);
        // The sheet reaches past the corners to 1.15, while its edge is clamped there. The edge
        // stands out at 1.09 eye sizes and the far side sinks to 1.04, into the skin around the
        // eye.
        shape.Sheet(14, 6, (u, v) => OnEye(1.15f - u * 2.3f, Lerp(UpperEdge(Math.Clamp(1.15f - u * 2.3f, -1, 1)), 1.35f, v), 1.09f - 0.05f * v),
            (_, v) => Lid.Darker(Lerp(0.86f, 1.0f, v)));
        // Here u runs the other way, because v now leads down instead of up; so both sheets face
        // the same side.
        return shape.Sheet(14, 4, (u, v) => OnEye(u * 2.3f - 1.15f, Lerp(LowerEdge(Math.Clamp(u * 2.3f - 1.15f, -1, 1)), -1.3f, v), 1.07f - 0.05f * v),
            (_, v) => Lid.Darker(Lerp(0.92f, 1.0f, v)));
    }

    private Paint Lid => Paint.Of(_look.Skin, Surface.Skin).Toward(_blush * 0.75f, 0.30f);

    // A second lid waits behind the upper one and turns down over the eye.
    private Shape ClosingLid() => new Shape(skull.Detail).Sheet(12, 6,
        (u, v) => OnEye(1.1f - u * 2.2f, UpperEdge(Math.Clamp(1.1f - u * 2.2f, -1, 1)) + 0.01f + 1.5f * v, 1.058f), (_, v) => Lid.Darker(0.88f + 0.08f * v));

    private Shape Eyeball()
    {
        var (white, iris) = (Paint.Of(_look.White, Surface.Eye), Paint.Of(_look.Iris, Surface.Eye));
        var pupil = Paint.Of("#15100E", Surface.Eye);
        // Each colour begins on its own ring, so that its edge is crisp.
        (float Angle, Paint Paint)[] rings =
        [
            (0.01f, pupil), (0.21f, pupil), (0.215f, iris.Darker(1.35f)), (0.36f, iris.Darker(1.1f)), (0.46f, iris.Darker(0.55f)),
            (0.50f, iris.Darker(0.30f)), (0.505f, white), (0.8f, white), (1.2f, white.Darker(0.85f)), (1.6f, white.Darker(0.7f)),
        ];
        var ahead = Vector3.Normalize(new Vector3(0.055f, -0.01f, 1));
        var right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY));
        // Each ring is a slice of a sphere: the cosine of its angle sets how far ahead it lies,
        // the sine how wide it is. The last angle, 1.6, is just past a quarter turn, so only the
        // front half of the ball is made.
        var sections = rings.Select(ring => new Section(EyeCentre + ahead * MathF.Cos(ring.Angle) * _look.EyeSize, right, Vector3.UnitY,
            MathF.Sin(ring.Angle) * _look.EyeSize, MathF.Sin(ring.Angle) * _look.EyeSize, MathF.Sin(ring.Angle) * _look.EyeSize)).ToList();
        // Picks the ring by rounding instead of blending. The pairs 0.21 and 0.215, and 0.50 and
        // 0.505, leave only a hair's breadth for the change of colour.
        return new Shape(skull.Detail).Loft(sections, 20, (t, _) => rings[(int)MathF.Round(t * (rings.Length - 1))].Paint, true, false);
    }

    /// <summary>
    /// Runs along UpperEdge() at radius 1.10, just in front of the lid's 1.09. With lashes it is
    /// longer, heavier and lifted toward the outer corner.
    /// </summary>
    private Shape LashLine()
    {
        var path = Enumerable.Range(0, 9).Select(i => i / 4f - 1f).Select(a => OnEye(a * (_look.Lashes ? 1.10f : 1.02f),
            UpperEdge(Math.Clamp(a, -1, 1)) + (_look.Lashes ? 0.05f * MathF.Max(0, a) : 0), 1.10f)).ToArray();
        float weight = _look.Lashes ? 0.0125f : 0.0085f;
        // The stroke starts at about a third of its weight at the inner corner, is heaviest near t
        // = 0.65 and hardly thins after that.
        return new Shape(skull.Detail)
            .Tube(path, 16, 6, Vector3.UnitZ, t => weight * (0.35f + 0.65f * MathF.Sin(MathF.Min(t * 1.25f, 1) * MathF.PI * 0.62f)), _ => 0.010f,
            (_, _) => Paint.Of("#2A1A16", Surface.Hair));
    }

    // A spark of light in each eye, both on the same side: without it a face looks dead.
    private Shape Highlights()
    {
        var shape = new Shape(skull.Detail);
        // Both eyes are made here, since mirroring would put the sparks on opposite sides. The X
        // of the direction stays negative for both, -0.12 and -0.22.
        foreach (int side in new[] { 1, -1 })
        {
            var eye = EyeCentre with { X = EyeCentre.X * side };
            var way = Vector3.Normalize(new Vector3(-0.17f + 0.05f * side, 0.24f, 1));
            float size = _look.EyeSize * 0.115f;
            shape.Ball(eye + way * _look.EyeSize * 0.99f, Vector3.UnitX * size, Vector3.UnitY * size, Vector3.UnitZ * size * 0.5f,
                Paint.Of("#FFFFFF", Surface.Glow), 8, 4);
        }
        return shape;
    }

    /// <summary>
    /// Tilt lowers the inner end and raises the outer one: 0.02 moves the four points by -0.020,
    /// -0.008, 0.006 and 0.014. The tube thins to about a quarter toward the temple.
    /// </summary>
    private Shape Brow()
    {
        float tilt = _look.BrowTilt, gap = _look.EyeGap, lift = 0.605f + _look.EyeSize * 0.25f;
        Vector3[] path =
        [
            skull.Face(gap - 0.105f, lift - 0.028f - tilt, 0.006f), skull.Face(gap - 0.03f, lift - tilt * 0.4f, 0.008f),
            skull.Face(gap + 0.05f, lift + _look.BrowArch + tilt * 0.3f, 0.006f), skull.Face(gap + 0.125f, lift - 0.022f + tilt * 0.7f, 0.000f),
        ];
        return new Shape(skull.Detail).Tube(path, 10, 6, Vector3.UnitZ, t => _look.BrowWeight * 0.019f * (1 - 0.75f * t) + 0.002f, _ => 0.010f * _look.BrowWeight,
            (_, _) => Paint.Of(_look.Hair, Surface.Hair).Darker(0.62f));
    }

    private Shape Ear()
    {
        var lobe = skull.At(0.46f, 0.02f) + new Vector3(-0.02f, -0.045f, 0.01f);
        var tip = lobe + _look.EarTip + new Vector3(0.02f, 0, 0);
        var belly = Vector3.Lerp(lobe, tip, 0.45f) + new Vector3(0.03f, 0.015f, -0.012f);
        var facing = Vector3.Normalize(new Vector3(0.9f, 0.1f, 0.75f));
        var skin = Paint.Of(_look.Skin, Surface.Skin).Toward(_blush, 0.18f);
        // Ears up to 0.24 long count as 1, and beyond 2.4 times that the outline no longer
        // changes.
        float length = Math.Clamp(_look.EarTip.Length() / 0.24f, 1, 2.4f);
        // Half width along the ear. A greater length moves the widest place toward the head, from
        // t = 0.47 at length 1 to about 0.28 at 2.4, so long ears run out in a point. The clamp
        // keeps the sine from going below zero, for which Pow gives NaN.
        float Leaf(float t) => _look.EarWidth * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(Math.Clamp(t * 0.93f + 0.06f, 0, 1), 1 / (0.55f + 0.45f * length))),
            0.75f) + 0.002f;
        var shape = new Shape(skull.Detail).Tube([lobe, belly, tip], 12, 10, facing, Leaf,
            t => 0.028f * (1 - 0.7f * t) + 0.002f, (t, _) => skin.Toward(_blush, 0.25f * t));
        // The inner shell: a smaller, redder leaf in front of the first one.
        var inward = facing * 0.017f;
        return shape.Tube([lobe + inward * 0.8f + (belly - lobe) * 0.25f, belly + inward, Vector3.Lerp(belly, tip, 0.72f) + inward * 0.6f], 8, 8, facing,
            t => Leaf(0.1f + t * 0.7f) * 0.58f, _ => 0.014f, (_, _) => skin.Toward(_blush * 0.55f, 0.55f));
    }

    /// <summary>
    /// Tusks rise from the lower jaw and fangs hang from the upper one, so they are gathered apart.
    /// A size of 0 adds nothing.
    /// </summary>
    private Shape Teeth()
    {
        Shape shape = new(skull.Detail), upper = new(skull.Detail);
        var ivory = Paint.Of("#EADFC3", Surface.Eye);
        if (_look.Tusks > 0)
        {
            float size = _look.Tusks, x = _look.MouthWidth * 0.82f;
            var root = skull.Face(x, 0.165f, -0.012f);
            shape.Tube([root, root + new Vector3(0.022f, size * 0.45f, 0.040f), root + new Vector3(0.020f, size, 0.036f)], 8, 8, Vector3.UnitZ,
                t => 0.027f * (1 - t * t) + 0.002f, t => 0.025f * (1 - t * t) + 0.002f, (t, _) => ivory.Darker(0.72f + 0.28f * t));
        }
        if (_look.Fangs > 0)
        {
            var root = skull.Face(_look.MouthWidth * 0.52f, 0.192f, 0.000f);
            upper.Tube([root, root + new Vector3(0, -_look.Fangs * 0.5f, 0.007f), root + new Vector3(0, -_look.Fangs, 0.004f)], 5, 6, Vector3.UnitZ,
                t => 0.012f * (1 - t) + 0.001f, t => 0.010f * (1 - t) + 0.001f, (_, _) => ivory);
        }
        // The jaw is set before the fangs are added; the other way round they would swing with it.
        return shape.Skin(Bone.Jaw).Add(upper.Skin(Bone.Head));
    }

    /// <summary>
    /// The nose lies on the middle and is made whole; only its wings are mirrored, here and not in
    /// Make().
    /// </summary>
    private Shape HangingNose()
    {
        float size = _look.NoseBulb, wide = _look.NoseWidth;
        var skin = Paint.Of(_look.Skin, Surface.Skin);
        // A small nose is a button, a large one starts between the eyes.
        var bridge = skull.Face(0, Lerp(0.42f, 0.54f, Smooth(0.10f, 0.20f, size)), -0.03f);
        // Between sizes 0.10 and 0.20 the tip goes from 0.355 down to 0.33 while the bridge climbs
        // from 0.42 to 0.54.
        var tip = skull.Face(0, Lerp(0.355f, 0.33f, Smooth(0.10f, 0.20f, size)), size * 0.75f) + new Vector3(0, -size * 0.30f, 0);
        Vector3[] path = [bridge, Vector3.Lerp(bridge, tip, 0.5f) + new Vector3(0, 0.02f, size * 0.22f), tip, tip + new Vector3(0, -size * 0.22f, -size * 0.30f)];
        // Thin at the bridge, thickest at 70% of the way, and drawn nearly shut at the end so that
        // the tube closes round.
        float Girth(float t) => wide * (0.030f + size * 0.36f * Bump(t, 0.70f, 0.30f)) * (1 - Smooth(0.86f, 1.02f, t) * 0.95f);
        var shape = new Shape(skull.Detail)
            .Tube(path, 16, 14, Vector3.UnitZ, Girth, t => Girth(t) * 0.92f, (t, _) => skin.Toward(_blush, 0.50f * Smooth(0.25f, 0.8f, t)));
        var wing = tip + new Vector3(size * 0.26f * wide, -size * 0.02f, -size * 0.22f);
        float w = size * 0.19f * wide;
        var wings = new Shape(skull.Detail).Ball(wing, Vector3.UnitX * w, Vector3.UnitY * w * 0.8f, Vector3.UnitZ * w * 1.2f, skin.Toward(_blush, 0.45f), 10, 8);
        return shape.Add(wings.WithMirror());
    }
}
