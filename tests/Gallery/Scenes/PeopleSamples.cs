/*
 * Makes the players that other galleries show, as the messages a server would send. Crowd puts the
 * player first, then the people of the tables with an id above 9000, then a fixed set of
 * passers-by. Known turns a table row into such a message, and EmblemOf turns a clan's emblem into
 * its number for table people and passers-by alike.
 */
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Players of the world's tables, and some who only pass through, as the server would send them.</summary>
internal static class PeopleSamples
{
    /// <summary>
    /// Used both for the user data and for the first row of Crowd, so that the player is the same
    /// person in both.
    /// </summary>
    public const int Me = 7;

    public static string Hero(this GalleryStage on) => on.Say("Ratibor", "Ратибор");

    /// <summary>The player has entered the world.</summary>
    public static void BeSomebody(this GalleryStage on) => on.Get<IUserData>().UserInfo = new() { UserId = Me, Login = on.Hero() };

    /// <summary>All players and local heroes in Windford, the player first.</summary>
    public static List<UserRowInfoMessage> Crowd(this GalleryStage on) =>
    [
        new() { UserId = Me, Login = on.Hero(), Level = 5, ClassId = 4, ClanIconCode = EmblemOf(1), Vip = true, Rank = 212 },
        .. Tables.Read()["people"].Rows.Where(row => row.Id > 9000).Select(on.Known),
        new() { UserId = 9101, Login = on.Say("Svetozara", "Светозара"), Level = 24, ClassId = 5, ClanIconCode = EmblemOf(2), RightsIcon = "rights_judge", Rank = 3480 },
        new() { UserId = 9102, Login = on.Say("Lantern-Bearer Ignatius", "Фонарщик Игнатий"), Level = 17, ClassId = 3, Dealer = true, Vip = true, RightsIcon = "rights_guide", ClanIconCode = EmblemOf(3), Rank = 1904 },
        new() { UserId = 9103, Login = on.Say("Crumb", "Крошка"), Level = 1 },
        new() { UserId = 9104, Login = on.Say("Moroz", "Мороз"), Level = 12, ClassId = 6, Rank = 871 },
        new() { UserId = 9105, Login = on.Say("Quickfoot", "Быстроног"), Level = 8, ClassId = 1, Dealer = true, Rank = 420 },
        new() { UserId = 9106, Login = on.Say("Baroness", "Баронесса"), Level = 31, ClassId = 2, Vip = true, ClanIconCode = EmblemOf(3), Rank = 5120 },
        new() { UserId = 9107, Login = on.Say("Kettle", "Чайник"), Level = 4, ClassId = 4 },
        new() { UserId = 9108, Login = on.Say("Zlata", "Злата"), Level = 15, ClassId = 5, ClanIconCode = EmblemOf(2), Rank = 1310 },
    ];

    /// <summary>The emblem of a clan of the tables, as the number that travels.</summary>
    public static int EmblemOf(int clan)
    {
        // The emblem is text with numbers between bars, and at least five are needed. An unknown
        // clan, a part that is no number or too few parts throw; parts after the fifth are
        // ignored.
        var parts = Tables.Read()["clans"].Find(clan)!["emblem"].Split('|').Select(int.Parse).ToArray();
        return new ClanIconData(parts[0], parts[1], parts[2], parts[3], parts[4]).IconCode;
    }

    /// <summary>
    /// The rank is not in the table but made from the level: level 7 gives 7 * 61 = 427. An empty
    /// clan cell gives no emblem, and the clan number is then not read at all.
    /// </summary>
    private static UserRowInfoMessage Known(this GalleryStage on, TableRow person) => new()
    {
        UserId = person.Id, Login = person.Said("name", on.Get<GameSettings>().ClientLanguage), Level = person.Int("level"), ClassId = person.Int("class"),
        ClanIconCode = person["clan"] == "" ? null : EmblemOf(person.Int("clan")), Avatar = person.Key, Rank = person.Int("level") * 61, Vip = person.Id == 9001,
    };
}
