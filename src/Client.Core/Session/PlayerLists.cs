namespace Ostrel.Client;

/// <summary>
/// The players in the place, and the lists of friends, clan and companions. Reading a list that is a minute old asks for it again; it
/// changes in place when the answer comes.
/// </summary>
public sealed class PlayerLists
{
    private const double REFRESH_TIMEOUT = 60;

    private readonly Dictionary<EUserListType, ListWrapper<UserRowInfoMessage>> _lists =
        Enum.GetValues<EUserListType>().ToDictionary(type => type, _ => new ListWrapper<UserRowInfoMessage>());
    private readonly Dictionary<EUserListType, double> _asked = [];

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public INetworkConnection Connection { get; init; } = null!;

    /// <summary>All players in the present place.</summary>
    public ListWrapper<UserRowInfoMessage> PlayersOnLocation { get; } = new();

    /// <summary>As far as the server has told by now; it isn't asked.</summary>
    public bool IsFriend(int userId) => _lists[EUserListType.PLAYER_LIST_FRIENDS].All.Any(friend => friend.UserId == userId);

    /// <summary>Null when there is no list of this type.</summary>
    public ListWrapper<UserRowInfoMessage>? GetUserList(EUserListType type)
    {
        if (!_lists.TryGetValue(type, out var list)) return null;
        if (!_asked.TryGetValue(type, out var before) || Stage.Time.RealNow - before > REFRESH_TIMEOUT)
        {
            _asked[type] = Stage.Time.RealNow;
            Connection.SendRequest(new PlayerListRequest(type));
        }
        return list;
    }

    public void Clear()
    {
        _asked.Clear();
        PlayersOnLocation.Clear();
        foreach (var list in _lists.Values) list.Clear();
    }
}
