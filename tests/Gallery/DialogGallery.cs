namespace Ostrel.Tests.Gallery;

/// <summary>A dialog over a photo of a place. The picture is taken when it has appeared. Only a living figure needs the world itself.</summary>
public abstract class DialogGallery : GalleryScene
{
    protected virtual string Place => "windford";

    public override void Build(GalleryStage on)
    {
        on.AddPlace(Place);
        on.AddCanvas(hasGround: false);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return on.IsReady;
        for (var more = Open(on); more.MoveNext();) yield return more.Current;
        yield return Wait.Seconds(0.3);
    }

    protected abstract IEnumerator<Wait> Open(GalleryStage on);
}
