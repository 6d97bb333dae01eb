namespace Ostrel.Protocol;

// What the numbers in the map of a place mean.

/// <summary>Kinds of maps.</summary>
public static class MapTypes
{
    public const int STATIC = 0, COMBAT = 1, GLOBAL_MAP = 2;
}

/// <summary>How the player reaches something in a place.</summary>
public enum EInteractionType { SceneButton = 1, Collider, BottomPanelButton, BottomPanelReturnButton }

/// <summary>What something in a place does; 6 is not given.</summary>
public enum EObjectType
{
    Npc = 1, Link, Shop, RepairAllThings, RepairWornThings,
    MarketBuy = 7, MarketSell, MagicBuy, TallsRepartition, LeaveTown, MarketOwnOffers, PersonalStorageGet, PersonalStoragePut,
    Custom, ArtCreate, ArtUpdate, ArtReshoe, ClanTreasuryList, ClanTreasuryPut, Mail, TournamentRegistration,
    AltarOfLifeCleaning, AltarOfDeathOffence, GlobalMessage,
}

/// <summary>Where the picture of a bottom-panel button comes from.</summary>
public enum EBottomPanelAtlas { Unknown, Npc, BottomPanel }
