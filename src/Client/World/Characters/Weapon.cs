namespace Ostrel.Client.World;

/// <summary>What a hero holds in one hand.</summary>
public sealed class Weapon(int inventoryId, int range, EThingSubType thingSubType)
{
    public int InventoryId { get; } = inventoryId;

    /// <summary>How many cells away it strikes.</summary>
    public int Range { get; set; } = range;

    public EThingSubType ThingSubType { get; } = thingSubType;

    /// <summary>The weapon's objects on the model. A fight hides and throws them.</summary>
    public SceneObject[]? WeaponGameObjects { get; set; }
    public SceneObject? DefaultGameObject => WeaponGameObjects?.FirstOrDefault();

    /// <summary>The stance of a hero with this weapon, as the animator's number "idle".</summary>
    public int GetIdleAnimation() => ThingSubType switch
    {
        EThingSubType.AXE_TWO_HAND or EThingSubType.HAMMER_TWO_HAND or EThingSubType.SWORD_TWO_HAND => 2,
        EThingSubType.BOW => 3,
        EThingSubType.SHIELD => 4,
        EThingSubType.SPEAR_TWO_HAND_SPLIT or EThingSubType.SPEAR_TWO_HAND_CUT => 5,
        EThingSubType.STAFF => 6,
        _ => 0,
    };
}
