/*
 * Builds the figures of named townsfolk and local heroes: body, head, clothes, things in hand,
 * dyes, standing pose and look. BotRecipes walks the two tables, names a package "bots/" plus the
 * key for each entry, and calls the builder once at Detail.Far for skeleton and pose, then once
 * for each level of detail to get the meshes. A builder therefore makes a fresh Figure on each
 * call and keeps nothing between calls. Wear, Hold, PutSuit and Put change the figure in place, so
 * their results can be dropped; Idle is set after them, and the figure is returned with its Mien,
 * and dyed where its paints need it.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>The figures of all people, by the `key` of their table.</summary>
public static partial class People
{
    /// <summary>
    /// Fixed paints, which a figure's Dye does not touch: gold trim stays gold whatever a person's
    /// colours are. They are shared, so a change here recolours each piece that names them.
    /// </summary>
    private static readonly Paint Gold = Paint.Of("#C89B48", Surface.Metal),
        Iron = Paint.Of("#7C7F80", Surface.Metal), Leather = Paint.Of("#6B4429"), Dark = Paint.Of("#3E2A1E"),
        Linen = Paint.Of("#D8C7A0"), Tan = Paint.Of("#9A7146"), Fur = Paint.Of("#8A6B4A"), White = Paint.Of("#E9E2D2"), Black = Paint.Of("#302B34");
    /// <summary>
    /// Places for colours rather than colours: Main takes the first one given to Dye, Second the
    /// second. For Veda, Main becomes #6A3F84 and Second #4A2E60. A builder that uses either must
    /// call Dye; Grist, Knoll, Grom, Pip and Neleya use neither and call none.
    /// </summary>
    private static readonly Paint Main = Paint.Dye(1), Second = Paint.Dye(2);

    /// <summary>
    /// The values are functions, so filling the table builds no figure; that waits until a recipe
    /// calls one with a Detail. Which table a person stands in decides the clips: these get idle,
    /// greet and talk, while Heroes are baked as fighters with their Idle as stance 0. Ribb borrows
    /// a figure from the Bestiary and only changes its Mien.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Detail, Figure>> Townsfolk = new Dictionary<string, Func<Detail, Figure>>
    {
        ["veda"] = Veda,
        ["dobrush"] = Dobrush,
        ["aspen"] = Aspen,
        ["tuppence"] = Tuppence,
        ["hummock"] = Hummock,
        ["selvin"] = Selvin,
        ["iskra"] = Iskra,
        ["ribb"] = detail => Bestiary.Ribb(detail).With(Mien.Calm),
        ["grist"] = Grist,
        ["brina"] = Brina,
        ["discount"] = Discount,
        ["knoll"] = Knoll,
        ["candlewick"] = Candlewick,
        ["rowan"] = Rowan,
    };

    /// <summary>The local heroes, who fight beside the player and against him.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Detail, Figure>> Heroes = new Dictionary<string, Func<Detail, Figure>>
    {
        ["alda"] = Alda,
        ["grom"] = Grom,
        ["pip"] = Pip,
        ["neleya"] = Neleya,
        ["burdock"] = Burdock,
        ["page"] = Page,
        ["tiptoe"] = Tiptoe,
        ["willow"] = Willow,
        ["innocent"] = Innocent,
        ["doggerel"] = Doggerel,
        ["whisper"] = Whisper,
        ["hazard"] = Hazard,
        ["lindel"] = Lindel,
        ["fanfare"] = Fanfare,
        ["tally"] = Tally,
        ["furlong"] = Furlong,
        ["dill"] = Dill,
        ["periwinkle"] = Periwinkle,
        ["scree"] = Scree,
        ["velline"] = Velline,
    };

    /// <summary>
    /// Static members are set in the order they stand in the text, so this must stay below both
    /// tables: above them it would read null, and Concat would throw when the class is first used.
    /// ToDictionary also throws if a key is in both tables, which keeps package names from
    /// clashing.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Detail, Figure>> All { get; } = Townsfolk.Concat(Heroes).ToDictionary();

    /// <summary>
    /// Detail goes into the constructor and nowhere else, here and in the builders below. The
    /// recipe relies on that: bones and Idle come from the Far figure but the meshes from finer
    /// ones, so they must agree at each level.
    /// </summary>
    private static Figure Veda(Detail detail)
    {
        // The race presets are shared, and "with" changes a copy. Veda's height of 1.66 thus does
        // not reach Iskra or Alda, who start from the same preset.
        var f = new Figure(detail, Races.HumanWoman with { Height = 1.66f, Shoulders = 0.160f, WaistGirth = 0.94f }, Races.HumanWomanHead with
        {
            Hair = "#E6E2DC", Style = HairStyle.Bun, HairBand = "#C89B48", Skin = "#D9A582", Age = 1,
            Length = 1.05f, Width = 0.94f, Hollow = 0.022f, NoseLength = 0.092f, NoseHook = 0.016f, EyeOpen = 0.84f,
            EyeSize = 0.088f, Iris = "#5A7A94", Lips = "#A0564E", LipFull = 0.4f, BrowWeight = 0.9f, BrowTilt = 0.010f, Smile = 0.004f,
        });
        // Taken from the finished figure, so that the clothes are cut for this body and not for
        // the plain preset.
        var w = f.Wardrobe;
        // One drape serves both skirt and tabard, so the front cloth hangs like the cloth beneath
        // it. With unlike drapes the two could cut through each other.
        var robe = new Wardrobe.Drape(0.95f, 0.58f, 10, 0.07f);
        // Things to hold are made for the left hand, and Mirrored moves them to the right. The
        // pose below has to match: the staff is mirrored, so it is Right that gets StaffUpright.
        // The part name "feets" is spelt the same way at each pair of boots.
        f.Wear(w.Shirt(Main, 1.3f), "body").Wear(w.Skirt(Main, Gold, robe))
            .Wear(w.Tabard(Second, Gold, robe, 18, 0.92f)).Wear(w.WideSleeves(Main, Gold, 0.06f)).Wear(w.Mantle(Main, Gold))
            .Wear(w.HighCollar(Main, Gold, 0.10f)).Wear(w.Belt(Gold, Gold, 0.26f, 0.045f))
            .Wear(w.Boots(Dark, Dark), "feets").Hold(f.Weapons.Staff(0.86f, new(Tan.Darker(0.6f), Gold, Gold)).Mirrored());
        // Copies the shared stand and replaces just the two arms; hips, spine and head keep its
        // values.
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.OnHip };
        return f.Dye("#6A3F84", "#4A2E60").With(new Mien(0.12f, 0, -0.1f, 0.35f));
    }

    private static Figure Dobrush(Detail detail)
    {
        var f = new Figure(detail, Races.OrcMan with { Belly = 0.05f }, Races.OrcManHead with
        {
            Style = HairStyle.None, Beard = BeardStyle.Forked, Hair = "#5A2E1E", HairBand = "#C89B48", Skin = "#85925F",
            BrowRidge = 0.030f, BrowTilt = -0.014f, BrowWeight = 1.7f, EyeSize = 0.086f, EyeOpen = 0.95f,
            EyeTilt = -0.04f, Iris = "#7A5A2C", Smile = 0.024f, Tusks = 0.12f, Age = 0.4f, JawCorner = 0.06f,
        });
        var w = f.Wardrobe;
        // No piece here is given as "body", so apron, belt and bracers lie over bare skin.
        f.Wear(w.Trousers(Dark.Darker(1.25f)), "legs").Wear(w.Apron(Main, Dark))
            .Wear(w.Belt(Dark, null, 0.21f, 0.09f)).Wear(w.Bracers(Dark, Iron)).Wear(w.Boots(Dark, Leather), "feets")
            .Hold(f.Weapons.Hammer(1.25f).Mirrored());
        f.Idle = Clips.Stand with { Left = Clips.OnBelt, Right = Clips.OnShoulder };
        return f.Dye("#8A5630", "#C89B48").With(new Mien(0.1f, 0.1f, 0.6f, -0.6f));
    }

    private static Figure Aspen(Detail detail)
    {
        var f = new Figure(detail, Races.VampireWoman, Races.VampireWomanHead);
        var w = f.Wardrobe;
        var robe = new Wardrobe.Drape(0.95f, 0.75f, 10, 0.07f);
        f.Wear(w.Shirt(Main, 1.85f, 0.96f), "body").Wear(w.Skirt(Main, Gold, robe))
            .Wear(w.Tabard(Black, Gold, robe, 24, 0.9f)).Wear(w.Breastplate(Black, Gold)).Wear(w.WideSleeves(Main, Gold, 0.05f))
            .Wear(w.Belt(Gold, Paint.Of("#E0354A", Surface.Eye), 0.27f, 0.045f)).Wear(w.Boots(Black, Black), "feets")
            .Wear(w.HighCollar(Black, Main, 0.23f)).Hold(f.Weapons.Staff(0.98f).Mirrored());
        // Left is not named and keeps the arm of Clips.Stand; only the arm with the staff needs
        // its own pose.
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright };
        return f.Dye("#8A2038", "#C89B48", "#FF6A70").With(new Mien(0.1f, 0, 0.3f, 0));
    }

    private static Figure Tuppence(Detail detail)
    {
        // Grip = 0 goes with empty hands: Tuppence, Iskra, Discount and Candlewick have it, hold
        // nothing, and show one hand open in their pose.
        var f = new Figure(detail, Races.GnomeMan with { Belly = 0.045f, Grip = 0 },
            Races.GnomeManHead with { Beard = BeardStyle.Full, Hair = "#B8703A", NoseBulb = 0.17f, BrowWeight = 1.4f, Age = 0.35f, Width = 1.10f });
        var w = f.Wardrobe;
        // The shirt uses a shade of Main instead of a fixed paint, so it follows the same dye as
        // skirt and waistcoat yet stands apart from them.
        f.Wear(w.Shirt(Main.Darker(0.92f), 1.6f), "body").Wear(w.Trousers(Tan.Darker(0.55f)), "legs")
            .Wear(w.Skirt(Main, Gold, new(0.44f, 0.42f, 7), 12)).Wear(w.Waistcoat(Main, Gold, Linen)).Wear(w.Belt(Dark, Gold, 0.22f, 0.10f))
            .Wear(w.Pouch(28, Tan)).Wear(w.Pouch(146, Leather)).Wear(w.Boots(Leather, Tan, 1.3f), "feets").WearHelmet(w.PointedCap(Second, Linen));
        // The last vector is the direction of a held thing, zero here because the hand is empty.
        // Selvin, Pip and Rowan hold something in such an arm and give a real direction.
        f.Idle = Clips.Stand with { Left = Clips.FlatOnHip, Right = new(new(0.24f, -0.46f, 0.52f), new(0.8f, -0.6f, -0.3f), Vector3.Zero) { Open = 0.8f } };
        return f.Dye("#4B7044", "#B23A2C").With(new Mien(0.15f, 0, 0.4f, 0.2f));
    }

    private static Figure Hummock(Detail detail)
    {
        var f = new Figure(detail, Races.TrollWoman,
            Races.TrollWomanHead with { Hair = "#6A4A2E", Style = HairStyle.Mane,
            EyeOpen = 0.86f, Smile = 0.03f, NoseBulb = 0.26f, Skin = "#8A9A86" });
        var w = f.Wardrobe;
        var robe = new Wardrobe.Drape(0.70f, 0.36f, 8);
        // Skirt, tabard and apron all take the same robe, so a change to its numbers moves the
        // three layers together.
        f.Wear(w.Shirt(Tan.Darker(0.7f), 0.5f, 0.95f), "body").Wear(w.Skirt(Leather.Darker(0.9f), Fur, robe))
            .Wear(w.Tabard(Main, Leather, robe, 34, 0.92f)).Wear(w.Apron(Main, Leather, 0.3f, robe)).Wear(w.Belt(Dark, null, 0.22f, 0.08f))
            .Wear(w.Fur(Fur)).Wear(w.Bracers(Dark, Gold));
        // Only the place of the right hand changes; the rest of Clips.Loose stays.
        f.Idle = Clips.Stand with { Left = Clips.OnBelt, Right = Clips.Loose with { Reach = new(0.30f, -0.88f, 0.22f) } };
        return f.Dye("#D2A23C", "#A67C3A").With(new Mien(0.2f, 0, 0.3f, -0.4f));
    }

    private static Figure Selvin(Detail detail)
    {
        var f = new Figure(detail, Races.ElfMan, Races.ElfManHead with { Hair = "#B9BDB8", Style = HairStyle.LongBound, Age = 0.45f,
            NoseLength = 0.108f, NoseHook = 0.016f, BrowTilt = 0.030f, EyeOpen = 0.84f, Hollow = 0.042f, Smile = -0.006f, Iris = "#8A7A34" });
        var w = f.Wardrobe;
        // Second paints the shirt and is also the last paint of the waistcoat, so both follow one
        // dye, #D8D2B4.
        f.Wear(w.Shirt(Second, 1.7f), "body").Wear(w.Trousers(Tan.Darker(0.6f)), "legs").Wear(w.Waistcoat(Main, Gold, Second))
            .Wear(w.Skirt(Main, Gold, new(0.70f, 0.36f, 7), 16)).Wear(w.Belt(Gold, Gold, 0.25f, 0.07f))
            .Wear(w.HighCollar(Main, Gold, 0.09f)).Wear(w.Ledger(64)).Wear(w.Boots(Leather, Tan, 1.15f), "feets").Wear(w.Circlet(Gold, Paint.Of("#58D0B0", Surface.Eye)))
            .Hold(f.Weapons.Quill(0.8f, new(White, Paint.Of("#3F7A4A"), Gold)).Mirrored());
        // The quill points along (0.22, 0.95, 0.05), mostly up the Y axis, so it stands almost
        // upright in the right hand.
        f.Idle = Clips.Stand with { Left = Clips.OnHip, Right = new(new(0.16f, -0.40f, 0.50f), new(0.8f, -0.6f, -0.3f), new(0.22f, 0.95f, 0.05f)) };
        return f.Dye("#3F7A4A", "#D8D2B4").With(new Mien(0.2f, 0, 0.5f, 0.3f));
    }

    private static Figure Iskra(Detail detail)
    {
        var f = new Figure(detail, Races.HumanWoman with { Grip = 0 }, Races.HumanWomanHead with { Hair = "#B8401E", Freckles = 1, EyeSize = 0.108f,
            Smile = 0.034f, MouthWidth = 0.118f, NoseDrop = -0.014f, Iris = "#4E9A6A", BrowArch = 0.022f, HairBand = "#2F7A74" });
        var w = f.Wardrobe;
        f.Wear(w.Shirt(Linen, 1.35f), "body").Wear(w.Trousers(Dark.Darker(1.3f)), "legs")
            .Wear(w.Skirt(Main, Gold, new(0.46f, 0.46f, 9), 14)).Wear(w.Breastplate(Leather, Gold)).Wear(w.Belt(Dark, Gold))
            .Wear(w.Pouch(25, Tan)).Wear(w.Scarf(Second, Linen)).Wear(w.Bracers(Leather, Gold)).Wear(w.Boots(Leather, Tan, 1.2f), "feets");
        // The hand's Y is 0.20, above zero, where Tuppence's is -0.46: this arm is lifted and the
        // other rests on the hip.
        f.Idle = Clips.Stand with { Left = new(new(0.46f, 0.20f, 0.30f), new(0.8f, -0.6f, -0.2f), Vector3.Zero) { Open = 0.95f }, Right = Clips.FlatOnHip };
        return f.Dye("#B23A2E", "#2F7A74").With(new Mien(0, 0.55f, 0.7f, -0.2f));
    }

    private static Figure Grist(Detail detail)
    {
        var f = new Figure(detail, Races.HumanMan with { Height = 1.74f, Belly = 0.055f, WaistGirth = 1.12f, Shoulders = 0.200f }, Races.HumanManHead with
        {
            Hair = "#BDB8AC", Style = HairStyle.Cropped, Beard = BeardStyle.Full, Age = 1, Width = 1f, NoseWidth = 1.45f,
            NoseLength = 0.112f, NoseDrop = 0.014f, Iris = "#6A8CA6", EyeOpen = 0.85f, BrowWeight = 1.9f, BrowTilt = -0.018f,
            Skin = "#DBA888", Hollow = 0, Cheeks = 0.020f,
        });
        var w = f.Wardrobe;
        // Skirt and apron have the same drape written out twice, (0.28, 0.34, 9). Change both
        // together, or the apron no longer follows the skirt.
        f.Wear(w.Shirt(White, 1.25f), "body").Wear(w.Trousers(Tan.Darker(0.75f)), "legs")
            .Wear(w.Skirt(White, White.Darker(0.85f), new(0.28f, 0.34f, 9)))
            .Wear(w.Apron(Linen, Tan, 0.5f, new(0.28f, 0.34f, 9))).Wear(w.Belt(Tan.Darker(0.8f), null, 0.235f, 0.04f))
            .Wear(w.Boots(Leather, Tan, 1.5f), "feets").WearHelmet(w.FlatCap(White, Linen.Darker(0.8f)));
        // The head turns by -4 and -4 against the 4 and 4 of the hips, which offsets their turn
        // while the spine leans by 9. Right keeps the arm of Clips.Stand.
        f.Idle = Clips.Stand with { HipsTurn = new(0, 4, 4), Spine = new(4, 0, 9), Head = new(0, -4, -4), Left = Clips.OnHip };
        return f.With(new Mien(0.2f, 0, 0.4f, -0.5f));
    }

    private static Figure Brina(Detail detail)
    {
        var f = new Figure(detail, Races.OrcWoman, Races.OrcWomanHead with { Style = HairStyle.TopKnot, Hair = "#2A2226", HairBand = "#2F7A84",
            Scar = -1, Skin = "#7E9070", EyeOpen = 0.84f, BrowTilt = 0.032f, Smile = 0.020f, Length = 1.04f, JawCorner = 0.05f, Iris = "#4E9AA8" });
        var w = f.Wardrobe;
        f.Wear(w.Shirt(Linen, 0.9f), "body").Wear(w.Trousers(Dark.Darker(1.4f)), "legs").Wear(w.Waistcoat(Main, Gold, Linen))
            .Wear(w.Skirt(Main, Gold, new(0.46f, 0.32f, 7), 20)).Wear(w.Belt(Dark, Gold, 0.22f, 0.09f)).Wear(w.Baldric(Leather, 0.040f))
            .Wear(w.Bracers(Leather, Gold)).Wear(w.Boots(Dark, Tan, 1.05f), "feets").Hold(f.Weapons.LeafSword(0.95f).Mirrored());
        // The sword is in the right hand, whose pose is left as Clips.Stand has it.
        f.Idle = Clips.Stand with { Left = Clips.OnHip };
        return f.Dye("#D07A2C", "#C89B48").With(new Mien(0.1f, 0.2f, 0, 0.4f));
    }

    private static Figure Discount(Detail detail)
    {
        var f = new Figure(detail, Races.GnomeWoman with { Belly = 0.035f, HipGirth = 1.45f, Grip = 0 },
            Races.GnomeWomanHead with { Hair = "#8E4A2C", Age = 0.55f, Width = 1.14f, Cheeks = 0.034f,
            EyeSize = 0.100f, MouthWidth = 0.155f, Freckles = 0, NoseWidth = 1.8f, Lips = "#B4453E" });
        var w = f.Wardrobe;
        var drape = new Wardrobe.Drape(0.86f, 0.66f, 11, 0.07f);
        // Second trims skirt, breastplate and apron alike, so the one dye #D0A048 recolours all
        // three. The scarf has a fixed red that no dye changes.
        f.Wear(w.Shirt(Linen, 1.1f), "body").Wear(w.Skirt(Main, Second, drape)).Wear(w.Breastplate(Main, Second))
            .Wear(w.Apron(Linen, Second, 0.62f, drape)).Wear(w.Belt(Leather, null, 0.24f, 0.08f))
            .Wear(w.Pouch(30, Tan)).Wear(w.Scarf(Paint.Of("#B8483A"), Linen))
            .Wear(w.Boots(Leather, Tan, 1.35f), "feets");
        f.Idle = Clips.Stand with { Left = Clips.FlatOnHip, Right = new(new(0.30f, -0.34f, 0.52f), new(0.8f, -0.6f, -0.3f), Vector3.Zero) { Open = 0.8f } };
        return f.Dye("#4E7C4A", "#D0A048").With(new Mien(0.1f, 0.35f, 0.6f, -0.3f));
    }

    private static Figure Knoll(Detail detail)
    {
        var f = new Figure(detail, Races.TrollMan, Races.TrollManHead with { Style = HairStyle.None, Beard = BeardStyle.Short,
            Hair = "#4A4E3A", Skin = "#7A827E", NoseBulb = 0.26f, NoseWidth = 1.35f, Age = 0.8f, Jaw = 1.26f, Tusks = 0.12f, EyeSize = 0.076f });
        var w = f.Wardrobe;
        // Pieces add up instead of replacing one another, so two belts can be worn: one at 0.17,
        // and one higher up at 0.60.
        f.Wear(w.Trousers(Tan.Darker(0.5f)), "legs").Wear(w.Skirt(Leather.Darker(0.8f), Dark, new(0.34f, 0.24f, 6, 0.05f, 0.17f), 14))
            .Wear(w.Belt(Dark, Iron, 0.17f, 0.09f)).Wear(w.Baldric(Leather)).Wear(w.Belt(Leather, Iron, 0.60f, 0.06f))
            .Wear(w.Lamp()).Wear(w.Bracers(Leather, Iron)).Wear(w.Boots(Dark, Leather), "feets")
            .WearHelmet(w.KettleHat(Iron, Gold)).Hold(f.Weapons.Hammer(1.25f, null, true).Mirrored());
        // Keeps how Clips.OnShoulder turns the hand and the hammer, and moves only the hand
        // itself.
        f.Idle = Clips.Stand with { Left = Clips.OnBelt, Right = Clips.OnShoulder with { Reach = new(0.20f, -0.40f, 0.46f) } };
        return f.With(new Mien(0, 0.5f, 0, 0.3f));
    }

    private static Figure Candlewick(Detail detail)
    {
        var f = new Figure(detail, Races.VampireMan with { Shoulders = 0.190f, Height = 1.92f, Grip = 0 },
            Races.VampireManHead with { Hair = "#8E8A94", Age = 0.9f, EyeOpen = 0.70f, BrowTilt = -0.014f, BrowArch = 0.040f,
            Hollow = 0.062f, NoseHook = 0.040f, NoseLength = 0.118f, Beard = BeardStyle.None, Smile = 0.004f });
        var w = f.Wardrobe;
        f.Wear(w.Shirt(Black, 1.9f), "body").Wear(w.Trousers(Black.Darker(0.9f)), "legs").Wear(w.Waistcoat(Main, Gold, White))
            .Wear(w.Skirt(Black, Black.Darker(0.8f), new(0.62f, 0.26f, 7, 0.04f, 0.30f), 34)).Wear(w.HighCollar(Black, White, 0.10f))
            .Wear(w.Gloves(White, White.Darker(0.9f)), "hands").Wear(w.Boots(Black, Black, 1.6f), "feets");
        // X is positive for left and right arms alike in these poses, so it counts outward on
        // either side. At -0.02 the left hand comes in towards the middle, in front of the body.
        f.Idle = Clips.Stand with { Spine = new(6, 0, 0), Head = new(8, 4, -4),
            Left = new(new(-0.02f, -0.36f, 0.50f), new(0.9f, -0.4f, -0.2f), Vector3.Zero) { Open = 0.8f }, Right = Clips.Loose };
        return f.Dye("#9E2A34", "#C89B48").With(new Mien(0.35f, 0, 0.7f, -0.3f));
    }

    private static Figure Rowan(Detail detail)
    {
        var f = new Figure(detail, Races.VampireWoman with { Height = 1.72f },
            Races.VampireWomanHead with { Hair = "#C9CCD8", Style = HairStyle.Ponytail, HairBand = "#7A5AA8", Iris = "#B04A9A",
            EyeTilt = 0.06f, BrowTilt = 0.004f, Lips = "#8E3A5A", Width = 0.97f, Length = 0.99f, NoseDrop = -0.01f });
        var w = f.Wardrobe;
        var robe = new Wardrobe.Drape(0.94f, 0.60f, 9, 0.07f);
        // The wand's second paint takes dye 3, beyond Main and Second, and it glows.
        f.Wear(w.Shirt(Main, 1.4f, 0.97f), "body").Wear(w.Skirt(Main, Second, robe)).Wear(w.Tabard(Black.Darker(1.3f), Second, robe, 20, 0.86f))
            .Wear(w.WideSleeves(Main, Second)).Wear(w.Collar(Second, 0.975f)).Wear(w.Belt(Second, Gold, 0.27f, 0.045f))
            .Wear(w.Boots(Black, Black), "feets").Hold(f.Weapons.Wand(1, new(Black, Paint.Dye(3, 1, Surface.Glow), Iron)).Mirrored());
        f.Idle = Clips.Stand with { Right = new(new(0.24f, -0.42f, 0.54f), new(0.8f, -0.6f, -0.3f), new(0.1f, 0.95f, 0.3f)), Left = Clips.OnHip };
        // Needs all three colours: #D08AF0 is the one for the wand. With only two, dye 3 would
        // have nothing to take.
        return f.Dye("#6E4B9A", "#B9BCCB", "#D08AF0").With(new Mien(0, 0, 0.2f, 0.25f));
    }

    private static Figure Alda(Detail detail)
    {
        var f = new Figure(detail, Races.HumanWoman, Races.HumanWomanHead with { Hair = "#D2A45A", Style = HairStyle.Ponytail, HairBand = "#4C6B41",
            Skin = "#D8A078", Iris = "#4A6EA0", Width = 0.95f, JawCorner = 0.03f, NoseLength = 0.080f, EyeOpen = 0.92f, Freckles = 0.4f });
        // The suit is put on without colours of its own, but the cape is painted with Main, so Dye
        // is still needed below.
        f.Wear(f.Wardrobe.Trousers(Tan.Darker(0.6f)), "legs").PutSuit("0037", helmet: false)
            .Wear(f.Wardrobe.Cape(Main, Tan, 0.76f)).Wear(f.Wardrobe.Quiver(Leather, Paint.Of("#B8483A"))).Put("bow_0004");
        // A bow lies in the left hand because the right one draws it, hence BowAside on Left.
        f.Idle = Clips.Stand with { Left = Clips.BowAside, Right = Clips.OnHip };
        return f.Dye("#3F6A40", "#C89B48").With(new Mien(0, 0.25f, 0.4f, 0));
    }

    private static Figure Grom(Detail detail)
    {
        var f = new Figure(detail, Races.TrollMan, Races.TrollManHead with { Hair = "#7A3A24", NoseBulb = 0.30f, Scar = 1, Skin = "#6E8088" });
        // The suit's text is three colours parted by bars, the form in which HeroRecipes also
        // reads the colours of a skin. It stands in for a Dye, as nothing else here uses Main or
        // Second.
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0041", "#7E8890|#B08A48|#34586A", helmet: false).Put("sword_0010");
        f.Idle = Clips.Stand with { Left = Clips.Loose with { Reach = new(0.30f, -0.88f, 0.26f) }, Right = Clips.OnShoulder with { Reach = new(0.18f, -0.42f, 0.46f) } };
        return f.With(new Mien(0, 0.7f, 0.2f, 0.2f));
    }

    private static Figure Pip(Detail detail)
    {
        var f = new Figure(detail, Races.GnomeMan with { Height = 1.06f, Belly = 0.015f, WaistGirth = 1.1f },
            Races.GnomeManHead with { Beard = BeardStyle.None, Style = HairStyle.Curls, Hair = "#C98A3A", Age = 0, Freckles = 0.9f,
            NoseBulb = 0.14f, EyeSize = 0.118f, EyeOpen = 1.06f, BrowWeight = 1.1f, BrowTilt = -0.03f, Skin = "#E9AE88", Smile = 0.03f });
        // Does not pass helmet: false as the other three suits do, so the default of PutSuit
        // decides about the helmet.
        f.Wear(f.Wardrobe.Trousers(Tan.Darker(0.6f)), "legs").PutSuit("0040", "#3E6AA8|#D8B060|#9CC0DC").Put("wand_0004");
        f.Idle = Clips.Stand with { Right = new(new(0.30f, -0.20f, 0.56f), new(0.8f, -0.6f, -0.3f), new(0.1f, 0.95f, 0.3f)) };
        return f.With(Mien.Wonder);
    }

    private static Figure Neleya(Detail detail)
    {
        var f = new Figure(detail, Races.ElfWoman,
            Races.ElfWomanHead with { Hair = "#4A3226", Style = HairStyle.LongBound,
            Skin = "#C08A64", Iris = "#5AA0C0", LipFull = 0.95f, BrowTilt = -0.010f });
        // Suit and hammer get their colours apart from each other. The blue #4E86B4 is in both
        // texts, so change it in both to keep them matching.
        f.Wear(f.Wardrobe.Trousers(Linen), "legs").PutSuit("0039", "#EFE8DA|#4E86B4|#4E86B4", helmet: false)
            .Wear(f.Wardrobe.Circlet(Gold, Paint.Of("#5AA8E0", Surface.Eye))).Put("hammer_0008", "#C8CDD2|#4E86B4|#C89B48");
        f.Idle = Clips.Stand with { Right = Clips.OnShoulder, Left = Clips.OnHip };
        return f.With(new Mien(0, 0, 0.3f, -0.5f));
    }

    private static Figure Burdock(Detail detail)
    {
        var f = new Figure(detail, Races.OrcMan, Races.OrcManHead with { Style = HairStyle.Cropped, Hair = "#7A3A1E", Beard = BeardStyle.Chops,
            Skin = "#6E8A62", WarPaint = "#A83A2C", Tusks = 0.22f, NoseWidth = 2.0f, BrowTilt = 0.02f, Smile = 0.02f, EyeOpen = 0.9f });
        var w = f.Wardrobe;
        // Three caps sit on top of each other: their last numbers, 0.02, 0.155 and 0.29, rise by
        // 0.135 each, so a fourth would go at 0.425. Only the lowest goes through WearHelmet; the
        // others are added as plain pieces.
        f.Wear(w.Trousers(Dark.Darker(1.3f)), "legs").Wear(w.Skirt(Main, Fur, new(0.36f, 0.20f, 7, 0.04f, 0.18f), 18))
            .Wear(w.Belt(Leather, Iron, 0.20f, 0.11f)).Wear(w.Baldric(Leather))
            .Wear(w.Fur(Fur)).Wear(w.Bracers(Dark, Iron)).Wear(w.Kneecaps(Iron, Gold))
            .Wear(w.Boots(Dark, Fur), "feets").WearHelmet(w.FlatCap(Paint.Of("#35568A"), Gold, 0.02f))
            .Wear(w.FlatCap(Paint.Of("#A8433A"), Linen, 0.155f)).Wear(w.FlatCap(Paint.Of("#4C6B41"), Gold, 0.29f))
            .Hold(f.Weapons.Axe(1.1f).Mirrored()).Hold(f.Weapons.Axe(1.1f));
        // Both hands hold an axe, the mirrored one on the right shoulder. The left arm starts from
        // a sword pose, so the direction of the weapon is replaced along with the reach. The
        // recipe later cuts the axes off as weapon_l and weapon_r.
        f.Idle = Clips.Stand with { Left = Clips.SwordDown with { Weapon = new(0.3f, 0.2f, 0.9f), Reach = new(0.34f, -0.62f, 0.36f) }, Right = Clips.OnShoulder };
        return f.Dye("#8A4A2E", "#C89B48").With(new Mien(0.2f, 0.2f, 0.6f, 0.2f));
    }
}
