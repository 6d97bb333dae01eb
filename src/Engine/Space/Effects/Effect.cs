using Ostrel.Engine.Ui;

namespace Ostrel.Engine.Space;

/// <summary>
/// Plays an effect where its object is, and goes where the object goes. It keeps nothing between frames but the way that it has
/// come: each picture follows from the time, so that any moment can be shown at once.
/// </summary>
public sealed class Effect : SpacePainting
{
    [NotCopied] private readonly WayBack _way = new();
    private bool _tinted;

    public EffectData? Data { get; set; }
    public EffectSheet? Sheet { get; set; }

    /// <summary>The body on which it lies, if any, and how tall that is: signs stand over its head, veils wrap all of it.</summary>
    public Body? Body { get; set; }
    public float Height { get; set; }

    /// <summary>How high the ground lies on which its light falls.</summary>
    public float Floor { get; set; }

    /// <summary>What a flask holds, or whatever else comes in several colours.</summary>
    public Vector3 Dye { get; set; } = Vector3.One;

    /// <summary>Seconds since it began.</summary>
    public float Age { get; set; }

    /// <summary>It is over, and its object with it.</summary>
    public event Action? Ended;

    public override Texture? Texture => Sheet?.Texture;

    public override void Paint(SpaceBrush brush)
    {
        if (Data is null || Sheet is null) return;
        var painter = new EffectPainter(brush, Sheet, this, _way);
        foreach (ref readonly var part in Data.Parts.AsSpan()) painter.Paint(part);
    }

    /// <summary>The middle of a part's surroundings.</summary>
    internal Vector3 PlaceOf(EffectAnchor at) => Transform.Position + new Vector3(0, Height * at switch
    {
        EffectAnchor.Chest => 0.64f, EffectAnchor.Head => 0.88f, EffectAnchor.Top => 1, _ => 0,
    }, 0);

    protected internal override void OnUpdate() => Age += Stage.Time.Frame;

    protected internal override void OnLateUpdate()
    {
        if (Data is not { } data) return;
        if (data.Seconds > 0 && Age > data.Seconds)
        {
            Ended?.Invoke();
            Object.Destroy();
            return;
        }
        _way.Add(Transform.Position, Age);
        var mood = Vector4.Zero;
        foreach (ref readonly var part in data.Parts.AsSpan())
        {
            if (part.Kind is not (EffectKind.Light or EffectKind.Tint or EffectKind.Shake)) continue;
            var strength = StrengthOf(part);
            if (strength <= 0) continue;
            if (part.Kind == EffectKind.Light) Shine(part, strength);
            if (part.Kind == EffectKind.Tint) mood = new(part.First.Colour, Math.Clamp(part.First.Strength * strength, 0, 1));
            if (part.Kind == EffectKind.Shake) SpaceSystem.Of(Stage).Shake += part.Size.X * strength;
        }
        Colour(mood);
    }

    protected internal override void OnDisabled()
    {
        Colour(Vector4.Zero);
        base.OnDisabled();
    }

    /// <summary>How much of a part can be seen at this moment.</summary>
    internal float StrengthOf(in EffectPart part)
    {
        var (since, left) = (Age - part.From, EndOf(part) - Age);
        if (since < 0 || left < 0) return 0;
        if (part.Soft >= 0) return part.Soft == 0 ? 1 : MathF.Min(1, MathF.Min(since, left) / part.Soft);
        var share = left / (since + left);
        return share * share;
    }

    /// <summary>How far it has come from its first to its last look.</summary>
    internal float ShareOf(in EffectPart part)
    {
        var whole = part.Within > 0 ? part.Within : EndOf(part) - part.From;
        var share = Math.Clamp((Age - part.From) / whole, 0, 1);
        return part.Pace switch { EffectPace.Out => 1 - MathF.Pow(1 - share, 3), EffectPace.In => share * share, _ => share };
    }

    internal float EndOf(in EffectPart part) => part.To > 0 ? part.To : Data!.Seconds > 0 ? Data.Seconds : float.MaxValue;

    private void Shine(in EffectPart part, float strength)
    {
        var colour = part.First.Colour;
        SpaceSystem.Of(Stage).Shine(new(PlaceOf(part.At) + part.Offset + part.Way * ShareOf(part), colour * colour * (part.First.Strength * strength * part.Lamp)));
    }

    /// <summary>Several effects may lie on one body: only who has coloured it takes the colour away.</summary>
    private void Colour(Vector4 mood)
    {
        if (mood.W <= 0 && !_tinted) return;
        _tinted = mood.W > 0;
        if (Body.IsAlive()) Body.Mood = mood;
    }
}
