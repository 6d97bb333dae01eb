using System.Globalization;

namespace Ostrel.Client.Combat;

/// <summary>In the middle of the upper edge: the two phases, of which one is lit, the time that is left, what the hero can still do, and whose move it is.</summary>
public sealed class TimerBar : Component
{
    public const float Width = 420, Height = 104;
    private const float ButtonRoom = 118, Name = 26;

    private readonly Dictionary<RoundType, (Picture Icon, Label Name)> _phases = [];
    private ProgressBar _bar = null!;
    private Label _seconds = null!, _turn = null!;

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
        bar._turn = plate.Write("", skin.Strong.At(14), name: "Turn");
        bar._turn.Rect().AlongTop(18, 80, 14, 14);
        return bar;
    }

    public void Show(RoundType phase)
    {
        var skin = this.Skin();
        foreach (var (type, (icon, name)) in _phases)
        {
            var isNow = (type == RoundType.WALK_ROUND) == (phase == RoundType.WALK_ROUND);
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

    /// <param name="isOwn">True while the player can act, false while others are still thinking, null when neither is so.</param>
    public void ShowTurn(bool? isOwn) => _turn.Text = isOwn is { } own ? this.Text(own ? "combat.gui.turn.own" : "combat.gui.turn.others") : "";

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
}
