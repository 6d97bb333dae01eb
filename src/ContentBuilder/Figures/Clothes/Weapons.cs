/*
 * Builds the meshes of swords, axes, staffs, a bow, a shield and other held things from lofted
 * sections, tubes and balls. A weapon method settles its colours, starts a Shape directly or
 * through Shaft or Pole, adds parts to it in place, and ends with InLeftHand, which scales the
 * thing, turns it into the hand and binds it to a bone. Cut, Ring and Grip are the shared pieces.
 * Heights are plain numbers chosen so that neighbouring parts overlap a little; when one part
 * moves, check those next to it.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>The three colours of a held thing: its body, its second colour and its fittings.</summary>
public readonly record struct Trio(Paint Main, Paint Second, Paint Third)
{
    /// <summary>
    /// These must stay above the trios: static fields are initialised in the order they are
    /// written, so a Trio built earlier would pick up default paints.
    /// </summary>
    private static readonly Paint Steel = Paint.Of("#B9C0C4", Surface.Metal),
        Gold = Paint.Of("#C89B48", Surface.Metal), Wood = Paint.Of("#7A5230"), Wrap = Paint.Of("#4A2E22");

    /// <summary>
    /// What a slot colours depends on the weapon that unpacks it: Second is the guard of a sword,
    /// the wrap of an axe, the stone of a staff and the other field of a shield.
    /// </summary>
    public static readonly Trio Blade = new(Steel, Gold, Wrap), Magic = new(Wood, Paint.Dye(3, 1, Surface.Glow), Gold),
        Painted = new(Paint.Dye(1, 0.95f), Paint.Of("#E2D3AE"), Gold);

    /// <summary>All three taken from the colours of the thing, which are chosen while drawing.</summary>
    public static readonly Trio DyedBlade = new(Paint.Dye(1, 1, Surface.Metal), Paint.Dye(2, 1, Surface.Metal), Paint.Dye(3)),
        DyedWood = new(Paint.Dye(1), Paint.Dye(2), Paint.Dye(3)), DyedMagic = new(Paint.Dye(1), Paint.Dye(2, 1, Surface.Glow), Paint.Dye(3, 1, Surface.Metal)),
        DyedShield = new(Paint.Dye(1, 0.95f), Paint.Dye(2), Paint.Dye(3, 1, Surface.Metal));
}

/// <summary>
/// Held things. They are drawn upright around the grip: y along the weapon, x toward the edge, z out of
/// the palm; then laid into the half-closed left hand. Mirroring puts them into the right one.
/// </summary>
public sealed partial class Weapons(Body body)
{
    private static readonly Paint Wood = Paint.Of("#7A5230"), Iron = Paint.Of("#4B4540", Surface.Metal);

    /// <summary>
    /// Maps the drawing axes onto the hand: x runs along the arm, y along the body's Z, and z along
    /// the cross product of the two. That order keeps the axes right-handed, so faces are not
    /// turned inside out. Proportions hold only while ArmWay is a unit vector at right angles to Z.
    /// With a single bone the thing stays rigid.
    /// </summary>
    private Shape InLeftHand(Shape thing, float size = 1)
    {
        var palm = Vector3.Cross(body.ArmWay, Vector3.UnitZ);
        float scale = size * FigureData.HeldSize(body.Scale);
        var grip = body.Skeleton[Bone.LeftWeapon];
        return thing.Move(p => grip + (body.ArmWay * p.X + Vector3.UnitZ * p.Y + palm * p.Z) * scale).Skin(Bone.LeftWeapon).Shaded(38);
    }

    /// <summary>
    /// A flat section at height y. Thick is passed twice, so front and back are alike. Blades keep
    /// square at 1.05, round parts pass 2.
    /// </summary>
    private static Section Cut(float y, float wide, float thick, float square = 1.05f) =>
        new(new Vector3(0, y, 0), Vector3.UnitX, Vector3.UnitZ, wide, thick, thick, square);

    /// <summary>
    /// tall is half the height: y 0.046 and tall 0.012 give the dagger a collar from 0.034 to
    /// 0.058. The narrower end sections bevel its edges.
    /// </summary>
    private static Shape Ring(Shape shape, float y, float tall, float girth, Paint paint) =>
        shape.Loft([Cut(y - tall, girth * 0.7f, girth * 0.7f, 2), Cut(y - tall * 0.7f, girth, girth, 2),
            Cut(y + tall * 0.7f, girth, girth, 2), Cut(y + tall, girth * 0.7f, girth * 0.7f, 2)], 10, paint);

    /// <summary>
    /// Null stands for Trio.Blade because a default argument has to be a compile-time constant,
    /// which a static Trio is not.
    /// </summary>
    public Shape Sword(float size = 1, Trio? colours = null)
    {
        var (steel, gold, wrap) = colours ?? Trio.Blade;
        var blade = new Shape(body.Detail);
        blade.Loft([Cut(0.07f, 0.030f, 0.008f), Cut(0.13f, 0.029f, 0.008f), Cut(0.40f, 0.027f, 0.007f), Cut(0.70f, 0.025f, 0.006f), Cut(0.80f, 0.017f, 0.005f),
            Cut(0.87f, 0.001f, 0.001f)], 8, steel);
        blade.Tube([new(-0.105f, 0.085f, 0), new(-0.05f, 0.062f, 0), new(0, 0.058f, 0), new(0.05f, 0.062f, 0), new(0.105f, 0.085f, 0)], 14, 8, Vector3.UnitZ,
            t => 0.012f + 0.008f * MathF.Abs(t * 2 - 1), _ => 0.014f, (_, _) => gold);
        // Parts are sunk into each other to leave no gap: the grip ends at -0.075, and the pommel,
        // centred on -0.090 with a radius of 0.024, reaches up to -0.066.
        Grip(blade, -0.075f, 0.055f, wrap);
        blade.Ball(new(0, -0.090f, 0), new(0.024f, 0, 0), new(0, 0.024f, 0), new(0, 0, 0.020f), gold, 10, 8);
        return InLeftHand(blade, size);
    }

    /// <summary>A finer blade: leaf-shaped, with a curved guard and a stone in it.</summary>
    public Shape LeafSword(float size = 1, Trio? colours = null)
    {
        var (steel, gold, wrap) = colours ?? Trio.Blade;
        var blade = new Shape(body.Detail);
        blade.Loft([Cut(0.07f, 0.018f, 0.008f), Cut(0.12f, 0.024f, 0.008f), Cut(0.30f, 0.023f, 0.008f),
            Cut(0.56f, 0.040f, 0.007f), Cut(0.70f, 0.034f, 0.005f), Cut(0.80f, 0.018f, 0.004f),
            Cut(0.90f, 0.001f, 0.001f)], 8, steel);
        // An inlay down the blade. It shows because it is thicker than the steel around it, 0.0105
        // against 0.008 near the guard; a thicker blade would bury it.
        blade.Loft([Cut(0.10f, 0.006f, 0.0105f, 2), Cut(0.50f, 0.007f, 0.0095f, 2), Cut(0.66f, 0.001f, 0.006f, 2)], 6, gold.Darker(0.9f));
        blade.Tube([new(-0.12f, 0.030f, 0), new(-0.07f, 0.075f, 0), new(0, 0.060f, 0), new(0.07f, 0.075f, 0), new(0.12f, 0.030f, 0)],
            16, 8, Vector3.UnitZ, t => 0.013f - 0.005f * MathF.Abs(t * 2 - 1),
            _ => 0.013f, (_, _) => gold);
        blade.Ball(new(0, 0.066f, 0), new(0.020f, 0, 0), new(0, 0.024f, 0), new(0, 0, 0.019f), wrap with { Surface = Surface.Eye }, 8, 6);
        Grip(blade, -0.075f, 0.050f, wrap);
        blade.Ball(new(0, -0.092f, 0), new(0.017f, 0, 0), new(0, 0.028f, 0), new(0, 0, 0.017f), gold, 8, 6);
        return InLeftHand(blade, size);
    }

    /// <summary>A sword for two hands.</summary>
    public Shape GreatSword(float size = 1, Trio? colours = null)
    {
        var (steel, gold, wrap) = colours ?? Trio.Blade;
        var blade = new Shape(body.Detail);
        blade.Loft([Cut(0.08f, 0.032f, 0.011f), Cut(0.22f, 0.031f, 0.011f), Cut(0.24f, 0.046f, 0.010f),
            Cut(0.70f, 0.042f, 0.009f), Cut(1.12f, 0.038f, 0.007f), Cut(1.26f, 0.001f, 0.001f)], 8, steel);
        foreach (int side in new[] { 1, -1 })
            blade.Tube([new(0.028f * side, 0.20f, 0), new(0.060f * side, 0.225f, 0), new(0.080f * side, 0.265f, 0)],
                5, 6, Vector3.UnitZ, t => 0.012f * (1 - 0.8f * t), _ => 0.008f, (_, _) => steel);
        blade.Tube([new(-0.165f, 0.080f, 0), new(-0.08f, 0.066f, 0), new(0, 0.064f, 0), new(0.08f, 0.066f, 0), new(0.165f, 0.080f, 0)], 14, 8, Vector3.UnitZ,
            t => 0.014f + 0.011f * MathF.Abs(t * 2 - 1), _ => 0.017f, (_, _) => gold);
        Grip(blade, -0.215f, 0.060f, wrap, 0.0145f);
        blade.Ball(new(0, -0.235f, 0), new(0.030f, 0, 0), new(0, 0.030f, 0), new(0, 0, 0.024f), gold, 10, 8);
        return InLeftHand(blade, size);
    }

    /// <summary>A short blade; the fighting one has a hoop around the fingers.</summary>
    public Shape Dagger(float size = 1, Trio? colours = null, bool hoop = false)
    {
        var (steel, gold, wrap) = colours ?? Trio.Blade;
        var blade = new Shape(body.Detail);
        blade.Loft([Cut(0.05f, 0.023f, 0.007f), Cut(0.09f, 0.026f, 0.007f),
            Cut(0.24f, 0.024f, 0.006f), Cut(0.34f, 0.012f, 0.004f), Cut(0.39f, 0.001f, 0.001f)], 8, steel);
        Ring(blade, 0.046f, 0.012f, 0.030f, gold);
        Grip(blade, -0.065f, 0.040f, wrap);
        if (hoop) blade.Tube([new(0.020f, 0.045f, 0), new(0.062f, 0.030f, 0), new(0.066f, -0.030f, 0), new(0.020f, -0.066f, 0)],
            12, 6, Vector3.UnitZ, 0.010f, 0.007f, gold);
        blade.Ball(new(0, -0.072f, 0), new(0.018f, 0, 0), new(0, 0.016f, 0), new(0, 0, 0.018f), gold, 8, 6);
        return InLeftHand(blade, size);
    }

    public Shape Axe(float size = 1, Trio? colours = null)
    {
        // The slots are read as steel, wrap and iron, so the fallback moves the wrap of Trio.Blade
        // from third place to second. Passing Trio.Blade itself would wrap the handle in gold.
        var (steel, wrap, iron) = colours ?? new Trio(Trio.Blade.Main, Trio.Blade.Third, Iron);
        var axe = Shaft(-0.22f, 0.58f, 0.0145f);
        // The sections turn with the side, so that both blades have their outside outside.
        Section Edge(float x, float tall, float thick) => new(new Vector3(x, 0.50f, 0), x < 0 ? Vector3.UnitY : -Vector3.UnitY, Vector3.UnitZ, tall, thick, thick, 2.6f);
        foreach (int side in new[] { 1, -1 })
        {
            float w = side > 0 ? 1 : 0.55f;
            // The first section sits at 0.001 and not at 0, because Edge picks its direction by
            // the sign of x: at zero the negative blade would begin with a section turned the
            // other way.
            axe.Loft([Edge(0.001f * side, 0.050f, 0.022f), Edge(0.05f * side * w, 0.048f, 0.018f), Edge(0.12f * side * w, 0.085f, 0.010f),
                Edge(0.185f * side * w, 0.150f * w + 0.01f, 0.002f)], 14, steel);
        }
        Ring(axe, 0.50f, 0.075f, 0.030f, iron);
        Grip(axe, -0.10f, 0.08f, wrap, 0.0175f);
        Grip(axe, 0.33f, 0.40f, wrap, 0.0180f);
        return InLeftHand(axe, size);
    }

    public Shape Hammer(float size = 1, Trio? colours = null, bool great = false)
    {
        var (steel, wrap, trim) = colours ?? new Trio(Iron, Trio.Blade.Third, Trio.Blade.Second);
        float top = great ? 0.86f : 0.44f, head = great ? 1.45f : 1f;
        var hammer = Shaft(great ? -0.34f : -0.16f, top, great ? 0.018f : 0.0145f);
        Section Face(float x, float half) => new(new Vector3(x * head, top, 0), -Vector3.UnitY, Vector3.UnitZ, half * head, half * head, half * head, 3.6f);
        hammer.Loft([Face(-0.105f, 0.040f), Face(-0.100f, 0.052f), Face(-0.060f, 0.052f), Face(-0.050f, 0.038f),
            Face(0.050f, 0.038f), Face(0.060f, 0.052f), Face(0.100f, 0.052f), Face(0.105f, 0.040f)], 12, steel);
        // These bands stand out from the steel because their half-width of 0.055 exceeds its
        // 0.052.
        foreach (float x in new[] { -0.062f, 0.062f }) hammer.Loft([Face(x - 0.008f, 0.055f), Face(x + 0.008f, 0.055f)], 12, trim);
        Ring(hammer, top + 0.052f * head, 0.012f, 0.024f * head, trim);
        Grip(hammer, -0.09f, 0.09f, wrap, great ? 0.021f : 0.0175f);
        return InLeftHand(hammer, size);
    }

    public Shape Spear(float size = 1, Trio? colours = null)
    {
        var (steel, wrap, trim) = colours ?? Trio.Blade;
        var spear = Shaft(-0.85f, 1.02f, 0.0135f);
        // The head begins at 1.00, below the shaft's end at 1.02, and the ring from 0.968 to 1.012
        // hides the joint.
        spear.Loft([Cut(1.00f, 0.012f, 0.012f, 2), Cut(1.05f, 0.038f, 0.009f),
            Cut(1.10f, 0.044f, 0.008f), Cut(1.22f, 0.024f, 0.006f), Cut(1.33f, 0.001f, 0.001f)], 8, steel);
        Ring(spear, 0.99f, 0.022f, 0.021f, trim);
        Grip(spear, -0.08f, 0.10f, wrap, 0.0165f);
        for (int i = 0; i < 3; i++) // a bit of cloth under the head
            spear.Tube([new(0.012f, 0.95f, 0), new(0.050f + i * 0.012f, 0.90f - i * 0.02f, 0.012f * (i - 1)),
                new(0.042f + i * 0.02f, 0.78f - i * 0.035f, 0.02f * (i - 1))], 4, 5, Vector3.UnitZ, 0.016f, 0.003f, wrap);
        return InLeftHand(spear, size);
    }

    /// <summary>The scarecrow's weapon.</summary>
    public Shape Pitchfork(float size = 1)
    {
        var fork = Shaft(-0.80f, 0.66f, 0.0145f);
        fork.Tube([new(-0.085f, 0.72f, 0), new(-0.05f, 0.66f, 0), new(0.05f, 0.66f, 0), new(0.085f, 0.72f, 0)], 10, 6, Vector3.UnitZ, 0.010f, 0.010f, Iron);
        // Each tine starts just under the bent bar, which lies at 0.66 in the middle and 0.72 at
        // its ends: hence 0.64 and 0.71.
        for (int i = -1; i <= 1; i++) fork.Tube([new(i * 0.085f, i == 0 ? 0.64f : 0.71f, 0),
            new(i * 0.088f, 0.84f, 0.008f), new(i * 0.080f, 0.99f, -0.006f)], 6, 6, Vector3.UnitZ,
            t => 0.0095f * (1 - 0.8f * t), t => 0.0095f * (1 - 0.8f * t), (_, _) => Iron);
        return InLeftHand(fork, size);
    }

    /// <summary>A staff with a glowing stone held by wooden claws. Without other colours the stone takes dye 3.</summary>
    public Shape Staff(float size = 1, Trio? colours = null)
    {
        var (wood, stone, gold) = colours ?? Trio.Magic;
        var staff = Pole(wood);
        for (int i = 0; i < 4; i++)
        {
            float turn = i * MathF.PI / 2 + 0.4f;
            var outward = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn));
            // Each claw passes the stone at 0.065 to 0.070 from the middle, clear of its radius of
            // 0.046, and closes above its top at 0.817. The cross product turns the tube's
            // reference direction with the claw, so the four share one profile.
            staff.Tube([new(0, 0.58f, 0), new Vector3(0, 0.68f, 0) + outward * 0.065f, new Vector3(0, 0.79f, 0) + outward * 0.070f,
                new Vector3(0, 0.885f, 0) + outward * 0.022f], 10, 7, Vector3.Cross(outward, Vector3.UnitY), t => 0.017f * (1 - 0.75f * t),
                t => 0.015f * (1 - 0.75f * t), (_, _) => wood.Darker(0.85f));
        }
        staff.Ball(new(0, 0.755f, 0), new(0.046f, 0, 0), new(0, 0.062f, 0), new(0, 0, 0.046f), stone, 8, 6);
        Ring(staff, 0.568f, 0.028f, 0.028f, gold);
        return InLeftHand(staff, size);
    }

    /// <summary>The office's own weapon: a staff with a rubber stamp for a head.</summary>
    public Shape StampStaff(float size = 1)
    {
        var staff = Pole(Wood.Darker(0.8f));
        Paint brass = Trio.Blade.Second, red = Paint.Of("#A8322E");
        // The head is stacked with overlaps: the pole ends at 0.62, the knob spans 0.602 to 0.718
        // and the brass begins at 0.70.
        staff.Ball(new(0, 0.66f, 0), new(0.048f, 0, 0), new(0, 0.058f, 0), new(0, 0, 0.048f), Wood.Darker(1.1f), 12, 8);
        staff.Loft([Cut(0.70f, 0.030f, 0.030f, 2), Cut(0.75f, 0.036f, 0.036f, 2), Cut(0.77f, 0.092f, 0.092f, 2), Cut(0.815f, 0.096f, 0.096f, 2)], 18, brass);
        staff.Loft([Cut(0.815f, 0.086f, 0.086f, 2), Cut(0.835f, 0.086f, 0.086f, 2)], 18, red);
        return InLeftHand(staff, size);
    }

    public Shape Bow(float size = 1, Trio? colours = null)
    {
        var (wood, trim, wrap) = colours ?? new Trio(Wood.Darker(1.1f), Paint.Of("#E3D6B4"), Trio.Blade.Third);
        var bow = new Shape(body.Detail);
        // The upper limb only. The loop flips y for the lower one; both begin at y = 0, where the
        // grip covers the seam.
        Vector3[] limb = [new(0.012f, 0, 0), new(0.020f, 0.12f, 0), new(-0.015f, 0.36f, 0), new(-0.115f, 0.56f, 0), new(-0.125f, 0.68f, 0), new(-0.085f, 0.735f, 0)];
        foreach (int side in new[] { 1, -1 })
            bow.Tube([.. limb.Select(p => p with { Y = p.Y * side })], 20, 8, Vector3.UnitZ, t => 0.017f * (1 - 0.55f * t), t => 0.015f * (1 - 0.6f * t),
                (t, _) => t > 0.84f || MathF.Abs(t - 0.30f) < 0.035f ? trim : wood.Darker(1.05f - 0.25f * t));
        bow.Tube([new(-0.118f, -0.69f, 0), new(-0.118f, 0.69f, 0)], 1, 5, Vector3.UnitZ, 0.0042f, 0.0042f, Paint.Of("#E8DFC8"));
        Grip(bow, -0.06f, 0.06f, wrap, 0.020f);
        return InLeftHand(bow, size);
    }

    /// <summary>A round shield with a painted field, rim and boss; it faces away from the palm.</summary>
    public Shape Shield(float size = 1, Trio? colours = null)
    {
        var (field, other, gold) = colours ?? Trio.Painted;
        var shield = new Shape(body.Detail);
        var middle = new Vector3(-0.03f, 0.01f, -0.065f);
        // A positive depth moves the circle toward negative z, away from the palm.
        Section Round(float radius, float depth) => new(middle + new Vector3(0, 0, -depth), Vector3.UnitX, Vector3.UnitY, radius, radius, radius);
        shield.Loft([Round(0.005f, 0.010f), Round(0.26f, -0.020f)], 36, Paint.Of("#6B4A2E"));
        // The field is a dome: depth falls from 0.062 at the centre (v = 0) to -0.008 at the edge
        // (v = 1). The number of sectors has to stay even, or two of one colour would meet where u
        // wraps.
        shield.Sheet(36, 8, (u, v) => Round(0.262f * v + 0.001f, 0.062f - 0.070f * v * v).At(-u * MathF.Tau), (u, v) => (int)(u * 8) % 2 == 0 ? field : other);
        // Steps of 45 degrees carry the sections round the rim's own profile; the ninth falls on
        // the first and closes it.
        shield.Loft([.. Enumerable.Range(0, 9).Select(i => i * MathF.PI / 4).Select(a => Round(0.262f + 0.017f * MathF.Cos(a),
            -0.010f + 0.016f * MathF.Sin(a)))], 36, gold, false, false);
        shield.Ball(middle + new Vector3(0, 0, -0.062f), new(0.062f, 0, 0), new(0, 0.062f, 0), new(0, 0, 0.034f), gold, 16, 8);
        // 0.39 is about pi / 8, which sets each stud in the middle of a painted sector. Depth
        // 0.018 rests on the dome, about 0.011 deep at that radius, so studs must follow a
        // reshaped field.
        for (int i = 0; i < 8; i++) shield.Ball(Round(0.225f, 0.018f).At(i * MathF.PI / 4 + 0.39f), new(0.012f, 0, 0), new(0, 0.012f, 0), new(0, 0, 0.008f), gold, 8, 5);
        return InLeftHand(shield, size);
    }

    /// <summary>
    /// Both staff heads are placed on the assumption that the pole ends at 0.62.
    /// </summary>
    private Shape Pole(Paint wood) => new Shape(body.Detail)
        .Tube([new(0, -0.92f, 0), new(0.008f, -0.4f, 0), new(-0.004f, 0.1f, 0), new(0.004f, 0.62f, 0)], 26, 10, Vector3.UnitZ,
        t => 0.013f + 0.008f * t + 0.0012f * MathF.Sin(t * 44), t => 0.013f + 0.008f * t, (t, a) => wood.Darker(0.82f + 0.16f * MathF.Sin(a * 3 + t * 20)));

    /// <summary>
    /// The paint is fixed, so a weapon's chosen colours do not reach its shaft.
    /// </summary>
    private Shape Shaft(float from, float to, float girth) =>
        new Shape(body.Detail).Tube([new(0, from, 0), new(0.004f, (from + to) / 2, 0), new(0, to, 0)], 12, 9, Vector3.UnitZ, girth, girth, Wood);

    /// <summary>
    /// Over a shaft, girth must leave room for the ripple, which thins it to 93 percent: the axe's
    /// 0.0175 falls to 0.0163, still above the shaft's 0.0145. A smaller value would let the wood
    /// show through.
    /// </summary>
    private static void Grip(Shape shape, float from, float to, Paint wrap, float girth = 0.0135f) =>
        shape.Tube([new(0, from, 0), new(0, (from + to) / 2, 0), new(0, to, 0)], 14, 8, Vector3.UnitZ, t => girth * (1 + 0.07f * MathF.Sin(t * 46)),
            t => girth * (1 + 0.07f * MathF.Sin(t * 46)), (_, _) => wrap);
}
