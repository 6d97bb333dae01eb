/*
 * Checks the figures that the content builder makes: merging body parts and clothes into one
 * skeleton, hair under a helmet, baked movements and the animator made from them. The merge tests
 * compare meshes before and after FigureMerge. The movement tests bake clips with a solver, then
 * either work out the joints again from the baked numbers or look up the names by which states,
 * changes, parameters and clips refer to each other.
 */
using Ostrel.ContentBuilder.Figures;
using Ostrel.Engine.Space;
using Body = Ostrel.ContentBuilder.Figures.Body;

namespace Ostrel.Tests.Content.World;

public class FigureTests
{
    static readonly Hero Orc = Hero.All.Single(hero => hero.Name == "orc_man");

    [Fact]
    public void Merged_parts_keep_their_bones_wherever_the_body_counts_them()
    {
        var skeleton = new SkeletonData(["root", "knee", "toe"], [-1, 0, 1], [default, Vector3.UnitY, Vector3.UnitZ]);
        // Each byte of Bones is an index into the mesh's own bone list, lowest first, and the
        // weights 0xbf and 0x40 add up to 255. With x * x as the third coordinate the points don't
        // lie in one line, so the triangle has an area.
        MeshVertex At(float x, uint bones) => new() { Position = new(x, 0, x * x), Normal = 127, Bones = bones, Weights = 0x000040bf };
        var boot = new MeshData("boot", [At(0, 0x0001), At(1, 0x0100), At(2, 0x0001)], [0, 1, 2]) { Bones = ["toe", "knee"] };
        var hat = new MeshData("hat", [At(5, 0), At(6, 0), At(7, 0)], [2, 1, 0]) { Bones = ["ear"] };

        var merged = FigureMerge.Merge(skeleton, [new(boot, MaterialData.Plain), new(hat, MaterialData.Plain)]);

        Assert.All(merged, part => Assert.Equal(skeleton.Names, part.Mesh.Bones));
        // The boot counts toe as 0 and knee as 1, the skeleton knee as 1 and toe as 2. So 0x0001,
        // knee then toe, becomes 0x0201, and 0x0100 becomes 0x0102.
        Assert.Equal([0x0201u, 0x0102u, 0x0201u], merged[0].Mesh.Vertices.Select(v => v.Bones & 0xffff));
        Assert.All(merged[1].Mesh.Vertices, v => Assert.Equal(0u, v.Bones & 0xff)); // a body without ears wears it at the root
    }

    [Fact]
    public void Skin_under_armour_is_left_out_and_what_shows_stays()
    {
        var outfitter = new Outfitter(Orc, Detail.Far);
        FigurePart Part(Shape shape, string name) => new(shape.Mesh(name), MaterialData.Plain);
        var body = new Body(Orc.Build, Detail.Far);
        var arms = Part(outfitter.Bare("arms"), "arms");
        var hands = Part(outfitter.Bare("hands"), "hands");

        var merged = FigureMerge.Merge(body.Skeleton.Data(), [arms, hands, Part(outfitter.Worn("armor_0041").Thing, "armour")], body.Scale);

        // Merged parts keep the order in which they were given, so 0 is the arms and 1 the hands.
        // At least half of the arms must vanish under the armour, while the hands lose nothing.
        Assert.InRange(merged[0].Mesh.Triangles.Length, 0, arms.Mesh.Triangles.Length / 2);
        Assert.Equal(hands.Mesh.Triangles.Length, merged[1].Mesh.Triangles.Length);
    }

    [Fact]
    public void A_beard_hangs_as_long_under_a_helmet()
    {
        var gnome = new Outfitter(Hero.All.Single(static hero => hero.Name == "gnome_man"), Detail.Far);
        // The lowest point of the head without a helmet is compared with that of what the helmet
        // leaves of it.
        Assert.Equal(Lowest(gnome.Bare("head")), Lowest(gnome.Worn("helm_0041").Body!), 0.001f);

        static float Lowest(Shape hair) => hair.Vertices.Min(static vertex => vertex.Position.Y);
    }

    [Fact]
    public void Baked_movements_put_every_joint_where_the_stance_had_it()
    {
        var figure = new Figure(Detail.Far, Orc.Build, Orc.Head);
        var rest = figure.Body.Skeleton.Data();
        foreach (var clip in HeroMotion.Bake(figure.Solver, HeroMotion.Stances).Where(clip => clip.Name is "run" or "cleave" or "death"))
        {
            int last = clip.Turns.Length - 1;
            var source = clip.Name switch { "run" => Clips.Run, "cleave" => Clips.Cleave, _ => Clips.Death };
            // The frames are spread evenly from 0 to the clip's length, so frame last - 1 lies at
            // (last - 1) / last of it. With 11 frames last is 10, and the stance is taken at nine
            // tenths.
            figure.Solver.Solve(source.At(clip.Length * (last - 1) / last));
            var (turns, places) = (new Quaternion[rest.Names.Length], new Vector3[rest.Names.Length]);
            for (int i = 0; i < turns.Length; i++)
            {
                int parent = rest.Parents[i];
                // Baked turns are relative to the parent, so they are multiplied down from the
                // root. This needs every parent to stand before its children in the list.
                turns[i] = parent < 0 ? clip.Turns[last - 1][i] : turns[parent] * clip.Turns[last - 1][i];
                // A joint lies where its parent is, plus their distance at rest turned as the
                // parent is turned. Only the root has a baked place.
                places[i] = parent < 0 ? clip.Roots[last - 1] : places[parent] + Vector3.Transform(rest.Rest[i] - rest.Rest[parent], turns[parent]);
                if ((Bone)i is not (Bone.LeftBrow or Bone.RightBrow)) Assert.True(Vector3.Distance(figure.Solver.PlaceOf((Bone)i), places[i]) < 0.002f, $"{clip.Name}: {(Bone)i}");
            }
        }
    }

    [Fact]
    public void Every_fighter_has_a_clip_for_each_state_and_every_blow_lands()
    {
        // A blow counts as landed if its clip has at least one of these events.
        string[] landing = ["startWound", "startShoot", "startMove", "arrowHide"];
        var hero = HeroMotion.Bake(new Figure(Detail.Far, Orc.Build, Orc.Head).Solver, HeroMotion.Stances);
        foreach (var clips in (ClipData[][])[hero, WolfMotion.Bake(new WolfSolver())])
        {
            var animator = HeroAnimator.Make("fighter", clips);
            string[] states = [.. animator.States.Select(state => state.Name)];
            // Except leaves the names that nothing answers to, so a failure shows which ones are
            // missing.
            Assert.Equal([], animator.States.Select(state => state.Clip).Except(clips.Select(clip => clip.Name)));
            // Both ends of a change must be existing states.
            Assert.Equal([], animator.Changes.SelectMany(change => change.From.Append(change.To)).Except(states));
            Assert.Equal([], animator.Changes.SelectMany(change => change.When.Select(when => when.Parameter)).Except(animator.Parameters.Select(parameter => parameter.Name)));
            foreach (var blow in animator.States.Where(state => state.Name.StartsWith("attack") || state.Name.StartsWith("cast")))
                Assert.Contains(clips.Single(clip => clip.Name == blow.Clip).Events, e => landing.Contains(e.Name));
        }
    }
}
