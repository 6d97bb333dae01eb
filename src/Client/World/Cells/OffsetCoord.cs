namespace Ostrel.Client.World;

/// <summary>
/// A cell of a fighting ground by its column and row. The client counts from 0, the server and its maps from 1: they are told
/// apart by the names here, and translated where a message is read or written.
/// </summary>
public sealed class OffsetCoord(int clientX, int clientY) : IEquatable<OffsetCoord>
{
    /// <summary>The column, counted along x.</summary>
    public int clientX { get; private set; } = clientX;

    /// <summary>The row, counted against z. Odd rows lie half a cell farther along x.</summary>
    public int clientY { get; private set; } = clientY;

    public int serverX { get => clientX + 1; set => clientX = value - 1; }
    public int serverY { get => clientY + 1; set => clientY = value - 1; }

    public static OffsetCoord createByServerCoords(int serverX, int serverY) => new(serverX - 1, serverY - 1);
    public static OffsetCoord createByClientCoords(int clientX, int clientY) => new(clientX, clientY);

    public bool Equals(OffsetCoord? other) => other is not null && clientX == other.clientX && clientY == other.clientY;
    public override bool Equals(object? other) => Equals(other as OffsetCoord);
    public override int GetHashCode() => clientX * 397 ^ clientY;
    public override string ToString() => $"clientX = {clientX}, clientY = {clientY}";
}
