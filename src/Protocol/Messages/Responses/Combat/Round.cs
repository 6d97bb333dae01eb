namespace Transport.Messages.Responses.Combat;

/// <summary>
/// BUY_EXPOWER_RESPONSE: The result of buying expower: a positive Value is the player's new current expower; otherwise
/// Error is the text to show.
/// </summary>
[ProtoContract]
public sealed class BuyExpowerResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
    [ProtoMember(2)] public string? Error { get; set; }
}

/// <summary>
/// COMBAT_INFO_RESPONCE: The description of a combat: its id, a description text, the number of fighters, the time as a
/// text, the lowest and highest level admitted and whether arts and enchantments are barred.
/// </summary>
[ProtoContract]
public sealed class CombatInfoResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Desc { get; set; }
    [ProtoMember(3)] public int? FighterCount { get; set; }
    [ProtoMember(4)] public string? Time { get; set; }
    [ProtoMember(5)] public int? MinLevel { get; set; }
    [ProtoMember(6)] public int? MaxLevel { get; set; }
    [ProtoMember(7)] public bool? WithoutArts { get; set; }
    [ProtoMember(8)] public bool? WithoutEnchantments { get; set; }
}

/// <summary>
/// NEW_COMBAT_RESULT_RESPONCE: The result of a combat: the winning team, one result per participant, the lines of what
/// the player gained (Items) and the worn things that need repair (WearWarningInventory), both as dialog description
/// items.
/// </summary>
[ProtoContract]
public sealed class CombatResultResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int WinnerTeam { get; set; }
    [ProtoMember(2)] public List<CombatParticipantResultMessage> Participants { get; set; } = [];
    [ProtoMember(3)] public List<DialogDescriptionItemMessage> Items { get; set; } = [];
    [ProtoMember(4)] public List<DialogDescriptionItemMessage> WearWarningInventory { get; set; } = [];
}

/// <summary>
/// One participant's result: its user id (Id), name, team, the talls it won (Cash) and the experience it gained (Exp).
/// </summary>
[ProtoContract]
public sealed class CombatParticipantResultMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Team { get; set; }
    [ProtoMember(4, IsRequired = true)] public double Cash { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Exp { get; set; }
}

/// <summary>
/// MOVE_CONFIRM_RESPONCE: The server's confirmation of a fighter's move: the fighter's user id, whether the move took
/// place (Status), the cell reached and the Haunting flag of the move.
/// </summary>
[ProtoContract]
public sealed class ConfirmMoveResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Status { get; set; }
    [ProtoMember(3)] public int? X { get; set; }
    [ProtoMember(4)] public int? Y { get; set; }
    [ProtoMember(5)] public bool? Haunting { get; set; }
}

/// <summary>COMBAT_INDICATORS_RESPONSE, BEGIN_ROUND_COMBAT_INDICATORS_RESPONSE: The indicators of fighters.</summary>
[ProtoContract]
public sealed class IndicatorsResponseMessage
{
    [ProtoMember(1)] public List<CharacterIndicatorsMessage> Indicators { get; set; } = [];
}

/// <summary>
/// One fighter's indicators: its user id, current and maximum life, mana, stamina and expower, and whether it is dead
/// (Dead) or decayed (Decayed).
/// </summary>
[ProtoContract]
public sealed class CharacterIndicatorsMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int CurrentLife { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxLife { get; set; }
    [ProtoMember(4, IsRequired = true)] public int CurrentMana { get; set; }
    [ProtoMember(5, IsRequired = true)] public int MaxMana { get; set; }
    [ProtoMember(6, IsRequired = true)] public int CurrentStamina { get; set; }
    [ProtoMember(7, IsRequired = true)] public int MaxStamina { get; set; }
    [ProtoMember(8, IsRequired = true)] public int CurrentExpower { get; set; }
    [ProtoMember(9, IsRequired = true)] public int MaxExpower { get; set; }
    [ProtoMember(10)] public bool? Dead { get; set; }
    [ProtoMember(11)] public bool? Decayed { get; set; }
}

/// <summary>
/// NEW_ROUND_RESPONCE: The start of a round: its number, its duration (Time), its kind (RoundType, a value of the
/// enumeration RoundType: 0 UNKNOWN_ROUND, 1 WALK_ROUND, 2 COMBAT_ROUND, 3 CALCULATING_COMBAT) and the player's time
/// units for movement and action and their maximum.
/// </summary>
[ProtoContract]
public sealed class NewRoundResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Time { get; set; }
    [ProtoMember(3, IsRequired = true)] public int RoundType { get; set; }
    [ProtoMember(4, IsRequired = true)] public int MovementTimeUnits { get; set; }
    [ProtoMember(5, IsRequired = true)] public int ActionTimeUnits { get; set; }
    [ProtoMember(6, IsRequired = true)] public int MaxTimeUnits { get; set; }
}

/// <summary>PLAYERS_DESC_RESPONCE: The fighters of the combat.</summary>
[ProtoContract]
public sealed class PlayersDescResponseMessage
{
    [ProtoMember(1)] public List<PlayerDescMessage> Players { get; set; } = [];
}

/// <summary>
/// One fighter: the combat element whose model package it uses (ElementId), its level, team, user id, gender and race,
/// whether it is a bot, its cell, for a player the name (Login) and the avatar picture name, the Fitment flag, for a bot
/// the fitment aura (its Range and whether it is good, GoodEffect; taken into account only when GoodEffect is set), and
/// its rank.
/// </summary>
[ProtoContract]
public sealed class PlayerDescMessage
{
    [ProtoMember(1, IsRequired = true)] public int ElementId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Team { get; set; }
    [ProtoMember(4, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Gender { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Race { get; set; }
    [ProtoMember(7, IsRequired = true)] public bool Bot { get; set; }
    [ProtoMember(8, IsRequired = true)] public int X { get; set; }
    [ProtoMember(9, IsRequired = true)] public int Y { get; set; }
    [ProtoMember(15, IsRequired = true)] public int Rank { get; set; }
    [ProtoMember(10)] public string? Login { get; set; }
    [ProtoMember(11)] public string? Avatar { get; set; }
    [ProtoMember(12)] public bool? Fitment { get; set; }
    [ProtoMember(13)] public int? Range { get; set; }
    [ProtoMember(14)] public bool? GoodEffect { get; set; }
}

/// <summary>REFRESH_RANGE_RESPONSE: The reach of the player's weapons.</summary>
[ProtoContract]
public sealed class RefreshRangeResponseMessage
{
    [ProtoMember(1)] public List<InventoryRange> Ranges { get; set; } = [];
}

/// <summary>The reach (Range) of the thing with the inventory id InventoryId.</summary>
[ProtoContract]
public sealed class InventoryRange
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Range { get; set; }
}

/// <summary>
/// USER_REFRESH_TIMEUNITS_RESPONSE: The player's present time units for movement and action and their maximum.
/// </summary>
[ProtoContract]
public sealed class RefreshTimeUnitsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int MovementTimeUnits { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ActionTimeUnits { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxTimeUnits { get; set; }
}

/// <summary>
/// SUMMON_CREATURE_RESPONCE: A fighter that joins the running combat: the fields of PlayerDescMessage (with field numbers
/// of its own), its current and maximum life, mana, stamina and expower, and AssetBundle, which for a bot is the name of
/// its model package (loaded as "bots/" + name + ".assetbundle") and for a player the package path itself.
/// </summary>
[ProtoContract]
public sealed class SummonCreatureResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int ElementId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Level { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Team { get; set; }
    [ProtoMember(4, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Gender { get; set; }
    [ProtoMember(6, IsRequired = true)] public int Race { get; set; }
    [ProtoMember(7, IsRequired = true)] public bool Bot { get; set; }
    [ProtoMember(8, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int CurrentLife { get; set; }
    [ProtoMember(9, IsRequired = true)] public int MaxLife { get; set; }
    [ProtoMember(10, IsRequired = true)] public int CurrentMana { get; set; }
    [ProtoMember(11, IsRequired = true)] public int MaxMana { get; set; }
    [ProtoMember(12, IsRequired = true)] public int CurrentStamina { get; set; }
    [ProtoMember(13, IsRequired = true)] public int MaxStamina { get; set; }
    [ProtoMember(14, IsRequired = true)] public int CurrentExpower { get; set; }
    [ProtoMember(15, IsRequired = true)] public int MaxExpower { get; set; }
    [ProtoMember(16, IsRequired = true)] public int X { get; set; }
    [ProtoMember(17, IsRequired = true)] public int Y { get; set; }
    [ProtoMember(24, IsRequired = true)] public int Rank { get; set; }
    [ProtoMember(18)] public string? Login { get; set; }
    [ProtoMember(19)] public string? Avatar { get; set; }
    [ProtoMember(20)] public bool? Fitment { get; set; }
    [ProtoMember(21)] public int? Range { get; set; }
    [ProtoMember(22)] public bool? GoodEffect { get; set; }
    [ProtoMember(23)] public string? AssetBundle { get; set; }
}

/// <summary>TELEPORT_RESPONCE: A fighter put at once on another cell: its user id and the new cell.</summary>
[ProtoContract]
public sealed class TeleportResponseMessage
{
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int X { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Y { get; set; }
}

/// <summary>
/// WEAR_RESPONCE: The equipment of one fighter: its user id, its inventory slots and whether the weapons were exchanged
/// (ExchangeWeapon).
/// </summary>
[ProtoContract]
public sealed class WearResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<InventorySlotMessage> Slots { get; set; } = [];
    [ProtoMember(3)] public bool? ExchangeWeapon { get; set; }
}
