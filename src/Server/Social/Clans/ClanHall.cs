namespace Ostrel.Server;

/// <summary>What players are told of clans: when they ask, and by itself whenever their own one changes.</summary>
public sealed class ClanHall(World world)
{
    /// <summary>Lists that a player has open. They go with the place.</summary>
    private sealed class Watching
    {
        public int Place { get; set; }
        public bool Members { get; set; }
        public bool Roles { get; set; }
    }

    private Clans Clans => world.Get<Clans>();
    private CrowdPart Crowd => world.Part<CrowdPart>();

    public IEnumerable<Person> PeopleOf(Clan? clan) => clan?.Members.Keys.Select(Crowd.Find).OfType<Person>() ?? [];

    public ClanListResponseMessage ListFor(Player player) => new()
    {
        Clans = [.. Clans.All.OrderByDescending(clan => clan.Rating).Select(clan => new ClanMessage
        {
            Id = clan.Id, Name = clan.Name.In(player.Language), Rating = clan.Rating, IconCode = clan.Emblem, PlayerCount = clan.Members.Count,
            Leader = Crowd.Find(clan.Leader) is { } leader ? Crowd.RowOf(leader, player.Language) : null,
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
        if (clan == own) WatchingOf(player).Members = true;
        reply(CLAN_MEMBERS_RESPONCE, MembersOf(clan, player.Language));
    }

    public void ShowRoles(Player player, Reply reply)
    {
        var clan = Clans.Need(player.UserId);
        WatchingOf(player).Roles = true;
        reply(CLAN_POSTS_RESPONCE, RolesOf(clan, player.Language));
    }

    /// <summary>Everybody whom a change concerns learns what he may do now, and sees the lists that he has open change.</summary>
    /// <param name="gone">Who is no member any more.</param>
    public void Changed(Clan clan, params IEnumerable<int> gone)
    {
        foreach (var player in clan.Members.Keys.Concat(gone).Select(world.Find).OfType<Player>())
        {
            player.Send(CLAN_RIGHTS_RESPONCE, RightsOf(player));
            world.Part<PlacesPart>().Renew(player);
            world.Part<ChatPart>().TellList(player, EUserListType.PLAYER_LIST_CLAN);
            if (!clan.Has(player.UserId)) continue;
            if (WatchingOf(player).Members) player.Send(CLAN_MEMBERS_RESPONCE, MembersOf(clan, player.Language));
            if (WatchingOf(player).Roles) player.Send(CLAN_POSTS_RESPONCE, RolesOf(clan, player.Language));
        }
    }

    private Watching WatchingOf(Player player)
    {
        var (watching, place) = (player.Hero.Now<Watching>(), Crowd.PlaceOf(Crowd.Of(player.Hero)));
        if (watching.Place != place) (watching.Place, watching.Members, watching.Roles) = (place, false, false);
        return watching;
    }

    private ClanMembersResponseMessage MembersOf(Clan clan, string language) => new()
    {
        ClanId = clan.Id, ClanName = clan.Name.In(language),
        Members = [.. PeopleOf(clan).Select(member => new ClanMember
        {
            UserId = member.Id, Login = member.Name.In(language), Level = member.Level, ClassId = (int)member.Class, Post = clan.RoleOf(member.Id).Name.In(language),
        })],
    };

    private static ClanPostsResponseMessage RolesOf(Clan clan, string language) => new() { Posts = [.. clan.Roles.Select(role => Describe(role, language))] };

    public static ClanPost Describe(ClanRole role, string language) => new() { Id = role.Id, Name = role.Name.In(language), Prestige = role.Prestige, Rights = [.. role.Rights] };
}
