/*
 * Builds one still picture of the basic pieces of the interface, placed by fixed coordinates
 * inside a window surface that leaves a margin of 40. Rows, columns and tiles get their children
 * placed by a layout component, while the rings and the turned and faded pieces are placed by hand
 * as children of the window. Nothing here waits or reacts; it is all done in one call of Build.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Frames at several sizes, bars and rings, masks and groups.</summary>
public sealed class FramesScene : GalleryScene
{
    public override string Name => "frames";
    public override bool HasWords => false;

    public override void Build(GalleryStage on)
    {
        var window = on.AddCanvas().Surface("window");
        window.Rect().Fill(40);

        var row = window.Add("Buttons");
        row.Rect().AlongTop(46, 40, 40, 40);
        row.Add<Row>().Spacing = 16;
        foreach (var name in (string[])["primary", "secondary", "danger", "selected", "disabled", "primary-hover", "secondary-pressed"])
        {
            var button = row.Add(name);
            // Equal shares make the seven buttons equally wide, whatever the width of the row.
            button.Add<LayoutItem>().ShareOfWidth = 1;
            button.Add<Picture>().Sprite = on.Sprite(name);
        }

        var tiles = window.Add("Tiles");
        tiles.Rect().UpperLeft(40, 110, 420, 300);
        tiles.Add<Picture>().Sprite = on.Sprite("well");
        tiles.Add<Mask>();
        var group = tiles.Add<Tiles>();
        (group.Tile, group.Spacing, group.Padding) = (new(54), new(12), new(16));
        // The test for 3 comes first; then 1, 5, 9 and so on up to 25 are empty, and the rest are
        // plain cells. Six tiles of 54 with gaps of 12 fit between the paddings of a width of 420,
        // so 29 tiles need five rows. These reach down to 16 + 5 * 54 + 4 * 12 = 334, past the
        // height of 300, which gives the mask something to cut.
        for (var i = 0; i < 29; i++) tiles.Add($"{i}").Add<Picture>().Sprite = on.Sprite(i == 3 ? "cell-selected" : i % 4 == 1 ? "cell-empty" : "cell");

        var column = window.Add("Bars");
        column.Rect().UpperLeft(490, 120, 300, 300);
        column.Add<Column>().Spacing = 12;
        // The index sets how full a bar is: 0.25, 0.5, 0.75 and 1, so the last one shows a full
        // bar under its rim.
        foreach (var (i, name) in ((string[])["bar-red", "bar-blue", "bar-green", "bar-amber"]).Index())
        {
            var bar = column.Add(name);
            bar.Rect().Height = 18;
            bar.Add<Picture>().Sprite = on.Sprite("bar");
            var fill = bar.Add("Fill").Add<Picture>();
            fill.Rect().Fill();
            (fill.Sprite, fill.FillWay, fill.Filled) = (on.Sprite(name), FillWay.LeftToRight, 0.25f * (i + 1));
            var rim = bar.Add("Rim").Add<Picture>();
            rim.Rect().Fill();
            rim.Sprite = on.Sprite("bar-rim");
        }

        // Rings of 64 at steps of 80 leave gaps of 16. They are filled to 0.1, 0.3, 0.5, 0.7 and
        // 0.9, so neither an empty nor a full ring appears.
        for (var i = 0; i < 5; i++)
        {
            var ring = window.Add("Ring").Add<Picture>();
            ring.Rect().UpperLeft(490 + i * 80, 270, 64, 64);
            (ring.Sprite, ring.FillWay, ring.Filled) = (on.Sprite("compass"), FillWay.Clockwise, 0.1f + i * 0.2f);
        }
        var turned = window.Add("Turned").Add<Picture>();
        turned.Rect().UpperLeft(840, 130, 140, 46);
        turned.Sprite = on.Sprite("primary");
        turned.Transform.LocalDegrees = new(0, 0, 20);
        var faded = window.Add("Faded");
        faded.Rect().UpperLeft(840, 250, 140, 60);
        faded.Add<Picture>().Sprite = on.Sprite("paper");
        // The opacity is set on a Group beside the picture, not on the picture itself, to show
        // that fading by group works.
        faded.Add<Group>().Opacity = 0.4f;
    }
}
