namespace Ostrel.Client.Things;

/// <summary>
/// The presents of a day. Five chests rise, each shows its best thing, and today's can't keep still. A click opens it, and what
/// comes out can be looked at before the player takes it. Filled from the day of the series, from 1 to 5.
/// </summary>
public sealed class DailyBonusWindow : BaseModalDialog<int>
{
    private const float BetweenChests = 0.13f, BetweenThings = 0.12f;

    private ChestsView _view = null!;
    private SceneObject _labels = null!, _veil = null!, _getThingsButtonContainer = null!;
    private Label _headerCaption1 = null!, _headerCaption2 = null!, _clickHere = null!;
    private DayProgressPanel _dayProgressPanel = null!;
    private int _currentDay;

    /// <summary>The best thing of each day. The chests wait for both lists.</summary>
    public IReadOnlyList<ChestThingViewData>? PreviewChestThings { get; set; }

    /// <summary>All that lies in today's chest.</summary>
    public IReadOnlyList<ChestThingViewData>? CurrentChestThings { get; set; }

    /// <summary>What the chest holds besides, in words; null for nothing.</summary>
    public string? Besides { get; set; }

    /// <summary>Raised when the player wants to know more about a thing.</summary>
    public event Action<int>? OnThingClick;

    public event Action? DialogCloseEvent;

    public int CurrentDay
    {
        get => _currentDay;
        set => _dayProgressPanel.CurrentDay = _currentDay = value;
    }

    /// <summary>All chests show what they have: a click opens today's.</summary>
    public bool ReadyForStep2 { get; private set; }

    /// <summary>Today's chest; null until the chests are there.</summary>
    public DailyBonusChest? GetChestByCurrentDay() => _view.Chests.ElementAtOrDefault(_currentDay - 1);

    public static DailyBonusWindow Build(SceneObject on)
    {
        var (window, skin) = (on.Add<DailyBonusWindow>(), on.Skin());
        on.Rect().Fill();
        window._view = ChestsView.Build(on.Add("chests"));
        window.AddPanel(on.Add("chestsPanel"), skin);
        window._labels = on.Add("ChestLabels");
        window._labels.Rect().Fill();
        window._labels.Add<Canvas>();
        window._labels.ComeAfterButtons();
        window._getThingsButtonContainer = on.Add("GetThingsButtonContainer");
        window._getThingsButtonContainer.Rect().Lower(34, 300, 65);
        window._getThingsButtonContainer.Add<Canvas>();
        return window;
    }

    private void AddPanel(SceneObject panel, Skin skin)
    {
        panel.Rect().Fill();
        panel.Add<Canvas>(); // the chests have one of their own, and this lies above it
        var area = panel.Add<Picture>();
        area.Colour = Colour.Clear;
        var screen = panel.Add<Button>();
        screen.Clicked += OnScreenClick;
        screen.TakesTab = false; // Return does the same
        _veil = panel.Add("Veil");
        _veil.Rect().Fill();
        _veil.Shade("veil", 0.75f).AlongBottom(260);
        var header = panel.Add("HeaderContainer");
        header.Rect().AlongTop(120, top: 26);
        _headerCaption1 = header.Write("", skin.Display.At(40), AlignX.Middle, "headerText");
        _headerCaption1.Rect().AlongTop(50);
        header.Ornament().Rect().Upper(54, 520, 16);
        _headerCaption2 = header.Write("", skin.Body.At(18), AlignX.Middle, "headerText2");
        _headerCaption2.Rect().AlongTop(30, top: 76);
        var days = panel.Add("DayContainer");
        days.Rect().Fill();
        _dayProgressPanel = days.Add<DayProgressPanel>();
        _clickHere = panel.Write("", skin.Strong.At(18).In(skin.Gold), AlignX.Middle, "ClickHere");
        _clickHere.Rect().Lower(26, 600, 30);
    }

    public override void Close()
    {
        if (Object.IsEnding) return;
        base.Close();
        DialogCloseEvent?.Invoke();
    }

    protected override bool IsNeedBackgroundScreenshotMaker() => true;
    protected override void InitializeDialog(int dialogParams) => CurrentDay = dialogParams;

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(Step1());
    }

    /// <summary>Return does what the next click would do.</summary>
    protected override bool ConfirmByKey()
    {
        if (ReadyForStep2) OnScreenClick();
        else _getThingsButtonContainer.GetInTree<Button>()?.Click();
        return true;
    }

    /// <summary>Esc closes the window, but first shows what is in the chest.</summary>
    protected override void CloseByKey()
    {
        if (ReadyForStep2) OnScreenClick();
        else base.CloseByKey();
    }

    private IEnumerator<Wait> Step1()
    {
        ShowHeader("messages.dailybonuswindow.step1caption1", "messages.dailybonuswindow.step1caption2");
        yield return Wait.Until(() => _view.Chests.Count > 0);
        foreach (var (i, chest) in _view.Chests.Index()) chest.Rise(i * BetweenChests);
        _dayProgressPanel.Tie(_view);
        yield return Wait.Seconds(1);
        // The chests hop one after the other until the server has told what is in them.
        for (var i = 0; PreviewChestThings is null || CurrentChestThings is null; i++) yield return _view.Chests[i % _view.Chests.Count].Jump(0.1f);
        foreach (var (chest, thing) in _view.Chests.Zip(PreviewChestThings))
        {
            chest.Selected = chest == GetChestByCurrentDay();
            chest.Inside.ShowPreviewThing(thing, chest.Height);
            Label(chest.Inside.ChestThings[0]);
            yield return Wait.Seconds(BetweenThings);
        }
        _clickHere.Text = this.Text("messages.dailybonuswindow.open");
        ReadyForStep2 = true;
    }

    private void OnScreenClick()
    {
        if (!ReadyForStep2 || GetChestByCurrentDay() is not { } chest) return;
        ReadyForStep2 = false;
        Step2(chest);
    }

    private void Step2(DailyBonusChest chest)
    {
        _dayProgressPanel.Object.Active = _clickHere.Object.Active = false;
        foreach (var other in _view.Chests)
        {
            other.Inside.HidePreviewThing();
            if (other != chest) other.Sink();
        }
        _veil.FadeTo(0, 0.5f);
        _view.ComeClose(chest);
        chest.OnOpened += () =>
        {
            ShowHeader("messages.dailybonuswindow.step3caption1", "messages.dailybonuswindow.step3caption2");
            if (!string.IsNullOrEmpty(Besides)) _headerCaption2.Text = $"{_headerCaption2.Text} {Besides}";
            Stage.PlaySceneSound("chest_open");
            chest.Inside.AfterChestOpened(CurrentChestThings!);
        };
        chest.Inside.OnAnimationFinished += () => Run(OfferThings(chest));
        chest.Open();
    }

    /// <summary>All things are out: now they have numbers, and can be taken.</summary>
    private IEnumerator<Wait> OfferThings(DailyBonusChest chest)
    {
        foreach (var thing in chest.Inside.ChestThings) Label(thing);
        yield return Wait.Seconds(0.5);
        var button = _getThingsButtonContainer.BigButton(this.Text("messages.dailybonuswindow.getthing"));
        button.Rect().Fill();
        button.Clicked += () => Run(Take(chest, button));
        button.Object.Transform.LocalScale = new(0.6f);
        button.Object.ScaleTo(1, 0.25f).With(Ease.Spring);
    }

    private IEnumerator<Wait> Take(DailyBonusChest chest, Button button)
    {
        button.Usable = false;
        _labels.FadeTo(0, 0.1f);
        chest.Inside.GiveAll();
        this.Resolve<AudioManager>().PlayUISound("CoinsSound");
        yield return Wait.Seconds(ChestThing.SecondsToLeave);
        Close();
    }

    private void Label(ChestThing thing) => ChestLabel.Of(_labels, _view, thing, id => OnThingClick?.Invoke(id));

    private void ShowHeader(string caption, string below) => (_headerCaption1.Text, _headerCaption2.Text) = (this.Text(caption), this.Text(below));
}
