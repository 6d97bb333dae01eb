namespace Ostrel.Server;

/// <summary>
/// Sells silver, crystals and premium for gold, and gold for play money: no real money is paid, and every message says so. An
/// account gets gold once a day, however many heroes it has.
/// </summary>
public sealed class PaymentsPart(World world) : IWorldPart
{
    private const int SilverForGold = 100, LevelOfMore = 10;

    /// <summary>All is sold in the same four lots.</summary>
    private static readonly int[] Lots = [1, 5, 20, 50];

    /// <summary>What the lots of gold cost.</summary>
    private static readonly int[] Cents = [99, 399, 1299, 2499];

    [Saved("sales of gold")]
    private sealed class Sales
    {
        /// <summary>The last one to each account.</summary>
        public Dictionary<int, DateOnly> To { get; init; } = [];
    }

    /// <summary>How many lots of gold the player was told the price of; null before the first question.</summary>
    private sealed class Told
    {
        public int? Lots { get; set; }
    }

    public void Answer(RequestTable requests)
    {
        requests.On<SingleIntMessage>(PAYMENT_DIALOGS_REQUEST, (_, _, reply) => reply(PAYMENT_DIALOGS_RESPONSE, Offers()));
        requests.On<SingleULongMessage>(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_REQUEST, (player, _, reply) => TellPrices(player, reply));
        requests.On<PayByPaymentDialogRequestMessage>(PAY_BY_PAYMENT_DIALOG_REQUEST, (player, wish, _) => Buy(player, (EPaymentDialogType)wish.PaymentDialogType, LotOf(wish.ButtonId)))
            .Refused((player, wish, why, _) => player.Send(PAYMENT_NOTIFICATION_RESPONSE, new QuickPaymentNotificationResponseMessage
            {
                Result = new() { Success = false, Message = why }, PaymentDialogType = wish.PaymentDialogType,
            }));
        requests.On<TwoIntMessage>(BUY_GOLD_BY_INTERKASSA_TARVO3D_REQUEST, BuyGold)
            .RefusedBy(BUY_GOLD_BY_INTERKASSA_RESPONSE);
    }

    /// <summary>Tells the prices of gold again when others can be bought: after a purchase, in the morning, and at a higher level.</summary>
    public void TurnEnds()
    {
        foreach (var player in world.Players)
            if (player.Hero.Now<Told>().Lots is { } told && told != LotsFor(player.Hero)) TellPrices(player, player.Send);
    }

    private static int LotOf(int button) => button > 0 && button <= Lots.Length ? Lots[button - 1] : throw new Refusal("purchase_sold_out");

    /// <summary>Gives the gold at once. There is nothing to pay, so the answer is an empty text, and the client opens no page.</summary>
    private void BuyGold(Player player, TwoIntMessage wish, Reply reply)
    {
        var gold = LotOf(wish.Value2);
        if (HasBought(player.Hero)) throw new Refusal("purchase_today");
        if (wish.Value2 > LotsFor(player.Hero)) throw new Refusal("purchase_sold_out");
        player.Hero.Earn(new(Gold: gold));
        reply(BUY_GOLD_BY_INTERKASSA_RESPONSE, new BooleanStringMessage { Success = true, Message = "" });
        ConfirmPurchase(player, EPaymentDialogType.DIALOG_TYPE_GOLD, gold);
        world.Get<Sales>().To[player.Hero.AccountId] = world.Today;
    }

    /// <summary>Only of what is to be had today.</summary>
    private void TellPrices(Player player, Reply reply)
    {
        var lots = LotsFor(player.Hero);
        player.Hero.Now<Told>().Lots = lots;
        reply(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_RESPONSE, new Tarvo3DGetIntegratorsGoldPricesResponseMessage
        {
            Prices = [.. Cents.Take(lots).Select((cents, i) => new Tarvo3DGetIntegratorsGoldPrice { ButtonId = i + 1, PriceInCents = cents, CurrencyCode = world.Words(player.Language, "play_money") })],
        });
    }

    /// <summary>Whether the hero's account has had its gold of today.</summary>
    public static bool HasBought(Hero hero) => hero.World.Get<Sales>().To.TryGetValue(hero.AccountId, out var last) && last == hero.World.Today;

    /// <summary>How many of the smaller lots of gold a hero can buy now. With more, beginners would have nothing left to choose.</summary>
    private static int LotsFor(Hero hero) => HasBought(hero) ? 0 : hero.Level >= LevelOfMore ? 2 : 1;

    private void Buy(Player player, EPaymentDialogType type, int lot)
    {
        var hero = player.Hero;
        switch (type)
        {
            case EPaymentDialogType.DIALOG_TYPE_TALLS:
                hero.Pay(new(Gold: lot));
                hero.Earn(new(Silver: lot * SilverForGold));
                ConfirmPurchase(player, type, lot * SilverForGold);
                break;
            case EPaymentDialogType.DIALOG_TYPE_CRYSTALS:
                hero.Pay(new(Gold: lot));
                hero.Earn(new(Crystals: lot));
                ConfirmPurchase(player, type, lot);
                break;
            case EPaymentDialogType.DIALOG_TYPE_PREMIUM:
                hero.Pay(new(Crystals: lot));
                ConfirmPurchase(player, type, lot);
                world.Part<PremiumPart>().Give(hero, TimeSpan.FromDays(lot));
                break;
            default: throw new Refusal("purchase_sold_out");
        }
    }

    /// <summary>Tells the client what was bought. Gold is marked as a test payment.</summary>
    private static void ConfirmPurchase(Player player, EPaymentDialogType type, int amount) => player.Send(PAYMENT_NOTIFICATION_RESPONSE,
        new QuickPaymentNotificationResponseMessage { Result = new() { Success = true }, PaymentDialogType = (int)type, Amount = amount, Sandbox = type == EPaymentDialogType.DIALOG_TYPE_GOLD });

    private static PaymentDialogsResponseMessage Offers()
    {
        return new()
        {
            Items =
            [
                Dialog(EPaymentDialogType.DIALOG_TYPE_GOLD, 1), Dialog(EPaymentDialogType.DIALOG_TYPE_CRYSTALS, 1),
                Dialog(EPaymentDialogType.DIALOG_TYPE_TALLS, SilverForGold), Dialog(EPaymentDialogType.DIALOG_TYPE_PREMIUM, 1),
            ],
        };

        static PaymentDialogMessage Dialog(EPaymentDialogType type, int times) => new()
        {
            DialogType = (int)type,
            Buttons = [.. Lots.Select((lot, i) => new PaymentDialogButtonMessage { ButtonId = i + 1, Amount = lot * times, Price = type == EPaymentDialogType.DIALOG_TYPE_GOLD ? null : lot })],
        };
    }
}
