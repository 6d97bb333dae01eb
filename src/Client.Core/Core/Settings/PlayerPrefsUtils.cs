using System.Text.Json;

namespace Ostrel.Client;

/// <summary>The preferences by their meaning: the one place that knows their keys, kinds and defaults.</summary>
public sealed class PlayerPrefsUtils
{
    private const string PVP_COUNT_KEY = "PvpCount", RATE_LATER_KEY = "RateLaterCount", RATED_KEY = "Rated";
    private const string MUSIC_VOLUME_KEY = "MusicVolume", SOUND_VOLUME_KEY = "SoundVolume";
    private const string RESOLUTION_WIDTH_KEY = "ResolutionWidth", RESOLUTION_HEIGHT_KEY = "ResolutionHeight", FULLSCREEN_KEY = "FullScreen";
    private const string EXPANSION_FILE_VERSION_KEY = "ExpansionFileVersion";
    private const string GAME_KEY = "gkey";
    private const string DEVICE_UID_KEY = "currentDeviceUID", SAVED_DEVICE_UID_INFO_KEY = "savedDeviceUID";
    private const string LAST_OPENED_CHAT_TAB_KEY = "lastOpenedChatTab", LANG_KEY = "lang", GDPR_KEY = "gdpr";
    private const string CHAT_POSITIONX_KEY = "chatPositionX", CHAT_POSITIONY_KEY = "chatPositionY";
    private const string CHAT_SIZEX_KEY = "chatSizeX", CHAT_SIZEY_KEY = "chatSizeY", CHAT_USERS_PANEL_ACTIVE = "chatUsersPanelActive";
    private const string SHOW_ATTACK_DIALOG_KEY = "showAttackDialog", SHOW_CONFIRMATION_KEY = "showConfirmation", IGNORE_LIST_KEY = "ignore_list";
    private const float DefaultVolume = 0.8f;
    private const int GeneralChatTab = 1;

    private sealed record SavedDeviceUIDInfo(string? Uid, bool AttachToDefaultPlatform);

    /// <summary>The store itself, for keys that belong to one feature.</summary>
    [Dependency] public Preferences Store { get; init; } = null!;

    /// <summary>
    /// What belongs to the present server: the keys by which it knows the player, which no other server may see, and notes about heroes
    /// there.
    /// </summary>
    [Dependency("keys")] public Preferences Keys { get => field ?? Store; init; } = null!;

    /// <summary>A second place for the device's own name.</summary>
    [Dependency("device")] public Preferences Device { get => field ?? Keys; init; } = null!;

    /// <summary>Copies the settings for a second player on this machine, without keys and notes about heroes.</summary>
    public static void CopySettings(string fromFolder, string toFolder, Log log)
    {
        var (from, to) = (Preferences.PathIn(fromFolder), Preferences.PathIn(toFolder));
        if (!File.Exists(from) || File.Exists(to)) return;
        Directory.CreateDirectory(toFolder);
        File.Copy(from, to);
        var copy = new Preferences(to, log);
        foreach (var key in copy.Names)
            if (key is GAME_KEY or DEVICE_UID_KEY or SAVED_DEVICE_UID_INFO_KEY || char.IsAsciiDigit(key[^1])) copy.Delete(key); // notes about a hero end with his number
        copy.Flush();
    }

    /// <summary>Fight results that the player has closed; the game asks for a rating after some of them.</summary>
    public int GetPvpCount() => Store.GetInt(PVP_COUNT_KEY);
    public void SavePvpCount(int count) => Store.Set(PVP_COUNT_KEY, count);

    /// <summary>The count of fights at which the player chose to rate later; 0 when never.</summary>
    public int GetRateLaterCount() => Store.GetInt(RATE_LATER_KEY);
    public void SaveRateLater(int count) => Store.Set(RATE_LATER_KEY, count);

    public bool IsRated() => GetBool(RATED_KEY, false);
    public void SaveRated(bool rated) => SaveBool(RATED_KEY, rated);

    public float GetMusicVolume() => Store.GetFloat(MUSIC_VOLUME_KEY, DefaultVolume);
    public void SaveMusicVolume(float value) => Store.Set(MUSIC_VOLUME_KEY, value);
    public float GetSoundVolume() => Store.GetFloat(SOUND_VOLUME_KEY, DefaultVolume);
    public void SaveSoundVolume(float value) => Store.Set(SOUND_VOLUME_KEY, value);

    public int GetResolutionWidth() => Store.GetInt(RESOLUTION_WIDTH_KEY);
    public void SaveResolutionWidth(int width) => Store.Set(RESOLUTION_WIDTH_KEY, width);
    public int GetResolutionHeight() => Store.GetInt(RESOLUTION_HEIGHT_KEY);
    public void SaveResolutionHeight(int height) => Store.Set(RESOLUTION_HEIGHT_KEY, height);
    public bool IsFullscreen() => GetBool(FULLSCREEN_KEY, true);
    public void SaveFullscreen(bool fullScreen) => SaveBool(FULLSCREEN_KEY, fullScreen);

    public string GetExpansionFileVersion() => Store.GetText(EXPANSION_FILE_VERSION_KEY) ?? "";
    public void SaveExpansionFileVersion(string value) => Store.Set(EXPANSION_FILE_VERSION_KEY, value);

    public int GetLastOpenedChatTab() => Store.GetInt(LAST_OPENED_CHAT_TAB_KEY, GeneralChatTab);
    public void SaveLastOpenedChatTab(int lastOpenedChatTab) => Store.Set(LAST_OPENED_CHAT_TAB_KEY, lastOpenedChatTab);

    /// <summary>"ru" or "en"; null when the player has not chosen.</summary>
    public string? GetLang() => Store.GetText(LANG_KEY);
    public void SaveLang(string lang) => Store.Set(LANG_KEY, lang);

    /// <summary>Data protection: 0 not yet asked, 1 accepted, 2 refused.</summary>
    public int GetGdprState() => Store.GetInt(GDPR_KEY);
    public void SaveGdprState(int state) => Store.Set(GDPR_KEY, state);

    public Vector2? GetChatPosition() => GetPair(CHAT_POSITIONX_KEY, CHAT_POSITIONY_KEY);
    public void SaveChatPosition(Vector2 value) => SavePair(CHAT_POSITIONX_KEY, CHAT_POSITIONY_KEY, value);
    public Vector2? GetChatSize() => GetPair(CHAT_SIZEX_KEY, CHAT_SIZEY_KEY);
    public void SaveChatSize(Vector2 size) => SavePair(CHAT_SIZEX_KEY, CHAT_SIZEY_KEY, size);
    public bool GetChatUsersPanelActive() => GetBool(CHAT_USERS_PANEL_ACTIVE, false);
    public void SaveChatUsersPanelActive(bool value) => SaveBool(CHAT_USERS_PANEL_ACTIVE, value);

    public bool GetShowAttackDialog() => GetBool(SHOW_ATTACK_DIALOG_KEY, false);
    public void SaveShowAttackDialog(bool show) => SaveBool(SHOW_ATTACK_DIALOG_KEY, show);
    public bool GetShowConfirmation() => GetBool(SHOW_CONFIRMATION_KEY, true);
    public void SaveShowConfirmation(bool show) => SaveBool(SHOW_CONFIRMATION_KEY, show);

    /// <summary>Logins with ", " between them.</summary>
    public string GetIgnored() => Store.GetText(IGNORE_LIST_KEY) ?? "";
    public void SaveIgnored(string logins) => Store.Set(IGNORE_LIST_KEY, logins);

    /// <summary>The key that the player bound to an action; null when it has its default.</summary>
    public string? GetKeyMapping(string action) => Store.GetText(action);
    public void SaveKeyMapping(string action, string key) => Store.Set(action, key);

    /// <summary>
    /// The key by which the server knows the account; null when none is signed in. It is as good as a password, so it never gets into a
    /// log.
    /// </summary>
    public string? GetGameKey() => Keys.GetText(GAME_KEY) is { Length: > 0 } key ? key : null;
    public void SaveGameKey(string key) => Keys.Set(GAME_KEY, key);
    public void DeleteGameKey() => Keys.Delete(GAME_KEY);

    /// <summary>What this device calls itself, made up in the first run.</summary>
    public string GetDeviceUID()
    {
        var uid = KnownUid(Keys) ?? GetSavedDeviceUidInfo(out _) ?? KnownUid(Device) ?? Guid.NewGuid().ToString();
        Keys.Set(DEVICE_UID_KEY, uid);
        Device.Set(DEVICE_UID_KEY, uid);
        return uid;

        static string? KnownUid(Preferences from) => from.GetText(DEVICE_UID_KEY) is { Length: > 0 } known ? known : null;
    }

    /// <summary>The identifier that was kept when the player signed in through another network.</summary>
    public string? GetSavedDeviceUidInfo(out bool attachToDefaultPlatform)
    {
        attachToDefaultPlatform = false;
        if (Keys.GetText(SAVED_DEVICE_UID_INFO_KEY) is not { Length: > 0 } text) return null;
        if (ReadDeviceInfo(text) is not { Uid: { } uid } info)
        {
            Keys.Delete(SAVED_DEVICE_UID_INFO_KEY);
            return null;
        }
        attachToDefaultPlatform = info.AttachToDefaultPlatform;
        return uid;
    }

    public void SaveDeviceUid(string deviceUid, bool attachToDefaultPlatform) =>
        Keys.Set(SAVED_DEVICE_UID_INFO_KEY, JsonSerializer.Serialize(new SavedDeviceUIDInfo(deviceUid, attachToDefaultPlatform)));

    private static SavedDeviceUIDInfo? ReadDeviceInfo(string text)
    {
        try { return JsonSerializer.Deserialize<SavedDeviceUIDInfo>(text); }
        catch (JsonException) { return null; }
    }

    private bool GetBool(string key, bool otherwise) => Store.GetInt(key, otherwise ? 1 : 0) == 1;
    private void SaveBool(string key, bool value) => Store.Set(key, value ? 1 : 0);

    private Vector2? GetPair(string x, string y) => Store.Has(x) && Store.Has(y) ? new Vector2(Store.GetFloat(x), Store.GetFloat(y)) : null;

    private void SavePair(string x, string y, Vector2 value)
    {
        Store.Set(x, value.X);
        Store.Set(y, value.Y);
    }
}
