using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>
/// Players in rows: as beside the chat, and with their rank as where fights are prepared. One of them is chosen. Beside them
/// the faces of all whom the world knows, down to the smallest size at which they have to be told apart.
/// </summary>
public sealed class PlayerRowsGallery : GalleryScene
{
    public override string Name => "people-rows";

    public override void Build(GalleryStage on)
    {
        var canvas = on.AddCanvas();
        Fill(on, canvas, 60, 250, UserRowWidget.Build);
        Fill(on, canvas, 360, 360, UserRowWidget.BuildWithRank);
        var emblems = canvas.Surface("panel", "Emblems");
        emblems.Rect().UpperLeft(780, 60, 440, 200);
        foreach (var (size, left) in new[] { (96, 24), (48, 150), (32, 230), (22, 290), (16, 340) })
        {
            var emblem = emblems.Emblem(size);
            emblem.Rect().UpperLeft(left, 24, size, size);
            emblem.Show(null, PeopleSamples.EmblemOf(size == 48 ? 2 : size == 32 ? 3 : 1));
        }
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        var panel = on.Stage.Find("Emblems")!.Parent!.Surface("panel", "Faces");
        panel.Rect().UpperLeft(780, 276, 440, 324);
        string[] heroes = [.. Server.Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Select(row => row.Key)];
        foreach (var (i, hero) in heroes.Index())
        {
            Face(i % 7 * 58 + 18, i / 7 * 58 + 16, 54);
            Face(i % 10 * 40 + 22, i / 10 * 40 + 214, 32);

            void Face(float x, float y, float size) =>
                panel.Show(on.Get<AtlasUtils>().GetRaceRoundAvatar(hero), hero).Rect().UpperLeft(x, y, size, size);
        }
        yield break;
    }

    private static void Fill(GalleryStage on, SceneObject canvas, float left, float width, Func<SceneObject, UserRowWidget> row)
    {
        var well = canvas.Surface("well");
        well.Rect().UpperLeft(left, 60, width + 30, 540);
        var inside = well.Add("Inside");
        inside.Rect().Fill(new Edges(8, 8, 8, 8));
        var grid = inside.Grid(new(0, UserRowWidget.Height), new(0, 2), row);
        grid.Selectable = true;
        grid.DataProvider = new(on.Crowd());
        grid.SelectedItem = grid.DataProvider.Content[2];
    }
}
