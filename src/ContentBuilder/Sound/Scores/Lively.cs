/*
 * Composes four songs, each from its seed, by choosing players and then writing sections one after
 * another. Each method takes the same path: a Song with scale, metre and pace, players with their
 * levels, pattern strings, then chained calls that write parts for those players. Sections sound
 * in the order of the calls, since each starts at the cell where the last one ended, and the parts
 * of one chain sound together. Rendering sets each player's whole track to that player's loudness,
 * so the forces given here shape the contrast between sections more than the balance between
 * players.
 */
using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Music;

namespace Ostrel.ContentBuilder.Sound.Scores;

/// <summary>The pieces with a beat: town by day, smithy, travel map, fight.</summary>
public static class Lively
{
    /// <summary>
    /// Six cells a bar in beats of three: at 62 beats a minute a cell lasts 60 / (62 * 3) = 0.323 s
    /// and a bar 1.94 s. The nine sections hold 60 bars, and the default breath of 0.05 adds 0.3
    /// cells to each section, so the loop runs (360 + 2.7) * 0.323 = 117 s.
    /// </summary>
    public static Song TownDay(int seed)
    {
        // The song keeps the scale as a set of pitch classes, so the order of the names has no
        // effect; what counts is that C is in it and C# is not.
        var song = new Song("town-day", "D E F# G A B C", 6, 3, 62, seed) { Room = new(1.5), RoomLevel = -12 };
        // A player's place in the song's list seeds both its timing errors and its sound, so a
        // player added in the middle changes the performance of those after it.
        var flute = song.Player(Band.Flute, -22.5, 0.1);
        var reed = song.Player(Band.Reed, -23.5, 0.25);
        var dulcimer = song.Player(Band.Dulcimer, -24.5, 0.3);
        var lute = song.Player(Band.Lute, -24.5, -0.2);
        var strings = song.Player(Band.Strings, -32);
        var bass = song.Player(Band.Bass, -28.5);
        var drum = song.Player(Band.Drum, -32, 0.1, 0.8, 0.005);

        // Each pattern has six marks, one for each cell of the bar, so a change of metre needs new
        // patterns.
        string[] stroll = ["B . 2 3 . 2", "B . 1 3 . 4", "B . 2 3 2 1", "B 1 2 3 . 2"];
        const string step = "D . t . . t | D . t T . b", pause = "d . . . . t";
        var (a, b, c) = (Themes.TownDay, Themes.TownDayLane, Themes.TownDayWell);
        // Drawn from the song's own generator before any section is written: the same seed gives
        // the same instrument, and some seeds let the flute play the tune twice running.
        var second = song.Chance.Pick([flute, dulcimer]);

        song.Section("D | C | G | D").Broken(lute, 0.55, 57, 74, stroll).Drum(drum, 0.4, pause);
        song.Section(a.Chords).Melody(flute, a.Tune, 0.6).Broken(lute, 0.6, 57, 74, stroll).Bass(bass, "R - - F - -", 38).Drum(drum, 0.5, step);
        song.Section(a.Chords).Melody(second, a.Tune, 0.65, graces: 0.35).Broken(lute, 0.6, 57, 74, stroll).Hold(strings, 0.4, 3, 50, 67)
            .Bass(bass, "R - - F - A", 38).Drum(drum, 0.55, step);
        song.Section("G | D | C | D").Broken(lute, 0.5, 57, 74, stroll).Drum(drum, 0.35, pause);
        song.Section(b.Chords).Melody(reed, b.Tune, 0.55, -12).Broken(lute, 0.5, 57, 74, stroll).Hold(strings, 0.45, 3, 50, 67)
            .Bass(bass, "R - - - - -", 38).Drum(drum, 0.35, pause);
        // Bass, strings and reed are silent here, so the return of the first tune in the next
        // section brings in all three at once.
        song.Section(c.Chords).Melody(dulcimer, c.Tune, 0.6).Broken(lute, 0.5, 55, 72, "B . 1 2 . 1", "B . 2 1 . 2").Drum(drum, 0.35, "d . t . . t");
        song.Section(a.Chords).Melody(flute, a.Tune, 0.65, graces: 0.4).Below(reed, a.Tune, 0.45).Broken(lute, 0.6, 57, 74, stroll)
            .Hold(strings, 0.45, 3, 50, 67).Bass(bass, "R - - F - A", 38).Drum(drum, 0.55, step);
        song.Section(b.Chords).Melody(flute, b.Tune, 0.5, graces: 0.2).Broken(lute, 0.55, 57, 74, stroll)
            .Hold(strings, 0.45, 3, 50, 67).Bass(bass, "R - - F - -", 38).Drum(drum, 0.4, step);
        // The opening ended on D, this one ends on Am, so the loop passes from Am back to the
        // first D.
        song.Section("D | C | G | Am").Broken(lute, 0.5, 57, 74, stroll).Drum(drum, 0.35, pause);
        return song;
    }

    /// <summary>
    /// Breathing is 0, so At adds nothing at the ends of sections and each of the 44 bars lasts the
    /// same 8 * 60 / (92 * 2) = 2.61 s.
    /// </summary>
    public static Song Smithy(int seed)
    {
        var song = new Song("smithy", "A B C D E F# G", 8, 2, 92, seed) { Room = new(0.9, 0.45, 0.8, 0.008), RoomLevel = -12, Breathing = 0 };
        var dulcimer = song.Player(Band.Dulcimer, -23, 0.2);
        var reed = song.Player(Band.Reed, -23.5, -0.15);
        var viol = song.Player(Band.Viol, -24, 0.1);
        var lute = song.Player(Band.Lute, -25, -0.3);
        var bass = song.Player(Band.Bass, -27);
        var drum = song.Player(Band.Drum, -30, 0, 0.8, 0.005);
        // A wet of 1.5 raises only the anvil's share of the echo, because the room's answer as a
        // whole is set to RoomLevel afterwards. The timing error is cut off at 2.5 * 0.004 = 0.01
        // s.
        var anvil = song.Player(Band.Anvil, -38, 0.4, 1.5, 0.004);

        string[] work = ["B . 2 . 3 . 2 1", "B . 2 3 . 2 3 .", "B . 1 . 3 . 2 ."];
        const string swing = "D . t . D . t b | D . t D . . T .";
        // Two bars: a stroke on cell 4, the third beat, and in the second bar one more on cell 6,
        // the fourth. Both cells start a beat, so Perform gives them the 0.93 accent and not the
        // 0.8 of a note between beats.
        const string hammer = ". . . . 1 . . . | . . . . 1 . 1 .";
        const int iron = 88; // E6: a good note over every chord of the tune
        var (a, b) = (Themes.Smithy, Themes.SmithyBellows);

        song.Section("Am | D | Am | G").Broken(lute, 0.5, 55, 72, work).Drum(drum, 0.5, swing).Strokes(anvil, hammer, iron, 0.4);
        song.Section(a.Chords).Melody(dulcimer, a.Tune, 0.6).Broken(lute, 0.5, 55, 72, work).Bass(bass, "R - - R F - - -", 36)
            .Drum(drum, 0.55, swing).Strokes(anvil, hammer, iron, 0.4);
        song.Section(a.Chords).Melody(reed, a.Tune, 0.55, graces: 0.3).Broken(lute, 0.55, 55, 72, work).Bass(bass, "R - - R F - A -", 36)
            .Drum(drum, 0.6, swing).Strokes(anvil, hammer, iron, 0.45);
        // The dulcimer changes from tune to accompaniment. Both roles are measured as one track
        // with one gain, so it is the force of 0.4 against 0.6 that keeps its broken chords below
        // its own melody.
        song.Section(b.Chords).Melody(viol, b.Tune, 0.6, -12).Broken(dulcimer, 0.4, 60, 77, work).Bass(bass, "R - - - F - - -", 36)
            .Drum(drum, 0.4, "D . . . t . . b");
        song.Section(a.Chords).Melody(dulcimer, a.Tune, 0.65, graces: 0.2).Below(viol, a.Tune, 0.45).Broken(lute, 0.55, 55, 72, work)
            .Bass(bass, "R - - R F - A -", 36).Drum(drum, 0.6, swing).Strokes(anvil, hammer, iron, 0.45);
        song.Section("Am | D | Am | Em | Am | D | G | Am").Broken(lute, 0.5, 55, 72, work).Bass(bass, "R - - - F - - -", 36).Drum(drum, 0.45, swing);
        return song;
    }

    /// <summary>
    /// A cell lasts 60 / (100 * 2) = 0.3 s and a bar 2.4 s; the breath of 0.03 stretches the last
    /// bar of each section to 2.47 s.
    /// </summary>
    public static Song Travel(int seed)
    {
        var song = new Song("travel", "G A B C D E F", 8, 2, 100, seed) { Room = new(2.4, Size: 1.2), RoomLevel = -10, Breathing = 0.03 };
        var viol = song.Player(Band.Viol, -22.5, 0.15);
        var flute = song.Player(Band.Flute, -22.5, -0.1, 1.3);
        var lute = song.Player(Band.Lute, -24.5, -0.25);
        var harp = song.Player(Band.Harp, -27, 0.25);
        var strings = song.Player(Band.Strings, -29);
        var bass = song.Player(Band.Bass, -28);
        var drum = song.Player(Band.Drum, -31, 0, 1, 0.005);

        string[] road = ["B . 2 3 . 2 4 .", "B . 2 3 . 2 3 2", "B . 1 3 . 2 3 ."];
        string[] hills = ["B 1 2 3 4 3 2 1", "B . 2 . 4 . 3 ."];
        const string walk = "D . . t . . t . | D . . t . . T b";
        var (a, b) = (Themes.Travel, Themes.TravelHills);

        song.Section("G | F | C | G").Broken(lute, 0.55, 55, 72, road).Drum(drum, 0.45, walk);
        song.Section(a.Chords).Melody(viol, a.Tune, 0.6, -12).Broken(lute, 0.55, 55, 72, road).Bass(bass, "R - - F - - R -", 36).Drum(drum, 0.5, walk);
        song.Section(a.Chords).Melody(flute, a.Tune, 0.6, graces: 0.3).Broken(lute, 0.55, 55, 72, road).Hold(strings, 0.5, 4, 48, 69)
            .Bass(bass, "R - - F - - A -", 36).Drum(drum, 0.55, walk);
        song.Section(b.Chords).Melody(viol, b.Tune, 0.6, -12).Broken(harp, 0.5, 60, 79, hills).Hold(strings, 0.5, 3, 50, 67)
            .Bass(bass, "R - - - - - - -", 36);
        song.Section(b.Chords).Melody(flute, b.Tune, 0.55, graces: 0.2).Broken(harp, 0.5, 60, 79, hills).Hold(strings, 0.55, 4, 48, 69)
            .Bass(bass, "R - - - F - - -", 36).Drum(drum, 0.4, "D . . . . . t .");
        song.Section(a.Chords).Melody(flute, a.Tune, 0.65, graces: 0.3).Below(viol, a.Tune, 0.5).Broken(lute, 0.55, 55, 72, road)
            .Hold(strings, 0.55, 4, 48, 69).Bass(bass, "R - - F - - A -", 36).Drum(drum, 0.6, walk);
        // The opening chords again, ending on G, so the chord stays the same across the join of
        // the loop.
        song.Section("G | F | C | G").Broken(lute, 0.5, 55, 72, road).Drum(drum, 0.45, walk).Hold(strings, 0.35, 3, 50, 67);
        return song;
    }

    /// <summary>
    /// At 138 beats a minute a cell lasts 0.217 s, and with no breath the 56 bars run 97 s in
    /// strict time.
    /// </summary>
    public static Song Fight(int seed)
    {
        var song = new Song("fight", "E F# G A B C# D", 8, 2, 138, seed) { Room = new(1.4, 0.4), RoomLevel = -13, Breathing = 0 };
        var viol = song.Player(Band.Viol, -22, 0.1);
        var reed = song.Player(Band.Reed, -23, -0.15);
        // Two players share one kind of instrument. Notes, level and timing belong to the player,
        // so the deep drive and the higher pushes are measured and balanced apart.
        var low = song.Player(Band.ShortBows, -25.5, 0, 0.7, 0.004);
        var bows = song.Player(Band.ShortBows, -27, 0, 0.8, 0.004);
        var strings = song.Player(Band.Strings, -29);
        var drum = song.Player(Band.Drum, -28.5, 0.1, 0.8, 0.004);
        var great = song.Player(Band.WarDrum, -28, 0, 1, 0.003);

        // The capitals of drive stand on cells 0, 3 and 6, a grouping of 3 + 3 + 2 against beats
        // of two cells, and push and deep strike on those cells too. In steady they stand on cells
        // 0 and 4, the first and third beats.
        const string drive = "X x x X x x X x", push = "X . . X . . x .", steady = "X x x x X x x x";
        const string hands = "T b t T b t T b | T b t T b t T T", deep = "D . . D . . D . | D . . D . . d d";
        var (a, b) = (Themes.Fight, Themes.FightCharge);

        song.Section("Em | Em | D | Em").Strike(low, drive, 1, 40, 52).Drum(drum, 0.5, hands).Drum(great, 0.7, deep);
        song.Section(a.Chords).Melody(viol, a.Tune, 0.65).Strike(low, drive, 1, 40, 52).Strike(bows, push, 3, 55, 71, 0.5)
            .Drum(drum, 0.5, hands).Drum(great, 0.7, deep);
        song.Section(a.Chords).Melody(reed, a.Tune, 0.65, graces: 0.2).Below(viol, a.Tune, 0.5).Strike(low, drive, 1, 40, 52)
            .Strike(bows, push, 3, 55, 71, 0.55).Drum(drum, 0.55, hands).Drum(great, 0.75, deep);
        song.Section(b.Chords).Melody(viol, b.Tune, 0.7).Hold(strings, 0.5, 4, 50, 69).Strike(low, steady, 1, 40, 52)
            .Drum(great, 0.7, "D . . . . . d .");
        // Four bars without a tune or the great drum keep the two passes of the charge theme
        // apart.
        song.Section("Em | Em | D | Em").Strike(low, drive, 1, 40, 52, 0.55).Drum(drum, 0.45, hands);
        song.Section(b.Chords).Melody(reed, b.Tune, 0.6).Below(viol, b.Tune, 0.5).Hold(strings, 0.55, 4, 50, 69)
            .Strike(low, drive, 1, 40, 52).Drum(drum, 0.5, hands).Drum(great, 0.7, deep);
        song.Section(a.Chords).Melody(viol, a.Tune, 0.7, graces: 0.25).Melody(reed, a.Tune, 0.5).Strike(low, drive, 1, 40, 52)
            .Strike(bows, push, 3, 55, 71, 0.55).Drum(drum, 0.55, hands).Drum(great, 0.75, deep);
        // Eight bars without a tune, ending on Bm, from which the loop goes back to the Em of the
        // opening.
        song.Section("Em | D | A | Em | Em | D | A | Bm").Strike(low, drive, 1, 40, 52, 0.6).Strike(bows, push, 3, 55, 71, 0.5).Drum(great, 0.6, deep);
        return song;
    }
}
