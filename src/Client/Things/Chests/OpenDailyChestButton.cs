using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Things;

/// <summary>
/// The chest of the day, above the party. It counts down while the player is about, also when it can't be seen, then
/// springs open and waits for a click. It stays when the scene changes.
/// </summary>
public sealed class OpenDailyChestButton : Component, IDailyChest
{
    private const string Package = "scenes/daily_bonus_chests/daily_bonus_scene_button.assetbundle";
    private const double OpenDelayTimeInSecond = 300, Rounding = 0.5;
    private const float Glow = 54, Metre = 60, Foot = 33, FootWhenOpen = 12, PlateHeight = 70;

    private Portrait _portrait = null!;
    private Button _button = null!;
    private Label _timerText = null!;
    private DailyBonusChest? _chest;
    private HintHolder? _hintHolder;
    private double _startTime, _lastRefreshTime;

    /// <summary>The open chest was clicked.</summary>
    public event Action? OnClick;

    public string RestTime { get; private set; } = "";
    public bool IsOpened { get; private set; }

    public static OpenDailyChestButton Create(Stage stage)
    {
        const int belowPlace = -1; // a greeting covers it as it does the place
        var canvas = Canvas.Create(stage, "daily_bonus_scene_button", belowPlace).Object;
        canvas.Add<StaticCanvasFitter>();
        canvas.Persistent = true;
        return canvas.Build("Chest", Build);
    }

    public static OpenDailyChestButton Build(SceneObject on)
    {
        var (chest, skin) = (on.Add<OpenDailyChestButton>(), on.Skin());
        const float side = RightEdge.Chest;
        on.Rect().UpperRight(skin.Space, RightEdge.ChestTop(skin), side, side);
        on.Add<KeyGroup>().IsLast = true; // wherever it stands, the hero has come for something else
        on.Show(skin["plate"], "Plate").Rect().AlongBottom(PlateHeight);
        var window = on.Add("Picture");
        window.Rect().Fill(-Glow); // with room for the light around it
        chest._portrait = window.Add<Portrait>();
        chest._portrait.Stand.Persistent = true;
        chest.PutFoot(Foot);
        chest._button = on.Add("Button").Add<Button>();
        chest._button.Object.Add<Picture>().Colour = Colour.Clear;
        chest._button.Rect().Fill();
        chest._button.Object.Add<ButtonClickSound>();
        chest._button.Clicked += () => { if (chest.IsOpened) chest.OnClick?.Invoke(); };
        var timer = on.Add("Timer");
        timer.Add<Canvas>().TakesInput = false; // above the picture, which has one of its own
        timer.Rect().AlongBottom(22, 5);
        chest._timerText = timer.Write("", skin.Letters("number").At(16), AlignX.Middle, "timerText");
        chest._timerText.Rect().Fill();
        return chest;
    }

    /// <summary>Shows that the chest can be opened, instead of the time until then.</summary>
    public void OpenChest()
    {
        IsOpened = true;
        _hintHolder?.Destroy();
        _timerText.Object.Parent!.Active = false;
        _portrait.Enabled = true;
        PutFoot(FootWhenOpen); // the lid would reach into what stands above
        if (_chest is not { } chest) return;
        chest.OnOpened += () => chest.Selected = true;
        chest.Open();
    }

    /// <param name="height">Of the chest's foot above the lower edge of its place.</param>
    private void PutFoot(float height) => _portrait.Span = (-(Glow + height) / Metre, (RightEdge.Chest + Glow - height) / Metre);

    protected override void OnCreated() => _startTime = Stage.Time.RealNow;

    protected override void OnStarted()
    {
        this.Resolve<HintManager>().Add(EHintType.CHEST, new ChestHintProvider(Stage, this));
        _hintHolder = HintManager.InitHint(_button.Object, EHintType.CHEST, 0);
        _hintHolder.KeepsFree = Object;
        Run(Load());
    }

    protected override void OnUpdate()
    {
        if (IsOpened || Stage.Time.RealNow - _lastRefreshTime < 1) return;
        _lastRefreshTime = Stage.Time.RealNow;
        var rest = _startTime + OpenDelayTimeInSecond - Stage.Time.RealNow;
        if (rest < Rounding) OpenChest();
        else RefreshTimerText(rest);
    }

    private void RefreshTimerText(double restSeconds)
    {
        var rest = TimeSpan.FromSeconds(Math.Round(restSeconds));
        _timerText.Text = $"{(int)rest.TotalMinutes} : {rest.Seconds:D2}";
        RestTime = ResourceStrings.ClockToString((long)rest.TotalSeconds);
    }

    private IEnumerator<Wait> Load()
    {
        AssetLoadResults loading;
        do // a change of place ends all loading, and the chest comes along
        {
            loading = this.Resolve<AssetLoader>().LoadAssets([new(Package, EAssetType.Asset)], null);
            yield return loading;
        }
        while (loading.Cancel);
        if (loading.Assets[0].GetMainAsset<FigureData>() is not { } data) yield break;
        var table = _portrait.Stand.Add("Table");
        table.Transform.LocalDegrees = new(16, 0, 0);
        _chest = DailyBonusChest.Build(FigureBuilder.Build(Stage, data, table, fine: true), modest: true);
        _chest.Transform.LocalDegrees = new(0, -24, 0);
        if (IsOpened) OpenChest();
        else Run(Rest());
    }

    /// <summary>A closed chest that doesn't move is drawn once. Now and then it shows that something is in it.</summary>
    private IEnumerator<Wait> Rest()
    {
        const double rest = 20;
        while (!IsOpened)
        {
            _portrait.Enabled = true;
            yield return _chest!.Jump(0.1f);
            yield return Wait.Frame;
            _portrait.Enabled = IsOpened;
            yield return Wait.Seconds(rest);
        }
    }
}
