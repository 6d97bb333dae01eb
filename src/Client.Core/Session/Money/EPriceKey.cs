/*
 * The price requests send these names as their numbers, so a name inserted in the middle shifts
 * the ones after it and asks for other prices.
 */
namespace Ostrel.Client;

/// <summary>What the server can be asked the price of.</summary>
public enum EPriceKey
{
    FullyRepartition = 1, RepartitionClassMastery, CreateClan, SendMessage, ExpowerMax, BanilaBless, ExtendedAbilityRemove,
    ReshoeArtefact = 10, ForgetSpell, ClanAtack, ClanChangeLeader, ClanChangeName, ClanChangeUrl, ClanChangeIcon, MergeClans, BeamOfKeepers,
    VipStatusButton1, VipStatusButton2, VipStatusButton3, RepairAllThings, RepairWearedThings, GlobalChatMessage, TallsRepartition,
    RepairSomeThings, ExtendedAbilityStudy,
}
