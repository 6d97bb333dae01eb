/*
 * Draws one clan as a row whose texts, emblem and visibility follow from the Data property. Build
 * makes the row empty, and the list then assigns a message; assigning another reuses the same row,
 * which is how ClanListView.Follow updates the list in place. ClanColumns holds the geometry that
 * rows and headings share, so a column number must mean the same in Build and BuildHead. ClansGrid
 * is the list that holds these rows.
 */
using System.Globalization;

namespace Ostrel.Client.Social;

/// <summary>A clan in the list of all clans.</summary>
public sealed class ClanItemRenderer : Component, ISelectableWidget<ClanMessage>
{
    public const float Height = 52;

    private const int LongName = 20;
    private const float EmblemSize = 40, Name = 64;

    private ClanMessage? _data;
    private Button _button = null!;

    public ClanEmblem ClanImage { get; private set; } = null!;
    public Picture SelectionImage { get; private set; } = null!;
    public Label ClanNameText { get; private set; } = null!;
    public Label LeaderText { get; private set; } = null!;
    public Label TitleText { get; private set; } = null!;
    public Label MemberCountText { get; private set; } = null!;
    public Label RankText { get; private set; } = null!;

    /// <summary>
    /// Zero stands for a row without a clan.
    /// </summary>
    public int Id => _data?.Id ?? 0;
    public Button SelectableButton => _button;

    public ClanMessage? Data
    {
        get => _data;
        set
        {
            _data = value;
            // A row without a clan is hidden and keeps its old texts, since the setter returns
            // before writing any.
            Object.Active = value is not null;
            if (value is null) return;
            ClanImage.ShowClan(value.Icon, value.IconCode);
            // A name of 21 characters gets a hint with the full text, one of 20 gets null. The
            // hint is escaped; the label below shows the raw name because it doesn't read markup.
            Object.Explain(value.Name is { Length: > LongName } name ? Markup.Escape(name) : null);
            (ClanNameText.Text, LeaderText.Text, TitleText.Text) = (value.Name ?? "", value.Leader?.Login ?? "", ClanTitles.Of(Stage, value.Rating));
            RankText.Text = value.Rating.ToString(CultureInfo.InvariantCulture);
            MemberCountText.Text = value.PlayerCount.ToString(CultureInfo.InvariantCulture);
        }
    }

    public static ClanItemRenderer Build(SceneObject on)
    {
        const float crown = 16;
        var skin = on.Skin();
        var row = on.Add<ClanItemRenderer>();
        row.SelectionImage = on.Add<Picture>();
        row._button = on.Add<Button>();
        row._button.Wear(row.SelectionImage, skin.Looks.Row);
        on.Add<LayoutItem>().PreferredHeight = Height;
        row.ClanImage = on.Emblem(EmblemSize, "ClanImage");
        row.ClanImage.Rect().At(new(0, 0.5f), new(12, 0), EmblemSize, EmblemSize);
        row.ClanNameText = Write("ClanNameText", skin.Strong.At(17), new(Name, 4, ClanColumns.Width, 24));
        on.Show(skin.Icon("crown"), "LeaderSign").Rect().LowerLeft(Name, 8, crown, crown);
        // Starts at 64 + 16 + 6 = 86, which is 6 to the right of the crown. The right edge leaves
        // out the width of the value columns.
        row.LeaderText = Write("LeaderText", skin.Body.At(14).In(skin.Muted), new(Name + crown + 6, 27, ClanColumns.Width, 5));
        (row.TitleText, row.MemberCountText, row.RankText) = (on.Value("TitleText", 0), on.Value("MemberCountText", 1), on.Value("RankText", 2));
        return row;

        Label Write(string name, TextStyle style, Edges room)
        {
            var label = on.Write("", style, name: name);
            label.KeepsSize = true;
            label.ReadsMarkup = false;
            label.Rect().Fill(room);
            return label;
        }
    }

    /// <summary>Writes the headings of the columns.</summary>
    public static void BuildHead(SceneObject on)
    {
        foreach (var (column, key) in new[] { "clan.title.label", "clan.membercount.label", "clan.rank.label" }.Index())
        {
            var label = on.Value($"Label{column}", column);
            (label.Text, label.Style) = (on.Stage.Text(key), on.Skin().Small);
        }
    }

    public void Initialize(ClanMessage data) => Data = data;

    /// <summary>The clan has another emblem.</summary>
    public void SetIconCode(int newIconCode)
    {
        if (_data is null) return;
        // Changes the message itself, so whoever reads Data afterwards gets the new code:
        // ClanListView.SetIconCode hands it to the standing bar right after this call.
        _data.IconCode = newIconCode;
        ClanImage.ShowClan(null, newIconCode);
    }

    /// <summary>The player's own clan stands out.</summary>
    public void ShowWhetherOwn(bool isOwn) => ClanNameText.Style = ClanNameText.Style.In(isOwn ? this.Skin().Gold : this.Skin().Ivory);

    public void Select() => SetSelection(true);
    public void Deselect() => SetSelection(false);
    public void SetSelection(bool selected) => _button.Wear(SelectionImage, selected ? new(this.Skin().Looks.Row.Selected!) : this.Skin().Looks.Row);
}

internal static class ClanColumns
{
    private static readonly float[] Widths = [150, 90, 84];

    /// <summary>
    /// 150 + 90 + 84 + 20 = 344, the room that names and leaders must leave free on the right.
    /// </summary>
    public static float Width => Widths.Sum() + 20;

    public static Label Value(this SceneObject row, string name, int column)
    {
        var value = row.Write("", row.Skin().Strong, AlignX.Right, name);
        // Placed from the right edge by the widths of the columns after it: column 2 is at -16,
        // column 1 at -16 - 84 = -100, column 0 at -16 - 174 = -190. For the last column the slice
        // is empty and adds 0.
        value.Rect().At(new(1, 0.5f), new(-16 - Widths[(column + 1)..].Sum(), 0), Widths[column] - 8, 24);
        return value;
    }
}

public sealed class ClansGrid : SelectableWidgetManager<ClanItemRenderer, ClanMessage>;
