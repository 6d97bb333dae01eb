using Ostrel.Engine.Space;

namespace Ostrel.Client.World;

/// <summary>Puts clothes on bodies and builds what can be seen of a character. The packages must have been read.</summary>
public sealed class CharacterModels
{
    /// <summary>How names of bare meshes begin. All others are clothes, which have colours of their own.</summary>
    private static readonly string[] BodyPartMeshes = ["arm_", "body_", "feet_", "hands_", "head_", "legs_"];

    /// <summary>Parts of a dressed figure that fit one another, by all that it wears: another colour needs no new ones.</summary>
    private readonly Dictionary<string, Lazy<FigurePart[][]>> _dressed = [];

    [Dependency] public Stage Stage { get; init; } = null!;
    [Dependency] public Background Background { get; init; } = null!;
    [Dependency] public CharacterPackages Packages { get; init; } = null!;
    [Dependency] public CharacterDefaultMaterialsManager CharacterDefaultMaterialsManager { get; init; } = null!;
    [Dependency] public ThingRecolorDatabase Recolors { get; init; } = null!;

    /// <summary>Works out, beside the game, what of the clothes and the body can be seen, and the light in their folds.</summary>
    public Task Dress(AbstractCharacter character, FigureData body)
    {
        if (character is not PlayerCharacter { HasOwnFigure: false } player) return Task.CompletedTask;
        var key = KeyOf(player);
        if (!_dressed.TryGetValue(key, out var dressed)) _dressed[key] = dressed = new(Merged(player, body));
        return dressed.IsValueCreated ? Task.CompletedTask : Background.Run(() => _ = dressed.Value);
    }

    /// <summary>A finished model. A hero must be dressed by now.</summary>
    public SceneObject Build(AbstractCharacter character, FigureData body)
    {
        var wearer = character as PlayerCharacter;
        var model = FigureBuilder.Build(Stage, wearer is { HasOwnFigure: false } ? body with { Parts = [] } : body, fine: character.IsCloseUp);
        if (wearer is { HasOwnFigure: true }) Arm(wearer, model);
        else if (wearer is not null) Finish(wearer, body, model);
        model.Add<CharacterMover>();
        if (model.FindInTree(ShadowMover.SHADOW_PARENT_BONE) is not null) Stage.Prefabs().Make<ShadowMover>(ShadowMover.Template, model);
        return model;
    }

    public void Clear()
    {
        _dressed.Clear();
        CharacterDefaultMaterialsManager.Clear();
    }

    /// <summary>All that is worn and could be read.</summary>
    private IEnumerable<(BodyPart Part, FigureData Data)> Worn(PlayerCharacter player) =>
        from part in player.BodyParts where !part.IsHeld let data = Packages.Find(part.Package) where data is not null select (part, data);

    private string KeyOf(PlayerCharacter player) =>
        string.Join('|', Worn(player).Select(worn => worn.Part.Package).Prepend($"{player.AssetBundlePath}{player.IsCloseUp}"));

    private Func<FigurePart[][]> Merged(PlayerCharacter player, FigureData body)
    {
        var (fine, worn) = (player.IsCloseUp, Worn(player).Select(worn => worn.Data).ToArray());
        return () =>
        {
            var merged = new Queue<FigurePart>(body.Dressed(worn, fine));
            return [.. worn.Prepend(body).Select(thing => thing.For(body.Name, fine).Select(_ => merged.Dequeue()).ToArray())];
        };
    }

    private void Finish(PlayerCharacter player, FigureData body, SceneObject model)
    {
        var dressed = _dressed[KeyOf(player)].Value;
        var layers = dressed[0].Select(part => new Layer(part.Mesh, new(part.Material))).ToList();
        foreach (var (i, (part, _)) in Worn(player).Index())
        {
            var colours = Recolors.GetColors(part.Package, player.GetThingId(part.Slot));
            layers.AddRange(dressed[i + 1].Select(piece => new Layer(piece.Mesh, MaterialOf(piece, player, colours))));
        }
        model.Get<FigureDrawer>()!.Dress([.. layers]);
        foreach (var part in player.BodyParts)
            if (part.Weapon is { } weapon && Packages.Find(part.Package) is { } thing) weapon.WeaponGameObjects = Hold(model, thing, body, player, part);
    }

    /// <summary>For figures whose weapons are parts of the model.</summary>
    private static void Arm(PlayerCharacter hero, SceneObject model)
    {
        foreach (var (weapon, part) in new[] { (hero.LeftHandWeapon, "weapon_l"), (hero.RightHandWeapon, "weapon_r") })
            if (model.FindInTree(part) is { } held) weapon?.WeaponGameObjects = [held];
    }

    private SceneObject[] Hold(SceneObject model, FigureData thing, FigureData body, PlayerCharacter player, BodyPart part)
    {
        var held = FigureBuilder.Hold(model, thing, body.Size, player.IsCloseUp);
        if (Recolors.GetColors(part.Package, player.GetThingId(part.Slot)) is { } colours)
            foreach (var piece in held) Paint(piece.Get<MeshDrawer>()!.Material, colours);
        return held;
    }

    private Material MaterialOf(FigurePart part, PlayerCharacter player, ThingRecolorRow? colours)
    {
        if (BodyPartMeshes.Any(name => part.Mesh.Name.StartsWith(name, StringComparison.Ordinal))
            && CharacterDefaultMaterialsManager.FindFor(part.Mesh.Name, (ERaces)player.Race, player.Gender) is { } skin) return skin;
        return Paint(new(part.Material), colours);
    }

    private static Material Paint(Material material, ThingRecolorRow? colours)
    {
        if (colours is not null) (material.First, material.Second, material.Third) = (colours.Color1, colours.Color2, colours.Color3);
        return material;
    }
}
