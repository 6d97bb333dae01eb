/*
 * Measures what one turn of the stage costs on a canvas with a long list, as more of its content
 * changes. Run builds the scene and keeps the label that AddRow returns for each row; the compared
 * cases then move the list or rewrite these labels.
 */
using Ostrel.Engine;
using Ostrel.Engine.Ui;
using Ostrel.Tests;
using Ostrel.Tests.Gallery;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Benchmarks;

/// <summary>A frame with some 1,300 objects on the screen, from one that changes nothing to one in which all is new. Drawing calls are not counted.</summary>
public sealed class Canvases : IBenchmark
{
    private const int Rows = 200;

    public void Run(Table table)
    {
        using var on = new GalleryStage(new Stage(new Log()), new BlindSurface(), russian: true);
        new ControlsScene().Build(on);
        var list = on.AddCanvas("List", 20, hasGround: false).Surface("well");
        list.Rect().Fill(40);
        list.Add<Column>().StretchesAlong = true;
        var texts = Enumerable.Range(0, Rows).Select(i => AddRow(list, i)).ToArray();
        // One second of stage time passes before the comparison, so that the first frames after
        // building are not measured.
        for (var i = 0; i < 100; i++) on.Stage.Turn(0.01);

        var count = 0;
        table.Compare("A frame",
            ("nothing changes", () => on.Stage.Turn(0.01)),
            ("a panel moves", () => Turn(() => list.Rect().AnchoredPosition = new(count % 7, 0))),
            ("a number changes", () => Turn(() => texts[0].Text = $"{count % 1000}")),
            ($"{Rows} texts change", () => Turn(() => { foreach (var text in texts) text.Text = $"{count % 1000} золотых"; })));

        // Counting before the change gives each frame a new value: count % 7 goes 5, 6, 0, so the
        // list moves every time.
        void Turn(Action change)
        {
            count++;
            change();
            on.Stage.Turn(0.01);
        }
    }

    /// <summary>
    /// Returns the amount, not the name, as only amounts are rewritten later.
    /// </summary>
    private static Label AddRow(SceneObject list, int i)
    {
        var row = list.Surface("row");
        row.Add<Row>().Spacing = 8;
        row.Show(row.Skin()["stone-amber"]).Object.Rect().Size = new(16);
        row.Write($"Купец {i}", row.Skin().Body).Object.Add<LayoutItem>().ShareOfWidth = 1;
        return row.Write("12 золотых", row.Skin().Body);
    }
}
