/*
 * Checks how gold is handed out and what it can be turned into. The constructor adds the parts for
 * effects, premium and payments to a bare world before the visitor joins with 30 silver. BuyGold
 * asks for a lot of gold and Buy spends gold in the payment dialog, while Lots counts the lots
 * that can be had at that moment. As that depends on level and day, the tests change the level or
 * move the clock between their questions.
 */
using Ostrel.Server;
using Transport.Messages.Requests.Payments;

namespace Ostrel.Tests.Trade;

public sealed class PaymentTests : IDisposable
{
    private readonly Together _game = new();
    private readonly Visitor _visitor;

    public PaymentTests()
    {
        _game.World.AddEntry();
        _game.World.Add(new EffectsPart(_game.World));
        _game.World.Add(new PremiumPart(_game.World));
        _game.World.Add(new PaymentsPart(_game.World));
        _visitor = new(_game.World);
    }

    public void Dispose() => _game.Dispose();

    private BooleanStringMessage BuyGold(int lot) =>
        _visitor.Ask<BooleanStringMessage>(BUY_GOLD_BY_INTERKASSA_TARVO3D_REQUEST, new TwoIntMessage(4, lot), BUY_GOLD_BY_INTERKASSA_RESPONSE);

    /// <summary>The number of lots of gold with a price. All others are grey.</summary>
    private int Lots => _visitor.Ask<Tarvo3DGetIntegratorsGoldPricesResponseMessage>(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_REQUEST, new SingleULongMessage(),
        TARVO3D_GET_INTEGRATORS_GOLD_PRICES_RESPONSE).Prices.Count;

    private void Buy(EPaymentDialogType type, int lot) => _visitor.Say(PAY_BY_PAYMENT_DIALOG_REQUEST, new PayByPaymentDialogRequestMessage(4, (int)type, lot));

    [Fact]
    public void Gold_is_sold_once_a_day_for_nothing_but_play_money()
    {
        _visitor.Hero.Level = 9;
        // At level 9 one lot is open, so the second is refused.
        Assert.Equal((1, false, "This lot is sold out. There are smaller ones."), (Lots, BuyGold(2).Success, BuyGold(2).Message));
        _visitor.Hero.Level = 10;
        Assert.Equal((2, false), (Lots, BuyGold(3).Success));
        // The tuple is evaluated from left to right, so the gold is read after the purchase.
        Assert.Equal((true, 5m), (BuyGold(2).Success, _visitor.Hero.Money.Gold));
        // One purchase closes all lots until the next day, the smaller one too.
        Assert.Equal((0, false), (Lots, BuyGold(1).Success));
        Assert.True(_visitor.Heard<QuickPaymentNotificationResponseMessage>(PAYMENT_NOTIFICATION_RESPONSE).Single().Sandbox);
        Buy(EPaymentDialogType.DIALOG_TYPE_CRYSTALS, 3); // no way to the gold that can't be bought today
        Assert.Empty(_visitor.Heard<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE));
        // He has 5 gold and is 15 short, so this lot costs 20. He gets a plain message instead of
        // the one about missing cash.
        Assert.Contains("15 gold short", _visitor.Heard<ShowMessageBoxMessage>(SHOW_MESSAGE_BOX_RESPONSE).Single().Message);
        _game.Pass(TimeSpan.FromDays(1));
        Assert.Equal((true, 6m), (BuyGold(1).Success, _visitor.Hero.Money.Gold));
    }

    [Fact]
    public void The_prices_of_gold_are_told_again_when_others_can_be_bought()
    {
        _visitor.Hero.Level = 9;
        Assert.Equal(1, Lots);
        // The level is changed inside the world's own run, after which new prices are sent without
        // being asked for.
        Change(() => _visitor.Hero.Level = 10);
        Assert.Equal(2, Told());
        BuyGold(1);
        Assert.Equal(0, Told());
        _game.Pass(TimeSpan.FromDays(1));
        // Nothing but the day has changed; the empty action just gives the world something to run.
        Change(static () => { });
        Assert.Equal(2, Told());

        // Looks at the last prices received and sends no question, unlike Lots.
        int Told() => _visitor.Heard<Tarvo3DGetIntegratorsGoldPricesResponseMessage>(TARVO3D_GET_INTEGRATORS_GOLD_PRICES_RESPONSE).Last().Prices.Count;

        void Change(Action change)
        {
            _game.World.Post(change);
            _game.Run();
        }
    }

    [Fact]
    public void Gold_becomes_silver_and_crystals_and_those_days_of_premium()
    {
        _visitor.Hero.Earn(new(Gold: 8));
        Buy(EPaymentDialogType.DIALOG_TYPE_TALLS, 1);
        Buy(EPaymentDialogType.DIALOG_TYPE_CRYSTALS, 2);
        // 1 gold became 100 silver and 5 gold became 5 crystals: 8 - 1 - 5 = 2.
        Assert.Equal((130m, 2m, 5), (_visitor.Hero.Money.Talls, _visitor.Hero.Money.Gold, _visitor.Hero.Money.ArtCrystals));
        Buy(EPaymentDialogType.DIALOG_TYPE_CRYSTALS, 2);
        // The lot costs 5 gold and he has 2, so 3 are missing.
        Assert.Equal(3, _visitor.Heard<InsufficientCashResponseMessage>(INSUFFICIENT_CASH_RESPONSE).Single().InsufficientCash);

        Buy(EPaymentDialogType.DIALOG_TYPE_PREMIUM, 1);
        Buy(EPaymentDialogType.DIALOG_TYPE_PREMIUM, 1);
        var premium = _game.World.Part<PremiumPart>();
        _game.Pass(TimeSpan.FromHours(47));
        // The second day is added to the first: 48 hours less 47 leave 1.
        Assert.Equal(TimeSpan.FromHours(1), premium.LeftOf(_visitor.Hero));
        _game.Pass(TimeSpan.FromHours(2));
        // After 49 hours nothing is left, and the client has been told so.
        Assert.Equal((default, false), (premium.LeftOf(_visitor.Hero), _visitor.Heard<ChangeVipResponseMessage>(CHANGE_VIP_RESPONSE).Last().Vip));
    }
}
