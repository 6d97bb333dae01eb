/*
 * Shows received gifts as cards in a grid. The panel supplies the grid and the key of the text for
 * an empty one. Each card is built with blank labels; Show then writes a gift into it, or hides it
 * when there is none. Pictures come through a loader that belongs to the card and is disposed with
 * it.
 */
namespace Ostrel.Client.Social;

/// <summary>Gifts that a hero has been given, each with the words that came with it.</summary>
public sealed class GiftsPanelContent : BaseGridContentPanel<GiftDescription>
{
    public static GiftsPanelContent Build(SceneObject on)
    {
        var panel = on.Add<GiftsPanelContent>();
        panel.ContentGrid = on.Grid(GiftItemRenderer.Size, new(8), GiftItemRenderer.Build);
        return panel;
    }

    protected override string GetEmptyContentString(bool contentFiltered) => "userinfo.gifts.empty";
}

/// <summary>A gift on a small card: who it is from, when, and what was written to it.</summary>
public sealed class GiftItemRenderer : ItemRenderer<GiftDescription>
{
    public static readonly Vector2 Size = new(360, 116);

    private const float PictureSize = 72, Left = 104, Edge = 18;

    private SingleImageLoader _imageLoader = null!;
    private Picture _image = null!;
    private Label _from = null!, _date = null!, _words = null!;

    public static GiftItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var cell = on.Add<GiftItemRenderer>();
        on.SurfaceOf("card");
        cell._image = on.Show(null, "Image");
        cell._image.KeepsShape = true;
        cell._from = on.Write("", skin.Letters("card-value").At(15), name: "From");
        cell._from.ReadsMarkup = false;
        cell._from.Rect().AlongTop(22, 15, Left, 100);
        cell._date = on.Write("", skin.Letters("card-body").At(13).In(skin.Ink.Fade(0.65f)), AlignX.Right, "Date");
        // The date reaches 18 + 80 = 98 inward from the right edge, and the sender's label stops
        // at 100, so the two don't overlap.
        cell._date.Rect().UpperRight(Edge, 15, 80, 22);
        cell._words = on.WriteLong("", skin.Letters("card-body") with { LineHeight = 1.3f }, name: "Words");
        // These are words that a player wrote, so they are shown as they stand and can't style the
        // card.
        cell._words.ReadsMarkup = false;
        // The sender's line ends at 15 + 22 = 37, so the words begin at 39; of the height of 116,
        // 116 - 39 - 14 = 63 is left for them.
        cell._words.Rect().Fill(new Edges(Left, 39, Edge, 14));
        cell._imageLoader = new(cell._image);
        return cell;
    }

    protected override void Show(GiftDescription? data)
    {
        // A card without a gift is only hidden: its old texts stay in it until the next gift
        // overwrites them.
        Object.Active = data is not null;
        if (data is null) return;
        (_from.Text, _date.Text) = (this.Text("userinfo.gifts.from", data.Login), data.Date ?? "");
        _words.ShowBegin(Object, data.Description ?? "");
        _imageLoader.LoadGiftImage(data.Image ?? "", () => _image.Rect().At(new(0, 0.5f), new(Edge, 0), PictureSize, PictureSize)); // the pictures have different sizes
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _imageLoader.Dispose();
    }
}
