/*
 * Builds the dialog of tournaments: a scrolled list on the left, and beside it a page with head,
 * prize tiles, facts and foot. Build adds the TournamentListDialog first, so that the Add methods
 * can store the parts they make in its properties. Whatever depends on a tournament is left empty
 * here, and the dialog fills it at a selection. The parts of the page are placed by distances that
 * fit one another, so changing one height means checking its neighbours.
 */
namespace Ostrel.Client.Social;

internal static class TournamentListLayout
{
    /// <summary>
    /// FootHeight gives both the foot's own height and the room that the paper leaves for it, so
    /// the two change together.
    /// </summary>
    private const float Width = 860, Height = 590, ListWidth = 290, MedalSize = 68, FootHeight = 56;

    public static TournamentListDialog Build(SceneObject on)
    {
        var skin = on.Skin();
        var dialog = on.Add<TournamentListDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var frame = on.Window(on.Stage.Text("bottompanel.tournament"));
        frame.Object.Rect().Middle(Width, Height);
        dialog.CloseButton = frame.Close;
        var list = frame.Inside.Add("TournamentList");
        list.Rect().AlongLeft(ListWidth);
        var area = list.Scroll();
        area.Object.Parent!.Rect().Fill();
        area.Content!.Object.Add<Column>().Spacing = 4;
        // The content grows with its rows, which lets a list longer than the area be scrolled.
        area.Content.Object.Add<SizeFitter>().Height = Fit.Preferred;
        dialog.TournamentList = area.Content.Object.Add<TournamentListWidgetManager>();
        dialog.TournamentList.WidgetPrefab = TournamentListWidget.Build;
        var about = frame.Inside.Add("About");
        about.Rect().Fill(new Edges(ListWidth + skin.Space, 0, 0, 0));
        AddHead(dialog, about);
        AddPrize(dialog, about);
        var paper = about.Surface("card", "Paper");
        // The prize tiles start at 86 and are 70 high, so they end at 156, and 12 stay free above
        // the paper at 168.
        paper.Rect().Fill(new Edges(0, 168, 0, FootHeight + skin.Space));
        // Holds nothing but the rows of facts, because the dialog empties it for each tournament;
        // anything lasting belongs on the paper.
        dialog.Facts = paper.Add("Facts");
        dialog.Facts.Rect().Fill(new Edges(20, 14, 20, 12));
        dialog.Facts.Add<Column>();
        AddFoot(dialog, about);
        return dialog;
    }

    private static void AddHead(TournamentListDialog dialog, SceneObject about)
    {
        var skin = about.Skin();
        dialog.Medal = about.Show(null, "Medal");
        dialog.Medal.KeepsShape = true;
        dialog.Medal.Rect().UpperLeft(0, 2, MedalSize, MedalSize);
        dialog.TournamentNameText = about.Write("", skin.Title.At(24), name: "TournamentNameText");
        // The texts start at 68 + 14 = 82, clear of the medal. The name takes the heights 4 to 38
        // and the description 40 to 66, both beside the medal, which reaches from 2 to 70.
        dialog.TournamentNameText.Rect().AlongTop(34, 4, MedalSize + 14);
        dialog.TournamentDescription = about.Write("", skin.Body.In(skin.Soft), name: "TournamentDescription");
        dialog.TournamentDescription.Rect().AlongTop(26, 40, MedalSize + 14);
    }

    /// <summary>The row with the date, the prize and the bonus.</summary>
    private static void AddPrize(TournamentListDialog dialog, SceneObject about)
    {
        var skin = about.Skin();
        var line = about.Add("Prize");
        line.Rect().AlongTop(70, 86);
        (line.Add<Row>().Spacing, line.Get<Row>()!.StretchesAlong) = (skin.Gap, true);
        (_, dialog.BegindateText) = Tile("begindate", skin.Icon("clock"));
        (dialog.RewardImage, dialog.RewardValueText) = Tile("reward", null);
        (_, dialog.BonusValueText) = Tile("bonus", skin.Icon("star"));

        (Picture Icon, Label Value) Tile(string name, Sprite? icon)
        {
            // The icon takes 12 to 44, so texts that start at 52 keep 8 away from it.
            const float left = 52;
            var tile = line.Surface("well", name);
            // A date and time of 16 characters needs more room than the other values. The row
            // stretches all its tiles, and the wish for 64 makes this one the widest.
            tile.Add<LayoutItem>().PreferredWidth = name == "begindate" ? 64 : 0;
            var picture = tile.Show(icon, "Icon");
            picture.KeepsShape = true;
            picture.Rect().At(new(0, 0.5f), new(12, 0), 32, 32);
            tile.Write(tile.Stage.Text($"dialogs.tournamentlist.{name}").TrimEnd(':'), skin.Small, name: "Caption").Rect().AlongTop(22, 10, left, 6);
            var value = tile.Write("", skin.Strong, name: "Value");
            value.Rect().AlongBottom(26, 10, left, 6);
            // Both parts go back to the caller, who keeps the ones that change with the tournament
            // and discards the fixed icons.
            return (picture, value);
        }
    }

    private static void AddFoot(TournamentListDialog dialog, SceneObject about)
    {
        var skin = about.Skin();
        var foot = about.Add("Foot");
        foot.Rect().AlongBottom(FootHeight);
        (foot.Add<Row>().Spacing, foot.Get<Row>()!.AlignY) = (12, AlignY.Middle);
        foot.Write(about.Stage.Text("dialogs.tournamentlist.regprice"), skin.Body.In(skin.Muted), name: "RegpriceText").ShrinksToFit = false;
        dialog.RegPrice = foot.Build("RegPrice", price => price.Amount<DialogPrice>(skin.Strong.At(22)));
        // The price takes the width left over, which pushes RegButton to the right end of the
        // foot.
        dialog.RegPrice.Object.Add<LayoutItem>().ShareOfWidth = 1;
        dialog.RegButton = foot.Button(about.Stage.Text("dialogs.tournamentlist.regbutton.caption"), Role.Primary, name: "RegButton");
        dialog.RegButton.Object.Fix(230, FootHeight);
    }
}
