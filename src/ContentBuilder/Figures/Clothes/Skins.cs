/*
 * Turns a skin name such as "boots_0040" into a mesh and puts it on a figure. What stands before
 * the first underscore picks the kind and the slot, the rest picks the recipe within the kind. Put
 * is the way in for a whole figure: it settles the colours, has Worn or Held build the shape and
 * passes both on, and PutSuit calls it piece by piece. Outfitter calls Worn directly and gets a
 * shape without slot or colours. The tables supply the default colours, so their names must agree
 * with those in the recipes.
 */
namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// The worn models of the things table, by their `skin`. A thing brings three colours of its own; each slot has
/// its own three places among the tints, so a recolour needs no new mesh.
/// </summary>
public static class Skins
{
    /// <summary>
    /// Put names one of these with each thing, which keeps the dyes of gloves and boots apart
    /// although both are painted with places 1 to 3.
    /// </summary>
    public enum Slot { General, Helmet, Armour, Gloves, Bracers, Knees, Boots, Right, Left }

    private static readonly Paint One = Paint.Dye(1), Two = Paint.Dye(2), Three = Paint.Dye(3);
    /// <summary>
    /// The same three places with a metal surface. In the 0041 suit the belt's strap is a darker
    /// Two and its buckle TwoMetal, so one colour serves both leather and metal.
    /// </summary>
    private static readonly Paint OneMetal = Paint.Dye(1, 1, Surface.Metal), TwoMetal = Paint.Dye(2, 1, Surface.Metal), ThreeMetal = Paint.Dye(3, 1, Surface.Metal);
    /// <summary>
    /// These are fixed colours and no dyes: the shirt of 0037 and the mail of 0041 and 0042 stay as
    /// they are whatever colours the thing is given.
    /// </summary>
    private static readonly Paint Linen = Paint.Of("#CDBB94"), Mail = Paint.Of("#5A5E62", Surface.Metal);

    /// <summary>The suits: number, name, colours when the thing names none.</summary>
    public static readonly (string Number, string Name, string Colours)[] Suits =
    [
        ("0037", "Wayfarer", "#4C6B41|#7A5230|#C8A060"), ("0038", "Wolf-Hunter", "#6B4A32|#A08A6C|#8E3A2E"), ("0039", "Ringer", "#E6DDC8|#C89B48|#7E9AA6"),
        ("0040", "Tower", "#35568A|#C8A660|#8FB6D8"), ("0042", "Guard", "#9AA2A8|#6B4429|#2F5F7A"), ("0041", "Vanguard", "#8C9499|#C89B48|#8E2F2A"),
    ];

    /// <summary>
    /// Each row matches an arm of the same name in Held. A skin with an arm but no row would find
    /// no colours here; ColoursOf would then try the suits by number and throw when none fits.
    /// </summary>
    public static readonly (string Skin, string Colours)[] HeldThings =
    [
        ("sword_0005", "#B5BCC2|#A8844A|#4A2E22"), ("sword_0011", "#C7CDD2|#C89B48|#2F6A70"),
            ("sword_0010", "#AEB6BC|#8A7048|#5A2E26"), ("knuckle_0004", "#B5BCC2|#A8844A|#4A2E22"),
        ("dagger_0004", "#B5BCC2|#7A5230|#3E2A1E"), ("axe_0008", "#A4ABB0|#5A3A26|#4B4540"),
            ("hammer_0008", "#7C8286|#4A2E22|#A8844A"), ("hammer_0007", "#7C8286|#6B4429|#C89B48"),
        ("spear_0004", "#B5BCC2|#8E3A2E|#A8844A"), ("bow_0004", "#8A5C34|#E3D6B4|#4A2E22"),
            ("staff_0004", "#7A5230|#8FE0C8|#C89B48"), ("wand_0004", "#6B4429|#F0C060|#C89B48"),
            ("wand_0005", "#A9743F|#9BE8C4|#C89B48"), ("wand_0006", "#E9DFC4|#B58BE0|#C89B48"),
        ("shield_0004", "#7A5A38|#A88A5C|#6E6A62"),
    ];

    /// <summary>What is worn without a suit of its own.</summary>
    public static readonly (string Skin, string Colours)[] SingleThings = [("helm_0043", "#3E6AA8|#C8A660|#FFE08A")];

    /// <summary>All things of a kind: "helm", "boots".</summary>
    public static IEnumerable<string> OfKind(string kind) =>
        [.. Suits.Select(suit => $"{kind}_{suit.Number}"), .. SingleThings.Select(thing => thing.Skin).Where(skin => skin.StartsWith(kind + "_", StringComparison.Ordinal))];

    /// <summary>The three colours in which the shop sells a thing.</summary>
    public static string ColoursOf(string skin) =>
        HeldThings.Concat(SingleThings).FirstOrDefault(t => t.Skin == skin).Colours ?? Suits.First(s => skin.EndsWith("_" + s.Number)).Colours;

    /// <summary>A thing that is worn, fitted to the body of the wardrobe.</summary>
    public static Shape Worn(Wardrobe w, string skin)
    {
        // "helm_0043" becomes "helm" and "0043". Without an underscore IndexOf gives -1 and the
        // range throws before any kind is compared.
        var (kind, number) = (skin[..skin.IndexOf('_')], skin[(skin.IndexOf('_') + 1)..]);
        // Only the kind is checked. A number without an arm of its own takes the last recipe of
        // its kind; that is how 0042 gets its pieces, and why a mistyped number gives a guard's
        // piece and no error.
        return kind switch
        {
            "helm" => Helmet(w, number),
            "armor" => Armour(w, number),
            "glovse" => Gloves(w, number),
            "oversleeve" => Bracers(w, number),
            "kneecaps" => Knees(w, number),
            "boots" => Boots(w, number),
            _ => throw new ArgumentException($"Nobody wears {skin}."),
        };
    }

    /// <summary>Puts a thing on. Without colours it looks as the shop sells it.</summary>
    public static Figure Put(this Figure f, string skin, string? colours = null)
    {
        // Empty colours count as none. "boots_0040" then takes the Tower's colours by its number,
        // while "armor_0043" throws here, because no suit bears that number, though Worn would
        // have built it.
        colours = string.IsNullOrEmpty(colours) ? ColoursOf(skin) : colours;
        // Held builds for the left hand, so shield, bow and knuckle go in as they are and other
        // weapons are mirrored for the right. An unknown kind lands in the last arm too and fails
        // in Held. Bracers and kneecaps name no part of the body, in step with Outfitter.Worn,
        // which gives these two the bare arms and legs beneath them.
        return skin[..skin.IndexOf('_')] switch
        {
            "helm" => f.WearHelmet(Worn(f.Wardrobe, skin), Slot.Helmet, colours),
            "armor" => f.Wear(Worn(f.Wardrobe, skin), Slot.Armour, colours, "body"),
            "glovse" => f.Wear(Worn(f.Wardrobe, skin), Slot.Gloves, colours, "hands"),
            "oversleeve" => f.Wear(Worn(f.Wardrobe, skin), Slot.Bracers, colours),
            "kneecaps" => f.Wear(Worn(f.Wardrobe, skin), Slot.Knees, colours),
            "boots" => f.Wear(Worn(f.Wardrobe, skin), Slot.Boots, colours, "feets"),
            "shield" or "bow" or "knuckle" => f.Hold(Held(f.Weapons, skin), Slot.Left, colours),
            _ => f.Hold(Held(f.Weapons, skin).Mirrored(), Slot.Right, colours),
        };
    }

    /// <summary>All six pieces of a suit.</summary>
    public static Figure PutSuit(this Figure f, string number, string? colours = null, bool helmet = true)
    {
        // The returned figures are dropped, so this relies on Put changing f itself. Null colours
        // are passed on, and each piece then looks up the suit's own.
        foreach (string kind in new[] { "armor", "glovse", "oversleeve", "kneecaps", "boots" }) f.Put($"{kind}_{number}", colours);
        return helmet ? f.Put($"helm_{number}", colours) : f;
    }

    /// <summary>
    /// 0043 has a recipe only among the helmets, since it belongs to SingleThings and to no suit.
    /// </summary>
    private static Shape Helmet(Wardrobe w, string number) => number switch
    {
        "0037" => w.Hood(One, Two),
        "0038" => w.FurCap(One, Two, Three),
        "0039" => w.BellCap(One, TwoMetal, TwoMetal),
        "0040" => w.TowerHat(One, Two, ThreeMetal),
        "0041" => w.Helmet(OneMetal, TwoMetal, Three, Wardrobe.Crest.Horns),
        "0043" => w.PupilHat(One, Two, ThreeMetal),
        _ => w.Helmet(OneMetal, TwoMetal.Darker(1), Three, Wardrobe.Crest.None),
    };

    /// <summary>
    /// The second argument of Shirt is where the sleeve ends. It lies between 1.35 and 1.75 in
    /// these recipes, past the 1.28 where Wardrobe.Bracers starts, so no bare arm shows between the
    /// two.
    /// </summary>
    private static Shape Armour(Wardrobe w, string number)
    {
        // In 0039 robe and tabard share this drape, and the share of 0.86 ends the tabard above
        // the hem. In 0040 the outer skirt opens 9 degrees to each side of the front; the closed
        // inner one, shorter, less flared and 0.009 nearer the body, shows in that gap.
        var robe = new Wardrobe.Drape(0.92f, 0.46f, 9, 0.06f);
        // In 0041 the tabard keeps the length of 0.52 while the skirt under it is cut to 0.30, so
        // the strips hang well below the skirt.
        var coat = new Wardrobe.Drape(0.52f, 0.24f, 8, 0.03f);
        return number switch
        {
            "0037" => w.Shirt(Linen, 1.5f).Add(w.Skirt(One, Three, new(0.36f, 0.30f, 8), 14))
                .Add(w.Breastplate(Two, Three)).Add(w.Cowl(One, Three, 0.86f)).Add(w.Belt(Two.Darker(0.6f), ThreeMetal)),
            "0038" => w.Shirt(One.Darker(0.85f), 1.75f).Add(w.Skirt(One, Two, new(0.50f, 0.30f, 7, 0.05f), 10))
                .Add(w.Waistcoat(One, Three, Linen)).Add(w.FurCollar(Two)).Add(w.Belt(Three, ThreeMetal)),
            "0039" => w.Shirt(One, 1.7f).Add(w.Skirt(One, Two, robe)).Add(w.Tabard(Three, Two, robe, 22, 0.86f))
                .Add(w.Collar(TwoMetal, 0.99f)).Add(w.Belt(Two, ThreeMetal, 0.26f, 0.05f)),
            "0040" => w.Shirt(One, 1.7f).Add(w.Skirt(One, Two, robe, 9))
                .Add(w.Skirt(Three, Three, robe with { Length = 0.86f, Flare = 0.38f }, 0, -0.009f))
                .Add(w.Mantle(One, Two)).Add(w.Belt(Two, ThreeMetal, 0.25f, 0.05f)),
            "0041" => w.Shirt(Mail, 1.5f).Add(w.Skirt(Three.Darker(0.7f), Three.Darker(0.6f), coat with { Length = 0.30f }))
                .Add(w.Tabard(Three, Two, coat)).Add(w.Breastplate(OneMetal, TwoMetal))
                .Add(w.Pauldrons(OneMetal, TwoMetal, 1.06f)).Add(w.Tassets(OneMetal, TwoMetal)).Add(w.Belt(Two.Darker(0.5f), TwoMetal)),
            _ => w.Shirt(Mail, 1.35f).Add(w.Skirt(Three, Three.Darker(0.75f), new(0.34f, 0.28f, 8)))
                .Add(w.Breastplate(OneMetal, Two)).Add(w.Pauldrons(OneMetal, Two, 0.88f)).Add(w.Belt(Two, OneMetal)),
        };
    }

    private static Shape Gloves(Wardrobe w, string number) => number switch
    {
        "0037" => w.Gloves(Two, One), "0038" => w.Gloves(One, Two).Add(w.FurCuffs(Two)), "0039" => w.Gloves(One, Two), "0040" => w.Gloves(One, Two),
        "0041" => w.Gloves(OneMetal, TwoMetal), _ => w.Gloves(Two, OneMetal),
    };

    private static Shape Bracers(Wardrobe w, string number) => number switch
    {
        "0037" => w.Bracers(Two, Three), "0038" => w.Bracers(One, Three), "0039" => w.WideSleeves(One, Two, 0.045f), "0040" => w.WideSleeves(One, Two),
        "0041" => w.Bracers(OneMetal, TwoMetal), _ => w.Bracers(OneMetal, Two),
    };

    private static Shape Knees(Wardrobe w, string number) => number switch
    {
        "0037" => w.Kneecaps(Two, Three), "0038" => w.Kneecaps(One, Three).Add(w.FurKnees(Two)), "0039" => w.Kneecaps(One, TwoMetal), "0040" => w.Kneecaps(One, TwoMetal),
        "0041" => w.Kneecaps(OneMetal, TwoMetal), _ => w.Kneecaps(OneMetal, Two),
    };

    /// <summary>
    /// The third argument is the top of the shaft, counted down the leg, so 1.66 is a lower boot
    /// than the usual 1.30. It has to stay under 1.80, where the trousers end, or bare leg shows.
    /// From 1.4 on Wardrobe.Boots also leaves out the laces.
    /// </summary>
    private static Shape Boots(Wardrobe w, string number) => number switch
    {
        "0037" => w.Boots(Two, One), "0038" => w.Boots(One, Three).Add(w.FurBoots(Two)),
            "0039" => w.Boots(One.Darker(0.8f), Two, 1.66f), "0040" => w.Boots(One.Darker(0.9f), Two, 1.62f),
        "0041" => w.Boots(Two.Darker(0.35f), Two.Darker(0.35f), 1.5f).Add(w.Greaves(OneMetal, TwoMetal)), _ => w.Boots(Two, OneMetal),
    };

    /// <summary>A thing in the left hand.</summary>
    public static Shape Held(Weapons w, string skin) => skin switch
    {
        "sword_0005" => w.Sword(1, Trio.DyedBlade), "sword_0011" => w.LeafSword(1, Trio.DyedBlade), "sword_0010" => w.GreatSword(1, Trio.DyedBlade),
        "knuckle_0004" => w.Dagger(1.05f, Trio.DyedBlade, true), "dagger_0004" => w.Dagger(1, Trio.DyedBlade),
            "axe_0008" => w.Axe(1.05f, Trio.DyedBlade with { Second = Paint.Dye(2) }),
        "hammer_0008" => w.Hammer(1, Trio.DyedBlade with { Second = Paint.Dye(2), Third = Paint.Dye(3, 1, Surface.Metal) }),
            "hammer_0007" => w.Hammer(1, Trio.DyedBlade with { Second = Paint.Dye(2), Third = Paint.Dye(3, 1, Surface.Metal) }, true),
        "spear_0004" => w.Spear(1, Trio.DyedBlade with { Second = Paint.Dye(2), Third = Paint.Dye(3, 1, Surface.Metal) }),
            "bow_0004" => w.Bow(1, Trio.DyedWood), "staff_0004" => w.Staff(1, Trio.DyedMagic),
        "wand_0004" => w.Wand(1, Trio.DyedMagic), "wand_0005" => w.Spoon(1, Trio.DyedMagic), "wand_0006" => w.Quill(1, Trio.DyedMagic),
        "shield_0004" => w.Shield(1, Trio.DyedShield), _ => throw new ArgumentException($"No model for {skin}."),
    };
}
