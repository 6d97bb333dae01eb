namespace Ostrel.Client.World;

/// <summary>The place stands: whatever the server has to say about it can be shown now.</summary>
public sealed class MapLoadedRequest() : BaseRequest(MAP_LOADED_REQUEST);
