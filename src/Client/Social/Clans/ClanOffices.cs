namespace Ostrel.Client.Social;

/// <summary>
/// Tells which members of a clan have which rights, as far as it is known, so that a member without a right can read whom to ask. Posts are
/// known only of the player's own clan.
/// </summary>
public sealed record ClanOffices(ClanMessage Clan, IReadOnlyList<ClanPost> Posts, IReadOnlyList<ClanMember> Members)
{
    private const int MostNames = 2;

    public ClanOffices(ClanMessage clan) : this(clan, [], []) { }

    public bool IsLeader(ClanMember member) => Clan.Leader?.UserId == member.UserId;

    public string? PostOf(int? userId) => Members.FirstOrDefault(member => member.UserId == userId)?.Post;

    /// <summary>Null while the posts are not known.</summary>
    public IReadOnlyList<int>? RightsOf(ClanMember member) =>
        Posts.Count == 0 ? null : IsLeader(member) ? ClanConsts.PostRights : Posts.LastOrDefault(post => post.Name == member.Post)?.Rights ?? [];

    /// <summary>The leader first, because he may do everything.</summary>
    /// <param name="right">0 for what only the leader decides.</param>
    public string WhoMay(int right)
    {
        var others = Members.Where(member => right > 0 && !IsLeader(member) && RightsOf(member)?.Contains(right) == true);
        string[] known = [.. new[] { Clan.Leader?.Login }.Concat(others.Select(member => member.Login)).OfType<string>().Where(static name => name != "")];
        return string.Join(", ", known.Take(MostNames)) + (known.Length > MostNames ? "…" : "");
    }
}
