namespace Ostrel.Server;

/// <summary>Days on which everything goes a little better. Further days are added to those that are left.</summary>
public sealed class PremiumPart(World world) : IWorldPart
{
    private sealed class End
    {
        public Appointment? Appointment { get; set; }
    }

    /// <summary>How long a hero still has premium; zero without it.</summary>
    public TimeSpan LeftOf(Hero hero) => Effects.Of(hero).FirstOrDefault(static effect => effect.Group == EffectsPart.Premium) is { } premium ? premium.Until - world.Now : default;

    public void Give(Hero hero, TimeSpan time)
    {
        world.Part<EffectsPart>().Lay(hero, EffectsPart.Premium, LeftOf(hero) + time);
        Tell(hero);
    }

    public void Arrived(Player player)
    {
        if (LeftOf(player.Hero) > default(TimeSpan)) Tell(player.Hero);
    }

    private void Tell(Hero hero)
    {
        var left = LeftOf(hero);
        hero.Player?.Send(CHANGE_VIP_RESPONSE, new ChangeVipResponseMessage { Vip = left > default(TimeSpan), MaxCharge = Fighter.MostPluck });
        hero.Now<End>().Appointment?.Cancel();
        if (left > default(TimeSpan)) hero.Now<End>().Appointment = world.Later(left, () => Tell(hero));
    }
}
