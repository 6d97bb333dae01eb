/*
 * Lets members with the right to do so create, change, remove and assign the roles of their clan.
 * The order of clan.Roles carries meaning: the first is the leader's and can't be given, changed
 * or removed here, and the last is that of newcomers. Clan.Members holds the id of each member's
 * role, so a role has to exist as long as somebody has it. Each change checks everything first,
 * then alters the clan, and ends with ClanHall.Changed, which refreshes what members see.
 */
namespace Ostrel.Server;

/// <summary>Roles in a clan: what they allow, and who has which. The leader's own stays as it is.</summary>
public sealed class ClanRolesPart(World world) : IWorldPart
{
    private const int MostPrestige = 100, MostRoles = 30;

    private readonly ClanHall _hall = new(world);

    private Clans Clans => world.Get<Clans>();

    public void Answer(RequestTable requests)
    {
        requests.On<EmptyMessage>(CLAN_POSTS_REQUEST, (player, _, reply) => _hall.ShowRoles(player, reply));
        requests.Do<TwoIntMessage>(CHANGE_USER_POST_REQUEST, CHANGE_USER_POST_RESPONCE, (player, change) => Appoint(player.UserId, change.Value1, change.Value2));
        requests.On<CreateClanPostRequestMessage>(CREATE_CLAN_POST_REQUEST, (player, role, reply) =>
            reply(CREATE_CLAN_POST_RESPONCE, new ClanPostsResponseMessage { Posts = [ClanHall.Describe(Create(player.UserId, role), player.Language)] }));
        requests.Do<SingleIntMessage>(REMOVE_CLAN_POST_REQUEST, REMOVE_CLAN_POST_RESPONCE, (player, role) => Remove(player.UserId, role.Value));
        requests.Do<ClanPostsResponseMessage>(CHANGE_POST_RIGHTS_REQUEST, CHANGE_POST_RIGHTS_RESPONCE, (player, roles) =>
        {
            // If an id comes twice, its first entry counts. Each role is checked and announced by
            // itself.
            foreach (var role in roles.Posts.DistinctBy(static role => role.Id)) ChangeRights(player.UserId, role.Id, role.Rights);
        });
    }

    /// <summary>Gives a member another role. The right to manage roles includes it.</summary>
    private void Appoint(int by, int member, int role)
    {
        var clan = Clans.Need(by);
        // Either right is enough, so Need is called without one and the rights are tested here.
        if (!clan.May(by, ClanRight.Appoint) && !clan.May(by, ClanRight.ChangeRoles)) throw new Refusal("clan_no_right");
        if (!clan.Has(member)) throw new Refusal("name_unknown");
        // The leader keeps the first role and nobody else gets it.
        if (member == clan.Leader || role == clan.Roles[0].Id) throw new Refusal("clan_role_leader");
        if (!clan.Roles.Exists(known => known.Id == role)) throw new Refusal("clan_no_right");
        clan.Members[member] = role;
        _hall.Changed(clan);
        if (member != by && world.HeroOf(member) is { } hero)
            world.Part<ChatPart>().Tell(hero, world.Words("clan_role_now", ("role", clan.RoleOf(member).Name)), EChatMessageType.MSG_CLAN);
    }

    private ClanRole Create(int by, CreateClanPostRequestMessage wanted)
    {
        var (clan, name) = (Clans.Need(by, ClanRight.ChangeRoles), Wording.NameFrom(wanted.Name));
        if (name.Length is 0 or > TextLimits.RoleName) throw new Refusal("text_too_long", ("count", TextLimits.RoleName));
        if (clan.Roles.Count >= MostRoles || clan.Roles.Exists(role => role.Name.Is(name)))
            throw new Refusal("clan_role_exists");
        // Prestige is forced into its range, not refused: 150 becomes 100, and -5 becomes 0.
        var created = new ClanRole(world.Saves.NewId(), name, Math.Clamp(wanted.Prestige, 0, MostPrestige), Known(wanted.Rights));
        // With three roles the new one goes to index 2, and the newcomers' moves on to 3.
        clan.Roles.Insert(clan.Roles.Count - 1, created); // the last one stays that of newcomers
        _hall.Changed(clan);
        return created;
    }

    private void Remove(int by, int role)
    {
        var clan = Clans.Need(by, ClanRight.ChangeRoles);
        if (role == clan.Roles[0].Id) throw new Refusal("clan_role_leader");
        // The leader's role and one for all others have to remain.
        if (clan.Roles.Count <= 2) throw new Refusal("clan_role_last");
        if (clan.Members.ContainsValue(role)) throw new Refusal("clan_role_held");
        clan.Roles.RemoveAll(known => known.Id == role);
        _hall.Changed(clan);
    }

    private void ChangeRights(int by, int role, IEnumerable<int> rights)
    {
        var clan = Clans.Need(by, ClanRight.ChangeRoles);
        var at = clan.Roles.FindIndex(known => known.Id == role);
        // 0 is the leader's role; -1 means that the clan has no role with this id.
        if (at <= 0) throw new Refusal(at == 0 ? "clan_role_leader" : "clan_no_right");
        // The copy keeps id and place, so members who have the role needn't be touched.
        clan.Roles[at] = clan.Roles[at] with { Rights = Known(rights) };
        _hall.Changed(clan);
    }

    /// <summary>
    /// Drops numbers that are no rights, and doubles, and sorts the rest: if 1 and 3 are defined
    /// and 999 isn't, then 3, 999, 1, 3 becomes 1, 3.
    /// </summary>
    private static int[] Known(IEnumerable<int> rights) => [.. rights.Where(static right => Enum.IsDefined((ClanRight)right)).Distinct().Order()];
}
