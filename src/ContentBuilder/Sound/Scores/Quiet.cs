/*
 * Composes three slow songs in which broken chords and held voices carry the tunes, and only the
 * launch piece has a drum. Each method builds a Song, adds its players, writes the sections in the
 * order they sound and returns it unrendered. The sections must be complete before the song is
 * rendered, because its length and the moment of each note are worked out from the whole list.
 */
using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Music;

namespace Ostrel.ContentBuilder.Sound.Scores;

/// <summary>The calm pieces: launch screen, town at dusk, magic tower.</summary>
public static class Quiet
{
    /// <summary>
    /// A bar lasts 8 * 60 / (76 * 2) = 3.16 s. The 40 bars grow by adding players: harp and
    /// strings, then viol, then flute with bass, then voices and drum at the second theme, and
    /// bells at the last return of the first.
    /// </summary>
    public static Song Launch(int seed)
    {
        var song = new Song("launch", "D E F G A B C", 8, 2, 76, seed) { Room = new(2.8, Size: 1.15), RoomLevel = -9 };
        var viol = song.Player(Band.Viol, -23, 0.2);
        var flute = song.Player(Band.Flute, -22.5, -0.1, 1.2);
        // A loose of 0.009 lets a note stray by at most 2.5 * 0.009 = 0.0225 s. That stays inside
        // the song's lead of 0.03 s, so a note at cell 0 cannot start before the file does.
        var harp = song.Player(Band.Harp, -25, -0.15, loose: 0.009);
        var strings = song.Player(Band.Strings, -29, wet: 1.2);
        var voices = song.Player(Band.Voices, -31, wet: 1.5);
        var bass = song.Player(Band.Bass, -29);
        var bells = song.Player(Band.Bells, -34, 0.3, 1.5);
        var drum = song.Player(Band.GreatDrum, -34, wet: 1.4);

        string[] ripple = ["B . 1 2 3 . 2 .", "B . 1 3 2 . 3 .", "B . 2 . 3 . 4 2", "B . 1 2 4 . 3 ."];
        string[] wide = ["B F 1 2 3 4 3 2", "B F 1 3 2 4 3 1", "B . 1 2 3 . 4 ."];
        // Opens and closes the piece, so the join of the loop goes from Am to Dm, just as the
        // opening goes into the first theme.
        const string doorway = "Dm | C | G | Am";
        var (a, b) = (Themes.Launch, Themes.LaunchHope);

        song.Section(doorway).Broken(harp, 0.55, 57, 76, ripple).Hold(strings, 0.35, 3, 50, 67);
        song.Section(a.Chords).Melody(viol, a.Tune, 0.45, -12).Broken(harp, 0.5, 57, 76, ripple).Hold(strings, 0.35, 3, 50, 67);
        song.Section(a.Chords).Melody(flute, a.Tune, 0.55, graces: 0.2).Broken(harp, 0.6, 57, 76, ripple)
            .Hold(strings, 0.5, 4, 48, 69).Bass(bass, "R - - - F - - -", 38);
        song.Section(b.Chords).Melody(flute, b.Tune, 0.75).Broken(harp, 0.65, 57, 76, wide)
            .Hold(strings, 0.6, 4, 48, 69).Hold(voices, 0.5, 3, 57, 74).Bass(bass, "R - - - F - A -", 38)
            .Drum(drum, 0.6, "D . . . . . . . | . . . . . . d .");
        // The bells play in this section only, so the player's -34 is measured on these bars
        // alone.
        song.Section(a.Chords).Melody(flute, a.Tune, 0.75, graces: 0.35).Below(viol, a.Tune, 0.55).Broken(harp, 0.6, 57, 76, wide)
            .Broken(bells, 0.5, 74, 91, "1 . . . 3 . . .", "2 . . . . . . .").Hold(strings, 0.6, 4, 48, 69)
            .Hold(voices, 0.45, 3, 57, 74).Bass(bass, "R - - - F - - -", 38).Drum(drum, 0.5, "D . . . . . . . | . . . . . . . .");
        song.Section(doorway).Broken(harp, 0.5, 57, 76, ripple).Hold(strings, 0.4, 3, 50, 67);
        return song;
    }

    /// <summary>The launch tune comes home: the same call and the same falling steps, as a lullaby in three.</summary>
    public static Song TownDusk(int seed)
    {
        // Three beats of two cells, so beats start at cells 0, 2 and 4. The breath of 0.08
        // stretches the last bar of a section from 2.43 s to 2.63 s.
        var song = new Song("town-dusk", "D E F G A B C", 6, 2, 74, seed) { Room = new(2.2), RoomLevel = -10, Breathing = 0.08 };
        var viol = song.Player(Band.Viol, -23.5, 0.15);
        var flute = song.Player(Band.Flute, -23.5, -0.2, 1.3);
        // The loosest player here: 2.5 * 0.010 = 0.025 s early at worst, which leaves 0.005 s of
        // the lead.
        var harp = song.Player(Band.Harp, -24.5, -0.1, loose: 0.010);
        var strings = song.Player(Band.Strings, -31);
        var bass = song.Player(Band.Bass, -30);

        string[] lullaby = ["B . 1 . 3 .", "B . 2 . 3 2", "B . 1 2 3 .", "B . 1 . 2 ."];
        var (a, b) = (Themes.TownDusk, Themes.TownDuskWindow);

        song.Section("Dm | Am | G | Am").Broken(harp, 0.5, 57, 74, lullaby);
        song.Section(a.Chords).Melody(viol, a.Tune, 0.55, -12).Broken(harp, 0.5, 57, 74, lullaby);
        song.Section(a.Chords).Melody(flute, a.Tune, 0.5, graces: 0.25).Broken(harp, 0.5, 57, 74, lullaby).Hold(strings, 0.4, 3, 50, 67);
        song.Section(b.Chords).Melody(viol, b.Tune, 0.6, -12).Broken(harp, 0.55, 57, 74, lullaby).Hold(strings, 0.45, 3, 50, 67)
            .Bass(bass, "R - - - F -", 38);
        song.Section(a.Chords).Melody(flute, a.Tune, 0.5, graces: 0.3).Below(viol, a.Tune, 0.4).Broken(harp, 0.5, 57, 74, lullaby)
            .Hold(strings, 0.45, 3, 50, 67).Bass(bass, "R - - - - -", 38);
        // Starts and ends on Dm, the chord of the opening, so the harmony holds still across the
        // join of the loop.
        song.Section("Dm | C | G | Am | Dm | C | Am | Dm").Broken(harp, 0.45, 57, 74, lullaby).Hold(strings, 0.3, 3, 50, 67);
        return song;
    }

    /// <summary>
    /// The echo is set only 7 dB under the players, closer than the 9 and 10 dB of the other two
    /// calm pieces.
    /// </summary>
    public static Song Tower(int seed)
    {
        var song = new Song("tower", "C D E F# G A B", 6, 2, 68, seed) { Room = new(4.2, 0.45, 1.3, 0.03), RoomLevel = -7, Breathing = 0.08 };
        var bells = song.Player(Band.Bells, -23.5, 0.15, 1.2);
        var flute = song.Player(Band.Flute, -24, -0.2, 1.6);
        var harp = song.Player(Band.Harp, -27, -0.25, 1.2, 0.010);
        var voices = song.Player(Band.Voices, -27, wet: 1.4);
        var strings = song.Player(Band.Strings, -30, wet: 1.2);

        string[] drops = ["1 . 3 . . 2", "2 . . 4 . .", "1 . . 3 . .", "3 . 2 . 4 ."];
        string[] spiral = ["B . 1 2 3 4", "B . 2 1 3 2", "B 1 2 3 4 3"];
        var (a, b) = (Themes.Tower, Themes.TowerStars);

        song.Section("C | D/C | Em | D/C").Hold(voices, 0.45, 3, 55, 72).Broken(harp, 0.45, 60, 79, drops);
        song.Section(a.Chords).Melody(bells, a.Tune, 0.6).Hold(voices, 0.45, 3, 55, 72).Broken(harp, 0.4, 60, 79, drops);
        song.Section(b.Chords).Melody(flute, b.Tune, 0.5).Hold(voices, 0.5, 4, 52, 72).Broken(harp, 0.5, 57, 76, spiral)
            .Hold(strings, 0.4, 2, 43, 57);
        // The bells get one gain for the whole song, so this figure stays behind their tune only
        // through its force, 0.35 against 0.6.
        song.Section("C | D/C | C | D/C").Hold(voices, 0.4, 3, 55, 72).Broken(bells, 0.35, 72, 91, drops);
        song.Section(a.Chords).Melody(bells, a.Tune, 0.6).Below(flute, a.Tune, 0.4).Hold(voices, 0.5, 4, 52, 72)
            .Broken(harp, 0.5, 57, 76, spiral).Hold(strings, 0.4, 2, 43, 57);
        // There is no closing section: the second theme ends on C, and the loop opens on C.
        song.Section(b.Chords).Melody(bells, b.Tune, 0.5).Hold(voices, 0.45, 3, 55, 72).Broken(harp, 0.45, 60, 79, drops);
        return song;
    }
}
