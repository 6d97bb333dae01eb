/*
 * Models a wolf as one Shape for a given look. Make joins the separately built parts and scales
 * the sum. The Trunk and Head tables shape the body: At and HeadAt turn them into cross-sections,
 * on which the lofts, teeth, eyes, ears and body fur are placed, so an edit to a table moves what
 * sits there too. Coat turns a height from -1 to 1 into a colour for skin and tufts alike. Tufts
 * share one seeded _random, so the order in which parts are built affects their tone and size.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>What makes one wolf differ from another.</summary>
public sealed record WolfLook
{
    public string Back { get; init; } = "#4A4B52";
    public string Flank { get; init; } = "#7C766E";
    public string Pale { get; init; } = "#C9BBA0";
    public string Ears { get; init; } = "#4A4B52";
    public string Eyes { get; init; } = "#F5B13A";
    /// <summary>
    /// Applied to the finished model, so positions elsewhere in the wolf are written for size 1.
    /// </summary>
    public float Size { get; init; } = 1;
    /// <summary>
    /// Affects the mirrored ear only; the other is built whole.
    /// </summary>
    public bool TornEar { get; init; }
    public string? Collar { get; init; }     // colour of its metal
    public bool Cheese { get; init; }        // a wheel of cheese on a string
    public bool Saddle { get; init; }
}

/// <summary>
/// A great wolf. It uses the same 25 bones, laid out for four legs: arms carry the front legs, the
/// hair bone the tail. Body and head are lofts along the spine; rows of tufts make the fur.
/// </summary>
public sealed partial class Wolf(WolfLook look, Detail detail)
{
    // Along the back: z, height, half width, depth above, depth below.
    private static readonly Profile Trunk = new(
        [-0.69f, 0.800f, 0.010f, 0.010f, 0.010f], [-0.64f, 0.800f, 0.085f, 0.085f, 0.100f], [-0.50f, 0.805f, 0.150f, 0.125f, 0.165f],
            [-0.24f, 0.800f, 0.128f, 0.110f, 0.130f],
        [0.02f, 0.785f, 0.152f, 0.130f, 0.180f], [0.28f, 0.775f, 0.188f, 0.180f, 0.250f], [0.47f, 0.800f, 0.185f, 0.215f, 0.250f],
            [0.64f, 0.850f, 0.150f, 0.195f, 0.210f],
        [0.80f, 0.880f, 0.125f, 0.150f, 0.160f], [0.95f, 0.890f, 0.090f, 0.100f, 0.100f]);

    // From the back of the skull to the nose: half width, above, below.
    private static readonly Profile Head = new(
        [0.00f, 0.080f, 0.090f, 0.090f], [0.10f, 0.136f, 0.126f, 0.115f], [0.32f, 0.142f, 0.120f, 0.100f], [0.48f, 0.106f, 0.098f, 0.068f],
            [0.62f, 0.080f, 0.070f, 0.052f], [0.84f, 0.068f, 0.060f, 0.046f], [0.96f, 0.054f, 0.052f, 0.034f], [1.0f, 0.018f, 0.022f, 0.016f]);

    private readonly Vector3 Back = Paint.Hex(look.Back), Flank = Paint.Hex(look.Flank), Pale = Paint.Hex(look.Pale);
    private static readonly Vector3 SkullBack = new(0, 0.925f, 0.84f), NoseTip = new(0, 0.822f, 1.225f);
    /// <summary>
    /// Static fields are set in the order they are written, so this line must stay below SkullBack
    /// and NoseTip. Ahead slopes down the muzzle, and Up stands square to it, about (0, 0.97,
    /// 0.26), not straight up.
    /// </summary>
    private static readonly Vector3 Ahead = Vector3.Normalize(NoseTip - SkullBack), Up = Vector3.Cross(Ahead, Vector3.UnitX);

    /// <summary>
    /// The fixed seed gives each new Wolf the same sequence of tufts.
    /// </summary>
    private readonly Random _random = new(11);

    public Shape Make()
    {
        // Eyes and legs are built for one side and mirrored together, but the ears are built one
        // by one because only one of them can be torn.
        var body = TrunkShape().Add(HeadShape()).Add(Jaw()).Add(Eyes().WithMirror()).Add(Ear(false)).Add(Ear(look.TornEar).Mirrored());
        body.Add(FrontLeg().WithMirror()).Add(HindLeg().WithMirror()).Add(Fur()).Add(Tail()).Add(Belongings());
        // Scaling comes last because the tables, bone limits and fur directions are all in size 1
        // coordinates. It works from the origin, so the ground stays at y = 0.
        return body.Move(p => p * look.Size).Lit(0.8f);
    }

    /// <summary>
    /// Column 0 of the table is z itself, so the shape starts at column 1. At z = 0.28 the centre
    /// is 0.775 high with 0.180 above and 0.250 below, which puts the back at 0.955 and the belly
    /// at 0.525.
    /// </summary>
    private static Section At(float z, float grow = 0) =>
        new(new Vector3(0, Trunk.At(z, 1), z), -Vector3.UnitX, Vector3.UnitY, Trunk.At(z, 2) + grow, Trunk.At(z, 3) + grow, Trunk.At(z, 4) + grow);

    private static Section HeadAt(float t) =>
        new(Vector3.Lerp(SkullBack, NoseTip, t), -Vector3.UnitX, Up, Head.At(t, 1), Head.At(t, 2), Head.At(t, 3), 2.2f);

    // Dark saddle, grey sides, pale belly.
    private Paint Coat(float height) =>
        new(height > 0 ? Vector3.Lerp(Flank, Back, Smooth(0, 0.75f, height)) : Vector3.Lerp(Flank, Pale, Smooth(0.1f, 0.9f, -height)), 0, Surface.Hair);

    /// <summary>
    /// The 41 sections run exactly from the first z in Trunk to the last; a longer table needs new
    /// limits here. The sine of the angle is 1 along the back and -1 under the belly, which is the
    /// height Coat expects.
    /// </summary>
    private Shape TrunkShape() => new Shape(detail)
        .Loft([.. Enumerable.Range(0, 41).Select(i => At(Lerp(-0.69f, 0.95f, i / 40f)))], 26, (_, angle) => Coat(MathF.Sin(angle))).Skin(TrunkBones).Shaded(80);

    /// <summary>
    /// Later mixes cover earlier ones, so the bones take over one after another from rump to head.
    /// At z = 0 the spine has full hold and the chest is about to begin; at 0.40 it is chest alone.
    /// Fur uses the same function, so tufts follow the skin under them.
    /// </summary>
    private static BoneBlend TrunkBones(Vector3 p) => ((BoneBlend)Bone.Hips).Mix(Bone.Spine, Smooth(-0.45f, -0.10f, p.Z)).Mix(Bone.Chest,
        Smooth(0, 0.35f, p.Z)).Mix(Bone.Neck, Smooth(0.52f, 0.75f, p.Z)).Mix(Bone.Head, Smooth(0.80f, 0.95f, p.Z));

    private Shape HeadShape()
    {
        var shape = new Shape(detail).Loft([.. Enumerable.Range(0, 29).Select(i => HeadAt(i / 28f))], 26, (t, angle) =>
        {
            float high = MathF.Sin(angle);
            // The muzzle pales from t = 0.45 onward, but only low on its sides: the last factor is
            // 0 where high is above 0.75 and 1 below 0.1.
            var coat = Coat(high * 0.95f + 0.10f).Toward(Pale, 0.75f * Smooth(0.45f, 0.70f, t) * Smooth(0.75f, 0.1f, high));
            // A dark bridge and pale brows: the mask that makes it a wolf.
            coat = coat.Toward(Back * 0.8f, 0.75f * Smooth(0.80f, 0.98f, high) * Smooth(0.42f, 0.56f, t))
                .Toward(Back * 0.6f, 0.55f * Bump(t, 0.52f, 0.07f) * Bump(high, 0.42f, 0.25f));
            return coat.Toward(Pale, 0.5f * Bump(t, 0.22f, 0.12f) * Smooth(0.3f, -0.3f, high));
        });
        // Brow ridges give the angry look; the bridge of the muzzle stays narrow.
        shape.Move(p =>
        {
            // Projects the point on the line from skull to nose, giving 0 at the skull and 1 at
            // the nose tip, the same t that HeadAt takes.
            float t = Vector3.Dot(p - SkullBack, Ahead) / (NoseTip - SkullBack).Length();
            // Raises a ridge over each eye at t = 0.47 and presses a hollow just ahead of it at
            // 0.57. The absolute value of x treats both sides alike, and the test below keeps the
            // underside still.
            float brow = 0.024f * Bump(t, 0.47f, 0.08f) * Bump(MathF.Abs(p.X), 0.062f, 0.035f) - 0.024f * Bump(t, 0.57f, 0.05f) * Bump(MathF.Abs(p.X), 0.058f, 0.028f);
            return p + Up * brow * (Vector3.Dot(p - SkullBack, Up) > 0 ? 1 : 0);
        });
        shape.Ball(NoseTip + Up * 0.014f - Ahead * 0.012f, new(0.036f, 0, 0), Up * 0.027f, Ahead * 0.026f, Paint.Of("#1D1A1C", Surface.Eye), 12, 8);
        // Six upper teeth a side, from t = 0.62 to 0.92. The fifth, at 0.86, is the long fang.
        for (int i = 0; i < 6; i++)
            foreach (int side in new[] { 1, -1 })
                Fang(shape, HeadAt(0.62f + i * 0.060f), side, -1, i == 4 ? 0.062f : 0.022f + 0.004f * (i % 2));
        return shape.Skin(Bone.Head).Shaded(70);
    }

    /// <summary>
    /// Adds one tooth to the given section. Despite the name, down is -1 for an upper tooth that
    /// hangs and 1 for a lower one that stands up, as it multiplies the section's upward axis.
    /// </summary>
    private static void Fang(Shape shape, Section at, int side, int down, float size)
    {
        // The root starts inside the surface, at 0.62 of the depth below or 0.4 of the depth
        // above, so no gap shows at the gum.
        var root = at.Centre + Vector3.UnitX * side * at.Side * 0.80f + at.Front * down * (down < 0 ? at.BackDepth * 0.62f : at.FrontDepth * 0.4f);
        var way = at.Front * down;
        shape.Tube([root, root + way * size * 0.6f, root + way * size + Ahead * -0.006f], 4, 6, Ahead, t => 0.0105f * (1 - t) + 0.001f,
            t => 0.0105f * (1 - t) + 0.001f, (_, _) => Paint.Of("#EFE6CF", Surface.Eye));
    }

    private Shape Jaw()
    {
        var hinge = SkullBack + Ahead * 0.16f - Up * 0.045f;
        // Leaning 0.46 down for each unit ahead opens the mouth by about 25 degrees before the jaw
        // bone moves at all.
        var way = Vector3.Normalize(Ahead - Up * 0.46f);
        var up = Vector3.Cross(way, Vector3.UnitX);
        // Inside Jaw this local At hides the trunk's At and takes a share of the jaw's length, not
        // a z.
        Section At(float t) => new(hinge + way * t * 0.29f, -Vector3.UnitX, up, Lerp(0.085f, 0.030f, Smooth(0, 0.9f, t)), Lerp(0.030f, 0.010f, t),
            Lerp(0.050f, 0.024f, t), 2.4f);
        // The upper face of the loft is the inside of the mouth and gets a skin colour; the rest
        // is pale coat.
        var shape = new Shape(detail).Loft([.. Enumerable.Range(0, 13).Select(i => At(i / 12f))], 18,
            (_, angle) => MathF.Sin(angle) > 0.25f ? Paint.Of("#5A2A2C", Surface.Skin) : new Paint(Pale, 0, Surface.Hair).Darker(0.8f));
        Vector3[] tongue = [hinge + way * 0.06f + up * 0.03f, hinge + way * 0.17f + up * 0.030f, hinge + way * 0.27f + up * 0.022f];
        shape.Tube(tongue, 8, 10, up, t => 0.034f * (1 - 0.4f * t), _ => 0.010f, (_, _) => Paint.Of("#B5524E", Surface.Skin));
        // Lower teeth stand at t = 0.50 to 0.96, and here the long fang is the foremost one.
        for (int i = 0; i < 5; i++)
            foreach (int side in new[] { 1, -1 }) Fang(shape, At(0.50f + i * 0.115f), side, 1, i == 4 ? 0.050f : 0.022f);
        return shape.Skin(Bone.Jaw).Shaded(60);
    }

    private Shape Eyes()
    {
        var socket = HeadAt(0.52f);
        // Sinks the eye 0.012 toward the middle of the head and a little lower, so that it lies in
        // a socket and does not sit on the surface.
        var place = socket.At(0.72f) - Vector3.Normalize(socket.At(0.72f) - socket.Centre) * 0.012f - Up * 0.006f;
        var side = Vector3.Normalize(new Vector3(0.75f, 0.22f, -0.55f));
        // Rim, iris and pupil are three balls, each smaller than the last and set further out, so
        // that each shows through the one before. Move them together.
        var shape = new Shape(detail).Ball(place, side * 0.042f, Up * 0.025f, Vector3.Normalize(new Vector3(0.6f, 0.3f, 0.8f)) * 0.018f, Paint.Of("#17120F"), 12, 8);
        shape.Ball(place + new Vector3(0.007f, 0.001f, 0.006f), side * 0.028f, Up * 0.018f, Vector3.Normalize(new Vector3(0.6f, 0.3f, 0.8f)) * 0.017f,
            Paint.Of(look.Eyes, Surface.Glow), 12, 8);
        shape.Ball(place + new Vector3(0.0165f, 0.004f, 0.015f), side * 0.009f, Up * 0.010f,
            Vector3.Normalize(new Vector3(0.6f, 0.3f, 0.8f)) * 0.008f, Paint.Of("#15100E", Surface.Eye), 8, 6);
        return shape.Skin(Bone.Head).Shaded(80);
    }

    private Shape Ear(bool torn)
    {
        var root = HeadAt(0.14f).At(1.02f) - Up * 0.02f;
        var tip = root + new Vector3(0.055f, 0.135f, -0.075f) * (torn ? 0.55f : 1);
        var facing = Vector3.Normalize(new Vector3(0.35f, 0.25f, 1));
        // Half width of the ear. The sine starts at 0.32 of a half turn, so the base is already
        // wide, about 0.056, and peaks near t = 0.26. At t = 1 the rounded sine can fall just
        // below zero, and Max stops Pow from returning NaN there.
        float Leaf(float t) => 0.062f * MathF.Pow(MathF.Max(0, MathF.Sin((0.32f + 0.68f * t) * MathF.PI)), 0.8f) + 0.002f;
        var shape = new Shape(detail).Tube([root, Vector3.Lerp(root, tip, 0.5f) + new Vector3(0.008f, 0, 0.006f), tip], 9, 10, facing, Leaf,
            t => 0.018f * (1 - t) + 0.003f, (_, _) => Paint.Of(look.Ears, Surface.Hair));
        // The inner ear is a smaller leaf moved along facing, so that it lies on the front of the
        // outer one. It uses the outline only up to 0.85, which leaves its end blunt.
        return shape.Tube([root + facing * 0.012f, Vector3.Lerp(root, tip, 0.45f) + facing * 0.013f, Vector3.Lerp(root, tip, 0.82f) + facing * 0.008f], 6, 8,
            facing, t => Leaf(t * 0.85f) * 0.6f, _ => 0.010f, (_, _) => Paint.Of("#8E6E62")).Skin(Bone.Head).Shaded(70);
    }

    private Shape FrontLeg()
    {
        Vector3[] path = [new(0.125f, 0.80f, 0.46f), new(0.170f, 0.56f, 0.37f), new(0.165f, 0.27f, 0.43f), new(0.165f, 0.075f, 0.44f)];
        // The leg thins until a little past halfway, and the Bump at 0.70 thickens it again for
        // the lower joint.
        var leg = new Shape(detail).Tube(path, 18, 14, Vector3.UnitZ, t => Lerp(0.105f, 0.036f, Smooth(0, 0.55f, t)) + 0.009f * Bump(t, 0.70f, 0.07f),
            t => Lerp(0.150f, 0.037f, Smooth(0, 0.52f, t)) + 0.013f * Bump(t, 0.70f, 0.07f), (t, angle) => Coat(0.3f - t * 0.9f));
        // The widths match the tube's at the top of the leg, with a little more depth, so the fur
        // roots start at the skin. Change them along with the tube.
        LegFur(leg, path, 0.42f, 0.105f, 0.155f);
        Paw(leg, new Vector3(0.165f, 0, 0.455f));
        // Bones are chosen by height. Where the edges run from high to low, as in 0.60 to 0.46,
        // the weight grows on the way down. The chest holds up to 70% at the top, so the shoulder
        // does not tear from the trunk when the leg swings.
        return leg.Skin(p => ((BoneBlend)Bone.LeftArm).Mix(Bone.Chest, Smooth(0.66f, 0.84f, p.Y) * 0.7f)
            .Mix(Bone.LeftForearm, Smooth(0.60f, 0.46f, p.Y)).Mix(Bone.LeftHand, Smooth(0.16f, 0.08f, p.Y))).Shaded(70).Leaning(Outward, 0.55f);
    }

    private Shape HindLeg()
    {
        Vector3[] path = [new(0.080f, 0.77f, -0.50f), new(0.150f, 0.56f, -0.37f), new(0.150f, 0.33f, -0.62f), new(0.150f, 0.075f, -0.55f)];
        // The second Smooth is below 1 at the top and reaches it at t = 0.16, so the thigh begins
        // narrower and merges into the rump.
        var leg = new Shape(detail).Tube(path, 20, 14, Vector3.UnitZ,
            t => Lerp(0.115f, 0.033f, Smooth(0, 0.60f, t)) * Smooth(-0.20f, 0.16f, t) + 0.008f * Bump(t, 0.68f, 0.06f),
            t => Lerp(0.170f, 0.034f, Smooth(0.05f, 0.58f, t)) * Smooth(-0.20f, 0.16f, t) + 0.016f * Bump(t, 0.68f, 0.06f), (t, angle) => Coat(0.3f - t * 0.9f));
        LegFur(leg, path, 0.50f, 0.118f, 0.178f);
        Paw(leg, new Vector3(0.150f, 0, -0.535f));
        return leg.Skin(p => ((BoneBlend)Bone.LeftThigh).Mix(Bone.Hips, Smooth(0.64f, 0.82f, p.Y) * 0.7f)
            .Mix(Bone.LeftShin, Smooth(0.58f, 0.44f, p.Y)).Mix(Bone.LeftFoot, Smooth(0.36f, 0.26f, p.Y)).Mix(Bone.LeftToe, Smooth(0.11f, 0.06f, p.Y)))
            .Shaded(70).Leaning(Outward, 0.55f);
    }

    // Fur runs down the thigh and leaves a fringe behind the joint.
    private void LegFur(Shape leg, Vector3[] path, float end, float wide, float thick)
    {
        for (int row = 0; row < 9; row++)
            for (int i = 0; i < 9; i++)
            {
                // The angles go from -1.45, almost straight ahead, through 0 on the outer side to
                // 2.39, which is behind and partly round the inner side.
                float t = 0.02f + end * row / 8f, angle = -1.45f + i * 0.48f; // outer side, front to back
                var along = Vector3.Normalize(Through(path, t + 0.04f) - Through(path, t - 0.04f));
                var outward = new Vector3(MathF.Cos(angle), 0, -MathF.Sin(angle));
                // Narrows much like the leg tubes do, with limits that lie between those of the
                // front and hind legs, since both use this method.
                float side = Lerp(wide, 0.036f, Smooth(0, 0.58f, t)), deep = Lerp(thick, 0.038f, Smooth(0.03f, 0.56f, t));
                Tuft(leg, Through(path, t) + new Vector3(outward.X * side, 0, outward.Z * deep), outward, Vector3.Normalize(along + new Vector3(0, 0, -0.45f)),
                    0.110f - 0.03f * row / 8f, Coat(0.25f - t * 0.9f));
            }
    }

    private void Paw(Shape leg, Vector3 place)
    {
        // place is the point on the ground under the paw, so the heights here are measured from y
        // = 0.
        leg.Ball(place + new Vector3(0, 0.042f, 0.005f), new(0.054f, 0, 0), new(0, 0.046f, 0), new(0, 0, 0.066f), Coat(-0.7f), 12, 8);
        for (int toe = 0; toe < 4; toe++)
        {
            // The two middle toes reach 0.052 ahead and the outer two 0.040, which rounds the
            // front of the paw.
            float across = (toe - 1.5f) * 0.026f, ahead = 0.058f - MathF.Abs(toe - 1.5f) * 0.012f;
            leg.Ball(place + new Vector3(across, 0.028f, ahead), new(0.017f, 0, 0), new(0, 0.026f, 0), new(0, 0, 0.028f), Coat(-0.85f), 8, 6);
            leg.Tube([place + new Vector3(across, 0.026f, ahead + 0.018f), place + new Vector3(across, 0.020f, ahead + 0.036f),
                place + new Vector3(across, 0.005f, ahead + 0.048f)], 3, 5, Vector3.UnitX, t => 0.0075f * (1 - t) + 0.001f, t => 0.0075f * (1 - t) + 0.001f,
                (_, _) => Paint.Of("#2A2422", Surface.Eye));
        }
    }

    /// <summary>
    /// Adds one leaf of fur and takes two random numbers, for tone and size. Tone varies from 0.92
    /// to 1.06 and size from 0.8 to 1.2 of what was asked.
    /// </summary>
    private void Tuft(Shape shape, Vector3 root, Vector3 outward, Vector3 along, float size, Paint tone)
    {
        tone = tone.Darker(0.92f + 0.14f * _random.NextSingle());
        size *= 0.8f + 0.4f * _random.NextSingle();
        // The root is sunk 0.012 into the skin so that the leaf does not float, and the tip lies
        // much further along than outward, so tufts overlap like shingles.
        shape.Leaf(root - outward * 0.012f, root + outward * size * 0.20f + along * size * 1.25f,
            root + outward * size * 0.26f + along * size * 0.45f, size * 0.24f, tone.Darker(0.93f), tone.Darker(1.03f));
    }

    /// <summary>Shingled tufts: long on neck and shoulders, short toward the rump.</summary>
    private Shape Fur()
    {
        var shape = new Shape(detail);
        int rows = detail.Fewer(38, 28);
        for (int row = 0; row < rows; row++)
        {
            // Because rows also divides the step, either count covers nearly the same length, from
            // 0.92 back to about -0.6. mane is 1 from z = 0.55 forward and 0 behind -0.05.
            float z = 0.92f - row * 1.56f / rows, mane = Smooth(-0.05f, 0.55f, z);
            int count = 22 + (int)(10 * mane);
            for (int i = 0; i < count; i++)
            {
                // Angles run from under the throat over the back to the other side; the belly stays smooth.
                float reach = Lerp(1.65f, 2.55f, mane), angle = MathF.PI / 2 + ((i + row % 2 * 0.5f) / (count - 0.5f) * 2 - 1) * reach;
                // Odd rows are shifted half a step to cover the gaps of the row before. With 22
                // tufts an even row spans -1 to 0.95 of reach and an odd row -0.95 to 1, so
                // neither goes beyond it.
                var root = At(z).At(angle);
                var outward = Vector3.Normalize(root - At(z).Centre);
                Tuft(shape, root, outward, Vector3.Normalize(new Vector3(0, -0.35f * MathF.Abs(outward.X) - 0.25f * mane, -1)), Lerp(0.086f, 0.150f, mane),
                    Coat(MathF.Sin(angle)));
            }
        }
        // Short fur on brow and crown, so that the head belongs to the body.
        for (int row = 0; row < 9; row++)
            for (int i = 0; i < 9; i++)
            {
                // Rows run from the brow at t = 0.53 back to the crown at 0.09, getting wider and
                // longer until they meet the mane.
                var section = HeadAt(0.53f - row * 0.055f);
                float angle = MathF.PI / 2 + ((i + row % 2 * 0.5f) / 8.5f * 2 - 1) * Lerp(0.95f, 1.85f, row / 8f);
                var root = section.At(angle);
                Tuft(shape, root, Vector3.Normalize(root - section.Centre), -Ahead, 0.044f + 0.009f * row, Coat(MathF.Sin(angle) * 0.95f));
            }
        // Cheeks.
        for (int i = 0; i < 9; i++)
            foreach (int side in new[] { 1, -1 })
            {
                // The remainder picks one of three places along the head and the whole division
                // below one of three angles, so nine tufts form a small grid on each cheek.
                var section = HeadAt(0.10f + i % 3 * 0.07f);
                float angle = -0.75f + i / 3 * 0.40f;
                // Taking the angle from pi swaps left and right at the same height.
                var root = section.At(side > 0 ? MathF.PI - angle : angle);
                Tuft(shape, root, Vector3.Normalize(root - section.Centre), Vector3.Normalize(new Vector3(0, -0.5f, -1)), 0.115f, Coat(-0.5f));
            }
        return shape.Skin(TrunkBones).Shaded(70).Leaning(Outward, 0.72f);
    }

    private Shape Tail()
    {
        Vector3[] path = [new(0, 0.83f, -0.64f), new(0.02f, 0.80f, -0.82f), new(0.06f, 0.64f, -0.98f), new(0.10f, 0.50f, -1.16f)];
        // The tail is thickest, 0.08, about halfway and narrows to 0.05 at the end; the tufts
        // below carry it on to a point.
        var shape = new Shape(detail).Tube(path, 12, 10, Vector3.UnitY, t => 0.045f + 0.035f * MathF.Sin(t * 3), t => 0.045f + 0.035f * MathF.Sin(t * 3),
            (_, _) => Coat(0.6f));
        for (int row = 0; row < 9; row++)
            for (int i = 0; i < 8; i++)
            {
                // Each row is turned 0.4 radians further, so the tufts do not line up in stripes.
                float t = row / 8f, angle = i * MathF.Tau / 8 + row * 0.4f;
                // Min and Max keep both samples on the path: at t = 0 the direction comes from 0
                // to 0.05. The next step needs it not to be vertical, or the cross product with
                // UnitY is zero.
                var along = Vector3.Normalize(Through(path, MathF.Min(t + 0.05f, 1)) - Through(path, MathF.Max(t - 0.05f, 0)));
                var side = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
                var outward = side * MathF.Cos(angle) + Vector3.Cross(side, along) * MathF.Sin(angle);
                // Roots lie 0.010 to 0.015 inside the tube's surface. If the tube's radius
                // changes, change this with it.
                Tuft(shape, Through(path, t) + outward * (0.035f + 0.030f * MathF.Sin(t * 3)), outward, along, 0.165f, Coat(MathF.Sin(angle) * 0.8f));
            }
        // Between z = -0.78 and -1.0 the tip bone takes over. The lean is measured from a point on
        // the path that is estimated from z alone, which works because the tail runs steadily
        // backward.
        return shape.Skin(p => ((BoneBlend)Bone.Hair).Mix(Bone.HairTip, Smooth(-0.78f, -1.0f, p.Z)))
            .Shaded(70).Leaning(p => Vector3.Normalize(p - Through(path, Smooth(-0.6f, -1.2f, p.Z))), 0.6f);
    }

    // Fur that takes its light from the body below it reads as one coat instead of many leaves.
    private static Vector3 Outward(Vector3 p) => Vector3.Normalize(new Vector3(p.X, (p.Y - Trunk.At(Math.Clamp(p.Z, -0.6f, 0.9f), 1)) * 0.9f + 0.02f, 0));
}
