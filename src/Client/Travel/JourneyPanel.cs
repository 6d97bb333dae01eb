/*
 * Counts a journey down from the stage's clock. Begin notes the start and the duration and shows
 * the plate, which is built hidden; OnUpdate works out the bar and the time left from these two.
 * Running out of time doesn't hide the panel: it stays at zero until End is called.
 */
namespace Ostrel.Client.Travel;

/// <summary>Where the hero is going, and how long it will still take, in the middle of the upper edge.</summary>
public sealed class JourneyPanel : Component
{
    private const float Width = 300, Height = 62;

    private Label _place = null!, _time = null!;
    private ProgressBar _bar = null!;
    private double _began, _takes;
    /// <summary>
    /// The whole seconds last written; Begin sets -1, which no time left can equal, so the first
    /// update writes the label.
    /// </summary>
    private int _shown;

    public static JourneyPanel Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var plate = canvas.Surface("plate", nameof(JourneyPanel));
        plate.Rect().Upper(skin.Space, Width, Height);
        plate.Show(skin.Icon("signpost"), "Icon").Rect().UpperLeft(14, 9, 30, 30);
        var panel = plate.Add<JourneyPanel>();
        panel._place = plate.Write("", skin.Heading.At(18), name: "Place");
        panel._place.Rect().AlongTop(28, top: 9, left: 52, right: 70);
        panel._time = plate.Write("", skin.Letters("number").At(16).In(skin.Ivory), AlignX.Right, "Time");
        panel._time.Rect().AlongTop(28, top: 9, left: Width - 70, right: 16);
        panel._bar = plate.Bar(Liquid.Teal, thin: true);
        panel._bar.Rect().AlongBottom(8, bottom: 12, left: 16, right: 16);
        plate.Active = false;
        return panel;
    }

    /// <param name="place">The name of the place where the journey ends.</param>
    public void Begin(string place, float seconds)
    {
        (_place.Text, _began, _takes, _shown) = (place, Stage.Time.Now, seconds, -1);
        Object.Active = true;
        // Replaces the previous journey's bar and time at once.
        OnUpdate();
    }

    public void End() => Object.Active = false;

    protected override void OnUpdate()
    {
        var gone = Stage.Time.Now - _began;
        _bar.Show((float)gone, (float)_takes);
        // Rounded up, so 10 seconds with 3.2 gone show 7, and 0 appears only when the time is
        // over. Max keeps a late arrival from going below 0.
        var left = (int)Math.Ceiling(Math.Max(0, _takes - gone));
        // The bar moves with each update, but the label is rewritten only when the second changes.
        if (left == _shown) return;
        _shown = left;
        _time.Text = ResourceStrings.ClockToString(left);
    }
}
