/*
 * Handles the requests that change who belongs to a clan. Answer ties each request to a method
 * that looks up the clan, throws a Refusal when a rule is broken, and otherwise changes the Clan
 * and reports it through the ClanHall. Newcomers to an existing clan pass through Add, and those
 * who go pass through Remove, which also dissolves a clan left empty. Local heroes answer an
 * invitation later: Invite schedules AnswerInvitation, Ask decides, and a sleeper's invitation
 * waits until ComeAsPromised finds it.
 */
namespace Ostrel.Server;

/// <summary>Clans and who is in them: founding, joining, inviting, leaving.</summary>
public sealed class ClansPart(World world) : IWorldPart
{
    private const string HasClan = "has_clan";
    private const int FirstRating = 300;
    /// <summary>
    /// An invitation is stored as the moment it ends and compared with world.Now where it is used,
    /// so a lapsed one may stay in Invited without effect.
    /// </summary>
    private static readonly TimeSpan InvitationLasts = TimeSpan.FromDays(7), Thinking = TimeSpan.FromSeconds(3);

    private readonly ClanHall _hall = new(world);

    /// <summary>Requests to join that were made already: each is told only once.</summary>
    private readonly HashSet<(int Clan, int Hero)> _knocked = [];

    private Clans Clans => world.Get<Clans>();
    private CrowdPart Crowd => world.Part<CrowdPart>();
    private TalkPart Talk => world.Part<TalkPart>();

    public void Answer(RequestTable requests)
    {
        var chat = world.Part<ChatPart>();
        chat.Open(EChatMessageType.MSG_CLAN, EUserListType.PLAYER_LIST_CLAN, hero => _hall.PeopleOf(Clans.Of(hero.UserId)));
        // The hero's own clan needs its own test, as Between gives OneClan and not Alliance for a
        // clan and itself.
        chat.Open(EChatMessageType.MSG_ALLIANCE, EUserListType.PLAYER_LIST_ALIANCE, hero => Clans.Of(hero.UserId) is { } own
            ? Clans.All.Where(clan => clan == own || Clans.Between(clan.Id, own.Id) == ClanRelationKind.Alliance).SelectMany(_hall.PeopleOf) : []);
        Crowd.Moved += (local, from, _) =>
        {
            if (from == 0) ComeAsPromised(local);
        };
        requests.On<EmptyMessage>(CLAN_LIST_REQUEST, (player, _, reply) => _hall.ShowClans(player, reply));
        requests.On<EmptyMessage>(CLAN_RIGHTS_REQUEST, (player, _, reply) => reply(CLAN_RIGHTS_RESPONCE, _hall.RightsOf(player)));
        requests.On<SingleIntMessage>(CLAN_MEMBERS_REQUEST, (player, clan, reply) => _hall.ShowMembers(player, clan.Value, reply));
        requests.Do<IntegerStringMessage>(CREATE_CLAN_REQUEST, CREATE_CLAN_RESPONCE, (player, clan) => Found(player, Wording.NameFrom(clan.Message), clan.Value));
        requests.Do<SingleIntMessage>(ENTERCLAN_REQUEST, CLAN_RESPONCE, (player, clan) => Join(player.Hero, Clans.Find(clan.Value) ?? throw new Refusal("clan_no_right")));
        // With an id this expels that member, without one the player himself leaves. Giving his
        // own id is refused by Expel and does not count as leaving.
        requests.Do<OptionalIntMessage>(LEAVECLAN_REQUEST, CLAN_RESPONCE, (player, who) =>
        {
            if (who.Value is { } member) Expel(player.UserId, member);
            else Leave(player.UserId);
        });
        requests.Do<TextMessage>(ADD_CANDIDATE_REQUEST, ADD_CANDIDATE_RESPONCE, (player, login) => Invite(player.Hero, Crowd.Find(login.Value ?? "") ?? throw NobodyCalled(login.Value, player.Hero)));
        requests.Do<SingleIntMessage>(CHANGE_CLAN_LEADER_REQUEST, CHANGE_CLAN_LEADER_RESPONSE, (player, who) => HandOver(player.UserId, who.Value));
        requests.Do<SingleIntMessage>(CHANGE_CLAN_ICON_REQUEST, CHANGE_CLAN_ICON_RESPONSE, (player, emblem) =>
        {
            var clan = NeedLeader(player.UserId);
            clan.Emblem = emblem.Value;
            _hall.Changed(clan);
        });
    }

    private Clan NeedLeader(int hero) => Clans.Of(hero) is { } clan && clan.Leader == hero ? clan : throw new Refusal("clan_leader_only");

    private void Found(Player player, string name, int emblem)
    {
        if (Clans.Of(player.UserId) is not null) throw new Refusal("clan_have_one");
        if (name.Length is < TextLimits.ShortestClanName or > TextLimits.ClanName) throw new Refusal("clan_name_length", ("from", TextLimits.ShortestClanName), ("to", TextLimits.ClanName));
        if (Clans.All.Exists(clan => clan.Name.Is(name)))
            throw new Refusal("clan_name_taken");
        // The order of the roles carries meaning: the first is the leader's, here the founder's,
        // and the last is what Add gives to newcomers. It follows the rows of the posts table.
        var roles = FirstClans.RolesOf(world, 0);
        var founded = new Clan { Id = world.Saves.NewId(), Name = name, Emblem = emblem, Rating = FirstRating, Leader = player.UserId, Roles = roles, Members = { [player.UserId] = roles[0].Id } };
        Clans.All.Add(founded);
        _hall.Changed(founded);
        Talk.Note(player.Hero, "clan_founded");
    }

    private void Join(Hero hero, Clan clan)
    {
        if (Clans.Of(hero.UserId) is not null) throw new Refusal("clan_have_one");
        // An invitation still counts at the very moment it ends, and it outweighs OpenFrom. With
        // OpenFrom 0 only the invited come in; with 5 an uninvited hero of level 4 is refused and
        // one of level 5 joins.
        var isInvited = clan.Invited.TryGetValue(hero.UserId, out var until) && until >= world.Now;
        var name = clan.Name.In(hero.Language);
        if (!isInvited && clan.OpenFrom == 0)
        {
            if (_knocked.Add((clan.Id, hero.UserId))) world.Later(TimeSpan.Zero, () => _hall.Tell(clan, "clan_knock", clan, may: ClanRight.Invite, words: ("hero", hero.Login)));
            throw new Refusal("clan_not_invited", ("clan", name));
        }
        if (!isInvited && hero.Level < clan.OpenFrom) throw new Refusal("clan_level", ("clan", name), ("level", clan.OpenFrom));
        Add(clan, hero.UserId);
        _hall.Tell(clan, "clan_joined", clan, by: hero.UserId, words: ("hero", hero.Login));
        // Must follow Add, for HandOver refuses a successor who is not yet a member.
        if (clan.Id >= FirstClans.FirstOfPlayers && Person.IsLocal(clan.Leader)) HandOver(clan.Leader, hero.UserId); // a local hero leads only until a player joins
        if (_hall.PeopleOf(clan).FirstOrDefault(member => member.Hero is null && !Crowd.IsAsleep(member)) is { } local)
            world.Later(Thinking, () => Talk.Speak(local, "clan_welcome", new(hero), EChatMessageType.MSG_CLAN, Crowd.Of(hero), _hall.PeopleOf(clan)));
    }

    /// <summary>
    /// Callers check first that the hero has no clan; nothing here does, and Of would find only the
    /// first of two. His invitations from all clans and his knocks are dropped, so after leaving he
    /// can knock anew.
    /// </summary>
    private void Add(Clan clan, int hero)
    {
        foreach (var other in Clans.All) other.Invited.Remove(hero);
        _knocked.RemoveWhere(knock => knock.Hero == hero);
        clan.Members[hero] = clan.Roles[^1].Id;
        _hall.Changed(clan);
    }

    private void Leave(int hero)
    {
        var clan = Clans.Need(hero);
        // A leader of two or more must hand over first. One who is alone may go, and Remove then
        // dissolves the clan.
        if (clan.Leader == hero && clan.Members.Count > 1) throw new Refusal("clan_leader_stays");
        Remove(clan, hero);
        _hall.Tell(clan, "clan_left", clan, words: ("hero", Crowd.Need(hero).Name));
    }

    private void Expel(int by, int member)
    {
        var clan = Clans.Need(by, ClanRight.Expel);
        if (by == member) throw new Refusal("clan_not_yourself");
        // With the leader and oneself ruled out, at least one member stays, so an expulsion does
        // not dissolve the clan.
        if (!clan.Has(member) || clan.Leader == member) throw new Refusal("clan_no_right");
        Remove(clan, member);
        if (world.HeroOf(member) is { } hero)
            world.Part<ChatPart>().Whisper(Crowd.Need(by), hero, world.Words("clan_sent_away", ("clan", clan.Name)));
    }

    private void Remove(Clan clan, int hero)
    {
        // The treasury is handed over while the last member still belongs to the clan. After the
        // removal the empty clan is forgotten with its relations, offers and attacks, and gives up
        // the mine if it held it.
        if (clan.Members.Count == 1 && world.HeroOf(hero) is { } last) TreasuryPart.HandOver(world, clan, last);
        clan.Members.Remove(hero);
        if (clan.Members.Count == 0) Clans.Forget(clan);
        _hall.Changed(clan, hero);
    }

    private void Invite(Hero by, Person who)
    {
        var (clan, language) = (Clans.Need(by.UserId, ClanRight.Invite), by.Language);
        // For a local hero the request ends here without a refusal. Whether he has a clan or is
        // willing is settled by Ask three seconds later.
        if (who.Hero is null)
        {
            world.Later(Thinking, () => AnswerInvitation(who, by, clan));
            return;
        }
        if (Clans.Of(who.Id) is not null) throw new Refusal("clan_has_one", ("hero", who.Name.In(language)));
        // Only a running invitation blocks a new one; a lapsed one is overwritten with a fresh
        // seven days.
        if (clan.Invited.TryGetValue(who.Id, out var until) && until >= world.Now) throw new Refusal("clan_invited_already", ("hero", who.Name.In(language)));
        clan.Invited[who.Id] = world.Now + InvitationLasts;
        _hall.Changed();
        world.Part<ChatPart>().Whisper(Crowd.Of(by), who.Hero, world.Words("clan_invitation", ("hero", by.Login), ("clan", clan.Name)));
    }

    private void AnswerInvitation(Person local, Hero by, Clan clan)
    {
        // The clan may have been dissolved during the delay, and Add would then put him into one
        // that Clans no longer lists.
        if (!Clans.All.Contains(clan)) return;
        var (occasion, level) = Ask(local, by, clan);
        Talk.Reply(local, by, occasion, level: level);
        if (occasion == HasClan && WhoIsFree(by) is { } free) world.Part<ChatPart>().Tell(by, world.Words("clan_free", ("hero", local.Name), ("others", free)));
    }

    /// <summary>Invites a local hero into a player's clan. If he agrees, he is a member at once; if he sleeps, when he wakes.</summary>
    /// <returns>The occasion for his answer, and the level that a hero would need for a yes.</returns>
    public (string Occasion, int Level) Ask(Person local, Hero by, Clan clan)
    {
        if (Clans.Of(local.Id) is not null) return (HasClan, 0);
        if (Willingness.TooFarApart(local, by) is { } reason) return reason;
        if (Crowd.IsAsleep(local))
        {
            // He is no member yet: ComeAsPromised makes him one if he wakes before this ends and
            // has no clan by then.
            clan.Invited[local.Id] = world.Now + InvitationLasts;
            return ("asleep_clan", 0);
        }
        Add(clan, local.Id);
        return ("join_clan", 0);
    }

    /// <summary>Lets a local hero join in the morning who was invited while he slept.</summary>
    private void ComeAsPromised(Person local)
    {
        // With several running invitations, the clan that stands first in All gets him, not the
        // one that asked first. Add then drops the others.
        if (Clans.Of(local.Id) is not null || Clans.All.Find(clan => clan.Invited.TryGetValue(local.Id, out var until) && until >= world.Now) is not { } clan) return;
        Add(clan, local.Id);
        _hall.Tell(clan, "clan_joined", clan, words: ("hero", local.Name));
    }

    private Refusal NobodyCalled(string? name, Hero by) =>
        Crowd.RefusalWithSimilarName(name) ?? (WhoIsFree(by) is { } free ? new("clan_whom", ("others", free.In(by.Language))) : new("name_unknown"));

    /// <summary>The local heroes who have no clan and would come into his; null when there are none.</summary>
    public Wording? WhoIsFree(Hero by)
    {
        // Applies the same two tests as Ask, so those named here would agree, or be invited in
        // their sleep.
        Person[] free = [.. Crowd.Locals.Where(local => Clans.Of(local.Id) is null && Willingness.TooFarApart(local, by) is null)];
        return free.Length == 0 ? default(Wording?) : Wording.List(free.Select(local => local.Name));
    }

    /// <summary>Gives the clan another leader. The old one becomes an ordinary member.</summary>
    private void HandOver(int leader, int successor)
    {
        // The first argument has to be the present leader, whoever calls: Join passes clan.Leader,
        // a request passes the player's own id.
        var clan = NeedLeader(leader);
        if (!clan.Has(successor) || successor == leader) throw new Refusal("clan_no_right");
        (clan.Leader, clan.Members[leader], clan.Members[successor]) = (successor, clan.Roles[^1].Id, clan.Roles[0].Id);
        clan.OpenFrom = Person.IsLocal(successor) ? 1 : 0; // a clan led by a local hero is open to all
        _hall.Changed(clan);
        _hall.Tell(clan, "clan_leads", clan, by: leader, words: ("hero", Crowd.Need(successor).Name));
    }
}
