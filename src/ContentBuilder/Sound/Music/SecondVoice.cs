namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>
/// Finds a second voice under a tune, as folk singers do: thirds and sixths, chord notes on the beats, small steps,
/// no hollow parallels. All ways through the tune are weighed and the best one is kept.
/// </summary>
public sealed class SecondVoice(Song song, IReadOnlyList<Chord> chords)
{
    public List<Written> Under(List<Written> tune)
    {
        var ways = new List<Dictionary<int, (double Cost, int From)>>();
        for (var i = 0; i < tune.Count; i++)
        {
            var here = new Dictionary<int, (double, int)>();
            for (var key = tune[i].Key - 10; key <= tune[i].Key - 3; key++)
            {
                if (!song.InScale(key)) continue;
                var cost = Fit(tune[i], key);
                if (i == 0) here[key] = (cost, 0);
                else
                {
                    var (from, way) = ways[i - 1].MinBy(w => w.Value.Cost + Move(tune[i - 1].Key, tune[i].Key, w.Key, key));
                    here[key] = (cost + way.Cost + Move(tune[i - 1].Key, tune[i].Key, from, key), from);
                }
            }
            ways.Add(here);
        }

        var voice = new List<Written>();
        var last = ways[^1].MinBy(w => w.Value.Cost).Key;
        for (var i = tune.Count - 1; i >= 0; i--)
        {
            voice.Add(tune[i] with { Key = last });
            last = ways[i][last].From;
        }
        voice.Reverse();
        return voice;
    }

    private double Fit(Written note, int key)
    {
        var chord = chords.Last(c => c.Cell <= note.Cell);
        var strange = chord.Has(key) ? 0 : note.Cell % song.CellsPerBeat == 0 || note.Length > 1 ? 12 : 2;
        return strange + (note.Key - key) switch { 3 or 4 => 0, 8 or 9 => 0.5, 5 or 7 => 3, _ => 8 };
    }

    private static double Move(int tuneFrom, int tuneTo, int from, int to)
    {
        var step = Math.Abs(to - from);
        var cost = 0.45 * step + (step > 5 ? 3 : 0);
        var hollow = (tuneFrom - from) % 12 is 0 or 7 && tuneFrom - from == tuneTo - to && from != to;
        return cost + (hollow ? 10 : 0);
    }
}
