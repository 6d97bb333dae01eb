/*
 * Draws one clan member as a selectable row and holds the grid that manages such rows. A row is
 * filled in two steps: setting Data writes what the member's record tells, and ShowOffice adds the
 * crown and the right signs, which depend on the clan's posts and may become known later.
 * ClanMembersGrid joins the two through RowAdded, which lets its owner call ShowOffice for each
 * row as it is made.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>A member in one line: who it is, what the clan calls him, and what he may do for it.</summary>
public sealed class ClanMemberItemRenderer : Component, ISelectableWidget<ClanMember>
{
    public const float Height = 40, PostWidth = 128;

    private const float ClassSize = 26, CrownSize = 20;

    private ClanMember? _data;
    private RightSigns _rights = null!;
    private Picture _crown = null!;

    public Picture ClassImage { get; private set; } = null!;
    public Picture BorderImage { get; private set; } = null!;
    public Label LoginText { get; private set; } = null!;
    public Label LevelText { get; private set; } = null!;
    public Label PostText { get; private set; } = null!;
    public Button Button { get; private set; } = null!;

    /// <summary>
    /// 0 stands for a row without data.
    /// </summary>
    public int Id => _data?.UserId ?? 0;
    public Button SelectableButton => Button;

    public ClanMember? Data
    {
        get => _data;
        set
        {
            _data = value;
            Object.Active = value is not null;
            // An empty row is only hidden; its old texts stay until the next member is set.
            if (value is null) return;
            // Without a class the picture loses its sprite and turns clear, but its object stays
            // active and so keeps its place in the line.
            ClassImage.Sprite = value.ClassId is { } rpgClass ? this.Resolve<AtlasUtils>().GetSmallClassIcon((ERPGClass)rpgClass) : null;
            ClassImage.Colour = value.ClassId is null ? Colour.Clear : Colour.White; // names stay below one another
            LoginText.Text = value.Login ?? "";
            // Gold marks the player himself. While his own data is missing the comparison with
            // null is false, and he gets ivory like the others. The colour is set each time, as
            // the row may have shown someone else before.
            LoginText.Style = LoginText.Style.In(value.UserId == this.Resolve<IUserData>().UserInfo?.UserId ? this.Skin().Gold : this.Skin().Ivory);
            LevelText.Text = string.Create(CultureInfo.InvariantCulture, $"[{value.Level}]");
            PostText.Text = value.Post ?? "";
        }
    }

    public static ClanMemberItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<ClanMemberItemRenderer>();
        row.BorderImage = on.Add<Picture>();
        row.Button = on.Add<Button>();
        row.Button.Wear(row.BorderImage, skin.Looks.Row);
        on.Add<LayoutItem>().PreferredHeight = Height;
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(10, 0), 6, AlignY.Middle, false);
        row.ClassImage = on.Sign("ClassImage", ClassSize);
        row.LoginText = on.Write("", skin.Strong, name: "LoginText");
        row.LoginText.ReadsMarkup = false;
        row.LevelText = on.Write("", skin.Body.At(14).In(skin.Muted), name: "LevelText");
        row.LevelText.ShrinksToFit = false;
        row._crown = on.Sign("Crown", CrownSize, skin.Icon("crown"));
        // An empty piece that takes up all spare width, so that post and rights stand at the right
        // end whatever the length of the name.
        on.Add("Room").Add<LayoutItem>().ShareOfWidth = 1;
        row.PostText = on.Write("", skin.Body.At(14).In(skin.Gold), name: "PostText");
        row.PostText.ReadsMarkup = false;
        // A fixed width, even for an empty post, keeps the posts of all rows in one column.
        row.PostText.Object.Fix(PostWidth, 20);
        row._rights = on.RightSigns();
        return row;
    }

    public void Initialize(ClanMember data) => Data = data;

    /// <param name="rights">Null when they are not known.</param>
    public void ShowOffice(bool isLeader, IReadOnlyList<int>? rights)
    {
        // Independent of Data: a row given another member keeps the old crown and signs until this
        // is called again.
        _crown.Object.Active = isLeader;
        _rights.Show(rights);
        Object.Explain(ClanConsts.Describe(Stage, rights));
    }

    /// <summary>
    /// Wears a look made of the selected state alone, so the row stays lit whether or not the
    /// pointer is on it. Deselect puts the full set of looks back.
    /// </summary>
    public void Select() => Button.Wear(BorderImage, new(this.Skin().Looks.Row.Selected!));
    public void Deselect() => Button.Wear(BorderImage, this.Skin().Looks.Row);
}

/// <summary>
/// Adds to the general widget manager only the hook through which a new row gets its crown and
/// rights.
/// </summary>
public sealed class ClanMembersGrid : SelectableWidgetManager<ClanMemberItemRenderer, ClanMember>
{
    /// <summary>Completes each new row: large clans come in lots.</summary>
    internal Action<ClanMemberItemRenderer>? RowAdded { get; set; }

    protected override void InitializeWidget(ClanMemberItemRenderer widget)
    {
        base.InitializeWidget(widget);
        // Comes after the base call because the members dialog's handler reads the row's Data.
        RowAdded?.Invoke(widget);
    }
}
