/*
 * Builds a book, a ladle and a scroll for the left hand. Each method joins lofts, tubes, balls or
 * sheets around the grip, measured in plain numbers without the body's scale, and hands the
 * finished shape to InLeftHand as its last step.
 */
namespace Ostrel.ContentBuilder.Figures;

// What is carried and strikes nobody, or hardly ever.
public sealed partial class Weapons
{
    private static readonly Paint Paper = Paint.Of("#E9DDBE");

    /// <summary>A thick book with a ribbon where its reader has got to.</summary>
    public Shape Book(Paint cover, Paint ribbon)
    {
        Section Page(float y, float wide, float thick) => new(new(0.02f, y, 0), Vector3.UnitX, Vector3.UnitZ, wide, thick, thick, 9);
        var book = new Shape(body.Detail).Loft([Page(-0.030f, 0.092f, 0.028f), Page(0.212f, 0.092f, 0.028f)], 16, Paper);
        // The lids reach 0.010 past the pages at each edge. Their inner face, at 0.032 - 0.006 =
        // 0.026, lies within the pages' 0.028, so no gap shows between cover and paper.
        foreach (int side in new[] { 1, -1 })
        {
            Section Lid(float y) => new(new(0.02f, y, 0.032f * side), Vector3.UnitX, Vector3.UnitZ, 0.102f, 0.006f, 0.006f, 9);
            book.Loft([Lid(-0.040f), Lid(0.222f)], 16, cover);
        }
        Section Spine(float y) => new(new(-0.080f, y, 0), Vector3.UnitX, Vector3.UnitZ, 0.009f, 0.036f, 0.036f, 5);
        book.Loft([Spine(-0.040f), Spine(0.222f)], 12, cover.Darker(0.8f));
        book.Tube([new(0.05f, 0.20f, 0.030f), new(0.055f, 0.245f, 0.034f), new(0.075f, 0.275f, 0.050f)], 4, 5, Vector3.UnitZ, 0.012f, 0.003f, ribbon);
        return InLeftHand(book, 1.25f);
    }

    /// <summary>A ladle as long as a staff: the king's pot is deep.</summary>
    public Shape Ladle(Paint metal)
    {
        var ladle = Pole(Wood);
        Ring(ladle, 0.60f, 0.030f, 0.025f, metal);
        ladle.Tube([new(0, 0.60f, 0), new(0.004f, 0.72f, 0), new(0.03f, 0.82f, 0)], 6, 8, Vector3.UnitZ, 0.012f, 0.012f, metal);
        ladle.Ball(new(0.095f, 0.86f, 0), new(0.100f, 0.035f, 0), new(-0.025f, 0.070f, 0), new(0, 0, 0.100f), metal, 16, 9)
            .Ball(new(0.080f, 0.905f, 0), new(0.080f, 0.028f, 0), new(-0.008f, 0.022f, 0), new(0, 0, 0.080f), Paint.Of("#7E9A3E"), 14, 6);
        return InLeftHand(ladle);
    }

    /// <summary>A long written scroll that hangs from the hand.</summary>
    public Shape Scroll()
    {
        var scroll = new Shape(body.Detail);
        scroll.Sheet(6, 14, (u, v) => new(0.11f * (u * 2 - 1), 0.06f - 0.50f * v, 0.045f * MathF.Sin(v * 7) * v),
            (_, v) => (int)(v * 14) % 2 == 0 ? Paper : Paper.Darker(0.80f));
        // The back is a second sheet with u reversed, so that it faces the other way, and 0.003
        // behind the front so that the two don't flicker through each other.
        scroll.Sheet(6, 14, (u, v) => new(0.11f * (1 - u * 2), 0.06f - 0.50f * v, 0.045f * MathF.Sin(v * 7) * v - 0.003f), (_, _) => Paper.Darker(0.86f));
        // The rods repeat the sheet's height and depth at its ends: at v = 1 these are 0.06 - 0.50
        // = -0.44 and 0.045 * sin 7 = 0.030. If the sheet's curve changes, these numbers must
        // follow.
        foreach (var (y, z) in new[] { (0.06f, 0f), (-0.44f, 0.030f) })
            scroll.Tube([new(-0.14f, y, z), new(0.14f, y, z)], 2, 8, Vector3.UnitZ, 0.018f, 0.018f, Wood);
        return InLeftHand(scroll);
    }
}
