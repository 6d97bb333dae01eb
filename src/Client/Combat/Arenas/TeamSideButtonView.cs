/*
 * Lays out an announcement as a card instead of a row. Arrange, which Build calls, makes the edge,
 * the face and the blades that Initialize and ShowSide rely on. TeamEnterfightView calls ShowSide
 * on its cards after an update, since a card's place in the list decides its side.
 */
namespace Ostrel.Client.Combat;

/// <summary>One of the two sides of a fight between teams, under the face of its leader.</summary>
public sealed class TeamSideButtonView : BaseEnterfightWidget
{
    public static readonly Vector2 Size = new(283, 130);
    public const float Between = 24;

    private const float Face = 56, Blades = 38;

    private RoundFace _face = null!;
    private Picture _edge = null!;
    private SceneObject _versus = null!;

    public override void Initialize(FightAnnounce data)
    {
        base.Initialize(data);
        PlayersText.Text = $"{data.MaxCount}";
        Timer.SetTime(data.Timeout);
        _face.Show(null, data.LeaderAvatar);
    }

    /// <summary>The first side is teal, the second crimson, as they will stand on the field. Blades cross between them.</summary>
    public void ShowSide(bool isSecond)
    {
        var colour = this.Skin().Material(isSecond ? "crimson" : "teal").Light;
        HeaderText.Style = HeaderText.Style.In(colour);
        _edge.Colour = colour;
        // The blades hang at the card's left edge, in the gap to its neighbour, so only a second
        // side shows them.
        _versus.Active = isSecond;
    }

    /// <summary>
    /// Doesn't call the base, so the shared parts get their places here and no LayoutItem is added.
    /// </summary>
    protected override void Arrange()
    {
        const float edge = 3;
        var skin = this.Skin();
        _edge = Object.Add("Edge").Add<Picture>();
        _edge.Rect().AlongTop(edge, 0, 8, 8);
        _face = RoundFace.Build(Object, Face);
        _face.Rect().UpperLeft(12, 16, Face, Face);
        HeaderText.Rect().AlongTop(26, 17, Face + 24, 12);
        Terms.Spacing = 10;
        Terms.Rect().AlongTop(26, 46, Face + 24, 6);
        Timer.TimerText.AlignX = AlignX.Left;
        Timer.TimerText.Rect().LowerLeft(14, 10, 100, skin.ButtonHeight);
        EnterButton.Rect().LowerRight(12, 10, Button, skin.ButtonHeight);
        _versus = Object.Surface("plate", "Versus");
        _versus.Rect().At(new(0, 0.5f), new(-Between / 2, 0), Blades, Blades);
        // Centres the plate in the gap, 12 left of the card: being 38 wide, it reaches 7 over the
        // cards on both sides.
        _versus.Rect().Pivot = new(0.5f);
        _versus.Show(skin.Icon("fight"), "Blades").Rect().Fill(7);
    }
}
