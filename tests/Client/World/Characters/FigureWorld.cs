/*
 * Builds a running client whose packages are written by the tests themselves, so characters can be
 * loaded, dressed and animated without real content. The constructor starts the client, writes
 * sounds and the human bodies of both genders, and listens to the wear engine. Tests then add
 * clothes and weapons with Sew and Forge before a hero asks for them, and create heroes with Hero,
 * Standing or Known. Loading goes on only while the client is turned. What the engine reports is
 * gathered in Told, in the order of its events.
 */
using Ostrel.Client;
using Ostrel.Client.World;
using Ostrel.Engine.Packages;
using Ostrel.Engine.Space;

namespace Ostrel.Tests.Figures;

/// <summary>A client in a world of tiny figures: each piece is one triangle of its own name.</summary>
internal sealed class FigureWorld : IDisposable
{
    /// <summary>
    /// The numbers are the parents: -1 marks the root, and both weapon bones hang on bone 0, the
    /// hips.
    /// </summary>
    private static readonly SkeletonData Skeleton = new(["Female_Hips_Anim", "Female_LeftHand_weapon", "Female_RightHand_weapon"], [-1, 0, 0], [Vector3.UnitY, new(1, 1, 0), new(-1, 1, 0)]);

    /// <summary>
    /// Only the stances 0 and 3 have a state, so a test that looks at the state must use one of
    /// these. Death can be entered from the other three states, and the way back to idle_0 opens
    /// only when death and run are both off.
    /// </summary>
    private static readonly AnimatorData Animator = new("hero",
        [new("idle", ParameterKind.Number), .. ((string[])["death", "run", "turn_left", "turn_right"]).Select(name => new AnimatorParameter(name, ParameterKind.Switch)), new("ability4", ParameterKind.Trigger)],
        [new("idle_0", ""), new("idle_3", ""), new("run", ""), new("death", "death")],
        [
            new(["idle_0"], "idle_3", 0, false, [new("idle", Comparison.Is, 3)]), new(["idle_0", "idle_3"], "run", 0, false, [new("run", Comparison.Is, 1)]),
            new(["idle_0", "idle_3", "run"], "death", 0, false, [new("death", Comparison.Is, 1)]), new(["death", "run"], "idle_0", 0, false, [new("death", Comparison.Is, 0), new("run", Comparison.Is, 0)]),
        ]);

    /// <summary>
    /// Raised before use, so the first hero of a world has id 1; tests compare texts such as
    /// "loaded 1".
    /// </summary>
    private int _lastId;

    public FigureWorld()
    {
        // The client must run before anything is written, since the paths come from it and filling
        // a table needs its frames.
        Client.Start();
        WriteSounds();
        foreach (var gender in new[] { "man", "woman" })
        {
            // The base carries the face, the skeleton and the animator, and the other pieces are
            // put on it. The clip has eleven frames of turns and eleven of shifts; keep both
            // lengths alike.
            Write($"characters/human/human_{gender}_characterbase", new($"human_{gender}", [Piece("face_m_0001")])
            {
                Skeleton = Skeleton, Animator = Animator, Capsule = new(1.8f, 0.3f), Clips = [new("death", 10, false, Still(11), new Vector3[11], [new(0.5f, "fallDown")])],
            });
            // Package and mesh are named differently for some parts, such as arms and arm or feets
            // and feet, so both names are listed.
            foreach (var (part, mesh) in new[] { ("head", "head"), ("body", "body"), ("hands", "hands"), ("arms", "arm"), ("legs", "legs"), ("feets", "feet") })
                Write($"characters/human/parts/human_{part}_{gender}", new(part, [Piece($"{mesh}_m_0001")]));
        }
        // These listeners are attached before those of a test, so an event is already in Told when
        // the test's own listener runs.
        Engine.OnCharacterLoaded += character => Told.Add($"loaded {character.UserId}");
        Engine.OnRecreateCharacter += character => Told.Add($"dressed {character.UserId}");
        Engine.OnCharacterNotLoaded += character => Told.Add($"missing {character.UserId}");
    }

    public TestClient Client { get; } = new(null, new CharactersFeature());
    public CharacterWearEngine Engine => Client.Get<CharacterWearEngine>();
    public List<string> Told { get; } = [];

    /// <summary>Something to wear, with colours of its own.</summary>
    public FigureWorld Sew(string package, string? mesh = null) => Write(package, new(package, [Piece(mesh ?? package.Split('/')[^1])]));

    /// <summary>
    /// Writes a weapon with a skeleton of a single bone, named like the bone of the hand that holds
    /// it. Any hand but "left" gets the right bone, while the package name takes the word as it is.
    /// </summary>
    public FigureWorld Forge(string skin, string hand)
    {
        var bone = hand == "left" ? "Female_LeftHand_weapon" : "Female_RightHand_weapon";
        return Write($"things/weapons/{skin}_{hand}", new(skin, [new(Triangle(skin) with { Bones = [bone] }, MaterialData.Plain)]) { Skeleton = new([bone], [-1], [default]) });
    }

    /// <summary>
    /// Returns at once; a model that still has to be loaded appears only in later frames. Use
    /// Standing where the model is needed.
    /// </summary>
    public PlayerCharacter Hero(params InventorySlotMessage[] wear)
    {
        var hero = new PlayerCharacter(Client.Stage, ++_lastId, $"hero{_lastId}", 0, EGender.MALE, ERaces.RACE_HUMAN, 1, "");
        Engine.AddCharacter(hero, EPriority.HIGH, wear);
        return hero;
    }

    /// <summary>A hero from the table of people, whose figure has its own weapon.</summary>
    public PlayerCharacter Known(string name, params InventorySlotMessage[] wear)
    {
        // A separate part on the bone of the right hand, so that it can be told apart from the
        // body, which is bound to the hips and the left hand.
        FigurePart weapon = new(Triangle("weapon_r") with { Bones = ["Female_RightHand_weapon"] }, MaterialData.Plain);
        Write($"bots/{name}", new(name, [new(Triangle(name) with { Bones = ["Female_Hips_Anim", "Female_LeftHand_weapon"] }, MaterialData.Plain), weapon]) { Skeleton = Skeleton, Animator = Animator, Clips = [new("death", 10, false, Still(11), new Vector3[11], [])] });
        // The row has to be there before the hero is made and added, because his name alone leads
        // to this figure.
        InitializeTable(Client.Get<PeopleDatabase>(), $$"""{"face":"{{name}}","figure":"{{name}}"}""");
        var hero = new PlayerCharacter(Client.Stage, ++_lastId, name, 0, EGender.MALE, ERaces.RACE_HUMAN, 1, name);
        Engine.AddCharacter(hero, EPriority.HIGH, wear);
        Client.Until(() => hero.Initialized).Turn();
        return hero;
    }

    /// <summary>A hero who stands already.</summary>
    public PlayerCharacter Standing(params InventorySlotMessage[] wear)
    {
        var hero = Hero(wear);
        Client.Until(() => hero.Initialized).Turn();
        return hero;
    }

    /// <summary>
    /// A missing subtype stays null and does not become the kind with the number 0.
    /// </summary>
    public static InventorySlotMessage Thing(SlotType slot, string skin, int thingId = 0, EThingSubType? subtype = null) => new((int)slot, skin, thingId) { Subtype = (int?)subtype };

    /// <summary>
    /// Gives the mesh names in the order of the layers, which tests compare as well. The character
    /// must have its model already, or this throws.
    /// </summary>
    public static string[] Meshes(AbstractCharacter character) => [.. character.GameObject!.Get<FigureDrawer>()!.Layers.Select(layer => layer.Mesh.Name)];

    public void Dispose() => Client.Dispose();

    /// <summary>
    /// Writes the figure as the main asset of its package and returns the world, so that calls can
    /// be chained.
    /// </summary>
    public FigureWorld Write(string package, FigureData figure)
    {
        TestContent.WritePackage(PathOf(package), to =>
        {
            to.Main = "figure";
            to.Add("figure", AssetType.Figure, figure.ToBytes());
        });
        return this;
    }

    /// <summary>Ten seconds of nothing for steps and falls.</summary>
    private void WriteSounds()
    {
        byte[] silence = [.. "qoaf"u8, 0, 0, 0, 100, 1, 0, 0, 10];
        TestContent.WritePackage(PathOf("sounds/combat"), to =>
        {
            foreach (var name in new[] { "steps_default", "death_default" }) to.Add($"assets/assetbundlesources/sounds/combat/{name}.mp3", AssetType.Sound, silence);
        });
        // No rows at all: the table counts as filled but is empty.
        InitializeTable(Client.Get<RaceDatabase>(), "");
    }

    /// <summary>Fills a table of the game with these rows.</summary>
    public void InitializeTable(IDatabaseInitializator table, string rows)
    {
        // The rows are put between the brackets of a JSON list, so several need commas between
        // them and an empty text gives an empty list. The package name is the same for each table,
        // so a table must be loaded before the next one is written.
        TestContent.WritePackage(PathOf("table"), to => to.Add(table.GetAssetName(), AssetType.Table, System.Text.Encoding.UTF8.GetBytes($$"""{"Lines":[{{rows}}]}""")));
        var batch = Client.Get<AssetLoader>().LoadAssets([new("table.assetbundle", EAssetType.Asset, table.GetAssetName())], null);
        // Turns the client until the load is over, so the table is ready when the method returns.
        Client.Until(() => batch.IsOver);
        table.InitializeDatabase(batch.Assets[0]);
    }

    private string PathOf(string package) => Client.Get<FileLocationConsts>().GetSystemAssetBundlePath(package + ".assetbundle")!;

    private static FigurePart Piece(string name) => new(Triangle(name), MaterialData.Plain);

    private static MeshData Triangle(string name)
    {
        MeshVertex At(float x, float y) => new() { Position = new(x, y, name.Length), Normal = 127 << 16, Colour = uint.MaxValue, Surface = 1, Weights = 255 };
        // Bound to the hips unless the caller replaces the bones, as weapons and known figures do.
        return new(name, [At(0, 0), At(1, 0), At(0, 1)], [0, 1, 2]) { Bones = ["Female_Hips_Anim"] };
    }

    /// <summary>
    /// Three turns for each frame, one for each bone of Skeleton; a further bone would need a
    /// further turn here.
    /// </summary>
    private static Quaternion[][] Still(int frames) => [.. Enumerable.Range(0, frames).Select(_ => new[] { Quaternion.Identity, Quaternion.Identity, Quaternion.Identity })];
}
