/*
 * Supplies the chat scenes with their tabs and with invented talk in English and Russian. Said
 * picks the messages for a tab from Square, Whispers or Fight and adds them to a new holder, as
 * seen by the hero. Nearly all messages are built by Line, so sender, receiver and type are filled
 * in the same way. The ids of the speakers are repeated by hand here and in the scenes that add
 * lines, and an id must keep its name everywhere.
 */
using Ostrel.Client.Social;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>What is said in the world on an ordinary evening.</summary>
internal static class ChatSamples
{
    private static readonly EChatTab[] Everybody = [EChatTab.GENERAL, EChatTab.PRIVATE, EChatTab.FIND_GROUP, EChatTab.CLAN, EChatTab.ALIANCE, EChatTab.TROOP];

    /// <summary>
    /// Only a window that opens on the combat tab gets the tabs for team and combat, eight instead
    /// of six. Otherwise the shared array itself is passed on, so it must not be changed.
    /// </summary>
    public static ChatWindowParams Tabs(EChatTab selected) => new(selected == EChatTab.COMBAT ? [.. Everybody, EChatTab.TEAM, EChatTab.COMBAT] : Everybody, selected);

    /// <summary>
    /// Makes a new holder with new messages on each call. A scene can therefore add lines to its
    /// own holder, or pour the content of a second call into the first, without changing what
    /// others get.
    /// </summary>
    public static ChatContentHolder Said(this GalleryStage on, EChatTab tab)
    {
        var holder = new ChatContentHolder();
        // Tabs without sample talk give an empty holder, which lets the chat show its text for an
        // empty tab. The messages are added in the order in which they are listed.
        foreach (var message in tab switch
        {
            EChatTab.GENERAL => on.Square(),
            EChatTab.PRIVATE => on.Whispers(),
            EChatTab.COMBAT => on.Fight(),
            _ => [],
        }) holder.AddMessage(message, new(PeopleSamples.Me, on.Hero(), id => id is 9001 or PeopleSamples.Me));
        return holder;
    }

    /// <summary>
    /// Without a receiver both ReceiverId and Receiver stay null, which makes it a line to
    /// everybody. With (9003, pip) they become 9003 and Pip's name.
    /// </summary>
    public static ChatResponseMessage Line(EChatMessageType type, string time, int id, string who, string text, (int Id, string Name)? to = null) => new()
    {
        Type = (int)type, Time = time, SenderId = id, Sender = who, Text = text, ReceiverId = to?.Id, Receiver = to?.Name,
    };

    private static IEnumerable<ChatResponseMessage> Square(this GalleryStage on)
    {
        // Each name is fetched once and used for sender and receiver alike, so an answer names its
        // receiver just as that player's own lines do.
        var (alda, grom, pip, me) = (on.Say("Alda", "Алда"), on.Say("Grom", "Гром"), on.Say("Pip", "Пип"), on.Hero());
        const EChatMessageType common = EChatMessageType.MSG_COMMON;
        // The times rise from line to line, and a line added by a scene should be later than the
        // last one. The sign-up notice is built without Line because it needs Urls and has no
        // sender.
        return
        [
            Line(common, "19:02:11", 9002, grom, on.Say("GOOD EVENING", "ДОБРЫЙ ВЕЧЕР")),
            Line(common, "19:02:40", 9001, alda, on.Say("Anybody for the cellars? I bring the sandwiches.", "Кто в погреба? Бутерброды с меня.")),
            Line(common, "19:03:05", 9003, pip, on.Say("How do I take off a helmet that has been put on backwards? It is rather dark in here and somebody keeps knocking.",
                "Как снять шлем, если надел задом наперёд? Здесь темновато, и кто-то всё время стучит.")),
            Line(common, "19:03:31", PeopleSamples.Me, me, on.Say("Turn around :D", "Повернись сам :D"), (9003, pip)),
            new() { Type = (int)EChatMessageType.MSG_INFO, Time = "19:04:00",
                Text = on.Say("Sign-up for the Pretzel Cup has begun", "Началась запись на Кубок кренделя"), Urls = [new() { Url = "TUORNAMENT" }] },
            Line(EChatMessageType.MSG_GLOBAL, "19:04:12", 9005, on.Say("Burdock", "Лопух"), on.Say("Hats. I buy hats. Also yours.", "Шапки. Куплю шапки. Вашу тоже.")),
            Line(common, "19:04:55", 9001, alda, on.Say("Are you coming? The soup won't wait, and neither will Grom.", "Ты идёшь? Суп ждать не будет, и Гром тоже."), (PeopleSamples.Me, me)),
            Line(common, "19:05:20", 9002, grom, on.Say("I WAIT", "Я ЖДУ"), (9001, alda)),
        ];
    }

    private static IEnumerable<ChatResponseMessage> Whispers(this GalleryStage on)
    {
        // Id and name travel as a pair, so turning a whisper round only means swapping the two
        // arguments.
        var (alda, me) = ((9001, on.Say("Alda", "Алда")), (PeopleSamples.Me, on.Hero()));
        return
        [
            Whisper("18:40:02", alda, me, on.Say("Don't tell Grom, but it is his birthday tomorrow.", "Не говори Грому, но у него завтра день рождения.")),
            Whisper("18:40:30", me, alda, on.Say("What do you give to a troll?", "А что дарят троллям?")),
            Whisper("18:41:09", alda, me, on.Say("A bigger door. I have one here: www.doors.example ;-)", "Дверь побольше. Вот такую: www.doors.example ;-)")),
            Whisper("18:42:44", me, alda, on.Say("I'll carry the hinges.", "Петли за мной.")),
        ];

        static ChatResponseMessage Whisper(string time, (int Id, string Name) from, (int Id, string Name) to, string text) =>
            Line(EChatMessageType.MSG_PRIVATE, time, from.Id, from.Name, text, to);
    }

    private static IEnumerable<ChatResponseMessage> Fight(this GalleryStage on)
    {
        // The names are wrapped in their markup before the story is put together, so each mention
        // of a fighter carries the id. The wolf, for example, becomes a span of class cu with
        // data-id 40.
        var (alda, wolf, me) = (Fighter(9001, on.Say("Alda", "Алда")), Fighter(40, on.Say("Grey wolf", "Серый волк")), Fighter(PeopleSamples.Me, on.Hero()));
        string[] story =
        [
            $"<span class='ct'>{on.Say("Round 3", "Раунд 3")}</span>",
            on.Say($"{me} hits {wolf} for 24 with the sword.", $"{me} бьёт мечом: {wolf} теряет 24."),
            on.Say($"{wolf} bites {alda}, but she <span class='cd'>dodges</span>.", $"{wolf} кусает, но {alda} <span class='cd'>уворачивается</span>."),
            on.Say($"{alda} casts <span class='cs'>Frost Needle</span>: {wolf} loses 31 and is <span class='ce'>slowed</span> for two rounds.",
                $"{alda} читает <span class='cs'>Иглу инея</span>: {wolf} теряет 31 и <span class='ce'>замедлен</span> на два раунда."),
            on.Say($"{me} drinks a <span class='ut'>Bracing Tonic</span> and uses <span class='ca'>Second Wind</span>.",
                $"{me} пьёт <span class='ut'>Бодрящий отвар</span> и применяет <span class='ca'>Второе дыхание</span>."),
            on.Say($"{wolf} is out of the fight.", $"{wolf} выбывает из боя."),
        ];
        // The index becomes the last digit of the minute: the six lines run from 19:10:00 to
        // 19:15:00. More than ten lines would break this format. Sender 0 with an empty name marks
        // lines that nobody speaks.
        return story.Select((text, i) => Line(EChatMessageType.MSG_SYSTEM, $"19:1{i}:00", 0, "", text + "<br>"));

        static string Fighter(int id, string name) => $"<span class='cu' data-id='{id}'>{name}</span>";
    }
}
