namespace Ostrel.Server;

/// <summary>The two altars of Castle Back-Soon. One frees a hero from curses and injuries, the other lays a curse; both take valour.</summary>
public sealed class AltarsPart(World world) : IWorldPart
{
    /// <summary>In valour. The answer "altar_prices" says how much, and so do a line of talk.tsv and one of hints.tsv.</summary>
    private const int PriceOfLife = 1, PriceOfDestruction = 2;

    private EffectsPart Effects => world.Part<EffectsPart>();

    public void Answer(RequestTable requests)
    {
        world.Part<PlacesPart>().Settled += player =>
        {
            if (world.Part<PlacesPart>().Has(player.Hero, "altar_life")) world.Part<ChatPart>().Tell(player.Hero, world.Words("altar_prices"));
        };
        Serve(HEALING_REQUEST, TARVO3D_ALTAR_OF_LIFE_CLEANING_RESPONSE, "altar_life", Cleanse, "altar_cleansed");
        Serve(OFFENCE_REQUEST, TARVO3D_ALTAR_OF_DESTRUCTION_OFFENCE_RESPONSE, "altar_destruction", Curse, "altar_cursed");

        void Serve(short request, short response, string altar, Action<Player, Person> act, string done) => requests.On<TextMessage>(request, (player, name, reply) =>
        {
            var who = Find(name);
            act(player, who);
            reply(response, new BooleanStringMessage(true) { Message = world.Words(player.Language, done, ("hero", who.Name.In(player.Language))) });
        }).At(altar).RefusedBy(response);
    }

    private Person Find(TextMessage name) => world.Part<CrowdPart>().Need(name.Value);

    private void Cleanse(Player player, Person who)
    {
        if (!Effects.Of(who).Any(effect => effect.Group is EffectsPart.Curse or EffectsPart.Injury)) throw Refuse("altar_spotless", player, who);
        Pay(player, PriceOfLife);
        Effects.Lift(who, EffectsPart.Curse);
        Effects.Lift(who, EffectsPart.Injury);
        Effects.Lay(who, EffectsPart.Cleansed);
    }

    private void Curse(Player player, Person who)
    {
        if (who.Id == player.UserId) throw new Refusal("altar_yourself");
        var groups = Effects.Of(who).Select(effect => effect.Group).ToHashSet();
        if (groups.Contains(EffectsPart.Curse)) throw Refuse("altar_cursed_already", player, who);
        if (groups.Contains(EffectsPart.Cleansed)) throw Refuse("altar_protected", player, who);
        Pay(player, PriceOfDestruction);
        Effects.LayCurse(who);
    }

    private static Refusal Refuse(string key, Player player, Person who) => new(key, ("hero", who.Name.In(player.Language)));

    /// <summary>Valour can't be bought, so the altar says itself how much is missing.</summary>
    private static void Pay(Player player, int valour)
    {
        if (player.Hero.Money.Warrior < valour) throw new Refusal("altar_few_valour", ("count", valour));
        player.Hero.Pay(new(Valour: valour));
    }
}
