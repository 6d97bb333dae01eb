/*
 * Builds the clan data that the gallery's clan scenes show: clans, members, posts and the bundle
 * of the three. Clans puts the rows of the world's table first and adds five written here;
 * ClanMembers takes its name from the first of them, and Offices joins that clan with the posts
 * and members. Names go through on.Say or the table, so they come out in the language of the
 * stage. Nothing is cached: each call builds new objects, which lets a scene change what it was
 * given without touching another scene.
 */
using Ostrel.Client.Social;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The clans of the world's tables, some more like them, and the members of the first one.</summary>
internal static class ClanSamples
{
    /// <summary>
    /// Table rows keep their order and come first, so index 0 is the table's first clan; scenes
    /// pick clans by index, and a new row shifts what they pick. Player counts are made from the
    /// row's place: 12, 21, 30 and so on.
    /// </summary>
    public static List<ClanMessage> Clans(this GalleryStage on) =>
    [
        .. Tables.Read()["clans"].Rows.Select((clan, i) => new ClanMessage
        {
            Id = clan.Id, Name = clan.Said("name", on.Get<GameSettings>().ClientLanguage), Rating = clan.Int("rating"), PlayerCount = 12 + i * 9,
            IconCode = PeopleSamples.EmblemOf(clan.Id), Leader = new() { UserId = clan.Int("leader"), Login = on.NameOf(clan.Int("leader")) },
        }),
        on.Clan(4, "Owls of the Ninth Gate", "Совы Девятых Ворот", 2210, 61, new(20, 17, 4, 5, 6), on.Say("Svetozara", "Светозара")),
        on.Clan(5, "The Honourable Company of Bridge Builders and Their Cousins",
            "Достопочтенное товарищество мостостроителей и их двоюродных братьев", 1710, 12, new(38, 20, 0, 1, 3), on.Say("Baroness", "Баронесса")),
        on.Clan(6, "Salt and Sail", "Соль и Парус", 1010, 22, new(35, 19, 0, 5, 4), on.Say("Moroz", "Мороз")),
        on.Clan(7, "Three Candles", "Три Свечи", 320, 3, new(41, 4, 1, 4, 3), on.Say("Kettle", "Чайник")),
        on.Clan(8, "Wolves by Appointment", "Волки по записи", 0, 1, new(16, 27, 0, 2, 1), on.Say("Crumb", "Крошка")),
    ];

    /// <summary>
    /// ClanId is written as 1 but the name comes from the first table row, so the two agree as long
    /// as that row has id 1. ClanAppointmentGallery takes Members[1], so the order matters too.
    /// </summary>
    public static ClanMembersResponseMessage ClanMembers(this GalleryStage on) => new()
    {
        ClanId = 1, ClanName = on.Clans()[0].Name,
        Members =
        [
            on.Member(9001, "Alda", "Алда", 7, 3, "Leader", "Глава"), on.Member(9003, "Pip", "Пип", 3, 5, "Keeper of the Key", "Хранитель ключа"),
            on.Member(PeopleSamples.Me, "Ratibor", "Ратибор", 5, 4, "Gatekeeper", "Привратник"), on.Member(11, "Quickfoot", "Быстроног", 8, 1, "Herald", "Глашатай"),
            on.Member(12, "Lantern-Bearer Ignatius", "Фонарщик Игнатий", 17, 3, "Recruit", "Новобранец"), on.Member(13, "Crumb", "Крошка", 1, null, "Recruit", "Новобранец"),
            on.Member(14, "Zlata", "Злата", 15, 5, "Recruit", "Новобранец"), on.Member(15, "Burdock", "Лопух", 5, 2, "Recruit", "Новобранец"),
            on.Member(16, "Moroz", "Мороз", 12, 6, "Recruit", "Новобранец"), on.Member(17, "Neleya", "Нелея", 6, 5, "Recruit", "Новобранец"),
            on.Member(18, "Kettle", "Чайник", 4, 4, "Recruit", "Новобранец"), on.Member(19, "Baroness", "Баронесса", 31, 2, "Recruit", "Новобранец"),
        ],
    };

    /// <summary>
    /// Apart from the leader's, the posts in ClanMembers carry these same names. The order runs
    /// from the highest prestige down, and ClanPostGallery edits index 1, the Herald.
    /// </summary>
    public static List<ClanPost> Posts(this GalleryStage on) =>
    [
        new() { Id = 2, Name = on.Say("Keeper of the Key", "Хранитель ключа"), Prestige = 80, Rights = [8, 10, 2] },
        new() { Id = 3, Name = on.Say("Herald", "Глашатай"), Prestige = 60, Rights = [3, 7, 11] },
        new() { Id = 4, Name = on.Say("Gatekeeper", "Привратник"), Prestige = 40, Rights = [4] },
        new() { Id = 5, Name = on.Say("Recruit", "Новобранец"), Prestige = 0, Rights = [] },
    ];

    /// <summary>
    /// Clans runs twice here, once directly and once inside ClanMembers, so the two share a name
    /// but no object.
    /// </summary>
    public static ClanOffices Offices(this GalleryStage on) => new(on.Clans()[0], on.Posts(), on.ClanMembers().Members);

    /// <summary>
    /// The post is stored as text, not as an id, so it matches a ClanPost by name, and both must be
    /// said in the same words.
    /// </summary>
    private static ClanMember Member(this GalleryStage on, int id, string english, string russian, int level, int? rpgClass, string post, string russianPost) =>
        new() { UserId = id, Login = on.Say(english, russian), Level = level, ClassId = rpgClass, Post = on.Say(post, russianPost) };

    /// <summary>
    /// The leader's id is made from the clan's, so clan 4 is led by user 104. The leader's name
    /// must come already said in the right language.
    /// </summary>
    private static ClanMessage Clan(this GalleryStage on, int id, string english, string russian, int rating, int players, ClanIconData emblem, string leader) =>
        new() { Id = id, Name = on.Say(english, russian), Rating = rating, PlayerCount = players, IconCode = emblem.IconCode, Leader = new() { UserId = 100 + id, Login = leader } };

    /// <summary>
    /// The ! counts on a row being there: each leader in the clans table needs an entry in the
    /// people table.
    /// </summary>
    private static string NameOf(this GalleryStage on, int person) =>
        Tables.Read()["people"].Find(person)!.Said("name", on.Get<GameSettings>().ClientLanguage);
}
