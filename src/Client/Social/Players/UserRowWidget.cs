/*
 * Draws one player as a row that can be chosen. Build puts the parts together once; data then
 * comes in through Initialize, and Show carries it over to the pictures and labels. Select and
 * Deselect meet in SetSelection, which changes only the look of the plate and leaves the data
 * alone.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>A small row for a player: class, name, level, marks and clan. For grids, and for short lists of which one can be chosen.</summary>
public sealed class UserRowWidget : ItemRenderer<UserRowInfoMessage>, IGridItemSelection, ISelectableWidget<UserRowInfoMessage>
{
    public const float Height = 32;

    private const float ClassSize = 24, MarkSize = 19, EmblemSize = 22;

    /// <summary>
    /// The message that was drawn last; Show compares with it to save work.
    /// </summary>
    private UserRowInfoMessage? _shown;
    private Picture _plate = null!;
    private PlayerMarks _marks = null!;

    public Picture ClassImage { get; private set; } = null!;
    public Label LoginText { get; private set; } = null!;
    public Label LevelText { get; private set; } = null!;
    public ClanEmblem ClanIconImage { get; private set; } = null!;

    public Button SelectionButton { get; private set; } = null!;

    public int Id => Data?.UserId ?? 0;
    public Button SelectableButton => SelectionButton;

    public static UserRowWidget Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<UserRowWidget>();
        row._plate = on.Add<Picture>();
        row.SelectionButton = on.Add<Button>();
        row.SelectionButton.Wear(row._plate, skin.Looks.Row);
        on.Add<LayoutItem>().PreferredHeight = Height;
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(8, 0), 5, AlignY.Middle, false);
        row.ClassImage = on.Sign("ClassImage", ClassSize);
        row.LoginText = on.Write("", skin.Strong.At(15), name: "LoginText");
        // Names are free text, so they are shown as written and not read as markup.
        row.LoginText.ReadsMarkup = false;
        row.LevelText = on.Write("", skin.Body.At(14).In(skin.Muted), name: "LevelText");
        row.LevelText.ShrinksToFit = false;
        // An empty piece that takes the width left over, and so pushes the marks and the clan's
        // emblem to the right end.
        on.Add("Room").Add<LayoutItem>().ShareOfWidth = 1;
        row._marks = on.Build("Marks", marks => PlayerMarks.Build(marks, MarkSize));
        row.ClanIconImage = on.Add("Clan").Fix(EmblemSize).Emblem(EmblemSize); // the place stays: columns are read from above
        return row;
    }

    public void Initialize(UserRowInfoMessage data) => Data = data;
    public void Select() => SetSelection(true);
    public void Deselect() => SetSelection(false);

    public void SetSelection(bool selected)
    {
        var looks = this.Skin().Looks;
        SelectionButton.Wear(_plate, selected ? new(looks.Row.Selected!) : looks.Row);
    }

    protected override void Show(UserRowInfoMessage? data)
    {
        // A row without data is hidden, but _shown is kept: when the same object comes back,
        // making the row active is enough.
        Object.Active = data is not null;
        // Compared by reference: a message changed in place isn't drawn again, while a new object
        // with equal values is.
        if (data is null || ReferenceEquals(data, _shown)) return;
        _shown = data;
        var atlases = this.Resolve<AtlasUtils>();
        ClassImage.Sprite = data.ClassId is { } rpgClass ? atlases.GetSmallClassIcon((ERPGClass)rpgClass) : null;
        ClassImage.Colour = data.ClassId is null ? Colour.Clear : Colour.White; // names stay below one another
        LoginText.Text = data.Login ?? "";
        // Level 12 gives [12], whatever the player's culture.
        LevelText.Text = string.Create(CultureInfo.InvariantCulture, $"[{data.Level}]");
        _marks.Show(data);
        ClanIconImage.Show(data.ClanIcon, data.ClanIconCode);
    }
}
