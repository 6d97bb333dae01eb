/*
 * Tests background music and interface sounds through the voices that the test client's sound
 * output records. The constructor writes two music bundles before the client starts, and the tests
 * then play them by name. Volumes are checked as the product of the requested volume and the
 * player's setting.
 */
using Ostrel.Client;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Sound;

namespace Ostrel.Tests.Core;

public sealed class MusicTests : IDisposable
{
    private static readonly byte[] Second = [.. "qoaf"u8, 0, 0, 0xAC, 0x44, 1, 0, 0xAC, 0x44];
    private readonly TestClient _client = new();

    public MusicTests()
    {
        foreach (var name in (string[])["town", "tavern"])
            TestContent.WritePackage(Path.Combine(_client.Settings.DataFolder, $"files/sounds/bgmusic/{name}.assetbundle"), to =>
            {
                to.Main = name;
                to.Add(name, AssetType.Sound, Second);
            });
        _client.Start();
    }

    private AudioManager Audio => _client.Get<AudioManager>();

    /// <summary>
    /// A voice at volume 0 is still listed as long as it plays, which sets "town 0.00" apart from
    /// an empty text.
    /// </summary>
    private string Playing => string.Join(", ", _client.Sound.Playing.Select(voice => $"{voice.Clip.Name} {voice.Volume:0.00}"));

    [Fact]
    public void Music_fades_from_place_to_place()
    {
        Audio.PlayBackgroundMusic("town", 0.5f);
        _client.Turn(5);
        // The requested 0.5 times a music setting of 0.8 gives 0.40; in the same way tavern later
        // reaches 0.80.
        Assert.Equal("town 0.40", Playing);
        // Asking again for what already plays starts no further voice, hence the count of two
        // below.
        Audio.PlayBackgroundMusic("town", 0.5f);
        Audio.PlayBackgroundMusic("tavern", 1);
        _client.Turn(5);
        // The old music fades out first; tavern isn't playing yet at this point.
        Assert.Equal("town 0.00", Playing);
        _client.Turn(40);
        Assert.Equal("tavern 0.80", Playing);
        Assert.Equal(2, _client.Sound.Voices.Count);

        // The cast picks the overload that takes a clip; null there means fade to silence.
        Audio.PlayBackgroundMusic((SoundClip?)null, 1);
        _client.Turn(40);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void It_follows_the_volume_at_once_and_survives_a_change_of_scene()
    {
        Audio.PlayBackgroundMusic("town", 0.5f);
        _client.Get<SceneWorkFlow>().LoadScene(ETarvoScene.Launch);
        _client.Turn(10);
        // No turn follows, so the new setting must reach the playing voice immediately.
        _client.Get<GameSettings>().MusicVolume = 0;
        Assert.Equal("town 0.00", Playing);
        _client.Get<GameSettings>().MusicVolume = 1;
        Assert.Equal("town 0.50", Playing);
    }

    [Fact]
    public void Missing_music_is_silence_and_a_line_in_the_log()
    {
        Audio.PlayBackgroundMusic("nowhere", 1);
        _client.Turn(10);
        Assert.Equal("", Playing);
        _client.ExpectError("Background music nowhere not found");
        _client.ExpectError("Error loading asset");
    }

    [Fact]
    public void Sounds_follow_their_own_volume()
    {
        var clip = new SoundClip("click", Second, 1);
        Audio.PlayUISound(clip);
        // Affects only sounds started later: the first click keeps 0.80, and the second isn't
        // played at all.
        _client.Get<GameSettings>().SoundVolume = 0;
        Audio.PlayUISound(clip);
        Audio.PlayUISound((SoundClip?)null);
        Assert.Equal("click 0.80", Playing);
    }

    public void Dispose() => _client.Dispose();
}
