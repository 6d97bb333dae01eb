/*
 * Builds the row for a player once and fills it as often as needed. Build creates the parts in the
 * order in which they stand and must come first, as the other methods use what it made. Show then
 * replaces what depends on the player and hands the same message on to the marks, which
 * PlayerMarks shows or hides one by one. Note and whatever a list has put into Right are left
 * alone by Show, apart from the rank.
 */
using System.Globalization;
using Ostrel.Engine.Ui;

namespace Ostrel.Client.Interface;

/// <summary>A large row for a player: face, class, name, level, clan and marks. A list can add its own things at the right.</summary>
public sealed class PlayerRow : Component
{
    public const float Height = 56;

    private const float Face = 44, Icon = 24, Mark = 19;

    private RoundFace _face = null!;
    private Picture _class = null!;
    private ClanEmblem _clan = null!;
    private PlayerMarks _marks = null!;
    private Label _login = null!, _level = null!, _note = null!;

    /// <summary>The rest of the row.</summary>
    public SceneObject Right { get; private set; } = null!;

    /// <summary>Exists only after <see cref="AddRank"/>.</summary>
    public Label? OptionalRankText { get; private set; }

    /// <summary>A line below the name, mostly empty.</summary>
    public string Note
    {
        // An empty text also switches the label off, so that no blank line stands below the name.
        set => (_note.Text, _note.Object.Active) = (value, value != "");
    }

    public static PlayerRow Build(SceneObject on)
    {
        var skin = on.Skin();
        var row = on.Add<PlayerRow>();
        var line = on.Add<Row>();
        (line.Padding, line.Spacing, line.AlignY, line.StretchesAcross) = (new(8, 0, 14, 0), 10, AlignY.Middle, false);
        row._face = RoundFace.Build(on, Face);
        row._class = on.Sign("ClassImage", Icon);
        var words = on.Add("Words");
        words.Add<Column>();
        // The words take the width that the other parts leave over, which keeps Right at the end
        // of the row.
        words.Add<LayoutItem>().ShareOfWidth = 1;
        row.AddName(words.Add("Name"));
        row._note = words.Write("", skin.Body.At(14).In(skin.Gold), name: "Note");
        // Goes through the setter so that the line starts hidden; the label must exist by then.
        row.Note = "";
        row.Right = on.Add("Right");
        var right = row.Right.Add<Row>();
        (right.Spacing, right.AlignY) = (12, AlignY.Middle);
        return row;
    }

    /// <summary>Shows the combat rank at the right, for lists about fights.</summary>
    public void AddRank()
    {
        const float number = 40;
        var icon = Right.Sign("OptionalRankImage", Icon, this.Resolve<AtlasUtils>().GetCharacterParam(ECharacterParamType.RANK));
        icon.TakesInput = true;
        icon.Object.Explain("messages.usermenu.params.rank");
        // Starts empty and is filled by the next Show, so AddRank belongs between Build and Show.
        // A second call would add another icon and number, and only the newer number would be
        // filled.
        OptionalRankText = Right.Write("", this.Skin().Letters("number").At(16).In(this.Skin().Gold), name: "OptionalRankText");
        OptionalRankText.ShrinksToFit = false;
        // Short and long ranks take the same room up to this width, so the icons line up from row
        // to row.
        OptionalRankText.Object.Add<LayoutItem>().MinimumWidth = number;
    }

    public void Show(UserRowInfoMessage user)
    {
        (_login.Text, _level.Text) = (user.Login ?? "", $"[{user.Level}]");
        // Without a class the picture is cleared and hidden, so a row that is filled again doesn't
        // keep the class of the player before.
        _class.Sprite = user.ClassId is { } trade ? this.Resolve<AtlasUtils>().GetSmallClassIcon((ERPGClass)trade) : null;
        _class.Object.Active = user.ClassId is not null;
        _clan.Show(user.ClanIcon, user.ClanIconCode);
        _face.Show(user.Race, user.Avatar);
        _marks.Show(user);
        // Does nothing in a row without AddRank; a player without a rank gets an empty text.
        OptionalRankText?.Text = user.Rank?.ToString(CultureInfo.InvariantCulture) ?? "";
    }

    private void AddName(SceneObject on)
    {
        var skin = on.Skin();
        var line = on.Add<Row>();
        (line.Spacing, line.AlignY) = (6, AlignY.Middle);
        _login = on.Write("", skin.Strong.At(17), name: "LoginText");
        // A login is shown letter for letter, even if it contains signs that would otherwise be
        // read as markup.
        _login.ReadsMarkup = false;
        _level = on.Write("", skin.Body.In(skin.Muted), name: "LevelText");
        _level.ShrinksToFit = false;
        _clan = on.Emblem(Icon);
        _clan.Object.Fix(Icon);
        _marks = on.Build("Marks", marks => PlayerMarks.Build(marks, Mark));
    }
}

/// <summary>Small pictures for what sets a player apart: an office, a dealer's licence, premium.</summary>
public sealed class PlayerMarks : Component
{
    public Picture RightsImage { get; private set; } = null!;
    public Picture DealerImage { get; private set; } = null!;
    public Picture PremiumImage { get; private set; } = null!;

    public static PlayerMarks Build(SceneObject on, float size)
    {
        var marks = on.Add<PlayerMarks>();
        on.Add<Row>().Spacing = 5;
        (marks.RightsImage, marks.DealerImage, marks.PremiumImage) = (on.Sign("RightsImage", size), on.Sign("DealerImage", size), on.Sign("PremiumImage", size));
        return marks;
    }

    public void Show(UserRowInfoMessage user)
    {
        Show(RightsImage, user.RightsIcon);
        // Any value in Dealer counts, whatever it holds, while Vip must be true: null and false
        // both hide the mark.
        Show(DealerImage, user.Dealer is null ? null : "DialerIcon");
        Show(PremiumImage, user.Vip == true ? "VipIcon" : null);
    }

    private void Show(Picture mark, string? name)
    {
        // A missing or empty name hides the mark, and the atlas is not asked. The old sprite stays
        // on the hidden picture until a name replaces it.
        mark.Object.Active = !string.IsNullOrEmpty(name);
        if (mark.Object.Active) mark.Sprite = this.Resolve<AtlasUtils>().GetUserRowIcon(name);
    }
}
