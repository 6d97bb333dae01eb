/*
 * Adds fur, overgarments and carried things to a figure. Most pieces ask the body's arm, leg or
 * torso function for a section at a place and an offset from the skin, then take a point at an
 * angle, where a quarter turn is the front. The offsets decide what lies above what, so they have
 * to be tuned together across pieces. The finished Shape is given bone weights from the shared
 * functions, so it bends with the skin beneath, and sleeves and limb fur are mirrored from one
 * side.
 */
using static Ostrel.ContentBuilder.Figures.Curve;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>Trimmings and small belongings by which people differ.</summary>
public sealed partial class Wardrobe
{
    /// <summary>
    /// A band of shaggy fur around arm, leg or trunk: rows of locks that overlap like tiles. They lie from one place to another;
    /// both count as in <paramref name="at"/>.
    /// </summary>
    private Shape Fur(Func<float, float, Section> at, float from, float to, float thick, int locks, Paint fur)
    {
        int rows = body.Detail.Coarse ? 1 : 3;
        locks = body.Detail.Fewer(locks, 8);
        // The dark, thinner base shows between the locks, so gaps read as shadow and not as skin.
        // It needs the two ends in rising order, while the locks below may run either way.
        var shape = Over(at, MathF.Min(from, to), MathF.Max(from, to), 2, thick * 0.45f, fur.Darker(0.62f), locks);
        // Each row is turned by half a lock so that it covers the gaps of the one before. The last
        // value comes from a sine of the indices, so the fur looks irregular but comes out the
        // same on each build.
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < locks; i++) Lock((i + row * 0.5f) / locks * MathF.Tau, row / (rows + 0.6f), MathF.Abs(MathF.Sin(i * 12.9f + row * 4.7f)));
        return shape;

        // A leaf that is thick in its middle and leaves the skin toward its tip.
        void Lock(float turn, float start, float chance)
        {
            // With three rows the locks start at 0, 0.28 and 0.56 of the band and are 0.49 to 0.67
            // long. Each row therefore covers the start of the next, and the last one hangs over
            // the edge.
            float length = (1.9f + 0.7f * chance) / (rows + 0.9f), spread = MathF.Tau / locks;
            Vector3 On(float way, float aside)
            {
                // The factor 0.98 keeps the root above zero, so the lock narrows from 0.75 of a
                // spacing to either side to 0.11 at its tip and does not close completely.
                float half = 0.75f * MathF.Sqrt(1 - 0.98f * way * way), high = 0.35f + 0.55f * MathF.Sin(way * 2.2f) + 0.35f * (1 - aside * aside);
                return at(Lerp(from, to, start + (way - 0.05f) * length), thick * high * S).At(turn + spread * (aside * half + (chance - 0.5f) * way * way));
            }
            // When the fur runs downward, as in FurCollar, v is reversed so that the sheet still
            // faces outward. The shade is reversed along with it, which keeps the roots dark.
            shape.Sheet(2, 4, (u, v) => On(to > from ? v : 1 - v, u * 2 - 1),
                (_, v) => fur.Darker((0.78f + 0.24f * (to > from ? v : 1 - v)) * (0.92f + 0.12f * chance)));
        }
    }

    public Shape FurCuffs(Paint fur) => Fur(body.ArmAt, 1.46f, 1.68f, 0.038f, 14, fur).Skin(_weights.Arm).Shaded(70).WithMirror();
    public Shape FurBoots(Paint fur) => Fur(body.LegAt, 1.22f, 1.40f, 0.034f, 14, fur).Skin(_weights.Leg).Shaded(70).WithMirror();
    public Shape FurKnees(Paint fur) => Fur(body.LegAt, 0.92f, 1.12f, 0.028f, 14, fur)
        .Skin(p => ((BoneBlend)Bone.LeftThigh).Mix(Bone.LeftShin, 0.5f)).Shaded(70).WithMirror();
    /// <summary>
    /// Runs from 1.05 down to 0.875, so the tips point at the chest, unlike the other furs, whose
    /// places rise.
    /// </summary>
    public Shape FurCollar(Paint fur) => Fur(body.TorsoAt, 1.05f, 0.875f, 0.050f, 30, fur).Skin(_weights.Torso).Shaded(70);

    /// <summary>Sleeves that widen toward the hand, worn over the shirt.</summary>
    public Shape WideSleeves(Paint cloth, Paint trim, float width = 0.075f)
    {
        // Sleeve and trim both use this curve, so they meet at 1.80 without a step. It starts at
        // 0.020 S and nears 0.020 + width close to the hand; the power holds the widening back
        // until the lower part.
        float Grow(float place) => (0.020f + width * MathF.Pow(Smooth(0.75f, 1.9f, place), 1.6f)) * S;
        var sleeves = Over(body.ArmAt, 0.75f, 1.80f, 10, Grow, (t, _) => cloth.Darker(1 - 0.08f * t), 18)
            .Add(Over(body.ArmAt, 1.80f, 1.88f, 1, Grow, (_, _) => trim, 18));
        return sleeves.Skin(_weights.Arm).Shaded(60).WithMirror();
    }

    /// <summary>An apron: a bib held by straps, and a skirt in front only. Over another skirt it takes that one's drape.</summary>
    public Shape Apron(Paint leather, Paint strap, float length = 0.56f, Drape? over = null)
    {
        // The given length replaces the one in the drape that is passed in, so the apron shares
        // the folds of the skirt beneath but ends at its own height.
        var drape = (over ?? new Drape(length, 0.18f, 5, 0.02f)) with { Length = length };
        Vector3 High(float u, float v)
        {
            // The bib widens from 26 degrees on each side at the top to 58 at the bottom. Low uses
            // the same 58, and the two must agree for the halves to join.
            float place = Lerp(0.84f, 0.21f, v), half = Lerp(26, 58, Smooth(0.25f, 0.9f, v));
            return body.TorsoAt(place, (over is null ? 0.030f : 0.046f) * S).At((90 + (1 - u * 2) * half) * MathF.PI / 180);
        }
        // Begins where the bib ends, and falls into its folds from there.
        Vector3 Low(float u, float v)
        {
            Vector3 Fall(float down) => Hang(drape, (90 + (1 - u * 2) * 58) * MathF.PI / 180, down, 0.014f);
            // At v 0 the correction is whole and the point equals the bib's lower edge. It fades
            // until v 0.5, and from there the cloth hangs by the drape alone.
            return Fall(v) + (High(u, 1) - Fall(0)) * Smooth(0.5f, 0, v);
        }
        var skirt = new Shape(body.Detail).Sheet(18, 10, Low, (_, v) => leather.Darker(1 - 0.12f * v)).Skin(_weights.Skirt).Shaded(70);
        var bib = new Shape(body.Detail).Sheet(18, 10, High, (_, _) => leather);
        var edge = Enumerable.Range(0, 9).Select(i => High(i / 8f, 0)).ToArray();
        bib.Tube(edge, 12, 6, Vector3.UnitZ, 0.007f * S, 0.010f * S, strap);
        // The straps start at 0.83, below the bib's top at 0.84, and lie closer to the body than
        // the bib, so their lower ends are hidden behind it.
        foreach (int side in new[] { 1, -1 })
            bib.Tube([.. Enumerable.Range(0, 7)
                .Select(i => body.TorsoAt(Lerp(0.83f, 1.00f, i / 6f), 0.026f * S).At((90 - side * Lerp(24, 62, i / 6f)) * MathF.PI / 180))],
                8, 6, Vector3.UnitZ, 0.013f * S, 0.005f * S, strap);
        return skirt.Add(bib.Skin(_weights.Torso).Shaded(60));
    }

    /// <summary>A buttoned front that opens over the shirt.</summary>
    public Shape Waistcoat(Paint cloth, Paint buttons, Paint linen)
    {
        // The cloth stands off 0.024 S at most, so linen and buttons at 0.027 S clear it
        // everywhere. Raise them as well if the cloth gets thicker.
        var shape = Over(body.TorsoAt, 0.10f, 0.93f, 16, place => (0.020f + 0.004f * Bump(place, 0.70f, 0.2f)) * S, (_, _) => cloth, 34).Skin(_weights.Torso).Shaded(60);
        // A light wedge of linen shows above the top button.
        Vector3 Wedge(float u, float v) => body.TorsoAt(Lerp(0.955f, 0.60f, v), 0.027f * S).At((90 + (1 - u * 2) * 30 * (1 - v)) * MathF.PI / 180);
        var front = new Shape(body.Detail).Sheet(8, 6, Wedge, (_, v) => linen.Darker(1 - 0.1f * v));
        // Buttons go from 0.55 of the trunk down to 0.235. The first lies just under the point of
        // the wedge at 0.60.
        for (int i = 0; i < 4; i++)
        {
            var place = body.TorsoAt(0.55f - i * 0.105f, 0.027f * S).At(MathF.PI / 2);
            front.Ball(place, new(0.011f * S, 0, 0), new(0, 0.011f * S, 0), new(0, 0, 0.006f * S), buttons, 8, 5);
        }
        return shape.Add(front.Skin(_weights.Torso).Shaded(50));
    }

    public Shape Quiver(Paint leather, Paint feathers)
    {
        // Straight back is minus a quarter turn. The two ends lie 0.55 and 0.45 to opposite sides
        // of it, so the quiver crosses the back aslant.
        var top = body.TorsoAt(0.98f, 0.075f * S).At(-MathF.PI / 2 - 0.55f);
        var end = body.TorsoAt(0.42f, 0.080f * S).At(-MathF.PI / 2 + 0.45f);
        var way = Vector3.Normalize(top - end);
        var shape = new Shape(body.Detail).Tube([end, (top + end) / 2, top], 8, 12, Vector3.UnitZ,
            t => (0.036f + 0.012f * t) * S, t => (0.032f + 0.010f * t) * S, (t, _) => t > 0.86f ? leather.Darker(0.6f) : leather);
        // A step of 1.26 is a fifth of a full turn, which spreads the five arrows evenly in the
        // mouth. The feathers end at 0.14, past the shaft's 0.13, and so cover its end.
        for (int i = 0; i < 5; i++)
        {
            var root = top + new Vector3(MathF.Cos(i * 1.26f), 0, MathF.Sin(i * 1.26f)) * 0.024f * S;
            shape.Tube([root, root + way * 0.13f * S], 1, 5, Vector3.UnitZ, 0.004f * S, 0.004f * S, Paint.Of("#C9B58C"));
            shape.Tube([root + way * 0.06f * S, root + way * 0.14f * S], 2, 5, Vector3.UnitX, 0.015f * S, 0.006f * S, feathers);
        }
        return shape.Skin(_weights.Torso).Shaded(55);
    }

    /// <summary>A miner's lamp that hangs from the strap on the chest.</summary>
    public Shape Lamp(float place = 0.62f)
    {
        var middle = body.TorsoAt(place, 0.075f * S).At(MathF.PI / 2);
        // Equal width and depth make a round section. The glowing ball reaches 0.040 up and down,
        // slightly into base and cap, which begin at 0.036, so no gap shows.
        Section Ring(float y, float r) => new(middle + new Vector3(0, y * S, 0), Vector3.UnitX, Vector3.UnitZ, r * S, r * S, r * S);
        var shape = new Shape(body.Detail).Loft([Ring(-0.060f, 0.030f), Ring(-0.056f, 0.040f), Ring(-0.040f, 0.040f), Ring(-0.036f, 0.026f)], 12, Gold)
            .Loft([Ring(0.036f, 0.026f), Ring(0.040f, 0.040f), Ring(0.062f, 0.022f), Ring(0.080f, 0.006f)], 12, Gold)
            .Ball(middle, new(0.030f * S, 0, 0), new(0, 0.040f * S, 0), new(0, 0, 0.030f * S), Paint.Of("#FFC25A", Surface.Glow), 10, 8);
        // Four bars a quarter turn apart, set off by an eighth. At radius 0.036 they stand clear
        // of the ball's 0.030.
        for (int i = 0; i < 4; i++) shape.Tube([Ring(-0.04f, 0.036f).At(i * 1.571f + 0.78f), Ring(0.04f, 0.036f).At(i * 1.571f + 0.78f)],
            1, 5, Vector3.UnitZ, 0.004f * S, 0.004f * S, Gold);
        return shape.Skin(_weights.Torso).Shaded(50);
    }

    /// <summary>An account book on the belt, with a quill stuck behind its strap.</summary>
    public Shape Ledger(float degrees = 28)
    {
        var place = body.TorsoAt(0.09f, 0.060f * S).At(degrees * MathF.PI / 180);
        // Dropping Y makes the direction level, so the book stands upright even where the belly
        // slopes, and the cross product then gives a level side.
        var outward = Vector3.Normalize((place - body.Spine(0.1f)) with { Y = 0 });
        var side = Vector3.Cross(Vector3.UnitY, outward);
        Section Page(float y, float grow) => new(place + new Vector3(0, y * S, 0), side, outward, (0.058f + grow) * S, (0.020f + grow) * S, (0.020f + grow) * S, 7);
        // The cover is 0.006 larger around but shorter than the pages, 0.068 against 0.075 at the
        // top, so the paper shows at both ends.
        var shape = new Shape(body.Detail).Loft([Page(-0.085f, 0), Page(0.075f, 0)], 16, Paint.Of("#E6D9B4"))
            .Loft([Page(-0.078f, 0.006f), Page(0.068f, 0.006f)], 16, Paint.Of("#8E2F2A"), false, false);
        shape.Tube([place + new Vector3(0, 0.05f, 0) * S, place + (Vector3.UnitY * 0.16f + side * 0.02f) * S,
            place + (Vector3.UnitY * 0.25f + side * 0.06f) * S], 6, 5, outward,
            t => 0.016f * S * MathF.Sin(t * 2.9f) + 0.002f, _ => 0.002f, (_, _) => Paint.Of("#EDE6D6"));
        return shape.Skin(_weights.Torso).Shaded(40);
    }

    public Shape Scarf(Paint wool, Paint fringe)
    {
        // The sine of seven times the angle gives seven stripes around the neck, the fringe colour
        // being the narrower since it needs a value above 0.3.
        var shape = Over(body.TorsoAt, 0.965f, 1.065f, 4, place => (0.020f + 0.022f * Bump(place, 1.01f, 0.05f)) * S,
            (t, a) => MathF.Sin(a * 7) > 0.3f ? fringe : wool, 30).Skin(_weights.Torso).Shaded(65);
        var path = Enumerable.Range(0, 6).Select(i => body.TorsoAt(0.98f - i * 0.085f, 0.040f * S).At(1.15f + 0.02f * i)).ToArray();
        // The hanging end has its stripes at t 0.2, 0.5 and 0.8, each a tenth long: t 0.25 gives
        // 2, and 2 % 3 == 2.
        return shape.Add(new Shape(body.Detail).Tube(path, 10, 8, Vector3.UnitZ, t => (0.034f + 0.008f * t) * S,
            _ => 0.010f * S, (t, _) => (int)(t * 10) % 3 == 2 ? fringe : wool).Skin(_weights.Torso).Shaded(60));
    }

    /// <summary>A short mantle that covers shoulders and upper arms, with stars or studs along its hem.</summary>
    public Shape Mantle(Paint cloth, Paint trim)
    {
        var shape = Over(body.TorsoAt, 0.66f, 1.0f, 10, place => (0.034f + 0.05f * Smooth(0.95f, 0.66f, place)) * S,
            (_, a) => cloth.Darker(0.93f + 0.07f * MathF.Sin(a * 9)), 36);
        // The sides swing out over the arms.
        shape.Move(p =>
        {
            // Full effect needs both a place below 0.70 and a distance of a whole shoulder width:
            // there x grows by 34 percent and the cloth rises 0.03 S. Collar, chest and back keep
            // their shape.
            float place = (p.Y - body.Spine(0).Y) / body.Trunk, low = Smooth(0.98f, 0.70f, place), side = Smooth(0.5f, 1, MathF.Abs(p.X) / body.Build.Shoulders);
            return p with { X = p.X * (1 + 0.34f * low * side), Y = p.Y + 0.03f * S * low * side };
        });
        // The hem makes the same move without the low factor, which is already 1 below 0.70. Keep
        // its 0.34 and 0.03 equal to those above, or the trim parts from the cloth.
        var hem = Over(body.TorsoAt, 0.645f, 0.675f, 1, 0.088f, trim, 36)
            .Move(p => p with { X = p.X * (1 + 0.34f * Smooth(0.5f, 1, MathF.Abs(p.X) / body.Build.Shoulders)),
            Y = p.Y + 0.03f * S * Smooth(0.5f, 1, MathF.Abs(p.X) / body.Build.Shoulders) });
        return shape.Add(hem).Skin(MantleBones).Shaded(65);
    }

    /// <summary>
    /// Gives the arms up to 0.55 on top of the torso's blend, growing from 0.75 to 1.25 shoulder
    /// widths, so the mantle's sides lift with the arms. The side comes from x, as the mantle is
    /// built whole and not mirrored.
    /// </summary>
    private BoneBlend MantleBones(Vector3 p) => _weights.Torso(p)
        .Mix(p.X > 0 ? Bone.LeftArm : Bone.RightArm, 0.55f * Smooth(0.75f, 1.25f, MathF.Abs(p.X) / body.Build.Shoulders));
}
