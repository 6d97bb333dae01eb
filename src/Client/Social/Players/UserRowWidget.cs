using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>
/// A player in one line, wherever players are listed: class, name, level, then what sets him apart, and his clan. For grids
/// and for short lists of which one can be chosen.
/// </summary>
public sealed class UserRowWidget : ItemRenderer<UserRowInfoMessage>, IGridItemSelection, ISelectableWidget<UserRowInfoMessage>
{
    public const float Height = 32;

    private const float ClassSize = 24, MarkSize = 19, EmblemSize = 22;

    private UserRowInfoMessage? _shown;
    private Picture _plate = null!;

    public Picture ClassImage { get; private set; } = null!;
    public Label LoginText { get; private set; } = null!;
    public Label LevelText { get; private set; } = null!;
    public Picture PremiumImage { get; private set; } = null!;
    public Picture DealerImage { get; private set; } = null!;
    public Picture RightsImage { get; private set; } = null!;
    public ClanEmblem ClanIconImage { get; private set; } = null!;

    /// <summary>Only where fights are prepared.</summary>
    public Picture? OptionalRankImage { get; private set; }
    public Label? OptionalRankText { get; private set; }

    public Button SelectionButton { get; private set; } = null!;

    public int Id => Data?.UserId ?? 0;
    public Button SelectableButton => SelectionButton;

    public static UserRowWidget Build(SceneObject on) => Build(on, hasRank: false);
    public static UserRowWidget BuildWithRank(SceneObject on) => Build(on, hasRank: true);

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
        Object.Active = data is not null;
        if (data is null || ReferenceEquals(data, _shown)) return;
        _shown = data;
        var atlases = this.Resolve<AtlasUtils>();
        ClassImage.Sprite = data.ClassId is { } rpgClass ? atlases.GetSmallClassIcon((ERPGClass)rpgClass) : null;
        ClassImage.Colour = data.ClassId is null ? Colour.Clear : Colour.White; // names stay below one another
        LoginText.Text = data.Login ?? "";
        LevelText.Text = string.Create(CultureInfo.InvariantCulture, $"[{data.Level}]");
        ShowMark(PremiumImage, data.Vip == true ? "VipIcon" : null);
        ShowMark(DealerImage, data.Dealer is null ? null : "DialerIcon");
        ShowMark(RightsImage, data.RightsIcon);
        ClanIconImage.Show(data.ClanIcon, data.ClanIconCode);
        if (OptionalRankText is null) return;
        OptionalRankText.Text = data.Rank?.ToString(CultureInfo.InvariantCulture) ?? "";
        OptionalRankImage!.Colour = data.Rank is null ? Colour.Clear : Colour.White;
    }

    private void ShowMark(Picture mark, string? name)
    {
        mark.Object.Active = !string.IsNullOrEmpty(name);
        if (mark.Object.Active) mark.Sprite = this.Resolve<AtlasUtils>().GetUserRowIcon(name);
    }

    private static UserRowWidget Build(SceneObject on, bool hasRank)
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
        row.LoginText.ReadsMarkup = false;
        row.LevelText = on.Write("", skin.Body.At(14).In(skin.Muted), name: "LevelText");
        row.LevelText.Shrinks = false;
        on.Add("Room").Add<LayoutItem>().ShareOfWidth = 1;
        row.RightsImage = on.Sign("RightsImage", MarkSize);
        row.DealerImage = on.Sign("DealerImage", MarkSize);
        row.PremiumImage = on.Sign("PremiumImage", MarkSize);
        if (hasRank) row.AddRank(on);
        row.ClanIconImage = on.Add("Clan").Fix(EmblemSize).Emblem(EmblemSize); // the place stays: columns are read from above
        return row;
    }

    private void AddRank(SceneObject on)
    {
        const float number = 40;
        OptionalRankImage = on.Sign("OptionalRankImage", MarkSize, this.Resolve<AtlasUtils>().GetCharacterParam(ECharacterParamType.RANK));
        OptionalRankText = on.Write("", this.Skin().Letters("number") with { EvenFigures = true }, AlignX.Right, "OptionalRankText");
        OptionalRankText.Object.Fix(number, MarkSize);
    }
}
