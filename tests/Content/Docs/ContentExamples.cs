using Ostrel.ContentBuilder.Core;
using Ostrel.ContentBuilder.Brushes;
using Ostrel.Engine.Packages;
using SkiaSharp;

// What docs/content.md shows. DocsTests of the client hold both together.
namespace Ostrel.Tests.Docs;

#region content.md
sealed class BannersRecipe : IRecipe
{
    public string Name => "clans/banners";                                          // becomes clans/banners.assetbundle
    public string[] Inputs => ["content/banners.tsv", .. PicturePage.Sources];      // and sources in other folders, if it uses any

    public void Make(PackageWriter to, Quality quality)
    {
        var page = new PicturePage();
        page.Add("first", 64, 96, (canvas, place) => canvas.Clear(SKColors.DarkRed));
        page.Arrange();
        page.Save(to, "banners", scales: [1, 2]);
    }
}
#endregion
