/*
 * Shows the travel map with the hero on his way, and the mines that clans own. TravelGallery
 * builds the map from a package in Build; Steps then adds the view, places, commands and hero,
 * waits until all is loaded, and runs Act. Derived scenes choose another land or way, or replace
 * Act: some prepare something and go on to the base journey, others never set out. The places come
 * from the "places" table, matched by the land's number. The mine scenes are separate dialogs with
 * a bottom panel.
 */
using Ostrel.Client.Combat;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;
using Ostrel.Server;

namespace Ostrel.Tests.Gallery.Scenes;

/// <summary>The hero travels the land: places are marked by what can be done there, monsters keep watch at their camps.</summary>
public class TravelGallery : GalleryScene
{
    /// <summary>
    /// Set in Build, while View is set only in Steps. Both are there by the time Act is called.
    /// </summary>
    protected TravelMap Map { get; private set; } = null!;
    protected GlobalMapLocationView View { get; private set; } = null!;

    public override string Name => "travel";
    public override bool AlsoLarge => true;
    public override bool HasWorld => true;

    /// <summary>The place's package, and its number in the world's table.</summary>
    protected virtual (string Package, int Id) Land => ("ostrel", 1002);

    /// <summary>
    /// Numbers of vertices in the order of travel. The hero starts at the first, and the last gives
    /// the journey its name, so it needs a row in the table.
    /// </summary>
    protected virtual int[] Way => [0, 13, 5];

    /// <summary>The share of the way that is behind the hero.</summary>
    protected virtual float Gone => 0.42f;

    /// <summary>
    /// Stands above Open: a vertex in both lists counts as completed, and one in neither is closed.
    /// </summary>
    protected virtual int[] Done => [0, 1, 2, 5, 13];
    protected virtual int[] Open => [3, 4, 6, 7, 12, 14];

    public override void Build(GalleryStage on)
    {
        var package = Package.Read(Content.PathOf($"locations/{Land.Package}")!);
        Map = TravelMap.Build(on.Stage, PlaceFormat.Read(package.Bytes(package.Main!)));
    }

    public override IEnumerator<Wait> Steps(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        View = GlobalMapLocationView.Build(on.AddCanvas(hasGround: false));
        View.Watch(Map);
        // The places go on the map first, since the hero is put at one of them below.
        AddPlaces(on);
        ShowCommands(on);
        var hero = new Fighters(on).Hero;
        Map.Traveller.Take(hero);
        on.Get<CharacterWearEngine>().AddCharacter(hero, EPriority.NORMAL, [.. hero.DressedThings.Values]);
        Map.Traveller.PutAt(Way[0]);
        Map.LookAt(Map.Traveller.Transform.Position);
        // The figure and the land load on their own time; without this wait the picture could show
        // them half built.
        yield return Wait.Until(() => hero.Initialized && on.Stage.Find<PlaceDrawer>() is { IsReady: true });
        for (var more = Act(on); more.MoveNext();) yield return more.Current;
    }

    /// <summary>
    /// Runs when the map is ready and the hero stands at the start of the way.
    /// </summary>
    protected virtual IEnumerator<Wait> Act(GalleryStage on)
    {
        const float seconds = 24;
        Map.Traveller.Travel(Way, seconds);
        // Gets the same length as the journey on the map, so that the display and the hero keep
        // pace.
        View.Journey.Begin(NameOf(on, Way[^1]), seconds);
        on.Stage.Time.Scale = 3; // each frame of such a picture takes long
        // 24 * 0.42 = 10.08 seconds of the journey go by, then time stands still and holds the
        // hero at that point for the picture.
        yield return Wait.Seconds(seconds * Gone);
        on.Stage.Time.Scale = 0;
    }

    /// <summary>
    /// Single wants exactly one row for the vertex on this map, and throws on none or on two.
    /// </summary>
    private string NameOf(GalleryStage on, int vertex) => Rows().Single(row => row.Int("vertex") == vertex).Said("name", on.Russian ? "ru" : "en");

    private IEnumerable<TableRow> Rows() => Tables.Read()["places"].Rows.Where(row => row["map"] == $"{Land.Id}");

    private void AddPlaces(GalleryStage on)
    {
        foreach (var row in Rows())
        {
            var id = row.Int("vertex");
            // Kinds other than "camp" and "road" become save points. Vertex 0 is the root among
            // those.
            GlobalMapVertex vertex = row["kind"] switch { "camp" => new CombatVertex(id, row.Id), "road" => new RoadVertex(id), _ => new SavePointVertex(id, row.Id) { IsRoot = id == 0 } };
            Map.Add(vertex, row.Said("name", on.Russian ? "ru" : "en"));
            // The state has to be set before the sign is drawn from it in the next step.
            vertex.State = Done.Contains(id) ? EGlobalMapVertexState.Completed : Open.Contains(id) ? EGlobalMapVertexState.Available : EGlobalMapVertexState.Closed;
            VertexSign.ShowStateOf(vertex);
            // The cell is cut at "*", and the first part is the number of a race, whose model
            // names the figure to read: "12*3" would look up race 12. Only this first one is set
            // on guard.
            if (row["monsters"] is not "" and var monsters)
                TravelMap.Guard(vertex, DressedHero.Read($"bots/{on.Get<RaceDatabase>().GetData(int.Parse(monsters.Split('*')[0]))!.Model}"));
        }
    }

    private void ShowCommands(GalleryStage on)
    {
        View.ActivateGlobalMapButton();
        View.Commands.ShowMoveMode(0);
        // The list is given as a function, to be built when the button wants it. Texts and
        // pictures are numbered 1 to 5, but the paces -2 to 2: number 3 is pace 0, the one chosen
        // above.
        View.Commands.MoveModeButton.BuildSubButtonsList = () => [.. Enumerable.Range(1, 5).Select(i =>
            new SubButtonView(i - 3, on.Stage.Text($"move.mode.name.{i}"), on.Get<AtlasUtils>().GetQuickButtonSprite($"move{i}")) { Description = on.Stage.Text($"move.mode.description.{i}") })];
    }
}

/// <summary>The same under the ground.</summary>
public sealed class TravelCellarsGallery : TravelGallery
{
    public override string Name => "travel-cellars";
    public override bool AlsoLarge => false;
    protected override (string, int) Land => ("royal_cellars", 1000);
    protected override int[] Way => [1, 4];
    protected override int[] Done => [0, 1, 2];
    protected override int[] Open => [3, 4];

    /// <summary>
    /// Has no yield of its own, so both settings are made at once when Act is called, before the
    /// base journey begins.
    /// </summary>
    protected override IEnumerator<Wait> Act(GalleryStage on)
    {
        View.Commands.ShowMoveMode(-2);
        // 28,000 of 40,000 are left, so 70 per cent of the recharge is still to come.
        View.Commands.MoveModeButton.SetRecharge(remainingTime: 28_000, totalTime: 40_000);
        return base.Act(on);
    }
}

/// <summary>The player chooses a pace, while the hero is out of sight.</summary>
public sealed class TravelPaceGallery : TravelGallery
{
    public override string Name => "travel-pace";
    public override bool AlsoLarge => false;

    /// <summary>
    /// Leaves out the base journey, so the hero stays at the start and time is not stopped.
    /// </summary>
    protected override IEnumerator<Wait> Act(GalleryStage on)
    {
        // Moves the view away from the hero, at whom Steps has just pointed it.
        Map.LookAt(new(34, 0, -20));
        View.Commands.MoveModeButton.OpenMenu();
        yield return Wait.Seconds(0.8);
        on.Hand?.Point(584, 520);
        yield return Wait.Seconds(0.8);
    }
}

/// <summary>On a saddled hound, and from near.</summary>
public sealed class TravelRidingGallery : TravelGallery
{
    public override string Name => "travel-riding";
    public override bool AlsoLarge => false;
    protected override int[] Way => [5, 14, 6];

    protected override IEnumerator<Wait> Act(GalleryStage on)
    {
        // The hero mounts before the base journey starts, so he rides from the first step. There
        // is no yield here either, so this is done as soon as Act is called.
        Map.Traveller.Mount(FigureBuilder.Build(on.Stage, DressedHero.Read("bots/hound_saddle")));
        for (var i = 0; i < 3; i++) Map.CameraControl.Pinch(0.1f);
        return base.Act(on);
    }
}

/// <summary>The pace is chosen, and only has to be confirmed.</summary>
public sealed class TravelConfirmGallery : TravelGallery
{
    public override string Name => "travel-confirm";
    public override bool AlsoLarge => false;

    /// <summary>
    /// The hero does not set out here, as the journey still waits for the player's word.
    /// </summary>
    protected override IEnumerator<Wait> Act(GalleryStage on)
    {
        View.ShowConfirmation(true);
        // Text and picture have number 4, which is pace 1 in the list of ShowCommands. Keep the
        // three keys on the same number.
        View.ConfirmActionDialog.OpenDialog(on.Stage.Text("move.mode.name.4"), on.Get<AtlasUtils>().GetQuickButtonSprite("move4"));
        View.ConfirmActionDialog.SetActionDescription(on.Stage.Text("move.mode.description.4"));
        yield return Wait.Seconds(0.5);
    }
}

/// <summary>A mine that belongs to another clan: its buttons, one of which can't be pressed.</summary>
public class MinePlaceGallery : DialogGallery
{
    public override string Name => "mine-of-others";
    protected override string Place => "mine_enough";
    protected virtual bool IsOwner => false;

    /// <summary>
    /// The parts of the screen are built by hand on the canvas that DialogGallery's stage must
    /// already have.
    /// </summary>
    protected override IEnumerator<Wait> Open(GalleryStage on)
    {
        Fighters.EnterAsHero(on);
        var canvas = on.Stage.Find("Canvas")!;
        TopPanelView.Build(canvas);
        LeftBottomMenuScript.Build(canvas);
        var panel = BottomPanel.Build(canvas);
        // The owner decides which buttons the mine gets; OwnMineGallery changes nothing but this
        // answer.
        new MineButtons(on.Stage, panel).ShowOwner(IsOwner);
        panel.AddButton(EBottomPanelButtonType.Return, on.Get<AtlasUtils>().GetBottomPanelSprite(EBottomPanelAtlas.BottomPanel, "exit"), on.Stage.Text("bottompanel.exit"), EObjectType.Link, 19);
        yield return Wait.Seconds(0.3);
        // A fixed point on the bottom panel. The pointer rests there for a second before the
        // picture.
        on.Hand?.Point(750, 660);
        yield return Wait.Seconds(1);
    }
}

/// <summary>One's own.</summary>
public sealed class OwnMineGallery : MinePlaceGallery
{
    public override string Name => "mine-own";
    protected override bool IsOwner => true;
}
