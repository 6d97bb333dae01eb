namespace Ostrel.Client;

/// <summary>Asks for one of the lists of players, as it is now.</summary>
public sealed class PlayerListRequest(EUserListType type)
    : BaseRequest<PlayerListResponseMessage>(TARVO3D_PLAYER_LIST_REQUEST, TARVO3D_PLAYER_LIST_RESPONSE, new SingleIntMessage((int)type));
