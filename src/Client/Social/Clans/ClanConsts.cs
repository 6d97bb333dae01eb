/*
 * Ties the numbers for clan rights and relations to icons, colours and text keys. The switches for
 * signs and tones end in a default arm, so an unlisted number still gets an icon or a colour,
 * while text keys are built from the number itself. Describe walks PostRights rather than the list
 * it is given, so its lines keep that order and numbers outside PostRights are dropped.
 */
namespace Ostrel.Client.Social;

/// <summary>What members of a clan may do, by the numbers that travel.</summary>
public static class ClanConsts
{
    /// <summary>
    /// Two of these share the value 1, one for a post and one for a right, so a number means
    /// something only together with its kind. A new right also needs a place in PostRights and an
    /// arm in RightSign, or Describe skips it and its sign is the unknown one.
    /// </summary>
    public const int
        CLANPOST_LEADER = 1,
        CLANRIGHT_MODIFY_RIGHTS = 1,
        CLANRIGHT_APPOINT = 2,
        CLANRIGHT_ATTACK_DECLARE = 3,
        CLANRIGHT_ADD_CANDIDATE = 4,
        CLANRIGHT_REMOVE_CANDIDATE = 5,
        CLANRIGHT_REMOVE_FROM_CLAN = 6,
        CLANRIGHT_DIPLOMACY = 7,
        CLANRIGHT_TREASURER = 8,
        CLANRIGHT_BUILD = 9,
        CLANRIGHT_TAKE_OFF_WORN = 10,
        CLANRIGHT_REGISTER_ON_CLAN_TOURNAMENTS = 11;

    /// <summary>The rights that a post can have, in the order in which they are shown. The fifth can't be given.</summary>
    public static readonly IReadOnlyList<int> PostRights = [1, 2, 3, 4, 6, 7, 8, 9, 10, 11];

    public static Sprite RightSign(this Skin skin, int right) => skin.Icon(right switch
    {
        CLANRIGHT_MODIFY_RIGHTS => "great seal",
        CLANRIGHT_APPOINT => "medal",
        CLANRIGHT_ATTACK_DECLARE => "fight",
        CLANRIGHT_ADD_CANDIDATE => "add friend",
        CLANRIGHT_REMOVE_FROM_CLAN => "remove friend",
        CLANRIGHT_DIPLOMACY => "handshake",
        CLANRIGHT_TREASURER => "open chest",
        CLANRIGHT_BUILD => "castle",
        CLANRIGHT_TAKE_OFF_WORN => "anvil",
        CLANRIGHT_REGISTER_ON_CLAN_TOURNAMENTS => "trophy",
        _ => "unknown",
    });

    public static string RightKey(int right) => $"clans.right.name.{right}";

    /// <summary>The rights in words, one a line; null without any.</summary>
    public static string? Describe(Stage stage, IReadOnlyList<int>? rights) => rights switch
    {
        null or [] => null,
        _ when PostRights.All(rights.Contains) => stage.Text("clans.right.all"),
        _ => string.Join("\n", PostRights.Where(rights.Contains).Select(right => stage.Text(RightKey(right)))),
    };
}

/// <summary>What a clan can offer to another one.</summary>
public enum EClanRelations
{
    RELATION_ALLIANCE = 1,
    RELATION_UNCLAN_USER_NEUTRALITY = 3,
    RELATION_CONFRONTATION = 4,
    RELATION_WARFARE = 5,
    RELATION_MERGE = 7,
}

public static class ClanRelations
{
    public static string KeyOf(int relation) => $"clans.relation.{relation}";

    /// <summary>
    /// Casting a number that the enum lacks, such as 2, doesn't throw; it ends in the default arm.
    /// </summary>
    public static Sprite RelationSign(this Skin skin, int relation) => skin.Icon((EClanRelations)relation switch
    {
        EClanRelations.RELATION_ALLIANCE => "handshake",
        EClanRelations.RELATION_UNCLAN_USER_NEUTRALITY => "tea cup",
        EClanRelations.RELATION_CONFRONTATION => "fist",
        EClanRelations.RELATION_WARFARE => "fight",
        EClanRelations.RELATION_MERGE => "two rings",
        _ => "unknown",
    });

    /// <summary>
    /// Neutrality (3) has no arm of its own and shares the soft tone with numbers that the enum
    /// lacks.
    /// </summary>
    public static Colour RelationTone(this Skin skin, int relation) => (EClanRelations)relation switch
    {
        EClanRelations.RELATION_ALLIANCE or EClanRelations.RELATION_MERGE => skin.Good,
        EClanRelations.RELATION_CONFRONTATION => skin.Gold,
        EClanRelations.RELATION_WARFARE => skin.Bad,
        _ => skin.Soft,
    };
}
