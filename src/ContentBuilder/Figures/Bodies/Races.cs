/*
 * Holds the fixed measures and colours from which the figures are shaped: a Build for each body
 * and a HeadLook for each face. Skull turns a HeadLook into a skin surface, while Weights and
 * Wardrobe read shoulder, arm and leg measures from a body's Build, so a changed number here also
 * moves bone weights and armour. Several entries copy another one by a with expression and state
 * only what differs. Static fields are initialised from top to bottom, so an entry must stay below
 * any that it copies or uses.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>The six races: measurements and faces. Everything else is shared.</summary>
public static class Races
{
    /// <summary>
    /// Sets six properties and takes the rest from the defaults of Build, so a changed default
    /// reaches this body in height and head size as well.
    /// </summary>
    public static readonly Build HumanMan = new() { Shoulders = 0.212f, ChestGirth = 1.06f, NeckGirth = 1.22f, ArmGirth = 1.08f, Hand = 1.08f, Foot = 1.06f };
    /// <summary>
    /// Shoulders is the unit in which Weights.Torso measures the distance from the middle. With
    /// 0.166 the arm bone begins to take weight at 0.80 * 0.166 = 0.133, against 0.170 for the
    /// man's 0.212.
    /// </summary>
    public static readonly Build HumanWoman = new()
    {
        Height = 1.70f, Head = 0.275f, Shoulders = 0.166f, ChestGirth = 0.92f, WaistGirth = 0.86f, HipGirth = 1.03f, NeckGirth = 0.84f,
        ArmGirth = 0.80f, LegGirth = 0.96f, Hand = 0.92f, Foot = 0.94f, Bust = 0.030f, Legs = 0.60f,
    };
    /// <summary>
    /// JawCorner is tripled in Skull.Sculpt, so 0.050 widens the head by up to 15 percent around
    /// height 0.16. Jaw acts on the lower rings: 1.06 counts fully up to place 0.18 and has faded
    /// to 1 at place 0.55.
    /// </summary>
    public static readonly HeadLook HumanManHead = new()
    {
        Skin = "#D59A72", Hair = "#5E3C26", Width = 0.95f, Length = 1.05f, Jaw = 1.06f,
            JawCorner = 0.050f, Chin = 0.030f, ChinWidth = 0.11f, Cheeks = 0.008f, Hollow = 0.020f,
        BrowRidge = 0.020f, BrowWeight = 1.35f, BrowTilt = 0.006f, EyeSize = 0.082f,
            EyeOpen = 0.92f, Iris = "#4C7C90", NoseLength = 0.105f, NoseHook = 0.012f, NoseWidth = 0.98f,
        Lips = "#A85E4C", Smile = 0.016f, Beard = BeardStyle.Stubble,
    };
    public static readonly HeadLook HumanWomanHead = new()
    {
        Skin = "#E3B08D", Hair = "#8A4526", Style = HairStyle.Braid, Jaw = 0.92f, Width = 0.98f, NoseLength = 0.074f, NoseWidth = 0.84f, EyeSize = 0.100f,
            Iris = "#5E8A4C",
        Lashes = true, BrowWeight = 0.68f, BrowTilt = -0.010f, Lips = "#B4504A", LipFull = 0.85f, MouthWidth = 0.105f, Smile = 0.018f,
    };

    public static readonly Build ElfMan = new()
    {
        Height = 1.96f, Head = 0.275f, Neck = 0.075f, Legs = 0.605f, Shoulders = 0.196f, ChestGirth = 0.90f, WaistGirth = 0.84f, HipGirth = 0.86f, NeckGirth = 0.86f,
        ArmGirth = 0.80f, ArmLength = 1.03f, LegGirth = 0.84f, Hand = 0.96f, Foot = 0.94f,
    };
    public static readonly Build ElfWoman = new()
    {
        Height = 1.86f, Head = 0.268f, Neck = 0.078f, Legs = 0.615f, Shoulders = 0.164f, ChestGirth = 0.84f, WaistGirth = 0.76f, HipGirth = 0.90f, NeckGirth = 0.74f,
        ArmGirth = 0.70f, LegGirth = 0.82f, Hand = 0.86f, Foot = 0.86f, Bust = 0.024f,
    };
    /// <summary>
    /// Used by the man's head and, through its copy, by the woman's. It stands above them because a
    /// static field that is read before its own initialiser has run is still zero.
    /// </summary>
    private static readonly Vector3 ElfEar = new(0.22f, 0.50f, -0.24f);
    /// <summary>
    /// Length and Dome stretch the skull away from the band between heights 0.44 and 0.60. Length
    /// 1.09 lowers the chin from 0 to 0.44 - 0.44 * 1.09 = -0.040, and Dome 1.05 lifts the crown
    /// from 1 to 0.60 + 0.40 * 1.05 = 1.02.
    /// </summary>
    public static readonly HeadLook ElfManHead = new()
    {
        Skin = "#DDB68E", Hair = "#DCCB9C", Style = HairStyle.LongBound, Width = 0.88f,
            Length = 1.09f, Dome = 1.05f, Jaw = 0.90f, Chin = 0.018f, ChinWidth = 0.075f, Cheeks = 0.022f,
        Hollow = 0.034f, NoseLength = 0.098f, NoseWidth = 0.70f, NoseHook = 0.006f,
            EyeTilt = 0.19f, EyeSize = 0.088f, Iris = "#3F9A7C", EarTip = ElfEar, BrowTilt = 0.022f,
        BrowArch = 0.028f, BrowWeight = 0.72f, MouthWidth = 0.100f, Smile = 0.006f,
    };
    /// <summary>
    /// Skin, Dome, Chin, Cheeks, BrowArch, EarTip, MouthWidth and Smile come from the man, so
    /// changing them there alters both faces. NoseHook is set to 0 because the copy would otherwise
    /// keep his 0.006.
    /// </summary>
    public static readonly HeadLook ElfWomanHead = ElfManHead with
    {
        Hair = "#E9E2CF", Style = HairStyle.LongStraight, Width = 0.92f, Length = 1.02f, Hollow = 0.010f,
            Jaw = 0.86f, EyeSize = 0.104f, EyeTilt = 0.15f, Lashes = true, BrowWeight = 0.58f,
        BrowTilt = 0.004f, Lips = "#BE6A62", LipFull = 0.8f, NoseLength = 0.074f, NoseWidth = 0.74f, NoseHook = 0, Iris = "#6C62B4",
    };

    public static readonly Build VampireMan = new()
    {
        Height = 1.88f, Head = 0.278f, Neck = 0.065f, Legs = 0.60f, Shoulders = 0.206f, ChestGirth = 0.96f, WaistGirth = 0.84f, HipGirth = 0.88f,
            NeckGirth = 0.94f, ArmGirth = 0.88f, LegGirth = 0.87f,
    };
    /// <summary>
    /// Copied from ElfWoman and not from VampireMan, so retuning the elf woman's neck, legs, waist
    /// or limbs reshapes this body too.
    /// </summary>
    public static readonly Build VampireWoman = ElfWoman with { Height = 1.76f, Head = 0.272f, Bust = 0.032f, HipGirth = 1.0f, Shoulders = 0.162f };
    /// <summary>
    /// NoseDrop shifts the height at which Skull.Nose reads its profile. With 0.014 the lower end
    /// of the profile, at 0.272, is reached at 0.258 on the face, so the nose hangs lower.
    /// </summary>
    public static readonly HeadLook VampireManHead = new()
    {
        Skin = "#BFB2BC", Blush = "#8E6C86", Hair = "#1F1B26", Style = HairStyle.SlickBack,
            Width = 0.89f, Length = 1.12f, Jaw = 0.92f, JawCorner = 0.03f, Chin = 0.034f, ChinWidth = 0.075f,
        Cheeks = 0.026f, Hollow = 0.050f, NoseLength = 0.106f, NoseWidth = 0.76f, NoseHook = 0.032f,
            NoseDrop = 0.014f, EyeSize = 0.080f, EyeTilt = 0.13f, EyeOpen = 0.82f, Iris = "#D0352C",
        BrowTilt = 0.034f, BrowArch = 0.030f, BrowRidge = 0.014f, Lips = "#7D2F3C", LipFull = 0.4f,
            Fangs = 0.050f, EarTip = new(0.09f, 0.33f, -0.10f), Smile = 0.016f, Age = 0.35f,
    };
    /// <summary>
    /// Age, JawCorner, Chin and NoseDrop are set to 0 to cancel the man's values. ChinWidth stays
    /// inherited but does nothing in Skull while Chin is 0, since the two are multiplied.
    /// </summary>
    public static readonly HeadLook VampireWomanHead = VampireManHead with
    {
        Style = HairStyle.RavenLong, Width = 0.93f, Length = 1.03f, Hollow = 0.016f, Age = 0,
            Jaw = 0.88f, JawCorner = 0, Chin = 0, NoseLength = 0.076f, NoseWidth = 0.76f, NoseHook = 0.004f,
        NoseDrop = 0, EyeSize = 0.100f, Lashes = true, BrowWeight = 0.65f, BrowTilt = 0.018f, Lips = "#9E1F33", LipFull = 1f, MouthWidth = 0.102f, EyeOpen = 0.95f,
    };

    public static readonly Build OrcMan = new()
    {
        Height = 2.00f, Head = 0.300f, Neck = 0.010f, Legs = 0.525f, Shoulders = 0.300f, ChestGirth = 1.32f, WaistGirth = 1.22f, HipGirth = 1.10f, NeckGirth = 1.75f,
        ArmGirth = 1.55f, ForearmGirth = 1.12f, ArmLength = 1.10f, LegGirth = 1.22f, Hand = 1.42f, Foot = 1.28f, Hunch = 0.075f, Stance = 2.1f,
    };
    public static readonly Build OrcWoman = new()
    {
        Height = 1.88f, Head = 0.285f, Neck = 0.030f, Legs = 0.56f, Shoulders = 0.232f, ChestGirth = 1.08f, WaistGirth = 0.98f, HipGirth = 1.14f, NeckGirth = 1.22f,
        ArmGirth = 1.18f, LegGirth = 1.14f, Hand = 1.15f, Foot = 1.08f, Hunch = 0.025f, Bust = 0.040f, Stance = 1.6f,
    };
    /// <summary>
    /// BrowRidge adds to a fixed push of 0.014, so 0.055 makes a brow of 0.069. The negative
    /// NoseDrop lifts the lower end of the nose from 0.272 to 0.284.
    /// </summary>
    public static readonly HeadLook OrcManHead = new()
    {
        Skin = "#76825A", Tips = "#4A5536", Blush = "#5C5A2C", Hair = "#231C1A", Style = HairStyle.TopKnot,
            Width = 1.04f, Dome = 0.90f, Length = 1.04f, Jaw = 1.26f, JawCorner = 0.100f, Chin = 0.055f,
        ChinWidth = 0.17f, Cheeks = 0.012f, BrowRidge = 0.055f, NoseLength = 0.072f, NoseWidth = 1.75f,
            NoseDrop = -0.012f, EyeSize = 0.070f, EyeTilt = 0.10f, EyeOpen = 0.78f, Iris = "#E08A28",
        White = "#EFE3B8", BrowTilt = 0.040f, BrowWeight = 1.5f, Lips = "#56602F", MouthWidth = 0.165f, Smile = -0.016f, Tusks = 0.18f,
        EarTip = new(0.17f, 0.26f, -0.13f), EarWidth = 0.085f, Beard = BeardStyle.Chops,
    };
    /// <summary>
    /// Beard has to be cleared here, or the copy would keep the man's Chops. Tips, Blush, White,
    /// EyeTilt, NoseDrop, Cheeks and the ears are still his.
    /// </summary>
    public static readonly HeadLook OrcWomanHead = OrcManHead with
    {
        Skin = "#87936A", Style = HairStyle.WarBraids, Hair = "#4A2418", Jaw = 1.08f, JawCorner = 0.03f,
            Width = 1f, Dome = 0.96f, Length = 1f, Chin = 0.02f, ChinWidth = 0.13f, BrowRidge = 0.015f,
        NoseWidth = 1.25f, NoseLength = 0.066f, EyeSize = 0.092f, EyeOpen = 0.95f, Lashes = true,
            BrowTilt = 0.022f, BrowWeight = 0.9f, Lips = "#7A4A3A", LipFull = 0.8f, MouthWidth = 0.130f,
        Smile = 0.004f, Tusks = 0.100f, Beard = BeardStyle.None,
    };

    public static readonly Build TrollMan = new()
    {
        Height = 2.34f, Head = 0.345f, Neck = 0.0f, Legs = 0.485f, Shoulders = 0.265f, ChestGirth = 1.08f, WaistGirth = 1.06f, HipGirth = 1.0f,
            NeckGirth = 1.45f, ArmGirth = 1.05f, ForearmGirth = 1.50f,
        ArmLength = 1.36f, LegGirth = 1.02f, Hand = 1.62f, Foot = 1.50f, Hunch = 0.27f, Belly = 0.07f, Stance = 2.0f,
    };
    /// <summary>
    /// Neck, Legs, Stance and the girths of chest, waist, neck and legs remain those of TrollMan,
    /// so changes there reach both bodies.
    /// </summary>
    public static readonly Build TrollWoman = TrollMan with { Height = 2.10f, Head = 0.325f, Shoulders = 0.215f, ArmGirth = 0.90f, ForearmGirth = 1.3f,
        ArmLength = 1.28f, Hand = 1.4f, Foot = 1.35f, Hunch = 0.19f, HipGirth = 1.2f, Bust = 0.045f, Belly = 0.05f };
    /// <summary>
    /// A NoseBulb above 0 makes Skull.Nose use a length of 0.03 and no hook, whatever NoseLength
    /// and NoseHook say, while NoseWidth still counts. EyeGap is the distance from the middle at
    /// which the eye sockets are pressed in.
    /// </summary>
    public static readonly HeadLook TrollManHead = new()
    {
        Skin = "#74837C", Tips = "#3F4A44", Blush = "#96645A", Hair = "#5E6A34",
            Style = HairStyle.Ridge, Jaw = 1.16f, Width = 0.98f, Dome = 0.92f, Age = 0.5f, Chin = 0.05f,
            BrowRidge = 0.045f, NoseBulb = 0.35f, NoseWidth = 1f, EyeSize = 0.070f, EyeGap = 0.172f,
        Iris = "#E7C23A", White = "#F3EBC4", EyeTilt = -0.06f, EyeOpen = 0.9f, BrowWeight = 1.7f, BrowTilt = -0.005f, Lips = "#5B6668", MouthWidth = 0.20f,
            Smile = 0.022f, Tusks = 0.085f,
        EarTip = new(0.46f, 0.06f, -0.16f), EarWidth = 0.125f,
    };
    public static readonly HeadLook TrollWomanHead = TrollManHead with { Skin = "#84948A",
        Hair = "#8A4A2E", Style = HairStyle.Mane, Age = 0, Dome = 0.97f, Jaw = 1.02f, Chin = 0.02f,
        BrowRidge = 0.02f, NoseBulb = 0.22f, EyeSize = 0.088f, Lashes = true, BrowWeight = 1f, LipFull = 0.8f, Lips = "#7C5358", MouthWidth = 0.16f, Tusks = 0.06f };

    public static readonly Build GnomeMan = new()
    {
        Height = 1.12f, Head = 0.335f, Neck = 0.012f, Legs = 0.475f, Shoulders = 0.126f, ChestGirth = 1.22f, WaistGirth = 1.25f, HipGirth = 1.20f,
            NeckGirth = 1.3f, ArmGirth = 1.30f, ArmLength = 1.06f,
        LegGirth = 1.25f, Hand = 1.62f, Foot = 1.62f, Belly = 0.032f, Stance = 1.2f,
    };
    public static readonly Build GnomeWoman = GnomeMan with { Height = 1.06f, Head = 0.325f, Shoulders = 0.112f, ChestGirth = 1.10f, WaistGirth = 1.05f,
        HipGirth = 1.30f, ArmGirth = 1.1f, Hand = 1.45f, Foot = 1.45f, Belly = 0.010f, Bust = 0.018f };
    public static readonly HeadLook GnomeManHead = new()
    {
        Skin = "#E0A07A", Blush = "#CC5540", Hair = "#E2D8C6", Style = HairStyle.SideTufts, Beard = BeardStyle.Long, Age = 0.6f, Width = 1.06f, Cheeks = 0.02f,
            NoseBulb = 0.20f, NoseWidth = 1.25f, EyeSize = 0.092f, Iris = "#3E6FA0",
        BrowWeight = 1.9f, BrowTilt = -0.020f, EarTip = new(0.24f, 0.26f, -0.10f), EarWidth = 0.125f, Smile = 0.025f,
    };
    /// <summary>
    /// With NoseBulb at 0, Skull.Nose goes back to NoseLength, so the 0.090 takes effect here.
    /// Beard and Age are reset because the copy would carry the man's.
    /// </summary>
    public static readonly HeadLook GnomeWomanHead = GnomeManHead with
    {
        Hair = "#D0703A", Style = HairStyle.Buns, Beard = BeardStyle.None, Age = 0,
            Freckles = 0.8f, Skin = "#EBB48F", NoseBulb = 0, NoseLength = 0.090f, NoseWidth = 1.5f,
            EyeSize = 0.112f, Lashes = true, BrowWeight = 0.8f, BrowTilt = -0.012f, Lips = "#CC7462", LipFull = 0.55f, MouthWidth = 0.130f, Smile = 0.040f,
            Iris = "#7A5A2C",
    };
}
