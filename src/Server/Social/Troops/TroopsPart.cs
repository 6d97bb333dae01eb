namespace Ostrel.Server;

/// <summary>Parties: invitations, members, and what companions see of each other.</summary>
public sealed class TroopsPart(World world) : IWorldPart
{
    private const int HasGone = 1, HasParty = 2, IsFull = 3, IsFighting = 4, IsNoLeader = 5;

    /// <summary>
    /// Occasions on which a local hero would come, but can't: the party has no room or another leader, the fight has begun, he fights
    /// himself, or his place in the fight is taken.
    /// </summary>
    public const string NoRoom = "troop_full", AskedByAnother = "troop_leader", TooLate = "troop_late", Fights = "troop_fights", NoPlace = "troop_no_place";

    /// <summary>The occasion on which a local hero stays, because the player who sends him away doesn't lead him.</summary>
    private const string Stays = "troop_stays";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10), Thinking = TimeSpan.FromSeconds(3), WaitsForAnswer = TimeSpan.FromMinutes(1);

    private readonly List<Troop> _troops = [];
    private readonly TroopTeller _teller = new(world);

    /// <summary>What is open between a hero and those who travel with him, or would like to.</summary>
    private sealed class Present
    {
        /// <summary>
        /// The heroes who have invited this one, with the moment at which they are told that there is no answer; null after it. A late yes
        /// still counts.
        /// </summary>
        public Dictionary<int, Appointment?> InvitedBy { get; } = [];
        public Appointment? GivenUp { get; set; }
    }

    /// <summary>A local hero travels with a player's from now on.</summary>
    public event Action<Person, Hero>? Joined;

    private CrowdPart Crowd => world.Part<CrowdPart>();
    private TalkPart Talk => world.Part<TalkPart>();

    /// <summary>Tells companions where they are on a travel map.</summary>
    public Lookout Lookout => field ??= new(world, this);

    /// <summary>The party of a hero, a player's or a local one; null while he travels alone.</summary>
    public Troop? Of(int hero) => _troops.Find(troop => troop.Has(hero));

    /// <summary>True if both travel in the same party.</summary>
    public bool AreTogether(int one, int other) => Of(one)?.Has(other) == true;

    public void Answer(RequestTable requests)
    {
        world.Part<ChatPart>().Open(EChatMessageType.MSG_TROOP, EUserListType.PLAYER_LIST_TROOP, hero => Of(hero.UserId)?.Members ?? []);
        Crowd.BusyAt.Add(local => Of(local.Id) is { } troop ? Crowd.PlaceOf(troop.Leader) : null);
        RestoreParties();
        requests.On<SingleIntMessage>(TARVO3D_TROOP_INVITATION_REQUEST, (player, who, reply) =>
            reply(TARVO3D_TROOP_INVITATION_RESPONSE, new SingleIntMessage(Invite(player.Hero, Crowd.Find(who.Value)))));
        requests.On<SingleIntMessage>(TARVO3D_ACCEPT_TROOP_INVITATION_REQUEST, (player, inviter, reply) =>
            reply(TARVO3D_TROOP_ACCEPT_INVITATION_RESPONSE, new SingleBoolMessage(Accept(player.Hero, inviter.Value))));
        requests.On<EmptyMessage>(TARVO3D_EXIT_TROOP_REQUEST, (player, _, _) => Leave(player.UserId));
    }

    public void Arrived(Player player)
    {
        player.Hero.Now<Present>().GivenUp?.Cancel();
        Lookout.Forget(player.Hero);
        if (Of(player.UserId) is { } troop) _teller.Tell(player, troop.Members);
    }

    public void Left(Player player) => AwaitReturnOf(player.Hero);

    /// <summary>Keeps a hero's place in his party for a while after a lost connection or a restart of the world. After that he has left it.</summary>
    private void AwaitReturnOf(Hero hero) => hero.Now<Present>().GivenUp = world.Later(Patience, () =>
    {
        Person[] locals = [.. LedBy(hero)];
        Leave(hero.UserId);
        foreach (var local in locals.Where(local => Of(local.Id) is null)) Talk.Reply(local, hero, "pm_bye");
    });

    /// <summary>The parties of a world that was closed go on where they were.</summary>
    private void RestoreParties()
    {
        foreach (var ids in world.Get<Parties>().All)
        {
            var troop = new Troop();
            troop.Members.AddRange(ids.Select(Crowd.Find).OfType<Person>());
            if (troop.Members is not [{ Hero: not null }, _, ..]) continue;
            _troops.Add(troop);
            foreach (var hero in troop.Members.Select(static member => member.Hero).OfType<Hero>()) AwaitReturnOf(hero);
        }
    }

    /// <summary>Local heroes come along to the next place. On a travel map companions read where each of them is.</summary>
    public void Settled(Player player)
    {
        Lookout.Meet(player.Hero);
        foreach (var local in LedBy(player.Hero)) Crowd.Follow(local);
    }

    /// <summary>The local heroes whom he leads.</summary>
    public IEnumerable<Person> LedBy(Hero hero) =>
        Of(hero.UserId) is { } troop && troop.Leader.Id == hero.UserId ? troop.Members.Where(static member => member.Hero is null) : [];

    /// <summary>Saves the parties, and shows companions what has changed.</summary>
    public void TurnEnds()
    {
        world.Get<Parties>().All = [.. _troops.Select(static troop => troop.Members.Select(static member => member.Id).ToArray())];
        foreach (var troop in _troops) _teller.TellChanges(troop);
    }

    /// <summary>Invites a person. Returns the number of the reason against it, or 0.</summary>
    private int Invite(Hero hero, Person? who)
    {
        if (who is null || who.Id == hero.UserId) return HasGone;
        var own = Of(hero.UserId);
        if (own?.Has(who.Id) == true) return 0; // joined at this moment
        if (own is null && hero.Now<Present>().InvitedBy.ContainsKey(who.Id) && Accept(hero, who.Id)) return 0; // two who ask each other
        if (own is not null && own.Leader.Id != hero.UserId) return IsNoLeader;
        if (own is { IsFull: true }) return IsFull;
        if (Of(who.Id) is not null) return HasParty;
        if (who.Hero is null)
        {
            world.Later(Thinking, () => AnswerInvitation(who, hero));
            return 0;
        }
        if (who.Hero.Player is not { } player) return HasGone;
        if (who.Hero.Rest == Rest.Fighting) return IsFighting;
        var invited = who.Hero.Now<Present>().InvitedBy;
        invited.GetValueOrDefault(hero.UserId)?.Cancel(); // a no isn't sent, so a second invitation is possible at any time
        invited[hero.UserId] = world.Later(WaitsForAnswer, () => GiveUp(who, hero));
        player.Send(TARVO3D_TROOP_INVITE_USER_RESPONSE, new IntegerStringMessage(hero.UserId) { Message = hero.Login });
        return 0;
    }

    /// <summary>Tells the one who has invited that there was no answer.</summary>
    private void GiveUp(Person who, Hero hero)
    {
        who.Hero!.Now<Present>().InvitedBy[hero.UserId] = null;
        Tell(hero, "troop_no_answer", who);
    }

    /// <summary>Tells a hero news about a person.</summary>
    private void Tell(Hero hero, string news, Person who) =>
        world.Part<ChatPart>().Tell(hero, world.Words(news, ("hero", who.Name)), lasts: Patience);

    private void AnswerInvitation(Person local, Hero hero)
    {
        var (occasion, level) = Ask(local, hero, "join_troop");
        Talk.Reply(local, hero, occasion, level: level);
    }

    /// <summary>Asks a local hero to join the party. If he agrees, he has joined when he answers.</summary>
    /// <param name="yes">The occasion for his answer if he agrees.</param>
    /// <returns>The occasion for his answer, and the level that he would want.</returns>
    public (string Occasion, int Level) Ask(Person local, Hero hero, string yes, bool isFaceToFace = false)
    {
        if (FightsPart.IsFighting(hero)) return (world.Part<FightsPart>().IsFighting(local) ? Fights : TooLate, 0);
        if (AreTogether(local.Id, hero.UserId)) return (yes, 0);
        if (Of(hero.UserId) is { IsFull: true }) return (NoRoom, 0);
        if (!world.Part<NoticeBoards>().HasPlaceBeside(hero)) return (NoPlace, 0);
        if (new Willingness(world).ReasonAgainst(local, hero, isFaceToFace: isFaceToFace) is { } reason) return reason;
        return (Join(local, hero) ? yes : AskedByAnother, 0);
    }

    /// <summary>Sends a local hero home if the player leads him.</summary>
    /// <returns>The occasion for his answer.</returns>
    public string LetGo(Person local, Hero leader)
    {
        if (LedBy(leader).Any(one => one.Id == local.Id)) Leave(local.Id);
        return AreTogether(local.Id, leader.UserId) ? Stays : "pm_bye";
    }

    private bool Accept(Hero hero, int inviter)
    {
        if (!hero.Now<Present>().InvitedBy.Remove(inviter, out var givenUp)) return false;
        givenUp?.Cancel();
        return world.HeroOf(inviter) is { Player: not null } leader && Of(hero.UserId) is null && Join(Crowd.Of(hero), leader);
    }

    private bool Join(Person who, Hero leader)
    {
        var troop = Of(leader.UserId);
        if (troop is null) _troops.Add(troop = new() { Members = { Crowd.Of(leader) } });
        if (troop.IsFull || troop.Leader.Id != leader.UserId) return false;
        troop.Members.Add(who);
        Changed(troop);
        if (who.Hero is { } hero) Lookout.Meet(hero);
        else
        {
            Crowd.Follow(who);
            world.Part<ChatPart>().Tell(leader, world.Words("troop_let_go", ("hero", who.Name)), EChatMessageType.MSG_TROOP);
            Joined?.Invoke(who, leader);
        }
        return true;
    }

    private void Leave(int id)
    {
        if (Of(id) is not { } troop) return;
        var gone = troop.Members.Find(member => member.Id == id)!;
        troop.Members.Remove(gone);
        Hero[] others = [.. troop.Members.Select(static member => member.Hero).OfType<Hero>()];
        Person[] free = troop.Members.Count > 1 && others.Length > 0 ? [gone] : [gone, .. troop.Members];
        if (free.Length > 1) _troops.Remove(troop);
        else
        {
            // A player's hero leads before local heroes.
            if (troop.Leader.Hero is null) troop.Members.Sort((one, other) => (one.Hero is null).CompareTo(other.Hero is null));
            Changed(troop);
        }
        foreach (var person in free)
        {
            if (person.Hero?.Player is { } player) _teller.Tell(player, []);
            if (person.Hero is null) Crowd.Follow(person);
        }
        foreach (var hero in others) Tell(hero, "troop_left", gone);
    }

    private void Changed(Troop troop)
    {
        _teller.TellMembers(troop);
        foreach (var member in troop.Members)
            if (member.Hero?.Player is { } player) world.Part<ChatPart>().TellList(player, EUserListType.PLAYER_LIST_TROOP);
    }
}
