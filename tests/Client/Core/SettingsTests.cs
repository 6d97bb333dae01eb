/*
 * Checks what stays on the disk between two runs. Preferences keeps keys and values in a file, and
 * GameSettings and PlayerPrefsUtils read and write through it. A restart is played by a second
 * client or a second Preferences on the same path, so a value counts as kept only if it is read
 * back from there.
 */
using Ostrel.Client;
using Ostrel.Engine;

namespace Ostrel.Tests.Core;

public sealed class SettingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-settings-").FullName;
    private readonly Log _log = new();

    private string FilePath => Path.Combine(_folder, "data/preferences.json");

    [Fact]
    public void What_the_player_chose_survives_a_restart()
    {
        string device;
        using (var client = Start())
        {
            var settings = client.Get<GameSettings>();
            Assert.Equal((0.8f, "ru", null), (settings.MusicVolume, settings.ClientLanguage, settings.ChatPosition));
            // With the system language "uk" and nothing stored the answer is "ru", and asking for
            // it doesn't store it.
            Assert.False(client.Get<Preferences>().Has("lang"));
            (settings.MusicVolume, settings.ClientLanguage, settings.ChatPosition) = (0.25f, "en", new(126, 667));
            settings.AddRemoveIgnoreUser("Grumbler");
            settings.AddRemoveIgnoreUser("Mumbler");
            // The call is a switch: the second one with the same name takes Grumbler off the list
            // again.
            settings.AddRemoveIgnoreUser("Grumbler");
            device = client.Get<PlayerPrefsUtils>().GetDeviceUID();
        }
        // The first client is disposed by now, and this had to write its changes: the test never
        // calls Flush.
        using (var client = Start())
        {
            var settings = client.Get<GameSettings>();
            Assert.Equal((0.25f, "en", new(126, 667)), (settings.MusicVolume, settings.ClientLanguage, settings.ChatPosition!.Value));
            Assert.True(settings.IsIgnored("Mumbler"));
            Assert.False(settings.IsIgnored("Grumbler"));
            Assert.Equal(device, client.Get<PlayerPrefsUtils>().GetDeviceUID());
        }
        // Only the owner may read and write the file. Windows has no such modes, and
        // GetUnixFileMode throws there.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));

        // Without settings the device still has its number, which leads to its heroes.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(FilePath)!, "preferences.*")) File.Delete(file);
        using (var client = Start())
        {
            // The default language proves that the settings are gone, so the device number must
            // also be kept outside the preferences files.
            Assert.Equal("ru", client.Get<GameSettings>().ClientLanguage);
            Assert.Equal(device, client.Get<PlayerPrefsUtils>().GetDeviceUID());
        }
    }

    [Fact]
    public void What_finds_no_room_on_the_disk_is_written_when_there_is_some()
    {
        var barrier = Directory.CreateDirectory(FilePath + ".new"); // where the next version would be written
        var preferences = new Preferences(FilePath, _log);
        preferences.Set("a", 1);
        // The directory in the way makes the write fail. Flush must not throw then, and the value
        // has to stay in memory.
        preferences.Flush();
        Assert.False(File.Exists(FilePath));
        barrier.Delete();
        // Nothing is set again in between, so CatchUp and the next Flush have to bring the old
        // change to the disk.
        preferences.CatchUp();
        preferences.Flush();
        Assert.Equal(1, new Preferences(FilePath, _log).GetInt("a"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":2")]
    [InlineData("[]")]
    [InlineData("\0\0\0\0")]
    public void A_damaged_file_is_set_aside_and_the_one_before_counts(string damage)
    {
        var preferences = new Preferences(FilePath, _log);
        preferences.Set("a", 1);
        preferences.Flush();
        preferences.Set("a", 2);
        // The second Flush is needed: it leaves the version with 1 as the one before. The damage
        // then hits the file with 2, and reading falls back to 1.
        preferences.Flush();
        File.WriteAllText(FilePath, damage);

        preferences = new Preferences(FilePath, _log);
        Assert.Equal(1, preferences.GetInt("a"));
        // The damaged text is kept unchanged beside the file.
        Assert.Equal(damage, File.ReadAllText(FilePath + ".damaged"));
        preferences.Set("a", 3);
        preferences.Flush();
        Assert.Equal(3, new Preferences(FilePath, _log).GetInt("a"));
    }

    [Theory]
    [InlineData("""{"Uid":"remembered","AttachToDefaultPlatform":true}""", "remembered", true)]
    [InlineData("""{"AttachToDefaultPlatform":true}""", null, false)]
    [InlineData("nonsense", null, false)]
    public void A_remembered_device_becomes_the_present_one(string saved, string? uid, bool attached)
    {
        var preferences = new Preferences(FilePath, _log);
        preferences.Set("savedDeviceUID", saved);
        var utils = new PlayerPrefsUtils { Store = preferences };
        // A tuple is evaluated from left to right, so isAttached is already set when the second
        // place reads it.
        Assert.Equal((uid, attached), (utils.GetSavedDeviceUidInfo(out var isAttached), isAttached));
        // Reading removes an entry without a usable Uid, even if its other field is fine.
        Assert.Equal(uid is not null, preferences.Has("savedDeviceUID"));
        var device = utils.GetDeviceUID();
        // Without a remembered Uid the number has to be a new Guid in its usual form: parsed and
        // written again, it is the same text.
        Assert.Equal(uid ?? Guid.Parse(device).ToString(), device);
        preferences.Flush();
    }

    [Fact]
    public void Another_player_begins_with_the_same_settings_and_no_server_takes_him_for_the_first()
    {
        var own = new PlayerPrefsUtils { Store = new(FilePath, _log) };
        own.SaveLang("ru");
        own.SaveGameKey("secret");
        own.Store.Set("TutorialStateIndex_10165", 3);
        var device = own.GetDeviceUID();
        // CopySettings gets folders and not this object, so the values must be on the disk first.
        own.Store.Flush();

        var other = Path.Combine(_folder, "data/players/Pip");
        PlayerPrefsUtils.CopySettings(Path.Combine(_folder, "data"), other, _log);
        var his = new PlayerPrefsUtils { Store = new(Preferences.PathIn(other), _log) };
        Assert.Equal(("ru", null), (his.GetLang(), his.GetGameKey()));
        Assert.False(his.Store.Has("TutorialStateIndex_10165"));
        Assert.NotEqual(device, his.GetDeviceUID());
        his.SaveLang("en");
        his.Store.Flush();
        // A second copy must not overwrite what the other player has chosen since: his "en" stays.
        PlayerPrefsUtils.CopySettings(Path.Combine(_folder, "data"), other, _log);
        Assert.Equal("en", new Preferences(Preferences.PathIn(other), _log).GetText("lang"));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private TestClient Start()
    {
        var client = new TestClient(TestClient.SettingsIn(_folder));
        client.Program.SystemLanguage = "uk";
        return client.Start();
    }
}
