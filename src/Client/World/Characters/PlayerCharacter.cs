namespace Ostrel.Client.World;

/// <summary>A hero: a body of one of the races, what it wears, and what it holds in its hands.</summary>
public sealed partial class PlayerCharacter(Stage stage, int userId, string login, int team, EGender gender, ERaces race, int level, string avatar)
    : AbstractCharacter(stage, userId, login, team, gender, (int)race, stage.Resolve<PeopleDatabase>().FigureOf(avatar) ?? GetCharacterBase(race, gender), level)
{
    private readonly Dictionary<SlotType, InventorySlotMessage> _dressedThings = [];

    /// <summary>Another weapon, or one that strikes farther now.</summary>
    public event Action? AttackRangeChangedEvent;

    public string Avatar { get; set; } = avatar;
    public IReadOnlyDictionary<SlotType, InventorySlotMessage> DressedThings => _dressedThings;
    public Weapon? LeftHandWeapon { get; private set; }
    public Weapon? RightHandWeapon { get; private set; }

    /// <summary>True for a hero with a ready-made figure, which has its clothes and weapons already.</summary>
    public bool HasOwnFigure { get; } = stage.Resolve<PeopleDatabase>().FigureOf(avatar) is not null;

    public override bool IsBot => false;
    public override SceneObject[]? LeftWeaponGameObject => LeftHandWeapon?.WeaponGameObjects;
    public override SceneObject[]? RightWeaponGameObject => RightHandWeapon?.WeaponGameObjects;

    /// <summary>An empty hand reaches the next cell.</summary>
    public int StrikeRange => Math.Max(1, Math.Max(RightHandWeapon?.Range ?? 1, LeftHandWeapon?.Range ?? 1));

    public override int GetIdleAnimationId() => HasOwnFigure ? 0 :
        LeftHandWeapon?.GetIdleAnimation() ?? (RightHandWeapon is { ThingSubType: not EThingSubType.SHIELD } right ? right.GetIdleAnimation() : 0);

    /// <summary>Puts on these things and takes off all others. The model follows when <see cref="CharacterWearEngine"/> makes it anew.</summary>
    public void Wear(IEnumerable<InventorySlotMessage>? slots)
    {
        _dressedThings.Clear();
        (LeftHandWeapon, RightHandWeapon) = (null, null);
        foreach (var slot in slots ?? [])
        {
            var place = (SlotType)slot.SlotId;
            _dressedThings[place] = slot;
            if (slot.Subtype is not { } subtype) continue;
            var weapon = new Weapon(slot.InventoryId ?? 0, slot.Range ?? 0, (EThingSubType)subtype);
            if (place == SlotType.LEFTHANDSLOT) LeftHandWeapon = weapon;
            if (place == SlotType.RIGHTHANDSLOT) RightHandWeapon = weapon;
        }
        AttackRangeChangedEvent?.Invoke();
    }

    /// <summary>The server tells how far some weapons strike now.</summary>
    public void UpdateWeaponRanges(IEnumerable<InventoryRange> ranges)
    {
        foreach (var row in ranges)
            foreach (var weapon in (ReadOnlySpan<Weapon?>)[LeftHandWeapon, RightHandWeapon])
                if (weapon?.InventoryId == row.InventoryId) weapon.Range = row.Range;
        AttackRangeChangedEvent?.Invoke();
    }

    public int GetThingId(SlotType slot) => _dressedThings.GetValueOrDefault(slot)?.ThingId ?? 0;
}
