using Ostrel.Engine.Space;

namespace Ostrel.ContentBuilder.Figures;

/// <summary>
/// A figure as named pieces. Clothes are put on as further pieces and may replace skin that nobody sees;
/// merging gives the one mesh that is drawn.
/// </summary>
public sealed class Figure
{
    public const int TintCount = 1 + 3 * 9;

    private readonly Dictionary<string, Shape> _pieces = [];
    private readonly Head _head;
    private int _things;

    public Body Body { get; }
    public Skull Skull { get; }
    public Wardrobe Wardrobe { get; }
    public Weapons Weapons { get; }
    public PoseSolver Solver { get; }
    /// <summary>Slot 0 stays white; then three colours for each place where things are worn.</summary>
    public Vector3[] Tints { get; } = [.. Enumerable.Repeat(Vector3.One, TintCount)];
    public Pose Idle { get; set; } = Clips.Stand;

    /// <param name="creature">Something that is no man but stands, moves and dresses like one.</param>
    public Figure(Detail detail, Build build, HeadLook look, Func<Figure, Shape>? creature = null)
    {
        (Body, Skull) = (new Body(build, detail), new Skull(look, detail));
        (Wardrobe, Weapons, Solver, _head) = (new Wardrobe(Body, Skull), new Weapons(Body), new PoseSolver(Body), new Head(Body, Skull));
        if (creature is null) MakeMan(look);
        else _pieces["creature"] = creature(this);
    }

    private void MakeMan(HeadLook look)
    {
        var skin = Paint.Of(look.Skin, Surface.Skin);
        var limbs = new Limbs(Body, skin);
        _pieces["head"] = _head.Face(limbs);
        _pieces["hair"] = _head.Hair();
        _pieces["body"] = limbs.Torso();
        _pieces["arms"] = limbs.Arms();
        _pieces["hands"] = limbs.Hands(skin);
        _pieces["legs"] = limbs.Legs();
        _pieces["feets"] = limbs.Feet();
        if (look.Tips is null) return;
        var weathering = new Weathering(Body, look.Tips);
        foreach (string part in new[] { "body", "arms", "hands", "legs", "feets" }) _pieces[part].Repaint(weathering.Paint);
    }

    /// <summary>Sets the face that the figure has at rest.</summary>
    public Figure With(Mien face)
    {
        Idle = Idle with { Face = face };
        // Clips hold turns alone, so brows are raised in the mesh.
        var lift = Body.Face().BrowLift * face.Lift;
        _pieces.GetValueOrDefault("head")?.Pull(v => lift * (v.Bones.ShareOf(Bone.LeftBrow) + v.Bones.ShareOf(Bone.RightBrow)));
        return this;
    }

    /// <summary>Adds a thing; the named pieces of skin vanish below it.</summary>
    public Figure Wear(Shape thing, params string[] covers)
    {
        _pieces[$"thing {++_things}"] = thing;
        foreach (string part in covers) _pieces.Remove(part);
        return this;
    }

    /// <summary>A thing with colours of its own, which take the three tints of its slot.</summary>
    public Figure Wear(Shape thing, Skins.Slot slot, string colours, params string[] covers)
    {
        int shift = 3 * (int)slot, next = shift + 1;
        foreach (string colour in colours.Split('|')) Tints[next++] = Linear(colour);
        return Wear(thing.Repaint((_, paint) => paint.Tint is > 0 and <= 3 ? paint with { Tint = paint.Tint + shift } : paint), covers);
    }

    /// <summary>Things in the hands are left out of portraits.</summary>
    public Figure Hold(Shape thing)
    {
        _pieces[$"held {++_things}"] = thing;
        return this;
    }

    public Figure Hold(Shape thing, Skins.Slot slot, string colours)
    {
        Wear(thing, slot, colours);
        _pieces.Remove($"thing {_things}");
        return Hold(thing);
    }

    public Figure WearHelmet(Shape helmet, Skins.Slot slot, string colours)
    {
        Wear(helmet, slot, colours);
        _pieces.Remove($"thing {_things}");
        return WearHelmet(helmet);
    }

    public Figure WearHelmet(Shape helmet)
    {
        _pieces.GetValueOrDefault("hair")?.Move(_head.UnderHelmet);
        return Wear(helmet);
    }

    public Figure Dye(string first, string second, string third = "#7FE0D0")
    {
        string[] colours = [first, second, third];
        for (int i = 0; i < 3; i++) Tints[i + 1] = Linear(colours[i]);
        return this;
    }

    public static Vector3 Linear(string hex)
    {
        var c = Paint.Hex(hex);
        return new Vector3(MathF.Pow(c.X, 2.2f), MathF.Pow(c.Y, 2.2f), MathF.Pow(c.Z, 2.2f));
    }

    public Shape Merge(bool held = true)
    {
        var whole = new Shape(Body.Detail);
        foreach (var (name, part) in _pieces) if (held || !name.StartsWith("held")) whole.Add(part);
        return whole.WithoutHidden(FigureMerge.Near * Body.Scale).Lit();
    }
}
