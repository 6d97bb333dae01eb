/*
 * Stages moments of the tutorial: a greeting, a house to enter, a person's button, a face, a cell
 * in a fight and a thing in the bag. The scenes override Show, LookAround, Fight or Open,
 * depending on the gallery class they extend. There they find the target, put up a helper through
 * HelperFactory with a text from on.Hint, and, but for the greeting scenes, let a HelperArrow
 * point at the target. The target has to exist before the arrow is made, so the scene that goes
 * indoors first runs the steps leading there and waits for the place.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Quests;
using Ostrel.Client.World;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>Iskra greets a newcomer.</summary>
public class GreetingGallery : OverTownGallery
{
    public override string Name => "steps-greeting";
    public override bool AlsoLarge => true;

    protected override void Show(GalleryStage on)
    {
        on.Get<HelperFactory>().ShowBigHelperWithSkipTutorial(new(on.Hint("tutorial_state_0"), [EHelperButtonType.Fight]));
    }
}

/// <summary>After a click on "Skip the lessons".</summary>
public sealed class SkipGallery : GreetingGallery
{
    public override string Name => "steps-skip";
    /// <summary>
    /// Turned back off, since the greeting this scene extends has it on.
    /// </summary>
    public override bool AlsoLarge => false;

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        // An iterator cannot hand over to another by itself, so the greeting's steps are driven by
        // hand and their waits passed on. The click below comes only after the last of them.
        for (var greeting = base.LookAround(on); greeting.MoveNext();) yield return greeting.Current;
        // Relies on the inherited Show having put up the helper with the skip button. Without a
        // SkipTutorial on the stage the lookup gives null and this line throws.
        on.Pointer.Click(on.Stage.Find<SkipTutorial>()!.Object.Child("Button")!);
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>The way leads into a house. All else is dark for a moment.</summary>
public sealed class HouseStepGallery : OverTownGallery
{
    public override string Name => "steps-house";
    public override bool AlsoLarge => true;

    protected override void Show(GalleryStage on)
    {
        var (tower, helper) = (on.Stage.Find("magic_tower")!, on.Get<HelperFactory>().ShowSmallHelper(new(on.Hint("tutorial_state_9"))));
        // The helper is kept in a variable because its own spotlight lights the tower, the same
        // object the arrow points at.
        helper.Spotlight.LightUp(tower, stays: true);
        on.Stage.Prefabs().Make<HelperArrow>().PointAt(tower, EHelperArrowType.MagicTower_3D);
    }
}

/// <summary>The lesson leads to a person's button. The other buttons are locked, and say so.</summary>
public sealed class KeyStepGallery : JourneyGallery
{
    public override string Name => "steps-key";

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        // Runs the inherited way into the smithy to its end before the place is asked for
        // anything.
        for (var way = Enter(on, "blacksmith"); way.MoveNext();) yield return way.Current;
        // The pattern fails on null as well as on a drawer that isn't ready, so the wait also
        // covers the time before a PlaceDrawer exists. The buttons below are looked up only
        // afterwards.
        yield return Wait.Until(() => on.Stage.Find<PlaceDrawer>() is { IsReady: true });
        // One text serves both the bottom panel and the return button, so that the locked buttons
        // give the same reason.
        var text = on.Stage.Text("tutorial.follow_arrow");
        on.Get<HelperFactory>().ShowSmallHelper(new(on.Hint("tutorial_state_12")));
        on.Stage.Prefabs().Make<HelperArrow>().PointAt(on.Stage.GetBottomPanelButton(EObjectType.Npc, text)!.Object, EHelperArrowType.Npc);
        // Has to come before the click on the exit button: the scene shows what a locked button
        // answers, and an open one would be a way out of the house.
        on.Stage.EnableReturnButton(false, text);
        yield return Wait.Seconds(2);
        on.Pointer.Click(on.Stage.GetLocationExitButton()!.Child("Button")!);
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>A face in the corner is to be clicked.</summary>
public sealed class FaceStepGallery : OverTownGallery
{
    public override string Name => "steps-face";

    protected override void Show(GalleryStage on)
    {
        var face = on.Stage.GetFace(501)!.Object;
        on.Get<HelperFactory>().ShowSmallHelper(new(on.Hint("tutorial_state_8")));
        on.Stage.Prefabs().Make<HelperArrow>().PointAt(face, EHelperArrowType.ZairaFace);
    }
}

/// <summary>The first fight: where to go.</summary>
public sealed class CellStepGallery : FightScene
{
    public override string Name => "steps-cell";
    public override bool HasWords => true;
    protected override string Arena => "market_in_uproar";

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        // The goal is given in server coordinates and converted to the grid's OffsetCoord before
        // the search. If the arena has no cell at 7, 4, there is nothing to select or to point at.
        var goal = CellUtils.Find(Field.Grid.Cells, OffsetCoord.createByServerCoords(7, 4))!;
        new GridSelection([goal], CellTones.Own).Lay();
        on.Get<HelperFactory>().ShowSmallHelper(new(on.Hint("tutorial_state_1")));
        // Takes a function instead of an object, since a cell is found by its Middle, which is
        // read when the function is called and not here.
        on.Stage.Prefabs().Make<HelperArrow>().PointAt(() => goal.Middle, EHelperArrowType.TargetCell.Angle());
        yield return Wait.Seconds(2);
    }
}

/// <summary>The amulet lies farther down in the bag.</summary>
public sealed class ListStepGallery : DialogGallery
{
    public override string Name => "steps-list";
    public override bool HasWorld => true;

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.AddCanvas("Bag", order: 300, hasGround: false).Window(on.Say("Your bag", "Ваш рюкзак"));
        window.Object.Rect().Middle(480, 420);
        var area = window.Inside.Scroll();
        area.Object.Parent!.Rect().Fill();
        // The content is made 900 high in a window of 420, so there is something to scroll and the
        // amulet can lie out of sight.
        area.Content!.Height = 900;
        area.Content.Object.Add<Tiles>();
        SceneObject? amulet = null;
        foreach (var thing in Server.Tables.Read()["things"].Rows.Take(60))
        {
            var cell = area.Content.Object.Cell();
            cell.DisplayThing(thing.Key, thing.Int("rarity"), 0);
            // The ??= keeps the first thing of subtype 2. Later ones are still shown as cells but
            // don't move the arrow.
            if (thing.Int("subtype") == 2) amulet ??= cell.Object;
        }
        on.Get<HelperFactory>().ShowSmallHelper(new(on.Hint("tutorial_state_10_2")));
        // If none of the sixty rows at most has subtype 2, the arrow takes the last cell instead.
        // That fallback needs at least one row, as [^1] throws on an empty list.
        on.Stage.Prefabs().Make<HelperArrow>().PointAt(amulet ?? area.Content.Object.Children[^1], EHelperArrowType.Amulet);
        yield return Wait.Seconds(2);
    }
}
