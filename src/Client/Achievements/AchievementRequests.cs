namespace Ostrel.Client.Achievements;

/// <summary>
/// Asks which achievements the shop where the game was bought does not know yet. For editions that are sold there; this one is
/// not, and sends nothing.
/// </summary>
public sealed class Tarvo3DSteamGetNonPublishedAchievementsRequest() : BaseRequest(TARVO3D_STEAM_GET_NON_PUBLISHED_ACHIEVEMENTS_REQUEST)
{
    public override object GenerateMessage() => new EmptyMessage();
}

/// <summary>Tells that the shop knows an achievement now.</summary>
public sealed class Tarvo3DSteamAchievementsStoredRequest(string? achiviementSteamId) : BaseRequest(TARVO3D_STEAM_ACHIEVEMENTS_STORED_REQUEST)
{
    public override object GenerateMessage() => new BooleanStringMessage { Success = true, Message = achiviementSteamId };
}
