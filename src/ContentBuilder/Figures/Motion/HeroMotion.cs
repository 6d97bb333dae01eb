using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// What heroes and two-legged monsters can do, as clips for one body. The names of events are those
/// that the playback of fights waits for: a blow without "startWound" would never land.
/// </summary>
public static class HeroMotion
{
    /// <summary>How each kind of weapon is held at rest, by the number that a weapon gives its owner's stance.</summary>
    public static readonly IReadOnlyDictionary<int, Pose> Stances = new Dictionary<int, Pose>
    {
        [0] = Clips.Stand with { Left = Clips.DaggerDown },
        [2] = Clips.Stand with { Right = Clips.OnShoulder with { Weapon = new(0.30f, 0.66f, -0.95f) }, Left = Clips.OnHip },
        [3] = Clips.Stand with { Left = Clips.BowAside, Right = Clips.Loose },
        [4] = Clips.Stand with { Left = Clips.ShieldReady },
        [5] = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.OnHip },
        [6] = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.Loose },
    };

    // A blow lands while the blade is still on its way: it begins fast and slows down, so that is long before it rests.
    private static readonly ClipEvent[] Blow = [new(0.24f, "arcTrailRendererStart"),
        new(0.25f, "startBlock"), new(0.37f, "startWound"), new(0.60f, "arcTrailRendererStop")];
    private static readonly ClipEvent[] Heavy = [new(0.36f, "arcTrailRendererStart"),
        new(0.37f, "startBlock"), new(0.49f, "startWound"), new(0.80f, "arcTrailRendererStop")];
    private static readonly ClipEvent[] Shot = [new(0.20f, "arrowShow"), new(0.72f, "startBlock"), new(0.86f, "arrowHide")];
    private static readonly ClipEvent[] Throw = [new(0.30f, "startBlock"), new(0.38f, "startMove")];
    private static readonly ClipEvent[] Spell = [new(0.10f, "attachParticles"), new(0.70f, "startWound")];
    private static readonly ClipEvent[] Flying = [new(0.10f, "attachParticles"), new(0.35f, "effectShow"), new(0.66f, "startShoot")];

    private static readonly ClipEvent[] Flask = [new(0.08f, "hideWeapon"), new(0.12f, "effectShow"), new(0.56f, "startParabShoot"), new(1.05f, "showWeapon")];
    private static readonly ClipEvent[] Sip = [new(0.08f, "hideWeapon"), new(0.12f, "effectShow"), new(1.30f, "showWeapon")];

    /// <summary>Everything that a fighter needs.</summary>
    public static ClipData[] Bake(PoseSolver body, IReadOnlyDictionary<int, Pose> stances) =>
    [
        .. stances.Select(stance => Track(body, $"idle_{stance.Key}", Breathing(stance.Value))),
        Track(body, "run", Clips.Run), Track(body, "walk", Clips.Walk), Track(body, "turn_left", Clips.Turn), Track(body, "turn_right", Clips.Turn.Mirrored()),
        Track(body, "death", Clips.Death, new ClipEvent(1.0f, "fallDown")), Track(body, "lying", Clips.Rest(Clips.Death)), Riding(body),
        Track(body, "stance", Clips.ChangeStance), Track(body, "wound", Clips.Hit, new ClipEvent(0.08f, "bloodOn")),
            Track(body, "block", Clips.Block), Track(body, "evade", Clips.Dodge),
        Track(body, "strike", Clips.Attack, Blow), Track(body, "strike_left", Clips.Attack.Mirrored(), Blow), Track(body, "cleave", Clips.Cleave, Heavy),
        Track(body, "shoot", Clips.Shoot, Shot), Track(body, "throw", Clips.Attack, Throw), Track(body, "throw_left", Clips.Attack.Mirrored(), Throw),
        Track(body, "cast", Clips.Cast, Spell), Track(body, "cast_flying", Clips.Cast, Flying), Track(body, "greet", Clips.Greet),
        Track(body, "throw_flask", Clips.ThrowFlask, Flask), Track(body, "drink", Clips.Drink, Sip), Track(body, "cheer", Clips.Cheer),
            Track(body, "dance", Clips.Dance),
        Track(body, "sit_down", Clips.SitDown), Track(body, "sit", Clips.Sit),
    ];

    /// <summary>A rider stands with his hips, not his feet, where he is put.</summary>
    private static ClipData Riding(PoseSolver body)
    {
        var ride = Track(body, "ride", Clips.Rest(Clips.Ride));
        return ride with { Roots = Array.ConvertAll(ride.Roots, root => root - new Vector3(0, body.Rest[Bone.LeftThigh].Y, 0)) };
    }

    /// <summary>Townsfolk stand in their own way and greet.</summary>
    public static ClipData[] BakeTownsfolk(PoseSolver body, Pose idle) =>
        [Track(body, "idle_0", Breathing(idle)), Track(body, "greet", Clips.Greet.From(idle)), Track(body, "talk", Clips.Talk(idle))];

    private static ClipData Track(PoseSolver body, string name, Clip clip, params ClipEvent[] events) =>
        Tracks.Bake(name, body, clip.Length, clip.Loops, time => body.Solve(clip.At(time)), events);

    private static Clip Breathing(Pose stance)
    {
        var breath = stance with { Hips = stance.Hips + new Vector3(0.002f, -0.006f, 0),
            Spine = stance.Spine + new Vector3(3, 0, 0), Head = stance.Head - new Vector3(2, 0, 0) };
        var other = stance with { Hips = stance.Hips + new Vector3(-0.010f, 0, 0),
            Spine = stance.Spine + new Vector3(0, 3, -1), Head = stance.Head + new Vector3(0, -9, 1) };
        return new(true, new(0, stance), new(1.5f, breath), new(3f, other), new(4.5f, breath with { Head = other.Head - new Vector3(2, 0, 0) }), new(6f, stance));
    }
}
