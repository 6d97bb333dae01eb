namespace Ostrel.Server;

/// <summary>Days on which everything goes a little better. Whoever buys more has them one after the other.</summary>
public sealed class PremiumPart(World world) : IWorldPart
{
    private const int MostPluck = 20;

    [Saved("premium")]
    private sealed class Premium
    {
        public DateTimeOffset Until { get; set; }
    }

    private sealed class End
    {
        public Appointment? Appointment { get; set; }
    }

    public bool Has(Hero hero) => hero.Get<Premium>().Until > world.Now;

    public void Give(Hero hero, TimeSpan time)
    {
        var premium = hero.Get<Premium>();
        premium.Until = (Has(hero) ? premium.Until : world.Now) + time;
        world.Part<EffectsPart>().Lay(hero, EffectsPart.Premium, premium.Until - world.Now);
        Tell(hero);
    }

    public void Arrived(Player player)
    {
        if (Has(player.Hero)) Tell(player.Hero);
    }

    private void Tell(Hero hero)
    {
        hero.Player?.Send(CHANGE_VIP_RESPONSE, new ChangeVipResponseMessage { Vip = Has(hero), MaxCharge = MostPluck });
        hero.Now<End>().Appointment?.Cancel();
        if (Has(hero)) hero.Now<End>().Appointment = world.Later(hero.Get<Premium>().Until - world.Now, () => Tell(hero));
    }
}
