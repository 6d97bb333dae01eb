using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>Turns a click on the ground into a click on a cell, or on the fighter who stands before it.</summary>
public sealed class HexGridControl : Component, IPressHandler, IClickHandler
{
    private const float CentimetresToDrag = 0.5f, Thickness = 0.01f;

    private readonly List<Hit> _hits = [];

    public event Action<HexClickInfo>? HexClickEvent;
    public event Action<SceneObject>? CharacterClickEvent;

    public void OnPress(PointerEvent e) { }

    public void OnClick(PointerEvent e)
    {
        if (Vector2.Distance(e.At, e.PressedAt) > Stage.Service<PointerSystem>().Centimetre * CentimetresToDrag) return;
        foreach (var hit in MakePhisycsRaycast(e.At))
        {
            if (hit.Object == Object) HandleCellClick(hit);
            else if (FighterOn(hit.Object) is not null) CharacterClickEvent?.Invoke(hit.Object.Parent!);
            else continue;
            return;
        }
    }

    /// <summary>All that lies under a point of the window, the nearest first.</summary>
    public IReadOnlyList<Hit> MakePhisycsRaycast(Vector2 at)
    {
        _hits.Clear();
        if (Camera.Main(Stage) is { } camera) SpaceSystem.Of(Stage).Rays.All(camera.ToRay(at), _hits);
        return _hits;
    }

    /// <summary>Tells of a click on the cell there. True when it was acted on.</summary>
    public bool HandleCellClick(Hit hit)
    {
        var click = new HexClickInfo(CoordAt(hit.Point));
        HexClickEvent?.Invoke(click);
        return click.Handled;
    }

    protected override void OnStarted()
    {
        var cells = Object.Get<HexGrid>()!.Cells;
        var side = cells.GetLength(0);
        Vector3 first = HexUtils.offsetToPixelInLocalSpace(new(-1, -1)), last = HexUtils.offsetToPixelInLocalSpace(new(side, side));
        var ground = Object.Add<BoxCollider>();
        (ground.Centre, ground.Size) = ((first + last) / 2, Vector3.Abs(last - first) with { Y = Thickness });
    }

    protected override void OnLateUpdate()
    {
        if (Object.Get<HexGrid>() is { } grid && Stage.Optional<PointerSystem>() is { } pointer) grid.Pointed = CellUnder(grid, pointer);
    }

    /// <summary>The cell that a click there would mean. Over a fighter it is his, unless he is chosen and lets clicks through.</summary>
    private Cell? CellUnder(HexGrid grid, PointerSystem pointer)
    {
        if (pointer.IsOverInterface || pointer.Over is not { } thing || Camera.Main(Stage) is not { } camera) return null;
        if (FighterOn(thing) is { } fighter && fighter != grid.Chosen) return CellOf(grid, fighter);
        var ray = camera.ToRay(pointer.At);
        return CellAt(grid, ray.At((Transform.Position.Y - ray.From.Y) / ray.Way.Y));
    }

    /// <param name="point">In the world.</param>
    private OffsetCoord CoordAt(Vector3 point) => HexUtils.pixelToOffset((point - Transform.Position) / Transform.LocalScale.X);

    private Cell? CellAt(HexGrid grid, Vector3 point) => CellUtils.Find(grid.Cells, CoordAt(point));

    private static Cell? CellOf(HexGrid grid, AbstractCharacter fighter) => fighter.HexGridPosition is { } his ? CellUtils.Find(grid.Cells, his) : null;

    /// <summary>The fighter whose body this is, or null.</summary>
    internal static AbstractCharacter? FighterOn(SceneObject thing) => thing.Get<CharacterMover>()?.Owner;
}
