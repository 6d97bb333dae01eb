using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>Ten needles light up one by one, and there is something to read. On the first start both tell how much of the game is made.</summary>
public sealed class LoadingScreen : Component
{
    /// <summary>Each lies between two needles, so that none is ever half lit.</summary>
    private static readonly float[] _discreteValues = [0, 0.09f, 0.189f, 0.288f, 0.387f, 0.495f, 0.585f, 0.675f, 0.792f, 0.9f, 1];
    private const int Order = 800;
    private const float SecondsUnseen = 0.3f, SecondsToAppear = 0.2f;

    private Picture _gems = null!, _ground = null!;
    private Compass _compass = null!;
    private PlacePicture? _place;
    private Label _hint = null!;

    /// <summary>From 0 to 1.</summary>
    public float Progress { set => _gems.Filled = CalculateFillAmmount(value); }

    /// <summary>True if the screen covers the window.</summary>
    public bool HasGround => _place is not null;

    /// <summary>The compass turns.</summary>
    public bool IsSettingUp
    {
        get;
        set
        {
            field = value;
            _gems.Filled = 1;
            _compass.Turns = value;
        }
    }

    /// <summary>The next step is shown as soon as one is passed.</summary>
    public static float CalculateFillAmmount(float progress) => progress <= 0 ? 0 : _discreteValues.FirstOrDefault(step => step > progress, 1);

    /// <param name="place">What it covers the window with; null leaves the window as it is.</param>
    public static LoadingScreen Build(Stage stage, PlacePicture? place, string? hint)
    {
        var canvas = Canvas.Create(stage, "ScenePreloader", Order).Object;
        canvas.Persistent = true;
        var screen = canvas.Add<LoadingScreen>();
        screen._place = place;
        screen._ground = canvas.Add("PreloaderWrapper").Add<Picture>();
        screen._ground.Rect().Fill();
        screen._ground.FillsInShape = true;
        screen._ground.Colour = place is null ? Colour.Clear : canvas.Skin().Tone("night");
        if (place is not null)
        {
            canvas.Shade("edges", 0.7f).Fill();
            canvas.Shade("veil", 0.9f).AlongBottom(300);
        }
        screen.AddNeedles(canvas);
        if (place is null) screen.Run(screen.AppearLate());
        screen._hint = canvas.WriteLong(hint ?? "", canvas.Skin().Body.At(18), AlignX.Middle, "HintText");
        screen._hint.Rect().Lower(52, 780, 56);
        return screen;
    }

    protected override void OnUpdate()
    {
        if (this.Resolve<AssetLoader>().PercentMade is { } percent)
            (Progress, _hint.Text) = (percent / 100f, Stage.Text("gui.preloader.made", percent));
        if (_place.OrNull()?.Sprite is not { } picture || picture == _ground.Sprite) return;
        (_ground.Sprite, _ground.Colour) = (picture, Colour.White);
    }

    /// <summary>Shows the screen only after a moment, because most answers come sooner.</summary>
    private IEnumerator<Wait> AppearLate()
    {
        Object.Need<Group>().Opacity = 0;
        yield return Wait.RealSeconds(SecondsUnseen);
        Object.FadeTo(1, SecondsToAppear);
    }

    private void AddNeedles(SceneObject canvas)
    {
        var bar = canvas.Surface("sign", "Gems");
        bar.Rect().Lower(150, 654, 26).AnchoredPosition -= new Vector2(19, 0);
        bar.Show(this.Skin()["needles-dull"], "Dull").Rect().Middle(600, 100).AnchoredPosition = new(-13, 0);
        _gems = bar.Show(this.Skin()["needles"], "Lit");
        _gems.Rect().Middle(600, 100).AnchoredPosition = new(-13, 0);
        (_gems.FillWay, _gems.Filled) = (FillWay.LeftToRight, 0);
        _compass = Compass.Build(bar, 60);
        _compass.Rect().At(new(1, 0.5f), new(24, 0), 60, 60);
        _compass.Turns = false;
    }
}
