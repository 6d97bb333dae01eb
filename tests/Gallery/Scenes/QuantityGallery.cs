/*
 * Puts a number field on an otherwise empty canvas once the stage is ready, then clicks at a fixed
 * point, with a frame before and after so that layout and click each get their turn.
 */
namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>How many: the number is being changed.</summary>
public sealed class QuantityGallery : GalleryScene
{
    public override string Name => "quantity";

    public override void Build(GalleryStage on) => on.AddCanvas();

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return on.IsReady;
        var panel = on.Stage.Find("Canvas")!.Surface("panel");
        panel.Rect().Middle(300, 110);
        var field = panel.IntegerField();
        field.Rect().Fill(20);
        field.Initialize("messages.shop.quantity", 1, 50, 12);
        yield return Wait.Frame;
        on.Hand?.Click(640, 372);
        yield return Wait.Frame;
    }
}
