using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>People and monsters: figures that never change their clothes, whole in one package each.</summary>
public static class BotRecipes
{
    /// <summary>In towns and fights, and for close looks: in a small room, or when a hero studies his foe.</summary>
    private static readonly (Detail Detail, int Triangles)[] Levels = [(Detail.Far, 4000), (new(0.75f), 12000)];

    /// <summary>
    /// People who talk are seen from near: lips and lids need their triangles. In a room these people stand twice as tall as in a town, where
    /// fewer would tear holes into their clothes.
    /// </summary>
    private static readonly (Detail Detail, int Triangles)[] TalkingLevels = [(new(0.5f), 7000), (Detail.Near, 32000)];

    public static IEnumerable<IRecipe> All =>
    [
        .. People.Townsfolk.Select(person => FigureRecipe.Of("bots/" + person.Key, _ => Townsman(person.Key, person.Value))),
        .. People.Heroes.Select(hero => FigureRecipe.Of("bots/" + hero.Key, _ => Fighter(hero.Key, hero.Value, TalkingLevels))),
        .. Bestiary.Walkers.Select(walker => FigureRecipe.Of("bots/" + walker.Key, _ => Fighter(walker.Key, walker.Value, Levels))),
        .. Bestiary.Wolves.Select(wolf => FigureRecipe.Of("bots/" + wolf.Key, _ => Wolf(wolf.Key, wolf.Value))),
    ];

    private static FigureData Townsman(string name, Func<Detail, Figure> make)
    {
        var figure = make(Detail.Far);
        return Whole(name, figure, make, TalkingLevels) with { Clips = HeroMotion.BakeTownsfolk(figure.Solver, figure.Idle), Animator = TownAnimator };
    }

    private static FigureData Fighter(string name, Func<Detail, Figure> make, (Detail Detail, int Triangles)[] levels)
    {
        var figure = make(Detail.Far);
        var clips = HeroMotion.Bake(figure.Solver, new Dictionary<int, Pose> { [0] = figure.Idle });
        return Whole(name, figure, make, levels) with { Clips = clips, Animator = HeroAnimator.Make(name, clips) };
    }

    private static FigureData Whole(string name, Figure figure, Func<Detail, Figure> make, (Detail Detail, int Triangles)[] levels) =>
        new(name, [.. levels.SelectMany(level => Parts(name, Dyed(make(level.Detail)).Thinned(level.Triangles)))])
        {
            Skeleton = figure.Body.Skeleton.Data(), Capsule = figure.Body.Capsule, Size = figure.Body.Scale, Face = figure.Body.Face(), Hanging = Tracks.Hanging,
        };

    private static Shape Dyed(Figure figure) => figure.Merge().Dyed(figure.Tints);

    private static FigureData Wolf(string name, WolfLook look)
    {
        var solver = new WolfSolver(look.Size);
        var clips = WolfMotion.Bake(solver);
        var wolf = new FigureData(name, [.. Levels.SelectMany(level => Parts(name, new Wolf(look, level.Detail).Make().Thinned(level.Triangles)))])
        {
            Skeleton = solver.Rest.Data(solver.ParentOf), Clips = clips, Animator = HeroAnimator.Make(name, clips),
                Capsule = new(1.9f * look.Size, 0.34f * look.Size, true), Size = look.Size,
        };
        return look.Saddle ? Saddled(wolf, new Wolf(look, Detail.Far).Seat) : wolf;
    }

    /// <summary>Riders are set onto an object named "saddle" and turned a quarter to the right, so it looks to the left.</summary>
    private static FigureData Saddled(FigureData mount, Vector3 seat)
    {
        var (bones, left) = (mount.Skeleton!, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2));
        return mount with
        {
            Skeleton = new([.. bones.Names, "saddle"], [.. bones.Parents, (int)Bone.Spine], [.. bones.Rest, seat]),
            Clips = [.. mount.Clips.Select(clip => clip with { Turns = Array.ConvertAll(clip.Turns, frame => (Quaternion[])[.. frame, left]) })],
        };
    }

    /// <summary>Weapons are parts of their own, so that a fight can hide and throw them.</summary>
    private static IEnumerable<FigurePart> Parts(string name, Shape whole)
    {
        Shape Of(Bone? hand) => whole.Only((corner, _, _) => Held(whole.Vertices[corner]) == hand);
        (string Name, Shape Shape)[] parts = [(name, Of(null)), ("weapon_l", Of(Bone.LeftWeapon)), ("weapon_r", Of(Bone.RightWeapon))];
        return parts.Where(part => part.Shape.Indices.Count > 0)
            .Select(part => new FigurePart(part.Shape.Mesh(part.Name), MaterialData.Plain, Fine: !whole.Detail.Coarse));
    }

    private static Bone? Held(Vertex v) => v.Bones.ShareOf(Bone.LeftWeapon) > 0.5f ? Bone.LeftWeapon : v.Bones.ShareOf(Bone.RightWeapon) > 0.5f ? Bone.RightWeapon : null;

    private static readonly AnimatorData TownAnimator = new("townsman", [new("greet", ParameterKind.Trigger), new("talk", ParameterKind.Switch)],
        [new("idle", "idle_0", "idle"), new("greet", "greet"), new("talk", "talk", "idle")],
        [
            new(["idle", "talk"], "greet", 0.2f, false, [new("greet", Comparison.Is, 1)]), new(["idle"], "talk", 0.3f, false, [new("talk", Comparison.Is, 1)]),
            new(["talk"], "idle", 0.3f, false, [new("talk", Comparison.Is, 0)]), new(["greet"], "idle", 0.2f, true, []),
        ]);
}
