namespace Ostrel.Engine.Space;

public enum EffectKind
{
    /// <summary>Pictures that face the player. Several walk around their middle.</summary>
    Sign,
    /// <summary>A picture that lies on the ground.</summary>
    Ground,
    /// <summary>Many small pieces, all thrown at one time.</summary>
    Burst,
    /// <summary>Pieces that keep coming until the end.</summary>
    Stream,
    /// <summary>A band that winds up around the middle; one that doesn't climb is a hoop.</summary>
    Coil,
    /// <summary>Straight bands of light, one or a ring of them.</summary>
    Beam,
    /// <summary>Jagged lightning that changes its way all the time.</summary>
    Bolt,
    /// <summary>Tongues or rays that point away from the middle.</summary>
    Rays,
    /// <summary>A band along the way that the effect has come.</summary>
    Tail,
    /// <summary>An umbrella of light.</summary>
    Dome,
    /// <summary>A soft light in the air, which also falls on the ground and on the figures around.</summary>
    Light,
    /// <summary>Colours the whole body on which the effect lies.</summary>
    Tint,
    /// <summary>Lets the picture tremble.</summary>
    Shake,
}

/// <summary>Where on a body a part begins. Without a body all of them are the effect's own place.</summary>
public enum EffectAnchor { Self, Chest, Head, Top }

/// <summary>How something gets from its first to its last value.</summary>
public enum EffectPace { Even, Out, In }

/// <summary>
/// One thing that can be seen of an effect. Its picture at any moment follows from these numbers and the time alone. Lengths are
/// metres, times seconds since the effect began, turns radians. All fields are four bytes large: they are written as they lie.
/// </summary>
public readonly record struct EffectPart()
{
    public EffectKind Kind { get; init; }
    public EffectAnchor At { get; init; }

    /// <summary>Its number on the <see cref="EffectSheet"/>.</summary>
    public int Picture { get; init; }
    public int Count { get; init; } = 1;

    /// <summary>Parts of one effect with the same pieces differ by it.</summary>
    public int Seed { get; init; }

    public float From { get; init; }

    /// <summary>Zero: as long as the effect.</summary>
    public float To { get; init; }

    /// <summary>How long it takes to come and to go. Negative: full at once, then dying away all the time.</summary>
    public float Soft { get; init; } = 0.15f;

    /// <summary>How long it takes from its first to its last look; then it stays so. Zero: all of its time.</summary>
    public float Within { get; init; }

    public EffectPace Pace { get; init; }

    /// <summary>1 for what takes the colour of the whole effect: see <see cref="Effect.Dye"/>.</summary>
    public int Dyed { get; init; }

    public Ink First { get; init; } = Ink.Plain;
    public Ink Last { get; init; } = Ink.Plain;

    /// <summary>At its beginning and at its end. For bands it is the width.</summary>
    public Vector2 Size { get; init; } = Vector2.One;

    /// <summary>Height as a share of the width.</summary>
    public float Tall { get; init; } = 1;

    public Vector3 Offset { get; init; }

    /// <summary>How far it has gone by its end; for pieces, in a second; for bands, where they lead.</summary>
    public Vector3 Way { get; init; }

    /// <summary>Distance from the middle, at the beginning and at the end.</summary>
    public Vector2 Far { get; init; }

    /// <summary>The height over which pieces are spread.</summary>
    public float Rise { get; init; }

    /// <summary>How much nearer to the player than its place: bodies don't cut it then. Below zero it stands behind them.</summary>
    public float Near { get; init; } = 0.35f;

    public float Turn { get; init; }

    /// <summary>Turns of each picture around itself, a second.</summary>
    public float Spin { get; init; }

    /// <summary>Turns of all of them around the middle, a second.</summary>
    public float Whirl { get; init; }

    /// <summary>How far it leans from side to side, and how often a second.</summary>
    public Vector2 Sway { get; init; }

    /// <summary>Of each piece.</summary>
    public float Life { get; init; } = 0.8f;
    public float Speed { get; init; }

    /// <summary>Falling when above zero.</summary>
    public float Weight { get; init; }

    /// <summary>How much of its way a flying piece covers, in seconds. Zero: it faces the player.</summary>
    public float Streak { get; init; }

    /// <summary>Times that the picture is repeated along a band.</summary>
    public float Repeat { get; init; }

    /// <summary>How much it lights the figures around.</summary>
    public float Lamp { get; init; } = 1;
}
