/*
 * Plays the lessons from start to end by reacting to whatever stands on the stage, with no script
 * of clicks. FollowToTheEnd is the loop: as long as the lessons are active, it checks what lies
 * over the arrow's goal, lets Follow do one thing, and gives the client some turns to react.
 * Follow chooses by priority and hands the longer answers to Take, Touch and Fight, the last two
 * of which share Walk. The helpers keep nothing between steps; client, server and stage are all
 * reached through the Journey that each test makes for itself.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Quests;
using Ostrel.Client.Things;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Server;

namespace Ostrel.Tests.Screens.Quests;

/// <summary>
/// A newcomer who does nothing but what he is told: he clicks where the arrow points, and reads to the end what covers it. So the
/// first hour is played through client and world, and whatever can't be clicked, or lies over what leads him, fails here.
/// </summary>
public sealed class FirstHourTests
{
    /// <summary>
    /// MostSteps bounds the loop in FollowToTheEnd. FramesToCome is how long a pointed-at thing
    /// gets to show its explanation before the stage is searched for things in the way.
    /// </summary>
    private const int Kettle = 1001, Tongs = 1000, Amulet = 301, LastLesson = 14, MostSteps = 2500, FramesToCome = 45;

    /// <summary>
    /// The small screen is 16:9 (640 / 360 = 1.78) and is walked in both languages, as words differ
    /// in length; the large one is 5:4 (1280 / 1024 = 1.25), which lays things out differently.
    /// </summary>
    [Theory]
    [InlineData(false, 640, 360)]
    [InlineData(true, 640, 360)]
    [InlineData(true, 1280, 1024)]
    public void The_arrow_leads_from_the_greeting_to_the_last_lesson(bool russian, int width, int height)
    {
        using var journey = new Journey(isLed: true, russian: russian);
        ((BlindSurface)journey.Stage.Service<ISurface>()).Size = new(width, height);
        Assert.Contains(journey.Hero.Hero.Login, journey.Until(() => journey.Stage.Find<HelperBig>() is not null).Stage.Find<HelperBig>()!.Text.Text);
        FollowToTheEnd(journey, journey.Get<TutorialManager>());
        Assert.Equal([Kettle, Tongs], journey.Hero.Hero.Get<QuestLog>().Done.Take(2));
        Assert.True(journey.Hero.Hero.Body.All.Any(static thing => thing.Thing == Amulet), "The amulet is worn");
    }

    [Fact]
    public void At_level_eight_the_arrow_leads_to_the_paths_of_the_class()
    {
        using var journey = new Journey(isLed: true);
        // The level is set during the sign-in, so the client already meets a hero of level eight
        // when it decides whether this lesson is active.
        journey.SignInAgain(hero => hero.Level = 8);
        var lesson = journey.Get<UseClassSkillsTutorial>();
        Assert.True(lesson.IsActive());
        FollowToTheEnd(journey, lesson);
        // The end of the lesson is stored per user on the device. The second sign-in changes
        // nothing about the hero, so it shows that the stored 2 is enough to keep the lesson off.
        Assert.Equal(2, journey.Get<Preferences>().GetInt($"UseClassSkillTutorialStateIndex_{journey.Hero.UserId}"));
        journey.SignInAgain(_ => { });
        Assert.False(lesson.IsActive());
    }

    [Fact]
    public void The_arrow_leads_as_well_on_another_server()
    {
        using var journey = new Journey(isLed: true, elsewhere: true);
        journey.Until(() => journey.Stage.Find<HelperBig>() is not null);
        FollowToTheEnd(journey, journey.Get<TutorialManager>());
        Assert.Equal([Kettle, Tongs], journey.Hero.Hero.Get<QuestLog>().Done.Take(2));
    }

    private static void FollowToTheEnd(Journey journey, TutorialManagerBase lessons)
    {
        // Faults are gathered along the way and reported together at the end, so one covered arrow
        // doesn't hide those that come after it.
        var (seen, faults) = (new HashSet<string>(), new List<string>());
        for (var step = 0; lessons.IsActive(); step++)
        {
            Assert.True(step < MostSteps, $"Lesson {lessons.CurrentStateIndex} doesn't end in place {journey.Get<IUserData>().CurrentLocationId}. The arrow: {journey.Get<HelperArrows>().Target}. To be read: {string.Join(" | ", journey.Stage.Labels().Select(static label => label.ShownText))}\n{journey.Tell()}");
            // The key joins lesson, target and place, so that each spot is examined once, however
            // many steps the arrow stays there. A target without a name still counts by its lesson
            // and place.
            if (journey.Get<HelperArrows>() is { IsShown: true } arrows && seen.Add($"{lessons.CurrentStateIndex} {arrows.Target?.Name} {journey.Get<IUserData>().CurrentLocationId}"))
            {
                PointAt(journey, journey.Stage.Find<HelperArrow>()!.Transform.Position);
                journey.Turn(FramesToCome, seconds: 1 / 30.0);
                faults.AddRange(journey.Stage.OverWhatLeads().Select(fault => $"Lesson {lessons.CurrentStateIndex}: {fault}"));
            }
            Follow(journey);
            journey.Turn(10, seconds: 1 / 30.0);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The pointer goes where the arrow leads it, and whatever explains that thing comes up.</summary>
    private static void PointAt(Journey journey, Vector3 pixel)
    {
        // Turns a pixel into canvas units and flips the vertical axis. If the hand's area is 1280
        // by 1024 and the canvas 640 wide, one unit is 2 pixels, and pixel (200, 100) becomes
        // (100, 462).
        var (hand, unit) = (journey.Client.Hand!, journey.Client.Hand!.Size.X / Canvas.Width);
        hand.Point(pixel.X / unit, (hand.Size.Y - pixel.Y) / unit);
    }

    /// <summary>Does what the game suggests at this moment.</summary>
    private static void Follow(Journey journey)
    {
        // The order matters: windows that have to be closed first come before the arrow, and what
        // may itself be the arrow's goal, such as a talk or the bag, comes after it. One call does
        // one thing at most.
        var stage = journey.Stage;
        if (journey.IsLoading) journey.Until(() => !journey.IsLoading);
        if (stage.Find<HelperBig>() is { } greeting) journey.Click(greeting.ButtonsPanel.Children[0]);
        else if (stage.Find<LevelupDialog>() is { } level) Take(journey, level);
        else if (stage.Find<QuestAwardDialog>() is { } award) journey.Click(award.ConfirmButton);
        else if (stage.Find<CombatResultDialog>()?.CloseButton is { Object.ActiveInTree: true } seen) journey.Click(seen);
        else if (journey.Get<HelperArrows>() is { IsShown: true } arrows) Touch(journey, arrows);
        else if (stage.Find<ConfirmMessageBox>() is { } question) journey.Click(question.MbOkButton);
        else if (stage.Find<QuestDialog>() is { } read) journey.Click(read.GetQuestForwardButton() ?? read.CloseButton!);
        else if (UserMenuPanelContentWindow.Instance is { CloseButton: { } close }) journey.Click(close);
        else if (journey.Get<IUserData>().InCombat) Fight(journey);
        else if (journey.Get<TutorialManager>().CurrentStateIndex < LastLesson) return; // there is more to come in a moment
        else if (stage.Find("ribb") is { } sergeant) journey.Click(sergeant);
        else if (stage.GetLocationExitButton() is { } exit) journey.Click(exit.Child("Button")!);
    }

    private static void Touch(Journey journey, HelperArrows arrows)
    {
        // An arrow without a target object points at a cell of the fight, which has to be walked
        // to instead of clicked.
        if (arrows.Target is { } target) journey.Click(target);
        else if (journey.Stage.GetTargetCell() is { } cell) Walk(journey, cell);
    }

    /// <summary>Goes to the enemy or strikes, where no lesson leads.</summary>
    private static void Fight(Journey journey)
    {
        // Does nothing until there is a fight with a selected character who stands on the grid. In
        // a combat round he strikes; otherwise he walks to the selectable cell nearest to that
        // character.
        if (journey.Stage.Fight() is not { SelectedCharacter: { HexGridPosition: { } enemy } } fight) return;
        if (fight.RoundType == RoundType.COMBAT_ROUND) journey.Click(journey.Stage.FightView()!.CombatCommandPanel.AttackButton);
        else if (fight.Cells.OfType<Client.Combat.Cell>().Where(cell => fight.IsCellInActionSelection(cell.Coord)).MinBy(cell => HexUtils.range(cell.Coord, enemy)) is { } near) Walk(journey, near);
    }

    /// <summary>
    /// The click is handed straight to the view of the fight, with the middle of the cell as its
    /// point, and not sent through the pointer.
    /// </summary>
    private static void Walk(Journey journey, Client.Combat.Cell cell) =>
        journey.Stage.Location<CombatLocationView>()!.HandleCellClick(new(journey.Stage.Find<HexGridControl>()!.Object.Get<BoxCollider>()!, 0, cell.Middle));

    private static void Take(Journey journey, LevelupDialog level)
    {
        // Where the level offers skills, the first is chosen before confirming; with no list or an
        // empty one, the pattern doesn't match and confirming is enough.
        if (level.Object.GetInTree<TwoColumnSelectableWidgetManager>()?.Widgets is [var skill, ..]) journey.Click(skill);
        journey.Click(level.ConfirmButton);
    }
}
