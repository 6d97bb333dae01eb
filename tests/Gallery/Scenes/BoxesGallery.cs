namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>News, a choice and an amount, opened one over the other. The last one has refused what was typed.</summary>
public sealed class BoxesGallery : GalleryScene
{
    public override string Name => "boxes";

    public override void Build(GalleryStage on) => on.AddCanvas();

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return Wait.Until(() => on.Get<ResourceStrings>().IsKeyPresent("messages.errors.dialogs.invalid_value"));
        yield return Wait.Frame;
        on.Stage.Dialogs().ShowErrorMessageBox("troop.error.invitation.4");
        yield return Wait.Seconds(0.4);
    }
}
