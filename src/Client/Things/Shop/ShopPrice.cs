/*
 * Shows a price as a column of amounts under a caption. Build makes a fixed set of amount controls
 * once, and each Show fills as many as the price has and hides the others. For prices the hero
 * pays, it also follows the purse, so that missing amounts are marked again when the purse calls
 * back.
 */
namespace Ostrel.Client.Things;

/// <summary>A price of up to three currencies in the row of a shop. What the purse lacks is red.</summary>
public sealed class ShopPrice : Component
{
    private const int MostAmounts = 3;

    private readonly List<DialogPrice> _pricesControls = [];
    private Label _priceCaption = null!;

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
        return price;
    }

    /// <param name="isPaid">Off for what the hero sells himself: he asks this price.</param>
    public void Show(UserCashMessage? price, bool isPaid = true)
    {
        // No price hides the whole component, not just its amounts.
        Object.Active = price is not null;
        if (price is null) return;
        var cash = price.Convert();
        // Further currencies are cut off. The caption shows with up to two amounts and gives up
        // its room to a third.
        var shown = cash.Amounts().Take(MostAmounts).ToArray();
        (_priceCaption.Text, _priceCaption.Object.Active) = (this.Text(isPaid ? "messages.shop.cost" : "messages.shop.cost_sell"), shown.Length < MostAmounts);
        for (var i = 0; i < MostAmounts; i++)
        {
            _pricesControls[i].Object.Active = i < shown.Length;
            if (i < shown.Length) _pricesControls[i].Initialize(shown[i].Type, shown[i].Amount, addHint: true);
        }
        if (isPaid) PurseWatch.Follow(Object, purse => _pricesControls.ShowMissing(purse, cash));
    }
}
