using Ostrel.Client.Social;

namespace Ostrel.Client.World;

/// <summary>The hero in the upper left corner: face, level, pluck, and four bars that follow every change.</summary>
public sealed class TopPanelView : Component
{
    /// <summary>How much of the ring is filled for 0 to 20 pluck, clockwise from the top. All of it lies on the left side.</summary>
    private static readonly float[] ChargesIndicatorPositions =
        [0.475f, 0.495f, 0.512f, 0.539f, 0.559f, 0.579f, 0.599f, 0.626f, 0.636f, 0.663f, 0.686f, 0.706f, 0.723f, 0.746f, 0.769f, 0.789f, 0.806f, 0.826f, 0.856f, 0.869f, 0.912f];

    private IUserData _userData = null!;
    private GeneralUserInfo? _user;
    private ITroop _troop = null!;
    private SingleImageLoader _singleImageLoader = null!;

    public TopPanelLayout Shown { get; private set; } = null!;

    public static TopPanelView Build(SceneObject canvas)
    {
        var view = canvas.Add("TopPanel").Add<TopPanelView>();
        view.Shown = TopPanelLayout.Build(view.Object);
        return view;
    }

    protected override void OnStarted()
    {
        _singleImageLoader = new(Shown.Avatar);
        _userData = this.Resolve<IUserData>();
        _userData.Indicators.IndicatorsChangedEvent += ShowIndicators;
        ShowIndicators();
        _troop = this.Resolve<ITroop>();
        _troop.MembersChangedEvent += ShowLeader;
        ShowLeader(0);
        _user = _userData.UserInfo;
        if (_user is null) return;
        _user.LevelChangedEvent += ShowLevel;
        _user.UserInfoChangedEvent += ShowName;
        _user.ExperienceChangedEvent += ShowExperience;
        _user.AvatarChangedEvent += ShowAvatar;
        ShowLevel(_user.Level);
        ShowName();
        ShowExperience();
        ShowAvatar(_user);
    }

    protected override void OnDestroyed()
    {
        _singleImageLoader?.Dispose();
        _userData?.Indicators.IndicatorsChangedEvent -= ShowIndicators;
        _troop?.MembersChangedEvent -= ShowLeader;
        if (_user is null) return;
        _user.LevelChangedEvent -= ShowLevel;
        _user.UserInfoChangedEvent -= ShowName;
        _user.ExperienceChangedEvent -= ShowExperience;
        _user.AvatarChangedEvent -= ShowAvatar;
    }

    /// <summary>The crown is for whoever leads others.</summary>
    private void ShowLeader(int before) => Shown.LeaderMark.Active = _troop.Members is { Count: > 1 } members && members[0].Id == _userData.UserInfo?.UserId;

    private void ShowLevel(int level) => Shown.Level.Text = $"{level}";
    private void ShowName() => Shown.Login.Text = _user!.Login ?? "";
    private void ShowExperience() => Shown.Experience.Show(_user!.Experience, _user.NextLevelExperience);

    private void ShowAvatar(GeneralUserInfo user)
    {
        if (user.Image is { } image) _singleImageLoader.LoadAvatarImage((int)user.Race, image, null, roundAvatar: true);
    }

    private void ShowIndicators()
    {
        var now = _userData.Indicators;
        Shown.Life.Show(now.CurrentLife, now.MaxLife, $"{now.CurrentLife} / {now.MaxLife}");
        Shown.Mana.Show(now.CurrentMana, now.MaxMana, $"{now.CurrentMana} / {now.MaxMana}");
        Shown.Stamina.Show(now.CurrentStamina, now.MaxStamina, $"{now.CurrentStamina} / {now.MaxStamina}");
        var pluck = Math.Clamp(now.CurrentExpower, 0, ChargesIndicatorPositions.Length - 1);
        Shown.Pluck.Filled = ChargesIndicatorPositions[pluck];
        Shown.Charges.Object.Parent!.Active = pluck > 0;
        Shown.Charges.Text = $"{now.CurrentExpower}";
    }
}
