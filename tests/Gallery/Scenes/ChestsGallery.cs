/*
 * Shows the window of daily chests, shut, opened and full, and the button in the town that leads
 * to them. ChestsGallery.Open shows the window for Day and hands over to LookOn, which loads the
 * things and waits until the window is ready. Subclasses run these steps to their end and then
 * click further. The button scenes share ChestButtonGallery, where Prepare changes the button
 * between two waits.
 */
using Ostrel.Client.Things;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The fourth day in a row: four chests are still shut, and one can't wait.</summary>
public class ChestsGallery : DialogGallery
{
    public override bool HasWorld => true;
    private static readonly TwoIntMessage[] Days = [new(401, 2), new(406, 2), new(341, 1), new(421, 2), new(409, 1)];

    public override string Name => "chests";
    public override bool AlsoLarge => true;
    /// <summary>
    /// Counts from 1 and picks the day's own entry as Days[Day - 1], so it must lie between 1 and
    /// 5. Day 4 gives the pair (421, 2).
    /// </summary>
    protected virtual int Day => 4;
    protected virtual TwoIntMessage[] Today => [new(401, 3), new(423, 1), new(406, 2)];

    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        var window = on.Stage.Dialogs().Show<DailyBonusWindow, int>(Day, ECanvasType.BlockScreen);
        for (var more = LookOn(on, window); more.MoveNext();) yield return more.Current;
    }

    protected virtual IEnumerator<Wait> LookOn(GalleryStage on, DailyBonusWindow window)
    {
        yield return Fill(on, window);
        // The window sets the pace here, since loading and its opening take no fixed time. A click
        // made earlier could come before it is ready for the next step.
        yield return Wait.Until(() => window.ReadyForStep2);
        yield return Wait.Seconds(0.7);
    }

    protected Wait Fill(GalleryStage on, DailyBonusWindow window)
    {
        // Everything is loaded in one request and split by position, so the things must come back
        // in the order asked for. On day 4 that is 5 + 3 + 1 = 9: the first five are the preview,
        // the other four lie in today's chest, the day's own entry last. Only those four get the
        // sample names.
        return on.Get<ChestThings>().Load([.. Days, .. Today, Days[Day - 1]], things =>
        {
            window.PreviewChestThings = [.. things.Take(Days.Length)];
            window.CurrentChestThings = [.. things.Skip(Days.Length).Select(thing => thing with { Name = ThingSamples.Say(on, ThingSamples.Row(thing.Id), "name") })];
        });
    }
}

/// <summary>A moment later: the others have gone, and everything in it is out.</summary>
public class OpenChestGallery : ChestsGallery
{
    public override string Name => "chests-open";

    protected override IEnumerator<Wait> LookOn(GalleryStage on, DailyBonusWindow window)
    {
        // The click must wait for all the base steps, because the chests are not loaded before
        // them.
        for (var before = base.LookOn(on, window); before.MoveNext();) yield return before.Current;
        on.Pointer.Click(on.Stage.Find("chestsPanel")!);
        yield return Wait.Seconds(5);
    }
}

/// <summary>The chest of the day waits in its corner of the town.</summary>
public class ChestButtonGallery : JourneyGallery
{
    public override string Name => "chest-button";

    protected override IEnumerator<Wait> LookAround(GalleryStage on)
    {
        var chest = OpenDailyChestButton.Create(on.Stage);
        yield return Wait.Seconds(3);
        Prepare(on, chest);
        yield return Wait.Seconds(2);
    }

    protected virtual void Prepare(GalleryStage on, OpenDailyChestButton chest) { }
}

/// <summary>Five minutes later.</summary>
public sealed class ReadyChestGallery : ChestButtonGallery
{
    public override string Name => "chest-button-open";
    protected override void Prepare(GalleryStage on, OpenDailyChestButton chest) => chest.OpenChest();
}

/// <summary>The last and richest chest, as full as it can be. The player wants to know what one of the things is.</summary>
public sealed class FullChestGallery : OpenChestGallery
{
    public override string Name => "chests-full";
    protected override int Day => 5;
    protected override TwoIntMessage[] Today => [new(401, 3), new(423, 1), new(406, 12), new(421, 1), new(341, 1)];

    protected override IEnumerator<Wait> LookOn(GalleryStage on, DailyBonusWindow window)
    {
        // Attached before the base steps, so that it is in place when a thing is clicked at the
        // end.
        window.OnThingClick += id => on.Stage.Dialogs().Show<ThingHintDialog, ThingHintDialogParams>(
            new(ThingSamples.Describe(on, id), new ContextThingHintResponseMessage(), EThingContextWindow.WINDOW_INVENTORY), ECanvasType.DailyChestsModalDialog);
        for (var before = base.LookOn(on, window); before.MoveNext();) yield return before.Current;
        // The pattern also fails while there is no ChestLabels yet, so the wait covers both its
        // creation and its filling. Five children are the least that Children[^5] below needs.
        // With six, it takes the second.
        yield return Wait.Until(() => on.Stage.Find("ChestLabels") is { Children.Count: >= 5 });
        yield return Wait.Seconds(1);
        on.Hand?.Point(342, 331);
        yield return Wait.Seconds(0.1);
        on.Pointer.Click(on.Stage.Find("ChestLabels")!.Children[^5]);
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>Too early: the chest tells when it will open.</summary>
public sealed class ChestHintGallery : ChestButtonGallery
{
    public override string Name => "chest-button-hint";

    protected override void Prepare(GalleryStage on, OpenDailyChestButton chest) => on.Hand?.Click(1206, 550);
}
