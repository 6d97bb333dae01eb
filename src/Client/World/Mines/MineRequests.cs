namespace Ostrel.Client.World;

/// <summary>Joins the fight for the mine, on whichever side the hero's clan is.</summary>
public sealed class AttackResourceRequest() : BaseRequest(ATTACK_RESOURCES_REQUEST);

/// <summary>Shares out what the mine has yielded.</summary>
public sealed class GetResourcesRequest() : BaseRequest(GET_RESOURCES_REQUEST);

public sealed class ResourceBuildingsRequest() : BaseRequest(CASTLE_BUILDINGS_REQUEST);

public sealed class BuildRequest(int building) : BaseRequest(BUILD_REQUEST, new SingleIntMessage(building));

/// <summary>Asks a building for its help.</summary>
public sealed class UseCastleBonusRequest(int buildingType) : BaseRequest(USE_CASTLE_BONUS_REQUEST, new SingleIntMessage(buildingType));
