/*
 * Turns chord text into a gapless row of timed chords in rising cell order, which searches for the
 * last chord at or before a cell rely on.
 */
namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>A chord and the cells in which it sounds. Tones are pitch classes: root, third, fifth, more.</summary>
public sealed record Chord(string Name, int[] Tones, int Bass, double Cell, double Length)
{
    public double End => Cell + Length;
    public bool Has(int key) => Tones.Contains(key % 12);

    public static List<Chord> Parse(string text, int cellsPerBar)
    {
        var chords = new List<Chord>();
        var bars = Notation.Bars(text);
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var names = Notation.Words(bars[bar]);
            // Real division, so uneven counts still fill the bar: with 16 cells, "G C" in bar 1
            // starts at 16 and 24.
            var length = (double)cellsPerBar / names.Length;
            for (var i = 0; i < names.Length; i++) chords.Add(Read(names[i], bar * cellsPerBar + i * length, length));
        }
        return chords;
    }

    private static Chord Read(string name, double cell, double length)
    {
        var names = name.Split('/');
        var root = Notation.PitchClass(names[0], out var used);
        int[] steps = names[0][used..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "5" => [0, 7],
            "sus4" => [0, 5, 7],
            "sus2" => [0, 2, 7],
            "m7" => [0, 3, 7, 10],
            var other => throw new FormatException($"No such chord: {name} ({other})"),
        };
        // A bass after the slash is not added to the tones, so Has may deny it.
        var bass = names.Length > 1 ? Notation.PitchClass(names[1], out _) : root;
        // Wrapping keeps the tones comparable in Has: "Am" has root 9 and gives 9, 0, 4.
        return new(name, steps.Select(s => (root + s) % 12).ToArray(), bass, cell, length);
    }
}
