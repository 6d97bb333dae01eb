/*
 * Arranges a thing's parameters as tiles in a fixed room. Show collects the numbers that count,
 * picks one, two or four columns by how tall a line would become, and then fills its rows. Rows
 * are created on demand and kept for later things, so those beyond the present count are hidden
 * rather than removed.
 */
namespace Ostrel.Client.Things;

/// <summary>
/// All that a thing gives, in as small a room as a row of a shop has: a few lines, or two columns. Where their names would be too small
/// to read, the pictures stand alone in four columns; each has a hint.
/// </summary>
internal sealed class ShopThingNumbers
{
    private readonly List<CharacterParamRow> _characterParamRows = [];
    private readonly Tiles _tiles;
    private readonly Vector2 _room;
    private readonly int _linesOfOneColumn;

    /// <param name="linesOfOneColumn">With more lines there are two columns.</param>
    public ShopThingNumbers(SceneObject on, Vector2 room, int linesOfOneColumn)
    {
        _tiles = on.Add<Tiles>();
        (_tiles.AlignY, _room, _linesOfOneColumn) = (AlignY.Middle, room, linesOfOneColumn);
    }

    public SceneObject Object => _tiles.Object;

    /// <summary>Whether the thing gives nothing that can be counted.</summary>
    public bool IsEmpty { get; private set; }

    public void Show(EThingSubType kind, GeneralThingInfoParamsMessage? gives)
    {
        const float lowestLine = 17;
        var numbers = gives is null ? [] : NumbersOf(kind, gives);
        IsEmpty = numbers.Count == 0;
        // In a room of 320 by 78 with three lines to a column, 8 numbers make 4 lines of 19.5 in
        // two columns. With 9 there would be 5 lines of 15.6, below the limit of 17, so four
        // columns are used: 3 lines with tiles 80 wide.
        var columns = numbers.Count <= _linesOfOneColumn ? 1 : LineIn(2) >= lowestLine ? 2 : 4;
        (_tiles.Columns, _tiles.Tile) = (columns, new(_room.X / columns, Math.Min(CharacterParamRow.Height, LineIn(columns))));
        while (_characterParamRows.Count < numbers.Count)
            _characterParamRows.Add(Object.Build($"CharacterParamRow{_characterParamRows.Count + 1}", CharacterParamRow.Build));
        foreach (var (i, row) in _characterParamRows.Index())
        {
            row.Object.Active = i < numbers.Count;
            if (i >= numbers.Count) continue;
            // The fourth argument is the line of the tile, counted from 1: in two columns index 5
            // gives 5 / 2 + 1 = 3.
            row.Initialize(ECharacterParamRowType.Simple, numbers[i].Type, numbers[i].Value, i / columns + 1, additionalValue: numbers[i].Most);
            row.ParamLabel.Object.Active = columns < 4;
        }

        // Rounds the count of lines up, so 7 numbers in two columns take 4. At least 1 is used,
        // which avoids a division by zero when there are no numbers.
        float LineIn(int columns) => _room.Y / Math.Max(1, (numbers.Count + columns - 1) / columns);
    }

    private static List<(ECharacterParamType Type, int Value, int? Most)> NumbersOf(EThingSubType kind, GeneralThingInfoParamsMessage gives)
    {
        List<(ECharacterParamType Type, int Value, int? Most)> numbers = [];
        // Damage and range come first and only together: if one of the three values is null,
        // neither is listed.
        if (ThingsHelper.IsWeapon(kind) && gives is { MinDamage: { } least, MaxDamage: { } most, Range: { } range })
            numbers.AddRange([(ECharacterParamType.DAMAGE, least, most), (ECharacterParamType.RANGE, range, null)]);
        Add(ECharacterParamType.STRENGTH, gives.Strength);
        Add(ECharacterParamType.REACTION, gives.Reaction);
        Add(ECharacterParamType.CONSTITUTION, gives.Constitution);
        Add(ECharacterParamType.DEXTERITY, gives.Dexterity);
        Add(ECharacterParamType.INTELLIGENCE, gives.Intelligence);
        Add(ECharacterParamType.WISDOM, gives.Wisdom);
        Add(ECharacterParamType.LUCK, gives.Luck);
        Add(ECharacterParamType.STAMINA, gives.AddStamina);
        Add(ECharacterParamType.ARMOR, gives.Armor);
        Add(ECharacterParamType.WHITE_MAGIC_PROTECTION, gives.WhiteMagicProtection);
        Add(ECharacterParamType.BLACK_MAGIC_PROTECTION, gives.BlackMagicProtection);
        Add(ECharacterParamType.ASTRAL_MAGIC_PROTECTION, gives.AstralMagicProtection);
        return numbers;

        void Add(ECharacterParamType type, int? value)
        {
            // Null and 0 are left out, while a negative value is kept. A thing with only zeros is
            // therefore empty and can show its description.
            if (value is { } given and not 0) numbers.Add((type, given, null));
        }
    }
}
