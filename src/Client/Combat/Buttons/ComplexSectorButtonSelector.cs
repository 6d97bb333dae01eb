namespace Ostrel.Client.Combat;

/// <summary>Opens a fan, too; when there is too much for one, groups come first and each opens a fan of its own.</summary>
public sealed class ComplexSectorButtonSelector : SimpleSectorButtonSelector
{
    /// <summary>The most buttons in one fan. More are put into groups.</summary>
    public int MaxItemsWithoutMiddleMenu { get; set; } = 5;

    /// <summary>Puts buttons into groups.</summary>
    public Func<IReadOnlyList<SubButtonView>, IReadOnlyList<SubButtonView>>? BuildComplexButtonSelectorViews { get; set; }

    protected override void Open(IReadOnlyList<SubButtonView> views) =>
        base.Open(views.Count <= MaxItemsWithoutMiddleMenu || BuildComplexButtonSelectorViews is null ? views : BuildComplexButtonSelectorViews(views));
}
