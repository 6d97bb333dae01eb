namespace Ostrel.Client.Things;

/// <summary>A price of up to three currencies. Below it stands what the purse would hold afterwards, or what is missing.</summary>
public sealed class ShopPrice : Component
{
    private const int MostAmounts = 3;

    private readonly List<DialogPrice> _pricesControls = [];
    private UserCashMessage? _price;
    private Label _priceCaption = null!, _purse = null!;

    public static ShopPrice Build(SceneObject on)
    {
        var skin = on.Skin();
        var price = on.Add<ShopPrice>();
        var column = on.Add<Column>();
        (column.AlignX, column.AlignY, column.Spacing) = (AlignX.Right, AlignY.Middle, 1);
        price._priceCaption = on.Write("", skin.Letters("card-body").At(13).In(skin.Ink.Fade(0.7f)), AlignX.Right, "PriceCaption");
        for (var i = 1; i <= MostAmounts; i++)
        {
            var amount = on.Build($"Price{i}", static one => one.Amount<DialogPrice>(one.Skin().Letters("card-value").At(18)));
            amount.Object.Get<Row>()!.AlignX = AlignX.Right;
            price._pricesControls.Add(amount);
        }
        price._purse = on.Write("", skin.Letters("card-body").At(13), AlignX.Right, "Purse");
        return price;
    }

    /// <param name="isPaid">Off: this is what the hero asks for himself.</param>
    public void Show(UserCashMessage? price, bool isPaid = true)
    {
        _price = isPaid ? price : null;
        _priceCaption.Text = this.Text(isPaid ? "messages.shop.cost" : "messages.shop.cost_sell");
        Object.Active = price is not null;
        if (price is null) return;
        var shown = price.Convert().Amounts().Take(MostAmounts).ToArray();
        for (var i = 0; i < MostAmounts; i++)
        {
            _pricesControls[i].Object.Active = i < shown.Length;
            if (i < shown.Length) _pricesControls[i].Initialize(shown[i].Type, shown[i].Amount, addHint: true);
        }
        PurseWatch.Follow(Object, ShowPurse);
    }

    private void ShowPurse(ICash purse)
    {
        _purse.Object.Active = false;
        if (_price is null) return;
        var (after, skin) = (purse.After(_price.Convert()), this.Skin());
        var isShort = after.Min() < 0;
        foreach (var (amount, left) in _pricesControls.Zip(after))
            amount.Text.Style = amount.Text.Style.In(left < 0 ? skin.Tone("refused") : skin.Ink);
        // With two currencies only what is missing can be told in a few words, with three there is no room.
        _purse.Object.Active = after.Length == 1 || isShort && after.Length < MostAmounts;
        _priceCaption.Object.Active = !_purse.Object.Active && after.Length < MostAmounts;
        _purse.Text = Purse.Tell(Stage, [after.Min()]);
        _purse.Style = _purse.Style.In(isShort ? skin.Tone("refused") : skin.Ink.Fade(0.7f));
    }
}
