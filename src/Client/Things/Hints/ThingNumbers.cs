namespace Ostrel.Client.Things;

/// <summary>What a thing does for its wearer. Few numbers stand below one another, many in two columns.</summary>
internal sealed class ThingNumbers
{
    private const int MostInOneColumn = 6;

    private readonly SceneObject _all, _comparison, _weaponInfo, _addedParams, _column1, _column2;

    public ThingNumbers(SceneObject on)
    {
        _all = on.Add("Numbers");
        _all.Add<Column>();
        var small = on.Skin().Letters("card-body").At(12);
        _comparison = _all.Write(on.Stage.Text("things.comparison"), small.In(small.Colour.Fade(0.75f)), AlignX.Right, "Comparison").Object;
        _comparison.Active = false;
        _weaponInfo = Block(_all, "WeaponInfo");
        _addedParams = _all.Add("AddedParams");
        _column1 = Block(_addedParams, "ParamColumn1");
        _column2 = Block(_addedParams, "ParamColumn2");
        _all.Active = false;
    }

    /// <summary>Whether there are so many numbers that they need a wide card.</summary>
    public bool HasColumns { get; private set; }

    /// <param name="deltas">How much more or less that is than with what the hero wears.</param>
    public void Show(GeneralThingInfoParamsMessage? values, GeneralThingInfoParamsMessage? deltas)
    {
        if (values is null) return;
        if (values is { MinDamage: { } least, MaxDamage: { } most, Range: { } range })
        {
            Add(_weaponInfo, 1, ECharacterParamType.DAMAGE, least, deltas?.DeltaDamage, additional: most);
            Add(_weaponInfo, 2, ECharacterParamType.RANGE, range, deltas?.DeltaRange);
        }
        var lines = Lines(values, deltas);
        var inFirst = (lines.Count + 1) / 2;
        HasColumns = lines.Count > MostInOneColumn;
        if (HasColumns) _addedParams.Add<Row>().Spacing = 10;
        else _addedParams.Add<Column>();
        foreach (var (i, line) in lines.Index())
            Add(i < inFirst ? _column1 : _column2, HasColumns && i >= inFirst ? i + 1 - inFirst : i + 1, line.Type, line.Value ?? 0, line.Delta, line.Name);
        _all.Active = _weaponInfo.Children.Count + lines.Count > 0;
        ShowComparison();
    }

    /// <summary>Where one number has an arrow, those above and below leave room for it, so that all stay below one another.</summary>
    private void ShowComparison()
    {
        SceneObject[][] columns = HasColumns ? [[_weaponInfo], [_column1], [_column2]] : [[_weaponInfo, _column1, _column2]];
        foreach (var column in columns)
        {
            var rows = column.SelectMany(block => block.Children).Select(row => row.Get<ExtendedCharacterParamRow>()!).ToArray();
            var differs = rows.Any(row => row.ParamChangeIndicatorWrapper.Active);
            foreach (var row in rows) row.KeepsRoomForChange = differs;
            _comparison.Active |= differs;
        }
    }

    private static List<(ECharacterParamType Type, int? Value, int? Delta, string? Name)> Lines(GeneralThingInfoParamsMessage values, GeneralThingInfoParamsMessage? deltas)
    {
        const string protection = "character.params.name.protection.";
        List<(ECharacterParamType Type, int? Value, int? Delta, string? Name)> lines =
        [
            (ECharacterParamType.STRENGTH, values.Strength, deltas?.Strength, null), (ECharacterParamType.REACTION, values.Reaction, deltas?.Reaction, null),
            (ECharacterParamType.CONSTITUTION, values.Constitution, deltas?.Constitution, null), (ECharacterParamType.DEXTERITY, values.Dexterity, deltas?.Dexterity, null),
            (ECharacterParamType.INTELLIGENCE, values.Intelligence, deltas?.Intelligence, null), (ECharacterParamType.WISDOM, values.Wisdom, deltas?.Wisdom, null),
            (ECharacterParamType.LUCK, values.Luck, deltas?.Luck, null), (ECharacterParamType.STAMINA, values.AddStamina, deltas?.AddStamina, null),
            (ECharacterParamType.ARMOR, values.Armor, deltas?.Armor, null),
            (ECharacterParamType.ASTRAL_MAGIC_PROTECTION, values.AstralMagicProtection, deltas?.AstralMagicProtection, protection + "astral"),
            (ECharacterParamType.BLACK_MAGIC_PROTECTION, values.BlackMagicProtection, deltas?.BlackMagicProtection, protection + "black"),
            (ECharacterParamType.WHITE_MAGIC_PROTECTION, values.WhiteMagicProtection, deltas?.WhiteMagicProtection, protection + "white"),
        ];
        lines.RemoveAll(static line => line.Value is null && line.Delta is null);
        return lines;
    }

    private static void Add(SceneObject to, int number, ECharacterParamType type, int value, int? delta, string? name = null, int? additional = null) =>
        to.Build($"{type}", ExtendedCharacterParamRow.Build).InitializeExtended(type, value, number, change: delta ?? 0, label: name, additionalValue: additional);

    private static SceneObject Block(SceneObject on, string name)
    {
        var block = on.Add(name);
        block.Add<Column>();
        block.Add<LayoutItem>().ShareOfWidth = 1;
        return block;
    }
}
