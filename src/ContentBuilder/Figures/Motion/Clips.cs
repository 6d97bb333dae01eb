/*
 * Writes shared movements as data: poses for the body, hands and feet, strung into clips whose
 * keys give a time, a pose and the ease used on the way to it. Clip.At mixes the two keys around a
 * time, so the same pose in two keys running is a hold, and key times must rise. Looping clips
 * begin and end in one pose, because the time wraps from the last key to the first. Static fields
 * are filled from top to bottom, so a pose must stand above whatever is built from it. Rest and
 * Talk make clips from a given stance.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>The shared movements. Times in seconds.</summary>
public static class Clips
{
    // How things are held at rest.
    public static readonly HandPose SwordDown = new(new(0.34f, -0.80f, 0.22f), new(0.7f, 0, -1), new(0.26f, -0.58f, 0.76f));
    /// <summary>
    /// The weapon points up and backward (Y 0.90, Z -0.42) from a hand held in front, so it slopes
    /// back past the shoulder.
    /// </summary>
    public static readonly HandPose OnShoulder = new(new(0.14f, -0.34f, 0.46f), new(0.8f, -0.7f, -0.1f), new(0.26f, 0.90f, -0.42f));
    public static readonly HandPose StaffUpright = new(new(0.34f, -0.50f, 0.46f), new(0.8f, -0.4f, -0.6f), new(0.04f, 1f, 0.03f));
    public static readonly HandPose ShieldReady = new(new(0.05f, -0.54f, 0.40f), new(1, -0.35f, -0.15f), new(0.06f, 1f, 0.10f));
    public static readonly HandPose BowAside = new(new(0.62f, -0.56f, 0.20f), new(0.1f, -0.5f, -1), new(0.10f, 1f, 0.12f));
    public static readonly HandPose OnHip = new(new(0.20f, -0.60f, 0.12f), new(1, 0.1f, -0.5f), Vector3.Zero) { Open = 0.25f };
    /// <summary>
    /// Copied from OnHip with only Open changed, so moving OnHip moves this hand too. Placed above
    /// OnHip, it would copy a field that is not yet set.
    /// </summary>
    public static readonly HandPose FlatOnHip = OnHip with { Open = 0.85f };
    /// <summary>The left hand on the belt, for broad figures. The elbow stays behind, or it would hide their partner in a talk.</summary>
    public static readonly HandPose OnBelt = new(new(-0.20f, -0.58f, 0.36f), new(0.6f, -0.3f, -0.8f), Vector3.Zero) { Open = 0.25f };
    /// <summary>
    /// X counts outward from the body for either hand, so one HandPose can serve left or right. A
    /// negative X brings the hand across the middle, as with the left hand in Gather.
    /// </summary>
    public static readonly HandPose Loose = new(new(0.22f, -0.92f, 0.12f), new(0.6f, 0, -1), Vector3.Zero) { Open = 0.55f };
    /// <summary>
    /// The arm hangs as in Loose, but the hand is shut and the weapon points forward and a little
    /// down.
    /// </summary>
    public static readonly HandPose DaggerDown = Loose with { Open = 0, Weapon = new(0.10f, -0.35f, 0.90f) };

    /// <summary>
    /// The stance in which most of the single movements begin and end, so that one can follow
    /// another without a jump. Many poses below are made from it using "with" and take over
    /// whatever they don't set, so a change here spreads to them as well.
    /// </summary>
    public static readonly Pose Stand = new()
    {
        Hips = new(0.022f, -0.012f, 0), HipsTurn = new(0, 6, -3), Spine = new(-1, -4, 5), Head = new(2, -4, -3),
        Left = Loose, Right = SwordDown,
        LeftFoot = new(new(0.03f, 0, 0.03f), 14), RightFoot = new(new(0.07f, 0, -0.05f), 24),
    };

    /// <summary>
    /// The legs are at their widest and the hips low. The Y turns of hips, spine and head nearly
    /// cancel (-12 + 24 - 10 = 2), which keeps the face to the front while the body twists; change
    /// one and the others have to follow.
    /// </summary>
    private static readonly Pose RunContact = new()
    {
        Hips = new(0, -0.055f, 0), HipsTurn = new(10, -12, 0), Spine = new(9, 24, 0), Head = new(-14, -10, 0), Cape = 48,
        Left = new(new(0.24f, -0.52f, -0.42f), new(0.5f, 0.2f, -1), Vector3.Zero),
        Right = new(new(0.02f, -0.42f, 0.58f), new(0.6f, -1, -0.2f), new(0.10f, 0.55f, 0.75f)),
        LeftFoot = new(new(-0.03f, 0.035f, 0.46f), 0, -22), RightFoot = new(new(-0.03f, 0.16f, -0.58f), 0, 62),
    };
    /// <summary>
    /// The legs pass each other, so the hips come up from -0.055 to 0.01 and the twist is gone.
    /// Head is not set here and stays as in RunContact.
    /// </summary>
    private static readonly Pose RunPassing = RunContact with
    {
        Hips = new(0, 0.01f, 0), HipsTurn = new(9, 0, 0), Spine = new(8, 0, 0), Cape = 40,
        Left = new(new(0.20f, -0.68f, 0.10f), new(0.5f, 0, -1), Vector3.Zero), Right = new(new(0.20f, -0.62f, 0.14f), new(0.5f, 0, -1), new(0.10f, 0.2f, 0.9f)),
        LeftFoot = new(new(-0.03f, 0, -0.04f), 0), RightFoot = new(new(-0.03f, 0.30f, -0.12f), 0, 48),
    };

    /// <summary>
    /// A full stride of two steps, 0.32 seconds each. The second step is the first one mirrored,
    /// and the closing RunContact equals the opening one, so the loop shows no seam.
    /// </summary>
    public static readonly Clip Run = new(true, new(0, RunContact), new(0.16f, RunPassing), new(0.32f, KeepWeapon(RunContact)),
        new(0.48f, KeepWeapon(RunPassing)), new(0.64f, RunContact));

    /// <summary>
    /// The weight goes back and the shoulders turn away (-30 in the hips and -30 in the spine),
    /// with the weapon behind the raised right hand. The head turns 46 the other way to keep the
    /// target in view.
    /// </summary>
    private static readonly Pose WindUp = new()
    {
        Face = Mien.Anger,
        Hips = new(0.02f, -0.10f, -0.06f), HipsTurn = new(-4, -30, 0), Spine = new(-8, -30, 4), Head = new(4, 46, 0), Cape = 14,
        Left = new(new(0.20f, -0.22f, 0.62f), new(0.8f, -0.6f, 0), new(0.1f, 1, 0.2f)),
        Right = new(new(0.42f, 0.46f, -0.10f), new(0.9f, 0.1f, -0.6f), new(0.10f, 0.62f, -0.78f)),
        LeftFoot = new(new(0.08f, 0, 0.30f), 4), RightFoot = new(new(0.10f, 0, -0.34f), 52),
    };
    /// <summary>
    /// The counterpart of WindUp: the hips travel 0.23 forward, the twist changes its sign, and the
    /// right hand ends far in front. The rear foot stays back and tips by 38.
    /// </summary>
    private static readonly Pose Strike = new()
    {
        Face = Mien.Effort,
        Hips = new(0.02f, -0.17f, 0.17f), HipsTurn = new(8, 18, 0), Spine = new(14, 30, -4), Head = new(-12, -34, 0), Cape = 34,
        Left = new(new(0.50f, -0.40f, -0.34f), new(0.5f, 0.4f, -1), Vector3.Zero),
        Right = new(new(-0.14f, -0.10f, 0.90f), new(0.9f, -0.5f, 0), new(-0.42f, 0.22f, 0.88f)),
        LeftFoot = new(new(0.08f, 0, 0.44f), 6), RightFoot = new(new(0.08f, 0, -0.46f), 30, 38),
    };

    /// <summary>
    /// An ease belongs to the key it leads to. Halfway from WindUp to Strike, at 0.38 seconds, the
    /// blow is already 1 - 0.5^3 = 87.5 percent done. The second Strike key holds the end of it for
    /// 0.14 seconds.
    /// </summary>
    public static readonly Clip Attack = new(false, new(0, Stand), new(0.30f, WindUp), new(0.46f, Strike, Ease.Strike), new(0.60f, Strike), new(0.95f, Stand));

    /// <summary>
    /// The left hand is drawn in across the body and the head bowed, so that Release has a long way
    /// to open up.
    /// </summary>
    private static readonly Pose Gather = new()
    {
        Hips = new(0, -0.09f, -0.03f), HipsTurn = new(2, -14, 0), Spine = new(10, -10, 0), Head = new(10, 12, 0),
        Left = new(new(-0.10f, -0.45f, 0.42f), new(1, -0.4f, 0), Vector3.Zero) { Open = 0.7f }, Right = SwordDown,
        LeftFoot = new(new(0.08f, 0, 0.16f), 10), RightFoot = new(new(0.12f, 0, -0.18f), 36),
    };
    /// <summary>
    /// The left hand is thrown forward and up, fully open, while the weapon hand swings out behind
    /// as a counterweight.
    /// </summary>
    private static readonly Pose Release = new()
    {
        Face = new(0, 0.7f, 0.8f, 0.6f),
        Hips = new(0, -0.07f, 0.06f), HipsTurn = new(-3, -22, 0), Spine = new(-7, -12, 2), Head = new(-4, 30, 0), Cape = 30,
        Left = new(new(0.16f, 0.30f, 0.88f), new(0.7f, -0.8f, 0), Vector3.Zero) { Open = 1 },
        Right = new(new(0.62f, -0.42f, -0.34f), new(0.4f, 0.1f, -1), new(0.55f, -0.45f, 0.60f)),
        LeftFoot = new(new(0.06f, 0, 0.30f), 4), RightFoot = new(new(0.12f, 0, -0.30f), 46),
    };

    /// <summary>
    /// Release is reached in 0.25 seconds and then held for 0.45, much longer than the blow in
    /// Attack.
    /// </summary>
    public static readonly Clip Cast = new(false, new(0, Stand), new(0.45f, Gather), new(0.70f, Release, Ease.Strike), new(1.15f, Release), new(1.5f, Stand));

    /// <summary>
    /// Negative X turns lean backward: hips, spine and head all tip away from the front, and the
    /// hips slide back 0.17. Death begins with this pose too.
    /// </summary>
    private static readonly Pose Struck = new()
    {
        Face = Mien.Pain,
        Hips = new(-0.02f, -0.11f, -0.17f), HipsTurn = new(-12, 22, 0), Spine = new(-16, 16, -9), Head = new(-16, 12, -12), Cape = -8,
        Left = new(new(0.46f, -0.18f, 0.46f), new(0.8f, -0.3f, -0.5f), Vector3.Zero) { Open = 0.9f },
        Right = new(new(0.80f, -0.30f, -0.05f), new(0.4f, -0.2f, -1), new(0.75f, -0.35f, 0.45f)),
        LeftFoot = new(new(0.06f, 0.05f, 0.24f), 6, -26), RightFoot = new(new(0.12f, 0, -0.30f), 44),
    };

    /// <summary>
    /// The blow lands within 0.10 seconds, stays for 0.12, and the way back takes the remaining
    /// third of a second.
    /// </summary>
    public static readonly Clip Hit = new(false, new(0, Stand), new(0.10f, Struck, Ease.Strike), new(0.22f, Struck), new(0.55f, Stand));

    /// <summary>
    /// Shared by Death and SitDown, as the stage between standing and the ground; a change shows in
    /// both.
    /// </summary>
    private static readonly Pose Kneel = new()
    {
        Face = Mien.Pain,
        Hips = new(0, -0.42f, -0.10f), HipsTurn = new(10, 0, 4), Spine = new(26, 0, 6), Head = new(24, 0, 8),
        Left = new(new(0.10f, -0.75f, 0.30f), new(1, 0, -0.4f), Vector3.Zero), Right = new(new(0.30f, -0.84f, 0.20f), new(1, 0, -0.5f), new(0.4f, 0, 0.9f)),
        LeftFoot = new(new(0.08f, 0, 0.16f), 16), RightFoot = new(new(0.08f, 0, -0.36f), 10, 60),
    };
    /// <summary>
    /// The turn of -86 lays the body on its back, and the hips must sink by 0.885 along with it, or
    /// it would float. The feet lie in front of the hips because the legs now point that way.
    /// </summary>
    private static readonly Pose Lying = new()
    {
        Face = Mien.Asleep,
        Hips = new(0, -0.885f, -0.25f), HipsTurn = new(-86, 0, 0), Spine = new(-3, 0, 7), Head = new(0, 38, 8), Cape = 0,
        Left = new(new(0.62f, 0.52f, -0.10f), new(1, 0, -0.05f), Vector3.Zero) { Open = 0.6f },
        Right = new(new(0.72f, -0.52f, -0.12f), new(1, 0.2f, 0), new(0.55f, -0.80f, 0.02f)),
        LeftFoot = new(new(0.10f, 0, 0.30f), 14), RightFoot = new(new(0.12f, 0.02f, 0.66f), 38, -66),
    };

    /// <summary>
    /// Ends in Lying and not in Stand: the clip doesn't loop, so At clamps later times and the body
    /// stays down. Clip.From replaces the last key as well as the first, and would set this figure
    /// back on its feet. With Ease.Fall the drop is only a quarter done at half its time, 0.85
    /// seconds.
    /// </summary>
    public static readonly Clip Death = new(false, new(0, Stand), new(0.12f, Struck, Ease.Strike), new(0.55f, Kneel, Ease.Fall), new(1.15f, Lying, Ease.Fall));

    /// <summary>
    /// The walking counterpart of RunContact, with a smaller stride (0.30 to either side) and hips
    /// only 0.022 down. Hips, spine and head cancel exactly here: -7 + 13 - 6 = 0.
    /// </summary>
    private static readonly Pose Step = new()
    {
        Hips = new(0, -0.022f, 0), HipsTurn = new(3, -7, 0), Spine = new(1, 13, 0), Head = new(-2, -6, 0), Cape = 13,
        Left = new(new(0.20f, -0.88f, -0.26f), new(0.5f, 0, -1), Vector3.Zero), Right = new(new(0.20f, -0.86f, 0.30f), new(0.5f, 0, -1), new(0.16f, -0.55f, 0.80f)),
        LeftFoot = new(new(-0.02f, 0.01f, 0.30f), 4, -16), RightFoot = new(new(-0.02f, 0.03f, -0.30f), 4, 34),
    };
    /// <summary>
    /// The rear foot is lifted 0.10 to swing past the standing one. The weapon points a little
    /// lower than in Step, and Cape is taken over from it.
    /// </summary>
    private static readonly Pose Pass = Step with
    {
        Hips = new(0, 0.004f, 0), HipsTurn = new(3, 0, -2), Spine = new(1, 0, 2), Head = new(-2, 0, 0),
        Left = new(new(0.19f, -0.93f, 0.05f), new(0.5f, 0, -1), Vector3.Zero), Right = new(new(0.19f, -0.92f, 0.08f), new(0.5f, 0, -1), new(0.16f, -0.65f, 0.72f)),
        LeftFoot = new(new(-0.02f, 0, -0.02f), 4), RightFoot = new(new(-0.02f, 0.10f, -0.05f), 4, 24),
    };

    /// <summary>
    /// Built like Run, but with 0.26 seconds between keys, so that a full stride takes 1.04
    /// seconds.
    /// </summary>
    public static readonly Clip Walk = new(true, new(0, Step), new(0.26f, Pass), new(0.52f, KeepWeapon(Step)), new(0.78f, KeepWeapon(Pass)), new(1.04f, Step));

    /// <summary>
    /// BothHands is 1 here and in Cleaved, so it doesn't change during the blow itself, only on the
    /// way from and to Stand.
    /// </summary>
    private static readonly Pose Heave = new()
    {
        Face = Mien.Anger, BothHands = 1, Hips = new(0.02f, -0.08f, -0.08f), HipsTurn = new(-5, -26, 0), Spine = new(-12, -22, 4), Head = new(6, 38, 0), Cape = 12,
        Left = new(new(-0.10f, 0.30f, 0.40f), new(0.9f, 0.4f, 0.3f), Vector3.Zero),
        Right = new(new(0.16f, 0.52f, 0.12f), new(0.9f, 0.3f, 0), new(0.20f, 0.55f, -0.80f)),
        LeftFoot = new(new(0.08f, 0, 0.28f), 4), RightFoot = new(new(0.12f, 0, -0.34f), 48),
    };
    /// <summary>
    /// The deepest point of the blow: hips 0.20 down, spine bent 22 forward. The head lifts by 20
    /// against it so that the face doesn't end up toward the ground.
    /// </summary>
    private static readonly Pose Cleaved = new()
    {
        Face = Mien.Effort, BothHands = 1, Hips = new(0.02f, -0.20f, 0.16f), HipsTurn = new(14, 10, 0), Spine = new(22, 14, -3), Head = new(-20, -16, 0), Cape = 36,
        Left = new(new(-0.30f, -0.42f, 0.60f), new(0.9f, -0.2f, 0), Vector3.Zero),
        Right = new(new(-0.18f, -0.40f, 0.72f), new(0.9f, -0.3f, 0), new(-0.10f, -0.10f, 1f)),
        LeftFoot = new(new(0.10f, 0, 0.46f), 6), RightFoot = new(new(0.10f, 0, -0.44f), 30, 36),
    };

    /// <summary>A blow with both hands: long swords, great hammers, pitchforks.</summary>
    public static readonly Clip Cleave = new(false, new(0, Stand), new(0.42f, Heave), new(0.60f, Cleaved, Ease.Strike), new(0.80f, Cleaved), new(1.20f, Stand));

    /// <summary>
    /// The body stands sideways behind the bow: hips -52 and spine -14, with the head turned back
    /// by 64, which leaves -2. The feet turn along, -36 and 78. The left hand carries the bow's
    /// direction, so the right one has none.
    /// </summary>
    private static readonly Pose Draw = new()
    {
        Face = new(0.15f, 0, -0.4f, 0.7f), Hips = new(0, -0.05f, -0.03f), HipsTurn = new(0, -52, 0), Spine = new(-2, -14, 0), Head = new(0, 64, 0), Cape = 10,
        Left = new(new(0.98f, 0.02f, 0.12f), new(0, -1, -0.3f), new(0.05f, 1f, 0.02f)), Right = new(new(0.02f, 0.02f, 0.30f), new(1, 0.15f, -0.3f), Vector3.Zero),
        LeftFoot = new(new(0.10f, 0, 0.16f), -36), RightFoot = new(new(0.14f, 0, -0.16f), 78),
    };
    /// <summary>
    /// Only the right hand, the spine and the face differ from Draw. The bow arm must stay where it
    /// was, or the bow would jump as the string is let go.
    /// </summary>
    private static readonly Pose Loosed = Draw with
    {
        Spine = new(-4, -20, 0), Right = new(new(0.42f, 0.06f, 0.10f), new(0.7f, -0.3f, -0.8f), Vector3.Zero), Face = new(0, 0, 0, 0.4f),
    };

    /// <summary>For bows, which the left hand holds.</summary>
    public static readonly Clip Shoot = new(false, new(0, Stand with { Left = BowAside }), new(0.45f, Draw), new(0.80f, Draw), new(0.88f, Loosed, Ease.Strike),
        new(1.10f, Loosed), new(1.45f, Stand with { Left = BowAside }));

    /// <summary>
    /// The left hand comes up in front of the body with its weapon direction upright, and the knees
    /// give by 0.16. Ducked starts from this pose.
    /// </summary>
    private static readonly Pose Guarded = new()
    {
        Face = new(0.5f, 0, -0.5f, 0.9f), Hips = new(0, -0.16f, -0.05f), HipsTurn = new(8, -24, 0), Spine = new(12, -10, 0), Head = new(2, 24, 0), Cape = 12,
        Left = new(new(-0.08f, 0.02f, 0.52f), new(1, -0.5f, 0), new(0.05f, 1, 0.1f)),
            Right = new(new(0.26f, -0.40f, 0.20f), new(0.7f, -0.2f, -1), new(0.20f, 0.75f, 0.55f)),
        LeftFoot = new(new(0.08f, 0, 0.26f), 8), RightFoot = new(new(0.12f, 0, -0.26f), 44),
    };

    /// <summary>
    /// The guard is up after 0.14 seconds and held until 0.45.
    /// </summary>
    public static readonly Clip Block = new(false, new(0, Stand), new(0.14f, Guarded, Ease.Strike), new(0.45f, Guarded), new(0.75f, Stand));

    /// <summary>
    /// The feet are those of Guarded, so the figure leans aside over planted legs: hips 0.22 to the
    /// side, hips and spine tilted 14 and 16. The head tilts back by 14 to stay more level.
    /// </summary>
    private static readonly Pose Ducked = Guarded with
    {
        Face = Mien.Wonder, Hips = new(0.22f, -0.30f, -0.06f), HipsTurn = new(10, -10, 14), Spine = new(16, -6, 16), Head = new(-8, 10, -14),
        Left = new(new(0.50f, -0.45f, 0.30f), new(0.6f, 0, -1), Vector3.Zero),
    };

    /// <summary>
    /// The same order as Block with a shorter hold, 0.24 seconds instead of 0.31.
    /// </summary>
    public static readonly Clip Dodge = new(false, new(0, Stand), new(0.16f, Ducked, Ease.Strike), new(0.40f, Ducked), new(0.70f, Stand));

    /// <summary>
    /// Only the left arm waves; the right one keeps its weapon down as in Stand. Greet moves the
    /// hand between this reach and one farther out and lower, twice.
    /// </summary>
    private static readonly Pose Hail = Stand with
    {
        Face = Mien.Joy, Spine = new(-2, -4, -3), Head = new(-2, 4, 6), Left = new(new(0.42f, 0.34f, 0.26f), new(0.8f, -0.6f, -0.2f), Vector3.Zero) { Open = 1 },
    };

    /// <summary>A wave of the free hand, with which townsfolk greet the player who points at them.</summary>
    public static readonly Clip Greet = new(false, new(0, Stand), new(0.35f, Hail),
        new(0.55f, Hail with { Left = Hail.Left with { Reach = new(0.58f, 0.28f, 0.24f) } }),
        new(0.75f, Hail), new(0.95f, Hail with { Left = Hail.Left with { Reach = new(0.58f, 0.28f, 0.24f) } }), new(1.40f, Stand));

    /// <summary>
    /// The right hand is far behind and nearly shut around what it throws, while the left one
    /// points ahead. Neither has a weapon direction.
    /// </summary>
    private static readonly Pose Lob = new()
    {
        Hips = new(0.01f, -0.07f, -0.10f), HipsTurn = new(-6, -34, 0), Spine = new(-14, -22, 6), Head = new(6, 46, 0), Cape = 8,
        Left = new(new(0.10f, 0.16f, 0.86f), new(0.8f, -0.6f, 0), Vector3.Zero) { Open = 0.9f },
        Right = new(new(0.34f, 0.10f, -0.52f), new(0.6f, -0.8f, -0.3f), Vector3.Zero) { Open = 0.25f },
        LeftFoot = new(new(0.06f, 0.04f, 0.34f), 4, -24), RightFoot = new(new(0.12f, 0, -0.30f), 56), Face = new(0.15f, 0, -0.3f, 0.6f),
    };
    /// <summary>
    /// The right hand opens fully, from 0.25 to 1, at the end of its swing. It ends high, at 0.46,
    /// which makes the throw an arch.
    /// </summary>
    private static readonly Pose Lobbed = new()
    {
        Hips = new(0.02f, -0.09f, 0.16f), HipsTurn = new(6, 20, 0), Spine = new(12, 22, -4), Head = new(-14, -28, 0), Cape = 26,
        Left = new(new(0.44f, -0.56f, -0.26f), new(0.5f, 0.3f, -1), Vector3.Zero) { Open = 0.5f },
        Right = new(new(0.02f, 0.46f, 0.80f), new(0.9f, -0.4f, 0), Vector3.Zero) { Open = 1 },
        LeftFoot = new(new(0.08f, 0, 0.38f), 6), RightFoot = new(new(0.08f, 0, -0.40f), 30, 44), Face = new(0, 0.6f, 0.6f, 0.2f),
    };

    /// <summary>A flask flies best from below, in an arch. The hands are empty for it.</summary>
    public static readonly Clip ThrowFlask = new(false, new(0, Stand), new(0.42f, Lob), new(0.62f, Lobbed, Ease.Strike), new(0.90f, Lobbed), new(1.25f, Stand));

    /// <summary>
    /// Both hands have a negative X of nearly the same size, so they meet in front of the middle.
    /// </summary>
    private static readonly Pose Uncork = Stand with
    {
        Head = new(10, -8, 0), Left = new(new(-0.16f, -0.36f, 0.50f), new(0.9f, -0.4f, 0), Vector3.Zero) { Open = 0.4f },
        Right = new(new(-0.12f, -0.34f, 0.48f), new(0.9f, -0.5f, 0), Vector3.Zero),
    };
    /// <summary>
    /// The right hand rises to the mouth while spine and head lean back. Drink tips the head
    /// further, from -22 to -28, during the half second of swallowing.
    /// </summary>
    private static readonly Pose Gulp = Stand with
    {
        Hips = new(0, -0.02f, 0.02f), Spine = new(-12, -4, 0), Head = new(-22, -4, 0), Face = new(1, 0.4f, 0.5f), Left = OnHip,
        Right = new(new(-0.20f, 0.30f, 0.40f), new(0.9f, -0.1f, 0.2f), Vector3.Zero),
    };

    /// <summary>To the last drop, whatever it tastes of.</summary>
    public static readonly Clip Drink = new(false, new(0, Stand), new(0.28f, Uncork), new(0.55f, Gulp), new(1.05f, Gulp with { Head = new(-28, -4, 0) }),
        new(1.45f, Stand));

    /// <summary>
    /// The crouch before the jump: the hips sink 0.20 while the feet stay as in Stand, so the knees
    /// must bend.
    /// </summary>
    private static readonly Pose Spring = Stand with
    {
        Hips = new(0, -0.20f, -0.02f), HipsTurn = new(8, 0, 0), Spine = new(16, 0, 0), Head = new(4, 0, 0), Face = Mien.Effort,
        Left = new(new(0.30f, -0.62f, -0.28f), new(0.5f, 0.2f, -1), Vector3.Zero),
        Right = new(new(0.24f, -0.50f, 0.34f), new(0.6f, -0.4f, -0.6f), new(0.2f, 0.5f, 0.8f)),
    };
    /// <summary>
    /// The pose Cheer returns to after landing. There the right hand drops from 0.92 to 0.72 and
    /// rises again, twice, before the last hold.
    /// </summary>
    private static readonly Pose Triumph = Stand with
    {
        Hips = new(0, 0.02f, 0), HipsTurn = new(-4, -8, 0), Spine = new(-10, -8, 4), Head = new(-14, 10, 0), Face = new(0.2f, 1, 0.9f, -0.3f), Cape = 20,
        Left = new(new(0.62f, -0.34f, 0.26f), new(0.7f, -0.8f, 0), Vector3.Zero), Right = new(new(0.26f, 0.92f, 0.16f), new(0.9f, 0.2f, 0), new(0.08f, 1, 0.06f)),
    };
    /// <summary>
    /// Hips and both feet are lifted together, so the figure really leaves the ground. The feet
    /// differ in height and turn to keep the jump from looking stiff.
    /// </summary>
    private static readonly Pose Leap = Triumph with
    {
        Hips = new(0, 0.17f, 0), Cape = 34, LeftFoot = new(new(0.06f, 0.17f, 0.06f), 14, 44), RightFoot = new(new(0.10f, 0.24f, -0.20f), 24, 60),
    };

    /// <summary>A leap with the weapon raised.</summary>
    public static readonly Clip Cheer = new(false, new(0, Stand), new(0.26f, Spring), new(0.44f, Leap, Ease.Strike),
        new(0.66f, Triumph with { Hips = new(0, -0.06f, 0) }, Ease.Fall),
        new(0.86f, Triumph), new(1.02f, Triumph with { Right = Triumph.Right with { Reach = new(0.30f, 0.72f, 0.24f) } }), new(1.18f, Triumph),
        new(1.34f, Triumph with { Right = Triumph.Right with { Reach = new(0.30f, 0.72f, 0.24f) } }), new(1.50f, Triumph), new(2.10f, Triumph), new(2.50f, Stand));

    /// <summary>
    /// All the weight is on the right foot, with the left one 0.30 up. Dance shows it mirrored at
    /// every second hop, so the other leg gets its turn.
    /// </summary>
    private static readonly Pose Hop = new()
    {
        Hips = new(-0.07f, 0.03f, 0), HipsTurn = new(0, 10, 9), Spine = new(-4, -8, -14), Head = new(-4, 0, 12), Face = Mien.Joy with { Open = 0.8f }, Cape = 24,
        Left = new(new(0.62f, 0.56f, 0.16f), new(0.7f, -0.7f, -0.2f), new(0.40f, 0.50f, 0.77f)) { Open = 1 }, // what it holds stays out of the face
        Right = new(new(0.52f, 0.34f, 0.24f), new(0.7f, -0.7f, -0.2f), new(0.42f, 0.90f, 0.10f)),
        LeftFoot = new(new(0.16f, 0.30f, 0.20f), 30, 20), RightFoot = new(new(0, 0.03f, 0), 14, 24),
    };
    /// <summary>
    /// The landing between two hops. Hips and head are turned to zero and lean to neither side, so
    /// it fits after the hop and after its mirrored twin alike.
    /// </summary>
    private static readonly Pose Touch = Stand with
    {
        Hips = new(0, -0.10f, 0), HipsTurn = Vector3.Zero, Spine = new(4, 0, 0), Head = Vector3.Zero, Face = Hop.Face,
        Left = Hop.Left with { Reach = new(0.62f, 0.10f, 0.26f) },
        Right = Hop.Right with { Reach = new(0.56f, 0.06f, 0.30f) },
    };

    /// <summary>A clumsy dance from one foot to the other.</summary>
    public static readonly Clip Dance = new(false, new(0, Stand), new(0.20f, Touch), new(0.42f, Hop), new(0.62f, Touch), new(0.84f, KeepWeapon(Hop)), new(1.04f, Touch),
        new(1.26f, Hop), new(1.46f, Touch), new(1.68f, KeepWeapon(Hop)), new(1.88f, Touch), new(2.20f, Stand));

    /// <summary>
    /// Both feet can share the same numbers because X counts outward on either side. SitDown ends
    /// in this pose and Sit begins with it, so the one runs into the other.
    /// </summary>
    private static readonly Pose Beaten = new()
    {
        Hips = new(0, -0.62f, -0.10f), HipsTurn = new(-4, 0, 0), Spine = new(24, 0, 6), Head = new(38, -8, 8), Face = new(0.45f, 0, 0.5f, -1), Cape = 2,
        Left = new(new(0.02f, 0.53f, 0.22f), new(0.9f, 0.2f, 0.3f), Vector3.Zero) { Open = 0.7f },
        Right = new(new(0.40f, -0.80f, 0.20f), new(0.9f, 0.2f, -0.6f), new(0.95f, -0.06f, 0.30f)),
        LeftFoot = new(new(0.04f, 0.05f, -0.52f), 6, 66), RightFoot = new(new(0.04f, 0.05f, -0.52f), 6, 66),
    };

    /// <summary>The legs give way, and there he sits.</summary>
    public static readonly Clip SitDown = new(false, new(0, Stand), new(0.35f, Kneel, Ease.Fall),
        new(0.75f, Beaten with { Hips = Beaten.Hips + new Vector3(0, 0.02f, 0) }, Ease.Fall), new(1.0f, Beaten));

    /// <summary>Rubs his head and thinks about it.</summary>
    public static readonly Clip Sit = new(true, new(0, Beaten),
        new(0.9f, Beaten with { Left = Beaten.Left with { Reach = new(-0.06f, 0.53f, 0.28f) }, Spine = new(31, 0, 7) }),
        new(1.8f, Beaten), new(3.0f, Beaten with { Head = new(30, 14, 4), Spine = new(30, 0, 4), Face = Beaten.Face with { Closed = 0.15f } }), new(4.4f, Beaten));

    /// <summary>In the saddle. The mount gives the place of the hips.</summary>
    public static readonly Pose Ride = new()
    {
        Seated = true, HipsTurn = new(4, 0, 0), Spine = new(2, 0, 0), Head = new(-4, 0, 0), Cape = 46,
        Left = new(new(0.02f, -0.62f, 0.50f), new(0.8f, -0.3f, -0.5f), Vector3.Zero), Right = new(new(0.04f, -0.60f, 0.52f), new(0.8f, -0.3f, -0.5f), Vector3.Zero),
        LeftFoot = new(new(0.30f, 0.34f, 0.16f), 14, 0), RightFoot = new(new(0.30f, 0.34f, 0.16f), 14, 0),
    };

    /// <summary>
    /// The left foot is in the air. Turn sets it down through Stand, then lifts the right one by
    /// the same 0.06 while the body keeps this twist.
    /// </summary>
    private static readonly Pose Turning = Stand with
    {
        Hips = new(0, -0.02f, 0), HipsTurn = new(2, 14, 0), Spine = new(2, 12, 0), Head = new(0, 10, 0),
            Cape = 14, LeftFoot = new(new(0.02f, 0.06f, 0.10f), 26, 10), RightFoot = new(new(0.02f, 0, -0.04f), 6),
    };

    /// <summary>Small steps on the spot; the game turns the whole body meanwhile.</summary>
    public static readonly Clip Turn = new(true, new(0, Turning), new(0.20f, Stand),
        new(0.40f, Turning with { LeftFoot = new(new(0.02f, 0, 0.06f), 20), RightFoot = new(new(0.02f, 0.06f, -0.08f), -4, 16) }),
        new(0.60f, Stand), new(0.80f, Turning));

    /// <summary>
    /// Both hands come together in front of the chest, halfway between the old hold and the new
    /// one.
    /// </summary>
    private static readonly Pose Shifted = Stand with { Hips = new(0, -0.06f, 0), Spine = new(8, -10, 0), Head = new(8, -6, 0),
        Left = new(new(0.06f, -0.52f, 0.46f), new(0.9f, -0.3f, -0.3f), Vector3.Zero),
        Right = new(new(0.06f, -0.46f, 0.50f), new(0.9f, -0.3f, -0.3f), new(0.10f, 0.70f, 0.60f)) };

    /// <summary>Another weapon is taken into the hands.</summary>
    public static readonly Clip ChangeStance = new(false, new(0, Stand), new(0.25f, Shifted), new(0.60f, Stand));

    /// <summary>The last moment of a movement, held.</summary>
    public static Clip Rest(Clip clip) => Rest(clip.At(clip.Length));
    /// <summary>
    /// Two keys are needed, as At reads a pair, and a length above zero, as it takes the time
    /// modulo Length. For a looping clip the overload above gets the first pose, since Length wraps
    /// to 0.
    /// </summary>
    public static Clip Rest(Pose pose) => new(true, new(0, pose), new(0.5f, pose));

    /// <summary>The free hand underlines every second sentence.</summary>
    public static Clip Talk(Pose stance)
    {
        // Spine and head are added to the stance, so that a bent figure stays bent. The left hand
        // is replaced altogether: whatever it did in the stance, it leaves for the gesture.
        var point = stance with { Spine = stance.Spine + new Vector3(3, 6, 0), Head = stance.Head + new Vector3(4, -5, 2),
            Left = new(new(0.30f, -0.30f, 0.52f), new(0.8f, -0.5f, -0.3f), Vector3.Zero) { Open = 0.9f } };
        // The gesture is over at 2.0 seconds; the two equal keys after it give 1.2 seconds of
        // quiet before the loop starts again.
        return new(true, new(0, stance), new(0.5f, point), new(0.9f, point with { Left = point.Left with { Reach = new(0.40f, -0.22f, 0.48f) } }),
            new(1.3f, point), new(2.0f, stance), new(3.2f, stance));
    }

    // The mirrored half of a run must not move the weapons to the other hands.
    private static Pose KeepWeapon(Pose pose)
    {
        var twin = pose.Mirrored();
        // The arms are swapped, but each side gets back its own weapon direction. In Step only the
        // right hand has one; mirrored, it would be on the left, so it returns to the right hand,
        // which now swings as the left one did.
        return twin with { Left = twin.Left with { Weapon = pose.Left.Weapon }, Right = twin.Right with { Weapon = pose.Right.Weapon } };
    }
}
