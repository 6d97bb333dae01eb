/*
 * Checks PathWalker, which moves an object along points in a given time, and SoundSource, which
 * sets volume and pan from its place relative to the camera. Both are driven by turns of known
 * length. The walker reports through events collected in a list, the sound through Ear.
 */
using Ostrel.Engine;
using Ostrel.Engine.Sound;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Space;

public class WayTests
{
    private readonly World _world = new();

    private SceneObject At(float x, float z)
    {
        var made = _world.Stage.Create("point");
        // The points lie at height 7, yet the walker is expected at 0: it keeps its own height.
        made.Transform.Position = new(x, 7, z);
        return made;
    }

    [Fact]
    public void A_walk_takes_its_time_whatever_the_frames_and_tells_of_each_point()
    {
        var walker = _world.Stage.Create("walker").Add<PathWalker>();
        var heard = new List<string>();
        walker.Reached += point => heard.Add($"{point}");
        walker.Arrived += () => heard.Add("there");
        // The way is 3 + 1 long, so 4 seconds make one unit a second. After 3.5 seconds the walker
        // is 0.5 into the second leg.
        walker.Walk([At(0, 0), At(0, 3), At(1, 3)], seconds: 4);
        // The first point is told inside Walk, before a turn.
        Assert.Equal(["0"], heard);
        _world.Turn(1.5);
        Assert.Equal(new(0, 0, 1.5f), walker.Transform.Position);
        Assert.Equal(Vector3.UnitZ, walker.Transform.Forward);
        _world.Turn(2);
        Assert.Equal(new(0.5f, 0, 3), walker.Transform.Position);
        Assert.Equal(1, walker.Transform.Forward.X, 0.001);
        _world.Turn(3);
        Assert.Equal(["0", "1", "2", "there"], heard);

        walker.Walk([At(0, 0), At(0, 3)], seconds: 1);
        _world.Turn(0.5);
        // Stopped halfway, the walker stays at 1.5 and tells neither the next point nor the
        // arrival.
        walker.Stop();
        _world.Turn(1);
        Assert.Equal(1.5f, walker.Transform.Position.Z, 0.001);
        Assert.Equal(["0", "1", "2", "there", "0"], heard);
    }

    [Fact]
    public void A_sound_comes_from_its_side_and_fades_with_the_distance()
    {
        var ear = new Ear();
        _world.Stage.Provide<ISound>(ear);
        _world.Camera(at: new(0, 0, 10), target: default);
        var source = _world.Stage.Create("anvil").Add<SoundSource>();
        source.Clip = new("anvil", [], 1);
        source.Transform.Position = new(40, 0, 10);
        source.Play();
        // Play sets both at once, without a turn. The camera looks to -z, so +x is its right.
        Assert.Equal((0.5f, 1f), (ear.Volume, ear.Pan));
        source.Transform.Position = new(-10, 0, 10);
        _world.Turn();
        Assert.Equal((1f, -1f), (ear.Volume, ear.Pan));
        source.Object.Destroy();
        _world.Turn();
        Assert.False(ear.IsPlaying);
    }

    /// <summary>
    /// Serves as the player and as its one voice, so what the source changes later lands in the
    /// same fields that Play filled.
    /// </summary>
    private sealed class Ear : ISound, IVoice
    {
        public bool IsPlaying { get; private set; }
        public float Volume { get; set; }
        public float Pan { get; set; }
        public float Pitch { get; set; }

        public IVoice Play(SoundClip clip, float volume = 1, float pitch = 1, bool loops = false, float pan = 0)
        {
            (IsPlaying, Volume, Pan) = (true, volume, pan);
            return this;
        }

        public void FadeTo(float volume, TimeSpan time) { }
        public void Pause() { }
        public void Resume() { }
        public void Stop() => IsPlaying = false;
    }
}
