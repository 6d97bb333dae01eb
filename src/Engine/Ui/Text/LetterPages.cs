namespace Ostrel.Engine.Ui;

/// <summary>Letters as they were drawn, on the pages that all pictures share.</summary>
internal sealed class LetterPages(Atlas atlas)
{
    private readonly record struct Key(Typeface Face, ushort Glyph, short Size, byte Quarters, bool Slanted, bool OnLight);

    private readonly Dictionary<Key, (Spot Spot, Vector2 Corner)> _known = [];
    private int _age;

    /// <summary>A letter at a size in quarters of a pixel. The corner is the picture's upper left, seen from the start of its foot line.</summary>
    public (Spot Spot, Vector2 Corner) Find(Typeface face, ushort glyph, int size, int quarters, bool slanted, bool onLight)
    {
        if (_age != atlas.Age)
        {
            _known.Clear();
            _age = atlas.Age;
        }
        var key = new Key(face, glyph, (short)size, (byte)quarters, slanted, onLight);
        if (_known.TryGetValue(key, out var known)) return known;
        var drawn = face.Draw(glyph, size / 4f, quarters, slanted, onLight);
        var spot = drawn.Pixels == null ? default : atlas.Add(drawn.Width, drawn.Height, drawn.Pixels, repeatsEdge: false);
        return _known[key] = (spot, new(drawn.Left, drawn.Top));
    }
}
