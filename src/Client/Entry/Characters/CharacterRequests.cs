namespace Ostrel.Client.Entry;

/// <summary>Asks for the heroes of the account that a key belongs to.</summary>
public sealed class GetAccountCharactersRequest(string gameKey, string deviceUid)
    : BaseRequest(GET_ACCOUNT_CHARACTERS_REQUEST, new GetAccountCharactersRequestMessage(gameKey, deviceUid));

/// <summary>Enters the world with one of them.</summary>
public sealed class LoginRequest(string gameKey, string deviceUid, int userId)
    : BaseRequest(LOGIN_REQUEST, new LoginRequestMessage(gameKey, deviceUid, userId) { Platform = BuildVersionHolder.CurrentPlatform });
