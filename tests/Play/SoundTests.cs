/*
 * Plays generated sine tones through a Mixer without a device and judges the samples it mixes.
 * Wave packs a tone into a clip, and Hear draws blocks from the mixer, which moves its time on.
 * The order of Hear calls and voice changes is therefore the timeline of a test.
 */
using Ostrel.ContentBuilder.Sound.Signal;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Window.Sound;

namespace Ostrel.Tests.Play;

/// <summary>What the mixer would send to the loudspeakers.</summary>
public sealed class SoundTests
{
    private const int Tone = 440; // hertz: whole waves in half a second
    private const float Loud = 0.5f;

    private readonly List<string> _log = [];
    private readonly Mixer _mixer;

    public SoundTests()
    {
        var log = new Log();
        log.Written += entry => _log.Add(entry.Message);
        _mixer = new(log) { UsesDevice = false };
    }

    [Fact]
    public void A_loop_has_no_seam()
    {
        // Half a second holds 220 whole waves, so the sine runs on unbroken over each seam; 1.6
        // seconds cross three of them.
        _mixer.Play(Wave(0.5), loops: true);
        var heard = Hear(seconds: 1.6);
        // The first tenth of a second is not compared; after it, 0.01 leaves room for what the
        // lossy packing changes.
        for (var i = Mixer.Rate / 10; i < heard.Length; i++)
            Assert.InRange(heard[i].Left - Loud * MathF.Sin(2 * MathF.PI * Tone * i / Mixer.Rate), -0.01f, 0.01f);
    }

    [Fact]
    public void No_change_of_loudness_makes_a_click()
    {
        var voice = _mixer.Play(Wave(3));
        Action[] changes = [() => voice.Volume = 0.2f, voice.Pause, voice.Resume, () => voice.Pan = -1, () => voice.Volume = 1, voice.Stop];
        var heard = new List<(float Left, float Right)>(Hear(0.1));
        foreach (var change in changes)
        {
            change();
            heard.AddRange(Hear(0.1));
        }
        Assert.Equal(default, heard[^1]);
        // A sine of height Loud moves by at most Loud * 2π * Tone / Rate from one sample to the
        // next. The factor 1.3 is slack; a volume that jumped at once would exceed it.
        const float steepest = 1.3f * Loud * 2 * MathF.PI * Tone / Mixer.Rate;
        for (var i = 1; i < heard.Count; i++) Assert.InRange(heard[i].Left - heard[i - 1].Left, -steepest, steepest);
    }

    [Fact]
    public void Pitch_shortens_pan_chooses_a_side_and_a_pause_keeps_the_place()
    {
        // At double pitch 0.4 seconds last 0.2. Hearing 0.1, then 0.05 after the pause, leaves
        // 0.05, which the final 0.1 uses up; the 5 paused seconds cost nothing.
        var voice = _mixer.Play(Wave(0.4), pitch: 2, pan: 1);
        Hear(0.1);
        voice.Pause();
        Hear(5);
        Assert.True(voice.IsPlaying);
        voice.Resume();
        var rest = Hear(0.05);
        Assert.All(rest, sample => Assert.Equal(0, sample.Left));
        Assert.InRange(rest.Max(sample => sample.Right), Loud * 0.9f, Loud * 1.1f);
        Assert.True(voice.IsPlaying);
        Hear(0.1);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void A_damaged_sound_is_silence_and_one_line_in_the_log()
    {
        var wave = Wave(0.5);
        var damaged = new SoundClip("bell", wave.Data[..^100], 1);
        Assert.False(_mixer.Play(damaged).IsPlaying);
        // A refused clip still gives a voice that takes calls, and playing it again must add no
        // second line.
        _mixer.Play(damaged).FadeTo(0, TimeSpan.Zero);
        Assert.Contains("\"bell\"", Assert.Single(_log));
    }

    private static SoundClip Wave(double seconds)
    {
        var sound = new Stereo((int)(seconds * Stereo.Rate));
        for (var i = 0; i < sound.Frames; i++) sound.Left[i] = sound.Right[i] = Loud * MathF.Sin(2 * MathF.PI * Tone * i / Stereo.Rate);
        return new("wave", Qoa.Pack(sound), (float)seconds);
    }

    private (float Left, float Right)[] Hear(double seconds)
    {
        var block = new float[Mixer.Rate / 100 * 2];
        var heard = new List<(float, float)>();
        // Blocks are 10 ms long, so the time is rounded up to whole blocks; the half frame keeps a
        // rounding error in the product from adding one more.
        while (heard.Count < seconds * Mixer.Rate - 0.5)
        {
            _mixer.Mix(block);
            for (var i = 0; i < block.Length; i += 2) heard.Add((block[i], block[i + 1]));
        }
        return [.. heard];
    }
}
