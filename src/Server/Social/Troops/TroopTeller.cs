namespace Ostrel.Server;

/// <summary>Tells players who travels with them, and their companions' life, mana and energy.</summary>
internal sealed class TroopTeller(World world)
{
    private readonly Measure _measure = new(world);

    /// <summary>How a hero was when his companions last heard of him.</summary>
    private sealed class Seen
    {
        public (Condition, Condition, DateTimeOffset) Last { get; set; }
    }

    /// <summary>Sends the list of members to all of them.</summary>
    public void TellMembers(Troop troop) => TellAll(troop, TARVO3D_TROOP_MEMBERS_RESPONSE, troop.Members);

    /// <summary>Companions see each other's life, mana and energy change.</summary>
    public void TellChanges(Troop troop)
    {
        foreach (var member in troop.Members.Where(HasChanged)) TellAll(troop, TARVO3D_TROOP_UPDATE_RESPONSE, [member]);
    }

    public void Tell(Player player, IReadOnlyList<Person> members, short response = TARVO3D_TROOP_MEMBERS_RESPONSE) =>
        player.Send(response, new TroopMembersResponceMessage
        {
            TroopMember = [.. members.Select(member => Describe(member, player.Language))],
        });

    private void TellAll(Troop troop, short response, IReadOnlyList<Person> members)
    {
        foreach (var member in troop.Members)
            if (member.Hero?.Player is { } player) Tell(player, members, response);
    }

    private bool HasChanged(Person member)
    {
        if (member.Hero is not { } hero) return false;
        var (seen, now) = (hero.Now<Seen>(), (hero.Most, new Condition(hero.Vitals.Life, hero.Vitals.Mana, hero.Vitals.Energy), hero.Vitals.At));
        if (seen.Last == now) return false;
        seen.Last = now;
        return true;
    }

    /// <summary>Outside fights a local hero is always well.</summary>
    private Condition MostOf(Person local) => _measure.FighterOf(local) is var body ? new(body.MostLife, body.MostMana, body.MostEnergy) : default;

    private TroopMember Describe(Person who, string language)
    {
        var most = who.Hero?.Most ?? MostOf(who);
        var now = (who.Hero?.Condition ?? most).ToWhole();
        return new()
        {
            Id = who.Id, Login = who.Name.In(language), AvatarImage = who.Avatar, RegenerationTime = (long)(who.Hero is { Rest: not Rest.Fighting } hero ? hero.Regeneration.TotalMilliseconds : 0),
            CurrentLife = (int)now.Life, MaxLife = (int)most.Life, CurrentMana = (int)now.Mana, MaxMana = (int)most.Mana, CurrentStamina = (int)now.Energy, MaxStamina = (int)most.Energy,
        };
    }
}
