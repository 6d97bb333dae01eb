/*
 * Puts a hero into the middle of the lessons and checks where the client leads him from there.
 * Most tests begin with ComeBack, which stores a lesson number on the device, changes the hero
 * during a new sign-in and so makes the client weigh the stored lesson against the world. After
 * that they steer through the stage, through Change for what happens in the world while the client
 * is connected, or through messages sent by hand as if the server had spoken. All of them share
 * one Journey per test, and the waits between clicks are part of the logic, since client and
 * server move on only when the journey is turned.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Social;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine.Input;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Quests;

/// <summary>Lessons follow the world, whatever has happened in between.</summary>
public sealed class FirstStepsTests : IDisposable
{
    /// <summary>
    /// Ids as the world's tables know them: three quests, then a thing, then a place.
    /// </summary>
    private const int Kettle = 1001, Tongs = 1000, ByTheBook = 1002, Amulet = 301, Smithy = 13;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no hero, stored lesson or open
    /// window passes from one test to the next.
    /// </summary>
    private readonly Journey _journey = new(isLed: true);

    public void Dispose() => _journey.Dispose();

    private TutorialManager Lessons => _journey.Get<TutorialManager>();
    private Hero Hero => _journey.Hero.Hero;

    /// <summary>Changes the world within one of its turns, so that the change is sent to all.</summary>
    private void Change(Action<Hero> change)
    {
        // The hero is taken before the post, so the change reaches the one who was signed in at
        // the call, whenever the world runs it. The turns afterwards let it happen and travel to
        // the client, so callers may check the stage at once.
        var hero = Hero;
        _journey.Beside.World.Post(() => change(hero));
        _journey.Turn(30);
    }

    /// <summary>The hero signs in again on a device that has stored a lesson.</summary>
    private void ComeBack(int lesson, Action<Hero> meanwhile)
    {
        // Stored before the sign-in, because that is when the client has to find it.
        _journey.Get<Preferences>().Set($"TutorialStateIndex_{Hero.UserId}", lesson);
        _journey.SignInAgain(hero =>
        {
            // A hero of level 0 hasn't had his first fight, and no later lesson would fit him. The
            // experience raises him before the test's own changes run, and it is also why many
            // tests first have a LevelupDialog to close.
            if (hero.Level == 0) hero.Learn(100);
            meanwhile(hero);
        });
    }

    private static void Finish(Hero hero, params int[] quests)
    {
        foreach (var quest in quests)
        {
            // Leaves the list of taken quests before entering that of the done ones, so that a
            // quest doesn't stand in both. A quest that was not taken simply becomes done.
            hero.Get<QuestLog>().Taken.Remove(quest);
            hero.Get<QuestLog>().Done.Add(quest);
        }
    }

    [Fact]
    public void Whoever_comes_back_goes_on_with_the_stored_lesson_and_leaves_out_what_he_has_done_without_it()
    {
        // The index that means no lesson is running, both in the manager and in the preferences.
        const int off = -1;
        // The rows build on each other, as hero and journey stay the same: the fourth takes the
        // kettle, the fifth finishes it, and the later ones rely on that. For instance, a stored 7
        // with the kettle done goes on at 9, and a stored 10 with the tongs taken at 12. Keep the
        // order when adding a row.
        foreach (var (stored, lesson, meanwhile) in new (int, int, Action<Hero>)[]
        {
            (0, off, _ => { }), // taught on another device
            (off, off, _ => { }),
            (6, 6, _ => { }),
            (6, 7, hero => hero.Get<QuestLog>().Taken[Kettle] = 0),
            (7, 9, hero => Finish(hero, Kettle)),
            (10, 12, hero => hero.Get<QuestLog>().Taken[Tongs] = 0),
            (13, 13, hero => hero.Get<QuestLog>().Taken[Tongs] = 1),
            (12, 14, hero => Finish(hero, Tongs)),
            (14, off, hero => hero.Learn(2000)),
        })
        {
            ComeBack(stored, meanwhile);
            Assert.Equal(lesson, Lessons.CurrentStateIndex);
        }
        // After the last row the end is written to the device too, so the next sign-in won't bring
        // the lessons back.
        Assert.Equal(off, _journey.Get<Preferences>().GetInt($"TutorialStateIndex_{Hero.UserId}"));
    }

    [Fact]
    public void A_talk_frees_whoever_is_led_to_an_errand_that_he_has_done_elsewhere()
    {
        // Lesson 6 is stored although both errands are done, and he stands in the smithy already,
        // so the arrow can lead him straight to a talk.
        ComeBack(6, hero =>
        {
            Finish(hero, Kettle, Tongs);
            hero.World.Part<PlacesPart>().Enter(hero, Smithy);
        });
        // The arrow is awaited after the new level has been confirmed, as the dialog comes before
        // it.
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        _journey.Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton).Until(() => _journey.Get<HelperArrows>().IsShown);
        _journey.Click(_journey.Get<HelperArrows>().Target!).Until(() => _journey.Stage.Find<QuestDialog>() is not null).Turn(30);
        // Closing the talk has to move the lesson on, though no errand was taken in it. Which
        // lesson follows is left open.
        _journey.Push(Key.Escape).Until(() => Lessons.CurrentStateIndex > 6);
    }

    /// <summary>Not every server closes the talk with an answer that is never sent.</summary>
    [Fact]
    public void Whoever_declines_an_errand_is_led_to_it_again()
    {
        ComeBack(6, static hero => hero.World.Part<PlacesPart>().Enter(hero, Smithy));
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        _journey.Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton).Until(() => _journey.Get<HelperArrows>().IsShown);
        // The talk is sent by hand, so that its second answer is one that merely closes the
        // window. The first would take the quest.
        _journey.Hero.Send(QUEST_DIALOG_RESPONCE, new QuestDialogResponseMessage
        {
            NpcId = 502, QuestId = Kettle, NpcPhrase = "Would you?",
            Forwards = [new() { ForwardId = Kettle, ForwardType = (int)Protocol.EForwardType.FORWARD_QUEST, ForwardText = "Yes." }, new() { ForwardId = 999, ForwardType = (int)Protocol.EForwardType.FORWARD_DIALOG, ForwardText = "Not now." }],
        });
        _journey.Until(() => _journey.Stage.Find<QuestDialog>() is not null).Turn(30);
        // Index 1 is "Not now.". The turns after the window has closed give a wrong step forward
        // time to show itself.
        _journey.Click(_journey.All<QuestForwardWidget>()[1].Button).Until(() => _journey.Stage.Find<QuestDialog>() is null).Turn(60);
        Assert.Equal(6, Lessons.CurrentStateIndex);
    }

    [Fact]
    public void Whoever_steps_away_from_the_first_wolf_is_led_to_him()
    {
        var arrows = _journey.Get<HelperArrows>();
        _journey.Until(() => _journey.Stage.Find<HelperBig>() is not null).Click(_journey.Stage.Find<HelperBig>()!.ButtonsPanel.Children[0]);
        // All three are needed: the place has loaded, the arrow is out, and the fight has reached
        // its walking phase, in which a move is accepted.
        _journey.Until(() => !_journey.IsLoading && arrows.IsShown && _journey.Stage.Fight() is { RoundType: RoundType.WALK_ROUND });

        var fight = _journey.Stage.Fight()!;
        // The farthest cell he can reach, measured from the character the lesson is about: the
        // very opposite of where the arrow leads.
        var away = fight.Cells.OfType<Client.Combat.Cell>().Where(cell => fight.IsCellInActionSelection(cell.Coord)).MaxBy(cell => HexUtils.range(cell.Coord, fight.GetTargetCharacter()!.HexGridPosition!))!;
        // Sent as a request, since the point is where he ends up and not how the click is handled.
        _journey.Get<INetworkConnection>().SendRequest(new CombatMoveRequest(fight.RoundNum, away.Coord));
        _journey.Until(() => fight.RoundType == RoundType.COMBAT_ROUND && arrows.IsShown);
        // Having walked away he can't follow the usual step, so the arrow has to offer the end of
        // the phase instead of a strike.
        Assert.Equal(_journey.Stage.FightView()!.EndPhaseButton.EndButton.Object, arrows.Target);
        _journey.Turn(60).Click(arrows.Target!).Until(() => fight.RoundType == RoundType.WALK_ROUND).Turn(30); // what comes at once was meant for the phase before
        Assert.Equal((true, null), (arrows.IsShown, arrows.Target)); // at a cell
    }

    [Fact]
    public void What_is_locked_says_what_comes_first_and_is_free_when_the_lesson_is_over()
    {
        ComeBack(6, static _ => { });
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        _journey.Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton).Until(() => _journey.Get<HelperArrows>().IsShown);
        // Another house than the lesson wants. He has to stay in the town, place 2, and be told
        // why.
        _journey.Click("magic_tower").Turn(10);
        Assert.Equal(2, _journey.Get<IUserData>().CurrentLocationId);
        Assert.Equal("First where the arrow points: two errands for Dobrush, and the town is yours.", _journey.Stage.Find<HelperSmall>()!.Text.Text);

        // This time he is inside the smithy with the tongs' task counted but not yet handed in, so
        // the lock is on the way out.
        ComeBack(15, hero =>
        {
            hero.Get<QuestLog>().Taken[Tongs] = 1;
            hero.World.Part<PlacesPart>().Enter(hero, Smithy);
        });
        _journey.Until(() => _journey.Get<HelperArrows>().IsShown);
        var exit = _journey.Stage.GetLocationExitButton()!.Child("Button")!.Get<Engine.Ui.Button>()!;
        Assert.False(exit.Usable);
        // Done in the running world without a new sign-in, so the same button object can be seen
        // to open. The lock's component has to be gone as well, not merely switched off.
        Change(hero => Finish(hero, Tongs));
        Assert.True(exit.Usable);
        Assert.Null(exit.Object.Get<StepLock>());
    }

    [Fact]
    public void Iskra_can_be_read_beside_the_open_chat()
    {
        ComeBack(6, static _ => { });
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        _journey.Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton).Until(() => _journey.Stage.Find<HelperSmall>() is not null);
        _journey.Click("chat").Until(() => _journey.Stage.Find<Client.Social.ChatWindow>() is not null).Turn(90);
        // Compared as text, so that a failure names what lies over the lesson.
        Assert.Equal("", string.Join('\n', _journey.Stage.OverWhatLeads()));
        var (figure, chat) = (_journey.Stage.Find<HelperSmall>()!.HelperFigure.Rect(), _journey.Stage.Find<Client.Social.ChatWindow>()!);
        // Looks at the middle of her figure, 0.7 of the way along its height. Where nothing is
        // found at that point the result is null, which passes too: what counts is that the chat
        // isn't there.
        Assert.NotEqual(true, _journey.Stage.Service<CanvasSystem>().Find(figure.ToWorld(figure.Size * new Vector2(0.5f, 0.7f)))?.IsWithin(chat.Object)); // and her head is in the picture

        var names = _journey.Stage.ResolveController<Client.Social.UserContextMenuController>()!.UserContextMenuResolver;
        var words = _journey.Stage.Find<HelperSmall>()!.Text.Rect();
        // Opened at the edge of her words, halfway along, so that menu and words meet and the
        // order of their canvases decides which is in front.
        var menu = ContextMenu.ShowContextMenu(chat.ChatInputField.Object, names, new Client.Social.UserContextMenuData(9003, "Pip"), EContextMenuSide.Top, words.ToWorld(new(words.Width / 2, 0)));
        _journey.Turn(60);
        Assert.True(Canvas.Of(words.Object)!.Order < Canvas.Of(menu.Object)!.Order, "Iskra stands before the menu");
    }

    [Fact]
    public void Whoever_has_lost_the_cheese_is_not_praised_for_saving_it()
    {
        ComeBack(5, static _ => { });
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        // Team 2 wins and the hero is in team 1, so this is a defeat. It arrives while the level
        // dialog is still open, and her words have to fit it once that dialog is closed.
        _journey.Hero.Send(NEW_COMBAT_RESULT_RESPONCE, new CombatResultResponseMessage { WinnerTeam = 2, Participants = [new() { Id = Hero.UserId, Team = 1 }] });
        _journey.Turn(5).Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton);
        _journey.Until(() => _journey.Stage.Find<HelperSmall>() is { Text.Text: var words } && words.StartsWith("The wolf kept the cheese", StringComparison.Ordinal));
    }

    [Fact]
    public void A_hero_who_comes_back_into_the_fight_with_the_sentry_is_led_out_after_it()
    {
        ComeBack(12, hero =>
        {
            // Everything happens inside the sign-in: errand taken, place entered, fight begun. So
            // the client finds itself in a fight whose beginning it hasn't seen.
            hero.Get<QuestLog>().Taken[Tongs] = 0;
            hero.World.Part<PlacesPart>().Enter(hero, PlacesPart.Cellars);
            hero.World.Part<QuestsPart>().Fight(hero, hero.World.Part<QuestsPart>().Find(ByTheBook)!); // any fight will do
        });
        _journey.Until(Lessons.IsActive);
        // The victory is announced by hand, for the hero's own team, and the fight needn't be
        // played. Lesson 12 has to give way to 13 on the result alone.
        _journey.Hero.Send(NEW_COMBAT_RESULT_RESPONCE, new CombatResultResponseMessage { WinnerTeam = 1, Participants = [new() { Id = Hero.UserId, Team = 1 }] });
        _journey.Turn(5);
        Assert.Equal(13, Lessons.CurrentStateIndex);
    }

    [Fact]
    public void Whoever_looks_through_the_other_tabs_of_the_bag_is_still_shown_the_amulet()
    {
        ComeBack(9, hero =>
        {
            // With the kettle done and the amulet in his bag, lesson 9 can lead him to open the
            // bag and find it.
            hero.Get<QuestLog>().Done.Add(Kettle);
            hero.Things.Give(Amulet);
        });
        _journey.Until(() => _journey.Stage.Find<LevelupDialog>() is not null).Turn(30);
        _journey.Click(_journey.Stage.Find<LevelupDialog>()!.ConfirmButton).Until(() => _journey.Get<HelperArrows>().IsShown);
        _journey.Click(_journey.Get<HelperArrows>().Target!).Until(ShowsAmulet);
        List<TabPanel> tabs = [];
        UserMenuPanelContentWindow.Instance!.Object.GetAllInTree(tabs);
        // The last panel found in the window is the one that sorts the things. On its second tab
        // the amulet is not shown, so the arrow must let go of it, and take it up again when the
        // first tab returns.
        tabs[^1].SelectedItemIndex = 1;
        _journey.Turn(60);
        Assert.False(ShowsAmulet());
        tabs[^1].SelectedItemIndex = 0;
        _journey.Until(ShowsAmulet);

        // Nothing lies over its card.
        _journey.Click(_journey.Get<HelperArrows>().Target!).Until(() => _journey.Stage.Find<ThingHintDialog>() is not null).Turn(60);
        // While the card is open, its buttons have to be visible and Iskra has to keep out of the
        // way.
        Assert.True(_journey.Stage.Service<CanvasSystem>().IsSeen(_journey.Stage.Find(nameof(EThingActionButton.SELL))!));
        Assert.Null(_journey.Stage.Find<HelperSmall>());
        // Selling would lose what the lesson needs, so the click brings Iskra back with an
        // explanation, and that has to stand in front of the card.
        _journey.Click(nameof(EThingActionButton.SELL)).Turn(60);
        Assert.True(Canvas.Of(_journey.Stage.Find<HelperSmall>()!.Text.Object)!.Order > Canvas.Of(_journey.Stage.Find<ThingHintDialog>()!.Object)!.Order, "what comes first is said behind the card");
        _journey.Push(Key.Escape).Until(ShowsAmulet);

        // The chat comes out over the bag, but not over the amulet.
        _journey.Push(Key.C).Client.Hand!.Write("where do I put it?");
        _journey.Turn(30);
        var (chat, amulet) = (_journey.Stage.Find<ChatWindow>()!, _journey.Get<HelperArrows>().Target!);
        Assert.True(chat.Object.ActiveInTree);
        Assert.True(_journey.Stage.Service<CanvasSystem>().IsSeen(amulet));

        // Both halves are needed: there has to be an amulet to point at, and the arrow has to
        // point at it. Without the first, two nulls would count as a match.
        bool ShowsAmulet() => _journey.Stage.GetArrowTarget(EHelperArrowType.Amulet) is { } amulet && _journey.Get<HelperArrows>().Target == amulet;
    }

    [Fact]
    public void Whoever_tries_another_trick_than_the_taught_one_is_not_told_to_use_it()
    {
        var (world, arrows) = (_journey.Beside.World, _journey.Get<HelperArrows>());
        // A stored 14 with both errands done and the third just taken puts him right before the
        // fight on the yard, which is where tricks are taught.
        ComeBack(14, hero =>
        {
            hero.Learn(100);
            hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs]);
            hero.Get<QuestLog>().Taken[ByTheBook] = 0;
        });
        // Begun after the sign-in, through a turn of the world, so that the client sees the fight
        // open as a player would.
        Change(hero => world.Part<QuestsPart>().Fight(hero, world.Part<QuestsPart>().Find(ByTheBook)!));
        _journey.Until(() => _journey.Stage.FightView() is not null && _journey.Stage.Fight() is { RoundType: RoundType.WALK_ROUND });
        // Ends phase after phase until the arrow reaches the button for tricks. Each round gives
        // 30 turns, so the loop stops after 6000 at the latest.
        for (var i = 0; i < 200 && !IsShownAt(EHelperArrowType.DodgesButton); i++)
        {
            if (_journey.Stage.FightView()!.EndPhaseButton.EndButton is { Usable: true, Object.ActiveInTree: true } end) _journey.Click(end); // waits until the sergeant has come near
            _journey.Turn(30);
        }
        // Waits until the phase timer listens, since a click at the very start of a phase is taken
        // to belong to the one before.
        _journey.Until(() => _journey.Stage.FightView()!.PhaseTimer.Listens).Click(arrows.Target!).Until(() => IsShownAt(EHelperArrowType.BreakDodge)).Turn(30);
        List<SubMenuButton> tricks = [];
        _journey.Stage.Find<SectorSelector>()!.Object.GetAllInTree(tricks);
        // Any trick but the one under the arrow will do. While it waits to be confirmed the arrow
        // must be gone, or it would urge him towards something he hasn't chosen; cancelling brings
        // it back.
        _journey.Click(tricks.First(trick => trick.Object != arrows.Target)).Until(() => _journey.Stage.FightView()!.ConfirmActionDialog.Object.ActiveInTree).Turn(30);
        Assert.False(arrows.IsShown);
        _journey.Click(_journey.Stage.FightView()!.ConfirmActionDialog.CancelButton).Until(() => arrows.IsShown);

        bool IsShownAt(EHelperArrowType type) => arrows.IsShown && arrows.Target == _journey.Stage.GetArrowTarget(type);
    }

    [Fact]
    public void A_victory_on_the_yard_ends_the_lessons_also_without_a_trick()
    {
        var world = _journey.Beside.World;
        ComeBack(14, static hero =>
        {
            hero.Get<QuestLog>().Done.AddRange([Kettle, Tongs]);
            hero.Get<QuestLog>().Taken[ByTheBook] = 0;
        });
        Change(hero => world.Part<QuestsPart>().Fight(hero, world.Part<QuestsPart>().Find(ByTheBook)!));
        _journey.Until(() => _journey.Stage.Fight() is { RoundType: RoundType.WALK_ROUND });
        // Takes the life of the only monster on the server's side, so the fight is won without a
        // trick having been used. Single fails if there isn't exactly one monster.
        FightsPart.In(_journey.Hero, static (fight, _) => fight.Rules.Fighters.Single(static fighter => fighter.Monster is not null).Life = 0);
        // The world notices the victory as the phases go by, so they are ended until the quest
        // counts it. The view may vanish meanwhile, hence the question mark after it.
        for (var i = 0; i < 100 && Hero.Get<QuestLog>().Taken[ByTheBook] == 0; i++)
        {
            if (_journey.Stage.FightView()?.EndPhaseButton.EndButton is { Usable: true, Object.ActiveInTree: true } end) _journey.Click(end);
            _journey.Turn(30);
        }
        _journey.Turn(30);
        // The count is 1 but the quest is still among the taken ones: the lessons end with the
        // victory, before anybody has thanked him.
        Assert.Equal((1, false), (Hero.Get<QuestLog>().Taken[ByTheBook], Lessons.IsActive()));
    }

    [Fact]
    public void Skipping_is_for_good_and_teaches_as_much_as_the_first_fight()
    {
        _journey.Until(() => _journey.Stage.Find<SkipTutorial>() is not null).Turn(10);
        _journey.Click(_journey.Stage.Find<SkipTutorial>()!.Object.Child("Button")!).Until(() => _journey.Stage.Find<ConfirmMessageBox>() is not null).Turn(30);
        // Agreeing has to close the greeting and raise the hero to level 1, as the fight he leaves
        // out would have done.
        _journey.Click(_journey.Stage.Find<ConfirmMessageBox>()!.MbOkButton).Turn(30);
        Assert.Null(_journey.Stage.Find<HelperBig>());
        Assert.Equal(1, Hero.Level);
        // Signs in with nothing changed, so if the lessons stay away it is because the skipping
        // was remembered.
        _journey.SignInAgain(_ => { });
        Assert.False(Lessons.IsActive());
    }
}
