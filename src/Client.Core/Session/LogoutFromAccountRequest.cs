namespace Ostrel.Client;

/// <summary>Signs out. The key is worth nothing afterwards.</summary>
public sealed class LogoutFromAccountRequest(string gameKey) : BaseRequest(LOGOUT_FROM_ACCOUNT, new TextMessage(gameKey));
