using Ostrel.ContentBuilder.Sound.Instruments;

namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>A stretch of bars over one row of chords. Each call adds one player to it.</summary>
public sealed class Section(Song song, double start, List<Chord> chords, int bars)
{
    private readonly int[] _tuneNotes = new int[bars];

    public int Bars => bars;
    public double Start => start;

    /// <summary>
    /// A written tune. <paramref name="graces"/> is the share of places where the player adds a passing note or a
    /// short grace note, always from the scale of the piece.
    /// </summary>
    public Section Melody(Player player, string text, double force = 0.7, int transpose = 0, double graces = 0)
    {
        var notes = Notation.Melody(text, song.CellsPerBar);
        if (graces > 0) notes = new Graces(song, graces).Add(notes);
        return Sing(player, notes, force, transpose);
    }

    /// <summary>A second voice below the written tune.</summary>
    public Section Below(Player player, string text, double force = 0.5, int transpose = 0) =>
        Sing(player, new SecondVoice(song, chords).Under(Notation.Melody(text, song.CellsPerBar)), force, transpose);

    private Section Sing(Player player, List<Written> notes, double force, int transpose)
    {
        for (var i = 0; i < notes.Count; i++)
        {
            var note = notes[i];
            _tuneNotes[(int)note.Cell / song.CellsPerBar]++;
            var joined = i > 0 && Math.Abs(notes[i - 1].Cell + notes[i - 1].Length - note.Cell) < 1e-6;
            var leap = i > 0 ? Math.Abs(note.Key - notes[i - 1].Key) : 99;
            var onBeat = note.Cell % song.CellsPerBeat == 0;
            var slurred = joined && leap is > 0 and <= 5 && (!onBeat || song.Chance.Next() < 0.3);
            player.Write(start + note.Cell, note.Length, note.Key + transpose, force, slurred, melody: true);
        }
        return this;
    }

    /// <summary>
    /// A broken chord. Words: B bass, F the fifth above it, 1 to 4 the chord upwards; several may share a cell ("B3").
    /// One pattern is drawn for each bar: calm ones while the tune is busy, lively ones while it rests. So write the
    /// tune before its accompaniment.
    /// </summary>
    public Section Broken(Player player, double force, int low, int high, params string[] patterns)
    {
        int[]? voicing = null;
        for (var bar = 0; bar < bars; bar++)
        {
            var words = song.Chance.Pick(Fitting(patterns, _tuneNotes[bar]));
            for (var i = 0; i < song.CellsPerBar; i++)
            {
                var cell = bar * song.CellsPerBar + i;
                var chord = chords.Last(c => c.Cell <= cell);
                if (i == 0 || chord.Cell == cell) voicing = VoiceLeading.Next(chord, voicing, 4, low, high);
                foreach (var mark in words[i % words.Length])
                {
                    if (mark is '.' or '-') continue;
                    var bass = Lowest(chord.Bass, low - 12);
                    var key = mark switch { 'B' => bass, 'F' => bass + 7, _ => voicing![mark - '1'] };
                    player.Write(start + cell, chord.End - cell, key, force * (mark == 'B' ? 1 : 0.85));
                }
            }
        }
        return this;
    }

    private static string[][] Fitting(string[] patterns, int tuneNotes)
    {
        var byNotes = patterns.Select(Notation.Words).OrderBy(words => words.Count(word => word != ".")).ToArray();
        var half = (byNotes.Length + 1) / 2;
        return tuneNotes >= 4 ? byNotes[..half] : tuneNotes <= 1 ? byNotes[^half..] : byNotes;
    }

    /// <summary>Long chords; a voice that has the same note in the next chord simply holds it.</summary>
    public Section Hold(Player player, double force, int voices, int low, int high)
    {
        int[]? before = null;
        var sounding = new Dictionary<int, (double From, double Length)>();
        foreach (var chord in chords)
        {
            var keys = VoiceLeading.Next(chord, before, voices, low, high);
            foreach (var (key, note) in sounding.Where(s => !keys.Contains(s.Key)).ToList())
            {
                player.Write(start + note.From, note.Length, key, force);
                sounding.Remove(key);
            }
            foreach (var key in keys)
                sounding[key] = sounding.TryGetValue(key, out var held) ? (held.From, held.Length + chord.Length) : (chord.Cell, chord.Length);
            before = keys;
        }
        foreach (var (key, note) in sounding) player.Write(start + note.From, note.Length, key, force);
        return this;
    }

    /// <summary>Words: R root, F fifth, O octave, A a step towards the next root; "-" holds.</summary>
    public Section Bass(Player player, string pattern, int low, double force = 0.75)
    {
        var words = Notation.Words(pattern);
        for (var cell = 0; cell < bars * song.CellsPerBar; cell++)
        {
            var word = words[cell % words.Length];
            if (word is "." or "-") continue;
            var length = 1;
            while (cell % words.Length + length < words.Length && words[cell % words.Length + length] == "-") length++;
            var chord = chords.Last(c => c.Cell <= cell);
            var root = Lowest(chord.Bass, low);
            var key = word[0] switch
            {
                'R' => root,
                'O' => root + 12,
                'F' => chord.Has(root + 7) ? root + 7 : root + 12,
                'A' => Approach(cell, chord, root, low),
                _ => throw new FormatException($"No such bass word: {word}"),
            };
            player.Write(start + cell, length, key, word[0] == 'R' ? force : force * 0.85);
        }
        return this;
    }

    /// <summary>Short chords in a rhythm. Words: X strong, x light.</summary>
    public Section Strike(Player player, string pattern, int voices, int low, int high, double force = 0.7)
    {
        var words = Notation.Words(pattern);
        int[]? voicing = null;
        Chord? current = null;
        for (var cell = 0; cell < bars * song.CellsPerBar; cell++)
        {
            var chord = chords.Last(c => c.Cell <= cell);
            if (chord != current) voicing = VoiceLeading.Next(current = chord, voicing, voices, low, high);
            var word = words[cell % words.Length];
            if (word is "." or "-") continue;
            foreach (var key in voicing!) player.Write(start + cell, 0.7, key, word == "X" ? force : force * 0.7);
        }
        return this;
    }

    /// <summary>Words: D deep, d deep and soft, T rim, t rim and soft, b brush. Bars between "|" follow each other.</summary>
    public Section Drum(Player player, double force, string pattern)
    {
        var words = Notation.Bars(pattern).SelectMany(Notation.Words).ToArray();
        for (var cell = 0; cell < bars * song.CellsPerBar; cell++)
        {
            var (stroke, strength) = words[cell % words.Length] switch
            {
                "D" => (FrameDrum.Deep, 1.0),
                "d" => (FrameDrum.Deep, 0.6),
                "T" => (FrameDrum.Rim, 0.9),
                "t" => (FrameDrum.Rim, 0.5),
                "b" => (FrameDrum.Brush, 0.5),
                _ => (-1, 0),
            };
            if (stroke >= 0) player.Write(start + cell, 1, stroke, force * strength);
        }
        return this;
    }

    /// <summary>Blows on one thing of one pitch: an anvil, a bell. Any word but "." is a blow.</summary>
    public Section Strokes(Player player, string pattern, int key, double force)
    {
        var words = Notation.Bars(pattern).SelectMany(Notation.Words).ToArray();
        for (var cell = 0; cell < bars * song.CellsPerBar; cell++)
            if (words[cell % words.Length] != ".") player.Write(start + cell, 1, key, force);
        return this;
    }

    /// <summary>A scale step to the next root; where it would rub against the chord, the fifth steps in.</summary>
    private int Approach(int cell, Chord chord, int root, int low)
    {
        var next = chords.FirstOrDefault(c => c.Cell > cell) ?? chords[0];
        var target = Lowest(next.Bass, low);
        var from = target >= root ? -1 : 1;
        for (var key = target + from; ; key += from)
            if (song.InScale(key)) return chord.Has(key + 1) || chord.Has(key + 11) ? root + 7 : key;
    }

    private static int Lowest(int pitchClass, int low) => low + ((pitchClass - low) % 12 + 12) % 12;
}
