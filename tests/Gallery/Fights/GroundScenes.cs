/*
 * Shows for each fighting ground which standing things hide a fighter. Cells missing from the
 * place's data are taken as things, and Gather puts a fighter in the free cell just behind each,
 * as long as there are fighters. Fight then adds captions and marks the walkable cells, and
 * FightScene takes it from there. One name, given to the constructor, decides the place read, the
 * arena and the picture's name.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.World;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Tests.Gallery.Scenes;

namespace Ostrel.Tests.Gallery;

/// <summary>A fighting ground with a fighter behind each thing that stands on it, to see which of them it hides.</summary>
public abstract class GroundScene(string ground) : FightScene
{
    /// <summary>
    /// Read at first use and then kept, because Size and the search for cells ask for it again and
    /// again.
    /// </summary>
    private readonly Lazy<PlaceData> _place = new(() =>
    {
        var package = Package.Read(Content.PathOf("locations/" + ground)!);
        return PlaceFormat.Read(package.Bytes(package.Main!));
    });

    public override string Name => "ground-" + ground;
    public override bool OnlyWhenNamed => true;
    public override double? FrameSeconds => null;
    protected override string Arena => ground;
    /// <summary>
    /// Rows count from zero, so the highest row plus one is the number of rows.
    /// </summary>
    protected override int Size => _place.Value.Cells.Max(cell => cell.Row) + 1;

    protected override void Gather(GalleryStage on)
    {
        var fighters = new Fighters(on);
        AbstractCharacter[] all =
        [
            fighters.Hero, fighters.Monster("sentry", (41, 57), Sentry), fighters.Known("willow", (50, 61), (22, 48), Mage),
            fighters.Monster("grey_wolf", (20, 33), Wolf), fighters.Known("alda", (61, 66), (20, 32), Archer),
            fighters.Monster("bowman", (30, 30), Bowman), fighters.Known("burdock", (38, 52), (8, 12), Axeman),
        ];
        // The server counts from one, and rows from the front.
        foreach (var (fighter, (column, row)) in all.Zip(CellsBehindThings())) Add(on, fighter, column + 1 + row % 2, Size - row);
    }

    private IEnumerable<(int Column, int Row)> CellsBehindThings()
    {
        var free = _place.Value.Cells.Select(cell => (cell.Column, cell.Row)).ToHashSet();
        // Starts at row 1, since row 0 has nothing behind it. Odd rows are one cell shorter, so
        // their last column isn't mistaken for a thing.
        return from row in Enumerable.Range(1, Size - 1)
               from column in Enumerable.Range(0, Size - row % 2)
               where !free.Contains((column, row)) && free.Contains((column, row - 1))
               select (column, row - 1);
    }

    protected override IEnumerator<Wait> Fight(GalleryStage on)
    {
        var view = CombatInterfaceView.Build(on.AddCanvas(hasGround: false));
        foreach (var fighter in All) view.AddCaption(fighter, on.Skin.Gold);
        new GridSelection([.. Field.Grid.Cells.OfType<Client.Combat.Cell>()], CellTones.Walk).Lay();
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>
/// The name alone makes the scene: this one is "ground-market_in_uproar".
/// </summary>
public sealed class MarketGround() : GroundScene("market_in_uproar");
public sealed class DrillGround() : GroundScene("drill_yard");
public sealed class VaultGround() : GroundScene("cellar_vault");
public sealed class PickleGround() : GroundScene("pickle_ground");
public sealed class CheeseGround() : GroundScene("cheese_ground");
public sealed class JamGround() : GroundScene("jam_ground");
public sealed class ForestGround() : GroundScene("forest_edge");
public sealed class CourtGround() : GroundScene("ruined_court");
public sealed class RoadGround() : GroundScene("stony_road");
public sealed class HillGround() : GroundScene("stone_council");
