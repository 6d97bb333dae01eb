/*
 * Builds the named companions, one function for each, taking the wanted detail and returning a
 * finished figure. They share one path: take a race's body and head with changes, put on a suit by
 * id and colours, add personal clothes and things for the hands, set the resting pose, and return
 * through With and a Mien. The figure is changed in place, as the results of the dressing chains
 * are dropped. Several heroes share a suit id, so the colour string, the hat or trinket and the
 * stance set them apart.
 */
namespace Ostrel.ContentBuilder.Figures;

// Heroes who live in the world beside the player. In a fight they wear the same suits.
public static partial class People
{
    private static Figure Page(Detail detail)
    {
        var f = new Figure(detail, Races.HumanMan with { Height = 1.74f, Shoulders = 0.180f, ChestGirth = 0.92f, ArmGirth = 0.86f, NeckGirth = 0.98f },
            Races.HumanManHead with
        {
            Hair = "#C9A15E", Style = HairStyle.Cropped, Beard = BeardStyle.None, Skin = "#E6B492", Freckles = 0.5f, EyeSize = 0.098f, EyeOpen = 1.05f,
            Iris = "#5A84A8",
            Width = 0.93f, JawCorner = 0, Jaw = 0.94f, Hollow = 0, BrowRidge = 0, BrowWeight = 1.0f, BrowTilt = -0.012f, NoseLength = 0.088f, NoseDrop = -0.012f,
            EarTip = new(0.10f, 0.20f, -0.01f), EarWidth = 0.095f, Smile = 0.020f,
        });
        // Suit 0039 is also worn by Willow, Doggerel and Whisper, who go without extra trousers,
        // so a change to that suit shows on four heroes. The staff from Put belongs to the Right
        // arm of the pose below, and the book from Hold, which is not mirrored, to the Left.
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0039", "#8C929C|#4E86B4|#C89B48", helmet: false)
            .Wear(f.Wardrobe.Spectacles(Dark.Darker(0.8f))).Hold(f.Weapons.Book(Paint.Of("#A8322E"), Gold)).Put("staff_0004");
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = new(new(0.04f, -0.56f, 0.36f), new(1, -0.2f, -0.5f), new(-0.25f, 1, 0.05f)) };
        return f.With(new Mien(0, 0.15f, 0.9f, -0.3f));
    }

    private static Figure Tiptoe(Detail detail)
    {
        var f = new Figure(detail, Races.TrollMan with { Height = 2.62f, Shoulders = 0.245f, Hunch = 0.33f, Belly = 0.03f, WaistGirth = 0.92f, Legs = 0.52f },
            Races.TrollManHead with
        {
            Style = HairStyle.None, Skin = "#93A07A", Age = 0, NoseBulb = 0.25f, EyeSize = 0.088f, EyeOpen = 1, Iris = "#6A8ACB", BrowRidge = 0.015f, BrowWeight = 1.1f,
            Hair = "#7A6A44", Jaw = 1.0f, Chin = 0.01f, Tusks = 0.05f, Smile = 0.030f, EarTip = new(0.44f, -0.06f, -0.14f), Length = 1.06f, Freckles = 0.6f,
        });
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0042", "#9A9E90|#6B4429|#7E9AA6", helmet: false)
            .Wear(f.Wardrobe.Mouse(Paint.Of("#E4DDD4"))).Put("shield_0004").Put("sword_0005");
        // The zero HipsTurn clears whatever turn Clips.Stand brings. Both feet get the same -0.04
        // and -8, so the legs differ only by the left one's 0.03 on z. The sword hangs: its
        // direction has -0.92 on y and just 0.30 on z.
        f.Idle = Clips.Stand with
        {
            HipsTurn = Vector3.Zero, Spine = new(8, 0, 0), Head = new(4, 0, 7), LeftFoot = new(new(-0.04f, 0, 0.03f), -8), RightFoot = new(new(-0.04f, 0, 0), -8),
            Left = Clips.ShieldReady, Right = new(new(0.02f, -0.66f, 0.34f), new(0.9f, 0, -0.6f), new(0.10f, -0.92f, 0.30f)),
        };
        return f.With(new Mien(0.12f, 0, 0.6f, -0.8f));
    }

    private static Figure Willow(Detail detail)
    {
        var f = new Figure(detail, Races.VampireWoman with { Height = 1.80f, Shoulders = 0.152f }, Races.VampireWomanHead with
        {
            Hair = "#4E6B58", Style = HairStyle.Curtain, Skin = "#C9C2CC", Iris = "#7FB8A0", Lips = "#6E5A78", EyeTilt = -0.05f, EyeSize = 0.108f,
            BrowTilt = -0.030f, Smile = -0.014f, LipFull = 0.7f,
        });
        // There are two wands: Put supplies one by id for the right hand, and Hold one built on
        // the spot for the left. The pose has to serve both, with DaggerDown on the right and a
        // raised direction, 0.75 on y, on the left.
        f.PutSuit("0039", "#3A3F52|#9CA3A8|#5E7A6A", helmet: false).Wear(f.Wardrobe.Tear()).Put("wand_0004").Hold(f.Weapons.Wand());
        f.Idle = Clips.Stand with
        {
            Spine = new(5, 0, 4), Head = new(12, 0, 9), Left = new(new(0.02f, -0.36f, 0.40f), new(0.9f, -0.5f, 0), new(0.62f, 0.75f, 0.2f)), Right = Clips.DaggerDown,
        };
        return f.With(new Mien(0.25f, 0, 0.5f, -1));
    }

    private static Figure Innocent(Detail detail)
    {
        // The with expressions copy the race's records, so the wider waist and face stay with this
        // hero and other human men keep theirs. Values not named here, such as the shoulders,
        // follow the race when it changes.
        var f = new Figure(detail, Races.HumanMan with { Belly = 0.035f, WaistGirth = 1.12f, Height = 1.76f }, Races.HumanManHead with
        {
            Hair = "#B5622E", Style = HairStyle.Curls, Beard = BeardStyle.None, Skin = "#E2A888", Width = 1.05f, Length = 0.95f, Cheeks = 0.030f, Hollow = 0,
            JawCorner = 0.01f, Chin = 0.01f,
            EyeSize = 0.106f, EyeOpen = 1.1f, Iris = "#6C9A5A", BrowRidge = 0, BrowTilt = -0.028f, BrowWeight = 1.2f, NoseBend = 0.075f, NoseWidth = 1.25f,
            Smile = 0.026f, MouthWidth = 0.105f,
        });
        // The shield repeats the suit's colours in another order: its first, #4C6B41, is the
        // suit's third, and its third, #A87E52, the suit's first. Recolour both strings together.
        // The sword is given no colours and takes what Put uses by default.
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0042", "#A87E52|#3E2A1E|#4C6B41", helmet: false).Wear(f.Wardrobe.Plaster())
            .Put("shield_0004", "#4C6B41|#D8C7A0|#A87E52").Put("sword_0005");
        f.Idle = Clips.Stand with { Spine = new(-4, 0, 3), Head = new(-2, 0, -8),
            Left = Clips.ShieldReady, Right = Clips.SwordDown };
        return f.With(new Mien(0, 0.2f, 1, -0.7f));
    }

    private static Figure Doggerel(Detail detail)
    {
        var f = new Figure(detail, Races.OrcMan with { Belly = 0.10f, WaistGirth = 1.36f }, Races.OrcManHead with
        {
            Style = HairStyle.Wreath, Hair = "#2A2226", Beard = BeardStyle.Full, Skin = "#8C9A5E", BrowTilt = -0.010f, EyeSize = 0.084f, EyeOpen = 1, Tusks = 0.13f,
            Smile = 0.03f, MouthWidth = 0.19f,
        });
        // The suit's own helmet is left off so that WearHelmet can fill the head with the beret.
        // Each hero with a hat here pairs the two calls like this; a new hat needs both.
        f.PutSuit("0039", "#8E3A2E|#E6DDC8|#C89B48", helmet: false).WearHelmet(f.Wardrobe.Beret(Paint.Of("#5A2440"), White)).Put("hammer_0007")
            .Hold(f.Weapons.Scroll());
        // The left arm holds the scroll up and the right one the hammer. OnShoulder is copied with
        // another Reach only, so the rest of that arm still follows the shared pose when it is
        // changed.
        f.Idle = Clips.Stand with
        {
            Spine = new(-6, 0, 0), Head = new(-8, 8, 0), Left = new(new(0.62f, 0.10f, 0.46f), new(0.4f, -0.9f, -0.2f), new(0.1f, 1, 0.1f)),
            Right = Clips.OnShoulder with { Reach = new(0.20f, -0.44f, 0.46f) },
        };
        return f.With(new Mien(0.1f, 1, 0.8f, -0.2f));
    }

    private static Figure Whisper(Detail detail)
    {
        var f = new Figure(detail, Races.HumanWoman with { Height = 1.62f, HipGirth = 1.16f, WaistGirth = 0.98f, Bust = 0.040f }, Races.HumanWomanHead with
        {
            Hair = "#3A2620", Style = HairStyle.None, Skin = "#C98E66", Iris = "#5A3A26", Age = 0.35f, Cheeks = 0.030f, Width = 1.02f, BrowArch = 0.030f,
            BrowWeight = 0.95f, Smile = 0.036f,
            MouthWidth = 0.120f, Lips = "#A83A44", NoseLength = 0.092f, NoseDrop = 0.010f, EyeTilt = 0.10f,
        });
        // Style is None, so no hair is built and the head would be bare without the kerchief. A
        // different hat must cover as much, or the style has to change with it.
        f.PutSuit("0039", "#5B4A72|#C89B48|#E6DDC8", helmet: false).WearHelmet(f.Wardrobe.Kerchief(Paint.Of("#C23A3A"), White)).Wear(f.Wardrobe.EarRings(Gold, 0.43f))
            .Put("hammer_0008");
        // Only the right hand holds something, the hammer, in the arm pose also used for swords.
        // The left is empty, hence its zero third vector and the Open value.
        f.Idle = Clips.Stand with
        {
            Spine = new(7, -6, -4), Head = new(3, 10, -8), Left = new(new(0.06f, 0.10f, 0.50f), new(0.9f, -0.6f, 0), Vector3.Zero) { Open = 0.4f },
            Right = Clips.SwordDown,
        };
        return f.With(new Mien(0.30f, 0.2f, 0.7f, 0.2f));
    }

    private static Figure Hazard(Detail detail)
    {
        var f = new Figure(detail, Races.GnomeMan with { Belly = 0.02f, WaistGirth = 1.1f }, Races.GnomeManHead with
        {
            Hair = "#2E2420", Style = HairStyle.SlickBack, Beard = BeardStyle.Goatee, Age = 0.25f, NoseBulb = 0.15f, Skin = "#D69468", Iris = "#4E8A5A",
            EyeSize = 0.104f, BrowWeight = 1.5f,
            BrowTilt = 0, BrowArch = 0.034f, Smile = 0.045f, MouthWidth = 0.15f, Width = 1.0f,
        });
        var w = f.Wardrobe;
        // The red #8E3A2E stands in four places: the suit's second colour, the skirt, the hat's
        // second paint and the shield's first colour. Change them together, or the outfit falls
        // apart. The skirt goes on after the suit, as an addition to it.
        f.Wear(w.Trousers(Dark), "legs").PutSuit("0041", "#9AA2A8|#8E3A2E|#C89B48", helmet: false)
            .Wear(w.Skirt(Paint.Of("#8E3A2E"), Gold, new(0.66f, 0.52f, 7), 44, 0.05f))
            .WearHelmet(w.TallHat(Paint.Of("#4A3A52"), Paint.Of("#8E3A2E"), Paint.Of("#E9C25A"))).Put("shield_0004", "#8E3A2E|#E9DFC4|#C89B48").Put("sword_0005");
        // The shield arm differs from ShieldReady in Reach alone, and the sword rests on the
        // shoulder instead of hanging as it does for Innocent, who carries the same two ids.
        f.Idle = Clips.Stand with { Left = Clips.ShieldReady with { Reach = new(0.34f, -0.58f, 0.34f) }, Right = Clips.OnShoulder, Spine = new(-5, 0, 5) };
        return f.With(new Mien(0.1f, 0.45f, 0.9f, -0.2f));
    }

    private static Figure Lindel(Detail detail)
    {
        // The body is the race's own, unchanged, so any change to Races.ElfMan shows here
        // directly; only the head is adjusted.
        var f = new Figure(detail, Races.ElfMan, Races.ElfManHead with
        {
            Hair = "#8A4A2A", Style = HairStyle.SlickBack, Skin = "#E2BC98", Iris = "#3E7AA8", EyeOpen = 0.95f, Smile = 0.022f, BrowTilt = 0,
        });
        var w = f.Wardrobe;
        // The cap repeats the suit's first colour, #2F5F7A, and must be recoloured with it. The
        // bow goes with the Left arm, BowAside, which leaves the right hand empty and half open
        // beside the satchel.
        f.Wear(w.Trousers(Dark), "legs").PutSuit("0038", "#2F5F7A|#E6DDC8|#C89B48", helmet: false).Wear(w.Baldric(Leather, 0.034f)).Wear(w.Satchel(Leather, White))
            .WearHelmet(w.PostCap(Paint.Of("#2F5F7A"), Gold, Paint.Of("#C22F36"))).Put("bow_0004");
        f.Idle = Clips.Stand with { Spine = new(7, 0, 0), Head = new(4, 0, 0), Left = Clips.BowAside,
            Right = new(new(0.02f, -0.40f, 0.44f), new(0.9f, -0.4f, -0.2f), Vector3.Zero) { Open = 0.7f } };
        return f.With(new Mien(0.15f, 0, 0.5f, -0.1f));
    }

    private static Figure Fanfare(Detail detail)
    {
        var f = new Figure(detail, Races.OrcWoman, Races.OrcWomanHead with
        {
            Hair = "#B8402A", Style = HairStyle.TopKnot, HairBand = "#2F7A84", Skin = "#93A062", WarPaint = "#E9DFC4", EyeSize = 0.100f, EyeOpen = 1.05f,
            Smile = 0.030f, MouthWidth = 0.15f, Iris = "#2F9AA8",
        });
        // Hair band and war paint above repeat the suit's third and second colours, #2F7A84 and
        // #E9DFC4. The axe from Put hangs on the right in the SwordDown pose; the one from Hold is
        // for the raised left arm, which reaches 0.36 up on y and points its axe upwards.
        f.Wear(f.Wardrobe.Trousers(Dark.Darker(1.3f)), "legs").PutSuit("0038", "#C8642E|#E9DFC4|#2F7A84", helmet: false)
            .Wear(f.Wardrobe.BrassHorn(Paint.Of("#E0AC48", Surface.Metal)))
            .Put("axe_0008").Hold(f.Weapons.Axe());
        f.Idle = Clips.Stand with { Left = new(new(0.58f, 0.36f, 0.24f), new(0.7f, -0.7f, -0.1f), new(0.2f, 0.9f, 0.2f)), Right = Clips.SwordDown,
            Head = new(-6, 6, 0) };
        return f.With(new Mien(0, 0.9f, 0.8f, 0));
    }

    private static Figure Tally(Detail detail)
    {
        var f = new Figure(detail, Races.GnomeWoman, Races.GnomeWomanHead with
        {
            Hair = "#3E3238", Style = HairStyle.HighBun, HairBand = "#4C6B41", Freckles = 0, Skin = "#D8A07C", Iris = "#4C7A4A", NoseWidth = 1.1f,
            NoseHook = 0.012f, BrowTilt = 0.016f, BrowWeight = 1.1f,
            Smile = 0.004f, MouthWidth = 0.105f, Cheeks = 0.010f, EyeOpen = 0.9f, Width = 1.0f,
        });
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0041", "#7C8286|#C89B48|#4C6B41", helmet: false)
            .Wear(f.Wardrobe.Pens(Paint.Of("#C8342E"), Paint.Of("#F2ECDC"))).Wear(f.Wardrobe.Ledger(150)).Put("sword_0005").Hold(f.Weapons.Sword());
        // Both arms share one pose because there is a sword in each: Put fills the right hand,
        // Hold the left. Zero turns for hips and spine remove what Clips.Stand brings, so the
        // upper body stands straight and even.
        f.Idle = Clips.Stand with { Left = Clips.SwordDown, Right = Clips.SwordDown, HipsTurn = Vector3.Zero, Spine = Vector3.Zero };
        return f.With(new Mien(0.25f, 0, -0.1f, 0.5f));
    }

    private static Figure Furlong(Detail detail)
    {
        var f = new Figure(detail, Races.OrcWoman with { Height = 1.94f }, Races.OrcWomanHead with
        {
            Hair = "#3A2A20", Style = HairStyle.WarBraids, Skin = "#6E8468", Age = 0.45f, Scar = 2, EyeOpen = 0.82f, BrowTilt = 0.004f, Iris = "#D0A048",
            Smile = 0.014f, Length = 1.05f,
        });
        // The one hero whose PutSuit call leaves out the helmet argument, so the method's default
        // decides. To give her a hat, pass helmet: false first, as the heroes with hats do.
        f.Wear(f.Wardrobe.Trousers(Dark.Darker(1.2f)), "legs").PutSuit("0037", "#6E6A42|#5A3A26|#D0A048").Wear(f.Wardrobe.Signpost(Paint.Of("#C79A5A")))
            .Put("bow_0004");
        // The bow takes the left hand. The right one reaches 0.66 on x with nothing in it, so its
        // direction is zero and Open is 0.5.
        f.Idle = Clips.Stand with { Left = Clips.BowAside, Right = new(new(0.66f, -0.10f, 0.34f), new(0.4f, -0.9f, -0.2f), Vector3.Zero) { Open = 0.5f } };
        return f.With(new Mien(0.15f, 0, 0.2f, 0.1f));
    }

    private static Figure Dill(Detail detail)
    {
        var f = new Figure(detail, Races.VampireMan with { WaistGirth = 0.98f, Belly = 0.02f }, Races.VampireManHead with
        {
            Hair = "#241E22", Style = HairStyle.SlickBack, Beard = BeardStyle.Moustache, Age = 0.2f, Hollow = 0.02f, Length = 1.04f, Iris = "#B8862C",
            EyeOpen = 0.85f, BrowTilt = -0.004f, BrowWeight = 1.3f,
        });
        var w = f.Wardrobe;
        // The only hero without a Put call: the ladle is all he carries. Mirrored brings it to the
        // right hand, where StaffUpright holds it like a staff. Both scarf paints are the same
        // #4C7A3A, so the scarf has one colour; it is near the suit's green #4C6B41 but not equal
        // to it.
        f.PutSuit("0040", "#E6DDC8|#4C6B41|#8E3A2E", helmet: false).WearHelmet(w.Toque(Paint.Of("#F4EFE4"))).Wear(w.Scarf(Paint.Of("#4C7A3A"), Paint.Of("#4C7A3A")))
            .Hold(f.Weapons.Ladle(Iron).Mirrored());
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.OnHip };
        return f.With(new Mien(0.3f, 0, 0.8f, -0.3f));
    }

    private static Figure Periwinkle(Detail detail)
    {
        var f = new Figure(detail, Races.VampireMan, Races.VampireManHead with
        {
            Hair = "#5A3A6E", Style = HairStyle.Swept, Beard = BeardStyle.Goatee, Age = 0, Iris = "#5A78D8", Smile = 0.034f, Hollow = 0.026f, Length = 1.05f,
            BrowArch = 0.034f, BrowTilt = -0.014f, EyeOpen = 1.0f,
        });
        // The axe given by id is coloured to match the suit: its second and third colours are the
        // suit's first and third, #4A5AA0 and #9CA3A8. The second axe, from Hold, is built without
        // these colours, so recolouring the string changes only the right one.
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0038", "#4A5AA0|#E9DFC4|#9CA3A8", helmet: false).Wear(f.Wardrobe.Ruff(Paint.Of("#F6F2EA")))
            .Put("axe_0008", "#A4ABB0|#4A5AA0|#9CA3A8").Hold(f.Weapons.Axe());
        // Only the left foot is moved, 0.20 on z, and the right stays as in Clips.Stand. The left
        // axe is held out almost level, with 0.1 on y against 0.7 and 0.6 on the other axes.
        f.Idle = Clips.Stand with
        {
            Spine = new(14, 0, 0), Head = new(-6, 0, 6), Left = new(new(0.66f, -0.26f, 0.18f), new(0.3f, -0.6f, -0.8f), new(0.7f, 0.1f, 0.6f)),
            Right = Clips.OnShoulder, LeftFoot = new(new(0.03f, 0, 0.20f), 10),
        };
        return f.With(new Mien(0.1f, 0.3f, 0.8f, -0.5f));
    }

    private static Figure Scree(Detail detail)
    {
        var f = new Figure(detail, Races.TrollWoman with { Height = 2.04f, Hunch = 0.24f }, Races.TrollWomanHead with
        {
            Hair = "#E4DED2", Style = HairStyle.HighBun, HairBand = "#B8433A", Skin = "#8E7E98", Age = 0.9f, NoseBulb = 0.30f, Iris = "#E7A23A", EyeOpen = 0.85f,
            Smile = 0.036f, Tusks = 0.08f, Lips = "#7A4A5E",
        });
        var w = f.Wardrobe;
        // Suit 0038 is shared with Lindel, Fanfare and Periwinkle, so check all four after
        // changing it. The knee warmers are worn after the suit, and nothing is put on the head,
        // so the bun stays in view.
        f.Wear(w.Trousers(Dark.Darker(1.3f)), "legs").PutSuit("0038", "#7A5A6E|#A08A6C|#C89B48", helmet: false)
            .Wear(w.KneeWarmers(Paint.Of("#C23A32"), Paint.Of("#3A78B8"))).Wear(w.EarRings(Gold, 0.60f)).Put("spear_0004");
        // StaffUpright serves the spear here just as it serves Page's staff and Dill's ladle; a
        // change to that shared pose moves all of them. HipsTurn is replaced whole, not added to
        // the one in Clips.Stand.
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.OnHip, Head = new(8, -8, -6), HipsTurn = new(0, 6, -6) };
        return f.With(new Mien(0.3f, 0.1f, 0.3f, -0.3f));
    }

    private static Figure Velline(Detail detail)
    {
        var f = new Figure(detail, Races.ElfWoman with { Height = 1.96f },
            Races.ElfWomanHead with { Hair = "#DDE4EA", Iris = "#2F8A80", Skin = "#E6C8AC", EyeOpen = 0.88f, Lips = "#B4625E" });
        // The sword's first two colours equal the suit's, #C7CDD2 and #2F6A70; only the third is
        // its own. Keep the pairs equal when recolouring.
        f.Wear(f.Wardrobe.Trousers(Dark), "legs").PutSuit("0041", "#C7CDD2|#2F6A70|#E9DFC4", helmet: false)
            .Wear(f.Wardrobe.OakWreath(Paint.Of("#5E9A3A"), Paint.Of("#B8803A"))).Put("sword_0010", "#C7CDD2|#2F6A70|#5A4A2E");
        // One sword is held by two hands. BothHands is 1 and both arms have the same first two
        // vectors, so move them together or the hands part. Only the right arm gives a direction,
        // nearly straight down with -1 on y; the left has zero because it adds no weapon. Hips and
        // spine are cleared so that she stands upright behind the blade.
        f.Idle = Clips.Stand with
        {
            HipsTurn = Vector3.Zero, Spine = Vector3.Zero, Head = new(5, 0, 0), BothHands = 1,
            Right = new(new(-0.10f, -0.36f, 0.50f), new(0.9f, -0.4f, -0.3f), new(0, -1, 0.04f)),
            Left = new(new(-0.10f, -0.36f, 0.50f), new(0.9f, -0.4f, -0.3f), Vector3.Zero),
        };
        return f.With(new Mien(0.38f, 0, 0.3f, -0.2f));
    }
}
