/*
 * Shows three advantages of premium with an offer and a button to buy it. Build makes the window
 * and its empty items, InitializeDialog fills caption and items and stores the action, and a click
 * on the button closes the dialog and runs that action. The offer is not part of the params:
 * amount, price and purse stay unfilled until ShowOffer is called. BuyPremiumDialogItem is one
 * picture with its text.
 */
namespace Ostrel.Client.Things;

/// <summary>What days of premium are good for. Filled from what is to be done when the player wants them.</summary>
public sealed class BuyPremiumDialog : BaseModalDialogWithCloseButton<Action>
{
    /// <summary>
    /// Each item needs a premium image and a text gui.premium.item.N for its number, so raising
    /// this calls for both.
    /// </summary>
    private const int Count = 3;
    private const float Width = 520;

    private readonly List<BuyPremiumDialogItem> _items = [];
    private Action _action = null!;
    private PricePanel _price = null!;
    private Label _captionText = null!, _amount = null!, _purse = null!;

    public Button OkButton { get; private set; } = null!;

    public static BuyPremiumDialog Build(SceneObject on)
    {
        var (dialog, skin) = (on.Add<BuyPremiumDialog>(), on.Skin());
        on.Rect().Fill();
        DialogGround.AddTo(on);
        var window = on.Window("").Grow();
        window.Object.Rect().Middle(Width, 0);
        (dialog.CloseButton, dialog._captionText) = (window.Close, window.Title);
        var list = window.Inside.Add("Items");
        list.Add<Column>().Spacing = 10;
        for (var i = 0; i < Count; i++) dialog._items.Add(list.Build($"Item{i + 1}", BuyPremiumDialogItem.Build));
        var offer = window.Inside.Surface("well", "Price");
        offer.Add<LayoutItem>().PreferredHeight = 58;
        var row = offer.Add<Row>();
        (row.Padding, row.AlignY) = (new(16, 0), AlignY.Middle);
        dialog._amount = offer.Write("", skin.Strong.At(17), name: "Amount");
        (dialog._price, dialog._purse) = offer.PriceWithPurse();
        dialog.OkButton = window.Inside.BigButton(on.Stage.Text("things.actions.buy"), name: "OkButton");
        dialog.OkButton.Object.Add<LayoutItem>().PreferredHeight = skin.BigButtonHeight;
        return dialog;
    }

    /// <summary>Says what it is about: "30 days", and their price.</summary>
    public void ShowOffer(string amount, ICash price)
    {
        _amount.Text = amount;
        // The same price is used twice: as what is to be paid, and for what the purse holds
        // afterwards.
        _price.UpdatePrice(price);
        _purse.ShowPurseAfter(price);
    }

    protected override bool IsAutoCloseDialog() => true;

    protected override void InitializeDialog(Action dialogParams)
    {
        _action = dialogParams;
        _captionText.Text = this.Text("gui.buypremium.caption");
        OkButton.Clicked += OnOkButtonClick;
        // Index counts from 0, but images and texts are numbered from 1, so the first item takes
        // image 1 and gui.premium.item.1.
        foreach (var (i, item) in _items.Index())
            item.Init(this.Resolve<AtlasUtils>().GetPremiumImage(i + 1), this.Text($"gui.premium.item.{i + 1}"));
    }

    protected override Button? MainButton => OkButton;

    /// <summary>
    /// Closes before it acts, so anything the action opens comes after this dialog was told to go.
    /// </summary>
    private void OnOkButtonClick()
    {
        Close();
        _action();
    }
}

/// <summary>A picture and what it stands for.</summary>
public sealed class BuyPremiumDialogItem : Component
{
    /// <summary>
    /// Shares its name with the type of _image; used as a value, it is the size given to
    /// PictureNote.
    /// </summary>
    private const float Picture = 64;

    private Picture _image = null!;
    private Label _text = null!;

    public static BuyPremiumDialogItem Build(SceneObject on)
    {
        var item = on.Add<BuyPremiumDialogItem>();
        (item._image, item._text) = on.PictureNote(Picture);
        return item;
    }

    public void Init(Sprite? sprite, string text) => (_image.Sprite, _text.Text) = (sprite, text);
}
