namespace Ostrel.Client.Things;

/// <summary>What a thing gives, in a few lines. More qualities than there are lines stand in columns, without their names.</summary>
internal sealed class ShopThingNumbers
{
    private const int MostColumns = 4;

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

    public void Show(EThingSubType kind, GeneralThingInfoParamsMessage? gives, GeneralThingInfoParamsMessage? deltas)
    {
        var numbers = gives is null ? [] : NumbersOf(kind, gives, deltas);
        var columns = Math.Clamp(Lines(numbers.Count, _lines), 1, MostColumns);
        var lines = Math.Max(_lines, Lines(numbers.Count, columns));
        (_tiles.Columns, _tiles.Tile) = (columns, new(_width / columns, CharacterParamRow.Height * _lines / lines));
        while (_characterParamRows.Count < numbers.Count)
            _characterParamRows.Add(Object.Build($"CharacterParamRow{_characterParamRows.Count + 1}", ExtendedCharacterParamRow.Build));
        foreach (var (i, row) in _characterParamRows.Index())
        {
            row.Object.Active = i < numbers.Count;
            if (i >= numbers.Count) continue;
            var (type, value, most, delta) = numbers[i];
            row.InitializeExtended(type, value, columns == 1 ? i + 1 : 0, change: columns == 1 ? delta ?? 0 : 0, additionalValue: most);
            Fit(row, isNarrow: columns > 1);
        }

        static int Lines(int count, int across) => (count + across - 1) / across;
    }

    private void Fit(ExtendedCharacterParamRow row, bool isNarrow)
    {
        row.ParamLabel.Object.Active = !isNarrow;
        row.ParamValue.Shrinks = isNarrow;
        row.KeepsRoomForChange = ComparesAll && !isNarrow;
        var line = row.Object.Get<Row>()!;
        (line.Padding, line.Spacing) = (new(isNarrow ? 2 : 7, 0), isNarrow ? 4 : 6);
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
