namespace Ostrel.Client.World;

/// <summary>Asks what a hero wears. Without an id: the player's own.</summary>
/// <param name="userId">0 for the player himself.</param>
public sealed class InventoryWearRequest(int userId = 0) : BaseRequest(INVENTORY_WEAR_REQUEST, new OptionalIntMessage { Value = userId });
