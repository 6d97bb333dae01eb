/*
 * Maps model names to the looks of monsters: two-legged ones to functions that build a figure on
 * request, four-legged ones to ready WolfLook values. A builder starts from a body, dresses and
 * arms it and sets its resting pose; the bone warriors then get their dye colours. Wear,
 * WearHelmet and Hold change the figure in place, since builders drop their result and go on using
 * f. Paints, the Rags drape and the Guard pose are shared, and a builder that needs a variant
 * makes a copy using with.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>Everything that is fought, by `key` and `model` of the monsters table, and the one mount.</summary>
public static class Bestiary
{
    /// <summary>
    /// Rag comes from Paint.Dye and has no fixed colour. Each builder here that wears it ends with
    /// f.Dye, so a new one using Rag needs that call too; TaxCollector wears none and returns f
    /// undyed.
    /// </summary>
    private static readonly Paint Rust = Paint.Of("#7A5A44", Surface.Metal), Verdigris = Paint.Of("#6E8A78", Surface.Metal), Gold = Paint.Of("#C89B48", Surface.Metal),
        Steel = Paint.Of("#8F9292", Surface.Metal), Dark = Paint.Of("#3A2C24"), Leather = Paint.Of("#6B4429"), Rag = Paint.Dye(1, 0.9f), Black = Paint.Of("#2C2832");
    /// <summary>
    /// Used as it is by Rusty, so a change reaches sentry, bowman and corporal at once; Ribb and
    /// the captain change only Ragged on copies.
    /// </summary>
    private static readonly Wardrobe.Drape Rags = new(0.58f, 0.30f, 8, 0.07f, 0.20f, 0.42f);

    /// <summary>Monsters on two legs, by the `model` of their table.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Detail, Figure>> Walkers = new Dictionary<string, Func<Detail, Figure>>
    {
        ["bone_sentry"] = Sentry,
        ["bone_bowman"] = Bowman,
        ["bone_corporal"] = Corporal,
        ["bone_clerk"] = Clerk,
        ["bone_captain"] = Captain,
        ["bone_king"] = King,
        ["stone_small"] = StoneFolk.Cobble,
        ["stone_mile"] = StoneFolk.Milestone,
        ["stone_elder"] = StoneFolk.Councillor,
        ["scarecrow"] = Scarecrow.Make,
        ["road_robber"] = TaxCollector,
    };

    /// <summary>
    /// What an entry leaves out keeps WolfLook's default, so wolf_grey is the default look itself.
    /// Entries are set through the indexer: a key written twice raises no error, the later one
    /// wins.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, WolfLook> Wolves = new Dictionary<string, WolfLook>
    {
        ["wolf_thief"] = new() { Back = "#6A5A48", Flank = "#94806A", Pale = "#D8C6A4", Ears = "#6A5A48", Size = 0.86f, Cheese = true },
        ["wolf_grey"] = new(),
        ["hound_royal"] = new() { Back = "#C9C2B4", Flank = "#D2CBBD", Pale = "#DDD6C8", Ears = "#A83A2C", Eyes = "#7FE6D8", Size = 0.94f, Collar = "#C89B48" },
        ["wolf_leader"] = new() { Back = "#121016", Flank = "#36323A", Pale = "#7A7068", Ears = "#121016", Eyes = "#F0642E", Size = 1.25f, TornEar = true },
        // The Retired Wolf of the things table, to be ridden.
        ["hound_saddle"] = new() { Back = "#7E7C7A", Flank = "#A09A90", Pale = "#E0D8C8", Ears = "#6A6662", Eyes = "#E0B050", Size = 1.18f, Saddle = true },
    };

    /// <summary>
    /// Hips, spine, head and feet serve sentry, bowman, corporal and captain. The arms are mostly
    /// replaced: only the sentry keeps both, and the corporal keeps the right one with another
    /// weapon direction. The feet are set 0.14 to either side of zero on z, a stride of 0.28.
    /// </summary>
    private static readonly Pose Guard = Clips.Stand with
    {
        Hips = new(0, -0.06f, 0), Spine = new(8, 4, 0), Head = new(-6, -4, 5), LeftFoot = new(new(0.08f, 0, 0.14f), 10), RightFoot = new(new(0.12f, 0, -0.14f), 36),
        Left = new(new(0.40f, -0.52f, 0.48f), new(1, -0.3f, -0.3f), Vector3.Zero) { Open = 0.8f },
            Right = new(new(0.50f, -0.42f, 0.34f), new(0.6f, -0.2f, -1), new(0.30f, 0.80f, 0.40f)),
    };

    /// <summary>
    /// The kit shared by sentry, bowman and corporal. It returns the figure it was given, so that
    /// it can wrap the call to Bare.
    /// </summary>
    private static Figure Rusty(Figure f)
    {
        var w = f.Wardrobe;
        return f.Wear(w.Skirt(Rag, Rag.Darker(0.6f), Rags, 20)).Wear(w.Belt(Dark, Verdigris, 0.20f, 0.08f))
            .Wear(w.Greaves(Rust, Verdigris)).Wear(w.Bracers(Rust, Verdigris));
    }

    private static Figure Sentry(Detail detail)
    {
        var f = Rusty(BoneWarrior.Bare(detail));
        var w = f.Wardrobe;
        // Mirrored goes with the right hand: in each builder here a mirrored weapon is matched by
        // a posed Right arm, while bow and shield are left unmirrored and matched by Left. Change
        // the weapon's side and the pose together.
        f.Wear(w.Pauldrons(Rust, Verdigris, 1.18f)).WearHelmet(w.Helmet(Rust, Verdigris, Rag, Wardrobe.Crest.Horns))
            .Hold(f.Weapons.Sword(1.1f, Trio.Blade with { Main = Rust.Darker(1.3f) }).Mirrored());
        f.Idle = Guard;
        return f.Dye("#8E3A34", "#C89B48");
    }

    /// <summary>The sergeant at the cellar gate: same guard, better kept, with a moustache.</summary>
    public static Figure Ribb(Detail detail)
    {
        // Starts from Bare and not from Rusty, so that steel and gold take the place of rust. He
        // is not among the Walkers and is reached through this public method instead.
        var f = BoneWarrior.Bare(detail, 1, true);
        var w = f.Wardrobe;
        f.Wear(w.Skirt(Rag, Gold, Rags with { Ragged = 0.12f }, 16)).Wear(w.Tabard(Rag, Gold, Rags with { Ragged = 0 }, 22, 0.9f))
            .Wear(w.Belt(Dark, Gold, 0.20f, 0.08f)).Wear(w.Greaves(Steel, Gold)).Wear(w.Bracers(Steel, Gold)).Wear(w.Pauldrons(Steel, Gold, 1.18f))
            .WearHelmet(w.Helmet(Steel, Gold, Rag, Wardrobe.Crest.Horns)).Hold(f.Weapons.Spear().Mirrored());
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = Clips.OnHip };
        return f.Dye("#2F6A70", "#C89B48");
    }

    private static Figure Bowman(Detail detail)
    {
        var f = Rusty(BoneWarrior.Bare(detail, 0.98f));
        f.Wear(f.Wardrobe.Quiver(Leather, Paint.Of("#C8B890"))).Wear(f.Wardrobe.Cowl(Rag, Dark, 0.86f)).Hold(f.Weapons.Bow(1.05f));
        f.Idle = Guard with { Left = Clips.BowAside, Right = Clips.Loose };
        return f.Dye("#7A6A3E", "#C89B48");
    }

    private static Figure Corporal(Detail detail)
    {
        var f = Rusty(BoneWarrior.Bare(detail, 1.02f, true));
        var w = f.Wardrobe;
        f.Wear(w.Pauldrons(Rust, Verdigris, 1.1f)).WearHelmet(w.KettleHat(Rust, Verdigris))
            .Hold(f.Weapons.Shield(1.1f)).Hold(f.Weapons.Sword(1, Trio.Blade with { Main = Steel }).Mirrored());
        // Only the sword's direction differs from Guard: x grows from 0.30 to 0.75 and y drops
        // from 0.80 to 0.62, which leans the blade aside.
        f.Idle = Guard with { Left = Clips.ShieldReady, Right = Guard.Right with { Weapon = new(0.75f, 0.62f, 0.25f) } }; // past the brim
        return f.Dye("#2E5C8E", "#C89B48");
    }

    private static Figure Clerk(Detail detail)
    {
        var f = BoneWarrior.Bare(detail, 0.96f, false, "#F0C85A");
        var w = f.Wardrobe;
        var robe = new Wardrobe.Drape(0.92f, 0.44f, 9, 0.06f, 0.22f, 0.08f);
        f.Wear(w.Skirt(Rag, Rag.Darker(0.7f), robe)).Wear(w.Belt(Dark, Gold, 0.22f, 0.05f)).Wear(w.Ledger()).Wear(w.HighCollar(Rag, Black, 0.12f))
            .Wear(w.WideSleeves(Rag, Rag.Darker(0.7f), 0.05f)).WearHelmet(w.FlatCap(Black, Gold)).Hold(f.Weapons.StampStaff().Mirrored());
        // The left hand is empty, so its third vector, a direction for the thing held, is zero,
        // and Open is set instead.
        f.Idle = Clips.Stand with { Spine = new(12, 0, 0), Head = new(-4, 6, 0), Right = Clips.StaffUpright,
            Left = new(new(0.10f, -0.36f, 0.56f), new(0.8f, -0.6f, -0.2f), Vector3.Zero) { Open = 0.8f } };
        return f.Dye("#7C8088", "#C89B48");
    }

    private static Figure Captain(Detail detail)
    {
        var f = BoneWarrior.Bare(detail, 1.2f, true);
        var w = f.Wardrobe;
        // Leather has the same #6B4429 but not the metal surface, so it can't stand in for brown
        // on the armour.
        Paint brown = Paint.Of("#6B4429", Surface.Metal), teal = Paint.Of("#5E9C8B", Surface.Metal);
        f.Wear(w.Skirt(Rag, Gold, Rags with { Ragged = 0.25f }, 20)).Wear(w.Belt(Dark, Gold, 0.20f, 0.09f)).Wear(w.Greaves(brown, Gold))
            .Wear(w.Bracers(brown, Gold)).Wear(w.Pauldrons(brown, Gold, 1.3f)).Wear(w.Tassets(brown, Gold)).Wear(w.Cape(Rag, Gold, 0.9f, 1.1f))
            .WearHelmet(w.Helmet(brown, teal, Gold, Wardrobe.Crest.Horns)).Hold(f.Weapons.GreatSword(1.05f).Mirrored());
        f.Idle = Guard with { Right = Clips.OnShoulder, Left = Clips.OnHip };
        return f.Dye("#7A2430", "#C89B48");
    }

    private static Figure King(Detail detail)
    {
        var f = BoneWarrior.Bare(detail, 1.1f, false, "#FF7A5A");
        var w = f.Wardrobe;
        // Skirt and tabard are cut from the same drape, so that the front panel follows the robe
        // beneath; change both by changing this.
        var robe = new Wardrobe.Drape(0.94f, 0.52f, 10, 0.07f, 0.22f);
        f.Wear(w.Skirt(Rag, Gold, robe)).Wear(w.Tabard(Black, Gold, robe, 20, 0.9f))
            .Wear(w.Belt(Gold, Paint.Of("#D8343A", Surface.Eye), 0.24f, 0.06f)).Wear(w.WideSleeves(Rag, Gold, 0.06f))
            .Wear(w.Cape(Black, Gold, 0.97f, 1.25f)).Wear(w.FurCollar(Paint.Of("#EFE8D8")))
            .WearHelmet(w.Crown(Gold, Paint.Of("#D8343A", Surface.Eye))).Hold(f.Weapons.Staff(1.05f).Mirrored());
        f.Idle = Clips.Stand with { Right = Clips.StaffUpright, Left = new(new(0.36f, -0.40f, 0.52f), new(0.8f, -0.6f, -0.2f), Vector3.Zero) { Open = 0.8f } };
        return f.Dye("#5E2038", "#C89B48", "#FF8A6A");
    }

    private static Figure TaxCollector(Detail detail)
    {
        // The one builder here that starts from a race instead of BoneWarrior. The with
        // expressions copy the orc's body and head, so other orcs keep theirs. All paints are
        // fixed colours, which is why no Dye call follows.
        var f = new Figure(detail, Races.OrcMan with { Shoulders = 0.280f, ChestGirth = 1.22f },
            Races.OrcManHead with { Hair = "#3A2A20", Style = HairStyle.SlickBack,
            Beard = BeardStyle.Moustache, Skin = "#7E8456", Scar = 2, Tusks = 0.10f, BrowTilt = 0.05f });
        var w = f.Wardrobe;
        f.Wear(w.Shirt(Paint.Of("#B8A680"), 0.8f), "body").Wear(w.Trousers(Dark.Darker(1.2f)), "legs").Wear(w.Breastplate(Leather, Steel))
            .Wear(w.Skirt(Leather.Darker(0.8f), Steel, new(0.34f, 0.20f, 7), 16))
            .Wear(w.Belt(Dark, Gold, 0.22f, 0.09f)).Wear(w.Ledger(26)).Wear(w.Pouch(150, Leather))
            .Wear(w.Bracers(Dark, Steel)).Wear(w.Boots(Dark, Leather), "feets").Hold(f.Weapons.Axe(1.15f).Mirrored());
        f.Idle = Clips.Stand with { Left = Clips.OnHip, Right = Clips.OnShoulder };
        return f;
    }
}
