namespace Ostrel.Client;

/// <summary>The player's hero: name, race, class, level. Each event is raised only when the value has really changed.</summary>
public sealed class GeneralUserInfo
{
    private string? _login, _image;
    private ERaces _race;
    private EGender _gender;
    private int _level;
    private bool _vip, _inClan;

    public event Action<GeneralUserInfo>? AvatarChangedEvent;

    /// <summary>Told of the new level.</summary>
    public event Action<int>? LevelChangedEvent;

    /// <summary>Login, race or gender.</summary>
    public event Action? UserInfoChangedEvent;
    public event Action? ExperienceChangedEvent;
    public event Action? VipChangedEvent;
    public event Action? InClanChangedEvent;

    public int UserId { get; init; }
    public ERPGClass RpgClass { get; set; }

    /// <summary>The account hangs on this device alone, and the player should be told so.</summary>
    public bool NeedAddLinkToAccounts { get; set; }

    public string? Login { get => _login; set => Change(ref _login, value, UserInfoChangedEvent); }
    public ERaces Race { get => _race; set => Change(ref _race, value, UserInfoChangedEvent); }
    public EGender Gender { get => _gender; set => Change(ref _gender, value, UserInfoChangedEvent); }
    public bool InClan { get => _inClan; set => Change(ref _inClan, value, InClanChangedEvent); }
    public bool Vip { get => _vip; set => Change(ref _vip, value, VipChangedEvent); }

    /// <summary>The avatar's name.</summary>
    public string? Image { get => _image; set => Change(ref _image, value, () => AvatarChangedEvent.Tell(this)); }

    public int Level { get => _level; set => Change(ref _level, value, () => LevelChangedEvent.Tell(value)); }

    public long Experience { get; private set; }
    public long NextLevelExperience { get; private set; }

    public void SetExperience(long experience, long nextlevelExperience)
    {
        if ((Experience, NextLevelExperience) == (experience, nextlevelExperience)) return;
        (Experience, NextLevelExperience) = (experience, nextlevelExperience);
        ExperienceChangedEvent.Tell();
    }

    private static void Change<T>(ref T field, T value, Action? changed)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        changed.Tell();
    }
}
