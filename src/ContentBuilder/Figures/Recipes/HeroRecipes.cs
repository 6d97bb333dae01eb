using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>The twelve bodies, their bare parts, and everything that is worn or held.</summary>
public static class HeroRecipes
{
    public static IEnumerable<IRecipe> All =>
    [
        .. Hero.All.Select(Body), .. Hero.All.SelectMany(hero => Outfitter.Slots.Select(slot => BarePart(hero, slot.Part, slot.Mesh))),
        .. Hero.All.Select(Skin), new FigureRecipe("characters/pedestal", Pedestal.Make), .. Suits(),
            .. Skins.HeldThings.SelectMany(thing => (IRecipe[])[Held(thing.Skin, true), Held(thing.Skin, false)]),
    ];

    private static FigureRecipe Body(Hero hero) => FigureRecipe.Of($"characters/{hero.Race}/{hero.Name}_characterbase", quality =>
    {
        Outfitter[] levels = [.. Levels(quality).Select(detail => new Outfitter(hero, detail))];
        // Comes first: a face moves the bones of its body's eyes and brows to where it has them.
        FigurePart[] faces = [.. levels.Select(level => Part(level.Face(), BodyMesh(hero, "face"), MaterialData.Plain, hero))];
        var body = levels[0].Body;
        var clips = HeroMotion.Bake(new PoseSolver(body), HeroMotion.Stances);
        return new(hero.Name, faces)
        {
            Skeleton = body.Skeleton.Data(), Clips = clips, Animator = HeroAnimator.Make("hero", clips),
            Capsule = body.Capsule, Size = body.Scale, Face = body.Face(), Hanging = Tracks.Hanging,
        };
    });

    private static FigureRecipe BarePart(Hero hero, string part, string mesh) =>
        FigureRecipe.ToWear($"characters/{hero.Race}/parts/{hero.Race}_{part}_{hero.Gender}", quality =>
        Levels(quality).Select(detail => Part(new Outfitter(hero, detail).Bare(part), BodyMesh(hero, mesh), MaterialData.Plain, hero)));

    /// <summary>Bare meshes have their colours in their corners, so one plain material serves all.</summary>
    private static FigureRecipe Skin(Hero hero) => new($"dfmaterials/defmat_{hero.Name}", (to, _) =>
    {
        foreach (var (_, mesh, _, _) in Outfitter.Slots)
            to.Add($"assets/assetbundlesources/default_materials/{hero.Race}/{hero.Gender}/{mesh}_0001_diffuse.mat", AssetType.Material, MaterialData.Plain.ToBytes());
    });

    private static IEnumerable<FigureRecipe> Suits() =>
        from slot in Outfitter.Slots
        from skin in Skins.OfKind(slot.Skins)
        from fitting in Hero.All.GroupBy(hero => slot.Part == "head" ? $"{hero.Gender}_{hero.Race}" : hero.Gender)
        select FigureRecipe.ToWear($"things/{slot.Folder}/{skin}_{fitting.Key}", quality =>
            from hero in fitting from detail in Levels(quality) from part in Worn(hero, detail, skin, slot.Mesh) select part);

    private static IEnumerable<FigurePart> Worn(Hero hero, Detail detail, string skin, string mesh)
    {
        var (thing, body) = new Outfitter(hero, detail).Worn(skin);
        if (body != null) yield return Part(body, BodyMesh(hero, mesh), MaterialData.Plain, hero, thing);
        yield return Part(thing, skin, Dyed(skin), hero);
    }

    /// <summary>Held things are made for a man's hand and lie around their own place; the body that holds them tells how large they are.</summary>
    private static FigureRecipe Held(string skin, bool left) => FigureRecipe.Of($"things/weapons/{skin}_{(left ? "left" : "right")}", quality =>
    {
        var body = new Body(new Build(), Detail.Near);
        // A bow is drawn with the right hand, whichever slot it lies in.
        var bone = left || skin.StartsWith("bow") ? Bone.LeftWeapon : Bone.RightWeapon;
        return new(skin, [.. Levels(quality).Select(detail =>
        {
            var thing = Skins.Held(new Weapons(new Body(new Build(), detail)), skin);
            if (bone == Bone.RightWeapon) thing = thing.Mirrored();
            return Part(thing.Move(p => p - body.Skeleton[bone]), skin, Dyed(skin), null);
        })]) { Skeleton = new([Skeleton.NameOf(bone)], [-1], [default]) };
    });

    private static Detail[] Levels(Quality quality) => quality == Quality.Final ? [Detail.Far, Detail.Near] : [Detail.Far];

    /// <summary>Meshes of the bare body are told apart from clothes by how their names begin.</summary>
    private static string BodyMesh(Hero hero, string mesh) => $"{mesh}_{(hero.Woman ? "w" : "m")}_0001";

    private static MaterialData Dyed(string skin)
    {
        Vector3[] colours = [.. Skins.ColoursOf(skin).Split('|').Select(Figure.Linear)];
        return new("lit", colours[0], colours[1], colours[2]);
    }

    /// <summary>Thinned until a dressed figure has about 4,000 triangles in towns and fights, and 18,000 when it fills the screen.</summary>
    /// <param name="over">A shape that is always worn with it.</param>
    private static FigurePart Part(Shape shape, string name, MaterialData material, Hero? hero, Shape? over = null)
    {
        bool fine = !shape.Detail.Coarse;
        if (hero != null) shape = shape.WithoutHidden(FigureMerge.Near * new Body(hero.Build, shape.Detail).Scale, over);
        return new(shape.Thinned((int)(shape.Indices.Count / 3 * (fine ? 0.7f : 0.43f))).Mesh(name), material, hero?.Name ?? "", fine);
    }
}
