using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The ground of a fight: a place, its cells, and the camera over them.</summary>
public sealed class FightField : Component
{
    /// <summary>Metres, and the camera's angle below the horizon.</summary>
    private const float Nearest = 11.5f, Farthest = 40, Step = 0.5f, WithName = 2.5f, OfName = 0.5f, CameraTilt = 37 * MathF.PI / 180;

    /// <summary>How long the camera takes to come after the fighters, and how far away they have to be for it.</summary>
    private const float SecondsToFollow = 0.7f, FarAway = 2;

    private const int Tries = 3;

    /// <summary>What the panels leave free of the window, with some room to walk at both sides. Shares from its lower left corner.</summary>
    private static readonly (Vector2 From, Vector2 To) Free = (new(0.14f, 0.22f), new(0.86f, 0.76f));

    /// <summary>True once the player has moved the camera himself: then it doesn't follow the fighters.</summary>
    private bool _isPlayers;
    private Tween? _way;

    public HexGrid Grid { get; private set; } = null!;
    public CameraControl CameraControl { get; private set; } = null!;

    /// <param name="size">Cells along each side.</param>
    /// <param name="passable">Where one can stand; null for everywhere that the place allows.</param>
    public static FightField Build(Stage stage, PlaceData data, int size, IReadOnlyCollection<OffsetCoord>? passable = null)
    {
        var place = PlaceBuilder.Build(stage, data);
        var field = place.Add<FightField>();
        field.Grid = HexGrid.Build(place, data, size, passable);
        field.CameraControl = place.Child("MainCamera")!.Add<CameraControl>();
        field.CameraControl.CameraPositionChangedEvent += field.LeaveToPlayer;
        if (CameraConstraint.Of(data.Eye) is { } constraint) field.CameraControl.SetConstraint(constraint);
        return field;
    }

    /// <summary>Puts a fighter on his cell, with his face toward the other side of the field.</summary>
    public void Add(AbstractCharacter fighter, OffsetCoord cell)
    {
        fighter.SetParent(Grid.Object, worldPositionStays: true);
        fighter.HexGridPosition = cell;
        fighter.position = HexUtils.offsetToPixelInWordSpace(Grid.Transform, cell);
        fighter.SetDefaultCharacterRotation();
        AnimationEventHandler.AddTo(fighter);
        if (CellUtils.Find(Grid.Cells, cell) is { } ground) ground.occupiedBy = fighter;
    }

    /// <summary>Turns each fighter to the nearest foe.</summary>
    public static void TurnToFoes(IReadOnlyCollection<AbstractCharacter> fighters)
    {
        foreach (var fighter in fighters)
            if (fighters.Where(other => other.Team != fighter.Team).MinBy(foe => Vector3.DistanceSquared(foe.position, fighter.position)) is { } foe)
                fighter.rotation = Angles.Looking((foe.position - fighter.position) with { Y = 0 });
    }

    /// <summary>Shows all who fight, as large as the window allows. The upper edge of the picture tells, the lower one acts: they stand between.</summary>
    public void Face(IReadOnlyCollection<AbstractCharacter> fighters)
    {
        if (fighters.Count == 0 || Camera.Main(Stage) is not { } camera) return;
        var (middle, isSeen) = (fighters.Aggregate(Vector3.Zero, (sum, fighter) => sum + Spot(fighter)) / fighters.Count, false);
        for (var far = Nearest; !isSeen && far <= Farthest; far += Step)
            for (var tries = 0; tries < Tries; tries++)
            {
                Look(camera, middle, far);
                var (from, to) = Span(camera, fighters);
                isSeen = from.X >= Free.From.X && from.Y >= Free.From.Y && to.X <= Free.To.X && to.Y <= Free.To.Y;
                var (aside, metres) = ((from + to - Free.From - Free.To) / 2, 2 * far * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
                middle += new Vector3(aside.X * metres * camera.Size.X / camera.Size.Y, 0, -aside.Y * metres / MathF.Sin(CameraTilt));
            }
    }

    /// <summary>Comes after those who fight when they have walked away from the middle of the picture, or below what lies at its edges.</summary>
    public void Follow(IReadOnlyCollection<AbstractCharacter> fighters)
    {
        if (_isPlayers || fighters.Count == 0 || Camera.Main(Stage) is not { } camera) return;
        var (from, isCovered) = (camera.Transform.Position, IsCovered(Span(camera, fighters)));
        Face(fighters);
        var way = camera.Transform.Position - from;
        camera.Transform.Position = from;
        if (_way is null or { IsOver: true } && way.Length() <= FarAway && !isCovered) return;
        _way?.Stop(); // the next step may lead back
        _way = camera.Object.MoveTo(camera.Transform.LocalPosition + way, SecondsToFollow);
    }

    /// <summary>True when panels cover a fighter. The margin is a little wider than that of the first look, so that the camera moves rarely.</summary>
    private bool IsCovered((Vector2 From, Vector2 To) span)
    {
        const float little = 0.06f;
        var (from, to) = Free;
        return span.From.X < from.X - little || span.From.Y < from.Y - little || span.To.X > to.X + little || span.To.Y > to.Y + little;
    }

    private void LeaveToPlayer()
    {
        _isPlayers = true;
        _way?.Stop();
    }

    /// <summary>The place of a fighter's cell, also while he is still on his way there.</summary>
    private Vector3 Spot(AbstractCharacter fighter) => fighter.HexGridPosition is { } cell ? HexUtils.offsetToPixelInWordSpace(Grid.Transform, cell) : fighter.position;

    private static void Look(Camera camera, Vector3 at, float far)
    {
        var (sin, cos) = MathF.SinCos(CameraTilt);
        camera.Transform.Position = at + new Vector3(0, sin, cos) * far;
        camera.Transform.LookAt(at);
    }

    /// <summary>From the lowest feet to the highest name, as shares of the window.</summary>
    private (Vector2 From, Vector2 To) Span(Camera camera, IEnumerable<AbstractCharacter> fighters)
    {
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var fighter in fighters)
            foreach (var height in (ReadOnlySpan<float>)[0, MathF.Max(WithName, fighter.Height + OfName)])
            {
                var at = camera.ToScreen(Spot(fighter) + new Vector3(0, height, 0));
                var share = new Vector2(at.X, at.Y) / camera.Size;
                (from, to) = (Vector2.Min(from, share), Vector2.Max(to, share));
            }
        return (from, to);
    }
}
