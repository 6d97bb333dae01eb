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

    /// <summary>True when somebody has acted on the click.</summary>
    public bool HandleCellClick(Hit hit)
    {
        if (!Matrix4x4.Invert(Transform.World, out var back)) return false;
        var click = new HexClickInfo(HexUtils.pixelToOffset(Vector3.Transform(hit.Point, back)));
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

    /// <summary>The cell that a click there would mean. On a fighter it is his own, but the hero and whoever has fallen let clicks through.</summary>
    private Cell? CellUnder(HexGrid grid, PointerSystem pointer)
    {
        if (pointer.IsOverInterface || pointer.Over is not { } thing || Camera.Main(Stage) is not { } camera) return null;
        var meant = FighterOn(thing) is null ? null : MakePhisycsRaycast(pointer.At).TakeWhile(hit => hit.Object != Object).Select(hit => FighterOn(hit.Object))
            .FirstOrDefault(fighter => fighter is { IsDown: false } && fighter != grid.Hero);
        if (meant?.HexGridPosition is { } his) return CellUtils.Find(grid.Cells, his);
        var ray = camera.ToRay(pointer.At);
        var ground = ray.At((Transform.Position.Y - ray.From.Y) / ray.Way.Y);
        return CellUtils.Find(grid.Cells, HexUtils.pixelToOffset((ground - Transform.Position) / Transform.LocalScale.X));
    }

    private static AbstractCharacter? FighterOn(SceneObject thing) => thing.Get<CharacterMover>()?.Owner;
}
