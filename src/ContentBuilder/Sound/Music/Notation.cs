namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>A written note: times in cells (the smallest step of the piece's grid).</summary>
public readonly record struct Written(double Cell, double Length, int Key);

/// <summary>
/// Melodies are written as text that can be read and sung: bars between "|", one word a cell, "-" holds the note,
/// "." is silence, "E5,F5" shares one cell. Chords are written "Dm | G C | Am", equally long within a bar.
/// </summary>
public static class Notation
{
    public static int PitchClass(ReadOnlySpan<char> name, out int used)
    {
        var pitch = "C D EF G A B".IndexOf(name[0]);
        if (pitch < 0) throw new FormatException($"No such note: {name}");
        used = 1;
        if (name.Length > 1 && name[1] is '#' or 'b')
        {
            pitch += name[1] == '#' ? 1 : -1;
            used = 2;
        }
        return (pitch + 12) % 12;
    }

    public static int Key(string name)
    {
        var pitch = PitchClass(name, out var used);
        return pitch + 12 * (int.Parse(name.AsSpan(used)) + 1);
    }

    public static string[] Bars(string text) => text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public static string[] Words(string bar) => bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public static List<Written> Melody(string text, int cellsPerBar)
    {
        var notes = new List<Written>();
        var cell = 0;
        foreach (var bar in Bars(text))
        {
            var words = Words(bar);
            if (words.Length != cellsPerBar) throw new FormatException($"{words.Length} cells instead of {cellsPerBar} in: {bar}");
            foreach (var word in words)
            {
                if (word == "-") notes[^1] = notes[^1] with { Length = notes[^1].Length + 1 };
                else if (word != ".")
                {
                    var shares = word.Split(',');
                    for (var i = 0; i < shares.Length; i++)
                        notes.Add(new(cell + (double)i / shares.Length, 1.0 / shares.Length, Key(shares[i])));
                }
                cell++;
            }
        }
        return notes;
    }
}
