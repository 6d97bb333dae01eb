/*
 * Draws one gift of the shelf as a tile that can be clicked. Build makes the fixed parts, and Show
 * fills them from the shop item or hides the tile when there is none. SendGiftDialog listens to
 * clicks on the grid and takes the picture for its confirmation from GetSprite.
 */
namespace Ostrel.Client.Social;

/// <summary>A gift on the shelf, with its name and price.</summary>
public sealed class SendGiftItemRenderer : ItemRenderer<ShopItemMessage>
{
    public static readonly Vector2 Size = new(158, 178);

    private const float PictureSize = 84;

    private SingleImageLoader _singleImageLoader = null!;

    public DialogPrice Price { get; private set; } = null!;
    public Label NameLabel { get; private set; } = null!;
    public Picture GiftImage { get; private set; } = null!;

    public static SendGiftItemRenderer Build(SceneObject on)
    {
        var skin = on.Skin();
        var cell = on.Add<SendGiftItemRenderer>();
        on.Add<Button>().Wear(on.Add<Picture>(), skin.Looks.Tile);
        on.Add<ButtonClickSound>();
        // The glow is 84 + 30 = 114 wide and high, so it reaches beyond the picture.
        on.Show(skin["glow"], "Glow").Rect().Upper(2, PictureSize + 30, PictureSize + 30);
        // The chain above ends with the placing, so the glow is looked up again by its name. The
        // two names must stay the same.
        on.Child("Glow")!.Get<Picture>()!.Colour = skin.Tone("sunlight").Fade(0.16f);
        cell.GiftImage = on.Show(null, "GiftImage");
        cell.GiftImage.KeepsShape = true;
        cell.GiftImage.Rect().Upper(14, PictureSize, PictureSize);
        cell.NameLabel = on.WriteLong("", skin.Strong.At(14) with { LineHeight = 1.2f }, AlignX.Middle, "NameLabel");
        cell.NameLabel.AlignY = AlignY.Middle;
        // The tile is 178 high: the picture ends at 14 + 84 = 98, the name runs from 102 to 140,
        // and the price begins at 178 - 8 - 28 = 142. A change to one of these heights means
        // moving the others.
        cell.NameLabel.Rect().AlongTop(38, 102, 10, 10);
        cell.Price = on.Build("Price", static price => price.Amount<DialogPrice>());
        cell.Price.Object.Get<Row>()!.AlignX = AlignX.Middle;
        cell.Price.Rect().AlongBottom(28, 8, 8, 8);
        cell._singleImageLoader = new(cell.GiftImage);
        return cell;
    }

    /// <summary>Null as long as the picture is on its way.</summary>
    public Sprite? GetSprite() => GiftImage.Enabled ? GiftImage.Sprite : null;

    protected override void Show(ShopItemMessage? data)
    {
        Object.Active = data is not null;
        if (data?.ThingInfo is not { } thing) return;
        _singleImageLoader.LoadGiftImage(thing.Image ?? "", () => GiftImage.Rect().Upper(14, PictureSize, PictureSize)); // they come in sizes of their own
        NameLabel.Text = thing.Name ?? "";
        // A missing price counts as 0, just as in SendGiftDialog.Ask, so that the shelf and the
        // confirmation show the same sum.
        Price.Initialize(ECurrencyType.Gold, data.Price?.Gold ?? 0, addHint: false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _singleImageLoader.Dispose();
    }
}
