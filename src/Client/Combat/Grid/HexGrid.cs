using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>
/// The cells of the fight, as they lie on the ground of a place. Each is filled with its colour when a selection holds
/// it; the thin edges between them are <see cref="GridLines"/>. Fighters are children of its object.
/// </summary>
public sealed class HexGrid : SpacePainting
{
    /// <summary>Brightens a selection's colour, which is dark, because such colours are meant to be added up.</summary>
    private const float Brightness = 1.5f;

    /// <summary>Half the width of a cell's picture, which has a little room around it.</summary>
    private const float Reach = MathConsts.HEX_SIZE * 64 / 62;

    private static readonly Ink Friend = new(new(0.33f, 0.92f, 0.87f), 0.9f, 0.7f), Foe = new(new(1, 0.36f, 0.31f), 0.9f, 0.7f),
        Touched = new(Vector3.One, 1, 0.8f), Lit = new(Vector3.One, 0.3f, 0.75f),
        Through = new(Vector3.One, 0.35f, 0.8f), OwnThrough = new(new(1, 0.78f, 0.35f), 0.45f, 0.8f);

    /// <summary>How near to the camera a ring is drawn to lie over all figures, as a share of the way to it.</summary>
    private const float BeforeAll = 0.3f;

    public const string ObjectName = "HexGrid";

    /// <summary>By column and row; null where a fighter can't stand.</summary>
    public Cell?[,] Cells { get; private set; } = new Cell?[0, 0];

    public EffectSheet? Sheet
    {
        get;
        set
        {
            field = value;
            if (value is not null) (Object.Get<GridLines>() ?? Object.Add<GridLines>()).Show(Cells, MathConsts.HEX_SIZE * Transform.LocalScale.X, value);
        }
    }

    /// <summary>The side whose fighters stand on teal edges. All others stand on red ones.</summary>
    public int OwnTeam { get; set; }

    /// <summary>Stands on gold.</summary>
    public AbstractCharacter? Hero { get; set; }

    /// <summary>The fighter whom the player means. A white edge runs around him.</summary>
    public AbstractCharacter? Chosen { get; set; }

    /// <summary>The cell under the pointer. It lights up if a selection holds it: then a click there means something.</summary>
    public Cell? Pointed { get; set; }

    public override Texture? Texture => Sheet?.Texture;

    /// <param name="size">Cells along each side.</param>
    /// <param name="passable">Where one can stand, as the server says; null for all that the place has.</param>
    public static HexGrid Build(SceneObject place, PlaceData data, int size, IReadOnlyCollection<OffsetCoord>? passable = null)
    {
        var measure = FieldMeasure.Of(data.Cells);
        var grid = place.Add(ObjectName).Add<HexGrid>();
        (grid.Transform.Position, grid.Transform.LocalScale) = (measure.Origin, new(measure.Scale));
        grid.Cells = new Cell?[size, size];
        foreach (var cell in data.Cells)
        {
            var coord = measure.CoordOf(cell.Centre);
            if (coord.clientX < 0 || coord.clientY < 0 || coord.clientX >= size || coord.clientY >= size || passable?.Contains(coord) == false) continue;
            grid.Cells[coord.clientX, coord.clientY] = new(coord, cell.Centre);
        }
        grid.Object.Add<HexGridControl>();
        return grid;
    }

    public override void Paint(SpaceBrush brush)
    {
        if (Sheet is null) return;
        var (line, filled) = (Sheet.Find("cell-line"), Sheet.Find("cell"));
        foreach (var cell in Cells)
        {
            if (cell is null) continue;
            var tone = cell.CellColor + (cell.occupiedBy is { } own && own == Hero ? CellTones.Own : Vector4.Zero);
            var colour = Vector3.Max(new(tone.X, tone.Y, tone.Z), Vector3.Zero);
            var strength = MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z));
            if (strength >= Cell.Faintest)
            {
                Lay(brush, cell, filled, new(colour / strength, MathF.Min(1, strength * Brightness), 0.75f));
                if (cell == Pointed)
                {
                    Lay(brush, cell, filled, Lit);
                    Lay(brush, cell, line, Touched);
                }
            }
            else if (cell.occupiedBy is { IsDown: false } fighter) Lay(brush, cell, line, fighter.Team == OwnTeam ? Friend : Foe);
            if (cell.occupiedBy is { } meant && meant == Chosen) Lay(brush, cell, line, Touched);
        }
        // These cells are drawn through the figures before them: the hero's, the chosen fighter's, and the one under the pointer.
        if (Camera.Main(Stage)?.Transform.Position is not { } eye) return;
        foreach (var (fighter, ink) in (ReadOnlySpan<(AbstractCharacter?, Ink)>)[(Hero, OwnThrough), (Chosen, Through)])
            if (fighter is { HexGridPosition: { } at } && CellUtils.Find(Cells, at) is { } his) Lay(brush, his, line, ink, eye);
        if (Pointed is { IsLit: true } pointed) Lay(brush, pointed, line, Through, eye);
    }

    /// <param name="eye">Where it is seen from, when nothing may hide it. It is drawn so much smaller as it is nearer.</param>
    private void Lay(SpaceBrush brush, Cell cell, int picture, Ink ink, Vector3? eye = null)
    {
        var (corner, half, share) = (Sheet!.CornerOf(picture), Reach * Transform.LocalScale.X, eye is null ? 1 : BeforeAll);
        brush.Piece(Vector3.Lerp(eye ?? default, cell.Middle, share), new(half * share, 0, 0), new(0, 0, -half * share), ink.Tint, corner, corner + Sheet.Cell);
    }
}
