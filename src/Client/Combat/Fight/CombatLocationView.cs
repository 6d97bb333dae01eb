using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Client.Combat;

/// <summary>A fight as it is seen: the ground, as soon as it has been loaded, and the panels over it.</summary>
public sealed class CombatLocationView : BaseLocationView
{
    private HexGridControl? _gridControl;

    /// <summary>Raised after a click on a cell, with or without a fighter on it.</summary>
    public event Action<HexClickInfo>? HexClickEvent;

    public CombatInterfaceView Interface { get; set; } = null!;
    public FightField? Field { get; private set; }

    /// <summary>Puts the ground below everything else.</summary>
    public void SetField(FightField field)
    {
        Field = field;
        _gridControl = field.Grid.Object.Get<HexGridControl>()!;
        _gridControl.HexClickEvent += click => HexClickEvent?.Invoke(click);
    }

    /// <summary>All that lies under a point of the window, the nearest first.</summary>
    public IReadOnlyList<Hit> MakePhisycsRaycast(Vector2 at) => _gridControl?.MakePhisycsRaycast(at) ?? [];

    /// <summary>Acts as if the ground had been clicked there. False if it was not the ground, or the click had no effect.</summary>
    public bool HandleCellClick(Hit hit) => hit.Object == _gridControl?.Object && _gridControl.HandleCellClick(hit);
}
