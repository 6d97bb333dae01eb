/*
 * Plays quests through the client's windows while the server in the same process decides what they
 * lead to. Press and Enter are the two moves that most tests are made of: one gives an answer in
 * the open talk, the other goes into a house and waits for the arrival. Tests that need a special
 * state write straight to the hero's quest log, or delay and refuse answers through the world's
 * Trouble. The last test goes through the table of quests, with Visit preparing the hero for each
 * one and TalkUntil answering until the log shows the result.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Things;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Quests;

/// <summary>Talks and errands, as they go through both sides.</summary>
public sealed class QuestTests : IDisposable
{
    private const int Kettle = 1001, Tongs = 1000, Caravan = 1004, Mill = 31;

    private readonly Journey _journey = new();

    public void Dispose() => _journey.Dispose();

    private QuestDialog? Dialog => _journey.Stage.Find<QuestDialog>();
    private Hero Hero => _journey.Hero.Hero;

    /// <summary>
    /// Needs an open talk. The turns before the click let the answers settle, those after it let
    /// the request go out and come back. First throws if no answer fits, so a missing answer fails
    /// right here.
    /// </summary>
    private void Press(Func<QuestForwardWidget, bool> which) =>
        _journey.Turn(30).Click(Dialog!.GetActiveQuestForwardWidgetManager()!.Widgets.First(which).Button).Turn(20);

    private void Enter(string house)
    {
        // Counted before the click, so an arrival can't slip by unnoticed. The way back to the
        // town goes through here too, with the return button as the house.
        var before = _journey.Arrivals;
        _journey.Click(house).Until(() => _journey.Arrivals > before);
    }

    [Fact]
    public void A_newcomer_takes_an_errand_and_is_thanked_for_it()
    {
        Enter("blacksmith");
        _journey.Click(EObjectType.Npc).Until(() => Dialog is not null);
        Assert.Contains("Your reward: 60 experience, 10 silver, Whistle Amulet", Dialog!.SmallGoalText.ShownText);
        Press(answer => answer.Data.ForwardId == Kettle);
        Assert.Null(Dialog);
        // The face stays after the errand is taken, but its status changes, and clicking it now
        // shows the task instead of the offer.
        Assert.Equal((int)EQuestStatus.QUEST_ACTIVE, _journey.Stage.GetFace(Kettle)!.Data!.FaceMessage.Status);

        _journey.Click(_journey.Stage.GetFace(Kettle)!).Until(() => Dialog is not null);
        Assert.Contains("Take the mended kettle", Dialog!.SmallGoalText.ShownText);
        _journey.Push(Key.Escape);

        Enter(BottomPanel.ReturnButton);
        Enter("magic_tower");
        _journey.Click(EObjectType.Npc).Until(() => Dialog is not null);
        // The same id as when he took it: with this person the answer completes the errand.
        Press(answer => answer.Data.ForwardId == Kettle);
        _journey.Until(() => _journey.Stage.Find<QuestAwardDialog>() is not null).Turn(120);
        Assert.Null(Dialog);
        ReadCard(_journey.Stage.Find<QuestAwardDialog>()!.ThingsPanel);
        // The next errand shows up at once, with the status of a quest that the hero hasn't taken.
        Assert.Equal((int)EQuestStatus.QUEST_NOT_FOUND, _journey.Stage.GetFace(Tongs)!.Data!.FaceMessage.Status);
    }

    [Fact]
    public void Who_has_said_something_sees_so_before_it_is_answered()
    {
        Enter("blacksmith");
        _journey.Click(EObjectType.Npc).Until(() => Dialog is not null);
        // With the answer held back for a second, the talk is still open when Press returns, and
        // its look in between can be checked.
        _journey.Beside.World.Trouble.Delay(BaseRequest.QUEST_DIALOG_REQUEST, TimeSpan.FromSeconds(1));
        Press(answer => answer.Data.ForwardId == Kettle);
        // Works in both directions: the chosen answer keeps its full opacity, and each of the
        // others has to have lost some.
        Assert.All(Dialog!.GetActiveQuestForwardWidgetManager()!.Widgets, answer => Assert.Equal(answer.Data.ForwardId == Kettle, answer.Object.Get<Group>()!.Opacity == 1));
        _journey.Until(() => Dialog is null);
    }

    /// <summary>What can be won has a name, and a card that tells more.</summary>
    private void ReadCard(SceneObject prizes)
    {
        List<Label> words = [];
        // Searched anew on each try, because the prizes appear after the dialog does. The list is
        // emptied first, so that labels from an earlier try don't count.
        _journey.Until(() =>
        {
            words.Clear();
            prizes.GetAllInTree(words);
            return words.Exists(static label => label.ShownText == "Whistle Amulet");
        }).Turn(30).Click(prizes.GetInTree<InteractiveIcon>()!).Until(() => _journey.Stage.Find<ThingHintDialog>() is not null).Turn(30);
        _journey.Push(Key.Escape).Until(() => _journey.Stage.Find<ThingHintDialog>() is null).Turn(30);
    }

    [Fact]
    public void A_cart_goes_to_whoever_waits_and_he_speaks_first()
    {
        // The caravan's errand is set up as taken with nothing done yet, and with quest 1002
        // behind him, instead of being played up to here.
        Hero.Get<QuestLog>().Done.Add(1002);
        Hero.Get<QuestLog>().Taken[Caravan] = 0;
        _journey.Until(() => _journey.Stage.GetFace(Caravan) is not null).Click(_journey.Stage.GetFace(Caravan)!).Until(() => Dialog is { TravelButton.Usable: true });
        _journey.Turn(30).Click(Dialog!.TravelButton).Turn(30).Push(Key.Escape).Turn(20); // too dear, on second thoughts
        Assert.True(Dialog!.TravelButton.Usable);
        var silver = Hero.Money.Talls;
        // Signing in was the first arrival, so the second is the cart's.
        _journey.Click(Dialog.TravelButton).Turn(30).Click(_journey.Stage.Find<PriceConfirmMessageBox>()!.MbOkButton).Until(() => _journey.Arrivals == 2);
        _journey.Until(() => Dialog is not null);
        // The silver was read after the first, cancelled try and just before the paid one, so
        // exactly one fare of 10 may be missing: 50 would become 40.
        Assert.Equal((Mill, "Old Grist", silver - 10), (_journey.Get<IUserData>().CurrentLocationId, Dialog!.CaptionText.Text, Hero.Money.Talls));
    }

    [Fact]
    public void A_cart_goes_to_the_task_before_it_goes_to_whoever_wants_it_done()
    {
        // This errand's task lies on the road, so the cart has to stop at a position on the map
        // instead of entering the house of whoever gave it.
        const int cobbles = 1005, country = 1002, millRoad = 2;
        Hero.Get<QuestLog>().Taken[cobbles] = 0;
        _journey.Until(() => _journey.Stage.GetFace(cobbles) is not null).Click(_journey.Stage.GetFace(cobbles)!).Until(() => Dialog is { TravelButton.Usable: true });
        _journey.Turn(30).Click(Dialog!.TravelButton).Turn(30).Click(_journey.Stage.Find<PriceConfirmMessageBox>()!.MbOkButton).Until(() => _journey.Arrivals == 2 && !_journey.IsLoading);
        Assert.Equal((country, millRoad), (_journey.Get<IUserData>().MapId, _journey.Stage.ResolveController<GlobalMapController>()!.Position));
    }

    [Fact]
    public void A_new_level_waits_for_the_end_of_a_talk_and_no_longer()
    {
        Enter("blacksmith");
        _journey.Click(EObjectType.Npc).Until(() => Dialog is not null);
        Dialog!.InitializeDialogWithoutShow(new("npc_502", "Dobrush", "And one more thing.")); // the next page of the talk
        // Enough for a new level, gained while the talk is open. Its dialog has to hold back for
        // these 60 turns and come once Escape has ended the talk.
        Hero.Learn(100);
        _journey.Turn(60);
        Assert.Null(_journey.Stage.Find<LevelupDialog>());
        _journey.Push(Key.Escape).Until(() => _journey.Stage.Find<LevelupDialog>() is not null);
    }

    [Fact]
    public void Whoever_is_refused_can_say_something_else()
    {
        Enter("blacksmith");
        _journey.Click(EObjectType.Npc).Until(() => Dialog is not null);
        var trouble = _journey.Beside.World.Trouble;
        // Until End is called, a request to talk is answered with this message box in place of the
        // next page.
        trouble.Refuse(QUEST_DIALOG_REQUEST, SHOW_MESSAGE_BOX_RESPONSE, new ShowMessageBoxMessage { Message = "Not with your hands full" });
        Press(answer => answer.Data.ForwardId == Kettle);
        _journey.Until(() => _journey.Stage.Says("Not with your hands full")).Turn(20).Push(Key.Enter);
        trouble.End();
        // The same answer once more: after a refusal the talk must still be open and its buttons
        // must work again.
        Press(answer => answer.Data.ForwardId == Kettle);
        _journey.Until(() => Dialog is null);
    }

    /// <summary>Each quest after the first steps, from the face that offers it to the thanks for it, as they are read in the window.</summary>
    [Fact]
    public void Whoever_asks_for_something_is_found_and_says_it_all()
    {
        // Grows with each quest, so later ones find their forerunners done. The quests still to
        // come are fixed by ToArray before the list changes.
        List<int> done = [Kettle, Tongs];
        foreach (var quest in _journey.Beside.World.Part<QuestsPart>().All.Where(quest => !done.Contains(quest.Id)).ToArray())
        {
            Visit(quest.Giver, quest, done);
            _journey.Until(() => _journey.Stage.GetFace(quest.Id) is not null).Click(_journey.Stage.GetFace(quest.Id)!);
            if (quest.IsFight) _journey.Until(() => Dialog?.GetQuestForwardButton() is not null).Push(Key.Escape); // taking this quest would begin its fight at once
            else TalkUntil(quest, () => Log.Taken.ContainsKey(quest.Id));
            _journey.Until(() => Dialog is null);
            done.Add(quest.Id);
            // Such a task is checked as far as the taking; its completion isn't played here.
            if (quest.Task == "clan") continue;
            if (quest.Taker != quest.Giver) Visit(quest.Taker, quest, done);
            // The task itself is not played: its count is set to the full number. This has to come
            // after Visit, which empties the list of taken quests. For a quest to bring something,
            // the things must be in the bag as well.
            Log.Taken[quest.Id] = quest.Count;
            if (quest.Task == "bring") Hero.Things.Give(quest.Target, quest.Count);
            // Some people stand in the scene under their own key, others are reached through the
            // button in the bottom panel.
            var taker = _journey.Stage.Find(PersonOf(quest.Taker)["key"]) ?? _journey.Stage.FindBottomPanelButton(EObjectType.Npc)?.Object;
            Assert.True(taker is not null, $"Nobody waits for {quest.Name("en")} in place {_journey.Get<IUserData>().CurrentLocationId}");
            _journey.Click(taker);
            TalkUntil(quest, () => Log.Done.Contains(quest.Id));
            _journey.Until(() => _journey.Stage.Find<QuestAwardDialog>() is not null).Click(_journey.Stage.Find<QuestAwardDialog>()!.ConfirmButton);
        }
    }

    private TableRow PersonOf(int id) => _journey.Beside.World.Tables["people"].Find(id)!;
    private QuestLog Log => Hero.Get<QuestLog>();

    /// <summary>
    /// Signs the hero in again with a log made for this one quest: nothing taken, the earlier
    /// quests done, his level the one it asks for, and his place that of the person.
    /// </summary>
    private void Visit(int person, Quest quest, List<int> done) => _journey.SignInAgain(hero =>
    {
        var log = hero.Get<QuestLog>();
        log.Taken.Clear();
        log.Done.Clear();
        // The quest itself is left out, because on the visit to its taker it is already in the
        // list of done ones.
        log.Done.AddRange(done.Where(one => one != quest.Id));
        hero.Level = quest.Level;
        for (var level = 1; level <= quest.Level; level++) hero.Get<Learned>().Taken[level] = 0; // nothing asks for a choice meanwhile
        hero.World.Part<PlacesPart>().Enter(hero, PersonOf(person).Int("place"));
    });

    private void TalkUntil(Quest quest, Func<bool> isSo)
    {
        _journey.Until(() => Dialog is not null);
        // Asks before each answer, so it stops as soon as the log shows the result. Nine answers
        // are the limit; a talk that leads back to its own beginning would otherwise go on for
        // ever.
        for (var answers = 0; !isSo(); answers++)
        {
            Assert.True(answers < 9, $"{quest.Name("en")} goes round in circles: {Dialog?.CaptionText.Text}");
            _journey.Turn(30).Until(() => isSo() || Dialog?.GetActiveQuestForwardWidgetManager() is { Widgets.Count: > 0 });
            // Prefers the answer that moves the quest on, and takes the first one where there is
            // none. The talk may have closed during the wait, and then nothing is clicked.
            if (Dialog is { } next) _journey.Click(next.GetQuestForwardButton() ?? next.GetActiveQuestForwardWidgetManager()!.Widgets[0].Button).Turn(20);
        }
    }
}
