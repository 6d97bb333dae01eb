/*
 * Explains artefacts in a window of picture notes. Build makes the window and the empty notes, and
 * InitializeDialog fills them through _items.
 */
namespace Ostrel.Client.Things;

/// <summary>What artefacts are good for, in four pictures.</summary>
public sealed class ArtInfoDialog : BaseModalDialogWithCloseButton<object?>
{
    /// <summary>
    /// Decides how many notes Build makes; InitializeDialog follows the list, so a higher number
    /// also needs another picture and another text.
    /// </summary>
    private const int Count = 4;

    private readonly List<(Picture Picture, Label Text)> _items = [];

    public Label CaptionText { get; private set; } = null!;

    public static ArtInfoDialog Build(SceneObject on)
    {
        const float width = 620, picture = 84;
        var dialog = on.Add<ArtInfoDialog>();
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("").Grow();
        window.Object.Rect().Middle(width, 0);
        (dialog.CloseButton, dialog.CaptionText) = (window.Close, window.Title);
        for (var i = 0; i < Count; i++) dialog._items.Add(window.Inside.Add($"Item{i + 1}").PictureNote(picture));
        return dialog;
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(object? dialogParams)
    {
        CaptionText.Text = this.Text("artworkshop.info.caption");
        // Pictures are numbered from 1 but texts from 0: the first note takes picture 1 and
        // text_0, the last picture 4 and text_3.
        foreach (var (i, item) in _items.Index())
            (item.Picture.Sprite, item.Text.Text) = (this.Resolve<AtlasUtils>().GetArtInfoImage(i + 1), this.Text($"artworkshop.info.text_{i}"));
    }
}
