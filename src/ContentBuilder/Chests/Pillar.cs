using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Chests;

/// <summary>An eight-sided pillar that comes up out of the dark and ends under the feet of a chest.</summary>
static class Pillar
{
    private const int Sides = 8, Courses = 9;
    private const float Radius = 0.64f, Course = 0.34f, DarkerEach = 0.87f;

    private static readonly Paint Stone = Paint.Of("#857C6C"), Bronze = Paint.Of("#B0823E", Figures.Surface.Metal);

    public static MeshData Make(int seed)
    {
        var (shape, dice) = (new Shape(Detail.Near), new Random(seed));
        Slab(shape, -0.05f, 0.10f, 1.10f, 0.98f, dice);
        Slab(shape, -0.125f, 0.05f, 1.02f, 0, dice);
        for (int course = 0; course < Courses; course++)
            Slab(shape, -0.15f - Course * (course + 0.5f), Course - 0.012f, 0.96f - 0.015f * (course % 2), 0.86f * MathF.Pow(DarkerEach, course), dice);
        shape.Drum(new(0, -0.02f, 0), 24, Stone.Darker(0.9f), (Radius * 0.94f, -0.06f), (Radius * 0.94f, 0.014f), (Radius * 0.92f, 0.02f));
        return shape.Shaded(30).Lit(0.8f).Mesh("pillar") with { Bones = ["pillar"] };
    }

    /// <summary>A ring of eight stones, no two of quite the same tone; without a tone it is of bronze.</summary>
    private static void Slab(Shape shape, float middle, float tall, float share, float tone, Random dice)
    {
        float radius = Radius * share, side = 2 * radius * MathF.Tan(MathF.PI / Sides);
        for (int i = 0; i < Sides; i++)
        {
            float degrees = i * 360f / Sides, deep = radius * 0.6f;
            var way = Vector3.Transform(Vector3.UnitZ, Blocks.Turned(new(0, degrees, 0)));
            var paint = tone == 0 ? Bronze : Stone.Darker(tone * (0.86f + 0.28f * dice.NextSingle()));
            shape.Block(way * (radius - deep / 2) + new Vector3(0, middle, 0), new(side - 0.008f, tall, deep), paint, 0.014f, new(0, degrees, 0));
        }
    }
}
