/*
 * Builds the hall's window and hands its parts to a ClanListView: the page of the chosen clan on
 * the left, the list under its headings on the right, the standing bar at the bottom. The view's
 * properties are null until Build sets them, so it must finish before the dialog is shown.
 */
namespace Ostrel.Client.Social;

/// <summary>The list leaves the player's own values, the quest givers and the buttons of the place in view.</summary>
internal static class ClanListLayout
{
    private const float Above = 96, Below = 116, PageTop = 166, OverNewLevel = 142, HeadHeight = 24;

    public static ClanListView Build(SceneObject on)
    {
        var skin = on.Skin();
        var view = on.Add<ClanListView>();
        on.Rect().Fill();
        var frame = on.Window(on.Stage.Text("clans.title"), hasCross: false);
        // The left edge leaves room for the page with one space on either side.
        frame.Object.Rect().Fill(new Edges(skin.Space * 2 + ClanPage.Width, Above, skin.Space, Below));
        (view.CaptionText, view.DialogWindow) = (frame.Title, frame.Object);
        var wall = on.Add("Wall");
        wall.Rect().Fill(new Edges(skin.Space, PageTop, 0, OverNewLevel));
        view.Page = wall.Build("Page", ClanPage.Build);
        view.Page.Rect().AlongLeft(ClanPage.Width);
        view.Heads = frame.Inside.Add("Heads");
        view.Heads.Rect().AlongTop(HeadHeight, -6, ClanPieces.Rim, ClanPieces.Rim + ClanPieces.BarWidth);
        ClanItemRenderer.BuildHead(view.Heads);
        var well = frame.Inside.Surface("well", "Clans");
        // The headings start at -6 and are 24 high, so the list begins at 18, just below them.
        well.Rect().Fill(new Edges(0, HeadHeight - 6, 0, skin.ButtonHeight + skin.Space));
        view.Grid = well.Rows<ClansGrid>(out var area);
        (view.Grid.WidgetPrefab, view.Grid.ParentScrollRect) = (ClanItemRenderer.Build, area);
        view.Empty = well.WriteNothing("clans.first", "banner").Object;
        view.Standing = frame.Inside.Build("Standing", ClanStandingBar.Build);
        view.Standing.Rect().AlongBottom(skin.ButtonHeight);
        return view;
    }
}
