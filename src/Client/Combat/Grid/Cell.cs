using Ostrel.Client.World;

namespace Ostrel.Client.Combat;

/// <summary>A cell of the fighting ground on which one can stand.</summary>
public sealed class Cell(OffsetCoord coord, Vector3 middle)
{
    /// <summary>The least colour that can be seen.</summary>
    public const float Faintest = 0.02f;

    public OffsetCoord Coord { get; } = coord;

    /// <summary>In the world, on the ground.</summary>
    public Vector3 Middle { get; } = middle;

    /// <summary>The colours of all selections that hold it, added up: red, green, blue and opacity. Black shows only its edge.</summary>
    public Vector4 CellColor { get; set; } = Vector4.UnitW;

    /// <summary>A selection holds it, and that can be seen.</summary>
    public bool IsLit => MathF.Max(CellColor.X, MathF.Max(CellColor.Y, CellColor.Z)) >= Faintest;

    public AbstractCharacter? occupiedBy { get; set; }
}

/// <summary>Cells that are tinted together: where one may walk, whom one reaches, what a monster spreads around itself.</summary>
public sealed record GridSelection(Cell[] Cells, Vector4 SelectionColor)
{
    public void Lay() => Add(SelectionColor);
    public void Lift() => Add(-SelectionColor);

    private void Add(Vector4 colour)
    {
        foreach (var cell in Cells) cell.CellColor += colour with { W = 0 };
    }
}

/// <summary>A click on a cell, which may lie beyond the field. A listener that acts on it sets <see cref="Handled"/>.</summary>
public sealed class HexClickInfo(OffsetCoord coord)
{
    public OffsetCoord Coord { get; } = coord;
    public bool Handled { get; set; }
}

/// <summary>Asks whether the hero may be sent to a cell. A listener may forbid it.</summary>
public sealed class CellToMoveValidationData(OffsetCoord cell)
{
    public OffsetCoord Cell { get; } = cell;
    public bool Valid { get; set; } = true;
}
