namespace Ostrel.Server;

/// <summary>From level 14 on gold fills up pluck in the middle of a fight. It is paid when the fight has ended.</summary>
public sealed class PluckPart(World world) : IWorldPart
{
    private const int PriceKey = 5, FromLevel = 14;

    public void Answer(RequestTable requests) => requests.On<EmptyMessage>(BUY_EXPOWER_INCOMBAT_REQUEST, (player, _, reply) => FightsPart.In(player, (_, who) =>
    {
        var price = world.Part<PricesPart>().PriceOf(PriceKey).Gold;
        if (player.Hero.Level < FromLevel || who.Fighter.IsDown) throw new Refusal("combat.gui.combatbutton.disablecause.not_enough_expower");
        if (player.Hero.Money.Gold < who.GoldSpent + price) throw new NotEnoughMoney(ECurrencyType.Gold, who.GoldSpent + price - player.Hero.Money.Gold);
        who.GoldSpent += price;
        who.Fighter.Pluck = Fighter.MostPluck;
        reply(BUY_EXPOWER_RESPONSE, new BuyExpowerResponseMessage { Value = Fighter.MostPluck });
    })).Refused((_, _, why, reply) => reply(BUY_EXPOWER_RESPONSE, new BuyExpowerResponseMessage { Error = why }));
}
