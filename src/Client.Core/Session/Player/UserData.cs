/*
 * Holds the state of the player's character for the rest of the client. Clear does the work of a
 * constructor too: OnInjected calls it to make the indicators, wallet and lists, and later calls
 * replace them with new objects. Whoever subscribed to one of those must therefore subscribe again
 * after a clear. Features keep their own state here through Get, by type, until a clear or the end
 * of a fight removes it.
 */
namespace Ostrel.Client;

public sealed class UserData : IUserData, IDependent
{
    private readonly Dictionary<int, NpcInfoResponseMessage> _npcDetails = [];
    private readonly Dictionary<Type, object> _kept = [];

    [Dependency] public Container Container { get; init; } = null!;

    public GeneralUserInfo? UserInfo { get; set; }
    public OstrelUserSettings? OstrelUserSettings { get; set; }
    public UserIndicators Indicators { get; private set; } = null!;
    public UserCash Cash { get; private set; } = null!;
    public ListWrapper<NpcFaceMessageWrapper> NpcFaces { get; private set; } = null!;
    public ListWrapper<GlobalEnchantmentData> GlobalEnchantments { get; private set; } = null!;
    public int MapId { get; set; }
    public int CurrentLocationId { get; set; }
    public bool LoggedIn { get; set; }
    public bool AccountCharactersReceived { get; set; }
    public bool Vip => UserInfo is { Vip: true };
    public int? NpcIdForOpenOnLocationLoad { get; set; }
    public bool InCombat { get; private set; }

    public event Action<bool>? LevelupEvent;

    public bool Levelup
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            LevelupEvent.Tell(value);
        }
    }

    /// <summary>
    /// Clear needs the injected Container for the clock, so it cannot run in a constructor.
    /// </summary>
    public void OnInjected() => Clear();

    public NpcInfoResponseMessage? GetNpcInfo(int id) => _npcDetails.GetValueOrDefault(id);
    public void AddNpcInfo(NpcInfoResponseMessage info) => _npcDetails[info.NpcId] = info;

    public void PrepareToNewCombat() => InCombat = true;

    public void CleanupCombat()
    {
        InCombat = false;
        // Goes over a copy, because entries are removed on the way and ClearAfterCombat may itself
        // lead to a Get that adds one.
        foreach (var (type, kept) in _kept.ToArray())
            if (kept is IAfterCombat after && !after.ClearAfterCombat()) _kept.Remove(type);
    }

    public T Get<T>() where T : class
    {
        if (!_kept.TryGetValue(typeof(T), out var kept)) _kept[typeof(T)] = kept = Container.Resolve<T>();
        return (T)kept;
    }

    public void Clear()
    {
        // Comes before _kept is emptied, so that objects kept for a fight still get their
        // ClearAfterCombat call.
        if (InCombat) CleanupCombat();
        _kept.Clear();
        _npcDetails.Clear();
        (UserInfo, OstrelUserSettings, NpcIdForOpenOnLocationLoad, CurrentLocationId) = (null, null, null, 0);
        (LoggedIn, AccountCharactersReceived, Levelup) = (false, false, false);
        (Indicators, Cash, NpcFaces, GlobalEnchantments) = (new(Container.Stage.Time), new(), new(), new());
    }
}
