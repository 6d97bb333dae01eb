/*
 * Takes one journey through a town, a travel map and a fight, fills each with panels by sending
 * server messages, and checks at nine window sizes that no two things overlap and none sticks out.
 * The local Look resizes the surface, lets the layout settle and adds what it finds to a shared
 * list, which is asserted once at the end so that one run names the faults of the three places
 * together. Things decides what counts as one thing, Parts breaks it into its visible rectangles,
 * and Meet compares two of those.
 */
using Ostrel.Client;
using Ostrel.Client.Combat;
using Ostrel.Client.Interface;
using Ostrel.Client.Travel;
using Ostrel.Client.World;
using Ostrel.Engine;
using Ostrel.Engine.Space;
using Ostrel.Engine.Ui;
using Ostrel.Protocol;
using Ostrel.Server;

namespace Ostrel.Tests.Screens;

/// <summary>Everything that stays on the screen has a place of its own, at every size of the window and in both languages.</summary>
public sealed class PlacesOnScreenTests
{
    /// <summary>
    /// Touch is the slack that two areas may share, or that one may stick out of the window, before
    /// it counts as a fault. A graphic or group whose opacity is no greater than Seen is taken for
    /// invisible.
    /// </summary>
    private const float Touch = 2, Seen = 0.05f;

    private static readonly (int Width, int Height)[] _sizes =
        [(640, 360), (1280, 720), (1920, 1080), (1280, 800), (1024, 768), (1280, 1024), (1600, 845), (2560, 1080), (3440, 1440)];

    /// <summary>Shades and lights, and what moves with the fighters and the land.</summary>
    private static readonly string[] _ground = ["edges", "Spotlight", "BlinkedFace", "LifeManaPanel", "CenterButtonMoveSpace", "VertexSigns"];

    /// <summary>
    /// The scenes depend on their order: Arrivals goes on counting from the first town, so the map
    /// is awaited as the second arrival and the fight as the third.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nothing_that_stays_lies_over_anything_else(bool russian)
    {
        using var journey = new Journey(russian: russian);
        var (world, hero, faults) = (journey.Beside.World, journey.Hero, new List<string>());
        // The hero and Most - 1 others make a full troop, and the long login makes the rows wide.
        hero.Send(ResponseConsts.TARVO3D_TROOP_MEMBERS_RESPONSE, new TroopMembersResponceMessage
        {
            TroopMember = [new() { Id = hero.UserId }, .. Enumerable.Range(9001, Server.Troop.Most - 1).Select(static id => new TroopMember { Id = id, Login = "Wolfgang the Elder" })],
        });
        hero.Send(ResponseConsts.NPC_FACES_LIST_RESPONSE, new NpcFacesResponseMessage
        {
            Faces = [.. Enumerable.Range(501, 8).Select(static id => new NpcFaceMessage { QuestId = id, NpcId = id, Image = "npc_501" })],
        });
        hero.Send(ResponseConsts.REFRESH_USER_ENCHANTMENTS_PANEL_RESPONSE, new RefreshEnchantmentsPanelResponseMessage
        {
            Enchantments = [.. Enumerable.Range(400, 21).Select(static id => new EnchantmentData { Add = true, Id = id, Frame = 1 })],
        });
        LevelupButton.Build(journey.Stage.Location()!.LeftBottomMenuScript!);
        // The names after the place must be found there. Without them a panel that failed to
        // appear would pass, as nothing can overlap it.
        Look("town", "Chest", "GeneralButtonsPanel", "bag", "LevelupButton", "NpcFaces", "TroopPanel");

        world.Part<PlacesPart>().Enter(hero.Hero, 1002);
        journey.Until(() => journey.Arrivals == 2 && !journey.IsLoading);
        journey.Stage.Location<GlobalMapLocationView>()!.Journey.Begin("Half-Price Halt", 60);
        Look("map", "Chest", "GlobalMap", "JourneyPanel", "bag", "TroopPanel");

        world.Post(() => world.Part<FightsPart>().Begin(new(9002, [new() { Heroes = [hero.Hero] }, Side.Of(new MonsterKind(world.Tables["monsters"].Find(31)!))])));
        journey.Until(() => journey.Arrivals == 3 && !journey.IsLoading);
        Look("fight", "CombatCommandPanel", "bag", "MyCharacterPlaceHolder", "TimerBar");
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string place, params string[] expected)
        {
            var surface = (BlindSurface)journey.Stage.Service<ISurface>();
            foreach (var (width, height) in _sizes)
            {
                surface.Size = new(width, height);
                // The helper and the notification are called up anew for each size and given sixty
                // turns, since the next check wants both among the things on the screen.
                journey.Get<HelperFactory>().ShowSmallHelper(new(journey.Stage.Text("tutorial.tutorial_state_6_1_lost")));
                journey.Stage.ShowInformationNotification("gui.contextmenu.usercontextmenu.ignored", "Wolfgang the Elder");
                journey.Turn(60);
                var things = Things(journey.Stage).ToArray();
                // Except leaves the expected names that were not found, so the failure shows which
                // panel is missing.
                Assert.Empty(expected.Append("Stand").Append(nameof(AirMessageScript)).Except(things.Select(static thing => thing.Name)));
                // The ordinal comparison takes each pair once and no thing with itself: "Chest"
                // sorts before "bag", so only "Chest and bag" is reported. This works because
                // Things groups by name, which makes the names unique.
                faults.AddRange(from one in things from other in things
                                where string.CompareOrdinal(one.Name, other.Name) < 0 && one.Parts.Any(part => other.Parts.Any(with => Meet(part, with)))
                                select $"{place}, {width}x{height}: {one.Name} and {other.Name}");
                faults.AddRange(things.Where(thing => thing.Parts.Any(part => part.X < -Touch || part.Y < -Touch || part.Right > width + Touch || part.Top > height + Touch))
                    .Select(thing => $"{place}, {width}x{height}: {thing.Name} leaves the window"));
            }
        }
    }

    /// <summary>What stands on the canvases of the place, each with all that can be seen of it.</summary>
    private static IEnumerable<(string Name, Area[] Parts)> Things(Stage stage) =>
        stage.Roots.Where(static root => root.Active && !_ground.Contains(root.Name) && root.Get<Canvas>() is { InWorld: false }).SelectMany(static root => root.Children)
            .SelectMany(static child => child.Name is nameof(BottomPanel) or nameof(HelperSmall) or "LeftBottomMenu" ? child.Children : [child])
            .GroupBy(static child => child.Get<EndPhaseButton>() is null ? child.Name : nameof(TimerBar)) // the button lies on it
            .Select(static thing => (thing.Key, thing.SelectMany(Parts).ToArray())).Where(static thing => thing.Item2.Length > 0);

    private static IEnumerable<Area> Parts(SceneObject at)
    {
        // Leaving here drops the children too, so whatever lies in an inactive or faded parent is
        // not measured.
        if (!at.Active || _ground.Contains(at.Name) || at.Get<Group>() is { Opacity: <= Seen }) yield break;
        if (at.Get<Portrait>() is not null) yield return at.Parent!.Rect().InWindow; // the air around a figure is no part of it
        else if (at.Components.OfType<Graphic>().Any(static graphic => graphic is { Enabled: true, Colour.Opacity: > Seen } and not Label { ShownText: "" })) yield return at.Rect().InWindow;
        // Children are measured on their own, even where the parent draws nothing, because a child
        // may reach beyond its parent's rectangle.
        foreach (var child in at.Children)
            foreach (var part in Parts(child)) yield return part;
    }

    /// <summary>
    /// Areas meet when they overlap by more than Touch on both axes. If one ends at 100 and the
    /// other starts at 98, then 98 + 2 &lt; 100 is false and they pass; from 97 on the left they
    /// would meet.
    /// </summary>
    private static bool Meet(Area one, Area other) =>
        one.X + Touch < other.Right && other.X + Touch < one.Right && one.Y + Touch < other.Top && other.Y + Touch < one.Top;
}
