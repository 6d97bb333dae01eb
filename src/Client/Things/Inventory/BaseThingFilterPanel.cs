using System.Globalization;

namespace Ostrel.Client.Things;

/// <summary>What a filter asks about a thing on offer.</summary>
public interface IThingFilterItem
{
    int? Level { get; }
    int? PreferableClassMask { get; }

    /// <summary>The mask of what the hero lacks; 0 when he lacks nothing.</summary>
    int CanUse { get; }
    string? Name { get; }
}

/// <summary>
/// Chooses among things on offer: by name, and where the whole stock is shown also by level, by class and by what the hero can use.
/// At first it shows what suits the hero.
/// </summary>
public abstract class BaseThingFilterPanel<T> : BaseFilter<T> where T : IThingFilterItem
{
    public const float Width = 232;

    private const string Texts = "messages.shop.thing_filter.";

    private ERPGClass _currentRpgClass;
    private int _minLevel, _maxLevel = UserConst.MAX_USER_LEVEL, _mask;
    private SceneObject _extended = null!;

    public TextField SearchInputField { get; private set; } = null!;
    public TextField MinLevelInputField { get; private set; } = null!;
    public TextField MaxLevelInputField { get; private set; } = null!;
    public Toggle ShowAvailableToggle { get; private set; } = null!;
    public Toggle AllClassesToggle { get; private set; } = null!;
    public Toggle AllLevelsToggle { get; private set; } = null!;

    /// <summary>Whether more than the name can be chosen.</summary>
    public override bool ExtendedFilter
    {
        get => _extended.Active;
        set
        {
            if (_extended.Active == value) return;
            _extended.Active = value;
            FireOnFilterChangeEvent();
        }
    }

    protected static TPanel Build<TPanel>(SceneObject on) where TPanel : BaseThingFilterPanel<T>, new()
    {
        on.Add<Column>().Spacing = on.Skin().Space;
        on.Add<KeyGroup>().IsLast = true;
        var panel = on.Add<TPanel>();
        var search = Group(on, "Search");
        search.Write(on.Stage.Text(Texts + "search_label"), on.Skin().Strong, name: "SearchLabelText");
        panel.SearchInputField = Field(search, "SearchInputField");
        panel._extended = on.Add("Extended");
        panel._extended.Add<Column>().Spacing = on.Skin().Space;
        var suits = Group(panel._extended, "Suits");
        panel.ShowAvailableToggle = Choice(suits, "only_available");
        panel.AllClassesToggle = Choice(suits, "all_classes");
        panel.AddLevels(Group(panel._extended, "LevelsGroup"));
        panel._extended.Active = false;
        return panel;
    }

    /// <summary>Begins with what suits a hero of this class between these levels.</summary>
    public void Initialize(int minLevel, int maxLevel, ERPGClass rpgClass)
    {
        (_minLevel, _maxLevel, _currentRpgClass, _mask) = (minLevel, maxLevel, rpgClass, MaskOf(rpgClass));
        ShowLevels();
        ShowAvailableToggle.IsOn = true;
    }

    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;

    public override bool IsItemValid(T item)
    {
        if (!IsNamed(item.Name, SearchInputField.Text)) return false;
        if (!ExtendedFilter) return true;
        if (!AllLevelsToggle.IsOn && item.Level is { } level && (level < _minLevel || level > _maxLevel)) return false;
        if (item.PreferableClassMask is { } classes && _mask > 0 && (classes & _mask) == 0) return false;
        return !ShowAvailableToggle.IsOn || item.CanUse == 0;
    }

    /// <summary>Whether a name holds what is searched for. Capitals and the dots of "ё" make no difference.</summary>
    public static bool IsNamed(string? name, string search) => WithoutDots(name ?? "").Contains(WithoutDots(search.Trim()), StringComparison.OrdinalIgnoreCase);

    /// <summary>What is no number counts as 0; what lies above the upper end is refused.</summary>
    public void SetMinLevel(string text) => SetLevel(ref _minLevel, Read(text) ?? 0, value => value <= _maxLevel);

    /// <summary>What is no number counts as the highest level; what lies below the lower end is refused.</summary>
    public void SetMaxLevel(string text) => SetLevel(ref _maxLevel, Read(text) ?? UserConst.MAX_USER_LEVEL, value => value >= _minLevel);

    protected override void OnCreated()
    {
        SearchInputField.Changed += _ => FireOnFilterChangeEvent();
        SearchInputField.Submitted += _ => Stage.Optional<PointerSystem>()?.Keys.Select(null); // further letters are hot keys again
        ShowAvailableToggle.Changed += _ => FireOnFilterChangeEvent();
        AllClassesToggle.Changed += all =>
        {
            _mask = all ? 0 : MaskOf(_currentRpgClass);
            FireOnFilterChangeEvent();
        };
        AllLevelsToggle.Changed += _ =>
        {
            ShowLevels();
            FireOnFilterChangeEvent();
        };
        MinLevelInputField.Ended += SetMinLevel;
        MinLevelInputField.Submitted += SetMinLevel;
        MaxLevelInputField.Ended += SetMaxLevel;
        MaxLevelInputField.Submitted += SetMaxLevel;
    }

    private void SetLevel(ref int level, int value, Predicate<int> isAllowed)
    {
        if (isAllowed(value)) level = value;
        ShowLevels();
        FireOnFilterChangeEvent();
    }

    private void ShowLevels()
    {
        var all = AllLevelsToggle.IsOn;
        MinLevelInputField.Text = $"{(all ? 0 : _minLevel)}";
        MaxLevelInputField.Text = $"{(all ? UserConst.MAX_USER_LEVEL : _maxLevel)}";
        MinLevelInputField.Usable = MaxLevelInputField.Usable = !all;
    }

    private void AddLevels(SceneObject on)
    {
        on.Write(this.Text(Texts + "levels_label"), this.Skin().Strong, name: "LevelsLabel");
        var fields = on.Add("Levels");
        var row = fields.Add<Row>();
        (row.Spacing, row.StretchesAlong) = (this.Skin().Gap, true);
        MinLevelInputField = Field(fields, "MinLevelInputField");
        MaxLevelInputField = Field(fields, "MaxLevelInputField");
        foreach (var field in (TextField[])[MinLevelInputField, MaxLevelInputField])
            (field.Accepts, field.Page.Letters.AlignX) = (char.IsAsciiDigit, AlignX.Middle);
        AllLevelsToggle = Choice(on, "all_levels");
    }

    private static SceneObject Group(SceneObject on, string name)
    {
        var group = on.Add(name);
        group.Add<Column>().Spacing = on.Skin().Gap;
        return group;
    }

    private static TextField Field(SceneObject on, string name)
    {
        var field = on.Field(name: name);
        field.Object.Add<LayoutItem>().PreferredHeight = on.Skin().FieldHeight;
        return field;
    }

    private static Toggle Choice(SceneObject on, string text)
    {
        var choice = on.CheckBox(on.Stage.Text(Texts + text), text);
        choice.Object.Add<LayoutItem>().PreferredHeight = on.Skin().RowHeight;
        return choice;
    }

    private static string WithoutDots(string text) => text.Replace('ё', 'е').Replace('Ё', 'Е');
    private static int MaskOf(ERPGClass rpgClass) => rpgClass > 0 ? 1 << (int)rpgClass - 1 : 0;
    private static int? Read(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null;
}
