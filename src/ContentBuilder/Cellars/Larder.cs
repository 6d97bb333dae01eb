using Ostrel.ContentBuilder.Kit;
using Ostrel.ContentBuilder.Places;

namespace Ostrel.ContentBuilder.Cellars;

/// <summary>What a room of the cellars keeps. It stands on every cell that is blocked, before the shelves and in the near corners.</summary>
/// <param name="Thing">One of it, as large as a cell allows, at the origin. The number tells them apart.</param>
/// <param name="Banner">Hangs over every second pillar.</param>
/// <param name="Light">Of the lamp over the middle.</param>
sealed record Larder(Action<Model, int> Thing, Vector3 Banner, Vector3 Light)
{
    const int Side = 12, Arches = 3;
    /// <summary>The greatest height that hides no fighter.</summary>
    const float Low = 0.84f;
    const float Span = 5.5f, Shelves = -11.3f, Wall = -12.4f, LampHeight = 9;

    static readonly Vector3 Green = Palette.Hex(0x6f8f35);
    static readonly Vector3[] Fruit = [Palette.Crimson * 1.5f, Palette.Hex(0xc9822b), Palette.Hex(0x7a3a78), Palette.Hex(0x8a9a3a)];

    public static readonly Larder Pickles = new(Pickled, Green, new(0.92f, 0.94f, 0.62f));
    public static readonly Larder Cheeses = new(Wheels, Palette.Hex(0xd99a35), new(1.0f, 0.88f, 0.56f));
    public static readonly Larder Jams = new(Jar, Palette.Hex(0x7a3a78), new(1.0f, 0.78f, 0.7f));

    /// <summary>Replaces what stands in the common vault.</summary>
    public Place Fill(Place vault)
    {
        vault.Models.RemoveAll(static model => model.Name == "obstacles");
        var m = vault.Add("obstacles", 6);
        var free = vault.Field!.Cells.Select(static cell => (cell.Column, cell.Row)).ToHashSet();
        var count = 0;
        for (int row = 0; row < Side; row++)
            for (int column = 0; column < Side - row % 2; column++)
                if (!free.Contains((column, row))) Put(HexField.Spot(column, row, Side, Side), Low);
        for (int arch = -Arches; arch <= Arches; arch++)
            if (arch != 0) foreach (float aside in (float[])[-0.75f, 0.75f]) Put(new(arch * Span + aside, Shelves), 0.9f);
        foreach (float side in (float[])[-1, 1])
        {
            Put(new(side * 12.2f, 1.2f), 1.2f);
            Put(new(side * 13.4f, 7.2f), 1.5f);
        }
        for (int i = -Arches; i < Arches; i += 2) using (m.At((i + 0.5f) * Span, 10.6f, Wall + 0.36f)) m.Banner(default, 1.8f, 3.3f, Banner, Palette.Amber * 1.2f);
        for (int i = 0; i < vault.Lamps.Count; i++)
            if (vault.Lamps[i] is { Position.Y: > LampHeight } lamp) vault.Lamps[i] = lamp with { Colour = Light * lamp.Colour.X };
        return vault;

        void Put(Vector2 at, float size = 1)
        {
            using (m.At(at.X, 0, at.Y, m.Between(-25, 25), size)) Thing(m, count++);
        }
    }

    /// <summary>An open barrel in which more cucumbers stand than brine.</summary>
    static void Pickled(Model m, int number)
    {
        const float size = 1.25f;
        m.Barrel(0, 0, 0, size, true);
        Cucumbers(m, new(0, size, 0), 0.26f, 10);
        if (number % 2 == 0) Cucumbers(m, new(0.72f, 0.09f, 0.5f), 0.2f, 3);
    }

    static void Cucumbers(Model m, Vector3 middle, float spread, int count)
    {
        for (int i = 0; i < count; i++)
            using (m.At(middle + new Vector3(m.Between(-spread, spread), 0, m.Between(-spread, spread)), m.Between(0, 180)))
                m.Lump(default, new(0.22f, 0.1f, 0.1f), Green * m.Uneven(0.25f), 0.05f);
    }

    /// <summary>Every third has been tried.</summary>
    static void Wheels(Model m, int number)
    {
        for (int i = 0; i < 1 + number % 2; i++) using (m.At(0, i * 0.58f, 0, i * 40)) Stores.Cheese(m, 0.8f - i * 0.06f, cut: number % 3 == i);
    }

    /// <summary>For the winter, or for a troll's breakfast. A cloth is tied over it, and the year stands on the label.</summary>
    static void Jar(Model m, int number)
    {
        float height = 1.1f + number % 3 * 0.15f, r = height * 0.42f, front = r * 0.99f;
        Vector3 jam = Fruit[number % Fruit.Length], cloth = m.Pick([Palette.Crimson, Palette.Cream * 0.9f, Palette.Teal]);
        m.Turned(default, 14, [jam * 0.7f, jam * 0.9f, jam * 1.1f, jam * 1.3f], 0, (r * 0.9f, 0), (r, height * 0.1f), (r, height * 0.7f), (r * 0.72f, height * 0.84f));
        m.Turned(new(0, height * 0.82f, 0), 14, [cloth * 0.75f, cloth, cloth * 1.1f, cloth * 1.15f], 0.01f,
            (r * 1.04f, -height * 0.09f), (r * 0.78f, 0), (r * 0.74f, height * 0.08f), (0.01f, height * 0.11f));
        m.Quad(new(-r * 0.4f, height * 0.25f, front), new(r * 0.4f, height * 0.25f, front), new(r * 0.4f, height * 0.55f, front), new(-r * 0.4f, height * 0.55f, front), Palette.Cream, Palette.Cream);
    }
}
