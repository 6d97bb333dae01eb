namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// Makes the six parts of a hero, bare or dressed. A worn part brings along what of the body it shows:
/// a helmet comes with the hair under it, bracers with the arms. The face belongs to the body itself.
/// </summary>
public sealed class Outfitter(Hero hero, Detail detail)
{
    /// <summary>The parts of a body, with the beginning of the skins that are worn there.</summary>
    public static readonly (string Part, string Mesh, string Skins, string Folder)[] Slots =
    [
        ("head", "head", "helm", "helms"), ("arms", "arm", "oversleeve", "oversleeves"), ("body", "body", "armor", "armors"),
        ("hands", "hands", "glovse", "gloves"), ("legs", "legs", "kneecaps", "kneecaps"), ("feets", "feet", "boots", "boots"),
    ];

    private static readonly Paint Linen = Paint.Of("#CDBB94"), Wool = Paint.Of("#5A4632");

    private readonly Skull _skull = new(hero.Head, detail);

    public Body Body { get; } = new(hero.Build, detail);

    public Shape Face() => new Head(Body, _skull).Face(new Limbs(Body, Skin));

    /// <summary>A part of the body where nothing is worn over it: linen above, woollen trousers below.</summary>
    public Shape Bare(string part)
    {
        var (limbs, clothes) = (new Limbs(Body, Skin), new Wardrobe(Body, _skull));
        return part switch
        {
            "head" => Hair(false),
            "arms" => Weathered(limbs.Arms()),
            "body" => clothes.Shirt(Linen, 0.55f).Add(clothes.Belt(Wool.Darker(0.7f), Linen.Darker(0.8f), 0.21f, 0.04f)),
            "hands" => Weathered(limbs.Hands(Skin)),
            "legs" => Weathered(limbs.Legs()).Add(clothes.Trousers(Wool)),
            "feets" => Weathered(limbs.Feet()),
            _ => throw new ArgumentException($"A body has no {part}."),
        };
    }

    /// <summary>The thing itself, and what of the body belongs to it.</summary>
    public (Shape Thing, Shape? Body) Worn(string skin)
    {
        var thing = Skins.Worn(new Wardrobe(Body, _skull), skin);
        return skin[..skin.IndexOf('_')] switch
        {
            "helm" => (thing, Hair(true)),
            "oversleeve" => (thing, Bare("arms")),
            "kneecaps" => (thing, Bare("legs")),
            _ => (thing, null),
        };
    }

    private Paint Skin => Paint.Of(hero.Head.Skin, Surface.Skin);

    private Shape Hair(bool underHelmet)
    {
        var head = new Head(Body, _skull);
        return underHelmet ? head.Hair().Move(head.UnderHelmet) : head.Hair();
    }

    private Shape Weathered(Shape shape) => hero.Head.Tips is null ? shape : shape.Repaint(new Weathering(Body, hero.Head.Tips).Paint);
}
