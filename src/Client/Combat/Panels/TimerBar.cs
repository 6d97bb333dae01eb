using System.Globalization;

namespace Ostrel.Client.Combat;

/// <summary>In the middle of the upper edge: the two phases, of which one is lit, the time that is left, and one sentence about what to do now.</summary>
public sealed class TimerBar : Component
{
    public const float Width = 420, Height = 84;
    private const float ButtonRoom = 118, Name = 26;

    private readonly Dictionary<RoundType, (Picture Icon, Label Name)> _phases = [];
    private ProgressBar _bar = null!;
    private Label _seconds = null!, _advice = null!;

    /// <summary>What the present phase still allows.</summary>
    public TimeUnitsPanel TimeUnits { get; private set; } = null!;

    public static TimerBar Build(SceneObject canvas)
    {
        var skin = canvas.Skin();
        var plate = canvas.Surface("plate", nameof(TimerBar));
        plate.Rect().Upper(skin.Space, Width, Height);
        var bar = plate.Add<TimerBar>();
        bar.AddPhases(plate.Add("PhaseText"));

        var time = plate.Add("TimeBarWrapper");
        time.Rect().AlongTop(16, 38, 14, ButtonRoom);
        time.Show(skin.Icon("time")).Rect().At(new(0, 0.5f), Vector2.Zero, 18, 18);
        bar._bar = time.Bar(Liquid.Amber, thin: true, name: "TimeBar");
        bar._bar.ShowsNeed = true;
        bar._bar.Rect().Fill(new Edges(26, 4, 42, 4));
        bar._seconds = time.Write("", skin.Letters("number").At(15), AlignX.Right, "Seconds");
        bar._seconds.Rect().At(new(1, 0.5f), Vector2.Zero, 38, 18);

        bar.TimeUnits = TimeUnitsPanel.Build(plate);
        bar.TimeUnits.Rect().AlongTop(18, 60, 14, ButtonRoom);
        bar.AddAdvice(plate);
        return bar;
    }

    public void Show(RoundType phase)
    {
        var skin = this.Skin();
        foreach (var (type, (icon, name)) in _phases)
        {
            var isNow = type == phase;
            icon.Colour = Colour.White.Fade(isNow ? 1 : 0.35f);
            name.Style = isNow ? skin.Heading : skin.Body.At(14).In(skin.Muted);
        }
    }

    /// <param name="left">In seconds, as the other one; null when there is all the time in the world.</param>
    public void Show(float? left, float all)
    {
        _bar.Show(left ?? all, all);
        _seconds.Text = left is { } seconds ? Math.Ceiling(seconds).ToString(CultureInfo.InvariantCulture) : "";
    }

    /// <summary>One sentence that a newcomer needs now.</summary>
    /// <param name="text">The key of a text, or null for none.</param>
    /// <param name="hunted">Whom the hero runs after, if it speaks of that.</param>
    public void Advise(string? text, string? hunted = null)
    {
        _advice.Object.Parent!.Active = text is not null;
        if (text is not null) _advice.Text = this.Text(text, hunted);
    }

    private void AddPhases(SceneObject on)
    {
        var skin = on.Skin();
        on.Rect().AlongTop(Name, 8, 14, ButtonRoom);
        var row = on.Add<Row>();
        (row.Spacing, row.AlignY) = (7, AlignY.Middle);
        AddPhase(RoundType.WALK_ROUND, "boots", "combat.gui.endphase.walk");
        on.Show(skin["chevron-right"], "Then").Object.Add<LayoutItem>().PreferredWidth = 14;
        AddPhase(RoundType.COMBAT_ROUND, "fight", "combat.gui.endphase.combat");

        void AddPhase(RoundType type, string icon, string text)
        {
            var picture = on.Show(skin.Icon(icon), icon);
            picture.Object.Add<LayoutItem>().PreferredWidth = 22;
            _phases[type] = (picture, on.Write(on.Stage.Text(text), skin.Heading, name: $"{type}"));
        }
    }

    private void AddAdvice(SceneObject plate)
    {
        var advice = plate.Surface("hint", "Advice");
        advice.Rect().At(new(0.5f, 0), new(0, -8), 0, 28);
        advice.Rect().Pivot = new(0.5f, 1);
        advice.Add<Row>().Padding = new(16, 0);
        advice.Add<SizeFitter>().Width = Fit.Preferred;
        _advice = advice.Write("", plate.Skin().Body.At(14), AlignX.Middle);
        advice.Active = false;
    }
}
