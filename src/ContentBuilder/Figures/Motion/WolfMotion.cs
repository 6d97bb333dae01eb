/*
 * Bakes the named animation clips of a four-legged figure. Bake pairs each clip name with a pose
 * function, a length and any events, and gives Tracks.Bake a step that asks for the pose at a time
 * and has the wolf solve it. The clips share that one solver, so its joints hold just the pose
 * solved last.
 */
using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>What wolves, hounds and mounts can do, under the names that two-legged fighters use.</summary>
public static class WolfMotion
{
    /// <summary>
    /// From 4.8 on, Idle blends towards the pose of eight seconds earlier. At 8 that is
    /// WolfClips.Idle(0), the same as at 0, so the loop closes without a jump.
    /// </summary>
    private const float IdleLength = 8;

    private static readonly ClipEvent[] Bite = [new(0.26f, "startBlock"), new(0.50f, "startWound")];

    public static ClipData[] Bake(WolfSolver wolf)
    {
        ClipData Track(string name, float length, bool loops, Func<float, WolfPose> at, params ClipEvent[] events) =>
            Tracks.Bake(name, wolf, length, loops, time => wolf.Solve(at(time)), events);
        // Lying holds the pose death ends in, so one can follow the other unnoticed; both turns
        // simply reuse the walk.
        return
        [
            Track("idle_0", IdleLength, true, Idle), Track("run", WolfClips.RunLength, true, WolfClips.Run), Track("walk", WolfClips.WalkLength, true, WolfClips.Walk),
            Track("turn_left", WolfClips.WalkLength, true, WolfClips.Walk), Track("turn_right", WolfClips.WalkLength, true, WolfClips.Walk),
            Track("death", WolfClips.DeathLength, false, WolfClips.Death, new ClipEvent(1.0f, "fallDown")),
                Track("lying", 0.5f, true, _ => WolfClips.Death(WolfClips.DeathLength)),
            Track("wound", WolfClips.HitLength, false, WolfClips.Hit, new ClipEvent(0.08f, "bloodOn")),
            Track("evade", WolfClips.DodgeLength, false, WolfClips.Dodge), Track("block", WolfClips.DodgeLength, false, WolfClips.Duck),
            Track("strike", WolfClips.BiteLength, false, WolfClips.Bite, Bite),
        ];
    }

    /// <summary>Looking about has no end of its own, so the beginning is blended in.</summary>
    private static WolfPose Idle(float time) => WolfPose.Mix(WolfClips.Idle(time), WolfClips.Idle(time - IdleLength), Curve.Smooth(IdleLength * 0.6f, IdleLength, time));
}
