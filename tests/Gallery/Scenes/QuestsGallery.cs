/*
 * Shows quest talks, quest details, rewards and speakers, nearly all of them over a town.
 * QuestSamples turns rows of the server's tables into dialogs and messages in the language of the
 * stage, and the scenes call it with ids of steps and quests. OverTownGallery holds the common
 * order: wait for the place, let the scene open its dialog in Show, wait for the speaker, then
 * wait Seconds more. SpeakersGallery stands apart, with a canvas of its own and no dialog. The ids
 * are written into the scenes, so a row taken out of the tables breaks the scene that names it.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Quests;
using Ostrel.Client.World;
using Ostrel.Engine.Space;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Talks and quests of the world as its server tells of them.</summary>
internal static class QuestSamples
{
    /// <summary>
    /// The answer at index i gets the id i + Take, so the first one is 1; an answer that leads to
    /// "bye" gets End instead.
    /// </summary>
    private const int Take = 1, End = -1;

    private static readonly Tables World = Tables.Read();

    public static string Say(this GalleryStage on, TableRow row, string column) => row.Said(column, on.Russian ? "ru" : "en");

    /// <summary>Opens the talk of one step of a quest. The answer that takes the quest comes first.</summary>
    public static QuestDialog ShowTalk(this GalleryStage on, int step)
    {
        var row = World["quest_steps"].Find(step)!;
        var name = on.Say(World["people"].Find(row.Int("person"))!, "name");
        // Only a step with a "take" answer tells what the quest brings, so the quest column isn't
        // read here for other steps.
        var gains = row.List("answers_to").Contains("take") ? $"<br>{on.Gains(row.Int("quest"))}" : "";
        var dialog = on.Stage.Dialogs().Show<QuestDialog, QuestDialogData>(new($"npc_{row["person"]}", name, on.Say(row, "says") + gains));
        var ways = row.List("answers_to");
        // Texts are split at '|' and paired by index with answers_to, so both columns must keep
        // the same order, and answers_to needs an entry for each text. With "Yes|No" and the ways
        // "take" and "bye", Yes gets id 1 and the NEW_QUEST icon, No gets -1 and NONE. The empty
        // callback means that choosing an answer leads nowhere in a picture.
        dialog.SetForwards([.. on.Say(row, "answers").Split('|').Select((text, i) => new QuestForward
        {
            ForwardText = text, ForwardId = ways[i] == "bye" ? End : i + Take, ForwardIcon = (int)(ways[i] is "take" or "reward" ? EForwardIcon.NEW_QUEST : EForwardIcon.NONE),
        })], _ => { });
        return dialog;
    }

    /// <summary>
    /// Asks the QuestsPart of the running world instead of putting the text together from the
    /// tables, so the picture has the same words as the server would give. The quest must be known
    /// to that part.
    /// </summary>
    private static string Gains(this GalleryStage on, int quest)
    {
        var quests = on.World.Part<QuestsPart>();
        return quests.GainsOf(quests.Find(quest)!, on.Russian ? "ru" : "en");
    }

    /// <summary>Opens what a taken quest asks.</summary>
    public static QuestDialog ShowDetails(this GalleryStage on, int quest)
    {
        var (row, ink) = (World["quests"].Find(quest)!, "<color=#192f48>");
        var giver = World["people"].Find(row.Int("giver"))!;
        // Labels are coloured by opening ink and closing the tag after the colon; the gains bring
        // their own text. Here the giver's name goes into the words, because the dialog's title is
        // the name of the quest.
        var text = $"{ink}{on.Say(giver, "name")}:</color> {on.Say(giver, "about")}<br>{on.Gains(quest)}<br>{ink}{on.Stage.Text("gui.quest.goal")}:</color> {on.Say(row, "goal")}";
        return on.Stage.Dialogs().Show<QuestDialog, QuestDialogData>(new($"npc_{giver.Id}", on.Say(row, "name"), text));
    }

    /// <summary>
    /// Takes name, experience and silver from the quest's row, and the things from the caller as
    /// pairs of id and count. The rows are looked up in the order given, so index i finds the count
    /// again: for (301, 1), (401, 3) the second item is thing 401 with things[1].Count, 3. Without
    /// pairs the list of items is empty; each id has to exist in the table.
    /// </summary>
    public static QuestRewardResponseMessage Reward(this GalleryStage on, int quest, params (int Thing, int Count)[] things)
    {
        var row = World["quests"].Find(quest)!;
        return new()
        {
            QuestId = quest, Name = on.Say(row, "name"), Experience = row.Int("experience"), Cash = new() { Talls = row.Int("silver") },
            Items = [.. things.Select(given => World["things"].Find(given.Thing)!)
                .Select((thing, i) => new DialogDescriptionItemMessage(thing.Id, (int)EDialogDescriptionItemType.ITEM_TYPE_THING, things[i].Count, thing.Key) { Frame = thing.Int("rarity") })],
        };
    }

    public static string Hint(this GalleryStage on, string key) => on.Stage.Text($"tutorial.{key}", on.Say("Ratibor", "Ратибор"));
}

/// <summary>Something over the town, when that can be seen.</summary>
public abstract class OverTownGallery : JourneyGallery
{
    /// <summary>What has appeared by then is in the picture.</summary>
    protected virtual float Seconds => 2;

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        // The place must be drawn and the face of person 501 must be there before anything opens
        // over them, or the picture would depend on how fast they load.
        yield return Wait.Until(() => on.Stage.Find<PlaceDrawer>() is { IsReady: true } && on.Stage.GetFace(501) is not null);
        yield return Wait.Seconds(0.5);
        Show(on);
        // A dialog without a Speaker passes at once, because Find gives null; with one, the wait
        // lasts until the figure is there.
        yield return Wait.Until(() => on.Stage.Find<Speaker>() is null or { IsHere: true });
        // Counted from the moment the speaker is there, not from the opening, so a subclass that
        // shortens Seconds still gets its figure.
        yield return Wait.Seconds(Seconds);
    }

    /// <summary>
    /// Called once, half a second after the place is ready. It can't wait itself: time that the
    /// dialog needs afterwards belongs in Seconds.
    /// </summary>
    protected abstract void Show(GalleryStage on);
}

/// <summary>A person offers a quest.</summary>
public sealed class TalkGallery : OverTownGallery
{
    public override string Name => "quest-talk";
    public override bool AlsoLarge => true;

    protected override void Show(GalleryStage on)
    {
        on.ShowTalk(7);
    }
}

/// <summary>The smallest speaker, and one who says goodbye.</summary>
public sealed class ShortTalkGallery : OverTownGallery
{
    public override string Name => "quest-talk-short";

    protected override void Show(GalleryStage on)
    {
        on.ShowTalk(29);
    }
}

/// <summary>More words and answers than there is room for: both scroll.</summary>
public sealed class LongTalkGallery : OverTownGallery
{
    public override string Name => "quest-talk-long";

    protected override void Show(GalleryStage on)
    {
        // The step gives the dialog its speaker and title; the words and answers below are then
        // set over those from the table.
        var dialog = on.ShowTalk(38);
        dialog.SetGoalText(on.Say(
            "Sit down, this will take a while. Forty years ago, when the bridge was new, the orders came on Mondays. They were short, they had blots on them, and one knew who had written them. Then came a week with two Mondays. I thought nothing of it, one gets older. But since the spring they have come daily, without a blot, each in the same hand, and each is signed by a king who went out for a minute three hundred years ago. The guard obeys paper. It can't help it. So before anybody closes the next road, I would like to know who is holding the pen.",
            "Садитесь, это надолго. Сорок лет назад, когда мост был ещё новый, указы приходили по понедельникам. Короткие, с кляксами, и всегда было ясно, кто писал. Потом случилась неделя с двумя понедельниками. Я не придала значения: возраст. Но с весны они приходят каждый день, без единой кляксы, одной рукой, и под каждым подпись короля, который триста лет назад вышел на минутку. Гвардия слушается бумаги. Она иначе не умеет. Так что, пока не закрыли ещё одну дорогу, я хотела бы знать, кто держит перо."));
        string[] answers =
        [
            on.Say("I'll find out. Where do the orders arrive first?", "Я узнаю. Куда указы приходят раньше всего?"),
            on.Say("Who could have taken the Great Seal out of the castle without anybody noticing?", "Кто мог вынести Большую печать из замка так, чтобы никто не заметил?"),
            on.Say("What does your sister say about it?", "А что об этом говорит ваша сестра?"),
            on.Say("Tell me about the week with two Mondays.", "Расскажите про неделю с двумя понедельниками."),
            on.Say("I must be going.", "Мне пора."),
        ];
        // Ids start at 0 here, not at 1 as in ShowTalk, and the last answer gets -1: five answers
        // give 0, 1, 2, 3, -1. Only the first has an icon, the others have null.
        dialog.SetForwards([.. answers.Select((text, i) => new QuestForward
        {
            ForwardText = text, ForwardId = i == answers.Length - 1 ? -1 : i, ForwardIcon = i == 0 ? (int)EForwardIcon.NEW_QUEST : null,
        })], _ => { });
    }
}

/// <summary>A taken quest, half done, whose giver is elsewhere.</summary>
public sealed class QuestDetailsGallery : OverTownGallery
{
    public override string Name => "quest-details";

    protected override void Show(GalleryStage on)
    {
        var dialog = on.ShowDetails(1007);
        // One counter is a piece short, 5 of 6, and the other is full, 2 of 2, so that both states
        // can be compared in one picture.
        dialog.AddQuestCounters([
            new() { Name = on.Say("Wolf fur", "Волчья шерсть"), Counter = 5, Max = 6 },
            new() { Name = on.Say("Knitting needles", "Спицы"), Counter = 2, Max = 2 },
        ]);
        dialog.ActivateTravelButton(() => { }, 25);
    }
}

/// <summary>A finished quest has brought something.</summary>
public class AwardGallery : OverTownGallery
{
    public override string Name => "quest-award";
    public override bool AlsoLarge => true;

    protected override void Show(GalleryStage on)
    {
        // One piece of 301, three of 401 and two of 403, so the picture has items with and without
        // a larger count. GiftGallery inherits this call, and a change here shows in both scenes.
        on.Stage.Dialogs().Show<QuestAwardDialog, QuestRewardResponseMessage>(on.Reward(1001, (301, 1), (401, 3), (403, 2)));
    }
}

/// <summary>A tournament was won.</summary>
public sealed class CupGallery : OverTownGallery
{
    public override string Name => "quest-cup";

    protected override void Show(GalleryStage on) => on.Stage.Dialogs().Show<QuestAwardDialog, QuestRewardResponseMessage>(
        new() { Name = on.Say("Whoever Turns Up", "Кто пришёл, тот пришёл"), Cash = new() { Warrior = 5 } });
}

/// <summary>The moment before it bursts open.</summary>
public sealed class GiftGallery : AwardGallery
{
    public override string Name => "quest-gift";
    public override bool AlsoLarge => false;
    public override double? FrameSeconds => 0.05;
    /// <summary>
    /// Opens the same dialog as AwardGallery but stops 0.35 seconds after the wait for a speaker,
    /// instead of 2, to catch it still closed.
    /// </summary>
    protected override float Seconds => 0.35f;
}

public sealed class RateGallery : OverTownGallery
{
    public override string Name => "quest-rate";

    protected override void Show(GalleryStage on)
    {
        // This dialog takes no data, hence the object? type and the null.
        on.Stage.Dialogs().Show<RateDialog, object?>(null);
    }
}

/// <summary>All people who talk, each as he stands beside his words.</summary>
public sealed class SpeakersGallery : GalleryScene
{
    /// <summary>
    /// The people must have ids without a gap from 501, as Steps adds the index to it: 14 of them
    /// end at npc_514.
    /// </summary>
    private const int People = 14, InRow = 7;

    public override string Name => "speakers";
    public override bool HasWorld => true;
    public override bool HasWords => false;

    public override void Build(GalleryStage on)
    {
        const float width = 180, height = 350;
        var canvas = on.AddCanvas();
        for (var i = 0; i < People; i++)
        {
            var speaker = canvas.Build($"{i}", Speaker.Build);
            speaker.Units = height;
            // The remainder gives the column and the whole division the row. Number 9 stands in
            // column 2 of row 1, at 10 + 2 * 180 = 370 and 5 + 360 = 365. Two rows of seven end at
            // 1270 by 715, so more people or larger cells need more room.
            speaker.Rect().UpperLeft(10 + i % InRow * width, 5 + i / InRow * (height + 10), width, height);
        }
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        yield return on.IsReady;
        // Finds the speakers by the index that Build gave them as a name. The array keeps the
        // search from being repeated at each check of the wait below.
        var speakers = Enumerable.Range(0, People).Select(i => on.Stage.Find($"{i}")!.Get<Speaker>()!).ToArray();
        // All are asked to appear before the first wait, so they load side by side and not one
        // after another.
        foreach (var (i, speaker) in speakers.Index()) speaker.Show($"npc_{501 + i}");
        yield return Wait.Until(() => speakers.All(speaker => speaker.IsHere));
        yield return Wait.Seconds(2);
    }
}
