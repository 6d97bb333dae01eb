/*
 * Lists the short sounds and hands them out as pairs of a final name and a function that makes the
 * sound. The table holds only references to the methods of the sound classes, so reading it costs
 * no synthesis. Takes spreads each entry over its takes, and a sound is made when the caller runs
 * the function of its pair.
 */
using Ostrel.ContentBuilder.Sound.Signal;

namespace Ostrel.ContentBuilder.Sound.Effects;

/// <summary>Every short sound by name. Sounds that are heard often come in several takes: name-1, name-2 and so on.</summary>
public static class AllSounds
{
    /// <summary>
    /// Make receives the number of the take, counted from 1, which the fight and beast sounds use
    /// as their seed. An entry with 0 takes would yield nothing.
    /// </summary>
    private static readonly (string Name, int Takes, Func<int, Stereo> Make)[] List =
    [
        ("ui-click", 1, InterfaceSounds.Click), ("ui-open", 1, InterfaceSounds.Open), ("ui-close", 1, InterfaceSounds.Close),
        ("ui-coins", 3, InterfaceSounds.Coins), ("ui-message", 1, InterfaceSounds.Message), ("ui-invitation", 1, InterfaceSounds.Invitation),
        ("ui-error", 1, InterfaceSounds.Error), ("ui-success", 1, InterfaceSounds.Success), ("ui-level-up", 1, InterfaceSounds.LevelUp),
        ("step-stone", 5, WorldSounds.StepOnStone), ("step-grass", 5, WorldSounds.StepOnGrass),
        ("door-open", 1, WorldSounds.DoorOpens), ("door-close", 1, WorldSounds.DoorCloses), ("forge-hammer", 3, WorldSounds.ForgeHammer),
        ("loop-water", 1, WorldSounds.Water), ("loop-wind", 1, WorldSounds.Wind), ("loop-birds", 1, WorldSounds.Birds), ("loop-fire", 1, WorldSounds.Fire),
        ("sword-armour", 4, FightSounds.SwordOnArmour), ("bow", 2, FightSounds.Bow), ("arrow-hit", 2, FightSounds.ArrowHits),
        ("spell-cast", 1, FightSounds.SpellCast), ("heal", 1, FightSounds.Heal), ("block", 3, FightSounds.Block), ("dodge", 2, FightSounds.Dodge),
        ("fight-begins", 1, FightSounds.FightBegins), ("phase-begins", 1, FightSounds.PhaseBegins), ("swing", 1, FightSounds.Swing), ("club-hit", 1, FightSounds.ClubHits),
        ("loop-steps-boots", 1, StepLoops.Boots), ("loop-steps-bones", 1, StepLoops.Bones), ("loop-steps-paws", 1, StepLoops.Paws), ("loop-steps-stones", 1, StepLoops.Stones),
        ("bones-attack", 1, BeastSounds.BonesRattle), ("bones-fall", 1, BeastSounds.BonesFall),
        ("wolf-growl", 1, BeastSounds.Growl), ("wolf-bite", 1, BeastSounds.Bite), ("wolf-whine", 1, BeastSounds.Whine),
        ("stone-attack", 1, BeastSounds.StoneGrinds), ("stone-hit", 1, BeastSounds.StoneHits), ("stone-fall", 1, BeastSounds.StoneFalls),
        ("death", 1, FightSounds.Death), ("victory", 1, FightSounds.Victory), ("defeat", 1, FightSounds.Defeat),
    ];

    /// <summary>
    /// A single take keeps the bare name, so raising ui-click from 1 to 2 would replace it by
    /// ui-click-1 and ui-click-2. Each function holds its own sound and take, and can be run in any
    /// order or after the loop; running it again makes the sound anew.
    /// </summary>
    public static IEnumerable<(string Name, Func<Stereo> Make)> Takes() =>
        from sound in List
        from take in Enumerable.Range(1, sound.Takes)
        select (sound.Takes == 1 ? sound.Name : $"{sound.Name}-{take}", (Func<Stereo>)(() => sound.Make(take)));
}
