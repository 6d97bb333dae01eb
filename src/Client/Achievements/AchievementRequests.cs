namespace Ostrel.Client.Achievements;

/// <summary>
/// Asks which achievements the shop where the game was bought does not know yet. For editions that are sold there; this one is
/// not, and sends nothing.
/// </summary>
public sealed class Tarvo3DSteamGetNonPublishedAchievementsRequest() : BaseRequest(TARVO3D_STEAM_GET_NON_PUBLISHED_ACHIEVEMENTS_REQUEST, new EmptyMessage());

/// <summary>Tells that the shop knows an achievement now.</summary>
public sealed class Tarvo3DSteamAchievementsStoredRequest(string? achiviementSteamId)
    : BaseRequest(TARVO3D_STEAM_ACHIEVEMENTS_STORED_REQUEST, new BooleanStringMessage { Success = true, Message = achiviementSteamId });
