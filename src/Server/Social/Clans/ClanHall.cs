namespace Ostrel.Server;

/// <summary>
/// What players are told of clans: when they ask, and by itself after every change. A change ends with <see cref="Changed(Clan,
/// IEnumerable{int})"/>, so that open windows follow it, and with <see cref="Tell"/>, if members have to know.
/// </summary>
public sealed class ClanHall(World world)
{
    private Clans Clans => world.Get<Clans>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    public IEnumerable<Person> PeopleOf(Clan? clan) => clan?.Members.Keys.Select(Crowd.Find).OfType<Person>() ?? [];

    /// <summary>All clans, now and whenever one of them changes while the player is here.</summary>
    public void ShowClans(Player player, Reply reply)
    {
        Watching.Of(world, player).Hall = true;
        reply(CLAN_LIST_RESPONCE, ListFor(player));
    }

    private ClanListResponseMessage ListFor(Player player) => new()
    {
        Clans = [.. Clans.All.OrderByDescending(clan => clan.Rating).Select(clan => new ClanMessage
        {
            Id = clan.Id, Name = clan.Name.In(player.Language), Rating = clan.Rating, IconCode = clan.Emblem, PlayerCount = clan.Members.Count,
            Leader = Crowd.Find(clan.Leader) is { } leader ? Crowd.RowOf(leader, player.Language) : null, RankName = DoorOf(clan, player),
        })],
    };

    public ClanRightsResponseMessage RightsOf(Player player) => Clans.Of(player.UserId) is { } clan
        ? new() { ClanId = clan.Id, IsLeader = clan.Leader == player.UserId, Rights = [.. clan.RoleOf(player.UserId).Rights] } : new();

    /// <param name="id">0 for the player's own clan.</param>
    public void ShowMembers(Player player, int id, Reply reply)
    {
        var own = Clans.Of(player.UserId);
        var clan = id == 0 ? own : Clans.Find(id);
        if (clan is null) throw new Refusal("clan_no_right");
        if (clan == own) Watching.Of(world, player).Members = true;
        reply(CLAN_MEMBERS_RESPONCE, MembersOf(clan, player.Language));
    }

    public void ShowRoles(Player player, Reply reply)
    {
        var clan = Clans.Need(player.UserId);
        Watching.Of(world, player).Roles = true;
        reply(CLAN_POSTS_RESPONCE, RolesOf(clan, player.Language));
    }

    /// <summary>Sends all members their rights, the place and the lists that they have open, after a change in their clan.</summary>
    /// <param name="gone">Heroes who are no members any more, but have to know.</param>
    public void Changed(Clan clan, params IEnumerable<int> gone)
    {
        foreach (var player in clan.Members.Keys.Concat(gone).Select(world.Find).OfType<Player>())
        {
            player.Send(CLAN_RIGHTS_RESPONCE, RightsOf(player));
            world.Part<PlacesPart>().Renew(player);
            world.Part<ChatPart>().TellList(player, EUserListType.PLAYER_LIST_CLAN);
            if (!clan.Has(player.UserId)) continue;
            var open = Watching.Of(world, player);
            if (open.Members) player.Send(CLAN_MEMBERS_RESPONCE, MembersOf(clan, player.Language));
            if (open.Roles) player.Send(CLAN_POSTS_RESPONCE, RolesOf(clan, player.Language));
        }
        Changed();
    }

    /// <summary>Sends the list of clans to all who stand in the hall.</summary>
    public void Changed()
    {
        foreach (var player in world.Players.Where(player => Watching.Of(world, player).Hall)) player.Send(CLAN_LIST_RESPONCE, ListFor(player));
    }

    /// <summary>All players of a clan read it among its talk, now or when they come back.</summary>
    /// <param name="about">The clan that {clan} means.</param>
    /// <param name="by">The member who has made the change himself: he isn't told.</param>
    /// <param name="lasts">Later it isn't worth a word.</param>
    /// <param name="may">Only members with this right are told; null for all.</param>
    /// <param name="words">What stands for other names in the text.</param>
    public void Tell(Clan clan, string key, Clan about, int by = 0, TimeSpan? lasts = null, ClanRight? may = null, params (string Name, object Value)[] words)
    {
        var news = world.Words(key, [("clan", about.Name), .. words]);
        foreach (var hero in clan.Members.Keys.Where(member => member != by && (may is not { } right || clan.May(member, right))).Select(world.HeroOf).OfType<Hero>())
            world.Part<ChatPart>().Tell(hero, news, EChatMessageType.MSG_CLAN, lasts);
    }

    /// <summary>Says whom a clan takes in; null for players who have a clan.</summary>
    private string? DoorOf(Clan clan, Player player)
    {
        if (Clans.Of(player.UserId) is not null) return null;
        var isInvited = clan.Invited.TryGetValue(player.UserId, out var until) && until >= world.Now;
        return world.Words(player.Language, isInvited ? "clan_door_open" : clan.OpenFrom == 0 ? "clan_door_invited" : "clan_door_level", ("level", clan.OpenFrom));
    }

    private ClanMembersResponseMessage MembersOf(Clan clan, string language) => new()
    {
        ClanId = clan.Id, ClanName = clan.Name.In(language),
        Members = [.. PeopleOf(clan).Select(member => new ClanMember
        {
            UserId = member.Id, Login = member.Name.In(language), Level = member.Level, ClassId = (int)member.Class, Post = clan.RoleOf(member.Id).Name.In(language),
        })],
    };

    private static ClanPostsResponseMessage RolesOf(Clan clan, string language) => new() { Posts = [.. clan.Roles.OrderByDescending(static role => role.Prestige).Select(role => Describe(role, language))] };

    public static ClanPost Describe(ClanRole role, string language) => new() { Id = role.Id, Name = role.Name.In(language), Prestige = role.Prestige, Rights = [.. role.Rights] };
}
