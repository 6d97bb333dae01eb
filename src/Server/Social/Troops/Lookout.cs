namespace Ostrel.Server;

/// <summary>Tells companions on the same travel map in the chat where each of them is, because the map shows only one's own hero.</summary>
public sealed class Lookout(World world, TroopsPart troops)
{
    /// <summary>The place at which a hero believes each of his companions to be, and whether beside him.</summary>
    private sealed class Believed
    {
        public Dictionary<int, (int Place, bool IsBeside)> Places { get; } = [];
    }

    /// <summary>Called when a hero sees his place: tells him where his companions are, and them where he is. In towns this isn't needed.</summary>
    public void Meet(Hero hero)
    {
        if (world.Part<TravelPart>().LandOf(hero) is null)
        {
            Forget(hero);
            foreach (var other in CompanionsOf(hero)) other.Now<Believed>().Places.Remove(hero.UserId);
            return;
        }
        foreach (var other in OnSameLand(hero)) Tell(other, hero);
        Tell(hero);
    }

    /// <summary>Tells the companions that a hero has come to another place of the map. If one of them is there, both read that they have met.</summary>
    public void Tell(Hero hero)
    {
        foreach (var other in OnSameLand(hero))
        {
            Tell(hero, other);
            var places = hero.Now<Believed>().Places;
            if (world.Part<TravelPart>().StandsWith(hero, other)) Tell(other, hero);
            else if (places.TryGetValue(other.UserId, out var last)) places[other.UserId] = last with { IsBeside = false };
        }
    }

    /// <summary>Forgets what a hero was told, so that he is told all of it again.</summary>
    public void Forget(Hero hero) => hero.Forget<Believed>();

    /// <summary>Tells a companion where a hero is, once for each place. A reader who travels or fights is told afterwards.</summary>
    private void Tell(Hero hero, Hero reader)
    {
        var (place, believed) = (TravelPart.PositionOf(hero, world.Part<TravelPart>().LandOf(hero)!), reader.Now<Believed>().Places);
        var now = (place.Id, IsBeside: world.Part<TravelPart>().StandsWith(hero, reader));
        if (!PlacesPart.SeesPlace(reader.Player!) || FightsPart.IsFighting(reader) || believed.GetValueOrDefault(hero.UserId) == now) return;
        var news = FightsPart.IsFighting(hero) ? "troop_fights" : now.IsBeside ? "troop_beside" : believed.ContainsKey(hero.UserId) ? "troop_place" : "troop_here";
        believed[hero.UserId] = now;
        world.Part<ChatPart>().Tell(reader, world.Words(news, ("hero", hero.Login), ("place", place.Said("name"))), EChatMessageType.MSG_TROOP);
    }

    private IEnumerable<Hero> OnSameLand(Hero hero) => world.Part<TravelPart>().LandOf(hero) is not { } land ? [] :
        CompanionsOf(hero).Where(other => other.Player is not null && world.Part<TravelPart>().LandOf(other) == land);

    private IEnumerable<Hero> CompanionsOf(Hero hero) => (troops.Of(hero.UserId)?.Members ?? []).Select(member => member.Hero).OfType<Hero>().Where(other => other != hero);
}
