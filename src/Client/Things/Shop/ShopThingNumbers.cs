namespace Ostrel.Client.Things;

/// <summary>What a thing gives, in a few lines: the strongest qualities, with their names. All of them stand on its card.</summary>
internal sealed class ShopThingNumbers
{
    private const int Most = 4;

    private readonly List<ExtendedCharacterParamRow> _characterParamRows = [];
    private readonly Tiles _tiles;
    private readonly float _width;
    private readonly int _lines;

    public ShopThingNumbers(SceneObject on, float width, int lines = 3)
    {
        _tiles = on.Add<Tiles>();
        (_tiles.AlignY, _width, _lines) = (AlignY.Middle, width, lines);
    }

    /// <summary>Others stand below with arrows: the values keep their place.</summary>
    public bool ComparesAll { get; init; }

    public SceneObject Object => _tiles.Object;

    /// <summary>What the thing gives, if anything, is told only in words.</summary>
    public bool IsEmpty { get; private set; }

    public void Show(EThingSubType kind, GeneralThingInfoParamsMessage? gives, GeneralThingInfoParamsMessage? deltas)
    {
        var numbers = gives is null ? [] : StrongestOf(NumbersOf(kind, gives, deltas));
        IsEmpty = numbers.Length == 0;
        (_tiles.Columns, _tiles.Tile) = (1, new(_width, CharacterParamRow.Height * _lines / Math.Max(_lines, numbers.Length)));
        while (_characterParamRows.Count < numbers.Length)
            _characterParamRows.Add(Object.Build($"CharacterParamRow{_characterParamRows.Count + 1}", ExtendedCharacterParamRow.Build));
        foreach (var (i, row) in _characterParamRows.Index())
        {
            row.Object.Active = i < numbers.Length;
            if (i >= numbers.Length) continue;
            var (type, value, most, delta) = numbers[i];
            row.InitializeExtended(type, value, i + 1, change: delta ?? 0, additionalValue: most);
            row.KeepsRoomForChange = ComparesAll;
            var line = row.Object.Get<Row>()!;
            (line.Padding, line.Spacing) = (new(7, 0), 6);
        }
    }

    /// <summary>In the order in which they stand everywhere. What a weapon does always comes first.</summary>
    private static (ECharacterParamType Type, int Value, int? Most, int? Delta)[] StrongestOf(List<(ECharacterParamType Type, int Value, int? Most, int? Delta)> numbers)
    {
        var strongest = numbers.OrderByDescending(static one => one.Type is ECharacterParamType.DAMAGE or ECharacterParamType.RANGE).ThenByDescending(static one => one.Value).Take(Most).ToHashSet();
        return [.. numbers.Where(strongest.Contains)];
    }

    private static List<(ECharacterParamType Type, int Value, int? Most, int? Delta)> NumbersOf(
        EThingSubType kind, GeneralThingInfoParamsMessage gives, GeneralThingInfoParamsMessage? deltas)
    {
        List<(ECharacterParamType Type, int Value, int? Most, int? Delta)> numbers = [];
        if (ThingsHelper.IsWeapon(kind) && gives is { MinDamage: { } least, MaxDamage: { } most, Range: { } range })
            numbers.AddRange([(ECharacterParamType.DAMAGE, least, most, deltas?.DeltaDamage), (ECharacterParamType.RANGE, range, null, deltas?.DeltaRange)]);
        Add(ECharacterParamType.STRENGTH, gives.Strength, deltas?.Strength);
        Add(ECharacterParamType.REACTION, gives.Reaction, deltas?.Reaction);
        Add(ECharacterParamType.CONSTITUTION, gives.Constitution, deltas?.Constitution);
        Add(ECharacterParamType.DEXTERITY, gives.Dexterity, deltas?.Dexterity);
        Add(ECharacterParamType.INTELLIGENCE, gives.Intelligence, deltas?.Intelligence);
        Add(ECharacterParamType.WISDOM, gives.Wisdom, deltas?.Wisdom);
        Add(ECharacterParamType.LUCK, gives.Luck, deltas?.Luck);
        Add(ECharacterParamType.STAMINA, gives.AddStamina, deltas?.AddStamina);
        Add(ECharacterParamType.ARMOR, gives.Armor, deltas?.Armor);
        Add(ECharacterParamType.WHITE_MAGIC_PROTECTION, gives.WhiteMagicProtection, deltas?.WhiteMagicProtection);
        Add(ECharacterParamType.BLACK_MAGIC_PROTECTION, gives.BlackMagicProtection, deltas?.BlackMagicProtection);
        Add(ECharacterParamType.ASTRAL_MAGIC_PROTECTION, gives.AstralMagicProtection, deltas?.AstralMagicProtection);
        return numbers;

        void Add(ECharacterParamType type, int? value, int? delta)
        {
            if (value is { } given and not 0) numbers.Add((type, given, null, delta));
        }
    }
}
