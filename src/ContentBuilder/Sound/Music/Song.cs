using Ostrel.ContentBuilder.Sound.Instruments;
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Music;

public sealed record Played(double Cell, double Length, int Key, double Force, bool Slurred, bool Melody);

/// <summary>
/// One player in the band. <paramref name="loudness"/> in LUFS: tracks are measured and set to it, so the balance
/// holds whatever the instrument or the tune.
/// </summary>
public sealed class Player(Instrument instrument, double loudness, double balance, double wet, double loose)
{
    public readonly List<Played> Notes = [];

    public Instrument Instrument => instrument;
    public double Loudness => loudness;
    public double Balance => balance;
    public double Wet => wet;
    /// <summary>Typical error in seconds of this player's timing.</summary>
    public double Loose => loose;

    public void Write(double cell, double length, int key, double force, bool slurred = false, bool melody = false) =>
        Notes.Add(new(cell, length, key, force, slurred, melody));
}

/// <summary>A looping piece: a grid of cells, a scale, a room, players and sections.</summary>
public sealed class Song(string name, string scale, int cellsPerBar, int cellsPerBeat, double beatsPerMinute, int seed)
{
    /// <summary>The first beat stands a little after the start of the file, so that an early player is not cut off.</summary>
    private const double Lead = 0.03;

    private readonly HashSet<int> _scale = Notation.Words(scale).Select(n => Notation.PitchClass(n, out _)).ToHashSet();
    private double _cells;

    public readonly List<Player> Players = [];
    public readonly List<Section> Sections = [];
    public readonly Chance Chance = new(seed);

    public string Name => name;
    public int CellsPerBar => cellsPerBar;
    public int CellsPerBeat => cellsPerBeat;
    public Room Room { get; init; } = new(1.8);
    /// <summary>How far the room stays under the players, in dB.</summary>
    public double RoomLevel { get; init; } = -10;
    /// <summary>How much the last bar of each section broadens: 0.05 is a breath, 0 is a march.</summary>
    public double Breathing { get; init; } = 0.05;

    public bool InScale(int key) => _scale.Contains(key % 12);

    public Player Player(Instrument instrument, double loudness, double balance = 0, double wet = 1, double loose = 0.006)
    {
        Players.Add(new(instrument, loudness, balance, wet, loose));
        return Players[^1];
    }

    public Section Section(string chords)
    {
        var parsed = Chord.Parse(chords, cellsPerBar);
        var bars = Notation.Bars(chords).Length;
        Sections.Add(new(this, _cells, parsed, bars));
        _cells += bars * cellsPerBar;
        return Sections[^1];
    }

    public double Seconds => At(_cells);

    /// <summary>The moment of a cell: bars are even but for the breath at the end of each section.</summary>
    public double At(double cell)
    {
        var extra = 0.0;
        foreach (var section in Sections)
        {
            var last = section.Start + (section.Bars - 1) * cellsPerBar;
            if (cell > last) extra += Breathing * Math.Min(cell - last, cellsPerBar);
        }
        return (cell + extra) * 60 / (beatsPerMinute * cellsPerBeat);
    }

    public Stereo Render(double loudness)
    {
        var mix = Stereo.OfSeconds(Seconds);
        var toRoom = new Stereo(mix.Frames);
        var track = new Stereo(mix.Frames);
        foreach (var player in Players.Where(p => p.Notes.Count > 0))
        {
            track.Clear();
            player.Instrument.Play(Perform(player), track, new Chance(seed * 211 + Players.IndexOf(player)));
            track.Filter(player.Instrument.Body);
            var gain = Master.Gain(player.Loudness - Loudness.Of(track));
            mix.Add(track, gain, player.Balance);
            toRoom.Add(track, gain * player.Wet, player.Balance);
        }
        var answer = Room.Answer(toRoom);
        mix.Add(answer, Master.Gain(Loudness.Of(mix) + RoomLevel - Loudness.Of(answer)));
        Master.Finish(mix, loudness);
        return mix;
    }

    /// <summary>Written notes as a person plays them: accents of the bar, an arch over four bars, small errors.</summary>
    private List<Note> Perform(Player player)
    {
        var hand = new Chance(seed * 101 + Players.IndexOf(player));
        var notes = new List<Note>(player.Notes.Count);
        foreach (var written in player.Notes.OrderBy(n => n.Cell).ThenBy(n => n.Key))
        {
            var inBar = written.Cell % cellsPerBar;
            var accent = inBar == 0 ? 1 : inBar % cellsPerBeat == 0 ? 0.93 : written.Melody ? 0.9 : 0.8;
            var phrase = written.Cell / (cellsPerBar * 4) % 1;
            var arch = 0.92 + 0.12 * Math.Sin(Math.PI * phrase);
            var force = Math.Clamp(written.Force * accent * arch * (1 + hand.Bell(0.05)), 0.05, 1);
            var start = Lead + At(written.Cell) + (written.Slurred ? 0 : hand.Bell(player.Loose));
            var length = At(written.Cell + written.Length) - At(written.Cell);
            notes.Add(new(start, length, written.Key, force, written.Slurred));
        }
        return player.Instrument is SoloLine ? Articulate(notes) : notes;
    }

    /// <summary>A wind player has one note at a time and lifts the tongue before each that is not slurred.</summary>
    private static List<Note> Articulate(List<Note> notes)
    {
        for (var i = 0; i + 1 < notes.Count; i++)
        {
            var room = notes[i + 1].Start - notes[i].Start;
            if (room > notes[i].Length + 0.03) continue;
            notes[i] = notes[i] with { Length = notes[i + 1].Slurred ? room : room - Math.Min(0.045, room * 0.15) };
        }
        return notes;
    }
}
