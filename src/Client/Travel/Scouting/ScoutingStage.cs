using Ostrel.Client.Combat;
using Ostrel.Client.Entry;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Travel;

/// <summary>The hero and his friends before those whom they may attack, as large as they are beside each other.</summary>
public sealed class ScoutingStage : FigureStage
{
    private const int MostFoes = 4;
    private const float HeroSide = 0.25f, FoeSide = 0.73f;
    private const float HeroHeading = 32, FoeHeading = -52; // turned any further, his staff would hide his face

    private static readonly Vector3 HeroPlace = new(-1.75f, 0, 0.2f);
    private static readonly Vector3[] FriendPlaces = [new(-2.9f, 0, -0.7f), new(-0.85f, 0, -1.5f), new(-2.2f, 0, -2.1f)],
        FoePlaces = [new(1.5f, 0, 0.2f), new(2.6f, 0, -0.4f), new(0.65f, 0, -1.7f), new(3.75f, 0, -1.3f)];

    private readonly List<(AbstractCharacter Figure, CanvasTransform Spot)> _spots = [];
    private SceneObject _heroGround = null!, _foeGround = null!, _feet = null!;

    /// <summary>The figures to show; set before the dialog appears.</summary>
    public ScoutingDialogParams Who { get; set; } = null!;

    public static ScoutingStage Build(SceneObject on)
    {
        var skin = on.Skin();
        on.SurfaceOf("well");
        var stage = on.Add<ScoutingStage>();
        var room = on.Add("Room");
        room.Rect().Fill(2);
        room.Add<Mask>();
        stage._heroGround = AddGround(room, HeroSide, skin.Material("teal").Middle);
        stage._foeGround = AddGround(room, FoeSide, skin.Material("crimson").Middle);
        stage._feet = room.Add("Feet");
        stage._feet.Rect().Fill();
        var figures = room.Add("Figures");
        figures.Rect().Fill();
        stage.StandIn(figures);
        figures.Active = false;
        return stage;
    }

    /// <summary>
    /// Lets all figures enter. The dialog has to be in its place already, because their picture is drawn over what was there before it.
    /// </summary>
    public void Act()
    {
        Portrait.Object.Active = true;
        var isView = Who.ShowType == ScoutingDialogParams.ShowDialogType.View;
        var shift = isView ? new Vector3(-1.9f, 0, 0) : default;
        if (isView) ShowOneSide();
        if (Who.Hero is { } hero && !isView) Put((hero.MakeDouble(Stage), hero.Wear()), HeroPlace, HeroHeading);
        foreach (var (friend, place) in Who.Friends.Select(FigureOf).Zip(FriendPlaces)) Put(friend, place, HeroHeading);
        foreach (var (foe, place) in Foes(Who).Take(MostFoes).Zip(FoePlaces)) Put(foe, place + shift, FoeHeading);
    }

    /// <summary>Fits the span of the camera to the highest figure, and to the shape of the window: a wide one shows less height.</summary>
    protected override void OnLateUpdate()
    {
        const float below = 0.2f, high = 2.16f, crown = 0.42f, builtFor = 16f / 9;
        var half = (below + Figures.Select(static one => one.Initialized ? one.Height + crown : 0).Append(high).Max()) / 2;
        var (middle, wide) = (half - below, MathF.Max(1, this.Rect().Width / MathF.Max(1, this.Rect().Height) / builtFor));
        Portrait.Span = (middle - half * wide, middle + half * wide);
        foreach (var (figure, spot) in _spots)
        {
            spot.Object.Active = figure.Initialized;
            spot.AnchorMin = spot.AnchorMax = Portrait.OnPicture(figure.localPosition);
        }
    }

    /// <summary>Lets a figure enter, with a soft dark spot below its feet: without one, those at the back seem to float.</summary>
    private void Put((AbstractCharacter Figure, IReadOnlyList<InventorySlotMessage>? Wear) one, Vector3 place, float heading)
    {
        const float width = 110, height = 26;
        Enter(one.Figure, place, heading, one.Wear);
        var spot = _feet.Show(this.Skin()["glow"], "Spot");
        (spot.KeepsShape, spot.Colour) = (false, this.Skin().Tone("night").Fade(0.8f));
        spot.Rect().Middle(width, height);
        _spots.Add((one.Figure, spot.Rect()));
    }

    /// <summary>Moves the only side to the middle.</summary>
    private void ShowOneSide()
    {
        const float shift = 0.5f - FoeSide;
        _heroGround.Active = false;
        (_foeGround.Rect().AnchorMin, _foeGround.Rect().AnchorMax) = (new(shift, 0), new(1 + shift, 1));
    }

    /// <summary>A light behind a side, and something to stand on.</summary>
    private static SceneObject AddGround(SceneObject on, float at, Colour colour)
    {
        var ground = on.Add("Ground");
        ground.Rect().Fill();
        Add("Light", colour.Fade(0.6f), 0.45f, 480, 380);
        Add("Floor", colour.Mix(Colour.White, 0.25f).Fade(0.45f), 0.1f, 470, 84);
        return ground;

        void Add(string name, Colour tint, float height, float width, float high)
        {
            var glow = ground.Show(on.Skin()["glow"], name);
            (glow.KeepsShape, glow.Colour) = (false, tint);
            glow.Rect().Around(new(at, height), Vector2.Zero, width, high);
        }
    }

    private IEnumerable<(AbstractCharacter Figure, IReadOnlyList<InventorySlotMessage>? Wear)> Foes(ScoutingDialogParams who)
    {
        foreach (var user in who.Opponent is null ? who.Teammates : who.Teammates.Prepend(who.Opponent)) yield return FigureOf(user);
        foreach (var race in who.Monsters)
            if (this.Resolve<RaceDatabase>().GetData(race.Race) is { } row)
                for (var i = 0; i < Math.Max(1, race.Count); i++)
                    yield return (Doubles.MakeMonster(Stage, row), null);
    }

    /// <summary>Dressed as heroes of that class are.</summary>
    private (AbstractCharacter Figure, IReadOnlyList<InventorySlotMessage>? Wear) FigureOf(UserRowInfoMessage user)
    {
        var gender = (EGender)(user.Gender ?? (int)EGender.MALE);
        return (Doubles.MakeHero(Stage, gender, (ERaces)(user.Race ?? (int)ERaces.RACE_HUMAN), user.Level, user.Avatar ?? ""),
            CreateCharacterWearSelector.GetWear(new(gender, (ERPGClass)(user.ClassId ?? 1))));
    }
}
