using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>The ground of a fight: a place, its cells, and the camera over them.</summary>
public sealed class FightField : Component
{
    /// <summary>Room around the outermost fighters, and what the camera may do to show them all. Metres and degrees.</summary>
    private const float SideRoom = 9.5f, DepthRoom = 13, CameraTilt = 37, BeforeMiddle = -1.2f, Nearest = 13, Farthest = 36;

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
        if (CameraConstraint.Of(data.Eye) is { } constraint) field.CameraControl.SetConstraint(constraint);
        return field;
    }

    /// <summary>Puts a fighter on his cell, with his face toward the other side of the field.</summary>
    public void Add(AbstractCharacter fighter, OffsetCoord cell)
    {
        fighter.SetParent(Grid.Object, worldPositionStays: true);
        fighter.HexGridPosition = cell;
        fighter.position = HexUtils.offsetToPixelInWordSpace(Grid.Place, cell);
        fighter.SetDefaultCharacterRotation();
        if (CellUtils.Find(Grid.Cells, cell) is { } ground) ground.occupiedBy = fighter;
    }

    /// <summary>Turns everybody to the foe who is nearest to him.</summary>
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
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var fighter in fighters) (low, high) = (Vector3.Min(low, fighter.position), Vector3.Max(high, fighter.position));
        var middle = (low + high) / 2 + new Vector3(0, 0, BeforeMiddle);
        var (sin, cos) = MathF.SinCos(CameraTilt * MathF.PI / 180);
        var half = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        var far = MathF.Max((high.X - low.X + SideRoom) / 2 / (half * 16 / 9), (high.Z - low.Z + DepthRoom) / 2 * sin / half);
        far = Math.Clamp(far, Nearest, Farthest);
        camera.Place.Position = middle + new Vector3(0, sin * far, cos * far);
        camera.Place.LookAt(middle);
    }
}
