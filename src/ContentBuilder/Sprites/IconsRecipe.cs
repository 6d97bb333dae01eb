/*
 * Puts all the drawings of IconSet on one shared page and registers each as a sprite that can be
 * found by its name. Make first collects the icons, then has the page arrange them, writes one
 * asset for each resulting place, and finally saves the page itself. The assets and the saved page
 * are tied together by the same page name and the same scales.
 */
namespace Ostrel.ContentBuilder.Sprites;

/// <summary>Every drawing under its own name, for buttons, titles and rows that people lay out.</summary>
sealed class IconsRecipe : IRecipe
{
    /// <summary>
    /// Each asset points to its picture by this name and Save writes the picture under it, so both
    /// have to use the one constant.
    /// </summary>
    private const string Page = "icons";
    /// <summary>
    /// Serves as both width and height, so each icon asks for a square of 48 by 48 whatever the
    /// shape of its drawing.
    /// </summary>
    private const int Edge = 48;
    /// <summary>
    /// One array serves the assets and Save alike, so a sprite cannot promise a scale at which the
    /// page was not saved.
    /// </summary>
    private static readonly float[] Scales = [1, 2];

    public string Name => "skin/icons";
    public string[] Inputs => ["content/skin", .. PicturePage.Sources];
    public Shelf Shelf => Shelf.First;

    public void Make(PackageWriter to, Quality quality)
    {
        // Add takes a size and a callback that receives its place as an argument, so an icon is
        // described here without knowing where it will land. All icons must be added before
        // Arrange is called, or they would miss their asset.
        var page = new PicturePage();
        foreach (var (name, drawing) in IconSet.All)
            page.Add(name, Edge, Edge, (canvas, place) => canvas.Icon(drawing, place));
        // Rect holds left, top, width and height in that order, not two corners.
        foreach (var (name, place) in page.Arrange())
            to.Add(new Asset(name, AssetType.Sprite, Page) { Scales = Scales, Rect = [place.Left, place.Top, place.Width, place.Height] });
        page.Save(to, Page, Scales);
    }
}
