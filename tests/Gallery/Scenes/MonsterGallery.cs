/*
 * Shows the window of a monster, with its numbers written here, on one of its tabs. LookAround
 * gives Monster to the window's controller, selects Tab and waits for the portrait. The subclasses
 * change only the tab or the monster and share these steps.
 */
using Ostrel.Client.World;
using Ostrel.Engine.Ui;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>A monster and its qualities.</summary>
public class MonsterGallery : JourneyGallery
{
    public override string Name => "monster";
    protected virtual int Tab => 1;
    protected virtual Tarvo3DMonsterInfoResponseMessage Monster => new() { Id = 33, Level = 6, Range = 1, MoveRange = 1, Armor = 14, Amp = 3, Bmp = 8, Wmp = 0 };

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        var controller = on.Get<MonsterInfoWindowController>();
        controller.Show(Monster);
        yield return Wait.Seconds(0.3);
        // Window and panel are taken to exist once Show has been called and the wait is over; if
        // either is missing, this line throws.
        controller.Window!.GetPanel(1)!.SetSelectedTabByTabId(Tab);
        // A tab without a portrait passes at once, since null counts as done; with a portrait the
        // wait lasts until it is ready.
        yield return Wait.Until(() => on.Stage.Find<MonsterPortrait>() is null or { IsReady: true });
        yield return Wait.Seconds(0.6);
    }
}

public sealed class MonsterLootGallery : MonsterGallery
{
    public override string Name => "monster-loot";
    protected override int Tab => 2;
}

public sealed class MonsterTalesGallery : MonsterGallery
{
    public override string Name => "monster-tales";
    protected override int Tab => 3;
}

/// <summary>One that is longer than high.</summary>
public sealed class MonsterWolfGallery : MonsterGallery
{
    public override string Name => "monster-wolf";
    protected override Tarvo3DMonsterInfoResponseMessage Monster => new() { Id = 43, Level = 8, Range = 1, MoveRange = 3, Armor = 9, Amp = 0, Bmp = 2, Wmp = 2 };
}
