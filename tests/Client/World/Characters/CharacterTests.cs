/*
 * Covers what a character works out from its race, wear and life: package names, stance, reach,
 * death and the direction it faces. Some tests need only the character object and ask it at once,
 * while those about colliders, animation and clicks wait through Standing until the model is
 * there. The world of tiny figures is made anew for each test and disposed after it, and time
 * passes only when its client is turned.
 */
using Ostrel.Client.World;
using Ostrel.Engine;
using static Ostrel.Tests.Figures.FigureWorld;

namespace Ostrel.Tests.Figures;

public sealed class CharacterTests : IDisposable
{
    private readonly FigureWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// A skin is trimmed and gets an ending that depends on the slot: gender and race for helmets,
    /// the hand for weapons, the gender alone for gloves. Without a skin the bare part of the race
    /// is shown, where dwarves use the gnome packages; an empty hand has no part, hence null.
    /// </summary>
    [Theory]
    [InlineData(ERaces.RACE_ELF, EGender.FEMALE, SlotType.HELMETSLOT, "h12", "things/helms/h12_woman_elves")]
    [InlineData(ERaces.RACE_ORK, EGender.MALE, SlotType.LEFTHANDSLOT, " w7 ", "things/weapons/w7_left")]
    [InlineData(ERaces.RACE_ORK, EGender.MALE, SlotType.GLOVESLOT, "g1", "things/gloves/g1_man")]
    [InlineData(ERaces.RACE_HUMAN, EGender.MALE, SlotType.ARMORSLOT, "", "characters/human/parts/human_body_man")]
    [InlineData(ERaces.RACE_DWARF, EGender.FEMALE, SlotType.BOOTSLOT, null, "characters/gnome/parts/gnome_feets_woman")]
    [InlineData(ERaces.RACE_HUMAN, EGender.MALE, SlotType.RIGHTHANDSLOT, "", null)]
    public void Everything_that_can_be_seen_has_its_package(ERaces race, EGender gender, SlotType slot, string? skin, string? package)
    {
        // This hero is never handed to the engine, so only the name is worked out and no package
        // has to exist.
        var hero = new PlayerCharacter(_world.Client.Stage, 1, "", 0, gender, race, 1, "");
        hero.Wear([Thing(slot, skin!)]);
        Assert.Equal(package is null ? null : package + ".assetbundle", hero.GetBodyPart(slot));
    }

    /// <summary>
    /// Bare hands reach 1. With both hands full the greater range counts, so a bow of 4 and a
    /// shield of 6 reach 6.
    /// </summary>
    [Theory]
    [InlineData(null, null, 0, 1)]
    [InlineData(EThingSubType.SWORD_TWO_HAND, null, 2, 4)]
    [InlineData(EThingSubType.SHIELD, null, 0, 4)]
    [InlineData(EThingSubType.BOW, EThingSubType.SHIELD, 4, 6)]
    [InlineData(EThingSubType.STAFF, null, 6, 4)]
    public void Weapons_decide_how_a_hero_stands_and_how_far_he_reaches(EThingSubType? right, EThingSubType? left, int stance, int range)
    {
        var hero = _world.Hero();
        hero.Wear([.. Held(SlotType.RIGHTHANDSLOT, right, 4), .. Held(SlotType.LEFTHANDSLOT, left, 6)]);
        Assert.Equal((stance, range), (hero.GetIdleAnimationId(), hero.StrikeRange));

        // Ranges are matched by inventory id. Id 4 is the thing in the right hand and rises to 9;
        // nobody wears id 5, so its 11 must not count, and bare hands keep their 1.
        hero.UpdateWeaponRanges([new() { InventoryId = 4, Range = 9 }, new() { InventoryId = 5, Range = 11 }]);
        Assert.Equal(right is null ? range : 9, hero.StrikeRange);

        static IEnumerable<Transport.Messages.Common.User.Wear.InventorySlotMessage> Held(SlotType slot, EThingSubType? subtype, int id)
        {
            // An empty hand adds nothing to the list, rather than a thing without a kind.
            if (subtype is null) yield break;
            var thing = Thing(slot, "x", 0, subtype);
            (thing.InventoryId, thing.Range) = (id, id);
            yield return thing;
        }
    }

    [Fact]
    public void Known_heroes_look_like_themselves_and_strike_with_what_they_hold()
    {
        // The armour and the sword are passed but must not show: the figure brings its own mesh
        // and weapon. The stance stays 0 as well, where a two-handed sword would give other heroes
        // 2.
        var grom = _world.Known("grom", Thing(SlotType.ARMORSLOT, "a1"), Thing(SlotType.RIGHTHANDSLOT, "w1", 0, EThingSubType.SWORD_TWO_HAND));
        Assert.Equal(["grom"], Meshes(grom));
        Assert.Equal("weapon_r", Assert.Single(grom.RightWeaponGameObject!).Name);
        Assert.Equal(0, grom.GetIdleAnimationId());
    }

    [Fact]
    public void Who_loses_all_life_falls_once_and_rises_with_the_first_that_comes_back()
    {
        var hero = _world.Standing();
        var (changes, tall) = (0, hero.CharacterCollider!.Height);
        hero.Indicators.IndicatorsChangedEvent += () => changes++;

        hero.Indicators.Assign(Message(life: 30));
        // The same message again changes nothing and must not raise the event a second time.
        hero.Indicators.Assign(Message(life: 30));
        Assert.Equal((1, false), (changes, hero.Dead));

        hero.Indicators.Assign(Message(life: 0));
        hero.Indicators.Assign(Message(life: 0));
        // Thirty frames of 0.05 are 1.5 seconds, time enough for the fall to end and the collider
        // to shrink to a third.
        _world.Client.Turn(30, 0.05);
        Assert.Equal((2, true, "death"), (changes, hero.Dead, hero.CharacterAnimator!.State));
        Assert.Equal(tall / 3, hero.CharacterCollider.Height, 0.001);

        // Life is set directly here, not by a message, and that alone has to bring the hero back
        // to his feet and his full height.
        hero.Indicators.CurrentLife = 5;
        _world.Client.Turn(2);
        Assert.Equal((false, "idle_0", tall), (hero.Dead, hero.CharacterAnimator.State, hero.CharacterCollider.Height));

        CharacterIndicatorsMessage Message(int life) => new() { UserId = hero.UserId, CurrentLife = life, MaxLife = 40 };
    }

    [Fact]
    public void A_click_on_the_model_is_told_by_its_character()
    {
        var hero = _world.Standing();
        AbstractCharacter? clicked = null;
        hero.PointerClickEvent += (character, _) => clicked = character;
        // The click goes to the mover on the model, and the character passes it on with itself as
        // the sender.
        hero.GameObject!.Get<CharacterMover>()!.OnClick(new());
        Assert.Same(hero, clicked);
    }

    [Fact]
    public void Teams_look_at_each_other()
    {
        var (left, right) = (_world.Hero(), _world.Hero());
        // Both heroes are made with the same arguments but for id and name, so the place decides
        // here: the one at 0 looks along x at 90 degrees, the one at 3 looks back at 270.
        right.position = new(3, 0, 0);
        left.SetDefaultCharacterRotation();
        right.SetDefaultCharacterRotation();
        Assert.Equal((90, 270), (MathF.Round(Angles.DegreesOf(left.rotation).Y), MathF.Round(Angles.DegreesOf(right.rotation).Y)));
    }
}
