namespace Ostrel.Client.World;

/// <summary>Something that can be seen of a hero.</summary>
/// <param name="Weapon">For what is held in a hand.</param>
public sealed record BodyPart(SlotType Slot, string Package, Weapon? Weapon)
{
    public bool IsHeld => Slot is SlotType.LEFTHANDSLOT or SlotType.RIGHTHANDSLOT;
}
