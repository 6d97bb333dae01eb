/*
 * Keeps the hero's panel in step with the user data, the indicators and the party. Build creates
 * the component and its layout; OnStarted then resolves the sources, subscribes to their events
 * and draws each part once. After that, each event redraws only its own part. OnDestroyed undoes
 * the subscriptions, so a new one in OnStarted needs its counterpart there.
 */
using Ostrel.Engine.Input;

namespace Ostrel.Client.World;

/// <summary>The hero in the upper left corner: face, level, pluck, and four bars that follow every change. A click leads to his page.</summary>
public sealed class TopPanelView : Component, IClickHandler, IPointerShaper
{
    private IUserData _userData = null!;
    /// <summary>
    /// Stays null if there was no user info at the start. Name, level, experience and avatar are
    /// then not followed.
    /// </summary>
    private GeneralUserInfo? _user;
    private ITroop _troop = null!;
    private SingleImageLoader _singleImageLoader = null!;

    public TopPanelLayout Shown { get; private set; } = null!;
    public PointerShape Shape => PointerShape.Hand;

    public event Action? ClickEvent;

    public static TopPanelView Build(SceneObject canvas)
    {
        var view = canvas.Add("TopPanel").Add<TopPanelView>();
        view.Shown = TopPanelLayout.Build(view.Object);
        return view;
    }

    void IClickHandler.OnClick(PointerEvent e) => ClickEvent.Tell();

    protected override void OnStarted()
    {
        _singleImageLoader = new(Shown.Avatar);
        _userData = this.Resolve<IUserData>();
        _userData.Indicators.IndicatorsChangedEvent += ShowIndicators;
        // The event tells only of later changes, so the present values are drawn by hand. The same
        // holds for the other calls below.
        ShowIndicators();
        _troop = this.Resolve<ITroop>();
        _troop.MembersChangedEvent += ShowLeader;
        // ShowLeader ignores its argument and reads the members itself, so any number would do.
        ShowLeader(0);
        // The object is kept so that OnDestroyed unsubscribes from the very one subscribed to
        // here.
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
        // These fields are null if OnStarted has not run, hence the null checks.
        _singleImageLoader?.Dispose();
        _userData?.Indicators.IndicatorsChangedEvent -= ShowIndicators;
        _troop?.MembersChangedEvent -= ShowLeader;
        if (_user is null) return;
        _user.LevelChangedEvent -= ShowLevel;
        _user.UserInfoChangedEvent -= ShowName;
        _user.ExperienceChangedEvent -= ShowExperience;
        _user.AvatarChangedEvent -= ShowAvatar;
    }

    /// <summary>Shows the crown if the player leads a party of at least two.</summary>
    private void ShowLeader(int before) => Shown.LeaderMark.Active = _troop.Members is { Count: > 1 } members && members[0].Id == _userData.UserInfo?.UserId;

    private void ShowLevel(int level) => Shown.Level.Text = $"{level}";
    private void ShowName() => Shown.Login.Text = _user!.Login ?? "";
    private void ShowExperience() => Shown.Experience.Show(_user!.Experience, _user.NextLevelExperience);

    private void ShowAvatar(GeneralUserInfo user)
    {
        // Without an image nothing is loaded, and the picture stays as it was.
        if (user.Image is { } image) _singleImageLoader.LoadAvatarImage((int)user.Race, image, null, roundAvatar: true);
    }

    private void ShowIndicators() => Shown.Show(_userData.Indicators);
}
