/*
 * Single moments of a fight, each made by playing a few scripts and waiting until the right
 * instant. FightScene has already gathered the fighters and waited a second when Fight begins, and
 * it stops time as soon as Fight ends, so the last wait decides what the picture shows. The quiet
 * scene plays no script but colours cells and moves the pointer; the busy one also measures
 * processor time.
 */
using System.Diagnostics;
using Ostrel.Client.Combat;

namespace Ostrel.Tests.Gallery;

/// <summary>The player's turn: where he may walk, which cell he has chosen and which he points at, whom he would strike, and what a monster spreads.</summary>
public sealed class QuietFightScene : FightScene
{
    public override string Name => "fight-field";
    public override bool AlsoLarge => true;

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        var (cells, own) = (Field.Grid.Cells, Fighter(Swordsman).HexGridPosition!);
        // Free cells within two steps of the swordsman, without his own, which gets its own tone
        // next.
        new GridSelection([.. CellUtils.getRoundRange(cells, own, 2, includeOccupied: false, includeCenter: false)], CellTones.Walk).Lay();
        new GridSelection([CellUtils.Find(cells, own)!], CellTones.Own).Lay();
        new GridSelection([CellUtils.Find(cells, Fighter(Sentry).HexGridPosition!)!], CellTones.Target).Lay();
        new GridSelection([.. CellUtils.getSimpleRoundRange(cells, Fighter(Stone).HexGridPosition!, 1)], CellTones.BadAura).Lay();
        // Must be attached before the click below, which is what sets it off. Marking the click as
        // handled tells the grid that it has been dealt with.
        Field.Grid.Object.Get<HexGridControl>()!.HexClickEvent += click =>
        {
            click.Handled = true;
            new GridSelection([CellUtils.Find(cells, click.Coord)!], CellTones.Chosen).Lay();
        };
        // Where there is no hand, the pointing and clicking are skipped and no cell is chosen.
        on.Hand?.Point(461, 519);
        yield return Wait.Seconds(0.1);
        on.Hand?.Click(461, 519);
        yield return Wait.Seconds(0.1);
        // The pointer moves on after the click, so that the chosen cell and the one pointed at are
        // different.
        on.Hand?.Point(640, 519);
        yield return Wait.Seconds(0.2);
    }
}

/// <summary>The moment in which a sword arrives.</summary>
public sealed class BlowScene : FightScene
{
    public override string Name => "fight-blow";

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        Play(Scripts.Hit(Swordsman, Sentry, 16));
        yield return Wait.Seconds(0.73);
    }
}

/// <summary>An arrow and an axe on their way.</summary>
public sealed class FlightScene : FightScene
{
    public override string Name => "fight-arrow";

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        Play(Scripts.Hit(Archer, Bowman, 9, "attack4"));
        // The arrow gets a head start of 0.36 s, so at the picture its script has run for 1.26 s
        // and that of the axe for 0.9 s.
        yield return Wait.Seconds(0.36);
        Play(Scripts.Hit(Axeman, Wolf, 14, "attack13"));
        yield return Wait.Seconds(0.9);
    }
}

/// <summary>All fighters act at once. The picture tells what a frame costs, and what it cost before.</summary>
public sealed class BusyFightScene : FightScene
{
    private const int Frames = 30;

    public override string Name => "fight-busy";

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        var effects = on.Get<EffectPlacements>();
        effects.HangEffect(Fighter(Stone), 1);
        yield return Wait.Seconds(1);
        // This counts all threads of the process, not the time on the clock. If 30 frames use 240
        // ms, the result is 8 ms a frame.
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        for (var i = 0; i < Frames; i++) yield return Wait.Frame;
        var quiet = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds / Frames;
        Play(Scripts.Cast(Mage, Stone, 13, 22, "cast_2"), Scripts.Hit(Bowman, Archer, 7, "attack4"), Scripts.Hit(Axeman, Wolf, 14, "attack13"));
        // The starts are spread: the blow comes 0.32 s after the cast and the sign at 0.55 s, so
        // that the frames measured next have all of them under way.
        yield return Wait.Seconds(0.32);
        Play(Scripts.Hit(Swordsman, Sentry, 32, critical: true));
        yield return Wait.Seconds(0.23);
        effects.ShowSign(Fighter(Archer), 19);
        before = Process.GetCurrentProcess().TotalProcessorTime;
        for (var i = 0; i < Frames; i++) yield return Wait.Frame;
        var busy = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds / Frames;
        // Written only after both measurements, so that the canvas and its text don't count in
        // them.
        on.AddCanvas("Cost", 60, hasGround: false).Write($"processor time of a frame: {quiet:0} ms quiet, {busy:0} ms busy", on.Skin.Small).Rect().LowerLeft(10, 8, 500, 20);
    }
}

/// <summary>Under the ground: a ball of fire lights all around it.</summary>
public sealed class CellarFightScene : FightScene
{
    public override string Name => "fight-cellar";
    public override bool OnlyWhenNamed => true;
    protected override string Arena => "cellar_vault";

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        Play(Scripts.Cast(Mage, Sentry, 16, 27));
        yield return Wait.Seconds(1.2);
    }
}
