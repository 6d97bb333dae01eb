/*
 * Songs are searched for notes that grate on each other, and the table of sounds is compared with
 * the tunes that exist. The first test runs once for each listed song and names the bars where two
 * notes clash.
 */
using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Sound;
using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Music;
using Ostrel.ContentBuilder.Sound.Scores;

namespace Ostrel.Tests.Content.Written;

public class MusicTests
{
    public static TheoryData<string, Song> Songs => new(new Song[]
    {
        Lively.Fight(1), Lively.TownDay(1), Lively.Travel(1), Lively.Smithy(1), Quiet.Launch(1), Quiet.TownDusk(1), Quiet.Tower(1),
    }.Select(song => (song.Name, song)));

    /// <summary>
    /// The songs are enumerated when the test runs, not when tests are discovered.
    /// </summary>
    [Theory(DisableDiscoveryEnumeration = true), MemberData(nameof(Songs))]
    public void No_two_notes_a_semitone_apart_sound_together_for_long(string name, Song song)
    {
        // The order by start is needed below: TakeWhile stops at the first note that begins once
        // the earlier one has ended.
        var notes = song.Players.Where(player => player.Instrument is not (FrameDrum or Struck { Felt: > 1 })).SelectMany(player => player.Notes).OrderBy(note => note.Cell).ToArray();
        // Keys are compared within the octave: 60 and 61 differ by 1, 60 and 71 by 11, 60 and 73
        // by 13, which is 1 again, and all three clash. The time together runs from the later
        // start to the earlier end.
        var clashes =
            from first in Enumerable.Range(0, notes.Length)
            from second in Enumerable.Range(first + 1, notes.Length - first - 1).TakeWhile(i => notes[i].Cell < notes[first].Cell + notes[first].Length)
            let together = song.At(Math.Min(notes[first].Cell + notes[first].Length, notes[second].Cell + notes[second].Length)) - song.At(notes[second].Cell)
            where Math.Abs(notes[first].Key - notes[second].Key) % 12 is 1 or 11 && together >= 0.45
            select $"{name}, bar {(int)(notes[second].Cell / song.CellsPerBar) + 1}";

        Assert.Empty(clashes);
    }

    [Fact]
    public void Every_sound_that_the_game_asks_for_is_made() =>
        Assert.Empty(Sheet.Read("content/sounds.tsv").Rows.Where(row => !Tunes.All.ContainsKey(row["file"])).Select(row => row.Place));
}
