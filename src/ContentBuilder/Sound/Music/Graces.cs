namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>What a folk player adds when a tune comes round again.</summary>
public sealed class Graces(Song song, double share)
{
    public List<Written> Add(List<Written> tune)
    {
        var played = new List<Written>();
        for (var i = 0; i < tune.Count; i++)
        {
            var note = tune[i];
            var next = i + 1 < tune.Count ? tune[i + 1] : default;
            var joined = next.Key > 0 && Math.Abs(note.Cell + note.Length - next.Cell) < 1e-6;
            if (joined && note.Length >= 2 && song.Chance.Next() < share && Between(note.Key, next.Key) is { } passing)
            {
                played.Add(note with { Length = note.Length - 1 });
                played.Add(new(note.Cell + note.Length - 1, 1, passing));
            }
            else if (note.Length >= 2 && i > 0 && tune[i - 1].Key != note.Key && song.Chance.Next() < share * 0.6)
            {
                // A "cut": the next note of the scale, touched for a moment before the main one.
                const double touch = 0.22;
                played.Add(new(note.Cell, touch, Above(note.Key)));
                played.Add(note with { Cell = note.Cell + touch, Length = note.Length - touch });
            }
            else played.Add(note);
        }
        return played;
    }

    /// <summary>The one scale note that fills a third; nothing for other distances.</summary>
    private int? Between(int from, int to)
    {
        if (Math.Abs(to - from) is < 3 or > 4) return null;
        var inside = Enumerable.Range(Math.Min(from, to) + 1, Math.Abs(to - from) - 1).Where(song.InScale).ToArray();
        return inside.Length == 1 ? inside[0] : null;
    }

    private int Above(int key)
    {
        do key++;
        while (!song.InScale(key));
        return key;
    }
}
