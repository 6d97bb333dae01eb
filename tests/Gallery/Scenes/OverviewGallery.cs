/*
 * Shows the large map of a location, with names at its vertices. Build reads the package of the
 * location and keeps the map and the place in fields; Steps needs both, so Build has to run first.
 * Steps then enters as the hero, names the chosen places, opens the dialog and waits for the
 * drawing. A subclass picks another location through Land and other places through IsNamed.
 */
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The large map. The hero is at the harbour.</summary>
public class OverviewGallery : GalleryScene
{
    private OverviewMap _map = null!;
    private PlaceData _place = null!;

    public override string Name => "overview-map";
    public override bool HasWorld => true;

    /// <summary>The map's package, its number in the world's table, and the place where the hero is.</summary>
    protected virtual (string Package, int Id, int Hero) Land => ("ostrel", 1002, 1);

    public override void Build(GalleryStage on)
    {
        on.AddCanvas();
        var package = Package.Read(Content.PathOf($"locations/{Land.Package}")!);
        _place = PlaceFormat.Read(package.Bytes(package.Main!));
        _map = OverviewMap.Build(on.Stage, _place, Land.Id);
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        // Cells of the table are text, so the map's number is compared as text too. The key of a
        // vertex joins both: vertex 3 of map 1002 is "1002_3".
        foreach (var row in Tables.Read()["places"].Rows.Where(row => row["map"] == $"{Land.Id}" && IsNamed(row)))
            _map.Name($"{Land.Id}_{row["vertex"]}", row.Said("name", on.Russian ? "ru" : "en"), IconOf(row), EGlobalMapVertexState.Completed);
        // The last value is a difference, not a position: it leads from the point looked at back
        // to the eye.
        on.Stage.Dialogs().Show<GlobalMapDialog, GlobalMapDialogData>(new(_map.Object, Land.Id, Land.Hero, _place.Eye.Position - _place.Eye.Target));
        yield return Wait.Until(() => on.Stage.Find<PlaceDrawer>() is { IsReady: true });
        yield return Wait.Seconds(0.5);
    }

    /// <summary>
    /// The vertex is tested before the kind, so a camp at vertex 0 is still Root. A kind without an
    /// arm of its own, such as "stop", falls to the last one.
    /// </summary>
    private static EGlobalMapVertexIcon IconOf(TableRow row) => row["kind"] switch
    {
        _ when row["vertex"] == "0" => EGlobalMapVertexIcon.Root, "camp" => EGlobalMapVertexIcon.Combat, "road" => EGlobalMapVertexIcon.Road, _ => EGlobalMapVertexIcon.SavePotint,
    };

    /// <summary>
    /// With stops alone, IconOf can give only Root or SavePotint; the other icons need an override
    /// that lets more kinds through.
    /// </summary>
    protected virtual bool IsNamed(TableRow row) => row["kind"] == "stop";
}

/// <summary>The large map of the cellars, with every room.</summary>
public sealed class OverviewCellarsGallery : OverviewGallery
{
    public override string Name => "overview-cellars";
    protected override (string, int, int) Land => ("royal_cellars", 1000, 6);
    protected override bool IsNamed(TableRow row) => true;
}
