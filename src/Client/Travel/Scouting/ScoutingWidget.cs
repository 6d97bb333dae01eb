namespace Ostrel.Client.Travel;

/// <summary>A monster or player who waits at a place: face, name, and how many there are. A click tells more.</summary>
public sealed class ScoutingWidget : Component, IWidget<object>
{
    private const float Height = 46, Face = 38, Most = 210, Heart = 17;

    private RoundFace _face = null!;
    private Button _raceButton = null!;
    private bool _isPlayer;
    private BaseIndicators? _life;

    /// <summary>Whether it is a player, and his number or that of the race.</summary>
    public event Action<bool, int>? OnFaceClick;

    public Picture AvatarImage => _face.AvatarImage;
    public Label NameText { get; private set; } = null!;
    public Label CountText { get; private set; } = null!;
    public int Id { get; set; }

    public static ScoutingWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        var size = on.Add<LayoutItem>();
        size.PreferredHeight = Height;
        var row = on.Add<Row>();
        (row.Padding, row.Spacing, row.AlignY) = (new(5, 4, 12, 4), 8, AlignY.Middle);
        var widget = on.Add<ScoutingWidget>();
        widget._raceButton = on.Add<Button>();
        widget._raceButton.Wear(on.Add<Picture>(), skin.Looks.Row);
        on.Add<ButtonClickSound>();
        widget._face = RoundFace.Build(on, Face);
        widget.NameText = on.Write("", skin.Strong, name: nameof(NameText));
        (widget.NameText.ReadsMarkup, widget.NameText.Wraps) = (false, true); // beside three kinds of enemies it takes two lines
        widget.NameText.Object.Add<LayoutItem>().MaximumWidth = Most;
        widget.CountText = on.Write("", skin.Letters("number").At(17).In(skin.Gold), name: nameof(CountText));
        return widget;
    }

    public void Initialize(object data)
    {
        if (data is RaceInfo race) Show(race);
        else if (data is UserRowInfoMessage user) Show(user);
    }

    /// <summary>
    /// Shows the hero's life where others have their number, and keeps it up to date: an attack with little life should be no accident.
    /// </summary>
    public void ShowLife(BaseIndicators now)
    {
        (CountText.Object.Active, CountText.Style) = (true, CountText.Style.In(this.Skin().Material("crimson").Light));
        Object.Show(this.Skin().Icon("heart"), "Heart").Object.Fix(Heart);
        _life = now;
        _life.IndicatorsChangedEvent += ShowLife;
        ShowLife();
    }

    protected override void OnCreated() => _raceButton.Clicked += () => OnFaceClick?.Invoke(_isPlayer, Id);
    protected override void OnDestroyed() => _life?.IndicatorsChangedEvent -= ShowLife;

    private void ShowLife() => CountText.Text = $"{_life!.CurrentLife} / {_life.MaxLife}";

    private void Show(RaceInfo race)
    {
        Id = race.Race;
        NameText.Text = this.Resolve<ResourceStrings>().GetRaceName(race.Race);
        CountText.Text = race.Count == 0 ? "?" : $"×{race.Count}";
        _face.Show(race.Race, null);
    }

    private void Show(UserRowInfoMessage user)
    {
        (Id, _isPlayer) = (user.UserId, true);
        NameText.Text = $"{user.Login} [{user.Level}]";
        CountText.Object.Active = false;
        _face.Show(user.Race, user.Avatar);
    }
}

/// <summary>All who wait, side by side.</summary>
public sealed class ScoutingWidgetManager : WidgetManager<ScoutingWidget, object>;
