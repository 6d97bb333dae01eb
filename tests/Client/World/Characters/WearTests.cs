/*
 * Follows the wear engine from a wish to the finished model: loading, changing clothes, missing
 * packages, removal and colours. Tests write the packages they need, give the engine a hero or new
 * wear, and turn the client until Told names the result. "loaded" stands for a first model,
 * "dressed" for a change of wear and "missing" for a body that could not be found. Some tests
 * deliberately turn no frame between the call and the check, which proves that the work was done
 * within the call.
 */
using Ostrel.Client;
using Ostrel.Client.Interface;
using Ostrel.Client.World;
using Ostrel.Engine.Space;
using static Ostrel.Tests.Figures.FigureWorld;

namespace Ostrel.Tests.Figures;

public sealed class WearTests : IDisposable
{
    private readonly FigureWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Heroes_who_are_added_together_all_stand()
    {
        var heroes = Enumerable.Range(0, 3).Select(_ => _world.Hero()).ToArray();
        _world.Client.Until(() => heroes.All(hero => hero.Initialized));
        // The reports must come in the order in which the heroes were added.
        Assert.Equal(["loaded 1", "loaded 2", "loaded 3"], _world.Told);
        // The face belongs to the base and comes first; the other pieces follow in a fixed order,
        // which is compared too.
        Assert.Equal(["face_m_0001", "head_m_0001", "arm_m_0001", "body_m_0001", "hands_m_0001", "legs_m_0001", "feet_m_0001"], Meshes(heroes[2]));
    }

    [Fact]
    public void Pieces_are_exchanged_in_one_frame_while_the_hero_goes_on_with_what_he_does()
    {
        _world.Sew("things/armors/armor_1_man").Sew("things/boots/boots_1_man").Forge("bow_1", "right");
        var hero = _world.Standing(Thing(SlotType.ARMORSLOT, "armor_1"));
        hero.CharacterAnimator!.Set("run", true);
        _world.Client.Turn();

        // The new list replaces the old one completely: the armour is not in it and so comes off.
        // The blanks around the name of the boots have to be ignored.
        _world.Engine.UpdateWear(hero.UserId, [Thing(SlotType.BOOTSLOT, " boots_1 "), Thing(SlotType.RIGHTHANDSLOT, "bow_1", 0, EThingSubType.BOW)], EPriority.HIGH, onlyWeapon: false);
        for (var frame = 0; !_world.Told.Contains("dressed 1"); frame++)
        {
            Assert.True(frame < 50);
            // Until the change is reported he wears the old armour, so he is never seen half
            // dressed.
            Assert.Contains("armor_1_man", Meshes(hero));
            _world.Client.Turn();
            // After each frame exactly one active figure hangs on the parent: with two the old and
            // the new model would overlap, with none the hero would flicker.
            Assert.Single(hero.GameObject!.Parent!.Children, child => child.Active && child.Get<FigureDrawer>() is not null);
        }
        // The bare body is back in place of the armour, and the boots have taken the place of the
        // feet.
        Assert.Equal(["face_m_0001", "head_m_0001", "arm_m_0001", "body_m_0001", "hands_m_0001", "legs_m_0001", "boots_1_man"], Meshes(hero));
        // The running goes on in the new model, the bow has brought stance 3, and the weapon hangs
        // on the bone of the right hand.
        Assert.Equal(("run", 3, "Female_RightHand_weapon"), (hero.CharacterAnimator!.State, hero.CharacterAnimator.Get("idle"), hero.RightHandWeapon!.DefaultGameObject!.Parent!.Name));
    }

    [Fact]
    public void What_is_known_already_is_put_on_within_the_call()
    {
        _world.Sew("things/armors/armor_1_man");
        var hero = _world.Standing(Thing(SlotType.ARMORSLOT, "armor_1"));
        // The armour was loaded for the first model, so nothing has to be fetched and "dressed 1"
        // is told without a frame in between.
        _world.Engine.UpdateWear(hero.UserId, [Thing(SlotType.ARMORSLOT, "armor_1")], EPriority.HIGH, onlyWeapon: false);
        Assert.Equal(["loaded 1", "dressed 1"], _world.Told);
    }

    [Fact]
    public void Whoever_was_prepared_stands_within_the_call()
    {
        _world.Sew("things/armors/armor_1_man");
        var twin = new PlayerCharacter(_world.Client.Stage, 99, "", 0, EGender.MALE, ERaces.RACE_HUMAN, 1, "");
        // The twin must be dressed before Prepare, which takes no wear of its own and goes by what
        // he has on.
        twin.Wear([Thing(SlotType.ARMORSLOT, "armor_1")]);
        var preparing = _world.Client.Stage.Prefabs().Run(_world.Engine.Prepare(twin, EPriority.LOW));
        _world.Client.Until(() => !preparing.IsRunning);
        // Preparing only loads the packages; the twin himself gets no model.
        Assert.False(twin.Initialized);
        // Meshes needs a finished model and no frame is turned after the hero is added, so this
        // throws or fails if anything still has to be loaded.
        Assert.Contains("armor_1_man", Meshes(_world.Hero(Thing(SlotType.ARMORSLOT, "armor_1"))));
    }

    [Fact]
    public void A_missing_piece_leaves_the_rest_standing_and_is_looked_for_again()
    {
        // The package of this helmet is not written yet. The ending _man_human comes from the
        // gender and race of the hero.
        var hero = _world.Standing(Thing(SlotType.HELMETSLOT, "helm_1"));
        _world.Client.ExpectError("helm_1_man_human");
        // Neither the helmet nor the bare head is there: a missing piece leaves a gap and is not
        // replaced by the part of the body.
        Assert.Equal(["face_m_0001", "arm_m_0001", "body_m_0001", "hands_m_0001", "legs_m_0001", "feet_m_0001"], Meshes(hero));

        _world.Sew("things/helms/helm_1_man_human");
        // A second hero asks for the same helmet and gets it, so the failure must not be
        // remembered.
        Assert.Contains("helm_1_man_human", Meshes(_world.Standing(Thing(SlotType.HELMETSLOT, "helm_1"))));
    }

    [Fact]
    public void Of_two_wishes_the_last_counts_even_while_the_first_is_on_its_way()
    {
        _world.Sew("things/armors/armor_1_man").Sew("things/armors/armor_2_man");
        var hero = _world.Hero(Thing(SlotType.ARMORSLOT, "armor_1"));
        // No frame has passed, so the first wish is still open. The new one joins the first load,
        // and that is why only "loaded 1" is told and no "dressed 1".
        _world.Engine.UpdateWear(hero.UserId, [Thing(SlotType.ARMORSLOT, "armor_2")], EPriority.NORMAL, onlyWeapon: false);
        // The twenty further frames give a late answer to the first wish the time to show itself.
        _world.Client.Until(() => hero.Initialized).Turn(20);
        Assert.Contains("armor_2_man", Meshes(hero));
        Assert.Equal(["loaded 1"], _world.Told);
    }

    [Fact]
    public void Who_listens_may_dress_the_hero_at_once()
    {
        _world.Sew("things/armors/armor_1_man");
        // Calls the engine from within its own event, so the hero must be complete in its books
        // before it tells of him. Dressing is told by another event, so the listener does not call
        // itself again.
        _world.Engine.OnCharacterLoaded += hero => _world.Engine.UpdateWear(hero.UserId, [Thing(SlotType.ARMORSLOT, "armor_1")], EPriority.HIGH, onlyWeapon: false);
        var hero = _world.Hero();
        _world.Client.Until(() => _world.Told.Contains("dressed 1"));
        Assert.Contains("armor_1_man", Meshes(hero));
    }

    [Fact]
    public void Nobody_appears_who_was_sent_away_or_forgotten_meanwhile()
    {
        var (gone, forgotten) = (_world.Hero(), _world.Hero());
        // One hero is taken out by himself, the other by clearing the engine, both while their
        // packages are still on the way. Neither may appear later, nor be reported as missing.
        _world.Engine.RemoveCharacter(gone);
        _world.Engine.Clear();
        _world.Client.Turn(30);
        Assert.Equal((false, false), (gone.Initialized, forgotten.Initialized));
        Assert.Empty(_world.Told);
    }

    [Fact]
    public void A_body_that_is_missing_is_told()
    {
        // Nobody writes this package. Unlike a missing helmet, a missing body leaves nothing to
        // show, so the engine reports the character as not loaded.
        _world.Engine.AddCharacter(new BotCharacter(_world.Client.Stage, 9, 0, EGender.MALE, 31, "bots/nobody.assetbundle", 1), EPriority.NORMAL);
        _world.Client.Until(() => _world.Told.Contains("missing 9"));
        _world.Client.ExpectError("There is no such package");
        _world.Client.ExpectError("There is no body");
    }

    [Fact]
    public void One_thing_is_worn_in_many_colours()
    {
        _world.Sew("things/armors/armor_1_man").Sew("things/armors/h347_man");
        // Id 5 stands here twice and the first row counts. A text that is no colour gives black,
        // the zero vector.
        _world.InitializeTable(_world.Client.Get<ThingRecolorDatabase>(),
            """{"id":5,"color1":"#FF0000","color2":"#00FF00","color3":"no colour"},{"id":5,"color1":"#0000FF"},{"id":0,"color1":"#0000FF"}""");

        Assert.Equal((Vector3.UnitX, Vector3.UnitY, Vector3.Zero), ColoursOf("armor_1", 5));
        // Thing 0 stays white although the table has a row for it, and so does thing 6, which has
        // none.
        Assert.Equal((Vector3.One, Vector3.One, Vector3.One), ColoursOf("armor_1", 0));
        Assert.Equal((Vector3.One, Vector3.One, Vector3.One), ColoursOf("armor_1", 6));
        // The sign # is left out of the package name, so h3#47 is loaded from h347_man, and the
        // colours come from the number after it and not from the table.
        Assert.Equal(new ThingRecolorRow(0, "#FFA93B", "#8C7258", "#C8AA89").Color2, ColoursOf("h3#47", 0).Item2);

        (Vector3, Vector3, Vector3) ColoursOf(string skin, int thingId)
        {
            var hero = _world.Standing(Thing(SlotType.ARMORSLOT, skin, thingId));
            // Single also checks that the armour is there exactly once.
            var material = hero.GameObject!.Get<FigureDrawer>()!.Layers.Single(layer => layer.Mesh.Name is "armor_1_man" or "h347_man").Material;
            return (material.First, material.Second, material.Third);
        }
    }

    /// <summary>
    /// The number after # decides: 47 has colours of its own, while 52 and 45 share the same first
    /// colour although the text before the sign differs.
    /// </summary>
    [Theory]
    [InlineData("things/armors/h3#47_man.assetbundle", "#FFA93B")]
    [InlineData("things/armors/h3#52_man.assetbundle", "#8C7F72")]
    [InlineData("things/armors/44#45_man.assetbundle", "#8C7F72")]
    public void Skins_of_artists_have_the_colours_of_their_number(string package, string first) =>
        Assert.Equal(new ThingRecolorRow(0, first, first, first).Color1, ThingRecolorDatabase.GetArtColor(package).Color1);
}
