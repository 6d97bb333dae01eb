namespace Ostrel.Client;

/// <summary>The client's sign of life.</summary>
public sealed class KeepAliveRequest() : BaseRequest(KEEP_ALIVE_REQUEST);

/// <summary>Says goodbye; the server then closes the line.</summary>
public sealed class QuitRequest() : BaseRequest(QUIT_REQUEST);

/// <summary>Asks what time it is in the world.</summary>
public sealed class ServerDateTimeRequest() : BaseRequest<SingleLongMessage>(SERVER_DATETIME_REQUEST, SERVER_DATETIME_RESPONSE);
