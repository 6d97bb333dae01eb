namespace Ostrel.Engine.Space;

// Small pieces in great numbers.
internal readonly ref partial struct EffectPainter
{
    /// <summary>The air slows everything down: ways get shorter with age.</summary>
    private const float Drag = 2.2f;

    /// <summary>The place of each piece follows from its number and its age, so none has to be remembered.</summary>
    private void PaintPieces(in EffectPart part, Vector3 middle)
    {
        var (time, lasting) = (Since(part), part.Kind == EffectKind.Stream ? effect.EndOf(part) - part.From : 0);
        if (time < 0) return;
        for (var i = 0; i < part.Count; i++)
        {
            var seed = part.Seed * 1000 + i;
            var life = part.Life * (0.7f + 0.6f * Dice.Roll(seed));
            var age = time - (lasting > 0 ? part.Life * i / part.Count : 0);
            if (lasting > 0 && age > life) // born again until the stream ends
            {
                age %= life;
                if (time - age > lasting) continue;
            }
            if (age >= 0 && age < life) PaintPiece(part, middle, seed, age, age / life);
        }
    }

    private void PaintPiece(in EffectPart part, Vector3 middle, int seed, float age, float share)
    {
        var size = Between(part.Size, share) * (0.65f + 0.7f * Dice.Roll(seed + 300));
        var ink = InkOf(part, share) * (MathF.Min(1, share * 8) * MathF.Min(1, (1 - share) * 3));
        var at = middle + WayOf(part, seed, age);
        if (part.Streak > 0) Stretched(part.Picture, middle + WayOf(part, seed, MathF.Max(0, age - part.Streak)), at + new Vector3(0, 0.001f, 0), size, ink);
        else Facing(part.Picture, at, size, ink, (part.Spin == 0 ? 0 : Dice.Roll(seed + 900) * MathF.Tau) + part.Spin * MathF.Tau * age, part.Tall);
    }

    private static Vector3 WayOf(in EffectPart part, int seed, float age)
    {
        // A minus before the outer distance puts all of them onto the rim.
        var far = part.Far.Y < 0 ? part.Far.X : part.Far.X * MathF.Sqrt(Dice.Roll(seed + 200));
        var (sin, cos) = MathF.SinCos((Dice.Roll(seed + 100) + part.Whirl * age) * MathF.Tau);
        var start = new Vector3(cos * far, part.Rise * Dice.Roll(seed + 400), sin * far);
        var gone = (1 - MathF.Exp(-age * Drag)) / Drag;
        return start + Dice.Way(seed + 500) * (part.Speed * gone * (0.6f + 0.8f * Dice.Roll(seed + 600))) + part.Way * age
            - new Vector3(0, part.Weight * age * age / 2, 0);
    }

    /// <summary>Rays in the plane of the picture: all around the middle, or over a part of the turn.</summary>
    private void PaintRays(in EffectPart part, Vector3 middle, float share, in Ink ink)
    {
        if (part.Near > 0) middle = Nearer(middle, part.Far.Y * 0.5f);
        var (near, far, width) = (part.Far.X, part.Far.Y * (0.55f + 0.45f * share), Between(part.Size, share));
        for (var i = 0; i < part.Count; i++)
        {
            var turn = part.Turn + (part.Repeat == 0 ? i * 2.4f : part.Repeat * i / part.Count) + part.Sway.X * MathF.Sin(part.Sway.Y * MathF.Tau * Since(part) + i);
            var (sin, cos) = MathF.SinCos(turn);
            var outward = brush.Lens.Right * cos + brush.Lens.Up * sin;
            var reach = far * (part.Repeat == 0 ? 0.8f + 0.4f * Dice.Roll(part.Seed + i) : 1 + part.Rise * i);
            Stretched(part.Picture, middle + outward * near, middle + outward * (near + reach), width, ink);
        }
    }
}
