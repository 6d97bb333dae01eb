namespace Ostrel.Client.Entry;

/// <summary>Asks whether the server still talks to a client of this age.</summary>
public sealed class ClientVersionCheckRequest(int version)
    : BaseRequest(CLIENT_VERSION_CHECK_REQUEST, new ClientVersionCheckRequestMessage { Version = version, PlatformType = BuildVersionHolder.CurrentPlatform });

/// <summary>Says in which language the player reads.</summary>
public sealed class ClientLocaleRequest(string language) : BaseRequest(TARVO3D_CLIENT_LOCALE_REQUEST, new TextMessage(language));
