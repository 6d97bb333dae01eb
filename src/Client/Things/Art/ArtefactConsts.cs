namespace Ostrel.Client.Things;

/// <summary>What the art workshop counts with. Costs are points for one more.</summary>
public static class ArtefactConsts
{
    public const int PARAM_COST = 3, ARMOR_COST = 1, PROTECTION_COST = 2, ENERGY_COST = 36;
    public const int MIN_ART_LEVEL = 6, MAX_ART_LEVEL = 24, MAX_RELIC_LEVEL = 24, MAX_ENERGY_BY_ART = 5;
    public const int ART_TYPE_ARMOUR = 1, ART_TYPE_ONE_HAND_WEAPON = 2, ART_TYPE_TWO_HAND_WEAPON = 3, ART_TYPE_ADORNMENT = 4;
    public const int OPERATION_CREATE_ART = 1, OPERATION_RESHOE_ART = 2, OPERATION_UPDATE_ART = 3, OPERATION_DISSASEMBLING_ART = 4;
}
