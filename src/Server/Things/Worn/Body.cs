namespace Ostrel.Server;

/// <summary>What a hero wears, and how things get onto him and off again: <c>hero.Body</c>.</summary>
public sealed class Body(Hero hero)
{
    /// <summary>What has less use left does only half of what it should.</summary>
    private const int Shabby = 10;

    private Shelf Shelf => hero.World.Things.Shelf("body", hero.UserId);

    /// <summary>In reserve, too. Where a piece is stands in its <see cref="Piece.Slot"/>, a <see cref="SlotType"/>.</summary>
    public IReadOnlyList<Piece> All => Shelf.Pieces;

    /// <summary>What is worn now, and works.</summary>
    public IEnumerable<Piece> Worn => All.Where(piece => !ESlots.IsAdditionalSlot((SlotType)piece.Slot));

    /// <summary>The same in the form that the hero's strength is counted from. The right hand comes before the left one.</summary>
    public IReadOnlyList<Garment> Garments => [.. Worn.OrderByDescending(static piece => piece.Slot).Select(piece =>
        new Garment(hero.World.Kinds[piece.Thing], (SlotType)piece.Slot, piece.Id, IsShabby(piece)))];

    /// <summary>True if the piece is so worn that it only does half.</summary>
    public bool IsShabby(Piece piece) => hero.World.Kinds[piece.Thing].Wear > 0 && piece.Wear < Shabby;

    /// <summary>What would come off for a thing of this kind: nothing, one, or what both hands hold, the right one first.</summary>
    public IReadOnlyList<Piece> InPlaceOf(ThingKind kind)
    {
        var slot = SlotFor(kind.Subtype, inReserve: false);
        return [.. Worn.Where(worn => IsInTheWay(worn, kind.Subtype, slot)).OrderByDescending(static worn => worn.Slot)];
    }

    /// <summary>The weapon that stays in the other hand when the hero takes one of this kind; null for none.</summary>
    /// <param name="gone">What comes off for it.</param>
    public Piece? WeaponBeside(ThingKind kind, IReadOnlyList<Piece> gone) => kind.HitMax == 0 ? null
        : Worn.FirstOrDefault(worn => (SlotType)worn.Slot is SlotType.RIGHTHANDSLOT or SlotType.LEFTHANDSLOT && hero.World.Kinds[worn.Thing].HitMax > 0 && !gone.Contains(worn));

    public Piece? Find(int id) => Shelf.Find(id);
    public Piece? At(SlotType slot) => All.FirstOrDefault(piece => piece.Slot == (int)slot);

    /// <summary>Puts something on, from the bag or from the reserve. What was in its place goes where it came from.</summary>
    public void PutOn(int id, bool inReserve = false)
    {
        var (isSpare, from) = (Find(id) is not null, Find(id) is null ? hero.Things : Shelf);
        var kind = hero.World.Kinds[(from.Find(id) ?? throw new Refusal("thing_gone")).Thing];
        Fitness.Refuse(hero, kind);
        if (from.Find(id)!.Wear == 0 && kind.Wear > 0) throw new Refusal("thing_broken");
        var slot = SlotFor(kind.Subtype, inReserve);
        Piece[] gone = [.. All.Where(worn => worn.Id != id && IsInTheWay(worn, kind.Subtype, slot))];
        foreach (var old in gone) TakeOff(old.Id);
        from.Move(id, Shelf, slot: (int)slot);
        ArmTheRightHand(inReserve);
        if (!isSpare || inReserve) return;
        foreach (var old in gone)
            if (SlotFor(hero.World.Kinds[old.Thing].Subtype, inReserve: true) is var spare && At(spare) is null) hero.Things.Move(old.Id, Shelf, slot: (int)spare);
    }

    public void TakeOff(int id) => Shelf.Move(id, hero.Things);

    /// <summary>Each fight leaves its traces. What falls apart comes off.</summary>
    /// <returns>What is shabby now, or has come off.</returns>
    public IReadOnlyList<Piece> WearOut(int points)
    {
        List<Piece> told = [];
        foreach (var piece in Worn.Where(piece => piece.Wear > 0).ToArray())
        {
            var worn = hero.World.Things.Put(piece with { Wear = Math.Max(0, piece.Wear - points) });
            if (worn.Wear < Shabby) told.Add(worn);
            if (worn.Wear == 0) TakeOff(worn.Id);
        }
        return told;
    }

    /// <summary>What can be seen of it on a figure.</summary>
    public List<InventorySlotMessage> Look => [.. Worn.Where(piece => ESlots.IsVisualSlot((SlotType)piece.Slot)).Select(piece =>
    {
        var kind = hero.World.Kinds[piece.Thing];
        return new InventorySlotMessage(piece.Slot, kind.Skin, kind.Id) { InventoryId = piece.Id, Subtype = (int)kind.Subtype, Range = kind.Reach };
    })];

    /// <summary>Where a thing could be, the best place first. Shields belong to the left hand.</summary>
    public static SlotType[] SlotsFor(EThingSubType subtype, bool inReserve = false)
    {
        SlotType[] slots = [.. ESlots.GetSlotsByThingSubtype(subtype).Where(slot => ESlots.IsAdditionalSlot(slot) == inReserve)];
        return subtype == EThingSubType.SHIELD ? slots[^1..] : slots;
    }

    private SlotType SlotFor(EThingSubType subtype, bool inReserve)
    {
        var slots = SlotsFor(subtype, inReserve);
        if (slots.Length == 0) throw new ArgumentException($"Nobody wears a {subtype}");
        if (Array.Exists(slots, slot => slot is SlotType.LEFTHANDSLOT or SlotType.ADDITIONALLEFTHANDSLOT) && IsTwoHanded(At(slots[0]))) return slots[0];
        // A second sword is no reason to put the shield away.
        if (subtype != EThingSubType.SHIELD) slots = [.. slots.Where(slot => At(slot) is not { } worn || hero.World.Kinds[worn.Thing].Subtype != EThingSubType.SHIELD)];
        return slots.FirstOrDefault(slot => At(slot) is null, slots.MinBy(slot => At(slot) is { } worn ? MeritOf(worn) : 0));
    }

    /// <summary>The left hand does half as much harm, so the better weapon belongs into the other one.</summary>
    private void ArmTheRightHand(bool inReserve)
    {
        var (right, left) = inReserve ? (SlotType.ADDITIONALRIGHTHANDSLOT, SlotType.ADDITIONALLEFTHANDSLOT) : (SlotType.RIGHTHANDSLOT, SlotType.LEFTHANDSLOT);
        if (At(right) is not { } first || At(left) is not { } second || hero.World.Kinds[second.Thing].HitMax == 0 || MeritOf(second) <= MeritOf(first)) return;
        Shelf.Move(first.Id, Shelf, slot: (int)left);
        Shelf.Move(second.Id, Shelf, slot: (int)right);
    }

    private double MeritOf(Piece piece) => hero.World.Kinds[piece.Thing].Merit * (IsShabby(piece) ? 0.5 : 1);

    /// <summary>What lies in the same place, or needs a hand that is taken now.</summary>
    private bool IsInTheWay(Piece worn, EThingSubType subtype, SlotType slot)
    {
        if (worn.Slot == (int)slot) return true;
        var isReserve = ESlots.IsAdditionalSlot(slot);
        var (right, left) = isReserve ? (SlotType.ADDITIONALRIGHTHANDSLOT, SlotType.ADDITIONALLEFTHANDSLOT) : (SlotType.RIGHTHANDSLOT, SlotType.LEFTHANDSLOT);
        return slot == right && worn.Slot == (int)left && ThingsHelper.GetHandType(subtype) == EHandType.TWO_HAND_WEAPON
            || slot == left && worn.Slot == (int)right && IsTwoHanded(worn);
    }

    private bool IsTwoHanded(Piece? worn) =>
        worn is not null && ThingsHelper.GetHandType(hero.World.Kinds[worn.Thing].Subtype) == EHandType.TWO_HAND_WEAPON;
}
