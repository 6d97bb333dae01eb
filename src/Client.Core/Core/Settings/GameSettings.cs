namespace Ostrel.Client;

/// <summary>The player's own settings. Each change is saved at once.</summary>
public sealed class GameSettings
{
    private readonly List<string> _ignoredUsers = [];
    private float _musicVolume, _soundVolume;
    private bool _rated, _chatUsersPanelActive, _showAttackDialog, _showConfirmation;
    private int _pvpCounter, _rateLaterCounter, _gdprState;
    private Vector2? _chatPosition, _chatSize;
    private string _lang = "";

    [Dependency] public PlayerPrefsUtils Prefs { get; init; } = null!;
    [Dependency] public IProgram Program { get; init; } = null!;

    /// <summary>Told of the new volume before it is saved.</summary>
    public event Action<float>? MusicSettingsChangedEvent;

    /// <summary>"ru" or "en". A change counts from the next start.</summary>
    public string ClientLanguage { get => _lang; set => Prefs.SaveLang(_lang = value); }

    /// <summary>From 0 to 1.</summary>
    public float MusicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            MusicSettingsChangedEvent?.Invoke(value);
            Prefs.SaveMusicVolume(value);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float SoundVolume { get => _soundVolume; set => Prefs.SaveSoundVolume(_soundVolume = value); }

    /// <summary>True if the player has rated the game or never wants to.</summary>
    public bool Rated { get => _rated; set => Prefs.SaveRated(_rated = value); }
    public int PvpCount { get => _pvpCounter; set => Prefs.SavePvpCount(_pvpCounter = value); }
    public int RateLater { get => _rateLaterCounter; set => Prefs.SaveRateLater(_rateLaterCounter = value); }

    /// <summary>Data protection: 0 not yet asked, 1 accepted, 2 refused.</summary>
    public int GdprState { get => _gdprState; set => Prefs.SaveGdprState(_gdprState = value); }

    /// <summary>Null as long as the player has not moved the window.</summary>
    public Vector2? ChatPosition { get => _chatPosition; set => Prefs.SaveChatPosition((_chatPosition = value)!.Value); }
    public Vector2? ChatSize { get => _chatSize; set => Prefs.SaveChatSize((_chatSize = value)!.Value); }
    public bool ChatUsersPanelActive { get => _chatUsersPanelActive; set => Prefs.SaveChatUsersPanelActive(_chatUsersPanelActive = value); }

    /// <summary>The attack button asks first which enemy to attack.</summary>
    public bool ShowAttackDialog { get => _showAttackDialog; set => Prefs.SaveShowAttackDialog(_showAttackDialog = value); }

    /// <summary>Quick actions in a fight wait for a confirmation.</summary>
    public bool ShowConfirmation { get => _showConfirmation; set => Prefs.SaveShowConfirmation(_showConfirmation = value); }

    public void Initialize()
    {
        _musicVolume = Prefs.GetMusicVolume();
        _soundVolume = Prefs.GetSoundVolume();
        _gdprState = Prefs.GetGdprState();
        _rated = Prefs.IsRated();
        _pvpCounter = Prefs.GetPvpCount();
        _rateLaterCounter = Prefs.GetRateLaterCount();
        _chatPosition = Prefs.GetChatPosition();
        _chatSize = Prefs.GetChatSize();
        _chatUsersPanelActive = Prefs.GetChatUsersPanelActive();
        _showAttackDialog = Prefs.GetShowAttackDialog();
        _showConfirmation = Prefs.GetShowConfirmation();
        _ignoredUsers.Clear();
        _ignoredUsers.AddRange(Prefs.GetIgnored().Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));
        _lang = Prefs.GetLang() is { Length: > 0 } chosen ? chosen : LanguageOf(Program.SystemLanguage);
    }

    public bool IsIgnored(string? login) => login is not null && _ignoredUsers.Contains(login);

    public void AddRemoveIgnoreUser(string login)
    {
        if (!_ignoredUsers.Remove(login)) _ignoredUsers.Add(login);
        SaveIgnored();
    }

    /// <summary>A name with a comma would come back as two others, so it is only remembered until the game ends.</summary>
    public void SaveIgnored() => Prefs.SaveIgnored(string.Join(", ", _ignoredUsers.Where(static login => !login.Contains(','))));

    private static string LanguageOf(string systemLanguage) => systemLanguage is "be" or "ru" or "uk" ? "ru" : "en";
}
