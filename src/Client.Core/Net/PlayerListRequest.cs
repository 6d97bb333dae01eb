namespace Ostrel.Client;

/// <summary>The lists of players beside the chat.</summary>
public enum EUserListType
{
    PLAYER_LIST_CLAN = 1,
    PLAYER_LIST_FRIENDS = 2,
    PLAYER_LIST_ALIANCE = 3,
    PLAYER_LIST_TROOP = 4,
    PLAYER_LIST_TEAM = 5,
}

/// <summary>Asks for one of the lists of players, as it is now.</summary>
public sealed class PlayerListRequest(EUserListType type)
    : BaseRequest<PlayerListResponseMessage>(TARVO3D_PLAYER_LIST_REQUEST, TARVO3D_PLAYER_LIST_RESPONSE)
{
    public override object GenerateMessage() => new SingleIntMessage((int)type);
}
