/*
 * Chooses the keys on which a group of voices sounds a chord. Next lists the chord's keys in
 * range, Choices turns them into every ascending set of the wanted size, and Cost prices each set
 * by its spread, its missing or doubled tones and its movement from the chord before; the cheapest
 * wins. Nothing is kept between calls, so a caller joins one chord to the next by passing the last
 * result back in.
 */
namespace Ostrel.ContentBuilder.Sound.Music;

/// <summary>Sets chords as a small choir would sing them: everyone moves as little as can be, no two in hollow step.</summary>
public static class VoiceLeading
{
    /// <summary>
    /// A given before needs at least as many keys as voices; null prices the chord on its own.
    /// </summary>
    public static int[] Next(Chord chord, int[]? before, int voices, int low, int high)
    {
        var keys = Enumerable.Range(low, high - low + 1).Where(chord.Has).ToArray();
        int[]? best = null;
        var bestCost = double.MaxValue;
        foreach (var choice in Choices(keys, voices, 0))
        {
            var cost = Cost(chord, choice, before, (low + high) / 2.0);
            // On a tie the first choice found stays, and choices come in rising order.
            if (cost >= bestCost) continue;
            bestCost = cost;
            best = choice;
        }
        return best ?? throw new InvalidOperationException($"No room for {chord.Name} between {low} and {high}");
    }

    private static IEnumerable<int[]> Choices(int[] keys, int count, int from)
    {
        if (count == 0)
        {
            yield return [];
            yield break;
        }
        // Stops while enough keys remain: four keys and a count of 3 allow only the starts 0 and
        // 1.
        for (var i = from; i <= keys.Length - count; i++)
            foreach (var rest in Choices(keys, count - 1, i + 1))
                yield return [keys[i], .. rest];
    }

    private static double Cost(Chord chord, int[] choice, int[]? before, double middle)
    {
        var cost = 0.6 * Math.Abs(choice.Average() - middle);
        for (var tone = 0; tone < chord.Tones.Length; tone++)
        {
            var times = choice.Count(key => key % 12 == chord.Tones[tone]);
            if (times == 0) cost += tone == 1 ? 14 : tone == 0 ? 9 : 3;
            if (times > 1 && tone == 1) cost += 4; // a doubled third sounds thick
        }
        for (var i = 1; i < choice.Length; i++)
        {
            var gap = choice[i] - choice[i - 1];
            if (gap > 9) cost += gap - 9;
            if (gap < 4 && choice[i] < 55) cost += 6; // close notes growl in the low range
        }
        if (before is null) return cost;
        for (var i = 0; i < choice.Length; i++)
        {
            cost += Math.Abs(choice[i] - before[i]);
            // Keys 50 and 57 moving to 52 and 59 stay 7 apart, so they pay this 7 on top of 4 for
            // the movement.
            for (var k = i + 1; k < choice.Length; k++)
                if (Hollow(before[k] - before[i]) && choice[k] - choice[i] == before[k] - before[i] && choice[i] != before[i])
                    cost += 7; // parallel fifths or octaves
        }
        return cost;
    }

    private static bool Hollow(int interval) => interval % 12 is 0 or 7;
}
