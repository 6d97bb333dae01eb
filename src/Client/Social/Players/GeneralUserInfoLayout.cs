/*
 * Lays out the first page about a hero and hands the page the widgets that it fills later. Build
 * puts a portrait column of fixed width on the left and stacks name, clan, deeds and protection
 * beside it. The Add methods each build one part and store its labels and pictures in the page's
 * properties; texts that depend on the hero start empty.
 */
namespace Ostrel.Client.Social;

internal static class GeneralUserInfoLayout
{
    private const float Face = 196, Left = 216, Emblem = 44;

    public static GeneralUserInfoPanelContent Build(SceneObject on)
    {
        var page = on.Add<GeneralUserInfoPanelContent>();
        var side = on.Add("Portrait");
        side.Rect().AlongLeft(Left);
        AddFace(page, side);
        var about = on.Add("About");
        about.Rect().Fill(new Edges(Left + on.Skin().Wide, 4, 0, 0));
        about.Add<Column>().Spacing = 17;
        AddName(page, about);
        AddClan(page, about);
        AddDeeds(page, about);
        var paper = about.Surface("card", "Protection");
        // The protection card takes the height that the parts above it leave over.
        paper.Add<LayoutItem>().ShareOfHeight = 1;
        (paper.Add<Column>().Padding, paper.Get<Column>()!.StretchesAlong) = (new(20, 16), true);
        // Four rows, because Show fills the indexes 0 to 3.
        page.ParamRows = [.. Enumerable.Range(0, 4).Select(i => paper.Build($"ParamRow{i}", CharacterParamRow.Build))];
        return page;
    }

    private static void AddFace(GeneralUserInfoPanelContent page, SceneObject side)
    {
        const float medal = 48;
        var skin = side.Skin();
        var frame = side.Add("Face");
        frame.Rect().Upper(8, Face, Face);
        page.AvatarImage = frame.Show(null, "AvatarImage");
        page.AvatarImage.Rect().Middle(Face, Face);
        frame.Show(skin["picture-frame"], "Frame").Rect().Middle(Face, Face);
        var trade = side.Add("Class");
        trade.Rect().AlongTop(medal, Face + 22);
        var row = trade.Add<Row>();
        (row.AlignX, row.AlignY, row.Spacing) = (AlignX.Middle, AlignY.Middle, 10);
        page.ClassImage = trade.Sign("ClassImage", medal);
        page.ClassName = trade.Write("", skin.Heading, name: "ClassName");
        page.Actions = side.Add("Actions");
        // Starts below the face and the trade: the trade begins at 196 + 22 = 218 and is 48 high,
        // so it ends at 266, and the actions begin at 196 + 48 + 32 = 276, which leaves a gap of
        // 10.
        page.Actions.Rect().Fill(new Edges(10, Face + medal + 32, 10, 0));
        page.Actions.Add<Column>().Spacing = 5;
    }

    private static void AddName(GeneralUserInfoPanelContent page, SceneObject about)
    {
        var skin = about.Skin();
        var line = about.Add("Name");
        (line.Add<Row>().Spacing, line.Get<Row>()!.AlignY) = (12, AlignY.Bottom);
        page.LoginText = line.Write("", skin.Strong.At(30).In(skin.Gold), name: "LoginText");
        // Names are chosen by players, so signs that look like markup are shown as they are. The
        // clan's name is treated alike.
        page.LoginText.ReadsMarkup = false;
        page.LevelText = line.Write("", skin.Body.At(16).In(skin.Muted) with { LineHeight = 1.9f }, name: "LevelText");
        page.LevelText.ShrinksToFit = false;
    }

    private static void AddClan(GeneralUserInfoPanelContent page, SceneObject about)
    {
        var skin = about.Skin();
        var line = about.Add("Clan");
        (line.Add<Row>().Spacing, line.Get<Row>()!.AlignY) = (12, AlignY.Middle);
        line.Add<LayoutItem>().PreferredHeight = Emblem;
        page.ClanIconImage = line.Add("Emblem").Fix(Emblem).Emblem(Emblem);
        var words = line.Add("Words");
        words.Add<Column>().AlignY = AlignY.Middle;
        words.Add<LayoutItem>().ShareOfWidth = 1;
        page.ClanName = words.Write("", skin.Strong.At(17), name: "ClanName");
        page.ClanName.ReadsMarkup = false;
        page.ClanRelationText = words.Write("", skin.Body.At(14), name: "ClanRelationText");
    }

    private static void AddDeeds(GeneralUserInfoPanelContent page, SceneObject about)
    {
        var skin = about.Skin();
        var line = about.Add("Deeds");
        (line.Add<Row>().Spacing, line.Get<Row>()!.StretchesAlong) = (skin.Gap, true);
        line.Add<LayoutItem>().PreferredHeight = 88;
        // Rank and tournament rank pass a text that explains them; wins and karma pass none, so
        // their tiles get null.
        page.RankText = Deed("rank", "rank", "tooltip.params.17");
        page.TournamentRankText = Deed("tournamentrank", "cup", "userinfo.tournamentrank.about");
        page.WinsText = Deed("wins", "fight");
        page.KarmaText = Deed("karma", "halo");

        // Builds one tile and returns only the label of the amount, since icon and caption stay
        // the same for every hero. The name serves twice: "wins" names the tile and leads to the
        // text "userinfo.wins.caption".
        Label Deed(string name, string icon, string? about = null)
        {
            var tile = line.Surface("well", name);
            tile.Explain(about);
            // With no preferred width of its own, a tile doesn't grow with its amount or caption,
            // and the row shares its width evenly.
            tile.Add<LayoutItem>().PreferredWidth = 0;
            var amount = tile.Add("Amount");
            amount.Rect().AlongTop(34, 12, 6, 6);
            var row = amount.Add<Row>();
            (row.AlignX, row.AlignY, row.Spacing) = (AlignX.Middle, AlignY.Middle, 7);
            amount.Sign("Icon", 26, skin.Icon(icon));
            var value = amount.Write("", skin.Strong.At(20), name: "Value");
            // The caption stands under the amount, where a colon at its end would lead to nothing:
            // "Wins:" becomes "Wins".
            var caption = tile.Write(tile.Stage.Text($"userinfo.{name}.caption").TrimEnd(':'), skin.Small, AlignX.Middle, "Caption");
            caption.Rect().AlongBottom(24, 9, 4, 4);
            return value;
        }
    }
}
