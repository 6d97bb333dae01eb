/*
 * Builds the three meshes of a chest, namely box, cushion and lid, out of cut blocks, balls and
 * lofts. All are laid out in the same plain coordinates, with the foot at height 0 and the front
 * towards positive z, and the shared measures make them fit. Each then passes through Finish,
 * which flares and scales it and ties it to a bone. The lid is modelled closed and in its place on
 * the box, and Hinge gives the point for its bone.
 */
using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>What one of the five is made of.</summary>
/// <param name="Size">Against the one in the middle.</param>
/// <param name="Gems">On its lock and lid; none has a plain keyhole.</param>
readonly record struct ChestLook(float Size, string Wood, string Metal, string Gem = "", int Gems = 0);

/// <summary>
/// A chest with a lid that opens, on a pillar of stone. Its lid hangs on a bone of its own, and so does all of the chest, so that it
/// can jump while the pillar stands.
/// </summary>
sealed class Chest(ChestLook look)
{
    private const float Wide = 0.96f, Deep = 0.66f, High = 0.44f, Board = 0.05f, LidHigh = 0.27f, Strap = 0.25f;

    private static readonly Paint Velvet = Paint.Of("#8E2A38"), Lining = Paint.Of("#4A1A24"), Button = Paint.Of("#F4B33A", Figures.Surface.Metal), Dark = Paint.Of("#1E140E");

    private readonly Paint _wood = Paint.Of(look.Wood), _metal = Paint.Of(look.Metal, Figures.Surface.Metal);
    /// <summary>
    /// The fixed seed gives the same planks at each baking. Body draws twelve tones and Lid nine
    /// from this one sequence, so calling them in another order, or twice, changes the wood.
    /// </summary>
    private readonly Random _dice = new(7);

    /// <summary>Where the lid turns, above the foot of the chest.</summary>
    public Vector3 Hinge => Flared(new Vector3(0, High, -Deep / 2)) * look.Size;

    public MeshData Body() => Finish(Box(), "chest");
    public MeshData Lid() => Finish(Cover(), "lid");

    /// <summary>Its velvet can be seen even in the depth of a chest.</summary>
    public MeshData Cushion() => Finish(Quilt(), "chest", shade: 0.2f);

    /// <summary>
    /// The flare comes before the size, because Flare measures heights against the unscaled High.
    /// Hinge does the same, or the lid would turn about a point off its edge.
    /// </summary>
    private MeshData Finish(Shape shape, string bone, float shade = FigureMerge.Shade) =>
        shape.Move(p => Flared(p) * look.Size).Shaded(35).Lit(shade).Mesh(bone) with { Bones = [bone] };

    /// <summary>Wider above than below: a box with a lid becomes a treasure.</summary>
    private static Vector3 Flared(Vector3 p) => p with { X = p.X * Flare(p.Y), Z = p.Z * Flare(p.Y) };
    /// <summary>
    /// The factor is 0.88 at the foot, 0.95 at half height and 1.02 from High upwards. So the lid
    /// is widened evenly and still meets the rim of the box.
    /// </summary>
    private static float Flare(float height) => 0.88f + 0.14f * Math.Clamp(height / High, 0, 1);

    private Paint Plank() => _wood.Darker(0.84f + 0.3f * _dice.NextSingle());

    private Shape Box()
    {
        const int rows = 3;
        var shape = new Shape(Detail.Near);
        shape.Block(new(0, 0.07f, 0), new(Wide - Board, 0.05f, Deep - Board), Dark);
        for (int row = 0; row < rows; row++)
        {
            // Three boards share the height from 0.04 to High, each 0.127 tall with a gap of 0.006
            // to the next.
            float y = 0.04f + (High - 0.04f) * (row + 0.5f) / rows, tall = (High - 0.04f) / rows - 0.006f;
            foreach (int side in (int[])[-1, 1])
            {
                shape.Block(new(0, y, side * (Deep - Board) / 2), new(Wide - 0.05f, tall, Board), Plank(), 0.012f);
                shape.Block(new(side * (Wide - Board) / 2, y, 0), new(Board, tall, Deep - 0.05f), Plank(), 0.012f);
            }
        }
        Irons(shape);
        return shape;
    }

    private void Irons(Shape shape)
    {
        foreach (int x in (int[])[-1, 1])
            foreach (int z in (int[])[-1, 1])
            {
                // The boards of two walls do not meet at the corner; this post, 0.02 further out
                // than they are, covers the notch.
                shape.Block(new(x * (Wide / 2 - 0.03f), High / 2 + 0.02f, z * (Deep / 2 - 0.03f)), new(0.10f, High - 0.02f, 0.10f), _metal, 0.014f);
                shape.Block(new(x * (Wide / 2 - 0.05f), 0.025f, z * (Deep / 2 - 0.05f)), new(0.13f, 0.05f, 0.13f), _metal.Darker(0.8f), 0.014f);
            }
        foreach (int z in (int[])[-1, 1])
        {
            shape.Block(new(0, 0.06f, z * (Deep / 2 + 0.002f)), new(Wide - 0.1f, 0.05f, 0.03f), _metal.Darker(0.9f));
            shape.Block(new(0, High - 0.025f, z * (Deep / 2 + 0.002f)), new(Wide - 0.1f, 0.05f, 0.03f), _metal);
        }
        foreach (int x in (int[])[-1, 1])
        {
            shape.Block(new(x * (Wide / 2 + 0.002f), High - 0.025f, 0), new(0.03f, 0.05f, Deep - 0.1f), _metal);
            // Before the flare the strap's front lies at 0.345, the bands' at 0.347 and the corner
            // posts' at 0.35. Keep these apart: faces in one plane would flicker where they cross.
            shape.Block(new(x * Strap, High / 2, Deep / 2 + 0.004f), new(0.075f, High - 0.06f, 0.022f), _metal.Darker(0.95f));
            foreach (float y in (float[])[0.13f, 0.31f]) Rivet(shape, new(x * Strap, y, Deep / 2 + 0.016f));
        }
        shape.Block(new(0, High - 0.10f, Deep / 2 + 0.016f), new(0.20f, 0.20f, 0.04f), _metal, 0.02f);
        // With gems, the first jewel takes the place of the keyhole. It belongs to the lid's mesh
        // and rises with it.
        if (look.Gems > 0) return;
        shape.Block(new(0, High - 0.13f, Deep / 2 + 0.036f), new(0.035f, 0.07f, 0.01f), Dark);
    }

    private void Rivet(Shape shape, Vector3 at) => shape.Ball(at, new(0.018f, 0, 0), new(0, 0.018f, 0), new(0, 0, 0.013f), _metal, 6, 4);

    /// <summary>The cushion on which the presents lie. It has no gold, which would look like a present.</summary>
    private static Shape Quilt()
    {
        const int columns = 4, rows = 3;
        // Taking 0.13 off leaves room for two walls of 0.05 and 0.015 of air on each side.
        const float top = High - 0.12f, wide = Wide - 0.13f, deep = Deep - 0.13f;
        var shape = new Shape(Detail.Near);
        shape.Block(new(0, top - 0.08f, 0), new(wide, 0.16f, deep), Velvet.Darker(0.7f), 0.03f);
        for (int column = 0; column < columns; column++)
            for (int row = 0; row < rows; row++)
            {
                var at = new Vector3((column + 0.5f - columns / 2f) * wide / columns, top, (row + 0.5f - rows / 2f) * deep / rows);
                // A half-width of 0.56 cells makes neighbouring pads overlap, which draws the
                // seams. Their tops reach 0.365, below the rim at 0.44.
                shape.Ball(at, new(wide / columns * 0.56f, 0, 0), new(0, 0.045f, 0), new(0, 0, deep / rows * 0.56f), Velvet, 14, 8);
                // Half a cell back in both directions is where four pads meet. Skipping the first
                // column and row leaves the six inner crossings.
                if (column > 0 && row > 0) shape.Ball(at - new Vector3(wide / columns / 2, -0.022f, deep / rows / 2), new(0.016f, 0, 0), new(0, 0.012f, 0), new(0, 0, 0.016f), Button, 8, 4);
            }
        return shape;
    }

    private Shape Cover()
    {
        const int boards = 7;
        const float step = 180f / boards;
        var shape = new Shape(Detail.Near);
        for (int i = 0; i < boards; i++)
        {
            // Seven boards of 0.151 are longer than their share of the arc, so they overlap and
            // leave no gaps. The negative turn about x points their thickness outwards: the fourth
            // stands at 90 degrees and lies flat on top.
            shape.Block(OnArc((i + 0.5f) * step, 0), new(Wide - 0.05f, 0.151f, 0.045f), Plank(), 0.011f, new(-(i + 0.5f) * step, 0, 0));
            shape.Block(OnArc((i + 0.5f) * step, -0.032f), new(Wide - 0.12f, 0.142f, 0.014f), Lining, 0, new(-(i + 0.5f) * step, 0, 0));
        }
        foreach (int side in (int[])[-1, 1])
        {
            End(shape, side);
            Arc(shape, side * (Wide / 2 - 0.03f), 0.10f, _metal);
            Arc(shape, side * Strap, 0.075f, _metal.Darker(0.95f));
            Rivet(shape, OnArc(40, 0.042f) + new Vector3(side * Strap, 0, 0));
            Rivet(shape, OnArc(75, 0.042f) + new Vector3(side * Strap, 0, 0));
        }
        // The lid's rim reaches 0.0055 below High, so no slit shows when it is closed.
        foreach (int z in (int[])[-1, 1]) shape.Block(new(0, High + 0.022f, z * (Deep / 2 - 0.005f)), new(Wide + 0.01f, 0.055f, 0.05f), _metal, 0.012f);
        shape.Block(new(0, High - 0.01f, Deep / 2 + 0.045f), new(0.12f, 0.15f, 0.03f), _metal.Darker(1.1f), 0.018f);
        for (int i = 0; i < look.Gems; i++) Jewel(shape, i);
        return shape;
    }

    /// <summary>A point of the lid's arc: 0 degrees are in front, 180 behind.</summary>
    private static Vector3 OnArc(float degrees, float above)
    {
        // The arc is half an ellipse, 0.30 deep and 0.27 high, and what is above is added to both.
        // OnArc(90, 0) is at height 0.72 over the middle.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(0, High + 0.01f + (LidHigh + above) * sin, (Deep / 2 - 0.03f + above) * cos);
    }

    private static void Arc(Shape shape, float x, float wide, Paint paint)
    {
        const int pieces = 10;
        const float step = 180f / pieces;
        // At 0.025 above the boards' middle, the iron sinks into the wood and still stands out
        // from it.
        for (int i = 0; i < pieces; i++)
            shape.Block(OnArc((i + 0.5f) * step, 0.025f) + new Vector3(x, 0, 0), new(wide, 0.112f, 0.03f), paint, 0.008f, new(-(i + 0.5f) * step, 0, 0));
    }

    private void End(Shape shape, int side)
    {
        // Slightly smaller than the arc of the boards, so that the end wall stays under them.
        Section Half(float x) => new(new(x, High, 0), Vector3.UnitZ, Vector3.UnitY, Deep / 2 - 0.04f, LidHigh - 0.02f, 0.001f);
        float x = side * (Wide / 2 - 0.05f);
        shape.Loft([Half(x - 0.02f), Half(x + 0.02f)], 24, Plank());
    }

    /// <summary>One on the lock, the next on the straps of the lid.</summary>
    private void Jewel(Shape shape, int number)
    {
        var stone = Paint.Of(look.Gem, Figures.Surface.Glow);
        // Odd numbers go to the left strap and even ones to the right, between the rivets at 40
        // and 75 degrees. Three gems have places of their own; a fourth would fall on the second.
        var at = number == 0 ? new Vector3(0, High - 0.01f, Deep / 2 + 0.06f) : OnArc(57, 0.045f) + new Vector3(number % 2 == 0 ? Strap : -Strap, 0, 0);
        float size = number == 0 ? 0.042f : 0.034f;
        shape.Ball(at, new(size, 0, 0), new(0, size * 1.25f, 0), new(0, 0, size * 0.7f), stone, 6, 4);
    }
}
