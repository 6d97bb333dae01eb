/*
 * Defines the data that the professions page shows and the widgets that show it.
 * ProfessionDescriptionData fills a row of the list, and ProfessionDetailViewDTO describes the
 * sheet, whose items each fill a level widget. Both widgets are made by a static Build and filled
 * by Initialize, which can run again on a list row when its profession changes. A row reports its
 * click with its Id, and the page decides what that means.
 */
using System.Globalization;

namespace Ostrel.Client.Things;

/// <param name="Current">How far the hero has come on the way to the next level, of <paramref name="Most"/>.</param>
/// <param name="IsIntValue">Counts whole things.</param>
public sealed record ProfessionDescriptionData(int Id, Sprite? Icon, int Level, string Label, bool ProfessionPresent, double Current, int Most, bool IsIntValue);

/// <summary>What one level of a profession brings.</summary>
public sealed record ProfessionDetailViewDTOItem(int Level, string Caption, string Description, bool Disable);

/// <summary>
/// The page shows the two Disable values as buttons that can't be pressed. They are values of their
/// own so that the page can tell them from the usable ones without a second flag.
/// </summary>
public enum EProfessionDetailViewButton { Learn, LearnDisable, Upgrade, UpgradeDisable, Dissmiss }

/// <param name="DisableButtonDescription">Why the hero can't go on.</param>
public sealed record ProfessionDetailViewDTO(
    EAbility Ability, IReadOnlyList<ProfessionDetailViewDTOItem> Items, IReadOnlyList<EProfessionDetailViewButton> Buttons, string? DisableButtonDescription = null);

/// <summary>A profession in the list: its level, and the way to the next one.</summary>
public sealed class InventoryProfessionsIconWithDescriptionAndProgress : Component, IWidget<ProfessionDescriptionData>
{
    private ChoiceRow _row = null!;
    private ProgressBar _progressIndicator = null!;
    private Label _indicatorText = null!;

    public event Action<int>? Clicked;

    public int Id { get; private set; }
    public bool IsSelected { set => _row.IsSelected = value; }

    public static InventoryProfessionsIconWithDescriptionAndProgress Build(SceneObject on)
    {
        // The text's width is also part of the bar's right margin, 110 + 14 = 124, so that the bar
        // ends before the text begins. Change them together.
        const float left = 72, number = 110;
        var widget = on.Add<InventoryProfessionsIconWithDescriptionAndProgress>();
        widget._row = ChoiceRow.AddTo(on);
        widget._progressIndicator = on.Bar(Liquid.Amber, thin: true, name: "ProgressIndicator");
        widget._progressIndicator.Rect().AlongBottom(8, 14, left, number + 14);
        widget._indicatorText = on.Write("", on.Skin().Small.In(on.Skin().Soft), AlignX.Right, "IndicatorText");
        widget._indicatorText.Rect().LowerRight(12, 8, number, 20);
        return widget;
    }

    public void Initialize(ProfessionDescriptionData data)
    {
        Id = data.Id;
        _row.Label.Text = data.Label;
        // Raises the label's lower edge to 26 to leave room for the bar and its text, or lets it
        // down to 4 when both are hidden.
        _row.Label.Rect().OffsetMin = _row.Label.Rect().OffsetMin with { Y = data.ProfessionPresent ? 26 : 4 };
        _row.Icon.SetIcon(data.Icon);
        _row.Icon.SetCounter(data.ProfessionPresent ? data.Level : null, forceShow: true);
        _row.Icon.IconImage.Colour = data.ProfessionPresent ? Colour.White : SkillIconWithDescription.DisabledColor;
        _progressIndicator.Object.Active = _indicatorText.Object.Active = data.ProfessionPresent;
        _progressIndicator.Show((float)data.Current, data.Most);
        const double near = 0.005;
        // Whole numbers are used for counted things and also just before the goal: 9.996 of 10
        // differs by 0.004 and reads "10 / 10" instead of "10.00 / 10". A value of 9.5 still reads
        // "9.50 / 10". The invariant culture keeps the decimal point the same in every language.
        var current = data.Current.ToString(data.IsIntValue || Math.Abs(data.Current - data.Most) < near ? "0" : "0.00", CultureInfo.InvariantCulture);
        _indicatorText.Text = $"{current} / {data.Most}";
    }

    /// <summary>
    /// Needs _row, so it has to run after Build has set it. Id is read at the moment of the click,
    /// so the row reports the profession it was last filled with.
    /// </summary>
    protected override void OnCreated() => _row.Button.Clicked += () => Clicked?.Invoke(Id);
}

public sealed class ProfessionListWidgetManager : WidgetManager<InventoryProfessionsIconWithDescriptionAndProgress, ProfessionDescriptionData>;

public sealed class ProfessionDetailWidgetItem : LevelWidget, IWidget<ProfessionDetailViewDTOItem>
{
    /// <summary>
    /// The level's number, which tells the rows apart because the sheet shows one profession at a
    /// time.
    /// </summary>
    public int Id { get; private set; }

    public static ProfessionDetailWidgetItem Build(SceneObject on) => Build<ProfessionDetailWidgetItem>(on);

    public void Initialize(ProfessionDetailViewDTOItem data)
    {
        (Id, Caption.Text, Content.Text) = (data.Level, data.Caption, data.Description);
        IsReached = !data.Disable;
    }
}

public sealed class ProfessionDetailWidgetManager : WidgetManager<ProfessionDetailWidgetItem, ProfessionDetailViewDTOItem>;
