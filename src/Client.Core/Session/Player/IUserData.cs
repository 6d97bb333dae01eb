namespace Ostrel.Client;

/// <summary>
/// What the client knows of the player's character between two messages of the server. It begins anew whenever the game goes
/// back to its first screen; only the map stays.
/// </summary>
public interface IUserData
{
    /// <summary>Null until the character is in the world. Each login brings a new object.</summary>
    GeneralUserInfo? UserInfo { get; set; }

    /// <summary>Null until the character is in the world.</summary>
    OstrelUserSettings? OstrelUserSettings { get; set; }

    UserIndicators Indicators { get; }

    /// <summary>The wallet.</summary>
    UserCash Cash { get; }

    /// <summary>People who wait for the player here, each with a quest.</summary>
    ListWrapper<NpcFaceMessageWrapper> NpcFaces { get; }

    /// <summary>Long-lasting effects on the player.</summary>
    ListWrapper<GlobalEnchantmentData> GlobalEnchantments { get; }

    int MapId { get; set; }
    int CurrentLocationId { get; set; }

    /// <summary>True if a character is in the world.</summary>
    bool LoggedIn { get; set; }

    /// <summary>True if the server has said which characters the account has.</summary>
    bool AccountCharactersReceived { get; set; }

    /// <summary>The player pays for advantages.</summary>
    bool Vip { get; }

    /// <summary>A new level waits to be shown.</summary>
    bool Levelup { get; set; }

    /// <summary>Told of each new value of <see cref="Levelup"/>. Listeners stay when the state is cleared.</summary>
    event Action<bool>? LevelupEvent;

    /// <summary>The person whose talk opens as soon as the next place stands.</summary>
    int? NpcIdForOpenOnLocationLoad { get; set; }

    /// <summary>Name and face of a person; null if the server has not sent them.</summary>
    NpcInfoResponseMessage? GetNpcInfo(int id);
    void AddNpcInfo(NpcInfoResponseMessage info);

    /// <summary>True if a fight is being prepared or goes on.</summary>
    bool InCombat { get; }
    void PrepareToNewCombat();

    /// <summary>Forgets what was kept for a fight when that is over. See <see cref="IAfterCombat"/>.</summary>
    void CleanupCombat();

    /// <summary>
    /// What a feature keeps of the player, made by the container at the first call: <c>user.Get&lt;Spellbook&gt;()</c>.
    /// </summary>
    T Get<T>() where T : class;

    /// <summary>Forgets everything but the map.</summary>
    void Clear();
}

/// <summary>For what is kept with <see cref="IUserData.Get{T}"/> and has to do with fights.</summary>
public interface IAfterCombat
{
    /// <summary>Called when a fight is over. Returns false if the whole object was for that fight only.</summary>
    bool ClearAfterCombat();
}
