namespace Ostrel.Client.World;

/// <summary>Asks whether the player may leave for another place. A listener forbids it with <see cref="IsValid"/>.</summary>
public sealed class ChangeLocationValidationData(int locationId)
{
    public int LocationId => locationId;
    public bool IsValid { get; set; } = true;
}
