/*
 * Carries the state of a running fight as protobuf-net contracts: who takes part, how rounds
 * begin, where fighters move, what they have left, and the result. The types hold data only and
 * check nothing, so sender and receiver must keep the rules themselves. On the wire a value is
 * known by its member number, not by its name or its place in the class. Required members are
 * written even at zero or false, while a null in a nullable member is left out, so a reader can
 * tell absent from zero.
 */
namespace Transport.Messages.Responses.Combat;

/// <summary>The new expower when Value is positive, else what went wrong.</summary>
[ProtoContract]
public sealed class BuyExpowerResponseMessage
{
    /// <summary>
    /// Required, so a 0 is written too and not dropped as a default. Test it before Error: 120 is a
    /// new amount, while 0 or -1 leads to the text, which may itself be null.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int Value { get; set; }
    [ProtoMember(2)] public string? Error { get; set; }
}

/// <summary>
/// Only Id is certain to be written. A null level bound or flag says nothing about the fight, which
/// differs from a level of 0 or a flag of false.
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

/// <summary>The result of a fight. Items are what was gained, WearWarningInventory what should be repaired.</summary>
[ProtoContract]
public sealed class CombatResultResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int WinnerTeam { get; set; }
    /// <summary>
    /// Starts empty because protobuf writes nothing for an empty list, so without this the reader
    /// would be left with null.
    /// </summary>
    [ProtoMember(2)] public List<CombatParticipantResultMessage> Participants { get; set; } = [];
    [ProtoMember(3)] public List<DialogDescriptionItemMessage> Items { get; set; } = [];
    [ProtoMember(4)] public List<DialogDescriptionItemMessage> WearWarningInventory { get; set; } = [];
}

/// <summary>Cash is in talls.</summary>
[ProtoContract]
public sealed class CombatParticipantResultMessage
{
    [ProtoMember(1, IsRequired = true)] public int Id { get; set; }
    [ProtoMember(2)] public string? Login { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Team { get; set; }
    /// <summary>
    /// Can hold a fraction, unlike Exp: 12.5 talls keep their half.
    /// </summary>
    [ProtoMember(4, IsRequired = true)] public double Cash { get; set; }
    [ProtoMember(5, IsRequired = true)] public int Exp { get; set; }
}

/// <summary>A fighter has moved, or could not (Status).</summary>
[ProtoContract]
public sealed class ConfirmMoveResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public bool Status { get; set; }
    /// <summary>
    /// Nullable because 0 is a value of its own: X = 0 is written, null is left out. Check X and Y
    /// for null before use, whatever Status says.
    /// </summary>
    [ProtoMember(3)] public int? X { get; set; }
    [ProtoMember(4)] public int? Y { get; set; }
    [ProtoMember(5)] public bool? Haunting { get; set; }
}

[ProtoContract]
public sealed class IndicatorsResponseMessage
{
    [ProtoMember(1)] public List<CharacterIndicatorsMessage> Indicators { get; set; } = [];
}

[ProtoContract]
public sealed class CharacterIndicatorsMessage
{
    /// <summary>
    /// ZigZag keeps small negative ids short: -5 is written as 9 in one byte, where a plain
    /// negative int takes ten. Both ends must agree on it, as a plain reader would take that 9 for
    /// the id.
    /// </summary>
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    /// <summary>
    /// ZigZag as well, so life below zero stays short. The other indicators are plain.
    /// </summary>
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

/// <summary>RoundType: 1 walking, 2 fighting, 3 the server reckons. Time units are what the player may spend.</summary>
[ProtoContract]
public sealed class NewRoundResponseMessage
{
    /// <summary>
    /// UseButtonResponseMessage carries a round number too, and its costs are taken off only while
    /// the round is still the same, so the latest number has to be kept.
    /// </summary>
    [ProtoMember(1, IsRequired = true)] public int RoundNum { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Time { get; set; }
    [ProtoMember(3, IsRequired = true)] public int RoundType { get; set; }
    [ProtoMember(4, IsRequired = true)] public int MovementTimeUnits { get; set; }
    [ProtoMember(5, IsRequired = true)] public int ActionTimeUnits { get; set; }
    [ProtoMember(6, IsRequired = true)] public int MaxTimeUnits { get; set; }
}

/// <summary>
/// Tells who the fighters are, but not their life, mana, stamina or expower. Those come in
/// CharacterIndicatorsMessage, to be matched by UserId.
/// </summary>
[ProtoContract]
public sealed class PlayersDescResponseMessage
{
    [ProtoMember(1)] public List<PlayerDescMessage> Players { get; set; } = [];
}

/// <summary>A fighter. ElementId leads to the model. Bots may have an aura: its range, and whether it does good.</summary>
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
    /// <summary>
    /// Numbered 15 although it stands between 9 and 10. The order of the lines is free, but
    /// changing a number breaks the exchange with the other end.
    /// </summary>
    [ProtoMember(15, IsRequired = true)] public int Rank { get; set; }
    [ProtoMember(10)] public string? Login { get; set; }
    [ProtoMember(11)] public string? Avatar { get; set; }
    [ProtoMember(12)] public bool? Fitment { get; set; }
    /// <summary>
    /// Null when no range is given. In GoodEffect, false is an aura that does harm, and null is no
    /// statement at all.
    /// </summary>
    [ProtoMember(13)] public int? Range { get; set; }
    [ProtoMember(14)] public bool? GoodEffect { get; set; }
}

/// <summary>How far the player's weapons reach.</summary>
[ProtoContract]
public sealed class RefreshRangeResponseMessage
{
    [ProtoMember(1)] public List<InventoryRange> Ranges { get; set; } = [];
}

[ProtoContract]
public sealed class InventoryRange
{
    [ProtoMember(1, IsRequired = true)] public int InventoryId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int Range { get; set; }
}

/// <summary>
/// The three amounts of NewRoundResponseMessage without a round number or type, so they can be
/// renewed without announcing a round. They are 1 to 3 here and 4 to 6 there, so neither message
/// can be read as the other.
/// </summary>
[ProtoContract]
public sealed class RefreshTimeUnitsResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int MovementTimeUnits { get; set; }
    [ProtoMember(2, IsRequired = true)] public int ActionTimeUnits { get; set; }
    [ProtoMember(3, IsRequired = true)] public int MaxTimeUnits { get; set; }
}

/// <summary>A new fighter in a running fight. AssetBundle is a name below "bots/" for a bot and a package's path for a player.</summary>
[ProtoContract]
public sealed class SummonCreatureResponseMessage
{
    /// <summary>
    /// Joins what PlayerDescMessage and CharacterIndicatorsMessage hold, so a newcomer needs only
    /// one message. Numbers 1 to 7 match PlayerDescMessage, but then they part: X is 8 there and 16
    /// here. A change to the shared members has to be made in both places.
    /// </summary>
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

/// <summary>A fighter stands on another cell at once.</summary>
[ProtoContract]
public sealed class TeleportResponseMessage
{
    /// <summary>
    /// ZigZag, unlike the UserId of ConfirmMoveResponseMessage: fighter 5 is written as 10 here and
    /// as 5 there. The cell is required, since this message has no case for a failed move.
    /// </summary>
    [ProtoMember(1, IsRequired = true, DataFormat = DataFormat.ZigZag)] public int UserId { get; set; }
    [ProtoMember(2, IsRequired = true)] public int X { get; set; }
    [ProtoMember(3, IsRequired = true)] public int Y { get; set; }
}

/// <summary>What a fighter wears. ExchangeWeapon: the second set of weapons was taken.</summary>
[ProtoContract]
public sealed class WearResponseMessage
{
    [ProtoMember(1, IsRequired = true)] public int UserId { get; set; }
    [ProtoMember(2)] public List<InventorySlotMessage> Slots { get; set; } = [];
    [ProtoMember(3)] public bool? ExchangeWeapon { get; set; }
}
