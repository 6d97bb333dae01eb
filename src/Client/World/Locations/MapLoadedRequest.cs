namespace Ostrel.Client.World;

/// <summary>Tells the server that the place stands, so that all it has to say can be shown now.</summary>
public sealed class MapLoadedRequest() : BaseRequest(MAP_LOADED_REQUEST);
