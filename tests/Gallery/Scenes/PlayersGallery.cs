/*
 * Lays out players as small and large rows, with clan emblems in five sizes and faces in two.
 * Build makes the small list and the panel of emblems; Steps adds the large list and the faces to
 * the same canvas. Steps finds that canvas through the panel named "Emblems", so Build must run
 * first and the name must stay the same in both. The people come from PeopleSamples.Crowd, the
 * faces straight from the table.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>
/// Players in rows: small ones as beside the chat, and large ones with their rank as where fights are prepared. Beside them
/// the faces of all whom the world knows, down to the smallest size at which they have to be told apart.
/// </summary>
public sealed class PlayerRowsGallery : GalleryScene
{
    public override string Name => "people-rows";

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        var small = Well(canvas, 60, 250).Grid(new(0, UserRowWidget.Height), new(0, 2), UserRowWidget.Build);
        small.Selectable = true;
        small.DataProvider = new(on.Crowd());
        // Selects the third of the crowd, to show the selected look among plain rows. The player
        // and the fixed passers-by alone are enough for this index to exist.
        small.SelectedItem = small.DataProvider.Content[2];
        var emblems = canvas.Surface("panel", "Emblems");
        emblems.Rect().UpperLeft(780, 60, 440, 200);
        foreach (var (size, left) in new[] { (96, 24), (48, 150), (32, 230), (22, 290), (16, 340) })
        {
            var emblem = emblems.Emblem(size);
            emblem.Rect().UpperLeft(left, 24, size, size);
            // The size also picks the clan: 48 shows clan 2, 32 shows clan 3, and 96, 22 and 16
            // show clan 1.
            emblem.Show(null, PeopleSamples.EmblemOf(size == 48 ? 2 : size == 32 ? 3 : 1));
        }
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        var canvas = on.Stage.Find("Emblems")!.Parent!;
        // Those with a mark, be it Vip, Dealer or a rights icon, come first, and then the whole
        // crowd follows, so they appear twice. This brings the marked rows to the top of the list.
        Well(canvas, 360, 360).Grid(new(0, PlayerRow.Height), new(0, 2), SummonRow.Build).DataProvider = new([.. on.Crowd().Where(static one => one.Vip == true || one.Dealer == true || one.RightsIcon is not null).Concat(on.Crowd())]);
        var panel = canvas.Surface("panel", "Faces");
        panel.Rect().UpperLeft(780, 276, 440, 324);
        string[] heroes = [.. Server.Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Select(row => row.Key)];
        foreach (var (i, hero) in heroes.Index())
        {
            // Large faces stand seven to a row and small ones ten, by whole division. Face 8 is
            // large at 76, 74 and small at 342, 214. Three large rows, or 21 heroes, end at 186,
            // above the small ones that begin at 214.
            Face(i % 7 * 58 + 18, i / 7 * 58 + 16, 54);
            Face(i % 10 * 40 + 22, i / 10 * 40 + 214, 32);

            void Face(float x, float y, float size) =>
                panel.Show(on.Get<AtlasUtils>().GetRaceRoundAvatar(hero), hero).Rect().UpperLeft(x, y, size, size);
        }
        yield break;
    }

    private static SceneObject Well(SceneObject canvas, float left, float width)
    {
        var well = canvas.Surface("well");
        // The well is 30 wider than asked and its inside loses 8 on each side: a width of 250
        // gives a well of 280 and leaves 264 for the rows.
        well.Rect().UpperLeft(left, 60, width + 30, 540);
        var inside = well.Add("Inside");
        inside.Rect().Fill(new Edges(8, 8, 8, 8));
        return inside;
    }
}
